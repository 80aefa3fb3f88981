namespace Velmora.Art;

using SkiaSharp;

/// <summary>Its tail is alight. The happier it is, the worse it burns, and it is always happy.</summary>
internal static class CinderPup
{
    private static readonly Tone Fur = Tone.Of("f6dcc4", .65f), Far = Tone.Of("b48a9c"), Tongue = Tone.Of("ff7f86");
    private static readonly string[] Legs = ["FR", "BR", "FL", "BL"];

    public static Rig Create(string name) =>
        Legs.Aggregate(new Rig(Draw(name)), (all, leg) => all.Stands("leg_" + leg, "foot_" + leg, "sole_" + leg))
            .Follows("ear_L", 150, 2.2f, .18f, 1.1f)
            .Follows("ear_R", 200, 2.4f, .18f, 1.1f)
            .Follows("flame", 0, 2.6f, .22f, 1.3f)
            .Follows("tongue", 180, 3, .2f, .9f)
            .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_FR", -4, 0);
        f.Point("foot_BR", 48, 0);
        f.Point("foot_FL", -24, 0);
        f.Point("foot_BL", 30, 0);
        f.Hinge("hop", 12, 0, () => f.Hinge("body", 14, -30, () =>
        {
            f.Hinge("tail", 44, -48, () =>
            {
                f.Torch("flame", 76, -108, 1.25f, 84);
                f.Limb(
                    "38,-42,17 62,-50,15 76,-76,13 76,-112,11", Fur, 4,
                    c => c.Spot("50,-84! 66,-92! 72,-84! 80,-94! 96,-84! 100,-140! 50,-140!", Hearth.Coal.Base));
            });
            Leg("FR", -4, Far);
            Leg("BR", 48, Far);
            f.Part("-36,-40 -26,-62 14,-62 44,-60 58,-42 54,-20 20,-12 -22,-16", Fur, 9, c =>
            {
                c.Spot("14,-70! 8,-54 18,-46 30,-52 42,-44 52,-52 50,-70!", Hearth.Coal.Base);
                c.Dot(26, -56, 3, 2.2f, Hue.Ember);
            });
            Leg("FL", -24, Fur);
            Leg("BL", 30, Fur);
            f.Turn("head", -24, -56, () => Head(f));
        }));
        f.Point("HUD", 0, -180);
        f.Point("HealBorn", 0, -50);
        return f;

        void Leg(string side, float x, Tone tone) => f.Hinge("leg_" + side, x, -26, () =>
        {
            f.Part($"{x - 12},-34 {x - 13},-12 {x - 18},-5 {x - 16},1! {x + 11},1! {x + 12},-14 {x + 12},-34", tone, 4, c =>
                c.Spot($"{x - 30},-12! {x - 6},-15 {x},-11 {x + 30},-14! {x + 30},9! {x - 30},9!", Hearth.Coal.Base));
            f.Point("sole_" + side, x, 0);
        });
    }

    private static void Head(Figure f)
    {
        f.Turn("ear_R", -26, -56, () => f.Part(
            "6,6 -2,-10 -18,-14 -34,0 -40,26! -26,28 -10,16",
            new(Hearth.Coal.Base, Hearth.Coal.Shade.Mix(Hearth.Coal.Base, .5f), Hearth.Coal.Shade), 4));
        f.Hinge("tongue", -58, -62, () => f.At(
            -58, -62, 0, () => f.Part("-9,-4 -10,10 -5,20 3,18 7,8 8,-4", Tongue, 3, c => c.Stroke("-2,0 -3,13", Tongue.Shade, 2))));
        f.Part(
            "-44,-16 -48,-38 -34,-60 -4,-68 24,-56 36,-32 28,-8 2,6 -28,2", Fur, 9,
            c => c.Spot("-14,-48 -6,-64 20,-66 30,-44 22,-22 2,-16 -12,-28", Hearth.Coal.Base.Mix(Fur.Shade, .2f), 1));
        f.EmberEyes(Fur, Hue.Amber, 5, (-32, -32, 7.4f, 10), (2, -32, 9, 12));
        f.Part("-60,-12 -54,-24 -36,-26 -18,-20 -14,-6 -26,3 -48,3", Fur, 4);
        f.Part("-64,-21 -56,-29 -44,-28 -40,-20 -50,-14 -60,-15", Hearth.Coal, 3, c => c.Dot(-56, -25, 4, 2.4f, SKColors.White.Fade(.8f)));
        f.Mark(c =>
        {
            c.Stroke("-50,-14 -49,-7 -57,-2", Hue.Line, 2.8f);
            c.Stroke("-49,-7 -40,-1 -28,-5", Hue.Line, 2.8f);
            c.Dot(12, -10, 7, 4.4f, Hue.Hex("ff7f6a").Fade(.6f), 1.4f);
        }, new(-64, -20, 24, 4));
        f.Turn("ear_L", 16, -56, () => f.Part("-10,4 -4,-12 16,-14 34,0 44,30 40,52! 24,46 8,24", Hearth.Coal, 5, c =>
        {
            c.Stroke("46,20 46,44 40,54 26,50 12,34", Hue.Ember, 15, 2);
            c.Stroke("46,30 42,54 22,46", Hue.Amber, 7, 1);
        }));
    }

    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 1.6f, true)
            .Turn("tail", "0:24 .2:-14 .4:24 .6:-14 .8:24 1:-14 1.2:24 1.4:-14")
            .Turn("body", "0:-1.5 .2:1.5 .4:-1.5 .6:1.5 .8:-1.5 1:1.5 1.2:-1.5 1.4:1.5")
            .Grow("flame", "0:.9 .3:1.15 .6:.95 .9:1.2 1.2:.95")
            .Turn("head", "0:0 .3:0 .6:13 1:13 1.3:-2")
            .Squash("body", "0:1 .4:.97 .8:1.01 1.2:.97")
            .Squash("tongue", "0:1 .2:1.2 .4:1 .6:1.2 .8:1 1:1.2 1.2:1 1.4:1.2")
            .Show("eyes", (0, ""), (1.1f, "blink"), (1.22f, "")),
        // All four at once, ears last.
        new Motion("Run", .46f, true) { Stands = false }
            .Move("hop", null, "0:0 .1:-4 .24:-30 .4:0!")
            .Turn("hop", "0:7 .14:12 .34:-11")
            .Squash("body", "0:.88 .16:1.08 .3:1.02 .42:.86")
            .Turn("leg_FL", "0:-10 .14:50 .34:46 .42:0")
            .Turn("leg_FR", "0:-20 .14:40 .34:54 .42:0")
            .Turn("leg_BL", "0:20 .14:-50 .34:-10")
            .Turn("leg_BR", "0:30 .14:-40 .34:-20")
            .Turn("head", "0:-8 .2:6")
            .Turn("tail", "0:20 .23:44")
            .When(.4f, "Footstep"),
        // Wants to play. Then it turns around, and forgets what it is holding there.
        new Motion("Attack", 1.1f) { Stands = false }
            .Turn("hop", "0:0 .14:-15 .34:-17 .46:14 .58:-8! .78:-4 .9:6 1.1:0")
            .Move("hop", "0:0 .34:14 .58:-66! .78:-62 1.1:0", "0:0 .14:2 .34:2 .48:-52 .6:0! .78:0 .92:-24 1.04:0!")
            .Size("hop", "0:1 .4:1 .45:.6 .48:-.6 .54:-1 .84:-1 .89:-.6 .92:.6 .97:1")
            .Turn("tail", "0:0 .1:-26 .17:26 .24:-26 .31:26 .42:-40 .58:56! .68:38 .78:52 1.1:0")
            .Grow("flame", "0:1 .34:1.3 .56:2! .8:1.5 1.1:1")
            .Turn("leg_FL", "0:0 .14:34 .34:34 .48:50 .6:0 1.1:0")
            .Turn("leg_FR", "0:0 .14:38 .34:38 .48:30 .6:0 1.1:0")
            .Turn("leg_BL", "0:0 .14:14 .34:14 .48:-40 .6:0")
            .Turn("leg_BR", "0:0 .14:16 .34:16 .48:-50 .6:0")
            .Turn("head", "0:0 .14:18 .34:20 .58:-10 .74:14 1.1:0")
            .Squash("body", "0:1 .34:.9 .48:1.12 .6:.84! .74:1.04 1.1:1")
            .Show("eyes", (0, "fierce"), (.62f, ""), (.9f, "blink"), (1, ""))
            .When(.36f, "AttackStart")
            .When(.58f, "AttackPoint"),
        // Throws its head back; it is a small howl.
        new Motion("Casting", .9f, true)
            .Turn("head", "0:44 .45:50")
            .Turn("tail", "0:10 .45:-8")
            .Grow("flame", "0:1.3 .2:1.6 .45:1.3 .7:1.6")
            .Squash("body", "0:1.02 .45:.98")
            .Show("eyes", (0, "blink")),
        Habits.Hit().Turn("head", "0:0 .06:20! .26:-8 .5:0").Turn("tail", "0:0 .1:60 .5:0"),
        // Rolls over with all paws up. The tail only smokes.
        Habits.Die(68)
            .Turn("hop", "0:0 .2:0 .44:-11")
            .Move("head", null, "0:0 .2:0 .44:42")
            .Grow("flame", "0:1 .44:.7 .9:.12")
            .Turn("leg_FL", "0:0 .44:-20 .6:14 .8:0")
            .Turn("leg_BL", "0:0 .44:20 .6:-14 .8:0")
            .Turn("tail", "0:0 .44:50 .8:62"),
        // Catches it at last, or nearly.
        new Motion("Win", 1.3f) { Stands = false }
            .Size(
                "hop", "0:1 .16:1 .2:.6 .23:-.6 .27:-1 .42:-1 .46:-.6 .49:.6 .53:1 .66:1 .7:.6 .73:-.6 .77:-1 .92:-1 .96:-.6 .99:.6 1.03:1")
            .Move("hop", null, "0:0 .1:0 .22:-22 .34:0! .48:-22 .6:0! .72:-22 .84:0! .96:-30 1.1:0!")
            .Turn("tail", "0:0 .3:-30 .6:-10 1:-34 1.3:0")
            .Grow("flame", "0:1 .6:1.5 1.3:1")
            .Turn("head", "0:0 .2:14 1:18 1.3:0")
            .Squash("body", "0:1 1.02:1.08 1.12:.84! 1.3:1"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
