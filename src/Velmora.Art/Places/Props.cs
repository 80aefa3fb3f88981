namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>Small things that stand about in the lands. All of them stand on x, y and take their size in pixels.</summary>
internal static class Props
{
    private static readonly Tone Plaster = new(new(0xffe9c9a8), new(0xffa77f86), new(0xff5d4468));
    private static readonly Tone Thatch = new(new(0xffd98a6a), new(0xff8f4a5a), new(0xff4b2748));
    public static readonly Tone Stone = new(new(0xffb9a7c4), new(0xff766a92), new(0xff3f3562));

    public static void Window(SKCanvas c, float x, float y, float w, float h, bool lit)
    {
        var pane = Shape.Board(new(x - w / 2, y - h, x + w / 2, y), w * .45f, 1, 0);
        c.Fill(pane, lit ? new SKColor(0xffffd27a) : new SKColor(0xff2a1d48));
        if (lit)
        {
            c.Glow(x, y - h / 2, w * 4, Hue.Amber, .8f);
        }
    }

    public static void Hut(SKCanvas c, float x, float y, float s, bool lit, int seed = 1)
    {
        c.Body(
            Shape.Board(new(x - s * .32f, y - s * .5f, x + s * .32f, y), s * .08f, seed, s * .02f), Plaster,
            s * .09f, s * .035f, Hue.Amber);
        Window(c, x + s * .08f, y - s * .12f, s * .17f, s * .24f, lit);
        var roof = Shape.Round(
            x - s * .48f, y - s * .38f, x - s * .48f, y - s * .38f, x - s * .2f, y - s * .62f, x + s * .02f, y - s * 1.08f, x + s * .02f,
            y - s * 1.08f,
            x + s * .2f, y - s * .64f, x + s * .5f, y - s * .4f, x + s * .5f, y - s * .4f, x, y - s * .46f);
        c.Body(roof, Thatch, s * .1f, s * .035f, Hue.Amber);
    }

    public static void Tree(SKCanvas c, float x, float y, float s, Tone leaves, Lighting light, int seed, float air = 0)
    {
        float line = MathF.Max(.7f, s * .022f), leaf = MathF.Max(2.4f, s * .085f), lean = (Noise.Hash(seed, 1, 1) - .5f) * s * .12f;
        new Limb(x, y + s * .02f, s * .2f, x + lean * .3f, y - s * .2f, s * .11f, x + lean, y - s * .55f, s * .08f)
            .Paint(c, new(new(0xffb9848a), new(0xff6a4460), new(0xff2f1f48)), light, line, .3f, seed, air);
        foreach (var (dx, dy, rx, ry) in ((float, float, float, float)[])
            [(-.2f, -.46f, .2f, .16f), (.2f, -.44f, .21f, .16f), (0, -.74f, .25f, .22f),
                (-.03f, -.52f, .24f, .18f)])
        {
            Foliage.Clump(c, x + lean + dx * s, y + dy * s, rx * s, ry * s, leaf, leaves, light, seed + (int)(dx * 90), air, 1.5f, line);
        }
    }

    public static void Pine(SKCanvas c, float x, float y, float s, Tone t, float line = 1.2f)
    {
        c.Fill(Shape.Board(new(x - s * .05f, y - s * .25f, x + s * .05f, y), s * .02f), Hue.Line);
        for (var i = 0; i < 3; i++)
        {
            float foot = y - s * (.14f + i * .24f), w = s * (.3f - i * .07f), h = s * (.46f - i * .04f);
            c.Body(Shape.Round(
                x - w, foot, x - w, foot, x - w * .35f, foot - h * .5f, x, foot - h, x, foot - h, x + w * .4f, foot - h * .48f, x + w,
                foot - s * .01f, x + w, foot - s * .01f, x + w * .3f, foot + s * .045f, x - w * .3f, foot + s * .04f), t,
                s * .05f, line, Hue.Amber, .5f);
        }
    }

    public static void Mushroom(SKCanvas c, float x, float y, float s, Tone cap, bool lit, float lean = 0)
    {
        var tx = x + lean * s;
        if (lit)
        {
            c.Glow(tx, y - s * .5f, s * 1.1f, cap.Light, .55f);
        }

        new Limb(x, y, s * .26f, x + lean * s * .2f, y - s * .35f, s * .17f, tx, y - s * .68f, s * .15f)
            .Paint(c, new(new(0xfff6e7c8), new(0xffcdb0b8), new(0xff7a5a8e)), new Lighting(), MathF.Max(.8f, s * .035f), .15f);

        var hat = Shape.Round(
            tx - s * .5f, y - s * .55f, tx - s * .5f, y - s * .55f, tx - s * .4f, y - s * .88f, tx, y - s * 1.06f, tx + s * .4f,
            y - s * .86f, tx + s * .5f, y - s * .53f, tx + s * .5f, y - s * .53f, tx, y - s * .47f);
        c.Body(hat, cap, s * .1f, MathF.Max(.8f, s * .035f), Hue.Sky, .5f);
        foreach (var (dx, dy, r) in ((float, float, float)[])
            [(-.2f, -.8f, .07f), (.08f, -.9f, .05f), (.2f, -.7f, .065f), (-.03f, -.68f, .045f)])
        {
            c.Fill(Shape.Oval(tx + dx * s, y + dy * s, r * s, r * s * .75f), Hue.Parchment.Fade(.85f));
        }
    }

    public static void Crystal(SKCanvas c, float x, float y, float w, float h, float lean, SKColor colour)
    {
        var tx = x + lean * h;
        var body = Shape.Poly(x - w * .5f, y, tx - w * .45f, y - h * .72f, tx, y - h, tx + w * .45f, y - h * .66f, x + w * .5f, y);
        c.Glow(tx, y - h * .6f, h * 1.1f, colour, .4f);
        c.Stroke(body, Hue.Line, MathF.Max(1.2f, w * .16f));
        c.Fill(body, colour);
        c.Fill(Shape.Poly(x - w * .5f, y, tx - w * .45f, y - h * .72f, tx, y - h, tx - w * .05f, y - h * .62f, x - w * .05f, y),
            colour.Mix(SKColors.White, .55f));
        c.Fill(
            Shape.Poly(x + w * .22f, y, tx + w * .2f, y - h * .64f, tx, y - h, tx + w * .45f, y - h * .66f, x + w * .5f, y),
            colour.Mix(Hue.Plum, .45f));
    }

    /// <summary>A boulder cut in flat faces, each in the tone of the way it looks.</summary>
    public static void Rock(SKCanvas c, float x, float y, float w, float h, Tone t, int seed, float line = 2)
    {
        SKPoint At(float fx, float fy, int i) => new(x + w * (fx + (Noise.Hash(i, 5, seed) - .5f) * .12f),
            y + h * (fy + (fy == 0 ? 0 : (Noise.Hash(i, 6, seed) - .5f) * .14f)));
        SKPoint[] rim =
        [
            At(-.5f, 0, 0), At(-.47f, -.4f, 1), At(-.24f, -.84f, 2), At(.08f, -1, 3), At(.34f, -.72f, 4), At(.49f, -.3f, 5), At(.52f, 0, 6),
        ];
        SKPoint left = At(-.1f, -.52f, 7), right = At(.18f, -.38f, 8), footLeft = At(-.14f, 0, 9), footRight = At(.24f, 0, 10);
        using var whole = new SKPathBuilder();
        whole.AddPoly(rim, true);
        var body = whole.Detach();
        c.Stroke(body, Hue.Line, line * 2);
        c.Fill(body, t.Base);
        void Face(SKColor tone, params SKPoint[] corners)
        {
            using var b = new SKPathBuilder();
            b.AddPoly(corners, true);
            var face = b.Detach();
            c.Fill(face, tone);
            c.Stroke(face, tone, line * .5f);
        }
        c.Inside(body, () =>
        {
            Face(t.Base, rim[0], rim[1], left, footLeft);
            Face(t.Light, rim[1], rim[2], left);
            Face(t.Light.Mix(t.Base, .35f), rim[2], rim[3], right, left);
            Face(t.Base.Mix(t.Shade, .3f), left, right, footRight, footLeft);
            Face(t.Base.Mix(t.Shade, .5f), rim[3], rim[4], right);
            Face(t.Shade, rim[4], rim[5], right);
            Face(t.Shade.Mix(Hue.Line, .25f), rim[5], rim[6], footRight, right);
        });
    }

    public static void Sheaf(SKCanvas c, float x, float y, float s)
    {
        var straw = new Tone(new(0xfffff0a8), new(0xffe8b04f), new(0xffa86a48));
        SKPath[] ears = [.. (((float Turn, float High)[])[(-40, .58f), (40, .58f), (-20, .66f), (20, .66f), (0, .7f)])
            .Select(ear => Shape.Oval(x, y - s * (.54f + ear.High * .5f), s * .12f, s * ear.High * .5f)
                .Turned(ear.Turn, x, y - s * .62f))];
        c.Body(Shape.Join(ears), straw, s * .1f, s * .065f, () =>
        {
            foreach (var ear in ears)
            {
                c.Stroke(ear, straw.Shade.Fade(.7f), s * .04f);
            }
        });
        c.Body(Shape.Cut($"{x - s * .46f},{y}! {x - s * .3f},{y - s * .32f} {x - s * .13f},{y - s * .66f}! {x + s * .13f},{y - s * .66f}! "
            + $"{x + s * .3f},{y - s * .32f} {x + s * .46f},{y}! {x},{y + s * .06f}"), straw, s * .12f, s * .065f);
        foreach (var side in (float[])[-.26f, 0, .26f])
        {
            c.Stroke(Shape.Open(x + side * s, y - s * .04f, x + side * s * .3f, y - s * .54f), straw.Shade.Fade(.7f), s * .045f);
        }

        c.Stroke(Shape.Open(x - s * .16f, y - s * .63f, x, y - s * .6f, x + s * .16f, y - s * .63f), Tone.Scarf.Base, s * .13f);
    }

    public static void Windmill(SKCanvas c, float x, float y, float h, bool lit) => c.At(x, y, h / 100, () =>
    {
        var plaster = new Tone(new(0xfffff3dc), new(0xffe8c8a8), new(0xffa87f92));
        c.Body(Shape.Round(-17, 0, -17, 0, -10, -62, -10, -62, 10, -62, 10, -62, 17, 0, 17, 0), plaster, 5, 1.4f, Hue.Amber);
        c.Body(
            Shape.Round(-14, -59, -14, -59, -6, -72, 0, -84, 0, -84, 6, -72, 14, -59, 14, -59),
            new(new(0xffff9a72), new(0xffc8584a), new(0xff70304a)), 3,
            1.4f);
        c.Body(Shape.Board(new(-5, -17, 5, 0), 5), Tone.Hide, 2, 1.2f);
        Window(c, 1, -30, 7, 11, lit);
        for (var i = 0; i < 4; i++)
        {
            c.At(0, -62, 1, () =>
            {
                c.Cord(Shape.Open(0, 0, 0, -52), Tone.Hide.Base, 1.4f, 3.2f);
                c.Body(Shape.Poly(1.2f, -12, 10, -14, 11, -50, 1.2f, -50), Tone.Linen, 2, 1.2f);
            }, turn: 24 + i * 90);
        }

        c.Body(Shape.Circle(0, -62, 2.8f), Tone.Brass, 1.2f, 1.2f);
    });

    /// <summary>A heap of cloud: lit puffs on a shaded foot.</summary>
    public static void Cloud(SKCanvas c, float x, float y, float w, Tone t, int seed)
    {
        var puffs = new List<(float X, float Y, float R)>();
        for (var i = 0; i < 7; i++)
        {
            float s = (i - 3) / 3f, r = w * (.2f - .1f * s * s) * (.8f + .5f * Noise.Hash(i, 1, seed));
            puffs.Add((x + s * w * .42f, y - r * .55f, r));
        }
        var all = Shape.Join([.. puffs.Select(p => Shape.Pebble(p.X, p.Y, p.R, p.R * .8f, seed, .05f))]);
        c.Fill(all, t.Base, t.Shade);
        c.Inside(all, () =>
        {
            foreach (var (px, py, r) in puffs)
            {
                c.Soft(Shape.Oval(px - r * .2f, py - r * .28f, r * .78f, r * .5f), t.Light.Fade(.85f), r * .14f);
            }
        });
    }

    /// <summary>A firefly, an ember or a spark, by its colour.</summary>
    public static void Spark(SKCanvas c, float x, float y, float r, SKColor colour)
    {
        c.Glow(x, y, r * 7, colour, .75f);
        c.Fill(Shape.Circle(x, y, r), Hue.Sap);
    }

    /// <summary>A brass lantern; x, y is the ring it hangs by.</summary>
    public static void Lantern(SKCanvas c, float x, float y, float s, float power = 1)
    {
        c.Glow(x, y + s * .62f, s * 4.2f, Hue.Amber, .6f * power);
        var line = Math.Clamp(s * .07f, .8f, 2.8f);
        c.Stroke(Shape.Circle(x, y + s * .08f, s * .1f), Hue.Line, line * 2);
        c.Stroke(Shape.Circle(x, y + s * .08f, s * .1f), Hue.Brass, line);
        var glass = Shape.Round(
            x - s * .22f, y + s * .36f, x - s * .34f, y + s * .66f, x - s * .2f, y + s * .94f, x + s * .2f, y + s * .94f, x + s * .34f,
            y + s * .66f, x + s * .22f, y + s * .36f);
        c.Stroke(glass, Hue.Line, line * 2);
        c.Fill(glass, new SKColor(0xfffff1c2), Hue.Amber);
        c.Fill(Shape.Oval(x, y + s * .7f, s * .11f, s * .17f), SKColors.White.Fade(.85f));
        c.Stroke(Shape.Open(x - s * .1f, y + s * .38f, x - s * .15f, y + s * .65f, x - s * .09f, y + s * .92f), Hue.BrassDark, line * .8f);
        c.Stroke(Shape.Open(x + s * .1f, y + s * .38f, x + s * .15f, y + s * .65f, x + s * .09f, y + s * .92f), Hue.BrassDark, line * .8f);
        var brass = new Tone(Hue.Sap, Hue.Brass, Hue.BrassDark);
        c.Body(Shape.Round(
            x - s * .3f, y + s * .4f, x - s * .3f, y + s * .4f, x - s * .1f, y + s * .2f, x + s * .1f, y + s * .2f,
            x + s * .3f, y + s * .4f,
            x + s * .3f, y + s * .4f), brass, s * .06f, line);
        c.Body(Shape.Board(new(x - s * .24f, y + s * .9f, x + s * .24f, y + s * 1.02f), s * .05f), brass, s * .04f, line);
    }
}
