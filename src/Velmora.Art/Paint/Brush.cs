namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>The strokes that every picture is made of.</summary>
internal static class Brush
{
    public static void Fill(this SKCanvas c, SKPath p, SKColor colour)
    {
        using var paint = Ink.Fill(colour);
        c.DrawPath(p, paint);
    }

    public static void Fill(this SKCanvas c, SKPath p, SKShader shader)
    {
        using var paint = Ink.Of(shader);
        c.DrawPath(p, paint);
        shader.Dispose();
    }

    /// <summary>Fills from one colour at the top of the shape to another at its foot.</summary>
    public static void Fill(this SKCanvas c, SKPath p, SKColor top, SKColor foot) =>
        c.Fill(p, Down(p.Bounds.Top, p.Bounds.Bottom, top, foot));

    public static void Stroke(this SKCanvas c, SKPath p, SKColor colour, float width, float blur = 0)
    {
        using var pen = Ink.Pen(colour, width, blur);
        c.DrawPath(p, pen);
    }

    public static void Stroke(this SKCanvas c, Points line, SKColor colour, float width, float blur = 0) =>
        c.Stroke(Shape.Line(line), colour, width, blur);

    /// <summary>A line on a wider dark one: cords, wires, stems.</summary>
    public static void Cord(this SKCanvas c, SKPath line, SKColor colour, float width, float edge)
    {
        c.Stroke(line, Hue.Line, edge);
        c.Stroke(line, colour, width);
    }

    public static void Spot(this SKCanvas c, Points shape, SKColor colour, float blur = 0) => c.Soft(Shape.Cut(shape), colour, blur);

    public static void Dot(this SKCanvas c, float x, float y, float r, SKColor colour, float blur = 0) => c.Dot(x, y, r, r, colour, blur);

    public static void Dot(this SKCanvas c, float x, float y, float rx, float ry, SKColor colour, float blur = 0)
    {
        using var paint = Ink.Fill(colour, blur);
        c.DrawOval(x, y, rx, ry, paint);
    }

    public static void Soft(this SKCanvas c, SKPath p, SKColor colour, float blur, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        using var paint = Ink.Fill(colour, blur, mode);
        c.DrawPath(p, paint);
    }

    /// <summary>A blurred line: light that clings to a road or a thread.</summary>
    public static void Haze(this SKCanvas c, SKPath p, SKColor colour, float width, float blur, SKBlendMode mode = SKBlendMode.Screen)
    {
        using var pen = Ink.Pen(colour, width, blur, mode);
        c.DrawPath(p, pen);
    }

    /// <summary>A running stitch in sap-coloured thread.</summary>
    public static void Stitch(this SKCanvas c, Points line, float alpha = .85f, float width = 1.7f)
    {
        using var thread = Ink.Pen(Hue.Sap.Fade(alpha), width);
        using var dash = SKPathEffect.CreateDash([width * 3.5f, width * 3], 0);
        thread.PathEffect = dash;
        c.DrawPath(Shape.Line(line), thread);
    }

    public static SKShader Down(float top, float foot, params SKColor[] colours) =>
        SKShader.CreateLinearGradient(new(0, top), new(0, foot), colours, SKShaderTileMode.Clamp);

    public static SKShader Across(SKPoint a, SKPoint b, params SKColor[] colours) =>
        SKShader.CreateLinearGradient(a, b, colours, SKShaderTileMode.Clamp);

    /// <summary>Lays a gradient over the whole width of the screen, from one height to its foot.</summary>
    public static void Wash(this SKCanvas c, float top, float foot, params SKColor[] colours)
    {
        using var paint = Ink.Of(Down(top, foot, colours));
        c.DrawRect(0, top, Picture.Width, Picture.Height - top, paint);
    }

    /// <summary>A shaft of light with soft sides, coloured from its top to its foot.</summary>
    public static void Beam(this SKCanvas c, SKPath p, params SKColor[] colours)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9);
        using var paint = Ink.Of(Down(p.Bounds.Top, p.Bounds.Bottom, colours)).In(SKBlendMode.Screen);
        paint.MaskFilter = filter;
        c.DrawPath(p, paint);
    }

    /// <summary>
    /// Paints about a new origin. Tint is multiplied into all that is painted there:
    /// the cheapest way to seat a finished thing in the light of another place.
    /// </summary>
    public static void At(this SKCanvas c, float x, float y, float scale, Action paint, float turn = 0, SKColor? tint = null)
    {
        using var layer = new SKPaint { ColorFilter = SKColorFilter.CreateLighting(tint ?? SKColors.White, SKColors.Black) };
        var keep = tint is null ? c.Save() : c.SaveLayer(layer);
        c.Translate(x, y);
        c.RotateDegrees(turn);
        c.Scale(scale);
        paint();
        c.RestoreToCount(keep);
    }

    /// <summary>Runs the painting inside a shape.</summary>
    public static void Inside(this SKCanvas c, SKPath p, Action paint)
    {
        var keep = c.Save();
        c.ClipPath(p, antialias: true);
        paint();
        c.RestoreToCount(keep);
    }

    /// <summary>Light in the air: falls off softly and only ever brightens.</summary>
    public static void Glow(this SKCanvas c, float x, float y, float radius, SKColor colour, float power, float flat = 1) => c.Cloud(
        x, y, radius, flat, SKBlendMode.Screen,
        [colour.Fade(power), colour.Fade(power * .55f), colour.Fade(power * .2f), colour.Fade(power * .05f), colour.Fade(0)],
        [0, .18f, .42f, .7f, 1]);

    /// <summary>Mist: like a glow, but it covers.</summary>
    public static void Mist(this SKCanvas c, float x, float y, float rx, float ry, SKColor colour, float power) => c.Cloud(
        x, y, rx, ry / rx, SKBlendMode.SrcOver,
        [colour.Fade(power), colour.Fade(power * .6f), colour.Fade(power * .18f), colour.Fade(0)], [0, .35f, .7f, 1]);

    /// <summary>
    /// A solid thing: body, shade on the far side, light on the near side, rim light from behind, dark outline. Depth is how thick
    /// it looks; marks lie on it, under the light.
    /// </summary>
    public static void Body(this SKCanvas c, SKPath p, Tone t, float depth = 6, float line = 3, Action? marks = null)
    {
        var r = p.Bounds;
        var light = LightOn(c);
        c.Inside(p, () =>
        {
            var reach = MathF.Max(r.Width, r.Height) * .55f;
            using (var body = Ink.Slope(
                new(r.MidX + light.X * reach, r.MidY + light.Y * reach), new(r.MidX - light.X * reach, r.MidY - light.Y * reach),
                t.Base.Mix(t.Light, .45f), t.Base, t.Base.Mix(t.Shade, .42f)))
            {
                c.DrawRect(r.Inset(-2), body);
            }

            marks?.Invoke();
            c.Crescent(p, light.X * depth, light.Y * depth, t.Shade.Fade(.78f), depth * .2f);
            c.Crescent(p, -light.X * depth * .52f, -light.Y * depth * .52f, t.Light.Fade(.85f), depth * .1f);
            if (t.Rim.Alpha > 0)
            {
                var thin = line * .5f + depth * .12f;
                c.Crescent(p, light.X * thin * 1.2f, light.Y * thin * .8f, t.Rim.Fade(.68f * t.Rim.Alpha / 255), .35f);
            }
        });
        if (line > 0)
        {
            c.Outline(p, line, light);
        }
    }

    /// <summary>Paints a solid thing with another light from behind.</summary>
    public static void Body(this SKCanvas c, SKPath p, Tone t, float depth, float line, SKColor rim, float power = 1) =>
        c.Body(p, t with { Rim = rim.Fade(power) }, depth, line);

    /// <summary>
    /// Paints what a shape leaves uncovered when it is shifted: inside its own clip that is a crescent of light or shade.
    /// </summary>
    public static void Crescent(this SKCanvas c, SKPath p, float dx, float dy, SKColor colour, float blur) => c.Soft(
        Shape.Build(b =>
        {
            b.FillType = SKPathFillType.EvenOdd;
            b.AddRect(p.Bounds.Inset(-MathF.Abs(dx) - MathF.Abs(dy) - blur * 4 - 2));
            b.AddPath(p, dx, dy, SKPathAddMode.Append);
        }),
        colour,
        blur);

    /// <summary>A dark line that is a little heavier on the far side, as a brush would leave it.</summary>
    public static void Outline(this SKCanvas c, SKPath p, float width) => c.Outline(p, width, LightOn(c));

    /// <summary>What a standing thing throws on the ground.</summary>
    public static void Shadow(this SKCanvas c, float x, float y, float rx, float ry, float power = .5f) =>
        c.Dot(x, y, rx, ry, Hue.Line.Fade(power), MathF.Max(1, ry * .45f));

    /// <summary>What a lying thing throws on what is below it.</summary>
    public static void Drop(this SKCanvas c, SKPath p, float dx, float dy, float blur, float power = .55f) =>
        c.Soft(p.Moved(dx, dy), Hue.Shadow.Fade(power), blur);

    /// <summary>One flat stroke of a broad brush, pointed at both ends.</summary>
    public static void Dab(this SKCanvas c, float x, float y, float half, float thick, SKColor colour) =>
        c.Fill(Shape.Round(
            x - half, y, x - half, y, x - half * .3f, y - thick, x + half * .4f, y - thick * .8f, x + half, y, x + half, y, x + half * .3f,
            y + thick * .8f, x - half * .4f, y + thick), colour);

    /// <summary>Slow rays behind a prize.</summary>
    public static void Rays(this SKCanvas c, float x, float y, float r, int count, SKColor colour, float power, float width)
    {
        using var ray = Ink.Pool(x, y, r, colour.Fade(power), colour.Fade(0)).In(SKBlendMode.Screen);
        for (var i = 0; i < count; i++)
        {
            var a = i * MathF.Tau / count + .1f;
            c.DrawPath(
                Shape.Poly(
                    x, y, x + r * MathF.Cos(a - width), y + r * MathF.Sin(a - width), x + r * MathF.Cos(a + width),
                    y + r * MathF.Sin(a + width)),
                ray);
        }
    }

    /// <summary>A four-pointed glint with a little air around it.</summary>
    public static void Glint(this SKCanvas c, float x, float y, float r)
    {
        var d = r * .12f;
        c.Dot(x, y, r * .55f, Hue.Sap.Fade(.5f), r * .35f);
        c.Fill(Shape.Build(b =>
        {
            b.MoveTo(x, y - r);
            b.QuadTo(x + d, y - d, x + r, y);
            b.QuadTo(x + d, y + d, x, y + r);
            b.QuadTo(x - d, y + d, x - r, y);
            b.QuadTo(x - d, y - d, x, y - r);
            b.Close();
        }), SKColors.White);
    }

    /// <summary>The light hangs at the upper left of the world and stays there while a part turns.</summary>
    public static SKPoint LightOn(SKCanvas c) => FromWorld(c, -.61f, -.79f);

    /// <summary>A direction on the screen as the turned, scaled or mirrored canvas sees it.</summary>
    public static SKPoint FromWorld(SKCanvas c, float x, float y)
    {
        c.TotalMatrix.TryInvert(out var back);
        var v = back.MapVector(x, y);
        var n = MathF.Max(1e-5f, v.Length);
        return new(v.X / n, v.Y / n);
    }

    private static void Outline(this SKCanvas c, SKPath p, float width, SKPoint light)
    {
        using var pen = Ink.Pen(Hue.Line, width);
        c.DrawPath(p, pen);
        c.DrawPath(p.Moved(-light.X * width * .3f, -light.Y * width * .3f), pen);
    }

    private static void Cloud(
        this SKCanvas c, float x, float y, float radius, float flat, SKBlendMode mode, SKColor[] colours, float[] places)
    {
        using var paint = Ink.Pool(0, 0, radius, colours, places).In(mode);
        var keep = c.Save();
        c.Translate(x, y);
        c.Scale(1, flat);
        c.DrawRect(-radius, -radius, radius * 2, radius * 2, paint);
        c.RestoreToCount(keep);
    }
}
