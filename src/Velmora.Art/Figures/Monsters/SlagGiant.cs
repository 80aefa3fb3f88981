namespace Velmora.Art;

using SkiaSharp;

/// <summary>
/// What was left over from all the casting, poured into a corner. It got up before it had set; the hoop was its own idea.
/// </summary>
internal static class SlagGiant
{
    private static readonly Tone
        Glass = new(Hue.Hex("c9ffd2"), Hue.Hex("4fb487"), Hue.Hex("1f5a6e")),
        Far = new(Hue.Hex("86d0aa"), Hue.Hex("35806f"), Hue.Hex("1c4560")),
        Melt = new(Hue.Hex("ffd46a"), Hue.Hex("ff8f2e"), Hue.Hex("dc3a3a")), Iron = Tone.Of("7d769c", .6f);

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("fore_L", 186, 2.2f, .4f, .12f)
        .Follows("hand_L", 180, 2.2f, .3f, .2f)
        .Follows("fore_R", 176, 2.2f, .36f, .1f)
        .Follows("drip_1", 180, 1.8f, .2f, .4f)
        .Follows("drip_2", 180, 2, .2f, .4f)
        .Follows("drip_3", 180, 2.2f, .2f, .4f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -42, 0);
        f.Point("foot_R", 50, 0);
        f.Hinge("body", 4, -30, () =>
        {
            Leg("R", 50, Far);
            Leg("L", -42, Glass);
            f.Hinge("arm_R", 74, -186, () =>
            {
                f.Limb("64,-184,52 106,-168,48 126,-128,44", Far, 8);
                f.Hinge("fore_R", 126, -130, () =>
                {
                    f.Limb("126,-134,44 134,-98,48 128,-62,52", Glass, 8, c => Swirl(c));
                    f.Part(
                        "96,-62 92,-34 100,-10 122,-2 148,-8 160,-30 156,-62 128,-76", Glass, 8,
                        c => c.Grain(Glass, "110,-30 112,-4", "126,-30 127,-2", "142,-30 143,-6"));
                });
            });
            f.Part(
                "-94,-50 -98,-100 -84,-164 -60,-222 -24,-250 24,-252 62,-224 86,-166 104,-100 100,-50 64,-26 4,-20 -58,-26", Glass, 18, c =>
                {
                    c.Dot(24, -104, 58, 36, Hue.Hex("ffd27a").Fade(.34f), 16);
                    Swirl(c);
                    Lost(c);
                    c.Dot(6, -40, 76, 22, Hue.Hex("1f5a6e").Fade(.4f), 10);
                });
            // The iron is there to remind it where it ends.
            f.Part("-104,-86 -60,-72 4,-66 70,-72 112,-88! 110,-64 70,-46 4,-40 -60,-46 -102,-62!", Iron, 5, c =>
            {
                foreach (var (x, y) in ((float, float)[])[(-82, -68), (-44, -59), (-2, -54), (42, -57), (84, -67)])
                {
                    c.Dot(x, y, 5, 5, Iron.Shade);
                    c.Dot(x - 1, y - 1.4f, 3, 3, Iron.Light);
                }
            });
            f.Hinge("face", -18, -160, () => Face(f));
            f.Hinge("crust", 0, -230, () => Crown(f));
            f.Hinge("arm_L", -84, -164, () =>
            {
                f.Limb("-74,-166,40 -106,-160,46 -130,-128,44", Glass, 9, c =>
                {
                    Swirl(c);
                    c.Dot(-128, -122, 34, 28, Hue.Hex("ff8f2e").Fade(.9f), 9);
                });
                f.Hinge("fore_L", -124, -132, () =>
                {
                    f.Hinge("hand_L", -136, -74, () =>
                    {
                        f.Turn(
                            "drop", -148, -12,
                            () => f.Part("0,-12 -8,2 -6,12 0,15 6,12 8,2", Melt, 3, c => c.Dot(-2, 5, 2.4f, 3, Hue.Hex("fff0b0"))));
                        f.Part(
                            "-160,-76 -176,-48 -176,-20 -168,-9 -160,-22! -157,-2 -148,8 -141,-4 -139,-16! -134,-1 -126,4 -119,-6 "
                                + "-119,-20! -110,-12 -103,-22 -101,-48 -110,-78 -136,-90",
                            Melt, 8, c => Hot(c));
                    });
                    f.Limb("-124,-138,42 -134,-108,40 -136,-70,46", Melt, 7, c => Hot(c));
                    f.Shine(-134, -70, 90, Hue.Ember, .4f);
                });
            });
        });
        f.Point("HUD", 0, -300);
        f.Point("HealBorn", 0, -130);
        return f;

        void Leg(string side, float x, Tone tone) => f.Hinge("leg_" + side, x, -40, () =>
        {
            f.Part($"{x - 28},-52 {x - 30},-28 {x - 46},-16 {x - 46},1! {x + 34},1! {x + 36},-14 {x + 28},-28 {x + 28},-52", tone, 6);
            f.Point("sole_" + side, x, 0);
        });
    }

    /// <summary>Bands and bubbles, as they froze.</summary>
    private static void Swirl(SKCanvas c)
    {
        foreach (var band in (Points[])
            [
                "-110,-120 -60,-104 -10,-112 40,-98 110,-116", "-90,-196 -50,-206 0,-196 50,-208 90,-196", "96,-100 130,-110 166,-98",
                "-130,-170 -90,-180 -60,-160",
            ])
        {
            c.Stroke(band, Hue.Hex("a8f2c0").Fade(.4f), 9, 1.4f);
        }

        foreach (var (x, y, r) in ((float, float, float)[])
            [
                (60, -150, 7), (74, -128, 4.4f), (48, -122, 3.4f), (-78, -112, 5), (-66, -128, 3.4f), (82, -108, 3),
                (132, -92, 4), (-98, -164, 4),
            ])
        {
            c.Dot(x, y, r, Hue.Hex("2c7a7c").Fade(.6f));
            c.Dot(x - r * .25f, y - r * .3f, r * .5f, Hue.Hex("e4ffe8").Fade(.85f));
        }
    }

    /// <summary>A horseshoe, a key and a wheel, missed by somebody to this day.</summary>
    private static void Lost(SKCanvas c)
    {
        var dark = Hue.Hex("1f5a6e").Fade(.62f);
        c.Stroke("58,-92 54,-110 64,-123 78,-118 81,-103 73,-90", dark, 8);
        c.Stroke(Shape.Circle(-62, -104, 8), dark, 5);
        c.Stroke("-56,-98 -34,-84", dark, 5);
        c.Stroke("-42,-89 -47,-82", dark, 4.4f);
        c.Fill(Shape.Star(6, -94, 14, 9, 8), dark);
        c.Dot(6, -94, 4.4f, Glass.Base);
        c.Stroke("57,-109 65,-120 74,-118", Hue.Hex("d8ffe0").Fade(.55f), 2.4f);
    }

    private static void Hot(SKCanvas c)
    {
        c.Stroke("-128,-134 -138,-100 -138,-40", Hue.Hex("ffe28a"), 13, 4);
        c.Stroke("-130,-124 -140,-96 -140,-50", Hue.Hex("fffbe0"), 4.4f, 1.4f);
        c.Dot(-116, -58, 4, 5, Hue.Hex("ffe28a"), 1);
    }

    private static void Crown(Figure f)
    {
        Drip("drip_1", -62, -204, "-16,-20 -15,6 -10,26 0,32 9,24 12,4 14,-20");
        Drip("drip_2", 54, -208, "-14,-20 -14,10 -9,36 0,44 9,36 12,10 14,-20");
        Drip("drip_3", 14, -210, "-12,-20 -11,2 -7,13 0,17 7,13 10,2 12,-20");
        f.Turn("bubble", 14, -258, () => f.Part(Shape.Circle(0, 0, 16), Melt, 5, c => c.Dot(-5, -6, 4, 3.4f, Hue.Hex("fffbe0"))));
        f.Part(
            "-82,-206 -76,-232 -46,-262 -4,-272 40,-264 72,-236 78,-206! 64,-194 50,-206 34,-198! 14,-206 -6,-196! -24,-208 "
                + "-42,-198! -60,-192",
            Melt, 11, c =>
            {
                c.Spot("-56,-232 -30,-254 10,-260 40,-246 20,-240 -20,-242", Hue.Hex("ffe28a"), 5);
                c.Spot("-40,-242 -20,-254 6,-254 -14,-246", Hue.Hex("fffbe0"), 1.6f);
            });
        f.Shine(0, -232, 120, Hue.Ember, .36f);

        void Drip(string name, float x, float y, Points shape) =>
            f.Turn(name, x, y, () => f.Part(shape, Melt, 5, c => c.Stroke("-4,-12 -4,14", Hue.Hex("ffe9a0"), 4, 1)));
    }

    private static void Face(Figure f)
    {
        f.EmberEyes(Glass, Hue.Amber, 9, (-38, -162, 10, 13), (34, -162, 11, 14));
        f.Mark(c =>
        {
            c.Dot(-52, -140, 9, 5.4f, Hue.Hex("ff9a6a").Fade(.6f), 2);
            c.Dot(50, -139, 10, 5.6f, Hue.Hex("ff9a6a").Fade(.6f), 2);
        }, new(-64, -150, 64, -130));
        f.Either(
            "mouth", new(-40, -148, 40, -106),
            (string.Empty, () => f.Mark(c =>
            {
                c.Stroke("-24,-127 -12,-132 4,-132 20,-127", Hue.Line, 4.4f);
                c.Stroke("-8,-122 2,-122", Glass.Shade, 3);
            })),
            ("/open", () => f.Mark(c =>
            {
                c.Spot("-30,-124 -20,-140 0,-144 20,-140 28,-124 12,-112 -16,-112", Hue.Line);
                c.Spot("-18,-118 0,-126 18,-118 0,-114", Hue.Ember, 1);
            })));
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // A drop gathers, holds on, and lets go.
        new Motion("Idle", 3.2f, true)
            .Squash("body", "0:1 .8:.975 1.6:1.012 2.4:.975")
            .Turn("body", "0:-1 1.6:1")
            .Turn("arm_L", "0:0 1.2:4 2.4:-2")
            .Turn("arm_R", "0:0 1:-3 2.2:2")
            .Move("face", "0:0 1:0 1.3:-5 2.2:-5 2.5:3", "0:0 1:0 1.3:5 2.2:5 2.5:0")
            .Move("drop", null, "0:0 1.5:8 1.75:14 2:34! 2.1:0 3.2:0")
            .Size("drop", "0:.2 1:.8 1.6:1.1 1.95:.8 2.02:.1 2.4:.1 3.2:.2", "0:.2 1:.9 1.6:1.3 1.95:1.2 2.02:.1 2.4:.1 3.2:.2")
            .Size("hand_L", null, "0:1 1.7:1.1 1.85:.95! 2.1:1")
            .Grow("bubble", "0:.3 1.2:1.1 1.5:1.3 1.56:.2 2:.3")
            .Size("drip_2", null, "0:.9 1.6:1.16 2.4:1")
            .Size("drip_1", null, "0:1.1 1.4:.86")
            .Show("eyes", (0, ""), (2.04f, "blink"), (2.2f, "")),
        // It pours itself from one foot to the other.
        new Motion("Run", 1, true)
            .Turn("body", "0:-7 .5:7")
            .Squash("body", "0:.95 .25:1.05 .5:.95 .75:1.05")
            .Move("foot_L", "0:-26 .5:26", "0:0 .5:0 .75:-22")
            .Move("foot_R", "0:26 .5:-26", "0:0 .25:-22 .5:0")
            .Turn("arm_L", "0:-16 .5:22")
            .Turn("arm_R", "0:-12 .5:12")
            .When(.02f, "Footstep")
            .When(.52f, "Footstep"),
        // Swings the arm that is still soft. It arrives later than the giant, and much further.
        new Motion("Attack", 1.4f)
            .Turn("body", "0:0 .46:13 .64:-13! .86:-9 1.4:0")
            .Move("body", "0:0 .46:18 .64:-30! .9:-26 1.4:0", "0:0 .46:4 .56:-8 .64:6! 1.4:0")
            .Squash("body", "0:1 .46:.93 .58:1.06 .66:.92! .9:1.02 1.4:1")
            .Turn("arm_L", "0:0 .46:-44 .52:-46 .66:66! .86:50 1.4:0")
            .Turn("fore_L", "0:0 .46:8 .56:-10 .66:60! .9:34 1.4:0")
            .Size("fore_L", null, "0:1 .46:.84 .56:1.1 .68:1.75! .82:1.5 1.02:.86 1.14:1.08 1.4:1")
            .Turn("hand_L", "0:0 .46:-10 .68:14! 1.4:0")
            .Grow("hand_L", "0:1 .46:1.05 .68:1.22! .9:1.1 1.4:1")
            .Turn("arm_R", "0:0 .46:-16 .64:20! 1.4:0")
            .Move("foot_L", "0:0 .46:0 .6:-44 .96:-44 1.24:0", "0:0 .46:0 .53:-22 .6:0! .96:0 1.1:-12 1.24:0")
            .Move("face", "0:0 .46:6 .66:-10! 1.4:0")
            .Grow("drop", "0:.1")
            .Grow("bubble", "0:.4 .46:1.2 .66:.2")
            .Show("eyes", (0, "fierce"), (1.06f, ""))
            .Show("mouth", (0, ""), (.44f, "open"), (1, ""))
            .When(.5f, "AttackStart")
            .When(.68f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Turn("arm_L", "0:44 .5:52")
            .Turn("arm_R", "0:-40 .5:-48")
            .Squash("body", "0:.98 .25:1.02 .5:.98 .75:1.02")
            .Grow("bubble", "0:.3 .4:1.5 .46:.2 .5:.3 .9:1.5 .96:.2")
            .Grow("drop", "0:.1")
            .Size("drip_1", null, "0:1.3 .5:1.5")
            .Size("drip_2", null, "0:1.4 .5:1.2")
            .Show("eyes", (0, "blink")),
        new Motion("Hit", .6f)
            .Squash("body", "0:1 .06:.9! .2:1.06 .36:.97 .6:1")
            .Move("body", "0:0 .06:12! .3:-3 .6:0")
            .Turn("body", "0:0 .06:6! .3:-2 .6:0")
            .Turn("arm_L", "0:0 .1:18! .6:0")
            .Grow("drop", "0:.1")
            .Show("eyes", (0, "hurt"), (.48f, ""))
            .Show("mouth", (0, "open"), (.44f, "")),
        // Goes soft again, and comfortable.
        new Motion("Die", 2.1f)
            .Turn("body", "0:0 .1:8! .5:-4 1.1:0")
            .Size("body", "0:1 .2:.96 1.2:1.3 1.5:1.27 1.8:1.3", "0:1 .2:1.06 1.2:.42! 1.5:.47 1.8:.44")
            .Move("body", null, "0:0 1.2:16")
            .Turn("arm_L", "0:0 .3:20 1.2:34")
            .Turn("arm_R", "0:0 .3:-16 1.2:-34")
            .Move("foot_L", "0:0 1.2:-20")
            .Move("foot_R", "0:0 1.2:20")
            .Grow("drop", "0:.1")
            .Size("drip_1", null, "0:1 1.4:2")
            .Size("drip_2", null, "0:1 1.4:1.8")
            .Grow("bubble", "0:.3 1.4:.3 1.9:1.2")
            .Show("eyes", (0, "hurt"), (1, "blink"))
            .Show("mouth", (0, "open"), (.9f, "")),
        // Wobbles like what it looks like.
        new Motion("Win", 1.6f)
            .Turn("body", "0:0 .2:8 .4:-8 .6:7 .8:-7 1:5 1.2:-3 1.6:0")
            .Squash("body", "0:1 .1:.93 .2:1.05 .3:.93 .4:1.05 .5:.93 .6:1.05 .7:.94 .8:1.04 1:1")
            .Turn("arm_L", "0:0 .3:70 .6:40 .9:70 1.3:10 1.6:0")
            .Turn("arm_R", "0:0 .3:-60 .6:-36 .9:-60 1.6:0")
            .Grow("drop", "0:.1")
            .Grow("bubble", "0:.3 .5:1.6 .56:.2 1:1.6 1.06:.2")
            .Show("eyes", (0, "blink"), (1.2f, ""))
            .Show("mouth", (0, "open"), (1.2f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
