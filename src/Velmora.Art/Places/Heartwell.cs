namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>
/// The heart of the tree is a well that leads from its roots to its crown. In each of its chambers hangs a bud, and in the light
/// of each bud ripens another kind of thing. Roots run on from one chamber to the next, so that one can climb past all of them.
/// </summary>
internal static class Heartwell
{
    /// <summary>A chamber is higher than the screen: it reaches this far beyond its upper edge.</summary>
    public const int Above = 56;

    private const float X = 640, Y = 290, Step = (Picture.Height + Above) / 4f;

    private static readonly Tone Bark = new(new(0xffb0788a), new(0xff553864), new(0xff261a46));

    public static void Chamber(SKCanvas c, Tone glow, Action<SKCanvas> thing)
    {
        Lighting light = new() { Air = Hue.Plum, Rim = glow.Light, RimPower = .5f };
        light.Lamps.Add(new(X, Y, 640, glow.Base, 1.5f, 90));
        Wall(c, glow);
        Roots(c, light);
        Pool(c, glow);
        Bud(c, glow, light, thing);
        Hollows.Motes(c, new(330, 60, 950, 560), 46, 5);
        Picture.Bloom(c, .7f, .34f);
        Ends(c);
    }

    /// <summary>A bud has opened: light, and its petals fly.</summary>
    public static void Burst(SKCanvas c)
    {
        const float y = 372;
        using (var light = Ink.Pool(
            X, y, 780,
            [
                Hue.Cream.Fade(.98f), Hue.Sap.Fade(.96f), Hue.Hex("f0868c").Fade(.93f), Hue.Hex("8a4ca8").Fade(.93f),
                Hue.Hex("41286e").Fade(.95f), Hue.Night.Fade(.96f),
            ],
            [0, .1f, .22f, .42f, .68f, 1]))
        {
            c.DrawRect(0, 0, Picture.Width, Picture.Height, light);
        }

        c.Rays(X, y, 780, 18, Hue.Cream, .42f, .085f);
        Tone[] petals = [Tone.Rose, Tone.Sap, Tone.Violet, Tone.Ember, Tone.Heather];
        for (var i = 0; i < 44; i++)
        {
            float way = i * 2.4f, far = 190 + (14 * i), size = 16 + (far * .05f) + (12 * Noise.Hash(i, 1, 5));
            var px = X + (far * MathF.Cos(way));
            var py = y + (far * .62f * MathF.Sin(way));
            c.Body(
                Foliage.LeafPath(px, py, size, (way * 180 / MathF.PI) + (70 * (Noise.Hash(i, 2, 5) - .5f))),
                petals[i % petals.Length].Dim(MathF.Min(.5f, far / 1500)), size * .12f, 2.6f);
        }

        Hollows.Motes(c, new(120, 60, 1160, 700), 70, 17);
        Picture.Bloom(c, .74f, .4f);
    }

    /// <summary>Old rings of the tree around an opening that is full of light.</summary>
    private static void Wall(SKCanvas c, Tone glow)
    {
        SKRect all = new(0, -Above, Picture.Width, Picture.Height);
        using (var wood = Surface.Wood(Hue.Hex("553868"), Hue.Hex("22153a"), 3, 2.3f, upright: true))
        {
            c.DrawRect(all, wood);
        }

        using var opening = Shape.Pebble(X, Y + 26, 372, 318, 4, .05f, 13);
        c.Stroke(opening, glow.Base.Fade(.55f), 70, 30);
        c.Outline(opening, 5);
        c.Inside(opening, () =>
        {
            using (var depth = Ink.Pool(
                X, Y, 400, glow.Light, glow.Base.Mix(glow.Light, .2f), glow.Base.Mix(glow.Shade, .55f), glow.Shade.Mix(Hue.Plum, .45f),
                glow.Shade.Mix(Hue.Night, .72f)))
            {
                c.DrawRect(all, depth);
            }

            for (var i = 0; i < 5; i++)
            {
                c.Stroke(
                    Shape.Pebble(X, Y + 16, 210 + (i * 38), 178 + (i * 33), 4, .05f, 13),
                    glow.Shade.Mix(Hue.Night, .2f).Fade(.42f), 4 + i, .8f);
            }

            c.Rays(X, Y, 430, 13, glow.Light, .5f, .085f);
            c.Crescent(opening, 8, 16, Hue.Night.Fade(.75f), 16);
        });
        using var dusk = Ink.Pool(
            X, Y + 30, 900, [Hue.Night.Fade(0), Hue.Night.Fade(0), Hue.Night.Fade(.42f), Hue.Night.Fade(.9f)], [0, .36f, .6f, 1]);
        c.DrawRect(all, dusk);
    }

    /// <summary>Where a root leaves a chamber, it enters the next one.</summary>
    private static void Roots(SKCanvas c, Lighting light)
    {
        (float[] X, float[] Width)[] roots =
        [
            ([50, 118, 76, 10], [160, 118, 132, 170]), ([1236, 1162, 1204, 1270], [170, 124, 128, 160]),
            ([246, 196, 268, 232], [46, 58, 44, 54]), ([1030, 1086, 1008, 1050], [54, 46, 58, 44]),
        ];
        for (var i = 0; i < roots.Length; i++)
        {
            List<float> joints = [];
            for (var k = -1; k <= 5; k++)
            {
                joints.AddRange([roots[i].X[(k + 4) % 4], (k * Step) - Above, roots[i].Width[(k + 4) % 4]]);
            }

            Limb root = new([.. joints]);
            root.Paint(c, Bark, light, 4, .42f, i + 3, i < 2 ? .12f : 0);
            root.Carve(c, 20, Hue.Line.Fade(.6f), light.Rim.Fade(.16f), 5, i + 7);
        }
    }

    private static void Pool(SKCanvas c, Tone glow)
    {
        const float foot = 566;
        c.Glow(X, foot, 420, glow.Base, .9f, .34f);
        using var water = Shape.Pebble(X, foot, 300, 40, 3, .04f, 14);
        c.Stroke(water, Hue.Line, 12);
        c.Fill(water, Brush.Down(foot - 40, foot + 40, glow.Shade.Mix(Hue.Plum, .3f), glow.Base, glow.Light));
        c.Inside(water, () =>
        {
            c.Glow(X, foot + 4, 210, Hue.Cream, .95f, .22f);
            foreach (var size in (float[])[.32f, .54f, .78f])
            {
                c.Stroke(Shape.Oval(X, foot + 2, 300 * size, 38 * size), SKColors.White.Fade(.6f - (size * .4f)), 2.6f);
            }
        });
        for (var i = 0; i < 26; i++)
        {
            var a = i * MathF.Tau / 26;
            var size = 13 + (13 * Noise.Hash(i, 2, 9));
            var x = X + (312 * MathF.Cos(a));
            var y = foot + 3 + (42 * MathF.Sin(a));
            if (MathF.Sin(a) > -.75f)
            {
                c.Body(Shape.Pebble(x, y, size * 1.35f, size * .72f, i, .14f), Bark.Toward(glow.Shade, .25f), 6, 3, glow.Light, .8f);
            }
        }

        Hollows.Mushrooms(c, 336, 604, .8f);
        Hollows.Mushrooms(c, 958, 598, .66f);
    }

    /// <summary>An open husk around a ripe fruit, from which the sap drips.</summary>
    private static void Bud(SKCanvas c, Tone glow, Lighting light, Action<SKCanvas> thing)
    {
        using SKPath
            wing = Shape.Cut("640,72! 572,82 496,146 470,232 462,316 404,400! 478,398 532,370 542,288 552,202 606,126"),
            back = Shape.Cut("640,72! 556,64 452,104 384,180 318,214! 356,262 424,300 500,300 580,250 630,160");
        SKMatrix[] sides = [SKMatrix.Identity, SKMatrix.CreateScale(-1, 1, X, 0)];
        new Limb(640, -140, 44, 626, -60, 34, 650, 10, 28, 640, 84, 34).Paint(c, Bark, light, 4, .35f, 5);
        c.Beam(
            Shape.Poly(X - 80, Y + 90, X + 80, Y + 90, X + 200, 580, X - 200, 580), Hue.Cream.Fade(.6f),
            glow.Light.Fade(.34f), glow.Light.Fade(.1f));
        foreach (var side in sides)
        {
            Petal(c, back.With(side), new(glow.Base, glow.Shade.Mix(glow.Base, .3f), glow.Shade.Mix(Hue.Night, .35f), glow.Light), 14);
        }

        c.Glow(X, Y, 250, Hue.Cream, .8f);
        using var fruit = Shape.Oval(X, Y, 122, 128);
        c.Body(
            fruit, new(Hue.Cream, glow.Light.Mix(Hue.Cream, .35f), glow.Base, SKColors.White), 26, 4.5f,
            () => c.Dot(X, Y + 10, 70, SKColors.White.Fade(.7f), 34));
        c.At(X - 92, Y - 86, 1.84f, () => thing(c));
        c.Inside(fruit, () => c.Stroke("556,262 574,212 612,184", SKColors.White.Fade(.85f), 12, 2));
        foreach (var side in sides)
        {
            Petal(c, wing.With(side), glow, 16);
        }

        foreach (var turn in (float[])[-58, 58, -22, 22])
        {
            c.Body(Foliage.LeafPath(X, 62, 92, 90 + turn), Tone.Leaf.Dim(.12f), 8, 4);
        }

        c.Body(Shape.Oval(X, 62, 25, 19), Tone.Moss, 7, 4);
        foreach (var (y, size) in ((float, float)[])[(452, .3f), (498, .42f)])
        {
            c.Glow(X, y, 60, Hue.Cream, .8f);
            c.At(X, y, size, () => Icons.Drop(c));
        }
    }

    /// <summary>A leaf of the husk; the fruit shines through its inner edge.</summary>
    private static void Petal(SKCanvas c, SKPath petal, Tone tone, float depth) => c.Body(petal, tone, depth, 4.5f, () =>
    {
        var r = petal.Bounds;
        var way = petal.Bounds.MidX < X ? -1 : 1;
        using (var light = Ink.Pool(
            X, Y - 10, 250, [Hue.Cream.Fade(.85f), tone.Light.Fade(.5f), tone.Base.Fade(0), tone.Shade.Fade(.7f)], [.4f, .58f, .74f, 1]))
        {
            c.DrawRect(r.Inset(-4), light);
        }

        for (var i = 0; i < 4; i++)
        {
            var out0 = r.MidX + (way * r.Width * ((i * .2f) - .34f));
            c.Stroke(
                Shape.Open(X + (way * 10), 84, out0, r.MidY - 40 + (i * 8), out0 + (way * r.Width * .1f), r.Bottom - 26 - (i * 6)),
                tone.Shade.Fade(.42f), 3.4f);
        }
    });

    /// <summary>Between two chambers it is dark.</summary>
    private static void Ends(SKCanvas c)
    {
        const float length = 120;
        foreach (var (from, to) in ((float, float)[])[(-Above, length - Above), (Picture.Height, Picture.Height - length)])
        {
            using var night = Ink.Slope(new(0, from), new(0, to), Hue.Night.Fade(.92f), Hue.Night.Fade(.5f), Hue.Night.Fade(0));
            c.DrawRect(0, MathF.Min(from, to), Picture.Width, length, night);
        }
    }
}
