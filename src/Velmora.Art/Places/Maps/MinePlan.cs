namespace Velmora.Art;

using SkiaSharp;

/// <summary>Rails run around two pits and cross themselves on a trestle; out of the larger pit grows what all dig for.</summary>
internal sealed class MinePlan : LandPlan
{
    private static readonly Tone
        Timber = new(new(0xfff0b080), new(0xff9a6254), new(0xff482844)), Steel = new(new(0xffdcd8f8), new(0xff9a94c8), new(0xff4a4478));

    public override SKPoint[] Stones { get; } =
    [
        new(144, 506), new(236, 584), new(356, 612), new(476, 584), new(562, 506), new(716, 350), new(802, 268), new(918, 232),
        new(1040, 252), new(1126, 336), new(1140, 440), new(1070, 542), new(952, 594), new(824, 584), new(718, 506), new(562, 350),
        new(466, 262), new(344, 234), new(224, 270), new(300, 404),
    ];

    public override SKPath[] Bare { get; } = [Shape.Oval(940, 420, 166, 96), Shape.Oval(300, 420, 150, 80), Shape.Oval(640, 430, 70, 80)];

    public override SKPath[] Plates { get; } = [Clod(640, 414, 566, 226, 3f, .07f, 12)];

    public override int Wooded => 120;

    protected override Tone Roots => new(new(0xff8f84b8), new(0xff453c74), new(0xff1f1844));

    public override void Cover(MapSite s) => Pit(s, 940, 424, 132, 62);

    /// <summary>A hole in steps, with light at its bottom.</summary>
    private static void Pit(MapSite s, float x, float y, float rx, float ry)
    {
        var (wall, ledge) = (s.In(new SKColor(0xff2c2558)), s.In(new SKColor(0xff7a70b4)));
        for (var i = 0; i < 3; i++)
        {
            float k = 1 - i * .24f, down = i * 13;
            var hole = Shape.Pebble(x, y + down, rx * k, ry * k, 3, .04f, 14);
            s.C.Stroke(hole, Hue.Line, 6);
            s.C.Fill(hole, wall.Mix(Hue.Night, .5f), wall);
            s.C.Inside(hole, () =>
            {
                var floor = Shape.Pebble(x, y + down + 14, rx * k * .97f, ry * k * .97f, 3, .04f, 14);
                s.C.Fill(floor, ledge.Mix(wall, i * .3f), ledge.Mix(wall, .2f + i * .3f));
                s.C.Stroke(floor, ledge.Mix(SKColors.White, .35f).Fade(.6f), 2.4f);
            });
        }

        s.C.Glow(x, y + 36, rx, s.In(new SKColor(0xff6fe0ff)), s.Awake ? .7f : .25f, .5f);
    }

    public override void Road(MapSite s, SKPath road)
    {
        s.C.Stroke(road.Moved(0, 4), Hue.Night.Fade(.5f), 30);
        s.C.Stroke(road, s.In(new SKColor(0xff3a3266)), 27);
        Rails(s, road);
    }

    private static void Rails(MapSite s, SKPath road)
    {
        using SKPathMeasure measure = new(road);
        List<SKPoint> left = [], right = [];
        var wood = s.In(Timber);
        for (float d = 0; d < measure.Length; d += 6)
        {
            measure.GetPositionAndTangent(d, out var p, out var way);
            SKPoint side = new(-way.Y, way.X);
            left.Add(new(p.X - side.X * 7, p.Y - side.Y * 7));
            right.Add(new(p.X + side.X * 7, p.Y + side.Y * 7));
            if ((int)(d / 6) % 3 == 0)
            {
                var sleeper = Shape.Open(p.X - side.X * 13, p.Y - side.Y * 13, p.X + side.X * 13, p.Y + side.Y * 13);
                s.C.Stroke(sleeper, Hue.Line, 9);
                s.C.Stroke(sleeper, wood.Base, 5.5f);
            }
        }

        foreach (var rail in (SKPoint[][])[[.. left], [.. right]])
        {
            s.C.Cord(Shape.Through(false, rail), s.In(Steel).Base, 2.6f, 5.5f);
        }
    }

    public override IEnumerable<Landmark> Landmarks(MapSite s)
    {
        yield return new(640, 0, 0, () => Trestle(s));
        yield return new(1044, 430, 0, () => Hoist(s, 1044, 430));
        yield return new(936, 466, 0, () => Heart(s, 936, 462));
        yield return new(330, 330, 40, () => Cart(s, 330, 322));
        yield return new(420, 520, 40, () => Cart(s, 420, 520));
        foreach (var thing in (Landmark[])
            [
                .. Homes(s, (488, 430, 62), (600, 590, 50), (1190, 420, 50), (284, 524, 58), (660, 270, 52)),
                .. Wonders(s, (430, 330, 44), (800, 470, 44), (200, 460, 40), (700, 590, 44)),
            ])
        {
            yield return thing;
        }
    }

    /// <summary>The later road goes over the earlier one.</summary>
    private void Trestle(MapSite s)
    {
        var (c, wood, bridge) = (s.C, s.In(Timber), Stretch(15, 16));
        using SKPathMeasure measure = new(bridge);
        c.Stroke(bridge.Moved(-6, 26), Hue.Night.Fade(.5f), 30, 4);
        foreach (var k in (float[])[.2f, .36f, .64f, .8f])
        {
            measure.GetPosition(measure.Length * k, out var p);
            c.Cord(Shape.Open(p.X - 17, p.Y + 10, p.X - 21, p.Y + 42), wood.Base, 6, 11);
            c.Cord(Shape.Open(p.X + 13, p.Y, p.X + 15, p.Y + 34), wood.Base, 6, 11);
            c.Cord(Shape.Open(p.X - 21, p.Y + 34, p.X + 14, p.Y + 10), wood.Light, 3.5f, 7);
        }

        Deck(c, bridge, Hue.Line, 46);
        Deck(c, bridge, wood.Light, 40);
        Deck(c, bridge, wood.Shade, 30);
        Rails(s, bridge);
    }

    /// <summary>A crystal as tall as a house.</summary>
    private static void Heart(MapSite s, float x, float y)
    {
        s.C.Glow(x, y - 90, 230, s.In(new SKColor(0xff7fe0ff)), s.Awake ? .7f : .25f);
        foreach (var (dx, w, h, lean, colour) in ((float, float, float, float, uint)[])
            [
                (-34, 34, 130, -.24f, 0xffa98cf5), (40, 36, 120, .26f, 0xff7fb4f5), (4, 58, 196, .02f, 0xff8fe4ff), (-30, 24, 66, -.4f,
                0xff7fd8f5), (46, 22, 60, .5f, 0xffc08cf5), (12, 26, 84, .16f, 0xffb8f4ff),
            ])
        {
            Props.Crystal(s.C, x + dx, y, w, h, lean, s.In(new SKColor(colour)));
        }

        foreach (var (dx, w) in ((float, float)[])[(-58, 34), (-26, 40), (14, 46), (52, 36)])
        {
            Props.Rock(s.C, x + dx, y + 9, w, w * .6f, s.In(Props.Stone), (int)w, 2.4f);
        }
    }

    /// <summary>A frame with a wheel; its rope hangs into the pit.</summary>
    private static void Hoist(MapSite s, float x, float y)
    {
        var wood = s.In(Timber);
        s.C.Cord(Shape.Open(x - 30, y - 100, x - 34, y + 10), new(0xffc9a07a), 2.4f, 5);
        foreach (var (a, b) in ((float, float)[])[(-26, -6), (44, 8), (10, 0)])
        {
            s.C.Cord(Shape.Open(x + a, y + 8, x + b, y - 104), wood.Base, 7, 12);
        }

        s.C.Cord(Shape.Open(x - 18, y - 36, x + 34, y - 36), wood.Light, 5, 10);
        s.C.Stroke(Shape.Circle(x - 6, y - 106, 20), Hue.Line, 12);
        s.C.Stroke(Shape.Circle(x - 6, y - 106, 20), s.In(Tone.Brass).Base, 6);
        for (var i = 0; i < 3; i++)
        {
            s.C.Stroke(Shape.Open(x - 6, y - 125, x - 6, y - 87).Turned(i * 60, x - 6, y - 106), s.In(Tone.Brass).Shade, 3);
        }
    }

    private static void Cart(MapSite s, float x, float y)
    {
        s.C.Shadow(x, y + 2, 26, 6, .5f);
        for (var i = -1; i <= 1; i++)
        {
            Props.Crystal(s.C, x + i * 10, y - 20, 12, 24 - i * i * 6, i * .16f, s.In(i == 0 ? new SKColor(0xffa98cf5) : new(0xff7fd8f5)));
        }

        s.C.Body(Shape.Poly(x - 25, y - 25, x + 25, y - 25, x + 18, y - 4, x - 18, y - 4), s.In(Steel), 5, 2.6f);
        foreach (var dx in (float[])[-11, 11])
        {
            s.C.Body(Shape.Circle(x + dx, y - 2, 6), s.In(Steel), 2, 2.4f);
        }
    }
}
