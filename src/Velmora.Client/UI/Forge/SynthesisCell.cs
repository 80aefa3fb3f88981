namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>What the player has of one grade.</summary>
public sealed class SynthesisCell : Component
{
    public required SceneObject ActiveBackgroundObject { get; init; }

    public required SceneObject InactiveBackgroundObject { get; init; }

    public required Image GradeImage { get; init; }

    public required Label NameText { get; init; }

    public required Label HoldText { get; init; }

    /// <summary>How many syntheses the spare things of this grade allow.</summary>
    public required Badge CountBadge { get; init; }

    public required Button SelectButton { get; init; }

    public required Image KindImage { get; init; }

    /// <param name="model">The grade.</param>
    /// <param name="held">All things of it.</param>
    /// <param name="spare">Those that nobody would miss.</param>
    public void Show(SynthesizeModel model, int held, int spare)
    {
        var times = held / model.RequiredItemCount;
        GradeImage.Sprite = model.Tray;
        KindImage.Sprite = Assets.Load<Sprite>(model.Icon);
        KindImage.Colour = times > 0 ? Colour.White : new(0.6f, 0.5f, 0.8f, 0.6f);
        NameText.Tell(L10nManager.Localize("UI_SYNTHESIZE_MATERIAL", model.GradeText), (int)model.Grade);
        HoldText.Text = model.HoldText(held);
        CountBadge.Count = spare / model.RequiredItemCount;
        ActiveBackgroundObject.SetActive(times > 0);
        InactiveBackgroundObject.SetActive(times == 0);
    }
}
