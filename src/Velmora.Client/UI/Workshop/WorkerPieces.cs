namespace Velmora.UI;

using Velmora.Engine;

internal static class WorkerPieces
{
    /// <summary>A button over the whole screen; a press sends the worker away.</summary>
    public static Button Anywhere(this Box page) => page.Add("Touch", At.Fill(), new Image { Colour = Colour.Clear }).With(new Button());

    /// <summary>The seconds until the worker leaves.</summary>
    public static LabelledPart Countdown(this Box page, float y = 34)
    {
        var chip = page.Add("Continue", At.Bottom(y, 300, 36), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        return new(chip.SceneObject, chip.Label(At.Fill(14, 0, 14, 1), Look.Caption.At(17)));
    }
}
