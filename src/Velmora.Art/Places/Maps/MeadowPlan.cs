/*
 * Paints a farmed land: a grid of fields, a brook across them, and mills, huts and bridges on top.
 * The base class lays the turf, then Cover puts the fields and the water over it, and the
 * landmarks follow after the road. Brook serves both as painted water and, with a margin, as
 * ground where no plant may grow.
 */
namespace Velmora.Art;

using SkiaSharp;

/// <summary>The road runs up and down between the fields like a plough, and a brook cuts across all of them.</summary>
internal sealed class MeadowPlan : LandPlan
{
    private static readonly Limb Brook = new(
        1150, 226, 20, 1020, 292, 26, 800, 396, 30, 660, 424, 30, 556, 474, 32, 420, 520, 32, 336, 556, 34, 268, 596, 40, 250, 650, 46);

    /// <summary>The heights and sides where one field ends and the next begins.</summary>
    private static readonly float[] Rows = [150, 252, 330, 416, 516, 680],
        Sides = [20, 190, 336, 458, 556, 678, 798, 920, 1038, 1140, 1260];

    private static readonly SKColor[] Crops =
        [new(0xfff2cf62), new(0xffa6cc62), new(0xffe6dc86), new(0xff7fb466), new(0xffc89ae0), new(0xfff5b45a), new(0xffb8d873)];

    public override SKPoint[] Stones { get; } =
    [
        new(126, 408), new(148, 500), new(220, 566), new(314, 590), new(336, 496), new(330, 402), new(344, 306), new(424, 246),
        new(516, 256), new(562, 386), new(570, 492), new(628, 582), new(716, 604), new(786, 540), new(798, 440), new(796, 342),
        new(850, 256), new(950, 240), new(1030, 310), new(1050, 452),
    ];

    public override SKPath[] Plates { get; } = [Clod(640, 414, 590, 234, 2.3f, .07f, 21)];

    /// <summary>
    /// The oval keeps plants away from the last stone, at (1050, 452).
    /// </summary>
    public override SKPath[] Bare { get; } = [Brook.Outline(14), Shape.Oval(1050, 460, 140, 90)];

    public override int Wooded => 46;

    public override float Growth => 54;

    public override void Cover(MapSite s)
    {
        // The grid reaches past the land on all sides, so it has to be clipped to the plate.
        s.C.Inside(Plates[0], () =>
        {
            for (var row = 0; row < Rows.Length - 1; row++)
            {
                for (var i = 0; i < Sides.Length - 1; i++)
                {
                    // Neighbours ask for the same corners, and Corner depends only on its indices,
                    // so fields meet without gaps or overlaps.
                    Field(s, Corner(i, row), Corner(i + 1, row), Corner(i + 1, row + 1), Corner(i, row + 1), i * 3 + row * 5);
                }
            }

            Water(s, Brook.Outline(), 24);
        });
        Fall(s, 252, 622, 46);
        // Lay has already hung this grass, but the fields have since covered its upper part, so it
        // is painted again.
        Fringe(s, Plates[0]);

        // Besides the jitter, columns spread towards the front: the side at 20 shifts to 66.5 in
        // row 0 and to -26.5 in row 5.
        SKPoint Corner(int i, int row) => new(
            Sides[i] + 26 * (Noise.Hash(i, row, 7) - .5f) + (Sides[i] - 640) * (row - 2.5f) * .03f, Rows[row] + 26 * (Noise.Hash(i, row, 8)
            - .5f));
    }

    private static void Field(MapSite s, SKPoint a, SKPoint b, SKPoint c, SKPoint d, int seed)
    {
        // Field (1, 0) has seed 3 and stays plain turf.
        if (seed % 4 == 3)
        {
            return; // fallow
        }

        var crop = s.In(Crops[seed % Crops.Length]);
        var (down, dark) = (seed % 2 == 0, crop.Mix(s.Awake ? new(0xff7a6a4c) : Flora.Asleep.Shade, .42f));
        // The points keep 3 to 8 percent away from the field's sides, which leaves strips of turf
        // between fields.
        var patch = Shape.Through(
            true, In(.06f, .08f), In(.5f, .03f), In(.94f, .08f), In(.97f, .5f), In(.94f, .92f), In(.5f, .97f), In(.06f, .92f), In(.03f,
            .5f));
        s.C.Stroke(patch, s.Grass.Shade.Mix(s.Grass.Base, .5f).Fade(.8f), 5);
        s.C.Fill(patch, crop);
        s.C.Inside(patch, () =>
        {
            var lines = down ? 9 : 7;
            for (var i = 0; i < lines; i++)
            {
                var k = (i + .5f) / lines;
                var furrow = down ? Shape.Through(false, In(k, 0), In(k + .02f, .5f), In(k, 1)) : Shape.Through(false, In(0, k),
                    In(.5f, k + .03f), In(1, k));
                s.C.Stroke(furrow, dark.Fade(.55f), 4);
                s.C.Stroke(furrow.Moved(-1.5f, -2), crop.Mix(SKColors.White, .35f).Fade(.7f), 2);
            }
        });

        // Maps shares of the field to a point: across runs from a to b and from d to c, along runs
        // between those two results. In(.5, .5) is the mean of the four corners.
        SKPoint In(float across, float along)
        {
            SKPoint top = new(a.X + (b.X - a.X) * across, a.Y + (b.Y - a.Y) * across),
                foot = new(d.X + (c.X - d.X) * across, d.Y + (c.Y - d.Y) * across);
            return new(top.X + (foot.X - top.X) * along, top.Y + (foot.Y - top.Y) * along);
        }
    }

    public override IEnumerable<Landmark> Landmarks(MapSite s)
    {
        foreach (var (x, y, size) in ((float, float, float)[])[(446, 476, 220), (676, 330, 104), (1136, 330, 110), (222, 300, 96)])
        {
            yield return new(x, y, size * .3f, () => Mill(s, x, y, size));
        }

        // Each bridge spans 52 over the brook, which gives five planks. Its sorting height lies 60
        // above its middle, so it is painted before things that stand beside it.
        foreach (var (x, y) in ((float, float)[])[(332, 552), (556, 474), (797, 398), (1016, 294)])
        {
            yield return new(x, y - 60, 0, () => Planks(s, new(x, y - 26), new(x, y + 26), 36));
        }

        foreach (var (x, y, size) in ((float, float, float)[])[(232, 460, 52), (268, 474, 46), (700, 500, 50), (924, 420, 54),
            (906, 556, 50), (944, 566, 44)])
        {
            yield return new(x, y, size * .5f, () =>
            {
                s.C.Shadow(x, y, size * .5f, size * .1f, .5f);
                Props.Hut(s.C, x, y, size, s.Awake, (int)x);
            });
        }

        foreach (var thing in Wonders(
            s, (670, 400, 34), (706, 392, 34), (688, 412, 34), (936, 330, 34), (960, 342, 34), (250, 390, 34), (226, 398, 34), (690, 548,
            34), (1160, 520, 34), (1130, 540, 34)))
        {
            yield return thing;
        }
    }

    /// <summary>
    /// The origin moves to the mill's foot, so shadow and mill are drawn around zero. Asleep, a
    /// tint dulls them both.
    /// </summary>
    private static void Mill(MapSite s, float x, float y, float size) => s.C.At(x, y, 1, () =>
    {
        s.C.Shadow(4, 0, size * .24f, size * .05f, .5f);
        Props.Windmill(s.C, 0, 0, size, s.Awake);
    }, tint: s.Awake ? null : new SKColor(0xff9a86b4));
}
