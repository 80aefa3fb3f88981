namespace Velmora.Tools.Gallery;

using System.Numerics;
using Velmora.Art;
using Velmora.Engine;
using Velmora.UI;

/// <summary>The grounds of battles, all layers together and each alone.</summary>
internal static class GroundPages
{
    public static IEnumerable<Page> All => Enumerable.Range(1, Grounds.Count).Select(world => new Page($"ground-{world}", () => Stage.Draw(page => Build(page, world))));

    private static void Build(Box page, int world)
    {
        var together = page.Add("Together", At.TopLeft(0, 0, 1137.8f, 640), new ClipRect());
        for (var depth = 0; depth < 3; depth++)
        {
            // Each layer has scrolled by its own amount, so that the joints can be seen.
            for (var copy = 0; copy < 2; copy++)
            {
                var layer = together.Add(new Image { Sprite = Assets.Load<Sprite>(Grounds.NameOf(world, Grounds.Depths[depth])) }, At.TopLeft(0, 0, 1138.2f, 640), null, null);
                layer.Rect.AnchoredPosition = new Vector2((copy * 1137.8f) - (190 * (depth + 1)), 0);
            }
        }
    }
}
