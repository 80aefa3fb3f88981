namespace Velmora.Art;

/// <summary>Its halberd weighs more than it does.</summary>
internal static class HallGuard
{
    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("plume", 30, 2.4f, .18f, 1.2f).Follows("plume_end", 90, 2, .16f, 1.3f).Follows("pennant", 100, 1.9f, .16f, 1)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -14, 0);
        f.Point("foot_R", 30, 0);
        f.Hinge("body", 8, -10, () =>
        {
            f.Hinge("leg_R", 30, -20, () =>
            {
                f.Part("18,-30 16,-14 6,-9 4,1! 46,1! 47,-14 44,-30", Halls.DarkSteel, 4);
                f.Point("sole_R", 30, 0);
            });
            f.Hinge("leg_L", -14, -20, () =>
            {
                f.Part("-26,-30 -28,-14 -40,-9 -42,1! 2,1! 3,-14 0,-30", Halls.DarkSteel, 4);
                f.Point("sole_L", -14, 0);
            });
            f.Hinge("plume", 14, -108, () =>
            {
                f.Hinge("plume_end", 42, -150, () => f.Part(
                    "26,-154 44,-166 70,-156 86,-132 84,-104! 76,-114 72,-102! 62,-118 54,-112! 44,-130 30,-138", Halls.Cloth, 6,
                    c => c.Grain(Halls.Cloth, "42,-152 62,-140 74,-118")));
                f.Part(
                    "4,-102 -2,-130 12,-156 38,-164 54,-150 50,-134! 42,-140 34,-130 28,-104", Halls.Cloth, 6,
                    c => c.Grain(Halls.Cloth, "14,-108 14,-134 30,-150"));
            });
            f.Part("-40,-22! -46,-52 -42,-84 -26,-104 10,-112 44,-104 60,-82 62,-48 56,-22! 30,-15 8,-13 -16,-15", Halls.Steel, 10, c =>
            {
                c.Grain(Halls.Steel, "34,-106 48,-80 46,-40 42,-10");
                c.Rivets((52, -82), (54, -56), (51, -30));
            });
            f.Part("-50,-84! -20,-90 14,-91 44,-84! 46,-54! 16,-48 -16,-48 -50,-54!", Creature.Brass, 4);
            f.Part("-44,-79! -18,-84 14,-84 38,-79! 40,-59! 14,-54 -16,-54 -44,-59!", Halls.Dark, 4);
            f.Part("-12,-50! -4,-51 4,-50! 4,-14! -4,-13 -12,-14!", Creature.Brass, 3);
            f.Mark(c =>
            {
                foreach (var x in (float[])[-34, -24, 14, 24, 34])
                {
                    c.Stroke($"{x},-42 {x * .96f + .4f},-28", Hue.Line, 4);
                }
            }, new(-40, -42, 40, -16));
            f.Eyes(Halls.DarkSteel, Hue.Amber, (-24, -69, 8, 9.5f), (10, -69, 9, 10.5f));
            f.Shine(-8, -69, 46, Hue.Amber, .35f);
        });
        // Only its glove ever learned to let go.
        f.Hinge("halberd", -64, 0, () =>
        {
            f.Hinge("pennant", -60, -158, () => f.Part(
                "-62,-164! -38,-160 -18,-166 6,-158! -10,-148 4,-136! -20,-134 -40,-138 -62,-134!", Halls.Cloth, 4,
                c => c.Drop(-36, -149, .8f)));
            f.Limb("-64,2,8 -63,-110,8 -64,-206,8", Creature.DarkBark, 3);
            f.Part(
                "-64,-196! -84,-204 -112,-206! -126,-184 -124,-158 -110,-142! -92,-152 -64,-158!", Halls.Steel, 7,
                c => c.Stroke("-111,-200 -121,-182 -119,-160 -109,-148", Hue.Cream.Fade(.8f), 3));
            f.Part("-64,-192! -44,-190 -34,-178! -46,-170 -64,-168!", Halls.Steel, 4);
            f.Part("-72,-202! -70,-222 -64,-250! -57,-222 -56,-202!", Halls.Steel, 5);
            f.Part("-74,-206! -64,-210 -54,-206! -54,-196! -64,-193 -74,-196!", Creature.Brass, 2);
            f.Part(
                "-80,-46 -78,-62 -62,-68 -48,-60 -46,-44 -56,-34 -72,-34", Halls.DarkSteel, 5,
                c => c.Grain(Halls.DarkSteel, "-78,-54 -62,-54", "-78,-45 -62,-45"));
        });
        f.Point("HUD", 0, -265);
        f.Point("HealBorn", 0, -60);
        return f;
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Falls asleep at its post, and starts up.
        new Motion("Idle", 3.4f, true)
            .Squash("body", "0:1 .6:.97 1.2:1.01 2:.93 2.5:.9 2.62:1.08! 2.9:1")
            .Turn("body", "0:0 .6:-1 1.4:-2 2.5:-11 2.64:5! 2.95:0")
            .Turn("halberd", "0:0 1.2:2 2.5:-8 2.7:5 3:-1")
            .Show("eyes", (0, ""), (1.7f, "blink"), (2.54f, "")),
        new Motion("Run", .6f, true) { Stands = false }
            .Move("root", null, "0:0 .08:0 .15:-9 .3:0 .38:0 .45:-9")
            .Turn("body", "0:-5 .15:7 .3:-5 .45:7")
            .Turn("halberd", "0:-4 .15:-12 .3:-4 .45:-14")
            .Turn("leg_L", "0:-34 .3:34")
            .Turn("leg_R", "0:34 .3:-34")
            .When(.05f, "Footstep").When(.35f, "Footstep"),
        // Leans back with all it has; then the halberd falls, and takes it along.
        new Motion("Attack", 1.2f) { Stands = false }
            .Turn("halberd", "0:0 .34:24 .42:22 .56:-82! .63:-72 .7:-80! .84:-76 1.08:6 1.2:0")
            .Move("halberd", "0:0 .34:10 .56:-36! .84:-32 1.08:0", "0:0 .34:0 .46:-14 .56:0")
            .Move("body", "0:0 .34:20 .42:18 .56:-56! .84:-40 1.08:6 1.2:0", "0:0 .34:4 .48:-44 .6:-18 .7:0! .84:0")
            .Turn("body", "0:0 .34:17 .42:16 .56:-36! .7:-12 .84:14 1.06:8 1.2:0")
            .Squash("body", "0:1 .34:.88 .48:1.12 .58:.94 .7:.82! .84:.92 1.2:1")
            .Turn("leg_L", "0:0 .34:0 .5:40 .6:50 .7:10 .84:-8 1.2:0").Turn("leg_R", "0:0 .34:0 .5:60 .6:64 .7:8 .84:-14 1.2:0")
            .Show("eyes", (0, "fierce"), (.44f, ""), (.56f, "hurt"), (.68f, "fierce"), (1.05f, ""))
            .When(.36f, "AttackStart")
            .When(.56f, "AttackPoint"),
        new Motion("Casting", .8f, true)
            .Move("halberd", null, "0:0 .2:-16 .4:0! .6:-16")
            .Squash("body", "0:.93 .2:1.04 .4:.93 .6:1.04")
            .Show("eyes", (0, "blink")),
        Habits.Hit().Turn("halberd", "0:0 .08:16! .26:-6 .5:0"),
        // The halberd falls one way, the helmet rolls the other.
        new Motion("Die", 1.5f) { Stands = false }
            .Turn("halberd", "0:0 .1:14! .2:4 .5:-89! .6:-82 .68:-89! 1.5:-89")
            .Move("halberd", null, "0:0 .3:0 .5:-8")
            .Move("body", "0:0 .1:14! .5:44 .75:52 1:46 1.25:50", "0:0 .1:-6 .26:-34 .48:-46! .58:-54 .68:-46!")
            .Turn("body", "0:0 .1:14! .48:98! .62:80 .85:104 1.05:88 1.25:96 1.5:93")
            .Turn("leg_L", "0:0 .3:30 .5:-16 .66:12 .85:-6 1.1:0")
            .Turn("leg_R", "0:0 .3:-24 .5:18 .66:-12 .85:6 1.1:0")
            .Show("eyes", (0, "hurt"), (1.1f, "blink")),
        Habits.Win(100).Turn("halberd", "0:0 .28:14 .44:-5! .72:-16 .9:5! 1.1:0"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
