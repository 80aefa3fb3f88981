namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What the player has of one grade.</summary>
public sealed class SynthesisCell : Component
{
    public required SceneObject activeBackgroundObject { get; init; }

    public required SceneObject inactiveBackgroundObject { get; init; }

    public required Image gradeImage { get; init; }

    public required Label nameText { get; init; }

    public required Label holdText { get; init; }

    /// <summary>How many syntheses the things of this grade allow.</summary>
    public required Badge countBadge { get; init; }

    public required Button selectButton { get; init; }

    public required Image kindImage { get; init; }

    public void Show(SynthesizeModel model, int held)
    {
        var times = held / model.RequiredItemCount;
        (gradeImage.Sprite, kindImage.Sprite, kindImage.Colour) =
            (model.Tray, Assets.Load<Sprite>(model.Icon), times > 0 ? Colour.White : new(0.6f, 0.5f, 0.8f, 0.6f));
        (nameText.Text, holdText.Text, countBadge.Count) = (model.GradeText, model.HoldText(held), times);
        activeBackgroundObject.SetActive(times > 0);
        inactiveBackgroundObject.SetActive(times == 0);
    }
}
