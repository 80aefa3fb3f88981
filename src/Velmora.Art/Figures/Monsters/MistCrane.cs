namespace Velmora.Art;

using SkiaSharp;

/// <summary>A hundred years in the fog, and always on one foot: of course it has a cold.</summary>
internal static class MistCrane
{
    private static readonly Tone
        Down = Tone.Of("e9def2", .6f), Quill = Tone.Of("45508f", .4f), Wool = Tone.Of("e8613f", .5f), Cream = Tone.Of("f8e2b4", .6f),
        Leg = Tone.Of("d98a5c", .5f), Beak = Tone.Of("f4b544", .6f);
    private static readonly Tone Drip = new(SKColors.White, Hue.Hex("9fe4ff"), Hue.Hex("4a7fd0"));

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("neck_2", 0, 4, .5f, .1f)
        .Follows("neck_3", 0, 3.8f, .5f, .1f)
        .Follows("scarf", 100, 1.5f, .16f, 1)
        .Follows("scarf_2", 110, 1.7f, .14f, 1)
        .Follows("crest", 50, 3.4f, .16f, .9f)
        .Follows("tail", 120, 2.6f, .2f, .6f).Follows("toes", 180, 2.4f, .14f, 1)
        .Does(Moves().Clearing("sneeze"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 6, -94, () =>
        {
            f.Hinge(
                "wing_R", 4, -122,
                () => f.Part("-8,-128 20,-136 54,-124 84,-96 96,-68! 78,-76 72,-62! 60,-80 50,-70! 36,-92 8,-102", Quill, 6));
            f.Hinge("tail", 50, -112, () => f.Part(
                "36,-128 66,-128 92,-108 106,-74! 92,-80 86,-62! 76,-80 66,-66! 58,-88 38,-92", Quill, 7,
                c => c.Grain(Quill, "58,-112 90,-76", "50,-106 74,-74", "70,-118 98,-86")));
            f.Hinge("leg_R", 22, -92, () =>
            {
                f.Hinge("shin_R", 50, -64, () =>
                {
                    f.Hinge("toes", 0, -58, () => f.Part("6,-62 2,-50 12,-36! 0,-40 -4,-28! -10,-42 -22,-36! -12,-52 -6,-64", Leg, 3));
                    f.Limb("50,-64,9 24,-62,7 0,-58,8", Leg, 3);
                });
                f.Limb("20,-94,16 38,-78,11 50,-64,10", Leg, 3);
            });
            f.Hinge("leg_L", 4, -92, () =>
            {
                f.Limb("4,-94,17 7,-68,10 6,-48,11 4,-26,7 3,-8,7", Leg, 3, c => c.Stroke("0,-50 12,-50", Leg.Shade, 2.6f));
                f.Part("8,-12 18,-4 24,1! 8,1 -4,-1 -20,2! -34,1 -26,-6 -8,-9 0,-14", Leg, 3);
            });
            f.Part(
                "-34,-112 -32,-134 -8,-146 26,-140 54,-122 60,-104 40,-88 8,-82 -20,-90", Down, 9,
                c => c.Grain(Down, "-22,-104 -16,-98", "-8,-98 -2,-92", "8,-94 14,-89"));
            f.Turn("neck", -16, -132, () =>
            {
                f.Turn("neck_2", -3, -21, () =>
                {
                    f.Turn("neck_3", 1, -20, () =>
                    {
                        f.Turn("head", 2, -19, () => Head(f));
                        Coil(f, 19, Wool);
                    });
                    Coil(f, 23, Cream);
                });

                // The end of it has never been found, only two ends.
                f.Turn("scarf_2", 18, 0, () => Tail(f, Cream, .86f));
                f.Turn("scarf", 16, -4, () => Tail(f, Wool, 1));
                Coil(f, 27, Wool);
            });
            f.Hinge(
                "wing_L", -2, -122,
                () => f.Part("-14,-124 2,-138 34,-134 66,-112 82,-82! 64,-88 60,-76! 46,-90 38,-80! 22,-96 -4,-102", Down, 7, c =>
                {
                    c.Spot("40,-130! 100,-112! 100,-60! 24,-70! 34,-92 46,-104 48,-118", Quill.Base);
                    c.Grain(Quill, "44,-112 66,-88", "38,-104 50,-86");
                    c.Grain(Down, "4,-126 22,-110", "0,-116 14,-102");
                }));
        });
        f.Hinge("air", -60, -190, () => f.Either(
            "sneeze", new(-400, -290, -60, 20), (string.Empty, () => { }), ("/near", () => Mist(f, 0)), ("/far", () => Mist(f, 1))));
        f.Point("HUD", 0, -250);
        f.Point("HealBorn", 6, -110);
        return f;
    }

    private static void Coil(Figure f, float half, Tone wool) => f.Part(
        $"{-half},1 {5 - half},-11 0,-15 {half - 5},-11 {half},1 {half - 5},12 0,15 {5 - half},12", wool, 5, c =>
        {
            for (var x = 8 - half; x < half - 3; x += 8)
            {
                c.Stroke($"{x},10 {x + 4},0 {x + 2},-10", wool.Shade.Fade(.5f), 2.2f);
            }
        });

    private static void Tail(Figure f, Tone wool, float size) => f.At(0, 0, 0, () => f.Part(
        "-4,-9 18,-11 44,-2 72,-8! 70,-4! 80,-4! 72,2! 81,5! 72,8! 78,14! 68,12 42,18 14,9 -4,9", wool, 4, c =>
        {
            c.Stroke("52,-6 54,16", wool == Wool ? Cream.Base : Wool.Base, 5);
            c.Stroke("38,-6 38,18", wool == Wool ? Cream.Base : Wool.Base, 5);
        }), size, size);

    private static void Head(Figure f)
    {
        f.Turn("crest", 12, -18, () => f.Part("-8,6 -2,-8 14,-18! 10,-8 26,-12! 16,-2 28,2! 10,8 0,12", Down, 3));
        f.Turn("jaw", -14, 2, () => f.Part("4,-6 -24,2 -58,8! -30,11 0,10", Beak, 3));
        f.Part("-12,-14 -40,-6 -70,2 -86,12! -58,10 -30,6 -10,6", Beak, 4, c =>
        {
            c.Spot("-100,-20! -62,-12! -54,4 -58,24! -100,24!", Hue.Hex("f0604a"), 3);
            c.Stroke("-36,-2 -28,-4", Beak.Shade, 2.4f);
        });
        f.Turn("drip", -83, 12, () => f.Part("0,-3 -4.6,5 -4,11 0,14 4,11 4.6,5", Drip, 2, c => c.Dot(-1.4f, 7, 1.3f, 2, SKColors.White)));
        f.Part("-20,-2 -19,-18 -4,-28 14,-24 22,-8 16,9 -2,13 -16,9", Down, 6, c =>
        {
            c.Dot(-2, 5, 6, 3.6f, Hue.Hex("ff7f8a").Fade(.7f), 1);
        });
        f.Part("-21,-12! -18,-22 -4,-31 14,-27 23,-12! 10,-18 -8,-19", Tone.Of("dd3f4a", .4f), 3);
        f.Either(
            "eyes", new(-30, -30, 24, 14),
            (string.Empty, () => Look(.42f, -1.6f)),
            ("/blink", () => f.Mark(c =>
            {
                c.Closed(-13, -6, 5.6f, Down.Base);
                c.Closed(5, -6, 7.6f, Down.Base);
            })),
            ("/hurt", () => f.Mark(c => c.Ouch((-13, -6, 6), (6, -6, 7)))),
            ("/fierce", () => Look(.1f, 3)));

        void Look(float shut, float tilt) => f.Mark(c =>
        {
            c.Eye((-13, -6, 5.6f, 8), Hue.Hex("4f9be0"), Hue.Hex("cfb6de"), shut, tilt);
            c.Eye((5, -6, 7.8f, 9.6f), Hue.Hex("4f9be0"), Hue.Hex("cfb6de"), shut, -tilt);
        });
    }

    private static void Mist(Figure f, int far) => f.Mark(c =>
    {
        // The further away, the wider: small puffs at the beak, great ones in front.
        for (var i = 0; i < 10; i++)
        {
            float
                t = (i + Noise.Hash(i, 1, 9)) / 10, way = (far * .22f) + (t * (far > 0 ? .95f : .6f)), x = -132 - (way * 170),
                y = -148 + ((Noise.Hash(i, 2, 9) - .5f) * 170 * way) + (way * 34), r = 6 + (way * 24);
            using var puff = Harbour.Puff(x, y, r);
            c.Stroke(puff, Hue.Line, 6);
            c.Fill(puff, SKColors.White, Hue.Hex("c3d4ea"));
            if (i % 2 == 0)
            {
                c.Dot(x - 8, y + ((i % 4) - 1) * 26 * way - 20, 6, 5, Hue.Line);
                c.Dot(x - 8, y + ((i % 4) - 1) * 26 * way - 20, 3.6f, 2.8f, Hue.Hex("9fe4ff"));
            }
        }
    });

    private static IEnumerable<Motion> Moves() =>
    [
        // Nods off, sniffs, and a drop is on its way again.
        new Motion("Idle", 3.6f, true)
            .Turn("body", "0:-1.5 1.8:2")
            .Squash("body", "0:1 .9:.985 1.8:1.01 2.7:.985")
            .Turn("leg_L", "0:1.5 1.8:-2")
            .Turn("neck", "0:-3 1.7:8 2.3:8 2.45:-8! 2.7:-4")
            .Turn("head", "0:0 1.7:-20 2.3:-22 2.45:10! 2.6:3 2.7:7 2.85:1")
            .Turn("leg_R", "0:0 1.6:-5 2.45:8 2.8:0")
            .Grow("drip", "0:.1 1.5:.8 2.2:1.15 2.45:.1 2.5:.1")
            .Move("drip", null, "0:0 2.2:0")
            .Turn("scarf", "0:-8 .6:6 1.2:-6 1.8:8 2.4:-8 3:6")
            .Turn("scarf_2", "0:6 .6:-8 1.2:8 1.8:-6 2.4:8 3:-6")
            .Show("eyes", (0, ""), (1.4f, "blink"), (2.45f, "fierce"), (2.8f, "")),
        // On stilts: the body goes up and down, the head stays where it is.
        new Motion("Run", .8f, true) { Stands = false }
            .Turn("leg_L", "0:-30 .4:30")
            .Move("body", null, "0:5 .2:-8 .4:5 .6:-8")
            .Turn("leg_R", "0:-44 .2:-90 .4:-104 .6:-60")
            .Turn("shin_R", "0:-40 .2:-16 .4:-52 .6:-84")
            .Turn("neck", "0:-14 .2:-6 .4:-14 .6:-6")
            .Turn("head", "0:8 .2:4 .4:8 .6:4")
            .Grow("drip", "0:.1")
            .Turn("wing_L", "0:6 .2:-4 .4:6 .6:-4")
            .When(.05f, "Footstep")
            .When(.45f, "Footstep"),
        // Ha ... ha ... and what was coming for a hundred years comes out.
        new Motion("Attack", 1.2f)
            .Turn("neck", "0:0 .2:10 .28:6 .44:22 .52:18 .64:32 .72:-58! .88:-46 1.2:0")
            .Turn("head", "0:0 .2:16 .28:8 .44:26 .52:20 .64:40 .72:-8! .88:6 1.2:0")
            .Turn("jaw", "0:0 .2:-10 .28:-4 .44:-16 .64:-26 .72:-34! .9:0")
            .Squash("neck", "0:1 .2:1.05 .28:1 .44:1.1 .52:1.04 .64:1.18 .72:.96! 1.2:1")
            .Move("body", "0:0 .64:8 .72:-14! .78:10 .96:16 1.2:0", "0:0 .2:3 .44:5 .64:9 .73:-14! .86:0! 1.2:0")
            .Turn("body", "0:0 .64:9 .72:-16! .86:8 1.2:0")
            .Turn("leg_L", "0:0 .64:-9 .72:14! .86:-8 1.2:0")
            .Turn("wing_L", "0:0 .44:-10 .64:-24 .72:34! .86:-20 1.2:0")
            .Turn("wing_R", "0:0 .44:-20 .64:-46 .72:24! .86:-30 1.2:0")
            .Turn("leg_R", "0:0 .64:-14 .72:46! .9:20 1.2:0")
            .Grow("drip", "0:1 .64:1.4 .7:.05 1.2:.1")
            .Show("sneeze", (0, ""), (.7f, "near"), (.8f, "far"), (.98f, ""))
            .Show("eyes", (0, ""), (.14f, "blink"), (.28f, "fierce"), (.4f, "blink"), (.66f, "hurt"), (.92f, "fierce"), (1.1f, ""))
            .When(.5f, "AttackStart")
            .When(.72f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Turn("neck", "0:14 .5:18")
            .Turn("head", "0:20 .25:26 .5:20 .75:26")
            .Turn("wing_L", "0:-30 .5:-38")
            .Turn("wing_R", "0:-50 .5:-60")
            .Turn("jaw", "0:-10 .25:-16 .5:-10 .75:-16")
            .Grow("drip", "0:.9 .5:1.2")
            .Show("eyes", (0, "blink")),
        new Motion("Hit", .55f)
            .Move("body", "0:0 .06:16! .3:-3 .55:0")
            .Turn("body", "0:0 .06:12! .26:-6 .4:3 .55:0")
            .Turn("leg_L", "0:0 .06:-12! .26:6 .55:0")
            .Turn("neck", "0:0 .06:22! .28:-10 .55:0")
            .Turn("head", "0:0 .08:20 .3:-8 .55:0")
            .Turn("wing_L", "0:0 .08:-40! .3:8 .55:0")
            .Turn("wing_R", "0:0 .08:-50! .55:0")
            .Turn("leg_R", "0:0 .08:-30! .55:0")
            .Grow("drip", "0:.1")
            .Show("eyes", (0, "hurt"), (.42f, "")),
        // The leg gives way at last, and the scarf makes a good pillow.
        new Motion("Die", 1.7f) { Stands = false }
            .Turn("body", "0:0 .1:12! .3:-8 .5:6 .9:-4 1:0")
            .Move("body", "0:0 .1:10! .3:-4 .9:8", "0:0 .5:0 .9:62! 1:56 1.1:61")
            .Turn("leg_L", "0:0 .1:-12! .3:8 .5:-8 .9:-84!")
            .Turn("leg_R", "0:0 .1:-24 .5:10 .9:-30")
            .Turn("neck", "0:0 .1:20! .5:8 1.2:-74! 1.3:-68 1.42:-72")
            .Turn("head", "0:0 .1:18 .6:-10 1.2:36 1.5:44")
            .Turn("wing_L", "0:0 .1:-40! .5:-30 .95:10! 1.1:4")
            .Turn("wing_R", "0:0 .1:-50! .5:-40 .95:6")
            .Turn("scarf", "0:0 .6:0 1.3:64")
            .Turn("scarf_2", "0:0 .6:0 1.4:70")
            .Grow("drip", "0:.1")
            .Show("eyes", (0, "hurt"), (.5f, ""), (1, "blink")),
        // Both feet, for once; then it remembers.
        new Motion("Win", 1.6f) { Stands = false }
            .Move("body", null, "0:0 .14:8 .36:-40 .56:0! .7:8 .92:-48 1.12:0!")
            .Turn("body", "0:0 .36:-8 .56:0 .92:8 1.12:0")
            .Turn("wing_L", "0:0 .14:16 .3:-70 .42:-20 .56:-10 .7:16 .86:-74 1:-20 1.12:0")
            .Turn("wing_R", "0:0 .14:16 .3:-84 .42:-30 .56:-10 .7:16 .86:-88 1:-30 1.12:0")
            .Turn("neck", "0:0 .36:8 .56:-6 .92:8 1.12:-6 1.6:0")
            .Turn("head", "0:0 .3:20 1:22 1.3:0")
            .Turn("jaw", "0:0 .3:-20 .9:-24 1.2:0")
            .Turn("leg_R", "0:0 .36:-50 .56:-10 .92:-60 1.12:0")
            .Turn("leg_L", "0:0 .36:14 .56:0 .92:-14 1.12:0")
            .Grow("drip", "0:.1 1.2:.1 1.6:1")
            .Show("eyes", (0, ""), (.2f, "blink"), (1.1f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
