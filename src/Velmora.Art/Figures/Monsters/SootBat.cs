namespace Velmora.Art;

using SkiaSharp;

/// <summary>Born in a chimney, and still it has to sneeze.</summary>
internal static class SootBat
{
    private static readonly Tone
        Soot = new(Hue.Hex("a78f9c"), Hue.Hex("64566f"), Hue.Hex("35284a")),
        Wing = new(Hue.Hex("ffb25e"), Hue.Hex("f0662f"), Hue.Hex("a52f3c")), Snout = Tone.Of("e9b9a4"), Lid = Tone.Of("b39aa6");

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("ear_L", -25, 3.4f, .2f, .8f)
        .Follows("ear_R", 25, 3.2f, .2f, .8f)
        .Follows("foot_L", 180, 2.4f, .2f, 1)
        .Follows("foot_R", 180, 2.2f, .2f, 1)
        .Follows("tip_L", -80, 3.6f, .3f, .5f)
        .Follows("tip_R", 80, 3.6f, .3f, .5f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 0, -84, () =>
        {
            Half("R", 1);
            Half("L", -1);
            f.Hinge("foot_R", 14, -56, () => f.Limb("13,-60,8 16,-44,6 11,-34,4", Wing, 2));
            f.Hinge("foot_L", -12, -56, () => f.Limb("-11,-60,8 -14,-42,6 -20,-34,4", Wing, 2));
            f.Hinge("ear_R", 20, -112, () => f.Part(
                "6,-106 12,-144 42,-186! 50,-148 36,-104", Soot, 6,
                c => c.Spot("16,-104 22,-138 40,-172! 42,-144 31,-104", Wing.Base.Mix(Soot.Base, .25f), 1)));
            f.Hinge("ear_L", -20, -112, () => f.Part(
                "-38,-102 -52,-146 -46,-188! -16,-146 -8,-108", Soot, 6,
                c => c.Spot("-31,-102 -43,-142 -42,-174! -22,-138 -16,-106", Wing.Base.Mix(Soot.Base, .1f), 1)));
            // A ball of fluff with a ragged edge
            f.Part(
                "-42,-96 -50,-86! -42,-80 -46,-66! -34,-64 -30,-50! -18,-54 -6,-44! 4,-52 18,-46! 24,-56 38,-56! 38,-68 50,-74! "
                    + "42,-84 50,-98! 38,-104 34,-118! 20,-116 8,-126! -4,-118 -22,-124! -28,-114 -42,-112!",
                Soot, 9, c =>
                {
                    for (var i = 0; i < 26; i++)
                    {
                        var x = -40 + 80 * Noise.Hash(i, 1, 9);
                        var y = -118 + 70 * Noise.Hash(i, 2, 9);
                        c.Stroke($"{x},{y} {x * 1.08f},{y + 7}", (i % 3 == 0 ? Soot.Light : Soot.Shade).Fade(.5f), 2.4f);
                    }
                });
            f.Hinge("face", -8, -84, () =>
            {
                f.Eyes(Lid, Hue.Amber, (-25, -92, 10, 12), (9, -91, 12, 14));
                f.Hinge("nose", -13, -76, () => f.Part("-23,-79 -17,-84 -7,-84 -1,-78 -6,-71 -18,-71", Snout, 3, c =>
                {
                    c.Dot(-16, -76, 1.9f, 2.5f, Hue.Line);
                    c.Dot(-8, -76, 1.9f, 2.5f, Hue.Line);
                }));
                f.Either(
                    "mouth", new(-34, -72, 14, -46),
                    (string.Empty, () => f.Mark(c =>
                    {
                        c.Stroke("-22,-65 -12,-62 0,-66", Hue.Line, 3.2f);
                        c.Spot("-19,-64! -12,-63! -16,-57!", Hue.Parchment);
                        c.Spot("-8,-63! -1,-65! -4,-58!", Hue.Parchment);
                    })),
                    ("/open", () => f.Mark(c =>
                    {
                        c.Spot("-28,-66 -12,-69 6,-67 4,-54 -12,-49 -26,-54", Hue.Line);
                        c.Spot("-22,-67! -14,-68! -18,-60!", Hue.Parchment);
                        c.Spot("-8,-68! 0,-67! -4,-60!", Hue.Parchment);
                        c.Dot(-12, -54, 8, 3.4f, Hue.Ember);
                    })));
            });
            f.Shine(0, -84, 96, Hue.Ember, .22f);
        });
        // Nothing at rest, and a cloud of sparks when the nose has had enough
        f.Hinge("cloud", -34, -76, () => f.Either(
            "sneeze", new(-150, -140, -22, -14),
            (string.Empty, () => f.Mark(_ => { })),
            ("/out", () => f.Mark(c => Cloud(c)))));
        f.Point("HUD", 0, -220);
        f.Point("HealBorn", 0, -80);
        return f;

        // Wings like burning paper: dark, with a glowing edge
        void Half(string side, int way)
        {
            f.Hinge("wing_" + side, X(34), -92, () =>
            {
                f.Hinge("tip_" + side, X(78), -120, () => f.Part(
                    $"{X(70)},-124 {X(100)},-140 {X(132)},-132! {X(122)},-112 {X(128)},-88! {X(110)},-92 {X(98)},-70! {X(86)},-84 "
                        + $"{X(70)},-76",
                    Wing, 6, c =>
                        c.Spot(
                            $"{X(60)},-118 {X(100)},-133 {X(122)},-126! {X(114)},-110 {X(116)},-98! {X(106)},-98 {X(96)},-84! "
                                + $"{X(86)},-92 {X(60)},-86",
                            Soot.Base, 2)));
                f.Part(
                    $"{X(28)},-104 {X(52)},-124 {X(84)},-128 {X(92)},-104 {X(84)},-74! {X(70)},-82 {X(58)},-62! {X(46)},-74 {X(30)},-70",
                    Wing, 6, c =>
                    {
                        c.Spot(
                            $"{X(20)},-100 {X(52)},-117 {X(96)},-121 {X(96)},-104 {X(82)},-86! {X(70)},-90 {X(58)},-74! {X(46)},-82 "
                                + $"{X(20)},-76",
                            Soot.Base, 2);
                        c.Stroke($"{X(34)},-98 {X(56)},-108 {X(84)},-118", Soot.Shade, 3.4f);
                        c.Stroke($"{X(52)},-106 {X(58)},-78", Soot.Shade, 3);
                        c.Stroke($"{X(76)},-114 {X(82)},-86", Soot.Shade, 3);
                    });
            });

            float X(float x) => way * (30 + ((x - 30) * .78f));
        }
    }

    private static void Cloud(SKCanvas c)
    {
        (float X, float Y, float R)[] puffs =
        [
            (-50, -76, 15), (-72, -92, 20), (-70, -58, 19), (-98, -74, 26), (-118, -100, 17), (-124, -58, 18),
            (-94, -42, 14), (-96, -108, 14),
        ];
        foreach (var grow in (float[])[3.4f, 0])
        {
            foreach (var (x, y, r) in puffs)
            {
                c.Dot(x, y, r + grow, grow > 0 ? Hue.Line : Soot.Base);
            }
        }

        foreach (var (x, y, r) in puffs)
        {
            c.Dot(x - r * .2f, y - r * .25f, r * .68f, Soot.Light.Mix(Hue.Sap, .25f).Fade(.7f), 2);
        }

        foreach (var (x, y, r) in ((float, float, float)[])
            [(-62, -76, 5), (-84, -84, 4), (-88, -60, 4.6f), (-112, -80, 4), (-120, -104, 3), (-134, -66, 3.4f), (-104, -44, 3)])
        {
            c.Glow(x, y, r * 4, Hue.Ember, .9f);
            c.Dot(x, y, r, Hue.Amber);
            c.Dot(x, y, r * .5f, Hue.Cream);
        }
    }

    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", .96f, true)
            .Turn("wing_L", "0:-24 .4:26")
            .Turn("wing_R", "0:24 .4:-26")
            .Move("body", null, "0:-2 .2:6 .6:-10")
            .Turn("face", "0:-2 .5:2")
            .Show("eyes", (0, ""), (.7f, "blink"), (.8f, "")),
        new Motion("Run", .42f, true)
            .Turn("wing_L", "0:-30 .2:34")
            .Turn("wing_R", "0:34 .2:-30")
            .Move("body", null, "0:-2 .1:6 .28:-10")
            .Turn("body", "0:-16 .2:-12"),
        // Ah... ah... and it flies backwards.
        new Motion("Attack", 1.1f)
            .Squash("body", "0:1 .16:1.06 .22:1.02 .42:1.18 .5:1.2 .56:.78! .7:1.06 1.1:1")
            .Turn("body", "0:0 .16:8 .22:5 .44:24 .5:26 .56:-18! .74:-6 1.1:0")
            .Move("body", "0:0 .44:-10 .5:-12 .56:-30! .8:28 1.1:0", "0:0 .44:-16 .5:-16 .56:6! .8:-6 1.1:0")
            .Turn("wing_L", "0:0 .16:20 .24:10 .48:46 .57:-40! .72:20 .86:-20 1.1:0")
            .Turn("wing_R", "0:0 .16:-20 .24:-10 .48:-46 .57:40! .72:-20 .86:20 1.1:0")
            .Turn("ear_L", "0:0 .46:24 .56:-50! .8:0")
            .Turn("ear_R", "0:0 .46:20 .56:-40! .8:0")
            .Grow("cloud", "0:.3 .53:.3 .61:1.25! .74:1.4 .84:1.45 .94:.6 1.1:.3")
            .Move("cloud", "0:0 .53:0 .62:-16! .94:-60 1.1:0")
            .Show("sneeze", (0, ""), (.54f, "out"), (.92f, ""))
            .Show("eyes", (0, ""), (.12f, "blink"), (.22f, ""), (.3f, "blink"), (.56f, "hurt"), (.84f, ""))
            .Show("mouth", (0, ""), (.12f, "open"), (.24f, ""), (.34f, "open"), (.86f, ""))
            .When(.45f, "AttackStart")
            .When(.6f, "AttackPoint"),
        new Motion("Casting", .4f, true)
            .Turn("wing_L", "0:50 .2:60")
            .Turn("wing_R", "0:-50 .2:-60")
            .Move("body", null, "0:-16 .2:-20")
            .Turn("body", "0:-4 .2:4")
            .Show("eyes", (0, "fierce"))
            .Show("mouth", (0, "open")),
        Habits.Hit()
            .Turn("wing_L", "0:0 .08:50! .3:-10 .5:0")
            .Turn("wing_R", "0:0 .08:-50! .3:10 .5:0")
            .Show("mouth", (0, "open"), (.3f, "")),
        // Falls like a leaf, wrapped in its wings.
        new Motion("Die", 1.25f)
            .Move("body", "0:0 .14:20! .4:-8 .68:26 .95:12", "0:0 .14:-14 .95:44! 1.06:38 1.16:43")
            .Turn("body", "0:0 .14:20! .4:-34 .68:30 .95:-12! 1.1:-6")
            .Squash("body", "0:1 .95:.74! 1.06:.9 1.18:.84")
            .Turn("wing_L", "0:0 .14:50 .5:-50 .95:-66")
            .Turn("wing_R", "0:0 .14:-50 .5:50 .95:66")
            .Show("eyes", (0, "hurt"), (1, "blink"))
            .Show("mouth", (0, "open"), (.9f, "")),
        // Loops around nothing, twice as proud.
        new Motion("Win", 1.2f)
            .Move("body", "0:0 .25:-26 .55:0 .8:26 1.1:0", "0:0 .12:10 .35:-40 .6:-64 .85:-36 1.1:0")
            .Turn("body", "0:0 .12:0 .35:90 .6:180 .85:270 1.1:360")
            .Turn("wing_L", "0:0 .12:-30 .3:30 .45:-30 .6:30 .75:-30 .9:30 1.1:0")
            .Turn("wing_R", "0:0 .12:30 .3:-30 .45:30 .6:-30 .75:30 .9:-30 1.1:0")
            .Show("mouth", (0, "open"), (1.1f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
