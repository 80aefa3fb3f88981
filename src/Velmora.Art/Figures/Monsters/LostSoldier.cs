namespace Velmora.Art;

using SkiaSharp;

/// <summary>He took the signpost along, so as not to lose the way again. The helmet was made for somebody larger.</summary>
internal static class LostSoldier
{
    private static readonly Tone
        Copper = Tone.Of("c9774e", .6f), Dark = Tone.Of("8c4a42"), Cape = Tone.Of("c23a48"), Wood = Tone.Of("a87850"),
        Board = Tone.Of("ffdfa0", .6f), Boot = Tone.Of("6a3c44"), Sleeve = Tone.Of("e8d2b4"), Paper = Tone.Of("fff0cc", .6f),
        Shadow = Resting.Hollow;

    /// <summary>Copper that has stood in the dew goes green.</summary>
    private static readonly SKColor Rust = Hue.Hex("58c9ae").Fade(.9f);

    /// <summary>The boards from the top down: where each hangs, and which way it points.</summary>
    private static readonly (float Y, int Way, float Turn)[] Signs = [(-218, -1, 4), (-188, 1, -5), (-158, -1, -7)];

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R").Stands("arm_L", "hold", "hand_L")
        .Follows("plume", 60, 2, .16f, .8f)
        .Follows("cape", 160, 1.7f, .2f, .6f)
        .Follows("helm", 0, 4, .3f, .05f)
        .Follows("map", 180, 2, .16f, .7f)
        .Does(Moves().Clearing("dust"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -20, 0);
        f.Point("foot_R", 30, 0);
        f.Hinge("body", 4, -46, () =>
        {
            f.Hinge("post", -62, -92, () => f.Point("hold", -62, -92));
            f.Hinge("cape", 16, -106, () => f.Part(
                "-10,-116 26,-118 54,-92 72,-50 98,-24! 76,-26 70,-8! 52,-22 38,-6! 8,-40", Cape, 8,
                c => c.Grain(Cape, "30,-108 52,-62 70,-28", "20,-100 38,-56 50,-24")));
            Leg("R", 30);
            Leg("L", -20);
            f.Part("-28,-50! -34,-82 -22,-110 4,-116 28,-110 40,-82 36,-50! 26,-38 4,-34 -18,-38", Copper, 9, c =>
            {
                c.Stroke("-4,-116 -10,-84 -6,-40", Copper.Shade.Fade(.8f), 3);
                c.Stroke("-34,-64 2,-56 40,-64", Copper.Shade.Fade(.8f), 3);
                c.Stroke("14,-96 22,-88 18,-80 26,-74", Copper.Shade, 2.4f);
                c.Dot(34, -50, 16, 14, Rust, 5);
                c.Dot(-28, -60, 9, 12, Rust, 4);
                c.Dot(-20, -72, 2.6f, Copper.Light);
                c.Dot(24, -68, 2.6f, Copper.Light);
            });
            f.Part("-32,-54! 2,-46 40,-54! 41,-43 2,-34 -33,-43!", Dark, 3, c => c.Dot(-6, -42, 5, 4.4f, Board.Base));
            f.Hinge("post", -62, -92, () => Post(f));
            f.Hinge("arm_L", -20, -100, () =>
            {
                f.Limb("-20,-100,18 -42,-88,16 -60,-92,14", Sleeve, 4);
                f.Part(
                    "-72,-98 -62,-105 -52,-100 -50,-88 -60,-80 -72,-84", Dark, 4, c => c.Grain(Dark, "-71,-94 -62,-95", "-71,-88 -62,-88"));
                f.Part("-10,-114 -30,-116 -42,-100 -34,-88! -18,-92 -8,-100", Copper, 5);
                f.Point("hand_L", -62, -92);
            });
            f.Turn("head", 2, -112, () => Head(f));
            f.Hinge("arm_R", 30, -102, () =>
            {
                f.Hinge(
                    "map", 42, -54, () => f.Part("18,-58 34,-62 48,-56 62,-60! 66,-34 62,-18! 48,-16 34,-22 20,-18! 16,-38", Paper, 4, c =>
                    {
                        c.Stroke("34,-60 34,-22", Paper.Shade.Fade(.8f), 2);
                        c.Stroke("49,-56 49,-18", Paper.Shade.Fade(.8f), 2);
                        using var way = Shape.Line("24,-30 30,-44 40,-38 44,-28 54,-32");
                        c.Stroke(way, Cape.Base, 2.6f);
                        c.Stroke("52,-48 59,-41", Cape.Base, 3);
                        c.Stroke("59,-48 52,-41", Cape.Base, 3);
                    }));
                f.Limb("30,-100,18 44,-82,16 42,-62,14", Sleeve, 4);
                f.Part("32,-66 42,-70 52,-64 52,-52 42,-47 32,-53", Dark, 4);
                f.Part("16,-114 36,-116 50,-102 46,-86! 30,-88 16,-98", Copper, 5);
            });
        });
        f.Hinge("ground", -190, 0, () => f.Either(
            "dust", new(-320, -90, -90, 14), (string.Empty, () => { }), ("/near", () => Stars(f, 1)), ("/far", () => Stars(f, 1.6f))));
        f.Point("HUD", 0, -270);
        f.Point("HealBorn", 0, -90);
        return f;

        void Leg(string side, float x) => f.Hinge("leg_" + side, (x * .6f) + 2, -44, () =>
        {
            f.Limb($"{(x * .6f) + 2},-46,20 {x},-22,18", Sleeve, 4);
            f.Part(
                $"{x + 17},-30! {x + 20},-6 {x + 16},1! {x - 28},1! {x - 32},-10 {x - 22},-20 {x - 14},-31! {x},-34", Boot, 6,
                c => c.Stroke($"{x - 16},-25 {x},-22 {x + 20},-25", Boot.Light, 2.6f));
            f.Point("sole_" + side, x, 0);
        });
    }

    private static void Post(Figure f)
    {
        f.Limb("-60,0,11 -63,-120,10 -61,-242,9", Wood, 4, c => c.Grain(Wood, "-61,-20 -63,-110", "-60,-130 -61,-230"));
        for (var i = 0; i < Signs.Length; i++)
        {
            var (y, way, turn) = Signs[i];
            f.Turn($"sign_{i}", -62, y, () => f.At(0, 0, turn, () =>
            {
                f.Part("-16,-13! 34,-14! 52,0! 34,13! -16,12! -12,0", Board, 4, c =>
                {
                    // Where to? The rain knew it last.
                    c.Stroke("-2,-3 10,-5 20,-2 28,-4", Wood.Shade, 3);
                    c.Stroke("0,5 8,4 16,6", Wood.Shade, 3);
                });
                f.Mark(c => c.Dot(0, 0, 2.6f, Hue.Line));
            }, way, 1));
        }
    }

    private static void Head(Figure f)
    {
        f.Part("-30,-4 -36,-24 -26,-46 0,-52 28,-44 38,-22 30,-2 0,8", Shadow, 8);
        f.Lamps(Hue.Hex("8ff5cf"), (-20, -17, 6, 8), (5, -17, 7.6f, 9.6f));
        f.Part("-32,-6 -14,-2 8,2 34,-8! 40,4 24,16 0,18 -24,12 -36,4", Cape, 5, c => c.Grain(Cape, "-20,2 -10,8", "8,6 20,4"));
        f.Turn("helm", 4, -43, () =>
        {
            f.Turn("plume", 4, -48, () => f.Part(
                "-6,4 -10,-16 4,-34 26,-40 48,-26 56,-2! 44,-8 44,6! 32,-8 28,2! 18,-12 8,4", Cape, 5,
                c => c.Stroke("0,0 8,-22 28,-28 48,-10", Cape.Light, 2.4f)));
            f.Part("-46,4 -42,-26 -20,-48 4,-52 30,-46 46,-24 50,4 2,12", Copper, 10, c =>
            {
                c.Stroke("2,-52 -4,-24 -2,8", Copper.Shade.Fade(.8f), 4);
                c.Stroke("20,-36 28,-28 24,-22", Copper.Shade, 2.6f);
                c.Dot(38, 0, 20, 12, Rust, 5);
                c.Dot(-40, 4, 14, 9, Rust, 4);
                c.Dot(12, -46, 12, 7, Rust, 4);
                c.Dot(-26, -26, 10, 6, Hue.Hex("fff0cc").Fade(.7f), 3);
            });
            f.Part("-64,8! -44,-4 0,-2 48,-5 68,6! 46,14 2,18 -42,15", Copper, 5, c =>
            {
                foreach (var x in (float[])[-44, -22, 2, 26, 48])
                {
                    c.Dot(x, 6 + (MathF.Abs(x) * -.03f), 2.6f, Copper.Shade);
                }
            });
        });
    }

    private static void Stars(Figure f, float size) => f.Mark(c =>
    {
        for (var i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos((i * .62f) + .35f);
            var x = -200 - (cos * 46 * size);
            var y = -12 - (sin * 34 * size);
            c.Fill(Shape.Star(x, y, 17 - (i % 2 * 4), 8, 5, 0, i * 21), Hue.Line);
            c.Fill(Shape.Star(x, y, 11 - (i % 2 * 3), 5.4f, 5, 0, i * 21), i % 2 == 0 ? Hue.Sap : Hue.Cream);
        }
    });

    private static IEnumerable<Motion> Moves() =>
    [
        // The helmet slips, he pushes it up; meanwhile the signs have changed their minds.
        new Motion("Idle", 3.6f, true)
            .Move("body", null, "0:0 .9:3 1.8:0 2.7:3")
            .Turn("head", "0:0 .3:-7 .9:-7 1.2:8 1.7:8 2.1:0")
            .Move("helm", null, "0:0 1:2 1.9:27 2.5:30 2.62:-7! 2.8:0")
            .Turn("helm", "0:0 1.9:-6 2.5:-7 2.62:5! 2.9:0")
            .Size("sign_0", "0:1 1.2:1 1.5:-1 3:-1 3.3:1", null)
            .Size("sign_2", "0:1 2:1 2.3:-1 3.1:-1 3.4:1", null)
            .Turn("sign_1", "0:0 1:6 2:-4 3:5")
            .Turn("map", "0:0 .9:8 1.8:-6 2.7:6")
            .Show("eyes", (0, ""), (.95f, "blink"), (1.08f, "")),
        new Motion("Run", .56f, true) { Stands = false }
            .Move("body", null, "0:2 .14:-10 .28:2 .42:-10")
            .Turn("body", "0:-5 .28:-9")
            .Turn("leg_L", "0:-34 .28:36")
            .Turn("leg_R", "0:34 .28:-36")
            .Move("helm", null, "0:10 .14:0 .28:10 .42:0")
            .Turn("post", "0:-14 .28:-20")
            .Turn("arm_R", "0:30 .28:-40")
            .Turn("sign_1", "0:12 .28:-12")
            .When(.02f, "Footstep")
            .When(.3f, "Footstep"),
        // At least he knows where down is.
        new Motion("Attack", 1.15f)
            .Move("body", "0:0 .38:24 .54:-56! .76:-50 1.15:0", "0:0 .2:6 .4:-8 .54:12! .76:8 1.15:0")
            .Turn("body", "0:0 .38:12 .54:-15! .76:-10 1.15:0")
            .Turn("post", "0:0 .38:42 .46:46 .54:-66! .6:-60 .66:-65 .78:-62 1.1:0")
            .Move("post", "0:0 .38:22 .54:-12! .78:-8 1.1:0", "0:0 .38:-34 .54:6! .78:4 1.1:0")
            .Move("foot_L", "0:0 .36:0 .52:-60 .84:-60 1.05:0", "0:0 .36:0 .44:-24 .52:0! .84:0 .94:-14 1.05:0")
            .Turn("arm_R", "0:0 .38:-50 .54:50! .8:30 1.1:0")
            .Move("helm", null, "0:0 .38:-8 .55:20! .82:20 .94:-5! 1.1:0")
            .Turn("sign_0", "0:0 .54:0 .6:24 .68:-14 .78:0")
            .Turn("sign_1", "0:0 .54:0 .62:-28 .7:14 .8:0")
            .Turn("sign_2", "0:0 .54:0 .6:20 .7:-10 .8:0")
            .Show("dust", (0, ""), (.54f, "near"), (.62f, "far"), (.76f, ""))
            .Show("eyes", (0, ""), (.14f, "fierce"), (.9f, ""))
            .When(.42f, "AttackStart")
            .When(.54f, "AttackPoint"),
        new Motion("Casting", .8f, true)
            .Turn("post", "0:-2 .4:2")
            .Move("post", null, "0:-10 .4:-18")
            .Size("sign_0", "0:1 .4:-1", null)
            .Size("sign_1", "0:-1 .4:1", null)
            .Size("sign_2", "0:1 .4:-1", null)
            .Turn("head", "0:6 .4:10")
            .Show("eyes", (0, "blink")),
        new Motion("Hit", .55f)
            .Move("body", "0:0 .06:18! .3:-3 .55:0")
            .Turn("body", "0:0 .06:9! .3:-3 .55:0")
            .Turn("head", "0:0 .06:12! .3:-5 .55:0")
            .Move("helm", null, "0:0 .06:-20! .2:22! .4:20 .55:0")
            .Turn("helm", "0:0 .08:24 .2:-8! .55:0")
            .Size("sign_0", "0:1 .14:-1 .3:1", null)
            .Show("eyes", (0, "hurt"), (.44f, "")),
        // Sits down under his helmet. All signs point to him.
        new Motion("Die", 1.9f) { Stands = false }
            .Move("body", "0:0 .06:16! .4:8", "0:0 .3:-4 .6:20! .7:16 .8:20")
            .Turn("body", "0:0 .06:8! .4:-4 .6:0")
            .Turn("leg_L", "0:0 .3:0 .6:66")
            .Turn("leg_R", "0:0 .3:0 .6:48")
            .Size("leg_L", null, "0:1 .6:.8")
            .Size("leg_R", null, "0:1 .6:.8")
            .Turn("head", "0:0 .06:14! .6:0 1.2:-9")
            .Move("helm", "0:0 .9:-3", "0:0 .06:-16! .3:0 .62:20! .7:14 .9:24 1.3:32")
            .Turn("post", "0:0 .6:0 1.1:7")
            .Move("post", null, "0:0 .3:0 .6:-28")
            .Size("sign_1", "0:1 .9:1 1.15:-1", null)
            .Turn("sign_0", "0:0 .9:0 1.2:-50! 1.3:-42 1.4:-46")
            .Turn("sign_1", "0:0 1.1:0 1.4:34")
            .Turn("sign_2", "0:0 1.1:0 1.3:-30! 1.4:-25")
            .Turn("arm_R", "0:0 .6:-20")
            .Show("eyes", (0, "hurt"), (.6f, ""), (1.1f, "blink")),
        Habits.Win(100)
            .Turn("post", "0:0 .28:-8 .45:0 .72:8 .9:0")
            .Turn("arm_R", "0:0 .26:-130 .45:-80 .7:-140 .9:-60 1.1:0")
            .Move("helm", null, "0:0 .1:10 .3:-22 .46:12! .74:-26 .92:16! 1.04:0"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
