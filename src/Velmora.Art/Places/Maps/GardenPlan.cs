/*
 * Lays out and paints a garden map: the properties supply the road's stones, the ground plate and
 * the bare area, and the overrides paint cover, road and landmarks onto s.C. On holds the common
 * geometry, from which road, bare area and beds take their points, so a change to its constants
 * moves them together. Court, basin, mound and tree have fixed coordinates around (640, 420) and
 * would stay behind. Landmarks hands out closures, so the tree is painted when its closure runs,
 * not when the sequence is read.
 */
namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>The road runs around a flower of flower beds; the tree in its middle never stops bearing.</summary>
internal sealed class GardenPlan : LandPlan
{
    private const int Petals = 6;

    private static readonly Tone Hedge = new(new(0xffd4ec88), new(0xff62a054), new(0xff2a6458)),
        Stone = new(new(0xfffff4dc), new(0xffdcc8a8), new(0xff84748a));

    private static readonly (uint Ground, uint Light)[] Beds = [(0xffe8688c, 0xffffc0cc), (0xfff4e6c4, 0xffffffff),
        (0xff9a72d8, 0xffdcc0ff)];

    /// <summary>
    /// The ring runs from turn .035 to .965 and so leaves a gap at the front tip. It starts left of
    /// that gap, near x 532, and goes round by the back; the last stone then turns inward, towards
    /// the court's front rim at y 468.
    /// </summary>
    public override SKPoint[] Stones { get; } = [.. Evenly(Flower(1, .035f, .965f), 19), new(640, 500)];

    public override SKPath[] Plates { get; } = [Clod(640, 416, 564, 228, 2.3f, .03f, 15)];

    public override SKPath[] Bare { get; } = [Flower(.98f, 0, 1)];

    public override int Wooded => 90;

    public override float Growth => 54;

    protected override Tone Roots => new(new(0xffd8a888), new(0xff7a5064), new(0xff322046));

    private static SKPoint On(float turn, float size)
    {
        // Adding .25 puts turn 0 at the bottom of the picture, since y grows downwards. The
        // absolute cosine peaks six times in a turn, so r swings between .87 and 1.04 of size:
        // turn 0 at size 1 gives about (640, 605), while turn 1/12, between two petals, gets only
        // .87.
        var a = (turn + .25f) * MathF.Tau;
        var r = size * (.87f + .17f * MathF.Pow(MathF.Abs(MathF.Cos(turn * MathF.PI * Petals)), .8f));
        return new(640 + 490 * r * MathF.Cos(a), 420 + 178 * r * MathF.Sin(a));
    }

    /// <summary>Six petals around the middle, counted in turns from the front one's tip.</summary>
    private static SKPath Flower(float size, float from, float to)
    {
        const int steps = 96;
        // A closed flower divides by 96, because a point at turn 1 would repeat the one at turn 0.
        // An open one divides by 95, so that its last point lands exactly on the end turn.
        return Shape.Through(to == 1, [.. Enumerable.Range(0, steps).Select(i =>
            On(from + (to - from) * i / (to == 1 ? steps : steps - 1), size))]);
    }

    public override void Cover(MapSite s)
    {
        var (c, hedge, stone) = (s.C, s.In(Hedge), s.In(Stone));
        for (var i = 0; i < Petals; i++)
        {
            // A bed is 2 * .43 / 6 = .143 turns wide at a spacing of .167, which leaves a path
            // between neighbours. Its largest size, .85, keeps it inside the road, which runs at
            // size 1.
            float tip = i / (float)Petals, half = .43f / Petals;
            var bed = Shape.Through(
                true, On(tip - half * .5f, .3f), On(tip - half, .56f), On(tip - half * .96f, .78f), On(tip - half * .5f, .84f), On(tip,
                .85f), On(tip + half * .5f, .84f), On(tip + half * .96f, .78f), On(tip + half, .56f), On(tip + half * .5f, .3f));
            var (ground, light) = Beds[i % Beds.Length];
            c.Stroke(bed.Moved(0, 5), Hue.Line.Fade(.7f), 17);
            c.Stroke(bed.Moved(0, 2), hedge.Shade, 15);
            c.Stroke(bed, hedge.Base, 12);
            c.Stroke(bed.Moved(-1, -3), hedge.Light.Fade(.8f), 4);
            c.Fill(bed, s.In(new SKColor(ground)).Mix(hedge.Base, .25f));
            c.Inside(bed, () =>
            {
                // Blossoms are strewn over the bed's bounding box, so some miss the petal and rely
                // on Inside to hide them. The bed number i goes into the hash to give each bed its
                // own scatter.
                for (var n = 0; n < 330; n++)
                {
                    float x = bed.Bounds.Left + bed.Bounds.Width * Noise.Hash(n, i, 2),
                        y = bed.Bounds.Top + bed.Bounds.Height * Noise.Hash(n, i, 3);
                    c.Dot(x + 1, y + 2, 4.6f, 3.4f, hedge.Shade.Fade(.5f));
                    c.Dot(x, y, 4.4f, 3.2f, s.In(new SKColor(n % 3 == 0 ? light : ground).Mix(SKColors.White, .1f)));
                    c.Dot(x - .6f, y - .8f, 1.4f, 1, s.In(Hue.Sap));
                }
            });
        }

        var court = Shape.Oval(640, 420, 122, 48);
        c.Stroke(court, Hue.Line, 8);
        c.Fill(court, stone.Light, stone.Base);
        Water(s, Shape.Oval(640, 420, 96, 36), 12, stone.Light);
        var mound = Shape.Oval(640, 414, 48, 17);
        c.Stroke(mound, Hue.Line, 5);
        c.Fill(mound, s.Grass.Light, s.Grass.Base);
    }

    public override void Road(MapSite s, SKPath road)
    {
        s.C.Stroke(road.Moved(0, 4), Hue.Night.Fade(.45f), 30);
        s.C.Stroke(road, s.In(new SKColor(0xff8a6a6c)), 28);
        s.C.Stroke(road, s.In(new SKColor(0xfff0d8ac)), 22);
        using var pen = Ink.Pen(s.In(new SKColor(0xffb4947c)).Fade(.6f), 5);
        // A dash of .1 with a gap of 13 leaves specks instead of a line; the two shifted passes
        // below make two rows of them.
        using var gravel = SKPathEffect.CreateDash([.1f, 13], 0);
        pen.PathEffect = gravel;
        s.C.DrawPath(road.Moved(0, 6), pen);
        s.C.DrawPath(road.Moved(7, -5), pen);
    }

    public override IEnumerable<Landmark> Landmarks(MapSite s)
    {
        yield return new(640, 416, 0, () => Tree(s, 640, 418));
        foreach (var arch in Homes(s, (112, 440, 72), (1166, 440, 72)))
        {
            yield return arch;
        }
    }

    /// <summary>Its apples shine by themselves.</summary>
    private static void Tree(MapSite s, float x, float y)
    {
        var (c, wood) = (s.C, s.In(new Tone(new(0xffe8b48a), new(0xff96625c), new(0xff44284c))));
        var leaves = s.In(new Tone(new(0xfffff39a), new(0xffa8cc58), new(0xff4a8a62)));
        c.Glow(x, y - 110, 230, Hue.Sap, s.Awake ? .55f : .1f);
        foreach (var side in (int[])[-1, 1])
        {
            new Limb(x + side * 30, y + 4, 5, x + side * 16, y - 8, 14, x + side * 4, y - 40, 20, x + side * 36, y - 84, 12,
                x + side * 62, y - 108, 6)
                .Paint(c, wood, s.Light, 3, .5f, side + 3);
        }

        // The trunk comes after the side limbs so that it covers the places where they join.
        new Limb(x, y + 8, 34, x + 2, y - 40, 26, x, y - 100, 18).Paint(c, wood, s.Light, 3, .5f, 7);
        foreach (var (dx, dy, rx, ry) in ((float, float, float, float)[])[(-68, -104, 44, 28), (70, -106, 44, 28), (-26, -130, 48, 28),
            (32, -130, 48, 28), (0, -102, 50, 26)])
        {
            Foliage.Clump(c, x + dx, y + dy, rx, ry, 10, leaves, s.Light, (int)dx + 90, 0, 1.5f);
        }

        foreach (var (dx, dy) in ((float, float)[])[(-84, -92), (-50, -116), (-30, -88), (-6, -132), (12, -104), (42, -126), (54, -92),
            (88, -108)])
        {
            c.Glow(x + dx, y + dy, 30, Hue.Amber, s.Awake ? .9f : .1f);
            c.Body(Shape.Circle(x + dx, y + dy, 8), s.In(Tone.Sap), 3, 2.4f);
        }
    }
}
