namespace Velmora.Art;

/// <summary>A hare that never leaves home without something to hide behind.</summary>
internal static class GraveHare
{
    private static readonly Tone
        Fur = Tone.Of("d3a07e"), Belly = Tone.Of("ffe6c8", .6f), Tip = Tone.Of("5a2c48"), Stone = Tone.Of("b5c4ac", .5f),
        Moss = Creature.Moss, Glass = Tone.Of("ec4a3c", .6f);

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("ear_L", -8, 2.6f, .2f, .8f).Follows("ear_R", 14, 2.3f, .18f, .8f).Follows("tail", 90, 3, .2f, .5f)
        .Does(Moves().Clearing("dust"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -34, 0);
        f.Point("foot_R", 30, 0);
        f.Hinge("body", 0, -30, () =>
        {
            f.Hinge("tail", 54, -34, () => f.Part("46,-44 58,-56! 66,-50 78,-52! 76,-40 84,-32! 74,-28 70,-16! 58,-22 46,-24", Belly, 5));
            Leg("R", 30);
            f.Part(
                "-26,-92 4,-104 32,-88 54,-60 58,-32 42,-12 4,-8 -24,-16", Fur, 11,
                c => c.Grain(Fur, "34,-74 42,-66", "42,-54 48,-44", "30,-58 38,-50"));
            f.Turn("head", -10, -102, () => Head(f));
            Leg("L", -34);
            f.Hinge("stone", -18, -12, () =>
            {
                f.Part("-62,-8! -66,-50 -60,-82 -40,-99 -16,-104 10,-98 28,-80 32,-48 28,-8! -16,-4", Stone, 10, c =>
                {
                    c.Stroke("-54,-18 -57,-52 -51,-76 -36,-90 -16,-94 6,-89 19,-74 22,-48 19,-18", Stone.Shade.Fade(.75f), 3);
                    c.Stroke("28,-66 16,-58 20,-48 10,-42", Stone.Shade, 2.6f);

                    // Here lies the best carrot there ever was.
                    c.Spot("-28,-64! -20,-69 -10,-67 -4,-62! -8,-42 -19,-20! -26,-42", Hue.Hex("e8703a"));
                    c.Stroke("-28,-64 -20,-69 -10,-67 -4,-62! -8,-42 -19,-20! -26,-42 -28,-64", Stone.Shade, 2.6f);
                    c.Stroke("-24,-54 -16,-53", Stone.Shade, 2.2f);
                    c.Stroke("-14,-44 -9,-44", Stone.Shade, 2.2f);
                    c.Stroke("-17,-68 -26,-80", Hue.Hex("4f8a5a"), 4);
                    c.Stroke("-16,-68 -16,-84", Hue.Hex("4f8a5a"), 4);
                    c.Stroke("-15,-68 -6,-79", Hue.Hex("4f8a5a"), 4);
                });
                f.Part(
                    "-68,-2! -70,-22 -58,-30! -52,-18 -44,-24! -38,-12 -28,-16! -20,-6 -4,-14! 6,-8 18,-20! 26,-14 34,-22! 38,-2! -16,2",
                    Moss, 5);
                Paw(-47, -92);
                Paw(4, -98);
                f.Turn("light", 26, -86, () =>
                {
                    f.Part("-9,6! -11,-12! 11,-12! 9,6! 0,9", Glass, 3, c => c.Dot(-1, -4, 5, 6, Hue.Sap, 2));
                    f.Candlelight("flame", 0, -13, .62f, 60);
                });
            });
        });
        f.Hinge("ground", -90, 0, () => f.Either(
            "dust", new(-230, -90, 40, 14), (string.Empty, () => { }), ("/near", () => Dust(f, 0)), ("/far", () => Dust(f, 1))));
        f.Point("HUD", 0, -240);
        f.Point("HealBorn", 0, -70);
        return f;

        void Paw(float x, float y) =>
            f.Part($"{x - 12},{y + 8} {x - 13},{y - 5} {x - 2},{y - 12} {x + 11},{y - 7} {x + 12},{y + 8} {x},{y + 13}", Belly, 4, c =>
            {
                c.Stroke($"{x - 4},{y + 13} {x - 4},{y + 4}", Belly.Shade, 2.2f);
                c.Stroke($"{x + 4},{y + 13} {x + 4},{y + 4}", Belly.Shade, 2.2f);
            });

        void Leg(string side, float x) => f.Hinge("leg_" + side, x + 10, -24, () =>
        {
            f.Part(
                $"{x + 24},-26 {x + 28},-8 {x + 20},1! {x - 28},1! {x - 36},-8 {x - 26},-16 {x},-18 {x + 8},-28", Fur, 5,
                c => c.Dot(x - 28, -2, 14, 9, Belly.Base.Fade(.9f), 2));
            f.Point("sole_" + side, x, 0);
        });
    }

    private static void Head(Figure f)
    {
        Ear("ear_R", 16, -46, 14);
        Ear("ear_L", -12, -50, -8);
        f.Part("-36,-10 -34,-34 -14,-54 12,-54 34,-38 38,-14 26,6 0,12 -26,6", Fur, 8);
        f.Part("-34,-8 -28,-20 -12,-22 2,-16 4,-2 -8,9 -26,7", Belly, 5, c =>
        {
            c.Spot("-24,-18! -13,-19! -17,-11", Hue.Hex("e0607a"));
            c.Stroke("-18,-11 -18,-5 -24,-2", Hue.Line, 2.6f);
            c.Stroke("-18,-5 -11,-2", Hue.Line, 2.6f);
        });
        f.Eyes(Fur, Hue.Hex("8ff0d0"), (-24, -31, 7.4f, 10), (6, -31, 9, 11.6f));

        void Ear(string joint, float x, float y, float turn) =>
            f.Turn(joint, x, y, turn, () => f.Part("-10,12 -14,-14 -16,-50 -8,-84 4,-106! 15,-80 18,-46 14,-12 10,12", Fur, 6, c =>
            {
                c.Spot("-4,8 -8,-20 -9,-52 0,-82 8,-52 7,-20 4,8", Hue.Hex("f5a08c"), 1);
                c.Spot("-30,-74! -6,-70 6,-76 30,-72! 20,-120! -20,-120!", Tip.Base, 1);
            }));
    }

    private static void Dust(Figure f, int far) => f.Mark(c =>
    {
        foreach (var (x, y, r) in ((float, float, float)[])[(-70, -8, 15), (-44, -14, 20), (50, -12, 18), (76, -6, 12)])
        {
            c.Dot(x * (1 + (far * .5f)), y - (far * 14), r - (far * 4) + 3, Hue.Line);
            c.Dot(x * (1 + (far * .5f)), y - (far * 14), r - (far * 4), far == 0 ? Hue.Hex("d8c8ec") : Hue.Hex("b4a2d4"));
        }
    });

    private static IEnumerable<Motion> Moves() =>
    [
        // Nobody there. It looks again.
        new Motion("Idle", 3.2f, true)
            .Move("head", "0:0 .9:0 1.1:-4 2.2:6 2.9:0", "0:0 .9:0 1.06:34 1.7:34 2.1:-4 2.3:0")
            .Turn("head", "0:0 .5:-4 .9:0 1.7:0 2.1:7 2.7:3")
            .Squash("body", "0:1 .5:1.015 1.06:.97 1.7:.98 2.1:1.02 2.8:1")
            .Turn("ear_L", "0:0 1.2:0 1.28:-26 1.44:8 1.6:0")
            .Turn("ear_R", "0:0 1.3:0 1.42:22 1.56:-6 1.7:0")
            .Burns(1, "flame").Show("eyes", (0, ""), (.5f, "blink"), (.62f, "")),
        new Motion("Run", .5f, true) { Stands = false }
            .Move("body", null, "0:-10 .12:-24 .25:-10 .37:-24")
            .Turn("body", "0:5 .25:9")
            .Move("stone", null, "0:-6 .12:2 .25:-6 .37:2")
            .Turn("leg_L", "0:-44 .25:40")
            .Turn("leg_R", "0:44 .25:-40")
            .Turn("head", "0:4 .25:-4")
            .Burns(1.1f, "flame")
            .When(.1f, "Footstep")
            .When(.35f, "Footstep"),
        // It goes up very high, and the stone comes down first.
        new Motion("Attack", 1.15f) { Stands = false }
            .Move("root", "0:0 .2:8 .44:-30 .6:-74! .84:-74 1.04:0", "0:0 .22:0 .42:-122 .49:-126 .6:0! .84:0 .94:-34 1.04:0!")
            .Squash("body", "0:1 .19:.74 .32:1.16 .5:1.04 .6:.74! .7:1.08 .84:.94 .94:1.04 1.05:.92! 1.15:1")
            .Turn("root", "0:0 .2:6 .46:20 .6:-10! .78:-5 1:0")
            .Turn("stone", "0:0 .4:16 .6:-16! .8:-6 1.05:0")
            .Move("stone", null, "0:0 .4:-16 .6:8! .9:0")
            .Turn("leg_L", "0:0 .24:0 .42:52 .6:0!")
            .Turn("leg_R", "0:0 .24:0 .42:60 .6:0!")
            .Move("head", null, "0:0 .2:14 .44:-8 .6:16! .8:0")
            .Show("dust", (0, ""), (.6f, "near"), (.7f, "far"), (.82f, ""))
            .Show("eyes", (0, ""), (.2f, "fierce"), (.9f, ""))
            .When(.46f, "AttackStart")
            .When(.6f, "AttackPoint"),
        new Motion("Casting", .6f, true)
            .Move("head", null, "0:30 .3:34")
            .Turn("ear_L", "0:-14 .15:14 .3:-14 .45:14")
            .Turn("ear_R", "0:14 .15:-14 .3:14 .45:-14")
            .Burns(1.8f, "flame")
            .Show("eyes", (0, "blink")),
        // What it has a stone for
        new Motion("Hit", .55f)
            .Move("head", null, "0:0 .07:46! .3:44 .55:0")
            .Move("stone", "0:0 .05:22! .2:-4 .34:3 .55:0")
            .Turn("stone", "0:0 .05:13! .2:-6 .34:3 .55:0")
            .Move("body", "0:0 .06:10! .55:0")
            .Squash("body", "0:1 .06:.9! .24:1.03 .55:1")
            .Show("eyes", (0, "hurt"), (.44f, "")),
        // It lies down where it always meant to.
        new Motion("Die", 1.9f) { Stands = false }
            .Turn("stone", "0:0 .06:14! .2:-8 .34:5 .48:-2 .6:0")
            .Move("head", "0:0 .06:10! .4:0", "0:0 .06:10! .3:-6 .9:40 1.2:68")
            .Turn("head", "0:0 .06:16! .4:0 .9:-10 1.2:-16")
            .Turn("ear_L", "0:0 .7:0 1.3:-74! 1.4:-66 1.5:-70")
            .Turn("ear_R", "0:0 .7:0 1.2:66! 1.32:58 1.4:62")
            .Grow("flame", "0:1 .9:.8 1.4:.6 1.7:.05")
            .Move("tail", null, "0:0 1.2:12")
            .Show("eyes", (0, "hurt"), (.5f, ""), (.9f, "blink")),
        Habits.Win(110).Move("head", null, "0:0 .1:24 .28:-14 .45:20 .7:-16 .92:10 1.1:0").Turn("stone", "0:0 .28:10 .45:0 .72:-10 .9:0"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
