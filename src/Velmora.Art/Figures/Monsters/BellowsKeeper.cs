namespace Velmora.Art;

using SkiaSharp;

/// <summary>It blew on the great fires for so long that it grew into the work.</summary>
internal static class BellowsKeeper
{
    private const int Folds = 4;

    private static readonly Tone
        Leather = Tone.Of("c9504a"), Fold = Tone.Of("7d3148"), Board = Tone.Of("a9693f"), Brass = Tone.Of("efb64f", .7f),
        Hide = Tone.Of("dca078"), FarHide = Tone.Of("b06f5f"), Iron = Tone.Of("77708f", .5f);

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("ear_L", -90, 1.9f, .2f, .5f)
        .Follows("ear_R", 90, 1.7f, .2f, .5f)
        .Follows("keys", 180, 1.8f, .12f, 1)
        .Follows("snout", -90, 3.4f, .3f, .12f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -44, 0);
        f.Point("foot_R", 62, 0);
        f.Hinge("body", 8, -30, () =>
        {
            Leg("R", 62);
            Leg("L", -44);
            Climb(1);
            Plank(-40, 114);
            f.Hinge("keys", -72, -36, () =>
            {
                f.Part(Shape.Ring(-72, -24, 14, 14, .62f), Brass, 2);
                foreach (var (x, turn) in ((float, float)[])[(-76, 20), (-66, -16)])
                {
                    f.At(x, -15, turn, () => f.Part("-4,-2! -3.5,24! 5,24! 5,19! 2,19! 2,15! 6,15! 6,10! 3,10! 4,-2!", Iron, 2));
                }
            });
        });
        f.Point("HUD", 0, -330);
        f.Point("HealBorn", 0, -110);
        return f;

        // Fold on fold, and what rises with the last one
        void Climb(int fold)
        {
            var y = -40 - (fold * 22);
            f.Hinge($"fold_{fold}", 8, y + 12, () =>
            {
                f.Part($"-74,{y + 24}! -78,{y}! 94,{y}! 90,{y + 24}!", Fold, 5);
                if (fold < Folds)
                {
                    Climb(fold + 1);
                }
                else
                {
                    f.Hinge("top", 8, -142, Top);
                }

                var wide = 92 + (fold % 2 * 5);
                f.Part(
                    $"{8 - wide},{y}! {-wide + 26},{y - 15} 8,{y - 18} {wide - 10},{y - 15} {8 + wide},{y}! {wide - 10},{y + 14} "
                        + $"8,{y + 18} {-wide + 26},{y + 14}",
                    Leather, 7, c =>
                        c.Stitch($"{-wide + 20},{y + 6} 8,{y + 10} {wide - 4},{y + 6}", .9f, 2.4f));
            });
        }

        void Plank(float y, float half) => f.Part(
            $"{8 - half},{y} {14 - half},{y - 13} 8,{y - 17} {2 + half},{y - 13} {8 + half},{y} {2 + half},{y + 12} 8,{y + 16} "
                + $"{14 - half},{y + 12}",
            Board, 6, c =>
            {
                c.Grain(Board, $"{24 - half},{y - 3} 0,{y - 6} {half - 20},{y - 3}", $"{40 - half},{y + 5} 20,{y + 4} {half - 6},{y + 5}");
                foreach (var x in (float[])[-.84f, -.42f, 0, .42f, .84f])
                {
                    c.Dot(8 + (x * half), y + 1, 5, 4.6f, Hue.Line);
                    c.Dot(8 + (x * half), y, 3.6f, 3.2f, Brass.Light);
                }
            });

        void Top()
        {
            Arm("R", 104, "100,-152,34 136,-130,28 146,-96,24", 146, -84);
            Plank(-152, 112);
            f.Hinge("head", 4, -164, () =>
            {
                // Flaps of leather let the air in: one would call them ears.
                f.Hinge("ear_R", 62, -226, () => f.Part(
                    "52,-252 88,-276 128,-270 146,-236 136,-196 106,-176 84,-184 62,-196", FarHide, 9,
                    c => c.Stitch("70,-250 104,-262 130,-238 122,-200 100,-188", .8f, 2.4f)));
                f.Hinge("ear_L", -54, -226, () => f.Part(
                    "-46,-254 -80,-282 -120,-280 -142,-248 -134,-208 -106,-186 -80,-192 -52,-200", Hide, 9,
                    c => c.Stitch("-64,-256 -98,-268 -126,-246 -118,-212 -94,-198", .8f, 2.4f)));
                // The handle by which it was once worked
                f.Limb("4,-256,13 4,-292,12", Board, 3);
                f.Part(Shape.Board(new(-28, -304, 36, -286), 8), Board, 4);
                f.Part("-66,-166 -74,-210 -50,-256 4,-272 58,-256 80,-210 72,-166 4,-150", Hide, 12, c =>
                {
                    c.Stitch("-54,-246 4,-256 62,-246", .9f, 2.6f);
                });
                f.Eyes(Hide, Hue.Amber, (-40, -222, 10, 12), (22, -222, 12, 14));
                f.Mark(c =>
                {
                    c.Stroke("-60,-235 -46,-244 -28,-249", Hue.Line, 5);
                    c.Stroke("8,-249 27,-245 43,-234", Hue.Line, 5);
                    c.Dot(48, -196, 11, 7, Hue.Hex("ff6a5a").Fade(.5f), 2);
                }, new(-66, -256, 62, -170));
                f.Hinge("snout", -6, -178, () =>
                {
                    f.Part(Shape.Oval(14, -177, 28, 35), Board, 6, c =>
                    {
                        foreach (var (x, y) in ((float, float)[])[(22, -206), (36, -190), (37, -166), (24, -148)])
                        {
                            c.Dot(x, y, 3.4f, Brass.Light);
                        }
                    });
                    f.Limb("8,-175,52 -28,-174,42 -80,-181,30 -132,-190,24", Brass, 9, c =>
                    {
                        foreach (var (x, high) in ((float, float)[])[(-14, 30), (-48, 24), (-82, 20)])
                        {
                            c.Stroke($"{x + 4},{-176 - high} {x - 4},-176 {x + 4},{-176 + high}", Brass.Shade.Fade(.8f), 3.4f);
                        }

                        c.Stroke("0,-190 -60,-190 -120,-196", SKColors.White.Fade(.55f), 4);
                    });
                    f.Part("-124,-204! -146,-214! -152,-172! -127,-176!", Brass, 4);
                    f.Shine(-150, -192, 50, Hue.Ember, .65f);
                    f.Either(
                        "breath", new(-360, -278, -142, -108),
                        (string.Empty, () => f.Mark(_ => { })),
                        ("/sparks", () => f.Mark(Sparks)),
                        ("/fire", () => f.Mark(Fire)));
                });
            });
            Arm("L", -92, "-92,-152,36 -128,-126,30 -132,-92,26", -130, -80);
        }

        void Leg(string side, float x) => f.Hinge("leg_" + side, x, -34, () =>
        {
            f.Part($"{x - 24},-40 {x - 26},-22 {x - 44},-16 {x - 48},1! {x + 26},1! {x + 26},-40", FarHide, 6);
            f.Part($"{x - 49},1! {x - 47},-12 {x - 38},-18 {x - 24},-16 {x - 20},1!", Brass, 3);
            f.Point("sole_" + side, x, 0);
        });

        void Arm(string side, float x, Points bone, float hx, float hy) => f.Hinge("arm_" + side, x, -150, () =>
        {
            f.Limb(bone, side == "L" ? Hide : FarHide, 7);
            f.Hinge("hand_" + side, hx, hy - 12, () =>
            {
                f.Part(
                    $"{hx - 30},{hy + 8} {hx - 26},{hy - 14} {hx - 6},{hy - 20} {hx + 18},{hy - 16} {hx + 28},{hy + 4} "
                        + $"{hx + 20},{hy + 26} {hx - 2},{hy + 32} {hx - 22},{hy + 26}",
                    Leather, 7,
                    c => c.Grain(Leather, $"{hx - 10},{hy + 10} {hx - 9},{hy + 28}", $"{hx + 5},{hy + 10} {hx + 5},{hy + 28}"));
                f.Part(
                    $"{hx - 24},{hy - 10} {hx - 22},{hy - 24} {hx + 2},{hy - 28} {hx + 22},{hy - 22} {hx + 22},{hy - 9} {hx},{hy - 14}",
                    Board, 4);
            });
        });
    }

    private static void Sparks(SKCanvas c)
    {
        c.Translate(-26, -8);
        foreach (var (x, y, r) in ((float, float, float)[])
            [(-142, -182, 6), (-158, -194, 4.4f), (-164, -174, 5), (-180, -186, 3.4f), (-176, -204, 3), (-196, -170, 2.6f)])
        {
            c.Glow(x, y, r * 4.4f, Hue.Ember, .9f);
            c.Dot(x, y, r, Hue.Amber);
            c.Dot(x, y, r * .5f, Hue.Cream);
        }
    }

    // Three tongues inside each other; the outermost has the line that all things have.
    private static void Fire(SKCanvas c)
    {
        c.Translate(-26, -12);
        var flame = Shape.Cut(
            "-126,-172 -150,-156 -182,-142 -204,-120! -214,-140 -246,-128 -272,-136! -262,-152 -292,-158 -322,-176! -286,-182 "
                + "-276,-196 -296,-218! -254,-210 -236,-216 -222,-242! -200,-218 -166,-206 -126,-190");
        c.Glow(-220, -180, 110, Hue.Ember, .8f);
        c.Stroke(flame, Hue.Line, 7);
        c.Fill(flame, Hue.Ember);
        c.Spot(
            "-128,-174 -160,-162 -200,-148 -212,-154 -244,-148 -252,-164 -286,-176! -250,-188 -256,-202 -222,-204 -206,-216 "
                + "-170,-198 -128,-188",
            Hue.Amber, 2);
        c.Spot("-128,-176 -170,-170 -214,-168 -244,-178 -212,-192 -170,-190 -128,-186", Hue.Hex("fff6d0"), 2);
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // One long breath in, one long breath out, and a few sparks with it
        Breathe(new Motion("Idle", 3.2f, true), "0:0 1.3:-6 1.6:-6 2.6:2")
            .Turn("head", "0:0 1.3:5 2.4:-4")
            .Turn("arm_L", "0:0 1.3:9 2.6:-2")
            .Turn("arm_R", "0:0 1.3:-9 2.6:2")
            .Size("snout", "0:1 1.4:.96 2:1.05 3:1")
            .Turn("ear_L", "0:0 1.7:0 2:14 2.6:6")
            .Turn("ear_R", "0:0 1.7:0 2:-14 2.6:-6")
            .Show("eyes", (0, ""), (1.7f, "blink"), (2.3f, ""))
            .Show("breath", (0, ""), (1.8f, "sparks"), (2.5f, "")),
        Breathe(new Motion("Run", .9f, true), "0:2 .22:-4 .45:2 .67:-4")
            .Turn("body", "0:-5 .45:5")
            .Turn("fold_2", "0:2 .45:-2")
            .Turn("fold_4", "0:3 .45:-3")
            .Turn("arm_L", "0:24 .45:-14")
            .Turn("arm_R", "0:-16 .45:20")
            .Turn("head", "0:4 .45:-4")
            .Move("foot_L", "0:-20 .45:20", "0:0 .45:0 .67:-16")
            .Move("foot_R", "0:20 .45:-20", "0:0 .22:-16 .45:0")
            .When(.02f, "Footstep")
            .When(.47f, "Footstep"),
        // Stretches until the seams creak, then slams himself shut.
        Breathe(new Motion("Attack", 1.4f), "0:0 .45:-13 .56:-14 .66:11! .9:9 1.4:0")
            .Turn("body", "0:0 .45:7 .56:8 .66:-8! .9:-6 1.4:0")
            .Turn("fold_2", "0:0 .5:4 .66:-4! 1.4:0")
            .Turn("fold_4", "0:0 .5:5 .66:-4! 1.4:0")
            .Turn("head", "0:0 .5:12 .66:-2! 1.4:0")
            .Turn("arm_L", "0:0 .5:70 .57:74 .66:-22! .9:-20 1.4:0")
            .Turn("arm_R", "0:0 .5:-70 .57:-74 .66:30! .9:28 1.4:0")
            .Size("snout", "0:1 .56:.86 .67:1.2! .8:1.1 1.4:1", "0:1 .56:.94 .67:1.14! 1.4:1")
            .Turn("ear_L", "0:0 .56:-20 .68:50! .9:44 1.2:0")
            .Turn("ear_R", "0:0 .56:10 .68:-60! .9:-50 1.2:0")
            .Show("eyes", (0, ""), (.2f, "blink"), (.62f, "fierce"), (1.1f, ""))
            .Show("breath", (0, ""), (.65f, "fire"), (.92f, "sparks"), (1.1f, ""))
            .When(.5f, "AttackStart")
            .When(.68f, "AttackPoint"),
        Breathe(new Motion("Casting", .8f, true), "0:-8 .2:4 .4:-8 .6:4")
            .Turn("arm_L", "0:50 .2:-6 .4:50 .6:-6")
            .Turn("arm_R", "0:-50 .2:6 .4:-50 .6:6")
            .Show("eyes", (0, "blink"))
            .Show("breath", (0, ""), (.15f, "sparks"), (.35f, ""), (.55f, "sparks"), (.75f, "")),
        // Three strokes, each one hotter
        Breathe(new Motion("Skill_01", 1.8f), "0:0 .25:-8 .38:6! .6:-10 .74:8! 1:-14 1.14:12! 1.4:10 1.8:0")
            .Turn("body", "0:0 .25:4 .38:-3! .6:5 .74:-5! 1:8 1.14:-9! 1.4:-7 1.8:0")
            .Turn("head", "0:0 1:10 1.14:0! 1.8:0")
            .Turn("arm_L", "0:0 .25:50 .38:-10! .6:60 .74:-14! 1:76 1.14:-22! 1.4:-18 1.8:0")
            .Turn("arm_R", "0:0 .25:-50 .38:14! .6:-60 .74:20! 1:-76 1.14:30! 1.4:26 1.8:0")
            .Size("snout", "0:1 1:.86 1.15:1.24! 1.4:1.1 1.8:1")
            .Turn("ear_L", "0:0 1:-20 1.15:54! 1.4:44 1.7:0")
            .Turn("ear_R", "0:0 1:10 1.15:-60! 1.4:-50 1.7:0")
            .Show("eyes", (0, "fierce"), (1.5f, ""))
            .Show(
                "breath", (0, ""), (.37f, "sparks"), (.55f, ""), (.73f, "sparks"), (.95f, ""), (1.12f, "fire"),
                (1.44f, "sparks"), (1.6f, ""))
            .When(1, "AttackStart")
            .When(1.14f, "AttackPoint"),
        Breathe(new Motion("Hit", .55f), "0:0 .06:8! .24:-5 .55:0")
            .Turn("body", "0:0 .06:7! .28:-2 .55:0")
            .Move("body", "0:0 .06:12! .3:0")
            .Turn("head", "0:0 .06:12! .28:-4 .55:0")
            .Turn("arm_L", "0:0 .08:30! .55:0")
            .Turn("arm_R", "0:0 .08:-24! .55:0")
            .Show("eyes", (0, "hurt"), (.42f, ""))
            .Show("breath", (0, "sparks"), (.2f, "")),
        // Runs out of air, fold by fold.
        Breathe(new Motion("Die", 2.1f), "0:0 .2:-9 .4:-7 1.5:16! 1.58:13 1.68:16")
            .Turn("body", "0:0 .2:6 .7:-5 1.1:5 1.5:0")
            .Turn("fold_2", "0:0 .5:5 .9:-6 1.3:5 1.6:-3")
            .Turn("fold_4", "0:0 .5:-6 .9:8 1.3:-6 1.6:-4")
            .Turn("head", "0:0 .2:10 .8:-8 1.2:8 1.56:-16! 1.66:-12 1.78:-15")
            .Turn("arm_L", "0:0 .3:30 1.5:16! 1.7:10")
            .Turn("arm_R", "0:0 .3:-30 1.5:-16! 1.7:-10")
            .Size("snout", "0:1 .5:1.1 .6:.95 .75:1.08 .9:.95 1.05:1.06 1.2:1 1.5:.94")
            .Turn("ear_L", "0:0 .4:20 1.5:0")
            .Show("eyes", (0, "hurt"), (1.5f, "blink"))
            .Show("breath", (0, ""), (.4f, "sparks"), (1.3f, "")),
        // Plays a tune on himself.
        Breathe(new Motion("Win", 1.6f), "0:0 .2:-9 .4:5! .6:-9 .8:5! 1:-10 1.3:4 1.6:0")
            .Turn("fold_2", "0:0 .2:6 .6:-6 1:6 1.6:0")
            .Turn("fold_4", "0:0 .2:6 .6:-6 1:6 1.6:0")
            .Turn("arm_L", "0:0 .2:60 .4:0 .6:60 .8:0 1:90 1.6:0")
            .Turn("arm_R", "0:0 .2:-60 .4:0 .6:-60 .8:0 1:-90 1.6:0")
            .Turn("head", "0:0 .2:-8 .6:8 1:-8 1.6:0")
            .Show("eyes", (0, "blink"), (1.3f, "")).Show("breath", (0, ""), (.38f, "sparks"), (.56f, ""), (.78f, "sparks"), (1, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];

    /// <summary>Every fold goes up or down by the same, so that he grows or shrinks four times as far.</summary>
    private static Motion Breathe(Motion motion, string rise)
    {
        for (var fold = 1; fold <= Folds; fold++)
        {
            motion.Move($"fold_{fold}", null, rise);
        }

        return motion;
    }
}
