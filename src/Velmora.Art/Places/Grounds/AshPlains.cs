namespace Velmora.Art;

using System;
using SkiaSharp;
using static Velmora.Art.Ground;

/// <summary>Everything is backlit by fire.</summary>
internal static class AshPlains
{
    private static readonly Tone Char = new(new(0xff8f6474), new(0xff43304f), new(0xff1f1530));
    private static readonly SKColor AshAir = new(0xffb0586a);

    public static void Far(SKCanvas c)
    {
        c.Wash(0, 560, new(0xff2a1738), new(0xff5f2a4c), new(0xffc04f50), new(0xffff9a4f));
        Joined(c, () =>
        {
            c.Glow(820, 250, 420, Hue.Ember, .8f);
            var smoke = new Tone(new(0xffe07a60), new(0xff7a3f5c), new(0xff452848));
            foreach (var (x, y, w) in ((float, float, float)[])
                [(900, 190, 260), (1060, 150, 320), (840, 236, 150), (300, 190, 300), (100, 160, 240)])
            {
                Props.Cloud(c, x, y, w, smoke, (int)x);
            }

            var cone = Shape.Round(
                470, 560, 470, 560, 640, 430, 770, 262, 770, 262, 820, 272, 866, 258, 866, 258, 990, 420, 1180, 560, 1180, 560);
            c.Fill(cone, new SKColor(0xff7f3f58), new SKColor(0xffc8605a));
            c.Inside(cone, () =>
            {
                c.Soft(Shape.Poly(470, 560, 640, 430, 770, 262, 800, 268, 740, 560), new SKColor(0xffff9a6a).Fade(.35f), 14);
                foreach (var way in (float[][])
                    [[800, 262, 790, 330, 820, 400, 790, 480, 800, 570], [836, 262, 868, 330, 880, 400, 930, 470, 950, 570]])
                {
                    c.Haze(Shape.Open(way), Hue.Ember, 22, 10);
                    c.Stroke(Shape.Open(way), Hue.Ember, 10);
                    c.Stroke(Shape.Open(way), Hue.Sap, 4);
                }
            });
            c.Glow(818, 262, 130, Hue.Sap, .9f);
        });
        c.Fill(Hills(470, 60, 5, 3), new SKColor(0xff8f4458), new SKColor(0xffd86a50));
        c.Wash(400, 560, new SKColor(0xffff9a5a).Fade(0), new SKColor(0xffff9a5a).Fade(.45f));
    }

    public static void Middle(SKCanvas c)
    {
        var light = new Lighting { Air = AshAir, Rim = Hue.Ember, RimPower = .95f };
        light.Lamps.Add(new Lamp(640, 560, 260, Hue.Ember, 1.1f, 30));
        Joined(c, () =>
        {
            DeadTree(c, light, 210, 560, 1, 3);
            DeadTree(c, light, 1010, 560, -.82f, 6);
            Columns(c, 480, 6, 1);
            Columns(c, 1190, 5, 4);
        });
        LavaRiver(c);
    }

    /// <summary>A band of light between the burnt wood and the fighters: it lifts both off each other.</summary>
    private static void LavaRiver(SKCanvas c)
    {
        var river = Hills(500, 10, 5, 9);
        c.Haze(river, Hue.Ember, 26, 14);
        c.Stroke(river, Hue.Line, 5);
        c.Fill(river, Brush.Down(500, 530, new(0xffffe08a), new(0xffff8a3a), new(0xffc8402f)));
        c.Inside(river, () => Joined(c, () =>
        {
            for (var i = 0; i < 40; i++)
            {
                c.Dab(i * 32, 506 + 18 * Noise.Hash(i, 1, 4), 16 + 26 * Noise.Hash(i, 2, 4), 2.4f,
                    i % 3 == 0 ? new SKColor(0xfffff3c0) : new SKColor(0xff8f2f38).Fade(.75f));
            }
        }));
    }

    private static void DeadTree(SKCanvas c, Lighting light, float x, float y, float s, int seed)
    {
        float[][] limbs =
        [
            [130, -250, 16, 180, -300, 9, 240, -310, 2], [-50, -210, 20, -110, -270, 13, -160, -360, 3],
            [-112, -272, 10, -170, -280, 6, -220, -262, 2],
                [30, -240, 22, 10, -330, 13, 34, -430, 3],
            [-60, 10, 40, -20, -50, 60, 0, -140, 50, 40, -230, 40, 130, -250, 18, 170, -350, 3], [70, 14, 26, 34, -30, 34, 14, -90, 24],
                [-10, -140, 30, -50, -210, 20, -64, -290, 4],
        ];
        foreach (var joints in limbs)
        {
            Limb.Placed(joints, x, y, s).Paint(c, Char, light, 3, .5f, seed++);
        }
    }

    /// <summary>Basalt: six-sided pillars of uneven height with a lit top.</summary>
    private static void Columns(SKCanvas c, float x, int count, int seed)
    {
        for (var i = 0; i < count; i++)
        {
            float
                w = 38, left = x + (i - count / 2f) * 34,
                h = 60 + 130 * Noise.Hash(i, 1, seed) * (1 - MathF.Abs(i - count / 2f) / count), top = 556 - h;
            var column = Shape.Poly(left, 570, left, top, left + w * .3f, top - 7, left + w, top - 3, left + w, 570);
            c.Body(column, Char, 9, 3, Hue.Ember, .95f);
            c.Fill(
                Shape.Poly(left + 2, top + 1, left + w * .3f, top - 6, left + w - 2, top - 2, left + w * .7f, top + 6),
                new SKColor(0xffe08a78));
        }
    }

    public static void Near(SKCanvas c)
    {
        Lane(c, new(0xff6f4a60), new(0xff54385a), new(0xff20142e), new(0xffc89088));
        Joined(c, () =>
        {
            for (var i = 0; i < 11; i++)
            {
                float x = i * 116 + 50 * Noise.Hash(i, 1, 2), y = 552 + 96 * Noise.Hash(i, 2, 2), l = 90 + 80 * Noise.Hash(i, 3, 2),
                    way = Noise.Hash(i, 4, 2) < .5f ? 1 : -1;
                var crack = Shape.Join(
                    new Limb(
                        x, y, 1, x + l * .28f, y - 3 * way, 3.5f, x + l * .5f, y + 2 * way, 5, x + l * .76f, y - 2 * way,
                        3.5f, x + l, y + 3 * way,
                        1).Outline(),
                    new Limb(x + l * .48f, y + 2 * way, 4, x + l * .56f, y + 8, 3, x + l * .74f, y + 12, 1).Outline());
                c.Haze(crack, Hue.Ember.Fade(.8f), 12, 7);
                c.Stroke(crack, new SKColor(0xff3a1a30), 5);
                c.Fill(crack, Hue.Sap, Hue.Ember);
            }
            Slabs(c, 8, new(0xffa87c80), new(0xff2f1d38), 11);
            foreach (var (x, w) in ((float, float)[])[(120, 130), (610, 100), (980, 150)])
            {
                Props.Rock(c, x, 712, w, w * .42f, Char, (int)x, 3.5f);
            }

            for (var i = 0; i < 40; i++)
            {
                Props.Spark(
                    c, i * 32 + 20 * Noise.Hash(i, 1, 9), 150 + 480 * Noise.Hash(i, 2, 9), 1.2f + 2 * Noise.Hash(i, 3, 9), Hue.Ember);
            }
        });
    }
}
