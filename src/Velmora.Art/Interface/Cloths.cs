/*
 * Paints the cloth pieces of the interface straight onto a canvas and keeps no state between
 * calls. Most methods cut an outline from the given rectangle, throw its shadow first and then
 * fill the body, with folds and stitches on top. Banner, Tab, Toast and Pennant share Folds, which
 * has to be given bounds in the coordinates in force at that moment. Outlines may reach past the
 * rectangle, so callers need some room around it.
 */
namespace Velmora.Art;

using SkiaSharp;

/// <summary>Banners, flags and ribbons.</summary>
internal static class Cloths
{
    /// <summary>A banner with folded ends for a title; a drop of sap marks its middle where nobody stands on it.</summary>
    public static void Banner(SKCanvas c, SKRect r, Tone dye, bool hasDrop = true) => c.At(r.MidX, r.MidY, r.Height / 52, () =>
    {
        // Inside At a unit is 1/52 of the height, so h is half the width in those units. For 400
        // by 104 the scale is 2, h is 100 and q is 50; the tails end at 136 units, which is 72
        // beyond the rectangle on either side. The height must be above zero.
        float h = r.Width / 2 * 52 / r.Height, q = h / 2;
        foreach (var side in (int[])[-1, 1])
        {
            // Mirrors around x 0, which At has put in the middle of the banner.
            var flip = SKMatrix.CreateScale(side, 1);
            using var tail = Shape.Cut($"{h - 22},-8! {h + 34},-14! {h + 22},9! {h + 36},31! {h - 22},36!").With(flip);
            c.Drop(tail, 2, 6, 5);
            c.Body(tail, dye.Dim(.22f));
            // The dark underside of the fold, between tail and face. It is painted before the
            // face, which covers its upper edge.
            c.Body(Shape.Cut($"{h - 22},36! {h - 22},22! {h + 2},24!").With(flip), dye.Dim(.6f), 3, 2.6f);
        }

        using var face = Shape.Cut($"{-h},-21! {-q},-25 0,-26 {q},-25 {h},-21! {h + 2},0 {h},25! {q},21 0,20 {-q},21 {-h},25! {-h - 2},0");
        c.Drop(face, 1, 6, 6);
        c.Body(face, dye, 8, 3.4f, () =>
        {
            // Takes the bounds of the face and not r, because r is still in the caller's
            // coordinates.
            Folds(c, face.Bounds, dye);
            c.Stitch($"{-h - 4},-14.5 0,-19.5 {h + 4},-14.5");
            c.Stitch($"{-h - 4},18 0,13.5 {h + 4},18");
        });
        if (hasDrop)
        {
            // This is the emblem painted below, not the shadow that c.Drop throws. It spans -50 to
            // -15 here, so it stands on the upper edge at -26 and rises above the rectangle.
            c.At(0, -33, 1, () => Drop(c));
        }
    });

    /// <summary>A cloth that hangs from a rod. The chosen one is longer and brighter.</summary>
    public static void Tab(SKCanvas c, SKRect r, bool chosen)
    {
        var dye = chosen ? Tone.Wine : Tone.Heather.Dim(.42f);
        // The length comes from r alone; chosen changes just the dye and the strength of the
        // stitches. A height of 100 gives a drop of 94, with the side corners at 85 and the tip at
        // 98.
        float h = r.Width / 2, drop = r.Height - 6;
        c.At(r.MidX, r.Top, 1, () =>
        {
            using var cloth = Shape.Cut(
                $"{-h},-3! {h},-3! {h + 1},{drop / 2} {h - 1},{drop - 9}! 0,{drop + 4}! {1 - h},{drop - 9}! {-h - 1},{drop / 2}");
            c.Drop(cloth, 2, 6, 5);
            c.Body(cloth, dye, 6, 3, () =>
            {
                Folds(c, cloth.Bounds, dye);
                // Follows the hem 7 above it, at the corners as well as at the tip.
                c.Stitch($"{-h - 2},{drop - 16} 0,{drop - 3}! {h + 2},{drop - 16}", chosen ? .9f : .35f);
                // The shade under the rod comes last, so it darkens folds and stitches too.
                var under = new SKRect(-h - 4, -4, h + 4, 14);
                using var shade = Ink.Down(under, Hue.Line.Fade(.7f), Hue.Line.Fade(0));
                c.DrawRect(under, shade);
            });
        });
    }

    public static void Rod(SKCanvas c, SKRect r)
    {
        c.Drop(Shape.Box(r, r.Height / 2), 1, 3, 2);
        // The bar is 9 thick whatever the height of r; only the shadow takes up the full height.
        c.Body(Shape.Box(new(r.Left + 2, r.MidY - 4.5f, r.Right - 2, r.MidY + 4.5f), 4.5f), Tone.Brass, 4);
        foreach (var x in (float[])[r.Left + 2, r.Right - 2])
        {
            // The knobs cover the ends of the bar and stick out 5 beyond r on each side.
            c.Body(Shape.Circle(x, r.MidY, 7), Tone.Brass, 5);
        }
    }

    /// <summary>A ribbon for a short message that slides in from the side.</summary>
    public static void Toast(SKCanvas c, SKRect r, Tone dye)
    {
        // The right end is notched 16 inward, while the left one bulges 8 beyond r.
        using var band = Shape.Cut(
            $"{r.Left},{r.Top}! {r.Right},{r.Top}! {r.Right - 16},{r.MidY}! {r.Right},{r.Bottom}! {r.Left},{r.Bottom}! "
                + $"{r.Left - 8},{r.MidY}");
        c.Drop(band, 2, 7, 7);
        c.Body(band, dye, 6, 3, () =>
        {
            Folds(c, r, dye, .5f);
            c.Stitch($"{r.Left},{r.Top + 7} {r.Right},{r.Top + 7}", .7f);
            c.Stitch($"{r.Left},{r.Bottom - 7} {r.Right},{r.Bottom - 7}", .7f);
        });
    }

    /// <summary>A strip of cloth that hangs from a board and carries one word.</summary>
    public static void Pennant(SKCanvas c, SKRect r, Tone dye)
    {
        using var cloth = Shape.Cut(
            $"{r.Left},{r.Top}! {r.Right},{r.Top}! {r.Right - 2},{r.MidY} {r.Right + 1},{r.Bottom}! {r.MidX},{r.Bottom - 9}! "
                + $"{r.Left - 1},{r.Bottom}! {r.Left + 2},{r.MidY}");
        c.Drop(cloth, 1, 5, 5);
        c.Body(cloth, dye, 5, 2.8f, () => Folds(c, r, dye, .6f));
        // The side seams stop at the height of the notch, 9 above the lower edge.
        c.Stitch($"{r.Left + 7},{r.Top + 2} {r.Left + 7},{r.Bottom - 9}", .8f);
        c.Stitch($"{r.Right - 7},{r.Top + 2} {r.Right - 7},{r.Bottom - 9}", .8f);
    }

    /// <summary>What bursts behind a number that hurts; in a box of 240 by 150.</summary>
    public static void Splash(SKCanvas c, Tone dye)
    {
        // The points are fixed, so the caller has to move and scale the canvas.
        using var splash = Shape.Cut(
            "8,82! 46,64 28,36! 74,44 90,16! 120,40 154,14! 164,44 212,34! 194,64 236,78! 198,94 208,120! 162,110 138,134! 112,112 "
                + "74,130! 72,106 28,114! 46,92");
        c.Soft(splash, dye.Light.Fade(.6f), 9, SKBlendMode.Screen);
        c.Drop(splash, 0, 6, 5);
        c.Body(splash, dye, 7, 3.6f);
    }

    /// <summary>A flag with forked ends that carries a few words.</summary>
    public static void Flag(SKCanvas c, SKRect r, Tone dye)
    {
        // Both ends are cut in by .32 of the height, 16 for a height of 50. The flag has to be
        // wider than two such cuts, or they would cross.
        float h = r.Height, fork = h * .32f;
        using var flag = Shape.Cut(
            $"{r.Left},{r.Top}! {r.MidX},{r.Top + 2} {r.Right},{r.Top}! {r.Right - fork},{r.MidY}! {r.Right},{r.Bottom}! "
                + $"{r.MidX},{r.Bottom + 3} {r.Left},{r.Bottom}! {r.Left + fork},{r.MidY}!");
        c.Drop(flag, 0, 4, 4);
        c.Body(flag, dye, 4, 2.8f);
    }

    /// <summary>A drop of sap in brass: the sign of the game.</summary>
    public static void Drop(SKCanvas c)
    {
        // Painted around 0,0, about 36 wide, so the caller chooses place and size through the
        // canvas. Glow, brass, sap and glint build up in this order.
        c.Glow(0, 0, 34, Hue.Amber, .5f);
        c.Body(Shape.Cut("0,-17! 9,-5 18,0 14,12 0,18 -14,12 -18,0 -9,-5"), Tone.Brass, 4);
        c.Body(Shape.Cut("0,-11! 6,-2 9,5 6,11 0,13 -6,11 -9,5 -6,-2"), Tone.Sap, 5, 2.2f);
        c.Spot("-4,4 -2,-2 -1,2 -3,7", SKColors.White);
    }

    private static void Folds(SKCanvas c, SKRect r, Tone dye, float power = 1)
    {
        // The step uses i before it is raised and runs through 46, 59 and 72, so the folds look
        // uneven but are the same on each call. A width of 200 gets them at 18, 64, 123 and 195; a
        // width of 18 or less gets none.
        for (float x = r.Left + 18, i = 0; x < r.Right; x += 46 + i % 3 * 13, i++)
        {
            // Each dark fold has a light one 13 to its left, and both run 4 past the edges above
            // and below. Power scales their strength: .5 turns .28 into .14.
            c.Stroke($"{x},{r.Top - 4} {x + 5},{r.MidY} {x - 2},{r.Bottom + 4}", dye.Shade.Fade(.28f * power), 9, 4);
            c.Stroke($"{x - 13},{r.Top - 4} {x - 9},{r.MidY} {x - 14},{r.Bottom + 4}", dye.Light.Fade(.22f * power), 7, 3.5f);
        }
    }
}
