/*
 * Paints a graveyard map with a river, a winding road, bridges, graves and a chapel. Cover lays
 * the water, Road strokes the path, and Landmarks yields closures that paint the upright things
 * when they are run. The bridges take their course from the road through Stretch, while the river
 * is a fixed path of its own, so moving either means checking that they still cross. Shapes vary
 * by hashes of coordinates, not by a random source with state.
 */
namespace Velmora.Art;

using SkiaSharp;

/// <summary>From the gate down to the old chapel: three times the road crosses the still river.</summary>
internal sealed class GravesPlan : LandPlan
{
    private static readonly Tone Stone = new(new(0xffe0dcf8), new(0xff8e88bc), new(0xff423c74));

    private static readonly SKPath River = Shape.Open(540, 160, 552, 236, 612, 320, 630, 400, 576, 500, 536, 606, 552, 680).Thick(58);

    public override SKPoint[] Stones { get; } =
    [
        new(150, 334), new(246, 276), new(354, 248), new(462, 240), new(644, 240), new(752, 238), new(858, 258), new(924, 336),
        new(832, 400), new(724, 400), new(536, 402), new(428, 402), new(320, 416), new(212, 452), new(214, 548), new(318, 594),
        new(430, 608), new(644, 612), new(756, 602), new(936, 554),
    ];

    /// <summary>
    /// The oval lies around the last stone at (936, 554) and keeps the ground before the chapel
    /// open.
    /// </summary>
    public override SKPath[] Bare { get; } = [River, Shape.Oval(940, 560, 160, 70)];

    public override int Wooded => 70;

    public override float Growth => 58;

    public override void Cover(MapSite s)
    {
        // The river's line runs from y 160 to 680, and the clip cuts it off at the plate's rim.
        // The fall is set by hand at (546, 640), near the river's lower end, so it has to follow
        // if the river moves.
        s.C.Inside(Plates[0], () => Water(s, River, 40));
        Fall(s, 546, 640, 56);
        Fringe(s, Plates[0]);
    }

    public override void Road(MapSite s, SKPath road)
    {
        s.C.Stroke(road.Moved(0, 4), Hue.Night.Fade(.5f), 28);
        s.C.Stroke(road, new(0xff2a2450), 25);
        s.C.Stroke(road, s.In(new SKColor(0xff9a94c4)), 18);
    }

    public override IEnumerable<Landmark> Landmarks(MapSite s)
    {
        yield return new(0, 0, 0, () =>
        {
            // Stretch counts stones from 1, not from 0: 4 to 5 is the piece from (462, 240) to
            // (644, 240), which spans the river near x 552. Adding or removing a stone earlier in
            // the list shifts these numbers.
            Bridge(s, 4, 5);
            Bridge(s, 10, 11);
            Bridge(s, 17, 18);
        });
        yield return new(1080, 470, 116, () => Chapel(s, 1084, 474));
        foreach (var (x, y) in ((float, float)[])
            [
                (250, 338), (306, 344), (362, 334), (420, 342), (476, 332), (700, 320), (756, 326), (812, 318), (310, 500), (366, 506),
                (424, 494), (478, 504), (338, 540), (396, 540), (700, 500), (756, 508), (812, 498), (728, 540),
            ])
        {
            // Each pass of the loop has its own x and y, so a closure that runs later still paints
            // its own grave.
            yield return new(x, y, 20, () => Grave(s, x, y));
        }

        foreach (var thing in Wonders(
            s, (188, 380, 40), (522, 320, 36), (880, 330, 36), (668, 540, 40), (1160, 540, 40), (1000, 300, 40), (270, 520, 36), (500, 548,
            36)))
        {
            yield return thing;
        }
    }

    private void Bridge(MapSite s, int from, int to)
    {
        var (c, stone, way) = (s.C, s.In(Stone), Stretch(from, to));
        c.Soft(way.Moved(0, 18).Thick(26), Hue.Night.Fade(.5f), 5);
        // Wide decks go first and narrower ones on top, so each leaves a rim showing. The first
        // pair sits 8 to 9 lower and becomes the visible side of the bridge.
        Deck(c, way.Moved(0, 9), Hue.Line, 46);
        Deck(c, way.Moved(0, 8), stone.Shade, 40);
        Deck(c, way, Hue.Line, 44);
        Deck(c, way, stone.Light, 38);
        Deck(c, way, stone.Base, 27);
        using SKPathMeasure measure = new(way);
        foreach (var k in (float[])[.22f, .78f])
        {
            measure.GetPositionAndTangent(measure.Length * k, out var p, out var along);
            foreach (var side in (int[])[-1, 1])
            {
                // The tangent turned by a right angle, (-Y, X), points across the bridge. On a
                // level stretch the lanterns stand 20 to either side and are then raised by 26, so
                // they land at 6 and 46 above the middle line.
                Props.Lantern(c, p.X - along.Y * 20 * side, p.Y + along.X * 20 * side - 26, 20, s.Awake ? 1 : .2f);
            }
        }
    }

    private static void Grave(MapSite s, float x, float y)
    {
        var stone = s.In(Stone);
        // Height and lean hang on x alone: a hash from 0 to 1 gives 30 to 40 high and a lean of -7
        // to 7. Graves with equal x, such as the two at 700, therefore look alike.
        float h = 30 + 10 * Noise.Hash((int)x, 1, 2), lean = (Noise.Hash((int)x, 2, 2) - .5f) * 14;
        s.C.Shadow(x + 4, y + 1, 18, 5, .5f);
        // An x divisible by 3 gives the tall pointed stone, as at 306 or 420; others get the
        // rounded slab. Moving a grave by 1 can change its form.
        if ((int)x % 3 == 0)
        {
            s.C.Body(Shape.Poly(x - 9, y, x - 6, y - h, x, y - h - 10, x + 6, y - h, x + 9, y).Turned(lean, x, y), stone, 4, 2.4f);
            return;
        }

        s.C.Body(Shape.Cut($"{x - 12},{y}! {x - 12},{y - h * .6f} {x},{y - h} {x + 12},{y - h * .6f} {x + 12},{y}!").Turned(lean, x, y),
            stone, 4, 2.4f);
    }

    /// <summary>A chapel with a round window, its tower to one side, and a bell that nobody rings.</summary>
    private static void Chapel(MapSite s, float x, float y)
    {
        var (c, stone, roof) = (s.C, s.In(Stone), s.In(new Tone(new(0xff9a8ce0), new(0xff544a94), new(0xff262050))));
        c.Shadow(x, y + 3, 130, 16, .5f);
        c.Body(Shape.Board(new(x - 78, y - 74, x + 80, y), 3, 3, 2), stone, 8, 3.2f);
        c.Body(Shape.Poly(x - 92, y - 70, x - 40, y - 134, x + 50, y - 134, x + 94, y - 70), roof, 8, 3.2f);
        foreach (var dx in (float[])[-8, 24, 56])
        {
            Props.Window(c, x + dx, y - 18, 15, 38, s.Awake);
        }

        // The tower, centred on x - 68, is painted after the nave because it covers the nave's
        // left end. The nave windows start to the right of its edge at x - 38.
        c.Body(Shape.Board(new(x - 98, y - 150, x - 38, y + 2), 3, 6, 2), stone, 8, 3.2f);
        c.Body(Shape.Poly(x - 108, y - 146, x - 68, y - 234, x - 28, y - 146), roof, 8, 3.2f);
        c.Fill(Shape.Cut($"{x - 82},{y - 104}! {x - 82},{y - 128} {x - 68},{y - 140} {x - 54},{y - 128} {x - 54},{y - 104}!"), Hue.Line);
        c.Body(Shape.Cut($"{x - 78},{y - 106}! {x - 74},{y - 122} {x - 68},{y - 126} {x - 62},{y - 122} {x - 58},{y - 106}!"),
            s.In(Tone.Brass), 3, 2);
        c.Stroke(Shape.Circle(x - 68, y - 76, 16), Hue.Line, 8);
        c.Fill(Shape.Circle(x - 68, y - 76, 16), s.Awake ? new(0xffffd27a) : new SKColor(0xff2a1d48));
        c.Glow(x - 68, y - 76, 70, Hue.Amber, s.Awake ? .7f : 0);
        // Three full diameters turned by 0, 60 and 120 degrees make six spokes.
        for (var i = 0; i < 3; i++)
        {
            c.Stroke(Shape.Open(x - 84, y - 76, x - 52, y - 76).Turned(i * 60, x - 68, y - 76), Hue.Line, 2.6f);
        }

        Props.Window(c, x - 68, y, 26, 38, s.Awake);
        c.Cord(Shape.Open(x - 68, y - 230, x - 68, y - 246), stone.Light, 3, 7);
        c.Body(Shape.Circle(x - 68, y - 250, 7), s.In(Tone.Brass), 2, 2.2f);
    }
}
