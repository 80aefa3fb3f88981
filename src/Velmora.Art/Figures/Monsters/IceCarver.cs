namespace Velmora.Art;

using SkiaSharp;

/// <summary>His tusks are the chisel, his head is the handle, and the mallet is his own. Art has never come easy to him.</summary>
internal static class IceCarver
{
    private static readonly Tone
        Hide = Tone.Of("a8607c", .5f), Far = Tone.Of("74415f"), Pad = Tone.Of("e6a39c", .55f), Tusk = Winter.Cream,
        Steel = Tone.Of("8792c2", .6f), Apron = Tone.Of("2f857f"), Wood = Tone.Of("c98a4e"), Brass = Winter.Gold,
        Copper = Tone.Of("e07c46", .6f);

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("tail", 90, 2.2f, .24f, .4f).Follows("whiskers", 180, 4, .2f, .3f).Follows("belly", 0, 2.4f, .2f, .12f)
        .Does(Moves().Clearing("chips"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 20, -4, () =>
        {
            f.Hinge("tail", 62, -12, () => f.Part(
                "52,-24 78,-26 104,-36! 100,-20 118,-10! 100,-2 78,1 54,1", Far, 5, c => c.Grain(Far, "72,-14 96,-26", "74,-8 104,-10")));
            f.Hinge("arm_R", -36, -76, () => f.Part("-30,-92 -58,-88 -84,-76 -94,-62 -82,-54 -58,-60 -32,-62", Far, 5));
            f.Part(
                "-50,-6 -58,-40 -48,-88 -20,-116 20,-120 50,-102 70,-62 80,-26 68,-2 20,1 -24,1", Hide, 12,
                c => c.Grain(Hide, "60,-80 68,-60", "54,-92 60,-80", "66,-44 72,-28"));
            f.Hinge("belly", 0, -6, () =>
            {
                f.Part("-60,-52 -46,-62 -8,-64 28,-58 42,-44 42,-20 34,-1! -52,-1! -62,-24", Apron, 7, c =>
                {
                    c.Stitch("-54,-50 -10,-56 34,-48", .9f, 2.6f);
                    c.Spot("-30,-34! 16,-36! 14,-10 -8,-6 -28,-10", Apron.Shade.Fade(.55f));
                    c.Stitch("-28,-32 -26,-12 -8,-8 12,-12 14,-32", .7f, 2);
                });
                f.Limb("-18,-30,5 -22,-50,5", Steel, 1.4f);
                f.Limb("0,-30,5 4,-52,6", Brass, 1.4f);
            });
            f.Hinge("head", 0, -100, () => Head(f));
            f.Hinge("arm_L", 38, -88, () =>
            {
                f.Hinge("mallet", 76, -138, () =>
                {
                    f.Limb("80,-124,10 74,-160,9 66,-204,9", Wood, 3);
                    f.Part("24,-222 18,-206 22,-186 30,-178! 98,-196! 104,-208 102,-226 94,-238!", Wood, 8, c =>
                    {
                        c.Spot("10,-226! 38,-228! 44,-174! 14,-174!", Wood.Light.Fade(.55f));
                        c.Stroke("42,-232 48,-180", Brass.Base, 6);
                        c.Stroke("80,-242 86,-190", Brass.Base, 6);
                    });
                });
                f.Part(
                    "22,-96 40,-108 60,-122 66,-142 78,-152 90,-144 90,-126 78,-102 54,-80 32,-72", Hide, 7,
                    c => c.Stroke("74,-146 74,-136", Hide.Shade, 2.6f));
            });
        });
        f.Hinge("work", -106, 0, () =>
        {
            f.Part("-138,1! -134,-36! -78,-38! -72,1!", Winter.Ice, 6, c =>
            {
                c.Spot("-100,-40! -92,-20! -102,4! -60,4! -70,-44!", Hue.Hex("5a92e6").Fade(.5f));
                c.Spot("-130,-32! -114,-32! -122,-6! -132,-4!", SKColors.White.Fade(.7f));
            });
            // A swan. The neck took him eleven winters.
            f.Limb(
                "-118,-48,15 -134,-64,11 -128,-86,9 -116,-100,9 -124,-110,11 -130,-106,10", Winter.Ice, 3,
                c => c.Stroke("-134,-66 -130,-84 -120,-98", SKColors.White, 2));
            f.Part("-136,-112 -150,-103! -134,-101", Winter.Gold, 2);
            f.Part("-132,-42 -128,-58 -108,-66 -88,-62 -66,-84! -64,-58 -76,-40 -104,-35", Winter.Ice, 5, c =>
            {
                c.Stroke("-112,-54 -94,-50 -72,-70", SKColors.White, 2.6f);
                c.Stroke("-106,-46 -90,-43 -70,-56", Hue.Hex("5a92e6"), 2.4f);
            });
            f.Mark(c => c.Dot(-125, -110, 1.8f, Hue.Line), new(-128, -113, -122, -107));
        });
        f.Hinge("air", -90, -60, () => f.Either(
            "chips", new(-420, -200, 0, 60), (string.Empty, () => { }), ("/few", () => Chips(f, 0)), ("/near", () => Chips(f, 1)),
            ("/far", () => Chips(f, 2))));
        f.Point("HUD", 0, -262);
        f.Point("HealBorn", 10, -80);
        return f;
    }

    private static void Head(Figure f)
    {
        f.Part("-50,-110 -48,-142 -24,-164 12,-166 40,-148 48,-116 30,-92 -10,-84 -38,-90", Hide, 9, c =>
        {
            c.Stroke("-12,-152 0,-154 12,-151", Hide.Shade.Fade(.7f), 3);
            c.Stroke("32,-112 40,-122", Hide.Shade.Fade(.7f), 3);
        });
        // What takes the blows came from the kitchen.
        f.Limb("-34,-160,9 -58,-166,8 -86,-164,10", Wood, 3, c => c.Dot(-82, -164, 2.6f, Hue.Line));
        f.Part(
            "-38,-149! -36,-166 -31,-190! -22,-196 -4,-192 8,-197 24,-196 32,-190! 38,-166 40,-150! 20,-158 0,-160 -20,-157",
            Copper, 8, c =>
            {
                c.Stroke("-22,-186 -26,-162", SKColors.White.Fade(.55f), 5);
                c.Stroke("2,-194 12,-184 22,-193", Copper.Shade, 3);
                c.Stroke("10,-172 18,-166 27,-172", Copper.Shade.Fade(.7f), 3);
            });
        f.Part("-43,-146! -42,-157! -20,-165 0,-167 22,-165 44,-158! 45,-146! 20,-154 0,-156 -20,-154", Copper, 3);
        Tusk(-34, 0);
        Tusk(-4, 3);
        f.Gaze(Hide, Hue.Hex("4a8fd8"), .3f, .24f, (-32, -132, 7, 8), (2, -132, 8.4f, 9.6f));
        f.Mark(c =>
        {
            using var far = Shape.Line("-44,-140 -36,-148 -26,-146");
            using var near = Shape.Line("-8,-147 4,-151 15,-142");
            c.Cord(far, IceCarver.Tusk.Base, 5, 10);
            c.Cord(near, IceCarver.Tusk.Base, 6, 11);
        }, new(-52, -158, 24, -132));
        f.Hinge("whiskers", -18, -112, () =>
        {
            f.Part("-22,-120 -40,-122 -56,-112 -56,-96 -42,-87 -26,-91 -18,-104", Pad, 6, c => Bristles(c, -40, -1));
            f.Part("-20,-120 -4,-124 14,-116 18,-100 6,-88 -12,-90 -20,-104", Pad, 6, c => Bristles(c, 0, 1));
            f.Part("-30,-124 -20,-131 -8,-126 -13,-116 -22,-114", Far, 3, c => c.Dot(-22, -125, 3, 1.8f, SKColors.White.Fade(.8f)));
        });

        void Tusk(float x, float more) => f.Part(
            $"{x - 9},-100! {x - 10},-70 {x - 13},{-40 + more}! {x + 3},{-34 + more}! {x + 8},-70 {x + 9},-100!", IceCarver.Tusk, 5, c =>
            {
                c.Spot($"{x - 20},{-54 + more}! {x + 14},{-50 + more}! {x + 14},-20! {x - 20},-20!", Steel.Base);
                c.Stroke($"{x - 20},{-54 + more} {x + 14},{-50 + more}", Brass.Base, 4);
            });

        static void Bristles(SKCanvas c, float x, int way)
        {
            for (var i = 0; i < 3; i++)
            {
                c.Dot(x + (way * (2 + (i * 5))), -108 + (i % 2 * 7), 1.7f, Far.Base);
                c.Dot(x + (way * (1 + (i * 5))), -98 + (i % 2 * 4), 1.7f, Far.Base);
            }
        }
    }

    /// <summary>What is too much in a block of ice must go somewhere.</summary>
    private static void Chips(Figure f, int far) => f.Mark(c =>
    {
        for (var i = 0; i < (far == 0 ? 4 : 10); i++)
        {
            float way = Noise.Hash(i, 1, 5), high = Noise.Hash(i, 2, 5), size = Noise.Hash(i, 3, 5);
            if (far == 0)
            {
                c.Shard(-130 + (i * 19), -72 - (high * 40), 5 + (size * 3), .6f, (i * 70) + 30);
            }
            else
            {
                var reach = (30 + (way * 90)) * (.6f + (far * .7f));
                c.Shard(-110 - reach, -56 + ((high - .55f) * reach * 1.1f), 8 + (size * 10), .52f, (high - .5f) * -50);
            }
        }
    });

    private static IEnumerable<Motion> Moves() =>
    [
        // Looks, and looks, and takes away a little.
        new Motion("Idle", 3.4f, true)
            .Turn("head", "0:0 .5:-7 1.2:-9 1.5:4 1.62:-6! 1.75:0 1.95:4 2.07:-6! 2.4:3 2.9:6")
            .Move("head", null, "0:0 1.5:-4 1.62:9! 1.8:0 1.95:-4 2.07:9! 2.3:0")
            .Turn("arm_L", "0:0 1.2:0 1.48:14 1.62:-30! 1.78:-14 1.94:10 2.07:-30! 2.4:0")
            .Turn("mallet", "0:0 1.2:0 1.48:14 1.62:-32! 1.78:-14 1.94:10 2.07:-32! 2.4:0")
            .Turn("arm_R", "0:0 .6:6 1.2:-3 2.6:8")
            .Squash("body", "0:1 .8:.985 1.5:1.02 1.64:.96! 1.95:1.015 2.09:.96! 2.4:1.01 2.9:.99")
            .Show("chips", (0, ""), (1.62f, "few"), (1.74f, ""), (2.07f, "few"), (2.2f, ""))
            .Show("eyes", (0, ""), (1.6f, "hurt"), (1.74f, ""), (2.05f, "hurt"), (2.2f, "")),
        new Motion("Run", .7f, true)
            .Squash("body", "0:.88 .2:1.08 .44:.96 .6:.86")
            .Move("body", "0:-4 .2:-12 .5:8", "0:0 .1:-4 .3:-20 .52:0!")
            .Turn("body", "0:-4 .2:-10 .45:6")
            .Turn("head", "0:6 .2:-4 .5:9")
            .Turn("arm_L", "0:6 .35:-8")
            .Move("work", "0:-4 .24:-16 .5:0", "0:0 .2:-7 .34:0!")
            .When(.52f, "Footstep"),
        // One good blow. He feels it first.
        new Motion("Attack", 1.2f)
            .Turn("arm_L", "0:0 .4:40 .48:44 .58:-34! .7:-24 1.2:0")
            .Turn("mallet", "0:0 .4:44 .48:50 .58:-34! .7:-20 1.2:0")
            .Turn("head", "0:0 .4:15 .5:12 .6:-17! .76:-8 .86:6 .96:-4 1.2:0")
            .Move("head", "0:0 .4:6 .6:-12! 1.2:0", "0:0 .4:-8 .59:20! .72:0 1.2:0")
            .Turn("body", "0:0 .4:9 .6:-12! .78:-7 1.2:0")
            .Squash("body", "0:1 .4:1.06 .6:.86! .76:1.03 1.2:1")
            .Turn("arm_R", "0:0 .4:-16 .6:10! 1.2:0")
            .Turn("work", "0:0 .56:0 .62:-9! .76:4 .9:0")
            .Show("chips", (0, ""), (.59f, "near"), (.68f, "far"), (.82f, ""))
            .Show("eyes", (0, "fierce"), (.57f, "hurt"), (.9f, ""))
            .When(.46f, "AttackStart")
            .When(.6f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Turn("head", "0:10 .25:14 .5:10 .75:14")
            .Turn("arm_L", "0:24 .5:30")
            .Turn("arm_R", "0:14 .5:-8")
            .Squash("body", "0:1.02 .5:.98")
            .Move("work", null, "0:-4 .5:-10")
            .Show("eyes", (0, "blink")),
        Habits.Hit()
            .Turn("head", "0:0 .06:16! .24:-6 .5:0")
            .Turn("arm_L", "0:0 .08:24! .5:0")
            .Turn("work", "0:0 .1:10! .26:-6 .4:0"),
        // Goes down on his back; the swan comes down on him. It is whole.
        new Motion("Die", 1.7f)
            .Turn("body", "0:0 .12:14! .5:74! .62:66 .74:72")
            .Move("body", "0:0 .5:10 1.7:10", "0:0 .3:-20 .5:-52! .62:-56 .74:-52")
            .Turn("head", "0:0 .12:14 .5:-14! .7:4 1:-10")
            .Turn("arm_L", "0:0 .3:-40 .5:8! .66:-6 .8:0")
            .Turn("mallet", "0:0 .3:-50 .6:24! .7:14 .8:20")
            .Turn("arm_R", "0:0 .3:30 .6:50 .95:20! 1.1:26")
            .Turn("tail", "0:0 .3:-20 .6:-70")
            .Move("work", "0:0 .2:0 .55:60 .95:122! 1.7:122", "0:0 .2:0 .55:-180 .95:-108! 1.02:-116 1.1:-108")
            .Turn("work", "0:0 .2:0 .55:-20 .95:0")
            .Show("eyes", (0, "hurt"), (.6f, ""), (1.3f, "blink")),
        Habits.Win(70)
            .Turn("arm_L", "0:0 .12:0 .28:-20 .44:10 .72:-26 .95:8 1.1:0")
            .Turn("mallet", "0:0 .12:0 .44:-360 .9:-360 .91:0 1.1:0")
            .Turn("arm_R", "0:0 .28:50 .44:20 .72:56 .95:8 1.1:0")
            .Turn("work", "0:0 .46:0 .52:6 .6:-4 .7:0"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
