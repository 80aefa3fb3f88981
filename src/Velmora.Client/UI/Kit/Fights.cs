namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What is shown over a fight.</summary>
public static class Fights
{
    /// <summary>A face in a brass ring.</summary>
    public static Image Portrait(this Box box, At at, string? face = null) => box.Portrait(at, out _, face);

    public static Image Portrait(this Box box, At at, out SceneObject whole, string? face = null)
    {
        var ring = box.Add("Portrait", at, 78, 78, new Image { Sprite = Dye.Heather.Of("medallion"), TakesHits = false });
        whole = ring.SceneObject;
        return ring.Image(At.Fill(ring.Rect.Size.X * 0.03f), face);
    }

    /// <summary>A board with a vein of sap that leads past every wave to the boss.</summary>
    public static WaveTrack Waves(this Box box, At at, int count = 3)
    {
        var board = box.Add("Waves", at, 302, 46, new Image { Sprite = Assets.Load<Sprite>("ui/board"), TakesHits = false });
        var road = board.Bar(At.Center(board.Rect.Size.X - 72, 10, -10));
        Box line = new(road.SceneObject);
        var marks = new WaveTrack.Mark[count];
        for (var i = 0; i < count; i++)
        {
            var size = i == count - 1 ? 50 : 34;
            var medal = line.Add("Mark", At.Center(size, size), new Image { TakesHits = false });
            medal.Rect.AnchorMin = medal.Rect.AnchorMax = new((i + 1f) / count, 0.5f);
            marks[i] = new(
                medal.SceneObject.Get<Image>()!, medal.Image(At.Fill(size * 0.2f), null), medal.Burst(At.Center(), "StarEmission01VFX"));
        }

        var sparks = new Box(road.Front.SceneObject).Burst(At.Center(), "StageProgressBarVFX");
        return board.With(new WaveTrack { Road = road, Marks = marks, Sparks = sparks });
    }

    /// <summary>One word on a cloth that hangs from the board above it.</summary>
    public static LabelledPart Pennant(this Box box, At at, string text = "", Dye dye = Dye.Heather)
    {
        var pennant = box.Add("Pennant", at, 88, 36, new Image { Sprite = dye.Of("pennant"), TakesHits = false });
        return new(pennant.SceneObject, pennant.Label(At.Fill(10, 2, 10, 8), Look.Caption, text));
    }
}
