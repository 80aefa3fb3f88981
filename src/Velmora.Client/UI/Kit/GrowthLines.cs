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
            Name = root.Label(name.At(15), At.DownLeft(0, 104)),
            Now = root.Label(value.At(18).To(Align.MiddleRight), At.DownRight(GrowthLine.Aside, 76)),
            Arrow = root.Image("icon/next", At.Right(74, 17, 17)),
            Next = root.Label(next.At(18).To(Align.MiddleRight), At.DownRight(0, 70)),
        });
    }
}
