/*
 * Paints two islands joined by a rainbow bridge, with a domed hall on the larger one. Cover lays
 * the court's paving, Road strokes the slabs and then calls Rainbow, which must come last because
 * it covers the road's own strokes between the islands. Landmarks yields closures for hall, gate
 * and columns, painted when they are run. Stones, plates, court and hall are placed by separate
 * hand-set numbers, so moving one island means moving what stands on it too.
 */
namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>A bridge of light leads from the gate's island to the court of the golden hall.</summary>
internal sealed class HallsPlan : LandPlan
{
    private static readonly Tone
        Marble = new(new(0xfffff4dc), new(0xffdcb8a0), new(0xff83607f)), Gold = new(new(0xfffff2b0), new(0xfff0b04a), new(0xffa05a3c));

    /// <summary>The bands of the bridge, from top to bottom.</summary>
    public static readonly uint[] Light = [0xffff7a6a, 0xffffb04a, 0xfffff08a, 0xff8fe08a, 0xff7ac8ff, 0xffb48cff];

    public override SKPoint[] Stones { get; } =
    [
        new(208, 488), new(92, 480), new(136, 564), new(236, 584), new(322, 530), new(344, 436), new(562, 428), new(548, 526),
        new(604, 606), new(668, 504), new(726, 606), new(864, 624), new(956, 610), new(1046, 592), new(1124, 524), new(1150, 428),
        new(1096, 340), new(994, 356), new(970, 462), new(828, 424),
    ];

    /// <summary>
    /// The gap between the two plates lies roughly between x 392 and 472. The sixth and seventh
    /// stones, at x 344 and 562, stand on either side of it.
    /// </summary>
    public override SKPath[] Plates { get; } = [Clod(212, 474, 180, 136, 2.3f, .06f, 8), Clod(848, 420, 376, 232, 3, .04f)];

    public override SKPath[] Bare { get; } = [Shape.Oval(806, 370, 176, 180), Shape.Oval(220, 500, 70, 50), Shape.Oval(668, 460, 100, 70)];

    public override int Wooded => 50;

    public override float Growth => 56;

    protected override Tone Roots => new(new(0xffe8c4b0), new(0xff8a6484), new(0xff3c2856));

    public override void Cover(MapSite s)
    {
        // The court: rings of slabs around the hall.
        var stone = s.In(Marble);
        var court = Shape.Oval(806, 404, 172, 106);
        s.C.Stroke(court, stone.Shade.Mix(Hue.Line, .4f), 9);
        s.C.Fill(court, stone.Base.Mix(stone.Light, .2f));
        s.C.Inside(court, () =>
        {
            // Stopping at ring 4 of 5 leaves out the court's own edge, which is stroked already.
            // The first ring measures 34.4 by 21.2.
            for (var ring = 1; ring < 5; ring++)
            {
                s.C.Stroke(Shape.Oval(806, 404, 172 * ring / 5f, 106 * ring / 5f), stone.Shade.Fade(.45f), 2.4f);
            }

            // The 18 joints stand 20 degrees apart and reach a little beyond the court, 176
            // against 172, so that the clip ends them cleanly at the rim.
            for (var i = 0; i < 18; i++)
            {
                var a = i * MathF.Tau / 18;
                s.C.Stroke(Shape.Open(806, 404, 806 + 176 * MathF.Cos(a), 404 + 110 * MathF.Sin(a)), stone.Shade.Fade(.35f), 2);
            }
        });
    }

    public override void Road(MapSite s, SKPath road)
    {
        var stone = s.In(Marble);
        s.C.Stroke(road.Moved(0, 5), Hue.Night.Fade(.45f), 34);
        s.C.Stroke(road, stone.Shade.Mix(Hue.Line, .5f), 34);
        s.C.Stroke(road, stone.Base, 28);
        using var pen = Ink.Pen(stone.Shade.Fade(.6f), 28);
        using var joints = SKPathEffect.CreateDash([2.5f, 22], 0);
        (pen.PathEffect, pen.StrokeCap) = (joints, SKStrokeCap.Butt);
        s.C.DrawPath(road, pen);
        s.C.Stroke(road, Hue.Night.Fade(.3f), 10);
        Rainbow(s);
    }

    private void Rainbow(MapSite s)
    {
        // Stones are counted from 1 here, so this is the piece from (344, 436) to (562, 428). It
        // has to be nearly level, because the bands are shifted straight down, not across the
        // path.
        var bridge = Stretch(6, 7);
        s.C.Haze(bridge, s.In(Hue.Sap).Fade(s.Awake ? .8f : .2f), 70, 18);
        Deck(s.C, bridge, Hue.Line, 66);
        for (var i = 0; i < Light.Length; i++)
        {
            // The 2.5 is the middle of the indices 0 to 5, so the offsets run from -25 to 25.
            // Bands 11 wide at steps of 10 overlap by 1 and fill 61 of the 66 of the dark deck,
            // leaving a thin border. Another colour in Light needs both numbers changed.
            Deck(s.C, bridge.Moved(0, (i - 2.5f) * 10), s.In(new SKColor(Light[i])), 11);
        }

        Deck(s.C, bridge.Moved(0, -26), SKColors.White.Fade(.6f), 3);
    }

    public override IEnumerable<Landmark> Landmarks(MapSite s)
    {
        yield return new(806, 340, 150, () => Hall(s, 806, 344));
        yield return new(214, 462, 84, () => Gate(s, 222, 466));
        foreach (var (x, y, h) in ((float, float, float)[])
            [(648, 366, 74), (616, 400, 50), (966, 300, 66), (1040, 452, 80), (1070, 470, 44), (900, 556, 34)])
        {
            yield return new(x, y, 22, () => Column(s, x, y, h));
        }
    }

    /// <summary>A hall with golden roofs, one above the other.</summary>
    private static void Hall(MapSite s, float x, float y)
    {
        var (c, stone, gold) = (s.C, s.In(Marble), s.In(Gold));
        c.Glow(x, y - 130, 260, Hue.Sap, s.Awake ? .6f : .12f);
        // Steps go from the bottom up, each 8 higher and 8 narrower on both sides. They are 12
        // tall, so each covers the top 4 of the one below. The top step begins at y - 12, and the
        // columns end on it at y - 8.
        for (var i = 0; i < 4; i++)
        {
            c.Body(Shape.Board(new(x - 136 + i * 8, y + 12 - i * 8, x + 136 - i * 8, y + 24 - i * 8), 3, i, 1), stone, 3, 2.4f);
        }

        // The interior goes in before columns and door, which stand in front of it.
        c.Fill(
            Shape.Board(new(x - 104, y - 68, x + 104, y - 8), 3), s.Awake ? new(0xffffe9a4) : new SKColor(0xff2a1d48),
            s.Awake ? new(0xffffa850) : new SKColor(0xff3a2d5e));
        foreach (var dx in (float[])[-104, -66, -30, 30, 66, 104])
        {
            c.Body(Shape.Board(new(x + dx - 8, y - 74, x + dx + 8, y - 8), 3, (int)dx, 1), stone, 4, 2.6f);
        }

        c.Body(Shape.Cut($"{x - 17},{y - 8}! {x - 17},{y - 44} {x},{y - 60} {x + 17},{y - 44} {x + 17},{y - 8}!"), Tone.Hide, 4, 2.6f);

        // A round upper floor under a dome, behind the gable.
        c.Body(Shape.Cut($"{x - 76},{y - 60}! {x - 74},{y - 132}! {x},{y - 140} {x + 74},{y - 132}! {x + 76},{y - 60}!"), stone, 9, 3);
        foreach (var dx in (float[])[-54, -28, 0, 28, 54])
        {
            Props.Window(c, x + dx, y - 106, 13, 20, s.Awake);
        }

        var dome = Shape.Cut(
            $"{x - 84},{y - 132}! {x - 78},{y - 176} {x - 40},{y - 208} {x},{y - 220} {x + 40},{y - 208} {x + 78},{y - 176} "
                + $"{x + 84},{y - 132}! {x},{y - 141}");
        c.Body(dome, gold, 13, 3.4f, () =>
        {
            foreach (var bow in (float[])[-60, -30, 0, 30, 60])
            {
                c.Stroke(Shape.Open(x, y - 222, x + bow * .8f, y - 186, x + bow, y - 130), gold.Shade.Fade(.55f), 3);
            }
        });
        c.Cord(Shape.Open(x, y - 220, x, y - 242), gold.Base, 4, 9);
        c.Body(Shape.Star(x, y - 248, 15, 7, 8), gold, 3, 2.4f);
        // The gable is painted over the foot of the round floor. The golden beam, last of all,
        // hides the seam between the gable's base at y - 70 and the column heads at y - 74.
        c.Body(Shape.Poly(x - 138, y - 70, x, y - 126, x + 138, y - 70), stone, 7, 3.4f);
        c.Fill(Shape.Poly(x - 100, y - 76, x, y - 115, x + 100, y - 76), stone.Shade.Mix(stone.Base, .4f));
        c.Body(Shape.Circle(x, y - 90, 12), gold, 4, 2.4f);
        c.Body(Shape.Board(new(x - 140, y - 78, x + 140, y - 66), 3, 4, 1), gold, 3, 2.8f);
    }

    /// <summary>An open gate on the first island: whoever passes it sees the bridge.</summary>
    private static void Gate(MapSite s, float x, float y)
    {
        var stone = s.In(Marble);
        s.C.Shadow(x, y + 2, 70, 12, .4f);
        foreach (var dx in (float[])[-44, 44])
        {
            // Four blocks of 24 bring each post to y - 96, just where the lintel begins. Another
            // count or height needs the lintel and gable moved as well.
            for (var i = 0; i < 4; i++)
            {
                s.C.Body(Shape.Board(new(x + dx - 15, y - 24 - i * 24, x + dx + 15, y - i * 24), 4, i + (int)dx, 2), stone, 4, 2.6f);
            }
        }

        s.C.Body(Shape.Board(new(x - 70, y - 118, x + 70, y - 96), 5, 3, 2), stone, 5, 2.8f);
        s.C.Body(Shape.Poly(x - 58, y - 118, x, y - 146, x + 58, y - 118), s.In(Gold), 5, 2.8f);
    }

    private static void Column(MapSite s, float x, float y, float h)
    {
        var stone = s.In(Marble);
        s.C.Shadow(x + 4, y, 18, 5, .4f);
        s.C.Body(Shape.Board(new(x - 9, y - h, x + 9, y), 3, (int)x, 1.5f), stone, 4, 2.4f, () =>
        {
            foreach (var dx in (float[])[-4, 3])
            {
                s.C.Stroke(Shape.Open(x + dx, y - h, x + dx, y), stone.Shade.Fade(.5f), 2);
            }
        });
        s.C.Body(Shape.Board(new(x - 14, y - 7, x + 14, y + 3), 2, 1, 1), stone, 2, 2.4f);
        // Only columns above 50 get a head; the rest end bare, like broken stumps. The test is
        // strict, so the one of exactly 50 has none.
        if (h > 50)
        {
            s.C.Body(Shape.Board(new(x - 14, y - h - 8, x + 14, y - h + 2), 2, 1, 1), stone, 2, 2.4f);
        }
    }

}
