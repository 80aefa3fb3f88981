namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>
/// What stands between us and the fighters: soft, only where two screens meet, and dark, but green in full sun and warm before
/// bright stone.
/// </summary>
internal static class Foreground
{
    private static readonly SKColor Dark = new(0xff342a50), Sunlit = new(0xff083616), Warm = new(0xff4c3028);
    private static readonly Tone Green = Tone.Of("7fa890"), Stone = Tone.Of("8f86b8");

    public static void Ferns(SKCanvas c) => Draw(c, side =>
    {
        new Limb(0, 40, 90, 90 * side, -18, 52, 210 * side, -6, 34, 300 * side, 30, 20).Paint(c, Stone, new(), 0);
        for (var frond = -2; frond <= 2; frond++)
        {
            c.At(26 * side, 10, 1.1f, () => Fern(c), turn: (frond * 25) + (12 * side));
        }
    });

    public static void Meadow(SKCanvas c) => Draw(c, side => Tufts(c, side, 120, 9));

    public static void SunnyMeadow(SKCanvas c) => Draw(c, side => Tufts(c, side, 120, 9), Sunlit);

    public static void Crystals(SKCanvas c) => Draw(c, side =>
    {
        Props.Rock(c, 60 * side, 30, 260, 104, Stone, 3 + side, 0);
        foreach (var (x, w, h, lean) in ((float, float, float, float)[])[(14, 30, 150, -.05f), (58, 40, 118, .2f), (110, 26, 86, .34f)])
        {
            Props.Crystal(c, x * side, 16, w, h, lean * side, new(0xff9fd4ff));
        }
    });

    public static void Rubble(SKCanvas c) => Draw(c, side =>
    {
        Props.Rock(c, 168 * side, 30, 120, 62, Stone, 4 + side, 0);
        Props.Rock(c, 96 * side, 30, 150, 96, Stone, 4 + side, 0);
        Props.Rock(c, 4 * side, 30, 190, 130, Stone, 7 + side, 0);
        Tufts(c, side, 70, 5);
    }, Warm);

    public static void Charred(SKCanvas c) => Draw(c, side =>
    {
        Props.Rock(c, 50 * side, 30, 240, 78, Stone, 5 + side, 0);
        foreach (var joints in (float[][])
            [
                [10, 30, 34, 30, -50, 22, 24, -120, 12, 60, -190, 3], [28, -60, 16, 80, -104, 9, 96, -150, 2],
                [26, -96, 10, -10, -140, 6, -16, -180, 2],
            ])
        {
            Limb.Placed(joints, 0, 0, side).Paint(c, Stone, new(), 0);
        }
    });

    public static void Reeds(SKCanvas c) => Draw(c, side => Tufts(c, side, 190, 7));

    public static void Broad(SKCanvas c) => Draw(c, side =>
    {
        Foliage.Broad(c, 20 * side, 20, 150, 7, Green, 4 + side, Hue.Sap, 0);
        Foliage.Broad(c, 150 * side, 30, 84, 5, Green, 8 + side, Hue.Sap, 0);
    }, Sunlit);

    private static void Draw(SKCanvas c, Action<int> corner, SKColor light = default)
    {
        var area = new SKRect(0, 480, Picture.Width, Picture.Height);
        // The blur repeats the colour at the picture's sides, where the next picture follows.
        using var soft = SKImageFilter.CreateBlur(1.8f, 1.8f, SKShaderTileMode.Clamp, null, area);
        using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateLighting(Dark, light), ImageFilter = soft };
        var keep = c.SaveLayer(area, paint);
        c.At(0, Picture.Height, 1, () => corner(1));
        c.At(Picture.Width, Picture.Height, 1, () => corner(-1));
        c.RestoreToCount(keep);
    }

    private static void Tufts(SKCanvas c, int side, float height, int blades)
    {
        for (var i = 0; i < 6; i++)
        {
            Foliage.Grass(c, ((i * 46) - 10) * side, 16, height * (1 - (i * .11f)), blades, Green, i + side, .7f);
        }
    }

    private static void Fern(SKCanvas c)
    {
        c.Fill(Shape.Ribbon("0,0,6 4,-70,4 16,-150,1"), Green.Base);
        for (var i = 0; i < 10; i++)
        {
            float x = i * i * .12f, y = -14 - (i * 13.5f);
            foreach (var side in (int[])[-1, 1])
            {
                c.Fill(
                    Shape.Ribbon($"{x},{y},5 {x + side * (22 - i * 1.8f)},{y - 12},8 {x + side * (40 - i * 3.6f)},{y - 8},.5"), Green.Base);
            }
        }
    }
}
