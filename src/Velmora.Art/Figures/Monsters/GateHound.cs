namespace Velmora.Art;

/// <summary>The gate is long gone. Somebody has to be it.</summary>
internal static class GateHound
{
    private static readonly Tone Wood = Tone.Of("8d5468"), Far = Tone.Of("57385e"), Fur = Tone.Of("a26a72");

    private static readonly string[] Legs = ["FR", "BR", "FL", "BL"];

    public static Rig Create(string name) =>
        Legs.Aggregate(new Rig(Draw(name)), (rig, leg) => rig.Stands("leg_" + leg, "foot_" + leg, "sole_" + leg))
            .Follows("key", 40, 2.6f, .16f, .8f)
            .Follows("ear_L", 180, 2.6f, .2f, 1)
            .Follows("ear_R", 180, 2.8f, .2f, 1)
            .Follows("ring", 180, 4.5f, .14f, .5f)
            .Follows("jowl", 180, 5, .2f, .4f)
            .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_FR", -38, 0);
        f.Point("foot_BR", 62, 0);
        f.Point("foot_FL", -10, 0);
        f.Point("foot_BL", 92, 0);
        f.Hinge("body", 34, -24, () =>
        {
            // Its tail fits the lock, but it cannot reach it.
            f.Hinge("key", 104, -78, () =>
            {
                f.Part("144,-150! 160,-142! 155,-132! 164,-127! 157,-114! 133,-126!", Creature.Brass, 4);
                f.Limb("100,-74,10 122,-108,10 144,-148,10", Creature.Brass, 3);
                f.Part(Halls.Ring(112, -92, 18, 8), Creature.Brass, 4);
            });
            Leg("FR", -38, Far);
            Leg("BR", 62, Far);
            f.Part("-44,-26! -50,-72 -36,-112 0,-142 38,-150 78,-138 108,-104 116,-66 110,-26! 34,-18", Wood, 12, c =>
            {
                c.Grain(Wood, "-22,-140 -24,-20", "4,-150 3,-16", "32,-152 32,-16", "60,-150 61,-16", "88,-140 89,-20");
                c.Grain(Wood, "-10,-110 -10,-70", "46,-130 46,-112", "75,-60 75,-34", "18,-60 18,-40");
            });
            f.Part(
                "-50,-58! -52,-72! 34,-66 117,-72! 116,-57! 34,-51", Halls.Steel, 4,
                c => c.Rivets((-36, -62), (-8, -60), (64, -60), (92, -62)));
            f.Part(
                "-44,-96! -38,-110! 34,-116 102,-112! 109,-98! 34,-102", Halls.Steel, 4,
                c => c.Rivets((-24, -104), (0, -107), (66, -108), (90, -106)));
            f.Part("14,-96 32,-102 50,-96 52,-74 46,-54 32,-48 18,-54 12,-74", Creature.Brass, 5, c =>
            {
                c.Dot(32, -81, 8, Hue.Line);
                c.Spot("29,-80! 35,-80! 40,-58! 24,-58!", Hue.Line);
                c.Dot(32, -80, 4, Hue.Amber, 1.5f);
            });
            f.Shine(32, -78, 44, Hue.Amber, .6f);
            Leg("FL", -10, Fur);
            Leg("BL", 92, Fur);
            f.Hinge("head", -44, -88, () =>
            {
                f.Hinge("ear_R", -94, -132, () => f.Part("-90,-142 -112,-136 -126,-108 -120,-86! -106,-94 -94,-116", Far, 5));
                f.Hinge("ring", -78, -54, () => f.Part(Halls.Ring(-78, -28, 28, 9), Creature.Brass, 4));
                f.Part(
                    "-106,-92 -104,-130 -80,-150 -46,-150 -18,-134 -8,-98 -18,-62 -50,-46 -88,-50", Fur, 10,
                    c => c.Grain(Fur, "-66,-150 -64,-132", "-54,-150 -54,-134"));
                f.Hinge("jowl", -78, -84, () =>
                {
                    f.Part("-98,-62! -78,-56 -58,-62! -60,-48 -78,-42 -96,-48", Halls.Dark, 3);
                    f.Part(
                        "-94,-100 -78,-106 -60,-100 -44,-82 -38,-58 -50,-46 -68,-52 -78,-64! -88,-52 -108,-48 -120,-60 -114,-84",
                        Tone.Of("d9ab9a"), 7, c =>
                        {
                            foreach (var (x, y) in ((float, float)[])
                                [(-104, -68), (-98, -60), (-108, -60), (-56, -68), (-60, -60), (-50, -60)])
                            {
                                c.Dot(x, y, 1.8f, Hue.Line.Fade(.7f));
                            }
                        });
                    f.Part(
                        "-94,-104 -78,-110 -62,-104 -66,-92 -78,-86 -90,-92", Halls.Dark, 4,
                        c => c.Dot(-84, -102, 5, 2.6f, Hue.Cream.Fade(.7f)));
                });
                f.Eyes(Fur, Hue.Amber, (-90, -116, 7.5f, 8.5f), (-52, -116, 8.5f, 9.5f));
                f.Mark(c =>
                {
                    c.Stroke("-104,-122 -92,-131 -82,-132", Hue.Line, 5.4f);
                    c.Stroke("-62,-132 -50,-131 -36,-121", Hue.Line, 5.4f);
                }, new(-110, -138, -30, -114));
                f.Hinge("ear_L", -22, -138, () => f.Part(
                    "-36,-148 -12,-148 10,-126 18,-96 10,-72! -8,-78 -22,-102 -28,-126", Far, 7,
                    c => c.Grain(Far, "-12,-136 2,-112 6,-90")));
            });
        });
        f.Point("HUD", -10, -205);
        f.Point("HealBorn", 20, -80);
        return f;

        void Leg(string name, float x, Tone tone) => f.Hinge("leg_" + name, x, -38, () =>
        {
            f.Part(
                $"{x - 16},-46 {x - 15},-20 {x - 24},-12 {x - 25},1! {x + 16},1! {x + 17},-16 {x + 17},-46", tone, 5,
                c => c.Grain(tone, $"{x - 14},-8 {x - 14},0", $"{x - 4},-8 {x - 4},0"));
            f.Point("sole_" + name, x, 0);
        });
    }

    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 3, true)
            .Squash("body", "0:1 .75:.98 1.5:1.01 2.25:.98")
            .Turn("head", "0:0 .8:4 1.6:-5 2.1:-4 2.3:3")
            .Move("head", null, "0:0 .8:3 1.6:-1 2.2:4")
            .Turn("key", "0:-10 .25:12 .5:-10 .75:12 1:-6 1.5:0 2.4:0 2.7:10")
            .Show("eyes", (0, ""), (1.3f, "blink"), (1.46f, "")),
        new Motion("Run", .54f, true) { Stands = false }
            .Move("body", null, "0:2 .14:-18 .32:0 .42:4")
            .Turn("body", "0:6 .16:-6 .36:8")
            .Turn("head", "0:-6 .18:8 .36:-8")
            .Turn("leg_FL", "0:-36 .22:42 .34:28 .45:-32")
            .Turn("leg_FR", "0:-46 .19:32 .32:36 .42:-36")
            .Turn("leg_BL", "0:42 .11:46 .29:-38 .4:-22")
            .Turn("leg_BR", "0:32 .09:38 .27:-44 .38:-26")
            .When(.05f, "Footstep").When(.32f, "Footstep"),
        // Knocks. Twice, as is proper.
        new Motion("Attack", 1.15f)
            .Move("body", "0:0 .28:26 .42:-74! .56:-52 .68:-78! .8:-70 1.15:0", "0:0 .28:4 .36:-12 .42:0 1.15:0")
            .Turn("body", "0:0 .28:9 .42:-6! .56:3 .68:-6! .8:0 1.15:0")
            .Turn("head", "0:0 .28:30 .42:-18! .56:18 .68:-18! .82:-6 1.15:0")
            .Turn("ring", "0:0 .28:-30 .4:70 .46:50! .56:-24 .66:70 .72:50! .9:0")
            .Move("ring", "0:0 .3:0 .42:-40! .56:0 .68:-40! .82:0", "0:0 .3:0 .42:-12! .56:0 .68:-12! .82:0")
            .Move("head", "0:0 .28:8 .42:-22! .56:-4 .68:-22! .86:0")
            .Move("foot_FL", "0:0 .28:0 .41:-76 .85:-76 1.06:0", "0:0 .28:0 .35:-26 .41:0! .86:0 .96:-8 1.06:0")
            .Move("foot_FR", "0:0 .28:0 .42:-76 .88:-76 1.08:0", "0:0 .28:0 .35:-34 .42:0! .88:0 .98:-8 1.08:0")
            .Move("foot_BL", "0:0 .3:0 .45:-62 .88:-62 1.1:0", "0:0 .3:0 .38:-12 .45:0 .88:0 1:-8 1.1:0")
            .Move("foot_BR", "0:0 .3:0 .45:-62 .9:-62 1.12:0", "0:0 .3:0 .38:-14 .45:0 .9:0 1.02:-8 1.12:0")
            .Show("eyes", (0, "fierce"), (.9f, ""))
            .When(.3f, "AttackStart")
            .When(.42f, "AttackPoint"),
        // Howls at a moon that is only a window.
        new Motion("Casting", .9f, true)
            .Turn("head", "0:36 .22:40 .45:36 .67:40")
            .Turn("body", "0:5 .45:7")
            .Turn("key", "0:-10 .22:14 .45:-10 .67:14")
            .Show("eyes", (0, "blink")),
        Habits.Hit().Turn("head", "0:0 .06:20! .24:-8 .5:0").Turn("ring", "0:0 .08:-50! .3:20 .5:0"),
        // Lets go of the ring, watches it roll away, and lies down.
        new Motion("Die", 1.9f)
            .Move("body", "0:0 .08:16! .3:4", "0:0 .5:0 .9:6 1.15:24! 1.26:19 1.36:24")
            .Turn("body", "0:0 .08:9! .3:0 .8:-2 1.15:0")
            .Squash("body", "0:1 .08:.93! .24:1.02 1.15:.9! 1.3:.96")
            .Turn("head", "0:0 .08:18! .3:2 .8:-8 1.15:-12! 1.3:-8")
            .Move("head", "0:0 1.15:-6", "0:0 .8:2 1.15:22!")
            .Move("ring", "0:0 .2:-8 1.1:-130 1.3:-140", "0:0 .12:0 .3:-2! .4:-14 .5:-2! 1.1:-6 1.15:-26 1.3:-22")
            .Size("ring", null, "0:1 1.06:1 1.3:.3! 1.4:.4 1.5:.3")
            .Move("foot_FL", "0:0 .9:0 1.15:-30")
            .Move("foot_FR", "0:0 .9:0 1.15:-34")
            .Move("foot_BL", "0:0 .9:0 1.15:18")
            .Move("foot_BR", "0:0 .9:0 1.15:14")
            .Show("eyes", (0, "hurt"), (.3f, ""), (1.3f, "blink")),
        Habits.Win(80)
            .Turn("head", "0:0 .28:20 .44:0 .72:24 .9:0")
            .Turn("key", "0:0 .12:20 .24:-20 .36:20 .48:-20 .6:20 .72:-20 .84:20 .96:-10 1.1:0")
            .Turn("ring", "0:0 .28:-40 .44:30! .72:-40 .9:30! 1.1:0"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
