namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>The canvas of one map with all that its land is painted in.</summary>
internal readonly record struct MapSite(SKCanvas C, Lighting Light, Flora Flora, int Page, bool Awake)
{
    public Tone Grass => Awake ? Flora.Grass : Flora.Asleep;

    public Tone Water => Awake ? Flora.Water : new(new(0xff8f86c4), new(0xff54508c), new(0xff3a3468));

    public Spot At(float x, float y, float size) => new(C, Light, x, y, size, (int)x, Awake, 0);

    /// <summary>The tone itself where the land is awake, or else mixed with the colours of the mist.</summary>
    public Tone In(Tone tone) => At(0, 0, 0).In(tone);

    public SKColor In(SKColor colour) => At(0, 0, 0).In(colour);
}

/// <summary>Something that stands on a land: its foot, how much room to either side it wants for itself, and how it is painted.</summary>
internal readonly record struct Landmark(float X, float Y, float Room, Action Paint);

/// <summary>How one land lies on the map: its outline, its road, its water and what stands there.</summary>
internal abstract class LandPlan
{
    protected static readonly Tone Bark = new(new(0xffb8808c), new(0xff5a3c64), new(0xff271a48));

    /// <summary>Where the stones of a page lie, in the order of its stages.</summary>
    public abstract SKPoint[] Stones { get; }

    /// <summary>The pieces of the land, from back to front.</summary>
    public virtual SKPath[] Plates { get; } = [Clod(640, 412, 586, 232)];

    /// <summary>Where nothing grows by itself.</summary>
    public virtual SKPath[] Bare => [];

    /// <summary>The most plants that grow by themselves, and their size.</summary>
    public virtual int Wooded => 190;

    public virtual float Growth => 64;

    /// <summary>What hangs from the land.</summary>
    protected virtual Tone Roots => Bark;

    public virtual void Behind(MapSite s) => Vines(s);

    public virtual void Lay(MapSite s, SKPath plate)
    {
        Underside(s, plate);
        Turf(s, plate);
        Fringe(s, plate);
    }

    /// <summary>Waters, fields and whatever else lies flat on the land.</summary>
    public virtual void Cover(MapSite s)
    {
    }

    public virtual void Road(MapSite s, SKPath road)
    {
        s.C.Stroke(road.Moved(0, 4), Hue.Night.Fade(.5f), 24);
        s.C.Stroke(road, new(0xff2f2450), 20);
        s.C.Stroke(road, new(0xff5a4a84), 12);
        s.C.Stroke(road.Moved(0, -2), new SKColor(0xff7a68a8).Fade(.5f), 4);
    }

    public abstract IEnumerable<Landmark> Landmarks(MapSite s);

    /// <summary>What stands so high that the road runs behind it.</summary>
    public virtual SKPath? Hides => null;

    /// <summary>Houses of the land's own kind.</summary>
    protected static IEnumerable<Landmark> Homes(MapSite s, params (float X, float Y, float Size)[] places) => places.Select(
        p => new Landmark(p.X, p.Y, p.Size * .6f, () =>
        {
            s.C.Shadow(p.X, p.Y, p.Size * .5f, p.Size * .1f, .5f);
            s.Flora.Home(s.At(p.X, p.Y, p.Size));
        }));

    /// <summary>Mushrooms, crystals, candles: whatever the land is known for.</summary>
    protected static IEnumerable<Landmark> Wonders(MapSite s, params (float X, float Y, float Size)[] places) =>
        places.Select(p => new Landmark(p.X, p.Y, p.Size * .5f, () => s.Flora.Wonder(s.At(p.X, p.Y, p.Size))));

    /// <summary>The road from one stone to another; both are counted from 1.</summary>
    public SKPath Stretch(int from, int to)
    {
        using SKPathMeasure measure = new(Shape.Through(false, Stones));
        return Shape.Build(b => measure.GetSegment(Of(from), Of(to), b, true));

        float Of(int stone) => Enumerable.Range(0, (int)measure.Length + 1).MinBy(
            d => measure.GetPosition(d, out var p) ? SKPoint.Distance(p, Stones[stone - 1]) : float.MaxValue);
    }

    /// <summary>A rounded, uneven piece of land.</summary>
    protected static SKPath Clod(float x, float y, float rx, float ry, float boxy = 2.6f, float uneven = .05f, int seed = 4)
    {
        var p = new SKPoint[36];
        for (var i = 0; i < 36; i++)
        {
            float a = i * MathF.Tau / 36, cos = MathF.Cos(a), sin = MathF.Sin(a),
                r = 1 + uneven * (Noise.At(i * .5f, 1, seed, 18) - .5f) * 2;
            r /= MathF.Pow(MathF.Pow(MathF.Abs(cos), boxy) + MathF.Pow(MathF.Abs(sin), boxy), 1 / boxy);
            p[i] = new(x + cos * rx * r, y + sin * ry * r);
        }

        return Shape.Through(true, p);
    }

    /// <summary>The land hangs from the great tree like all others.</summary>
    protected static void Vines(MapSite s)
    {
        foreach (var side in (int[])[-1, 1])
        {
            new Limb(X(660), -30, 36, X(618), 120, 30, X(560), 230, 26, X(500), 330, 40).Paint(s.C, Bark, s.Light, 3, .45f, 4 + side);
            new Limb(X(600), -30, 18, X(632), 110, 16, X(586), 220, 15, X(530), 340, 24).Paint(s.C, Bark, s.Light, 3, .45f, 7 + side);
            for (var i = 0; i < 9; i++)
            {
                Foliage.Leaf(
                    s.C, X(634 - i * i * .9f), 84 + i * 19, 26, 90 + (i % 2 == 0 ? 62 : -62),
                    i % 3 == 0 ? Flora.Asleep.Light : Flora.Asleep.Base);
            }

            float X(float fromMiddle) => 640 + side * fromMiddle;
        }
    }

    /// <summary>Roots that still hold their earth, along the whole front edge.</summary>
    protected void Underside(MapSite s, SKPath plate, float deep = 1)
    {
        var edge = plate.Bounds;
        foreach (var (p, _) in Edge(plate, 33).OrderBy(e => e.At.X))
        {
            float
                side = (p.X - edge.MidX) / edge.Width * 2, thin = 1 - .46f * MathF.Pow(side, 8), i = p.X,
                length = deep * (118 - 60 * side * side + 70 * Noise.Hash((int)i, 1, 3));
            new Limb(
                p.X, p.Y - 20, 74 * thin, p.X - side * 22, p.Y + length * .45f, 50, p.X - side * 64 + 24 * (Noise.Hash((int)i, 2, 3) - .5f),
                p.Y + length, 7)
                .Paint(s.C, Roots, s.Light, 3, .5f, (int)i);
        }
    }

    protected void Turf(MapSite s, SKPath top, int tufts = 420)
    {
        var c = s.C;
        var (low, high) = s.Awake ? s.Flora.Turf : (new SKColor(0xff463a6c), new(0xff6a5a92));
        c.Stroke(top, Hue.Line, 7);
        c.Fill(top, low.Mix(high, .4f));
        c.Inside(top, () =>
        {
            for (var gy = 0; gy < 22; gy++)
            {
                for (var gx = 0; gx < 42; gx++)
                {
                    float x = gx * 31 + 18 * Noise.Hash(gx, gy, 1), y = 160 + gy * 24 + 14 * Noise.Hash(gx, gy, 2);
                    if (top.Bounds.Inset(-40).Contains(x, y))
                    {
                        c.Soft(Shape.Pebble(x, y, 38, 18, gx + gy * 40), low.Mix(high, Noise.At(gx * .33f, gy * .45f, 9)).Fade(.8f), 5);
                    }
                }
            }

            for (var i = 0; i < tufts; i++)
            {
                Foliage.Grass(
                    c, 1280 * Noise.Hash(i, 1, 31), 190 + 450 * Noise.Hash(i, 2, 31), 8 + 5 * Noise.Hash(i, 3, 31), 3, s.Grass, i);
            }
        });
    }

    /// <summary>Grass hangs over the front edge.</summary>
    protected static void Fringe(MapSite s, SKPath rim, float size = 1)
    {
        var t = s.Grass;
        var edge = Edge(rim, 7, .1f);
        for (var pass = 0; pass < 2; pass++)
        {
            foreach (var (p, way) in edge)
            {
                float
                    n = Noise.Hash((int)(p.X * 3 + p.Y), 1, 1), turn = MathF.Atan2(way.Y + .5f, way.X) * 180 / MathF.PI + 40 * (n - .5f),
                    l = (14 + 18 * n) * (.5f + .5f * MathF.Min(1, way.Y * 2)) * size;
                if (pass == 0)
                {
                    Foliage.Leaf(s.C, p.X, p.Y - 6, l + 6, turn, Hue.Line);
                }
                else
                {
                    Foliage.Leaf(
                        s.C, p.X, p.Y - 5, l, turn, n > .8f ? t.Light.Mix(t.Base, .45f) : n > .35f ? t.Base : t.Base.Mix(t.Shade, .6f));
                }
            }
        }
    }

    /// <summary>Points along the front edge of a shape, each with the way that leads out of it.</summary>
    protected static List<(SKPoint At, SKPoint Out)> Edge(SKPath rim, float step, float front = .24f)
    {
        List<(SKPoint, SKPoint)> edge = [];
        using SKPathMeasure measure = new(rim);
        do
        {
            for (float d = 0; d < measure.Length; d += step)
            {
                measure.GetPositionAndTangent(d, out var p, out var along);
                SKPoint way = new(along.Y, -along.X);
                way = rim.Contains(p.X + way.X * 3, p.Y + way.Y * 3) ? new(-way.X, -way.Y) : way;
                if (way.Y > front)
                {
                    edge.Add((p, way));
                }
            }
        }
        while (measure.NextContour());
        return edge;
    }

    /// <summary>Still or running water with a lit bank.</summary>
    protected static void Water(MapSite s, SKPath water, int glints = 15, SKColor? bank = null)
    {
        var (c, t, r) = (s.C, s.Water, water.Bounds);
        c.Stroke(water, t.Shade.Mix(Hue.Line, .5f), 11);
        c.Stroke(water.Moved(0, -2), bank ?? s.Grass.Light.Mix(Hue.Heather, .3f), 5);
        c.Fill(water, Brush.Down(r.Top, r.Bottom, t.Light, t.Base, t.Shade));
        c.Inside(water, () =>
        {
            for (var i = 0; i < glints; i++)
            {
                float
                    x = r.Left + r.Width * Noise.Hash(i, 1, 6), y = r.Top + r.Height * Noise.Hash(i, 2, 6),
                    l = 12 + 22 * Noise.Hash(i, 3, 6);
                c.Stroke(Shape.Open(x - l, y, x, y - 2, x + l, y), SKColors.White.Fade(.4f), 2);
            }
        });
    }

    /// <summary>Water, or something else that flows, leaves over the front edge.</summary>
    protected static void Fall(MapSite s, float x, float y, float width, float deep = 106, Tone? flow = null)
    {
        var (c, t, foam) = (s.C, flow ?? s.Water, flow?.Light ?? SKColors.White);
        var half = width / 2;
        c.Fill(
            Shape.Round(
                x - half, y, x - half, y, x + half, y, x + half, y, x + half * 1.2f, y + deep * .43f, x + half * 1.1f, y + deep,
                x - half * 1.15f, y + deep, x - half * 1.2f, y + deep * .43f),
            Brush.Down(y - 4, y + deep, t.Light.Mix(foam, .5f), t.Base.Mix(t.Light, .4f), t.Base.Fade(.3f)));
        for (var i = 0; i < width / 10; i++)
        {
            var at = x - half + 6 + i * 10;
            c.Stroke(Shape.Open(at, y + 2, at - 1, y + deep * .45f, at - 2 + i, y + deep * .9f), foam.Fade(.5f), 3);
        }

        c.Mist(x, y + 2, half + 14, 9, foam, .8f);
    }

    /// <summary>A bridge of planks across whatever runs below the road, from one bank to the other.</summary>
    protected static void Planks(MapSite s, SKPoint from, SKPoint to, float wide = 40, Tone? wood = null)
    {
        var t = s.In(wood ?? new(new(0xfff0b880), new(0xffa8685a), new(0xff5a344c)));
        var way = to - from;
        var n = Math.Max(2, (int)(way.Length / 12));
        var turn = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
        for (var i = 0; i <= n; i++)
        {
            float k = i / (float)n, rise = 5 * MathF.Sin(k * MathF.PI), x = from.X + way.X * k, y = from.Y + way.Y * k - rise;
            var half = wide / 2 * (MathF.Abs(way.X) > MathF.Abs(way.Y) ? 1 : 1.1f);
            s.C.Body(Shape.Board(new(x - 5.5f, y - half, x + 5.5f, y + half), 3, i).Turned(turn, x, y), t, 3, 2);
        }
    }

    /// <summary>A band that ends where its line does, without round ends: the deck of a bridge.</summary>
    protected static void Deck(SKCanvas c, SKPath way, SKColor colour, float width)
    {
        using var pen = Ink.Pen(colour, width);
        pen.StrokeCap = SKStrokeCap.Butt;
        c.DrawPath(way, pen);
    }

    /// <summary>Points at even distances along a line.</summary>
    protected static SKPoint[] Evenly(SKPath line, int count)
    {
        using SKPathMeasure measure = new(line);
        return [.. Enumerable.Range(0, count).Select(i =>
            measure.GetPosition(measure.Length * i / (count - 1.001f), out var p) ? p : default)];
    }
}
