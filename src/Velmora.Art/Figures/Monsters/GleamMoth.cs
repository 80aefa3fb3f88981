namespace Velmora.Art;

using SkiaSharp;

/// <summary>A moth that looked for a lamp all its life, and then became one.</summary>
internal static class GleamMoth
{
    private static readonly Tone
        Wing = Tone.Of("b8435f", .34f), Hem = Tone.Of("6d2c5c", .3f), Fur = Tone.Of("f4e3c6", .6f), Lamp = Tone.Of("ffc24e", .9f, .45f),
        Comb = Tone.Of("eab04f");
    private static readonly SKColor Rib = Hue.Hex("c8702e").Fade(.8f);

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("feeler_L", -40, 2.6f, .18f, 1)
        .Follows("feeler_R", 30, 2.6f, .18f, 1)
        .Follows("lamp", 180, 1.7f, .2f, .5f)
        .Follows("tassel", 180, 2.2f, .14f, 1.2f)
        .Follows("train_L", 200, 1.8f, .2f, .7f).Follows("train_R", 160, 1.8f, .2f, .7f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 0, -89, () =>
        {
            Wings("R", 9, 1);
            Wings("L", -9, -.9f);
            f.Hinge("lamp", 0, -79, () =>
            {
                f.Hinge("tassel", 0, -22, () => f.Part("-3,-26 -3,-14 -8,3! -2.6,0! 0,6! 3,0! 8,2.6! 3,-14 3,-26", Wing, 3));
                f.Part("-14,-77 -28,-62 -28,-40 -12,-24 12,-24 28,-40 28,-62 14,-77", Lamp, 8, c =>
                {
                    c.Dot(-0.9f, -52, 15, 16, Hue.Hex("fffbe2"), 7);
                    c.Stroke("-8,-79 -15,-60 -15,-41 -7,-22", Rib, 3);
                    c.Stroke("8,-79 15,-60 15,-41 7,-22", Rib, 3);
                    c.Stroke("0,-79 0,-22", Rib, 2.4f);
                });
                f.Part("-13,-29! -10,-21 0,-18 10,-21 13,-29! 0,-26", Creature.Brass, 3);
                f.Shine(0, -50, 77, Hue.Amber, .55f);
            });
            f.Part(
                "-29,-93 -41,-84! -33,-81 -36,-69! -26,-72 -24,-58! -14,-66 -9,-53! 0,-64 10,-53! 15,-66 25,-59! 26,-72 37,-70! "
                    + "33,-81 41,-85! 29,-93 0,-105",
                Fur, 8, c =>
                c.Grain(Fur, "-24,-83 -28,-74", "-14,-77 -16,-67", "0,-76 0,-65", "14,-77 16,-67", "24,-83 28,-75"));
            f.Turn("head", -3, -98, () => f.At(0, 0, 0, () =>
            {
                f.Turn("feeler_R", 10, -23, () => Feeler(1));
                f.Turn("feeler_L", -11, -23, () => Feeler(-1));
                f.Part(
                    "-26,3 -31,-7! -28,-17 -15,-28 -7,-31 -3,-39! 1.7,-33 9,-36! 10,-30 21,-23 28,-12 30,-2.6! 24,3 10,11 -12,11", Fur, 7);
                f.At(0, 0, 0, () => Face(f), .86f, .86f);
            }, 1.16f, 1.16f));
        });
        f.Point("HUD", 0, -190);
        f.Point("HealBorn", 0, -90);
        return f;

        void Wings(string side, float x, float way) => f.Hinge("wing_" + side, x, -86, () =>
        {
            f.Hinge(
                "train_" + side, x + (way * 15), -76,
                () => f.At(0, 0, 0, () => f.Part("7,-83 34,-89 62,-77 67,-57 53,-41 57,-21 48,-1.7! 40,-21 29,-40 12,-60", Hem, 7, c =>
                {
                    c.Spot("19,-74 40,-77 53,-65 45,-53 28,-58", Wing.Base);
                    c.Stroke("43,-52 50,-31 48,-12", Wing.Base, 4);
                }), way, 1));
            f.At(0, 0, 0, () =>
            {
                f.Part("3,-83 15,-115 45,-148 84,-163! 96,-151 93,-138! 100,-126 91,-110! 93,-98 79,-86 52,-72 21,-72", Wing, 9, c =>
                {
                    c.Spot("52,-153! 84,-172! 112,-155 103,-77! 52,-65 79,-89 83,-112 81,-134 72,-148", Hem.Base);
                    c.Stroke("7,-84 38,-110 79,-144", Hem.Base, 3.4f);
                    c.Stroke("7,-83 41,-91 83,-96", Hem.Base, 3.4f);
                    c.Dot(57, -112, 17, 18, Hem.Base);
                    c.Dot(57, -112, 13, 14, Hue.Amber);
                    c.Dot(54, -115, 6, 6.9f, Hue.Hex("fff2c0"), 2);
                });
                f.Shine(57, -112, 26, Hue.Amber, .18f);
            }, way, 1);
        });

        void Feeler(int way) => f.At(0, 0, 0, () => f.Part(
            "-2.6,3! 0,-14 7,-24! 6,-29! 12,-31! 12,-37! 19,-37! 21,-43! 27,-41! 31,-46! 36,-43! 43,-45! 40,-38! 41,-33! 34,-32! "
                + "31,-26! 24,-27! 21,-22! 15,-22! 8,-12 4,4!",
            Comb, 3, c =>
            c.Stroke("0.9,1.7 9,-19 38,-43", Hem.Base, 2.6f)), way, 1);
    }

    /// <summary>Eyes that hold the whole lamp, and still look for another.</summary>
    private static void Face(Figure f) => f.Either(
        "eyes", new(-34, -34, 32, 14),
        (string.Empty, () => Eyes(f, 0)),
        ("/blink", () => f.Mark(c =>
        {
            c.Stroke("-24,-9 -15,-4 -5,-9", Hue.Line, 3.8f);
            c.Stroke("8,-9 17,-4 25,-9", Hue.Line, 3.8f);
            Mouth(c);
        })),
        ("/hurt", () => f.Mark(c =>
        {
            c.Stroke("-24,-17 -8,-9! -24,-2", Hue.Line, 4);
            c.Stroke("24,-17 9,-9! 24,-2", Hue.Line, 4);
            c.Dot(0, 5, 4, 3.4f, Hue.Line);
        })),
        ("/fierce", () => Eyes(f, 1)));

    private static void Eyes(Figure f, float anger) => f.Mark(c =>
    {
        foreach (var (x, way) in ((float, float)[])[(-15, 1), (16, -1)])
        {
            c.Dot(x, -9, 11, 13, Hue.Line);
            c.Dot(x, -4, 8, 6.5f, anger > 0 ? Hue.Ember : Hue.Hex("8a3f6a"), 1.6f);
            c.Dot(x - 4, -14, 3.6f, 4.2f, SKColors.White);
            c.Dot(x + 3.6f, -4, 1.8f, 2, Hue.Sap);
            if (anger > 0)
            {
                c.Spot($"{x - way * 14},-28! {x + way * 14},-26! {x + way * 12},-11! {x - way * 13},-20!", Fur.Base);
                c.Stroke($"{x - way * 12},-20 {x + way * 11},-12", Hue.Line, 4);
            }
        }

        Mouth(c);
    });

    private static void Mouth(SKCanvas c)
    {
        c.Stroke("-4,6 0,4 4,6", Hue.Line, 2.6f);
        c.Dot(-25, 2, 4.6f, 3, Hue.Hex("ff7f8a").Fade(.6f), 1);
        c.Dot(26, 2, 4, 3, Hue.Hex("ff7f8a").Fade(.6f), 1);
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Three quick beats to climb, then it sinks on open wings.
        new Motion("Idle", 2.2f, true).Move("body", "0:0 .6:5 1.5:-5", "0:2 .5:-15 1.1:-13 1.9:3").Turn("body", "0:-2 1.1:3")
            .Size("wing_L", "0:1 .09:.5 .18:1.05 .28:.5 .38:1.06 .48:.55 .62:1.04 1.3:.92 1.9:1.03")
            .Size("wing_R", "0:1 .09:.5 .18:1.05 .28:.5 .38:1.06 .48:.55 .62:1.04 1.3:.92 1.9:1.03")
            .Grow("lamp", "0:.96 .6:1.05 1.5:.96").Show("eyes", (0, ""), (1.5f, "blink"), (1.62f, "")),
        new Motion("Run", .4f, true)
            .Turn("body", "0:-16 .2:-12")
            .Move("body", null, "0:4 .1:-8 .2:4 .3:-8")
            .Size("wing_L", "0:1.05 .1:.42 .2:1.05 .3:.42")
            .Size("wing_R", "0:1.05 .1:.42 .2:1.05 .3:.42"),
        // Closes its wings like a shade, and opens them again.
        new Motion("Attack", 1)
            .Move("body", "0:0 .32:26 .48:-62! .62:-52 1:0", "0:0 .32:-18 .48:6! .62:0 1:0")
            .Turn("body", "0:0 .32:12 .48:-16! .62:-10 1:0")
            .Size("wing_L", "0:1 .16:1.08 .34:.34 .42:.3 .48:1.26! .6:1.12 .74:.6 .84:1.06 1:1")
            .Size("wing_R", "0:1 .16:1.08 .34:.34 .42:.3 .48:1.26! .6:1.12 .74:.6 .84:1.06 1:1")
            .Turn("wing_L", "0:0 .34:-26 .48:16! 1:0")
            .Turn("wing_R", "0:0 .34:26 .48:-16! 1:0")
            .Grow("lamp", "0:1 .34:.74 .49:1.5! .62:1.3 1:1")
            .Show("eyes", (0, ""), (.1f, "blink"), (.42f, "fierce"), (.8f, ""))
            .When(.34f, "AttackStart")
            .When(.48f, "AttackPoint"),
        new Motion("Casting", .8f, true)
            .Move("body", null, "0:-12 .4:-18")
            .Size("wing_L", "0:.4 .4:.5")
            .Size("wing_R", "0:.4 .4:.5")
            .Turn("wing_L", "0:-20")
            .Turn("wing_R", "0:20")
            .Grow("lamp", "0:1.1 .2:1.3 .4:1.1 .6:1.3")
            .Show("eyes", (0, "blink")),
        Habits.Hit().Size("wing_L", "0:1 .06:.5! .2:1.1 .5:1").Size("wing_R", "0:1 .06:.5! .2:1.1 .5:1"),
        // Comes down like a leaf, from side to side, and its light goes low.
        new Motion("Die", 1.5f)
            .Move("body", "0:0 .1:20! .45:40 .8:-8 1.15:24 1.4:20", "0:0 .14:-24 .45:4 .62:0 .9:22 1.15:44! 1.26:40 1.36:44")
            .Turn("body", "0:0 .12:20! .45:-28 .8:26 1.15:74! 1.3:68 1.5:72")
            .Size("wing_L", "0:1 .1:.6! .45:1.1 .8:.8 1.2:.5")
            .Size("wing_R", "0:1 .1:.6! .45:.8 .8:1.1 1.2:.6")
            .Grow("lamp", "0:1 .5:.9 1.4:.55")
            .Show("eyes", (0, "hurt"), (1.2f, "blink")),
        new Motion("Win", 1.2f)
            .Move("body", "0:0 .3:-22 .6:0 .9:22 1.2:0", "0:0 .3:-24 .6:-44 .9:-24 1.2:0")
            .Turn("body", "0:0 .3:-12 .6:0 .9:12 1.2:0")
            .Grow("lamp", "0:1 .3:1.3 .9:1.3 1.2:1")
            .Size("wing_L", "0:1 .1:.5 .2:1.1 .3:.5 .4:1.1 .5:.5 .6:1.1 .7:.5 .8:1.1 .9:.5 1:1.05 1.2:1")
            .Size("wing_R", "0:1 .1:.5 .2:1.1 .3:.5 .4:1.1 .5:.5 .6:1.1 .7:.5 .8:1.1 .9:.5 1:1.05 1.2:1")
            .Show("eyes", (0, "blink"), (1, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
