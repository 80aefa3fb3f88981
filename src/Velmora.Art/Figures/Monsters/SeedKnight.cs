namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>He has sworn to defend the garden until he is a flower. His lance lasts for one blow, and a breath of wind.</summary>
internal static class SeedKnight
{
    private static readonly Tone
        Husk = new(Hue.Hex("fffaf0"), Hue.Hex("f2e2c8"), Hue.Hex("b48c98")), Stripe = Tone.Of("4a3350"), Poppy = Tone.Of("e8432f", .5f),
        Nut = Tone.Of("cf8c4e"), Boot = Tone.Of("6b4560"), Fluff = new(SKColors.White, Hue.Hex("f3efff"), Hue.Hex("a79ad0"));

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("sprout", 0, 2.6f, .16f, 1.1f)
        .Follows("petal_0", 215, 2.4f, .2f, .6f)
        .Follows("petal_1", 180, 2.6f, .2f, .6f)
        .Follows("petal_2", 145, 2.4f, .2f, .6f)
        .Follows("clock", 0, 3.6f, .2f, .35f)
        .Does(Moves().Clearing("seeds").Clearing("fluff").Clearing("bud"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -20, 0);
        f.Point("foot_R", 16, 0);
        f.Hinge("body", 0, -34, () =>
        {
            Leg("R", 12, 16);
            Leg("L", -12, -20);
            f.Part("-22,-64 -30,-44 -26,-26 0,-20 26,-26 30,-44 22,-64", Stripe, 6);
            for (var i = 0; i < 3; i++)
            {
                var turn = 35 - (i * 35);
                f.Turn($"petal_{i}", -12 + (i * 12), -42, turn, () => f.Part("-10,-4 -18,14 -15,27! 0,31 15,27! 18,14 10,-4", Poppy, 5, c =>
                {
                    c.Spot("-8,-6 0,8 8,-6", Stripe.Base, 1);
                    c.Stroke("0,8 0,24", Poppy.Shade.Fade(.6f), 2);
                }));
            }

            f.Part("-25,-47 0,-42 25,-47! 26,-39 0,-34 -26,-39!", Creature.Brass, 2, c => c.Dot(-2, -41, 4, 3.4f, Hue.Cream));
            f.Turn("head", 0, -58, () => Head(f));
            f.Hinge("arm_R", 24, -56, () =>
            {
                f.Hinge("hand_R", 44, -44, () =>
                {
                    f.Turn("lance", 47, -44, 9, () => Lance(f));
                    f.Part(Shape.Oval(46, -44, 9, 9), Boot, 3);
                });
                f.Limb("20,-57,14 34,-54,12 44,-45,11", Stripe, 3);
                f.Part("10,-60 18,-68 31,-64 35,-52 26,-47 14,-50", Husk, 3);
            });
            f.Hinge("arm_L", -24, -56, () =>
            {
                f.Limb("-20,-57,14 -34,-52,12 -44,-44,11", Stripe, 3);
                f.Turn("shield", -46, -42, () => f.Part("-4,-33! -22,-24 -27,0 -18,24 0,34! 18,24 25,0 19,-24 4,-32", Nut, 7, c =>
                {
                    // Half a walnut, worn with the pride of a whole one.
                    c.Stroke("0,-30 -2,-8 2,10 0,32", Nut.Shade, 3.4f);
                    c.Grain(
                        Nut, "-6,-20 -15,-14 -13,-4", "-8,-2 -19,4 -14,12", "-5,14 -12,20", "6,-22 15,-12 9,-4",
                        "7,4 18,6 13,16", "6,18 11,24");
                }));
            });
        });
        f.Hinge("cloud", -120, -60, () => f.Either(
            "seeds", new(-330, -150, -40, 20), (string.Empty, () => { }), ("/near", () => Seeds(f, 1)), ("/far", () => Seeds(f, 1.8f))));
        f.Point("HUD", 0, -220);
        f.Point("HealBorn", 0, -60);
        return f;

        void Leg(string side, float x, float sole) => f.Hinge("leg_" + side, x, -34, () =>
        {
            f.Limb($"{x},-38,15 {(x + sole) / 2},-20,13 {sole},-8,12", Stripe, 3);
            f.Part($"{sole + 10},1! {sole - 17},1! {sole - 19},-7 {sole - 8},-14 {sole + 9},-15", Boot, 3);
            f.Point("sole_" + side, sole, 0);
        });
    }

    private static void Head(Figure f)
    {
        f.Turn("sprout", 3, -94, () => f.Either(
            "bud", new(-44, -60, 44, 8),
            (string.Empty, () =>
            {
                f.Limb("0,6,6 -1,-8,5 1,-18,4", Orchard.Leaf, 2);
                Orchard.Grow(f, 0, -14, -58, .85f);
                Orchard.Grow(f, 1, -14, 48, 1);
            }),
            ("/flower", () =>
            {
                f.Limb("0,6,6 -2,-12,5 0,-28,4", Orchard.Leaf, 2);
                Orchard.Grow(f, -1, -8, -70, .8f);
                Orchard.Grow(f, 0, -10, 66, .8f);
                Orchard.Flower(f, 0, -32, 22, Orchard.Straw, 8);
            })));
        f.Part("-31,0 -41,-20 -38,-46 -22,-74 3,-99! 26,-74 40,-46 41,-20 30,1 0,8", Husk, 9, c =>
        {
            foreach (var (foot, bow) in ((float, float)[])[(-27, -33), (-9, -12), (12, 14), (31, 35)])
            {
                c.Stroke($"{foot * 1.1f},4 {bow * 1.08f},-40 {(bow * .52f) + 1},-74 3,-96", Stripe.Base, 6.4f);
            }
        });
        f.Part("-43,-42 -20,-48 10,-48 33,-42! 36,-27 32,-13 8,-7 -20,-8 -40,-14! -45,-28", Creature.Brass, 4, c =>
        {
            c.Spot("-37,-36 -16,-41 8,-41 26,-36! 28,-27 25,-19 6,-14 -18,-15 -34,-19! -38,-28", Hue.Hex("2a1838"));
            foreach (var (x, y) in ((float, float)[])[(31, -37), (31, -19)])
            {
                c.Dot(x, y, 2, Creature.Brass.Shade);
            }
        });
        f.Eyes(Stripe, Hue.Hex("8ff0c8"), (-23, -28, 7, 9), (5, -28, 8, 10));
    }

    private static void Lance(Figure f)
    {
        f.Limb("0,34,6 1,-30,6 0,-96,5", Tone.Of("58a05e"), 2);
        Orchard.Grow(f, 1, -14, 62, .6f);
        Orchard.Grow(f, 0, -12, -62, .6f);
        f.Turn("clock", 0, -98, () =>
        {
            f.Either(
                "fluff", new(-40, -62, 40, 10),
                (string.Empty, () => f.Part(Shape.Star(0, -24, 35, 31, 21), Fluff, 8, c =>
                {
                    for (var i = 0; i < 14; i++)
                    {
                        var (sin, cos) = MathF.SinCos(i * MathF.Tau / 14);
                        c.Stroke($"{sin * 7},{-24 - (cos * 7)} {sin * 25},{-24 - (cos * 25)}", Fluff.Shade, 1.6f);
                        c.Dot(sin * 26, -24 - (cos * 26), 4, SKColors.White, .8f);
                        c.Dot(sin * 13, -24 - (cos * 13), 1.9f, Creature.DarkBark.Base);
                    }

                    c.Dot(0, -24, 7, Creature.DarkBark.Base);
                })),
                ("/bare", () => f.Part(Shape.Oval(0, -7, 9, 9), Tone.Of("b9cf8a"), 3, c =>
                {
                    c.Dot(-3, -9, 1.4f, Creature.DarkBark.Base);
                    c.Dot(3, -6, 1.4f, Creature.DarkBark.Base);
                    c.Dot(-1, -3, 1.4f, Creature.DarkBark.Base);
                })));
            f.Shine(0, -24, 46, Hue.Cream, .2f);
        });
    }

    /// <summary>Every one of them hopes to be a knight.</summary>
    private static void Seeds(Figure f, float far) => f.Mark(c =>
    {
        for (var i = 0; i < 11; i++)
        {
            var x = -125 - (far * 12) - (Noise.Hash(i, 1, 8) * 90 * far);
            var y = -68 + ((Noise.Hash(i, 2, 8) - .5f) * 78 * far);
            foreach (var (colour, wide) in ((SKColor, float)[])[(Hue.Line, 5.6f), (SKColors.White, 2.2f)])
            {
                c.Stroke($"{x},{y} {x + 12},{y + 5}", colour, wide);
                c.Stroke($"{x},{y} {x - 7},{y - 9}", colour, wide);
                c.Stroke($"{x},{y} {x - 11},{y - 2}", colour, wide);
                c.Stroke($"{x},{y} {x - 8},{y + 7}", colour, wide);
            }

            c.Dot(x + 14, y + 6, 5, 4, Hue.Line);
            c.Dot(x + 14, y + 6, 3, 2.2f, Nut.Base);
        }
    });

    private static IEnumerable<Motion> Moves() =>
    [
        // On guard. Nobody has come for years, which proves that it helps.
        new Motion("Idle", 2.4f, true)
            .Squash("body", "0:1 .6:.97 1.2:1.01 1.8:.97")
            .Turn("head", "0:0 .5:0 .7:-9 1.2:-9 1.4:7 2:7")
            .Turn("arm_L", "0:0 .6:5 1.2:0 1.8:5")
            .Turn("lance", "0:0 1.2:3")
            .Show("eyes", (0, ""), (.62f, "blink"), (.74f, ""), (1.3f, "blink"), (1.42f, "")),
        // Marches as if there were drums.
        new Motion("Run", .6f, true) { Stands = false }
            .Turn("leg_L", "0:-34 .3:34")
            .Turn("leg_R", "0:34 .3:-34")
            .Move("body", null, "0:0 .15:-9 .3:0! .45:-9")
            .Turn("body", "0:-6 .3:-2")
            .Turn("arm_L", "0:12 .3:-14")
            .Turn("arm_R", "0:-12 .3:10")
            .Turn("lance", "0:14 .3:0")
            .When(.02f, "Footstep")
            .When(.32f, "Footstep"),
        // A salute first: there are rules.
        new Motion("Attack", 1.2f) { Stands = false }
            .Move("arm_R", "0:0 .2:-16 .3:-16 .44:4 .62:-18! .8:-14 1.2:0", "0:0 .2:-10 .3:-10 .44:0 .62:6!")
            .Turn("arm_R", "0:0 .44:-10 .62:100! .82:92 1.1:0")
            .Turn("lance", "0:0 .2:-5 .3:-5 .44:26 .62:-176! .82:-168 1.1:0")
            .Turn("body", "0:0 .3:-2 .46:12 .62:-16! .8:-10 1.2:0")
            .Move("body", "0:0 .3:0 .46:20 .62:-66! .82:-60 1.2:0", "0:0 .3:-3 .46:3 .54:-20 .62:0! .85:0 1:-12 1.2:0")
            .Turn("leg_L", "0:0 .46:-8 .56:50 .62:34! .82:28 1.1:0")
            .Turn("leg_R", "0:0 .46:-8 .62:-40! .82:-34 1.1:0")
            .Turn("arm_L", "0:0 .2:14 .46:26 .62:-10! 1.1:0")
            .Show("fluff", (0, ""), (.62f, "bare"), (1.1f, ""))
            .Show("seeds", (0, ""), (.62f, "near"), (.74f, "far"), (.98f, ""))
            .Move("cloud", "0:0 .62:0 .98:-60", "0:0 .62:0 .98:-16")
            .Grow("clock", "0:1 1.02:1 1.08:.3 1.2:1")
            .Show("eyes", (0, "blink"), (.34f, "fierce"), (.96f, ""))
            .When(.44f, "AttackStart")
            .When(.62f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Move("arm_R", "0:-18", "0:-12 .5:-15")
            .Turn("lance", "0:-5 .5:-3")
            .Turn("head", "0:-10 .5:-12")
            .Grow("clock", "0:1.1 .5:1.2")
            .Turn("arm_L", "0:16")
            .Show("eyes", (0, "blink")),
        Habits.Hit()
            .Turn("head", "0:0 .06:26! .2:-14 .34:8 .5:0")
            .Move("head", null, "0:0 .06:-10! .2:2 .5:0")
            .Turn("lance", "0:0 .08:24! .3:-6 .5:0")
            .Turn("arm_L", "0:0 .08:26! .5:0"),
        // Falls over backwards, stiff as a tin soldier; and then it happens after all.
        new Motion("Die", 1.7f) { Stands = false }
            .Turn("root", "0:0 .1:8! .3:5 .62:86! .72:78 .82:86")
            .Move("root", "0:0 .1:10! .3:6 .62:-20", "0:0 .4:-6 .62:-30! .72:-34 .82:-30")
            .Turn("arm_L", "0:0 .3:20 .62:-20! .9:-70")
            .Turn("lance", "0:0 .3:10 .62:-20! .8:-4")
            .Turn("head", "0:0 .1:14! .4:0 .64:-12! .8:0")
            .Show("eyes", (0, "hurt"), (.66f, "blink"))
            .Show("bud", (0, ""), (1.1f, "flower"))
            .Grow("sprout", "0:1 .9:1 1.08:.2 1.26:1.25 1.4:1")
            .Turn("sprout", "0:0 .9:0 1.3:-64"),
        new Motion("Win", 1.3f) { Stands = false }
            .Move("arm_R", "0:0 .2:-8 1:-8 1.3:0", "0:0 .14:4 .28:-20 .44:-8 .6:-20 .76:-8 .92:-20 1.3:0")
            .Turn("lance", "0:0 .28:-16 .6:14 .92:-14 1.3:0")
            .Move("body", null, "0:0 .14:4 .3:-26 .46:0! .54:3 .7:-26 .86:0! 1:0")
            .Turn("leg_L", "0:0 .3:24 .46:0 .7:24 .86:0")
            .Turn("leg_R", "0:0 .3:-24 .46:0 .7:-24 .86:0")
            .Turn("head", "0:0 .3:-8 .7:10 1:0")
            .Turn("arm_L", "0:0 .3:30 .5:10 .7:30 1:0")
            .Show("eyes", (0, ""), (.9f, "blink"), (1.1f, "")),
        // Comes up as seeds do.
        Habits.Appear().Turn("body", "0:-10 .3:8 .5:-4 .7:0"),
        Habits.Disappear(),
    ];
}
