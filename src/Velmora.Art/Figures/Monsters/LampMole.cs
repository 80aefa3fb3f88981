namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>It carries the brightest lamp of the mine, and sees next to nothing.</summary>
internal static class LampMole
{
    private static readonly Tone
        Fur = Tone.Of("a8684f"), Belly = Tone.Of("dba67c"), Skin = Tone.Of("f59c90"), Claw = Tone.Of("fff0d6"),
        Hat = Tone.Of("f0b13f", .7f);

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("rod", -50, 4, .5f, .12f)
        .Follows("tip", -80, 4.6f, .45f, .12f)
        .Follows("lantern", 180, 2.2f, .3f, .35f)
        .Follows("hat", 0, 4.5f, .25f, .25f)
        .Follows("tail", 80, 3, .2f, .6f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -22, 0);
        f.Point("foot_R", 38, 0);
        f.Hinge("body", 8, -8, () =>
        {
            f.Hinge("tail", 62, -16, () => f.Limb("56,-16,9 76,-14,8 88,-26,5 92,-36,3", Skin, 2));
            Paw("R", -52, -40, () => Hand(-62, -36, 24, .92f));
            f.Part("-54,-34 -52,-68 -36,-94 4,-108 44,-92 66,-56 70,-24 56,-5 8,-1 -40,-7", Fur, 11, c =>
            {
                c.Spot("-60,-30 -40,-52 -6,-50 14,-30 10,4 -40,6", Belly.Base, 2);
                c.Grain(
                    Fur, "30,-88 34,-80", "46,-72 50,-63", "54,-46 57,-36", "38,-54 41,-45", "24,-70 27,-61",
                    "46,-26 48,-16", "30,-34 32,-24");
            });
            Foot("L", -22);
            Foot("R", 38);
            f.Hinge("head", -6, -66, () =>
            {
                f.Part(
                    "6,-92 -26,-92 -56,-78 -84,-66 -86,-52 -66,-46 -34,-42 -4,-50", Fur, 8,
                    c => c.Spot("-94,-54 -60,-62 -34,-52 -8,-54 -10,-36 -90,-36", Belly.Base, 1.5f));
                f.Hinge("nose", -82, -62, () => f.Part(
                    "-82,-76 -98,-74 -106,-62 -99,-50 -84,-49 -75,-61", Skin, 5, c => c.Dot(-95, -67, 4.4f, 3, SKColors.White.Fade(.85f))));
                f.Mark(c =>
                {
                    c.Stroke("-72,-47 -58,-45 -48,-51", Hue.Line, 3);
                    c.Spot("-67,-46! -58,-45! -63,-37!", Claw.Base);
                    c.Dot(-36, -56, 7, 4.4f, Hue.Hex("ff6a6a").Fade(.55f), 1.4f);
                }, new(-76, -60, -26, -34));
                f.Either(
                    "eyes", new(-64, -88, -18, -58),
                    (string.Empty, () => Eyes(f, 5.6f, 7)),
                    ("/blink", () => f.Mark(c =>
                    {
                        c.Stroke("-60,-70 -54,-74 -49,-70", Hue.Line, 3.4f);
                        c.Stroke("-36,-70 -30,-75 -23,-70", Hue.Line, 3.4f);
                    })),
                    ("/hurt", () => f.Mark(c =>
                    {
                        c.Stroke("-62,-77 -51,-72! -61,-66", Hue.Line, 3.8f);
                        c.Stroke("-24,-78 -36,-72! -24,-66", Hue.Line, 3.8f);
                    })),
                    ("/fierce", () =>
                    {
                        Eyes(f, 5.4f, 6.4f);
                        f.Mark(c =>
                        {
                            c.Stroke("-65,-80 -48,-74", Hue.Line, 4.4f);
                            c.Stroke("-19,-82 -37,-74", Hue.Line, 4.4f);
                        });
                    }));
                f.Hinge("hat", -10, -92, () =>
                {
                    f.Hinge("rod", -2, -118, () =>
                    {
                        f.Hinge("tip", -40, -174, () =>
                        {
                            f.Limb("-36,-172,7 -62,-184,6 -92,-180,5 -104,-168,5", Mining.Iron, 2);
                            f.Turn("lantern", -104, -166, () => OldHeartwood.Lantern(f, 1.45f));
                        });
                        f.Limb("0,-114,10 2,-140,8 -14,-162,7 -42,-175,7", Mining.Iron, 2);
                    });
                    f.Part("-46,-92! -44,-116 -22,-134 8,-134 32,-118 38,-92! -4,-84", Hat, 8, c =>
                    {
                        c.Stroke("-4,-136 -7,-112 -6,-88", Hat.Shade.Fade(.7f), 3);
                        c.Dot(20, -108, 3, 3, Hat.Shade);
                    });
                    f.Part("-62,-90! -56,-99 -8,-95 40,-101 50,-92! 42,-84 -6,-81 -54,-83", Hat, 4);
                });
            });
            Paw("L", 10, -44, () => Hand(2, -34, -6, 1.08f));
        });
        f.Point("HUD", -10, -200);
        f.Point("HealBorn", 0, -60);
        return f;

        void Foot(string side, float x) => f.Hinge("leg_" + side, x, -16, () =>
        {
            f.Part($"{x - 22},1! {x - 24},-8 {x - 10},-14 {x + 14},-13 {x + 16},1!", Skin, 3);
            f.Point("sole_" + side, x, 0);
        });

        void Paw(string side, float x, float y, Action hand) => f.Hinge("paw_" + side, x, y, hand);

        // A spade with four claws, larger than the arm that moves it
        void Hand(float x, float y, float turn, float size) => f.At(x, y, turn, () =>
        {
            foreach (var (claw, down) in ((float, float)[])[(-16, 14), (-6, 19), (5, 19), (15, 14)])
            {
                f.Part(
                    $"{claw - 5},{down - 8}! {claw - 4},{down + 4} {claw - 3},{down + 13}! {claw + 4},{down + 4} {claw + 5},{down - 8}!",
                    Claw, 2);
            }

            f.Part("-12,-18 -22,-2 -21,14 -8,20 8,20 21,14 22,-2 12,-18 0,-22", Skin, 5);
        }, size, size);
    }

    private static void Eyes(Figure f, float rx, float ry) => f.Mark(c =>
    {
        foreach (var x in (float[])[-54, -30])
        {
            c.Dot(x, -69, rx, ry, Hue.Line);
            c.Dot(x - 1.8f, -72, 2.1f, 2.3f, SKColors.White);
        }
    });

    private static IEnumerable<Motion> Moves() =>
    [
        // Sniffs for what it cannot see.
        new Motion("Idle", 2.8f, true)
            .Squash("body", "0:1 .7:.97 1.4:1.015 2.1:.975")
            .Turn("head", "0:0 .5:5 .9:3 1.5:-5 2.2:2")
            .Squash("nose", "0:1 .3:1 .38:.8 .46:1.1 .54:.82 .64:1 1.6:1 1.68:.8 1.76:1.1 1.86:1")
            .Turn("paw_L", "0:0 1.2:6 2:-2")
            .Turn("paw_R", "0:0 1:-6 2:3")
            .Show("eyes", (0, ""), (1.9f, "blink"), (2.2f, "")),
        // Swims over the ground as it would through it.
        new Motion("Run", .64f, true)
            .Turn("body", "0:-9 .16:-5 .32:-9 .48:-5")
            .Move("body", null, "0:0 .16:-6 .32:0 .48:-6")
            .Turn("paw_L", "0:46 .2:-40 .32:-30 .5:50")
            .Turn("paw_R", "0:-30 .16:50 .32:46 .5:-40")
            .Turn("head", "0:4 .16:0 .32:4 .48:0")
            .Move("foot_L", "0:-12 .32:12", "0:0 .32:0 .48:-9")
            .Move("foot_R", "0:12 .32:-12", "0:0 .16:-9 .32:0")
            .When(.02f, "Footstep")
            .When(.34f, "Footstep"),
        // The lamp goes first: it is cast like a line with a stone on it.
        new Motion("Attack", 1)
            .Turn("body", "0:0 .32:15 .48:-17! .62:-12 1:0")
            .Move("body", "0:0 .32:16 .48:-44! .62:-40 1:0", "0:0 .32:3 .42:-8 .48:0! 1:0")
            .Squash("body", "0:1 .32:.92 .42:1.08 .5:.9! .66:1.03 1:1")
            .Turn("rod", "0:0 .3:60 .36:56 .45:-10! .62:-6 1:0")
            .Turn("tip", "0:0 .3:34 .37:40 .46:14! .66:4 1:0")
            .Grow("rod", "0:1 .38:1 .48:1.3! .66:1.1 1:1")
            .Turn("lantern", "0:0 .3:-90 .4:-70 .49:70! .7:30 1:0")
            .Turn("head", "0:0 .32:14 .48:-12! .7:-5 1:0")
            .Turn("paw_L", "0:0 .32:50 .48:-30! 1:0")
            .Turn("paw_R", "0:0 .32:60 .48:-10! 1:0")
            .Move("foot_L", "0:0 .34:0 .46:-46 .68:-46 .9:0", "0:0 .34:0 .4:-12 .46:0 .68:0 .79:-9 .9:0")
            .Move("foot_R", "0:0 .3:10 .38:10 .5:-36 .74:-36 .96:0", "0:0 .38:0 .44:-12 .5:0 .74:0 .85:-9 .96:0")
            .Show("eyes", (0, "fierce"), (.8f, ""))
            .When(.34f, "AttackStart")
            .When(.54f, "AttackPoint"),
        new Motion("Casting", .9f, true)
            .Turn("paw_L", "0:120 .45:132")
            .Turn("paw_R", "0:110 .45:98")
            .Turn("rod", "0:16 .45:22")
            .Squash("body", "0:.97 .22:1.02 .45:.97 .67:1.02")
            .Turn("head", "0:12 .45:15")
            .Show("eyes", (0, "blink")),
        Habits.Hit()
            .Turn("head", "0:0 .06:20! .24:-7 .5:0")
            .Move("hat", null, "0:0 .1:-16 .22:0!")
            .Turn("paw_L", "0:0 .08:40! .5:0"),
        Habits.Die(150)
            .Turn("head", "0:0 .1:16 .42:-10 .6:6")
            .Turn("rod", "0:0 .44:-30 .6:-60 .8:-54")
            .Turn("lantern", "0:0 .3:60 .64:152! .74:140 .84:149")
            .Turn("paw_L", "0:0 .2:100 .5:60 .7:80")
            .Turn("paw_R", "0:0 .2:100 .5:50 .7:74"),
        Habits.Win(100)
            .Turn("paw_L", "0:0 .12:10 .28:130 .44:90 .72:136 .95:20 1.1:0")
            .Turn("paw_R", "0:0 .12:0 .28:110 .44:70 .72:120 .95:10 1.1:0")
            .Turn("head", "0:0 .28:12 .44:0 .72:14 .9:0"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
