namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>A stag of clear glass, who carries the lights of a ballroom that nobody visits any more.</summary>
internal static class GlassStag
{
    private static readonly Tone
        Glass = new(Hue.Hex("ffffff"), Hue.Hex("bdeef4"), Hue.Hex("3a62cc")),
        Far = new(Hue.Hex("d4f4fa"), Hue.Hex("7fc4e2"), Hue.Hex("3c559c"));
    private static readonly Tone
        Brass = Creature.Brass, Wax = Tone.Of("fbf0dc", .6f), Drop = new(SKColors.White, Hue.Hex("b9c4ff"), Hue.Hex("6a4fc0"));

    private const string Body = "-50,-120 -44,-146 -18,-156 24,-148 62,-154 90,-138 92,-112 74,-92 34,-90 -8,-82 -40,-92";
    private const string
        Neck = "-20,14 -26,-16 -34,-46 -36,-72 -10,-76 0,-50 18,-26 30,-2 12,20",
        Skull = "-56,18 -58,6 -40,-6 -22,-20 0,-26 18,-18 24,0 14,16 -8,22 -34,28 -50,28";

    private static readonly string[] Legs = ["FR", "BR", "FL", "BL"];

    /// <summary>Where candles stand on the antlers, and where drops hang from them; seen from the brow.</summary>
    private static readonly (float X, float Y)[]
        Candles = [(-78, -50), (-52, -88), (-16, -66), (30, -68), (66, -90), (94, -50)],
        Drops = [(-60, -36), (-34, -50), (46, -50), (76, -36)];

    public static Rig Create(string name)
    {
        var rig = Legs.Aggregate(new Rig(Draw(name)), (all, leg) => all.Stands("leg_" + leg, "foot_" + leg, "sole_" + leg))
            .Follows("tail", 70, 3, .2f, .8f)
            .Follows("ear", 60, 4, .24f, .6f)
            .Follows("antlers", 0, 5, .3f, .015f);
        for (var i = 0; i < Candles.Length; i++)
        {
            rig.Follows($"flame_{i}", 0, 3 + (i * .2f), .3f, 1.4f);
        }

        for (var i = 0; i < Drops.Length; i++)
        {
            rig.Follows($"drop_{i}", 180, 2 + (i * .2f), .08f, 1.1f);
        }

        return rig.Does(Moves());
    }

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_FR", -18, -2);
        f.Point("foot_BR", 88, -2);
        f.Point("foot_FL", -48, -2);
        f.Point("foot_BL", 58, -2);
        f.Hinge("body", 20, -90, () =>
        {
            f.Hinge("tail", 88, -132, () => f.Part("78,-136 92,-152 108,-148! 106,-132 96,-118 82,-120", Glass, 4));
            Leg("FR", "-18,-100,28 -12,-52,11 -18,-6,9", -16, -18, Far);
            Leg("BR", "74,-104,34 92,-54,12 88,-6,9", 76, 88, Far);
            f.Part(Body, Glass, 10, Depths);
            f.Shine(8, -120, 52, Hue.Amber, .5f);
            Leg("FL", "-36,-104,32 -44,-54,12 -48,-6,10", -38, -48, Glass);
            Leg("BL", "66,-110,42 68,-54,13 58,-6,10", 66, 58, Glass);
            f.Turn("neck", -34, -128, () =>
            {
                f.Part(Neck, Glass, 8, c =>
                {
                    Thick(c, Neck, 12);
                    c.Stroke("-22,-8 -28,-42 -28,-66", SKColors.White.Fade(.8f), 3.4f);
                    c.Stroke("-4,12 -10,-24 -14,-60", Hue.Hex("d6f6ff").Fade(.8f), 2.4f);
                });
                f.Part("-31,-56 -20,-50 -4,-56 -2,-48 -19,-41 -32,-47", Brass, 2);
                f.Turn("head", -22, -74, () => f.At(0, 0, 0, () => Head(f), .9f, .9f));
            });
        });
        f.Point("HUD", 0, -325);
        f.Point("HealBorn", 10, -110);
        return f;

        void Leg(string side, Points bone, float x, float sole, Tone tone) => f.Hinge("leg_" + side, x, -104, () =>
        {
            f.Limb(bone, tone, 4, c =>
            {
                c.Spot($"{sole - 30},-14! {sole + 30},-14! {sole + 30},10! {sole - 30},10!", Brass.Base);
                c.Spot($"{sole - 30},-14! {sole + 30},-14! {sole + 30},-10! {sole - 30},-10!", Brass.Shade);
                c.Stroke($"{x - 6},-94 {(x + sole) / 2 - 4},-54 {sole - 2},-22", SKColors.White.Fade(.75f), 2.4f);
            });
            f.Point("sole_" + side, sole, -2);
        });
    }

    /// <summary>What one sees through the glass: a small sun, and the colours that it makes on the way out.</summary>
    private static void Depths(SKCanvas c)
    {
        Thick(c, Body, 15);
        c.Spot("-60,-100 -20,-104 30,-106 100,-116! 100,-70! -60,-70!", Hue.Hex("cdf6e4").Fade(.7f), 4);
        SKColor[] light =
            [Hue.Hex("ff7f8a"), Hue.Hex("ffb85a"), Hue.Hex("fff07a"), Hue.Hex("7fe8a0"), Hue.Hex("7fa8ff"), Hue.Hex("c58aff")];
        for (var i = 0; i < light.Length; i++)
        {
            c.Stroke($"{12 + i},{-121 + i * .5f} {50 + i * 1.4f},{-130 + i * 4.4f} {96 + i},{-146 + i * 8}", light[i].Fade(.55f), 4.6f);
        }

        c.Dot(8, -120, 15, Hue.Hex("ffd978"), 4);
        c.Dot(8, -120, 9, Hue.Hex("fffbe0"), 2);
        c.Stroke("-40,-128 -32,-144 -14,-149 14,-144", SKColors.White, 4);
        c.Dot(26, -142, 3, 2.4f, SKColors.White);
        c.Stroke("58,-146 74,-142 82,-132", SKColors.White.Fade(.85f), 3.4f);
    }

    /// <summary>Glass is darkest where one looks along its wall.</summary>
    private static void Thick(SKCanvas c, string outline, float wall) =>
        c.Stroke(Shape.Cut(outline), Hue.Hex("3f9fe0").Fade(.55f), wall, 2.4f);

    private static void Head(Figure f)
    {
        f.Turn("antlers", 4, -20, () =>
        {
            for (var i = 0; i < Drops.Length; i++)
            {
                var (x, y) = Drops[i];
                f.Turn(
                    $"drop_{i}", x, y,
                    () => f.Part("-2,-2 -2,8 -8,20 0,34! 8,20 2,8 2,-2", Drop, 3, c => c.Dot(-2, 19, 2, 3, SKColors.White)));
            }

            f.Limb("-40,-32,8 -62,-34,7 -78,-46,5", Brass, 3);
            f.Limb("-18,-30,7 -16,-44,6 -16,-62,5", Brass, 3);
            f.Limb("-4,2,13 -28,-22,11 -50,-48,9 -52,-84,5", Brass, 4);
            f.Limb("54,-32,8 78,-34,7 94,-46,5", Brass, 3);
            f.Limb("34,-30,7 31,-44,6 30,-64,5", Brass, 3);
            f.Limb("12,2,13 40,-22,11 64,-48,9 66,-86,5", Brass, 4);
            for (var i = 0; i < Candles.Length; i++)
            {
                var (x, y) = Candles[i];
                f.Turn($"flame_{i}", x, y - 15, () =>
                {
                    f.Part("0,2 -7,-6 -5,-15 1,-26! 6,-15 7,-6", Tone.Of("ffb13a", .9f, .5f), 2, c => c.Dot(0, -6, 3, 5, Hue.Cream, 1));
                    f.Shine(0, -8, 30, Hue.Amber, .6f);
                });
                f.At(x, y, 0, () =>
                {
                    f.Part(Shape.Box(new(-5, -15, 5, 2), 2), Wax, 2);
                    f.Part("-10,-1! -7,6 0,8 7,6 10,-1! 0,1", Brass, 2);
                });
            }
        });
        f.Turn("ear", 16, -14, () => f.Part(
            "-6,4 4,-10 28,-18 42,-12! 30,4 8,10", Glass, 4, c => c.Spot("6,0 18,-10 34,-11! 22,1", Hue.Hex("f5b8d0").Fade(.8f))));
        f.Part(Skull, Glass, 7, c =>
        {
            Thick(c, Skull, 9);
            c.Spot("-70,0! -50,2 -46,16 -50,34! -70,34!", Hue.Hex("4f6fc4"));
            c.Stroke("-30,-8 -14,-19 2,-21", SKColors.White, 3);
            c.Stroke("-44,22 -34,20 -26,15", Hue.Line, 2.6f);
        });
        f.Either(
            "eyes", new(-34, -20, 14, 18),
            (string.Empty, () => Eye(false)),
            ("/blink", () => f.Mark(c =>
            {
                c.Stroke("-20,1 -11,6 0,1", Hue.Line, 3.6f);
                c.Stroke("-1,2 6,5", Hue.Line, 2.4f);
                c.Stroke("-5,5 0,10", Hue.Line, 2.4f);
            })),
            ("/hurt", () => f.Mark(c => c.Stroke("-20,-8 -2,0! -20,8", Hue.Line, 4))),
            ("/fierce", () => Eye(true)));

        void Eye(bool fierce) => f.Mark(c =>
        {
            c.Dot(-9, -1, 8.4f, 10, Hue.Line);
            c.Dot(-9.6f, 3, 5.8f, 5, fierce ? Hue.Ember : Hue.Hex("5a7fe0"), 1.2f);
            c.Dot(-12, -5, 3, 3.6f, SKColors.White);
            c.Stroke("-1,-6 6,-10", Hue.Line, 2.6f);
            c.Stroke("0,-2 8,-3", Hue.Line, 2.4f);
            c.Stroke(fierce ? "-24,-8 -10,-14 2,-17" : "-22,-16 -12,-17 -2,-13", fierce ? Hue.Line : Glass.Shade, fierce ? 4.4f : 3);
        });
    }

    private static Motion Flicker(this Motion motion, float length, float size = 1)
    {
        for (var i = 0; i < Candles.Length; i++)
        {
            var low = size * (.86f + (i % 3 * .04f));
            var high = size * (1.14f - (i % 2 * .06f));
            FormattableString keys = $"0:{low} {length * .2f}:{high} {length * .36f}:{size} {length * .6f}:{high} {length * .8f}:{low}";
            motion.Grow($"flame_{i}", FormattableString.Invariant(keys));
        }

        return motion;
    }

    /// <summary>One candle after the other.</summary>
    private static Motion GoOut(this Motion motion)
    {
        for (var i = 0; i < Candles.Length; i++)
        {
            FormattableString keys = $"0:1 {.7f + (i * .16f)}:.9 {.8f + (i * .16f)}:.05";
            motion.Grow($"flame_{i}", FormattableString.Invariant(keys));
        }

        return motion;
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // It holds its head as one holds a tray of full glasses.
        new Motion("Idle", 3.2f, true)
            .Move("body", null, "0:0 .8:3 1.6:0 2.4:3")
            .Turn("neck", "0:0 1:3 2.2:-4")
            .Turn("head", "0:0 .9:-4 2.1:5")
            .Turn("ear", "0:0 2:0 2.08:-24 2.2:4 2.36:0")
            .Flicker(3.2f)
            .Show("eyes", (0, ""), (1.7f, "blink"), (1.86f, "")),
        new Motion("Run", .62f, true) { Stands = false }
            .Move("body", null, "0:0 .16:-24 .38:-8 .5:4")
            .Turn("body", "0:6 .2:-8 .42:8")
            .Turn("neck", "0:-10 .2:8 .42:-12")
            .Turn("head", "0:2 .2:-4 .42:6")
            .Turn("leg_FL", "0:-40 .26:46 .4:30 .52:-34")
            .Turn("leg_FR", "0:-50 .22:38 .36:38 .5:-42")
            .Turn("leg_BL", "0:46 .13:50 .34:-44 .46:-26")
            .Turn("leg_BR", "0:36 .1:44 .31:-50 .44:-32")
            .When(.06f, "Footstep").When(.38f, "Footstep"),
        // Rises on its hind legs with all lights burning, and comes down.
        new Motion("Attack", 1.2f)
            .Turn("body", "0:0 .4:27 .5:29 .64:-9! .78:-5 1.2:0")
            .Move("body", "0:0 .4:24 .5:20 .64:-62! .8:-56 1.2:0", "0:0 .2:8 .42:-26 .5:-28 .64:12! .8:6 1.2:0")
            .Turn("neck", "0:0 .2:10 .44:14 .64:-42! .8:-34 1.2:0")
            .Turn("head", "0:0 .44:-22 .64:-30! .8:-22 1.2:0")
            .Move("foot_FL", "0:0 .2:0 .4:-26 .5:-36 .64:-70 .84:-70 1.1:0", "0:0 .2:0 .4:-92 .5:-96 .64:0! .84:0 .97:-14 1.1:0")
            .Move("foot_FR", "0:0 .2:0 .4:-10 .5:-24 .65:-70 .84:-70 1.1:0", "0:0 .2:0 .4:-70 .5:-78 .65:0! .84:0 .97:-20 1.1:0")
            .Move("foot_BL", "0:0 .56:0 .68:-40 .86:-40 1.1:0", "0:0 .56:0 .62:-14 .68:0! .86:0 .98:-12 1.1:0")
            .Move("foot_BR", "0:0 .56:0 .68:-40 .86:-40 1.1:0", "0:0 .56:0 .62:-18 .68:0! .86:0 .98:-14 1.1:0")
            .Show("eyes", (0, "fierce"), (.95f, ""))
            .When(.46f, "AttackStart")
            .When(.64f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Turn("neck", "0:12 .5:15")
            .Turn("head", "0:14 .5:18")
            .Move("body", null, "0:0 .5:3")
            .Flicker(1, 1.6f)
            .Show("eyes", (0, "blink")),
        new Motion("Hit", .5f)
            .Move("body", "0:0 .06:18! .3:-4 .5:0")
            .Turn("body", "0:0 .06:5! .3:-2 .5:0")
            .Turn("neck", "0:0 .06:18! .26:-8 .5:0")
            .Turn("head", "0:0 .08:14 .28:-6 .5:0")
            .Show("eyes", (0, "hurt"), (.4f, "")),
        // Kneels, lies down, and the candles go out one by one.
        new Motion("Die", 2.2f) { Stands = false }
            .Move("body", "0:0 .1:16! .5:6 1:0", "0:0 .14:-4 .5:24 .9:66! .98:62 1.08:66")
            .Turn("body", "0:0 .1:6! .5:-14 .9:2")
            .Turn("leg_FL", "0:0 .5:-50 .9:-82")
            .Turn("leg_FR", "0:0 .5:-40 .9:-78")
            .Turn("leg_BL", "0:0 .6:16 .9:74")
            .Turn("leg_BR", "0:0 .6:10 .9:66")
            .Size("leg_FL", null, "0:1 .9:.72")
            .Size("leg_FR", null, "0:1 .9:.72")
            .Size("leg_BL", null, "0:1 .9:.7")
            .Size("leg_BR", null, "0:1 .9:.7")
            .Turn("neck", "0:0 .1:18! .6:8 1.5:-28 1.9:-34")
            .Turn("head", "0:0 .1:16 .6:-8 1.5:10 1.9:20")
            .GoOut()
            .Show("eyes", (0, "hurt"), (.6f, ""), (1.3f, "blink")),
        new Motion("Win", 1.4f)
            .Turn("body", "0:0 .35:16 .6:18 .86:0! 1.4:0")
            .Move("body", null, "0:0 .16:6 .4:-18 .6:-18 .86:6! 1.1:0")
            .Turn("neck", "0:0 .35:10 .86:-10 1.4:0")
            .Turn("head", "0:0 .35:8 .6:14 .86:-4 1.4:0")
            .Move("foot_FL", "0:0 .35:-16 .6:-16 .86:0", "0:0 .12:0 .35:-74 .45:-60 .55:-76 .86:0!")
            .Move("foot_FR", "0:0 .35:-6 .6:-6 .86:0", "0:0 .12:0 .35:-54 .45:-70 .55:-54 .86:0!")
            .Flicker(1.4f, 1.3f)
            .Show("eyes", (0, ""), (.9f, "blink"), (1.2f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
