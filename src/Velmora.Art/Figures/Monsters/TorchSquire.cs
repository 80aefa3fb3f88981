namespace Velmora.Art;

using SkiaSharp;

/// <summary>He holds the light, and with it his head. The bucket is for emergencies.</summary>
internal static class TorchSquire
{
    private static readonly Tone Tunic = Tone.Of("3f8c8e"), Glove = Tone.Of("a8705a"), Pail = Tone.Of("8a5c52");
    private static readonly Tone
        Flame = new(Hue.Hex("ffd071"), Hue.Hex("ff8a3c"), Hue.Hex("e2483f")),
        Lick = new(Hue.Hex("ff9a52"), Hue.Hex("f05a3a"), Hue.Hex("b8324a"));

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("tip", 10, 2.6f, .14f, 1.2f)
        .Follows("lick_L", -20, 3.2f, .16f, 1)
        .Follows("lick_R", 30, 3, .16f, 1.1f)
        .Follows("pail", 180, 2.4f, .2f, .8f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -14, 0);
        f.Point("foot_R", 20, 0);
        f.Hinge("body", 4, -14, () =>
        {
            Leg("R", 20);
            Leg("L", -14);
            f.Hinge("arm_R", 26, -54, () =>
            {
                f.Limb("24,-54,17 40,-40,15 44,-28,13", Tunic, 4);
                f.Part(Shape.Oval(45, -22, 10, 10), Glove, 3);
            });
            f.Part("-26,-62 -30,-34 -38,-14! -16,-8 4,-13 24,-8 44,-14! 34,-36 30,-62", Tunic, 7, c =>
            {
                c.Stroke("-40,-18 -16,-12 4,-17 24,-12 46,-18", Creature.Brass.Base, 4);
                c.Drop(-4, -49, .9f);
            });
            f.Part("-34,-36! 0,-31 36,-36! 37,-27! 0,-22 -36,-27!", Creature.DarkBark, 2);
            f.Part(Shape.Box(new(-10, -36, 6, -21), 3), Creature.Brass, 2);
            f.Hinge("flame", 2, -64, () =>
            {
                f.Hinge("tip", 8, -140, () => f.Part("-24,-134 -14,-166 10,-190 36,-206! 32,-182 42,-164 36,-136", Lick, 6));
                f.Hinge("lick_L", -32, -110, () => f.Part("-50,-92 -58,-116 -46,-146! -36,-130 -20,-124 -20,-94", Lick, 5));
                f.Hinge("lick_R", 40, -106, () => f.Part("28,-126 44,-130 62,-152! 66,-124 56,-90 30,-86", Lick, 5));
                f.Part(
                    "-26,-60 -48,-80 -48,-110 -30,-130! -22,-122 -10,-146 6,-166! 12,-146 28,-132 36,-122! 52,-106 54,-80 32,-60 2,-54",
                    Flame, 9, c =>
                    {
                        c.Spot("2,-58 -30,-68 -38,-94 -26,-114! -16,-110 2,-138! 10,-118 26,-112! 42,-94 36,-68", Hue.Amber, 3);
                        c.Spot("2,-58 -22,-68 -28,-88 -16,-102! 0,-116 18,-100! 32,-86 26,-68", Hue.Hex("ffe9a8"), 4);
                    });
                f.Either(
                    "eyes", new(-36, -118, 30, -78),
                    (string.Empty, () => Face(c => Eyes(c, 0))),
                    ("/blink", () => Face(c =>
                    {
                        c.Stroke("-28,-92 -20,-88 -12,-92", Hue.Line, 4);
                        c.Stroke("4,-92 12,-88 20,-92", Hue.Line, 4);
                    })),
                    ("/hurt", () => Face(c =>
                    {
                        c.Stroke("-28,-100 -14,-93! -28,-86", Hue.Line, 4.4f);
                        c.Stroke("20,-100 6,-93! 20,-86", Hue.Line, 4.4f);
                    })),
                    ("/fierce", () => Face(c =>
                    {
                        Eyes(c, 2);
                        c.Stroke("-32,-110 -12,-102", Hue.Line, 5);
                        c.Stroke("26,-110 6,-102", Hue.Line, 5);
                    })));
                f.Either(
                    "mouth", new(-20, -84, 12, -60),
                    (string.Empty, () => f.Mark(c => c.Stroke("-11,-76 -4,-72 3,-76", Hue.Line, 3.4f))),
                    ("/blow", () => f.Mark(c =>
                    {
                        c.Dot(-4, -72, 7, 8.5f, Hue.Line);
                        c.Dot(-4, -70, 4, 5, Hue.Hex("b8324a"));
                    })));
                f.Shine(2, -100, 110, Hue.Amber, .5f);
            });
            f.Hinge("collar", 2, -50, () => f.Part("-42,-72! -20,-64 2,-62 24,-64 46,-72! 34,-50! 2,-45 -28,-50!", Creature.Brass, 5, c =>
            {
                c.Stroke("-34,-60 2,-53 38,-60", Creature.Brass.Shade, 2.6f);
                c.Rivets((-22, -54), (2, -50), (26, -54));
            }));
            f.Hinge("arm_L", -22, -50, () =>
            {
                f.Hinge("pail", -64, -46, () =>
                {
                    f.Limb("-84,-30,3 -78,-42,3 -64,-48,3 -50,-42,3 -44,-30,3", Halls.DarkSteel, 1);
                    f.Part("-87,-32! -64,-28 -41,-32! -46,0! -64,3 -82,0!", Pail, 5, c =>
                    {
                        c.Grain(Pail, "-74,-28 -72,2", "-58,-28 -59,2");
                        c.Stroke("-90,-20 -64,-16 -38,-20", Halls.Steel.Base, 4.4f);
                    });
                    f.Part(Shape.Oval(-64, -32, 23, 5.5f), Tone.Of(Hue.Sky), 2, c => c.Stroke("-76,-33 -64,-35 -54,-33", Hue.Cream, 2));
                });
                f.Limb("-18,-50,18 -42,-44,15 -58,-47,13", Tunic, 4);
                f.Part(Shape.Oval(-64, -48, 10.5f, 10), Glove, 3);
            });
        });
        f.Point("HUD", 0, -225);
        f.Point("HealBorn", 0, -70);
        return f;

        void Leg(string side, float x) => f.Hinge("leg_" + side, x, -22, () =>
        {
            f.Part($"{x - 11},-28 {x - 11},-14 {x - 19},-9 {x - 21},1! {x + 12},1! {x + 13},-12 {x + 11},-28", Creature.DarkBark, 4);
            f.Point("sole_" + side, x, 0);
        });

        void Face(Action<SKCanvas> eyes) => f.Mark(c =>
        {
            eyes(c);
            c.Dot(-31, -81, 5.5f, 3.4f, Hue.Hex("ff5a5a").Fade(.55f), 1.4f);
            c.Dot(23, -81, 5.5f, 3.4f, Hue.Hex("ff5a5a").Fade(.55f), 1.4f);
        });

        static void Eyes(SKCanvas c, float low)
        {
            foreach (var x in (float[])[-20, 12])
            {
                c.Dot(x, -94 + low, 6.4f, 9.6f - low, Hue.Line);
                c.Dot(x - 2, -98 + low, 2.4f, 3, SKColors.White);
                c.Dot(x + 1.4f, -89, 2.6f, 1.8f, Hue.Hex("b8324a"));
            }
        }
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Flickers, and looks into the bucket.
        new Motion("Idle", 2.8f, true)
            .Squash("body", "0:1 .7:.975 1.4:1.01 2.1:.975")
            .Size(
                "flame", "0:1 .2:.97 .4:1.02 .65:.98 .9:1.03 1.2:.97 1.5:1.02 1.8:.98 2.1:1.02 2.4:.98",
                "0:1 .2:1.06 .4:.97 .65:1.05 .9:.96 1.2:1.06 1.5:.97 1.8:1.05 2.1:.97 2.4:1.05")
            .Turn("flame", "0:0 .5:3 1:-3 1.4:-12 1.8:-13 2.2:2")
            .Turn("arm_L", "0:0 .7:4 1.5:9 2.2:-2")
            .Turn("arm_R", "0:0 .7:-5 1.4:3")
            .Show("eyes", (0, ""), (.8f, "blink"), (.92f, ""), (2.1f, "blink"), (2.22f, "")),
        new Motion("Run", .5f, true) { Stands = false }
            .Move("body", null, "0:0 .12:-9 .25:0 .37:-9")
            .Turn("body", "0:-5 .25:-3")
            .Turn("flame", "0:22 .12:16 .25:22 .37:16")
            .Size("flame", null, "0:1 .12:1.12 .25:1 .37:1.12")
            .Turn("leg_L", "0:-38 .25:38")
            .Turn("leg_R", "0:38 .25:-38")
            .Turn("arm_L", "0:14 .25:-6")
            .Turn("arm_R", "0:-30 .25:34")
            .When(.05f, "Footstep").When(.3f, "Footstep"),
        // Takes a deep breath: the whole head is in what comes out.
        new Motion("Attack", 1)
            .Squash("body", "0:1 .32:1.06 .44:.88! .58:1.02 1:1")
            .Turn("body", "0:0 .32:13 .45:-15! .6:-10 1:0")
            .Move("body", "0:0 .32:16 .45:-34! .6:-28 1:0")
            .Turn("flame", "0:0 .32:26 .45:-66! .57:-60 .74:22 .86:-8 1:0")
            .Size("flame", "0:1 .32:1.2 .45:.86! .57:.9 .74:.74 .88:1.04 1:1", "0:1 .32:1.16 .45:1.9! .57:1.7 .74:.6 .88:1.08 1:1")
            .Turn("arm_L", "0:0 .32:10 .45:10! .6:12 1:0")
            .Turn("arm_R", "0:0 .32:-40 .45:60! 1:0")
            .Turn("collar", "0:0 .32:8 .45:-24! .57:-20 .74:6 1:0")
            .Move("flame", "0:0 .32:0 .45:-12! .57:-10 .74:0", "0:0 .32:0 .45:-12! .57:-10 .74:0")
            .Show("eyes", (0, "fierce"), (.6f, "blink"), (.84f, ""))
            .Show("mouth", (0, ""), (.2f, "blow"), (.66f, ""))
            .When(.33f, "AttackStart")
            .When(.45f, "AttackPoint"),
        new Motion("Casting", .5f, true)
            .Size("flame", "0:1.08 .12:1 .25:1.08 .37:1", "0:1.16 .12:1.32 .25:1.16 .37:1.32")
            .Turn("arm_R", "0:-110 .25:-120")
            .Turn("arm_L", "0:16 .25:10")
            .Show("eyes", (0, "blink")),
        Habits.Hit()
            .Turn("flame", "0:0 .06:30! .24:-12 .5:0")
            .Size("flame", null, "0:1 .07:.6! .26:1.12 .5:1")
            .Turn("arm_L", "0:0 .08:24! .3:-6 .5:0")
            .Show("mouth", (0, "blow"), (.3f, "")),
        // The emergency.
        new Motion("Die", 1.7f)
            .Squash("body", "0:1 .08:.88! .25:1.05 .62:.82! .8:1.02 1.2:.94 1.6:.92")
            .Turn("body", "0:0 .08:12! .3:-3 1:-3 1.4:4")
            .Turn("arm_L", "0:0 .1:-20 .5:126 .6:133!")
            .Turn("pail", "0:0 .3:0 .5:50 .6:47!")
            .Move("pail", "0:0 .45:0 .6:11!", "0:0 .45:0 .6:-10!")
            .Size("flame", "0:1 .1:1.2 .5:1 .6:.34!", "0:1 .1:.7! .3:1.2 .5:1 .6:.28!")
            .Turn("arm_R", "0:0 .1:-60 .5:-30 .7:0 1.4:8")
            .Show("eyes", (0, "hurt"), (.3f, ""), (.55f, "blink"))
            .Show("mouth", (0, "blow")),
        Habits.Win(130)
            .Size("flame", "0:1 .28:.9 .44:1.1 .72:.9 .9:1.1 1.1:1", "0:1 .28:1.4 .44:.84! .72:1.5 .9:.84! 1.1:1")
            .Turn("arm_R", "0:0 .28:-120 .44:-80 .72:-130 .9:-80 1.1:0")
            .Turn("arm_L", "0:0 .28:30 .44:-8 .72:34 .9:-8 1.1:0")
            .Show("mouth", (0, "blow"), (.9f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
