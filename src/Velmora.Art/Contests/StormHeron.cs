namespace Velmora.Art;

using SkiaSharp;

/// <summary>The heron of storm water. She stands on one leg; a ship lies beside it, to tell how tall she is.</summary>
internal static class StormHeron
{
    private static readonly Tone Plume = Tone.Of("b8dcf4", "5478b4", "262a66", "c9f4ff");
    private static readonly Tone Far = Tone.Of("7f98d4", "3c4a94", "1c1c50", "8fd8ff");
    private static readonly Tone Breast = Tone.Of("f4fbff", "b4cbe8", "5f6fb0", "e9ffff");
    private static readonly Tone Beak = Tone.Of("fff0b0", "f0a848", "9a4a3c", "fff6cf");
    private static readonly Tone Sea = Tone.Of("8fe0f0", "2f78a8", "1c2c62", "d8ffff");

    /// <summary>In a box of 860 by 740, like all beasts of her size.</summary>
    public static void Draw(SKCanvas c) => c.At(430, 370, 1, () =>
    {
        c.Glow(0, -20, 400, Hue.Sky, .7f);
        Lightning(c);
        Wings(c);
        Legs(c);
        Body(c);
        Head(c);
        Water(c);
    });

    private static void Lightning(SKCanvas c)
    {
        foreach (var bolt in (string[])
            [
                "-300,-350! -262,-262! -292,-250! -236,-150! -262,-140! -220,-40!", "330,-340! 286,-236! 318,-226! 262,-110!",
                "120,-360! 152,-290! 130,-280! 170,-210!",
            ])
        {
            c.Haze(Shape.Line(bolt), Hue.Sky, 26, 12);
            c.Stroke(bolt, new(0xffb8f0ff), 7);
            c.Stroke(bolt, SKColors.White, 3);
        }
    }

    /// <summary>Feathers like torn clouds: far ones first, each row shorter than the one behind it.</summary>
    private static void Wings(SKCanvas c)
    {
        foreach (var (count, reach, spread, tone) in ((int, float, float, Tone)[])
            [(11, 356, 104, Far), (10, 272, 92, Plume), (7, 186, 80, Breast)])
        {
            for (var i = 0; i < count; i++)
            {
                foreach (var side in (int[])[-1, 1])
                {
                    var way = 14 - (spread * i / (count - 1)) + (9 * Noise.Hash(i, count, 8));
                    using var feather = Feather(
                        side * 40, 76, reach * (.74f + (.32f * Noise.Hash(i, count, 3))), side > 0 ? way : 180 - way);
                    c.Body(feather, tone, 8, 3.4f);
                }
            }
        }
    }

    /// <summary>A leaf, but half as wide.</summary>
    private static SKPath Feather(float x, float y, float length, float way) =>
        Foliage.LeafPath(0, 0, length, 0)
            .With(SKMatrix.CreateTranslation(x, y).PreConcat(SKMatrix.CreateRotationDegrees(way)).PreConcat(SKMatrix.CreateScale(1, .58f)));

    private static void Legs(SKCanvas c)
    {
        Lighting light = new() { Rim = Hue.Sky, RimPower = .8f };
        foreach (var toe in HeronOfStorms.RaisedToes)
        {
            new Limb(toe).Paint(c, Beak, light, 3, .2f, 3);
        }

        new Limb(-30, 200, 34, -74, 262, 22, -12, 276, 18, 30, 250, 14).Paint(c, Beak, light, 4, .2f, 3);
        new Limb(22, 200, 40, 34, 268, 24, 28, 286, 28, 24, 372, 22).Paint(c, Beak, light, 4, .2f, 5);
    }

    private static void Body(SKCanvas c)
    {
        c.Body(Shape.Cut("0,-4 76,30 100,112 70,196 0,246! -70,196 -100,112 -76,30"), Plume, 20, 4.4f);
        new Limb(6, 80, 104, -56, 2, 70, 12, -66, 50, 12, -132, 46).Paint(c, Plume, new() { Rim = Hue.Sky, RimPower = .9f }, 4.4f, .3f, 7);
        for (var row = 3; row >= 0; row--)
        {
            for (var i = 0; i < 7 - row; i++)
            {
                var s = 7 - row == 1 ? 0 : (i / (6f - row) * 2) - 1;
                using var tuft = Feather(s * (52 - (row * 9)), 52 + (row * 34) - (14 * s * s), 78, 90 - (s * 26));
                c.Body(tuft, Breast, 6, 3);
            }
        }
    }

    private static void Head(SKCanvas c) => c.At(26, 96, 1, () =>
    {
        foreach (var (turn, length) in ((float, float)[])[(-46, 168), (-26, 204), (-4, 170)])
        {
            c.Body(Feather(12, -248, length, turn), Far, 6, 3.4f);
        }

        c.Body(Shape.Cut("-84,-252! -250,-196! -70,-216!"), Beak, 7, 4);
        c.Body(Shape.Cut("-80,-222! -226,-190! -60,-204!"), Beak.Dim(.2f), 5, 3.4f);
        c.Body(Shape.Cut("-92,-250 -62,-290 -10,-300 36,-272 34,-224 -8,-196 -62,-204"), Breast, 13, 4.4f);
        c.Body(Shape.Cut("-96,-256! -58,-300 6,-306 48,-270! 0,-276 -44,-262"), Far, 7, 3.6f);
        c.Glow(-40, -244, 80, Hue.Sky, 1);
        using var eye = Shape.Cut("-66,-242! -46,-260 -18,-254! -24,-232 -48,-228");
        c.Stroke(eye, Hue.Line, 8);
        c.Fill(eye, SKColors.White, Hue.Sky);
        c.Dot(-42, -244, 5, 10, Hue.Line);
    });

    /// <summary>Waves before her foot, and the last of the ships.</summary>
    private static void Water(SKCanvas c)
    {
        c.At(-236, 300, 1, () =>
        {
            c.Cord(Shape.Line("0,0 2,-74"), Tone.Wood.Base, 5, 11);
            c.Body(Shape.Cut("8,-70! 46,-42 8,-14!"), Tone.Cloth, 5, 3);
            c.Body(Shape.Cut("-46,-10! 52,-14! 32,22 -28,22"), Tone.Wood, 7, 3.6f);
            Props.Lantern(c, -30, -34, 22);
        }, turn: -9);
        foreach (var (y, seed, fade) in ((float, int, float)[])[(296, 2, 0), (326, 6, .18f)])
        {
            using var wave = Shape.Cut(
                "-428,62! -380,6 -320,14 -262,-8! -230,14 -160,10 -100,-12! -60,12 10,12 70,-8! 112,14 180,8 236,-10! 276,14 350,8 "
                    + "428,62! 200,50 0,58 -200,50")
                .Moved(0, y);
            c.Body(wave, Sea.Dim(fade), 9, 3.6f);
            for (var i = 0; i < 16; i++)
            {
                var x = -350 + (700 * Noise.Hash(i, 1, seed));
                c.Dab(x, y + 22 + (18 * Noise.Hash(i, 2, seed)), 18 + (18 * Noise.Hash(i, 3, seed)), 2.4f, SKColors.White.Fade(.55f));
            }
        }
    }
}
