namespace Velmora.Art;

using SkiaSharp;

/// <summary>Every pot of these plains was born in her. They leave home late, and they love to be thrown.</summary>
internal static class KilnMother
{
    private static readonly Tone
        Clay = Tone.Of("f6dfc2", .65f), Brick = Tone.Of("d8694f"), Shawl = Tone.Of("3d62c8", .5f), Mitt = Tone.Of("e0436a", .55f),
        Iron = Tone.Of("77709a", .6f), Hair = Hearth.Smoke;
    private static readonly Tone Blue = Tone.Of("49a8e0", .6f), Yellow = Tone.Of("f5bd3d", .6f), Green = Tone.Of("4fb896", .6f);

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("bun", 0, 2.2f, .2f, .3f)
        .Follows("knot_L", 200, 2.2f, .16f, .6f)
        .Follows("knot_R", 170, 2.4f, .16f, .6f)
        .Follows("lid_1", 0, 4, .2f, .5f)
        .Follows("lid_2", 0, 4, .2f, .5f)
        .Follows("lid_3", 0, 4, .2f, .5f)
        .Follows("curl", 190, 2.4f, .2f, .6f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 4, -4, () =>
        {
            f.Part("-116,-2! -126,-46 -120,-104 -92,-152 -56,-184 64,-184 100,-152 128,-104 134,-46 124,-2! 4,5", Clay, 18, Wall);
            Oven(f);
            f.Part("-96,-142 -72,-184 -30,-200 36,-200 80,-184 106,-140! 74,-138 40,-150! 4,-132 -30,-150! -62,-136", Shawl, 9, c =>
            {
                foreach (var (x, y) in ((float, float)[])
                    [(-76, -152), (-54, -170), (-48, -148), (-22, -160), (-2, -146), (30, -160), (56, -172), (58, -150), (84, -152)])
                {
                    c.Dot(x, y, 4.4f, 4, Hue.Hex("fff0cf"));
                }
            });
            f.Hinge("knot_R", 8, -150, () => f.Part("2,-154 20,-146 30,-118! 16,-122 8,-112! 0,-130", Shawl, 4));
            f.Hinge("knot_L", 0, -150, () => f.Part("8,-154 -12,-144 -24,-116! -10,-120 -2,-108! 8,-130", Shawl, 4));
            f.Part(Shape.Oval(4, -152, 13, 11), Shawl, 4);
            f.Turn("head", 2, -186, () => Head(f));
            // One hand is where it always is.
            f.Hinge("arm_R", 96, -150, () =>
            {
                f.Limb("84,-154,46 128,-144,42 150,-112,36 134,-84,32", Clay, 8);
                f.Part("158,-104 150,-92 116,-94 118,-108! 138,-116", Shawl, 4);
                f.Part("150,-100 142,-70 116,-58 92,-66 90,-82! 104,-86 108,-104 128,-110", Mitt, 7, c => Quilt(c, 118, -84));
            });
            // The other one holds the youngest.
            f.Hinge("arm_L", -84, -150, () =>
            {
                f.Hinge("fore_L", -128, -114, () =>
                {
                    f.Hinge("child", -152, -176, () => f.At(-152, -176, 0, () => Pot(f, "lid_1", Blue, true), 1.2f, 1.2f));
                    f.Limb("-122,-106,14 -130,-112,34 -146,-134,33 -152,-156,28", Clay, 6);
                    f.Part(
                        "-184,-186 -190,-170 -178,-148 -154,-138 -130,-146 -118,-168! -126,-182 -138,-170! -152,-166 -170,-172", Mitt, 7,
                        c => Quilt(c, -154, -158));
                });
                f.Limb("-72,-156,48 -108,-142,44 -128,-112,36", Clay, 8);
                f.Part("-104,-164 -84,-172 -74,-140! -90,-122 -112,-128", Shawl, 5, c =>
                {
                    c.Dot(-92, -150, 4.4f, 4, Hue.Hex("fff0cf"));
                    c.Dot(-100, -136, 4, 4, Hue.Hex("fff0cf"));
                });
            });
        });
        f.Hinge("toddler", 146, 0, () => f.At(146, 0, 0, () => Pot(f, "lid_3", Green, false), 1.06f, 1.06f));
        f.Point("HUD", 0, -385);
        f.Point("HealBorn", 0, -130);
        return f;
    }

    /// <summary>Whitewash over brick; at the foot it has come off.</summary>
    private static void Wall(SKCanvas c)
    {
        c.Spot("-140,-30! -112,-36 -92,-22 -66,-32 -58,-10 60,-10 74,-34 98,-24 116,-38 150,-30! 150,20! -140,20!", Brick.Base);
        c.Spot("-130,-108! -104,-112 -96,-96 -112,-84 -134,-88!", Brick.Base);
        c.Spot("96,-92 116,-96 128,-84 112,-72 98,-78", Brick.Base);
        foreach (var line in (Points[])
            [
                "-140,-16 -60,-13", "70,-13 150,-16", "-100,-30 -99,-15", "-74,-28 -74,-14", "-112,-15 -112,4", "-86,-14 -86,4",
                "84,-30 84,-14", "112,-34 112,-15", "98,-14 98,4", "124,-15 124,4", "-128,-98 -96,-97", "-112,-110 -112,-98",
                "-118,-97 -118,-86", "98,-84 126,-84", "112,-95 112,-84",
            ])
        {
            c.Stroke(line, Brick.Shade.Fade(.85f), 3);
        }

        c.Stroke("-100,-62 -88,-70 -92,-80", Clay.Shade.Fade(.8f), 3);
        c.Stroke("92,-46 102,-54 98,-64 108,-70", Clay.Shade.Fade(.8f), 3);
    }

    private static void Oven(Figure f)
    {
        using var hole = Shape.Cut("-48,-14! -50,-70 -34,-106 4,-120 42,-106 58,-70 56,-14!");
        f.Part(
            "-52,-12! -54,-72 -36,-110 4,-124 44,-110 62,-72 60,-12!", new(Hue.Hex("a83242"), Hue.Hex("6a1f3c"), Hue.Hex("35112f")), 8,
            c => c.Dot(4, -26, 52, 44, Hue.Hex("ff7a2e").Fade(.9f), 12));
        f.Shine(4, -56, 110, Hue.Ember, .5f);
        f.Hinge(
            "fire", 4, -14,
            () => f.Part("-44,-12! -48,-36 -34,-60! -28,-44 -14,-82! -2,-56 12,-88! 24,-54 38,-66! 54,-38 52,-12!", Hearth.Fire, 6, c =>
            {
                c.Spot("-32,-10! -32,-26 -24,-36! -14,-30 -10,-56! 2,-36 12,-58! 22,-34 34,-40! 42,-10!", Hue.Hex("ffc93f"), 2);
                c.Spot("-18,-10! -12,-32! 4,-20 12,-34! 26,-10!", Hue.Hex("fffbe0"), 2);
            }));
        f.Hinge("peeker", 20, -20, () => f.At(22, -18, 5, () => Pot(f, "lid_2", Yellow, false), 1.1f, 1.1f));
        var arch = Shape.Cut("-70,-6! -70,-76 -48,-124 4,-144 56,-124 80,-76 78,-6!")
            .Without(hole)
            .Without(Shape.Poly(-48, -30, 57, -30, 57, 10, -48, 10));
        f.Part(arch, Brick, 5, c =>
        {
            foreach (var line in (Points[])
                [
                    "-74,-34! -46,-34!", "-76,-60! -46,-60!", "-74,-90! -40,-82!", "-56,-118! -30,-96!", "-26,-140! -14,-108!",
                    "4,-148! 4,-112!", "36,-140! 24,-108!", "66,-118! 38,-96!", "84,-90! 48,-82!", "84,-60! 54,-60!", "82,-34! 54,-34!",
                ])
            {
                c.Stroke(line, Brick.Shade, 3);
            }
        });
        f.Part("-76,-18! 4,-22 84,-18! 86,-2! 4,2 -78,-2!", Iron, 4, c =>
        {
            foreach (var x in (float[])[-62, 4, 70])
            {
                c.Dot(x, -10, 3.6f, 3.6f, Iron.Shade);
            }
        });
    }

    private static void Quilt(SKCanvas c, float x, float y)
    {
        c.Stitch($"{x - 30},{y - 8} {x + 30},{y + 18}", .8f, 2.4f);
        c.Stitch($"{x - 30},{y + 14} {x + 26},{y - 18}", .8f, 2.4f);
    }

    /// <summary>A pot with its lid; seen from where it stands.</summary>
    private static void Pot(Figure f, string lid, Tone glaze, bool cheers)
    {
        f.Turn(lid, 0, -36, () =>
        {
            f.Part(Shape.Circle(0, -12, 5), glaze, 2);
            f.Part("-17,1! -12,-7 0,-10 12,-7 17,1! 0,4", glaze, 3);
        });
        f.Part("-13,-36 -22,-26 -24,-14 -16,-2 0,1 16,-2 24,-14 22,-26 13,-36", Clay, 6, c =>
        {
            c.Spot("-30,-44! 30,-44! 30,-27! 22,-22 15,-27 8,-20 0,-27 -8,-21 -15,-27 -22,-21 -30,-26!", glaze.Base);
        });
        f.Mark(c =>
        {
            foreach (var x in (float[])[-9, 5])
            {
                c.Dot(x, -15, 3.4f, 4.4f, Hue.Line);
                c.Dot(x - 1, -16.6f, 1.3f, 1.5f, SKColors.White);
            }

            c.Dot(-15, -10, 3, 2, Hue.Hex("ff7f6a").Fade(.7f));
            c.Dot(12, -10, 3, 2, Hue.Hex("ff7f6a").Fade(.7f));
            if (cheers)
            {
                c.Spot("-6,-10! 2,-10! 1,-4 -2,-3 -5,-5", Hue.Line);
            }
            else
            {
                c.Stroke("-5,-8 -2,-6 2,-8", Hue.Line, 2);
            }
        }, new(-22, -24, 20, 0));
    }

    private static void Head(Figure f)
    {
        f.Turn("bun", 6, -112, () =>
        {
            // It keeps her hair up, and is always at hand.
            f.Limb("-64,14,7 4,-20,7 62,-48,7", Iron, 2);
            f.Limb("48,-41,9 60,-48,9 74,-48,6 78,-38,5", Hearth.Fire, 2);
            f.Part(Shape.Circle(-66, 15, 8), Creature.Brass, 3);
            f.Part(Hearth.Puffs((-20, -8, 24), (20, -8, 24), (0, -30, 27), (-16, -34, 16), (18, -32, 18), (0, -2, 24)), Hair, 9, c =>
            {
                c.Stroke("-16,-12 -10,-34 10,-36 18,-20 6,-10 -4,-18", Hair.Shade.Fade(.7f), 4);
                c.Dot(0, 12, 34, 12, Hue.Hex("ff9a5a").Fade(.55f), 5);
            });
        });
        f.Part(
            Hearth.Puffs(
                (-56, -34, 22), (-64, -60, 24), (-48, -88, 28), (-12, -104, 30), (28, -102, 30), (58, -84, 27), (68, -54, 24),
                (60, -28, 20), (0, -60, 56)),
            Hair, 10);
        f.Part("-56,-38 -56,-74 -32,-96 4,-100 42,-90 62,-62 60,-32 36,-6 0,2 -36,-6", Clay, 9);
        f.EmberEyes(Clay, Hue.Amber, 4, (-30, -50, 9, 12), (22, -50, 11, 14));
        f.Mark(c =>
        {
            c.Stroke("-40,-57 -47,-61", Hue.Line, 3);
            c.Stroke("-40,-51 -48,-52", Hue.Line, 3);
            c.Stroke("34,-57 42,-62", Hue.Line, 3);
            c.Stroke("34,-51 43,-53", Hue.Line, 3);
            c.Dot(-40, -30, 10, 7, Hue.Hex("ff7f5f").Fade(.65f), 2);
            c.Dot(38, -29, 11, 7, Hue.Hex("ff7f5f").Fade(.65f), 2);
        }, new(-54, -66, 54, -18));
        f.Either(
            "mouth", new(-28, -28, 22, 2),
            (string.Empty, () => f.Mark(c =>
            {
                c.Stroke("-20,-21 -8,-14 8,-20", Hue.Line, 3.6f);
                c.Stroke("-10,-9 -2,-9", Clay.Shade, 2.6f);
            })),
            ("/open", () => f.Mark(c =>
            {
                c.Spot("-22,-22! -6,-25 12,-22! 8,-8 -5,-3 -17,-8", Hue.Line);
                c.Spot("-14,-8 -5,-13 5,-8 -5,-5", Hue.Ember);
            })));
        f.Part("-16,-38 -8,-44 0,-37 -2,-29 -12,-29", Clay, 3);
        f.Part(
            "-60,-54 -60,-84 -36,-104 0,-108! -2,-94 -14,-80 -34,-74 -46,-64!", Hair, 5,
            c => c.Stroke("-52,-74 -36,-92 -12,-98", Hair.Shade.Fade(.7f), 3.4f));
        f.Part(
            "-4,-108! 34,-106 60,-86 68,-54! 52,-66 44,-78 18,-82 2,-94", Hair, 5,
            c => c.Stroke("10,-100 40,-92 58,-72", Hair.Shade.Fade(.7f), 3.4f));
        f.Turn("curl", 62, -46, () => f.Part("-6,-4 6,-4 12,12 8,28 -2,32 -6,24! 2,22 0,10", Hair, 3));
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Hums. Everybody bounces along.
        new Motion("Idle", 3.2f, true)
            .Turn("body", "0:-1.6 .8:0 1.6:1.6 2.4:0")
            .Squash("body", "0:1 .4:.985 .8:1.006 1.2:.985 1.6:1 2:.985 2.4:1.006 2.8:.985")
            .Turn("head", "0:4 1.6:-4")
            .Turn("arm_L", "0:0 .8:5 1.6:0 2.4:5")
            .Turn("fore_L", "0:0 .4:-4 .8:4 1.2:-4 1.6:4 2:-4 2.4:4 2.8:-4")
            .Turn("arm_R", "0:0 1.6:-3")
            .Move("child", null, "0:0 .1:0 .28:-20 .46:0! 1.6:0 1.7:0 1.88:-28 2.06:0!")
            .Squash("child", "0:1 .1:.86 .28:1.1 .48:.84! .62:1.03 .8:1 1.6:1 1.7:.84 1.88:1.12 2.08:.82! 2.24:1.03 2.4:1")
            .Move("peeker", "0:0 .8:0 1:-14 1.7:-14 1.9:0", "0:10 .7:10 .95:0 1.7:0 2:12")
            .Turn("peeker", "0:0 1:-9 1.3:5 1.7:-6 2:0")
            .Turn("toddler", "0:-7 .4:7 .8:-7 1.2:7 1.6:-7 2:7 2.4:-7 2.8:7")
            .Squash("fire", "0:.9 .2:1.08 .45:.92 .7:1.1 1:.9 1.3:1.07 1.6:.92 1.85:1.1 2.2:.9 2.5:1.08 2.8:.94")
            .Show("eyes", (0, ""), (1.2f, "blink"), (1.9f, "")),
        // She has no feet: she walks on her rim, as one moves a heavy barrel.
        new Motion("Run", 1, true)
            .Turn("body", "0:-8 .25:0 .5:8 .75:0")
            .Move("body", "0:-12 .5:12", "0:-3 .25:2 .5:-3 .75:2")
            .Turn("head", "0:7 .5:-7")
            .Turn("arm_R", "0:-10 .5:6")
            .Turn("fore_L", "0:6 .5:-6")
            .Move("toddler", null, "0:0 .05:0 .15:-26 .25:0! .3:0 .4:-26 .5:0! .55:0 .65:-26 .75:0! .8:0 .9:-26 1:0!")
            .Squash("fire", "0:.9 .2:1.1 .4:.9 .6:1.1 .8:.9")
            .When(.25f, "Footstep")
            .When(.75f, "Footstep"),
        // "Again! Again!"
        new Motion("Attack", 1.5f)
            .Turn("body", "0:0 .44:9 .6:-9! .8:-6 1.5:0")
            .Squash("body", "0:1 .44:.95 .6:1.03 .7:.99 1.5:1")
            .Turn("arm_L", "0:0 .44:-34 .5:-36 .61:34! .8:26 1.2:4 1.34:-6 1.5:0")
            .Turn("fore_L", "0:0 .44:-30 .5:-30 .61:34! .8:20 1.2:0 1.5:0")
            .Turn("head", "0:0 .44:10 .61:-9! .9:-4 1.5:0")
            .Move("child", "0:0 .54:0 .76:-170! .96:-120 1.26:0", "0:0 .44:4 .54:0 .63:-56 .76:40! .98:-90 1.26:0!")
            .Turn("child", "0:0 .44:-20 .56:0 .76:-300! 1.26:-720")
            .Squash("child", "0:1 .44:.7 .58:1.24 .76:.7! .86:1.15 1.24:1 1.3:.76! 1.42:1.06 1.5:1")
            .Turn("arm_R", "0:0 .44:12 .61:-16! 1.5:0")
            .Grow("fire", "0:1 .61:1.12 1.5:1")
            .Move("toddler", null, "0:0 .6:0 .74:-34 .88:0! 1:-24 1.12:0!")
            .Show("eyes", (0, ""), (.2f, "fierce"), (.9f, ""))
            .Show("mouth", (0, ""), (.5f, "open"), (.95f, ""))
            .When(.5f, "AttackStart")
            .When(.76f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Turn("arm_L", "0:24 .5:30")
            .Turn("arm_R", "0:-50 .5:-58")
            .Turn("head", "0:6 .5:-6")
            .Squash("fire", "0:1.1 .12:1.3 .25:1.1 .37:1.3 .5:1.1 .62:1.3 .75:1.1 .87:1.3")
            .Squash("body", "0:.99 .25:1.012 .5:.99 .75:1.012")
            .Move("peeker", null, "0:3 .5:9")
            .Show("eyes", (0, "blink"))
            .Show("mouth", (0, "open")),
        // Takes a breath through the oven; everything that was inside comes out.
        new Motion("Skill_01", 1.9f)
            .Squash("body", "0:1 .3:1.03 .7:.9 .9:.88 1.06:1.1! 1.3:1.02 1.9:1")
            .Turn("body", "0:0 .8:7 1.06:-10! 1.4:-6 1.9:0")
            .Turn("arm_L", "0:0 .8:-20 1.06:40! 1.5:24 1.9:0")
            .Turn("arm_R", "0:0 .8:-20 1.06:-70! 1.5:-40 1.9:0")
            .Turn("head", "0:0 .8:12 1.06:-8! 1.9:0")
            .Grow("fire", "0:1 .8:.6 1.06:1.7! 1.4:1.5 1.9:1")
            .Move("fire", "0:0 1:0 1.1:-20! 1.5:-10 1.9:0")
            .Move("peeker", "0:0 .96:0 1.14:-210! 1.4:-150 1.75:0", "0:0 .8:10 .96:0 1.06:-80 1.16:-10! 1.45:-100 1.75:0!")
            .Turn("peeker", "0:0 .96:0 1.75:-720")
            .Move("child", null, "0:0 1:0 1.2:-70 1.42:0! 1.54:-24 1.66:0!")
            .Move("toddler", null, "0:0 1:0 1.2:-50 1.4:0!")
            .Show("eyes", (0, "blink"), (.9f, "fierce"), (1.5f, ""))
            .Show("mouth", (0, ""), (.3f, "open"), (1.5f, ""))
            .When(.9f, "AttackStart")
            .When(1.1f, "AttackPoint"),
        new Motion("Hit", .6f)
            .Turn("body", "0:0 .07:6! .26:-4 .42:2 .6:0")
            .Turn("head", "0:0 .07:11! .3:-4 .6:0")
            .Turn("arm_L", "0:0 .08:12! .6:0")
            .Move("child", null, "0:0 .12:-30 .28:0!")
            .Move("toddler", null, "0:0 .1:-20 .22:0!")
            .Show("eyes", (0, "hurt"), (.46f, ""))
            .Show("mouth", (0, "open"), (.4f, "")),
        // The fire goes down. She leans back, and the children are told to be quiet.
        new Motion("Die", 2.3f)
            .Turn("body", "0:0 .1:8! .4:-5 .7:4 1:-2 1.3:6")
            .Squash("body", "0:1 .2:.98 1.4:.93! 1.5:.95 1.7:.93")
            .Turn("head", "0:0 .1:12! .6:-4 1.5:20")
            .Turn("arm_L", "0:0 .6:0 1.4:-26")
            .Turn("fore_L", "0:0 .6:0 1.4:-20")
            .Turn("arm_R", "0:0 1.3:8")
            .Size("fire", "0:1 2:.84", "0:1 .6:.8 1.4:.4 2:.14")
            .Turn("child", "0:0 1.4:34")
            .Move("child", null, "0:0 .1:-26 .3:0!")
            .Move("peeker", null, "0:0 1:0 1.6:8")
            .Turn("toddler", "0:0 .9:0 1.5:-16")
            .Move("toddler", "0:0 .8:0 1.5:-18", "0:0 .1:-24 .24:0!")
            .Squash("bun", "0:1 1.8:.7")
            .Show("eyes", (0, "hurt"), (.9f, ""), (1.5f, "blink"))
            .Show("mouth", (0, "open"), (.7f, "")),
        // All of them at once.
        new Motion("Win", 1.6f)
            .Turn("body", "0:0 .2:-5 .5:5 .8:-5 1.1:5 1.6:0")
            .Turn("arm_L", "0:0 .3:10 .9:14 1.6:0")
            .Turn("arm_R", "0:0 .3:-60 .5:-44 .7:-60 .9:-44 1.1:-58 1.6:0")
            .Move("child", null, "0:0 .1:6 .34:-80 .58:0! .7:4 .94:-96 1.2:0!")
            .Turn("child", "0:0 .1:0 .58:360 .7:360 1.2:720")
            .Move("toddler", null, "0:0 .16:-40 .32:0! .5:-40 .66:0! .84:-44 1:0!")
            .Move("peeker", null, "0:0 .2:-8 .4:4 .6:-8 .8:4 1:-8 1.3:0")
            .Grow("fire", "0:1 .4:1.1 1.2:1.1 1.6:1")
            .Show("eyes", (0, "blink"), (1.3f, ""))
            .Show("mouth", (0, "open"), (1.3f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
