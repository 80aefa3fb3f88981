namespace Velmora.Art;

using SkiaSharp;

/// <summary>He grants every wish that can be granted with smoke. His pot has not seen tea for a thousand years.</summary>
internal static class SmokeDjinn
{
    private static readonly Tone
        Skin = new(Hue.Hex("ffffff"), Hue.Hex("c3c4f4"), Hue.Hex("7a68bd")),
        Far = new(Hue.Hex("cfcdf2"), Hue.Hex("948fd0"), Hue.Hex("5d4a9c"));
    private static readonly Tone
        Silk = Tone.Of("d2386a", .5f), Gold = Tone.Of("f3b23f", .75f), Pot = Tone.Of("e08a3f", .7f),
        Beard = new(SKColors.White, Hue.Hex("f3ecff"), Hue.Hex("a594d6"));

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("wisp", 0, 2.2f, .6f, .05f)
        .Follows("wisp_2", 0, 2, .56f, .06f)
        .Follows("curl_L", -100, 2.6f, .2f, .6f)
        .Follows("curl_R", 100, 2.6f, .2f, .6f)
        .Follows("beard", 180, 2.4f, .2f, .4f)
        .Follows("tassel", 150, 2.4f, .12f, 1)
        .Follows("lid", 120, 2.4f, .14f, 1)
        .Follows("ear", 180, 3, .14f, .8f)
        .Does(Moves().Clearing("ring"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("pot", 14, 0, () =>
        {
            f.Hinge("wisp", 14, -58, () => f.Hinge("wisp_2", 30, -92, () =>
            {
                f.Hinge("body", -2, -134, () =>
                {
                    Arm(f, "R", "46,-186,32 64,-164,29 72,-140,25", "72,-142,25 44,-132,25 16,-136,21", 46, -186, 72, -142, Far);
                    f.Part("-58,-158 -62,-186 -42,-208 0,-212 40,-208 58,-186 54,-156 36,-128 -2,-112 -38,-128", Skin, 11, c =>
                    {
                        c.Stroke("-2,-180 0,-160 -2,-150", Skin.Shade.Fade(.6f), 3);
                        c.Dot(-1, -132, 3, 3.6f, Skin.Shade);
                    });
                    f.Part(
                        "-22,-212 -46,-212 -66,-190 -60,-154 -44,-126! -30,-122 -28,-160", Silk, 6,
                        c => c.Stroke("-20,-212 -26,-160 -29,-120", Gold.Base, 8));
                    f.Part(
                        "24,-212 44,-212 62,-190 58,-152 42,-126! 28,-122 28,-160", Silk, 6,
                        c => c.Stroke("22,-212 26,-160 27,-120", Gold.Base, 8));
                    f.Turn("head", -6, -206, () => Head(f));
                    Arm(f, "L", "-52,-188,36 -68,-164,33 -72,-136,28", "-72,-138,29 -36,-144,30 2,-150,25", -52, -188, -72, -138, Skin);
                });
                f.Part(
                    "-40,-138! -30,-112 0,-92 16,-78! 32,-84 46,-96 50,-118 44,-142! 22,-132 -4,-128 -24,-132", Skin, 8,
                    c => c.Stroke("-20,-122 10,-104 34,-108", SKColors.White.Fade(.7f), 4, 1));
                f.Part(
                    "-48,-140 -2,-130 50,-142! 54,-128 28,-114 -4,-110 -34,-116 -50,-126!", Gold, 4,
                    c => c.Stroke("-46,-132 -2,-120 50,-134", Silk.Base, 4));
            }));
            f.Hinge("wisp", 14, -58, () => f.Part("0,-52! 2,-66 18,-76 24,-92 16,-104! 40,-110 52,-98 50,-78 34,-64 30,-52!", Skin, 6));
            Kettle(f);
        });
        f.Hinge("air", -70, -210, () => f.Either("ring", new(-150, -310, 0, -110), (string.Empty, () => { }), ("/out", () => f.Mark(c =>
        {
            var ring = Shape.Pebble(-70, -210, 42, 78, 5, .05f, 11).Without(Shape.Pebble(-74, -210, 17, 45, 8, .06f));
            c.Body(ring, Hearth.Smoke, 9, 4, marks: () =>
            {
                c.Stroke("-102,-232 -100,-190 -86,-158", Hearth.Smoke.Shade.Fade(.7f), 4);
                c.Stroke("-80,-274 -58,-268 -44,-238", Hearth.Smoke.Shade.Fade(.7f), 4);
                c.Stroke("-42,-214 -46,-178 -62,-150", Hearth.Smoke.Shade.Fade(.7f), 4);
            });
        }))));
        f.Point("HUD", 0, -325);
        f.Point("HealBorn", 0, -160);
        return f;
    }

    private static void Arm(Figure f, string side, Points upper, Points lower, float x, float y, float ex, float ey, Tone tone) =>
        f.Hinge("arm_" + side, x, y, () =>
        {
            f.Limb(upper, tone, 5);
            f.Hinge("fore_" + side, ex, ey, () =>
            {
                f.Part(Shape.Ribbon(lower).And(Shape.Circle(ex, ey, 15)), tone, 5);
                if (side == "L")
                {
                    f.Part("-32,-163! -22,-164! -18,-129! -28,-127!", Gold, 3);
                    f.Part(
                        "-10,-164 12,-170 28,-160 30,-144 16,-134 -6,-135", tone, 5,
                        c => c.Grain(Skin, "14,-158 28,-156", "14,-148 29,-147"));
                }
                else
                {
                    f.Part("26,-120! 35,-120! 36,-148! 26,-148!", Gold, 3);
                    f.Part("20,-148 2,-148 -10,-138 -6,-126 8,-122 22,-124", tone, 4);
                }
            });
        });

    private static void Kettle(Figure f)
    {
        f.Hinge("lid", 46, -58, () =>
        {
            f.Limb("46,-58,4 58,-50,4 62,-38,4", Gold, 1.6f);
            f.Part("48,-42 60,-46 74,-40 76,-32! 48,-34!", Pot, 3);
            f.Part(Shape.Circle(63, -48, 5), Gold, 2);
        });
        f.Limb("44,-46,8 76,-50,8 84,-28,8 52,-12,7", Gold, 3);
        f.Limb("-24,-22,20 -48,-28,14 -58,-48,10 -70,-58,12", Pot, 4);
        f.Part("-32,-26 -26,-44 -6,-54! 34,-54! 54,-42 58,-24 44,-6 14,1 -16,-4", Pot, 9, c =>
        {
            c.Stroke("-40,-32 14,-24 64,-34", Gold.Light, 3.4f);
            c.Stroke("-40,-18 14,-9 64,-20", Gold.Light, 3.4f);
            foreach (var x in (float[])[-18, 0, 18, 36])
            {
                c.Spot($"{x},-27! {x + 6},-20! {x},-13! {x - 6},-20!", Silk.Base);
            }
        });
        f.Part("-10,-58 14,-61 38,-58 38,-49 14,-46 -10,-49", Gold, 3);
    }

    private static void Head(Figure f)
    {
        f.Turn("ear", 36, -22, () => f.Part(Shape.Ring(0, 10, 9, 10, .5f), Gold, 2));
        f.Part("28,-40 40,-48 50,-40 46,-24 32,-18", Skin, 4, c => c.Stroke("36,-38 42,-36 38,-26", Skin.Shade, 3));
        f.Turn(
            "beard", -12, 0,
            () => f.Part("-22,-8 -20,12 -6,30 -14,50! 8,40 16,20 20,-8", Beard, 5, c => c.Grain(Beard, "-6,2 2,22 0,36", "6,0 8,16")));
        f.Part("-46,-20 -48,-46 -32,-66 -4,-70 24,-64 36,-44 34,-16 16,4 -10,8 -34,0", Skin, 8);
        f.Either(
            "eyes", new(-46, -64, 32, -14),
            (string.Empty, () => Look(f, .42f, 0)),
            ("/blink", () => f.Mark(c =>
            {
                c.Stroke("-36,-33 -27,-29 -18,-33", Hue.Line, 3.8f);
                c.Stroke("4,-33 14,-29 24,-33", Hue.Line, 3.8f);
                Brows(c, -2);
            })),
            ("/hurt", () => f.Mark(c =>
            {
                c.Stroke("-36,-42 -20,-34! -36,-27", Hue.Line, 4);
                c.Stroke("24,-42 6,-34! 24,-27", Hue.Line, 4);
            })),
            ("/fierce", () => Look(f, 0, 9)));
        f.Either(
            "mouth", new(-50, -26, 40, 16),
            (string.Empty, () => f.Mark(c => c.Stroke("-18,2 -8,5 4,1", Hue.Line, 3))),
            ("/blow", () => f.Mark(c =>
            {
                c.Dot(-10, 3, 16, 14, Hue.Line);
                c.Dot(-10, 3, 13.5f, 11.5f, Skin.Base);
                c.Dot(-10, 4, 9, 8, Hue.Line);
                c.Dot(-10, 7, 5, 4, Hue.Hex("6a3a7a"));
            })));
        f.Part("-26,-30 -14,-36 -4,-28 -2,-16 -14,-9 -28,-14", Skin, 4, c => c.Dot(-18, -24, 4, 3, SKColors.White));

        // It is the moustache that most people remember.
        f.Turn("curl_R", -6, -10, () => f.Part(
            "-6,-4 14,-8 34,2 48,-2 52,-18 42,-24! 62,-28 70,-8 58,12 34,14 10,8 -6,6", Beard, 5, c => c.Grain(Beard, "6,0 30,8 50,4")));
        f.Turn("curl_L", -14, -10, () => f.Part(
            "6,-4 -12,-8 -30,2 -44,-2 -46,-18 -38,-24! -58,-28 -66,-8 -54,12 -30,14 -8,8 6,6", Beard, 5,
            c => c.Grain(Beard, "-6,0 -28,8 -46,4")));
        f.Turn("fez", -4, -69, () =>
        {
            f.Part("-32,4! -24,-38 0,-44 24,-38 32,4! 0,12", Silk, 6, c => c.Stroke("-34,-2 0,6 34,-2", Gold.Base, 8));
            f.Turn("tassel", 2, -40, () =>
            {
                f.Limb("0,0,4 18,2,4 30,16,4", Gold, 1.4f);
                f.Part("24,14 34,12 40,36! 30,34 22,38!", Gold, 3);
            });
        });
    }

    private static void Brows(SKCanvas c, float frown)
    {
        using var left = Shape.Line($"-44,{-48 - frown} -30,-54 -18,{-48 + frown * .6f}");
        using var right = Shape.Line($"2,{-48 + frown * .6f} 14,-55 32,{-49 - frown}");
        c.Cord(left, Beard.Base, 7, 12);
        c.Cord(right, Beard.Base, 7, 12);
    }

    private static void Look(Figure f, float lid, float frown) => f.Mark(c =>
    {
        foreach (var (x, r) in ((float, float)[])[(-28, 9), (14, 11)])
        {
            var eye = Shape.Oval(x, -34, r, r * 1.1f);
            c.Inside(eye, () =>
            {
                c.Fill(eye, frown > 0 ? Hue.Hex("ffe07a") : Hue.Hex("fff6da"));
                c.Dot(x - 2, -32, r * .5f, r * .62f, Hue.Line);
                c.Dot(x - 4, -35, r * .2f, r * .2f, SKColors.White);
                if (lid > 0)
                {
                    var y = -34 - (r * 1.1f) + (r * 2.2f * lid);
                    c.Spot($"{x - 16},-60! {x + 16},-60! {x + 16},{y}! {x - 16},{y}!", Skin.Base.Mix(Skin.Shade, .3f));
                    c.Stroke($"{x - 16},{y} {x + 16},{y}", Hue.Line, 3.4f);
                }
            });
            c.Stroke(eye, Hue.Line, 3);
        }

        Brows(c, frown);
    });

    private static IEnumerable<Motion> Moves() =>
    [
        // Waits, with folded arms, for a better wish.
        new Motion("Idle", 3.6f, true)
            .Turn("wisp", "0:-5 1.8:5")
            .Turn("wisp_2", "0:6 1.8:-6")
            .Move("body", null, "0:0 .9:-7 1.8:0 2.7:-7")
            .Squash("body", "0:1 .9:1.02 1.8:.985 2.7:1.02")
            .Turn("head", "0:0 1.2:-5 2:-5 2.4:6 3:6")
            .Turn("curl_L", "0:0 2:0 2.12:18 2.3:-4 2.5:0")
            .Turn("curl_R", "0:0 2:0 2.12:-18 2.3:4 2.5:0")
            .Turn("pot", "0:0 2.6:0 2.7:-4 2.8:3 2.9:-2 3:0").Show("eyes", (0, ""), (1.5f, "blink"), (1.72f, "")),
        // The pot has to hop; he looks as if he had nothing to do with it.
        new Motion("Run", .5f, true)
            .Move("pot", null, "0:0 .06:0 .24:-36 .42:0!")
            .Turn("pot", "0:3 .14:-12 .36:9")
            .Squash("pot", "0:.88 .14:1.08 .4:1 .46:.86")
            .Turn("wisp", "0:14 .25:22")
            .Turn("wisp_2", "0:-6 .25:-14")
            .When(.42f, "Footstep"),
        // Takes a breath that leaves nothing in the pot, and gives it back as a ring.
        new Motion("Attack", 1.3f)
            .Turn("wisp", "0:0 .46:16 .6:-20! .8:-12 1.3:0")
            .Turn("wisp_2", "0:0 .46:10 .6:-10! 1.3:0")
            .Squash("pot", "0:1 .3:1.05 .46:.92 .6:1.08! .8:1")
            .Squash("body", "0:1 .2:1.04 .46:1.1 .6:.9! .8:1.02 1.3:1")
            .Grow("body", "0:1 .46:1.2 .52:1.22 .62:.94! .9:1.03 1.3:1")
            .Turn("arm_L", "0:0 .46:44 .6:20! 1:10 1.3:0")
            .Turn("fore_L", "0:0 .46:-140 .6:-190! .95:-170 1.3:0")
            .Turn("arm_R", "0:0 .46:-44 .6:-20! 1:-10 1.3:0")
            .Turn("fore_R", "0:0 .46:130 .6:90! 1.3:0")
            .Turn("head", "0:0 .46:16 .6:-14! .9:-6 1.3:0")
            .Grow("air", "0:.2 .54:.2 .66:.85 .86:1.15 1.02:1.25")
            .Move("air", "0:0 .54:0 .66:-70 .86:-160 1.04:-215", "0:0 .54:0 1.04:50")
            .Show("ring", (0, ""), (.55f, "out"), (1, ""))
            .Show("eyes", (0, "blink"), (.44f, "fierce"), (1, ""))
            .Show("mouth", (0, ""), (.2f, "blow"), (.86f, ""))
            .When(.48f, "AttackStart")
            .When(.66f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Turn("arm_L", "0:70 .5:78")
            .Turn("fore_L", "0:-150 .5:-164")
            .Turn("arm_R", "0:-70 .5:-78")
            .Turn("fore_R", "0:150 .5:164")
            .Move("body", null, "0:-12 .5:-20")
            .Turn("head", "0:8 .5:4")
            .Turn("pot", "0:-3 .12:3 .25:-3 .37:3 .5:-3 .62:3 .75:-3 .87:3")
            .Show("eyes", (0, "fierce")),
        Habits.Hit()
            .Turn("wisp", "0:0 .07:16! .3:-6 .5:0")
            .Turn("head", "0:0 .07:14! .3:-5 .5:0")
            .Move("fez", null, "0:0 .1:-22 .24:0!")
            .Turn("pot", "0:0 .07:7! .2:-4 .36:2 .5:0"),
        // Goes back to where he came from, fez last.
        new Motion("Die", 1.7f)
            .Turn("wisp", "0:0 .1:14! .5:-8 .9:6 1.3:0")
            .Turn("wisp_2", "0:0 .3:-20 .7:20 1.1:0")
            .Grow("wisp", "0:1 .3:1.08 .8:.62 .95:.42 1.1:.2 1.25:.07")
            .Grow("fez", "0:1 .3:1 .8:1.5 .95:2.2 1.1:4.6 1.25:13")
            .Move("fez", null, "0:0 .9:0 1.25:210")
            .Grow("arm_L", "0:1 .9:1 1.2:.1")
            .Turn("arm_L", "0:0 .3:60 .9:110")
            .Turn("fore_L", "0:0 .3:-120")
            .Turn("arm_R", "0:0 .3:-60 .9:-110")
            .Turn("fore_R", "0:0 .3:120")
            .Turn("pot", "0:0 1.2:0 1.3:-7 1.4:5 1.5:-3 1.6:0")
            .Squash("pot", "0:1 1.2:1 1.3:.86! 1.45:1.05 1.6:1")
            .Show("eyes", (0, "hurt"), (1, "blink")),
        // One is allowed to bow to him.
        new Motion("Win", 1.5f)
            .Turn("arm_L", "0:0 .3:60 .9:64 1.5:0")
            .Turn("fore_L", "0:0 .3:-150 .6:-130 .9:-150 1.5:0")
            .Turn("arm_R", "0:0 .3:-60 .9:-64 1.5:0")
            .Turn("fore_R", "0:0 .3:150 .6:130 .9:150 1.5:0")
            .Move("body", null, "0:0 .3:-18 .9:-18 1.5:0")
            .Grow("body", "0:1 .4:1.08 .9:1.08 1.5:1")
            .Turn("head", "0:0 .4:10 1:10 1.5:0")
            .Turn("curl_L", "0:0 .3:24 .5:-4 .7:24 .9:0")
            .Turn("curl_R", "0:0 .3:-24 .5:4 .7:-24 .9:0")
            .Show("eyes", (0, "blink"), (1.2f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
