/*
 * Paints a sea with twelve grassy islets, joined by piers. LandMap.Draw calls Behind for the sea
 * and the water falling from its edge, Lay for each islet, Cover for the mist and Road for the
 * piers, then paints the landmarks and plants by depth. Each step paints over the one before, so
 * their order matters. Plates decides both where plants may grow and where the road needs planks.
 */
namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>Piers lead from islet to islet through a sea that runs over its own edge, towards a light.</summary>
internal sealed class IsletsPlan : LandPlan
{
    private static readonly Tone Timber = new(new(0xfff0d0b0), new(0xff9a7a80), new(0xff443a60));

    private static readonly SKPath Sea = Clod(640, 414, 584, 228, 2.4f, .03f);

    /// <summary>Islets with the stones that lie on each.</summary>
    private static readonly (float X, float Y, float Rx, float Ry)[] Islets =
    [
        (1094, 530, 104, 64), (904, 582, 104, 50), (800, 462, 70, 46), (978, 400, 104, 48), (1106, 296, 76, 46), (900, 250, 112, 46),
        (676, 306, 78, 46), (500, 248, 100, 44), (420, 366, 66, 42), (590, 486, 80, 50), (442, 588, 112, 46), (230, 450, 142, 92),
    ];

    /// <summary>
    /// Twenty points, as LandMap.StoneCount expects, in the order the road runs. Moving one bends
    /// the road, and so shifts where the piers begin and where plants may grow.
    /// </summary>
    public override SKPoint[] Stones { get; } =
    [
        new(1134, 500), new(1050, 558), new(950, 594), new(856, 570), new(800, 468), new(930, 414), new(1026, 396), new(1110, 304),
        new(952, 250), new(848, 262), new(678, 312), new(548, 246), new(452, 258), new(420, 372), new(556, 466), new(622, 514),
        new(494, 596), new(392, 580), new(284, 528), new(182, 436),
    ];

    /// <summary>
    /// Sorted by y so that nearer islets paint over farther ones. The seed comes from the sorted
    /// place: (500, 248) is first and gets 3, (442, 588) is last and gets 14. A new islet therefore
    /// changes the outline of those after it.
    /// </summary>
    public override SKPath[] Plates { get; } = [.. Islets.OrderBy(at => at.Y).Select((at, i) =>
        Clod(at.X, at.Y, at.Rx, at.Ry, 2.2f, .1f, i + 3))];

    public override int Wooded => 90;

    public override float Growth => 44;

    public override void Behind(MapSite s)
    {
        Vines(s);
        Underside(s, Sea, .8f);
        var (c, t) = (s.C, s.Water);

        // Water hangs over the whole edge like cloth.
        foreach (var (p, _) in Edge(Sea, 19).OrderBy(e => e.At.X))
        {
            // Squaring n favours short strips: .5 gives a depth of 55, not 70.
            float n = Noise.Hash((int)p.X, 1, 5), deep = 40 + 60 * n * n;
            // Strips are 26 wide and 19 apart along the edge, so they overlap where it runs level.
            // Their tops start 8 above it, where the sea, painted later, covers them.
            c.Fill(
                Shape.Round(p.X - 13, p.Y - 8, p.X - 13, p.Y - 8, p.X + 13, p.Y - 8, p.X + 13, p.Y - 8, p.X + 8, p.Y + deep * .6f, p.X, p.Y
                + deep, p.X - 9, p.Y + deep * .6f), Brush.Down(p.Y - 8, p.Y + deep, t.Light, t.Base.Mix(t.Light, .3f), t.Base.Fade(0)));
            c.Stroke(Shape.Open(p.X - 4, p.Y, p.X - 5, p.Y + deep * .6f), SKColors.White.Fade(.45f), 2.6f);
        }

        c.Stroke(Sea, Hue.Line, 7);
        c.Fill(Sea, Brush.Down(190, 640, t.Light.Mix(t.Base, .2f), t.Base, t.Base.Mix(t.Shade, .7f)));
        c.Inside(Sea, () =>
        {
            for (var i = 0; i < 130; i++)
            {
                float x = 40 + 1200 * Noise.Hash(i, 1, 6), y = 190 + 450 * Noise.Hash(i, 2, 6), l = 14 + 30 * Noise.Hash(i, 3, 6);
                c.Stroke(Shape.Open(x - l, y + 1, x - l * .3f, y - 3, x + l * .4f, y + 1, x + l, y - 1),
                    (i % 3 == 0 ? t.Shade : SKColors.White).Fade(.35f), 2.2f);
            }
        });
        c.Stroke(Sea.Moved(0, -4), SKColors.White.Fade(.5f), 4);
    }

    /// <summary>An islet: a ring of foam, a low bank, and grass.</summary>
    public override void Lay(MapSite s, SKPath plate)
    {
        var bank = s.In(new Tone(new(0xfff0dcb8), new(0xffa89088), new(0xff4c4864)));
        // The strokes go from wide to narrow, so a rim of each stays visible outside the next. The
        // bank is the same outline 11 lower, and shows only where the turf leaves it free.
        s.C.Stroke(plate.Moved(0, 14), SKColors.White.Fade(.5f), 18, 2);
        s.C.Stroke(plate.Moved(0, 13), s.Water.Shade.Fade(.8f), 10);
        s.C.Stroke(plate.Moved(0, 11), Hue.Line, 7);
        s.C.Fill(plate.Moved(0, 11), bank.Base, bank.Shade);
        // Turf scatters tufts over the whole map and clips them to the plate: of these 200, about
        // four land on the islet at (800, 462).
        Turf(s, plate, 200);
        Fringe(s, plate, .6f);
    }

    /// <summary>Mist lies on the water in long bands.</summary>
    public override void Cover(MapSite s) => s.C.Inside(Sea, () =>
    {
        foreach (var (x, y, half) in ((float, float, float)[])[(230, 306, 190), (690, 402, 240), (1130, 416, 150), (660, 566, 170)])
        {
            foreach (var (aside, up, share) in ((float, float, float)[])[(-.3f, 0, .7f), (.34f, -13, .6f), (.1f, 11, .5f)])
            {
                s.C.Soft(Shape.Oval(x + half * aside, y + up, half * share, 12), s.In(SKColors.White).Fade(.68f), 5);
            }
        }
    });

    public override void Road(MapSite s, SKPath road)
    {
        var wood = s.In(Timber);
        using SKPathMeasure measure = new(road);
        List<(SKPoint At, SKPoint Way)> steps = [];
        // Samples lie 11 apart and planks are 10 wide, which leaves a narrow gap between them on a
        // straight stretch.
        for (float d = 0; d < measure.Length; d += 11)
        {
            measure.GetPositionAndTangent(d, out var p, out var way);
            steps.Add((p, way));
        }

        // Only samples outside every islet get shadows, posts and planks; on land the sandy stroke
        // stays bare.
        var wet = steps.Where(step => !Plates.Any(plate => plate.Contains(step.At.X, step.At.Y))).ToList();
        s.C.Stroke(road, s.In(new SKColor(0xffd8c8a4)).Fade(.9f), 22);
        foreach (var (p, _) in wet)
        {
            s.C.Dot(p.X, p.Y + 18, 20, 7, s.Water.Shade.Fade(.7f), 3);
        }

        // Every third wet sample carries a pair of posts, about 33 apart. The count runs on across
        // islets, so a pier need not begin with a pair.
        for (var i = 0; i < wet.Count; i += 3)
        {
            var (p, way) = wet[i];
            foreach (var side in (int[])[-1, 1])
            {
                float x = p.X - way.Y * 18 * side, y = p.Y + way.X * 18 * side;
                s.C.Cord(Shape.Open(x, y - 10, x, y + 20), wood.Base, 5, 10);
            }
        }

        foreach (var (p, way) in wet)
        {
            // The board is built upright, 10 by 38, then turned by the road's angle, so its long
            // side lies across the road.
            var plank = Shape.Board(new(p.X - 5, p.Y - 19, p.X + 5, p.Y + 19), 2.5f,
                (int)p.X).Turned(MathF.Atan2(way.Y, way.X) * 180 / MathF.PI, p.X, p.Y);
            s.C.Body(plank, wood, 3, 2);
        }
    }

    public override IEnumerable<Landmark> Landmarks(MapSite s)
    {
        // Room 60 makes Woods keep plants out of the box 74 to either side and from y 370 to 458.
        yield return new(300, 384, 60, () => Lighthouse(s, 300, 384));
        // These houses stand in open water, where nothing grows, so they ask for no room.
        foreach (var (x, y, size) in ((float, float, float)[])[(690, 576, 62), (300, 290, 50), (760, 380, 46), (1010, 480, 50),
            (590, 370, 44)])
        {
            yield return new(x, y, 0, () =>
            {
                s.C.Dot(x, y + 3, size * .7f, size * .13f, s.Water.Shade.Fade(.7f), 3);
                s.Flora.Home(s.At(x, y, size));
            });
        }

        foreach (var (x, y, size) in ((float, float, float)[])[(152, 500, 40), (1180, 420, 34), (590, 600, 34), (330, 330, 34),
            (1010, 330, 30)])
        {
            yield return new(x, y, 0, () => s.Flora.Wonder(s.At(x, y, size)));
        }
    }

    /// <summary>Its light reaches across the whole sea.</summary>
    private static void Lighthouse(MapSite s, float x, float y)
    {
        var (c, wall, red) = (s.C, s.In(new Tone(new(0xfffff8e8), new(0xffe4d4cc), new(0xff8a7c9c))), s.In(Tone.Scarf));
        // The rays come before the tower, which then covers the part of them that crosses it.
        if (s.Awake)
        {
            Ray(620, -90, 70);
            Ray(-330, -30, 44);
        }

        Props.Rock(c, x - 6, y + 14, 140, 46, s.In(Props.Stone), 5, 3);
        var tower = Shape.Cut(
            $"{x - 34},{y}! {x - 29},{y - 90} {x - 22},{y - 186}! {x + 22},{y - 186}! {x + 29},{y - 90} {x + 34},{y}! {x},{y + 8}");
        c.Body(tower, wall, 10, 3.4f, () =>
        {
            for (var i = 0; i < 3; i++)
            {
                var top = y - 160 + i * 58;
                c.Stroke($"{x - 40},{top + 13} {x},{top + 20} {x + 40},{top + 13}", red.Base, 27);
            }
        });
        Props.Window(c, x, y + 3, 20, 30, s.Awake);
        Props.Window(c, x - 2, y - 74, 12, 17, s.Awake);
        c.Body(Shape.Board(new(x - 32, y - 196, x + 32, y - 184), 4), Tone.Iron, 3, 2.8f);
        c.Glow(x, y - 214, 150, Hue.Sap, s.Awake ? 1 : .15f);
        c.Body(Shape.Board(new(x - 18, y - 230, x + 18, y - 196), 4), s.Awake ? Tone.Sap : Tone.Asleep, 3, 2.8f);
        c.Body(Shape.Cut($"{x - 28},{y - 228}! {x - 12},{y - 248} {x},{y - 264}! {x + 12},{y - 248} {x + 28},{y - 228}! {x},{y - 234}"),
            red, 5, 3);

        // A triangle with its tip in the lamp, 216 above the foot. The sign of far picks the side,
        // and the gradient follows it: 620 from x 300 fades out at 920.
        void Ray(float far, float rise, float wide)
        {
            using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7);
            using var ray = Ink.Slope(new(x, y), new(x + far, y), Hue.Sap.Fade(.55f), Hue.Sap.Fade(.16f),
                Hue.Sap.Fade(0)).In(SKBlendMode.Screen);
            ray.MaskFilter = filter;
            c.DrawPath(Shape.Poly(x, y - 216, x + far, y - 216 + rise - wide, x + far, y - 216 + rise + wide), ray);
        }
    }
}
