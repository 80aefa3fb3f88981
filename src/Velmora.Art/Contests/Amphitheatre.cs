namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>Where heroes measure themselves: a bowl of old roots, full of people who have brought their lanterns.</summary>
internal static class Amphitheatre
{
    private const int Rows = 5;

    private static readonly Tone Bark = new(new(0xffb0788a), new(0xff553864), new(0xff261a46));
    private static readonly Tone Wood = new(new(0xffe0a074), new(0xff8f5852), new(0xff472a48));
    private static readonly Tone Leaves = new(new(0xffb4c47a), new(0xff557a66), new(0xff2a3a56));

    private static readonly SKColor[] Coats =
        [new(0xff6a4f9a), new(0xff4f7a74), new(0xffa04f62), new(0xff4f6aa8), new(0xffa87a52), new(0xff7a5a86)];
    private static readonly SKColor[] Furs =
        [new(0xffe8b078), new(0xffd8c8d8), new(0xffb07a5a), new(0xff9a90b4), new(0xfff0d8a8), new(0xff7fa87a)];

    /// <summary>Seen from the gate: the middle of the ring lies left of the middle of the screen, where nothing covers it.</summary>
    public static void Ring(SKCanvas c) => Draw(c, 440, 560, 1);

    /// <summary>Seen by those who fight: the crowd is near, and the sand reaches to the lower edge.</summary>
    public static void Duel(SKCanvas c) => Draw(c, 640, 530, 1.16f);

    private static void Draw(SKCanvas c, float x, float y, float size)
    {
        Lighting light = new() { Air = new(0xff8a5c96), Rim = new(0xffffa06a), RimPower = .7f };
        light.Lamps.Add(new(x, y - 300, 520, Hue.Amber, .9f));
        Sky(c, light);
        c.At(x, y, size, () =>
        {
            for (var row = Rows; row > 0; row--)
            {
                Bench(c, row);
                Guests(c, row);
            }

            Wall(c);
            Sand(c);
        });
        Frame(c, light);
        c.Glow(x, y - 60, 620, Hue.Amber, .34f, .5f);
        Hollows.Motes(c, new(x - 420, 150, x + 420, 620), 34, 5);
        Picture.Bloom(c, .68f, .36f);
        Picture.Vignette(c, x + 60, 400, 860, .78f);
        c.Wash(600, 720, Hue.Night.Fade(0), Hue.Night.Fade(.6f));
    }

    private static void Sky(SKCanvas c, Lighting light)
    {
        c.Wash(0, 420, new(0xff241a4c), new(0xff54387e), new(0xffa8648e), new(0xffffaa78));
        for (var i = 0; i < 60; i++)
        {
            c.Dot(1280 * Noise.Hash(i, 1, 5), 190 * Noise.Hash(i, 2, 5), .6f + Noise.Hash(i, 3, 5), Hue.Sap.Fade(.6f));
        }

        HangingLand.Draw(c, 0, 250, 96, 96, light, .5f, true);
        HangingLand.Draw(c, 4, 700, 120, 120, light, .46f, true);
        HangingLand.Draw(c, 8, 1010, 84, 84, light, .56f, true);
        c.Mist(640, 250, 700, 60, new(0xffffc498), .5f);
    }

    /// <summary>The upper edge of a row, counted from the sand; the middle of the sand is at 0, 0.</summary>
    private static SKPath Curve(float row, float rise = 0)
    {
        float rx = 980 + (row * 60), ry = 140 + (row * 13), y = -(row * 36) - rise;
        return Shape.Through(true, [.. Enumerable.Range(0, 41).Select(i => On(rx, ry, y, i / 40f)), new(rx + 40, 400), new(-rx - 40, 400)]);
    }

    private static SKPoint On(float rx, float ry, float y, float t)
    {
        var s = (t * 2) - 1;
        return new(s * rx, y - (ry * MathF.Sqrt(MathF.Max(0, 1 - (s * s)))));
    }

    private static void Bench(SKCanvas c, int row)
    {
        using var edge = Curve(row, 34);
        var air = row / (Rows + 1f) * .5f;
        var wood = Bark.Toward(new(0xff8a5c96), air);
        c.Fill(edge, Brush.Down(-300 - (row * 30), -60, wood.Base.Mix(wood.Light, .4f), wood.Shade));
        c.Stroke(edge, Hue.Line.Fade(1 - air), 3.4f);
        c.Stroke(edge.Moved(0, 4), wood.Light.Fade(.75f), 3);
    }

    private static void Guests(SKCanvas c, int row)
    {
        const int count = 56;
        float rx = 980 + (row * 60), ry = 140 + (row * 13), air = .12f + (row * .08f);
        for (var i = 0; i < count; i++)
        {
            var at = On(rx, ry, -(row * 36) - 16, .12f + ((i + (row % 2 * .5f) + (.4f * Noise.Hash(i, row, 2))) / count * .76f));
            if (Noise.Hash(i, row, 4) > .1f)
            {
                Guest(c, at.X, at.Y, 27 - (row * 1.6f), (i * 7) + row, air);
            }
        }
    }

    /// <summary>A guest is a head, two ears and a coat: there are hundreds of them.</summary>
    private static void Guest(SKCanvas c, float x, float y, float s, int seed, float air)
    {
        SKColor In(SKColor colour) => colour.Mix(new(0xff5a3f7c), .34f + air);
        var coat = In(Coats[seed % Coats.Length]);
        var fur = In(Furs[(seed / 3) % Furs.Length]);
        using var body = Shape.Cut(
            $"{x - (s * .62f)},{y + (s * .9f)}! {x - (s * .5f)},{y + (s * .1f)} {x},{y - (s * .04f)} "
                + $"{x + (s * .5f)},{y + (s * .1f)} {x + (s * .62f)},{y + (s * .9f)}!");
        using var head = Shape.Circle(x, y - (s * .24f), s * .4f).And(Ears(x, y - (s * .24f), s * .4f, seed % 4));
        foreach (var (part, colour) in ((SKPath, SKColor)[])[(body, coat), (head, fur)])
        {
            c.Stroke(part, Hue.Line.Fade(.9f - air), 2.6f);
            c.Fill(part, colour.Mix(Hue.Sap, .22f), colour.Mix(Hue.Plum, .2f));
        }

        foreach (var side in (int[])[-1, 1])
        {
            c.Dot(x + (side * s * .14f), y - (s * .2f), s * .05f, s * .075f, Hue.Line);
        }

        if (seed % 11 == 3)
        {
            Props.Spark(c, x + (s * .5f), y - (s * .5f), 2.6f, Hue.Amber);
        }
    }

    private static SKPath Ears(float x, float y, float r, int kind) => kind switch
    {
        0 => Shape.Poly(x - (r * .95f), y - (r * .2f), x - (r * .8f), y - (r * 1.7f), x - (r * .1f), y - (r * .8f))
            .And(Shape.Poly(x + (r * .95f), y - (r * .2f), x + (r * .8f), y - (r * 1.7f), x + (r * .1f), y - (r * .8f))),
        1 => Shape.Circle(x - (r * .75f), y - (r * .75f), r * .42f).And(Shape.Circle(x + (r * .75f), y - (r * .75f), r * .42f)),
        2 => Foliage.LeafPath(x, y - (r * .8f), r * 1.3f, -140).And(Foliage.LeafPath(x, y - (r * .8f), r * 1.3f, -40)),
        _ => Shape.Oval(x - (r * .45f), y - (r * 1.3f), r * .24f, r * .7f)
            .And(Shape.Oval(x + (r * .45f), y - (r * 1.3f), r * .24f, r * .7f)),
    };

    /// <summary>Boards between the crowd and the fighters, hung with the colours of the lands.</summary>
    private static void Wall(SKCanvas c)
    {
        using var wall = Curve(0, 46);
        c.Fill(wall, Brush.Down(-190, -60, Wood.Base, Wood.Shade));
        c.Inside(wall, () =>
        {
            for (var i = 1; i < 60; i++)
            {
                var top = On(980, 140, -46, i / 60f);
                c.Stroke(Shape.Open(top.X, top.Y, top.X * 1.004f, top.Y + 60), Wood.Shade.Mix(Hue.Line, .4f), 3);
            }
        });
        c.Stroke(wall, Hue.Line, 12);
        c.Stroke(wall, Tone.Brass.Base, 6);
        c.Stroke(wall.Moved(0, -1), Tone.Brass.Light.Fade(.9f), 2);
        Tone[] dyes = [Tone.Wine, Tone.Heather, Tone.Moss, Tone.Earth];
        for (var i = 0; i < 17; i++)
        {
            var at = On(980, 140, -44, .1f + (i * .05f));
            c.Body(
                Shape.Cut($"{at.X - 22},{at.Y}! {at.X + 22},{at.Y}! {at.X + 20},{at.Y + 30}! {at.X},{at.Y + 42}! {at.X - 20},{at.Y + 30}!"),
                dyes[i % dyes.Length].Dim(.1f), 4, 2.4f);
            c.Body(Shape.Star(at.X, at.Y + 17, 8, 3.8f, 5), Tone.Brass, 2, 1.4f);
        }
    }

    private static void Sand(SKCanvas c)
    {
        using var floor = Curve(0);
        c.Stroke(floor, Hue.Line, 5);
        c.Fill(floor, Brush.Down(-140, 190, new(0xffe6a884), new(0xffa06a7c), new(0xff5a3f6c), new(0xff3a2856)));
        c.Inside(floor, () =>
        {
            c.Mist(0, 10, 560, 90, new(0xffffdca4), .7f);
            for (var i = 0; i < 150; i++)
            {
                float y = -130 + (330 * Noise.Hash(i, 1, 23)), deep = (y + 140) / 330;
                c.Dab(
                    -900 + (1800 * Noise.Hash(i, 2, 23)), y, 20 + (70 * deep), 1.4f + (4 * deep),
                    (i % 2 == 0 ? new SKColor(0xffffd8a8) : Hue.Plum).Fade(.1f + (.12f * Noise.Hash(i, 4, 23))));
            }

            Sign(c);
        });
    }

    /// <summary>A ring and a star of brass, let into the ground.</summary>
    private static void Sign(SKCanvas c)
    {
        foreach (var (r, width) in ((float, float)[])[(330, 7), (296, 3)])
        {
            using var ring = Shape.Oval(0, 20, r, r * .24f);
            c.Stroke(ring.Moved(0, 2), Hue.Line.Fade(.5f), width + 3);
            c.Stroke(ring, new(0xffd9a05b), width);
            c.Stroke(ring.Moved(0, -1), Hue.Sap.Fade(.8f), width * .35f);
        }

        using var star = Shape.Star(0, 0, 250, 100, 8).With(SKMatrix.CreateScaleTranslation(1, .24f, 0, 20));
        c.Stroke(star.Moved(0, 2), Hue.Line.Fade(.4f), 5);
        c.Fill(star, new SKColor(0xffd9a05b).Fade(.35f));
        c.Stroke(star, new(0xffd9a05b), 2.6f);
    }

    /// <summary>Two roots of the great tree close the picture; lanterns hang on a rope between them.</summary>
    private static void Frame(SKCanvas c, Lighting light)
    {
        using var rope = Shape.Open(110, 60, 330, 138, 640, 168, 950, 138, 1170, 60);
        c.Cord(rope, Wood.Base, 2, 5);
        using SKPathMeasure measure = new(rope);
        for (var i = 1; i < 8; i++)
        {
            if (measure.GetPosition(measure.Length * i / 8, out var at))
            {
                Props.Lantern(c, at.X, at.Y, 27);
            }
        }

        var seed = 5;
        foreach (var joints in (float[][])
            [
                [-50, 760, 190, 26, 520, 116, 70, 300, 92, 30, 120, 84, 120, -50, 76],
                [1330, 760, 190, 1254, 520, 116, 1212, 300, 92, 1250, 120, 84, 1160, -50, 76],
            ])
        {
            Limb root = new(joints);
            root.Paint(c, Bark, light, 3.4f, .42f, seed);
            root.Carve(c, 22, Hue.Line.Fade(.6f), Hue.Amber.Fade(.14f), 5, seed += 3);
            for (var i = 0; i < 6; i++)
            {
                var p = root.At(.34f + (i * .03f), .7f);
                Foliage.Clump(c, p.X, p.Y, 22, 15, 9, Leaves, light, i + seed, .1f, 1.4f);
            }
        }
    }
}
