namespace Velmora.Art;

using SkiaSharp;

/// <summary>The way up along the branches. Each season has its own sky.</summary>
internal static class Ascent
{
    public static readonly (string Name, SKColor[] Sky)[] Skies =
    [
        ("courage", [new(0xff241a4c), new(0xff5a4484), new(0xffb4688c), new(0xfff59a6c), new(0xffffd49a)]),
        ("boss", [new(0xff1c0c28), new(0xff4a1c40), new(0xff9a3a4a), new(0xffe0704a), new(0xffffb06a)]),
        ("world", [new(0xff1a2a68), new(0xff3f62b4), new(0xff7aa8dc), new(0xffbfe0ec), new(0xfffff0cc)]),
    ];

    private static readonly Tone
        Bark = new(new(0xffb0788a), new(0xff553864), new(0xff261a46)), Leaves = new(new(0xfff0c884), new(0xffb8705c), new(0xff5c3458));

    public static void Draw(SKCanvas c, SKColor[] sky)
    {
        Lighting light = new() { Air = sky[2], Rim = sky[4], RimPower = .7f };
        c.Wash(0, 620, sky);
        c.Glow(860, 330, 420, sky[4], .9f);
        c.Dot(860, 300, 74, Hue.Cream.Fade(.92f), 2);
        foreach (var (x, y, wide, seed) in ((float, float, float, int)[])[(300, 330, 300, 3), (1120, 380, 340, 5), (700, 420, 420, 8)])
        {
            Props.Cloud(c, x, y, wide, new(sky[4].Mix(SKColors.White, .4f), sky[3].Mix(sky[4], .5f), sky[2]), seed);
        }

        foreach (var (land, x, y, wide, air) in ((int, float, float, float, float)[])
            [(0, 520, 226, 120, .3f), (2, 1060, 190, 150, .16f), (6, 720, 150, 84, .45f), (7, 330, 150, 92, .4f)])
        {
            HangingLand.Draw(c, land, x, y, wide, light, air, true);
        }

        (float Air, float[] Joints)[] branches =
        [
            (.2f, [-60, 250, 70, 180, 150, 58, 460, 66, 46, 800, 34, 34, 1100, -30, 24]),
            (0, [-80, 560, 150, 200, 448, 112, 520, 420, 92, 860, 436, 76, 1120, 398, 58, 1340, 330, 44]),
            (0, [1340, 640, 130, 1180, 520, 96, 1110, 420, 60, 1150, 300, 40, 1230, 210, 26]),
        ];
        foreach (var (air, joints) in branches)
        {
            Limb branch = new(joints);
            branch.Paint(c, Bark, light, 4, .42f, 7, air);
            branch.Carve(c, 24, Hue.Line.Fade(.6f - air), sky[4].Fade(.16f), 5, 9);
        }

        for (var i = 0; i < 20; i++)
        {
            Foliage.Clump(
                c, -10 + (i * 70) + (24 * Noise.Hash(i, 1, 2)), 6 + (16 * Noise.Hash(i, 2, 2)), 58, 30, 15, Leaves,
                light, i, .08f, 1.3f, 1.6f);
        }

        for (var i = 0; i < 7; i++)
        {
            var x = 250 + (i * 140f);
            c.Cord(Shape.Open(x, 440, x + 2, 478), Bark.Light, 2, 5);
            Props.Lantern(c, x + 2, 476, 34, .8f);
        }

        Hollows.Motes(c, new(200, 100, 1240, 420), 36, 12);
        Picture.Bloom(c, .72f, .3f);
        Picture.Vignette(c, 700, 300, 900, .7f);
    }
}
