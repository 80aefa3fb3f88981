namespace Velmora.Art;

using SkiaSharp;

/// <summary>What a hero wears.</summary>
internal static class Worn
{
    /// <summary>Rings of mail over quilted cloth, held by a leather strap.</summary>
    public static void Mail(SKCanvas c, Tone accent)
    {
        var b = new Bench(c);
        b.Part("24,70! 76,70! 82,90 66,95 50,93 34,95 18,90", accent, 7, () =>
        {
            b.Mark("38,74 36,94", accent.Shade.Fade(.7f), 2);
            b.Mark("62,74 64,94", accent.Shade.Fade(.7f), 2);
        });
        b.Part(
            "35,12! 22,15 7,31 8,50! 17,54 27,48! 28,62 22,80! 36,85 50,84 64,85 78,80! 72,62 73,48! 83,54 92,50! 93,31 78,15 "
                + "65,12! 59,22 50,25 41,22",
            Tone.Steel, 9, () =>
            {
                b.Scales(14, 6.4f, 7.2f, 12, Tone.Steel.Shade.Fade(.85f), 1.7f);
            });
        b.Part("64,20! 74,24! 38,72! 27,66!", Tone.Leather, 3, () => b.Mark("66,25 34,67", Hue.Sap.Fade(.55f), 1.3f), 2.6f);
        b.Part("22,62 50,67 78,62! 79,72! 50,77 21,72!", Tone.Leather, 4, null, 2.8f);
        b.Part("34,10! 41,18 50,20 59,18 66,10! 72,15 63,28 50,31 37,28 28,15", Tone.Brass, 4, null, 3);
        b.Part("42,62! 58,62! 58,79! 42,79!", Tone.Brass, 4, null, 3);
        b.Gem(50, 70.5f, 5, 5, accent, 2);
    }

    /// <summary>A broad belt lying in a loop, its buckle to the front.</summary>
    public static void Belt(SKCanvas c, Tone accent)
    {
        var b = new Bench(c, -6);
        b.Part(Shape.Ring(50, 42, 42, 22, .86f), Tone.Leather.Dim(.35f), 5);
        b.Part("8,40! 18,56 50,63 82,56 92,40! 94,60 84,77 50,86 16,77 6,60", Tone.Leather, 8, () =>
        {
            b.Mark("9,48 20,62 50,69 80,62 91,48", Hue.Sap.Fade(.6f), 1.4f);
            b.Mark("9,62 20,75 50,81 80,75 91,62", Hue.Sap.Fade(.6f), 1.4f);
            foreach (var (x, y) in ((float, float)[])[(74, 69), (82, 64)])
            {
                b.Dot(x, y, 2.2f, Hue.Line);
            }
        });
        b.Part("10,56 22,60 24,76 20,88 8,84 5,68", accent, 6, () => b.Mark("6,68 15,71 24,70", accent.Shade, 2), 3);
        b.Dot(15, 74, 2.6f, Hue.Sap);
        b.Part("36,52 50,49 64,52 68,72 64,92 50,95 36,92 32,72", Tone.Brass, 6);
        b.Gem(50, 72, 11, 14, accent, 2.8f);
    }

    /// <summary>A drop of sap in a brass claw on a cord.</summary>
    public static void Amulet(SKCanvas c, Tone accent)
    {
        var b = new Bench(c);
        using (var cord = Shape.Line("46,50 26,40 16,20 30,7 50,5 70,7 84,20 74,40 54,50").Thick(5))
        {
            b.Part(cord, Tone.Leather, 2, null, 2.8f);
        }

        foreach (var (x, y) in ((float, float)[])[(23, 36), (77, 36)])
        {
            b.Ball(x, y, 6, accent, 3, 2.8f);
        }

        foreach (var (x, y) in ((float, float)[])[(34, 45), (66, 45)])
        {
            b.Ball(x, y, 5, Tone.Brass, 3, 2.6f);
        }

        b.Part("50,38! 62,50 77,62 74,84 50,97 26,84 23,62 38,50", Tone.Brass, 6);
        b.Part("50,48! 60,60 68,70 63,83 50,89 37,83 32,70 40,60", accent, 8, () =>
        {
            b.Spot("48,78 58,74 62,80 52,86", accent.Light.Fade(.9f), 2);
            b.Spot("41,66 46,58 47,62 43,72", SKColors.White);
        }, 2.6f);
        b.Ball(50, 43, 5, Tone.Brass, 3, 2.6f);
    }

    public static void Ring(SKCanvas c, Tone accent)
    {
        var b = Bench.Along(c, 12, 50, 52);
        b.Part(Shape.Ring(0, 15, 34, 33, .6f), Tone.Brass, 6, () =>
        {
            b.Mark("-27,14 -20,32 0,41 20,32 27,14", Tone.Brass.Shade.Fade(.7f), 1.8f);
            b.Mark("-28,4 -29,18 -22,32", SKColors.White.Fade(.8f), 2.2f);
        });
        b.Part("-22,-14 -14,-8 0,-6 14,-8 22,-14 16,0 0,4 -16,0", Tone.Brass, 4, null, 3);
        b.Part("-21,-26! -12,-41! 12,-41! 21,-26! 0,-3!", accent, 5, () =>
        {
            b.Spot("-21,-26! 21,-26! 0,-3!", accent.Shade.Fade(.35f));
            b.Spot("-9,-26! 9,-26! 0,-3!", accent.Light.Fade(.45f));
            b.Spot("-12,-41! 2,-41! -9,-26! -21,-26!", SKColors.White.Fade(.55f));
            b.Mark("-20,-26 20,-26", accent.Light.Fade(.8f), 1.4f);
        }, 3);
        b.Glint(13, -38, 9);
    }

    /// <summary>A crown of light worn over the head.</summary>
    public static void Halo(SKCanvas c, Tone accent)
    {
        var b = new Bench(c, -10);
        b.Glow(50, 50, 50, accent.Base, .7f);
        b.Part(Shape.Ring(50, 54, 42, 20, .74f), accent, 5);
        foreach (var (x, y, r) in ((float, float, float)[])[(50, 70, 9), (16, 50, 7), (84, 50, 7), (30, 36, 5), (70, 36, 5)])
        {
            b.Part($"{x},{y - r * 1.9f}! {x + r},{y} {x},{y + r} {x - r},{y}", Tone.Sap, 3, null, 2.8f);
        }

        b.Glint(50, 22, 9);
    }

    public static void Book(SKCanvas c, Tone accent)
    {
        var b = new Bench(c, -9);
        b.Part("20,14! 80,14! 87,18 87,88 80,93! 22,93! 15,86 15,20", Tone.Cloth, 4, () =>
        {
            for (float y = 84; y < 93; y += 3)
            {
                b.Mark($"20,{y} 86,{y}", Tone.Cloth.Shade, 1.2f);
            }
        });
        b.Part("19,8! 77,8! 83,13 83,76 77,81! 24,81 17,86 13,80 13,14", accent, 7, () =>
        {
            b.Spot("10,4! 27,4! 27,90! 10,90!", accent.Shade.Fade(.5f));
            b.Mark("34,17 74,17 74,72 34,72 34,17", Hue.Sap.Fade(.75f), 1.8f);
        });
        foreach (var s in (string[])["66,6! 80,6 85,12 85,24!", "85,64! 85,76 80,83 66,83!"])
        {
            b.Part(s, Tone.Brass, 3, null, 2.8f);
        }

        b.Part("54,26! 66,43 63,57 54,62 45,57 42,43", Tone.Sap, 6, null, 3);
        b.Spot("49,46 52,38 53,44 50,51", SKColors.White);
    }
}
