namespace Velmora.UI;

using Velmora.Engine;

public static class MedalExtensions
{
    /// <summary>Round signs side by side; the chosen one turns to amber.</summary>
    public static IReadOnlyList<Medal> Medals(this Box box, At at, float size, float spacing, params ReadOnlySpan<string> icons)
    {
        var row = box.Row(at, spacing);
        var group = row.With(new RadioGroup());
        List<Medal> medals = [];
        foreach (var icon in icons)
        {
            var root = row.Add("Medal", At.Size(size, size), new Image { Sprite = Dye.Plum.Of("medallion") });
            var lit = root.Add("On", At.Fill(), new Image { Sprite = Dye.Amber.Of("medallion"), TakesHits = false });
            root.Image(At.Fill(size * 0.16f), icon);
            var badge = root.Badge(At.TopRight(-4, -3, 17, 17));
            badge.Count = 0;
            medals.Add(root.With(new Medal { OnObject = lit.SceneObject, Badge = badge, Group = group }));
        }

        medals[0].SetSilently(true);
        return medals;
    }
}
