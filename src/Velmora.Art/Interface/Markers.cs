namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>What lies over other things and says something about them.</summary>
internal static class Markers
{
    /// <summary>A quiet dark patch that carries a few words over any picture.</summary>
    public static void Chip(SKCanvas c, SKRect r)
    {
        using var chip = Shape.Box(r, MathF.Min(r.Height / 2, 16));
        c.Fill(chip, Hue.Hex("1d1334").Fade(.78f));
        c.Stroke(Shape.Box(r.Inset(1), MathF.Min(r.Height / 2, 16) - 1), Hue.Hex("a884d0").Fade(.35f), 1.4f);
    }

    /// <summary>A picture sinks into the dark towards its foot, where words stand.</summary>
    public static void Dusk(SKCanvas c, SKRect r)
    {
        using var dusk = Ink.Down(r, Hue.Night.Fade(0), Hue.Night.Fade(.5f), Hue.Night.Fade(.92f));
        c.DrawRect(r, dusk);
    }

    /// <summary>Night over what is still locked.</summary>
    public static void Veil(SKCanvas c, SKRect r)
    {
        using var veil = Shape.Board(r, 15, 2, 1);
        c.Fill(veil, Hue.Night.Fade(.78f));
    }

    public static void RoundVeil(SKCanvas c, SKRect r) => c.Dot(r.MidX, r.MidY, MathF.Min(r.Width, r.Height) / 2, Hue.Night.Fade(.66f));

    /// <summary>A strip of cloth that sticks out of the left edge of a board; the chosen one takes the light.</summary>
    public static void SideTab(SKCanvas c, SKRect r, bool chosen)
    {
        var dye = chosen ? Tone.Wine : Tone.Heather.Dim(.42f);
        var tip = r.Height * .26f;
        using var cloth = Shape.Cut(
            $"{r.Left},{r.Top}! {r.MidX},{r.Top + 1} {r.Right - tip},{r.Top}! {r.Right},{r.MidY}! {r.Right - tip},{r.Bottom}! "
                + $"{r.MidX},{r.Bottom + 1} {r.Left},{r.Bottom}!");
        c.Drop(cloth, 2, 5, 5);
        c.Body(cloth, dye, 6, 3);
        c.Stitch(
            $"{r.Left + 4},{r.Top + 7}! {r.Right - tip - 4},{r.Top + 7}! {r.Right - 9},{r.MidY}! "
                + $"{r.Right - tip - 4},{r.Bottom - 7}! {r.Left + 4},{r.Bottom - 7}!",
            chosen ? .9f : .3f);
    }

    /// <summary>A hole in brass, to be ticked.</summary>
    public static void Tick(SKCanvas c, SKRect r)
    {
        using var rim = Shape.Board(r, 9, 3, 1);
        c.Drop(rim, 0, 3, 3);
        c.Body(rim, Tone.Brass, 4, 3);
        using var hole = Shape.Board(r.Inset(5), 6, 4, 1);
        c.Fill(hole, Hue.Hex("1a1030"));
        c.Inside(hole, () => c.Crescent(hole, 1, 4, SKColors.Black.Fade(.55f), 2.5f));
    }

    /// <summary>One of several pages: a brass stud, or the hole where it could be.</summary>
    public static void Stud(SKCanvas c, SKRect r, bool here)
    {
        if (here)
        {
            c.Glow(r.MidX, r.MidY, r.Width * 1.4f, Hue.Amber, .5f);
        }

        c.Body(Shape.Circle(r.MidX, r.MidY, r.Width * (here ? .5f : .36f)), here ? Tone.Sap : Tone.Heather.Dim(.3f), 3, 2.6f);
    }

    /// <summary>A small glass that shines while something answers.</summary>
    public static void Lamp(SKCanvas c, Tone glass, float power)
    {
        c.Glow(20, 20, 38, glass.Light, power);
        c.Body(Shape.Circle(20, 20, 15), glass, 5, 4);
        c.Dot(15, 14, 3.4f, SKColors.White.Fade(.9f));
    }

    /// <summary>Light behind a prize; it is turned slowly.</summary>
    public static void Rays(SKCanvas c, SKColor colour, float power)
    {
        c.Glow(300, 300, 280, colour, power);
        c.Rays(300, 300, 300, 16, colour.Mix(SKColors.White, .3f), power, .085f);
    }

    /// <summary>Drops in a ring, each a little fainter than the one before.</summary>
    public static void Spinner(SKCanvas c)
    {
        for (var i = 0; i < 8; i++)
        {
            var x = 50 + 34 * MathF.Cos(i * MathF.Tau / 8);
            var y = 50 + 34 * MathF.Sin(i * MathF.Tau / 8);
            c.Dot(x, y, 5 + i * .75f, Hue.Line.Fade(.25f + i * .09f));
            c.Dot(x, y, 2.4f + i * .75f, Hue.Amber.Mix(Hue.Sap, i / 8f).Fade(.12f + i * .125f));
        }
    }

    /// <summary>A stump to stand on, in light from above; the middle of its top is at 240, 400.</summary>
    public static void Pedestal(SKCanvas c)
    {
        c.Beam(Shape.Poly(150, 0, 250, 0, 372, 400, 108, 400), Hue.Sap.Fade(0), Hue.Sap.Fade(.34f), Hue.Amber.Fade(.2f), Hue.Amber.Fade(0));
        c.Glow(240, 250, 220, Hue.Amber, .4f);
        Hollows.Stump(c, 240, 400, .86f);
        c.Glow(240, 396, 150, Hue.Sap, .42f, .3f);
        Hollows.Motes(c, new(130, 60, 350, 390), 20, 6);
    }
}
