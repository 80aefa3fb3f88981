namespace Velmora.UI;

using Velmora.Engine;

internal static class WorkerPieces
{
    /// <summary>A press anywhere sends him away.</summary>
    public static Button Anywhere(this Box page) => page.Add("Touch", At.Fill(), new Image { Colour = Colour.Clear }).With(new Button());

    /// <summary>How long he stays.</summary>
    public static LabelledPart Countdown(this Box page, float y = 34)
    {
        var chip = page.Add("Continue", At.Bottom(y, 300, 36), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        return new(chip.SceneObject, chip.Label(At.Fill(14, 0, 14, 1), Look.Caption.At(17)));
    }
}
