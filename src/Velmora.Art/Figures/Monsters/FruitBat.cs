namespace Velmora.Art;

using SkiaSharp;

/// <summary>It is what it eats, and it has started on the wings.</summary>
internal static class FruitBat
{
    private static readonly Tone
        Flesh = Tone.Of("f84f5c", .35f), Rind = Tone.Of("2f9266"), Stripe = Tone.Of("a8dc82"), Cream = Tone.Of("fff0d2", .6f),
        Stalk = Tone.Of("8a9a4a");

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("ear_L", -30, 3.2f, .2f, .8f)
        .Follows("ear_R", 30, 3, .2f, .8f)
        .Follows("foot_L", 180, 2.2f, .16f, 1.1f)
        .Follows("foot_R", 180, 2.1f, .16f, 1.1f)
        .Follows("stalk", 0, 2.6f, .16f, 1)
        .Does(Moves().Clearing("pips").Clearing("mouth"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 0, -92, () =>
        {
            Wing("R", 1);
            Wing("L", -1);
            f.Hinge("foot_R", 12, -56, () => f.Limb("12,-60,7 14,-46,5 9,-36,4 3,-38,3", Stalk, 2));
            f.Hinge("foot_L", -12, -56, () => f.Limb("-12,-60,7 -14,-46,5 -19,-36,4 -25,-38,3", Stalk, 2));
            f.Hinge("ear_R", 24, -122, () => f.Part(
                "8,-118 14,-140 38,-164! 44,-136 34,-110", Rind, 5,
                c => c.Spot("18,-116 22,-136 35,-152! 37,-132 29,-112", Flesh.Base, 1)));
            f.Hinge("ear_L", -24, -122, () => f.Part(
                "-36,-110 -46,-138 -40,-166! -16,-142 -8,-118", Rind, 5,
                c => c.Spot("-30,-112 -38,-134 -36,-154! -22,-136 -17,-116", Flesh.Base, 1)));
            f.Hinge("stalk", 0, -128, () =>
            {
                f.Limb("0,-124,8 1,-140,6 8,-150,6", Stalk, 2);
                f.Limb("2,-136,4 -10,-150,3 -20,-146,3 -16,-138,2", Stalk, 1);
            });
            f.Part("-44,-92 -38,-118 -16,-132 16,-132 38,-118 44,-92 36,-66 14,-52 -14,-52 -36,-66", Rind, 10, c =>
            {
                foreach (var x in (float[])[-37, -22, -2, 19, 36])
                {
                    var bow = x * .45f;
                    c.Stroke($"{bow},-134 {x + 2},-118 {x - 3},-104 {x + 3},-90 {x - 3},-76 {bow},-50", Stripe.Base.Fade(.85f), 5.4f);
                }
            });
            f.Hinge("muzzle", -6, -88, () =>
            {
                f.Part("-36,-78 -30,-92 -8,-88 12,-92 20,-78 14,-62 -8,-57 -30,-62", Cream, 4);
                f.Eyes(Rind, Hue.Amber, (-26, -97, 11, 13), (10, -97, 12, 14));
                f.Either(
                    "mouth", new(-48, -96, 30, -50),
                    (string.Empty, () => f.Mark(c =>
                    {
                        Nose(c);
                        c.Stroke("-22,-72 -14,-68 -8,-73 -1,-68 7,-72", Hue.Line, 2.8f);
                        c.Spot("-18,-70! -11,-70! -14,-62!", SKColors.White);
                        c.Spot("-5,-70! 2,-70! -2,-62!", SKColors.White);
                    })),
                    ("/full", () =>
                    {
                        f.Part(Shape.Oval(-31, -73, 14, 13), Cream, 4);
                        f.Part(Shape.Oval(16, -73, 14, 13), Cream, 4);
                        f.Mark(c =>
                        {
                            Nose(c);
                            c.Stroke("-14,-70 -8,-73 -2,-70", Hue.Line, 3);
                            c.Dot(-33, -74, 5, 4, Flesh.Base.Fade(.7f), 1.4f);
                            c.Dot(18, -74, 5, 4, Flesh.Base.Fade(.7f), 1.4f);
                        });
                    }),
                    ("/spit", () => f.Mark(c =>
                    {
                        Nose(c);
                        c.Dot(-12, -69, 9, 9.4f, Hue.Line);
                        c.Dot(-12, -66, 5, 4.4f, Flesh.Base);
                    })));
            });
        });
        f.Hinge("shot", -40, -72, () => f.Either(
            "pips", new(-330, -130, -30, 0), (string.Empty, () => { }), ("/near", () => Pips(f, 0)), ("/far", () => Pips(f, 1))));
        f.Point("HUD", 0, -215);
        f.Point("HealBorn", 0, -90);
        return f;

        // A slice, with what has been bitten out of it
        void Wing(string side, int way) => f.Hinge("wing_" + side, way * 32, -98, () =>
        {
            f.Part(
                $"{X(24)},-88 {X(30)},-112 {X(54)},-142 {X(90)},-154 {X(124)},-140 {X(146)},-104! {X(134)},-112 {X(120)},-94! "
                    + $"{X(106)},-106 {X(90)},-86! {X(74)},-100 {X(56)},-78! {X(42)},-86",
                Flesh, 7, c =>
                {
                    Points arc = $"{X(18)},-86 {X(30)},-114 {X(54)},-143 {X(90)},-155 {X(125)},-141 {X(149)},-100";
                    c.Stroke(arc, Hue.Hex("fff0c4"), 27);
                    c.Stroke(arc, Stripe.Base, 20);
                    c.Stroke(arc, Rind.Base, 15);
                    foreach (var (x, y, turn) in ((float, float, float)[])
                        [(50, -110, -30), (70, -122, -14), (92, -124, 4), (112, -114, 22), (66, -100, -16), (94, -104, 6)])
                    {
                        c.At(X(x), y, 1, () => c.Dot(0, 0, 2.8f, 4.6f, Hue.Hex("3a1430")), turn * way);
                    }
                });

            // Juice
            f.Turn(
                "drip_" + side, X(90), -86,
                () => f.Part("0,-5! -5,4 -4,10 0,12 4,10 5,4", Flesh, 2, c => c.Dot(-1.4f, 6, 1.4f, 2.4f, SKColors.White)));

            float X(float x) => way * x;
        });
    }

    private static void Nose(SKCanvas c)
    {
        c.Spot("-17,-84 -8,-87 1,-84 -4,-77 -12,-77", Hue.Line);
        c.Dot(-11, -83.5f, 2.6f, 1.4f, SKColors.White.Fade(.8f));
    }

    private static void Pips(Figure f, int far) => f.Mark(c =>
    {
        for (var i = 0; i < 9; i++)
        {
            var x = -62 - (far * 80) - (i * 17);
            var y = -70 + ((Noise.Hash(i, 2, 3) - .5f) * (26 + (far * 46))) + (far * 10);
            c.Dot(x, y, 9.4f, 7, Hue.Line);
            c.Dot(x, y, 6.6f, 4.2f, Hue.Hex("7a3550"));
            c.Dot(x - 2, y - 1.4f, 2.4f, 1.4f, Hue.Cream);
        }
    });

    /// <summary>The drop grows, lets go and is gone.</summary>
    private static Motion Drip(this Motion motion) => motion.Move("drip_L", null, "0:0 .7:2 .95:66! .96:0 1.6:0")
        .Grow("drip_L", "0:.6 .7:1.15 .94:1 .96:0 1.6:.6")
        .Move("drip_R", null, "0:0 .1:0 .35:66! .36:0 1.6:0")
        .Grow("drip_R", "0:1 .1:1.15 .34:1 .36:0 1.6:1");

    private static IEnumerable<Motion> Moves() =>
    [
        // Heavier than a thing that flies should be.
        new Motion("Idle", 1.6f, true)
            .Turn("wing_L", "0:-26 .3:22 .8:-26 1.1:22")
            .Turn("wing_R", "0:26 .3:-22 .8:26 1.1:-22")
            .Move("body", null, "0:4 .18:10 .45:-9 .8:4 .98:10 1.25:-9")
            .Squash("body", "0:1 .16:.95 .42:1.04 .8:1 .96:.95 1.22:1.04")
            .Turn("muzzle", "0:0 .8:4")
            .Drip().Show("eyes", (0, ""), (1.2f, "blink"), (1.32f, "")),
        new Motion("Run", .44f, true)
            .Turn("wing_L", "0:-34 .2:32")
            .Turn("wing_R", "0:40 .2:-24")
            .Move("body", null, "0:4 .1:10 .3:-10")
            .Turn("body", "0:-20 .2:-15"),
        // One bite of the left wing. Chews. Thank you, and here are the pips.
        new Motion("Attack", 1.3f)
            .Turn("wing_L", "0:0 .16:-78 .28:-86 .38:10 .5:34 .62:-40! .8:14 1:-16 1.3:0")
            .Move("wing_L", "0:0 .16:14 .28:20 .38:0", "0:0 .16:10 .21:4 .28:14 .38:0")
            .Turn("wing_R", "0:0 .16:-16 .34:18 .5:-40 .62:44! .8:-14 1:16 1.3:0")
            .Turn("muzzle", "0:0 .16:-14 .26:-10 .34:0 .5:10 .62:-10! 1:0")
            .Squash("body", "0:1 .2:.96 .34:.92 .4:1.02 .46:.94 .56:1.16 .62:.82! .72:1.02 .78:.9! .9:1.04 1.3:1")
            .Turn("body", "0:0 .4:6 .56:22 .62:-12! .76:-4 .8:-12! 1.3:0")
            .Move("body", "0:0 .56:18 .64:-16! .9:16 1.3:0", "0:0 .3:8 .56:-12 .64:4! 1.3:0")
            .Show("mouth", (0, ""), (.1f, "spit"), (.24f, "full"), (.61f, "spit"), (1.02f, ""))
            .Show("pips", (0, ""), (.62f, "near"), (.74f, "far"), (.92f, ""))
            .Move("shot", "0:0 .62:0 .74:-50 .75:-30 .92:-110")
            .Show("eyes", (0, ""), (.2f, "blink"), (.44f, "fierce"), (1.04f, ""))
            .When(.46f, "AttackStart")
            .When(.62f, "AttackPoint"),
        new Motion("Casting", .5f, true)
            .Turn("wing_L", "0:44 .25:56")
            .Turn("wing_R", "0:-44 .25:-56")
            .Squash("body", "0:1.04 .25:.96")
            .Show("mouth", (0, "full"))
            .Show("eyes", (0, "blink")),
        Habits.Hit()
            .Turn("wing_L", "0:0 .08:56! .3:-14 .5:0")
            .Turn("wing_R", "0:0 .08:-56! .3:14 .5:0")
            .Show("mouth", (0, "spit"), (.34f, "")),
        // Ripe fruit falls, and rolls a little.
        new Motion("Die", 1.5f)
            .Move("body", "0:0 .12:18! .5:16 .9:44 1.2:34", "0:0 .14:-18 .5:46! .64:22 .78:46!")
            .Turn("body", "0:0 .12:14! .5:-10 .9:54 1.2:32 1.4:38")
            .Squash("body", "0:1 .3:1.12 .51:.7! .64:1.08 .8:.86! .92:1")
            .Turn("wing_L", "0:0 .12:-40 .4:-60 .54:40! .7:20 .82:36")
            .Turn("wing_R", "0:0 .12:40 .4:60 .54:-40! .7:-20 .82:-36")
            .Grow("drip_L", "0:1 .3:0")
            .Grow("drip_R", "0:1 .3:0")
            .Show("mouth", (0, "spit"), (.8f, ""))
            .Show("eyes", (0, "hurt"), (.9f, "blink")),
        new Motion("Win", 1.4f)
            .Move("body", "0:0 .2:-22 .5:22 .8:-22 1.1:14 1.4:0", "0:0 .1:10 .35:-34 .5:-14 .65:-34 .8:-14 1:-40 1.4:0")
            .Turn("body", "0:0 .2:-18 .5:18 .8:-18 1.1:10 1.4:0")
            .Turn("wing_L", "0:0 .1:-30 .25:34 .4:-30 .55:34 .7:-30 .85:34 1:-30 1.4:0")
            .Turn("wing_R", "0:0 .1:30 .25:-34 .4:30 .55:-34 .7:30 .85:-34 1:30 1.4:0")
            .Show("mouth", (0, ""), (.2f, "full"), (1.2f, "")).Show("eyes", (0, ""), (.3f, "blink"), (1.2f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
