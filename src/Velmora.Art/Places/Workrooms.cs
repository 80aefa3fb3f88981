namespace Velmora.Art;

using System;
using SkiaSharp;
using Velmora.Engine;

/// <summary>The rooms in the great tree where things are made, made better, and unmade.</summary>
internal static class Workrooms
{
    public static readonly SKRect All = new(0, 0, 1280, 720);

    public static readonly Tone
        Stone = Tone.Of("c8a4b0", "7d6286", "3d2f5c", "ffb28a"), Root = Tone.Of("b07a80", "6a4560", "2f1d42", "ffb547");

    public static void Add()
    {
        Pictures.Add("place/workshop", Picture.Recipe(Hall));
        Pictures.Add("place/forge/kettle", new(340, 220, Kettle) { Bleed = new(30, 60, 30, 20) });
        Pictures.Add("place/anvil", new(160, 126, c =>
        {
            Block(c, 80, 62, .9f);
            c.At(76, 30, .84f, () => Hollows.Anvil(c, 0, 0));
        }) { Bleed = new(20, 50, 20, 10) });
        Pictures.Add("place/crucible", Picture.Recipe(Crucible.Draw));
        Pictures.Add("place/stage", Picture.Recipe(c => Playhouse.Draw(c, hasLands: true)));
        Pictures.Add("place/stage/empty", Picture.Recipe(c => Playhouse.Draw(c, hasLands: false)));
        Pictures.Add("place/spring", Picture.Recipe(Spring.Draw));
        Pictures.Add("place/mill", Picture.Recipe(GrindingMill.Draw));
        Pictures.Add("place/mill/wheel", new(400, 400, GrindingMill.Millstone) { Bleed = 20 });
        Pictures.Add("place/atelier", Picture.Recipe(Atelier.Draw));
        Pictures.Add("ui/niche", new(new Sides(16, 14, 16, 22), Niche));
    }

    /// <summary>
    /// Where all of it begins: the place of a smith before his fire, and holes in the wall around him for everything else.
    /// </summary>
    private static void Hall(SKCanvas c)
    {
        Wall(c, 640, 430, 7);
        foreach (var side in (int[])[-1, 1])
        {
            new Limb(
                640 + side * 660, 760, 150, 640 + side * 560, 420, 96, 640 + side * 420, 130, 84, 640 + side * 190, -10, 92, 640, -46, 100)
                .Paint(c, Root, Light, 4, .5f, 3 + side);
        }

        Floor(c, 566, 640);
        Furnace(c, 640, 582, 1.5f);
        c.Glow(640, 480, 520, Hue.Ember, .42f);
        Hollows.Lantern(c, 496, 122, .66f);
        Hollows.Lantern(c, 784, 122, .66f);
        c.Shadow(584, 606, 120, 16, .6f);
        Block(c, 766, 584, .9f);
        c.At(762, 552, .84f, () => Hollows.Anvil(c, 0, 0));
        c.Glow(762, 500, 130, Hue.Amber, .6f);
        Hollows.Motes(c, new(470, 260, 830, 560), 40, 5);
        Picture.Vignette(c, 640, 420, 860, .8f);
    }

    /// <summary>The kettle, which takes the place of the anvil for cooking. In a box of 340 by 220.</summary>
    public static void Kettle(SKCanvas c)
    {
        const float x = 140;
        c.Shadow(x, 200, 116, 14, .6f);
        c.Shadow(278, 164, 44, 8, .5f);
        c.Put(Finds.Jar, Tone.Sap, 234, 72, 92);
        c.Glow(x, 196, 130, Hue.Ember, .9f, .5f);
        foreach (var (from, to) in ((float, float)[])[(-92, 60), (92, -60), (-40, 96)])
        {
            new Limb(true, [x + from, 202, 17, x + to, 192, 15]).Paint(c, Root, Light, 3, .4f, 4);
        }

        Fire(c, x, 196, 58);
        using var pot = Shape.Cut(
            $"{x - 96},66! {x + 96},66! {x + 116},104 {x + 100},150 {x + 58},176 {x},182 {x - 58},176 {x - 100},150 {x - 116},104");
        c.Body(pot, Tone.Of("a8a2c8", "5c577e", "2c2748", "ffb28a"), 16, 4, () => c.Glow(x, 186, 110, Hue.Ember, .8f, .5f));
        foreach (var side in (int[])[-1, 1])
        {
            c.Cord(
                Shape.Line($"{x + side * 106},92 {x + side * 130},88 {x + side * 128},114 {x + side * 110},116"), Tone.Brass.Base, 6, 14);
        }

        c.Body(Shape.Oval(x, 64, 106, 21), Tone.Of("c8c2e0", "77719c", "3a3458", "ffe7a6"), 5, 4);
        using var soup = Shape.Oval(x, 65, 90, 14);
        c.Fill(soup, Hue.Hex("ffd27a"), Hue.Hex("e8813a"));
        c.Outline(soup, 3);
        foreach (var (dx, dy, r) in ((float, float, float)[])[(-46, 62, 8), (-14, 68, 6), (20, 60, 9), (50, 67, 6)])
        {
            c.Body(Shape.Oval(x + dx, dy, r, r * .7f), Tone.Sap, 2, 2.2f);
        }

        foreach (var (dx, tall) in ((float, float)[])[(-40, 62), (8, 84), (48, 56)])
        {
            c.Stroke(
                $"{x + dx},48 {x + dx + 12},{48 - tall * .4f} {x + dx - 6},{48 - tall * .7f} {x + dx + 8},{48 - tall}",
                SKColors.White.Fade(.4f), 9, 5);
        }
    }

    /// <summary>Old wood, warm where the light falls on it.</summary>
    public static void Wall(SKCanvas c, float x, float y, int seed)
    {
        using (var wood = Surface.Wood(Hue.Hex("6d4769"), Hue.Hex("2e1b40"), seed, 2.1f, upright: true))
        {
            c.DrawRect(All, wood);
        }

        c.Glow(x, y, 640, Hue.Hex("ff9f6b"), .42f);
        using var dusk = Ink.Pool(x, y, 900, Hue.Night.Fade(0), Hue.Night.Fade(.16f), Hue.Night.Fade(.5f), Hue.Night.Fade(.84f));
        c.DrawRect(All, dusk);
    }

    /// <summary>Rings of a stump as wide as the room.</summary>
    public static void Floor(SKCanvas c, float top, float x)
    {
        using var floor = Shape.Cut($"-40,{top + 26}! 200,{top + 8} {x},{top} 1080,{top + 8} 1320,{top + 26}! 1320,760! -40,760!");
        c.Inside(floor, () =>
        {
            using (var wood = Ink.Down(new(0, top, 1280, 720), Hue.Hex("a8705c"), Hue.Hex("6b4058"), Hue.Hex("33204a")))
            {
                c.DrawRect(All, wood);
            }

            for (var i = 0; i < 9; i++)
            {
                using var ring = Shape.Oval(x, top + 44, 150 + i * 92, 16 + i * 15);
                c.Stroke(ring, Hue.Hex("3a2248").Fade(.55f), 3);
                c.Stroke(ring.Moved(0, 2.4f), Hue.Hex("ffb98a").Fade(.22f), 1.6f);
            }

            c.Glow(x, top + 30, 420, Hue.Ember, .8f, .3f);
        });
        c.Outline(floor, 4);
    }

    /// <summary>Stones around a fire; x, y is the middle of its foot.</summary>
    private static void Furnace(SKCanvas c, float x, float y, float size) => c.At(x, y, size, () =>
    {
        using var body = Shape.Cut("-150,0! -148,-120 -128,-190 -96,-250! -88,-520! 88,-520! 96,-250! 128,-190 148,-120 150,0!");
        c.Drop(body, 6, 8, 14);
        c.Body(body, Stone, 18, 4, () =>
        {
            for (var row = 0; row < 18; row++)
            {
                for (var i = 0; i < 8; i++)
                {
                    c.Stroke(
                        Shape.Pebble(-150 + i * 42 + row % 2 * 21, -14 - row * 29, 20, 13, row * 8 + i, .1f), Stone.Shade.Fade(.5f), 2.6f);
                }
            }
        });
        using var rim = Shape.Cut("-108,0! -110,-92 -74,-156 0,-176 74,-156 110,-92 108,0!");
        using var mouth = Shape.Cut("-86,0! -88,-84 -58,-134 0,-150 58,-134 88,-84 86,0!");
        c.Body(rim, Tone.Of("e0b8b0", "94708c", "4a3564", "ffd98a"), 9, 4, () =>
        {
            for (var i = 0; i < 9; i++)
            {
                var a = MathF.PI * (i + .5f) / 9;
                c.Stroke(
                    Shape.Open(-MathF.Cos(a) * 80, -60 - MathF.Sin(a) * 86, -MathF.Cos(a) * 120, -60 - MathF.Sin(a) * 126),
                    Hue.Line.Fade(.7f), 3.4f);
            }
        });
        c.Fill(mouth, Hue.Hex("7a2030"), Hue.Hex("ff9a40"));
        c.Inside(mouth, () => Fire(c, 0, -6, 78));
        c.Outline(mouth, 3.4f);
        c.Glow(0, -60, 300, Hue.Ember, .8f);
    });

    /// <summary>Flames in three tones on glowing coals.</summary>
    public static void Fire(SKCanvas c, float x, float y, float half)
    {
        c.Glow(x, y - half * .3f, half * 1.6f, Hue.Sap, 1);
        foreach (var (size, colour) in ((float, SKColor)[])[(1, Hue.Hex("ff6a34")), (.72f, Hue.Hex("ffa63c")), (.42f, Hue.Hex("fff0b4"))])
        {
            var h = half * size;
            c.Spot(
                $"{x - h},{y}! {x - h * .94f},{y - h * .7f} {x - h * .66f},{y - h * 1.4f}! {x - h * .4f},{y - h * .8f} "
                    + $"{x - h * .06f},{y - h * 1.75f}! {x + h * .3f},{y - h * .86f} {x + h * .62f},{y - h * 1.46f}! "
                    + $"{x + h * .92f},{y - h * .66f} {x + h},{y}!",
                colour);
        }

        for (var i = 0; i < 11; i++)
        {
            c.Body(
                Shape.Pebble(x - half + i * half * .2f, y + 3 - 5 * Noise.Hash(i, 1, 1), half * .13f, half * .1f, i),
                i % 3 == 0 ? Tone.Iron.Dim(.4f) : Tone.Sap, 3, 1.6f);
        }
    }

    /// <summary>A round of wood for an anvil.</summary>
    private static void Block(SKCanvas c, float x, float y, float size) => c.At(x, y, size, () =>
    {
        c.Shadow(0, 34, 92, 14, .6f);
        c.Body(Shape.Cut("-62,-6! 62,-6! 68,36! 0,46 -68,36!"), Tone.Of("b07a68", "7a4c56", "3d2440", "ffb547"), 10, 4);
        c.Body(Shape.Oval(0, -6, 63, 15), Tone.Of("ffd9a0", "d0946a", "84504e", "ffe7a6"), 4, 3.4f);
    });

    /// <summary>A hole cut into the wall, lit from its foot.</summary>
    private static void Niche(SKCanvas c, SKRect r)
    {
        float w = r.Width / 2, h = r.Height / 2;
        SKPath Hole(float t) => Shape.Cut(
            $"{r.MidX},{r.MidY - h * t} {r.MidX + w * t * .74f},{r.MidY - h * t * .7f} {r.MidX + w * t},{r.MidY} "
                + $"{r.MidX + w * t * .76f},{r.MidY + h * t * .7f} {r.MidX},{r.MidY + h * t} "
                + $"{r.MidX - w * t * .76f},{r.MidY + h * t * .68f} {r.MidX - w * t},{r.MidY} "
                + $"{r.MidX - w * t * .72f},{r.MidY - h * t * .7f}");
        using var lip = Hole(1);
        using var hole = Hole(.86f);
        c.Drop(lip, 2, 6, 7);
        c.Body(lip, Tone.Of("ffd29a", "b8785c", "4e2e4c", "ffe7a6"), w * .09f, 4);
        c.Inside(hole, () =>
        {
            using (var depth = Ink.Down(r, Hue.Hex("24163f"), Hue.Hex("4b2c66"), Hue.Hex("a8566a"), Hue.Hex("ffb25e")))
            {
                c.DrawRect(r, depth);
            }

            c.Glow(r.MidX, r.Bottom - h * .3f, w * 1.2f, Hue.Amber, .75f);
            c.Crescent(hole, w * .07f, h * .12f, Hue.Night.Fade(.75f), w * .08f);
        });
        c.Outline(hole, 3);
    }

    public static Lighting Light => new() { Rim = new(0xffffa06a), RimPower = .7f };
}
