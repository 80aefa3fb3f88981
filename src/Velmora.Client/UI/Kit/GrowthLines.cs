namespace Velmora.UI;

using Velmora.Engine;

public static class GrowthLines
{
    public static GrowthLine Growth(this Box box, At at, bool onPaper = false)
    {
        var root = box.Add("GrowthLine", at, null, 32);
        var (name, value, next) = onPaper ? (Look.PaperQuiet, Look.PaperValue, Look.PaperGain) : (Look.Quiet, Look.Value, Look.Gain);
        return root.With(new GrowthLine
        {
            Name = root.Label(At.DownLeft(0, 100), name.At(15)),
            Now = root.Label(At.DownLeft(100, 66), value.At(18).To(Align.MiddleRight)),
            Arrow = root.Image(At.Left(170, 17, 17), "icon/next"),
            Next = root.Label(At.Fill(191, 0, 0, 0), next.At(18).To(Align.MiddleLeft)),
        });
    }
}
