namespace Velmora.Art;

using SkiaSharp;

/// <summary>
/// A coat made to one's own drawing: plain, twined, horned, winged, crowned or dreamt. What the smith adds is seen from afar.
/// </summary>
internal sealed class OwnWear(int variant, int skin)
{
    private const int Twined = 2, Horned = 3, Winged = 4, Crowned = 5, Dreamt = 6;

    private static readonly int[] Colours = [2, 2, 4, 3, 0, 1, 2];

    private static readonly Tone
        Ermine = Tone.Of("fff6e6", .4f, .6f), Royal = Tone.Of("c2384e"), Feather = Tone.Of("eef4ff", .5f, .7f), Horn = Tone.Of("efe0c4"),
        Night = Tone.Of("3d3a86"), Cloud = Tone.Of("d9c8ff", .6f, .55f);

    private readonly HeroWear _coat = new(variant == Dreamt ? 5 : 4, Colours[variant], skin);

    public void Put(Figure f, string joint)
    {
        switch (variant, joint)
        {
            case (Winged, "cape"):
                f.At(10, -6, 14, () => Wing(f, Feather.Dim(.2f)), .86f, .86f);
                Wing(f, Feather);
                return;
            case (Crowned, "cape"):
                f.Part("-12,-6 14,-4 20,40 14,92! -10,100 -40,94 -66,104! -58,62 -38,20 -24,2", Royal, 9, c =>
                {
                    c.Stroke("-14,8 -34,84", Royal.Shade.Fade(.7f), 2.6f);
                    c.Stroke("4,10 -6,92", Royal.Shade.Fade(.7f), 2.6f);
                });
                f.Part("18,82! 15,100 -10,110 -40,104 -70,116! -68,98 -40,86 -10,92", Ermine, 5, Spots);
                return;
            case (Crowned, "head"):
                f.Part("-33,-88! -46,-142! -20,-124! 2,-156! 24,-124! 50,-140! 40,-88!", Tone.Brass, 6, c =>
                {
                    c.Stroke("-36,-116 2,-112 42,-116", Tone.Brass.Shade, 3);
                    c.Dot(2, -136, 5, Tone.Rose.Base);
                });
                break;
            case (Dreamt, "cape"):
                f.Part("-12,-4 16,-4 24,34 26,84! 0,88 -30,84 -60,92! -52,48 -26,8", Night, 9, c =>
                {
                    c.Wash(40, 100, Hue.Hex("9a6ad8").Fade(0), Hue.Hex("d88ad8").Fade(.8f));
                    foreach (var (x, y, r) in ((float, float, float)[])
                        [(-24, 34, 5), (-6, 22, 4), (-34, 58, 4), (-10, 52, 6), (10, 44, 4), (14, 66, 5)])
                    {
                        c.Glint(x, y, r);
                    }
                });
                foreach (var (x, y, r) in ((float, float, float)[])[(-58, 88, 13), (22, 84, 13), (-36, 92, 16), (4, 92, 16), (-16, 95, 16)])
                {
                    f.Part(Shape.Pebble(x, y, r, r * .8f, 4, .05f), Cloud, 5);
                }

                return;
        }

        _coat.Put(f, joint);
        switch (variant, joint)
        {
            case (Twined, "chest"):
                Vine(f, "-22,-14 -6,-24 -4,-40 16,-46 24,-56", (-8, -30, -70), (6, -44, 10), (20, -52, 40));
                break;
            case (Twined, "skirt"):
                Vine(f, "-36,42 -20,30 -2,40 16,30 34,38", (-28, 36, -60), (-12, 34, 10), (8, 36, -20), (26, 33, 40));
                break;
            case (Twined, "shoulder_L"):
                foreach (var turn in (float[])[-150, 10, -115, -25, -70])
                {
                    f.At(0, 0, turn, () => Leaf(f, 1.15f));
                }

                break;
            case (Horned, "cape"):
                f.Limb("16,-4,15 34,-26,12 36,-52,7 28,-66,3", Horn.Dim(.18f), 4);
                break;
            case (Horned, "chest"):
                foreach (var (x, turn) in ((float, float)[])[(-14, 14), (14, -14), (0, 0)])
                {
                    f.At(x, -32, turn, () => f.Part("-5,0! 5,0! 3,12 0,20! -3,12", Horn, 3));
                }

                break;
            case (Horned, "shoulder_L"):
                f.Limb("-6,-6,20 -32,0,17 -54,-8,11 -62,-28,3", Horn, 5, c =>
                {
                    c.Stroke("-26,10 -24,-10", Horn.Shade.Fade(.7f), 2.4f);
                    c.Stroke("-44,4 -38,-12", Horn.Shade.Fade(.7f), 2.2f);
                });
                break;
            case (Crowned, "chest"):
                f.Part("-28,-56 -12,-68 14,-68 30,-56 26,-40 4,-32 -20,-38 -32,-46", Ermine, 6, Spots);
                f.Part(Shape.Circle(6, -38, 6.5f), Tone.Brass, 3, c => c.Dot(6, -38, 3, Tone.Rose.Base));
                break;
            case (Dreamt, "shoulder_L"):
                f.Part(Shape.Star(-6, -14, 19, 8.5f, 5), Tone.Sap, 4);
                break;
        }
    }

    /// <summary>Three rows of feathers; it folds back from the shoulder.</summary>
    private static void Wing(Figure f, Tone plume)
    {
        f.Part(
            "4,8 -8,-20 -34,-46 -72,-62 -112,-60! -102,-44 -116,-34! -98,-22 -108,-8! -86,-2 -90,14! -66,14 -64,30! -40,24 -14,34",
            plume, 9, c =>
            {
                foreach (var quill in (string[])
                    ["-18,-8 -60,-36 -100,-50", "-16,0 -60,-20 -100,-28", "-14,8 -56,-2 -90,-4", "-12,16 -44,14 -66,20"])
                {
                    c.Stroke(quill, plume.Shade.Fade(.7f), 2.4f);
                }

                c.Stroke("-12,-14 -36,-38 -72,-54 -100,-55", SKColors.White.Fade(.8f), 4, .6f);
            });
        f.Part(
            "6,10 -6,-18 -30,-36 -58,-44! -54,-28 -60,-18! -44,-10 -46,2! -26,6 -18,20",
            new(plume.Light, plume.Base.Mix(Hue.Sky, .35f), plume.Shade), 6);
    }

    private static void Vine(Figure f, Points way, params ReadOnlySpan<(float X, float Y, float Turn)> leaves)
    {
        f.Mark(c =>
        {
            c.Stroke(way, Hue.Line, 7);
            c.Stroke(way, Tone.Leaf.Base, 3.6f);
        }, new(-40, -70, 40, 60));
        foreach (var (x, y, turn) in leaves)
        {
            f.At(x, y, turn, () => Leaf(f, .8f));
        }
    }

    private static void Leaf(Figure f, float size) =>
        f.At(0, 0, 0, () => f.Part("0,2 -9,-8 0,-24! 9,-8", Tone.Leaf, 3, c => c.Stroke("0,0 0,-18", Hue.Moss, 1.8f)), size, size);

    private static void Spots(SKCanvas c)
    {
        for (var i = 0; i < 40; i++)
        {
            c.Dot(-72 + (i % 10 * 11) + (i / 10 % 2 * 5), (i / 10 * 10) - 66 + (i / 10 > 1 ? 138 : 0), 1.8f, 2.8f, Hue.Ink);
        }
    }
}
