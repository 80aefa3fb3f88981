namespace Velmora.Art;

using SkiaSharp;

/// <summary>One loud word, and the whole mountain comes down. He would love to say one. His brother has his hand on it.</summary>
internal static class AvalancheTwin
{
    private static readonly Tone
        Fur = Tone.Of("3fb0ae", .45f), Far = Tone.Of("2f7488"), Face = Tone.Of("ffdcb4", .6f), Coat = Tone.Of("ef6f3a", .5f),
        FarCoat = Tone.Of("b2463f"), Trim = Winter.Cream, Knit = Tone.Of("ffc94e", .6f), Stripe = Tone.Of("c9436b"),
        Horn = Tone.Of("f4dfb4", .6f), Pine = Tone.Of("2f7a68");

    private static readonly (string Name, float X, bool IsFar)[] Feet =
        [("foot_2", 42, true), ("foot_4", 104, true), ("foot_1", -84, false), ("foot_3", -22, false)];

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("cap_L", "pompom", "end_L").Stands("cap_R", "pompom", "end_R").Stands("hush", "gag", "palm")
        .Follows("hem", 180, 1.7f, .24f, .2f)
        .Does(Moves().Clearing("snow").Clearing("mouth").Clearing("eyes_2"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        foreach (var (foot, x, isFar) in Feet)
        {
            f.Hinge(
                foot, x, -4,
                () => f.Part($"{x - 38},1! {x - 38},-16 {x - 22},-30 {x + 10},-34 {x + 28},-18 {x + 30},1!", isFar ? Far : Fur, 6, c =>
                {
                    c.Stroke($"{x - 26},-9 {x - 26},0", Far.Shade, 2.6f);
                    c.Stroke($"{x - 13},-10 {x - 13},0", Far.Shade, 2.6f);
                }));
        }

        f.Hinge("body", 8, -24, () =>
        {
            f.Hinge("pompom", 8, -322, () => { });
            f.Turn("head_R", 74, -202, () => Quiet(f));
            f.Hinge("hem", 8, -110, () => f.Part(
                "-92,-150 -118,-92 -134,-28! -112,-14 -92,-26 -70,-12 -48,-24 -26,-10 -4,-22 18,-10 40,-22 62,-11 86,-24 108,-12 "
                    + "128,-25 148,-28! 134,-94 108,-150 8,-164",
                Coat, 14, c =>
                {
                    c.Stroke("16,-166 10,-110 14,-48", Coat.Shade, 4);
                    c.Spot("-92,-96! -52,-100! -48,-66! -88,-62!", Stripe.Base);
                    c.Stitch("-96,-100! -49,-104! -44,-63! -91,-58! -96,-100!", .9f, 2.6f);
                    c.Spot("74,-92! 108,-88! 104,-60! 72,-62!", Fur.Base);
                    c.Stitch("70,-96! 112,-92! 108,-57! 68,-58! 70,-96!", .9f, 2.6f);
                }));
            f.Hinge("hem", 8, -110, () => f.Part(
                "-130,-48! -92,-54 -4,-50 92,-54 144,-48! 149,-27! 128,-24 108,-11 86,-23 62,-10 40,-21 18,-9 -4,-21 -26,-9 -48,-23 "
                    + "-70,-11 -92,-25 -112,-13 -135,-27!",
                Trim, 6));
            f.Part(
                "-86,-182 -104,-156 -108,-120 -60,-112 8,-108 78,-112 124,-120 118,-158 98,-184 8,-200", Coat, 12,
                c => c.Stroke("18,-204 16,-150 14,-100", Coat.Shade, 4));
            foreach (var y in (float[])[-150, -118, -84])
            {
                f.Part(Shape.Circle(30, y, 9), Knit, 3, c =>
                {
                    c.Dot(27, y - 1, 1.8f, Knit.Shade);
                    c.Dot(33, y + 1, 1.8f, Knit.Shade);
                });
            }

            f.Hinge("arm_L", -88, -160, () =>
            {
                f.Limb("-84,-162,50 -122,-128,44 -134,-92,42", Coat, 9);
                f.Hinge("fist_L", -136, -84, () =>
                {
                    f.Part(
                        "-160,-84 -164,-56 -148,-36 -122,-36 -108,-56 -110,-84", Fur, 7,
                        c => c.Grain(Far, "-150,-56 -148,-40", "-136,-57 -135,-39", "-122,-56 -123,-40"));
                    f.Part("-166,-94 -160,-106 -114,-106 -106,-94 -110,-80 -136,-76 -162,-80", Trim, 5);
                });
            });
            f.Turn("head_L", -50, -200, () => Loud(f));
            // The hand that keeps a mountain where it is
            f.Hinge("hush", 100, -160, () =>
            {
                f.Limb("102,-162,50 66,-130,42 18,-146,37 0,-160,34", FarCoat, 9);
                f.Part("12,-178 -2,-182 -18,-166 -10,-144 4,-140 16,-152", Trim, 4);
                f.Part(
                    "-4,-176 -22,-196 -42,-204 -66,-202 -80,-192 -78,-180! -84,-178 -82,-168! -84,-164 -76,-156 -50,-150 -24,-150 -8,-156",
                    Fur, 6, c =>
                    {
                        c.Stroke("-80,-180 -54,-184", Far.Shade.Fade(.8f), 2.8f);
                        c.Stroke("-82,-167 -56,-169", Far.Shade.Fade(.8f), 2.8f);
                    });
                f.Point("palm", -52, -176);
            });
            f.Hinge("pompom", 8, -322, () => f.Part(
                Shape.Star(8, -322, 27, 22, 14, 0, 5), Stripe, 7,
                c => c.Grain(Stripe, "-2,-332 4,-326", "12,-334 10,-328", "18,-322 12,-320", "2,-314 6,-318")));
        });
        f.Hinge("slope", -150, 0, () => f.Either(
            "snow", new(-680, -300, -60, 30), (string.Empty, () => { }), ("/near", () => Wave(f, -20, .8f)),
            ("/far", () => Wave(f, -90, 1.25f))));
        f.Point("HUD", 0, -365);
        f.Point("HealBorn", 0, -120);
        return f;
    }

    /// <summary>A head that only differs in what it thinks.</summary>
    private static void Skull(Figure f, Tone fur)
    {
        f.Part(
            "-50,18! -66,10 -58,-6! -70,-18 -58,-32! -62,-48 -44,-60 -14,-72 18,-72 46,-60 60,-44! 58,-30 70,-16! 58,-4 66,12! "
                + "50,18 44,36! 26,34 12,46! -4,36 -20,44! -30,32 -46,34!",
            fur, 10);
        f.Part("-46,-14 -40,-40 -20,-48 0,-42 22,-48 42,-38 46,-12 34,14 12,26 -14,26 -36,14", Face, 6);
    }

    /// <summary>A cap that was knitted for both of them, in one piece.</summary>
    private static void Cap(Figure f, string side, int way, float x, float y, float endX, float endY)
    {
        f.Turn("cap_" + side, x, y, () =>
        {
            f.Limb($"0,-32,72 {endX * .26f},{(endY * .6f) - 8},56 {endX * .72f},{endY * .98f},32 {endX},{endY},22", Knit, 8, c =>
            {
                // Stripes run across the cap, wherever it goes.
                foreach (var (x, y, dx, dy, half) in ((float, float, float, float, float)[])
                    [(6, -46, .4f, -.92f, 44), (27, -60, .78f, -.62f, 36), (47, -67, .96f, -.28f, 28)])
                {
                    c.Stroke($"{way * (x - (dy * half))},{y + (dx * half)} {way * (x + (dy * half))},{y - (dx * half)}", Stripe.Base, 9);
                }
            });
            f.Point("end_" + side, endX, endY);
        });
        f.At(x, y, 0, () => f.Part(
            "-46,14! -50,0 -40,-12 0,-20 40,-12 50,0 46,14! 0,4", Stripe, 5,
            c => c.Grain(Stripe, "-30,-10 -30,8", "-15,-14 -15,4", "0,-16 0,4", "15,-14 15,4", "30,-10 30,8")));
    }

    private static void Loud(Figure f)
    {
        Skull(f, Fur);
        f.Gaze("eyes", Face, Hue.Hex("e0682c"), 0, 0, (-.2f, .1f), (-22, -20, 13.5f, 15.5f), (16, -21, 15, 17));
        f.Part("-12,-10 -20,2 -10,10 2,10 10,2 4,-10", Stripe, 4, c => c.Dot(-8, -3, 3, 2.2f, SKColors.White.Fade(.7f)));
        f.Either(
            "mouth", new(-52, 0, 44, 60),
            (string.Empty, () => f.Mark(c =>
            {
                c.Stroke("-26,16 -4,24 22,15", Hue.Line, 4);
                c.Dot(-32, 8, 9, 7, Hue.Hex("ff6f62").Fade(.6f), 2);
                c.Dot(30, 7, 9, 7, Hue.Hex("ff6f62").Fade(.6f), 2);
            })),
            ("/shout", () => f.Part(
                "-40,10 -4,4 36,8 40,30 22,54 -4,60 -28,54 -42,32", new(Hue.Hex("a8324e"), Hue.Hex("7a2244"), Hue.Hex("3a1030")), 7, c =>
                {
                    c.Spot("-30,64 -16,40 4,36 24,42 30,64", Hue.Hex("ff7f7a"));
                    c.Spot("-30,0! -28,18! -12,19! -10,0!", SKColors.White);
                    c.Spot("6,0! 8,19! 24,17! 25,0!", SKColors.White);
                })));
        f.Point("gag", -8, 24);
        f.Part("-50,-44! -66,-56 -74,-80! -54,-74 -38,-60", Horn, 4);
        Cap(f, "L", 1, 0, -54, 58, -68);
    }

    private static void Quiet(Figure f)
    {
        Skull(f, Far);
        f.Gaze("eyes_2", Face, Hue.Hex("5a6fd0"), .14f, .5f, (-.5f, .1f), (-20, -18, 12, 14), (16, -19, 13, 15));
        f.Part("-12,-8 -18,4 -10,11 0,11 7,4 2,-8", Stripe, 4);
        f.Mark(c =>
        {
            c.Stroke("-14,21 -5,17 4,21", Hue.Line, 3.6f);
            c.Stroke("-34,-40 -22,-46 -12,-45", Hue.Line, 4);
            c.Stroke("8,-46 20,-46 32,-38", Hue.Line, 4);
        }, new(-38, -50, 36, 24));
        f.Part("48,-44! 66,-58 72,-82! 52,-74 38,-60", Horn, 4);
        Cap(f, "R", -1, 0, -54, -66, -66);
    }

    /// <summary>What the word was.</summary>
    private static void Wave(Figure f, float x, float size) => f.Mark(c => c.At(-150 + x, 0, size, () =>
    {
        // It has met a tree on its way, and somebody's sledge.
        c.At(
            -66, -112, 1,
            () => c.Heap(Pine, 5, Shape.Cut("-6,10! -6,-4! -28,-4! -12,-26! -22,-26! 0,-64! 22,-26! 12,-26! 28,-4! 6,-4! 6,10!")), -38);
        c.At(-24, -84, 1, () =>
            c.Heap(Stripe, 4, Shape.Cut("-34,4! -44,-10 -34,-18! -30,-6 30,-6! 34,4!"), Shape.Cut("-26,-8! -26,-16! 28,-16! 28,-8!")), 34);
        c.Heap(Winter.Snow, 12, Shape.Cut(
            "10,4! -6,-44 -40,-96 -92,-130 -146,-136 -188,-116 -206,-78! -184,-90 -172,-66! -160,-88 -146,-62! -138,-80 -122,-66 "
                + "-118,-40 -136,-16 -176,4!"));
        c.Stroke("-14,-14 -32,-62 -74,-100 -120,-112 -158,-104", Hue.Hex("8fb4f4"), 8);
        c.Stroke("-44,-8 -56,-46 -84,-76 -118,-86", Hue.Hex("8fb4f4"), 7);
        c.Stroke("-74,-4 -80,-32 -96,-54", Hue.Hex("8fb4f4"), 6);
        c.Heap(Winter.Snow, 6, [.. Enumerable.Range(0, 7)
            .Select(i => Shape.Pebble(-212 + (i * 27), -6 - (i % 2 * 7), 19 - (i % 3 * 3), 17 - (i % 3 * 3), i, .1f, 8))]);
        foreach (var (dx, dy, r) in ((float, float, float)[])
            [(-224, -62, 7), (-206, -104, 9), (-232, -34, 9), (-176, -146, 7), (-244, -88, 5), (-128, -158, 6)])
        {
            c.Heap(Winter.Snow, 3, Shape.Circle(dx, dy, r));
        }
    }));

    private static IEnumerable<Motion> Moves() =>
    [
        // He has thought of something! No. Swallow it.
        new Motion("Idle", 3.8f, true)
            .Squash("body", "0:1 1:1.012 1.9:.99 2.8:1.012")
            .Turn("head_L", "0:0 .7:-3 1.3:8 1.5:6 1.6:9 1.7:5 1.8:9 1.9:5 2.1:-6 2.9:-4")
            .Move("head_L", null, "0:0 1.2:-8 1.9:-9 2.15:7 2.9:0")
            .Squash("head_L", "0:1 1.2:1.05 1.9:1.06 2.15:.94 2.6:1")
            .Turn("head_R", "0:0 1.1:0 1.4:-9 2:-10 2.6:0 3.2:4")
            .Move("pompom", "0:0 1.4:-8 2.4:6", "0:0 1.4:-6 2.2:8 3:0")
            .Turn("arm_L", "0:0 1.2:14 1.6:22 2:18 2.3:-4 3:2")
            .Turn("fist_L", "0:0 1.4:20 2.2:-6")
            .Move("gag", null, "0:0 1.5:-3 1.6:3 1.7:-3 1.8:3 2:0")
            .Show("eyes", (0, ""), (2.1f, "blink"), (2.5f, "")).Show("eyes_2", (0, ""), (3, "blink"), (3.16f, "")),
        // Four feet, two opinions
        new Motion("Run", .8f, true)
            .Turn("body", "0:-7 .2:-2 .4:-7 .6:-2")
            .Move("body", null, "0:2 .1:-8 .2:2 .3:-8 .4:2 .5:-8 .6:2 .7:-8")
            .Turn("head_L", "0:6 .4:-4")
            .Turn("head_R", "0:-6 .4:5")
            .Move("pompom", "0:16 .2:8 .4:16 .6:8", "0:-4 .2:8 .4:-4 .6:8")
            .Turn("arm_L", "0:24 .4:-10")
            .Move("foot_1", "0:-22 .4:22", "0:0 .4:0 .6:-24")
            .Move("foot_3", "0:22 .4:-22", "0:0 .2:-24 .4:0")
            .Move("foot_2", "0:0 .2:22 .6:-22", "0:-24 .2:0 .6:0")
            .Move("foot_4", "0:0 .2:-22 .6:22", "0:0 .2:0 .4:-24 .6:0")
            .When(.02f, "Footstep")
            .When(.22f, "Footstep")
            .When(.42f, "Footstep")
            .When(.62f, "Footstep"),
        // The hand comes off. Only for a moment.
        new Motion("Attack", 1.6f)
            .Turn("head_L", "0:0 .2:6 .5:16 .62:16 .74:-16! .8:-12 .86:-16 .92:-12 1.1:-10 1.2:4! 1.6:0")
            .Move("head_L", "0:0 .5:12 .74:-34! 1.08:-30 1.2:6! 1.6:0", "0:0 .5:-14 .74:6! 1.1:4 1.22:8! 1.6:0")
            .Squash("head_L", "0:1 .5:1.1 .62:1.12 .75:.94! 1.1:1 1.2:.9! 1.4:1")
            .Squash("body", "0:1 .5:1.05 .76:.94! .95:1.01 1.6:1")
            .Turn("body", "0:0 .5:5 .74:-7! 1.1:-5 1.6:0")
            .Move("gag", "0:0 .36:0 .56:78 1.08:84 1.18:0! 1.6:0", "0:0 .36:0 .56:-40 .8:-54 1.08:-44 1.18:0! 1.6:0")
            .Turn("head_R", "0:0 .4:-8 .56:10 .76:16! 1.05:10 1.18:-12! 1.6:0")
            .Turn("arm_L", "0:0 .5:-16 .74:70! .84:62 .92:70 1.1:60 1.3:0")
            .Move("pompom", "0:0 .5:14 .76:-20! 1.6:0", "0:0 .5:-12 .76:16! .9:0")
            .Show("mouth", (0, ""), (.6f, "shout"), (1.16f, ""))
            .Show("snow", (0, ""), (.76f, "near"), (.86f, "far"), (1.12f, ""))
            .Show("eyes", (0, ""), (.72f, "hurt"), (1.1f, ""))
            .Show("eyes_2", (0, ""), (.7f, "hurt"), (1.2f, ""))
            .When(.56f, "AttackStart")
            .When(.76f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Turn("head_L", "0:9 .25:6 .5:9 .75:6")
            .Turn("head_R", "0:-9 .25:-6 .5:-9 .75:-6")
            .Squash("body", "0:1.02 .25:1.04 .5:1.02 .75:1.04")
            .Move("pompom", null, "0:-6 .25:4 .5:-6 .75:4")
            .Turn("arm_L", "0:40 .5:52")
            .Show("eyes", (0, "blink"))
            .Show("eyes_2", (0, "blink")),
        // A jump that both of them wanted
        new Motion("Skill_01", 1.6f)
            .Move("root", null, "0:0 .3:0 .56:-70 .74:0! 1.6:0")
            .Squash("body", "0:1 .28:.86 .48:1.08 .75:.8! .95:1.03 1.2:1")
            .Turn("head_L", "0:0 .3:-6 .56:10 .76:-12! 1.1:-8 1.6:0")
            .Turn("head_R", "0:0 .3:6 .56:-10 .76:12! 1.1:8 1.6:0")
            .Move("pompom", null, "0:0 .3:14 .56:-14 .78:24! 1:-6 1.2:0")
            .Turn("arm_L", "0:0 .3:-14 .56:90 .76:10! 1.6:0")
            .Move("gag", "0:0 .4:0 .56:70 1.1:74 1.26:0!", "0:0 .4:0 .56:-40 1.1:-44 1.26:0!")
            .Show("mouth", (0, ""), (.5f, "shout"), (1.22f, ""))
            .Show("snow", (0, ""), (.74f, "near"), (.86f, "far"), (1.14f, ""))
            .Show("eyes", (0, "fierce"), (1.2f, ""))
            .Show("eyes_2", (0, "fierce"), (1.2f, ""))
            .When(.56f, "AttackStart")
            .When(.74f, "AttackPoint"),
        new Motion("Hit", .6f)
            .Move("body", "0:0 .06:12! .3:-3 .6:0")
            .Turn("body", "0:0 .06:4! .3:-2 .6:0")
            .Turn("head_L", "0:0 .06:16! .28:-6 .6:0")
            .Turn("head_R", "0:0 .14:14! .34:-5 .6:0")
            .Move("pompom", "0:0 .08:-12! .3:6 .6:0")
            .Turn("arm_L", "0:0 .1:24! .6:0")
            .Show("eyes", (0, "hurt"), (.42f, ""))
            .Show("eyes_2", (0, ""), (.1f, "hurt"), (.5f, "")),
        // Sit down, head against head. Now it really is quiet.
        new Motion("Die", 2.2f)
            .Move("body", "0:0 .12:12! .6:2", "0:0 .3:-4 .8:34! .88:28 .98:34 2.2:34")
            .Squash("body", "0:1 .12:1.03 .82:.88! .96:.95 1.1:.92")
            .Turn("head_L", "0:0 .12:16! .8:-8 1.5:17")
            .Turn("head_R", "0:0 .16:12! .8:9 1.6:-17")
            .Move("head_L", "0:0 .8:0 1.5:8", "0:0 .8:6 1.5:14")
            .Move("head_R", "0:0 .8:0 1.6:-8", "0:0 .8:6 1.6:12")
            .Move("pompom", null, "0:0 .9:10 1.6:24")
            .Move("foot_1", "0:0 .8:-26!")
            .Move("foot_3", "0:0 .8:-14!")
            .Move("foot_2", "0:0 .8:14!")
            .Move("foot_4", "0:0 .8:26!")
            .Turn("foot_1", "0:0 .8:40!")
            .Turn("foot_3", "0:0 .8:30!")
            .Turn("foot_2", "0:0 .8:30!")
            .Turn("foot_4", "0:0 .8:40!")
            .Turn("arm_L", "0:0 .4:30 .9:-8")
            .Show("eyes", (0, "hurt"), (.8f, ""), (1.7f, "blink"))
            .Show("eyes_2", (0, "hurt"), (.7f, ""), (1.4f, "blink")),
        // Joy, but softly
        new Motion("Win", 1.8f)
            .Turn("body", "0:0 .3:-6 .6:6 .9:-6 1.2:6 1.5:-2 1.8:0")
            .Move("body", null, "0:0 .15:-14 .3:0! .45:-14 .6:0! .75:-14 .9:0! 1.05:-14 1.2:0!")
            .Turn("head_L", "0:0 .3:10 .6:-8 .9:10 1.2:-8 1.8:0")
            .Turn("head_R", "0:0 .3:10 .6:-8 .9:10 1.2:-8 1.8:0")
            .Turn("arm_L", "0:0 .3:110 .45:96 .6:112 .75:96 .9:112 1.2:104 1.5:0")
            .Move("foot_1", null, "0:0 .15:-20 .3:0! .6:0 .75:-20 .9:0!")
            .Move("foot_3", null, "0:0 .3:0 .45:-20 .6:0! .9:0 1.05:-20 1.2:0!")
            .Move("foot_2", null, "0:0 .15:-20 .3:0! .6:0 .75:-20 .9:0!")
            .Move("foot_4", null, "0:0 .3:0 .45:-20 .6:0! .9:0 1.05:-20 1.2:0!")
            .Show("eyes", (0, ""), (.2f, "blink"), (1.4f, ""))
            .Show("eyes_2", (0, ""), (.3f, "blink"), (1.4f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
