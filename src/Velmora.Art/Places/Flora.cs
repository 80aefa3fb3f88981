namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>Where one thing grows on the map, and whether its land is awake there.</summary>
internal readonly record struct Spot(SKCanvas C, Lighting Light, float X, float Y, float Size, int Seed, bool Awake, float Air)
{
    /// <summary>The tone itself where the land is awake, or else mixed with the colours of the mist.</summary>
    public Tone In(Tone tone) => Awake
        ? tone
        : new(tone.Light.Mix(Flora.Asleep.Light, .8f), tone.Base.Mix(Flora.Asleep.Base, .8f), tone.Shade.Mix(Flora.Asleep.Shade, .8f));

    public SKColor In(SKColor colour) => Awake ? colour : colour.Mix(Flora.Asleep.Base, .7f);
}

/// <summary>What a land is covered with when one looks at it from above.</summary>
internal sealed record Flora(
    SKColor[] Sky, (SKColor Low, SKColor High) Turf, Tone Grass, Tone Water, Action<Spot> Plant, Action<Spot> Home, Action<Spot> Wonder)
{
    public static readonly Tone Asleep = new(new(0xff8f7ab0), new(0xff52467c), new(0xff2a2150));

    private static readonly SKColor[] Dusk = [new(0xff1b1233), new(0xff3d2a63), new(0xff7a4c86), new(0xffc8707c), new(0xfff09a72)];
    private static readonly SKColor[] Night = [new(0xff100f30), new(0xff24235c), new(0xff47448c), new(0xff7a70b4), new(0xffb0a0d0)];
    private static readonly SKColor[] Cold = [new(0xff121840), new(0xff243470), new(0xff4a68ac), new(0xff86a8d8), new(0xffc4dcf0)];
    private static readonly SKColor[] Fire = [new(0xff1f0f2c), new(0xff4a2040), new(0xff8f3a4a), new(0xffd0604a), new(0xffff9a54)];
    private static readonly SKColor[] Gold = [new(0xff241a4c), new(0xff5a4484), new(0xffb47898), new(0xfff0a888), new(0xffffd49a)];

    private static readonly Tone Blue = new(new(0xff9be4f5), new(0xff4f9ad8), new(0xff3f78c0));
    private static readonly Tone Marble = new(new(0xfffff0d0), new(0xffd9b49a), new(0xff7f5a7c));

    private static readonly Flora[] Lands =
    [
        new(
            Dusk, (new(0xff5a8e62), new(0xffc4c46c)), new(new(0xffe3d878), new(0xff7aa85e), new(0xff38665c)), Blue,
            Tree(new(new(0xffe3d878), new(0xff7aa85e), new(0xff38665c))), Hut, Mushroom),
        new(
            Gold, (new(0xff8ab85a), new(0xffe4dc7c)), new(new(0xfff8f09a), new(0xffa2c661), new(0xff569270)), Blue,
            Tree(new(new(0xfff6f08a), new(0xff9ac45c), new(0xff4c8a6c)), sheaves: true), Mill, Sheaf),
        new(
            Night, (new(0xff4a4684), new(0xff8078b4)), new(new(0xff9a90d8), new(0xff5a5498), new(0xff2c2660)),
            new(new(0xffb8f0ff), new(0xff5aa8e0), new(0xff3a5cb0)), Stones, Shaft, Gem),
        new(
            Gold, (new(0xffa88a68), new(0xffe8c890)), new(new(0xfff0dc8a), new(0xffa8a060), new(0xff54587a)), Blue,
            Ruin, Temple, Rock(Marble)),
        new(
            Fire, (new(0xff54364c), new(0xff9a5c5c)), new(new(0xffd08a70), new(0xff7a4854), new(0xff3a2038)),
            new(new(0xffffe89a), new(0xffff8a3a), new(0xffc03a30)), Charred, Forge,
            Rock(new(new(0xffa8707c), new(0xff54384c), new(0xff261a34)))),
        new(
            Cold, (new(0xffa4c0e8), new(0xfff0f8ff)), new(new(0xfff4fbff), new(0xffa8c8ee), new(0xff5a70b4)),
            new(new(0xffe8faff), new(0xff9cd0f4), new(0xff5f8cd0)), SnowPine, IceHut, Gem),
        new(
            Cold, (new(0xff7a9898), new(0xffc4cca8)), new(new(0xffcfe0b0), new(0xff6a9a90), new(0xff36506e)),
            new(new(0xffe0f0dc), new(0xff8cb8bc), new(0xff4f7c94)), Reeds, Boat,
            Rock(new(new(0xffc4d0d0), new(0xff6a8090), new(0xff324058)))),
        new(
            Night, (new(0xff54548c), new(0xff8f90c0)), new(new(0xffb8c0e4), new(0xff666ea4), new(0xff30305e)),
            new(new(0xffd8d4ff), new(0xff8a88d0), new(0xff504c98)), Willow, Chapel, Candle),
        new(Gold, (new(0xff7aa85a), new(0xffdce07c)), new(new(0xfff0f08a), new(0xff8fc05a), new(0xff3f7a68)), Blue, FruitTree, Arch, Sheaf),
    ];

    public static Flora Of(int world) => Lands[Math.Clamp(world, 1, Lands.Length) - 1];

    private static Action<Spot> Tree(Tone leaves, bool sheaves = false) => s =>
    {
        if (sheaves && s.Seed % 4 == 0)
        {
            Sheaf(s with { Size = s.Size * .55f });
        }
        else
        {
            Props.Tree(s.C, s.X, s.Y, s.Size, s.In(leaves), s.Light, s.Seed, s.Air);
        }
    };

    private static Action<Spot> Rock(Tone tone) => s => Props.Rock(s.C, s.X, s.Y, s.Size, s.Size * .8f, s.In(tone), s.Seed, 2.4f);

    private static void Hut(Spot s) => Props.Hut(s.C, s.X, s.Y, s.Size, s.Awake, s.Seed);

    private static void Mushroom(Spot s) => Props.Mushroom(
        s.C, s.X, s.Y, s.Size, s.In(new Tone(new(0xffb0f4ff), new(0xff4aa6d4), new(0xff35508a))), s.Awake, (s.Seed % 3 - 1) * .1f);

    private static void Mill(Spot s)
    {
        if (s.Seed % 3 == 0)
        {
            Props.Hut(s.C, s.X, s.Y, s.Size, s.Awake, s.Seed);
        }
        else
        {
            s.C.At(s.X, s.Y, 1, () => Props.Windmill(s.C, 0, 0, s.Size * 1.25f, s.Awake), tint: s.Awake ? null : new SKColor(0xff9a86b4));
        }
    }

    private static void Sheaf(Spot s) =>
        s.C.At(s.X, s.Y, 1, () => Props.Sheaf(s.C, 0, 0, s.Size * .7f), tint: s.Awake ? null : new SKColor(0xff9a86b4));

    private static void Stones(Spot s)
    {
        if (s.Seed % 3 == 0)
        {
            Props.Crystal(
                s.C, s.X, s.Y, s.Size * .24f, s.Size * .9f, (s.Seed % 5 - 2) * .08f,
                s.In(s.Seed % 2 == 0 ? new SKColor(0xff7fd8f5) : new(0xffa98cf5)));
        }
        else
        {
            Props.Rock(
                s.C, s.X, s.Y, s.Size * .8f, s.Size * .66f,
                s.In(new Tone(new(0xffa8a0d8), new(0xff5f5698), new(0xff2c2458))), s.Seed, 2.4f);
        }
    }

    private static void Gem(Spot s)
    {
        foreach (var (dx, h, lean) in ((float, float, float)[])[(-.26f, .8f, -.16f), (.04f, 1.3f, .02f), (.3f, .7f, .2f)])
        {
            Props.Crystal(s.C, s.X + dx * s.Size, s.Y, s.Size * .3f, s.Size * h, lean, s.In(new SKColor(0xff8fdcff)));
        }
    }

    /// <summary>A way into the rock with a light in it.</summary>
    private static void Shaft(Spot s)
    {
        Props.Rock(s.C, s.X, s.Y, s.Size * 1.2f, s.Size, s.In(Props.Stone), s.Seed, 2.6f);
        s.C.Fill(Shape.Board(new(s.X - s.Size * .26f, s.Y - s.Size * .46f, s.X + s.Size * .16f, s.Y), s.Size * .18f), Hue.Line);
        Props.Window(s.C, s.X - s.Size * .05f, s.Y - 1, s.Size * .2f, s.Size * .3f, s.Awake);
    }

    private static void Ruin(Spot s)
    {
        var stone = s.In(Marble);
        if (s.Seed % 3 == 0)
        {
            Props.Pine(s.C, s.X, s.Y, s.Size * 1.1f, s.In(new Tone(new(0xffd8dc8a), new(0xff7a9a64), new(0xff3a5a60))), 2);
            return;
        }

        float h = s.Size * (.5f + .5f * Noise.Hash(s.Seed, 1, 3)), w = s.Size * .13f;
        s.C.Body(Shape.Board(new(s.X - w, s.Y - h, s.X + w, s.Y), 3, s.Seed, 1.5f), stone, 4, 2.4f);
        s.C.Body(Shape.Board(new(s.X - w * 1.6f, s.Y - 6, s.X + w * 1.6f, s.Y + 3), 2, s.Seed, 1), stone, 2, 2.2f);
        if (s.Seed % 2 == 0)
        {
            s.C.Body(Shape.Board(new(s.X - w * 1.6f, s.Y - h - 7, s.X + w * 1.6f, s.Y - h + 1), 2, s.Seed, 1), stone, 2, 2.2f);
        }
    }

    private static void Temple(Spot s)
    {
        var stone = s.In(Marble);
        var w = s.Size * .5f;
        s.C.Fill(
            Shape.Board(new(s.X - w * .8f, s.Y - s.Size * .5f, s.X + w * .8f, s.Y), 2),
            s.Awake ? new(0xffffd88a) : new SKColor(0xff2a1d48));
        for (var i = -2; i <= 2; i++)
        {
            s.C.Body(Shape.Board(new(s.X + i * w * .42f - 4, s.Y - s.Size * .52f, s.X + i * w * .42f + 4, s.Y), 2, i + 3, 1), stone, 2, 2);
        }

        s.C.Body(
            Shape.Poly(s.X - w * 1.1f, s.Y - s.Size * .5f, s.X, s.Y - s.Size * .86f, s.X + w * 1.1f, s.Y - s.Size * .5f), stone, 5, 2.4f);
    }

    private static void Charred(Spot s)
    {
        var wood = s.In(new Tone(new(0xff9a6a78), new(0xff4a3450), new(0xff221630)));
        if (s.Seed % 4 == 0)
        {
            Props.Rock(s.C, s.X, s.Y, s.Size * .7f, s.Size * .5f, wood, s.Seed, 2.4f);
            return;
        }

        float k = s.Size / 100, side = s.Seed % 2 == 0 ? 1 : -1;
        foreach (var joints in (float[][])
            [[0, -50, 9, 22, -74, 6, 40, -80, 1], [0, -60, 8, -20, -86, 5, -24, -112, 1], [0, 2, 18, 2, -30, 12, 0, -62, 9, 10, -100, 2]])
        {
            Limb.Placed(joints, s.X, s.Y, k * side).Paint(s.C, wood, s.Light, 2, .4f, s.Seed, s.Air);
        }
    }

    private static void Forge(Spot s)
    {
        s.C.Glow(s.X, s.Y - s.Size * .4f, s.Size * 1.4f, Hue.Ember, s.Awake ? .7f : .2f);
        Props.Hut(s.C, s.X, s.Y, s.Size, s.Awake, s.Seed);
    }

    private static void SnowPine(Spot s)
    {
        Props.Pine(s.C, s.X, s.Y, s.Size * 1.15f, s.In(new Tone(new(0xffffffff), new(0xff8fb4dc), new(0xff3f5a98))), 2);
        for (var i = 0; i < 3; i++)
        {
            float foot = s.Y - s.Size * (.24f + i * .27f), w = s.Size * (.22f - i * .05f);
            s.C.Fill(
                Shape.Round(s.X - w, foot, s.X - w, foot, s.X, foot - s.Size * .2f, s.X + w * .4f, foot - s.Size * .04f),
                s.In(SKColors.White).Fade(.85f));
        }
    }

    private static void IceHut(Spot s)
    {
        var ice = s.In(new Tone(new(0xffffffff), new(0xffc4dcf8), new(0xff6f8cc8)));
        s.C.Body(Shape.Cut(
            $"{s.X - s.Size * .5f},{s.Y}! {s.X - s.Size * .46f},{s.Y - s.Size * .36f} {s.X},{s.Y - s.Size * .66f} "
                + $"{s.X + s.Size * .46f},{s.Y - s.Size * .36f} {s.X + s.Size * .5f},{s.Y}!"),
            ice, 7, 2.4f);
        Props.Window(s.C, s.X, s.Y, s.Size * .28f, s.Size * .34f, s.Awake);
    }

    private static void Reeds(Spot s)
    {
        var reed = s.In(new Tone(new(0xffdcecb8), new(0xff74a898), new(0xff365a74)));
        if (s.Seed % 3 == 0)
        {
            Props.Pine(s.C, s.X, s.Y, s.Size, reed, 2);
        }
        else
        {
            Foliage.Grass(s.C, s.X, s.Y, s.Size * .7f, 8, reed, s.Seed, .6f);
        }
    }

    private static void Boat(Spot s)
    {
        var wood = s.In(new Tone(new(0xffe8c4a0), new(0xff8f6a70), new(0xff40304c)));
        var k = s.Size / 60;
        s.C.At(s.X, s.Y, k, () =>
        {
            s.C.Stroke("0,-8 1,-60", Hue.Line, 6);
            s.C.Stroke("0,-8 1,-60", wood.Base, 2.6f);
            s.C.Body(Shape.Cut("5,-56! 30,-34 28,-16! 5,-14!"), s.In(Tone.Cloth), 4, 2.2f);
            s.C.Body(Shape.Cut("-38,-16! 0,-8 38,-18! 28,2 -26,3"), wood, 5, 2.4f);
        });
    }

    private static void Willow(Spot s)
    {
        var wood = s.In(new Tone(new(0xffa898cc), new(0xff544684), new(0xff26204c)));
        if (s.Seed % 4 == 0)
        {
            s.C.Body(
                Shape.Cut($"{s.X - 9},{s.Y}! {s.X - 9},{s.Y - 20} {s.X},{s.Y - 30} {s.X + 9},{s.Y - 20} {s.X + 9},{s.Y}!"),
                s.In(new Tone(new(0xffd0c8ec), new(0xff8a80b4), new(0xff3f3670))), 4, 2.2f);
            return;
        }

        Props.Tree(s.C, s.X, s.Y, s.Size, s.In(new Tone(new(0xffd4d8f8), new(0xff8088c0), new(0xff3c3c78))), s.Light, s.Seed, s.Air);
    }

    private static void Chapel(Spot s)
    {
        Props.Hut(s.C, s.X, s.Y, s.Size, s.Awake, s.Seed);
        s.C.Stroke(Shape.Open(s.X + 1, s.Y - s.Size * 1.06f, s.X + 1, s.Y - s.Size * 1.32f), Hue.Line, 5);
        s.C.Body(Shape.Circle(s.X + 1, s.Y - s.Size * 1.34f, 4.6f), Tone.Brass, 2, 2);
    }

    private static void Candle(Spot s)
    {
        s.C.Glow(s.X, s.Y - s.Size * .4f, s.Size * 1.2f, Hue.Amber, s.Awake ? .8f : .2f);
        for (var i = -1; i <= 1; i++)
        {
            float x = s.X + i * s.Size * .26f, h = s.Size * (i == 0 ? .5f : .34f);
            s.C.Body(Shape.Board(new(x - 4, s.Y - h, x + 4, s.Y), 2), s.In(Tone.Cloth), 2, 2);
            s.C.Fill(
                Shape.Cut($"{x},{s.Y - h - 11}! {x + 4},{s.Y - h - 4} {x},{s.Y - h} {x - 4},{s.Y - h - 4}"),
                s.Awake ? Hue.Sap : Asleep.Light);
        }
    }

    private static void FruitTree(Spot s)
    {
        Props.Tree(s.C, s.X, s.Y, s.Size, s.In(new Tone(new(0xfff4f08a), new(0xff8fc05a), new(0xff3f7a68))), s.Light, s.Seed, s.Air);
        for (var i = 0; i < 5 && s.Seed % 2 == 0; i++)
        {
            s.C.Body(
                Shape.Circle(
                    s.X + (Noise.Hash(i, 1, s.Seed) - .5f) * s.Size * .5f, s.Y - s.Size * (.5f + .3f * Noise.Hash(i, 2, s.Seed)), 4),
                s.In(Tone.Ember), 2, 1.6f);
        }
    }

    private static void Arch(Spot s)
    {
        var stone = s.In(new Tone(new(0xfffff0d8), new(0xffc4b49a), new(0xff6f6a7c)));
        var w = s.Size * .4f;
        var arch = Shape.Cut(
            $"{s.X - w},{s.Y}! {s.X - w},{s.Y - s.Size * .5f} {s.X},{s.Y - s.Size * .96f} {s.X + w},{s.Y - s.Size * .5f} "
                + $"{s.X + w},{s.Y}! {s.X + w * .55f},{s.Y}! {s.X + w * .5f},{s.Y - s.Size * .42f} {s.X},{s.Y - s.Size * .66f} "
                + $"{s.X - w * .5f},{s.Y - s.Size * .42f} {s.X - w * .55f},{s.Y}!");
        s.C.Body(arch, stone, 6, 2.4f);
        Foliage.Clump(
            s.C, s.X, s.Y - s.Size * .9f, w, s.Size * .14f, 6, s.In(new Tone(new(0xffd8e488), new(0xff5f9a60), new(0xff2c5a60))),
            s.Light, s.Seed, 0, 1.3f);
    }
}
