namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>
/// Paints figures as if they were one body: a thick line runs around the silhouette, thin ones remain inside, and one light falls
/// on all parts. Each part keeps its share of that when it turns later.
/// </summary>
internal static class FigurePainter
{
    private const float InnerLine = 3, OuterLine = 6.4f;

    private static readonly SKColor
        Warm = Hue.Hex("ffdca0").Fade(.75f), Even = Hue.Hex("a08890").Fade(.3f), Cold = Hue.Hex("2c1c66").Fade(.8f);

    /// <summary>The whole figure at rest, for portraits and plans.</summary>
    public static void Paint(this Figure figure, SKCanvas c)
    {
        foreach (var layer in figure.Layers.Where(layer => layer.HasLine))
        {
            PaintLine(c, layer.Variants[string.Empty]);
        }

        foreach (var layer in figure.Layers)
        {
            figure.Paint(c, layer, layer.Variants[string.Empty]);
        }
    }

    public static void Paint(this Figure figure, SKCanvas c, Layer layer, List<Piece> pieces)
    {
        foreach (var piece in pieces)
        {
            c.In(piece.At, () =>
            {
                if (piece.Shape is { } shape)
                {
                    c.Stroke(shape, Hue.Line, InnerLine / Size(piece.At));
                }

                piece.Paint(c);
            });
        }

        if (layer.HasLine)
        {
            Dusk(c, figure.Bounds, pieces);
            Rim(c, figure, pieces);
        }
    }

    /// <summary>
    /// Paints the outline, which lies under the whole figure. It is filled, so that an open joint shows dark and no background.
    /// </summary>
    public static void PaintLine(SKCanvas c, List<Piece> pieces)
    {
        // The second stroke is moved away from the light: the line swells there as if a brush had drawn it.
        foreach (var aside in (float[])[0, 1.5f])
        {
            c.Save();
            c.Translate(.61f * aside, .79f * aside);
            EachShape(c, pieces, (shape, size) =>
            {
                using var pen = Ink.Pen(Hue.Line, OuterLine / size);
                pen.Style = SKPaintStyle.StrokeAndFill;
                c.DrawPath(shape, pen);
            });
            c.Restore();
        }
    }

    // Every part has its own three tones; one slope of light over all of them makes them one body again.
    private static void Dusk(SKCanvas c, SKRect body, List<Piece> pieces) => Veil(c, pieces, SKBlendMode.SoftLight, () =>
    {
        var reach = MathF.Max(body.Width, body.Height) * .52f;
        using var slope = Ink.Slope(
            new(body.MidX - reach * .61f, body.MidY - reach * .79f),
            new(body.MidX + reach * .61f, body.MidY + reach * .79f), Warm, Even, Cold)
            .In(SKBlendMode.SrcIn);
        c.DrawPaint(slope);
    });

    // Light from behind: the whole silhouette minus itself, moved aside. Parts in front of others get no rim of their own.
    private static void Rim(SKCanvas c, Figure figure, List<Piece> pieces) => Veil(c, pieces, SKBlendMode.Screen, () =>
    {
        using (var lit = Ink.Fill(Hue.Hex("ffc98a").Fade(.85f), 0, SKBlendMode.SrcIn))
        {
            c.DrawPaint(lit);
        }

        c.Translate(-2.6f, 1.1f);
        using var cut = Ink.Fill(SKColors.White, 0, SKBlendMode.DstOut);
        EachShape(c, figure.Layers.SelectMany(layer => layer.Variants[string.Empty]), (shape, _) => c.DrawPath(shape, cut));
    });

    // A layer that holds the white silhouette; what the caller makes of it is laid over the parts.
    private static void Veil(SKCanvas c, List<Piece> pieces, SKBlendMode mode, Action body)
    {
        using var over = new SKPaint { BlendMode = mode };
        using var white = Ink.Fill(SKColors.White);
        var area = pieces.Select(piece => piece.Bounds).Aggregate(SKRect.Union);
        area.Inflate(3, 3);
        var keep = c.SaveLayer(area, over);
        EachShape(c, pieces, (shape, _) => c.DrawPath(shape, white));
        body();
        c.RestoreToCount(keep);
    }

    private static void EachShape(SKCanvas c, IEnumerable<Piece> pieces, Action<SKPath, float> draw)
    {
        foreach (var piece in pieces)
        {
            if (piece.Shape is { } shape)
            {
                c.In(piece.At, () => draw(shape, Size(piece.At)));
            }
        }
    }

    private static void In(this SKCanvas c, SKMatrix place, Action paint)
    {
        c.Save();
        c.Concat(place);
        paint();
        c.Restore();
    }

    /// <summary>A part may be scaled, its line may not: one figure, one pen.</summary>
    private static float Size(SKMatrix m) => MathF.Sqrt(MathF.Abs(m.ScaleX * m.ScaleY - m.SkewX * m.SkewY));
}
