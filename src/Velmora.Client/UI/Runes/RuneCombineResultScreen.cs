namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Shown while the raising of a rune is on its way; closes by itself after a few seconds.</summary>
public sealed partial class RuneCombineResultScreen : WorkerScreen
{
    /// <summary>The picture of the rune, over the altar.</summary>
    public required Image RuneImage { get; init; }

    public void Show(Sprite runeIcon, string quote, bool ignoreShowAnimation = false)
    {
        RuneImage.Sprite = runeIcon;
        SpeechBubble.Hide();
        Show(ignoreShowAnimation);
        AnimateNPC(quote);
    }
}
