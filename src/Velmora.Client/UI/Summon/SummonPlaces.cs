namespace Velmora.UI;

using Velmora.Engine;

internal static class SummonPlaces
{
    private static readonly SummonResult[] FromTheTop =
        [SummonResult.Grimoire, SummonResult.Aura, SummonResult.Rune, SummonResult.FullCostume, SummonResult.Title];

    /// <summary>Where the place must stand so that one looks into this chamber.</summary>
    public static float HeightOf(SummonResult kind) => (Array.IndexOf(FromTheTop, kind) - 2) * UI.SummonPlace.ChamberHeight;

    public static string PictureOf(SummonResult kind) => $"place/summon/{kind.ToString().ToLowerInvariant()}";

    /// <summary>A speck of each chamber behind its door, so that all of them are loaded before the player enters.</summary>
    public static void PaintAhead(this Box page, At at)
    {
        foreach (var kind in FromTheTop)
        {
            page.Image(at, PictureOf(kind));
        }
    }

    /// <summary>All chambers over one another. The height of the place decides which one is seen; at 0, the one with the runes.</summary>
    public static RectTransform SummonPlace(this Box page)
    {
        const float height = UI.SummonPlace.ChamberHeight;
        var place = page.Add("Background", At.Center(null, height));
        place.With(new SummonPlace { Chambers = [.. FromTheTop.Select((kind, i) => Chamber(kind, (2 - i) * height))] });
        return place.Rect;

        (RectTransform Place, Image Picture) Chamber(SummonResult kind, float y)
        {
            Cover picture = new() { Sprite = Assets.Load<Sprite>(PictureOf(kind)), TakesHits = false };
            var chamber = place.Add(kind.ToString(), At.Center(null, height + 1, 0, y), new ClipRect());
            chamber.Add("Chamber", At.Fill(), picture);
            return (chamber.Rect, picture);
        }
    }
}
