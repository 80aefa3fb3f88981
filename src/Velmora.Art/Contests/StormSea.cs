namespace Velmora.Art;

using SkiaSharp;

/// <summary>A sea on which no ship stays for long.</summary>
internal static class StormSea
{
    private static readonly Tone Cloud = new(new(0xff9ab0dc), new(0xff4a5490), new(0xff262656));
    private static readonly Tone Rock = new(new(0xff8f96c0), new(0xff454a7c), new(0xff1c1c40));

    public static void Draw(SKCanvas c)
    {
        c.Wash(0, 560, new(0xff10102e), new(0xff232a62), new(0xff3f6496), new(0xff7fb8c4), new(0xffc8e0c8));
        c.Glow(640, 400, 620, new(0xff9fe8e8), .6f, .7f);
        foreach (var (x, y, w) in ((float, float, float)[])
            [(140, 170, 400), (480, 110, 330), (830, 120, 360), (1150, 180, 420), (300, 256, 260), (1010, 262, 280)])
        {
            Props.Cloud(c, x, y, w, Cloud, (int)x);
        }

        for (var i = 0; i < 90; i++)
        {
            float x = 1340 * Noise.Hash(i, 1, 7), y = 560 * Noise.Hash(i, 2, 7), l = 26 + (40 * Noise.Hash(i, 3, 7));
            c.Stroke(Shape.Open(x, y, x - (l * .34f), y + l), SKColors.White.Fade(.16f), 1.6f);
        }

        for (var row = 0; row < 6; row++)
        {
            float y = 470 + (row * 44), deep = row / 5f, step = 110 + (row * 22);
            List<Knot> rim = [new(new(-60, 760), true), new(new(-60, y), true)];
            for (var x = -60f; x < 1360; x += step)
            {
                var crest = 8 + (10 * deep) + (8 * Noise.Hash((int)x, row, 4));
                rim.Add(new(new(x + (step * .5f), y + (crest * .4f))));
                rim.Add(new(new(x + step, y - crest), Corner: true));
            }

            rim.Add(new(new(1400, 760), true));
            using var wave = Shape.Curve(true, [.. rim]);
            c.Stroke(wave, Hue.Line.Fade(.7f), 4);
            c.Fill(wave, new SKColor(0xff5fa8c0).Mix(new(0xff1c2658), deep), new(0xff141638));
            c.Stroke(wave.Moved(0, 4), new SKColor(0xffd8fff8).Fade(.5f - (.3f * deep)), 2.4f);
        }

        foreach (var (x, y, w) in ((float, float, float)[])[(90, 560, 210), (1190, 566, 230), (1040, 626, 120)])
        {
            Props.Rock(c, x, y, w, w * 1.1f, Rock, (int)x, 3);
            c.Mist(x, y, w * .7f, 12, new(0xffc8f0f0), .7f);
        }

        Landing(c);
        Picture.Bloom(c, .68f, .34f);
        Picture.Vignette(c, 640, 350, 800, .8f);
    }

    /// <summary>The landing alone, 400 by 110, for whoever stands elsewhere in this picture.</summary>
    public static void Islet(SKCanvas c)
    {
        using var dry = Shape.Cut("0,0! 400,0! 400,96! 0,96!");
        c.Inside(dry, () => c.At(-43, -624, 1, () => Landing(c)));
        c.Mist(200, 96, 200, 10, new(0xffc8f0f0), .7f);
    }

    /// <summary>The flat rock on which whoever fights here stands.</summary>
    private static void Landing(SKCanvas c)
    {
        using var whole = Shape.Cut("58,706! 92,656! 170,632! 316,628! 394,650! 430,700! 436,760! 50,760!");
        using var top = Shape.Cut("58,706! 92,656! 170,632! 316,628! 394,650! 430,700! 344,716! 180,720!");
        c.Stroke(whole, Hue.Line, 4);
        c.Fill(whole, Rock.Base.Mix(Rock.Shade, .5f), Rock.Shade);
        c.Inside(top, () =>
        {
            c.Fill(top, Rock.Light, Rock.Base);
            c.Spot("58,706! 92,656! 170,632! 214,668! 180,720!", Rock.Light.Mix(Rock.Base, .35f));
            c.Spot("316,628! 394,650! 430,700! 344,716! 300,672!", Rock.Base);
        });
        c.Stroke("58,706! 180,720! 344,716! 430,700!", SKColors.White.Fade(.3f), 2.4f);
        c.Mist(244, 724, 210, 10, new(0xffc8f0f0), .7f);
    }
}
