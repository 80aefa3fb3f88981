namespace Velmora.Art;

using SkiaSharp;

/// <summary>A ship that would not lie down. It looks at the world through two goldfish.</summary>
internal static class WreckGolem
{
    private static readonly Tone
        Hull = Harbour.Hull, Dark = Tone.Of("6f4458", .42f), Board = Tone.Of("d9a06a", .5f), Iron = Harbour.Iron,
        Gold = Tone.Of("ff9a2e", .7f), Feather = Tone.Of("fdf3e6", .6f);
    private static readonly Tone Water = new(Hue.Hex("e4fff4"), Hue.Hex("63d0dc"), Hue.Hex("2a6fa8"));

    private static readonly (string Side, float X, float Y, float R)[] Ports = [("L", -50, -148, 23), ("R", 42, -149, 26)];

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("mast", 0, 2.2f, .2f, .12f)
        .Follows("sail", 180, 1.7f, .16f, .6f)
        .Follows("anchor", 180, 3, .26f, .12f)
        .Follows("kelp", 180, 2, .16f, .8f)
        .Follows("kelp_2", 180, 2.3f, .16f, .8f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -36, 0);
        f.Point("foot_R", 50, 0);
        f.Hinge("body", 6, -44, () =>
        {
            f.Hinge("mast", 40, -180, () =>
            {
                f.Hinge("sail", 52, -292, () => f.Part(
                    "0,-290 54,-297 112,-287! 122,-240 116,-196! 102,-216 90,-184! 72,-214 52,-190! 36,-220 14,-204! -4,-244",
                    Harbour.Canvas, 8, c =>
                    {
                        c.Spot("-20,-262! 56,-270 130,-260! 130,-236! 56,-246 -20,-238!", Harbour.Buoy.Base.Mix(Harbour.Canvas.Base, .2f));
                        c.Grain(Harbour.Canvas, "28,-286 24,-226", "80,-286 84,-222");
                        c.Spot("62,-226! 82,-229! 84,-210! 65,-207!", Board.Base);
                        c.Stitch("63,-225 82,-228 83,-211 66,-208 63,-225", .9f, 1.8f);
                    }));
                f.Limb("36,-170,18 48,-240,14 56,-312,10", Dark, 4);
                f.Limb("-8,-290,9 54,-300,11 120,-289,9", Board, 3);
                f.Turn("gull", 58, -318, () => Gull(f));
            });
            Leg("R", 50);
            Leg("L", -36);
            f.Hinge("arm_R", 106, -176, () =>
            {
                f.Hinge("fist_R", 148, -104, () =>
                {
                    f.Part(
                        "124,-108 128,-70 134,-56! 166,-54! 176,-72 174,-106 150,-118", Hull, 8,
                        c => c.Grain(Hull, "140,-84 141,-60", "156,-86 156,-60"));
                    f.Part("122,-112 124,-96 174,-94 176,-110 150,-120", Iron, 3);
                });
                f.Limb(
                    "98,-172,46 138,-150,36 150,-108,32", Hull, 8,
                    c => c.Grain(Hull, "104,-186 142,-164 158,-118", "96,-166 132,-144 142,-108"));
                f.Turn("wheel", 114, -182, () =>
                {
                    for (var i = 0; i < 4; i++)
                    {
                        f.At(0, 0, i * 45, () => f.Limb("0,-40,7 0,-28,5 0,28,5 0,40,7", Board, 2));
                    }

                    f.Part(Shape.Ring(0, 0, 29, 29, .66f), Board, 4);
                    f.Part(Shape.Circle(0, 0, 8), Creature.Brass, 3);
                });
            });
            f.Part("-114,-208! -104,-150 -78,-96 -42,-58 6,-40 50,-58 86,-98 112,-152 124,-208! 60,-196 4,-192 -52,-196", Hull, 15, c =>
            {
                c.Spot("-130,-176! -60,-170 4,-166 66,-170 140,-176! 140,-230! -130,-230!", Harbour.Buoy.Base);
                c.Stroke("-120,-175 -60,-169 4,-165 66,-169 130,-175", Harbour.Canvas.Base, 5);
                foreach (var y in (float[])[-142, -116, -90, -66])
                {
                    c.Stroke(
                        $"{-110 - (y * .1f)},{y - 16} -50,{y + 2} 4,{y + 8} 58,{y + 2} {116 + (y * .1f)},{y - 16}",
                        Hull.Shade.Fade(.75f), 3);
                }

                foreach (var (x, y) in ((float, float)[])
                    [(-90, -146), (-70, -104), (86, -148), (72, -104), (-34, -66), (44, -66), (92, -176)])
                {
                    c.Dot(x, y, 2.6f, Hull.Shade);
                }
            });

            // The gap that made it lie down the first time
            f.Part(
                "-50,-101! -24,-97 4,-95 32,-97 58,-102! 50,-78 30,-62 4,-58 -22,-61 -42,-76",
                new(Hue.Hex("4f3a78"), Hue.Hex("2f2250"), Hue.Line), 6, c =>
                {
                    c.Spot("-60,-77! -34,-81 -10,-76 14,-81 40,-76 66,-80! 66,-40! -60,-40!", Water.Base.Fade(.9f));
                    c.Stroke("-60,-77 -34,-81 -10,-76 14,-81 40,-76 66,-80", SKColors.White.Fade(.9f), 3);
                });
            foreach (var (x, low, wide) in ((float, float, float)[])[(-30, -80, 9), (-8, -72, 10), (17, -84, 9), (38, -78, 8)])
            {
                f.Part(
                    $"{x - wide},-102! {x + wide},-102! {x + wide - 1},{low + 6}! {x + 2},{low - 3}! {x - 3},{low + 4}! "
                        + $"{x - wide + 1},{low - 2}!",
                    Board, 3);
            }

            foreach (var (side, x, y, r) in Ports)
            {
                f.Part(Shape.Circle(x, y, r), Water, 6, c =>
                {
                    c.Dot(x + 9, y + 9, 2.4f, SKColors.White.Fade(.8f));
                    c.Dot(x + 5, y - 11, 1.8f, SKColors.White.Fade(.8f));
                });
                f.Turn("fish_" + side, x - 3, y + 1, () => f.At(0, 0, 0, () =>
                {
                    f.Part("4,0 18,-10! 15,0 18,10!", Gold, 2);
                    f.Part("-15,1 -8,-9 4,-8 11,0 4,8 -8,9", Gold, 3, c =>
                    {
                        c.Dot(-6, -2, 4, 4.6f, SKColors.White);
                        c.Dot(-7, -2, 2.6f, 3.2f, Hue.Line);
                    });
                }, r / 25, r / 25));
                f.Hinge("body", 6, -44, () =>
                {
                    f.Part(Shape.Ring(x, y, r + 6, r + 6, (r - 3) / (r + 6)), Creature.Brass, 4, c =>
                    {
                        for (var i = 0; i < 6; i++)
                        {
                            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
                            c.Dot(x + ((r + 1.6f) * cos), y + ((r + 1.6f) * sin), 1.9f, Creature.Brass.Shade);
                        }
                    });
                    f.Mark(
                        c => c.Stroke($"{x - (r * .6f)},{y - (r * .2f)} {x - (r * .3f)},{y - (r * .6f)}", SKColors.White.Fade(.85f), 4),
                        new(x - r, y - r, x, y));
                    f.Shine(x, y, 58, Hue.Hex("8ff4f0"), .34f);
                });
            }

            f.Either(
                "eyes", new(-90, -200, 86, -110),
                (string.Empty, () => f.Mark(c => Lids(c, .14f, -5))),
                ("/blink", () => f.Mark(c => Shutters(c, false))),
                ("/hurt", () => f.Mark(c => Shutters(c, true))),
                ("/fierce", () => f.Mark(c => Lids(c, .34f, 8))));

            // The stem is a nose, the prow a lock of hair.
            f.Turn("prow", -4, -150, () =>
            {
                f.Limb(
                    "0,36,25 -2,4,19 2,-40,20 -2,-72,19 -24,-92,15 -46,-82,12 -46,-64,10 -34,-62,8", Board, 6,
                    c => c.Grain(Board, "-3,20 -4,-40 -10,-70 -28,-80", "6,20 5,-40 0,-72"));
                f.Part("-12,-26 -12,-16 14,-16 14,-26 0,-29", Iron, 2);
            });
            f.Part("-124,-214! -112,-190 -56,-184 -12,-180! -12,-198! -54,-202 -114,-222!", Board, 5);
            f.Part("12,-180! 60,-184 120,-190 134,-214! 124,-222! 60,-202 12,-198!", Board, 5);
            f.Hinge("kelp_2", 82, -192, () => f.Part("70,-198 68,-176 76,-164 70,-148! 82,-156 88,-172 96,-196", Harbour.Kelp, 4));
            f.Hinge("kelp", -88, -194, () => f.Part(
                "-102,-202 -104,-176 -96,-162 -102,-146 -92,-130! -84,-148 -88,-164 -78,-178 -74,-198", Harbour.Kelp, 4,
                c => c.Grain(Harbour.Kelp, "-90,-196 -92,-146")));
            f.Hinge("arm_L", -100, -174, () =>
            {
                f.Turn("anchor", -146, -102, () =>
                {
                    f.Part(Shape.Ring(0, 6, 11, 12, .5f), Iron, 2);
                    f.Limb("0,18,12 0,60,14 0,92,17", Iron, 4);
                    f.Limb("-27,30,10 0,28,9 27,30,10", Iron, 3);
                    f.Part(
                        "-64,70! -62,48! -44,58! -50,63 -38,80 -18,88 0,90 18,88 38,80 50,63 44,58! 62,48! 64,70! 54,82 32,98 0,104 "
                            + "-32,98 -54,82",
                        Iron, 6, c =>
                        {
                            c.Dot(24, 93, 4, 3, Hull.Base.Fade(.6f));
                            c.Dot(-34, 88, 5, 3, Hull.Base.Fade(.6f));
                        });
                });
                f.Limb(
                    "-92,-172,52 -132,-154,42 -146,-112,36", Hull, 9,
                    c => c.Grain(Hull, "-100,-190 -142,-164 -158,-118", "-90,-174 -130,-150 -144,-110", "-88,-160 -118,-142 -132,-110"));
                f.Part(
                    "-168,-112 -166,-92 -146,-84 -124,-92 -122,-112 -146,-120", Iron, 4,
                    c => c.Stroke("-168,-100 -146,-94 -122,-100", Iron.Shade, 2.6f));
            });
        });
        f.Point("HUD", 0, -355);
        f.Point("HealBorn", 6, -120);
        return f;

        void Leg(string side, float x) => f.Hinge("leg_" + side, x, -64, () =>
        {
            f.Part($"{x - 25},-72 {x - 31},-36 {x - 26},0! {x + 26},0! {x + 31},-36 {x + 25},-72", Dark, 7, c =>
            {
                c.Grain(Dark, $"{x - 10},-70 {x - 12},0", $"{x + 9},-70 {x + 11},0");
                c.Stroke($"{x - 34},-14 {x},-9 {x + 34},-14", Creature.Brass.Base, 6);
                c.Stroke($"{x - 34},-46 {x},-41 {x + 34},-46", Creature.Brass.Base, 6);
            });
            f.Point("sole_" + side, x, 0);
        });
    }

    private static void Gull(Figure f)
    {
        f.Limb("-3,-6,3 -3,2,3", Gold, 1);
        f.Limb("6,-6,3 6,2,3", Gold, 1);
        f.Part(
            "-26,-34 -22,-42 -11,-43 -6,-30 8,-26 32,-20! 24,-10 6,-4 -12,-7 -17,-22", Feather, 5, c => c.Dot(-17, -35, 2.4f, 3, Hue.Line));
        f.Part("-23,-37 -38,-32! -24,-29", Gold, 2);
        f.Turn("gull_wing", 0, -22, () => f.Part("-8,-2 4,-8 22,-4 38,3! 22,9 4,9 -6,6", Iron, 4));
    }

    /// <summary>The iron covers of the ports, half down.</summary>
    private static void Lids(SKCanvas c, float shut, float tilt)
    {
        foreach (var (side, x, y, r) in Ports)
        {
            var lean = side == "L" ? tilt : -tilt;
            using var port = Shape.Circle(x, y, r);
            var edge = y - r + (2 * r * shut);
            c.Inside(port, () =>
            {
                c.Spot(
                    $"{x - r - 4},{y - r - 12}! {x + r + 4},{y - r - 12}! {x + r + 4},{edge + lean}! {x - r - 4},{edge - lean}!",
                    Iron.Base);
                c.Stroke($"{x - r - 4},{edge - lean} {x + r + 4},{edge + lean}", Hue.Line, 4);
            });
        }
    }

    private static void Shutters(SKCanvas c, bool hurt)
    {
        foreach (var (side, x, y, r) in Ports)
        {
            c.Body(Shape.Circle(x, y, r - 1), Iron, 5, 3);
            if (!hurt)
            {
                c.Stroke($"{x - (r * .6f)},{y} {x},{y + (r * .3f)} {x + (r * .6f)},{y}", Hue.Line, 4.4f);
            }
        }

        if (hurt)
        {
            c.Ouch((Ports[0].X, Ports[0].Y, 12), (Ports[1].X, Ports[1].Y, 13));
        }
    }

    /// <summary>The fish turn around at the edge of the glass.</summary>
    private static Motion Swim(this Motion motion, string x, string flip, string? y = null)
    {
        foreach (var (side, _, _, _) in Ports)
        {
            motion.Move("fish_" + side, x, y).Size("fish_" + side, flip);
        }

        return motion;
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Still rolls with a sea that has long gone.
        new Motion("Idle", 4, true)
            .Turn("body", "0:-3 1:0 2:3 3:0")
            .Move("body", "0:-3 2:4", "0:0 1:4 2:0 3:4")
            .Turn("arm_L", "0:3 2:-4")
            .Turn("arm_R", "0:4 2:-4")
            .Turn("wheel", "0:-26 2:30")
            .Swim("0:-5 1.3:-6 2.2:8 2.9:8 3.8:-5", "0:1 1.4:1 1.54:-1 2.8:-1 2.94:1", "0:0 1:2 2:-3 3:2")
            .Move("gull", null, "0:0 1.2:0 1.3:-4 1.4:0! 2.6:0 2.7:-4 2.8:0!")
            .Turn("gull", "0:3 2:-3")
            .Turn("gull_wing", "0:0 2.6:0 2.7:-20 2.8:0")
            .Show("eyes", (0, ""), (3.3f, "blink"), (3.48f, "")),
        new Motion("Run", 1.1f, true)
            .Turn("body", "0:-7 .55:5")
            .Move("body", null, "0:5 .27:-8 .55:5 .82:-8")
            .Turn("arm_L", "0:14 .55:-12")
            .Turn("arm_R", "0:-16 .55:14")
            .Turn("wheel", "0:-40 .55:40")
            .Move("foot_L", "0:-26 .55:26", "0:0 .55:0 .82:-26")
            .Move("foot_R", "0:26 .55:-26", "0:0 .27:-26 .55:0")
            .Swim("0:7 .55:-6", "0:1")
            .Turn("gull_wing", "0:-10 .2:-70 .4:-10 .6:-70 .8:-10")
            .Move("gull", null, "0:-6 .3:-14 .6:-6 .85:-14")
            .When(.02f, "Footstep")
            .When(.57f, "Footstep"),
        // Weighs anchor. The gull knows what that means.
        new Motion("Attack", 1.4f)
            .Turn("body", "0:0 .16:-4 .5:13 .58:13 .72:-13! .92:-9 1.4:0")
            .Move("body", "0:0 .5:22 .72:-62! .92:-54 1.4:0", "0:0 .5:-5 .72:13! .92:8 1.4:0")
            .Turn("arm_L", "0:0 .16:-14 .48:112 .58:118 .72:26! .82:32 .95:28 1.4:0")
            .Turn("anchor", "0:0 .48:24 .58:30 .72:10! .95:0 1.4:0")
            .Turn("arm_R", "0:0 .5:-22 .72:20! 1.4:0")
            .Turn("wheel", "0:0 .5:90 .72:-90! 1.4:0")
            .Move("foot_L", "0:0 .56:0 .7:-74 1:-74 1.3:0", "0:0 .56:0 .63:-18 .7:0! 1:0 1.15:-10 1.3:0")
            .Move("foot_R", "0:0 .62:0 .78:-50 1.04:-50 1.34:0", "0:0 .62:0 .7:-10 .78:0! 1.04:0 1.18:-8 1.34:0")
            .Swim("0:0 .5:9 .72:-9! 1:-6 1.4:0", "0:1")
            .Move("gull", "0:0 .4:0 .7:20 1.1:14 1.35:0", "0:0 .3:0 .44:5 .7:-50 1:-44 1.35:0")
            .Turn("gull_wing", "0:0 .4:0 .48:-90 .56:20 .64:-90 .72:20 .8:-90 .88:20 .96:-90 1.04:20 1.12:-90 1.2:10 1.35:0")
            .Show("eyes", (0, ""), (.2f, "fierce"), (1.1f, ""))
            .When(.52f, "AttackStart")
            .When(.72f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Turn("wheel", "0:-90 .5:90")
            .Turn("arm_R", "0:-40 .5:-46")
            .Turn("arm_L", "0:30 .5:36")
            .Turn("body", "0:-2 .5:2")
            .Swim("0:-8 .5:8", "0:1 .2:1 .3:-1 .7:-1 .8:1")
            .Turn("gull_wing", "0:-10 .12:-60 .25:-10 .37:-60 .5:-10 .62:-60 .75:-10 .87:-60")
            .Show("eyes", (0, "")),
        new Motion("Hit", .6f)
            .Turn("body", "0:0 .06:7! .26:-3 .6:0")
            .Move("body", "0:0 .06:14! .3:-3 .6:0")
            .Turn("arm_L", "0:0 .08:14! .6:0")
            .Turn("arm_R", "0:0 .08:-16! .6:0")
            .Turn("wheel", "0:0 .3:120 .6:0")
            .Swim("0:0 .08:9! .3:-4 .6:0", "0:1")
            .Move("gull", null, "0:0 .1:-26 .3:-20 .5:0!")
            .Turn("gull_wing", "0:0 .08:-90 .16:10 .24:-90 .32:10 .5:0")
            .Show("eyes", (0, "hurt"), (.44f, "")),
        // Goes down with all hands. The fish have seen that before, the gull has the best seat.
        new Motion("Die", 2.2f)
            .Turn("body", "0:0 .12:7! .5:-5 .9:5 1.4:-15! 1.52:-11 1.64:-14")
            .Move("body", "0:0 .12:12! .5:0 1.4:-16", "0:0 .6:14 .9:20 1.4:48! 1.52:43 1.64:48")
            .Move("foot_L", "0:0 1:0 1.4:-34")
            .Move("foot_R", "0:0 1:0 1.4:38")
            .Turn("mast", "0:0 1:4 1.4:22! 1.6:16")
            .Turn("arm_L", "0:0 .12:16! .8:-8 1.4:30 1.6:26")
            .Turn("arm_R", "0:0 .12:-16! .8:8 1.4:-30 1.6:-24")
            .Turn("wheel", "0:0 1.6:160")
            .Swim("0:0 .6:6 1.2:-6 2.2:4", "0:1 .7:1 .8:-1 1.5:-1 1.6:1")
            .Move("gull", null, "0:0 .1:-24 .5:0! 1.3:0 1.42:-30 1.8:0!")
            .Turn("gull_wing", "0:0 .08:-90 .2:10 .3:-90 .5:0 1.36:0 1.44:-90 1.54:10 1.64:-90 1.8:0")
            .Show("eyes", (0, "hurt"), (.6f, ""), (1.6f, "blink")),
        new Motion("Win", 1.6f)
            .Turn("wheel", "0:0 .8:180 1.6:0")
            .Turn("arm_R", "0:0 .25:-50 .5:-20 .75:-50 1:-20 1.25:-40 1.6:0")
            .Turn("arm_L", "0:0 .3:60 1.2:66 1.6:0")
            .Turn("body", "0:0 .25:-5 .5:5 .75:-5 1:5 1.25:-3 1.6:0")
            .Move("body", null, "0:0 .25:-6 .5:5 .75:-6 1:5 1.25:-4 1.6:0")
            .Swim("0:0 .4:8 .8:-8 1.2:8 1.6:0", "0:1 .3:1 .4:-1 .7:-1 .8:1 1.1:1 1.2:-1 1.5:-1 1.6:1")
            .Move("gull", null, "0:0 .25:-20 .5:0! .75:-20 1:0! 1.25:-14 1.5:0!")
            .Turn("gull_wing", "0:0 .12:-90 .25:10 .37:-90 .5:0 .62:-90 .75:10 .87:-90 1:0"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
