namespace Velmora.Art;

using System;
using SkiaSharp;
using static Velmora.Art.Ground;

/// <summary>A wide moon over white flowers; somebody has lit a candle for everyone.</summary>
internal static class QuietFields
{
    private static readonly Tone Stone = new(new(0xffc8c0e4), new(0xff7a70a4), new(0xff352c60));
    private static readonly Tone Grass = new(new(0xffa8b8d8), new(0xff5a649a), new(0xff2c2e5e));
    private static readonly Tone Bark = new(new(0xff9a88b8), new(0xff473a6c), new(0xff1f1a3e));
    private static readonly SKColor Air = new(0xff7a78b8);

    public static void Sky(SKCanvas c)
    {
        c.Wash(0, 560, new(0xff131238), new(0xff2c2a68), new(0xff5f5aa4), new(0xffb4a4d4));
        Joined(c, () =>
        {
            for (var i = 0; i < 90; i++)
            {
                c.Dot(
                    Wide * Noise.Hash(i, 1, 5), 330 * Noise.Hash(i, 2, 5), .6f + 1.1f * Noise.Hash(i, 3, 5),
                    new SKColor(0xfffff4dc).Fade(.75f));
            }

            c.Glow(880, 236, 480, new(0xffdcd4ff), .75f);
            c.Fill(Shape.Circle(880, 236, 92), new SKColor(0xfffffaee), new SKColor(0xffd9d0f0));
            foreach (var (x, y, r) in ((float, float, float)[])[(850, 210, 17), (912, 252, 23), (868, 276, 11), (906, 198, 9)])
            {
                c.Fill(Shape.Circle(x, y, r), new SKColor(0xffc4bce0).Fade(.6f));
            }

            Tone cloud = new(new(0xffb8b0dc), new(0xff7a74b0), new(0xff4f4a8c));
            Props.Cloud(c, 1060, 320, 320, cloud, 4);
            Props.Cloud(c, 300, 280, 260, cloud, 9);
            Props.Cloud(c, 180, 300, 180, cloud, 2);
        });
    }

    public static void Far(SKCanvas c)
    {
        Lighting light = new() { Air = Air };
        c.Fill(Hills(430, 50, 3, 5), new SKColor(0xff8a84c0), new SKColor(0xff5f5c9c));
        Joined(c, () =>
        {
            for (var i = 0; i < 9; i++)
            {
                Tree(c, light, i * 142 + 40 * Noise.Hash(i, 1, 3), 492, .34f + .12f * Noise.Hash(i, 2, 3), i, .42f);
            }
        });
        c.Fill(Hills(478, 40, 4, 11), new SKColor(0xff6a669f), new SKColor(0xff494880));
        c.Wash(420, 560, new SKColor(0xffb8b0e0).Fade(0), new SKColor(0xffb8b0e0).Fade(.5f));
    }

    public static void Middle(SKCanvas c)
    {
        Lighting light = new() { Air = Air, Rim = new(0xffe0d8ff), RimPower = .85f };
        light.Lamps.Add(new Lamp(520, 530, 190, Hue.Amber, 1.1f, 30));
        light.Lamps.Add(new Lamp(1090, 530, 190, Hue.Amber, 1, 30));
        Joined(c, () =>
        {
            Tree(c, light, 210, 562, 1.15f, 4, 0);
            Tree(c, light, 860, 562, .86f, 12, 0);
            Fence(c, 316, 530, 4);
            Fence(c, 920, 530, 3);
            foreach (var (x, s, kind) in ((float, float, int)[])
                [(460, 1f, 0), (580, .84f, 1), (700, .95f, 2), (1060, 1.05f, 1), (1180, .9f, 0), (80, .9f, 2)])
            {
                Marker(c, x, 530, s, kind);
            }

            foreach (var (x, y) in ((float, float)[])[(510, 528), (530, 532), (636, 530), (1116, 529), (1136, 532), (30, 530)])
            {
                Candle(c, x, y);
            }

            for (var i = 0; i < 64; i++)
            {
                Foliage.Grass(c, i * 20, 538, 18 + 14 * Noise.Hash(i, 1, 4), 4, Grass, i);
            }
        });
    }

    public static void Near(SKCanvas c)
    {
        Lane(c, new(0xff6f70a8), new(0xff54528c), new(0xff1d1a40), new(0xffc4bce8));
        Joined(c, () =>
        {
            Slabs(c, 9, new(0xffa8a0cc), new(0xff2c2858), 7);
            for (var i = 0; i < 128; i++)
            {
                Foliage.Grass(c, i * 10, Floor + 13, 16 + 14 * Noise.Hash(i, 1, 4), 4, Grass, i);
            }

            for (var i = 0; i < 40; i++)
            {
                Lily(c, i * 32 + 16 * Noise.Hash(i, 3, 3), Floor + 2 + 12 * Noise.Hash(i, 2, 3), 6);
            }

            Tone blade = new(new(0xff8f98cc), new(0xff474c84), new(0xff24244e));
            for (var i = 0; i < 20; i++)
            {
                Foliage.Grass(c, i * 64, 712, 44 + 26 * Noise.Hash(i, 1, 7), 7, blade, i + 40);
            }

            for (var i = 0; i < 22; i++)
            {
                Lily(c, i * 58 + 26 * Noise.Hash(i, 3, 5), 660 + 20 * Noise.Hash(i, 2, 5), 13);
            }

            foreach (var x in (float[])[250, 780, 1090])
            {
                Candle(c, x, 652 + x % 20, 1.6f);
            }

            for (var i = 0; i < 16; i++)
            {
                Props.Spark(
                    c, 1280 * Noise.Hash(i, 1, 9), 300 + 300 * Noise.Hash(i, 2, 9), 1.2f + 1.4f * Noise.Hash(i, 3, 9), new(0xffc8d8ff));
            }
        });
    }

    /// <summary>A tree whose branches hang like hair.</summary>
    private static void Tree(SKCanvas c, Lighting light, float x, float y, float s, int seed, float air)
    {
        float[][] limbs =
        [
            [-54, 10, 34, -16, -60, 44, 4, -160, 38, 26, -260, 28, 10, -330, 14], [6, -200, 22, 70, -280, 16, 140, -290, 10, 170, -230, 3],
            [16, -270, 18, 60, -350, 11, 120, -372, 7, 160, -330, 2],
            [0, -220, 20, -70, -300, 14, -140, -296, 9, -176, -226, 3], [10, -300, 16, -30, -380, 10, -94, -394, 6, -130, -344, 2],
            [48, 12, 24, 24, -24, 28, 8, -80, 22],
        ];
        foreach (var joints in limbs)
        {
            Limb.Placed(joints, x, y, seed % 2 == 0 ? s : -s).Paint(c, Bark, light, air > 0 ? 0 : 3, .5f, seed++, air);
        }

        for (var i = 0; i < 16; i++)
        {
            float at = x + (i - 8) * 21 * s, top = y - (300 + 60 * MathF.Sin(i * .4f)) * s, fall = (60 + 90 * Noise.Hash(i, 1, seed)) * s;
            c.Stroke(Shape.Open(at, top, at + 5 * s, top + fall * .5f, at - 2 * s, top + fall), Bark.Base.Mix(Air, air + .15f), 2.6f * s);
            Foliage.Leaf(c, at - 2 * s, top + fall, 13 * s, 80, Grass.Light.Mix(Air, air));
        }
    }

    private static void Marker(SKCanvas c, float x, float y, float s, int kind)
    {
        c.Shadow(x, y, 40 * s, 8, .5f);
        c.At(x, y, s, () =>
        {
            var stone = kind switch
            {
                0 => Shape.Cut("-32,4! -32,-60 -18,-90 0,-98 18,-90 32,-60 32,4!"),
                1 => Shape.Cut("-26,4! -24,-84! 0,-104! 24,-84! 26,4!"),
                _ => Shape.Cut("-38,4! -36,-40 -20,-62 4,-56 26,-66 38,-40 40,4!"),
            };
            c.Body(stone, Stone, 9, 3.4f, () =>
            {
                c.Stroke("-14,-58 14,-58", Stone.Shade.Fade(.8f), 4);
                c.Stroke("-16,-44 12,-44", Stone.Shade.Fade(.7f), 3.4f);
                c.Spot("-34,-20 -10,-12 -14,8! -40,8!", Grass.Base.Fade(.7f), 3);
            });
        });
    }

    private static void Candle(SKCanvas c, float x, float y, float s = 1) => c.At(x, y, s, () =>
    {
        c.Glow(0, -22, 70, Hue.Amber, .9f);
        c.Body(Shape.Board(new(-5, -16, 5, 2), 3), Tone.Cloth, 3, 2);
        c.Fill(Shape.Cut("0,-32! 5,-23 0,-17 -5,-23"), Hue.Sap);
        c.Fill(Shape.Cut("0,-27! 2,-22 0,-18 -2,-22"), SKColors.White);
    });

    private static void Fence(SKCanvas c, float x, float y, int posts)
    {
        Tone iron = new(new(0xff9a94c0), new(0xff4a4474), new(0xff221e44));
        for (var i = 0; i < 2; i++)
        {
            c.Cord(Shape.Open(x, y - 24 - i * 30, x + posts * 30, y - 26 - i * 30), iron.Base, 3.4f, 8);
        }

        for (var i = 0; i <= posts; i++)
        {
            float at = x + i * 30, lean = 4 * (Noise.Hash(i, 1, posts) - .5f);
            c.Body(Shape.Cut(
                $"{at - 3.4f},{y + 4}! {at - 3 + lean},{y - 66} {at - 7 + lean},{y - 72} {at + lean},{y - 88}! "
                    + $"{at + 7 + lean},{y - 72} {at + 3 + lean},{y - 66} {at + 3.4f},{y + 4}!"),
                iron, 3, 2.6f);
        }
    }

    private static void Lily(SKCanvas c, float x, float y, float r)
    {
        c.Stroke(Shape.Open(x, y + r * 2.6f, x + 1, y), Grass.Base, r * .34f);
        c.Glow(x, y - r * .4f, r * 3, new(0xffdcd8ff), .4f);
        c.Fill(Shape.Round(
            x, y + r * .4f, x, y + r * .4f, x - r, y - r * .3f, x - r * .8f, y - r, x - r * .8f, y - r, x - r * .2f, y - r * .5f, x,
            y - r * 1.3f, x, y - r * 1.3f, x + r * .2f, y - r * .5f, x + r * .8f, y - r,
            x + r * .8f, y - r, x + r, y - r * .3f), new SKColor(0xfffffcf4), new SKColor(0xffc4bcec));
    }
}
