namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>While the stone drinks, somebody keeps the player company. It goes by itself after a few seconds.</summary>
public sealed partial class RuneCombineResultScreen : VisitorScreen
{
    public required CanvasGroup closeButtonGroup { get; init; }

    public required CanvasGroup backgroundGroup { get; init; }

    /// <summary>Holds the rune beside the words.</summary>
    public required Speech speechBubble { get; init; }

    public required Image speechItem { get; init; }

    protected override Visit Visit => new(Come: "Appear_02", Stay: "Loop_Rune", Go: "Disappear_02");

    public void Show(Sprite runeIcon, string quote, bool ignoreShowAnimation = false)
    {
        Show(ignoreShowAnimation);
        speechItem.Sprite = runeIcon;
        speechBubble.SceneObject.SetActive(false);
        continueText.Text = string.Empty;
        closeButtonGroup.Alpha = backgroundGroup.Alpha = 0;
        closeButtonGroup.Fade(1, 0.5f);
        backgroundGroup.Fade(1, 0.5f);
        AnimateNPC(quote);
    }

    protected override void Say(string quote)
    {
        (speechBubble.Name.Text, speechBubble.Words.Text) = (L10nManager.Localize("UI_RUNE"), quote);
        speechBubble.SceneObject.SetActive(true);
        speechBubble.Transform.Punch(0.08f, 0.3f, 2);
    }
}
