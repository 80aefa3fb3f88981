namespace Velmora.Art;

/// <summary>Somebody knitted it four socks. One has come undone, and that is the best one.</summary>
internal static class SnowLynx
{
    private static readonly Tone
        Fur = Tone.Of("f3b25a", .5f), Far = Tone.Of("b97552"), Cream = Winter.Cream, Spots = Tone.Of("6a3450"),
        Ink = Tone.Of("54305a", .3f), Sock = Winter.Wool, FarSock = Tone.Of("a93a50");

    private static readonly (string Side, float X, float Y, float Foot)[] Legs =
        [("FR", -18, -48, -16), ("BR", 66, -58, 82), ("FL", -34, -48, -48), ("BL", 48, -58, 50)];

    public static Rig Create(string name) =>
        Legs.Aggregate(new Rig(Draw(name)), (all, leg) => all.Stands("leg_" + leg.Side, "foot_" + leg.Side, "sole_" + leg.Side))
            .Follows("tail", 40, 3.2f, .2f, .8f)
            .Follows("tuft_L", -20, 2.4f, .16f, .7f)
            .Follows("tuft_R", 30, 2.2f, .16f, .7f)
            .Follows("ear_L", -24, 5, .3f, .3f)
            .Follows("ear_R", 26, 5, .3f, .3f)
            .Follows("ruff", 180, 3.4f, .24f, .2f)
            .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        foreach (var (side, _, _, foot) in Legs)
        {
            f.Point("foot_" + side, foot, 0);
        }

        f.Hinge("body", 50, -56, () =>
        {
            f.Hinge("tail", 78, -92, () => f.Part(
                "70,-86 76,-104 90,-122 104,-122 106,-108 94,-92 80,-80", Fur, 5,
                c => c.Spot("80,-112! 112,-104! 120,-130! 84,-134!", Spots.Base)));
            Leg(0, Far, FarSock);
            Leg(1, Far, FarSock);
            f.Part("-50,-50 -46,-74 -20,-84 12,-92 40,-110 68,-112 88,-94 90,-66 76,-42 44,-38 10,-38 -24,-34", Fur, 11, c =>
            {
                c.Spot("-60,-44! -20,-52 30,-54 60,-44! 60,-20! -60,-20!", Cream.Base.Fade(.9f), 2);
                foreach (var (x, y, r) in ((float, float, float)[])
                    [(-4, -76, 5), (14, -82, 6), (10, -66, 4), (34, -94, 7), (32, -76, 5), (54, -102, 6), (24, -62, 4)])
                {
                    c.Spot(
                        $"{x - r},{y} {x - (r * .2f)},{y - (r * .7f)} {x + r},{y - (r * .2f)} {x + (r * .3f)},{y + (r * .7f)}", Spots.Base);
                }
            });
            Leg(2, Fur, Sock);
            Leg(3, Fur, Sock);
            f.Turn("head", -48, -82, () => f.At(0, 0, 0, () => Head(f), 1.08f, 1.08f));
        });
        // Its end still belongs to the sock.
        f.Hinge("thread", -74, -5, () => f.Part("-74,-7! -86,-10 -98,-4 -112,-4! -112,-1! -98,-1 -86,-6 -74,-3!", Sock, 1));
        f.Hinge("ball", -122, -17, () => f.At(16, 0, 0, () => f.Part(Shape.Circle(-138, -17, 18), Sock, 6, c =>
        {
            c.Stroke("-156,-22 -140,-32 -122,-26", Sock.Light, 2.6f);
            c.Stroke("-156,-14 -138,-24 -120,-17", Sock.Light, 2.6f);
            c.Stroke("-153,-6 -140,-14 -124,-8", Sock.Shade, 2.6f);
            c.Stroke("-146,-2 -132,-16 -130,-34", Sock.Light.Fade(.8f), 2.6f);
        })));
        f.Point("HUD", 0, -230);
        f.Point("HealBorn", 10, -70);
        return f;

        void Leg(int i, Tone tone, Tone wool)
        {
            var (side, x, y, foot) = Legs[i];
            var isHind = i % 2 == 1;
            f.Hinge("leg_" + side, x, y, () =>
            {
                if (isHind)
                {
                    f.Part(
                        $"{x - 26},{y + 4} {x - 18},{y - 24} {x + 8},{y - 32} {x + 30},{y - 18} {x + 34},{y + 10} {foot + 16},-18 "
                            + $"{foot - 10},-20",
                        tone, 7, c =>
                        {
                            c.Dot(x + 4, y - 12, 6, 4, Spots.Base.Fade(.9f));
                            c.Dot(x + 18, y + 2, 4.6f, 3.4f, Spots.Base.Fade(.9f));
                            c.Dot(x - 4, y + 4, 4, 3, Spots.Base.Fade(.9f));
                        });
                }
                else
                {
                    f.Limb($"{x},{y},28 {foot + 4},-20,23", tone, 5);
                }

                // Snowshoes, really
                f.Part(
                    $"{foot - 34},1! {foot - 37},-13 {foot - 26},-25 {foot - 12},-27 {foot - 14},-36! {foot + 16},-37! "
                        + $"{foot + 21},-18 {foot + 20},1!",
                    wool, 6, c =>
                    {
                        c.Stroke($"{foot - 18},-33 {foot + 2},-31 {foot + 20},-34", Cream.Base, 6);
                        c.Stroke($"{foot - 12},-22 {foot - 1},-10 {foot - 4},4", Cream.Base, 5);
                        c.Stroke($"{foot + 6},-24 {foot + 12},-10 {foot + 10},4", Cream.Base, 5);
                        c.Stroke($"{foot - 28},-8 {foot - 27},0", wool.Shade, 2.6f);
                        c.Stroke($"{foot - 19},-9 {foot - 18},0", wool.Shade, 2.6f);
                    });
                f.Point("sole_" + side, foot, 0);
            });
        }
    }

    private static void Head(Figure f)
    {
        Ear("R", 25, -34, 26, Far);
        Ear("L", -25, -34, -24, Fur);
        f.Turn("ruff", 0, 0, () => f.Part(
            "-30,-14 -64,2! -49,9 -64,30! -40,28 -40,48! -16,36 0,50! 14,36 38,48! 38,28 64,29! 48,8 64,-2! 32,-16", Cream, 7, c =>
            {
                c.Grain(Far, "-55,5 -40,4", "-54,25 -38,18", "-34,40 -25,27", "55,2 40,3", "54,24 38,17", "33,40 24,27");
            }));
        f.Part("-36,-2 -39,-22 -26,-41 0,-47 27,-41 39,-20 36,2 18,19 -4,22 -24,17", Fur, 9, c =>
        {
            c.Stroke("-8,-46 -7,-34", Spots.Base, 4);
            c.Stroke("3,-48 3,-32", Spots.Base, 4);
            c.Stroke("14,-46 12,-34", Spots.Base, 4);
            c.Stroke("28,-2 38,-5", Spots.Base, 3.4f);
            c.Stroke("26,6 35,6", Spots.Base, 3.4f);
        });
        f.Part("-26,8 -20,-1 -8,-3 4,-1 10,8 4,18 -8,21 -20,18", Cream, 4);
        f.Part("-16,-3 -8,-6 0,-3 -8,5", Tone.Of("f07a84"), 2);
        f.Mark(c =>
        {
            c.Stroke("-8,4 -8,9", Hue.Line, 2.4f);
            c.Stroke("-18,9 -13,13 -8,9 -3,13 3,9", Hue.Line, 2.6f);
            c.Dot(-27, 4, 4.6f, 3.4f, Hue.Hex("ff7f7a").Fade(.6f), 1.2f);
            c.Dot(17, 4, 5, 3.4f, Hue.Hex("ff7f7a").Fade(.6f), 1.2f);
        }, new(-34, -4, 24, 22));
        f.Gaze(Fur, Hue.Hex("2fb8a4"), .08f, .1f, (-21, -16, 9.6f, 11.5f), (8, -16, 11, 13));
        // Long brushes on its ears sweep the snow from the branches.
        void Ear(string side, float x, float y, float turn, Tone tone) => f.Turn("ear_" + side, x, y, turn, () =>
        {
            f.Turn("tuft_" + side, 0, -26, () => f.Part(
                "-3,6 -3,-4 -8,-16 -6,-27 5,-42! 8,-26 8,-14 3,-4 3,6", Ink, 3,
                c => c.Stroke("-3,-14 -1,-26 4,-36", Ink.Light.Fade(.6f), 2)));
            f.Part("-18,8 -17,-10 -1,-33! 14,-12 18,8 0,14", tone, 5, c => c.Spot("-10,10 -9,-6 -1,-21! 8,-7 10,10", Hue.Hex("f6a596")));
        });
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // About to jump, since last winter.
        new Motion("Idle", 2.8f, true)
            .Turn("body", "0:0 .9:-3 1.3:-4 1.4:-1 1.5:-5 1.6:-1 1.7:-5 1.8:-1 1.9:-4 2.3:0")
            .Move("body", "0:0 1.3:0 1.4:4 1.5:-4 1.6:4 1.7:-4 1.8:4 1.9:0", "0:0 .9:3 1.9:3 2.3:0")
            .Turn("head", "0:0 .9:5 1.9:6 2.3:-2")
            .Turn("tail", "0:0 .4:14 .8:0 1.3:0 1.4:24 1.5:-10 1.6:24 1.7:-10 1.8:20 2.2:0")
            .Move("ball", "0:0 .3:0 .6:-6 1:0 2.2:0")
            .Turn("ball", "0:0 .3:0 .6:-20 1:0 2.2:0")
            .Show("eyes", (0, ""), (2.3f, "blink"), (2.46f, "")),
        new Motion("Run", .56f, true)
            .Move("body", null, "0:4 .14:-22 .3:-8 .42:8")
            .Turn("body", "0:10 .14:4 .32:-12 .46:2")
            .Turn("head", "0:-6 .14:0 .32:12")
            .Move("foot_FL", "0:10 .1:-20 .24:-44 .36:-10 .48:34", "0:-12 .12:-40 .26:-4 .3:0 .46:0")
            .Move("foot_FR", "0:16 .12:-10 .28:-40 .4:0 .5:40", "0:-20 .14:-40 .3:-4 .34:0 .5:0")
            .Move("foot_BL", "0:30 .14:46 .28:10 .44:-34", "0:0 .08:0 .26:-34 .44:-4")
            .Move("foot_BR", "0:24 .14:40 .3:4 .46:-40", "0:0 .1:0 .28:-34 .46:-4")
            .Move("ball", "0:-14 .28:-30", "0:0 .14:-16 .28:0! .42:-10")
            .Turn("ball", "0:0 .14:-90 .28:-180 .42:-270 .555:-358")
            .Size("thread", "0:1.3 .28:1.5")
            .When(.26f, "Footstep")
            .When(.5f, "Footstep"),
        // The wiggle, at last, comes to an end. The wool comes back; it always does.
        new Motion("Attack", 1.3f)
            .Turn("body", "0:0 .1:-5 .16:-1 .22:-6 .28:-1 .4:9 .52:-6! .66:-4 1.1:0")
            .Move("body", "0:0 .1:5 .16:-4 .22:5 .28:-4 .4:16 .52:-40! .7:-36 1.1:0", "0:0 .3:8 .42:-4 .52:2! 1.1:0")
            .Turn("head", "0:0 .3:10 .42:14 .52:-10! .8:-2 1.1:0")
            .Move("foot_FL", "0:0 .28:0 .42:10 .52:-92! .6:-100 .72:-60 .86:0", "0:0 .28:0 .42:-62 .46:-58 .53:-14! .62:-46 .86:0")
            .Move("foot_BL", "0:0 .44:0 .56:-34 .84:-34 1.04:0", "0:0 .44:0 .5:-14 .56:0 .84:0 .94:-12 1.04:0")
            .Move("foot_BR", "0:0 .46:0 .6:-34 .9:-34 1.1:0", "0:0 .46:0 .53:-14 .6:0 .9:0 1:-12 1.1:0")
            .Move("foot_FR", "0:0 .4:0 .5:-36 .84:-36 1.04:0", "0:0 .4:0 .45:-12 .5:0 .84:0 .94:-12 1.04:0")
            .Move("ball", "0:0 .5:0 .68:-250! .8:-256 1.12:0 1.2:8 1.3:0", "0:0 .5:0 .6:-46 .68:-40 .82:0! .9:-12 1:0!")
            .Turn("ball", "0:0 .5:0 .68:-560 .8:-600 1.12:0")
            .Size("thread", "0:1 .5:1 .68:7.4! .8:7.5 1.12:1 1.2:.9 1.3:1")
            .Turn("thread", "0:0 .5:0 .6:9 .68:7 .82:0")
            .Show("eyes", (0, ""), (.3f, "fierce"), (.9f, ""))
            .When(.4f, "AttackStart")
            .When(.54f, "AttackPoint"),
        // Kneads the air until it purrs.
        new Motion("Casting", .8f, true)
            .Turn("body", "0:6 .4:8")
            .Turn("head", "0:10 .4:13")
            .Move("foot_FL", "0:-12 .4:-12", "0:-34 .2:0 .4:0 .6:-30")
            .Move("foot_FR", "0:-8 .4:-8", "0:0 .2:-30 .4:-34 .6:0")
            .Move("ball", null, "0:-20 .4:-30")
            .Turn("ball", "0:0 .2:90 .4:180 .6:270 .795:358")
            .Grow("thread", "0:.01")
            .Show("eyes", (0, "blink")),
        new Motion("Hit", .55f)
            .Move("body", "0:0 .06:18! .3:-4 .55:0", "0:0 .08:-24 .2:0! .55:0")
            .Squash("body", "0:1 .07:1.14! .22:.9! .36:1.03 .55:1")
            .Turn("head", "0:0 .06:14! .26:-6 .55:0")
            .Grow("ruff", "0:1 .07:1.24! .4:1")
            .Turn("tail", "0:0 .07:-30! .4:0")
            .Show("eyes", (0, "hurt"), (.42f, "")),
        // On its back, four socks in the air. The ball rolls home to it.
        new Motion("Die", 1.5f) { Stands = false }
            .Move("body", "0:0 .1:16! .5:20", "0:0 .2:-70 .48:2! .58:-10 .68:2!")
            .Turn("body", "0:0 .1:14! .48:168! .58:182 .7:174")
            .Turn("head", "0:0 .1:12 .5:-104! .64:-94 .8:-100")
            .Turn("leg_FL", "0:0 .3:40 .5:-16! .64:20 .8:0")
            .Turn("leg_FR", "0:0 .3:20 .5:-26! .64:10 .8:-8")
            .Turn("leg_BL", "0:0 .3:-30 .5:26! .64:-10 .8:10")
            .Turn("leg_BR", "0:0 .3:-30 .5:36! .64:0 .8:18")
            .Move("ball", "0:0 .2:-30 .9:-10 1.4:14")
            .Turn("ball", "0:0 .2:-100 .9:-30 1.4:50")
            .Size("thread", "0:1 .2:1.4 .6:.05")
            .Size("thread", null, "0:1 .3:1 .5:.05")
            .Show("eyes", (0, "hurt"), (1, "blink")),
        // It has caught it! It has caught it!
        new Motion("Win", 1.4f)
            .Turn("body", "0:0 .14:-6 .34:34 .9:30 1.1:-3! 1.4:0")
            .Move("body", null, "0:0 .14:8 .34:-12 .6:-4 .9:-12 1.1:6! 1.4:0")
            .Turn("head", "0:0 .34:-16 .6:-6 .9:-16 1.1:0")
            .Move("foot_FL", "0:0 .14:0 .34:-40 .9:-40 1.1:0!", "0:0 .14:0 .34:-90 .48:-76 .62:-92 .76:-76 .9:-90 1.1:0!")
            .Move("foot_FR", "0:0 .14:0 .34:-54 .9:-54 1.1:0!", "0:0 .14:0 .34:-74 .48:-90 .62:-74 .76:-90 .9:-74 1.1:0!")
            .Move("ball", "0:0 .14:0 .34:14 .9:14 1.1:0", "0:0 .14:0 .34:-96 .48:-140 .62:-96! .76:-140 .9:-96! 1.1:0! 1.2:-10 1.3:0!")
            .Turn("ball", "0:0 1.1:-360")
            .Grow("thread", "0:1 .14:1 .2:.05 1.1:.05 1.3:1")
            .Show("eyes", (0, ""), (.34f, "blink"), (1, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
