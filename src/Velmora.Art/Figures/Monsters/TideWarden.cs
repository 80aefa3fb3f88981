namespace Velmora.Art;

using SkiaSharp;

/// <summary>Where others carry a shell, he carries his post. High water is at four; he has the watch.</summary>
internal static class TideWarden
{
    private static readonly Tone
        Crab = Tone.Of("ea6a3e", .5f), Far = Tone.Of("a84450", .42f), Wall = Tone.Of("f7ead2", .6f), Slate = Tone.Of("41509c", .45f),
        Foam = new(SKColors.White, Hue.Hex("f1f3fa"), Hue.Hex("9c94cc")), Brass = Creature.Brass;
    private static readonly Tone Glass = new(Hue.Hex("fffbe0"), Hue.Hex("ffcf5e"), Hue.Hex("f0803a"));

    /// <summary>Hip, knee and foot of each leg, and whether it is on the far side.</summary>
    private static readonly (float Hip, float Knee, float Foot, bool IsFar)[] Legs =
    [
        (-52, -104, -98, true), (62, 112, 128, true), (-76, -120, -128, false), (-34, -62, -58, false),
        (18, 42, 44, false), (48, 92, 98, false),
    ];

    public static Rig Create(string name)
    {
        var rig = new Rig(Draw(name));
        for (var i = 0; i < Legs.Length; i++)
        {
            rig.Stands($"leg_{i}", $"foot_{i}", $"sole_{i}");
        }

        return rig.Follows("tower", 7, 1.7f, .2f, .07f)
            .Follows("stalks", -10, 3.6f, .18f, .3f)
            .Follows("whiskers", 180, 2.6f, .2f, .3f)
            .Follows("watch", 180, 1.4f, .1f, .8f)
            .Does(Moves());
    }

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        for (var i = 0; i < Legs.Length; i++)
        {
            f.Point($"foot_{i}", Legs[i].Foot, -1);
        }

        f.Hinge("body", 0, -40, () =>
        {
            for (var i = 0; i < Legs.Length; i++)
            {
                if (Legs[i].IsFar)
                {
                    Leg(i);
                }
            }

            f.Turn("tower", 50, -62, 7, () => Tower(f));
            f.Part("-116,-62 -108,-94 -76,-110 -20,-110 40,-100 74,-74 72,-46 30,-28 -48,-24 -100,-36", Crab, 13, c =>
            {
                c.Spot("-130,-44! -80,-46 -20,-40 40,-46 90,-52! 90,0! -130,0!", Hue.Hex("ffd2a0").Fade(.8f), 3);
                foreach (var (x, y, r) in ((float, float, float)[])
                    [(38, -84, 5), (52, -70, 4), (24, -94, 3.6f), (-96, -80, 4), (-88, -92, 3)])
                {
                    c.Dot(x, y, r, r * .8f, Hue.Hex("ffb27a"));
                }
            });
            for (var i = 0; i < Legs.Length; i++)
            {
                if (!Legs[i].IsFar)
                {
                    Leg(i);
                }
            }

            f.Hinge("arm_R", 40, -54, () =>
            {
                f.Turn("hand_R", 96, -66, 12, () =>
                {
                    f.Turn("watch", 2, -24, -12, () => Watch(f));
                    f.Part("-8,6 -16,-14 -12,-36 4,-46! 2,-30 6,-22! 12,-30 22,-38! 22,-18 10,4", Crab, 4);
                });
                f.Limb("38,-52,20 72,-42,16 98,-64,15", Crab, 4);
            });
            f.Hinge("stalks", -44, -98, () =>
            {
                f.Limb("-64,-94,15 -76,-118,13 -82,-140,13", Crab, 4);
                f.Limb("-24,-98,16 -22,-124,14 -26,-146,14", Crab, 4);
                f.Part(Shape.Circle(-82, -146, 20), Crab, 5);
                f.Part(Shape.Circle(-26, -152, 23), Crab, 6);
                f.Either(
                    "eyes", new(-112, -190, 8, -118),
                    (string.Empty, () => Look(.3f, -3)),
                    ("/blink", () => f.Mark(c =>
                    {
                        c.Closed(-83, -146, 14, Crab.Base);
                        c.Closed(-27, -152, 17, Crab.Base);
                    })),
                    ("/hurt", () => f.Mark(c => c.Ouch((-83, -146, 12), (-27, -152, 14)))),
                    ("/fierce", () => Look(.3f, 7)));

                // The cap is regulation. Where to wear it is not.
                f.Turn("cap", -22, -171, 9, () =>
                {
                    f.Part("-26,0! -30,-16 -18,-28 6,-29 28,-20 28,-2! 0,4", Slate, 5, c => c.Stroke("-30,-4 0,1 32,-5", Hue.Sap, 5));
                    f.Part("-26,-2! -40,4 -36,11 -14,9 8,5! -8,2", new(Hue.Hex("6a5a8c"), Hue.Hex("352850"), Hue.Line), 2);
                    f.Part(Shape.Circle(-7, -14, 6), Brass, 2);
                });
                f.Part("-106,-164! -94,-176 -76,-174 -62,-160! -78,-164 -92,-160", Foam, 3);
            });
            f.Hinge("whiskers", -52, -84, () => f.Part(
                "-52,-92 -74,-98 -98,-84 -112,-56 -104,-34! -94,-52 -86,-38! -80,-54 -70,-42! -62,-58 -52,-62 -42,-58! -32,-42 "
                    + "-26,-54! -16,-38 -10,-52! 2,-34 6,-58 -6,-84 -30,-98",
                Foam, 7, c =>
                    c.Grain(Foam, "-74,-88 -92,-62 -96,-50", "-66,-82 -76,-62", "-30,-88 -12,-62 -8,-50", "-38,-82 -30,-62")));
            f.Part("-66,-92 -58,-102 -42,-102 -36,-92 -42,-82 -58,-82", Crab, 4, c => c.Dot(-55, -95, 4, 3, Hue.Hex("ffd9b8")));
            f.Hinge("arm_L", -86, -62, () =>
            {
                f.Turn("claw", -148, -60, -20, () => f.At(0, 0, 0, () =>
                {
                    f.Turn("pincer", 20, -44, () => f.Part(
                        "-12,10 -6,-18 -6,-42 -18,-70! 12,-60 30,-32 28,0 10,14", Crab, 6, c => c.Dot(14, -22, 5, 7, Hue.Hex("ffb27a"))));
                    f.Part(
                        "-14,10 -42,-12 -54,-52 -46,-92 -12,-122! -18,-94 -22,-82! -8,-78 -12,-66! 2,-60 26,-54 38,-28 18,6", Crab, 10, c =>
                        {
                            foreach (var (x, y, r) in ((float, float, float)[])[(-32, -58, 7), (-20, -36, 5), (-38, -80, 4), (4, -30, 4)])
                            {
                                c.Dot(x, y, r, r * 1.1f, Hue.Hex("ffb27a"));
                            }
                        });
                }, 1.1f, 1.1f));
                f.Limb("-78,-60,28 -116,-40,22 -148,-56,22", Crab, 6);
            });
        });
        f.Point("HUD", 0, -360);
        f.Point("HealBorn", 0, -110);
        return f;

        void Leg(int i)
        {
            var (hip, knee, foot, far) = Legs[i];
            f.Hinge($"leg_{i}", hip, -42, () =>
            {
                f.Limb($"{hip},-44,25 {knee},{(far ? -60 : -48)},21 {(knee + foot) / 2},-24,14 {foot},-3,5", far ? Far : Crab, 4);
                f.Point($"sole_{i}", foot, -1);
            });
        }

        void Look(float shut, float tilt) => f.Mark(c =>
        {
            c.Eye((-83, -146, 14, 15), Hue.Hex("4fa8d8"), Crab.Base, shut, tilt);
            c.Eye((-27, -152, 17, 18), Hue.Hex("4fa8d8"), Crab.Base, shut, -tilt);
        });
    }

    private static void Tower(Figure f)
    {
        f.Turn("beam", 0, -178, () => f.Mark(c =>
        {
            foreach (var way in (float[])[-1, 1])
            {
                using var cone = Shape.Poly(0, -9, way * 250, -44, way * 250, 44, 0, 9);
                c.Fill(cone, Brush.Across(new(0, 0), new(way * 250, 0), Hue.Hex("fff0b0").Fade(.85f), Hue.Sap.Fade(.4f), Hue.Sap.Fade(0)));
                using var core = Shape.Poly(0, -5, way * 200, -18, way * 200, 18, 0, 5);
                c.Fill(core, Brush.Across(new(0, 0), new(way * 200, 0), SKColors.White.Fade(.8f), SKColors.White.Fade(0)));
            }
        }, new(-252, -46, 252, 46)));
        f.Part("-66,18! -60,-40 -46,-146! 46,-146! 60,-40 66,18! 0,26", Wall, 13, c =>
        {
            // The stripe winds around it as on any good shell.
            foreach (var y in (float[])[-118, -62, -4])
            {
                c.Stroke($"-80,{y + 22} -20,{y + 12} 30,{y - 4} 80,{y - 24}", Slate.Base, 25);
            }

            c.Grain(Wall, "-30,-110 -16,-112", "22,-92 36,-94", "-40,-34 -26,-36", "28,-36 44,-40");
        });
        foreach (var (x, y) in ((float, float)[])[(14, -98), (22, -40)])
        {
            f.Part($"{x - 9},{y + 12}! {x - 9},{y - 6} {x},{y - 14} {x + 9},{y - 6} {x + 9},{y + 12}!", Glass, 3, c =>
            {
                c.Stroke($"{x},{y - 16} {x},{y + 14}", Slate.Shade, 2.6f);
                c.Stroke($"{x - 12},{y} {x + 12},{y}", Slate.Shade, 2.6f);
            });
            f.Shine(x, y, 30, Hue.Amber, .4f);
        }

        f.Turn("lamp", 0, -160, () =>
        {
            f.Part("-25,4! -26,-38! 26,-38! 25,4!", Glass, 5, c =>
            {
                c.Dot(0, -18, 12, 15, SKColors.White, 3);
                c.Stroke("-9,6 -9,-40", Slate.Shade, 2.6f);
                c.Stroke("9,6 9,-40", Slate.Shade, 2.6f);
            });
            f.Shine(0, -18, 110, Hue.Amber, .8f);
            f.Part(
                "-38,-34! -30,-52 -12,-64 0,-76! 12,-64 30,-52 38,-34! 0,-28", Slate, 7,
                c => c.Grain(Slate, "-14,-62 -20,-34", "12,-62 18,-34"));
            f.Part(Shape.Circle(0, -78, 6), Brass, 2);
        });
        f.Limb("-56,-176,5 0,-172,5 56,-176,5", Brass, 2);
        foreach (var x in (float[])[-52, -27, 0, 27, 52])
        {
            f.Limb($"{x},-174,4 {x},-154,4", Brass, 1);
        }

        f.Part("-62,-158! 0,-154 62,-158! 58,-142 48,-136 0,-132 -48,-136 -58,-142", Slate, 5);
    }

    private static void Watch(Figure f)
    {
        f.Limb("0,-2,3 0,20,3", Brass, 1);
        f.Part(Shape.Circle(0, 24, 6), Brass, 2);
        f.Part(Shape.Circle(0, 44, 20), Brass, 5, c =>
        {
            c.Dot(0, 44, 14.5f, Hue.Cream);
            for (var i = 0; i < 4; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 4);
                c.Dot(11 * sin, 44 + (11 * cos), 1.4f, Hue.Line);
            }

            c.Stroke("0,44 0,35", Hue.Line, 2.8f);
            c.Stroke("0,44 6,48", Hue.Line, 2.8f);
        });
    }

    /// <summary>A light that goes around is one that grows narrow and wide again.</summary>
    private static Motion Turning(this Motion motion, string wide = "", string? high = null) => motion.Size(
        "beam", wide.Length > 0 ? wide : FormattableString.Invariant($"0:1 {motion.Length / 2}:-1"), high);

    private static IEnumerable<Motion> Moves() =>
    [
        // Looks at the watch, looks at you. You are late.
        new Motion("Idle", 4.4f, true)
            .Turning()
            .Squash("body", "0:1 1.1:.98 2.2:1.01 3.3:.98")
            .Turn("body", "0:-1 2.2:1.4")
            .Turn("arm_R", "0:0 1:0 1.4:-22 2.5:-20 2.9:0")
            .Turn("stalks", "0:-4 1:-4 1.4:20 2.4:20 2.7:-7 3.8:-7")
            .Turn("arm_L", "0:0 1.2:4 2.6:4 2.8:-3 3.6:-4")
            .Turn("claw", "0:0 1.1:-5 2.6:0 3.4:6")
            .Turn("pincer", "0:0 2.7:0 2.8:18 2.9:0! 3.05:18 3.15:0!")
            .Grow("lamp", "0:1")
            .Squash("whiskers", "0:1 2.8:1 2.95:1.08 3.1:1")
            .Show("eyes", (0, ""), (2.5f, "blink"), (2.62f, "")),
        // Sideways, of course.
        new Motion("Run", .8f, true)
            .Turning("0:1 .4:-1")
            .Turn("body", "0:-3 .4:3")
            .Move("body", null, "0:2 .1:-7 .2:2 .3:-7 .4:2 .5:-7 .6:2 .7:-7")
            .Turn("arm_L", "0:-8 .4:10")
            .Turn("arm_R", "0:10 .4:-14")
            .Turn("claw", "0:-8 .4:8")
            .Move("foot_0", "0:-18 .4:18", "0:0 .4:0 .6:-20")
            .Move("foot_1", "0:18 .4:-18", "0:0 .2:-20 .4:0")
            .Move("foot_2", "0:18 .4:-18", "0:0 .2:-20 .4:0")
            .Move("foot_3", "0:-18 .4:18", "0:0 .4:0 .6:-20")
            .Move("foot_4", "0:18 .4:-18", "0:0 .2:-20 .4:0")
            .Move("foot_5", "0:-18 .4:18", "0:0 .4:0 .6:-20")
            .When(.02f, "Footstep")
            .When(.22f, "Footstep")
            .When(.42f, "Footstep")
            .When(.62f, "Footstep"),
        // Opens wide, comes round from above, and shuts.
        new Motion("Attack", 1.3f)
            .Turning("0:1 .5:.2 .7:1.3! 1:1.1 1.3:1")
            .Turn("body", "0:0 .46:9 .54:10 .68:-9! .86:-6 1.3:0")
            .Move("body", "0:0 .46:24 .68:-50! .88:-42 1.3:0", "0:0 .46:8 .58:-10 .68:8! .9:4 1.3:0")
            .Turn("arm_L", "0:0 .44:44 .54:48 .68:-26! .8:-20 1.3:0")
            .Move("arm_L", "0:0 .44:-34 .54:-36 .68:0", "0:0 .44:-30 .54:-34 .68:0")
            .Turn("claw", "0:0 .44:-34 .54:-38 .68:-46! .82:-38 1.3:0")
            .Turn("pincer", "0:0 .2:0 .4:44 .62:50 .7:-6! .86:0 1.3:0")
            .Turn("arm_R", "0:0 .46:-30 .68:10! 1.3:0")
            .Turn("stalks", "0:0 .46:12 .68:-20! .9:-12 1.3:0")
            .Grow("claw", "0:1 .5:1.04 .68:1.2! .9:1.12 1.3:1")
            .Show("eyes", (0, ""), (.16f, "fierce"), (1.05f, ""))
            .When(.48f, "AttackStart")
            .When(.68f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Turning("0:1.2 .25:-1.2 .5:1.2 .75:-1.2")
            .Grow("lamp", "0:1.05 .25:1.12 .5:1.05 .75:1.12")
            .Squash("body", "0:.93 .5:.9")
            .Turn("arm_L", "0:16 .5:20")
            .Turn("pincer", "0:10 .12:30 .25:10 .37:30 .5:10 .62:30 .75:10 .87:30")
            .Turn("stalks", "0:10 .5:14")
            .Show("eyes", (0, "blink")),
        // Goes inside and lights the great light.
        new Motion("Skill_01", 1.7f)
            .Turning("0:1 .2:0 .7:0 .82:1.5! 1.2:1.5 1.7:1", "0:1 .7:.3 .82:2.6! 1.1:2.2 1.7:1")
            .Squash("body", "0:1 .3:.7 .7:.66 .82:1.1! 1:1 1.7:1")
            .Move("body", "0:0 .7:14 .82:-14! 1.1:-8 1.7:0", "0:0 .3:12 .7:14 .82:-6! 1:0")
            .Size("stalks", null, "0:1 .3:.66 .7:.62 .82:1.2! 1:1")
            .Turn("arm_L", "0:0 .3:24 .7:28 .82:-14! 1.2:-8 1.7:0")
            .Turn("claw", "0:0 .3:34 .7:38 .82:-10! 1.7:0")
            .Turn("arm_R", "0:0 .3:-30 .7:-34 .82:10! 1.7:0")
            .Grow("lamp", "0:1 .3:.86 .7:.8 .82:1.34! 1.2:1.2 1.7:1")
            .Turn("tower", "0:0 .62:0 .66:2 .7:-2 .82:-9! 1.2:-5 1.7:0")
            .Show("eyes", (0, ""), (.2f, "blink"), (.8f, "fierce"), (1.4f, ""))
            .When(.6f, "AttackStart")
            .When(.82f, "AttackPoint"),
        new Motion("Hit", .55f)
            .Turning("0:1 .1:.3 .3:1")
            .Move("body", "0:0 .06:13! .3:-3 .55:0")
            .Turn("body", "0:0 .06:5! .3:-2 .55:0")
            .Squash("body", "0:1 .06:.9! .22:1.04 .55:1")
            .Turn("stalks", "0:0 .06:26! .26:-12 .55:0")
            .Turn("arm_L", "0:0 .08:16! .55:0")
            .Turn("pincer", "0:0 .08:40! .3:0")
            .Turn("arm_R", "0:0 .08:-20! .55:0")
            .Show("eyes", (0, "hurt"), (.43f, "")),
        // Closing time: in with the legs, in with the eyes, out with the light.
        new Motion("Die", 2.3f)
            .Turning("0:1 .5:-1 1:1 1.6:.1 1.7:0", "0:1 1:.7 1.6:.1")
            .Move("body", "0:0 .1:14! .4:2", "0:0 .3:-4 .9:22! 1:18 1.1:22")
            .Squash("body", "0:1 .1:.94! .3:1.02 .9:.78! 1:.84 1.12:.8")
            .Size("stalks", null, "0:1 .9:1 1.3:.66")
            .Turn("stalks", "0:0 .1:22! .5:-6")
            .Turn("arm_L", "0:0 .1:18! .5:0 .95:-22! 1.3:-18")
            .Turn("claw", "0:0 .5:0 .95:-38! 1.1:-30 1.2:-36")
            .Turn("pincer", "0:0 .1:40! .6:0")
            .Turn("arm_R", "0:0 .1:-20! .9:24")
            .Turn("tower", "0:0 .9:0 1.3:9 1.6:6")
            .Grow("lamp", "0:1 1.6:.94")
            .Turn("cap", "0:0 1.2:0 1.5:-14")
            .Show("eyes", (0, "hurt"), (.6f, ""), (1, "blink")),
        new Motion("Win", 1.6f)
            .Turning("0:1 .4:-1 .8:1 1.2:-1 1.6:1")
            .Turn("arm_L", "0:0 .2:30 1.3:32 1.6:0")
            .Turn("pincer", "0:0 .2:40 .32:0! .46:40 .58:0! .72:40 .84:0! .98:40 1.1:0!")
            .Turn("arm_R", "0:0 .2:-30 .46:-10 .72:-30 .98:-10 1.3:-20 1.6:0")
            .Move("body", null, "0:0 .2:-10 .32:4! .46:-10 .58:4! .72:-10 .84:4! .98:-10 1.1:4! 1.4:0")
            .Turn("stalks", "0:0 .3:-12 .6:12 .9:-12 1.2:12 1.6:0")
            .Squash("whiskers", "0:1 .3:1.12 .6:1 .9:1.12 1.3:1")
            .Show("eyes", (0, ""), (.3f, "blink"), (1.3f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
