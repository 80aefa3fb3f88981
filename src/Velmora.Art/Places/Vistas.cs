namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>Small views in a brass frame: what grows, and who is on his way.</summary>
internal static class Vistas
{
    public const float Width = 330, Height = 320, Long = 520, Low = 150;

    /// <summary>The stages of the tree that grows from what is saved.</summary>
    public const int Stages = 8;

    private static readonly Tone Crown = new(new(0xffffe9a0), new(0xff9fc266), new(0xff4a7a5e));
    private static readonly Tone Bark = new(new(0xffd9a98a), new(0xff85566a), new(0xff3d2648));

    public static void Savings(SKCanvas c, int stage) => Framed(c, Width, Height, () =>
    {
        Hill(c);
        if (stage == 0)
        {
            Icons.Draw(c, MenuIcons.Acorn, 165, 244, 62, 24);
            Villagers.SproutOnHead(c, 168, 216);
            return;
        }

        Tree(c, 165, 262, stage / (float)Stages, stage);
    });

    /// <summary>How savings grow: an acorn, and three trees, each older than the one before.</summary>
    public static void Growth(SKCanvas c)
    {
        Hill(c);
        Icons.Draw(c, MenuIcons.Acorn, 30, 296, 26, 24);
        foreach (var (x, y, size, age) in ((float, float, float, int)[])[(74, 292, .34f, 2), (146, 282, .56f, 4), (244, 270, .84f, 7)])
        {
            c.At(x, y, size, () => Tree(c, 0, 0, 1, age));
        }
    }

    /// <summary>What savings bring every week, below the tree.</summary>
    public static void Harvest(SKCanvas c)
    {
        Hill(c);
        Tree(c, 165, 250, 1, 5);
        c.Glow(165, 270, 120, Hue.Amber, .6f);
        c.Shadow(165, 300, 120, 12);
        c.Put(Provisions.Hourglass, Tone.Sap, 35, 243, 62);
        c.Put(Provisions.Potion, Tone.Rose, 233, 243, 62);
        c.Put(Emblems.Crystal, Tone.Mint, 87, 259, 50);
        c.Put(Emblems.Coin, Tone.Sap, 195, 263, 46);
        c.Put(Provisions.Chest, Tone.Sap, 122, 223, 86);
    }

    /// <summary>A road through the evening, for somebody to walk along.</summary>
    public static void Road(SKCanvas c) => Framed(c, Long, Low, () =>
    {
        Evening(c, Long, Low);
        var light = new Lighting { Air = new(0xff8a5c96), Rim = new(0xffffa06a), RimPower = .7f };
        HangingLand.Draw(c, 2, 300, 44, 62, light, .5f, true);
        for (var i = 0; i < 13; i++)
        {
            Foliage.Clump(
                c, (i * 44) + (14 * Noise.Hash(i, 1, 4)), 104 - (16 * Noise.Hash(i, 2, 4)), 30, 22, 8,
                new(new(0xffb4c47a), new(0xff557a66), new(0xff2a3a56)), light, i, .3f, 1.6f);
        }

        c.Fill(Shape.Round(-20, 112, 130, 104, 260, 110, 400, 102, 540, 112, 540, 170, -20, 170), new(0xff9a7078), new(0xff4a3460));
        foreach (var x in (float[])[18, Long - 18])
        {
            c.Body(Shape.Board(new(x - 4, 52, x + 4, 122), 3), Bark, 4, 3);
            Props.Lantern(c, x, 44, 30);
        }
    });

    private static void Hill(SKCanvas c)
    {
        Evening(c, Width, Height);
        c.Fill(Shape.Round(-20, 246, 90, 222, 170, 232, 260, 214, 350, 240, 350, 340, -20, 340), new(0xff6a4a78), new(0xff3a2658));
        c.Body(
            Shape.Round(-30, 290, 70, 262, 165, 252, 260, 264, 360, 292, 360, 350, -30, 350),
            new(new(0xffc4cf86), new(0xff5f8468), new(0xff2f4458)), 8, 3, Hue.Amber);
    }

    private static void Tree(SKCanvas c, float x, float foot, float grown, int seed)
    {
        var light = new Lighting { Air = new(0xff8a5c96), Rim = new(0xffffc070), RimPower = .8f };
        float height = 46 + (118 * grown), thick = 12 + (26 * grown), top = foot - height;
        c.Shadow(x + 6, foot + 4, 30 + (60 * grown), 9);
        new Limb(x - (thick * .3f), foot + 6, thick * 1.5f, x + 3, foot - (height * .4f), thick, x, top, thick * .6f)
            .Paint(c, Bark, light, 3, .3f, seed);
        var wide = 30 + (74 * grown);
        foreach (var (dx, dy, size) in ((float, float, float)[])
            [(-.62f, .1f, .62f), (.64f, .06f, .6f), (-.05f, -.42f, .8f), (.02f, .16f, .7f)])
        {
            Foliage.Clump(
                c, x + (dx * wide), top + (dy * wide), wide * size, wide * size * .72f, 11 + (4 * grown), Crown, light,
                seed + (int)(dx * 50), 0, 1.3f, 2);
        }

        for (var i = 0; i < seed; i++)
        {
            var a = (i * 2.4f) + .6f;
            float ax = x + (wide * .82f * MathF.Cos(a)), ay = top + (wide * .4f * MathF.Sin(a)) + 4;
            c.Glow(ax, ay, 34, Hue.Amber, .7f);
            Icons.Draw(c, MenuIcons.Acorn, ax, ay, 24 + (8 * grown));
        }
    }

    private static void Evening(SKCanvas c, float width, float height)
    {
        using var sky = Ink.Down(new(0, 0, width, height), new(0xff33245e), new(0xff6a4a90), new(0xffc47a94), new(0xffffc086));
        c.DrawRect(0, 0, width, height, sky);
        c.Glow(width / 2, height * .62f, height * .8f, Hue.Sap, .55f);
        Hollows.Motes(c, new(10, 10, width - 10, height * .8f), 16, 3);
    }

    private static void Framed(SKCanvas c, float width, float height, Action view)
    {
        using var frame = Shape.Board(new(0, 0, width, height), 18, 4, 1);
        c.Drop(frame, 2, 6, 6);
        c.Inside(frame, view);
        c.Stroke(frame, Hue.Line, 9);
        c.Stroke(frame, Hue.Brass, 4.6f);
        c.Stroke(frame.Moved(-.6f, -.9f), Hue.Hex("ffe7a6").Fade(.7f), 1.2f);
    }
}
