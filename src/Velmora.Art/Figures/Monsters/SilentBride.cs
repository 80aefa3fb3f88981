namespace Velmora.Art;

using SkiaSharp;

/// <summary>She asks for quiet, kindly and only once. Then come the flowers.</summary>
internal static class SilentBride
{
    private static readonly Tone
        Gown = Tone.Of("fff2e2", .6f, .8f), Veil = Tone.Of("9fdcd6", .5f, .8f), Skin = Tone.Of("d3f0e2", .5f, .7f),
        Hair = Tone.Of("8a3560", .35f), Rose = Tone.Of("ee4f5e", .45f), Pink = Tone.Of("ffa0a0", .5f), Leaf = Tone.Of("4f9a78"),
        Glove = Tone.Of("e8688a", .5f);

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("arm_L", "bouquet", "hand_L")
        .Follows("veil", 160, 1.7f, .3f, .16f)
        .Follows("train", 130, 1.3f, .3f, .16f)
        .Follows("lock_L", 180, 2, .18f, .6f)
        .Follows("lock_R", 180, 2.2f, .18f, .6f)
        .Follows("ribbon", 180, 1.7f, .14f, .9f)
        .Does(Moves().Clearing("petals"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 0, -14, () =>
        {
            f.Turn("bouquet", -56, -98, () => { });
            f.Hinge("veil", 12, -196, () =>
            {
                f.Hinge(
                    "train", 62, -84,
                    () => f.Part("16,-112 66,-126 100,-92 130,-48 178,-14! 148,-14 132,1! 108,-12 84,2! 56,-14 26,-50", Veil, 9, c =>
                    {
                        c.Stroke("170,-20 146,-21 131,-7 108,-19 84,-6 58,-20 30,-44", Hue.Cream.Fade(.8f), 3);
                        c.Grain(Veil, "52,-104 78,-52 92,-20", "74,-98 112,-46 134,-20");
                    }));
                f.Part(
                    "-30,-220 6,-246 44,-228 64,-186 76,-138 90,-96! 58,-78 20,-84 0,-130 -20,-180", Veil, 9,
                    c => c.Grain(Veil, "44,-206 58,-150 68,-94", "30,-200 40,-150 46,-90"));
            });
            f.Hinge("lock_R", 22, -176, () => f.Part(
                "8,-184 30,-184 42,-150 40,-118 44,-98! 24,-104 12,-140", Hair, 6, c => c.Grain(Hair, "26,-170 32,-130 34,-108")));
            f.Part(
                "-19,-104 -38,-72 -58,-34 -76,-2! -58,-8 -42,3! -22,-8 -4,4! 16,-8 34,3! 52,-8 72,-2! 60,-38 40,-74 22,-104 0,-110",
                Gown, 12, c =>
                {
                    c.Stroke("-74,-12 -58,-18 -42,-7 -22,-18 -4,-6 16,-18 34,-7 52,-18 72,-10", Hue.Hex("f2a8a8"), 3.4f);
                    c.Grain(Gown, "-14,-92 -34,-50 -44,-18", "-6,-92 -10,-50 -12,-18", "8,-92 16,-50 20,-18", "18,-92 40,-50 52,-18");
                });
            f.Part(
                "-20,-100 -24,-126 -17,-143 0,-148 18,-143 24,-126 21,-100 0,-94", Gown, 7, c => c.Stitch("-12,-138 -6,-118 -4,-100", 0));
            f.Part("-23,-108 0,-101 24,-108! 25,-96 0,-88 -24,-96!", Rose, 3);
            f.Hinge("arm_L", -16, -134, () =>
            {
                f.Limb("-16,-134,14 -36,-118,12 -54,-102,11", Glove, 3);
                f.Part(Shape.Oval(-56, -98, 10, 9), Glove, 3);
                f.Part("-8,-142 -26,-138 -44,-116! -36,-110 -34,-100! -22,-106 -8,-120", Gown, 5);
                f.Point("hand_L", -56, -98);
            });
            f.Turn("head", 0, -144, () => f.At(0, 0, 0, () => Head(f), 1.14f, 1.14f));
            f.Turn("bouquet", -56, -98, () => Bouquet(f));

            // Hush.
            f.Hinge("arm_R", 20, -134, () =>
            {
                f.Hinge("hand_R", 22, -112, () =>
                {
                    f.Limb("22,-112,12 6,-120,11 -6,-132,11", Glove, 3);
                    f.Part(
                        "-18,-128 -19,-139 -14,-143 -14,-156 -10,-161 -5,-156 -5,-143 4,-141 6,-132 -4,-123", Glove, 3,
                        c => c.Grain(Glove, "-4,-141 -7,-134", "1,-139 -1,-132"));
                });
                f.Part(
                    "12,-144 28,-142 38,-120 36,-96! 26,-102 16,-92! 6,-110 6,-124", Gown, 6,
                    c => c.Stroke("38,-102 27,-109 17,-99 6,-112", Hue.Hex("f2a8a8"), 2.6f));
            });
        });
        f.Hinge("air", -300, -90, () => f.Either(
            "petals", new(-390, -190, -210, 10), (string.Empty, () => { }), ("/near", () => Petals(f, 1)),
            ("/far", () => Petals(f, 1.8f))));
        f.Point("HUD", 0, -255);
        f.Point("HealBorn", 0, -90);
        return f;
    }

    private static void Bouquet(Figure f)
    {
        f.Turn("ribbon", 2, 8, () => f.Part("-4,-4 -14,16 -12,38! -4,32 2,40! 4,16 14,32! 18,22 6,-4", Pink, 3));
        f.Part("-8,-14 -5,4 -6,20! 8,20! 6,4 10,-14", Leaf, 3);
        f.Part("-32,-8! -26,-28 0,-34 26,-26 34,-6! 14,-2 0,4 -14,0", Leaf, 4);
        foreach (var (x, y, r, tone) in ((float, float, float, Tone)[])
            [(-22, -24, 12, Pink), (22, -22, 12, Rose), (0, -34, 13, Rose), (-10, -13, 12, Rose), (11, -12, 12, Pink)])
        {
            f.Part(Shape.Pebble(x, y, r, r, (int)(x + 40), .07f), tone, 4, c =>
            {
                c.Stroke(
                    $"{x - 6},{y + 2} {x - 3},{y - 6} {x + 5},{y - 5} {x + 6},{y + 3} {x},{y + 6} {x - 3},{y + 1} {x + 1},{y - 2}",
                    tone.Shade, 2.4f);
            });
        }

        f.Turn("petal", -20, -8, () => f.Part("-6,0 0,-6 7,-2 4,5 -3,5", Pink, 2));
    }

    private static void Head(Figure f)
    {
        f.Part("-8,8 -7,-10 9,-10 10,8 1,13", Skin, 3);
        f.Part("-40,-24 -42,-54 -24,-78 6,-84 34,-72 44,-46 42,-12 24,4 -20,4", Hair, 8);
        f.Part("-35,-26 -32,-48 -8,-60 20,-56 36,-38 33,-16 14,3 -7,6 -27,-6", Skin, 7);
        f.Either(
            "eyes", new(-36, -50, 34, 0),
            (string.Empty, () => Look(f, 0)),
            ("/blink", () => f.Mark(c =>
            {
                Lid(c, -20, -1);
                Lid(c, 11, 1);
                Cheeks(c);
            })),
            ("/hurt", () => f.Mark(c =>
            {
                c.Stroke("-30,-34 -13,-26! -30,-18", Hue.Line, 4);
                c.Stroke("23,-34 5,-26! 23,-18", Hue.Line, 4);
                Cheeks(c);
            })),
            ("/fierce", () => Look(f, 1)));
        f.Turn("lock_L", -32, -44, () => f.Part("6,-16 -8,-6 -13,22 -10,48 -15,68! 2,60 3,32 8,8", Hair, 4));
        f.Part(
            "-42,-26 -44,-56 -22,-82 8,-86 38,-72 46,-40 44,-22! 36,-44 18,-58! 2,-60 -8,-66! -18,-54 -32,-46", Hair, 6,
            c => c.Grain(Hair, "-6,-80 -26,-60 -38,-40", "12,-80 28,-62 40,-40"));
        f.Part(
            "-46,-52! -36,-78 -6,-96 26,-90 48,-64 50,-46! 34,-68 6,-78 -24,-70", Veil, 5,
            c => c.Stroke("-42,-58 -24,-75 6,-83 34,-73 48,-52", Hue.Cream.Fade(.8f), 2.6f));

        // Tulips of the fields: somebody has been thoughtful.
        foreach (var (x, y, turn) in ((float, float, float)[])[(-34, -68, -40), (-12, -82, -14), (14, -84, 12), (36, -70, 40)])
        {
            f.At(
                x, y, turn,
                () => f.Part("-9,6 -11,-10! -4,-5 0,-14! 4,-5 11,-10! 9,6 0,10", Gown, 3, c => c.Dot(0, 6, 5, 4, Hue.Hex("f2a8a8"), 1)));
        }
    }

    private static void Look(Figure f, int anger) => f.Mark(c =>
    {
        foreach (var (x, way) in ((float, int)[])[(-20, -1), (11, 1)])
        {
            var eye = Shape.Oval(x, -25, 9, 12);
            c.Inside(eye, () =>
            {
                c.Fill(eye, Hue.Hex("1d2a4a"));
                c.Dot(x - .5f, -18, 7, 7, anger > 0 ? Hue.Hex("ff4f6a") : Hue.Hex("2fb8b0"), 1.2f);
                c.Dot(x - 2.6f, -28, 3, 3.8f, SKColors.White);
                c.Dot(x + 3, -18, 1.8f, 2, SKColors.White.Fade(.8f));
                if (anger > 0)
                {
                    c.Spot(
                        $"{x + (way * 14)},-42! {x - (way * 14)},-42! {x - (way * 12)},-26! {x + (way * 12)},-36!",
                        Skin.Base.Mix(Skin.Shade, .3f));
                }
            });
            var (outer, inner) = anger > 0 ? (-36f, -26f) : (-30f, -34f);
            c.Stroke(
                $"{x + (way * 13)},{outer - 3} {x + (way * 8)},{outer - 2} {x},{(anger > 0 ? -32 : -37)} {x - (way * 8)},{inner}",
                Hue.Line, 3.6f);
            c.Stroke($"{x + (way * 8)},-26 {x + (way * 14)},-29", Hue.Line, 2.4f);
            c.Stroke(
                anger > 0 ? $"{x + (way * 9)},-46 {x - (way * 6)},-40" : $"{x + (way * 9)},-43 {x},-47 {x - (way * 6)},-48",
                Hair.Shade, 2.8f);
        }

        Cheeks(c);
    });

    private static void Lid(SKCanvas c, float x, int way)
    {
        c.Stroke($"{x - 9},-24 {x},-19 {x + 9},-24", Hue.Line, 3.6f);
        c.Stroke($"{x + (way * 7)},-22 {x + (way * 13)},-19", Hue.Line, 2.4f);
    }

    private static void Cheeks(SKCanvas c)
    {
        c.Dot(-27, -9, 5, 3.4f, Hue.Hex("ff8f9a").Fade(.65f), 1.2f);
        c.Dot(21, -9, 6, 3.8f, Hue.Hex("ff8f9a").Fade(.65f), 1.2f);
    }

    private static void Petals(Figure f, float size) => f.Mark(c =>
    {
        for (var i = 0; i < 11; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var r = (16 + (i * 3)) * size;
            c.At(-300 + (cos * r), -92 + (sin * r * .9f), 1.5f - (i * .04f), () =>
            {
                var petal = Shape.Cut("-6,0 0,-7 8,-2 4,6 -3,5");
                c.Stroke(petal, Hue.Line, 4);
                c.Fill(petal, i % 3 == 0 ? Hue.Cream : i % 3 == 1 ? Rose.Base : Pink.Base);
            }, i * 47);
        }
    });

    private static IEnumerable<Motion> Moves() =>
    [
        // She does not walk, and the hem never quite touches.
        new Motion("Idle", 3.4f, true)
            .Move("body", "0:0 1.7:4", "0:-3 .85:-10 1.7:-3 2.55:-10")
            .Turn("body", "0:-1 1.7:2")
            .Turn("head", "0:0 1:5 1.8:5 2.6:-3")
            .Turn("hand_R", "0:0 1:0 1.2:-7 1.36:2 1.52:-7 1.7:0")
            .Turn("veil", "0:-2 1.7:3")
            .Turn("train", "0:3 1.7:-5")
            .Turn("bouquet", "0:-4 1.7:5")
            .Move("petal", "0:0 .6:-14 1.1:4 1.6:-12 2:0 2.1:0", "0:0 .3:6 1.9:92 2:92 2.05:0")
            .Grow("petal", "0:1 1.5:1 1.9:.05 2.3:.05 3:1")
            .Turn("petal", "0:0 .6:50 1.1:-30 1.6:40 2:0")
            .Show("eyes", (0, ""), (2.3f, "blink"), (2.5f, "")),
        new Motion("Run", .9f, true)
            .Move("body", null, "0:-12 .22:-18 .45:-12 .67:-18")
            .Turn("body", "0:-13 .45:-9")
            .Turn("head", "0:6 .45:9")
            .Turn("veil", "0:-10 .45:-18")
            .Turn("train", "0:-14 .45:-28")
            .Move("bouquet", "0:-8 .45:-4", "0:-12 .45:-4"),
        // Turns her back to them, as one does, and throws.
        new Motion("Attack", 1.3f)
            .Move("body", "0:0 .36:20 .5:-22! .7:-18 1.3:0", "0:-3 .3:4 .42:-24 .54:-6 1.3:-3")
            .Turn("body", "0:0 .36:13 .5:-15! .7:-9 1.3:0")
            .Turn("head", "0:0 .36:10 .5:-8! .8:-4 1.3:0")
            .Turn("arm_R", "0:0 .36:-14 .5:34! .8:20 1.2:0")
            .Turn("hand_R", "0:0 .5:70! .8:50 1.2:0")
            .Move("bouquet", "0:0 .36:116 .44:30 .6:-236! .78:-240 .79:0", "0:0 .2:-10 .36:-56 .46:-122 .6:6! .78:12 .79:0")
            .Turn("bouquet", "0:0 .36:60 .6:-360! .79:-360 .8:0")
            .Grow("bouquet", "0:1 .36:1.1 .6:1.5! .68:.05 .9:.05 1.1:1.15 1.3:1")
            .Turn("veil", "0:0 .36:9 .54:-9 1.3:0")
            .Turn("train", "0:0 .36:10 .56:-14 1.3:0")
            .Show("petals", (0, ""), (.6f, "near"), (.7f, "far"), (.84f, ""))
            .Show("eyes", (0, ""), (.12f, "blink"), (.4f, "fierce"), (1, ""))
            .When(.4f, "AttackStart")
            .When(.6f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Move("body", null, "0:-16 .5:-24")
            .Turn("head", "0:-4 .5:-8")
            .Move("bouquet", "0:10 .5:12", "0:-40 .5:-46")
            .Grow("bouquet", "0:1.1 .25:1.25 .5:1.1 .75:1.25")
            .Turn("veil", "0:-8 .5:-16")
            .Turn("train", "0:-20 .5:-32")
            .Show("eyes", (0, "blink")),
        new Motion("Hit", .55f)
            .Move("body", "0:0 .06:20! .3:4 .55:0", "0:-3")
            .Turn("body", "0:0 .06:10! .3:-4 .55:0")
            .Turn("head", "0:0 .06:14! .28:-6 .55:0")
            .Move("bouquet", "0:0 .08:-8 .3:0", "0:0 .1:-16 .3:0")
            .Show("eyes", (0, "hurt"), (.44f, "")),
        // Sits down in her own gown, and lays the flowers beside her.
        new Motion("Die", 2) { Stands = false }
            .Move("body", "0:0 .06:18! .4:6 .8:0", "0:-3 .3:-16 .6:-10 1.2:10! 1.3:6 1.4:9")
            .Turn("body", "0:0 .06:9! .4:-3 .8:0")
            .Size("body", "0:1 .6:1 1.2:1.2 1.4:1.16", "0:1 .6:1 1.2:.5! 1.32:.56 1.44:.54")
            .Size("head", "0:1 .6:1 1.2:.87", "0:1 .6:1 1.2:1.74")
            .Turn("head", "0:0 .06:14! .4:-4 .8:0 1.6:-12")
            .Move("bouquet", "0:0 .6:0 1.5:-26", "0:0 .6:0 1.2:30 1.5:74")
            .Size("bouquet", "0:1 .6:1 1.2:.87", "0:1 .6:1 1.2:1.74")
            .Turn("bouquet", "0:0 .6:0 1.5:-70")
            .Turn("arm_L", "0:0 .6:0 1.5:-20")
            .Turn("train", "0:0 1.4:12")
            .Show("eyes", (0, "hurt"), (.5f, ""), (1.2f, "blink")),
        new Motion("Win", 1.6f)
            .Move("body", null, "0:-3 .5:-34 1.1:-34 1.6:-3")
            .Size("body", "0:1 .3:1 .45:-1 .75:-1 .9:1", null)
            .Move("bouquet", null, "0:0 .3:-40 1.1:-50 1.5:0")
            .Turn("head", "0:0 .5:6 1.1:-6 1.6:0")
            .Show("eyes", (0, ""), (.3f, "blink"), (1.3f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
