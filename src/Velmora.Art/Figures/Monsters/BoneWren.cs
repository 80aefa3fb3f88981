namespace Velmora.Art;

using SkiaSharp;

/// <summary>Its ribs are a cage, and the song is still in it.</summary>
internal static class BoneWren
{
    private static readonly Tone
        Bone = Resting.Bone, Plume = Tone.Of("b0603e"), Tip = Tone.Of("6a2f3c"), Horn = Tone.Of("eda544"),
        Song = Tone.Of("ffc64e", .9f, .5f);

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("tail", 20, 3.4f, .22f, .35f).Follows("crest", 40, 3, .2f, .7f).Follows("song", 180, 1.8f, .16f, .12f)
        .Does(Moves().Clearing("tune"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -14, 0);
        f.Point("foot_R", 24, 0);
        f.Hinge("body", 6, -30, () =>
        {
            f.Hinge("tail", 44, -72, () =>
            {
                Feather("34,-60 60,-84 88,-118 106,-134! 106,-106 84,-74 50,-54", "48,-64 76,-92 102,-126");
                Feather("30,-64 48,-100 66,-140 82,-158! 90,-130 76,-92 50,-58", "44,-70 64,-108 80,-150");
            });
            Leg("R", 24);
            Leg("L", -14);
            f.Part("-40,-60 -34,-90 4,-108 42,-92 54,-62 40,-32 6,-19 -28,-32", Resting.Hollow, 9);
            f.Turn("song", 8, -100, () =>
            {
                f.Mark(c => c.Stroke("0,0 0,20", Hue.Sap.Fade(.7f), 2), new(-3, 0, 3, 22));
                f.At(-7, 62, 0, () => f.Part(Note(), Song, 3), 1.22f, 1.22f);
                f.Shine(0, 42, 72, Hue.Amber, .8f);
            });
            foreach (var x in (float[])[-46, -25, 36, 58])
            {
                f.Limb($"{6 + ((x - 6) * .34f)},-107,6 {x},-62,7 {6 + ((x - 6) * .34f)},-22,6", Bone, 2.2f);
            }

            f.Part("-20,-26 6,-31 32,-26 24,-16 6,-11 -12,-16", Bone, 4);
            f.Hinge(
                "wing", 44, -92, () => f.Part("32,-100 52,-98 72,-76 82,-50! 69,-53 64,-38! 54,-50 46,-42! 36,-62 28,-86", Plume, 6, c =>
                {
                    c.Spot("90,-56! 64,-68 48,-58 32,-62! 40,-26! 90,-26!", Tip.Base.Fade(.8f));
                    c.Grain(Plume, "44,-90 60,-68 64,-50", "38,-84 48,-66 50,-52");
                }));
            f.Turn("head", -12, -100, () => Head(f));
        });
        f.Point("HUD", 0, -185);
        f.Point("HealBorn", 0, -70);
        return f;

        void Feather(Points shape, string quill) => f.Part(shape, Plume, 4, c =>
        {
            c.Stroke("20,-150 60,-128 110,-96", Tip.Base.Fade(.75f), 7);
            c.Stroke("20,-124 52,-106 90,-74", Tip.Base.Fade(.6f), 6);
            c.Stroke(quill, Plume.Light, 1.8f);
        });

        void Leg(string side, float x) => f.Hinge("leg_" + side, (x * .6f) + 3, -24, () =>
        {
            f.Limb($"{(x * .6f) + 3},-26,7 {x + 3},-14,5 {x},-4,5", Horn, 1.6f);
            f.Limb($"{x + 12},-2,4 {x},-4,6 {x - 18},-2,4", Horn, 1.6f);
            f.Limb($"{x},-5,5 {x - 12},1,4", Horn, 1.6f);
            f.Point("sole_" + side, x, 0);
        });
    }

    private static SKPath Note() =>
        Shape.Join(Shape.Oval(-5, -4, 10, 8), Shape.Cut("0,-4! 0,-38! 6,-38! 12,-28 22,-22! 19,-12! 14,-20 6,-24! 6,-4!"));

    private static void Head(Figure f)
    {
        f.Turn("crest", 6, -46, () => f.Part("-6,6 -6,-10 4,-24 20,-28! 14,-14 6,6", Plume, 3));
        f.Turn("jaw", -28, -2, () => f.Part("10,-5! -8,-2 -24,-3! -14,6 0,8 10,6", Horn, 3));
        f.Part(
            "-33,-4 -38,-22 -28,-42 -2,-51 26,-43 38,-22 32,-2 10,8 -14,7", Bone, 9,
            c => c.Stroke("12,-50 18,-44 14,-38 20,-33", Bone.Shade.Fade(.7f), 2.2f));
        f.Part("-28,-18 -42,-15 -60,-5! -44,-2 -28,-3", Horn, 3, c => c.Dot(-38, -11, 2.6f, 1.6f, Horn.Shade));
        f.Mark(c =>
        {
            c.Dot(-19, -21, 10, 13, Resting.Hollow.Base);
            c.Dot(10, -20, 14, 16, Resting.Hollow.Base);
            c.Dot(24, -1, 5, 3.4f, Hue.Hex("ff8a6a").Fade(.6f), 1.4f);
        });
        f.Lamps(Hue.Sap, (-20, -19, 5, 7.4f), (7, -18, 7.4f, 9.4f));
        f.Either(
            "tune", new(-300, -70, -60, 60), (string.Empty, () => { }), ("/near", () => Notes(f, -92, 1)),
            ("/far", () => Notes(f, -140, 1.3f)));
    }

    private static void Notes(Figure f, float x, float size) => f.Mark(c =>
    {
        for (var i = 0; i < 3; i++)
        {
            c.At(x - (i * 38 * size), 6 + (i % 2 * 26) - (size * 8), size * (.72f + (i * .16f)), () =>
            {
                c.Stroke(Note(), Hue.Line, 7);
                c.Fill(Note(), i == 1 ? Hue.Cream : Hue.Sap);
            }, -16 + (i * 14));
        }
    });

    private static IEnumerable<Motion> Moves() =>
    [
        // A wren is never where one looks: two quick bows, a flick of the tail, and then it listens.
        new Motion("Idle", 2.4f, true)
            .Move("body", null, "0:0 .09:9 .2:-2 .32:9 .44:0 1.5:0 1.59:8 1.7:0")
            .Turn("body", "0:0 .1:-7 .2:2 .32:-7 .44:0 1.5:0 1.6:-6 1.7:0")
            .Turn("tail", "0:0 .12:-20 .22:8 .34:-22 .5:0 1.5:0 1.62:-18 1.8:0")
            .Turn("head", "0:0 .7:0 .78:-18 1.3:-18 1.38:10 2:10 2.1:0")
            .Turn("wing", "0:0 .1:-12 .2:0 .32:-12 .44:0")
            .Turn("jaw", "0:0 .72:0 .8:-14 .9:0 1:-14 1.1:0")
            .Show("eyes", (0, ""), (1.3f, "blink"), (1.4f, "")),
        new Motion("Run", .36f, true) { Stands = false }
            .Move("body", null, "0:0 .05:2 .17:-34 .31:0!")
            .Squash("body", "0:.84 .12:1.12 .24:1.03 .33:.82")
            .Turn("body", "0:-10 .17:-2")
            .Turn("wing", "0:0 .12:-56 .26:-10")
            .Turn("leg_L", "0:20 .17:-38")
            .Turn("leg_R", "0:26 .17:-28")
            .When(.31f, "Footstep"),
        // Takes a breath as large as itself, and throws the song with its whole body.
        new Motion("Attack", .9f)
            .Move("body", "0:0 .3:20 .42:-46! .56:-40 .9:0", "0:0 .3:10 .37:-22 .42:-10! .56:-4 .9:0")
            .Turn("body", "0:0 .3:22 .42:-22! .58:-14 .9:0")
            .Squash("body", "0:1 .28:1.16 .42:.86! .52:1.05 .9:1")
            .Turn("head", "0:0 .3:26 .42:-8! .6:-4 .9:0")
            .Turn("jaw", "0:0 .36:0 .42:-36! .62:-30 .76:0")
            .Turn("wing", "0:0 .3:-90 .42:30! .54:-40 .66:0")
            .Turn("tail", "0:0 .3:44 .42:-40! .9:0")
            .Grow("song", "0:1 .3:1.4 .43:.3! .66:.3 .9:1")
            .Move("foot_L", "0:0 .32:0 .42:-30 .66:-30 .84:0", "0:0 .32:0 .37:-18 .42:0! .66:0 .75:-12 .84:0")
            .Move("foot_R", "0:0 .34:0 .44:-24 .68:-24 .86:0", "0:0 .34:0 .39:-14 .44:0! .68:0 .77:-12 .86:0")
            .Show("tune", (0, ""), (.42f, "near"), (.5f, "far"), (.64f, ""))
            .Show("eyes", (0, ""), (.1f, "blink"), (.34f, "fierce"), (.72f, ""))
            .When(.3f, "AttackStart")
            .When(.42f, "AttackPoint"),
        new Motion("Casting", .5f, true)
            .Turn("head", "0:24 .25:30")
            .Turn("jaw", "0:-30 .12:-8 .25:-30 .37:-8")
            .Squash("body", "0:1.04 .12:.98 .25:1.04 .37:.98")
            .Turn("wing", "0:-20 .25:-34")
            .Grow("song", "0:1.15 .12:1.35 .25:1.15 .37:1.35")
            .Show("eyes", (0, "blink")),
        Habits.Hit()
            .Turn("head", "0:0 .06:24! .26:-10 .5:0")
            .Turn("wing", "0:0 .1:-70 .3:0")
            .Turn("tail", "0:0 .08:-30 .5:0"),
        // It sits down as if on a nest, and lets the song go on without it.
        new Motion("Die", 1.9f) { Stands = false }
            .Move("body", "0:0 .06:16! .3:4 .5:0", "0:0 .1:-4 .5:20! .58:15 .66:19")
            .Turn("body", "0:0 .06:12! .2:-14 .34:10 .5:0")
            .Size("leg_L", null, "0:1 .3:1 .5:.24")
            .Size("leg_R", null, "0:1 .3:1 .5:.24")
            .Turn("head", "0:0 .06:20! .3:-10 .5:6 1.1:-20 1.5:-34")
            .Turn("tail", "0:0 .5:0 1.2:58")
            .Turn("wing", "0:0 .2:-70 .5:20 1.2:30")
            .Move("song", "0:0 .6:0 1:-10 1.4:24 1.8:4", "0:0 .6:0 1.8:-190")
            .Grow("song", "0:1 .6:1 1:1.3 1.5:1 1.84:.05")
            .Show("eyes", (0, "hurt"), (.6f, ""), (1.3f, "blink")),
        Habits.Win(90)
            .Turn("jaw", "0:0 .14:-34 .28:-4 .42:-34 .56:-4 .7:-34 .84:-4 1:0")
            .Turn("wing", "0:0 .2:-80 .32:0 .44:-10 .64:-84 .76:0 .9:0")
            .Show("tune", (0, ""), (.26f, "near"), (.4f, ""), (.7f, "near"), (.84f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
