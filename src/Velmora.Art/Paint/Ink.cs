namespace Velmora.Art;

using SkiaSharp;

/// <summary>What things are painted with.</summary>
internal static class Ink
{
    public static SKPaint Fill(SKColor colour, float blur = 0, SKBlendMode mode = SKBlendMode.SrcOver) => new()
    {
        Color = colour, IsAntialias = true, BlendMode = mode,
        MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
    };

    public static SKPaint Pen(SKColor colour, float width, float blur = 0, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        var pen = Fill(colour, blur, mode);
        pen.Style = SKPaintStyle.Stroke;
        pen.StrokeWidth = width;
        pen.StrokeCap = SKStrokeCap.Round;
        pen.StrokeJoin = SKStrokeJoin.Round;
        return pen;
    }

    /// <summary>Colours along a line, evenly spaced unless their places are given.</summary>
    public static SKPaint Slope(SKPoint from, SKPoint to, SKColor[] colours, float[]? places = null) =>
        Of(SKShader.CreateLinearGradient(from, to, colours, places, SKShaderTileMode.Clamp));

    public static SKPaint Slope(SKPoint from, SKPoint to, params SKColor[] colours) => Slope(from, to, colours, null);

    public static SKPaint Down(SKRect r, params SKColor[] colours) => Slope(new(r.MidX, r.Top), new(r.MidX, r.Bottom), colours);

    /// <summary>Colours around a point.</summary>
    public static SKPaint Pool(float x, float y, float radius, SKColor[] colours, float[]? places = null) =>
        Of(SKShader.CreateRadialGradient(new(x, y), radius, colours, places, SKShaderTileMode.Clamp));

    public static SKPaint Pool(float x, float y, float radius, params SKColor[] colours) => Pool(x, y, radius, colours, null);

    /// <summary>Long slopes show steps without dither.</summary>
    public static SKPaint Of(SKShader shader) => new() { Shader = shader, IsAntialias = true, IsDither = true };

    public static SKPaint In(this SKPaint paint, SKBlendMode mode)
    {
        paint.BlendMode = mode;
        return paint;
    }
}
