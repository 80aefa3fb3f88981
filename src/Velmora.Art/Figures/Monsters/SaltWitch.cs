namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>Salt over the shoulder brings luck. Not to those who stand there.</summary>
internal static class SaltWitch
{
    private static readonly Tone
        Skin = Tone.Of("a9cf8a", .5f), Robe = Tone.Of("6a3f8c", .42f), Shell = Tone.Of("f6dcb4", .6f), Band = Tone.Of("e8766a", .5f),
        Salt = new(SKColors.White, Hue.Hex("d6f2fa"), Hue.Hex("7f9fe0")),
        Float = new(Hue.Hex("e8fff0"), Hue.Hex("4fc4a0"), Hue.Hex("1f6a80"));

    /// <summary>The hat, from the brim to the tip: half its width, and how far each turn of the shell leans from the one below.</summary>
    private static readonly (float Half, float Lean)[] Whorls = [(58, -4), (46, 8), (35, 15), (26, 25), (18, 34), (11, 34)];

    public static Rig Create(string name)
    {
        var rig = new Rig(Draw(name)).Follows("float", 180, 1.5f, .12f, 1).Follows("hem", 180, 2.6f, .2f, .5f);
        for (var i = 1; i < Whorls.Length; i++)
        {
            rig.Follows($"whorl_{i}", i * 16, 5 - (i * .1f), .5f, .08f + (i * .02f));
        }

        return rig.Does(Moves().Clearing("salt"));
    }

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 6, -8, () =>
        {
            f.Part("-8,0! -8,-12 -24,-12 -42,-18! -38,-4 -26,1", Robe, 4);
            f.Part("40,0! 40,-12 24,-13 8,-17! 12,-4 22,1", Robe, 4);
            f.Hinge("arm_R", 26, -74, () =>
            {
                f.Part("20,-80 40,-76 62,-54 66,-36! 52,-40 44,-34! 28,-52", Robe, 5);
                f.Part("48,-40 50,-28 58,-22 68,-28 66,-40", Skin, 3);
            });
            f.Hinge("hem", 6, -70, () => f.Part(
                "-20,-84 -36,-50 -50,-12! -36,-4 -24,-12! -10,-2 6,-10! 20,-2 34,-12! 48,-4 60,-14! 48,-52 32,-84 6,-90", Robe, 9, c =>
                {
                    c.Spot("-60,-26! -40,-24 -20,-30 4,-24 28,-31 50,-25 70,-30! 70,10! -60,10!", Salt.Base);
                    c.Spot("-60,-19! -40,-17 -20,-23 4,-17 28,-24 50,-18 70,-23! 70,10! -60,10!", SKColors.White);
                    c.Grain(Robe, "-14,-74 -26,-38", "26,-74 40,-40", "14,-70 18,-38");
                    c.Spot("-4,-60! 12,-62! 14,-46! -2,-44!", Band.Base);
                    c.Stitch("-4,-60 12,-62 14,-46 -2,-44 -4,-60", .9f, 1.8f);
                }));
            f.Turn("head", 2, -94, () => f.At(0, 0, 0, () => Head(f), 1.12f, 1.12f));
            f.Hinge("arm_L", -14, -62, () =>
            {
                f.Turn("shaker", -74, -62, -116, () => f.At(0, 0, 0, () => Shaker(f), 1.2f, 1.2f));
                f.Part(
                    "-74,-66 -68,-76 -56,-74 -48,-64 -52,-52 -66,-50", Skin, 4, c => c.Grain(Skin, "-75,-62 -65,-64", "-72,-56 -64,-58"));
                f.Part(
                    "-6,-74 -26,-77 -48,-80! -50,-64 -44,-46! -22,-46 -4,-50 2,-62", Robe, 6,
                    c => c.Stroke("-48,-80 -52,-62 -44,-46", Band.Base, 7));
            });
        });
        f.Hinge("air", -60, -120, () => f.Either(
            "salt", new(-330, -290, 30, 20), (string.Empty, () => { }), ("/near", () => Thrown(f, 0)), ("/far", () => Thrown(f, 1))));
        f.Point("HUD", 0, -250);
        f.Point("HealBorn", 4, -90);
        return f;
    }

    private static void Shaker(Figure f)
    {
        f.Part("-13,14 -15,-16 -12,-24 12,-24 15,-16 13,14 0,18", Tone.Of("b8e4f2", .8f, .6f), 4, c =>
        {
            c.Spot("-20,-8! 0,-4 20,-10! 20,24! -20,24!", SKColors.White);
            c.Stroke("-9,-18 -9,6", SKColors.White.Fade(.9f), 3);
        });
        f.Part("-15,-20 -13,-34 0,-41 13,-34 15,-20 0,-17", Creature.Brass, 4, c =>
        {
            foreach (var (x, y) in ((float, float)[])[(-6, -31), (1, -35), (7, -30), (0, -27)])
            {
                c.Dot(x, y, 1.8f, Hue.Line);
            }
        });
        for (var i = 0; i < 3; i++)
        {
            f.Turn($"grain_{i}", -7 + (i * 6), -42, 20, () => f.Part("-4,0! 0,-5! 4,0! 0,5!", Salt, 1));
        }
    }

    private static void Head(Figure f)
    {
        // Her hair has been standing like that since the great wave.
        foreach (var (x, y, turn, size) in ((float, float, float, float)[])
            [(34, -8, 112, 1.1f), (36, -2, 140, 1), (28, 4, 162, .9f), (-30, 0, -134, .8f), (-25, 6, -158, .8f)])
        {
            f.At(
                x, y, turn,
                () => f.Part("-8,6! -9,-18! 0,-33! 9,-16! 8,6!", Salt, 4, c => c.Stroke("0,-32! 1,-14! 2,6!", Salt.Shade.Fade(.6f), 2)),
                size, size);
        }

        f.Part("-33,-14 -34,-30 0,-44 34,-30 36,-12 26,8 10,18 -8,19 -24,10", Skin, 7);
        f.Either(
            "eyes", new(-36, -36, 36, 20),
            (string.Empty, () => Look(.36f, -2.4f, false)),
            ("/blink", () => f.Mark(c =>
            {
                c.Stroke("-25,-11 -18,-16 -11,-11", Hue.Line, 3.6f);
                c.Stroke("6,-11 14,-17 22,-11", Hue.Line, 3.6f);
                Mouth(c, false);
            })),
            ("/hurt", () => f.Mark(c =>
            {
                c.Ouch((-18, -13, 7), (14, -13, 8));
                Mouth(c, true);
            })),
            ("/fierce", () => Look(.36f, 5, true)));
        f.Part("-8,-8 -2,-11 2,-2 0,9 -10,14 -27,13 -34,5 -24,-1", Skin, 4, c => c.Dot(-25, 5, 6, 4, Hue.Hex("ff7f7a").Fade(.55f), 2));
        f.Turn("hat", 2, -46, () => Whorl(f, 0));

        void Look(float shut, float tilt, bool open) => f.Mark(c =>
        {
            c.Eye((-18, -13, 8, 10), Hue.Hex("b06ae0"), Skin.Base, shut, tilt);
            c.Eye((14, -13, 9, 11), Hue.Hex("b06ae0"), Skin.Base, shut, -tilt);
            Mouth(c, open);
        });

        void Mouth(SKCanvas c, bool open)
        {
            c.Dot(22, 0, 5.4f, 3.4f, Hue.Hex("ff7f7a").Fade(.6f), 1);
            if (open)
            {
                c.Spot("-10,14! 4,13 18,5! 16,16 4,20", Hue.Line);
                c.Spot("0,13! 7,12! 5,17!", SKColors.White);
                return;
            }

            c.Stroke("-8,16 6,14 18,5", Hue.Line, 3.2f);
            c.Spot("0,15! 7,13! 5,20!", SKColors.White);
        }
    }

    private static void Whorl(Figure f, int i)
    {
        var (half, lean) = Whorls[i];
        f.Turn($"whorl_{i}", 0, i == 0 ? 0 : -9 - (Whorls[i - 1].Half * .22f) - (i * .7f), lean, () =>
        {
            if (i + 1 < Whorls.Length)
            {
                Whorl(f, i + 1);
            }
            else
            {
                f.Turn("float", 4, -13, -112, () => Lamp(f));
            }

            var high = 12 + (half * .24f);
            f.Part(
                $"{-half},{high * .4f} {-half * .94f},{-high * .5f} {-half * .6f},{-high} 0,{-high * 1.16f} {half * .6f},{-high} "
                    + $"{half * .94f},{-high * .4f} {half},{high * .5f} {half * .5f},{high * .84f} 0,{high * .94f} "
                    + $"{-half * .5f},{high * .8f}",
                Shell, 6, c =>
                {
                    c.Stroke(
                        $"{-half - 4},{-high * .3f} {-half * .4f},{-high * .1f} {half * .4f},{-high * .06f} {half + 4},{-high * .3f}",
                        Band.Base, high * .36f);
                    c.Stroke($"{-half * .9f},{high * .3f} 0,{high * .6f} {half * .9f},{high * .3f}", Shell.Shade.Fade(.5f), 2.2f);
                });
        });
    }

    /// <summary>A fisherman's float; what shines in it came by itself.</summary>
    private static void Lamp(Figure f)
    {
        f.Limb("0,-4,3 0,12,3", Harbour.Canvas, 1);
        f.Part(Shape.Circle(0, 26, 15), Float, 5, c =>
        {
            c.Dot(0, 27, 8, 8, Hue.Hex("fff6b8"), 3);
            c.Stroke("-8,11 -6,26 -8,41", Harbour.Canvas.Base, 2.2f);
            c.Stroke("8,11 6,26 8,41", Harbour.Canvas.Base, 2.2f);
            c.Stroke("-16,22 0,27 16,22", Harbour.Canvas.Base, 2.2f);
        });
        f.Shine(0, 26, 52, Hue.Hex("b8ffd0"), .6f);
    }

    private static void Thrown(Figure f, int far) => f.Mark(c =>
    {
        for (var i = 0; i < 26; i++)
        {
            float
                t = Noise.Hash(i, 1, 4), way = (far * .5f) + (t * .6f), x = -40 - (way * 210),
                y = -150 - (MathF.Sin(way * 2.6f) * 60) + (way * way * 90) + ((Noise.Hash(i, 2, 4) - .5f) * 80 * way),
                r = 5 + (Noise.Hash(i, 3, 4) * 8);
            using var crystal = Shape.Poly(x - r, y, x, y - (r * 1.2f), x + r, y, x, y + (r * 1.2f)).Turned(Noise.Hash(i, 5, 4) * 90, x, y);
            c.Stroke(crystal, Hue.Line, 6);
            c.Fill(crystal, SKColors.White, Hue.Hex("a9d4f4"));
        }
    });

    /// <summary>A little always runs out.</summary>
    private static Motion Pours(this Motion motion, float power = 1)
    {
        var third = motion.Length / 3;
        for (var i = 0; i < 3; i++)
        {
            // Down is where the ground is, whatever the hand does: the grains hang on a tilted glass.
            float from = i * third, to = from + (third * .9f);
            string Keys(float start, float end) => (from > 0 ? $"0:{(start > .5f ? .1f : 0)} " : string.Empty)
                + FormattableString.Invariant($"{from:0.000}:{start} {to:0.000}:{end}");
            motion.Grow($"grain_{i}", Keys(1.1f * power, .1f)).Move($"grain_{i}", Keys(0, -50), Keys(0, -24));
        }

        return motion;
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Salts the sea. It had too little, she finds.
        new Motion("Idle", 2.4f, true)
            .Squash("body", "0:1 .6:.985 1.2:1 1.8:.985")
            .Turn("body", "0:-1.5 1.2:1.5")
            .Turn("head", "0:3 1:-4 1.8:2")
            .Turn("hat", "0:-2 1.2:3")
            .Turn("arm_L", "0:0 .15:-7 .3:0 .45:-7 .6:0 1.6:3")
            .Turn("shaker", "0:0 .15:-16 .3:0 .45:-16 .6:0")
            .Turn("arm_R", "0:0 1.2:-8")
            .Pours()
            .Show("eyes", (0, ""), (1.5f, "blink"), (1.7f, "")),
        new Motion("Run", .5f, true)
            .Move("body", null, "0:2 .12:-12 .25:2 .37:-12")
            .Turn("body", "0:-12 .25:-5")
            .Turn("head", "0:6 .25:0")
            .Turn("hat", "0:6 .25:-6")
            .Turn("arm_L", "0:24 .25:10")
            .Turn("arm_R", "0:-30 .25:20")
            .Pours(.8f)
            .When(.01f, "Footstep")
            .When(.26f, "Footstep"),
        // Turns her back on her guest, as the custom wants it.
        new Motion("Attack", 1.3f)
            .Size("body", "0:1 .12:1.04 .26:-1 .34:-1.02 .92:-1 1.08:1", "0:1 .14:.92 .28:1.04 .5:.93 .64:1.08! .8:1 1:.96 1.14:1.02 1.3:1")
            .Move("body", "0:0 .3:10 .66:-14! .9:-8 1.2:0", "0:0 .14:3 .2:-10 .3:0! .5:3 .64:-12! .76:0!")
            .Turn("arm_L", "0:0 .3:-10 .5:-34 .64:118! .8:128 .98:0")
            .Move("arm_L", null, "0:0 .5:0 .64:-20! .8:-16 .98:0")
            .Turn("shaker", "0:0 .3:70 .5:80 .64:40! .8:30 1:0")
            .Turn("head", "0:0 .3:8 .5:12 .64:-10! 1:0")
            .Turn("hat", "0:0 .26:-6 .5:6 .64:14! .8:6 1.1:0")
            .Turn("arm_R", "0:0 .5:30 .64:-20! 1:0")
            .Pours()
            .Show("salt", (0, ""), (.64f, "near"), (.76f, "far"), (.94f, ""))
            .Show("eyes", (0, ""), (.3f, "blink"), (1, ""), (1.04f, "fierce"), (1.24f, ""))
            .When(.46f, "AttackStart")
            .When(.66f, "AttackPoint"),
        new Motion("Casting", .9f, true)
            .Turn("arm_L", "0:56 .15:66 .3:56 .45:66 .6:56 .75:66")
            .Turn("shaker", "0:-30 .15:-44 .3:-30 .45:-44 .6:-30 .75:-44")
            .Turn("arm_R", "0:-60 .45:-70")
            .Turn("head", "0:6 .45:9")
            .Pours(1.4f)
            .Show("eyes", (0, "blink")),
        new Motion("Hit", .55f)
            .Turn("body", "0:0 .06:13! .26:-5 .55:0")
            .Move("body", "0:0 .06:16! .3:2 .55:0")
            .Squash("body", "0:1 .06:.86! .2:1.08 .4:.98 .55:1")
            .Turn("hat", "0:0 .08:20! .3:-8 .55:0")
            .Move("hat", null, "0:0 .08:-14 .3:5 .55:0")
            .Turn("arm_L", "0:0 .08:40! .55:0")
            .Turn("arm_R", "0:0 .08:-40! .55:0")
            .Pours()
            .Show("eyes", (0, "hurt"), (.42f, "")),
        // The hat is big enough for all of her.
        new Motion("Die", 1.7f)
            .Turn("body", "0:0 .08:14! .3:-5 .6:3 .8:0")
            .Squash("body", "0:1 .08:.9! .3:1.03 .9:.62! 1:.7 1.12:.66")
            .Move("hat", null, "0:0 .1:-20 .4:-14 .9:44! 1:38 1.12:44")
            .Turn("hat", "0:0 .1:18! .5:-8 .9:5! 1.1:2")
            .Turn("arm_L", "0:0 .1:50! .8:-40")
            .Turn("arm_R", "0:0 .1:-50! .8:20")
            .Grow("shaker", "0:1 .7:1 .9:.7")
            .Grow("float", "0:1 1.5:.8")
            .Grow("grain_0", "0:.1")
            .Grow("grain_1", "0:.1")
            .Grow("grain_2", "0:.1")
            .Show("eyes", (0, "hurt"), (.8f, "blink")),
        new Motion("Win", 1.5f)
            .Size("body", "0:1 .2:1 .32:-1 .44:1 .56:-1 .68:1 1.5:1", "0:1 .14:.86 .3:1.06 .7:.88! .84:1.04 1.5:1")
            .Move("body", null, "0:0 .14:4 .42:-34 .7:0! 1:0")
            .Turn("arm_L", "0:0 .3:50 .7:70 1.2:76 1.5:0")
            .Turn("arm_R", "0:0 .3:-70 1.2:-80 1.5:0")
            .Turn("hat", "0:0 .3:-8 .7:14! 1:-8 1.2:5 1.5:0")
            .Pours(1.3f)
            .Show("eyes", (0, ""), (.7f, "blink"), (1.3f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
