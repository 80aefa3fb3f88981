namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>A clearing among the roots: the hero in the warm middle, trades to either side, the way to battle on the right.</summary>
internal static class Clearing
{
    private static readonly Tone Bark = new(new(0xffb0788a), new(0xff553864), new(0xff261a46));
    private static readonly Tone Wood = new(new(0xffd99c72), new(0xff8a5650), new(0xff472a48));
    private static readonly Tone Moss = new(new(0xffb4c47a), new(0xff557a66), new(0xff2a3a56));

    public static void Draw(SKCanvas c)
    {
        var light = new Lighting { Air = new SKColor(0xff8a5c96), Rim = new SKColor(0xffffa06a), RimPower = .7f };
        light.Lamps.Add(new Lamp(250, 470, 300, Hue.Ember, 1.3f));
        light.Lamps.Add(new Lamp(1010, 380, 300, Hue.Amber, 1.1f));
        light.Lamps.Add(new Lamp(640, 200, 330, Hue.Amber, .8f));
        Distance(c, light);
        Roots(c, light);
        Ground(c);
        LanternRope(c);
        SmithStall(c, light);
        MerchantStall(c, light);
        Fireflies(c);
        Stands(c);
        Picture.Bloom(c, .66f, .36f);
        Picture.Vignette(c, 640, 400, 840, .7f);
    }

    private static void Fireflies(SKCanvas c)
    {
        for (var i = 0; i < 26; i++)
        {
            Props.Spark(c, 340 + 600 * Noise.Hash(i, 1, 3), 260 + 250 * Noise.Hash(i, 2, 3), 1 + 1.3f * Noise.Hash(i, 3, 3), Hue.Amber);
        }
    }

    private static void Distance(SKCanvas c, Lighting light)
    {
        c.Wash(0, 470, new(0xff2a1c4e), new(0xff5a3c80), new(0xffb06a8c), new(0xffffb27a));
        c.Glow(660, 420, 420, new(0xffffa860), .8f, .8f);
        HangingLand.Draw(c, 4, 500, 190, 84, light, .5f, false);
        HangingLand.Draw(c, 1, 692, 138, 96, light, .42f, false);
        for (var layer = 0; layer < 2; layer++)
        {
            for (var i = 0; i < 16; i++)
            {
                float x = 260 + i * 50 + 20 * Noise.Hash(i, layer, 3), h = 70 + 70 * Noise.Hash(i, layer, 5) - layer * 20;
                Foliage.Clump(c, x, 440 - h * .3f + layer * 24, 46, h * .5f, 12, Moss, light, i + layer * 30, .62f - layer * .22f, 1.7f);
            }
        }

        c.Mist(640, 450, 560, 60, new(0xffffc090), .5f);
    }

    private static void Roots(SKCanvas c, Lighting light)
    {
        (float Air, float[] Joints)[] roots =
        [
            (.34f,
                [
                    330, 480, 60, 360, 330, 54, 440, 180, 50, 580, 90, 46, 740, 70, 42, 900, 130, 36, 1000, 240, 40,
                    1040, 380, 50, 1050, 480, 60,
                ]),
            (.12f, [-40, 560, 150, 50, 400, 120, 120, 250, 104, 240, 120, 92, 420, 40, 80, 640, 6, 66, 900, -30, 50]),
            (.12f, [1330, 560, 160, 1240, 400, 126, 1170, 250, 108, 1060, 120, 94, 900, 50, 80, 700, 30, 60, 480, -20, 40]),
            (0, [-60, 300, 90, 60, 190, 84, 180, 70, 76, 280, -50, 70]),
            (0, [1340, 280, 96, 1230, 180, 86, 1130, 60, 76, 1060, -50, 70]),
        ];
        var seed = 5;
        foreach (var (air, joints) in roots)
        {
            var limb = new Limb(joints);
            limb.Paint(c, Bark, light, 3, .42f, seed, air);
            limb.Carve(c, 26, Hue.Line.Fade(.65f - air), Hue.Amber.Fade(.14f), 5, seed += 3);
            if (air is .12f)
            {
                Cushion(c, light, limb, seed);
            }
        }
        MossBeards(c, light);
    }

    /// <summary>Moss gathers in one place, thick in the middle and thin at its ends.</summary>
    private static void Cushion(SKCanvas c, Lighting light, Limb root, int seed)
    {
        for (var i = 0; i < 7; i++)
        {
            var thick = MathF.Sin((i + 1) / 8f * MathF.PI);
            var p = root.At(.2f + i * .028f, .84f - .1f * thick);
            Foliage.Clump(c, p.X, p.Y, 15 + 17 * thick, 9 + 11 * thick, 8, Moss, light, i + seed, .22f, 1.4f);
        }
    }

    /// <summary>Strands that hang from the roots overhead and close the picture at the top.</summary>
    private static void MossBeards(SKCanvas c, Lighting light)
    {
        for (var i = 0; i < 16; i++)
        {
            float x = 330 + i * 42 + 16 * Noise.Hash(i, 1, 6), top = 20 + MathF.Abs(x - 640) * .12f, length = 26 + 46 * Noise.Hash(i, 2, 6);
            for (float d = 0; d < length; d += 7)
            {
                Foliage.Leaf(c, x + 2 * MathF.Sin(d * .2f + i), top + d, 12 - d * .08f, d % 14 < 7 ? 58 : 122,
                    (d % 21 < 7 ? Moss.Light : Moss.Base).Mix(light.Air, .35f));
            }
        }
    }

    private static void Ground(SKCanvas c)
    {
        var floor = Shape.Round(-80, 500, 160, 478, 420, 462, 640, 458, 880, 462, 1120, 478, 1360, 500, 1360, 800, -80, 800);
        c.Stroke(floor, Hue.Line, 5);
        c.Fill(floor, Brush.Down(458, 720, new(0xff8a6a7c), new(0xff5c4470), new(0xff2a1c48)));
        c.Inside(floor, () =>
        {
            c.Mist(640, 560, 620, 110, new(0xffe8b088), .75f);
            for (var i = 0; i < 150; i++)
            {
                var y = 470 + 230 * Noise.Hash(i, 1, 23);
                c.Dab(1280 * Noise.Hash(i, 2, 23), y, 30 + 60 * Noise.Hash(i, 3, 23), 2 + (y - 460) / 45,
                    (i % 2 == 0 ? new SKColor(0xfff5c49a) : Hue.Plum).Fade(.08f + .12f * Noise.Hash(i, 4, 23)));
            }
            for (var i = 0; i < 46; i++)
            {
                float a = Noise.Hash(i, 1, 9) * MathF.Tau, r = MathF.Sqrt(Noise.Hash(i, 2, 9)), x = 640 + MathF.Cos(a) * r * 520,
                    y = 566 + MathF.Sin(a) * r * 88, s = 12 + 16 * Noise.Hash(i, 3, 9);
                var slab = Shape.Pebble(x, y, s * 1.5f, s * .42f, i, .16f);
                c.Fill(slab.Moved(0, 2.5f), Hue.Ink.Fade(.5f));
                c.Fill(slab, new SKColor(0xffe0ae92).Mix(new(0xff7a5a7e), r));
            }
        });
        for (var i = 0; i < 120; i++)
        {
            var x = i * 10.8f;
            Foliage.Grass(
                c, x, 464 + 38 * MathF.Pow(MathF.Abs(x - 640) / 640, 1.6f), 16 + 12 * Noise.Hash(i, 1, 4), 4,
                Moss.Toward(new(0xffb07a80), .25f), i);
        }
    }

    private static void SmithStall(SKCanvas c, Lighting light)
    {
        c.Shadow(250, 540, 190, 20, .45f);
        var wall = Shape.Poly(126, 320, 398, 320, 396, 512, 128, 516);
        c.Fill(wall, new SKColor(0xff3f2748), new SKColor(0xff6a3a4c));
        c.Inside(wall, () =>
        {
            for (var i = 0; i < 9; i++)
            {
                c.Stroke(Shape.Open(140 + i * 32, 316, 142 + i * 32, 520), Hue.Night.Fade(.45f), 3);
            }

            c.Glow(257, 480, 220, Hue.Ember, .7f);
        });
        Icons.Draw(c, Icons.Sword, 158, 392, 96, 180);
        Icons.Draw(c, Icons.Crest, 162, 474, 62, -8);
        Icons.Draw(c, Icons.Hammer, 356, 400, 66, 24);
        Post(c, light, 120, 524, 300);
        Post(c, light, 402, 520, 290);
        Hearth(c);
        ShingleRoof(c, 100, 262, 322, 74);
        Sign(c, 78, 352, Icons.Hammer);
    }

    private static void Hearth(SKCanvas c)
    {
        var stone = new Tone(new(0xffc8a4b0), new(0xff7d6286), new(0xff3d2f5c));
        c.Body(
            Shape.Round(
                188, 534, 188, 534, 184, 440, 204, 370, 222, 250, 222, 250, 292, 250, 292, 250, 308, 370, 328, 440, 326, 534, 326, 534),
            stone, 16,
            3.5f, Hue.Ember);
        for (var i = 0; i < 13; i++)
        {
            c.Stroke(Shape.Pebble(208 + Noise.Hash(i, 1, 2) * 100, 300 + i * 17, 17, 9, i, .1f), stone.Shade.Fade(.55f), 2.4f);
        }

        var mouth = Shape.Round(212, 522, 212, 522, 210, 460, 257, 424, 304, 460, 302, 522, 302, 522);
        c.Cord(mouth, stone.Light, 7, 13);
        c.Fill(mouth, new SKColor(0xff8f2a30), new SKColor(0xffff9a40));
        c.Inside(mouth, () =>
        {
            c.Glow(257, 514, 70, Hue.Sap, 1);
            Flames(c, 257, 518, 40, Hue.Ember);
            Flames(c, 257, 518, 28, Hue.Amber);
            Flames(c, 257, 518, 16, new(0xfffff3c0));
            for (var i = 0; i < 12; i++)
            {
                c.Body(Shape.Pebble(216 + i * 7.5f, 518 - 5 * Noise.Hash(i, 1, 1), 8, 6, i), i % 3 == 0
                    ? new(new(0xff6f3a48), new(0xff3a2036),
                        new(0xff241430)) : new(Hue.Sap, new(0xffff8a3a), new(0xffc03a30)), 3, 1);
            }
        });
        c.Glow(257, 490, 230, Hue.Ember, .8f);
    }

    private static void Flames(SKCanvas c, float x, float y, float half, SKColor colour) =>
        c.Fill(Shape.Round(
            x - half, y, x - half, y, x - half * .9f, y - half * .8f, x - half * .62f, y - half * 1.5f, x - half * .62f, y - half * 1.5f,
            x - half * .36f, y - half * .9f, x - half * .02f, y - half * 2.1f, x - half * .02f, y - half * 2.1f,
            x + half * .34f, y - half, x + half * .66f, y - half * 1.6f, x + half * .66f, y - half * 1.6f, x + half * .92f,
            y - half * .7f, x + half, y,
                x + half, y), colour);

    /// <summary>A trade is told by a picture on a board, not by a word.</summary>
    private static void Sign(SKCanvas c, float x, float y, Action<SKCanvas> icon)
    {
        foreach (var side in (int[])[-1, 1])
        {
            c.Cord(Shape.Open(x + side * 14, y - 34, x + side * 14, y - 18), Hue.Brass, 2, 5);
        }
        c.Body(Shape.Board(new(x - 29, y - 24, x + 29, y + 30), 13, 5, 2), Wood, 6, 3.5f, Hue.Amber);
        Icons.Draw(c, icon, x, y + 3, 44);
    }

    private static void Post(SKCanvas c, Lighting light, float x, float foot, float top) =>
        new Limb(x, foot, 22, x + 4, (foot + top) / 2, 17, x - 2, top, 19).Paint(c, Wood, light, 3, .4f, (int)x);

    /// <summary>A roof of rounded shingles, laid from the eaves up.</summary>
    private static void ShingleRoof(SKCanvas c, float x, float y, float w, float h)
    {
        var slate = new Tone(new(0xffd98a78), new(0xff8f4c5e), new(0xff482848));
        var worn = new Tone(slate.Light, slate.Base.Mix(slate.Light, .22f), slate.Shade);
        const int tiles = 11;
        for (var row = 3; row >= 0; row--)
        {
            float foot = y + h * (row + 1) / 4, inset = 58 * (3 - row) / 4f - 18, wide = (w - 2 * inset) / tiles;
            for (var i = 0; i < tiles; i++)
            {
                float left = x + inset + wide * i, right = left + wide, top = foot - h * .3f;
                var tile = Shape.Round(left, top, left, top, right, top, right, top, right - 1, foot, (left + right) / 2,
                    foot + 6 + 3 * Noise.Hash(i, row, 3), left + 1, foot);
                c.Body(tile, i % 3 == row % 3 ? worn : slate, 4, 1.8f);
            }
        }
    }

    private static void MerchantStall(SKCanvas c, Lighting light)
    {
        c.Shadow(1060, 556, 190, 20, .45f);
        c.Fill(Shape.Poly(926, 320, 1180, 320, 1184, 500, 922, 500), new SKColor(0xff3a2450), new SKColor(0xff5a3558));
        for (var shelf = 0; shelf < 2; shelf++)
        {
            float y = 392 + shelf * 56;
            for (var i = 0; i < 8; i++)
            {
                Jar(c, 950 + i * 29, y, 22 + 10 * Noise.Hash(i, shelf, 7), i + shelf * 3);
            }

            c.Body(Shape.Board(new(922, y, 1184, y + 9), 3, shelf + 2, 1.5f), Wood, 3, 2.6f, Hue.Amber);
        }
        Post(c, light, 912, 540, 300);
        Post(c, light, 1192, 540, 300);
        Awning(c, 880, 250, 342, 88);
        Counter(c, light);
        Sign(c, 1238, 372, Icons.Coin);
    }

    private static void Jar(SKCanvas c, float x, float y, float h, int kind)
    {
        SKColor[] brews = [new(0xffff7a5a), new(0xff6fd0f5), new(0xffb98af5), new(0xff9fd86a), new(0xffffc84a)];
        var brew = brews[kind % brews.Length];
        c.Glow(x, y - h * .4f, h * 1.1f, brew, .35f);
        c.Body(Shape.Round(
            x - h * .14f, y - h * .78f, x - h * .14f, y - h * .6f, x - h * .38f, y - h * .3f, x - h * .3f, y, x + h * .3f, y, x + h * .38f,
            y - h * .3f, x + h * .14f, y - h * .6f, x + h * .14f, y - h * .78f), Tone.Of(brew), 3, 2);
        c.Fill(Shape.Oval(x - h * .16f, y - h * .3f, h * .06f, h * .13f), SKColors.White.Fade(.8f));
        c.Body(Shape.Board(new(x - h * .15f, y - h * .98f, x + h * .15f, y - h * .76f), 2), Tone.Hide, 1.5f, 1.8f);
    }

    /// <summary>The counter, with what is for sale today spread out on a cloth.</summary>
    private static void Counter(SKCanvas c, Lighting light)
    {
        var front = Shape.Board(new(906, 476, 1200, 556), 8, 3, 2);
        c.Body(front, Wood, 10, 3.5f, Hue.Amber);
        c.Inside(front, () =>
        {
            for (var i = 1; i < 7; i++)
            {
                c.Stroke(Shape.Open(906 + i * 42, 470, 908 + i * 42, 560), Wood.Shade, 3);
                c.Stroke(Shape.Open(909 + i * 42, 470, 911 + i * 42, 560), Wood.Light.Fade(.4f), 1.4f);
            }
        });
        var cloth = Shape.Round(
            980, 466, 980, 466, 1130, 466, 1130, 466, 1136, 512, 1136, 512, 1108, 506, 1082, 524, 1056, 508, 1028, 524, 1002, 506, 974,
            512, 974, 512);
        c.Body(cloth, new(new(0xffb893f0), new(0xff7550a8), new(0xff432a70)), 7, 3);
        c.Body(Shape.Board(new(896, 460, 1210, 478), 6, 4, 2), Wood, 5, 3.5f, Hue.Amber);
        for (var i = 0; i < 3; i++)
        {
            Jar(c, 1098 + i * 30, 462, 34 - i * 3, i + 1);
        }

        Icons.Draw(c, Icons.Bag, 1018, 442, 42);
        Icons.Draw(c, Icons.Coin, 1052, 452, 20);
        Icons.Draw(c, Icons.Coin, 1068, 455, 16);
        Icons.Draw(c, Icons.Scroll, 946, 444, 36, 70);
    }

    private static void Awning(SKCanvas c, float x, float y, float w, float h)
    {
        const int stripes = 8;
        c.Shadow(x + w / 2, y + h + 22, w * .44f, 16, .5f);
        for (var i = 0; i < stripes; i++)
        {
            float
                a = x + w * i / stripes, b = x + w * (i + 1) / stripes, ta = x + 34 + (w - 68) * i / stripes,
                tb = x + 34 + (w - 68) * (i + 1) / stripes;
            var t = i % 2 == 0 ? Tone.Scarf : Tone.Linen;
            c.Body(Shape.Round(ta, y, ta, y, tb, y, tb, y, b, y + h, b, y + h, (a + b) / 2, y + h + 2, a, y + h, a, y + h), t, 6, 3);
            c.Body(Shape.Round(
                a, y + h - 2, a, y + h - 2, b, y + h - 2, b, y + h - 2, b - 1, y + h + 15, (a + b) / 2, y + h + 23, a + 1, y + h + 15),
                new(t.Base, t.Base.Mix(t.Shade, .45f), t.Shade), 4, 3);
        }
        c.Body(Shape.Board(new(x + 26, y - 9, x + w - 26, y + 5), 6, 3), Wood, 4, 3, Hue.Amber);
    }

    /// <summary>Lanterns on a rope from root to root.</summary>
    private static void LanternRope(SKCanvas c)
    {
        var rope = Shape.Open(318, 110, 440, 188, 640, 226, 840, 188, 964, 108);
        c.Cord(rope, Wood.Base, 2, 5);
        foreach (var (x, y, s) in ((float, float, float)[])[(402, 167, 26), (516, 210, 30), (640, 225, 33), (764, 210, 30), (880, 166, 26)])
        {
            Props.Lantern(c, x, y, s);
        }
    }

    private static void Anvil(SKCanvas c)
    {
        c.Shadow(500, 552, 50, 9);
        c.Body(
            Shape.Round(470, 520, 470, 520, 530, 520, 530, 520, 534, 552, 534, 552, 500, 558, 466, 552, 466, 552),
            Wood, 8, 3.5f, Hue.Amber);
        c.Fill(Shape.Oval(500, 520, 30, 7), Wood.Light);
        c.At(502, 494, .78f, () =>
        {
            var steel = new Tone(new(0xffd5dcf5), new(0xff7f83ac), new(0xff3f3c66));
            c.Body(Shape.Round(-20, 12, 20, 12, 28, 36, 28, 36, -28, 36, -28, 36), steel, 7, 4, Hue.Ember);
            c.Body(
                Shape.Round(-30, -16, -30, -16, 44, -16, 44, -16, 44, 2, 44, 2, 14, 17, -14, 17, -28, 4, -56, -8, -56, -8, -48, -14),
                steel, 7, 4,
                Hue.Ember);
            c.Body(Shape.Poly(-36, -26, 50, -30, 64, -23, 50, -17, -36, -18), new(new(0xfffffbe0), new(0xffffb040), new(0xffe8582c)), 2, 3);
        });
        c.Glow(510, 474, 90, Hue.Ember, .8f);
    }

    /// <summary>Where smith and merchant will stand, and the light around the hero, who brings his own shadow.</summary>
    private static void Stands(SKCanvas c)
    {
        c.Shadow(352, 556, 74, 11);
        Anvil(c);
        c.Shadow(916, 574, 62, 11);
        c.Glow(644, 586, 330, new(0xffffb870), .55f, .26f);
        c.Glow(650, 440, 230, Hue.Sap, .34f);
    }

    /// <summary>Lies before the hero and calms the ground under the buttons.</summary>
    public static void Foreground(SKCanvas c)
    {
        var dark = new Tone(new(0xff6f5898), new(0xff3a2c60), new(0xff1e1638));
        Foliage.Broad(c, -6, 560, 90, 6, dark, 2, new(0xffff9a62));
        Foliage.Broad(c, 1290, 566, 96, 6, dark, 5, new(0xffff9a62));
        c.Wash(560, 720, Hue.Night.Fade(0), Hue.Night.Fade(.55f), Hue.Night.Fade(.85f));
    }
}
