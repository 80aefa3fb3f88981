namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>The road winds through a wood around a spring, below the stump of an older tree in which people live.</summary>
internal sealed class RootForestPlan : LandPlan
{
    private static readonly SKPath
        Pond = Shape.Round(770, 452, 800, 424, 868, 418, 940, 430, 966, 456, 930, 482, 868, 490, 800, 482),
        Brook = Shape.Round(
            852, 480, 852, 480, 900, 480, 900, 480, 894, 524, 908, 570, 900, 640, 900, 640, 852, 640, 852, 640, 858, 574, 846, 524);

    public override SKPoint[] Stones { get; } =
    [
        new(176, 452), new(222, 532), new(314, 578), new(416, 568), new(516, 584), new(618, 608), new(722, 588), new(826, 578),
        new(928, 588), new(1024, 550), new(1096, 486), new(1112, 398), new(1036, 324), new(952, 292), new(852, 268), new(750, 254),
        new(648, 262), new(548, 284), new(466, 340), new(612, 424),
    ];

    public override SKPath[] Bare { get; } =
        [Shape.Oval(612, 420, 150, 92), Shape.Oval(868, 452, 128, 56), Shape.Oval(882, 530, 40, 70), Shape.Oval(320, 470, 110, 40)];

    public override void Cover(MapSite s)
    {
        Water(s, Shape.Join(Pond, Brook));
        Fall(s, 876, 634, 50);
    }

    public override IEnumerable<Landmark> Landmarks(MapSite s)
    {
        foreach (var thing in (Landmark[])
            [
                .. Homes(s, (240, 500, 50), (404, 508, 56), (350, 522, 46), (120, 390, 46)),
                .. Wonders(
                    s, (684, 502, 44), (716, 512, 30), (1176, 470, 30), (800, 344, 40), (1010, 420, 42), (182, 400, 34), (436, 456, 36)),
            ])
        {
            yield return thing;
        }

        yield return new(734, 372, 66, () => RootArch(s, 734, 372, 54));
        yield return new(968, 526, 50, () => RootArch(s, 968, 526, 44));
        yield return new(306, 428, 140, () => Stump(s, 306, 428));
        yield return new(876, 560, 0, () => Planks(s, new(840, 582), new(912, 582)));
    }

    /// <summary>What is left of an older tree: a house of many floors, with a new crown on its rim.</summary>
    private static void Stump(MapSite s, float x, float y)
    {
        var c = s.C;
        var wood = s.In(new Tone(new(0xffe0a888), new(0xff8a5a68), new(0xff3c2450)));
        c.Shadow(x + 10, y + 4, 150, 26, .5f);
        foreach (var (dx, dy, turn, size) in ((float, float, float, float)[])
            [(-52, -212, -60, 42), (46, -220, 60, 46), (0, -226, 0, 52)])
        {
            Foliage.Clump(c, x + dx + turn * .3f, y + dy, size * 1.2f, size * .8f, 13, s.Grass, s.Light, (int)size, .08f, 1.5f);
        }

        foreach (var (reach, deep, wide) in ((float, float, float)[])[(-134, 4, 26), (136, 0, 28), (-92, 16, 32), (92, 16, 32)])
        {
            new Limb(x + reach, y + deep, 4, x + reach * .72f, y + deep - 12, wide * .7f, x + reach * .4f, y - 34, wide * 1.3f,
                x + reach * .24f, y - 90, wide)
                .Paint(c, wood, s.Light, 3, .5f, (int)reach);
        }

        Limb trunk = new(true, [x, y + 16, 128, x - 2, y - 36, 112, x + 3, y - 110, 98, x, y - 200, 116]);
        trunk.Paint(c, wood, s.Light, 3.4f, .55f, 5);
        trunk.Carve(c, 12, wood.Shade.Fade(.7f), wood.Light.Fade(.4f), 4, 8);
        c.Body(Shape.Pebble(x, y - 200, 60, 15, 3, .06f, 12), wood with { Base = wood.Light.Mix(wood.Base, .3f) }, 5, 3);
        c.Fill(Shape.Pebble(x + 1, y - 198, 44, 9, 4, .06f, 12), wood.Shade.Mix(Hue.Line, .3f));
        foreach (var (dx, dy, rx) in ((float, float, float)[])[(-46, -206, 34), (50, -204, 32), (4, -213, 30)])
        {
            Foliage.Clump(c, x + dx, y + dy, rx, 17, 11, s.Grass, s.Light, (int)rx + 5, 0, 1.5f);
        }

        for (var i = 0; i < 9; i++)
        {
            Foliage.Grass(c, x - 66 + i * 16.5f, y + 21 - 6 * MathF.Abs(i - 4) / 4f, 20, 5, s.Grass, i);
        }

        // A door at the foot, windows up the trunk, and steps of mushroom between them.
        c.Body(Shape.Cut($"{x - 22},{y + 10}! {x - 22},{y - 28} {x},{y - 48} {x + 22},{y - 28} {x + 22},{y + 10}!"), Tone.Hide, 4, 3);
        Props.Window(c, x, y + 9, 28, 42, s.Awake);
        foreach (var (dx, dy) in ((float, float)[])[(30, -72), (-28, -104), (20, -150)])
        {
            c.Body(Shape.Circle(x + dx, y + dy - 9, 13), Tone.Hide, 3, 2.4f);
            Props.Window(c, x + dx, y + dy, 16, 18, s.Awake);
        }

        for (var i = 0; i < 7; i++)
        {
            float dx = 58 - i * 17.5f, dy = -30 - i * 13;
            c.Body(
                Shape.Round(x + dx - 11, y + dy, x + dx - 11, y + dy, x + dx - 4, y + dy - 7, x + dx + 8, y + dy - 6, x + dx + 12, y + dy, x
                + dx + 12, y + dy, x + dx, y + dy + 4), s.In(Tone.Scarf), 3, 2);
        }
    }

    /// <summary>Roots of the great tree break through the turf and dive again.</summary>
    private static void RootArch(MapSite s, float x, float y, float size)
    {
        s.C.Shadow(x, y, size * 1.1f, size * .14f, .4f);
        Limb arch = new(
            x - size, y + 2, size * .5f, x - size * .66f, y - size * .7f, size * .34f, x + size * .1f, y - size * 1.12f, size * .3f,
            x + size * .74f, y - size * .6f, size * .32f, x + size * .96f, y + 4, size * .46f);
        new Limb(
            x - size * .3f, y - size * .96f, size * .18f, x - size * .5f, y - size * 1.34f, size * .1f, x - size * .36f, y - size * 1.6f,
            size * .02f)
            .Paint(s.C, Bark, s.Light, 2.4f, .5f, (int)x);
        arch.Paint(s.C, Bark, s.Light, 3, .5f, (int)x);
        foreach (var t in (float[])[.36f, .5f, .64f])
        {
            var p = arch.At(t, .5f);
            Foliage.Clump(s.C, p.X, p.Y, size * .26f, size * .13f, 6, s.Grass, s.Light, (int)(t * 50), 0, 1.4f);
        }

        foreach (var side in (int[])[-1, 1])
        {
            for (var i = -1; i <= 1; i++)
            {
                Foliage.Grass(s.C, x + side * size * .98f + i * size * .2f, y + 7, size * .32f, 5, s.Grass, i + 4);
            }
        }
    }
}
