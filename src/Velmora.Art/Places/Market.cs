namespace Velmora.Art;

using SkiaSharp;

/// <summary>The lane of stalls under the roots, where the lanterns never go out.</summary>
internal static class Market
{
    /// <summary>The box in which the keeper's stall is drawn.</summary>
    public const float Width = 480, Height = 620;

    private static readonly Tone Bark = new(new(0xffb0788a), new(0xff553864), new(0xff261a46));
    private static readonly Tone Wood = new(new(0xffd99c72), new(0xff8a5650), new(0xff472a48));
    private static readonly Tone Planks = new(new(0xffa87080), new(0xff6a4460), new(0xff35203f));
    private static readonly Tone Velvet = new(new(0xffb893f0), new(0xff7550a8), new(0xff432a70));

    public static void Lane(SKCanvas c)
    {
        var light = new Lighting { Air = new(0xff8a5c96), Rim = new(0xffffa06a), RimPower = .7f };
        light.Lamps.Add(new Lamp(640, 200, 420, Hue.Amber, .9f));
        c.Wash(0, 480, new(0xff2a1c4e), new(0xff5a3c80), new(0xffb06a8c), new(0xffffb27a));
        c.Glow(640, 420, 520, new(0xffffa860), .8f, .7f);
        HangingLand.Draw(c, 4, 470, 190, 92, light, .5f, false);
        HangingLand.Draw(c, 1, 812, 150, 116, light, .42f, false);
        Row(c, 396, .42f, .42f, 9, 1);
        Row(c, 444, .66f, .2f, 6, 4);
        Floor(c);
        Roots(c, light);
        Rope(c, "236,104 380,184 540,214 700,196", [(330, 160, 28), (440, 200, 32), (560, 215, 34), (690, 196, 32)]);
        Rope(c, "700,196 880,236 1060,226 1240,120", [(880, 234, 34), (1020, 230, 32), (1150, 184, 28)]);
        Hollows.Motes(c, new(120, 200, 1160, 620), 46, 5);
        Picture.Bloom(c, .66f, .34f);
        Picture.Vignette(c, 640, 390, 860, .74f);
    }

    /// <summary>The stall at which the player trades, with its keeper behind the counter.</summary>
    public static void Stall(SKCanvas c)
    {
        const float left = 44, right = 436, counter = 436;
        using var room = Shape.Board(new(left, 108, right, counter + 20), 10, 3);
        c.Inside(room, () =>
        {
            c.Fill(room, new(0xff4a2f5e), new(0xff2a1a42));
            c.Glow(240, 250, 240, Hue.Amber, .62f);
            foreach (var (shelf, seed) in ((float, int)[])[(206, 0), (304, 5)])
            {
                for (var i = 0; i < 9; i++)
                {
                    Ware(c, 66 + (i * 43), shelf + 3, 34 + (6 * Noise.Hash(i, seed, 2)), i + seed);
                }

                c.Body(Shape.Board(new(left - 4, shelf, right + 4, shelf + 11), 3, seed), Planks, 4, 3);
            }

            c.Crescent(room, 0, 40, Hue.Shadow.Fade(.7f), 20);
        });
        c.Glow(240, 300, 190, Hue.Sap, .34f);
        Villagers.At(c, 246, 540, 338, Villagers.Merchant);
        foreach (var x in (float[])[left, right])
        {
            c.Body(Shape.Board(new(x - 13, 92, x + 13, 606), 6, (int)x, 2), Wood, 7, 4);
        }

        Counter(c, left - 26, right + 26, counter);
        Goods(c, counter);
        Awning(c, 6, 26, Width - 12, 104);
        Props.Lantern(c, left + 4, 140, 44);
        Props.Lantern(c, right - 4, 140, 44);
    }

    private static void Counter(SKCanvas c, float left, float right, float top)
    {
        using var front = Shape.Board(new(left + 10, top + 8, right - 10, 610), 8, 4, 2);
        c.Body(front, Planks, 10, 4, () =>
        {
            for (var x = left + 52; x < right - 20; x += 54)
            {
                c.Stroke(Shape.Open(x, top, x + 3, 610), Planks.Shade, 4);
                c.Stroke(Shape.Open(x + 4, top, x + 7, 610), Planks.Light.Fade(.35f), 1.6f);
            }
        });
        using var cloth = Shape.Cut(
            $"120,{top}! 360,{top}! 372,{top + 66}! 340,{top + 54} 312,{top + 80} 282,{top + 58} 240,{top + 92} 198,{top + 58} "
                + $"168,{top + 80} 140,{top + 54} 108,{top + 66}!");
        c.Drop(cloth, 2, 6, 5);
        c.Body(cloth, Tone.Moss, 8, 3.4f);
        c.Inside(cloth, () => c.Stitch(
            $"112,{top + 56} 140,{top + 44} 168,{top + 69} 198,{top + 48} 240,{top + 80} 282,{top + 48} 312,{top + 69} "
                + $"340,{top + 44} 368,{top + 56}",
            .9f, 2.2f));
        c.At(240, top + 40, .8f, () => Cloths.Drop(c));
        c.Body(Shape.Board(new(left, top - 10, right, top + 12), 7, 5, 2), Wood, 6, 4);
    }

    private static void Goods(SKCanvas c, float top)
    {
        foreach (var (thing, tone, x, size) in ((Thing, Tone, float, float)[])
            [
                (Provisions.Potion, Tone.Rose, 22, 62), (Provisions.Potion, Tone.Water, 60, 50), (Worn.Book, Tone.Violet, 352, 58),
                (Provisions.Chest, Tone.Sap, 392, 74),
            ])
        {
            c.Shadow(x + (size / 2), top - 4, size * .4f, 5);
            c.Put(thing, tone, x, top - size + 2, size);
        }

        foreach (var (x, y) in ((float, float)[])[(114, 0), (130, 2), (122, -8)])
        {
            c.Put(Emblems.Coin, Tone.Sap, x - 10, top - 20 + y, 22);
        }
    }

    /// <summary>Bottles, jars and boxes; which one is told by its number.</summary>
    private static void Ware(SKCanvas c, float x, float y, float size, int number)
    {
        Tone[] glass = [Tone.Rose, Tone.Water, Tone.Leaf, Tone.Sap, Tone.Violet, Tone.Ember, Tone.Mint];
        Thing[] things = [Provisions.Potion, Finds.Jar, Provisions.Potion, Matter.Amber, Matter.Spool];
        c.Put(things[number % things.Length], glass[number * 3 % glass.Length].Dim(.25f), x - (size / 2), y - size, size);
    }

    /// <summary>Stripes that end in scallops.</summary>
    private static void Awning(SKCanvas c, float x, float y, float w, float h)
    {
        const int stripes = 8;
        c.Shadow(x + (w / 2), y + h + 34, w * .42f, 20, .6f);
        for (var i = 0; i < stripes; i++)
        {
            float
                a = x + (w * i / stripes), b = x + (w * (i + 1) / stripes), ta = x + 40 + ((w - 80) * i / stripes),
                tb = x + 40 + ((w - 80) * (i + 1) / stripes);
            var cloth = i % 2 == 0 ? Tone.Scarf : Tone.Linen;
            c.Body(Shape.Poly(ta, y, tb, y, b, y + h, a, y + h), cloth, 8, 3.4f, Hue.Sap);
            c.Body(
                Shape.Round(
                    a, y + h - 3, a, y + h - 3, b, y + h - 3, b, y + h - 3, b - 2, y + h + 20, (a + b) / 2, y + h + 30, a + 2, y + h + 20),
                new(cloth.Base, cloth.Base.Mix(cloth.Shade, .4f), cloth.Shade), 5, 3.4f);
        }

        c.Body(Shape.Board(new(x + 30, y - 12, x + w - 30, y + 7), 7, 3), Wood, 5, 3.6f, Hue.Amber);
    }

    /// <summary>Stalls along the lane; the further, the more evening lies before them.</summary>
    private static void Row(SKCanvas c, float foot, float size, float far, int count, int seed)
    {
        var air = SKColors.White.Mix(new(0xffb07aa0), far);
        for (var i = 0; i < count; i++)
        {
            var x = (1280f * (i + .5f) / count) + (30 * (Noise.Hash(i, 1, seed) - .5f));
            c.At(x, foot, size, () => Booth(c, i + seed), tint: air);
            c.Glow(x, foot - (60 * size), 130 * size, Hue.Amber, .7f);
        }
    }

    private static void Booth(SKCanvas c, int number)
    {
        Tone[] dyes = [Tone.Scarf, Tone.Moss, Velvet, Tone.Water, Tone.Wine];
        c.Fill(Shape.Board(new(-78, -120, 78, 0), 4), new(0xffffc070), new(0xff8a4a58));
        for (var i = -2; i <= 2; i++)
        {
            Ware(c, i * 30, -44, 30, number + i + 9);
        }

        c.Body(Shape.Board(new(-90, -46, 90, 20), 4, number), Planks, 7, 3.4f);
        c.Body(Shape.Board(new(-86, -130, -76, 10), 3), Wood, 4, 3);
        c.Body(Shape.Board(new(76, -130, 86, 10), 3), Wood, 4, 3);
        for (var i = 0; i < 6; i++)
        {
            float a = -108 + (i * 36), b = a + 36, ta = -84 + (i * 28), tb = ta + 28;
            c.Body(Shape.Poly(ta, -178, tb, -178, b, -118, a, -118), i % 2 == 0 ? dyes[number % dyes.Length] : Tone.Linen, 5, 3);
        }
    }

    private static void Floor(SKCanvas c)
    {
        using var floor = Shape.Round(-80, 478, 200, 462, 640, 452, 1080, 462, 1360, 478, 1360, 800, -80, 800);
        c.Stroke(floor, Hue.Line, 5);
        c.Fill(floor, Brush.Down(450, 720, new(0xff9a7078), new(0xff5c4470), new(0xff2a1c48)));
        c.Inside(floor, () =>
        {
            c.Mist(640, 500, 620, 90, new(0xffffc890), .8f);
            for (var i = 0; i < 70; i++)
            {
                float deep = Noise.Hash(i, 3, 8), y = 474 + (deep * deep * 240), size = 14 + (deep * 46);
                c.Dab(
                    1280 * Noise.Hash(i, 5, 8), y, size, size * .2f,
                    (i % 3 == 0 ? new SKColor(0xffffcf9a) : new SKColor(0xff2a1c48)).Fade(i % 3 == 0 ? .16f : .2f));
            }
        });
    }

    private static void Roots(SKCanvas c, Lighting light)
    {
        (float Air, float[] Joints)[] roots =
        [
            (.1f, [-40, 600, 120, 40, 400, 104, 110, 220, 96, 260, 90, 84, 480, 20, 70, 720, -20, 50]),
            (.1f, [1330, 600, 130, 1246, 400, 110, 1180, 230, 100, 1040, 96, 88, 860, 30, 70, 620, -10, 40]),
            (0, [-70, 320, 90, 40, 170, 80, 200, 40, 70, 320, -60, 60]),
            (0, [1350, 290, 96, 1240, 170, 84, 1110, 40, 72, 1020, -60, 60]),
        ];
        var seed = 8;
        foreach (var (air, joints) in roots)
        {
            var limb = new Limb(joints);
            limb.Paint(c, Bark, light, 3, .42f, seed, air);
            limb.Carve(c, 24, Hue.Line.Fade(.6f - air), Hue.Amber.Fade(.14f), 5, seed += 3);
        }
    }

    private static void Rope(SKCanvas c, Points line, (float X, float Y, float Size)[] lanterns)
    {
        c.Cord(Shape.Line(line), Wood.Base, 2, 5);
        foreach (var (x, y, size) in lanterns)
        {
            Props.Lantern(c, x, y, size);
        }
    }
}
