namespace Velmora.Tools.Gallery;

using System.Numerics;
using Velmora.Art;
using Velmora.Engine;
using Velmora.UI;

/// <summary>The grounds of battles, all layers together and each alone.</summary>
internal static class GroundPages
{
    public static IEnumerable<Page> All =>
    [
        .. Enumerable.Range(1, Grounds.Count).Select(world => new Page($"ground-{world}", () => Stage.Draw(page => Build(page, world)))),
        new("ground-hours", () => Stage.Draw(Hours)),
    ];

    /// <summary>The same land early, late and at night.</summary>
    private static void Hours(Box page)
    {
        string[] names = ["chapter_01_01", "chapter_02_01", "chapter_09_01", "chapter_01_02", "chapter_02_02", "chapter_09_02", "chapter_01_03", "chapter_02_03", "chapter_09_03"];
        for (var i = 0; i < names.Length; i++)
        {
            var view = page.Add(names[i], At.TopLeft(4 + (i % 3 * 379), 4 + (i / 3 * 213), 372, 207));
            foreach (var layer in Grounds.LayersOf(names[i]))
            {
                view.Add(new Image { Sprite = Assets.Load<Sprite>(layer.Picture), Colour = layer.Light }, At.Fill(), null, null);
            }
        }
    }

    /// <summary>Each layer has scrolled by its own amount, so that the joints can be seen.</summary>
    private static void Build(Box page, int world)
    {
        foreach (var layer in Grounds.LayersOf($"chapter_{world:00}_01"))
        {
            var strip = page.Add("Layer", At.TopLeft((layer.Speed - 1) * 500, 0, 2560, 720), new Image { Sprite = Assets.Load<Sprite>(layer.Picture), Colour = layer.Light, Mode = SpriteMode.Tiled });
            strip.Rect.LocalScale = new(Px.Unit, Px.Unit, 1);
        }
    }
}
