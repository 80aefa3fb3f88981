namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>
/// The lands from above, without the sky behind them. Each is painted twice, asleep and awake: the map shows as much of the
/// second as the hero has won.
/// The road is a vein of sap through twenty stones.
/// </summary>
internal static class LandMap
{
    public const int StoneCount = 20;

    private static readonly LandPlan[] Lands =
    [
        new RootForestPlan(), new MeadowPlan(), new MinePlan(), new HallsPlan(), new VolcanoPlan(), new IcePlan(), new IsletsPlan(),
        new GravesPlan(), new GardenPlan(),
    ];

    /// <summary>Where the stones of a land lie, on each of its pages.</summary>
    public static SKPoint[] StonesOf(int world) => Lands[world - 1].Stones;

    public static void Draw(SKCanvas c, int world, int page, bool awake)
    {
        var plan = Lands[world - 1];
        var flora = Flora.Of(world);
        MapSite site = new(c, new() { Air = new(0xff6f4f8e), Rim = new(0xffffa06a), RimPower = .55f }, flora, page, awake);
        plan.Behind(site);
        foreach (var plate in plan.Plates)
        {
            plan.Lay(site, plate);
        }

        plan.Cover(site);
        plan.Road(site, Shape.Through(false, plan.Stones));
        Landmark[] landmarks = [.. plan.Landmarks(site)];
        foreach (var thing in landmarks.Concat(Woods(site, plan, landmarks)).OrderBy(thing => thing.Y))
        {
            thing.Paint();
        }

        if (!awake)
        {
            Slumber(c);
        }

        Picture.Bloom(c, .66f, awake ? .4f : .3f);
        Picture.Vignette(c, 640, 400, 850, .7f, SKBlendMode.SrcATop);
    }

    /// <summary>The road as far as the sap runs: through so many stones.</summary>
    public static void Vein(SKCanvas c, int world, int stones)
    {
        if (stones < 2)
        {
            return;
        }

        var keep = c.Save();
        if (Lands[world - 1].Hides is { } before)
        {
            c.ClipPath(before, SKClipOperation.Difference, antialias: true);
        }

        var won = Lands[world - 1].Stretch(1, stones);
        c.Haze(won, Hue.Amber.Fade(.75f), 34, 11);
        c.Stroke(won, new(0xff7f3430), 20);
        c.Stroke(won, new(0xfff5923a), 13);
        c.Stroke(won.Moved(0, -1), new(0xffffe38f), 5.5f);
        c.RestoreToCount(keep);
    }

    /// <summary>
    /// How much of the land is awake when so many stones are won: fully beside them, not at all far from them. The last one wakes
    /// the rest.
    /// </summary>
    public static void Mask(SKCanvas c, int world, int stones)
    {
        if (stones == StoneCount)
        {
            c.DrawColor(SKColors.White);
            return;
        }

        foreach (var stone in StonesOf(world).Take(stones))
        {
            using var wake = Ink.Pool(
                stone.X, stone.Y, 196, [SKColors.White, SKColors.White, SKColors.White.Fade(.5f), SKColors.White.Fade(0)],
                [0, .5f, .74f, 1]);
            c.DrawCircle(stone.X, stone.Y, 196, wake);
        }
    }

    /// <summary>What is around a land that does not fill the screen.</summary>
    public static void Evening(SKCanvas c, int world)
    {
        Sky(c, Flora.Of(world));
        Picture.Vignette(c, 640, 400, 850, .7f);
    }

    /// <summary>Lets the edges of a land go over into the evening around it; what rises from its middle stays whole.</summary>
    public static void Mist(SKCanvas c) =>
        c.Soft(Shape.Join(Shape.Box(new(64, 160, 1216, 650), 150), Shape.Box(new(190, 46, 1090, 400), 60)), SKColors.White, 30);

    private static void Sky(SKCanvas c, Flora flora)
    {
        c.Wash(0, 720, flora.Sky);
        for (var i = 0; i < 70; i++)
        {
            c.Fill(Shape.Circle(Noise.Hash(i, 1, 5) * 1280, Noise.Hash(i, 2, 5) * 400, .6f + Noise.Hash(i, 3, 5)), Hue.Sap.Fade(.5f));
        }

        for (var i = 0; i < 9; i++)
        {
            float x = Noise.Hash(i, 1, 8) * 1280, y = 520 + Noise.Hash(i, 2, 8) * 190, w = 130 + Noise.Hash(i, 3, 8) * 200;
            c.Soft(
                Shape.Round(x - w, y, x - w, y, x, y - 14, x + w, y, x + w, y, x, y + 7),
                flora.Sky[^1].Mix(SKColors.White, .2f).Fade(.4f), 5);
        }
    }

    /// <summary>Mist lies where the hero has not been.</summary>
    private static void Slumber(SKCanvas c)
    {
        foreach (var (x, y, rx) in ((float, float, float)[])
            [
                (400, 236, 190), (640, 196, 230), (880, 216, 200), (420, 312, 150), (590, 336, 150), (790, 346, 170), (300, 520, 200),
                (1080, 420, 180), (700, 560, 220),
            ])
        {
            c.Mist(x, y, rx, rx * .26f, new(0xff8672bc), .42f);
        }
    }

    /// <summary>What grows on a land wherever neither its road nor anything else lies.</summary>
    private static IEnumerable<Landmark> Woods(MapSite site, LandPlan plan, Landmark[] landmarks)
    {
        var seed = 77 + site.Page;
        using SKPathMeasure measure = new(Shape.Through(false, plan.Stones));
        List<SKPoint> road = [], spots = [];
        for (float d = 0; d < measure.Length; d += 12)
        {
            if (measure.GetPosition(d, out var p))
            {
                road.Add(p);
            }
        }

        for (var i = 0; i < 2600 && spots.Count < plan.Wooded; i++)
        {
            SKPoint p = new(40 + 1200 * Noise.Hash(i, 1, seed), 186 + 440 * Noise.Hash(i, 2, seed));
            if (plan.Plates.Any(plate => plate.Contains(p.X, p.Y) && plate.Contains(p.X, p.Y + 16) && plate.Contains(p.X - 24, p.Y)
                    && plate.Contains(p.X + 24, p.Y))
                && !road.Any(q => MathF.Abs(q.X - p.X) < 44 && p.Y > q.Y - 30 && p.Y < q.Y + plan.Growth + 14)
                && !spots.Any(q => MathF.Abs(q.X - p.X) < 34 && MathF.Abs(q.Y - p.Y) < 20)
                && !landmarks.Any(mark => MathF.Abs(mark.X - p.X) < mark.Room + 14 && p.Y > mark.Y - 14 && p.Y < mark.Y + 14 + mark.Room)
                && !plan.Bare.Any(bare => bare.Contains(p.X, p.Y)))
            {
                spots.Add(p);
            }
        }

        return spots.Select(p => new Landmark(p.X, p.Y, 0, () =>
        {
            var size = plan.Growth * (.9f + .4f * Noise.Hash((int)p.X, 3, 3));
            site.C.Shadow(p.X + 5, p.Y + 1, size * .36f, size * .1f, .45f);
            site.Flora.Plant(site.At(p.X, p.Y, size) with { Air = .2f * (1 - (p.Y - 180) / 440) });
        }));
    }
}
