namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Lands side by side; they pass by without end while somebody runs before them.</summary>
public sealed class PassingLands : Component
{
    /// <summary>Widths of a screen in a second.</summary>
    public float Speed { get; set; } = 0.28f;

    /// <summary>The land, by the name that the tables of stages give.</summary>
    public string Ground
    {
        get => Lands[0].Scenery.Ground;
        set
        {
            foreach (var (_, scenery) in Lands)
            {
                scenery.Ground = value;
            }
        }
    }

    public required IReadOnlyList<(RectTransform Land, Scenery Scenery)> Lands { get; init; }

    protected override void OnFrame()
    {
        foreach (var (land, _) in Lands)
        {
            var left = land.AnchorMin.X - (Speed * Clock.Delta);
            left += left <= -1 ? Lands.Count : 0;
            land.AnchorMin = new(left, 0);
            land.AnchorMax = new(left + 1, 1);
        }
    }
}

public static class PassingLandsExtensions
{
    public static PassingLands PassingLands(this Box page)
    {
        var road = page.Add("Road", At.Fill());
        return road.With(new PassingLands { Lands = [Land(road, 0), Land(road, 1)] });
    }

    /// <summary>One copy of the land. Every other copy is mirrored, so that their edges meet.</summary>
    private static (RectTransform Land, Scenery Scenery) Land(Box road, int i)
    {
        var land = road.Add("Land", At.Fill(), new ClipRect());
        land.Rect.AnchorMin = new(i, 0);
        land.Rect.AnchorMax = new(i + 1, 1);
        land.Rect.LocalScale = new(i % 2 == 0 ? 1 : -1, 1, 1);
        return (land.Rect, land.Scenery("chapter_01_01", 0));
    }
}
