namespace Velmora.Art;

/// <summary>Nobody knows which of the two swings the other.</summary>
internal static class PickImp
{
    private static readonly Tone
        Skin = Tone.Of("ef6d5c"), Far = Tone.Of("c4505a"), Sack = Tone.Of("e3c58c"), Steel = Tone.Of("b9c3dc", .7f);

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("ear_L", -80, 4, .2f, .8f)
        .Follows("ear_R", 80, 4, .2f, .8f)
        .Follows("flame", 0, 3.2f, .25f, 1.2f)
        .Follows("tail", 100, 2.4f, .2f, .9f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -18, 0);
        f.Point("foot_R", 20, 0);
        f.Hinge("body", 2, -18, () =>
        {
            f.Hinge("tail", 18, -20, () =>
            {
                f.Limb("14,-20,7 38,-10,6 56,-18,5 60,-34,4", Far, 2);
                f.Part("60,-32 50,-40 64,-54! 72,-36", Far, 3);
            });
            Leg("R", 20, Far);
            Leg("L", -18, Skin);
            f.Part("-22,-12 -24,-32 -14,-44 14,-44 26,-32 24,-12 2,-7", Sack, 6, c =>
            {
                c.Stitch("-20,-22 0,-18 22,-23", .9f, 2);
                c.Spot("-2,-40! 14,-38! 12,-26! -3,-28!", Skin.Base.Mix(Sack.Base, .5f));
            });
            f.Turn("pick", 32, -34, 30, () =>
            {
                f.Limb("0,38,11 1,0,10 -1,-70,10 0,-142,12", Mining.Board, 3, c => c.Grain(Mining.Board, "-1,30 0,-20", "1,-40 -1,-120"));
                f.At(0, -24, 0, () =>
                {
                    f.Part(
                        "-86,-82! -58,-114 -22,-130 0,-133 24,-130 60,-112 84,-78! 54,-96 22,-106 0,-108 -22,-107 -56,-99", Steel, 6, c =>
                        {
                            c.Spot("-90,-80! -62,-104 -54,-100 -70,-88!", Hue.Hex("ffffff").Fade(.8f));
                            c.Stroke("-50,-110 -20,-122 20,-122 52,-108", Steel.Shade.Fade(.6f), 2.6f);
                        });
                    f.Part(
                        "-15,-136 0,-140 15,-136 16,-104 0,-100 -16,-104", Creature.Brass, 4,
                        c => c.Dot(0, -120, 4, 4, Creature.Brass.Shade));
                });
            });
            f.Hinge("arm_R", 16, -38, () => f.Limb("10,-38,11 24,-30,10 34,-44,14", Far, 3));
            f.Hinge("head", 0, -44, () =>
            {
                f.Hinge("ear_R", 28, -66, () => f.Part("20,-56 22,-76 44,-88 74,-92! 60,-70 40,-54", Far, 5));
                f.Hinge("ear_L", -30, -66, () => f.Part(
                    "-22,-54 -24,-78 -46,-90 -78,-92! -62,-70 -42,-54", Skin, 5,
                    c => c.Spot("-30,-62 -34,-76 -66,-87! -48,-68", Far.Shade.Fade(.6f))));
                f.Part("-36,-60 -34,-84 -14,-100 14,-100 34,-84 36,-60 20,-42 -2,-38 -24,-42", Skin, 9);
                f.Eyes(Skin, Hue.Sap, (-19, -69, 9, 11.5f), (8, -68, 10.5f, 13));
                f.Either(
                    "mouth", new(-28, -58, 22, -36),
                    (string.Empty, () => f.Mark(c =>
                    {
                        c.Stroke("-24,-53 -10,-46 8,-48 18,-55", Hue.Line, 3.4f);
                        c.Spot("-18,-51! -9,-47! -15,-41!", Hue.Parchment);
                    })),
                    ("/open", () => f.Mark(c =>
                    {
                        c.Spot("-25,-55! -6,-51 18,-56! 12,-42 -4,-39 -18,-43", Hue.Line);
                        c.Spot("-19,-54! -10,-52! -15,-44!", Hue.Parchment);
                        c.Dot(0, -43, 8, 3, Hue.Ember);
                    })));
                // The stump of a candle stands in its own wax.
                f.Flame("flame", 0, -120, .82f);
                f.Part(
                    "-22,-92 -14,-100 -9,-106 -9,-117 0,-121 9,-117 9,-107 15,-100 24,-93 18,-82 11,-92 4,-80 -4,-91 -12,-84",
                    Mining.Wax, 4);
            });
            f.Hinge("arm_L", -14, -34, () => f.Limb("-16,-34,12 0,-22,11 22,-22,11 30,-24,15", Skin, 3));
        });
        f.Point("HUD", 0, -200);
        f.Point("HealBorn", 0, -50);
        return f;

        void Leg(string side, float x, Tone tone) => f.Hinge("leg_" + side, x * .7f, -16, () =>
        {
            f.Limb($"{x * .6f},-18,12 {x * .8f},-8,10 {x},-6,11", tone, 2);
            f.Part($"{x - 18},1! {x - 18},-7 {x - 4},-11 {x + 9},-8 {x + 10},1!", tone, 3);
            f.Point("sole_" + side, x, 0);
        });
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // The pick leans, and its bearer runs after the balance.
        new Motion("Idle", 2.2f, true)
            .Turn("pick", "0:0 .55:16 1.1:-2 1.65:-20")
            .Turn("body", "0:0 .6:6 1.15:0 1.7:-7")
            .Move("body", "0:0 .6:5 1.7:-5", "0:0 .55:2 1.1:0 1.65:2")
            .Turn("head", "0:0 .6:-7 1.15:0 1.7:8")
            .Move("foot_R", "0:0 .4:0 .56:9 1:9 1.2:0", "0:0 .4:0 .48:-6 .56:0 1:0 1.1:-5 1.2:0")
            .Move("foot_L", "0:0 1.5:0 1.66:-9 2:-9 2.2:0", "0:0 1.5:0 1.58:-6 1.66:0 2:0 2.1:-5 2.2:0")
            .Squash("flame", "0:1 .2:1.12 .4:.94 .7:1.1 .95:.95 1.2:1.12 1.5:.94 1.8:1.1 2:.96")
            .Show("eyes", (0, ""), (1, "blink"), (1.12f, "")),
        new Motion("Run", .4f, true)
            .Turn("body", "0:-12 .1:-8 .2:-12 .3:-8")
            .Move("body", null, "0:0 .1:-9 .2:0 .3:-9")
            .Turn("pick", "0:26 .1:34 .2:26 .3:34")
            .Turn("head", "0:8 .1:4 .2:8 .3:4")
            .Move("foot_L", "0:-20 .2:18", "0:0 .2:0 .3:-14")
            .Move("foot_R", "0:18 .2:-20", "0:0 .1:-14 .2:0")
            .When(.02f, "Footstep")
            .When(.22f, "Footstep"),
        // It lifts the pick, then the pick lifts it.
        new Motion("Attack", 1.05f) { Stands = false }
            .Turn("pick", "0:0 .34:36 .4:32 .51:-84! .78:-84 .9:-40 1.05:0")
            .Turn("body", "0:0 .34:18 .44:-10 .53:-22! .64:-52 .78:-22! .9:0 1.05:0")
            .Move("body", "0:0 .34:16 .52:-40! .74:-42 1.05:0", "0:0 .34:3 .44:-26 .52:-6! .64:-56 .78:-4! 1.05:0")
            .Turn("leg_L", "0:0 .34:0 .5:20 .62:66 .78:0")
            .Turn("leg_R", "0:0 .34:0 .5:30 .62:88 .78:0")
            .Turn("head", "0:0 .34:-8 .5:10 .64:30 .8:4 1.05:0")
            .Turn("arm_L", "0:0 .34:10 .52:30! .8:20 1.05:0")
            .Show("eyes", (0, "fierce"), (.54f, "hurt"), (.8f, ""))
            .Show("mouth", (.2f, "open"), (.9f, ""))
            .When(.36f, "AttackStart")
            .When(.52f, "AttackPoint"),
        new Motion("Casting", .7f, true)
            .Turn("pick", "0:-14 .35:-30")
            .Squash("body", "0:.95 .17:1.04 .35:.95 .52:1.04")
            .Squash("flame", "0:1.5 .17:1.8 .35:1.5 .52:1.9")
            .Show("eyes", (0, "blink"))
            .Show("mouth", (0, "open")),
        Habits.Hit()
            .Turn("head", "0:0 .06:18! .24:-8 .5:0")
            .Turn("pick", "0:0 .1:30! .5:0")
            .Show("mouth", (0, "open"), (.3f, "")),
        // The pick comes down last, on its bearer.
        new Motion("Die", 1.3f) { Stands = false }
            .Turn("body", "0:0 .12:16! .42:88! .52:80 .62:88")
            .Move("body", "0:0 .12:14! .42:34 1.3:34", "0:0 .2:-34 .42:6! .5:0 .6:6 .86:6 .92:12! 1.02:6")
            .Turn("pick", "0:0 .3:-80 .6:-100 .9:-178! 1:-170 1.1:-177")
            .Turn("leg_L", "0:0 .2:-30 .5:10 .9:-30! 1.1:6")
            .Turn("leg_R", "0:0 .2:-40 .5:16 .9:-36! 1.1:10")
            .Size("flame", "0:1 .42:.6 .9:.05", "0:1 .42:.6 .9:.05")
            .Show("eyes", (0, "hurt"))
            .Show("mouth", (0, "open")),
        Habits.Win(120)
            .Turn("pick", "0:0 .12:10 .28:-40 .44:0 .72:-50 .92:6 1.1:0")
            .Turn("head", "0:0 .28:12 .44:0 .72:16 .9:0")
            .Show("mouth", (0, "open"), (1, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
