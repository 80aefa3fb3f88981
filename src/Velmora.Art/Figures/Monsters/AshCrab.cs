namespace Velmora.Art;

using System;

/// <summary>Others of its kind live in shells. It found a stove, and will not hear of moving.</summary>
internal static class AshCrab
{
    private static readonly Tone
        Shell = Tone.Of("f2725f"), Far = Tone.Of("b04a62"), Tile = Tone.Of("3fa9a6", .5f), Ash = Tone.Of("efe6ee", .8f, .6f),
        Brass = Creature.Brass, Iron = Tone.Of("6f6690");

    /// <summary>Each leg: its name, where it comes out, its knee and its foot.</summary>
    private static readonly (string Name, float X, float KneeX, float KneeY, float Foot)[] Legs =
        [
            ("R3", 30, 62, -50, 74), ("L3", -34, -60, -48, -70), ("R2", 36, 82, -48, 98), ("L2", -40, -76, -44, -92),
            ("R1", 26, 58, -30, 60), ("L1", -30, -56, -28, -54),
        ];

    public static Rig Create(string name) =>
        Legs.Aggregate(new Rig(Draw(name)), (all, leg) => all.Stands("leg_" + leg.Name, "foot_" + leg.Name, "sole_" + leg.Name))
            .Follows("stalks", 0, 3.4f, .2f, .5f)
            .Follows("pipe", 20, 4, .2f, .3f)
            .Follows("hat", 20, 3, .14f, .8f)
            .Follows("stove", 0, 4, .3f, .12f)
            .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("feet", 0, 0, () =>
        {
            foreach (var leg in Legs)
            {
                f.Point("foot_" + leg.Name, leg.Foot, 0);
            }
        });
        f.Hinge("body", 0, -26, () =>
        {
            f.Hinge("stove", 14, -44, () => Stove(f));
            foreach (var (leg, x, kx, ky, foot) in Legs)
            {
                f.Hinge("leg_" + leg, x, -30, () =>
                {
                    f.Limb($"{x},-30,15 {kx},{ky},13 {(kx + foot * 2) / 3},{ky * .4f},10 {foot},0,3", leg[1] == '1' ? Shell : Far, 3);
                    f.Point("sole_" + leg, foot, 0);
                });
            }

            f.Hinge("small", 44, -38, () =>
            {
                f.Turn("poker", 84, -66, 24, () =>
                {
                    f.Limb("0,16,5 0,-34,5", Iron, 1.6f);
                    f.Part(
                        "-13,-32! -11,-62 0,-68 11,-62 13,-32! 0,-28", Iron, 3,
                        c => c.Spot("-9,-46 0,-56 9,-46 8,-38 -8,-38", Hue.Ember, 1.4f));
                    f.Part(Shape.Circle(0, 18, 5), Brass, 2);
                });
                f.Limb("40,-36,14 64,-38,12 78,-54,11", Shell, 3);
                f.Part("70,-54 68,-72 84,-86! 86,-74 96,-82! 100,-66 90,-52 78,-48", Shell, 4);
            });
            f.Hinge("stalks", -12, -56, () =>
            {
                f.Limb("-24,-48,10 -34,-78,9", Shell, 2);
                f.Limb("2,-48,10 10,-80,9", Shell, 2);
                f.Part(Shape.Oval(-35, -88, 17, 18), Shell, 5);
                f.Part(Shape.Oval(12, -92, 20, 21), Shell, 5);
                f.Eyes(Shell, Hue.Hex("ffe9bd"), (-38, -88, 10, 12), (9, -92, 12, 14));
            });
            f.Part("-66,-34 -54,-58 -18,-66 24,-64 52,-52 58,-32 42,-14 0,-8 -44,-12", Shell, 9, c =>
            {
                c.Spot("-70,-26! -30,-18 20,-18 66,-28! 60,0! -60,0!", Hue.Hex("ffc79e"), 1.2f);
                foreach (var (x, y) in ((float, float)[])[(34, -50), (44, -40), (26, -54), (-54, -44)])
                {
                    c.Dot(x, y, 3.2f, 2.6f, Shell.Light);
                }
            });
            f.Either(
                "mouth", new(-58, -52, 34, -14),
                (string.Empty, () => f.Mark(c =>
                {
                    c.Stroke("-30,-31 -20,-37 -10,-34 -2,-37 6,-31", Hue.Line, 3.4f);
                    c.Dot(-46, -36, 7, 4.6f, Hue.Hex("ffd27a").Fade(.8f), 1.4f);
                    c.Dot(22, -36, 7, 4.6f, Hue.Hex("ffd27a").Fade(.8f), 1.4f);
                })),
                ("/open", () => f.Mark(c =>
                {
                    c.Spot("-30,-30 -24,-42 -10,-44 4,-40 8,-28 -10,-22", Hue.Line);
                    c.Spot("-22,-28 -10,-32 2,-27 -10,-23", Hue.Ember);
                })));
            f.Hinge("arm", -50, -36, () =>
            {
                f.Limb("-46,-32,18 -74,-30,17 -90,-46,17", Shell, 4);
                f.Hinge("claw", -92, -52, () =>
                {
                    f.Hinge("pincer", -92, -88, () => f.Part(
                        "-84,-82 -78,-106 -86,-128 -106,-146 -134,-146! -116,-130 -110,-112! -116,-104 -106,-94! -100,-84", Shell, 6));
                    f.Part(
                        "-78,-44 -66,-66 -70,-90 -84,-98 -100,-94 -110,-98! -118,-104 -124,-98! -132,-106 -140,-126! -148,-100 "
                            + "-142,-70 -122,-46 -98,-38",
                        Shell, 8, c =>
                        {
                            c.Spot("-150,-60! -130,-62 -106,-50 -80,-34! -150,-30!", Hue.Hex("ffc79e").Fade(.7f), 2);
                            c.Dot(-92, -74, 4, 3.4f, Shell.Light);
                            c.Dot(-104, -64, 3, 2.6f, Shell.Light);
                        });
                });
            });
        });
        f.Point("HUD", 0, -285);
        f.Point("HealBorn", 0, -60);
        return f;
    }

    private static void Stove(Figure f)
    {
        f.Hinge("pipe", 44, -172, () => f.At(0, -36, 0, () =>
        {
            // Smoke comes up from behind the hat.
            for (var i = 0; i < 3; i++)
            {
                f.Turn($"puff_{i}", 62, -196, () => f.Part(Hearth.Puffs((-9, 2, 10), (7, 4, 11), (0, -8, 11)), Hearth.Smoke, 5));
            }

            f.Limb("42,-126,20 46,-160,19 58,-186,19", Iron, 4, c => c.Stroke("34,-158! 62,-162!", Iron.Shade, 3));
            f.Turn("hat", 58, -186, () => f.Part("-22,-2! -10,-16 6,-24! 18,-12 26,6! 2,6", Iron, 3));
        }));
        f.Part("-50,-30 -58,-90 -50,-150 -10,-174 36,-174 68,-152 78,-90 70,-30", Tile, 12, c =>
        {
            foreach (var line in (Points[])
                [
                    "-70,-142 10,-150 90,-140", "-70,-112 10,-119 90,-110", "-70,-82 10,-87 90,-80", "-70,-52 10,-56 90,-50",
                    "-34,-144 -36,-116", "54,-144 58,-114", "-48,-112 -50,-84", "-12,-117 -12,-86", "28,-118 28,-86", "64,-112 66,-82",
                    "-30,-84 -30,-54", "48,-84 50,-54",
                ])
            {
                c.Stroke(line, Tile.Shade.Fade(.8f), 3);
            }

            foreach (var (x, y) in ((float, float)[])[(-44, -130), (-34, -102), (46, -102), (66, -132), (64, -68)])
            {
                c.Dot(x, y, 4, 3, Hue.Hex("d8fff4").Fade(.8f));
            }
        });
        // The fire can be seen through the door.
        f.Part("-14,-112! -17,-142 -4,-160 14,-164 32,-158 42,-140 40,-112!", Brass, 4, c =>
        {
            c.Spot("-8,-116! -10,-140 0,-153 14,-157 28,-151 35,-138 34,-116!", Hue.Hex("7a2230"));
            c.Spot("-8,-114! -6,-132! 0,-124 6,-148! 14,-130 20,-152! 26,-128 32,-138! 34,-114!", Hue.Ember);
            c.Spot("0,-114! 5,-130! 12,-121 17,-134! 26,-114!", Hue.Sap);
            c.Stroke("5,-166! 4,-108!", Brass.Shade, 3);
            c.Stroke("21,-166! 22,-108!", Brass.Shade, 3);
        });
        f.Shine(13, -136, 58, Hue.Amber, .42f);
        // Ash falls here as snow does elsewhere.
        f.Part(
            "-62,-146 -50,-170 -12,-190 38,-190 72,-170 84,-142 72,-128! 60,-142 48,-158 34,-164! 12,-170 -6,-164! -20,-150 "
                + "-30,-156! -42,-144 -50,-126!",
            Ash, 7);
    }

    private static Motion Smokes(this Motion motion, float round)
    {
        for (var i = 0; i < 3; i++)
        {
            // Each puff is a third of the way behind the one before it; a small one jumps back unseen.
            float late = round * i / 3, wrap = motion.Length;
            var grow = new List<(float At, float Value)>();
            var rise = new List<(float At, float Value)>();
            var drift = new List<(float At, float Value)>();
            for (var start = late; start < wrap - .01f; start += round)
            {
                foreach (var (share, size, up) in ((float, float, float)[])
                    [(0, .02f, 10), (.3f, .8f, -16), (.65f, 1.1f, -40), (.93f, .02f, -62)])
                {
                    var at = (start + (round * share)) % wrap;
                    grow.Add((at, size));
                    rise.Add((at, up));
                    drift.Add((at, (10 - up) * .35f));
                }
            }

            motion.Grow($"puff_{i}", Text(grow)).Move($"puff_{i}", Text(drift), Text(rise));
        }

        return motion;

        static string Text(List<(float At, float Value)> keys) =>
            string.Join(' ', keys.OrderBy(key => key.At).Select(key => FormattableString.Invariant($"{key.At:0.000}:{key.Value:0.00}")));
    }

    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 2.4f, true)
            .Squash("body", "0:1 .6:.95 1.2:1.02 1.8:.96")
            .Move("body", "0:-2 1.2:3")
            .Turn("arm", "0:0 .8:6 1.7:-4")
            .Turn("pincer", "0:0 .9:0 .98:-16 1.06:4! 1.2:-14 1.28:4! 1.5:0")
            .Turn("small", "0:0 .5:-10 1.1:6 1.8:-6")
            .Turn("poker", "0:0 .6:14 1.2:-8")
            .Smokes(2.4f)
            .Show("eyes", (0, ""), (1.7f, "blink"), (1.84f, "")),
        // Sideways, of course.
        new Motion("Run", .44f, true)
            .Turn("body", "0:-5 .11:3 .22:-5 .33:3")
            .Move("body", null, "0:0 .11:-7 .22:0 .33:-7")
            .Turn("arm", "0:12 .22:4")
            .Move("foot_L1", "0:-14 .22:14", "0:0 .22:0 .33:-14")
            .Move("foot_L2", "0:14 .22:-14", "0:0 .11:-14 .22:0")
            .Move("foot_L3", "0:-10 .22:10", "0:0 .22:0 .33:-12")
            .Move("foot_R1", "0:14 .22:-14", "0:0 .11:-14 .22:0")
            .Move("foot_R2", "0:-14 .22:14", "0:0 .22:0 .33:-14")
            .Move("foot_R3", "0:10 .22:-10", "0:0 .11:-12 .22:0")
            .Smokes(.44f).When(.02f, "Footstep").When(.24f, "Footstep"),
        // Stokes the fire first. Then the big one comes all the way over the roof.
        new Motion("Attack", 1.15f)
            .Turn("small", "0:0 .1:-26 .17:8! .24:-26 .31:8! 1.15:0")
            .Turn("body", "0:0 .4:12 .58:-13! .78:-8 1.15:0")
            .Move("body", "0:0 .4:18 .58:-64! .8:-60 1.15:0", "0:0 .4:3 .5:-16 .58:5! .8:0 1.15:0")
            .Squash("body", "0:1 .1:.94 .2:1.02 .4:.88 .5:1.1 .59:.84! .76:1.04 1.15:1")
            .Turn("arm", "0:0 .4:30 .46:33 .58:-36! .78:-30 1.15:0")
            .Move("arm", "0:0 .4:-8 .58:-10! 1.15:0", "0:0 .4:-34 .47:-36 .58:4! 1.15:0")
            .Turn("claw", "0:0 .4:8 .47:14 .58:-8! .78:-4 1.15:0")
            .Turn("pincer", "0:0 .3:34 .52:38 .6:-14! .8:-10 1.15:0")
            .Move("feet", "0:0 .44:0 .58:-58! .86:-58 1.05:0", "0:0 .44:0 .51:-14 .58:0! .86:0 .96:-10 1.05:0")
            .Smokes(.5f)
            .Show("eyes", (0, "fierce"), (.9f, ""))
            .Show("mouth", (0, ""), (.4f, "open"), (.8f, ""))
            .When(.42f, "AttackStart")
            .When(.58f, "AttackPoint"),
        new Motion("Casting", .6f, true)
            .Turn("arm", "0:18 .3:26")
            .Move("arm", null, "0:-26 .3:-32")
            .Turn("pincer", "0:0 .15:30 .3:0! .45:30")
            .Turn("small", "0:-30 .3:-38")
            .Squash("body", "0:.95 .15:1.02 .3:.95 .45:1.02")
            .Smokes(.6f)
            .Show("eyes", (0, "fierce")),
        Habits.Hit()
            .Turn("arm", "0:0 .08:24! .5:0")
            .Move("hat", null, "0:0 .1:-20 .24:0!")
            .Smokes(.5f)
            .Show("mouth", (0, "open"), (.36f, "")),
        // Pulls everything in. Nobody is at home.
        new Motion("Die", 1.4f)
            .Move("body", "0:0 .08:16! .4:4", "0:0 .14:-24 .34:16! .42:11 .5:17")
            .Turn("body", "0:0 .1:10! .34:-3 .5:0")
            .Squash("body", "0:1 .14:1.1 .35:.82! .46:.95 .56:.9")
            .Move("stalks", null, "0:0 .5:0 .8:38")
            .Grow("stalks", "0:1 .5:1 .85:.5")
            .Turn("arm", "0:0 .14:30 .36:-30! .7:-24")
            .Turn("claw", "0:0 .36:-10 .9:10")
            .Turn("small", "0:0 .14:-30 .36:40!")
            .Turn("hat", "0:0 .3:0 .44:30 .6:16")
            .Grow("puff_0", "0:1 .4:1.2 1.2:.02")
            .Grow("puff_1", "0:.02")
            .Grow("puff_2", "0:.02")
            .Move("puff_0", null, "0:0 1.2:-60")
            .Show("eyes", (0, "hurt"), (.7f, "blink"))
            .Show("mouth", (0, "open"), (.6f, "")),
        Habits.Win(60)
            .Turn("arm", "0:0 .14:-6 .28:22 .44:4 .72:24 .9:-4 1.1:0")
            .Move("arm", null, "0:0 .28:-30 .44:0 .72:-34 .9:0")
            .Turn("pincer", "0:0 .2:26 .28:-6! .36:26 .44:-6! .6:26 .72:-6! .82:26 .9:-6! 1.1:0")
            .Turn("small", "0:0 .28:-40 .44:0 .72:-44 .9:0")
            .Move("hat", null, "0:0 .3:-16 .46:0! .74:-22 .92:0!")
            .Smokes(.55f),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
