namespace Velmora.Art;

using System;
using System.Numerics;
using SkiaSharp;

/// <summary>A root, trunk, branch, rope or letter stroke: a line with a changing width that is lit like a round thing.</summary>
internal sealed class Limb
{
    private readonly SKPoint[] _spine;
    private readonly float[] _half;

    /// <summary>Joints are x, y, width triples; the line runs smoothly through them.</summary>
    public Limb(params ReadOnlySpan<float> joints) : this(false, joints)
    {
    }

    public Limb(Points joints) : this([.. joints.Read().SelectMany(k => (float[])[k.At.X, k.At.Y, k.Width])])
    {
    }

    /// <summary>A sawn limb ends flat.</summary>
    public Limb(bool sawn, ReadOnlySpan<float> joints)
    {
        var n = joints.Length / 3;
        const int steps = 14;
        var points = new List<SKPoint>();
        var widths = new List<float>();
        for (var i = 0; i < n - 1; i++)
        {
            int a = Math.Max(i - 1, 0), b = i, d = i + 1, e = Math.Min(i + 2, n - 1);
            for (var s = 0; s < steps || (i == n - 2 && s == steps); s++)
            {
                var t = s / (float)steps;
                points.Add(new(Through(joints, a, b, d, e, 0, t), Through(joints, a, b, d, e, 1, t)));
                widths.Add(MathF.Max(.1f, Through(joints, a, b, d, e, 2, t)) / 2);
            }
        }
        if (!sawn)
        {
            RoundOff(points, widths, true);
            RoundOff(points, widths, false);
        }
        _spine = [.. points];
        _half = [.. widths];
    }

    /// <summary>A limb moved to another place. A negative width factor mirrors it.</summary>
    public static Limb Placed(float[] joints, float x, float y, float sx = 1)
    {
        float[] p = [.. joints];
        for (var i = 0; i < p.Length; i += 3)
        {
            p[i] = x + p[i] * sx;
            p[i + 1] = y + p[i + 1] * MathF.Abs(sx);
            p[i + 2] *= MathF.Abs(sx);
        }
        return new Limb(p);
    }

    /// <summary>Lets the line run out in a half circle, as part of the body, so that the end is lit like the rest.</summary>
    private static void RoundOff(List<SKPoint> points, List<float> widths, bool first)
    {
        int end = first ? 0 : points.Count - 1, inner = first ? 1 : points.Count - 2;
        SKPoint tip = points[end], d = tip - points[inner];
        float l = MathF.Max(.001f, d.Length), w = widths[end];
        for (var i = 1; i <= 6; i++)
        {
            float a = MathF.PI / 2 * i / 6, ahead = MathF.Sin(a) * w / l, half = MathF.Max(.05f, MathF.Cos(a) * w);
            points.Insert(first ? 0 : points.Count, new(tip.X + d.X * ahead, tip.Y + d.Y * ahead));
            widths.Insert(first ? 0 : widths.Count, half);
        }
    }

    private static float Through(ReadOnlySpan<float> j, int a, int b, int c, int d, int k, float t)
    {
        float p0 = j[a * 3 + k], p1 = j[b * 3 + k], p2 = j[c * 3 + k], p3 = j[d * 3 + k];
        return .5f * (2 * p1 + (p2 - p0) * t + (2 * p0 - 5 * p1 + 4 * p2 - p3) * t * t + (3 * p1 - p0 - 3 * p2 + p3) * t * t * t);
    }

    private SKPoint Normal(int i)
    {
        SKPoint a = _spine[Math.Max(i - 1, 0)], b = _spine[Math.Min(i + 1, _spine.Length - 1)];
        float dx = b.X - a.X, dy = b.Y - a.Y, l = MathF.Max(.001f, MathF.Sqrt(dx * dx + dy * dy));
        return new(-dy / l, dx / l);
    }

    /// <summary>A point on the limb: t along it, across from -1 to 1.</summary>
    public SKPoint At(float t, float across = 0)
    {
        var f = Math.Clamp(t, 0, 1) * (_spine.Length - 1);
        var i = Math.Min((int)f, _spine.Length - 2);
        var r = f - i;
        SKPoint n = Normal(i), m = Normal(i + 1);
        var w = across * Noise.Lerp(_half[i], _half[i + 1], r);
        return new(
            Noise.Lerp(_spine[i].X, _spine[i + 1].X, r) + Noise.Lerp(n.X, m.X, r) * w,
            Noise.Lerp(_spine[i].Y, _spine[i + 1].Y, r) + Noise.Lerp(n.Y, m.Y, r) * w);
    }

    public SKPath Outline(float grow = 0)
    {
        var n = _spine.Length;
        using var b = new SKPathBuilder();
        for (var i = 0; i < n; i++)
        {
            var m = Normal(i);
            SKPoint p = new(_spine[i].X + m.X * (_half[i] + grow), _spine[i].Y + m.Y * (_half[i] + grow));
            if (i == 0)
            {
                b.MoveTo(p);
            }
            else
            {
                b.LineTo(p);
            }
        }
        for (var i = n - 1; i >= 0; i--)
        {
            var m = Normal(i);
            b.LineTo(_spine[i].X - m.X * (_half[i] + grow), _spine[i].Y - m.Y * (_half[i] + grow));
        }
        b.Close();
        return b.Detach();
    }

    /// <summary>Paints the limb as a round, streaky, lit body. Bark sets how strongly the streaks bite.</summary>
    public void Paint(SKCanvas c, Tone tones, Lighting light, float line = 3, float bark = .35f, int seed = 1, float air = 0)
    {
        if (line > 0)
        {
            c.Fill(Outline(line), Hue.Line.Mix(light.Air, air));
        }

        const int columns = 22;
        var at = new SKPoint[_spine.Length * columns];
        var tint = new SKColor[at.Length];
        float run = 0;
        for (var i = 0; i < _spine.Length; i++)
        {
            if (i > 0)
            {
                run += SKPoint.Distance(_spine[i], _spine[i - 1]);
            }

            var m = Normal(i);
            for (var j = 0; j < columns; j++)
            {
                // Even steps around the tube, not across it: the edges turn away fastest and need the most colours.
                var across = MathF.Sin((j / (columns - 1f) - .5f) * MathF.PI);
                SKPoint p = new(_spine[i].X + m.X * across * _half[i], _spine[i].Y + m.Y * across * _half[i]);
                Vector3 normal = new(m.X * across, m.Y * across, MathF.Sqrt(MathF.Max(0, 1 - across * across)));
                at[i * columns + j] = p;
                tint[i * columns + j] = light.Shade(tones, p.X, p.Y, normal, Streak(across, run, seed) * bark, air);
            }
        }
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        c.Inside(
            Outline(),
            () => c.DrawVertices(SKVertexMode.Triangles, at, null, tint, SKBlendMode.Modulate, Triangles(_spine.Length, columns), paint));
    }

    /// <summary>Noise drawn out along the limb. It shifts the light, so the tones meet in torn edges like brushwork.</summary>
    private static float Streak(float across, float run, int seed)
    {
        var twist = across * 1.2f + MathF.Sin(run / 130 + seed) * .25f;
        return (Noise.At(twist * 7 + 50, run / 75, seed) - .5f) * 1.5f + (Noise.At(twist * 15 + 50, run / 34, seed + 9) - .5f) * .8f;
    }

    /// <summary>Moss lies like a blanket wherever the limb looks up: round bumps above, short drips below.</summary>
    public void Overgrow(SKCanvas c, Tone moss, int seed, float line = 2)
    {
        var first = -1;
        float run = 0;
        for (var i = 1; i < _spine.Length; i++)
        {
            run += SKPoint.Distance(_spine[i], _spine[i - 1]);
            var lies = i < _spine.Length - 8 && MathF.Abs(Normal(i).Y) > .6f && _half[i] > 4.5f
                && MathF.Sin(run * .02f + seed * 1.7f) + .9f * MathF.Sin(run * .047f + seed * 3.4f) > .05f;
            if (lies && first < 0)
            {
                first = i;
            }

            if (lies || first < 0)
            {
                continue;
            }

            if (i - first > 3)
            {
                Blanket(c, first, i, moss, seed, line);
            }

            first = -1;
        }
    }

    private void Blanket(SKCanvas c, int from, int to, Tone moss, int seed, float line)
    {
        SKPoint Edge(float i, float rise)
        {
            var at = (int)i;
            float up = Normal(at).Y > 0 ? -1 : 1, thin = MathF.Sqrt(MathF.Sin(MathF.PI * Math.Clamp((i - from) / (to - from), .02f, .98f)));
            return At(i / (_spine.Length - 1), up * (1 + rise * thin / _half[at]));
        }
        // A flat back, and every third drip hangs lower than the others.
        var points = new List<SKPoint>();
        float size = MathF.Min(1, _half[(from + to) / 2] / 14), length = MathF.Max(20, SKPoint.Distance(_spine[from], _spine[to]));
        var step = (to - from) * (6 + 6 * size) / length;
        var bump = seed;
        for (float i = from; i <= to; i += step * 1.6f)
        {
            points.Add(Edge(i, (2 + 4 * Noise.Hash(bump++, 1, seed)) * size));
        }

        for (float i = to; i >= from; i -= step)
        {
            points.Add(Edge(i, -(bump++ % 2 == 0 ? 8 : bump % 3 == 0 ? 22 : 13 + 4 * Noise.Hash(bump, 2, seed)) * size));
        }

        c.Body(Shape.Through(true, [.. points]), moss, 4 * size + 1, line * size);
    }

    private static ushort[] Triangles(int rows, int columns)
    {
        var order = new List<ushort>();
        for (var i = 0; i < rows - 1; i++)
        {
            for (var j = 0; j < columns - 1; j++)
            {
                int a = i * columns + j, below = a + columns;
                order.AddRange([(ushort)a, (ushort)(a + 1), (ushort)below, (ushort)(a + 1), (ushort)(below + 1), (ushort)below]);
            }
        }

        return [.. order];
    }

    /// <summary>A thin tapered groove that follows the limb.</summary>
    public SKPath Groove(float from, float to, float across, float width, int seed)
    {
        const int n = 18;
        var left = new List<SKPoint>();
        var right = new List<SKPoint>();
        for (var i = 0; i <= n; i++)
        {
            float s = i / (float)n, t = Noise.Lerp(from, to, s);
            var sway = across + (Noise.At(t * 14, seed, seed) - .5f) * .3f;
            SKPoint p = At(t, sway), q = At(t, sway + .02f);
            float dx = q.X - p.X, dy = q.Y - p.Y, l = MathF.Max(.0001f, MathF.Sqrt(dx * dx + dy * dy));
            var w = width * MathF.Sin(MathF.PI * MathF.Min(1, s * 1.04f)) / 2;
            left.Add(new(p.X + dx / l * w, p.Y + dy / l * w));
            right.Add(new(p.X - dx / l * w, p.Y - dy / l * w));
        }
        right.Reverse();
        return Shape.Through(true, [.. left, .. right]);
    }

    /// <summary>Cuts a few dark grooves, each with a lit lower lip, so that wood looks carved and not airbrushed.</summary>
    public void Carve(SKCanvas c, int count, SKColor dark, SKColor lip, float width, int seed)
    {
        for (var i = 0; i < count; i++)
        {
            float from = Noise.Hash(i, 1, seed) * .85f, to = MathF.Min(1, from + .1f + Noise.Hash(i, 2, seed) * .25f);
            var across = (Noise.Hash(i, 3, seed) - .5f) * 1.5f;
            var groove = Groove(from, to, across, width * (.6f + Noise.Hash(i, 4, seed)), seed + i);
            c.Fill(groove.Moved(width * .45f, width * .3f), lip);
            c.Fill(groove, dark);
        }
    }
}
