namespace Velmora.Art;

using SkiaSharp;

/// <summary>Faces, hair and ears of heroes. Everything is drawn around the neck, in the size of the head.</summary>
internal static class HeroHead
{
    public static readonly SKColor[] Skins = [Hue.Hex("f5cda6"), Hue.Hex("f8dfc8"), Hue.Hex("c58a66"), Hue.Hex("9c664a")];

    private static readonly SKColor
        Pupil = Hue.Hex("1a1030"), Mouth = Hue.Hex("5a1f35"), Lip = Hue.Hex("6a2a3c"), Inner = Hue.Hex("ff9c8a").Fade(.6f);

    public static Tone Skin(int tone) => Tone.Of(Skins[tone], .5f, .75f);

    /// <summary>Each hair has its colour; ears and tails of the same number wear it too.</summary>
    public static Tone Hair(int choice) => Tone.Of(HeroDyes.Furs[choice].Colour);

    /// <summary>What grows on heroes rather than being their own is green, unless they chose a dye for it.</summary>
    public static SKColor Leaf(int choice) => choice < HeroDyes.Kinds ? Hue.Leaf : HeroDyes.Furs[choice].Colour;

    public static void Head(Figure f, Tone skin) =>
        f.Part("-36,-56 -30,-80 -2,-92 27,-84 40,-60 40,-36 31,-16 13,-5 -9,-7 -29,-21 -38,-38", skin, 6);

    public static void Face(Figure f, FurDye eyes) => f.Either(
        "face", new(-32, -30, 48, 42),
        (string.Empty, () => f.Mark(c =>
        {
            Cheeks(c);
            Eye(c, -3, 0, 7.6f, 12.4f, eyes);
            Eye(c, 27, 0, 6.2f, 12, eyes);
            Lashes(c, eyes.Finish);
            c.Stroke("9,23 15,26 21,22.5", Lip, 2.8f);
        })),
        ("/blink", () => f.Mark(c =>
        {
            Cheeks(c);
            c.Stroke("-12,2 -4,6 5,2", Hue.Line, 4);
            c.Stroke("21,2 27,6 33,2", Hue.Line, 3.8f);
            Brows(c);
            c.Stroke("9,23 15,26 21,22.5", Lip, 2.8f);
        })),
        ("/fierce", () => f.Mark(c =>
        {
            Cheeks(c);
            // A lid cut straight across the eye does more for anger than any brow.
            c.Inside(Shape.Cut("-16,-12! 8,-5! 18,-5! 38,-11! 38,20! -16,20!"), () =>
            {
                Eye(c, -3, 0, 7.6f, 12.4f, eyes);
                Eye(c, 27, 0, 6.2f, 12, eyes);
            });
            c.Stroke("-13,-13 7,-6", Hue.Line, 4.4f);
            c.Stroke("35,-13 19,-6", Hue.Line, 4.2f);
            c.Spot("6,21! 15,19 24,20! 21,30 13,32 8,29", Mouth);
            c.Spot("8,21 15,19.5 23,20.5 22,24 9,24.4", Hue.Parchment);
        })),
        ("/hurt", () => f.Mark(c =>
        {
            Cheeks(c);
            c.Stroke("-9,-8 3,0! -9,7", Hue.Line, 4);
            c.Stroke("32,-7 23,0! 32,6", Hue.Line, 3.8f);
            c.Spot("8,23 15,19 22,23 15,29", Mouth);
        })),
        ("/glad", () => f.Mark(c =>
        {
            Cheeks(c);
            c.Stroke("-10,3 -3,-6 5,3", Hue.Line, 4.2f);
            c.Stroke("21,3 27,-5 33,3", Hue.Line, 4);
            c.Spot("5,19! 14,21 25,18! 21,29 13,32 7,28", Mouth);
            c.Spot("9,29 14,26 19,29 14,31.4", Hue.Hex("ff8a78"));
        })),
        ("/faint", () => f.Mark(c =>
        {
            Cheeks(c);
            c.Stroke("-11,0 -3,4 6,1", Hue.Line, 4);
            c.Stroke("21,1 27,4 34,0", Hue.Line, 3.8f);
            c.Stroke("9,26 15,22 21,26", Lip, 3);
        })));

    public static void HairBack(Figure f, int choice)
    {
        var hair = Hair(choice);
        var dark = new Tone(hair.Base, hair.Base.Mix(hair.Shade, .55f), hair.Shade);
        switch (choice % HeroDyes.Kinds)
        {
            case 0:
                f.Part("-20,-46 -44,-34 -50,-14 -66,-4! -50,6 -58,26! -38,22 -32,38! -16,28 8,20 20,-30", dark, 7);
                break;
            case 1:
                f.Part("-28,-32 -46,-6 -42,32 -24,44 16,42 30,-10", dark, 6);
                f.At(-34, 28, 8, () =>
                {
                    f.Limb("-9,70,10 -14,84,15 -8,102,1", hair);
                    foreach (var (x, y, r) in ((float, float, float)[])[(-10, 58, 10), (-8, 42, 12.5f), (-5, 23, 14), (0, 4, 15)])
                    {
                        f.Part(
                            $"{x - r},{y - r * .3f} {x},{y - r * .9f} {x + r},{y - r * .3f} {x + r * .7f},{y + r * .7f} {x},{y + r} "
                                + $"{x - r * .7f},{y + r * .7f}",
                            hair, 5);
                    }

                    f.Part(Shape.Box(new(-17, 65, -2, 73), 3), Tone.Of(Hue.Amber), 3);
                });
                break;
            case 2:
                f.Part("-30,-38 -50,-10 -52,22 -46,38! -30,32 0,36 26,30 42,34! 46,8 38,-30 0,-48", dark, 7);
                break;
            case 3:
                f.Part("-32,-44 -48,-42 -56,-28 -66,-18 -64,0 -68,14 -56,26 -48,38 -32,36 -10,36 20,30 42,14 48,-14 36,-44 0,-56", dark, 9);
                break;
            case 4:
                f.Part("-28,-40 -48,-12 -50,16 -44,34! -32,24 -20,36! -4,28 16,34! 30,24 42,30! 44,4 34,-32 0,-48", dark, 7);
                break;
            default:
                f.Part("-26,-42 -44,-20 -42,14 -26,26 14,26 32,-20", dark, 6);
                f.Part("-30,-36 -56,-48 -76,-36 -84,-6 -78,34! -70,28 -66,48! -56,26 -48,0 -36,-14", hair, 8, c =>
                {
                    c.Stroke("-40,-30 -58,-28 -66,-2 -68,30", hair.Shade.Fade(.8f), 2);
                    c.Stroke("-50,-38 -66,-30 -74,0", hair.Light.Fade(.7f), 4, .6f);
                });
                f.Part("-34,-44 -24,-38 -30,-20 -42,-26", Tone.Of(Hue.Ember), 4);
                break;
        }
    }

    /// <summary>The hair over the forehead, drawn around the crown. Nothing rises from it under a hat.</summary>
    public static void Fringe(Figure f, int choice, bool hasHat)
    {
        var hair = Hair(choice);
        switch (choice % HeroDyes.Kinds)
        {
            case 0:
                f.Part(
                    "14,6 20,-16 38,-14 50,4 52,28 45,54! 42,38 35,26! 33,36 28,42! 20,28", hair, 6,
                    c => Comb(c, hair, "28,-4 40,2", "24,24 26,6"));
                f.Part(
                    "26,-10 14,-22 22,-36! 2,-32 -10,-20 -30,-16 -46,-18! -42,-2 -52,14 -50,40 -36,66! -32,48 -24,36! -22,44 "
                        + "-14,50! -8,34 6,24 18,10",
                    hair, 8, c => Comb(c, hair, "-40,14 -28,-2 -6,-8", "-24,36 -20,18 0,2 20,-6", "-34,58 -38,34 -30,16"));
                break;
            case 1:
                f.Part("4,6 10,-12 32,-6 46,16 44,50! 38,44 34,30! 22,28 10,20", hair, 6, c => Comb(c, hair, "24,2 36,14"));
                f.Part("16,-8 -2,-16 -28,-8 -46,14 -48,46 -38,74! -30,60 -24,44 -8,32 6,16", hair, 8,
                    c => Comb(c, hair, "-38,24 -28,6 -8,-2", "-32,60 -34,36 -16,14 8,-2"));
                break;
            case 2:
                f.Part(
                    "-36,82! -50,66 -52,34 -40,2 -12,-14 18,-12 40,4 50,34 48,66 40,76! 37,52 36,32! 28,38 20,38 18,32! 12,38 0,39 "
                        + "-4,32! -10,38 -18,38! -24,50 -28,68",
                    hair, 8,
                    c => Comb(c, hair, "-40,24 -20,10 8,6 36,16", "19,33 20,18", "-4,33 -2,16"));
                break;
            case 3:
                f.Part(
                    "-34,58 -46,54 -52,40 -46,28 -54,14 -44,0 -32,-4 -24,-18 -6,-16 6,-24 22,-18 32,-8 46,-4 52,12 46,26 50,40 "
                        + "42,48 34,36 26,38 20,30 10,38 0,34 -6,28 -14,38 -24,36 -26,48",
                    hair, 8, c =>
                    {
                        c.Stroke("-42,14 -36,6 -28,8", hair.Light.Fade(.8f), 5, .6f);
                        c.Stroke("14,-8 24,-8 28,0", hair.Light.Fade(.8f), 5, .6f);
                        Comb(c, hair, "-18,-4 -8,-8 -2,-2", "-20,16 -12,22 -6,16", "12,14 20,20 26,14", "-40,32 -34,38 -28,32");
                    });
                break;
            case 4:
                f.Part(
                    "-38,76! -50,58 -52,28 -40,0 -14,-16 16,-15 38,0 50,28 50,58 42,72! 38,50 36,34! 30,44 25,47! 20,34 15,28! "
                        + "10,42 3,46! -2,32 -8,28! -14,44 -21,50! -25,40 -28,34! -31,52 -34,64",
                    hair, 9, c => Comb(c, hair, "-40,20 -24,2 6,-4 30,4", "15,28 16,8", "-8,28 -8,8", "-28,36 -24,14"));
                if (hasHat)
                {
                    break;
                }

                f.At(2, -14, 0, () =>
                {
                    // A sprout that came with the first night in the forest and stayed.
                    f.Limb("0,6,6 -1,-6,5 3,-16,4", Creature.Moss, 2);
                    f.Part("2,-14 16,-32 38,-32! 30,-14 14,-8", Tone.Leaf, 4, c => c.Stroke("4,-14 30,-26", Creature.DarkMoss.Base, 2));
                    f.Part(
                        "2,-14 -10,-36 -34,-40! -30,-20 -14,-8", Tone.Leaf, 4, c => c.Stroke("0,-15 -26,-33", Creature.DarkMoss.Base, 2));
                });
                break;
            default:
                f.Part("10,4 18,-14 36,-8 48,14 46,46! 40,36 36,24! 30,36 23,40! 18,26", hair, 6, c => Comb(c, hair, "26,-2 38,8"));
                f.Part(
                    "22,-6 8,-20 -16,-16 -38,-2 -50,20 -46,50! -40,42 -36,30! -33,48 -27,60! -22,42 -18,32! -12,42 -5,45! 0,30 14,14",
                    hair, 8,
                    c => Comb(c, hair, "-38,20 -24,2 -4,-6", "-18,32 -12,14 4,0", "-36,32 -32,16"));
                break;
        }
    }

    /// <summary>The near one and the far one hang on joints of their own.</summary>
    public static void Ear(Figure f, int choice, bool near)
    {
        var hair = Hair(choice);
        var skin = Skin(0);
        var leaf = Leaf(choice);
        switch (choice % HeroDyes.Kinds, near)
        {
            case (0, true):
                f.Part("-20,14 -26,-12 -26,-50! -6,-40 12,-20 18,6", hair, 6, c =>
                {
                    c.Spot("-34,-58! -4,-54! 6,-28! -6,-32 -14,-26 -30,-28!", Hue.Hex("4a2a44"));
                    c.Spot("-12,14 -17,-8 -19,-34! -4,-24 7,-6 9,14", Hue.Hex("f7dcc0"), .6f);
                });
                break;
            case (0, false):
                f.Part("-14,8 -8,-20 8,-46! 18,-22 20,8", hair, 5, c =>
                {
                    c.Spot("-6,-30! 8,-26 24,-28! 10,-60!", Hue.Hex("4a2a44"));
                    c.Spot("-4,8 2,-16 8,-32! 13,-14 14,8", Hue.Hex("f7dcc0"), .6f);
                });
                break;
            case (1, true):
                f.At(-9, 56, 0, () => f.Part(
                    "6,-8 -10,-18 -30,-20 -54,-30! -44,-10 -26,4 -6,9",
                    new(skin.Light.Mix(leaf, .2f), skin.Base.Mix(leaf, .25f), skin.Shade), 5, c =>
                {
                    using var tip = Ink.Slope(new(-14, 0), new(-50, -24), leaf.Fade(0), leaf);
                    c.DrawPaint(tip);
                    c.Stroke("0,0 -20,-8 -46,-25", Hue.Moss.Fade(.8f), 2);
                    c.Stroke("-16,-7 -24,-16", Hue.Moss.Fade(.6f), 1.6f);
                    c.Stroke("-22,-9 -34,-6", Hue.Moss.Fade(.6f), 1.6f);
                }));
                break;
            case (1, false):
                f.At(11, 54, 0, () => f.Part("-6,-8 10,-16 34,-24! 26,-4 2,8", new(skin.Light, skin.Base.Mix(leaf, .55f), skin.Shade), 4));
                break;
            case (2, true):
                f.Part(
                    Shape.Ribbon("9,8,12 -13,0,22 -31,18,28 -37,50,29 -35,70,14"), hair, 7,
                    c => c.Stroke("-29,22 -35,44 -35,62", Inner, 11, 2.4f));
                break;
            case (2, false):
                f.Part(Shape.Ribbon("-7,10,12 11,4,20 25,22,22 27,46,22 25,60,12"), hair, 6);
                break;
            case (3, _):
                var (x, y, r) = near ? (-11f, -12f, 19f) : (7f, -11f, 15.5f);
                f.Part(Shape.Circle(x, y, r), hair, 6, c => c.Dot(x + 2, y + 6, r * .52f, Hue.Hex("e8a184"), 1));
                break;
            case (4, true):
                f.At(-11, 56, 0, () => f.Part("8,-10 -8,-18 -30,-24! -26,-6 -14,6 4,8", skin, 4, c =>
                {
                    Dip(c, choice, -6, -26);
                    c.Stroke("0,-2 -12,-8 -22,-17", skin.Shade.Fade(.8f), 2.2f);
                }));
                break;
            case (4, false):
                f.At(11, 54, 0, () => f.Part("-6,-8 8,-16 26,-20! 20,-4 2,6", skin, 4, c => Dip(c, choice, 6, 24)));
                break;
            case (_, true):
                f.Part(
                    "-18,16 -28,-4 -34,-34! -12,-30 8,-16 16,6", hair, 6,
                    c => c.Spot("-12,14 -21,-6 -26,-24! -10,-18 2,-8 7,12", Inner, .8f));
                break;
            default:
                f.Part("-12,8 -2,-14 18,-36! 24,-14 20,10", hair, 5, c => c.Spot("-2,8 6,-10 16,-26! 18,-10 13,8", Inner, .8f));
                break;
        }
    }

    /// <summary>Ears without fur take the dye at their tips.</summary>
    private static void Dip(SKCanvas c, int choice, float from, float to)
    {
        if (choice >= HeroDyes.Kinds)
        {
            using var tip = Ink.Slope(new(from, 0), new(to, -10), Leaf(choice).Fade(0), Leaf(choice));
            c.DrawPaint(tip);
        }
    }

    private static void Cheeks(SKCanvas c)
    {
        var blush = Hue.Hex("ff6a58").Fade(.36f);
        c.Dot(-14, 17, 8.5f, 5, blush, 1.8f);
        c.Dot(34, 16, 5, 4.6f, blush, 1.8f);
        c.Dot(17, 12, 2.4f, 1.6f, Hue.Hex("a8645c").Fade(.55f), .4f);
    }

    /// <summary>Round ones, ones with a slit in two colours, and ones with a star in them.</summary>
    private static void Eye(SKCanvas c, float x, float y, float rx, float ry, FurDye eye)
    {
        var iris = eye.Colour;
        c.Dot(x, y, rx, ry, Pupil);
        using (var p = Ink.Slope(new(x, y - ry * .3f), new(x, y + ry), [iris.Fade(eye.Finish == Finish.Plain
            ? 0
            : .75f), iris, eye.Finish == Finish.Gradation ? eye.Second : iris.Mix(SKColors.White, .45f)], [0, .5f, 1]))
        {
            c.DrawOval(x, y + ry * .12f, rx * .76f, ry * .78f, p);
        }

        switch (eye.Finish)
        {
            case Finish.Gradation:
                c.Dot(x, y + 1, rx * .2f, ry * .62f, Pupil);
                c.Dot(x - rx * .34f, y - ry * .48f, rx * .3f, ry * .2f, SKColors.White);
                break;
            case Finish.Light2:
                c.Dot(x, y, rx * .44f, ry * .42f, Pupil);
                c.Glint(x - rx * .2f, y - ry * .4f, rx * .8f);
                c.Dot(x + rx * .3f, y + ry * .5f, rx * .2f, SKColors.White.Fade(.9f));
                break;
            default:
                c.Dot(x, y, rx * .4f, ry * .4f, Pupil);
                c.Dot(x - rx * .26f, y - ry * .45f, rx * .42f, ry * .27f, SKColors.White);
                break;
        }
    }

    private static void Lashes(SKCanvas c, Finish kind)
    {
        if (kind == Finish.Gradation)
        {
            // Lids that hang a little on the inside and point up on the outside
            c.Stroke("-17,-11 -9,-11 5,-6", Hue.Line, 4);
            c.Stroke("20,-7 29,-11 38,-11", Hue.Line, 3.8f);
        }
        else if (kind == Finish.Light2)
        {
            c.Stroke("-17,-9 -11,-6", Hue.Line, 2.6f);
            c.Stroke("-16,-3 -11,-2", Hue.Line, 2.4f);
            c.Stroke("39,-9 34,-6", Hue.Line, 2.4f);
        }

        c.Stroke("-14,-5 -10,-10.5 -4,-12", Hue.Line, 3.2f);
        c.Stroke("27,-12 32,-10 36,-5", Hue.Line, 3);
        Brows(c);
    }

    private static void Brows(SKCanvas c)
    {
        c.Stroke("-12,-20 -4,-24 4,-25", Hue.Line.Fade(.7f), 2.6f);
        c.Stroke("23,-25 30,-24 36,-20", Hue.Line.Fade(.7f), 2.4f);
    }

    /// <summary>One gloss, then the lines between the locks.</summary>
    private static void Comb(SKCanvas c, Tone hair, Points gloss, params Points[] locks)
    {
        c.Stroke(gloss, hair.Light.Fade(.8f), 6, .6f);
        foreach (var line in locks)
        {
            c.Stroke(line, hair.Shade.Fade(.8f), 2);
        }
    }
}
