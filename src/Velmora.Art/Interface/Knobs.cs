namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>What is pressed, turned and pushed.</summary>
internal static class Knobs
{
    /// <summary>How far the block of a button stands above its foot.</summary>
    public const float Lift = 7;

    /// <summary>The dark foot of a button. It keeps its place when the block goes down, so nothing around it jumps.</summary>
    public static void Foot(SKCanvas c, SKRect r, Tone tone)
    {
        using var foot = Shape.Board(r, 17, 2, 1);
        c.Drop(foot, 1, 5, 5);
        c.Outline(foot, 4);
        c.Fill(foot, tone.Shade, tone.Shade.Mix(Hue.Line, .35f));
        c.Stroke($"{r.Left + 16},{r.Bottom - 2} {r.MidX},{r.Bottom - 1.4f} {r.Right - 16},{r.Bottom - 2}", tone.Rim.Fade(.5f), 1.6f, .4f);
    }

    /// <summary>A block of polished resin.</summary>
    public static void Block(SKCanvas c, SKRect r, Tone tone, bool asleep = false)
    {
        using var block = Shape.Board(r, 16, 2, 1);
        c.Inside(block, () =>
        {
            using (var body = Ink.Down(r, tone.Base.Mix(tone.Light, .55f), tone.Base, tone.Base.Mix(tone.Shade, .3f)))
            {
                c.DrawRect(r.Inset(-2), body);
            }

            if (!asleep)
            {
                Resin(c, r, tone);
            }

            c.Crescent(block, 1.4f, 2.2f, (asleep ? tone.Light : SKColors.White).Fade(asleep ? .35f : .75f), .6f);
            c.Crescent(block, -1.5f, -2.4f, tone.Shade.Fade(.6f), 1.4f);
        });
        c.Outline(block, 2.6f);
    }

    /// <summary>A brass setting for the one main button of a screen.</summary>
    public static void Setting(SKCanvas c, SKRect r)
    {
        using var bed = Shape.Board(r, 27, 5, 1);
        c.Drop(bed, 0, 7, 9, .6f);
        Boards.BrassRim(c, bed, r);
    }

    /// <summary>A hollow in a block in which a price stands; light catches its lower lip.</summary>
    public static void Hollow(SKCanvas c, SKRect r, SKColor depth, SKColor lip)
    {
        using var hollow = Shape.Box(r, r.Height / 2);
        c.Fill(hollow, depth);
        c.Inside(hollow, () =>
        {
            c.Crescent(hollow, 1, 4, Hue.Hex("47202a").Fade(.7f), 3);
            c.Crescent(hollow, 0, -1.5f, lip.Fade(.7f), .5f);
        });
    }

    /// <summary>A round wooden button in a brass ring.</summary>
    public static void Medallion(SKCanvas c, SKRect box, Tone face)
    {
        float x = box.MidX, y = box.MidY, r = MathF.Min(box.Width, box.Height) / 2;
        SKPath
            ring = Shape.Pebble(x, y, r, r, 3, .01f, 14), inner = Shape.Pebble(x, y, r * .86f, r * .86f, 3, .01f, 14),
            foot = ring.Moved(0, r * .09f);
        c.Drop(ring, 0, r * .16f, r * .14f);
        c.Stroke(foot, Hue.Line, 5);
        c.Fill(foot, Tone.Brass.Shade);
        c.Stroke(ring, Hue.Line, 4);
        c.Fill(ring, Brush.Across(new(x - r, y - r), new(x + r, y + r), Tone.Brass.Light, Tone.Brass.Base, Tone.Brass.Shade));
        c.Inside(ring, () => c.Crescent(ring, 1, 1.6f, Hue.Hex("fff6cf").Fade(.8f), .5f));
        c.Stroke(inner, Hue.Line, 2.5f);
        c.Fill(inner, face.Base.Mix(face.Light, .2f), face.Shade);
        c.Inside(inner, () =>
        {
            c.Soft(Shape.Oval(x - r * .2f, y - r * .5f, r * .6f, r * .32f), face.Light.Fade(.55f), r * .14f);
            c.Stroke(inner, Hue.Night.Fade(.35f), r * .12f);
        });
    }

    /// <summary>A turned brass knob; its stone glows while it holds something.</summary>
    public static void Knob(SKCanvas c, SKRect box, bool lit)
    {
        float x = box.MidX, y = box.MidY, r = box.Width / 2;
        var metal = lit ? Tone.Brass : Tone.Iron;
        using var disc = Shape.Circle(x, y, r);
        c.Drop(disc, 1, 4, 3);
        c.Body(disc, metal, r * .35f, 3, () => c.Stroke(Shape.Circle(x, y, r * .72f), metal.Shade.Fade(.6f), 1.4f));
        c.Body(Shape.Circle(x, y, r * .46f), lit ? Tone.Sap : Tone.Iron.Dim(.45f), r * .22f, 2);
        if (lit)
        {
            c.Dot(x - r * .14f, y - r * .16f, r * .12f, SKColors.White);
        }
    }

    /// <summary>A small seal with a number: something waits here.</summary>
    public static void Badge(SKCanvas c, SKRect r, SKColor top, SKColor foot)
    {
        using var seal = Shape.Board(r, r.Height / 2, 2, .8f);
        c.Outline(seal, 5);
        c.Fill(seal, top, foot);
        c.Stroke(
            $"{r.Left + r.Height * .3f},{r.Top + r.Height * .2f} {r.MidX},{r.Top + r.Height * .14f} "
                + $"{r.Right - r.Height * .35f},{r.Top + r.Height * .19f}",
            SKColors.White.Fade(.55f), 2);
    }

    /// <summary>Resin lets light through: it gathers low in the block, opposite to where it came in.</summary>
    private static void Resin(SKCanvas c, SKRect r, Tone tone)
    {
        c.Dot(r.MidX + r.Width * .08f, r.Bottom - 3, r.Width * .36f, r.Height * .2f, tone.Light.Fade(.62f), r.Height * .16f);
        var y = r.Top + r.Height * .4f;
        c.Spot(
            $"{r.Left + 4},{r.Top + 3}! {r.Right - 4},{r.Top + 3}! {r.Right - 6},{y - 2} {r.MidX},{y + 3} {r.Left + 6},{y}",
            SKColors.White.Fade(.26f));
        c.Dot(r.Right - 20, r.Bottom - 13, 2.6f, tone.Light.Fade(.8f));
        c.Dot(r.Right - 28, r.Bottom - 9, 1.5f, tone.Light.Fade(.8f));
    }
}
