namespace Velmora.Art;

using SkiaSharp;

/// <summary>A drop of dew that took up arms. It has until noon.</summary>
internal static class DewArcher
{
    private static readonly Tone
        Dew = new(Hue.Hex("e4fbff"), Hue.Hex("74cdf2"), Hue.Hex("2c62c0")), Poppy = Tone.Of("ee5b45"), Stem = Tone.Of("3f7f62"),
        Grass = Tone.Of("d8b24c"), Thorn = Tone.Of("7a4d5e");

    /// <summary>The ends of the string and the hand that draws it are held to the arrow as feet are to the ground.</summary>
    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L")
        .Stands("leg_R", "foot_R", "sole_R")
        .Stands("string_T", "nock", "end_T")
        .Stands("string_B", "nock", "end_B")
        .Stands("arm_R", "nock", "hand_R")
        .Follows("tip", 20, 2.4f, .14f, 1.2f).Follows("petal_L", 200, 2.4f, .2f, .8f).Follows("petal_R", 150, 2.2f, .2f, .8f)
        .Does(Moves().Clearing("arrow"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -16, 0);
        f.Point("foot_R", 36, 0);
        f.Hinge("body", 10, -44, () =>
        {
            f.Hinge("arm_L", -6, -88, () =>
            {
                f.Limb("-6,-86,13 -34,-90,10 -66,-100,10", Stem, 3);
                f.Hinge("bow", -68, -100, () =>
                {
                    f.Point("nock", -26, -100);
                    Half("T", -1, "-70,-104,12 -66,-150,10 -46,-182,8 -22,-204,2");
                    Half("B", 1, "-70,-96,12 -66,-54,10 -48,-26,8 -24,-6,2");
                    f.Limb("-71,-114,14 -72,-100,15 -71,-86,14", Thorn, 2);
                });
                f.Part(Shape.Oval(-69, -100, 10, 9), Stem, 3);
            });
            Leg("R", 22, 36);
            Leg("L", -2, -16);
            f.Hinge("petal_R", 14, -92, () => f.Part(
                "2,-96 28,-92 50,-66 60,-34! 44,-38 34,-26! 20,-40 4,-34", Poppy, 6,
                c => c.Grain(Poppy, "22,-84 38,-46", "12,-84 20,-48")));
            f.Hinge(
                "petal_L", 2, -92,
                () => f.Part("16,-96 -10,-92 -26,-66 -32,-36! -18,-40 -8,-26! 6,-40 26,-32! 30,-60 26,-86", Poppy, 7, c =>
                    c.Grain(Poppy, "-6,-84 -18,-50", "4,-84 2,-46", "14,-84 18,-48")));
            Head(f);
            f.Hinge("arm_R", 2, -86, () =>
            {
                f.Limb("2,-86,14 -12,-94,12 -26,-100,10", Poppy, 3);
                f.Point("hand_R", -26, -100);
            });
            f.Hinge("nock", -26, -100, () =>
            {
                f.Hinge(
                    "shaft", -26, -100,
                    () => f.Either("arrow", new(-124, -118, -8, -82), (string.Empty, Arrow), ("/gone", () => f.Mark(_ => { }))));
                f.Slot("hand");
                f.Part(Shape.Oval(-25, -99, 9.5f, 9), Stem, 3);
            });
        });
        f.Point("HUD", 0, -245);
        f.Point("HealBorn", 10, -80);
        return f;

        void Half(string end, int way, Points blade) => f.Hinge("bow_" + end, -70, -100 + (way * 10), () =>
        {
            f.Hinge("string_" + end, -26, -100 + (way * 98), () =>
            {
                f.Mark(c =>
                {
                    c.Stroke($"-26,{-100 + way * 98} -26,-100", Hue.Line, 4.6f);
                    c.Stroke($"-26,{-100 + way * 98} -26,-100", Hue.Cream, 2);
                }, new(-32, way < 0 ? -202 : -104, -20, way < 0 ? -96 : 4));
                f.Point("end_" + end, -26, -100);
            });
            f.Limb(blade, Grass, 3.4f);
        });

        void Leg(string side, float x, float foot) => f.Hinge("leg_" + side, x, -42, () =>
        {
            f.Limb($"{x},-46,12 {(x + foot) / 2},-24,9 {foot},-8,8", Stem, 3);
            f.Part($"{foot - 20},1! {foot - 17},-9 {foot - 4},-15 {foot + 8},-13 {foot + 10},1!", Thorn, 3);
            f.Point("sole_" + side, foot, 0);
        });

        void Arrow()
        {
            f.Limb("-20,-100,3 -60,-100,4 -104,-100,4", Thorn, 1.4f);
            f.Part("-124,-100! -112,-109 -100,-109 -93,-100 -100,-91 -112,-91", Dew, 4, c => c.Dot(-106, -104, 3.4f, 2.4f, SKColors.White));
        }
    }

    /// <summary>All water: the face swims in it.</summary>
    private static void Head(Figure f) => f.Hinge("head", 10, -94, () =>
    {
        f.Hinge("tip", 22, -176, () => f.Part("0,-172 12,-196 34,-212 46,-232! 54,-206 50,-184 40,-168 20,-160", Dew, 6));
        f.Part("-36,-134 -28,-160 -4,-178 24,-180 46,-166 58,-138 52,-110 32,-94 8,-90 -16,-96 -32,-112", Dew, 12, c =>
        {
            // A drop shows the meadow, small and upside down.
            c.Spot("-40,-110 -10,-118 22,-112 62,-122! 62,-80! -40,-80!", Hue.Hex("bff0ff").Fade(.8f), 3);
            c.Spot("-32,-128 -8,-138 26,-134 56,-146! 54,-132 26,-122 -8,-126 -32,-116!", Hue.Hex("8fd8a8").Fade(.5f), 4);
            c.Spot("-24,-146 -18,-160 -6,-168 -2,-162 -12,-154 -17,-142", SKColors.White);
            c.Dot(-20, -134, 3, 4, SKColors.White);
            c.Dot(40, -106, 8, 5, SKColors.White.Fade(.7f), 2);
        });
        f.Mark(c => c.Spot("4,-172 16,-188 36,-188 47,-168 36,-160 16,-162", Dew.Base.Mix(Dew.Light, .18f), 2), new(-4, -194, 54, -154));
        f.Hinge("face", 4, -128, () => f.Either(
            "eyes", new(-36, -156, 48, -94),
            (string.Empty, () => Look(f, false)),
            ("/blink", () => f.Mark(c =>
            {
                c.Stroke("-24,-130 -16,-125 -7,-130", Hue.Line, 3.8f);
                c.Stroke("14,-130 23,-125 32,-130", Hue.Line, 3.8f);
                c.Stroke("-3,-112 2,-113 7,-111", Hue.Line, 3);
            })),
            ("/hurt", () => f.Mark(c =>
            {
                c.Stroke("-25,-138 -9,-130! -25,-122", Hue.Line, 4);
                c.Stroke("32,-138 16,-130! 32,-122", Hue.Line, 4);
                c.Dot(3, -111, 5, 4, Hue.Line);
            })),
            ("/fierce", () => Look(f, true))));
        f.Hinge("drip", 30, -92, () => f.Part("30,-106! 22,-90 30,-80 38,-90", Dew, 3, c => c.Dot(27, -91, 2, 2.6f, SKColors.White)));
    });

    private static void Look(Figure f, bool aims) => f.Mark(c =>
    {
        foreach (var (x, way) in ((float, int)[])[(-16, -1), (23, 1)])
        {
            c.Dot(x, -131, 8.6f, 11, Hue.Line);
            c.Dot(x - .5f, -126, 5.8f, 5.4f, aims ? Hue.Ember : Hue.Hex("3f7fe8"), 1.2f);
            c.Dot(x - 3, -136, 3.2f, 3.8f, SKColors.White);
            if (aims)
            {
                c.Stroke($"{x + way * 11},-150 {x - way * 9},-141", Hue.Line, 4.4f);
            }
            else
            {
                c.Stroke($"{x + way * 9},-145 {x + way * 2},-149 {x - way * 5},-150", Hue.Hex("1f3f88"), 3);
            }
        }

        c.Stroke(aims ? "-4,-111 2,-113 8,-111" : "-4,-113 2,-110 8,-114", Hue.Line, 3);
        c.Dot(-28, -117, 5, 3.4f, Hue.Hex("ff8fb0").Fade(.6f), 1.2f);
        c.Dot(36, -117, 5, 3.4f, Hue.Hex("ff8fb0").Fade(.6f), 1.2f);
    });

    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 2.6f, true)
            .Squash("head", "0:1 .65:.965 1.3:1.02 1.95:.965")
            .Move("body", null, "0:0 .65:2 1.3:0 1.95:2")
            .Move("face", "0:0 .8:-5 1.8:4", "0:0 .9:2 1.7:-2")
            .Turn("arm_L", "0:0 1.3:4")
            .Move("nock", "0:0 1.3:6 2:0")
            .Move("drip", null, "0:-4 1.2:0 1.5:4 1.9:88! 1.94:88 1.96:-4 2.6:-4")
            .Grow("drip", "0:.3 1.2:1 1.86:1.1 1.9:.2! 2.1:.1 2.6:.3")
            .Show("eyes", (0, ""), (1.5f, "blink"), (1.62f, "")),
        new Motion("Run", .5f, true) { Stands = false }
            .Move("body", null, "0:2 .12:-12 .25:2 .37:-12")
            .Turn("body", "0:-8")
            .Turn("leg_L", "0:44 .25:-44")
            .Turn("leg_R", "0:-48 .25:40")
            .Squash("head", "0:.92 .12:1.07 .25:.92 .37:1.07")
            .Turn("arm_L", "0:-14 .25:-8")
            .Move("face", "0:3 .12:5 .25:3 .37:5", "0:4 .12:-3 .25:4 .37:-3")
            .Grow("drip", "0:.3")
            .When(.02f, "Footstep")
            .When(.27f, "Footstep"),
        // Draws until everything in it leans back, waits for the wind, and lets go.
        new Motion("Attack", 1.1f)
            .Move("nock", "0:0 .36:58 .5:62 .55:-10! .6:7 .66:-4 .74:0")
            .Turn("bow_T", "0:0 .36:13 .5:14 .55:-4! .62:2 .7:0")
            .Turn("bow_B", "0:0 .36:-13 .5:-14 .55:4! .62:-2 .7:0")
            .Turn("body", "0:0 .36:7 .5:9 .56:-8! .7:-5 1.1:0")
            .Move("body", "0:0 .36:10 .5:12 .56:-14! 1.1:0")
            .Move("face", "0:0 .3:7 .5:9 .6:-13! .74:5 .88:-2 1.1:0")
            .Squash("head", "0:1 .3:.94 .5:.92 .58:1.1! .72:.95 .86:1.03 1.1:1")
            .Turn("head", "0:0 .4:6 .5:7 .6:-9! .8:3 1.1:0")
            .Move("shaft", "0:0 .52:0 .62:-420! .7:-420 .71:0 1.1:0")
            .Grow("drip", "0:.3")
            .Show("arrow", (0, ""), (.62f, "gone"), (.96f, ""))
            .Show("eyes", (0, "fierce"), (.76f, ""))
            .When(.4f, "AttackStart")
            .When(.56f, "AttackPoint"),
        new Motion("Casting", .9f, true)
            .Move("nock", "0:52 .45:58")
            .Turn("bow_T", "0:12 .45:14")
            .Turn("bow_B", "0:-12 .45:-14")
            .Turn("arm_L", "0:24 .45:28")
            .Turn("head", "0:8")
            .Squash("head", "0:.97 .22:1.04 .45:.97 .67:1.04")
            .Grow("drip", "0:.3")
            .Show("eyes", (0, "blink")),
        Habits.Hit()
            .Squash("head", "0:1 .06:.74! .18:1.16 .3:.92 .5:1")
            .Move("face", "0:0 .07:14! .22:-8 .36:3 .5:0")
            .Grow("drip", "0:.3"),
        // Falls apart into what it was: a small puddle with petals in it.
        new Motion("Die", 1.3f) { Stands = false }
            .Move("head", "0:0 .12:16! .5:4", "0:0 .2:-16 .5:84! 1.3:86")
            .Size("head", "0:1 .14:.92 .36:.86 .52:1.5! .64:1.34 .78:1.42", "0:1 .14:1.1 .36:1.16 .52:.34! .64:.44 .78:.38")
            .Size("body", null, "0:1 .3:1 .56:.6! 1.3:.56")
            .Move("body", null, "0:0 .3:0 .56:18! 1.3:20")
            .Turn("leg_L", "0:0 .3:0 .56:54")
            .Turn("leg_R", "0:0 .3:0 .56:-50")
            .Turn("arm_L", "0:0 .14:30 .6:-38! .7:-32 .8:-35")
            .Turn("bow", "0:0 .4:0 .75:-50! .85:-46")
            .Grow("drip", "0:.1")
            .Show("arrow", (0, "gone"))
            .Show("eyes", (0, "hurt"), (.9f, "blink")),
        Habits.Win(80).Squash("head", "0:1 .28:1.14 .46:.8! .6:1 .72:1.16 .92:.82! 1.1:1").Grow("drip", "0:.3"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
