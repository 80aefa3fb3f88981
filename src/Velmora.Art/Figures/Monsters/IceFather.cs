namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>He is the winter, and his youngest is a spark. For a hundred years he has not dared to close his hands.</summary>
internal static class IceFather
{
    private static readonly Tone
        Skin = new(Hue.Hex("f2fdff"), Hue.Hex("9fd8f0"), Hue.Hex("4a6cc8")), Robe = Tone.Of("5f3ca6", .4f),
        Mantle = Tone.Of("9159cf", .45f), Far = Tone.Of("6a3fa8", .4f), Fold = Tone.Of("43297f"), Fur = Tone.Of("fff1da", .6f, .8f),
        Gold = Winter.Gold, Beard = new(SKColors.White, Hue.Hex("eaf0ff"), Hue.Hex("8a8fdc"));
    private static readonly Tone Flame = new(Hue.Hex("fff4b8"), Hue.Hex("ffb53a"), Hue.Hex("f0602c"));

    /// <summary>The peaks of his crown, from behind to the front.</summary>
    private static readonly (float X, float Turn, float High, float Wide)[] Crown =
        [(-42, -22, 42, 11), (44, 23, 42, 11), (-22, -10, 58, 13), (25, 11, 58, 13), (1, 0, 76, 15)];

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("beard_L", 186, 1.5f, .3f, .12f)
        .Follows("beard_M", 180, 1.4f, .3f, .12f)
        .Follows("beard_R", 174, 1.5f, .3f, .12f)
        .Follows("tip", 0, 2.6f, .2f, .9f)
        .Follows("sleeve_L", 180, 1.6f, .2f, .3f)
        .Follows("sleeve_R", 180, 1.6f, .2f, .3f)
        .Does(Moves().Clearing("spikes").Clearing("child_eyes"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 4, -10, () =>
        {
            // His shoulders are where the snow begins.
            f.Part(
                "-62,-224 -108,-184 -130,-110 -150,-14! -120,-2 -88,-12 -56,1 -24,-10 8,2 40,-10 72,1 104,-12 134,-2 160,-14! "
                    + "140,-110 116,-184 72,-224 4,-238",
                Robe, 17, c =>
                {
                    c.Grain(
                        Fold, "-96,-150 -116,-46", "-60,-110 -70,-44", "104,-150 124,-46", "70,-110 80,-44",
                        "-20,-80 -24,-44", "30,-80 34,-44");
                    foreach (var (x, y, r) in ((float, float, float)[])
                        [
                            (-112, -70, 9), (-84, -96, 6), (-44, -62, 7), (4, -58, 9), (52, -64, 7), (92, -94, 6), (118, -68, 9),
                            (-104, -126, 5), (112, -128, 5),
                        ])
                    {
                        Flake(c, x, y, r);
                    }
                });
            f.Part(
                "-145,-38! -100,-44 -48,-38 4,-43 60,-38 110,-44 154,-38! 161,-13! 134,-2 104,-12 72,1 40,-10 8,2 -24,-10 -56,1 "
                    + "-88,-12 -120,-2 -151,-13!",
                Fur, 6);
            f.Hinge("arm_R", 96, -188, () => Sleeve(f, "R", 1));
            f.Part("-70,-204 -92,-222 -78,-244 -46,-252 4,-254 56,-252 88,-244 102,-222 80,-204 40,-196 4,-194 -34,-196", Fur, 9);
            f.Turn("head", 2, -208, () => f.At(0, 0, 0, () => Head(f), 1.14f, 1.14f));
            // Nobody who is made of ice should hold this.
            f.Turn("child", 0, -104, () => f.At(0, 0, 0, () => Child(f), 1.25f, 1.25f));
            f.Hinge("palms", 0, -112, () => f.At(0, 8, 0, () => Hand(f, 1)));
            f.Hinge("arm_L", -88, -188, () =>
            {
                Sleeve(f, "L", -1);
                f.Hinge("hand_L", -70, -112, () => f.At(0, 8, 0, () => Hand(f, -1)));
            });
        });
        f.Hinge("ground", -150, 0, () => f.Either(
            "spikes", new(-540, -260, -90, 30), (string.Empty, () => { }), ("/near", () => Spikes(f, 3)), ("/far", () => Spikes(f, 6))));
        f.Point("HUD", 0, -385);
        f.Point("HealBorn", 0, -120);
        return f;
    }

    private static void Flake(SKCanvas c, float x, float y, float r)
    {
        for (var i = 0; i < 3; i++)
        {
            var dx = r * MathF.Cos(i * 1.0472f);
            var dy = r * MathF.Sin(i * 1.0472f);
            c.Stroke($"{x - dx},{y - dy} {x + dx},{y + dy}", Gold.Base, 2.4f);
        }
    }

    private static void Sleeve(Figure f, string side, int way) => f.At(4, 0, 0, () =>
    {
        f.Part(
            "62,-214 96,-216 124,-192 138,-150 136,-112 118,-92 88,-88 62,-94! 58,-124! 84,-128 90,-144 74,-176", way < 0 ? Mantle : Far,
            12, c => c.Grain(Fold, "110,-180 122,-140", "96,-116 112,-106"));
        f.Part("58,-206 72,-226 102,-224 128,-198 138,-166! 124,-176 118,-160! 108,-182 96,-170! 86,-192 74,-186!", Winter.Snow, 6);
        f.Hinge("sleeve_" + side, (way * 84) + 4, -100, () => f.At(4, 0, 0, () =>
        {
            f.Part("52,-126 66,-132 78,-122 80,-104 74,-84 60,-80 50,-90", Fur, 5);
            f.Icicle(62, -82, 4.4f, 22);
            f.Icicle(73, -86, 3.6f, 14);
        }, way, 1));
    }, way, 1);

    private static void Hand(Figure f, int way) => f.At(0, 22, 0, () =>
    {
        f.Part("66,-120 44,-122 28,-114 8,-112 -2,-104 0,-94 14,-84 40,-82 62,-90", Skin, 6, c =>
        {
            c.Stroke("8,-103 28,-102", Skin.Shade.Fade(.7f), 2.6f);
            c.Stroke("10,-94 30,-92", Skin.Shade.Fade(.7f), 2.6f);
            c.Spot("-8,-120! 50,-128! 50,-114 24,-106 -8,-100!", Hue.Sap.Fade(.75f), 4);
        });
        f.Part(
            "54,-122 46,-138 32,-144! 26,-136 34,-126 40,-114", Skin, 4,
            c => c.Spot("20,-150! 44,-146! 40,-130 24,-130!", Hue.Sap.Fade(.6f), 3));
    }, way * 1.2f, 1.2f);

    private static void Head(Figure f)
    {
        foreach (var (x, turn, high, wide) in Crown)
        {
            f.At(x, -70, turn, () => f.Part(
                $"{-wide},8! {-wide * .9f},{-high * .62f}! 0,{-high}! {wide * .9f},{-high * .55f}! {wide},8!", Winter.Ice, 4, c =>
                {
                    c.Spot(
                        $"0,{-high}! {wide * 1.2f},{-high * .5f}! {wide},10! {wide * .2f},10! {wide * .1f},{-high * .5f}!",
                        Hue.Hex("5a92e6").Fade(.5f));
                    c.Stroke($"{-wide * .5f},0 {-wide * .5f},{-high * .56f}", SKColors.White, 2.6f);
                }));
        }

        // The beard is a frozen waterfall. Where the child sleeps it is a little warmer.
        Lock("beard_R", 30, "-16,-12 26,-10 44,30 54,80 50,122 40,152! 28,128 16,148! 6,112 -2,60 -14,20");
        Lock("beard_L", -30, "16,-12 -26,-10 -44,30 -54,80 -50,122 -40,152! -28,128 -16,148! -6,112 2,60 14,20");
        Lock("beard_M", 0, "-34,4 34,4 42,60 38,112 28,154! 15,134 3,170! -9,136 -22,156! -34,114 -40,60");
        f.Part("-54,-4 -58,-34 -52,-66 0,-76 54,-66 60,-34 54,-4 32,18 0,26 -32,18", Skin, 9, c =>
        {
            c.Spot("-50,6 -26,-8 0,-4 26,-8 52,6 30,32 -30,32", Hue.Hex("ffd07a").Fade(.62f), 7);
            c.Stroke("-12,-54 0,-57 12,-54", Skin.Shade.Fade(.5f), 2.6f);
        });
        f.Gaze("eyes", Skin, Hue.Hex("3f6fe0"), .4f, .36f, (-.1f, .42f), (-24, -26, 12, 13.5f), (22, -26, 13, 14.5f));
        f.Part("-62,-30! -60,-46 -42,-57 -20,-56 -5,-46! -22,-45 -38,-42! -44,-36 -52,-36", Beard, 4);
        f.Part("4,-46! 20,-57 42,-58 60,-47 64,-30! 54,-36 46,-36! 38,-42 20,-45", Beard, 4);
        f.Part("-2,8 -28,6 -52,22 -70,46! -44,40 -20,38 -2,24 18,38 42,40 68,46! 50,22 26,6", Beard, 6, c =>
        {
            c.Stroke("-8,14 -34,20 -56,38", Beard.Shade.Fade(.6f), 3);
            c.Stroke("6,14 32,20 54,38", Beard.Shade.Fade(.6f), 3);
        });
        f.Part(
            "-8,-26 -16,-2 -10,12 2,14 12,8 12,-4 6,-26", Skin, 6,
            c => c.Spot("-14,2 0,4 12,2 6,18 -8,18", Hue.Hex("ff9a6a").Fade(.7f), 2));
        f.Part("-54,-62! -60,-82! -30,-75 0,-73 32,-75 62,-82! 57,-62! 30,-56 0,-54 -28,-56", Gold, 5, c =>
        {
            foreach (var x in (float[])[-36, 0, 38])
            {
                c.Dot(x, -65, 6, 6, Hue.Line);
                c.Dot(x, -65, 4, 4, Hue.Hex("e2506a"));
                c.Dot(x - 1.2f, -66.4f, 1.4f, SKColors.White);
            }
        });

        void Lock(string joint, float x, Points shape) => f.Turn(joint, x, 0, () => f.Part(shape, Beard, 9, c =>
        {
            foreach (var (dx, top, foot) in ((float, float, float)[])
                [(-30, 30, 120), (-18, 20, 146), (-6, 30, 128), (7, 24, 150), (19, 30, 130), (31, 24, 140)])
            {
                c.Stroke($"{dx * .6f},{top} {dx},{(top + foot) / 2} {dx * 1.05f},{foot}", Hue.Hex("7fa6ee").Fade(.75f), 3.2f);
            }

            c.Dot(-x, 62, 54, 58, Hue.Hex("ffcf7a").Fade(.75f), 16);
        }));
    }

    private static void Child(Figure f)
    {
        f.Turn("tip", 0, -36, () => f.Part(
            "-15,12 -18,-4 -10,-16 -8,-32! 2,-22 6,-42! 16,-18 19,-2 15,12 0,18", Flame, 5,
            c => c.Spot("-8,12 -10,0 -2,-12 4,-22 10,-2 8,12", Hue.Hex("fff6c8"), 2)));
        f.Part("-22,-18 -17,-36 0,-42 18,-36 23,-18 16,0 0,6 -16,0", Flame, 7, c => c.Dot(0, -10, 15, 12, Hue.Hex("fff2b0"), 4));
        f.Either(
            "child_eyes", new(-20, -32, 20, 2),
            (string.Empty, () => f.Mark(c =>
            {
                c.Stroke("-13,-18 -8,-14 -3,-18", Hue.Hex("5a1826"), 3.4f);
                c.Stroke("4,-18 9,-14 14,-18", Hue.Hex("5a1826"), 3.4f);
                Cheeks(c);
                c.Stroke("-2,-9 1,-7 4,-9", Hue.Hex("5a1826"), 2.8f);
            })),
            ("/awake", () => f.Mark(c =>
            {
                c.Dot(-8, -18, 4, 5.4f, Hue.Hex("5a1f2a"));
                c.Dot(9, -18, 4, 5.4f, Hue.Hex("5a1f2a"));
                c.Dot(-9.4f, -20, 1.5f, 1.8f, SKColors.White);
                c.Dot(7.6f, -20, 1.5f, 1.8f, SKColors.White);
                Cheeks(c);
                c.Dot(1, -8, 2.4f, 2.8f, Hue.Hex("5a1f2a"));
            })));
        f.Shine(0, -20, 150, Hue.Amber, .42f);

        static void Cheeks(SKCanvas c)
        {
            c.Dot(-14, -11, 3.4f, 2.4f, Hue.Hex("ff6a4a").Fade(.7f), .8f);
            c.Dot(15, -11, 3.4f, 2.4f, Hue.Hex("ff6a4a").Fade(.7f), .8f);
        }
    }

    private static void Spikes(Figure f, int count) => f.Mark(c =>
    {
        for (var i = count - 1; i >= 0; i--)
        {
            float high = 84 + (i * 17), x = -150 - (i * 50);
            c.At(
                x - 26, 4, 1,
                () => c.Heap(Winter.Ice, 4, Shape.Cut($"-12,4! -13,{-high * .3f}! 0,{-high * .56f}! 11,{-high * .28f}! 12,4!")), -40);
            c.At(x, 4, 1, () =>
            {
                c.Heap(Winter.Ice, 7, Shape.Cut($"-21,4! -23,{-high * .5f}! -4,{-high}! 17,{-high * .46f}! 21,4!"));
                c.Spot($"-4,{3 - high}! 15,{-high * .46f}! 18,2! 4,2! 1,{-high * .44f}!", Hue.Hex("4a86e0").Fade(.6f));
                c.Stroke($"-13,-4 -14,{-high * .46f} -6,{-high * .8f}", SKColors.White, 4);
            }, -15 - (i * 3));
        }
    });

    private static Motion Burns(this Motion motion, float length, float size = 1)
    {
        FormattableString keys =
            $"0:{size * .97f} {length * .13f}:{size * 1.06f} {length * .27f}:{size * .96f} {length * .44f}:{size * 1.08f} {length * .6f}:{size * .97f} {length * .78f}:{size * 1.05f} {length}:{size * .97f}";
        return motion.Grow("tip", FormattableString.Invariant(keys));
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Rocks it, and looks whether it still sleeps.
        new Motion("Idle", 4, true)
            .Turn("body", "0:-1.4 2:1.4")
            .Squash("body", "0:1 1:1.008 2:.995 3:1.008")
            .Turn("head", "0:3 1:-5 2.2:-6 3:2")
            .Move("head", null, "0:0 1.2:5 2.2:6 3.2:0")
            .Turn("child", "0:-7 2:7")
            .Move("child", "0:-3 2:3", "0:0 1:-3 2:0 3:-3")
            .Turn("arm_L", "0:1.5 1:-1 2:-1.5 3:1")
            .Move("palms", null, "0:0 1:-2 2:0 3:-2")
            .Burns(4)
            .Show("eyes", (0, ""), (2.6f, "blink"), (2.9f, "")),
        // Glides, so as not to wake it.
        new Motion("Run", 1.4f, true)
            .Turn("body", "0:-6 .7:-3")
            .Move("body", null, "0:0 .35:-6 .7:0 1.05:-6")
            .Turn("head", "0:4 .7:1")
            .Turn("child", "0:10 .7:4")
            .Burns(1.4f),
        // One hand stays where it is.
        new Motion("Attack", 1.5f)
            .Turn("head", "0:0 .3:-4 .52:10 .72:-12! 1:-7 1.5:0")
            .Turn("body", "0:0 .52:7 .6:7 .72:-8! 1:-6 1.5:0")
            .Move("body", "0:0 .52:12 .72:-26! 1:-22 1.5:0", "0:0 .72:5! 1.5:0")
            .Turn("arm_L", "0:0 .2:-6 .5:116 .6:122 .72:22! .82:30 1.05:24 1.5:0")
            .Turn("hand_L", "0:0 .5:60 .6:64 .72:-30! 1.05:-24 1.5:0")
            .Turn("child", "0:0 .5:8 .74:-14! 1:-6 1.5:0")
            .Move("child", "0:0 .4:14 1.1:14 1.5:0", "0:0 .76:-10! .9:0!")
            .Move("palms", "0:0 .4:-14 1.1:-14 1.5:0")
            .Burns(1.5f, 1.2f)
            .Show("spikes", (0, ""), (.72f, "near"), (.82f, "far"), (1.12f, ""))
            .Show("child_eyes", (0, ""), (.74f, "awake"), (1.3f, ""))
            .Show("eyes", (0, ""), (.3f, "fierce"), (1.1f, ""))
            .When(.54f, "AttackStart")
            .When(.72f, "AttackPoint"),
        new Motion("Casting", 1.2f, true)
            .Turn("head", "0:-4 .6:4")
            .Move("child", null, "0:-20 .6:-30")
            .Turn("child", "0:-10 .6:10")
            .Grow("child", "0:1.1 .3:1.2 .6:1.1 .9:1.2")
            .Burns(1.2f, 1.3f)
            .Show("eyes", (0, "blink")),
        // Blows. It is only breath, but it is his.
        new Motion("Skill_01", 1.8f)
            .Squash("body", "0:1 .6:1.06 .84:.92! 1.1:1.01 1.8:1")
            .Turn("body", "0:0 .6:8 .84:-9! 1.2:-6 1.8:0")
            .Turn("head", "0:0 .6:14 .84:-14! 1.2:-8 1.8:0")
            .Turn("beard_L", "0:0 .6:-10 .84:46! 1.2:30 1.8:0")
            .Turn("beard_R", "0:0 .6:-6 .84:36! 1.2:24 1.8:0")
            .Turn("arm_L", "0:0 .6:-8 .84:14! 1.2:10 1.8:0")
            .Move("child", "0:0 .6:10 .84:16", "0:0 .6:8 1.2:8 1.8:0")
            .Size("child", "0:1 .6:1 .84:.8! 1.3:1")
            .Burns(1.8f, .8f)
            .Show("spikes", (0, ""), (.84f, "near"), (.96f, "far"), (1.3f, ""))
            .Show("child_eyes", (0, ""), (.5f, "awake"), (1.5f, ""))
            .Show("eyes", (0, ""), (.3f, "blink"), (.6f, "fierce"), (1.4f, ""))
            .When(.66f, "AttackStart")
            .When(.84f, "AttackPoint"),
        new Motion("Hit", .6f)
            .Move("body", "0:0 .06:9! .3:-3 .6:0")
            .Turn("body", "0:0 .06:4! .3:-1.5 .6:0")
            .Turn("head", "0:0 .06:11! .28:-4 .6:0")
            .Move("child", null, "0:0 .1:-24 .26:0! .34:-5 .42:0!")
            .Burns(.6f, .8f)
            .Show("child_eyes", (0, "awake"), (.5f, ""))
            .Show("eyes", (0, "hurt"), (.44f, "")),
        // Goes down like snow in spring, and keeps his hands up to the last. It wakes, and it is warm.
        new Motion("Die", 2.8f)
            .Turn("body", "0:0 .14:5! .6:-3 1.2:0")
            .Size("body", "0:1 .6:1 1.8:1.08", "0:1 .14:1.02 .6:.97 1.8:.62 2.8:.58")
            .Turn("head", "0:0 .14:10! .7:-6 1.6:-12")
            .Move("head", null, "0:0 .7:6 1.8:40")
            .Move("child", null, "0:0 .2:-16 .34:0! 1.8:-6")
            .Size("child", null, "0:1 .6:1 1.8:1.6")
            .Grow("tip", "0:1 .6:.8 1.6:1 2.2:1.35 2.5:1.2 2.8:1.35")
            .Turn("arm_L", "0:0 .14:10 .8:0")
            .Show("child_eyes", (0, "awake"), (.9f, ""), (2, "awake"))
            .Show("eyes", (0, "hurt"), (.6f, ""), (1.5f, "blink")),
        // Lifts it up, so that it sees how far everything goes.
        new Motion("Win", 2)
            .Move("child", null, "0:0 .2:8 .5:-40 .8:0! 1:8 1.3:-54 1.6:0! 2:0")
            .Turn("child", "0:0 .5:-14 .8:0 1.3:16 1.6:0")
            .Move("palms", null, "0:0 .2:6 .4:-8 .8:4! 1:6 1.2:-8 1.6:4! 2:0")
            .Turn("arm_L", "0:0 .2:-3 .4:6 .8:-3! 1:-3 1.2:6 1.6:-3! 2:0")
            .Turn("head", "0:0 .5:7 .8:-4 1.3:8 1.6:-4 2:0")
            .Burns(2, 1.3f)
            .Show("child_eyes", (0, "awake"), (1.8f, ""))
            .Show("eyes", (0, ""), (.2f, "blink"), (1.7f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
