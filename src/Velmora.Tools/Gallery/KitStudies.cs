namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.UI;

/// <summary>The kit in sizes and moments that screens rarely show.</summary>
internal static class KitStudies
{
    private static readonly float[] Moments = [0.06f, 0.16f, 0.3f, 0.5f, 0.64f, 0.8f, 1, 0.25f];

    public static IEnumerable<Page> All =>
    [
        new("kit-sizes", () => Stage.Draw(Sizes)),
        new("kit-motion", () => Stage.Draw(Motion)),
    ];

    private static void Sizes(Box page)
    {
        float x = 20;
        foreach (var (width, height) in ((float, float)[])[(44, 34), (70, 40), (120, 44), (240, 52), (420, 70)])
        {
            page.Button(At.TopLeft(x, 20, width, height), Dye.Amber, "Go", size: height * 0.38f);
            page.Button(At.TopLeft(x, 100, width, height), Dye.Heather, width < 200 ? "Stop" : "Longer than its place", size: 18);
            x += width + 18;
        }

        x = 20;
        foreach (var (width, height) in ((float, float)[])[(90, 70), (140, 110), (220, 160), (330, 60), (240, 200)])
        {
            page.Panel(At.TopLeft(x, 190, width, height)).Parchment(At.Fill(16));
            page.Board(At.TopLeft(x, 410, width, height * 0.6f));
            x += width + 20;
        }

        x = 20;
        foreach (var height in (float[])[8, 12, 16, 22, 30])
        {
            page.Bar(At.TopLeft(x, 550, 190, height), Dye.Leaf).Value = height / 32;
            page.Bar(At.TopLeft(x, 596, 190, height), Dye.Rose).Value = height < 10 ? 0 : 1;
            x += 208;
        }
    }

    /// <summary>One popup in eight moments: it comes, stands and goes.</summary>
    private static void Motion(Box page)
    {
        for (var i = 0; i < Moments.Length; i++)
        {
            var place = page.Add("Place", At.TopLeft(12 + (i % 4 * 282), 20 + (i / 4 * 310), 270, 290), new ClipRect());
            var popup = Scene.Place(Kit.Popup("Popup", 220, 190, box =>
            {
                box.Banner(width: 130).Label.Text = "Found!";
                box.Cell(At.Center(72, 72)).Show("icon/ring", 5);
                return box.Button(At.Bottom(16, 110, 42), text: "Take");
            }), place.Rect);
            var animator = popup.Get<Animator>()!;
            animator.Play(i < Moments.Length - 1 ? "Show" : "Close", Moments[i]);
            animator.Speed = 0;
            animator.KeepState = true;
        }
    }
}
