namespace Velmora.Art;

using SkiaSharp;

/// <summary>Where the wolf of fire has lain down: nothing grows there, and the sap has turned to coal.</summary>
internal static class BurntHollow
{
    private static readonly Tone Char = new(new(0xffa06a74), new(0xff43304f), new(0xff1f1530));
    private static readonly Tone Smoke = new(new(0xffd8705c), new(0xff6a3654), new(0xff3a2144));

    public static void Draw(SKCanvas c)
    {
        Lighting light = new() { Air = new(0xff8a3a4c), Rim = Hue.Ember, RimPower = 1 };
        light.Lamps.Add(new(640, 420, 560, Hue.Ember, 1.3f));
        c.Wash(0, 560, new(0xff160d2a), new(0xff3a1c46), new(0xff8a3348), new(0xffe8643c), new(0xffffa858));
        c.Glow(640, 380, 620, Hue.Ember, .9f, .8f);
        foreach (var (x, y, w) in ((float, float, float)[])[(150, 150, 330), (1120, 170, 360), (420, 92, 240), (900, 84, 280)])
        {
            Props.Cloud(c, x, y, w, Smoke, (int)x);
        }

        Trunks(c, light);
        Ground(c);
        Picture.Bloom(c, .64f, .42f);
        Picture.Vignette(c, 640, 350, 800, .85f);
    }

    private static void Trunks(SKCanvas c, Lighting light)
    {
        (float Air, float[] Joints)[] trunks =
        [
            (.55f, [300, 560, 70, 320, 360, 44, 280, 200, 34, 330, 40, 20]),
            (.5f, [1000, 560, 70, 970, 340, 46, 1020, 190, 32, 980, 30, 18]),
            (.1f, [110, 300, 60, 200, 220, 36, 250, 120, 18, 320, 90, 4]), (.1f, [1180, 270, 60, 1090, 200, 36, 1060, 96, 18, 990, 60, 4]),
            (.08f, [40, 760, 210, 96, 480, 130, 40, 250, 104, 120, 40, 88, 60, -60, 80]),
            (.08f, [1250, 760, 220, 1186, 480, 136, 1240, 250, 108, 1160, 50, 92, 1220, -60, 80]),
        ];
        var seed = 2;
        foreach (var (air, joints) in trunks)
        {
            Limb trunk = new(joints);
            trunk.Paint(c, Char, light, 3.4f, .5f, seed, air);
            if (air < .2f)
            {
                // The sap still glows in the cracks.
                trunk.Carve(c, 16, new(0xffff7a3a), Hue.Sap.Fade(.5f), 4, seed += 4);
            }
        }
    }

    private static void Ground(SKCanvas c)
    {
        using var floor = Shape.Round(-80, 520, 200, 500, 460, 512, 640, 506, 840, 512, 1100, 500, 1360, 520, 1360, 800, -80, 800);
        c.Haze(floor, Hue.Ember, 30, 14);
        c.Stroke(floor, Hue.Line, 6);
        c.Fill(floor, Brush.Down(500, 720, new(0xff7a4452), new(0xff3f2846), new(0xff1c1230)));
        c.Inside(floor, () =>
        {
            for (var i = 0; i < 17; i++)
            {
                float x = 1280 * Noise.Hash(i, 1, 3), y = 530 + (150 * Noise.Hash(i, 2, 3)), l = 40 + ((y - 500) * .6f);
                using var crack = Shape.Open(x - l, y, x - (l * .3f), y + 7, x + (l * .2f), y - 4, x + l, y + 5);
                c.Haze(crack, Hue.Ember, 14, 7);
                c.Stroke(crack, Hue.Line, 8);
                c.Stroke(crack, Hue.Ember, 4.4f);
                c.Stroke(crack, Hue.Sap, 1.8f);
            }
        });
        foreach (var (x, y, w) in ((float, float, float)[])[(180, 560, 130), (1110, 566, 150), (300, 640, 90), (990, 650, 100)])
        {
            Props.Rock(c, x, y, w, w * .7f, Char, (int)x, 3);
        }
    }
}
