/*
 * Paints an icy land of three shelves, one above the other, with a road, stairs, frozen falls and
 * a peak. Lay builds a single plate: the lowest gets an underside, the upper two a wall of ice,
 * and all three then get turf and snow. Road and Landmarks add what stands on them, the landmarks
 * as closures that paint when they are run. Stairs, falls and peak have fixed coordinates, so they
 * don't follow when shelves or stones are moved.
 */
namespace Velmora.Art;

using SkiaSharp;

/// <summary>Steps cut into the ice lead from shelf to shelf, to the foot of a frozen peak.</summary>
internal sealed class IcePlan : LandPlan
{
    private static readonly Tone Ice = new(new(0xfff8fcff), new(0xff9cc4f0), new(0xff4a62ac));

    public override SKPoint[] Stones { get; } =
    [
        new(1128, 512), new(1066, 590), new(964, 612), new(862, 616), new(760, 618), new(656, 616), new(552, 612), new(448, 600),
        new(346, 574), new(250, 518), new(282, 410), new(388, 430), new(494, 440), new(600, 442), new(706, 440), new(812, 436),
        new(918, 420), new(1012, 376), new(984, 270), new(836, 276),
    ];

    public override SKPath[] Plates { get; } = [Clod(640, 430, 586, 222), Clod(648, 356, 460, 130, 2.8f, .07f, 7),
        Clod(800, 262, 310, 84, 2.6f, .08f, 9)];

    /// <summary>
    /// Cutting the smaller clod out of a larger one set 36 lower leaves mainly a strip in front of
    /// the middle shelf, where its ice wall hangs. The strip reaches to about y 542, which is the
    /// shelf's front at 486 plus the wall's greatest depth of 56.
    /// </summary>
    public override SKPath[] Bare { get; } =
    [
        Clod(648, 392, 474, 150, 2.8f, .07f, 7).Without(Clod(648, 356, 450, 118, 2.8f, .07f, 7)),
        Clod(800, 290, 316, 90, 2.6f, .08f, 9), Shape.Oval(470, 380, 90, 200),
    ];

    public override int Wooded => 92;

    public override float Growth => 54;

    protected override Tone Roots => new(new(0xffe4f2ff), new(0xff7f9fd8), new(0xff36458c));

    public override void Lay(MapSite s, SKPath plate)
    {
        // This compares references, not outlines. It works because Plates is filled once by its
        // initialiser; a property that built new paths at each read would never match, and the
        // lowest plate would get a cliff.
        if (plate == Plates[0])
        {
            Underside(s, plate);
        }
        else
        {
            Cliff(s, plate);
        }

        Turf(s, plate, 0);
        // Snow comes after the turf because its tongues hang over the turf's edge.
        Snow(s, plate);
    }

    /// <summary>A wall of ice below a shelf.</summary>
    private static void Cliff(MapSite s, SKPath plate)
    {
        var ice = s.In(Ice);
        s.C.Soft(plate.Moved(10, 66), Hue.Line.Fade(.4f), 10);
        // The faces are 22 wide and set about 15 apart, so they overlap, and sorting by x makes
        // each lie over its left neighbour all along the wall. They start 8 above the edge, where
        // the turf painted later covers their tops.
        foreach (var (p, _) in Edge(plate, 15, .05f).OrderBy(e => e.At.X))
        {
            float n = Noise.Hash((int)p.X, 1, 4), deep = 44 + 12 * n;
            var face = Shape.Poly(p.X - 11, p.Y - 8, p.X - 10, p.Y + deep - 5, p.X, p.Y + deep, p.X + 10, p.Y + deep - 4, p.X + 11,
                p.Y - 8);
            s.C.Stroke(face, Hue.Line.Mix(ice.Shade, .4f), 4);
            s.C.Fill(face, ice.Base.Mix(ice.Light, n * .6f), ice.Shade.Mix(ice.Base, n * .5f));
            s.C.Fill(Shape.Poly(p.X - 9, p.Y, p.X - 8, p.Y + deep - 10, p.X - 3, p.Y + deep - 6, p.X - 4, p.Y), ice.Light.Fade(.55f));
        }
    }

    /// <summary>Snow lies over the edge in round tongues.</summary>
    private static void Snow(MapSite s, SKPath plate)
    {
        var snow = s.In(new Tone(SKColors.White, new(0xffe0eeff), new(0xff9cb8ea)));
        var edge = Edge(plate, 14, .42f);
        // All the dark rims go down before any white. In a single loop, the rim of one tongue
        // would be painted across the snow of its neighbour. Both loops use the same hash and
        // seed, so each rim matches its tongue and shows below it.
        foreach (var (p, _) in edge)
        {
            s.C.Fill(Shape.Pebble(p.X, p.Y + 2, 15, 9 + 8 * Noise.Hash((int)p.X, 2, 4), (int)p.X), Hue.Line.Mix(snow.Shade, .25f));
        }

        foreach (var (p, _) in edge)
        {
            s.C.Fill(Shape.Pebble(p.X, p.Y - 1, 14, 7 + 8 * Noise.Hash((int)p.X, 2, 4), (int)p.X), snow.Light, snow.Base);
        }
    }

    public override void Road(MapSite s, SKPath road)
    {
        s.C.Stroke(road.Moved(0, 3), s.In(new SKColor(0xff5a74b4)).Fade(.7f), 27);
        s.C.Stroke(road, s.In(new SKColor(0xff7f9cd4)), 23);
        // The lighter bed is 15 wide on 23 and sits 2 lower, so on a level stretch 6 of the dark
        // edge shows above it and 2 below. That makes the road look sunk into the ice.
        s.C.Stroke(road.Moved(0, 2), s.In(new SKColor(0xffb8d0f4)), 15);
    }

    public override IEnumerable<Landmark> Landmarks(MapSite s)
    {
        // These stairs follow the road between the tenth and eleventh stones, and the next between
        // the eighteenth and nineteenth. If those stones move, the numbers here must too.
        yield return new(0, 0, 0, () => Steps(s, 266, 418, 252, 504));
        yield return new(0, 0, 0, () => Steps(s, 998, 286, 1010, 362));
        yield return new(0, 100, 0, () => FrozenFall(s));
        yield return new(650, 244, 140, () => Peak(s, 650, 244));
        foreach (var thing in (Landmark[])
            [
                .. Homes(s, (1050, 486, 56), (1108, 440, 46), (150, 470, 52), (690, 556, 54), (860, 372, 46)),
                .. Wonders(s, (180, 400, 42), (580, 560, 42), (1160, 400, 42), (1070, 290, 42), (340, 330, 42)),
            ])
        {
            yield return thing;
        }
    }

    private static void Steps(MapSite s, float x, float top, float footX, float foot)
    {
        var ice = s.In(Ice);
        const int count = 7;
        // Counting to 7 inclusive gives eight steps, with k going from 0 at the top to 1 at the
        // foot. The first stair drops 86, about 12.3 a step, while a step is 17 tall, so each
        // covers the lower part of the one before.
        for (var i = 0; i <= count; i++)
        {
            float k = i / (float)count, at = x + (footX - x) * k, y = top + (foot - top) * k, half = 30 + 6 * k;
            s.C.Body(Shape.Board(new(at - half, y, at + half, y + 17), 3, i, 1.5f), ice, 5, 2.6f);
            s.C.Fill(Shape.Board(new(at - half + 2, y + 1, at + half - 2, y + 7), 3, i, 1), ice.Light);
        }
    }

    private static void FrozenFall(MapSite s)
    {
        var ice = s.In(Ice);
        foreach (var (x, y, w, h) in ((float, float, float, float)[])[(560, 296, 46, 70), (470, 476, 70, 66), (520, 640, 90, 70)])
        {
            for (var i = 0; i < 6; i++)
            {
                // Dividing by 5 puts the first and last of six icicles right on the ends of the
                // width. With a hash from 0 to 1, a fall of height 70 gets lengths from 49 to 77.
                float at = x - w / 2 + w * i / 5, deep = h * (.7f + .4f * Noise.Hash(i, (int)x, 3));
                s.C.Body(
                    Shape.Round(
                        at - 9, y - 8, at - 9, y - 8, at + 9, y - 8, at + 9, y - 8, at + 6, y + deep * .5f, at + 1, y + deep, at + 1,
                        y + deep, at - 6, y + deep * .5f),
                    ice with { Base = s.In(new SKColor(0xff8fe0f8)) }, 4, 2);
            }
        }
    }

    private static void Peak(MapSite s, float x, float y)
    {
        var (c, ice) = (s.C, s.In(Ice));
        // The order is the painting order: side teeth first, the tallest in the middle last, over
        // their inner flanks.
        foreach (var (dx, half, h) in ((float, float, float)[])[(-104, 44, 74), (120, 50, 92), (-56, 60, 122), (66, 62, 130), (0, 84, 186)])
        {
            float at = x + dx, top = y - h;
            var tooth = Shape.Poly(
                at - half, y, at - half * .66f, y - h * .4f, at - half * .34f, y - h * .62f, at, top, at + half * .3f, y - h * .66f,
                at + half * .62f, y - h * .34f, at + half, y);
            c.Stroke(tooth, Hue.Line, 6);
            c.Fill(tooth, ice.Base, ice.Shade);
            // The lit face repeats the left outline of the tooth point for point, so a change to
            // one must be made in the other.
            c.Fill(
                Shape.Poly(at - half, y, at - half * .66f, y - h * .4f, at - half * .34f, y - h * .62f, at, top, at + half * .06f, y - h *
                .56f, at - half * .16f, y - h * .3f, at - half * .06f, y), ice.Light, ice.Base.Mix(ice.Light, .3f));
            c.Fill(
                Shape.Poly(at - half * .36f, y - h * .6f, at, top, at + half * .32f, y - h * .62f, at + half * .14f, y - h * .56f, at + half
                * .02f, y - h * .66f, at - half * .14f, y - h * .52f), s.In(SKColors.White));
        }

        // Drifts lie against its foot.
        for (var i = 0; i < 13; i++)
        {
            // Thirteen drifts at steps of 23 run from x - 138 to x + 138 and hide most of the
            // straight base line of the teeth.
            float at = x - 138 + i * 23, w = 20 + 12 * Noise.Hash(i, 1, 3);
            var drift = Shape.Pebble(at, y + 2, w, w * .42f, i);
            c.Stroke(drift.Moved(0, 2), ice.Shade.Fade(.5f), 3);
            c.Fill(drift, s.In(SKColors.White), s.In(new SKColor(0xffdcebff)));
        }
    }
}
