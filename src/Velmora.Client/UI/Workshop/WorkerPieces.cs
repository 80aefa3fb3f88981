namespace Velmora.UI;

using Velmora.Engine;

internal static class WorkerPieces
{
    /// <summary>A press anywhere sends him away.</summary>
    public static Button Anywhere(this Box page) => page.Add("Touch", At.Fill(), new Image { Colour = Colour.Clear }).With(new Button());

    /// <summary>How long he stays.</summary>
    public static Label Countdown(this Box page, float y = 34) =>
        page.Add("Continue", At.Bottom(y, 300, 36), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false }).Label(At.Fill(14, 0, 14, 1), Look.Caption.At(17));
}
