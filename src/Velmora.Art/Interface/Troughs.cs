namespace Velmora.Art;

using SkiaSharp;

/// <summary>Grooves in wood and what stands in them: life, sap, time.</summary>
internal static class Troughs
{
    /// <summary>A groove with shadow under its upper edge and light on its lower lip.</summary>
    public static void Groove(SKCanvas c, SKRect r)
    {
        using var hole = Shape.Box(r, r.Height / 2);
        c.Stroke(hole.Moved(.6f, 2.4f), Hue.Hex("9c7bc4").Fade(.35f), 4);
        c.Fill(hole, Hue.Hex("150d26"));
        c.Inside(hole, () => c.Crescent(hole, 1, 4, SKColors.Black.Fade(.55f), 2.5f));
        c.Outline(hole, 2.8f);
    }

    /// <summary>A groove that floats over a picture needs a rim that can be seen on anything.</summary>
    public static void BrassGroove(SKCanvas c, SKRect r)
    {
        using var rim = Shape.Box(r, r.Height / 2);
        c.Drop(rim, 0, 4, 4);
        c.Cord(rim, Tone.Brass.Base, 2.4f, 6.4f);
        c.Stroke(rim.Moved(-.3f, -.5f), Tone.Brass.Light.Fade(.7f), 1);
        c.Fill(rim, Hue.Hex("150d26"));
    }

    /// <summary>The brass rail around a bar of life.</summary>
    public static void Rail(SKCanvas c, SKRect r)
    {
        using var rail = Shape.Board(r, r.Height / 2, 4, 1);
        c.Drop(rail, 1, 4, 4);
        c.Body(rail, Tone.Brass, 4);
        Groove(c, r.Inset(4.5f));
    }

    /// <summary>Two ferrules hold the ends of a glass.</summary>
    public static void Ferrule(SKCanvas c, SKRect r)
    {
        using var ferrule = Shape.Box(r, 5);
        c.Drop(ferrule, 1, 3, 2);
        c.Body(ferrule, Tone.Brass, 4, 2.8f);
    }

    /// <summary>A full trough: bright along its surface, with bubbles. A bar shows its left part.</summary>
    public static void Liquid(SKCanvas c, SKRect r, Tone tone) => c.Inside(Shape.Box(r, r.Height / 2), () =>
    {
        Body(c, r, tone);
        var x = r.Left + 10;
        for (var i = 0; x < r.Right - 8; x += 9 + 20 * Noise.Hash(i, 1, 3), i++)
        {
            c.Dot(
                x, r.Top + r.Height * (.45f + .35f * Noise.Hash(i, 2, 3)),
                1 + Noise.Hash(i, 3, 3) * r.Height * .06f, tone.Light.Fade(.75f));
        }

        var shine = r.Top + r.Height * .27f;
        c.Stroke($"{r.Left + r.Height / 2},{shine} {r.Right - r.Height / 2},{shine}", SKColors.White.Fade(.55f), r.Height * .11f);
    });

    /// <summary>The round front of a liquid that goes on to its left.</summary>
    public static void Front(SKCanvas c, SKRect r, Tone tone)
    {
        c.Glow(r.MidX - r.Width * .2f, r.MidY, r.Height * 1.1f, tone.Light, .5f);
        using var cap = Shape.Build(b =>
        {
            b.MoveTo(r.Left - 1.5f, r.Bottom); // a little over the rest, so that no seam shows
            b.LineTo(r.Left - 1.5f, r.Top);
            b.LineTo(r.Left, r.Top);
            b.ArcTo(new SKRect(r.Left - r.Width, r.Top, r.Right, r.Bottom), -90, 180, false);
            b.Close();
        });
        c.Inside(cap, () =>
        {
            Body(c, new(r.Left - 2, r.Top, r.Right, r.Bottom), tone);
            using var light = Ink.Slope(new(r.Left, 0), new(r.Right, 0), tone.Light.Fade(0), tone.Light.Fade(.7f));
            c.DrawRect(r, light);
        });
    }

    private static void Body(SKCanvas c, SKRect r, Tone tone)
    {
        using var body = Ink.Down(r, tone.Base.Mix(tone.Light, .35f), tone.Base, tone.Base.Mix(tone.Shade, .7f));
        c.DrawRect(r, body);
    }
}
