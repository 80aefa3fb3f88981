namespace Velmora.Art;

using System;
using SkiaSharp;
using static Velmora.Art.Ground;

/// <summary>Golden stone in the last light; grass has moved into the halls.</summary>
internal static class BrokenHalls
{
    private static readonly Tone Marble = new(new(0xfffff0d0), new(0xffd9b49a), new(0xff7f5a7c));
    private static readonly Tone Grass = new(new(0xfff0dc8a), new(0xff9a9a64), new(0xff54587a));
    private static readonly SKColor Air = new(0xffd9a0a8);

    public static void Far(SKCanvas c)
    {
        Lighting light = new() { Air = Air };
        c.Wash(0, 560, new(0xff3b3470), new(0xff7a5f9e), new(0xffd98f96), new(0xffffd08a));
        Joined(c, () =>
        {
            c.Glow(980, 380, 520, new(0xffffe0a0), .9f);
            Tone cloud = new(new(0xffffe6c4), new(0xffe0a09c), new(0xff9a7aac));
            foreach (var (x, y, w) in ((float, float, float)[])[(160, 230, 300), (330, 250, 200), (1080, 180, 340), (700, 300, 220)])
            {
                Props.Cloud(c, x, y, w, cloud, (int)x);
            }

            // Great arches far behind, one of them open to the sky.
            foreach (var (x, s, broken) in ((float, float, bool)[])
                [(130, 1f, false), (520, .82f, true), (860, 1.1f, false), (1160, .8f, true)])
            {
                Arch(c, light, x, 560, 130 * s, 330 * s, broken, (int)x);
            }
        });
        c.Wash(300, 560, new SKColor(0xffffd8a0).Fade(0), new SKColor(0xffffd8a0).Fade(.5f));
        Joined(c, () => Shafts(c, new(0xffffe8b8), 5, .4f, 9));
    }

    public static void Middle(SKCanvas c)
    {
        Lighting light = new() { Air = Air, Rim = Hue.Sap, RimPower = .8f };
        Joined(c, () =>
        {
            // Stairs to a hall that is no more.
            for (var i = 0; i < 4; i++)
            {
                c.Body(
                    Shape.Board(new(470 + i * 26, 506 - i * 22, 830 - i * 26, 534 - i * 22), 4, i + 2, 2),
                    Marble.Toward(Air, .1f), 5, 3, Hue.Sap, .6f);
            }

            Column(c, light, 210, 524, 310, 56, 3, true);
            Column(c, light, 392, 522, 176, 54, 5, false);
            Column(c, light, 900, 522, 236, 54, 7, false);
            Column(c, light, 1110, 524, 330, 58, 9, true);
            c.Body(Shape.Board(new(1036, 150, 1196, 184), 6, 4, 2), Marble, 7, 3.5f, Hue.Sap, .7f);
            Banner(c, 1110, 184);
            Shield(c, 650, 404);
            Props.Rock(c, 312, 528, 86, 50, Marble, 3, 3);
            Props.Rock(c, 986, 530, 110, 62, Marble, 6, 3);
            for (var i = 0; i < 18; i++)
            {
                Foliage.Clump(c, i * 71 + 20 * Noise.Hash(i, 2, 4), 552 + 8 * Noise.Hash(i, 1, 4), 38, 14, 9, Grass, light, i, .05f);
            }

            Vine(c, 236, 214, 250, 5);
            Vine(c, 186, 330, 180, 9);
            Vine(c, 1136, 300, 200, 3);
            Vine(c, 872, 300, 190, 12);
        });
    }

    public static void Near(SKCanvas c)
    {
        Lane(c, new(0xffd9b090), new(0xffa07a88), new(0xff4a345c), new(0xfffff0cc));
        Joined(c, () =>
        {
            // Flagstones in rows that grow towards us.
            var y = Floor + 22;
            for (var row = 0; row < 4; row++)
            {
                float h = 22 + row * 13, w = 118 + row * 40, count = MathF.Round(Wide / w);
                w = Wide / count;
                for (var i = 0; i < count; i++)
                {
                    var x = (i + row % 2 * .5f) * w;
                    if (Noise.Hash(i, row, 6) < .24f)
                    {
                        continue;
                    }

                    var slab = Shape.Board(new(x + 4, y + 2, x + w - 4, y + h - 3), 7, i + row * 9, 3);
                    c.Fill(slab.Moved(0, 4), new SKColor(0xff4a345c).Fade(.6f));
                    c.Fill(slab, new SKColor(0xfff0cfae).Mix(new(0xff9a7890), row / 4f + .2f * Noise.Hash(i, row, 2)));
                    c.Stroke(slab.Moved(1, 1.4f), SKColors.White.Fade(.18f), 1.6f);
                }

                y += h;
            }

            for (var i = 0; i < 64; i++)
            {
                Foliage.Grass(c, i * 20, Floor + 15, 15 + 12 * Noise.Hash(i, 1, 4), 4, Grass, i);
            }

            foreach (var (x, w) in ((float, float)[])[(240, 120), (880, 150)])
            {
                Drum(c, x, 690, w);
            }

            for (var i = 0; i < 14; i++)
            {
                Props.Spark(c, 1280 * Noise.Hash(i, 1, 9), 300 + 260 * Noise.Hash(i, 2, 9), 1.2f + 1.2f * Noise.Hash(i, 3, 9), Hue.Sap);
            }
        });
    }

    private static void Arch(SKCanvas c, Lighting light, float x, float foot, float half, float height, bool broken, int seed)
    {
        var top = foot - height;
        new Limb(true, [x - half, foot, half * .34f, x - half, top + half, half * .32f]).Paint(c, Marble, light, 0, .25f, seed, .5f);
        new Limb(true, [x + half, foot, half * .34f, x + half, top + half + (broken ? height * .25f : 0), half * .32f])
            .Paint(c, Marble, light, 0, .25f, seed + 1, .5f);
        if (broken)
        {
            new Limb(
                x - half, top + half, half * .32f, x - half * .7f, top + half * .3f, half * .3f, x - half * .2f,
                top + half * .04f, half * .24f)
                .Paint(c, Marble, light, 0, .25f, seed, .5f);
        }
        else
        {
            new Limb(
                x - half, top + half, half * .32f, x - half * .7f, top + half * .3f, half * .3f, x, top, half * .3f, x + half * .7f,
                top + half * .3f, half * .3f, x + half, top + half, half * .32f)
                .Paint(c, Marble, light, 0, .25f, seed, .5f);
        }
    }

    /// <summary>A fluted column; a broken one ends in a slant.</summary>
    private static void Column(SKCanvas c, Lighting light, float x, float foot, float height, float width, int seed, bool whole)
    {
        var top = foot - height;
        Limb shaft = new(true, [x, foot, width, x + 1, (foot + top) / 2, width * .96f, x, top, width * .88f]);
        shaft.Paint(c, Marble, light, 3.5f, .14f, seed);
        c.Inside(shaft.Outline(), () =>
        {
            for (var i = -2; i <= 2; i++)
            {
                var at = x + i * width * .19f;
                c.Stroke(Shape.Open(at, top - 10, at + 1, foot), Marble.Shade.Fade(.5f), 3);
                c.Stroke(Shape.Open(at + 3, top - 10, at + 4, foot), Marble.Light.Fade(.5f), 1.6f);
            }
        });
        c.Body(Shape.Board(new(x - width * .76f, foot - 16, x + width * .76f, foot + 6), 5, seed, 2), Marble, 5, 3.2f, Hue.Sap, .6f);
        if (whole)
        {
            c.Body(Shape.Board(new(x - width * .74f, top - 20, x + width * .74f, top + 4), 5, seed + 1, 2), Marble, 5, 3.2f, Hue.Sap, .6f);
        }
        else
        {
            c.Body(
                Shape.Poly(
                    x - width * .45f, top + 9, x - width * .45f, top - 34, x - width * .22f, top - 27, x - width * .08f, top - 12,
                    x + width * .16f, top - 8, x + width * .45f, top + 11),
                Marble, 5, 3.2f, Hue.Sap, .6f);
        }
    }

    /// <summary>Ivy that climbs down a column.</summary>
    private static void Vine(SKCanvas c, float x, float y, float length, int seed)
    {
        for (var i = 0; i < length / 9; i++)
        {
            float at = x + 9 * MathF.Sin(i * .5f + seed), size = 13 + 9 * Noise.Hash(i, 1, seed), turn = 90 + (i % 2 == 0 ? 58 : -58);
            Foliage.Leaf(c, at, y + i * 9 - 1, size + 5, turn, Hue.Line);
            Foliage.Leaf(
                c, at, y + i * 9, size, turn,
                Noise.Hash(i, 2, seed) > .5f ? Grass.Light.Mix(Hue.Leaf, .4f) : Grass.Base.Mix(Hue.Moss, .5f));
        }
    }

    private static void Banner(SKCanvas c, float x, float y)
    {
        var cloth = Shape.Cut(
            $"{x - 30},{y}! {x + 30},{y}! {x + 32},{y + 70} {x + 27},{y + 150}! {x + 12},{y + 120}! {x},{y + 164}! "
                + $"{x - 14},{y + 132}! {x - 28},{y + 140}! {x - 32},{y + 60}");
        c.Body(cloth, Tone.Wine, 7, 3, () =>
        {
            c.Stroke($"{x - 20},{y} {x - 18},{y + 150}", Tone.Wine.Shade.Fade(.5f), 7, 3);
            c.Spot($"{x},{y + 28}! {x + 12},{y + 52} {x},{y + 74} {x - 12},{y + 52}", Hue.Sap);
        });
    }

    /// <summary>A shield that nobody took down.</summary>
    private static void Shield(SKCanvas c, float x, float y)
    {
        c.Glow(x, y, 120, Hue.Sap, .5f);
        c.Body(Shape.Circle(x, y, 36), Tone.Brass, 8, 3.4f, () => c.Stroke(Shape.Circle(x, y, 25), Tone.Brass.Shade.Fade(.7f), 3));
        c.Body(Shape.Star(x, y, 20, 9, 5), Tone.Sap, 4, 2.6f);
    }

    /// <summary>A piece of a column that lies where it fell.</summary>
    private static void Drum(SKCanvas c, float x, float y, float w)
    {
        c.Shadow(x, y + 4, w * .6f, 12, .5f);
        c.Body(Shape.Cut(
            $"{x - w * .5f},{y - w * .4f}! {x + w * .42f},{y - w * .44f}! {x + w * .56f},{y - w * .2f} {x + w * .42f},{y + 4}! "
                + $"{x - w * .5f},{y + 6}!"),
            Marble, 9, 3.5f, () =>
            {
                for (var i = 0; i < 4; i++)
                {
                    c.Stroke(
                        $"{x - w * .5f},{y - w * .32f + i * w * .1f} {x + w * .46f},{y - w * .35f + i * w * .1f}",
                        Marble.Shade.Fade(.6f), 3);
                }
            });
        c.Body(Shape.Oval(x - w * .5f, y - w * .17f, w * .13f, w * .24f), Marble, 5, 3.5f);
    }
}
