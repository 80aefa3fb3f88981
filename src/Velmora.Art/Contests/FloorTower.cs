namespace Velmora.Art;

using SkiaSharp;

/// <summary>A tower that somebody has built into the great tree, storey upon storey, and another one has taken.</summary>
internal static class FloorTower
{
    public const float Wide = 480, High = 192;

    private static readonly Tone Bark = new(new(0xffb0788a), new(0xff553864), new(0xff261a46));
    private static readonly Tone Wood = new(new(0xffe8ae80), new(0xff9a6058), new(0xff4c2c4a));
    private static readonly Tone Leaves = new(new(0xffc4d480), new(0xff5f8a6a), new(0xff2a3a56));

    /// <summary>High above the clouds; the middle is left for the tower.</summary>
    public static void Sky(SKCanvas c)
    {
        Lighting light = new() { Air = new(0xff8a6aa8), Rim = new(0xffffb07a), RimPower = .8f };
        c.Wash(0, 720, new(0xff1f1a54), new(0xff4c4494), new(0xff9a70b0), new(0xfff0a08c), new(0xffffd4a0));
        c.Glow(640, 470, 640, Hue.Sap, .5f, .7f);
        for (var i = 0; i < 90; i++)
        {
            c.Dot(1280 * Noise.Hash(i, 1, 9), 330 * Noise.Hash(i, 2, 9), .6f + (1.1f * Noise.Hash(i, 3, 9)), Hue.Cream.Fade(.75f));
        }

        HangingLand.Draw(c, 5, 250, 250, 150, light, .42f, true);
        HangingLand.Draw(c, 7, 1070, 180, 130, light, .5f, true);
        HangingLand.Draw(c, 2, 1000, 420, 90, light, .6f, true);
        Tone far = new(new(0xffffe0c8), new(0xffd8a0b4), new(0xff9a78b4)), near = new(new(0xfffff0dc), new(0xffe8b4b0), new(0xff8f74b0));
        foreach (var (x, y, w, tone) in ((float, float, float, Tone)[])
            [
                (120, 560, 420, far), (480, 580, 380, far), (860, 570, 420, far), (1200, 556, 400, far), (40, 690, 520, near),
                (420, 716, 460, near), (850, 716, 500, near), (1250, 690, 520, near),
            ])
        {
            Props.Cloud(c, x, y, w, tone, (int)x);
        }

        var seed = 3;
        foreach (var joints in (float[][])
            [
                [-60, 420, 90, 60, 300, 72, 90, 130, 60, 230, 30, 48, 330, -50, 40],
                [1340, 460, 100, 1230, 330, 76, 1200, 150, 64, 1080, 40, 46, 1000, -50, 36],
            ])
        {
            Limb branch = new(joints);
            branch.Paint(c, Bark, light, 3.2f, .42f, seed, .1f);
            branch.Carve(c, 18, Hue.Line.Fade(.5f), Hue.Amber.Fade(.16f), 4, seed += 3);
            for (var i = 0; i < 9; i++)
            {
                var p = branch.At(.3f + (i * .07f), .6f);
                Foliage.Clump(c, p.X, p.Y, 30, 20, 11, Leaves, light, i + seed, .14f, 1.2f);
            }
        }

        Picture.Bloom(c, .7f, .3f);
        Picture.Vignette(c, 640, 380, 860, .66f);
    }

    /// <summary>One storey. The next one stands on its roof, so they can be laid upon each other.</summary>
    public static void Storey(SKCanvas c, bool awake)
    {
        Tone Lit(Tone tone) => awake ? tone : tone.Dim(.5f);
        using var wall = Shape.Cut($"62,-6! 418,-6! 424,90 430,{High}! 50,{High}! 56,90");
        c.Inside(wall, () =>
        {
            using (var wood = Surface.Wood(Lit(Wood).Base, Lit(Wood).Shade, 3, 1.5f, upright: true))
            {
                c.DrawRect(0, -10, Wide, High + 20, wood);
            }

            using var round = Ink.Slope(
                new(50, 0), new(430, 0), [Hue.Night.Fade(.62f), Hue.Sap.Fade(awake ? .22f : .06f), Hue.Night.Fade(0), Hue.Night.Fade(.75f)],
                [0, .26f, .55f, 1]);
            c.DrawRect(0, -10, Wide, High + 20, round);
        });
        c.Outline(wall, 4);
        Hall(c, awake);
        foreach (var x in (float[])[104, 376])
        {
            Window(c, x, 116, awake);
        }

        foreach (var x in (float[])[70, 410])
        {
            new Limb(x, -10, 26, x + (x < 240 ? -4 : 4), 90, 24, x, High + 6, 30)
                .Paint(c, Lit(Bark), new() { Rim = Hue.Amber, RimPower = awake ? .8f : .2f }, 3, .4f, (int)x);
        }

        c.Body(Shape.Board(new(26, High - 26, 454, High - 4), 9, 3, 2), Lit(Wood), 7, 3.6f);
        c.Body(Shape.Board(new(40, High - 6, 440, High + 4), 5, 4, 1), Lit(Bark), 4, 3);
        if (awake)
        {
            Props.Lantern(c, 40, High - 2, 34, .9f);
            Props.Lantern(c, 440, High - 2, 34, .9f);
        }
    }

    /// <summary>The hall where this floor's fight is fought.</summary>
    private static void Hall(SKCanvas c, bool awake)
    {
        using var arch = Shape.Cut($"152,{High - 24}! 152,80 172,38 240,20 308,38 328,80 328,{High - 24}!");
        c.Stroke(arch, Hue.Line, 18);
        c.Stroke(arch, awake ? Tone.Brass.Base : Tone.Iron.Dim(.4f).Base, 10);
        c.Fill(arch, awake ? Hue.Hex("6a3a6a") : Hue.Hex("1c1234"), awake ? Hue.Hex("ffb868") : Hue.Hex("2f2250"));
        c.Inside(arch, () =>
        {
            if (awake)
            {
                c.Glow(240, 130, 130, Hue.Sap, .8f);
                c.Rays(240, 150, 130, 12, Hue.Sap, .34f, .09f);
            }

            c.Dot(240, High - 22, 110, 14, awake ? Hue.Hex("b0604a") : Hue.Hex("120b24"));
            c.Crescent(arch, 6, 10, Hue.Shadow.Fade(.6f), 8);
        });
    }

    private static void Window(SKCanvas c, float x, float y, bool awake)
    {
        using var pane = Shape.Cut($"{x - 15},{y}! {x - 15},{y - 34} {x},{y - 52} {x + 15},{y - 34} {x + 15},{y}!");
        c.Stroke(pane, Hue.Line, 10);
        c.Stroke(pane, (awake ? Wood : Wood.Dim(.5f)).Light, 5);
        c.Fill(pane, awake ? Hue.Hex("fff0b0") : Hue.Hex("2a1d48"), awake ? Hue.Hex("ffa848") : Hue.Hex("1c1234"));
        c.Stroke($"{x},{y - 50} {x},{y}", Hue.Line.Fade(.8f), 3);
        c.Stroke($"{x - 14},{y - 22} {x + 14},{y - 22}", Hue.Line.Fade(.8f), 3);
        if (awake)
        {
            c.Glow(x, y - 24, 60, Hue.Amber, .7f);
        }
    }
}
