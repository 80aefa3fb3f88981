namespace Velmora.Art;

using System;
using System.Globalization;
using System.Text;
using SkiaSharp;

/// <summary>She rocks every ship to sleep. Some she forgot to give back.</summary>
internal static class MotherOfMist
{
    private static readonly Tone
        Deep = new(Hue.Hex("8f9cf0"), Hue.Hex("4a52b4"), Hue.Hex("2a2470")),
        Sea = new(Hue.Hex("b4e0f8"), Hue.Hex("5b86d6"), Hue.Hex("36429c")),
        Shore = new(Hue.Hex("e4fbff"), Hue.Hex("83c2e8"), Hue.Hex("4560b4"));
    private static readonly Tone
        Skin = Tone.Of("f2cfe0", .5f, .85f), Gown = Tone.Of("6b4aa8", .42f), Hair = Harbour.Fog, Shell = Tone.Of("ff8f6b", .55f),
        Hull = Tone.Of("c8744a", .5f);

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("curl", -60, 3, .5f, .05f)
        .Follows("lantern", 180, 1.5f, .14f, .7f)
        .Follows("lock_L", 190, 1.5f, .2f, .3f)
        .Follows("lock_R", 170, 1.4f, .2f, .3f)
        .Follows("pennant", 90, 2.4f, .14f, .8f)
        .Does(Moves().Clearing("breaker"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 10, -20, () =>
        {
            f.Hinge("torso", 10, -30, () =>
            {
                f.Hinge("hood", 70, -60, () => Hood(f));
                f.Part(
                    "-96,-10! -104,-100 -88,-158 -46,-190 38,-190 86,-160 108,-100 114,-10!", Gown, 13,
                    c => c.Grain(Gown, "80,-150 92,-60", "20,-110 24,-50"));
            });
            f.Turn("ship", -22, -106, -5, () => f.At(0, 0, 0, () => Ship(f), 1.16f, 1.16f));
            f.Hinge("torso", 10, -30, () =>
            {
                f.Hinge("arm_R", 76, -150, () =>
                {
                    f.Limb("78,-146,46 110,-104,42 92,-68,34 62,-62,28", Gown, 9, c => c.Stroke("66,-84 60,-40", Hair.Base, 9));
                    f.Part("64,-76 48,-86 34,-90 24,-86! 32,-80 20,-80 14,-74! 24,-70 14,-67 12,-61! 28,-57 48,-50 64,-50", Skin, 4);
                });
                f.Hinge("arm_L", -72, -150, () =>
                {
                    f.Limb("-76,-146,46 -116,-106,42 -108,-66,34 -82,-58,28", Gown, 9, c => c.Stroke("-88,-82 -82,-36", Hair.Base, 9));
                    f.Part(
                        "-84,-72 -70,-84 -58,-90 -48,-86! -56,-78 -44,-80 -38,-74! -48,-69 -36,-68 -34,-62! -50,-54 -66,-47 -84,-46",
                        Skin, 4);
                });

                // Mist lies on her shoulders as it does on hills.
                f.Hinge("shawl_R", 76, -156, () => f.Part(
                    "24,-176 34,-188! 50,-194 70,-188 78,-176! 98,-174 110,-156 106,-142! 118,-130 114,-112 100,-108! 88,-102 "
                        + "76,-108 72,-118! 58,-116 48,-126 48,-134! 34,-136 22,-150",
                    Hair, 8));
                f.Hinge("shawl_L", -76, -156, () => f.Part(
                    "-30,-176 -40,-188! -56,-194 -76,-186 -84,-174! -104,-172 -116,-154 -112,-140! -124,-126 -118,-110 -104,-106! "
                        + "-92,-100 -82,-108 -78,-118! -64,-116 -56,-126 -56,-134! -40,-136 -28,-152",
                    Hair, 8));
                f.Turn("head", -14, -190, -4, () => f.At(0, 0, 0, () => Head(f), 1.2f, 1.2f));
            });
            f.Turn("wave_1", 0, 0, () => Wave(f, -150, 168, -38, 53, Sea, 3));
            f.Turn("boat", 124, -38, 5, () => Stray(f));
            f.Turn("wave_2", 0, 0, () => Wave(f, -164, 182, -10, 69, Shore, 8));
        });
        f.Hinge("shore", -200, 0, () => f.Either(
            "breaker", new(-560, -270, 0, 30),
            (string.Empty, () => { }), ("/near", () => f.Mark(c => c.Splash(-266, 120, 150, 6, false))),
            ("/far", () => f.Mark(c => c.Splash(-266, 120, 150, 6, true))), ("/mist", () => Bank(f, 0)), ("/bank", () => Bank(f, 1))));
        f.Point("HUD", 0, -390);
        f.Point("HealBorn", 0, -140);
        return f;
    }

    /// <summary>The great wave that stands behind her, and has never broken by itself.</summary>
    private static void Hood(Figure f)
    {
        f.Part("20,-30! 146,-20! 172,-110 164,-210 122,-296 50,-346 -8,-352 -30,-320 0,-270 10,-160", Deep, 15, c =>
        {
            foreach (var (line, wide) in ((string, float)[])
                [
                    ("0,-322 60,-306 104,-240 122,-140 112,-20", 11), ("0,-298 44,-280 76,-220 92,-130 86,-20", 8),
                    ("30,-342 96,-300 140,-220 150,-120 136,-20", 7),
                ])
            {
                c.Stroke(line, Sea.Base.Mix(Deep.Light, .3f).Fade(.75f), wide);
            }
        });
        f.Hinge("curl", 46, -312, () =>
        {
            f.Part(
                "128,-232! 112,-286 74,-332 28,-356 -24,-364 -74,-348 -112,-312 -130,-262! -118,-270 -110,-252! -100,-272 -90,-258! "
                    + "-82,-284 -68,-270! -58,-296 -42,-284! -28,-306 -8,-294! 14,-308 44,-302 84,-278",
                Deep, 11, c =>
                {
                    c.Spot(
                        "-140,-240! -124,-288 -104,-312 -74,-328 -34,-334 10,-330 52,-318 88,-288 130,-228! 100,-230! -140,-230!",
                        SKColors.White);
                    c.Spot(
                        "-134,-244! -116,-282 -92,-304 -60,-314 -20,-318 20,-314 56,-302 100,-264! 90,-240! -134,-236!", Hue.Hex("cfe2f6"));
                    c.Stroke("-132,-276 -104,-312 -74,-328 -34,-334 10,-330 52,-318 88,-288 130,-228", Hue.Line.Fade(.6f), 2.6f);
                    c.Stroke("-92,-334 -50,-350 0,-348 50,-330 90,-300", Sea.Base.Mix(Deep.Light, .3f), 6);
                });
            f.Turn("lantern", -114, -264, () => OldHeartwood.Lantern(f, 1.15f));
        });
        foreach (var (x, y, r) in ((float, float, float)[])[(-138, -300, 6), (-150, -276, 4), (-100, -350, 5)])
        {
            f.Part(Shape.Circle(x, y, r), Shore, 2);
        }
    }

    private static void Head(Figure f)
    {
        f.Part("-48,0! -56,-54 -34,-90 8,-100 46,-84 62,-44 58,4! 20,-24 -20,-24", Hair, 8);
        f.Part("-11,-10 -14,17 18,17 14,-10", Skin, 5);
        f.Part("-38,-26 -38,-56 -14,-76 16,-74 38,-52 38,-22 20,2 -2,10 -24,0", Skin, 8, c =>
        {
            c.Dot(-26, -20, 8, 5.4f, Hue.Hex("ff7f9a").Fade(.55f), 1.6f);
            c.Dot(22, -18, 8, 5.4f, Hue.Hex("ff7f9a").Fade(.55f), 1.6f);
        });
        f.Either(
            "eyes", new(-46, -66, 46, 12),
            (string.Empty, () => f.Mark(c =>
            {
                Lashes(c, -1, -18, -33);
                Lashes(c, 1, 13, -32);
                c.Stroke("-11,-9 -4,-5 4,-9", Hue.Hex("9a3f6a"), 3.2f);
            })),
            ("/blink", () => f.Mark(c =>
            {
                // Asleep is what she looks like anyway; awake for a moment, she looks whether all are there.
                Open(c, false);
                c.Stroke("-10,-9 -4,-6 3,-9", Hue.Hex("9a3f6a"), 3.2f);
            })),
            ("/hurt", () => f.Mark(c =>
            {
                c.Ouch((-18, -34, 10), (13, -33, 10));
                c.Dot(-4, -7, 5, 4, Hue.Hex("7a2f5a"));
            })),
            ("/fierce", () => f.Mark(c =>
            {
                Open(c, true);
                c.Stroke("-11,-6 -4,-10 4,-6", Hue.Hex("9a3f6a"), 3.4f);
            })),
            ("/hush", () => f.Mark(c =>
            {
                Lashes(c, -1, -18, -33);
                Lashes(c, 1, 13, -32);
                c.Dot(-6, -6, 5.4f, 6, Hue.Hex("9a3f6a"));
                c.Dot(-6, -5, 3, 3.6f, Hue.Hex("4a1f4a"));
            })));
        f.Turn("lock_R", 20, -78, () => f.Part(
            "-30,-12 4,-18 30,-4 44,30 40,66 52,92 48,112! 36,104 30,112! 20,96 18,72 19,50 7,24 -22,4", Hair, 7,
            c => c.Grain(Hair, "8,-8 30,24 30,66 40,98", "-6,-6 16,12 28,40")));
        f.Turn("lock_L", -12, -80, () => f.Part(
            "26,-12 -6,-14 -30,2 -42,34 -38,68 -52,94 -48,114! -36,106 -30,112! -20,94 -20,70 -23,52 -12,27 18,6", Hair, 7,
            c => c.Grain(Hair, "-6,-6 -30,26 -28,68 -40,98")));

        // What the sea gave her, from a beach where somebody had lost it
        f.At(2, -84, 3, () =>
        {
            f.Part(
                "-4,12 -22,2 -30,-12! -22,-16 -20,-24! -10,-24 -6,-32! 0,-28 6,-32! 10,-24 20,-24! 22,-16 30,-12! 22,2 4,12", Shell, 5,
                c => c.Grain(Shell, "0,10 -22,-10", "0,10 -11,-20", "0,10 0,-24", "0,10 11,-20", "0,10 22,-10"));
            f.Part(Shape.Circle(0, 11, 6), Tone.Of("fff3da", .7f), 2);
        });
    }

    private static void Lashes(SKCanvas c, int way, float x, float y)
    {
        c.Dot(x, y - 1, 11, 9, Hue.Hex("b98ad0").Fade(.5f), 2);
        c.Stroke($"{x - 11},{y} {x},{y + 7} {x + 11},{y}", Hue.Line, 4);
        c.Stroke($"{x + (way * 10)},{y + 1} {x + (way * 16)},{y + 5}", Hue.Line, 2.6f);
        c.Stroke($"{x + (way * 6)},{y + 5} {x + (way * 10)},{y + 11}", Hue.Line, 2.6f);
    }

    private static void Open(SKCanvas c, bool fierce)
    {
        foreach (var (x, way) in ((float, int)[])[(-18, -1), (13, 1)])
        {
            c.Eye(
                (x, -34, 10, 12), fierce ? Hue.Hex("ffb547") : Hue.Hex("4fc4d8"), Hue.Hex("c9a0d8"), fierce ? .26f : .34f,
                fierce ? -way * 4 : way * 2, -.2f);
            c.Stroke($"{x + (way * 9)},-38 {x + (way * 17)},-42", Hue.Line, 2.6f);
            if (fierce)
            {
                c.Stroke($"{x + (way * 11)},-56 {x - (way * 8)},-48", Hue.Hex("8f83c4"), 4);
            }
        }
    }

    /// <summary>The one in her arms sleeps with a light on.</summary>
    private static void Ship(Figure f)
    {
        f.Turn("pennant", 4, -66, () => f.Part("-2,-6 12,-8 30,-3! 14,2 -2,5", Shell, 2));
        f.Limb("2,-10,7 4,-66,6", Hull, 2);
        f.Part("-32,-58! 4,-63 36,-57! 42,-38 35,-20! 4,-25 -31,-19! -39,-40", Harbour.Canvas, 6, c =>
        {
            c.Stroke("-42,-44 4,-49 46,-43", Harbour.Buoy.Base, 7);
            c.Spot("14,-38! 26,-39! 27,-28! 15,-27!", Hue.Hex("8fc0e0"));
            c.Stitch("14,-38 26,-39 27,-28 15,-27 14,-38", .95f, 1.6f);
        });
        f.Part("-72,-34! -56,-18 -20,-10 24,-11 52,-18 70,-32! 66,-6 48,16 16,25 -22,24 -52,12 -68,-10", Hull, 9, c =>
        {
            c.Stroke("-76,-20 -50,-8 -16,-1 26,-2 56,-9 76,-20", Harbour.Canvas.Base, 4);
            c.Stroke("-60,8 -20,16 24,16 60,4", Hull.Shade.Fade(.7f), 2.6f);
            c.Stroke("-28,1 -21,6 -14,2", Hue.Line, 3.2f);
            c.Stroke("-1,3 6,8 13,3", Hue.Line, 3.2f);
            c.Dot(-8, 9, 2.6f, 2.2f, Hue.Line);
            c.Dot(-31, 8, 4, 2.6f, Hue.Hex("ff8f7a").Fade(.8f), 1);
            c.Dot(17, 10, 4, 2.6f, Hue.Hex("ff8f7a").Fade(.8f), 1);
            c.Dot(38, 4, 6, Hue.Line);
            c.Dot(38, 4, 4.2f, Hue.Sap);
        });
        f.Shine(38, 4, 34, Hue.Amber, .6f);
    }

    private static void Stray(Figure f)
    {
        f.Limb("2,-8,4 3,-44,4", Hull, 1);
        f.Part("6,-42! 28,-14! 5,-12!", Harbour.Canvas, 3);
        f.Part("-1,-38! -15,-14! 0,-12!", Harbour.Canvas, 3);
        f.Part(
            "-27,-12! 0,-7 32,-13! 24,8 12,16 -12,15 -22,6", Harbour.Buoy, 4, c => c.Stroke("-30,-6 0,-1 34,-7", Harbour.Canvas.Base, 3));
    }

    private static void Wave(Figure f, float left, float right, float top, float step, Tone tone, int seed)
    {
        // Humps with sharp valleys, each leaning a little forward
        var line = new StringBuilder();
        for (var x = left; x < right - 4; x += step)
        {
            float
                high = 18 + (Noise.Hash((int)x, 1, seed) * 8), sag = MathF.Abs(x + (step / 2) - ((left + right) / 2)) / (right - left) * 18;
            line.Append(
                CultureInfo.InvariantCulture,
                $"{x},{top + sag}! {x + (step * .14f)},{top + sag - (high * .8f)} {x + (step * .42f)},{top + sag - high} "
                    + $"{x + (step * .8f)},{top + sag - (high * .5f)} ");
        }

        var crest = line.ToString();
        f.Part(
            string.Create(
                CultureInfo.InvariantCulture,
                $"{crest}{right},{top + 8}! {right - 3},1 {right - 18},3 {(left + right) / 2},4 {left + 18},3 {left + 3},1"),
            tone, 9, c =>
            {
                using var foam = Shape.Line(crest + string.Create(CultureInfo.InvariantCulture, $"{right},{top + 8}!"));
                c.Stroke(foam, SKColors.White, 17);
                c.Stroke(foam.Moved(4, 18), SKColors.White.Fade(.45f), 3.4f);
                c.Stroke(foam.Moved(-6, 30), tone.Light.Fade(.5f), 3);
            });
    }

    private static void Bank(Figure f, int far) => f.Mark(c =>
    {
        for (var i = 0; i < 18; i++)
        {
            float
                row = i / 6, x = -150 - (far * 60) - (i % 6 * (40 + (far * 6))) - (row * 9),
                y = -132 + (row * 48) + (Noise.Hash(i, 3, 2) * 20), r = 25 + (Noise.Hash(i, 4, 2) * 13) + (far * 3);
            using var puff = Harbour.Puff(x, y, r);
            c.Stroke(puff, Hue.Line, 6);
            c.Fill(puff, SKColors.White, Hue.Hex("c3cdec"));
        }
    });

    /// <summary>One wave goes while the other comes, whatever she does.</summary>
    private static Motion Tide(this Motion motion, float wide = 9)
    {
        var half = motion.Length / 2;
        var quarter = motion.Length / 4;
        FormattableString
            there = $"0:{-wide} {half}:{wide}", back = $"0:{wide} {half}:{-wide}", lift = $"0:0 {quarter}:-4 {half}:0 {half + quarter}:3",
            rock = $"0:-9 {half}:9";
        return motion.Move("wave_1", FormattableString.Invariant(there), FormattableString.Invariant(lift))
            .Move("wave_2", FormattableString.Invariant(back))
            .Move("boat", FormattableString.Invariant(there), FormattableString.Invariant(lift))
            .Turn("boat", FormattableString.Invariant(rock));
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // To and fro. Now and then she counts them.
        new Motion("Idle", 5, true)
            .Tide()
            .Turn("torso", "0:-1.6 2.5:1.6")
            .Turn("ship", "0:-7 1.25:0 2.5:7 3.75:0")
            .Move("ship", "0:-5 2.5:5", "0:0 1.25:4 2.5:0 3.75:4")
            .Turn("arm_L", "0:-3 2.5:3")
            .Turn("arm_R", "0:-3 2.5:3")
            .Turn("head", "0:-3 2.5:4")
            .Turn("hood", "0:1 2.5:-1.4")
            .Turn("curl", "0:3 2.5:-4")
            .Squash("torso", "0:1 1.25:.99 2.5:1.008 3.75:.99")
            .Show("eyes", (0, ""), (3.4f, "blink"), (4.1f, "")),
        new Motion("Run", 1.3f, true)
            .Tide(16)
            .Turn("torso", "0:-7 .65:-3")
            .Move("body", null, "0:0 .32:-6 .65:0 .97:-6")
            .Turn("ship", "0:-6 .65:4")
            .Turn("hood", "0:-4 .65:2")
            .Turn("head", "0:3 .65:-1"),
        // She turns the little one away before it breaks.
        new Motion("Attack", 1.5f)
            .Tide(12)
            .Turn("torso", "0:0 .5:6 .6:7 .78:-9! 1:-6 1.5:0")
            .Move("torso", "0:0 .5:8 .78:-12! 1:-8 1.5:0")
            .Squash("torso", "0:1 .5:1.05 .62:1.05 .78:.95! 1:1 1.5:1")
            .Turn("hood", "0:0 .5:11 .62:13 .78:-25! .96:-19 1.5:0")
            .Turn("curl", "0:0 .5:16 .62:18 .78:0! .9:8 1.1:4 1.5:0")
            .Turn("head", "0:0 .5:6 .78:-8! 1.5:0")
            .Turn("ship", "0:0 .5:12 .78:18 1.5:0")
            .Move("ship", "0:0 .5:18 .78:24 1.1:18 1.5:0", "0:0 .5:-4 .78:4 1.5:0")
            .Turn("arm_L", "0:0 .5:-10 .78:-14 1.5:0")
            .Turn("arm_R", "0:0 .5:-6 1.5:0")
            .Show("breaker", (0, ""), (.78f, "near"), (.9f, "far"), (1.06f, ""))
            .Show("eyes", (0, ""), (.3f, "fierce"), (1.15f, ""))
            .When(.56f, "AttackStart")
            .When(.78f, "AttackPoint"),
        new Motion("Casting", 1.2f, true)
            .Tide(14)
            .Turn("ship", "0:-9 .6:9")
            .Turn("torso", "0:-2 .6:2")
            .Turn("head", "0:8 .6:12")
            .Turn("hood", "0:4 .6:7")
            .Turn("curl", "0:8 .6:14")
            .Grow("lantern", "0:1.1 .3:1.2 .6:1.1 .9:1.2")
            .Show("eyes", (0, "hush")),
        // A lullaby, and the mist comes to listen.
        new Motion("Skill_01", 2)
            .Tide(14)
            .Turn("torso", "0:0 .3:-3 .7:5 .96:-6! 1.4:-4 2:0")
            .Squash("torso", "0:1 .7:1.06 .98:.97! 1.4:1 2:1")
            .Turn("head", "0:0 .7:16 .96:-12! 1.4:-8 2:0")
            .Turn("ship", "0:0 .24:-10 .48:10 .72:-10 .96:8 1.4:-6 2:0")
            .Turn("hood", "0:0 .7:8 .96:-9! 1.4:-6 2:0")
            .Turn("curl", "0:0 .7:12 .96:-4! 2:0")
            .Turn("arm_L", "0:0 .48:5 .72:-5 .96:4 2:0")
            .Turn("arm_R", "0:0 .48:5 .72:-5 .96:4 2:0")
            .Show("breaker", (0, ""), (.94f, "mist"), (1.12f, "bank"), (1.46f, ""))
            .Show("eyes", (0, ""), (.5f, "hush"), (1.5f, "blink"), (1.8f, ""))
            .When(.72f, "AttackStart")
            .When(.96f, "AttackPoint"),
        new Motion("Hit", .6f)
            .Tide(6)
            .Turn("torso", "0:0 .06:5! .3:-2 .6:0")
            .Move("torso", "0:0 .06:10! .3:-3 .6:0")
            .Turn("head", "0:0 .06:12! .3:-4 .6:0")
            .Turn("hood", "0:0 .1:7 .35:-3 .6:0")
            .Turn("curl", "0:0 .12:16 .38:-7 .6:0")
            .Turn("ship", "0:0 .08:8 .3:-4 .6:0")
            .Show("eyes", (0, "hurt"), (.46f, "")),
        // Becomes sea again. The ships sail on.
        new Motion("Die", 2.8f)
            .Tide(10)
            .Turn("torso", "0:0 .1:5! .5:-2 1:0")
            .Size("torso", "0:1 .8:1 1.8:.96", "0:1 .1:.97 .5:1.02 .8:1 1.7:.05! 1.84:.09 2:.05")
            .Turn("hood", "0:0 .1:6 .7:-3 1.6:12")
            .Turn("curl", "0:0 .1:14 .7:-8 1.6:10")
            .Turn("head", "0:0 .1:12! .6:-6")
            .Grow("lantern", "0:1 .9:1 1.3:.05")
            .Move("ship", "0:0 1.7:-10 2.8:-26", "0:0 .8:0 1.7:62! 1.95:54 2.2:61 2.5:56 2.8:60")
            .Turn("ship", "0:0 .8:-6 1.7:9 2:-7 2.4:6 2.8:-3")
            .Size("wave_1", null, "0:1 1:1 1.7:1.24! 2.2:1")
            .Size("wave_2", null, "0:1 1:1 1.74:1.3! 2.3:1")
            .Show("eyes", (0, "hurt"), (.5f, "blink"), (1.1f, "")),
        new Motion("Win", 2)
            .Tide(14)
            .Turn("torso", "0:0 .25:-4 .75:4 1.25:-4 1.75:3 2:0")
            .Turn("ship", "0:0 .25:-16 .75:16 1.25:-16 1.75:8 2:0")
            .Move("ship", null, "0:0 .25:-12 .5:0 .75:-12 1:0 1.25:-12 1.5:0 2:0")
            .Turn("head", "0:0 .25:5 .75:-7 1.25:5 2:0")
            .Turn("hood", "0:0 .3:5 .8:-5 1.3:5 2:0")
            .Turn("curl", "0:0 .35:10 .85:-10 1.35:10 2:0")
            .Turn("arm_L", "0:0 .25:-8 .75:8 1.25:-8 2:0")
            .Turn("arm_R", "0:0 .25:-8 .75:8 1.25:-8 2:0")
            .Show("eyes", (0, ""), (.5f, "hush"), (1.4f, "")),
        Habits.Appear().Tide(4),
        Habits.Disappear().Tide(4),
    ];
}
