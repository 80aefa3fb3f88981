namespace Velmora.Art;

using System;
using System.Numerics;
using SkiaSharp;

/// <summary>Builders for hand-cut outlines.</summary>
internal static class Shape
{
    /// <summary>A smooth line through points given as x, y, x, y, ... Naming a point twice makes a corner.</summary>
    public static SKPath Curve(bool closed, params ReadOnlySpan<float> xy)
    {
        var p = new SKPoint[xy.Length / 2];
        for (int i = 0; i < p.Length; i++) p[i] = new(xy[i * 2], xy[i * 2 + 1]);
        return Through(closed, p);
    }

    public static SKPath Round(params ReadOnlySpan<float> xy) => Curve(true, xy);
    public static SKPath Open(params ReadOnlySpan<float> xy) => Curve(false, xy);

    public static SKPath Through(bool closed, params SKPoint[] points)
    {
        var p = new List<SKPoint>();
        var corner = new List<bool>();
        foreach (SKPoint q in points)
            if (p.Count > 0 && p[^1] == q) corner[^1] = true;
            else { p.Add(q); corner.Add(false); }
        int n = p.Count;
        using var b = new SKPathBuilder();
        b.MoveTo(p[0]);
        for (int i = 0; i < (closed ? n : n - 1); i++)
        {
            int next = (i + 1) % n;
            SKPoint from = p[i], to = p[next];
            SKPoint before = closed ? p[(i + n - 1) % n] : p[Math.Max(i - 1, 0)], after = closed ? p[(i + 2) % n] : p[Math.Min(i + 2, n - 1)];
            SKPoint leave = corner[i] ? to - from : new((to.X - before.X) / 2, (to.Y - before.Y) / 2);
            SKPoint arrive = corner[next] ? to - from : new((after.X - from.X) / 2, (after.Y - from.Y) / 2);
            b.CubicTo(from.X + leave.X / 3, from.Y + leave.Y / 3, to.X - arrive.X / 3, to.Y - arrive.Y / 3, to.X, to.Y);
        }
        if (closed) b.Close();
        return b.Detach();
    }

    public static SKPath Poly(params ReadOnlySpan<float> xy)
    {
        using var b = new SKPathBuilder();
        b.MoveTo(xy[0], xy[1]);
        for (int i = 2; i < xy.Length; i += 2) b.LineTo(xy[i], xy[i + 1]);
        b.Close();
        return b.Detach();
    }

    public static SKPath Circle(float x, float y, float r) => Oval(x, y, r, r);

    public static SKPath Oval(float x, float y, float rx, float ry)
    {
        using var b = new SKPathBuilder();
        b.AddOval(new SKRect(x - rx, y - ry, x + rx, y + ry));
        return b.Detach();
    }

    /// <summary>An oval that looks cut by hand.</summary>
    public static SKPath Pebble(float x, float y, float rx, float ry, int seed, float uneven = .12f, int corners = 9)
    {
        var p = new SKPoint[corners];
        for (int i = 0; i < corners; i++)
        {
            float a = MathF.Tau * (i + .35f * Noise.Hash(i, 3, seed)) / corners;
            float r = 1 - uneven + 2 * uneven * Noise.Hash(i, 7, seed);
            p[i] = new(x + rx * r * MathF.Cos(a), y + ry * r * MathF.Sin(a));
        }
        return Through(true, p);
    }

    /// <summary>A rounded box whose sides bulge and lean a little, like sawn wood.</summary>
    public static SKPath Board(SKRect r, float corner, int seed = 1, float uneven = 1.5f)
    {
        float J(int i) => (Noise.Hash(i, 1, seed) - .5f) * 2 * uneven;
        using var b = new SKPathBuilder();
        float l = r.Left, t = r.Top, w = r.Right, h = r.Bottom, k = corner * .42f;
        b.MoveTo(l + corner, t + J(1));
        b.QuadTo(r.MidX, t + J(2) - uneven * .6f, w - corner, t + J(3));
        b.CubicTo(w - k, t + J(3), w + J(4), t + k, w + J(4), t + corner);
        b.QuadTo(w + J(5) + uneven * .6f, r.MidY, w + J(6), h - corner);
        b.CubicTo(w + J(6), h - k, w - k, h + J(7), w - corner, h + J(7));
        b.QuadTo(r.MidX, h + J(8) + uneven * .6f, l + corner, h + J(9));
        b.CubicTo(l + k, h + J(9), l + J(10), h - k, l + J(10), h - corner);
        b.QuadTo(l + J(11) - uneven * .6f, r.MidY, l + J(12), t + corner);
        b.CubicTo(l + J(12), t + k, l + k, t + J(1), l + corner, t + J(1));
        b.Close();
        return b.Detach();
    }

    public static SKPath Join(params ReadOnlySpan<SKPath> parts)
    {
        SKPath all = parts[0].Simplify() ?? parts[0];
        for (int i = 1; i < parts.Length; i++) all = all.Op(parts[i], SKPathOp.Union) ?? all;
        return all;
    }

    public static SKPath Moved(this SKPath p, float dx, float dy) => p.With(SKMatrix.CreateTranslation(dx, dy));

    public static SKPath With(this SKPath p, SKMatrix m)
    {
        using var b = new SKPathBuilder { FillType = p.FillType };
        b.AddPath(p, m);
        return b.Detach();
    }

    public static SKPath Turned(this SKPath p, float degrees, float x, float y) => p.With(SKMatrix.CreateRotationDegrees(degrees, x, y));
}
