namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>It hails on him, wherever he goes. He is not angry; he has a headache.</summary>
internal static class HailBrute
{
    private static readonly Tone
        Fur = Tone.Of("cf4763", .42f), Far = Tone.Of("8a3362"), Skin = Tone.Of("f7b58c", .5f),
        Cloud = new(SKColors.White, Hue.Hex("b3b4ea"), Hue.Hex("4f4298")), Plaster = Winter.Cream;

    private static readonly SKColor Under = Hue.Hex("5548a8");

    /// <summary>Hailstones: where they fall, where they are at rest, and what stops them.</summary>
    private static readonly (float X, float Y, float Floor, float R)[] Stones =
        [
            (-112, -216, -190, 11), (-66, -250, -232, 9), (66, -240, -222, 10), (114, -196, -186, 12), (-152, -110, -12, 11),
            (154, -80, -12, 10), (14, -258, -250, 8),
        ];

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("cloud", 0, 2, .3f, .1f)
        .Does(Moves().Clearing("burst"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -36, 0);
        f.Point("foot_R", 50, 0);
        f.Hinge("body", 8, -48, () =>
        {
            Arm("R", 1, Far);
            Leg("R", 50, Far);
            Leg("L", -36, Fur);
            f.Part(
                "-68,-56 -100,-110 -110,-164 -80,-202 -20,-216 40,-214 86,-196 112,-156 122,-126! 106,-118 110,-90! 92,-84 90,-62! "
                    + "74,-52 30,-32 -30,-34",
                Fur, 15, c =>
                {
                    c.Spot("-56,-60 -66,-104 -40,-134 4,-138 46,-126 56,-86 34,-48 -20,-42", Skin.Base, 1.4f);
                    c.Stroke("-30,-106 -8,-98 4,-108", Skin.Shade.Fade(.7f), 3.4f);
                    c.Stroke("8,-108 26,-98 42,-108", Skin.Shade.Fade(.7f), 3.4f);
                    c.Dot(4, -60, 3.6f, 3, Skin.Shade);
                    c.Grain(
                        Far, "88,-176 98,-152", "78,-190 88,-172", "92,-130 94,-108", "80,-112 82,-90",
                        "-84,-170 -88,-148", "76,-74 70,-58");
                });
            f.Hinge("head", -12, -176, () => f.At(8, 0, 0, () => Head(f)));
            Arm("L", -1, Fur);
        });
        foreach (var (i, (x, y, _, r)) in Stones.Index())
        {
            f.Hinge($"stone_{i}", x, y, () => f.Part(
                Shape.Pebble(x, y, r, r, i + 1, .08f, 7), Winter.Ice, 3,
                c => c.Dot(x - (r * .3f), y - (r * .35f), r * .3f, SKColors.White)));
        }

        f.Hinge("body", 8, -48, () => f.Hinge("head", -12, -176, () => f.Hinge("cloud", 0, -310, () => Weather(f))));
        f.Hinge("air", -100, -150, () => f.Either(
            "burst", new(-520, -360, 60, 30), (string.Empty, () => { }), ("/near", () => Burst(f, 0)), ("/far", () => Burst(f, 1))));
        f.Point("HUD", 0, -385);
        f.Point("HealBorn", 0, -120);
        return f;

        void Leg(string side, float x, Tone tone) => f.Hinge("leg_" + side, x, -56, () =>
        {
            f.Part($"{x - 32},-70 {x - 34},-22 {x - 26},-12 {x + 28},-12 {x + 34},-24 {x + 32},-70", tone, 7);
            f.Part(
                $"{x - 48},1! {x - 46},-12 {x - 30},-20 {x + 18},-20 {x + 32},-12 {x + 32},1!", Skin, 5,
                c => c.Grain(Skin, $"{x - 34},-8 {x - 34},0", $"{x - 21},-9 {x - 21},0"));
            f.Point("sole_" + side, x, 0);
        });

        // He walks on his knuckles; it is less far to fall.
        void Arm(string side, int way, Tone tone)
        {
            var x = way < 0 ? -98 : 98;
            f.Hinge("arm_" + side, x, -172, () =>
            {
                f.Part(
                    $"{x - (way * 22)},-196 {x + (way * 12)},-206 {x + (way * 42)},-176 {x + (way * 56)},-120 {x + (way * 58)},-72! "
                        + $"{x + (way * 46)},-76 {x + (way * 40)},-58! {x + (way * 28)},-72 {x + (way * 16)},-56! {x + (way * 6)},-76 "
                        + $"{x - (way * 4)},-66! {x - (way * 2)},-110 {x - (way * 20)},-150",
                    tone, 11, c =>
                        c.Grain(
                            Far, $"{x + (way * 34)},-150 {x + (way * 42)},-118", $"{x + (way * 20)},-160 {x + (way * 26)},-132",
                            $"{x + (way * 22)},-104 {x + (way * 24)},-84"));
                f.Hinge("fist_" + side, x + (way * 28), -70, () =>
                {
                    var m = x + (way * 28);
                    f.Part(
                        $"{m - 26},-72 {m - 36},-44 {m - 34},-10 {m - 24},1! {m + 26},1! {m + 36},-12 {m + 36},-46 {m + 26},-72",
                        way < 0 ? Skin : Tone.Of("d08c86"), 8, c =>
                            c.Grain(Skin, $"{m - 16},-26 {m - 16},0", $"{m + 2},-28 {m + 2},0", $"{m + 19},-26 {m + 19},0"));
                });
                if (way < 0)
                {
                    f.At(x - 24, -158, 18, () => Strip(f, 1));
                }
            });
        }
    }

    private static void Strip(Figure f, float size) => f.At(0, 0, 0, () => f.Part(Shape.Box(new(-17, -6, 17, 6), 5), Plaster, 2, c =>
    {
        c.Spot("-6,-8! 6,-8! 6,8! -6,8!", Plaster.Shade.Fade(.35f));
        c.Dot(-11, 0, 1.3f, Plaster.Shade);
        c.Dot(11, 0, 1.3f, Plaster.Shade);
    }), size, size);

    private static void Head(Figure f)
    {
        f.Part(
            "-70,-150 -92,-158! -82,-172 -98,-184! -84,-194 -94,-210! -78,-216 -62,-238 -40,-247 -34,-258! -20,-250 -8,-262! 0,-249 "
                + "22,-242 44,-218 62,-212! 52,-196 66,-186! 52,-174 60,-160! 40,-150 -20,-136",
            Fur, 10);
        f.Part("-72,-178 -74,-206 -54,-222 -26,-214 4,-224 28,-208 30,-180 10,-166 -20,-160 -54,-164", Skin, 7);
        f.Part(
            "-80,-168 -70,-176 -22,-170 26,-176 36,-166 30,-140 4,-126 -30,-124 -64,-136", Skin, 8,
            c => c.Stroke("-34,-133 -22,-130 -10,-133", Skin.Shade, 3));
        f.Mark(c => c.Stroke("-72,-162 -48,-168 -18,-166 10,-169 26,-163", Hue.Line, 4.4f), new(-80, -176, 34, -156));
        f.Part("-62,-164! -57,-184! -47,-166!", Winter.Cream, 2);
        f.Part("2,-166! 11,-187! 17,-165!", Winter.Cream, 2);
        f.Part("-38,-184 -28,-194 -14,-190 -10,-180 -22,-174 -36,-176", Far, 4, c => c.Dot(-28, -188, 4, 2.4f, Skin.Light.Fade(.7f)));
        f.Gaze(Skin, Hue.Hex("3f9fd8"), .22f, .42f, (-50, -200, 10, 11), (4, -201, 11.5f, 13));
        f.At(34, -196, 74, () => Strip(f, .9f));
    }

    /// <summary>It has followed him since he was small.</summary>
    private static void Weather(Figure f)
    {
        f.Part(
            "-112,-286 -126,-300 -112,-322 -88,-324 -78,-346 -48,-356 -24,-344 -4,-364 32,-366 54,-346 82,-350 104,-330 102,-314 "
                + "124,-304 128,-284 108,-272 88,-278 72,-264 46,-270 28,-258 4,-266 -16,-258 -38,-268 -60,-260 -80,-274 -98,-270",
            Cloud, 12, c =>
            {
                c.Spot("-140,-292 -96,-292 -60,-284 -20,-290 20,-282 60,-292 100,-290 140,-296 140,-240 -140,-240", Under.Fade(.95f), 6);
                c.Stroke("-92,-304 -76,-320 -54,-316 -46,-302", Under, 4);
                c.Stroke("-14,-318 6,-336 32,-330 40,-314", Under, 4);
                c.Stroke("62,-302 80,-314 96,-304", Under, 4);
                c.Spot("-92,-314 -72,-338 -48,-348 -52,-334 -70,-326 -82,-312", SKColors.White.Fade(.9f), 2);
                c.Spot("-2,-350 26,-358 48,-340 24,-346 4,-338", SKColors.White.Fade(.9f), 2);
            });
        f.Hinge("bolt", 60, -300, () =>
        {
            f.Part("70,-326! 46,-296! 60,-296! 48,-270! 82,-306! 67,-306! 80,-326!", Tone.Of("ffd24a", .8f), 3);
            f.Shine(64, -300, 70, Hue.Amber, .5f);
        });
    }

    private static void Burst(Figure f, int far) => f.Mark(c =>
    {
        for (var i = 0; i < 22; i++)
        {
            float way = Noise.Hash(i, 1, 8), high = Noise.Hash(i, 2, 8), r = 9 + (11 * Noise.Hash(i, 3, 8));
            var reach = (30 + (way * 150)) * (.6f + (far * .9f));
            var x = -140 - reach;
            var y = MathF.Min(-r, -160 + (reach * .45f) + ((high - .5f) * reach * 1.1f));
            c.Stroke($"{x + (r * 1.4f)},{y - (r * .7f)} {x + (r * 3.4f)},{y - (r * 1.8f)}", SKColors.White.Fade(.6f), r * .5f);
            c.Fill(Shape.Pebble(x, y, r + 2.8f, r + 2.8f, i, .08f, 7), Hue.Line);
            c.Fill(Shape.Pebble(x, y, r, r, i, .08f, 7), Winter.Ice.Base);
            c.Dot(x - (r * .25f), y - (r * .3f), r * .42f, SKColors.White);
        }
    });

    /// <summary>Each stone falls, jumps once off what it meets, and is gone.</summary>
    private static Motion Hails(this Motion motion, float length)
    {
        var rounds = Math.Max(1, (int)(length / .7f));
        for (var i = 0; i < Stones.Length; i++)
        {
            var (x, y, floor, _) = Stones[i];
            float top = -276 - y, foot = floor - y, aside = x < 0 ? -1 : 1, fall = foot - top > 140 ? .32f : .18f;
            string ways = string.Empty, heights = string.Empty, sizes = string.Empty;
            for (var round = 0; round < rounds; round++)
            {
                var from = length * round / rounds;
                var start = from + .02f + (((length / rounds) - fall - .34f) * (((i * .381f) + (round * .23f)) % 1));
                var hit = start + fall;
                ways += FormattableString.Invariant($"{from}:0 {hit}:0 {hit + .28f}:{aside * 30} {hit + .3f}:0 ");
                heights += FormattableString.Invariant(
                    $"{from}:{top} {start}:{top} {hit}:{foot}! {hit + .12f}:{foot - 26} {hit + .28f}:{foot + 10} {hit + .3f}:{top} ");
                sizes += FormattableString.Invariant($"{from}:.01 {start}:.01 {start + .05f}:1 {hit + .16f}:1 {hit + .28f}:.01 ");
            }

            motion.Move($"stone_{i}", ways, heights).Grow($"stone_{i}", sizes);
        }

        return motion;
    }

    private static Motion Dry(this Motion motion)
    {
        for (var i = 0; i < Stones.Length; i++)
        {
            motion.Move($"stone_{i}", null, FormattableString.Invariant($"0:{-250 - Stones[i].Y}")).Grow($"stone_{i}", "0:.01");
        }

        return motion;
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Tock. He waits for the next one. Tock.
        new Motion("Idle", 3, true)
            .Squash("body", "0:1 .7:.985 1.5:1.012 2.2:.985")
            .Turn("head", "0:0 .5:0 .56:-5! .8:2 1.5:4 1.9:4 1.96:-4! 2.2:0")
            .Move("head", null, "0:0 .5:-2 .56:7! .8:0 1.9:-2 1.96:7! 2.3:0")
            .Turn("arm_L", "0:0 .7:2 1.5:-1 2.2:2")
            .Turn("arm_R", "0:0 .7:-2 1.5:1 2.2:-2")
            .Grow("cloud", "0:1 .75:1.03 1.5:.985 2.2:1.03")
            .Move("cloud", "0:-5 1.5:5", "0:0 .75:-5 1.5:0 2.2:-5")
            .Grow("bolt", "0:.01 1.2:.01 1.26:1.2! 1.34:.5 1.4:1.1! 1.56:.01")
            .Hails(3)
            .Show("eyes", (0, ""), (.54f, "hurt"), (.72f, ""), (1.94f, "hurt"), (2.12f, "")),
        new Motion("Run", .72f, true) { Stands = false }
            .Move("body", null, "0:0 .18:-26 .36:0! .5:-8")
            .Turn("body", "0:-10 .18:4 .36:-4 .54:-14")
            .Turn("arm_L", "0:26 .18:46 .36:-6 .54:-24")
            .Turn("arm_R", "0:20 .18:40 .36:-2 .54:-20")
            .Turn("leg_L", "0:-30 .18:-10 .36:30 .54:10")
            .Turn("leg_R", "0:-24 .2:-4 .38:34 .56:10")
            .Turn("head", "0:10 .2:-4 .36:4 .54:14")
            .Move("cloud", "0:14 .2:24 .5:18", "0:-4 .2:8 .36:-12 .54:0")
            .Grow("bolt", "0:.01")
            .Hails(.72f)
            .When(.02f, "Footstep")
            .When(.36f, "Footstep"),
        // Takes the weather in both hands and wrings it out.
        new Motion("Attack", 1.35f)
            .Turn("arm_L", "0:0 .3:160 .42:176 .5:172 .66:84! .85:76 1.35:0")
            .Turn("fist_L", "0:0 .3:20 .5:40 .66:0 1.35:0")
            .Turn("arm_R", "0:0 .3:-160 .42:-176 .5:-172 .66:-200! .85:-192 1.2:-40 1.35:0")
            .Turn("body", "0:0 .3:4 .5:10 .66:-13! .88:-9 1.35:0")
            .Move("body", "0:0 .5:16 .66:-34! .9:-28 1.35:0", "0:0 .3:-6 .5:6 .66:8! 1.35:0")
            .Size("cloud", "0:1 .3:1.04 .42:.72 .52:.64 .66:1.16! .9:.9 1.35:1", "0:1 .3:1.06 .42:1.12 .52:1.16 .66:.84! .9:.9 1.35:1")
            .Turn("cloud", "0:0 .5:12 .66:-34! .9:-24 1.35:0")
            .Move("cloud", "0:0 .5:8 .66:-44! .9:-34 1.35:0", "0:0 .5:-4 .66:16! 1.35:0")
            .Turn("head", "0:0 .5:9 .66:-8! 1.35:0")
            .Grow("bolt", "0:.01 .44:.01 .5:1.5! .58:.4 .66:1.8! .84:.01")
            .Dry()
            .Show("burst", (0, ""), (.64f, "near"), (.72f, "far"), (.9f, ""))
            .Show("eyes", (0, "fierce"), (1.05f, ""))
            .When(.5f, "AttackStart")
            .When(.66f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Turn("arm_L", "0:120 .5:130")
            .Turn("arm_R", "0:-120 .5:-130")
            .Grow("cloud", "0:1.06 .25:1.14 .5:1.06 .75:1.14")
            .Grow("bolt", "0:1 .12:1.4 .25:.5 .5:1.2 .62:.4 .8:1.4")
            .Move("body", null, "0:0 .5:4")
            .Hails(1)
            .Show("eyes", (0, "blink")),
        // Jumps, and every stone comes down at once.
        new Motion("Skill_01", 1.5f) { Stands = false }
            .Move("root", null, "0:0 .3:0 .54:-90 .7:0! 1.5:0")
            .Squash("body", "0:1 .28:.84 .46:1.08 .71:.78! .9:1.04 1.1:1")
            .Turn("arm_L", "0:0 .28:-10 .5:140 .7:-4! 1.5:0")
            .Turn("arm_R", "0:0 .28:10 .5:-140 .7:4! 1.5:0")
            .Turn("leg_L", "0:0 .3:0 .5:24 .7:0")
            .Turn("leg_R", "0:0 .3:0 .5:-24 .7:0")
            .Move("cloud", null, "0:0 .54:24 .74:-40 .95:0!")
            .Grow("cloud", "0:1 .5:.9 .74:1.2! 1.1:1")
            .Grow("bolt", "0:.01 .5:.01 .56:1.4 .7:2! .9:.01")
            .Hails(1.5f)
            .Show("burst", (0, ""), (.7f, "near"), (.78f, "far"), (.96f, ""))
            .Show("eyes", (0, "fierce"), (1.2f, ""))
            .When(.54f, "AttackStart")
            .When(.7f, "AttackPoint"),
        new Motion("Hit", .55f)
            .Move("body", "0:0 .06:13! .3:-3 .55:0")
            .Turn("body", "0:0 .06:5! .3:-2 .55:0")
            .Turn("head", "0:0 .06:12! .28:-5 .55:0")
            .Move("cloud", "0:0 .08:-14! .3:6 .55:0")
            .Turn("arm_L", "0:0 .1:20! .55:0")
            .Grow("bolt", "0:.01 .06:1.2! .2:.01")
            .Dry()
            .Show("eyes", (0, "hurt"), (.42f, "")),
        // It stops. He sits down, takes the cloud in his arms, and sleeps on it.
        new Motion("Die", 2.4f) { Stands = false }
            .Move("body", "0:0 .12:12! .6:6 1.2:4", "0:0 .12:0 .6:16! .68:11 .76:16 2.4:16")
            .Turn("body", "0:0 .12:5! .6:-2 1.2:0")
            .Turn("leg_L", "0:0 .6:46")
            .Turn("leg_R", "0:0 .6:-46")
            .Size("leg_L", null, "0:1 .6:.8")
            .Size("leg_R", null, "0:1 .6:.8")
            .Turn("arm_L", "0:0 .6:14 .9:120 1.2:110 1.7:-16")
            .Turn("arm_R", "0:0 .6:-14 .9:-120 1.2:-110 1.7:16")
            .Turn("head", "0:0 .12:12! .6:-6 1.2:4 1.8:-9")
            .Move("head", null, "0:0 1.3:0 1.9:12")
            .Move("cloud", null, "0:0 .9:-8 1.2:0 1.7:186! 1.8:180 1.9:186")
            .Size("cloud", "0:1 1.1:1 1.7:.7", "0:1 1.1:1 1.7:.6")
            .Turn("cloud", "0:0 1.8:9")
            .Grow("bolt", "0:.01").Dry().Show("eyes", (0, "hurt"), (.7f, ""), (1.7f, "blink")),
        new Motion("Win", 1.6f)
            .Turn("arm_L", "0:0 .2:40 .3:-16! .42:40 .52:-16! .64:40 .74:-16! 1:90 1.3:80 1.6:0")
            .Turn("fist_L", "0:0 .2:60 .3:70! .74:70 1:0")
            .Turn("arm_R", "0:0 .3:-40 .41:16! .52:-40 .63:16! .74:-40 1:-90 1.3:-80 1.6:0")
            .Squash("body", "0:1 .3:.96! .36:1.02 .52:.96! .58:1.02 .74:.96! .9:1.04 1.6:1")
            .Turn("head", "0:0 .9:0 1.1:9 1.4:7 1.6:0")
            .Grow("bolt", "0:.01 .9:.01 1:1.6! 1.2:.6 1.26:1.4! 1.45:.01").Hails(1.6f).Show("eyes", (0, ""), (1, "blink"), (1.4f, "")),
        Habits.Appear().Grow("bolt", "0:.01").Dry(),
        Habits.Disappear().Grow("bolt", "0:.01").Dry(),
    ];
}
