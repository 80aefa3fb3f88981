namespace Velmora.Art;

using System;
using SkiaSharp;
using static Velmora.Art.Ground;

/// <summary>Morning in a garden that nobody has cut for an age; fruit hangs over mossy stairs.</summary>
internal static class OldGardens
{
    private static readonly Tone Leaves = new(new(0xfffff09a), new(0xff8fb85a), new(0xff3f7a68));
    private static readonly Tone Hedge = new(new(0xffd8e488), new(0xff5f9a60), new(0xff2c5a60));
    private static readonly Tone Bark = new(new(0xffe8b890), new(0xff8a5f60), new(0xff40304c));
    private static readonly Tone Stone = new(new(0xfffff0d8), new(0xffc4b49a), new(0xff6f6a7c));
    private static readonly SKColor Air = new(0xffc8e0c4);

    public static void Far(SKCanvas c)
    {
        Lighting light = new() { Air = Air };
        c.Wash(0, 560, new(0xff5f9cc0), new(0xffa4d0cc), new(0xfff0ecbc), new(0xffffdc94));
        Joined(c, () =>
        {
            c.Glow(260, 260, 560, new(0xfffffbd0), .9f);
            // The foot of the great tree, so wide that it looks like a wall.
            Tone pale = new(new(0xfff0dcc8), new(0xffb4a8ac), new(0xff8490a4));
            foreach (var (x, w, bend) in ((float, float, float)[])[(880, 130, -50), (980, 150, 10), (1080, 120, 60)])
            {
                new Limb(x - bend * 2, 580, w * 1.5f, x - bend * .5f, 420, w, x, 220, w * .9f, x + bend * .4f, -40, w * .9f)
                    .Paint(c, pale, light, 0, .35f, (int)x, .42f);
            }

            for (var i = 0; i < 16; i++)
            {
                Foliage.Clump(c, 780 + i * 28, 40 + 40 * Noise.Hash(i, 1, 8), 80, 50, 14, Leaves, light, i, .4f);
            }

            // Terraces, one above the other, with a fall between them.
            for (var i = 0; i < 3; i++)
            {
                float y = 400 + i * 44, left = 120 - i * 60, right = 640 + i * 70;
                c.Fill(
                    Shape.Board(new(left, y, right, y + 60), 8, i, 3), Stone.Base.Mix(Air, .45f - i * .1f),
                    Stone.Shade.Mix(Air, .5f - i * .1f));
                Leafage(i, 0, 16 + i * 3);
            }

            c.Fill(Shape.Cut("346,396! 396,396! 398,470 404,560! 338,560! 344,470"), new SKColor(0xffe4faf4), new SKColor(0xffa4d8dc));
            foreach (var (x, top, width) in ((float, float, float)[])[(353, 440, 4), (364, 405, 6), (376, 450, 4), (387, 412, 5)])
            {
                c.Fill(
                    Shape.Ribbon($"{x},{top},1 {x},{top + 60},{width} {x + ((x - 371) * .1f)},570,{width * .6f}"),
                    SKColors.White.Fade(.6f));
            }

            // The water comes out from under the leaves of the highest terrace.
            Leafage(0, 6, 9);
            for (var i = 0; i < 9; i++)
            {
                Foliage.Leaf(
                    c, 342 + (i * 7.4f), 411 + (5 * Noise.Hash(i, 1, 3)), 17, 62 + (56 * Noise.Hash(i, 2, 3)),
                    (i % 3 == 0 ? Hedge.Light : Hedge.Base).Mix(Air, .4f));
            }

            Shafts(c, new(0xfffffbd8), 5, .5f, 4);
        });
        c.Wash(400, 560, new SKColor(0xfff4f4cc).Fade(0), new SKColor(0xfff4f4cc).Fade(.5f));

        void Leafage(int terrace, int from, int to)
        {
            for (var k = from; k < to; k++)
            {
                Foliage.Clump(
                    c, 120 - terrace * 60 + k * 34, 398 + terrace * 44, 26, 15, 8, Hedge, light, k + terrace * 20, .4f - terrace * .1f);
            }
        }
    }

    public static void Middle(SKCanvas c)
    {
        Lighting light = new() { Air = Air, Rim = Hue.Sap, RimPower = .55f };
        Joined(c, () =>
        {
            Gate(c, light, 640, 536);
            FruitTree(c, light, 190, 562, 270, 3);
            FruitTree(c, light, 1080, 562, 300, 8);
            Statue(c, 410, 534);
            Statue(c, 872, 534, -1);
            for (var i = 0; i < 24; i++)
            {
                var x = i * 53.4f;
                if (MathF.Abs(x - 640) > 70)
                {
                    Foliage.Clump(c, x, 546 + 8 * Noise.Hash(i, 1, 4), 42, 22, 10, Hedge, light, i, .04f);
                }
            }
        });
    }

    public static void Near(SKCanvas c)
    {
        Lane(c, new(0xffc4c47a), new(0xff94a86c), new(0xff3f6a60), new(0xfffff4c4));
        Joined(c, () =>
        {
            for (var i = 0; i < 20; i++)
            {
                float
                    x = i * 64 + 24 * Noise.Hash(i, 1, 5), y = 556 + 104 * Noise.Hash(i, 2, 5),
                    s = (22 + 26 * Noise.Hash(i, 3, 5)) * (y / 600);
                var slab = Shape.Board(new(x - s, y - s * .26f, x + s, y + s * .26f), 8, i, 4);
                c.Fill(slab.Moved(0, 4), new SKColor(0xff4f6a58));
                c.Fill(slab, new SKColor(0xfff0e4c0).Mix(new(0xffa8b08a), Noise.Hash(i, 4, 5)));
            }

            for (var i = 0; i < 128; i++)
            {
                Foliage.Grass(c, i * 10, Floor + 13, 17 + 13 * Noise.Hash(i, 1, 4), 4, Leaves, i);
            }

            foreach (var (x, y) in ((float, float)[])[(180, 626), (214, 634), (560, 590), (900, 650), (934, 642), (1190, 600)])
            {
                Fruit(c, x, y, 11);
            }

            Tone dark = new(new(0xffa8cc78), new(0xff4f8a64), new(0xff28505a));
            foreach (var (x, size) in ((float, float)[])[(60, 76), (170, 50), (520, 60), (820, 84), (1090, 56)])
            {
                Foliage.Broad(c, x, 708, size, 6, dark, (int)x, Hue.Sap, 3);
            }

            for (var i = 0; i < 16; i++)
            {
                Foliage.Leaf(
                    c, Wide * Noise.Hash(i, 1, 9), 200 + 360 * Noise.Hash(i, 2, 9), 12, 360 * Noise.Hash(i, 3, 9),
                    i % 2 == 0 ? new SKColor(0xfffff0a0) : new(0xffff9a7a));
            }
        });
    }

    /// <summary>An arch of old stone that the vines hold together.</summary>
    private static void Gate(SKCanvas c, Lighting light, float x, float y)
    {
        c.Glow(x, y - 90, 190, new(0xfffffbd0), .6f);
        foreach (var side in (int[])[-1, 1])
        {
            for (var i = 0; i < 5; i++)
            {
                c.Body(
                    Shape.Board(new(x + side * 92 - 27, y - 42 - i * 40, x + side * 92 + 27, y - 2 - i * 40), 5, i + side + 3, 3),
                    Stone, 6, 3.2f, Hue.Sap, .5f);
            }
        }

        for (var i = 0; i < 7; i++)
        {
            var a = MathF.PI * (i + .5f) / 7;
            c.Body(Shape.Board(new(x - 24, y - 24, x + 24, y + 24), 5, i, 3).With(SKMatrix.CreateRotationDegrees(i * 180f / 7 - 77, x, y)
                .PostConcat(SKMatrix.CreateTranslation(-MathF.Cos(a) * 94, -200 - MathF.Sin(a) * 80))), Stone, 6, 3.2f, Hue.Sap, .5f);
        }

        for (var i = 0; i < 13; i++)
        {
            var a = MathF.PI * i / 12;
            Foliage.Clump(c, x - MathF.Cos(a) * 102, y - 204 - MathF.Sin(a) * 96, 30, 20, 9, Hedge, light, i + 4);
        }

        foreach (var (dx, length) in ((float, float)[])[(-112, 130), (-74, 70), (78, 96), (116, 150)])
        {
            for (var i = 0; i < length / 13; i++)
            {
                Foliage.Leaf(
                    c, x + dx + 4 * MathF.Sin(i), y - 196 + i * 13, 17, 90 + (i % 2 == 0 ? 50 : -50),
                    i % 3 == 0 ? Hedge.Light : Hedge.Base);
            }
        }
    }

    private static void FruitTree(SKCanvas c, Lighting light, float x, float y, float s, int seed)
    {
        new Limb(x - s * .06f, y + 4, s * .2f, x, y - s * .2f, s * .13f, x + s * .05f, y - s * .5f, s * .1f)
            .Paint(c, Bark, light, 3.4f, .5f, seed);
        new Limb(x, y - s * .3f, s * .08f, x - s * .16f, y - s * .46f, s * .06f, x - s * .26f, y - s * .58f, s * .04f)
            .Paint(c, Bark, light, 3, .5f, seed + 1);
        foreach (var (dx, dy, rx, ry) in ((float, float, float, float)[])
            [(-.3f, -.62f, .22f, .16f), (.26f, -.58f, .24f, .17f), (0, -.86f, .27f, .2f), (-.04f, -.62f, .26f, .18f)])
        {
            Foliage.Clump(c, x + dx * s, y + dy * s, rx * s, ry * s, 15, Leaves, light, seed + (int)(dx * 90), 0, 1.4f, 3);
        }

        for (var i = 0; i < 9; i++)
        {
            float a = i * 2.4f, r = MathF.Sqrt((i + .5f) / 9);
            Fruit(c, x + MathF.Cos(a) * r * s * .32f, y - s * (.68f + .2f * r * MathF.Sin(a)), s * .036f);
        }
    }

    private static void Fruit(SKCanvas c, float x, float y, float r)
    {
        c.Body(Shape.Pebble(x, y, r, r, (int)x, .05f), Tone.Ember, r * .5f, 2.4f);
        c.Dot(x - r * .3f, y - r * .35f, r * .22f, SKColors.White.Fade(.85f));
        c.Fill(Foliage.LeafPath(x, y - r * .8f, r * 1.1f, -40), Leaves.Base);
    }

    /// <summary>A stone calf that has watched the gate for so long that moss covers its back.</summary>
    private static void Statue(SKCanvas c, float x, float y, int side = 1)
    {
        c.Save();
        c.Translate(x, y);
        c.Scale(side, 1);
        c.Body(Shape.Board(new(-56, -34, 56, 4), 6, 3, 2), Stone, 6, 3.2f);
        foreach (var leg in (float[])[-30, -14, 18, 34])
        {
            c.Body(Shape.Board(new(leg - 7, -72, leg + 7, -32), 5, (int)leg, 1.5f), Stone, 4, 3);
        }

        c.Body(Shape.Cut("-46,-78 -40,-104 -10,-110 24,-106 46,-96 46,-70 20,-62 -24,-62"), Stone, 9, 3.2f);
        c.Body(Shape.Cut("30,-94! 34,-122 52,-136 72,-128 86,-106 78,-96 58,-94 44,-86"), Stone, 7, 3.2f);
        c.Body(Shape.Cut("44,-130! 36,-146 44,-158! 50,-146 56,-134!"), Stone, 3, 2.8f);
        c.Dot(64, -116, 3.4f, Hue.Line);
        c.Body(Shape.Cut("-48,-84! -42,-108 -10,-116 26,-110! 18,-98 8,-88! -4,-98 -16,-84! -28,-96"), Hedge, 5, 2.6f);
        c.Restore();
    }
}
