namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>Outlines as if cut by hand. Fixed ones are written as text, computed ones as numbers.</summary>
internal static class Shape
{
    /// <summary>A closed outline.</summary>
    public static SKPath Cut(Points points) => Curve(true, points.Read());

    /// <summary>An open line, to be stroked.</summary>
    public static SKPath Line(Points points) => Curve(false, points.Read());

    /// <summary>A band along "x,y,width" points: tails, locks of hair, flames, strokes of a blade.</summary>
    public static SKPath Ribbon(Points points) => new Limb(points).Outline();

    /// <summary>A closed outline through x, y, x, y, ... Naming a point twice makes a corner.</summary>
    public static SKPath Round(params ReadOnlySpan<float> xy) => Through(true, Pairs(xy));

    public static SKPath Open(params ReadOnlySpan<float> xy) => Through(false, Pairs(xy));

    public static SKPath Through(bool closed, params SKPoint[] points)
    {
        List<Knot> knots = [];
        foreach (var point in points)
        {
            if (knots.Count > 0 && knots[^1].At == point)
            {
                knots[^1] = new(point, Corner: true);
            }
            else
            {
                knots.Add(new(point));
            }
        }

        return Curve(closed, [.. knots]);
    }

    public static SKPath Curve(bool closed, Knot[] p)
    {
        var n = p.Length;
        return Build(b =>
        {
            b.MoveTo(p[0].At);
            for (var i = 0; i < (closed ? n : n - 1); i++)
            {
                var j = (i + 1) % n;
                SKPoint from = p[i].At, to = p[j].At, leave = Way(i), arrive = Way(j);

                // Handles as long as their own stretch: uneven points never overshoot.
                var reach = SKPoint.Distance(from, to) * .38f;
                b.CubicTo(from.X + leave.X * reach, from.Y + leave.Y * reach, to.X - arrive.X * reach, to.Y - arrive.Y * reach, to.X, to.Y);
            }

            if (closed)
            {
                b.Close();
            }
        });

        // The curve leaves a smooth point halfway between the ways to its neighbours; a corner keeps its handles in.
        SKPoint Way(int i) => p[i].Corner || (!closed && (i == 0 || i == n - 1))
            ? default
            : Unit(Unit(p[i].At - p[(i + n - 1) % n].At) + Unit(p[(i + 1) % n].At - p[i].At));
    }

    public static SKPath Poly(params ReadOnlySpan<float> xy)
    {
        var points = Pairs(xy);
        return Build(b => b.AddPoly(points, true));
    }

    public static SKPath Circle(float x, float y, float r) => Oval(x, y, r, r);

    public static SKPath Oval(float x, float y, float rx, float ry) => Build(b => b.AddOval(new SKRect(x - rx, y - ry, x + rx, y + ry)));

    /// <summary>A ring. The hole is given as a share of the whole.</summary>
    public static SKPath Ring(float x, float y, float rx, float ry, float hole) => Build(b =>
    {
        b.FillType = SKPathFillType.EvenOdd;
        b.AddOval(new SKRect(x - rx, y - ry, x + rx, y + ry));
        b.AddOval(new SKRect(x - rx * hole, y - ry * hole, x + rx * hole, y + ry * hole));
    });

    /// <summary>A star; <paramref name="uneven"/> shortens every other point.</summary>
    public static SKPath Star(float x, float y, float outer, float inner, int points, float uneven = 0, float turn = 0)
    {
        var at = new SKPoint[points * 2];
        for (var i = 0; i < at.Length; i++)
        {
            float
                a = i * MathF.PI / points - MathF.PI / 2 + turn * MathF.PI / 180,
                r = i % 2 == 1 ? inner : i % 4 == 2 ? outer * (1 - uneven) : outer;
            at[i] = new(x + r * MathF.Cos(a), y + r * MathF.Sin(a));
        }

        return Build(b => b.AddPoly(at, true));
    }

    /// <summary>An oval that looks cut by hand.</summary>
    public static SKPath Pebble(float x, float y, float rx, float ry, int seed, float uneven = .12f, int corners = 9)
    {
        var p = new SKPoint[corners];
        for (var i = 0; i < corners; i++)
        {
            float a = MathF.Tau * (i + .35f * Noise.Hash(i, 3, seed)) / corners, r = 1 - uneven + 2 * uneven * Noise.Hash(i, 7, seed);
            p[i] = new(x + rx * r * MathF.Cos(a), y + ry * r * MathF.Sin(a));
        }

        return Through(true, p);
    }

    /// <summary>A plain box with round corners, for holes and troughs.</summary>
    public static SKPath Box(SKRect r, float radius) => Build(b => b.AddRoundRect(r, radius, radius));

    /// <summary>A rounded board whose sides bow and whose corners differ a little, so that no edge looks ruled.</summary>
    public static SKPath Board(SKRect r, float corner, int seed = 1, float uneven = 1.5f)
    {
        corner = MathF.Min(corner, MathF.Min(r.Width, r.Height) / 2);
        float a = Corner(20), b = Corner(21), c = Corner(22), d = Corner(23), bow = uneven * .6f;
        const float k = 1 - .56f; // a quarter circle needs .55; a little more looks carved
        return Build(p =>
        {
            p.MoveTo(r.Left + a, r.Top + J(1));
            p.QuadTo(r.MidX + J(2) * 8, r.Top - bow + J(2), r.Right - b, r.Top + J(3));
            p.CubicTo(r.Right - b * k, r.Top + J(3), r.Right + J(4), r.Top + b * k, r.Right + J(4), r.Top + b);
            p.QuadTo(r.Right + bow + J(5), r.MidY, r.Right + J(6), r.Bottom - c);
            p.CubicTo(r.Right + J(6), r.Bottom - c * k, r.Right - c * k, r.Bottom + J(7), r.Right - c, r.Bottom + J(7));
            p.QuadTo(r.MidX + J(8) * 8, r.Bottom + bow + J(8), r.Left + d, r.Bottom + J(9));
            p.CubicTo(r.Left + d * k, r.Bottom + J(9), r.Left + J(10), r.Bottom - d * k, r.Left + J(10), r.Bottom - d);
            p.QuadTo(r.Left - bow + J(11), r.MidY, r.Left + J(12), r.Top + a);
            p.CubicTo(r.Left + J(12), r.Top + a * k, r.Left + a * k, r.Top + J(1), r.Left + a, r.Top + J(1));
            p.Close();
        });

        float J(int i) => (Noise.Hash(i, 1, seed) - .5f) * uneven;

        float Corner(int i) => corner * (1 + (Noise.Hash(i, 1, seed) - .5f) * .16f * MathF.Min(1, uneven));
    }

    public static SKPath Build(Action<SKPathBuilder> draw)
    {
        using var b = new SKPathBuilder();
        draw(b);
        return b.Detach();
    }

    public static SKPath Join(params ReadOnlySpan<SKPath> parts)
    {
        var all = parts[0].Simplify() ?? parts[0];
        for (var i = 1; i < parts.Length; i++)
        {
            all = all.And(parts[i]);
        }

        return all;
    }

    public static SKPath And(this SKPath a, SKPath b) => a.Op(b, SKPathOp.Union) ?? a;

    public static SKPath Without(this SKPath a, SKPath b) => a.Op(b, SKPathOp.Difference) ?? a;

    /// <summary>The body of a line: a strap, a cord, a branch.</summary>
    public static SKPath Thick(this SKPath line, float width)
    {
        using var pen = Ink.Pen(SKColors.Black, width);
        using var body = pen.GetFillPath(line);
        return body?.Simplify() ?? line;
    }

    public static SKPath Moved(this SKPath p, float dx, float dy) => p.With(SKMatrix.CreateTranslation(dx, dy));

    /// <summary>A copy in another place. It keeps its holes, which a plain copy of a path does not.</summary>
    public static SKPath With(this SKPath p, SKMatrix m) => Build(b =>
    {
        b.FillType = p.FillType;
        b.AddPath(p, m);
    });

    public static SKPath Turned(this SKPath p, float degrees, float x, float y) => p.With(SKMatrix.CreateRotationDegrees(degrees, x, y));

    public static SKRect Inset(this SKRect r, float by) => new(r.Left + by, r.Top + by, r.Right - by, r.Bottom - by);

    private static SKPoint[] Pairs(ReadOnlySpan<float> xy)
    {
        var p = new SKPoint[xy.Length / 2];
        for (var i = 0; i < p.Length; i++)
        {
            p[i] = new(xy[i * 2], xy[i * 2 + 1]);
        }

        return p;
    }

    private static SKPoint Unit(SKPoint p) => p.Length < .0001f ? default : new(p.X / p.Length, p.Y / p.Length);
}
