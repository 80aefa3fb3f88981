namespace Velmora.Art;

using System;
using System.Numerics;
using SkiaSharp;
using static Velmora.Art.Ground;

/// <summary>Violet dusk between trunks, warm light from the left.</summary>
internal static class RootForest
{
    static readonly Tone Bark = new(new(0xffc08a90), new(0xff5f3f68), new(0xff281b48));
    static readonly Tone Fern = new(new(0xffcfdc86), new(0xff568c70), new(0xff28465e));
    static readonly SKColor ForestAir = new(0xff8a72ae);

    public static void Far(SKCanvas c)
    {
        var light = new Lighting { Air = ForestAir };
        c.Wash(0, 560, new(0xff2f2458), new(0xff5f4a90), new(0xffb47fae), new(0xffffc08a));
        for (int depth = 0; depth < 2; depth++)
        {
            Joined(c, () =>
            {
                for (int i = 0; i < 7 + depth; i++)
                {
                    float step = Wide / (7f + depth), x = i * step + 70 * Noise.Hash(i, depth, 2), w = 30 + 34 * Noise.Hash(i, depth, 3) + depth * 18,
                        bend = 30 * MathF.Sin(i * 2.3f + depth);
                    new Limb(x - w * 1.6f, 570, w * .6f, x - w * .3f, 500, w, x, 380, w * .9f, x + bend, 180, w * .8f, x + bend * .4f, -30, w)
                        .Paint(c, Bark, light, 0, .45f, i, .7f - depth * .24f);
                    new Limb(x + w * 1.7f, 570, w * .6f, x + w * .4f, 490, w * .7f, x + w * .1f, 400, w * .4f)
                        .Paint(c, Bark, light, 0, .45f, i, .7f - depth * .24f);
                    new Limb(x + bend * .8f, 230, w * .5f, x + bend + 60, 150, w * .3f, x + bend + 130, 90, w * .16f)
                        .Paint(c, Bark, light, 0, .4f, i, .7f - depth * .24f);
                }
            });
            c.Wash(240, 540, new SKColor(0xfff5c4a4).Fade(0), new SKColor(0xfff5c4a4).Fade(.6f - depth * .2f));
        }
        Joined(c, () =>
        {
            for (int i = 0; i < 26; i++)
                Foliage.Clump(c, i * 49.23f, 150 + 50 * Noise.Hash(i, 4, 4), 62, 46, 12, Fern, light, i, .44f);
            for (int i = 0; i < 22; i++)
                Foliage.Clump(c, i * 58.2f, 92 + 50 * Noise.Hash(i, 4, 6), 76, 54, 14, Fern, light, i + 40, .2f);
            for (int i = 0; i < 20; i++)
                Foliage.Clump(c, i * 64, 528 + 16 * Noise.Hash(i, 5, 6), 52, 40, 12, Fern, light, i + 80, .46f);
            c.Glow(210, 430, 420, new(0xffffb870), .7f, .8f);
            Shafts(c, new(0xffffd8a0), 5, .5f, 3);
        });
    }

    public static void Middle(SKCanvas c)
    {
        var light = new Lighting { Air = ForestAir, Rim = Hue.Amber, RimPower = .8f };
        light.Lamps.Add(new Lamp(392, 400, 190, Hue.Amber, 1.1f));
        light.Lamps.Add(new Lamp(965, 480, 170, new SKColor(0xff6fe0f0), .9f));
        Joined(c, () =>
        {
            float[][] roots =
            [
                [760, 590, 60, 830, 520, 84, 872, 400, 86, 866, 240, 76, 890, 60, 80, 880, -40, 90], [1040, 590, 40, 960, 530, 60, 905, 440, 50, 890, 330, 34],
                [90, 580, 96, 140, 430, 66, 270, 316, 54, 430, 322, 54, 560, 430, 66, 610, 580, 96],
                    [200, 590, 50, 250, 470, 40, 330, 396, 30, 450, 380, 24, 540, 470, 30, 560, 580, 44],
            ];
            for (int i = 0; i < roots.Length; i++)
            {
                var root = new Limb(roots[i]);
                root.Paint(c, Bark, light, 3.5f, .45f, i + 3, .06f);
                root.Carve(c, 14, Hue.Line.Fade(.7f), Hue.Amber.Fade(.16f), 5, i + 9);
                for (int m = 0; m < 5; m++)
                {
                    SKPoint p = root.At(.25f + m * .13f, i is 0 ? -.7f : .6f);
                    Foliage.Clump(c, p.X, p.Y, 20, 10, 7, Fern, light, m, .05f);
                }
            }
            c.Stroke(Shape.Open(392, 336, 392, 372), Hue.Line, 3);
            Props.Lantern(c, 392, 370, 38);
            var cap = new Tone(new(0xffb8f6ff), new(0xff4fb0d8), new(0xff3a4f8f));
            Props.Mushroom(c, 956, 526, 82, cap, true, -.1f);
            Props.Mushroom(c, 1006, 528, 52, cap, true, .14f);
            Props.Mushroom(c, 1176, 528, 44, cap, true, .1f);
            Props.Mushroom(c, 676, 528, 38, cap, true, -.1f);
            for (int i = 0; i < 22; i++)
                Foliage.Clump(c, i * 58.2f, 548 + 12 * Noise.Hash(i, 1, 4), 46, 28, 11, Fern, light, i, .04f);
        });
    }

    public static void Near(SKCanvas c)
    {
        Lane(c, new(0xff6f9070), new(0xff5f6480), new(0xff2c2050), new(0xffe0b890));
        var light = new Lighting { Rim = Hue.Amber };
        Joined(c, () =>
        {
            Slabs(c, 9, new(0xffd6b4a0), new(0xff4a3c66), 5);
            foreach (var (x, y, w) in ((float, float, float)[])[(150, 556, 22), (640, 640, 30), (1010, 552, 20)])
            {
                var root = new Limb(x - 170, y + 12, 3, x - 100, y - 2, w * .8f, x, y - 8, w, x + 110, y + 2, w * .7f, x + 190, y + 14, 3);
                c.Shadow(x, y + 12, 150, 9, .4f);
                root.Paint(c, Bark, light, 3, .45f, (int)x);
                for (int m = 0; m < 3; m++) Foliage.Clump(c, root.At(.3f + m * .2f, .5f).X, root.At(.3f + m * .2f).Y - w * .3f, 20, 8, 6, Fern, light, m);
            }
            for (int i = 0; i < 128; i++)
                Foliage.Grass(c, i * 10, Floor + 13, 17 + 13 * Noise.Hash(i, 1, 4), 4, Fern, i);
            var dark = new Tone(new(0xff5f7f8a), new(0xff33496a), new(0xff1d2246));
            foreach (var (x, size) in ((float, float)[])[(90, 74), (196, 48), (560, 56), (840, 80), (1130, 52)])
                Foliage.Broad(c, x, 706, size, 6, dark, (int)x, Hue.Amber, 3);
            for (int i = 0; i < 18; i++)
                Props.Spark(c, 1280 * Noise.Hash(i, 1, 9), 330 + 260 * Noise.Hash(i, 2, 9), 1.4f + 1.6f * Noise.Hash(i, 3, 9), Hue.Amber);
        });
    }
}
