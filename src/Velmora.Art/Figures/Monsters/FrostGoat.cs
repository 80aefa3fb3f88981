namespace Velmora.Art;

using SkiaSharp;

/// <summary>A goat must stand on the summit. To be sure of one, it brings its own.</summary>
internal static class FrostGoat
{
    private static readonly Tone
        Coat = Tone.Of("b9523f"), Far = Tone.Of("7d3f4c"), Hoof = Tone.Of("4c2f45"), Cream = Winter.Cream,
        Horn = Tone.Of("e2a857", .6f), Flag = Winter.Wool;

    private static readonly (string Side, float X, float Foot)[] Legs = [("FR", -16, -2), ("BR", 36, 14), ("FL", -26, -10), ("BL", 26, 6)];

    public static Rig Create(string name) =>
        Legs.Aggregate(new Rig(Draw(name)), (all, leg) => all.Stands("leg_" + leg.Side, "foot_" + leg.Side, "sole_" + leg.Side))
            .Follows("bell", 180, 2, .1f, 1)
            .Follows("beard", 190, 2.4f, .2f, .6f)
            .Follows("ear", 100, 3.4f, .2f, .8f)
            .Follows("tail", 40, 4, .2f, .7f)
            .Follows("flag", 80, 1.8f, .16f, 1)
            .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("hop", 2, 0, () =>
        {
            f.Hinge("summit", 2, 0, () =>
            {
                f.Limb("38,-18,5 46,-50,5 54,-86,4", Horn, 1.4f);
                f.Hinge("flag", 52, -80, () => f.Part("50,-88! 70,-84 86,-90! 80,-77 88,-64! 70,-64 48,-66!", Flag, 3));
                f.Part("-44,1! -40,-14! -29,-20! -21,-46! -11,-60! 18,-61! 25,-42! 36,-32! 39,-16! 47,1!", Winter.Ice, 7, c =>
                {
                    c.Spot("-6,-64! 10,-40! 4,-18! 16,4! 60,4! 40,-50! 20,-70!", Hue.Hex("5a92e6").Fade(.5f));
                    c.Spot("-34,-18! -22,-40! -14,-22! -24,4! -44,4!", SKColors.White.Fade(.6f));
                    c.Stroke("10,-40 24,-28! 30,-2", SKColors.White.Fade(.6f), 2.4f);
                });
                f.Part("-28,-42! -22,-58 -4,-68 14,-68 28,-56 32,-40! 22,-46 14,-34! 4,-48 -6,-38! -16,-48", Winter.Snow, 4);
                foreach (var (side, _, foot) in Legs)
                {
                    f.Point("foot_" + side, foot, -66);
                }
            });
            f.Hinge("body", 2, -104, () =>
            {
                Leg(0, Far);
                Leg(1, Far);
                f.Hinge("tail", 52, -142, () => f.Part("46,-136 52,-156 66,-168! 70,-154 80,-152! 70,-138 56,-130", Cream, 4));
                Leg(2, Coat);
                Leg(3, Coat);
                // Its coat has never been cut.
                f.Part(
                    "-46,-118 -46,-146 -22,-162 16,-162 46,-154 62,-132 62,-112! 53,-116 48,-99! 38,-112 30,-94! 20,-110 10,-92! "
                        + "0,-110 -10,-94! -18,-110 -28,-97! -34,-110 -44,-104!",
                    Coat, 10, c =>
                    {
                        c.Spot("-60,-110! -30,-122 10,-118 44,-122 70,-118! 70,-80! -60,-80!", Cream.Base.Mix(Coat.Light, .3f), 2);
                        c.Grain(
                            Coat, "-24,-148 -30,-128", "-4,-152 -8,-132", "18,-150 17,-130", "38,-144 40,-124",
                            "8,-126 6,-108", "28,-124 28,-106");
                    });
                f.Turn("head", -36, -146, () => Head(f));
            });
        });
        f.Point("HUD", 0, -250);
        f.Point("HealBorn", 4, -120);
        return f;

        void Leg(int i, Tone tone)
        {
            var (side, x, foot) = Legs[i];
            f.Hinge("leg_" + side, x, -108, () =>
            {
                f.Limb($"{x},-110,17 {((x + foot) / 2) + 2},-88,10 {foot},-72,8", tone, 3);
                f.Part($"{foot - 7},-65! {foot - 5},-76! {foot + 5},-76! {foot + 6},-65!", Hoof, 2);
                f.Point("sole_" + side, foot, -66);
            });
        }
    }

    private static void Head(Figure f)
    {
        f.Part("-12,-20 16,-24 26,-2 24,28 4,44 -14,30 -20,4", Coat, 7);
        f.Part("-22,22! -4,32 22,26! 24,35 0,42 -20,32!", Flag, 3);
        f.Turn("bell", -2, 36, () =>
        {
            f.Turn("clapper", 0, 14, () => f.Part(Shape.Oval(0, 17, 5, 6), Hoof, 2));
            f.Part(
                "-8,2 0,-4 8,2 12,18 18,26! 0,30 -18,26! -12,18", Winter.Gold, 5,
                c => c.Stroke("-12,20 0,23 13,20", Winter.Gold.Shade, 2.4f));
        });
        f.Turn("horn_R", 10, -28, () => Curl(-15, .96f, Tone.Of("b97f55")));
        f.Turn("beard", -26, 12, () =>
        {
            f.Part("-12,-6 10,-6 9,20 2,38! -2,34 -8,50! -12,34 -18,36! -17,14", Cream, 4, c => c.Grain(Cream, "-6,2 -8,24", "2,2 0,20"));
            f.Icicle(-8, 44, 3.6f, 17);
        });
        f.Part(
            "-50,6 -52,-8 -38,-20 -22,-34 0,-40 18,-28 18,-8 4,8 -14,14 -34,18 -46,15", Coat, 7,
            c => c.Spot("-70,-10! -44,-14 -26,-4 -22,10 -26,30! -70,30!", Cream.Base));
        f.Mark(c =>
        {
            c.Stroke("-48,-2 -44,-5 -41,-2", Hue.Line, 3);
            c.Stroke("-46,8 -36,10 -27,5 -24,2", Hue.Line, 2.8f);
            c.Dot(-8, 0, 6, 4, Hue.Hex("ff8a7a").Fade(.55f), 1.4f);
        }, new(-54, -10, 2, 16));
        f.Gaze(Coat, Hue.Amber, .42f, -.06f, (-28, -17, 7, 9), (-5, -18, 9, 11));
        f.Turn(
            "ear", 14, -20,
            () => f.Part("-4,-4 12,-12 34,-6 44,8! 24,10 4,6", Coat, 4, c => c.Spot("6,-2 22,-4 36,5! 18,5", Hue.Hex("f3a08c"))));
        f.Turn("horn_L", 2, -32, () => Curl(0, 1, Horn));
        // A tuft keeps the weather out of its eyes.
        f.Part("-18,-30! -16,-44 0,-50 14,-42 16,-28! 8,-32 2,-22! -4,-31 -12,-21!", Cream, 4);

        void Curl(float turn, float size, Tone tone) =>
            f.At(0, 0, turn, () => f.Limb("-1,-10,21 5,-36,21 30,-62,18 66,-64,14 90,-42,9 94,-18,3", tone, 6, c =>
            {
                foreach (var (x, y, dx, dy) in ((float, float, float, float)[])
                    [(7, -34, 12, 5), (16, -48, 9, 9), (32, -60, 4, 12), (50, -65, -1, 11), (67, -62, -5, 9), (81, -51, -7, 5)])
                {
                    c.Stroke($"{x - dx},{y - dy} {x + dx},{y + dy}", tone.Shade.Fade(.8f), 3);
                }
            }), size, size);
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Far too heavy above: it leans, and leans, and a leg goes out to catch it.
        new Motion("Idle", 3.2f, true)
            .Turn("summit", "0:0 .8:3 1.6:0 2.4:-4")
            .Turn("body", "0:0 .8:-7 1.6:2 2.3:9 2.8:3")
            .Move("body", "0:0 .8:-4 2.3:5", "0:0 .8:3 1.6:0 2.3:2")
            .Turn("head", "0:0 .8:5 1.6:-2 2.3:-8")
            .Turn("clapper", "0:8 .4:-8 .8:8 1.2:-8 1.6:8 2:-8 2.4:8 2.8:-8")
            .Move("foot_BL", "0:0 1.9:0 2.2:44 2.45:40 2.8:0", "0:0 1.9:0 2.2:-18 2.45:-12 2.8:0")
            .Show("eyes", (0, ""), (1.2f, "blink"), (1.4f, "")),
        // It does not get down for a journey.
        new Motion("Run", .6f, true)
            .Move("hop", null, "0:0 .1:0 .3:-40 .5:0!")
            .Turn("hop", "0:-5 .2:6 .44:-8")
            .Squash("hop", "0:.9 .2:1.06 .42:1.04 .54:.86")
            .Move("body", null, "0:8 .2:-6 .44:4 .54:10")
            .Turn("head", "0:4 .2:-8 .46:8")
            .When(.5f, "Footstep"),
        // Down from the summit, horns first, and up again before anyone else takes it.
        new Motion("Attack", 1.25f) { Stands = false }
            .Move("body", "0:0 .34:20 .4:18 .56:-104! .7:-92 .86:-34 1:0", "0:0 .34:12 .42:-30 .56:46! .7:36 .84:-66 1.02:0! 1.1:9 1.25:0")
            .Turn("body", "0:0 .34:16 .42:6 .56:-26! .7:-18 .86:14 1.02:0! 1.25:0")
            .Turn("head", "0:0 .34:20 .44:-10 .56:-56! .7:-44 .9:8 1.25:0")
            .Turn("leg_FL", "0:0 .34:0 .48:60 .58:22! .7:20 .84:40 1:0")
            .Turn("leg_FR", "0:0 .34:0 .48:50 .58:10! .7:12 .84:50 1:0")
            .Turn("leg_BL", "0:0 .34:0 .5:-64 .58:-40! .7:-36 .86:-30 1:0")
            .Turn("leg_BR", "0:0 .34:0 .5:-72 .58:-50! .7:-44 .86:-40 1:0")
            .Turn("summit", "0:0 .34:4 .44:-9 .56:5 .7:-3 1:0 1.06:4 1.25:0")
            .Squash("summit", "0:1 .34:.94 .46:1.04 .6:1 1.02:.9! 1.14:1.03 1.25:1")
            .Show("eyes", (0, "fierce"), (1, ""))
            .When(.42f, "AttackStart")
            .When(.56f, "AttackPoint"),
        new Motion("Casting", .9f, true)
            .Turn("body", "0:16 .45:19")
            .Turn("head", "0:22 .22:26 .45:22 .67:26")
            .Move("foot_FL", "0:-34 .45:-38", "0:-34 .22:-26 .45:-34 .67:-26")
            .Move("foot_FR", "0:-22 .45:-26", "0:-24 .22:-34 .45:-24 .67:-34")
            .Turn("clapper", "0:16 .22:-16 .45:16 .67:-16")
            .Show("eyes", (0, "blink")),
        new Motion("Hit", .6f)
            .Turn("summit", "0:0 .08:9! .3:-4 .6:0")
            .Turn("body", "0:0 .07:18! .26:-10 .44:4 .6:0")
            .Move("body", "0:0 .07:14! .26:-6 .6:0", "0:0 .07:-8! .26:4 .6:0")
            .Turn("head", "0:0 .08:14! .3:-12 .6:0")
            .Move("foot_FL", "0:0 .1:-30 .34:0", "0:0 .1:-20 .34:0")
            .Show("eyes", (0, "hurt"), (.42f, "")),
        // Slips, and sits at the foot of it. The summit is free.
        new Motion("Die", 1.6f) { Stands = false }
            .Move("body", "0:0 .12:14! .34:6 .74:-78! 1.6:-78", "0:0 .12:0 .3:-26 .74:52! .84:42 .94:52! 1.6:52")
            .Turn("body", "0:0 .12:16! .34:-20 .74:66! .86:58 1:64")
            .Turn("head", "0:0 .12:16 .34:-20 .74:-40! .9:-62 1.2:-48 1.5:-58")
            .Turn("summit", "0:0 .12:7! .34:-5 .5:2 .74:3! .9:0")
            .Turn("leg_FL", "0:0 .12:40 .34:-30 .74:-4! .84:24 1:10")
            .Turn("leg_FR", "0:0 .12:-30 .34:40 .74:-14! .84:10 1:0")
            .Turn("leg_BL", "0:0 .12:-30 .34:30 .74:18! .84:36 1:26")
            .Turn("leg_BR", "0:0 .12:40 .34:-30 .74:6! .84:26 1:16")
            .Show("eyes", (0, "hurt"), (1.2f, "blink")),
        // Up there, one must be seen.
        new Motion("Win", 1.5f)
            .Turn("body", "0:0 .2:-6 .42:44 .6:40 1:43 1.3:-3! 1.5:0")
            .Move("body", "0:0 .42:-4 1:-4 1.3:0", "0:0 .2:10 .42:-14 1:-12 1.3:8! 1.5:0")
            .Turn("head", "0:0 .2:-8 .42:-26 .6:-16 .8:-26 1:-16 1.3:0")
            .Move("foot_FL", "0:0 .2:0 .42:-46 1:-46 1.3:0!", "0:0 .2:0 .42:-64 .6:-52 .8:-64 1:-52 1.3:0!")
            .Move("foot_FR", "0:0 .2:0 .42:-30 1:-30 1.3:0!", "0:0 .2:0 .42:-76 .6:-84 .8:-76 1:-84 1.3:0!")
            .Turn("clapper", "0:0 .42:20 .55:-20 .68:20 .81:-20 .94:20 1.2:0")
            .Squash("summit", "0:1 1.3:.94! 1.5:1")
            .Show("eyes", (0, ""), (.36f, "blink"), (1.3f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
