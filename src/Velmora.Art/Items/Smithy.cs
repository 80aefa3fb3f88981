namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>The five kinds of crafted equipment. Each grade has an outline of its own, so that it can be told without colour.</summary>
internal static class Smithy
{
    private static readonly string[] Blades =
    [
        "0,-56! 8,-45 7,13! -7,13! -8,-45", "0,-59! 12,-41 13,-27 7,-9 9,13! -9,13! -7,-9 -13,-27 -12,-41",
        "0,-64! 10,-50! 8,13! -8,13! -10,-50!", "14,-63! 19,-38 14,-10 9,13! -9,13! -11,-10 -8,-34 2,-52",
        "0,-67! 13,-46! 7,-29! 13,-13! 9,13! -9,13! -13,-13! -7,-29! -13,-46!",
        "0,-64! 11,-48 15,-27 10,-6 11,13! -11,13! -10,-6 -15,-27 -11,-48",
    ];

    private static readonly string[] Guards =
    [
        "-17,12 17,12 18,20 -18,20", "-20,10 0,13 20,10 22,19 0,23 -22,19", "-27,12! 27,12! 27,20! -27,20!",
        "-22,8 -10,13 12,11 25,18 29,30 22,33 19,23 6,21 -14,21 -25,17",
        "-32,0! -16,11 0,9 16,11 32,0! 26,18 12,24 0,19 -12,24 -26,18", "-25,6 -13,13 0,11 13,13 25,6 29,13 17,22 0,21 -17,22 -29,13",
    ];

    private static readonly string[] Chests =
    [
        "32,14! 23,24 21,44 24,62 20,86! 50,92 80,86! 76,62 79,44 77,24 68,14! 60,25 50,28 40,25",
        "33,13! 20,18 16,36 22,56 24,66 18,84! 50,93 82,84! 76,66 78,56 84,36 80,18 67,13! 59,25 50,28 41,25",
        "35,12! 22,15 7,31 8,50! 17,54 27,48! 28,62 22,84! 50,89 78,84! 72,62 73,48! 83,54 92,50! 93,31 78,15 65,12! 59,22 50,25 41,22",
        "34,12! 18,14 6,24 10,44! 24,42! 26,60 16,88! 36,84 50,95! 64,84 84,88! 74,60 76,42! 90,44! 94,24 82,14 66,12! 59,24 50,27 41,24",
        "34,12! 14,8! 4,26! 14,46! 26,42! 28,58 12,92! 34,86! 50,96! 66,86! 88,92! 72,58 74,42! 86,46! 96,26! 86,8! 66,12! 59,24 "
            + "50,27 41,24",
        "34,13! 18,8 4,18 2,40! 14,36 24,46! 26,62 20,74 14,92! 30,86 50,95 70,86 86,92! 80,74 74,62 76,46! 86,36 98,40! 96,18 82,8 "
            + "66,13! 59,24 50,27 41,24",
    ];

    private static readonly string[] Buckles =
    [
        "38,54 62,54 64,72 62,90 38,90 36,72", "50,48 68,60 68,84 50,96 32,84 32,60", "34,52! 66,52! 66,92! 34,92!",
        "32,50! 68,50! 68,76 50,98! 32,76", "50,42! 60,58! 76,58! 66,72! 74,92! 50,84! 26,92! 34,72! 24,58! 40,58!",
        "50,42! 66,58 72,76 62,94 50,98 38,94 28,76 34,58",
    ];

    private static readonly string[] Pendants =
    [
        "36,54 64,54 68,74 58,94 42,94 32,74", "50,44 74,58 74,82 50,96 26,82 26,58", "50,42! 72,60! 62,96! 38,96! 28,60!",
        "28,48! 72,48! 72,76 50,99! 28,76", "50,38! 60,56! 78,54! 68,72! 78,90! 58,86! 50,100! 42,86! 22,90! 32,72! 22,54! 40,56!",
        "50,38! 62,50 77,62 74,84 50,97 26,84 23,62 38,50",
    ];

    /// <summary>What heroes lean on who have no sword yet: a branch, with its last leaf.</summary>
    public static void Stick(SKCanvas c, Tone leaf)
    {
        var b = Bench.Along(c, 45, 48, 52);
        b.Part("3,-6! 13,-20! 17,-17! 6,2!", Tone.Wood, 3);
        b.Part("15,-19! 15,-33 26,-42! 29,-28 16,-18", leaf, 3, () => b.Mark("16,-20 25,-38", leaf.Shade, 1.6f));
        b.Part("-1,-44! 5,-42 3,-24 6,-6 3,14 6,46 0,50 -6,46 -4,14 -2,-6 -6,-24 -6,-40", Tone.Wood, 4, () =>
        {
            b.Mark("-1,-34 1,-8 -1,18 1,42", Tone.Wood.Shade.Fade(.7f), 1.6f);
            b.Dot(0, 6, 2.2f, Tone.Wood.Shade);
        });
    }

    public static void Sword(SKCanvas c, Make make)
    {
        var b = Bench.Along(c, 45, 48, 52);
        var stuff = make.Stuff;
        var accent = make.Accent;
        var i = Math.Clamp(make.Grade, 1, 6) - 1;
        b.Part("-5,16! 5,16! 5,38 -5,38", i == 0 ? Tone.Cloth : Tone.Leather, 4, () =>
        {
            for (var y = 18; y < 40; y += 5)
            {
                b.Mark($"-6,{y + 3} 6,{y}", Tone.Leather.Shade, 1.6f);
            }
        });
        b.Part(Blades[i], stuff, 4, () =>
        {
            b.Spot("1,-70! 24,-70! 24,16! 1,16!", stuff.Shade.Fade(.5f));
            b.Mark("-5,-50 -5.5,-20 -4.5,12", SKColors.White.Fade(.5f), 2.6f);
            b.Mark("0,-44 0,14", accent.Base.Fade(.9f), 7, 3);
            b.Mark("0,-46 0,14", accent.Light, 2.6f);
            if (i == 5)
            {
                foreach (var y in (int[])[-32, -21, -10])
                {
                    b.Mark($"0,{y + 6} 4,{y + 1} 8,{y - 4}", accent.Light, 1.8f);
                    b.Mark($"0,{y + 6} -4,{y + 1} -8,{y - 4}", accent.Light, 1.8f);
                }
            }
            else if (i == 3)
            {
                b.Mark("0,-26 7,-32", accent.Light, 2);
                b.Mark("0,-16 -6,-22", accent.Light, 2);
                b.Mark("0,-6 7,-12", accent.Light, 2);
            }
        });
        b.Part(Guards[i], i == 0 ? Tone.Wood : make.Trim, 5);
        if (i > 0)
        {
            b.Gem(0, 16, 6, 6, accent, 2.4f);
        }

        b.Part(i < 3 ? "-6,36 6,36 7,44 0,48 -7,44" : "0,35 8,42 0,50 -8,42", i == 0 ? Tone.Wood : make.Trim, 4);
        if (i == 4)
        {
            b.Glint(4, -52, 9);
        }
    }

    public static void Mail(SKCanvas c, Make make)
    {
        Bench b = new(c);
        var i = Math.Clamp(make.Grade, 1, 6) - 1;
        if (i is 2 or 3)
        {
            b.Part("24,70! 76,70! 82,90 66,96 50,94 34,96 18,90", make.Accent, 7);
        }

        b.Part(Chests[i], make.Stuff, 9, () => make.Texture(b));
        if (i < 2)
        {
            b.Part("22,60 50,65 78,60! 79,70! 50,75 21,70!", Tone.Leather, 4, null, 2.8f);
        }

        b.Part("34,10! 41,18 50,20 59,18 66,10! 72,16 63,28 50,31 37,28 28,16", i == 0 ? make.Accent : make.Trim, 4, null, 3);
        if (i is 1 or 3 or 5)
        {
            foreach (var side in (int[])[-1, 1])
            {
                b.Part(
                    $"{50 + side * 26},15 {50 + side * 40},13 {50 + side * 48},26 {50 + side * 44},38 {50 + side * 30},36 "
                        + $"{50 + side * 25},26",
                    make.Trim, 5, null, 3);
            }
        }

        b.Gem(50, i < 2 ? 67 : 31, 6.5f, 6.5f, make.Accent, 2.4f);
    }

    public static void Belt(SKCanvas c, Make make)
    {
        Bench b = new(c, -6);
        var strap = make.Grade >= 6 ? make.Stuff : Tone.Leather;
        var i = Math.Clamp(make.Grade, 1, 6) - 1;
        b.Part(Shape.Ring(50, 42, 42, 22, .86f), strap.Dim(.35f), 5);
        b.Part("8,40! 18,56 50,63 82,56 92,40! 94,60 84,77 50,86 16,77 6,60", strap, 8, () =>
        {
            b.Mark("9,48 20,62 50,69 80,62 91,48", Hue.Sap.Fade(.6f), 1.4f);
            b.Mark("9,62 20,75 50,81 80,75 91,62", Hue.Sap.Fade(.6f), 1.4f);
            foreach (var (x, y) in ((float, float)[])[(74, 69), (82, 64)])
            {
                b.Dot(x, y, 2.2f, Hue.Line);
            }

            if (i >= 2)
            {
                b.Part("14,52 24,58 22,74 12,68", make.Stuff, 3, null, 2.4f);
            }
        });
        if (i >= 3)
        {
            b.Part("76,60 88,54 94,76 80,84 72,76", make.Accent, 6, () => b.Mark("74,68 84,68 92,62", make.Accent.Shade, 2), 3);
        }

        b.Part(Buckles[i], i == 0 ? make.Stuff : i < 3 ? make.Stuff : make.Trim, 6);
        b.Gem(50, 72, i == 2 ? 9 : 10, 12, make.Accent, 2.8f);
    }

    public static void Amulet(SKCanvas c, Make make)
    {
        Bench b = new(c);
        var i = Math.Clamp(make.Grade, 1, 6) - 1;
        var cord = Shape.Line("46,50 26,40 16,20 30,7 50,5 70,7 84,20 74,40 54,50");
        b.Part(cord.Thick(i < 2 ? 5 : 6), i < 2 ? Tone.Leather : make.Stuff, 2, () =>
        {
            if (i >= 2)
            {
                using var links = Ink.Pen(make.Stuff.Shade, 6);
                links.StrokeCap = SKStrokeCap.Butt;
                links.PathEffect = SKPathEffect.CreateDash([2, 5], 0);
                c.DrawPath(cord, links);
            }
        }, 2.8f);
        if (i >= 3)
        {
            b.Ball(23, 36, 6, make.Accent, 3, 2.8f);
            b.Ball(77, 36, 6, make.Accent, 3, 2.8f);
        }

        b.Part(Pendants[i], i < 5 ? make.Stuff : Tone.Brass, 6);
        b.Part(i == 5 ? "50,48! 60,60 68,70 63,83 50,89 37,83 32,70 40,60"
            : i == 3 ? "36,56! 64,56! 64,74 50,88! 36,74"
            : "50,56 62,64 62,78 50,86 38,78 38,64", make.Accent, 7, () =>
            {
                b.Spot("48,76 56,72 60,78 52,84", make.Accent.Light.Fade(.9f), 2);
                b.Spot("41,68 46,61 47,65 43,73", SKColors.White);
            }, 2.6f);
    }

    public static void Ring(SKCanvas c, Make make)
    {
        var b = Bench.Along(c, 12, 50, 52);
        var stuff = make.Stuff;
        var accent = make.Accent;
        var i = Math.Clamp(make.Grade, 1, 6) - 1;
        b.Part(Shape.Ring(0, 15, 34, 33, i is 0 or 5 ? .55f : .62f), stuff, 6, () =>
        {
            b.Mark("-27,14 -20,32 0,41 20,32 27,14", stuff.Shade.Fade(.7f), 1.8f);
            b.Mark("-28,4 -29,18 -22,32", SKColors.White.Fade(.8f), 2.2f);
        });
        switch (i)
        {
            case 0:
                b.Gem(0, -19, 11, 10, accent, 3);
                break;
            case 1:
                b.Part(
                    "-15,-32! 15,-32! 17,-8! -17,-8!", accent, 5,
                    () => b.Spot("-15,-32! 0,-32! -6,-8! -17,-8!", SKColors.White.Fade(.4f)), 3);
                break;
            case 3:
                b.Gem(-14, -15, 9, 9, accent, 2.6f);
                b.Gem(14, -15, 9, 9, accent, 2.6f);
                b.Gem(0, -24, 13, 14, accent, 3);
                break;
            case 4:
                b.Part(Shape.Star(0, -24, 25, 12, 5), Tone.Brass, 4, null, 3);
                b.Gem(0, -24, 9, 9, accent, 2.4f);
                b.Glint(14, -42, 9);
                break;
            case 5:
                b.Part("-2,-8! -16,-10 -34,-26! -16,-32 -4,-18", Tone.Leaf, 4, null, 2.8f);
                b.Part("2,-8! 16,-10 34,-26! 16,-32 4,-18", Tone.Leaf, 4, null, 2.8f);
                b.Part(
                    "0,-50! 11,-34 16,-20 0,-5 -16,-20 -11,-34", accent, 6, () => b.Spot("-9,-24 -4,-34 -3,-26 -6,-18", SKColors.White), 3);
                break;
            default:
                b.Part("-22,-14 -14,-8 0,-6 14,-8 22,-14 16,0 0,4 -16,0", Tone.Brass, 4, null, 3);
                b.Part("-21,-26! -12,-41! 12,-41! 21,-26! 0,-3!", accent, 5, () =>
                {
                    b.Spot("-9,-26! 9,-26! 0,-3!", accent.Light.Fade(.45f));
                    b.Spot("-12,-41! 2,-41! -9,-26! -21,-26!", SKColors.White.Fade(.55f));
                    b.Mark("-20,-26 20,-26", accent.Light.Fade(.8f), 1.4f);
                }, 3);
                b.Glint(13, -38, 8);
                break;
        }
    }
}
