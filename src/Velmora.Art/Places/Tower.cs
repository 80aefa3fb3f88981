namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>The tower that has no end: one storey stands on the other, far above the lands.</summary>
internal static class Tower
{
    private static readonly Tone
        Wall = Tone.Of("e8c0a4", "a07a8c", "4c3560", "ffb547"), Ledge = Tone.Of("f0b27a", "9c6450", "4e2c40", "ffd98a");

    /// <summary>The last light lies on the clouds below.</summary>
    public static void Heights(SKCanvas c)
    {
        c.Wash(0, 720, new(0xff120c28), new(0xff251b50), new(0xff54408a), new(0xff9a6296), new(0xffe88f86), new(0xffffc48a));
        for (var i = 0; i < 150; i++)
        {
            c.Dot(
                1280 * Noise.Hash(i, 1, 3), 460 * Noise.Hash(i, 2, 3), .6f + 1.3f * MathF.Pow(Noise.Hash(i, 3, 3), 3),
                Hue.Sap.Fade(.3f + .5f * Noise.Hash(i, 4, 3)));
        }

        c.Glow(560, 330, 520, new(0xffc89af0), .42f);
        Lighting light = new() { Air = new(0xff94608e), Rim = new(0xffff9a62), RimPower = .75f };
        foreach (var (land, x, y, width, air) in ((int, float, float, float, float)[])
            [(0, 860, 470, 74, .5f), (3, 300, 500, 64, .55f), (7, 760, 560, 50, .6f)])
        {
            HangingLand.Draw(c, land, x, y, width, light, air, land == 0);
        }

        Tone far = new(new(0xffffd0b0), new(0xffd88f9c), new(0xff8a6aa6)), near = new(new(0xffffe0c0), new(0xffc884a0), new(0xff6c5096));
        for (var i = 0; i < 12; i++)
        {
            Props.Cloud(c, i * 116 + 30 * Noise.Hash(i, 1, 7), 606 + 30 * Noise.Hash(i, 2, 7), 240, far, i);
        }

        for (var i = 0; i < 8; i++)
        {
            Props.Cloud(c, i * 190 + 40 * Noise.Hash(i, 1, 9), 690 + 24 * Noise.Hash(i, 2, 9), 360, near, i + 20);
        }

        Picture.Bloom(c, .68f, .35f);
        Picture.Vignette(c, 560, 380, 860, .7f);
    }

    public static void Storey(SKCanvas c, bool isLit)
    {
        var (wall, ledge) = isLit ? (Wall, Ledge) : (Wall.Dim(.5f), Ledge.Dim(.5f));
        c.Body(Shape.Cut("30,14! 342,14! 346,104 342,196! 30,196! 26,104"), wall, 22, 4, () => Stones(c, wall));
        foreach (var x in (float[])[132, 240])
        {
            if (isLit)
            {
                c.Glow(x, 78, 64, Hue.Amber, .75f);
            }

            c.Body(Shape.Cut($"{x - 7},92! {x + 7},92! {x + 4},104! {x - 4},104!"), Tone.Brass, 3, 2.6f);
            c.Body(Shape.Cut($"{x},62! {x + 9},80 {x},93 {x - 9},80"), isLit ? Tone.Sap : Tone.Iron.Dim(.4f), 4, 2.6f);
        }

        foreach (var x in (float[])[80, 292])
        {
            c.Body(Shape.Board(new(x - 21, 66, x + 21, 128), 20, (int)x, 1), ledge, 4, 3.4f);
            Props.Window(c, x, 123, 30, 50, isLit);
        }

        c.Body(
            Shape.Cut("10,0! 362,0! 366,12 360,26! 186,35 12,26! 6,12"), ledge, 9, 4,
            () => c.Stroke("12,16 186,24 360,16", ledge.Shade.Fade(.5f), 3));
        Ivy(c, isLit ? Tone.Moss : Tone.Moss.Dim(.5f));
    }

    /// <summary>Ivy that grows along the ledge in tufts and leaves the middle free.</summary>
    private static void Ivy(SKCanvas c, Tone leaves)
    {
        foreach (var (x, count) in ((float, int)[])[(26, 7), (104, 4), (262, 5), (344, 8)])
        {
            for (var i = 0; i < count * 3; i++)
            {
                float
                    at = x + count * 8 * (Noise.Hash(i, 1, (int)x) - .5f), deep = 22 + count * 5 * Noise.Hash(i, 2, (int)x),
                    turn = 90 + 90 * (Noise.Hash(i, 3, (int)x) - .5f);
                Foliage.Leaf(c, at, deep - 1, 23, turn, Hue.Line);
                Foliage.Leaf(
                    c, at, deep, 18, turn, i % 3 == 0 ? leaves.Light : i % 3 == 1 ? leaves.Base : leaves.Base.Mix(leaves.Shade, .4f));
            }
        }
    }

    /// <summary>A door. The middle of its sill lies at 50, 126.</summary>
    public static void Door(SKCanvas c, bool isOpen)
    {
        if (isOpen)
        {
            c.Glow(50, 70, 110, Hue.Amber, .7f);
        }

        c.Body(Shape.Cut("4,126! 4,56 20,14 50,0 80,14 96,56 96,126!"), Ledge, 8, 4);
        using var hole = Shape.Cut("17,126! 17,58 29,27 50,15 71,27 83,58 83,126!");
        if (isOpen)
        {
            c.Fill(hole, Brush.Down(15, 126, new(0xffc85a35), Hue.Amber, new(0xfffff0b4)));
            c.Outline(hole, 3);
            return;
        }

        c.Body(hole, Tone.Wood.Dim(.15f), 6, 3, () =>
        {
            foreach (var x in (float[])[33, 50, 67])
            {
                c.Stroke($"{x},10 {x + 1},126", Tone.Wood.Shade.Fade(.8f), 3);
            }
        });
        foreach (var y in (float[])[56, 100])
        {
            c.Body(Shape.Board(new(17, y - 5, 83, y + 5), 3), Tone.Iron, 3, 2.6f);
        }

        c.Stroke(Shape.Circle(68, 80, 7), Hue.Line, 7);
        c.Stroke(Shape.Circle(68, 80, 7), Tone.Brass.Base, 3.4f);
    }

    /// <summary>Courses bend down towards us, as on anything round.</summary>
    private static void Stones(SKCanvas c, Tone wall)
    {
        for (var row = 0; row < 7; row++)
        {
            float y = 34 + row * 25;
            c.Stroke($"20,{y} 186,{y + 9} 352,{y}", wall.Shade.Fade(.5f), 2.6f);
            for (var i = 0; i < 8; i++)
            {
                float x = 36 + i * 44 + row % 2 * 22, sag = 9 * (1 - MathF.Pow((x - 186) / 166, 2));
                c.Stroke($"{x},{y + sag} {x + 1},{y + sag + 25}", wall.Shade.Fade(.42f), 2.4f);
                if (Noise.Hash(i, row, 4) > .62f)
                {
                    c.Fill(Shape.Board(new(x + 3, y + sag + 3, x + 41, y + sag + 22), 4, i), wall.Light.Fade(.2f));
                }
            }
        }

        c.Fill(Shape.Box(new(20, 10, 352, 60), 0), Brush.Down(26, 60, Hue.Line.Fade(.5f), Hue.Line.Fade(0)));
    }
}
