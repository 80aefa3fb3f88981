namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>All gardens came from the tree, and the tree from a seed. This one lay next to it, and has not dared to yet.</summary>
internal static class FirstSeed
{
    private static readonly Tone
        Shell = Tone.Of("7d4468"), Rim = Tone.Of("e9b878"), Pulp = Tone.Of("f7932f", .7f, .8f), Skin = Tone.Of("dcf0a0", .65f, .7f),
        Leaf = Tone.Of("3aa872"), Root = Tone.Of("a3683f"), Petal = new(SKColors.White, Hue.Hex("ffe9ef"), Hue.Hex("e58fb4"));

    /// <summary>A light for each land, as a child counts them: in a ring.</summary>
    private static readonly string[] Lands = ["7fe06a", "ffd95a", "6ad8ff", "ff9a5a", "ff5f4a", "c9b4ff", "4fe3c8", "ff8fd0", "fff3b0"];

    private const float Wide = 158, High = 146, Middle = -182;

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("leaf_L", -34, 1.9f, .16f, .4f).Follows("leaf_R", 34, 1.8f, .16f, .4f).Follows("bud", 0, 2.4f, .18f, .4f)
        .Does(Moves().Clearing("bloom").Clearing("dawn").Clearing("mouth"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        Roots("R", 1);
        f.Hinge("body", 0, -16, () =>
        {
            f.Hinge("pulp", 0, -20, () =>
            {
                f.Part(
                    "0,-8 -44,-40 -78,-104 -92,-172 -84,-214 -62,-232 -36,-214 -14,-228 10,-212 34,-230 58,-216 82,-228 94,-196 "
                        + "84,-128 52,-48",
                    Pulp, 14, c =>
                    {
                        c.Dot(0, -120, 50, 76, Hue.Hex("fff2b4").Fade(.8f), 14);
                        c.Grain(Pulp, "-62,-214 -46,-150 -22,-80", "-36,-206 -26,-160", "60,-206 46,-146 22,-80", "34,-214 28,-166");
                    });
                f.Shine(0, -150, 150, Hue.Amber, .42f);
            });
            f.Hinge("child", 0, -96, () =>
            {
                f.Part("-26,-160 -36,-120 -34,-74 0,-60 34,-74 36,-120 26,-160", Skin, 8);
                f.Part(
                    "-24,-132! -36,-112 -42,-80 -34,-58! -24,-66 -16,-54! -6,-64 0,-52! 8,-64 18,-54! 26,-66 36,-58! 42,-80 36,-112 "
                        + "24,-132! 12,-122 0,-128 -12,-122",
                    Leaf, 8, c => c.Grain(Leaf, "0,-122 0,-70", "-18,-118 -24,-74", "18,-118 24,-74"));
                f.Turn("head", 0, -164, () => Head(f));
            });
            Half("R", 1);
            Half("L", -1);
            Hand("R", 1);
            Hand("L", -1);
        });
        Roots("L", -1);
        f.Hinge("halo", 0, Middle, () =>
        {
            for (var i = 0; i < Lands.Length; i++)
            {
                var (sin, cos) = MathF.SinCos((i - 4) * 30 * MathF.PI / 180);
                var light = Tone.Of(Lands[i], .8f, .5f);
                f.Turn($"light_{i}", sin * Wide, Middle - (cos * High), () =>
                {
                    f.Part("0,-12! 8,-2 7,7 0,11 -7,7 -8,-2", light, 3, c => c.Dot(-2, 2, 3, 4, SKColors.White));
                    f.Shine(0, 0, 30, light.Base, .6f);
                });
            }
        });
        f.Hinge(
            "sun", -30, -150,
            () => f.Either("dawn", new(-440, -460, 100, 100), (string.Empty, () => { }), ("/breaks", () => f.Mark(Dawn))));
        f.Point("HUD", 0, -365);
        f.Point("HealBorn", 0, -150);
        return f;

        // Half of a shell that is wider than a door and as heavy
        void Half(string side, int way)
        {
            // The right one has a lip that goes behind the left one.
            var lip = way > 0 ? 15 : 0;
            Points edge =
                $"{-lip},4 {(way * 4) - lip},-40 {(way * -4) - lip},-90 {(way * 6) - lip},-140 {(way * -3) - lip},-190 "
                    + $"{(way * 10) - lip},-236 {-lip * .3f},-288";
            f.Turn("shell_" + side, 0, -16, way * 21, () => f.Part(
                $"{-lip},4 {way * 44},-2 {way * 88},-44 {way * 108},-112 {way * 98},-186 {way * 62},-242 {-lip * .3f},-288! "
                    + $"{(way * 10) - lip},-236 {(way * -3) - lip},-190 {(way * 6) - lip},-140 {(way * -4) - lip},-90 "
                    + $"{(way * 4) - lip},-40",
                Shell, 15, c =>
                {
                    foreach (var x in (float[])[30, 56, 80])
                    {
                        c.Stroke(
                            $"{way * x * .3f},-8 {way * x},-64 {way * x * 1.12f},-124 {way * x * .9f},-196 {way * x * .3f},-262",
                            Shell.Shade.Fade(.7f), 4);
                        c.Stroke(
                            $"{way * ((x * .94f) - 4)},-80 {way * ((x * 1.06f) - 5)},-128 {way * ((x * .9f) - 4)},-180",
                            Shell.Light.Fade(.5f), 2.6f);
                    }

                    c.Stroke(edge, Hue.Line, 24);
                    c.Stroke(edge, Rim.Base, 18);
                    c.Stroke(edge, Rim.Light.Fade(.8f), 5);
                }));
        }

        void Hand(string side, int way) => f.Hinge("hand_" + side, way * 50, -130, () =>
        {
            f.Limb($"{way * 32},-120,18 {way * 48},-134,17 {way * 60},-130,16", Skin, 4);
            foreach (var y in (float[])[-141, -132, -123])
            {
                f.Part(Shape.Oval(way * 66, y, 10, 6), Skin, 3);
            }
        });

        void Roots(string side, int way) => f.Hinge("root_" + side, way * 20, -22, () =>
        {
            f.Limb(
                $"{way * 10},-34,34 {way * 54},-34,26 {way * 92},-12,16 {way * 134},-6,4", Root, 6,
                c => c.Grain(Root, $"{way * 44},-38 {way * 76},-24", $"{way * 60},-24 {way * 88},-10"));
            f.Limb(
                $"{way * 6},-30,34 {way * 30},-20,25 {way * 56},-4,14 {way * 86},-1,4", Root, 6,
                c => c.Grain(Root, $"{way * 20},-26 {way * 44},-10"));
        });
    }

    private static void Head(Figure f)
    {
        f.Turn("leaf_L", -8, -52, -34, () => Cotyledon(1));
        f.Turn("leaf_R", 8, -52, 34, () => Cotyledon(.96f));
        f.Turn("bud", 0, -54, () => f.Either(
            "bloom", new(-80, -110, 80, 30),
            (string.Empty, () =>
            {
                f.Limb("0,6,8 0,-12,7", Leaf, 2);
                f.Part("0,-48! -14,-30 -14,-16 0,-8 14,-16 14,-30", Petal, 5, c => c.Stroke("0,-44 -4,-28 0,-12", Petal.Shade, 2.4f));
                f.Part("-14,-16 -10,-24! -4,-16 0,-26! 4,-16 10,-24! 14,-16 8,-6 -8,-6", Leaf, 3);
            }),
            ("/open", () =>
            {
                f.Limb("0,6,8 0,-20,7", Leaf, 2);
                for (var i = 0; i < 9; i++)
                {
                    f.At(0, -42, i * 40, () => f.Part(
                        "0,0 -15,-22 -14,-46 0,-58! 14,-46 15,-22", Petal, 6, c => c.Stroke("0,-8 0,-40", Petal.Shade.Fade(.5f), 2.4f)));
                }

                f.Part(Shape.Oval(0, -42, 18, 17), Orchard.Straw, 5, c =>
                {
                    for (var i = 0; i < 9; i++)
                    {
                        var (sin, cos) = MathF.SinCos(i * MathF.Tau / 9);
                        c.Dot(sin * 10, -42 - (cos * 9), 2.4f, Orchard.Straw.Shade);
                    }
                });
            })));
        f.Part("-54,-2 -51,-32 -28,-52 0,-57 28,-52 51,-32 54,-2 40,22 12,32 -12,32 -40,22", Skin, 11, c =>
        {
            c.Dot(-38, 6, 10, 7, Hue.Hex("ff8f7a").Fade(.7f), 2);
            c.Dot(34, 6, 10, 7, Hue.Hex("ff8f7a").Fade(.7f), 2);
            c.Stroke("-38,-33 -28,-40 -17,-42", Leaf.Shade, 4.4f);
            c.Stroke("34,-33 24,-40 13,-42", Leaf.Shade, 4.4f);
        });
        f.Eyes(Skin, Hue.Hex("ffc23f"), (-25, -12, 13, 17), (18, -12, 14, 18));
        f.Either(
            "mouth", new(-24, 2, 18, 28),
            (string.Empty, () => f.Mark(c => c.Stroke("-11,16 -4,12 4,16", Hue.Line, 3.6f))),
            ("/smile", () => f.Mark(c => c.Spot("-14,10! -4,13 6,10! 2,20 -4,22 -10,20", Hue.Line))));

        void Cotyledon(float size) => f.At(0, 0, 0, () => f.Part("0,6 -14,-10 -29,-44 -26,-82 0,-110! 26,-82 29,-44 14,-10", Leaf, 9, c =>
        {
            c.Stroke("0,0 0,-92", Leaf.Shade, 3.4f);
            c.Grain(Leaf, "0,-22 -17,-40", "0,-22 17,-40", "0,-46 -17,-64", "0,-46 17,-64", "0,-70 -11,-84", "0,-70 11,-84");
        }), size, size);
    }

    /// <summary>The very first morning, kept for later.</summary>
    private static void Dawn(SKCanvas c)
    {
        var heart = new SKPoint(-30, -150);
        for (var i = 0; i < Lands.Length; i++)
        {
            var light = Hue.Hex(Lands[i]);
            float from = (-126 + (i * 8)) * MathF.PI / 180, to = from + (9 * MathF.PI / 180), far = 360 + (i % 2 * 40);
            using var ray = Shape.Poly(
                heart.X, heart.Y, heart.X + (MathF.Sin(from) * far), heart.Y - (MathF.Cos(from) * far), heart.X + (MathF.Sin(to) * far),
                heart.Y - (MathF.Cos(to) * far));
            using var fading = SKShader.CreateRadialGradient(
                heart, far, [SKColors.White, light.Mix(SKColors.White, .25f).Fade(.95f), light.Fade(.85f), light.Fade(0)],
                [0, .3f, .72f, 1], SKShaderTileMode.Clamp);
            c.Fill(ray, fading);
        }

        c.Glow(heart.X, heart.Y, 120, Hue.Sap, .9f);
        c.Dot(heart.X, heart.Y, 30, SKColors.White, 12);
    }

    /// <summary>The lights hang in the air, each a little after the one before it.</summary>
    private static Motion Hover(this Motion motion)
    {
        for (var i = 0; i < Lands.Length; i++)
        {
            var half = motion.Length / 2;
            var late = i % 3 * motion.Length / 8;
            FormattableString up = $"{late}:-7 {late + half}:7", size = $"{late}:1.12 {late + half}:.88";
            motion.Move($"light_{i}", null, FormattableString.Invariant(up)).Grow($"light_{i}", FormattableString.Invariant(size));
        }

        return motion;
    }

    /// <summary>They fly to a point and come back; or they stay there, and are gone.</summary>
    private static Motion Gather(this Motion motion, float from, float to, float x, float y, float back)
    {
        for (var i = 0; i < Lands.Length; i++)
        {
            var (sin, cos) = MathF.SinCos((i - 4) * 30 * MathF.PI / 180);
            var late = i * .03f;
            FormattableString
                across = $"0:0 {from + late}:0 {to + late}:{x - (sin * Wide)}",
                up = $"0:0 {from + late}:0 {to + late}:{y - Middle + (cos * High)}",
                size = $"0:1 {to + late - .04f}:1 {to + late + .06f}:0";
            FormattableString home = $" {back}:0 {motion.Length}:0", again = $" {back}:0 {motion.Length}:1";
            var returns = back > 0;
            motion.Move(
                $"light_{i}", FormattableString.Invariant(across) + (returns ? FormattableString.Invariant(home) : ""),
                FormattableString.Invariant(up) + (returns ? FormattableString.Invariant(home) : ""))
                .Grow($"light_{i}", FormattableString.Invariant(size) + (returns ? FormattableString.Invariant(again) : ""));
        }

        return motion;
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Looks out. It is very large, outside.
        new Motion("Idle", 4.4f, true)
            .Turn("shell_L", "0:0 1.1:-3 2.2:0 3.3:2")
            .Turn("shell_R", "0:0 1.1:3 2.2:0 3.3:-2")
            .Move("child", null, "0:0 1.1:-6 2.2:0 3.3:5")
            .Turn("head", "0:-4 .9:-4 1.2:5 2.6:5 2.9:-4")
            .Turn("hand_L", "0:0 1.1:4 3.3:-3")
            .Turn("hand_R", "0:0 1.1:-4 3.3:3")
            .Turn("halo", "0:-7 2.2:7")
            .Turn("leaf_L", "0:-4 2:5")
            .Turn("leaf_R", "0:4 2.1:-5")
            .Hover().Show("eyes", (0, ""), (1, "blink"), (1.14f, ""), (2.7f, "blink"), (2.84f, "")),
        // On its roots, like somebody who carries his house and is afraid to wake it.
        new Motion("Run", 1, true)
            .Turn("body", "0:-6 .25:0 .5:5 .75:0")
            .Move("body", null, "0:0 .25:-10 .5:0! .75:-10")
            .Turn("root_L", "0:-8 .5:12")
            .Turn("root_R", "0:-12 .5:8")
            .Size("root_L", "0:1.1 .5:.86")
            .Size("root_R", "0:.86 .5:1.1")
            .Turn("shell_L", "0:8 .5:4")
            .Turn("shell_R", "0:-4 .5:-8")
            .Move("child", null, "0:14 .25:8 .5:14 .75:8")
            .Hover()
            .When(.02f, "Footstep")
            .When(.52f, "Footstep"),
        // Shuts the door and, in its fright, falls on you. Comes up again like a toy.
        new Motion("Attack", 1.9f)
            .Turn("shell_L", "0:0 .1:-6 .26:21! 1.44:21 1.6:-6 1.72:0")
            .Turn("shell_R", "0:0 .1:6 .26:-21! 1.44:-21 1.6:6 1.72:0")
            .Move("child", null, "0:0 .1:-8 .24:44 1.44:44 1.62:-8 1.76:0")
            .Grow("leaf_L", "0:1 .12:1 .24:.1 1.44:.1 1.62:1.15 1.76:1")
            .Grow("leaf_R", "0:1 .12:1 .24:.1 1.44:.1 1.62:1.15 1.76:1")
            .Grow("bud", "0:1 .12:1 .24:.1 1.44:.1 1.62:1")
            .Grow("hand_L", "0:1 .12:1 .22:0 1.46:0 1.58:1")
            .Grow("hand_R", "0:1 .12:1 .22:0 1.46:0 1.58:1")
            .Turn("body", "0:0 .26:0 .34:3 .38:-3 .42:3 .56:20 .62:21 .78:-62! .86:-52 .94:-60! 1.16:14 1.3:-7 1.42:3 1.52:0")
            .Move("body", "0:0 .56:12 .78:-46! .94:-44 1.2:0", "0:0 .56:0 .78:-30! .86:-38 .94:-30! 1.2:0")
            .Squash("body", "0:1 .22:1 .28:.92! .4:1.02 .62:1.04 .79:.94! .9:1 1.9:1")
            .Turn("root_L", "0:0 .6:-10 .78:16! 1.2:0")
            .Turn("root_R", "0:0 .6:-6 .78:-26! 1.2:0")
            .Move("halo", "0:0 .56:14 .84:-96! .98:-92 1.3:0", "0:0 .56:0 .84:64! .98:58 1.3:0")
            .Hover()
            .Show("eyes", (0, "hurt"), (1.5f, ""))
            .When(.56f, "AttackStart")
            .When(.78f, "AttackPoint"),
        new Motion("Casting", 1.2f, true)
            .Turn("shell_L", "0:-8 .6:-12")
            .Turn("shell_R", "0:8 .6:12")
            .Move("child", null, "0:-16 .6:-22")
            .Turn("halo", "0:-12 .6:12")
            .Turn("hand_L", "0:20 .6:28")
            .Turn("hand_R", "0:-20 .6:-28")
            .Hover()
            .Show("eyes", (0, "blink")),
        // Opens, and lets out a morning.
        new Motion("Skill_01", 2.1f)
            .Turn("shell_L", "0:0 .6:17 .74:19 .9:-20! 1.4:-16 2.1:0")
            .Turn("shell_R", "0:0 .6:-17 .74:-19 .9:20! 1.4:16 2.1:0")
            .Move("child", null, "0:0 .6:26 .74:28 .92:-30! 1.4:-24 2.1:0")
            .Turn("head", "0:0 .6:8 .9:-10! 1.4:-6 2.1:0")
            .Turn("hand_L", "0:0 .9:60! 1.4:50 2.1:0")
            .Turn("hand_R", "0:0 .9:-60! 1.4:-50 2.1:0")
            .Grow("leaf_L", "0:1 .6:.5 .92:1.25! 1.4:1.1 2.1:1")
            .Grow("leaf_R", "0:1 .6:.5 .92:1.25! 1.4:1.1 2.1:1")
            .Gather(.2f, .6f, 0, -190, 1.6f)
            .Show("dawn", (0, ""), (.9f, "breaks"), (1.36f, ""))
            .Grow("sun", "0:.5 .88:.5 1:1! 1.2:1.08 1.36:.9")
            .Show("eyes", (0, ""), (.3f, "blink"), (.9f, "fierce"), (1.5f, ""))
            .When(.66f, "AttackStart")
            .When(.92f, "AttackPoint"),
        new Motion("Hit", .6f)
            .Turn("shell_L", "0:0 .07:16! .3:16 .6:0")
            .Turn("shell_R", "0:0 .07:-16! .3:-16 .6:0")
            .Turn("body", "0:0 .06:6! .26:-3 .6:0")
            .Move("child", null, "0:0 .08:22! .3:20 .6:0")
            .Grow("hand_L", "0:1 .06:0 .4:0 .5:1")
            .Grow("hand_R", "0:1 .06:0 .4:0 .5:1")
            .Hover()
            .Show("eyes", (0, "hurt"), (.48f, "")),
        // The shell falls open. And then, since there is nothing left to hide in, it dares to.
        new Motion("Die", 3)
            .Turn("body", "0:0 .1:6! .4:-3 .6:0")
            .Turn("shell_L", "0:0 .1:12! .5:6 .95:-44! 1.05:-38 1.15:-42")
            .Turn("shell_R", "0:0 .1:-12! .5:-6 .95:44! 1.05:38 1.15:42")
            .Move("shell_L", "0:0 .5:0 .95:-18!", "0:0 .5:0 .95:-18!")
            .Move("shell_R", "0:0 .5:0 .95:18!", "0:0 .5:0 .95:-18!")
            .Size("pulp", "0:1 .6:1 1:.8", "0:1 .6:1 1:.62")
            .Move("child", null, "0:0 .1:14! .6:10 1:34! 1.2:30 1.9:4")
            .Grow("hand_L", "0:1 .5:1 .7:0")
            .Grow("hand_R", "0:1 .5:1 .7:0")
            .Turn("head", "0:0 .1:10! .6:0 1.2:-6 2:0")
            .Turn("leaf_L", "0:0 1:-40 1.4:-46 2:-30")
            .Turn("leaf_R", "0:0 1:40 1.4:46 2:30")
            .Gather(1.2f, 1.7f, 0, -250, 0)
            .Grow("bud", "0:1 1.2:1 1.7:.5 1.95:1.25 2.1:1 3:1.06")
            .Show("bloom", (0, ""), (1.74f, "open"))
            .Show("mouth", (0, ""), (1.8f, "smile"))
            .Show("eyes", (0, "hurt"), (.6f, ""), (1.5f, "blink")),
        new Motion("Win", 1.8f)
            .Move("child", null, "0:0 .2:14 .4:-26 .6:0 .8:10 1:-26 1.2:0 1.8:0")
            .Turn("shell_L", "0:0 .4:-10 .6:0 1:-10 1.3:0")
            .Turn("shell_R", "0:0 .4:10 .6:0 1:10 1.3:0")
            .Turn("hand_L", "0:0 .4:60 .6:20 1:60 1.3:0")
            .Turn("hand_R", "0:0 .4:-60 .6:-20 1:-60 1.3:0")
            .Turn("head", "0:0 .4:-8 1:8 1.4:0")
            .Turn("halo", "0:0 .6:14 1.2:-14 1.8:0")
            .Hover()
            .Show("mouth", (0, ""), (.3f, "smile"), (1.5f, ""))
            .Show("eyes", (0, ""), (.3f, "blink"), (1.4f, "")),
        Habits.Appear().Hover(),
        Habits.Disappear().Hover(),
    ];
}
