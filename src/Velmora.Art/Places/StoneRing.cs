namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>Old stones on a hill under the moon. What is written on them answers what lies on the slab in their middle.</summary>
internal static class StoneRing
{
    private const float X = 611, Moon = 288, Hill = 470;

    private static readonly Tone
        Rock = new(new(0xffb8b4d8), new(0xff625f94), new(0xff2f2c5c)), Turf = new(new(0xff8fc0a0), new(0xff3f7078), new(0xff20345c));

    private static readonly string[] Signs =
    [
        "0,-30 0,30 0,-14! 18,-28", "-14,-26 14,0 -14,26", "0,-30 0,30 -16,-6! 16,-6", "-12,28 -12,-28 14,-8 -12,6",
        "0,30 0,-8 -16,-28 0,-8! 16,-28",
    ];

    public static void Draw(SKCanvas c)
    {
        Lighting light = new() { Air = new(0xff4a5a9c), Rim = Tone.Mint.Light, RimPower = .55f };
        light.Lamps.Add(new(X, 500, 420, Tone.Mint.Base, 1.1f));
        Sky(c, light);
        Hills(c, light);
        foreach (var (x, y, height, lean) in ((float, float, float, float)[])
            [(404, 478, 92, -4), (818, 478, 96, 5), (480, 470, 70, 3), (742, 470, 74, -3), (350, 514, 140, 4), (874, 516, 136, -5)])
        {
            Menhir(c, x, y, height, lean, (int)x);
        }

        Slab(c);
        foreach (var (x, y, height, lean) in ((float, float, float, float)[])[(250, 620, 250, -5), (1030, 626, 240, 6)])
        {
            Menhir(c, x, y, height, lean, (int)x);
        }

        for (var i = 0; i < 70; i++)
        {
            var x = 1280 * Noise.Hash(i, 1, 31);
            Foliage.Grass(c, x, 700 + (24 * Noise.Hash(i, 2, 31)), 34 + (26 * MathF.Abs(x - X) / X), 5, Turf.Dim(.35f), i);
        }

        Hollows.Motes(c, new(390, 120, 890, 600), 34, 15);
        Picture.Bloom(c, .68f, .36f);
        Picture.Vignette(c, X, 360, 860, .74f);
    }

    private static void Sky(SKCanvas c, Lighting light)
    {
        c.Wash(0, 560, new(0xff121034), new(0xff252663), new(0xff40509a), new(0xff7aa4c0), new(0xffc8e0c8));
        for (var i = 0; i < 90; i++)
        {
            c.Dot(
                1280 * Noise.Hash(i, 1, 2), 330 * Noise.Hash(i, 2, 2), .7f + (1.3f * Noise.Hash(i, 3, 2)),
                Hue.Cream.Fade(.35f + (.5f * Noise.Hash(i, 4, 2))));
        }

        c.Glow(X, Moon, 420, Tone.Mint.Light, .55f);
        using var moon = Shape.Circle(X, Moon, 168);
        c.Fill(moon, new SKColor(0xfffdf8e2), new SKColor(0xffc2e4dc));
        c.Inside(moon, () =>
        {
            foreach (var (x, y, r) in ((float, float, float)[])
                [(-92, -50, 30), (-40, 88, 40), (74, -96, 22), (104, 40, 34), (-120, 34, 16), (30, 130, 18)])
            {
                c.Dot(X + x, Moon + y, r, new SKColor(0xff9cc8cc).Fade(.34f), 2);
            }

            c.Crescent(moon, -16, -16, new SKColor(0xff6f9cc0).Fade(.5f), 14);
        });
        HangingLand.Draw(c, 3, 420, 172, 84, light, .55f, false);
        HangingLand.Draw(c, 6, 858, 150, 96, light, .5f, false);
        foreach (var (x, y, wide) in ((float, float, float)[])[(470, 392, 190), (800, 362, 170), (640, 420, 240)])
        {
            c.Dab(x, y, wide, 12, new SKColor(0xffd8ecec).Fade(.34f));
        }
    }

    private static void Hills(SKCanvas c, Lighting light)
    {
        for (var i = 0; i < 34; i++)
        {
            Props.Pine(
                c, -20 + (i * 40) + (18 * Noise.Hash(i, 1, 4)), 470, 60 + (54 * Noise.Hash(i, 2, 4)), Turf.Toward(light.Air, .55f), .8f);
        }

        c.Mist(X, 470, 620, 60, new(0xffbfe0dc), .6f);
        using var hill = Shape.Round(-80, 530, 160, 500, 420, Hill, X, Hill - 8, 860, Hill, 1120, 500, 1360, 530, 1360, 800, -80, 800);
        c.Stroke(hill, Hue.Line, 6);
        c.Fill(hill, Brush.Down(Hill, 720, new(0xff6aa394), new(0xff38627a), new(0xff1a2450)));
        c.Inside(hill, () =>
        {
            c.Mist(X, 560, 420, 80, Tone.Mint.Light, .5f);
            for (var i = 0; i < 150; i++)
            {
                var y = Hill + 12 + (230 * Noise.Hash(i, 1, 23));
                Foliage.Grass(c, 1280 * Noise.Hash(i, 2, 23), y, 8 + ((y - Hill) * .08f), 4, Turf, i);
            }
        });
    }

    private static void Menhir(SKCanvas c, float x, float y, float height, float lean, int seed)
    {
        var wide = height * .3f;
        c.Shadow(x, y, wide * 1.3f, wide * .3f);
        using var stone = Shape.Cut(
            $"{-wide},0! {-wide * 1.04f},{-height * .4f} {-wide * .8f},{-height * .82f} {-wide * .2f},{-height} "
                + $"{wide * .6f},{-height * .93f} {wide * .98f},{-height * .5f} {wide},0! 0,{height * .05f}")
            .With(
                SKMatrix.CreateRotationDegrees(lean).PostConcat(SKMatrix.CreateTranslation(x, y)));
        c.Body(stone, Rock, height * .07f, 3.6f, () =>
        {
            c.Glow(X, 520, 300, Tone.Mint.Base, .4f);
            c.Dot(x - (wide * .4f), y, wide, height * .1f, Turf.Base.Fade(.8f), height * .03f);
        });
        using var sign = Shape.Line(Signs[seed % Signs.Length]).With(
            SKMatrix.CreateScale(height / 120, height / 120)
                .PostConcat(SKMatrix.CreateRotationDegrees(lean))
                .PostConcat(SKMatrix.CreateTranslation(x + (lean * height * .008f), y - (height * .56f))));
        c.Haze(sign, Tone.Mint.Base, height * .1f, height * .05f);
        c.Stroke(sign, Tone.Mint.Shade, height * .065f);
        c.Stroke(sign, Tone.Mint.Light, height * .036f);
        Foliage.Grass(c, x - wide, y + 4, height * .16f, 6, Turf, seed);
        Foliage.Grass(c, x + wide, y + 4, height * .14f, 6, Turf, seed + 1);
    }

    /// <summary>A round slab; the ring cut into it is full of light.</summary>
    private static void Slab(SKCanvas c)
    {
        const float top = 568;
        c.Shadow(X, top + 46, 210, 26, .6f);
        c.Body(Shape.Cut(
            $"{X - 172},{top}! {X + 172},{top}! {X + 184},{top + 36} {X + 90},{top + 62} {X},{top + 66} {X - 90},{top + 62} "
                + $"{X - 184},{top + 36}"),
            Rock.Dim(.15f), 12, 4);
        using var face = Shape.Pebble(X, top, 174, 36, 6, .03f, 14);
        c.Body(face, Rock, 6, 4);
        c.Inside(face, () =>
        {
            foreach (var (size, width) in ((float, float)[])[(.8f, 5), (.46f, 4)])
            {
                using var ring = Shape.Oval(X, top, 174 * size, 36 * size);
                c.Haze(ring, Tone.Mint.Base, 16, 6);
                c.Stroke(ring, Tone.Mint.Light, width);
            }
        });
        c.Beam(
            Shape.Poly(X - 120, top, X + 120, top, X + 90, 190, X - 90, 190), Tone.Mint.Light.Fade(0), Tone.Mint.Light.Fade(.22f),
            Tone.Mint.Light.Fade(.5f));
    }
}
