/*
 * Draws the stones that mark the stages of a road, each in its own state. The public methods paint
 * what surrounds a stone first and finish with Slab, which draws the stone itself over it. They
 * share fixed coordinates around (50, 50), so a caller has to place the canvas beforehand.
 */
namespace Velmora.Art;

using SkiaSharp;

/// <summary>The stones of the road, in boxes whose middle lies where the stone's name is written.</summary>
internal static class MapStones
{
    private static readonly Tone WonStone = new(new(0xfffff3d2), new(0xffe6bd94), new(0xff935f6a));
    private static readonly Tone DarkStone = new(new(0xff9c8cbc), new(0xff685a8c), new(0xff3a2d5e));
    private static readonly Tone NextStone = new(new(0xfffffbe0), new(0xffffc860), new(0xffc8602f));

    public static void Won(SKCanvas c) => Slab(c, 50, 50, 32, WonStone, 4);

    public static void Asleep(SKCanvas c) => Slab(c, 50, 50, 29, DarkStone, 7);

    /// <summary>The one bright spot of the map: a stone full of light, in a beam from above.</summary>
    public static void Next(SKCanvas c)
    {
        // Eleven beams lie over each other, each narrower than the last, so light gathers in the
        // middle. Beyond an inset of about 54 the foot corners would cross.
        for (var inset = 0; inset < 44; inset += 4)
        {
            // Soft at its sides.
            c.Beam(
                Shape.Poly(inset - 6, -210, 106 - inset, -210, 88 - (inset * .7f), 50, 12 + (inset * .7f), 50),
                Hue.Sap.Fade(0), Hue.Sap.Fade(.07f));
        }

        c.Glow(50, 40, 150, Hue.Amber, 1);
        for (var i = 0; i < 2; i++)
        {
            c.Stroke(Shape.Oval(50, 54, 50 + i * 13, 35 + i * 9), Hue.Sap.Fade(.75f - i * .4f), 3 - i);
        }

        Slab(c, 50, 50, 40, NextStone, 3);
    }

    /// <summary>A nest of thorns for the one who waits there.</summary>
    public static void Sleeper(SKCanvas c)
    {
        // The same values as in LandMap.Draw, so the thorns are lit like the map around them.
        Lighting light = new() { Air = new(0xff6f4f8e), Rim = new(0xffffa06a), RimPower = .55f };
        Tone thorn = new(new(0xff8a6a9c), new(0xff46325f), new(0xff21173c));
        c.Shadow(50, 84, 110, 26, .6f);
        // The sign of reach picks the side. The first limb swings out to x -64 and curls back to
        // end at (-44, 10).
        foreach (var (reach, lift, tip) in ((float, float, float)[])[(-112, 30, -70), (112, 34, -66), (-84, 46, -20), (88, 48, -16)])
        {
            new Limb(
                50 + reach * .1f, 50 + lift, 22, 50 + reach * .7f, 46 + lift, 20, 50 + reach * 1.02f, 50 + lift + tip * .5f, 13,
                50 + reach * .84f, 50 + lift + tip, 2)
                .Paint(c, thorn, light, 3, .5f, (int)lift);
        }

        Slab(c, 50, 80, 76, DarkStone, 4, .5f);
    }

    private static void Slab(SKCanvas c, float x, float y, float r, Tone t, int seed, float flat = .72f)
    {
        c.Shadow(x + 2, y + r * .66f, r * 1.2f, r * .4f, .6f);
        // Both outlines share one seed, so the foot matches the top and reads as its side.
        SKPath foot = Shape.Pebble(x, y + r * flat * .44f, r, r * flat, seed, .05f), top = Shape.Pebble(x, y, r, r * flat, seed, .05f);
        // Both lines come before the fills, so the foot's fill hides the top's line where they
        // overlap.
        c.Stroke(foot, Hue.Line, 6);
        c.Stroke(top, Hue.Line, 6);
        c.Fill(foot, t.Shade, t.Shade.Mix(Hue.Line, .4f));
        c.Body(top, t, r * .15f, 0, Hue.Amber, .7f);
        c.Stroke(top.With(SKMatrix.CreateScale(.78f, .76f, x, y)), t.Shade.Fade(.4f), 1.6f);
    }
}
