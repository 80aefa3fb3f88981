namespace Velmora.Art;

using SkiaSharp;

/// <summary>Unfinished pieces in the stuff of their grade: the smith makes the rest.</summary>
internal static class Blanks
{
    public static void Blade(SKCanvas c, Make make)
    {
        var b = Bench.Along(c, 45, 50, 50);
        b.Part(
            "0,-60! 14,-42 12,20! 5,22! 5,56! -5,56! -5,22! -12,20! -14,-42", make.Stuff, 6,
            () => b.Mark("0,-44 0,18", make.Stuff.Shade.Fade(.6f), 3));
        b.Mark("-9,-30 -8,10", SKColors.White.Fade(.5f), 3);
    }

    public static void Plate(SKCanvas c, Make make)
    {
        Bench b = new(c, -6);
        b.Part("16,20! 50,12 84,20! 90,52 78,88! 50,94 22,88! 10,52", make.Stuff, 10, () => make.Texture(b));
        foreach (var (x, y) in ((float, float)[])[(24, 28), (76, 28), (30, 80), (70, 80)])
        {
            b.Dot(x, y, 4, Hue.Line);
        }
    }

    public static void Strap(SKCanvas c, Make make)
    {
        Bench b = new(c, -7);
        b.Part(
            "12,64 6,44 22,30 50,28 82,34 94,50 86,66 66,70 54,60 66,52 74,54 66,44 40,42 26,52 34,70 60,84 88,84! 86,96 54,96 24,82",
            make.Stuff, 5, () =>
                b.Mark("20,40 50,35 84,44", make.Stuff.Shade.Fade(.6f), 1.8f));
        b.Part("74,78! 94,76! 96,100! 76,100!", make.Trim, 4, null, 3);
    }

    public static void Links(SKCanvas c, Make make) => Finds.Chain(c, make.Stuff);

    public static void Band(SKCanvas c, Make make)
    {
        Bench b = new(c, 10);
        b.Part(Shape.Ring(50, 54, 40, 38, .66f), make.Stuff, 7, () => b.Mark("14,50 18,72 34,86", SKColors.White.Fade(.6f), 3));
        b.Part("40,8! 60,8! 62,26! 38,26!", make.Stuff, 4, null, 3);
    }
}
