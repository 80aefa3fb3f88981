namespace Velmora.Engine;

using SkiaSharp;

/// <summary>
/// The part of an image where there is something to see. Much of a glowing sword is air, which takes as long to paint as the sword.
/// </summary>
internal sealed record SeenPart(SKRectI Bounds, bool ReachesRim)
{
    private const byte Faint = 2;

    public static SeenPart Find(SKImage image)
    {
        var whole = new SKRectI(0, 0, image.Width, image.Height);
        using var pixels = image.PeekPixels();
        if (pixels is not { BytesPerPixel: 4 })
        {
            return new(whole, true);
        }

        var left = whole.Right;
        var top = whole.Bottom;
        var right = 0;
        var bottom = 0;
        for (var y = 0; y < whole.Bottom; y++)
        {
            var row = pixels.GetPixelSpan().Slice(y * pixels.RowBytes, whole.Right * 4);
            var first = 0;
            var last = whole.Right;
            while (first < last && row[(first * 4) + 3] < Faint)
            {
                first++;
            }

            while (last > first && row[(last * 4) - 1] < Faint)
            {
                last--;
            }

            if (first < last)
            {
                left = Math.Min(left, first);
                top = Math.Min(top, y);
                right = Math.Max(right, last);
                bottom = y + 1;
            }
        }

        // One empty pixel all around lets the edge fade.
        var bounds = SKRectI.Intersect(whole, new(left - 1, top - 1, right + 1, bottom + 1));
        return right == 0
            ? new(new(0, 0, 1, 1), false)
            : new(bounds, left == 0 || top == 0 || right == whole.Right || bottom == whole.Bottom);
    }

    /// <summary>Leaves out the air, of the image and of the place where it is painted.</summary>
    public (SKRect From, SKRect To) Cut(SKRect from, SKRect to)
    {
        var x = to.Width / from.Width;
        var y = to.Height / from.Height;
        return (Bounds, new(
            to.Left + (Bounds.Left * x), to.Top + (Bounds.Top * y), to.Left + (Bounds.Right * x), to.Top + (Bounds.Bottom * y)));
    }
}
