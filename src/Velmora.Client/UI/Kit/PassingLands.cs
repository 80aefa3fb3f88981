namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;

/// <summary>Lands side by side; they pass by without end while somebody runs before them.</summary>
public sealed class PassingLands : Component
{
    /// <summary>The speed behind somebody who runs.</summary>
    public const float Walk = 0.28f;

    /// <summary>In widths of a screen.</summary>
    private float _passed;

    /// <summary>Widths of a screen in a second.</summary>
    public float Speed { get; set; } = Walk;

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

    /// <summary>Each land is as wide as its picture, which joins itself at its sides.</summary>
    protected override void OnFrame()
    {
        var sight = Lands[0].Scenery.Rect.Size.Y * Picture.Width / Picture.Height;
        var width = Math.Max(1, sight / ((RectTransform)Transform).Size.X);
        _passed = (_passed + (Speed * Clock.Delta)) % width;
        for (var i = 0; i < Lands.Count; i++)
        {
            var left = (i * width) - _passed;
            Lands[i].Land.AnchorMin = new(left, 0);
            Lands[i].Land.AnchorMax = new(left + width, 1);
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

    private static (RectTransform Land, Scenery Scenery) Land(Box road, int i)
    {
        var land = road.Add("Land", At.Fill(), new ClipRect());
        land.Rect.AnchorMin = new(i, 0);
        land.Rect.AnchorMax = new(i + 1, 1);
        return (land.Rect, land.Scenery("chapter_01_01", 0));
    }
}
