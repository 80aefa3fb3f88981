namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Somebody stands behind a sheet of paper on which his words appear.</summary>
public sealed class StorySheet : Component
{
    public required Image Figure { get; init; }

    public required Label Name { get; init; }

    public required Label Words { get; init; }

    /// <summary>Shown when there is more to read.</summary>
    public required Image More { get; init; }
}

public static class StorySheets
{
    /// <param name="box">The screen.</param>
    /// <param name="at">Where the sheet lies; the figure stands up from it.</param>
    /// <param name="figure">How high the figure is.</param>
    /// <param name="foot">How far above the foot of the sheet it stands.</param>
    public static StorySheet StorySheet(this Box box, At at, float figure, float foot)
    {
        var root = box.Add("StorySheet", at, 820, 140);
        var who = root.Image(At.BottomLeft(-10, foot, figure, figure), null);
        var paper = root.Surface(At.Fill(), "ui/parchment");
        var flag = root.Add("Name", At.TopLeft(figure - 16, -17, 196, 36), new Image { Sprite = Dye.Wine.Of("flag"), TakesHits = false });
        return root.With(new StorySheet
        {
            Figure = who,
            Name = flag.Label(At.Fill(18, 0, 18, 1), Look.Flag.At(18)),
            Words = paper.Label(At.Fill(34, 32, 60, 14), Look.Paper.At(20).To(Align.TopLeft)),
            More = paper.Image(At.BottomRight(16, 12, 32, 32), "icon/down"),
        });
    }
}
