namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>It sings so sadly that the same small cloud has come to every evening.</summary>
internal static class RainSinger
{
    private static readonly Tone
        Skin = Tone.Of("3f7fe0"), Far = Tone.Of("3159ae"), Throat = Tone.Of("ffd76a", .6f), Toe = Tone.Of("ff8a4f"),
        Bow = Tone.Of("e2455c");
    private static readonly Tone
        Fair = new(SKColors.White, Hue.Hex("efeaff"), Hue.Hex("a08fd6")),
        Dark = new(Hue.Hex("a99fe0"), Hue.Hex("6f62ad"), Hue.Hex("3c2f74")), Drop = Tone.Of("7fd6ff", .7f, .6f);

    private static readonly float[] Drops = [-46, 50, -16, 24];

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("throat", 180, 2.4f, .14f, .3f).Follows("arm_L", -90, 3.4f, .4f, .2f)
        .Does(Moves().Clearing("rain").Clearing("sky").Clearing("mouth"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Turn("cloud", 2, -196, () =>
        {
            for (var i = 0; i < Drops.Length; i++)
            {
                f.Turn(
                    $"drop_{i}", Drops[i], 16,
                    () => f.Part("0,-12! -6,1 -5,8 0,11 5,8 6,1", Drop, 2, c => c.Dot(-2, 4, 1.5f, 3, SKColors.White)));
            }

            f.Either("rain", new(-66, 6, 66, 206), (string.Empty, () => { }), ("/pour", () => Pour(f, 0)), ("/more", () => Pour(f, 9)));
        });
        f.Hinge("hop", 0, 0, () =>
        {
            Leg("R", 1);
            f.Hinge("body", 0, -14, () =>
            {
                f.Hinge("arm_R", 36, -64, () =>
                {
                    f.Limb("32,-66,15 58,-52,12 50,-30,11 26,-32,10", Far, 3);
                    Fingers(20, -34, -90);
                });
                f.Part("-40,-12 -46,-40 -36,-76 0,-90 36,-76 46,-40 42,-12 0,-4", Skin, 9, c =>
                {
                    c.Dot(-8, -24, 30, 30, Hue.Hex("cfe8ff"), 1.5f);
                    c.Dot(32, -54, 5, 6, Far.Base);
                    c.Dot(37, -36, 4, 4.6f, Far.Base);
                });
                f.Turn("head", 0, -78, () => Head(f));
                f.Turn("throat", -6, -64, () => f.Part("-33,-5 -36,9 -22,25 0,30 22,24 35,8 32,-5 0,-11", Throat, 8, c =>
                {
                    c.Stroke("-20,14 0,21 18,14", Throat.Shade.Fade(.45f), 2.4f);
                    c.Dot(-17, 4, 6, 4, SKColors.White.Fade(.75f), 1.5f);
                }));

                // He dressed for it.
                f.Turn("head", 0, -78, () => f.Turn("bow", -6, 15, () =>
                {
                    f.Part("-4,0 -22,-10! -25,0 -22,10! -4,2", Bow, 3);
                    f.Part("4,0 22,-10! 25,0 22,10! 4,2", Bow, 3);
                    f.Part(Shape.Oval(0, 0, 6.4f, 6.4f), Bow, 3);
                }));
                f.Hinge("arm_L", -36, -60, () =>
                {
                    f.Limb("-30,-60,16 -56,-56,13 -78,-74,11", Skin, 3);
                    Fingers(-82, -80, -42);
                });
            });
            Leg("L", -1);
        });

        // In front of everything that it rains on
        f.Turn("cloud", 2, -196, () => f.Either(
            "sky", new(-84, -48, 84, 34),
            (string.Empty, () => Cloud(f, Fair)),
            ("/dark", () => Cloud(f, Dark))));
        f.Point("HUD", 0, -270);
        f.Point("HealBorn", 0, -70);
        return f;

        void Leg(string side, int way) => f.Hinge("leg_" + side, way * 36, -24, () =>
        {
            var tone = way < 0 ? Skin : Far;
            f.Part(
                $"{way * 22},-14 {way * 26},-40 {way * 46},-50 {way * 64},-36 {way * 62},-12 {way * 44},-2", tone, 6,
                c => c.Dot(way * 48, -36, 5, 4, (way < 0 ? Far : Skin).Base));
            f.Part($"{(way * 40) - 30},1! {(way * 40) - 32},-6 {(way * 40) - 20},-12 {(way * 40) + 10},-12 {(way * 40) + 24},1!", tone, 3);
            foreach (var toe in (float[])[-28, -14, 0])
            {
                f.Part(Shape.Oval((way * 40) + toe, -4, 7, 6), Toe, 2);
            }
        });

        void Fingers(float x, float y, float turn) => f.At(x, y, turn, () =>
        {
            foreach (var (dx, dy) in ((float, float)[])[(-9, -4), (0, -10), (9, -4)])
            {
                f.Limb($"0,4,6 {dx},{dy},5", Skin, 1);
                f.Part(Shape.Circle(dx, dy, 5), Toe, 2);
            }
        });
    }

    private static void Head(Figure f)
    {
        f.Part("-56,-6 -52,-24 -46,-46 -30,-54 -16,-42 0,-38 16,-42 30,-54 46,-46 52,-24 54,-6 40,10 0,16 -42,10", Skin, 9, c =>
        {
            c.Dot(40, -16, 5, 4.4f, Far.Base);
            c.Dot(31, -8, 3.4f, 3, Far.Base);
            c.Dot(3, -28, 4, 3, Far.Base);
        });
        f.Eyes(Skin, Hue.Hex("ffe47a"), (-32, -34, 11, 11), (29, -34, 12, 12));
        f.Either(
            "mouth", new(-60, -24, 52, 34),
            (string.Empty, () => f.Mark(c =>
            {
                c.Stroke("-50,-5 -38,1 -8,-5 24,1 42,-6", Hue.Line, 3.6f);
                c.Dot(-44, -10, 7, 4.6f, Hue.Hex("ff9fc0").Fade(.65f), 1.6f);
                c.Dot(36, -11, 7, 4.6f, Hue.Hex("ff9fc0").Fade(.65f), 1.6f);
            })),
            ("/sing", () => f.Part(
                "-48,-12 -24,-21 -6,-20 16,-21 38,-13 34,6 14,16 -18,16 -42,5",
                new(Hue.Hex("8a3050"), Hue.Hex("5c1c40"), Hue.Hex("38102e")), 5, c =>
                {
                    c.Dot(-6, 15, 22, 12, Hue.Hex("ff7f8f"), 1);
                    c.Stroke("-6,5 -6,16", Hue.Hex("d84f6c"), 3);
                })));
    }

    private static void Cloud(Figure f, Tone tone) => f.Part(
        "-66,20 -78,6 -70,-10 -54,-14 -46,-32 -22,-38 -6,-30 14,-42 40,-34 48,-16 68,-12 78,6 66,20 40,25 18,20 -4,26 -30,20 -48,25",
        tone, 12, c =>
        {
            c.Stroke("-44,-2 -34,-13 -20,-10", tone.Shade.Fade(.5f), 3.4f);
            c.Stroke("12,-6 26,-17 40,-8", tone.Shade.Fade(.5f), 3.4f);
            c.Stroke("-10,10 0,3 12,8", tone.Shade.Fade(.4f), 3);
        });

    private static void Pour(Figure f, int seed) => f.Mark(c =>
    {
        for (var i = 0; i < 20; i++)
        {
            float x = -57 + (i * 6), y = 26 + ((((i * 7) + seed) % 20) * 7.2f), length = 20 + (Noise.Hash(i, seed, 6) * 18);
            c.Stroke($"{x + 3},{y} {x},{y + length}", Hue.Hex("2a4fa8"), 5.6f);
            c.Stroke($"{x + 3},{y} {x},{y + length}", i % 3 == 0 ? SKColors.White : Hue.Hex("a6e4ff"), 2.8f);
        }

        for (var i = 0; i < 5; i++)
        {
            float x = -50 + (i * 24) + seed, y = 190 + (i % 2 * 7);
            c.Dot(x, y + 3, 11, 4, Hue.Hex("2a4fa8"));
            c.Dot(x, y + 2.4f, 8.6f, 2.4f, SKColors.White);
            c.Dot(x - 9, y - 7, 3.4f, Hue.Hex("2a4fa8"));
            c.Dot(x - 9, y - 7, 2, SKColors.White);
            c.Dot(x + 8, y - 9, 3.4f, Hue.Hex("2a4fa8"));
            c.Dot(x + 8, y - 9, 2, SKColors.White);
        }
    });

    /// <summary>It never quite stops.</summary>
    private static Motion Rain(this Motion motion, float length)
    {
        for (var i = 0; i < Drops.Length; i++)
        {
            // What falls on the singer ends there.
            float at = length * (.04f + (.23f * i)), end = at + .36f, down = i < 2 ? 176 : 60;
            FormattableString
                fall = $"0:0 {at}:0 {end}:{down}! {end + .01f}:0 {length}:0",
                size = $"0:0 {at - .03f}:.4 {at + .06f}:1 {end - .01f}:1 {end}:0 {length}:0";
            motion.Move($"drop_{i}", null, FormattableString.Invariant(fall)).Grow($"drop_{i}", FormattableString.Invariant(size));
        }

        return motion;
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Hums. Waits for the applause. Hums.
        new Motion("Idle", 2.6f, true)
            .Grow("throat", "0:.9 .4:1.22 .8:.92 1.2:1.26 1.6:.9")
            .Squash("body", "0:1 .4:1.02 .8:.985 1.2:1.025 1.6:1")
            .Turn("head", "0:-3 .6:4 1.3:-5 2:2")
            .Turn("arm_L", "0:0 .8:-14 1.5:10")
            .Move("cloud", "0:-5 1.3:6", "0:0 .65:-5 1.3:0 1.95:-5")
            .Rain(2.6f).Show("eyes", (0, ""), (1f, "blink"), (2.2f, "")),
        new Motion("Run", .7f, true)
            .Move("hop", null, "0:0 .1:0 .32:-48 .54:0!")
            .Turn("hop", "0:2 .14:14 .44:-12 .56:0")
            .Squash("body", "0:.86 .1:.82 .22:1.12 .44:1.04 .58:.78!")
            .Turn("leg_L", "0:0 .1:0 .22:-54 .44:-10 .54:0")
            .Turn("leg_R", "0:0 .1:0 .22:-66 .44:-20 .54:0")
            .Move("cloud", "0:12 .35:16", "0:0 .4:-14")
            .Rain(.7f)
            .When(.54f, "Footstep"),
        // Takes a breath. All of it. The cloud knows what comes now.
        new Motion("Attack", 1.6f)
            .Grow("throat", "0:1 .2:.8 .5:2.1 .58:2.2 .7:1! .8:1.3 .9:1 1:1.3 1.2:1 1.6:1")
            .Squash("body", "0:1 .2:.93 .5:1.1 .58:1.12 .68:.9! .8:1.04 1.6:1")
            .Turn("body", "0:0 .5:8 .58:9 .7:-9! 1.1:-7 1.6:0")
            .Turn("head", "0:0 .2:8 .5:10 .7:-12! 1.1:-10 1.6:0")
            .Turn("arm_L", "0:0 .2:-30 .5:-50 .7:46! 1.1:40 1.6:0")
            .Turn("arm_R", "0:0 .5:20 .7:-50! 1.1:-44 1.6:0")
            .Move("cloud", "0:0 .4:14 .5:8 .68:-196! 1.15:-200 1.6:0", "0:0 .4:-14 .56:-26 .7:8! .8:0 1.15:0 1.35:-24 1.6:0")
            .Squash("cloud", "0:1 .46:1.14 .58:.86 .7:.8! .8:1.04 .92:1 1.6:1")
            .Show("sky", (0, ""), (.4f, "dark"), (1.2f, ""))
            .Show("rain", (0, ""), (.7f, "pour"), (.78f, "more"), (.86f, "pour"), (.94f, "more"), (1.02f, "pour"), (1.1f, ""))
            .Show("mouth", (0, ""), (.62f, "sing"), (1.14f, ""))
            .Show("eyes", (0, ""), (.2f, "blink"), (1.2f, ""))
            .When(.5f, "AttackStart")
            .When(.7f, "AttackPoint"),
        new Motion("Casting", .5f, true)
            .Grow("throat", "0:1.3 .25:1.6")
            .Turn("head", "0:8 .25:11")
            .Turn("arm_L", "0:40 .25:46")
            .Turn("arm_R", "0:-20")
            .Show("mouth", (0, "sing"))
            .Show("sky", (0, "dark"))
            .Show("eyes", (0, "blink")),
        Habits.Hit()
            .Grow("throat", "0:1 .06:.5! .3:1.2 .5:1")
            .Turn("arm_L", "0:0 .06:50! .5:0")
            .Move("cloud", "0:0 .14:12 .5:0", "0:0 .1:-16! .5:0")
            .Show("mouth", (0, "sing"), (.24f, "")),
        // The last aria goes on for a while. The cloud covers him up.
        new Motion("Die", 2)
            .Turn("body", "0:0 .08:12! .4:-6 .6:-2 1:34! 1.12:28 1.24:32")
            .Squash("body", "0:1 .5:1.06 1:.8! 1.12:.88 1.3:.84")
            .Grow("throat", "0:1 .45:1.8 .9:1.3 1:.6! 1.4:.7")
            .Turn("head", "0:0 .08:16! .45:-12 1:20! 1.2:16")
            .Turn("arm_L", "0:0 .45:50 .85:40 1:-50! 1.2:-40")
            .Turn("arm_R", "0:0 .45:-40 1:20")
            .Move("cloud", "0:0 .9:0 1.7:26", "0:0 .5:-10 .9:-6 1.7:112! 1.8:106 1.9:110")
            .Squash("cloud", "0:1 1.5:1 1.72:.84! 1.86:1")
            .Show("mouth", (0, "sing"), (.96f, ""))
            .Show("eyes", (0, "hurt"), (.3f, "blink")),
        // Bows to the left, bows to the right, and has tears in his eyes, or it is raining.
        new Motion("Win", 1.7f)
            .Turn("body", "0:0 .4:-24 .6:-24 .85:0 1.15:22 1.35:22 1.7:0")
            .Turn("head", "0:0 .4:-10 .85:6 1.15:10 1.7:0")
            .Turn("arm_L", "0:0 .4:-60 .6:-60 .85:40 1.15:50 1.7:0")
            .Turn("arm_R", "0:0 .4:0 .85:-40 1.35:10 1.7:0")
            .Move("cloud", "0:0 .4:-30 .85:0 1.15:30 1.7:0")
            .Grow("throat", "0:1 .85:1.4 1.7:1")
            .Rain(1.7f)
            .Show("eyes", (0, "blink"), (1.5f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
