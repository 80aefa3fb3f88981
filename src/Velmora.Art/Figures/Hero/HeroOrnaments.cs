namespace Velmora.Art;

using SkiaSharp;

/// <summary>
/// What a look of the partner's collection has besides hair and fur: something on the face, before the eyes and on the head.
/// </summary>
internal static class HeroOrnaments
{
    public const int Kinds = 6;

    public static readonly string[] Parts = ["ac_face", "ac_eye", "ac_head"];

    private static readonly Tone Gold = Tone.Of("ffd050", .6f), Dark = Tone.Of("3d3560");

    /// <param name="f">The hero.</param>
    /// <param name="joint">Where it hangs.</param>
    /// <param name="part">One of the three.</param>
    /// <param name="choice">From 1; nothing for 0.</param>
    public static void Add(Figure f, string joint, string part, int choice)
    {
        switch (part, joint)
        {
            case ("ac_face", "face"):
                OnFace(f, choice);
                break;
            case ("ac_eye", "face"):
                BeforeEyes(f, choice);
                break;
            case ("ac_head", "fringe"):
                OnHead(f, choice);
                break;
        }
    }

    private static void OnFace(Figure f, int choice)
    {
        switch (choice)
        {
            case 1:
                Line(f, "-10,16 -34,10", "-10,20 -36,21", "-9,24 -33,31", "34,16 54,11", "34,20 56,21", "33,24 53,30");
                break;
            case 2:
                f.Mark(c =>
                {
                    foreach (var (x, y) in ((float, float)[])[(-16, 14), (-9, 20), (-19, 23), (33, 13), (38, 20)])
                    {
                        c.Fill(Shape.Star(x, y, 5, 2.2f, 5), Hue.Hex("e0663c"));
                    }
                }, new(-26, 6, 46, 30));
                break;
            case 3:
                f.Part("-6,18! 6,12 15,17 24,12 38,18! 34,27 22,25 15,22 8,26 -2,26", Tone.Leather, 4);
                break;
            case 4:
                f.At(34, 14, -24, () => f.Part("-11,-5! 11,-5! 11,5! -11,5!", Tone.Cloth, 3, c => c.Dot(0, 0, 3, Tone.Earth.Base)));
                break;
            case 5:
                f.Rose(-17, 15, 9, Tone.Rose);
                f.Leaf(-24, 22, 200, .4f);
                break;
            case 6:
                f.Part("-34,14 -8,10 14,14 40,9 40,30 20,46 2,46 -24,34", Dark, 6, c => c.Stitch("-28,18 12,18 38,14"));
                break;
        }
    }

    private static void BeforeEyes(Figure f, int choice)
    {
        switch (choice)
        {
            case 1:
                foreach (var x in (float[])[-3, 27])
                {
                    f.Part(Shape.Ring(x, 0, 16, 16, .76f), Tone.Brass, 2);
                }

                Line(f, "12,-2 12,-2.1");
                break;
            case 2:
                f.Part(Shape.Ring(27, 0, 16, 16, .76f), Gold, 2);
                Line(f, "36,14 38,30 30,44");
                break;
            case 3:
                f.Part("-18,-14 14,-14 12,8 -3,18 -16,8", Dark, 4);
                Line(f, "-16,-12 -36,-24", "12,-13 44,-26");
                break;
            case 4:
                f.Part("-42,-8! 0,-4 46,-9! 46,3! 0,7 -42,4!", Tone.Leather, 3);
                foreach (var x in (float[])[-4, 27])
                {
                    f.Part(Shape.Circle(x, 0, 17), Tone.Brass, 4, c =>
                    {
                        c.Dot(x, 0, 12, Tone.Water.Base);
                        c.Dot(x - 3, -4, 5, 4, SKColors.White.Fade(.8f), 1);
                    });
                }

                break;
            case 5:
                foreach (var x in (float[])[-3, 27])
                {
                    f.Part(Shape.Star(x, 1, 20, 10, 5), Tone.Violet, 3, c => c.Dot(x - 4, -4, 4, SKColors.White.Fade(.8f), 1));
                }

                break;
            case 6:
                f.Part("-34,-12! -4,-18 12,-10 26,-18 46,-14! 40,8 27,15 12,6 -3,15 -24,10", Tone.Wine, 5, c =>
                {
                    c.Dot(-3, 0, 8, 9, Hue.Cream);
                    c.Dot(27, 0, 7, 9, Hue.Cream);
                    c.Dot(-1, 0, 4, 7, Hue.Line);
                    c.Dot(28, 0, 3.6f, 7, Hue.Line);
                });
                break;
        }
    }

    private static void OnHead(Figure f, int choice)
    {
        switch (choice)
        {
            case 1:
                for (var i = 0; i < 5; i++)
                {
                    f.Leaf(-44 + (i * 7), 8 - (i * 8), -60 + (i * 16), .8f, Gold);
                    f.Leaf(50 - (i * 7), 8 - (i * 8), 60 - (i * 16), .8f, Gold);
                }

                break;
            case 2:
                f.Part("-26,-18! -34,-56! -12,-42! 4,-66! 20,-42! 42,-56! 34,-18! 4,-26", Gold, 5, c =>
                {
                    c.Dot(4, -38, 5, Tone.Rose.Base);
                    c.Stroke("-26,-24 4,-32 34,-24", Gold.Shade, 2.6f);
                });
                break;
            case 3:
                f.Part("-20,-26! -54,-52 -58,-12! -24,-18", Tone.Rose, 5);
                f.Part("-14,-26! 16,-54 24,-14! -12,-18", Tone.Rose, 5);
                f.Part(Shape.Circle(-18, -22, 8), Tone.Rose, 3);
                break;
            case 4:
                f.Part(Shape.Ring(4, -64, 40, 12, .7f), Gold, 3);
                f.Shine(4, -64, 60, Hue.Amber, .6f);
                break;
            case 5:
                f.Part("-56,2 -50,-36 -14,-62 24,-60 54,-34 62,2! 4,-14", Tone.Ember, 10, c =>
                {
                    foreach (var (x, y, r) in ((float, float, float)[])[(-30, -26, 9), (2, -44, 8), (34, -30, 10), (8, -18, 6)])
                    {
                        c.Dot(x, y, r, Hue.Cream);
                    }
                });
                break;
            case 6:
                foreach (var side in (float[])[-1, 1])
                {
                    f.Limb($"{(side * 14) + 4},-28,4 {(side * 22) + 4},-60,4 {(side * 38) + 4},-72,4", Dark, 2);
                    f.Part(Shape.Circle((side * 42) + 4, -74, 8), Gold, 3);
                }

                break;
        }
    }

    private static void Line(Figure f, params string[] lines) =>
        f.Mark(c => Array.ForEach(lines, line => c.Stroke(line, Hue.Line, 3)), new(-40, -30, 60, 50));
}
