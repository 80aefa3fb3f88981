namespace Velmora.Art;

using System;
using System.Numerics;
using SkiaSharp;

/// <summary>Short brush strokes on a canvas.</summary>
internal static class Brush
{
    public static void Fill(this SKCanvas c, SKPath p, SKColor colour)
    {
        using var paint = new SKPaint { Color = colour, IsAntialias = true };
        c.DrawPath(p, paint);
    }

    public static void Fill(this SKCanvas c, SKPath p, SKShader shader)
    {
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        c.DrawPath(p, paint);
        shader.Dispose();
    }

    /// <summary>Fills from one colour at the top of the shape to another at its foot.</summary>
    public static void Fill(this SKCanvas c, SKPath p, SKColor top, SKColor foot) =>
        c.Fill(p, Down(p.Bounds.Top, p.Bounds.Bottom, top, foot));

    public static void Stroke(this SKCanvas c, SKPath p, SKColor colour, float width)
    {
        using var paint = new SKPaint { Color = colour, IsAntialias = true, IsStroke = true, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round,
            StrokeCap = SKStrokeCap.Round };
        c.DrawPath(p, paint);
    }

    public static void Soft(this SKCanvas c, SKPath p, SKColor colour, float blur, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { Color = colour, IsAntialias = true, MaskFilter = filter, BlendMode = mode };
        c.DrawPath(p, paint);
    }

    /// <summary>A blurred line: light that clings to a road or a thread.</summary>
    public static void Haze(this SKCanvas c, SKPath p, SKColor colour, float width, float blur, SKBlendMode mode = SKBlendMode.Screen)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { Color = colour, IsAntialias = true, IsStroke = true, StrokeWidth = width, StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round, MaskFilter = filter, BlendMode = mode };
        c.DrawPath(p, paint);
    }

    public static SKShader Down(float top, float foot, params SKColor[] colours) =>
        SKShader.CreateLinearGradient(new(0, top), new(0, foot), colours, SKShaderTileMode.Clamp);

    public static SKShader Across(SKPoint a, SKPoint b, params SKColor[] colours) =>
        SKShader.CreateLinearGradient(a, b, colours, SKShaderTileMode.Clamp);

    /// <summary>Lays a gradient over the whole width of the screen, from one height to its foot.</summary>
    public static void Wash(this SKCanvas c, float top, float foot, params SKColor[] colours)
    {
        using var paint = new SKPaint { Shader = Down(top, foot, colours), IsDither = true };
        c.DrawRect(0, top, Picture.Width, Picture.Height - top, paint);
    }

    /// <summary>A shaft of light with soft sides, coloured from its top to its foot.</summary>
    public static void Beam(this SKCanvas c, SKPath p, params SKColor[] colours)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9);
        using var paint = new SKPaint { Shader = Down(p.Bounds.Top, p.Bounds.Bottom, colours), BlendMode = SKBlendMode.Screen, MaskFilter = filter };
        c.DrawPath(p, paint);
    }

    /// <summary>
    /// Paints about a new origin. Tint is multiplied into all that is painted there:
    /// the cheapest way to seat a finished thing in the light of another place.
    /// </summary>
    public static void At(this SKCanvas c, float x, float y, float scale, Action paint, float turn = 0, SKColor? tint = null)
    {
        using var layer = new SKPaint { ColorFilter = SKColorFilter.CreateLighting(tint ?? SKColors.White, SKColors.Black) };
        int keep = tint is null ? c.Save() : c.SaveLayer(layer);
        c.Translate(x, y);
        c.RotateDegrees(turn);
        c.Scale(scale);
        paint();
        c.RestoreToCount(keep);
    }

    /// <summary>Light in the air: falls off softly and only ever brightens.</summary>
    public static void Glow(this SKCanvas c, float x, float y, float radius, SKColor colour, float power, float flat = 1)
    {
        SKColor[] ring = [colour.Fade(power), colour.Fade(power * .55f), colour.Fade(power * .2f), colour.Fade(power * .05f), colour.Fade(0)];
        using var shader = SKShader.CreateRadialGradient(new(0, 0), radius, ring, [0, .18f, .42f, .7f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Screen, IsDither = true };
        int keep = c.Save();
        c.Translate(x, y);
        c.Scale(1, flat);
        c.DrawRect(-radius, -radius, radius * 2, radius * 2, paint);
        c.RestoreToCount(keep);
    }

    /// <summary>Mist: like a glow, but it covers.</summary>
    public static void Mist(this SKCanvas c, float x, float y, float rx, float ry, SKColor colour, float power)
    {
        using var shader = SKShader.CreateRadialGradient(new(0, 0), rx, [colour.Fade(power), colour.Fade(power * .6f), colour.Fade(power * .18f),
            colour.Fade(0)], [0, .35f, .7f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        int keep = c.Save();
        c.Translate(x, y);
        c.Scale(1, ry / rx);
        c.DrawRect(-rx, -rx, rx * 2, rx * 2, paint);
        c.RestoreToCount(keep);
    }

    /// <summary>
    /// The house look of a solid thing: dark line (heavier below), base tone, shade on the lower right,
    /// light on the upper left, and a thin rim from behind. Depth says how thick the thing feels.
    /// </summary>
    public static void Body(this SKCanvas c, SKPath p, Tones t, float depth = 6, float line = 3, SKColor? rim = null, float rimPower = .7f)
    {
        if (line > 0)
        {
            c.Stroke(p, Hue.Line, line * 2);
            c.Stroke(p.Moved(line * .25f, line * .5f), Hue.Line, line * 2);
        }
        c.Fill(p, t.Shade);
        int keep = c.Save();
        c.ClipPath(p, antialias: true);
        c.Soft(p.Moved(-depth * .7f, -depth), t.Base, depth * .22f);
        c.Soft(Lit(p, depth), t.Light.Fade(.85f), depth * .35f);
        if (rim is { } r)
        {
            c.ClipPath(p.Moved(-MathF.Max(1.2f, depth * .2f), MathF.Max(.5f, depth * .06f)), SKClipOperation.Difference, true);
            using var paint = new SKPaint { Color = r.Fade(rimPower) };
            c.DrawPaint(paint);
        }
        c.RestoreToCount(keep);
    }

    /// <summary>The part of a shape that catches the key light: itself, pushed towards the light and shrunk.</summary>
    static SKPath Lit(SKPath p, float depth)
    {
        SKRect b = p.Bounds;
        float sx = MathF.Max(.2f, 1 - depth * 3.4f / MathF.Max(b.Width, 1)), sy = MathF.Max(.2f, 1 - depth * 3.4f / MathF.Max(b.Height, 1));
        return p.With(SKMatrix.CreateScale(sx, sy, b.Left + b.Width * .22f, b.Top + b.Height * .18f));
    }

    /// <summary>Runs the painting inside a shape.</summary>
    public static void Inside(this SKCanvas c, SKPath p, Action paint)
    {
        int keep = c.Save();
        c.ClipPath(p, antialias: true);
        paint();
        c.RestoreToCount(keep);
    }

    /// <summary>One flat stroke of a broad brush, pointed at both ends.</summary>
    public static void Dab(this SKCanvas c, float x, float y, float half, float thick, SKColor colour) =>
        c.Fill(Shape.Round(x - half, y, x - half, y, x - half * .3f, y - thick, x + half * .4f, y - thick * .8f, x + half, y, x + half, y, x + half * .3f,
            y + thick * .8f, x - half * .4f, y + thick), colour);

    public static void Shadow(this SKCanvas c, float x, float y, float rx, float ry, float power = .5f) =>
        c.Soft(Shape.Oval(x, y, rx, ry), Hue.Line.Fade(power), MathF.Max(1, ry * .45f));
}
