namespace Velmora.Art;

/// <summary>A hill of bark with two tusks in front.</summary>
internal static class BarkBoar
{
    private static readonly string[] Legs = ["FR", "BR", "FL", "BL"];

    public static Rig Create(string name) =>
        Legs.Aggregate(new Rig(Draw(name)), (rig, leg) => rig.Stands("leg_" + leg, "foot_" + leg, "sole_" + leg))
            .Follows("tail", 60, 3, .16f, 1.4f).Follows("ear", 10, 4, .25f, .8f)
            .Follows("plate_1", 40, 5, .3f, .3f)
            .Follows("plate_2", 25, 5, .3f, .3f)
            .Follows("plate_3", 8, 5, .3f, .3f)
            .Follows("plate_4", -8, 5, .3f, .3f)
            .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_FR", -40, 0);
        f.Point("foot_BR", 40, 0);
        f.Point("foot_FL", -20, 0);
        f.Point("foot_BL", 62, 0);
        f.Hinge("body", 0, -20, () =>
        {
            Leg("BR", 41, "30,-40 28,-2! 50,-2! 54,-40", Creature.DarkBark);
            Leg("FR", -39, "-52,-40 -54,-2! -28,-2! -24,-40", Creature.DarkBark);
            f.Turn("tail", 78, -70, () => f.Limb("0,0,7 16,-6,6 18,-20,6 8,-22,4", Creature.DarkBark, 2));
            f.Part("-94,-32 -100,-62 -80,-104 -40,-134 0,-132 44,-108 78,-80 84,-50 70,-26 20,-16 -50,-16", Creature.DarkBark, 10);
            // Shingles run from the rump to the brow, each one under the next.
            var plate = 1;
            foreach (var (x, y, size, turn) in ((float, float, float, float)[])
                [(62, -70, .78f, 30), (34, -88, .95f, 20), (2, -102, 1.12f, 8), (-34, -106, 1.25f, -8)])
            {
                f.Turn($"plate_{plate++}", x, y - 20 * size, turn, () => f.At(0, 20 * size, 0, () => f.Part(
                    "-34,-10 -22,-30 8,-32 30,-18 36,10! 26,24 20,38! 8,26 -2,40! -12,24 -22,34! -34,14", Creature.Bark, 7, c =>
                    {
                        c.Grain(Creature.Bark, "-16,-22 -18,20", "0,-26 1,26", "15,-22 18,22");
                        c.Spot("-36,-12! -24,-34 8,-36 34,-20! 20,-20 8,-24 -4,-18 -16,-22", Creature.Moss.Base);
                    }), size, size));
            }

            f.Hinge("head", -52, -84, () =>
            {
                f.Hinge("ear", -32, -106, () => f.Part("-46,-104 -40,-126 -22,-138! -20,-116 -30,-98", Creature.DarkBark, 4));
                f.Part("-58,-108 -84,-84 -112,-56 -120,-36 -104,-22 -70,-20 -40,-34 -34,-66 -42,-94", Creature.Bark, 9,
                    c => c.Grain(Creature.Bark, "-56,-100 -74,-82 -84,-72", "-46,-50 -58,-40 -76,-34"));
                f.Part("-124,-52 -112,-58 -102,-44 -104,-26 -116,-22 -126,-34", Creature.Autumn, 4, c =>
                {
                    c.Dot(-118, -42, 2.4f, 4, Hue.Line);
                    c.Dot(-109, -38, 2.2f, 4, Hue.Line);
                });
                f.Eyes(Creature.Bark, Hue.Ember, (-74, -70, 7, 7));
                f.Mark(c => c.Stroke("-88,-84 -74,-79 -62,-70", Hue.Line, 6), new(-94, -90, -56, -64));
                f.Limb(
                    "-62,-34,19 -92,-18,19 -122,-32,15 -136,-66,9 -128,-92,1", Creature.Pale, 6,
                    c => c.Grain(Creature.Pale, "-74,-30 -84,-22", "-80,-34 -92,-24"));
            });
            Leg("FL", -18, "-30,-44 -34,-1! -4,-1! 2,-42", Creature.Bark);
            Leg("BL", 63, "52,-48 50,-1! 76,-1! 78,-48", Creature.Bark);
        });
        f.Point("HUD", -10, -170);
        f.Point("HealBorn", 0, -70);
        return f;

        void Leg(string name, float x, Points shape, Tone tone) => f.Hinge("leg_" + name, x, -36, () =>
        {
            f.Part(shape, tone, 4, c => c.Spot($"{x - 30},-12! {x + 30},-12! {x + 30},4! {x - 30},4!", Hue.Hex("4a2f48")));
            f.Point("sole_" + name, x - 1, 0);
        });
    }

    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 2.6f, true)
            .Squash("body", "0:1 .7:.97 1.3:1.015 1.95:.975")
            .Turn("head", "0:0 .5:3 1.2:-4 1.9:2")
            .Show("eyes", (0, ""), (1.1f, "blink"), (1.22f, "")),
        new Motion("Run", .5f, true) { Stands = false }
            .Move("body", null, "0:0 .12:-16 .28:0 .36:3")
            .Turn("body", "0:5 .14:-5 .32:7")
            .Turn("head", "0:-4 .16:6 .34:-7")
            .Turn("leg_FL", "0:-34 .2:40 .32:30 .42:-30")
            .Turn("leg_FR", "0:-44 .16:30 .3:36 .4:-34")
            .Turn("leg_BL", "0:40 .1:44 .26:-36 .36:-20")
            .Turn("leg_BR", "0:30 .08:36 .24:-42 .34:-24")
            .When(.05f, "Footstep").When(.3f, "Footstep"),
        // Scrapes the ground, then throws its whole weight behind the tusks.
        new Motion("Attack", 1)
            .Move("body", "0:0 .3:34 .48:-78! .58:-72 1:0", "0:0 .3:5 .4:-6 .48:0 1:0")
            .Turn("body", "0:0 .3:-6 .44:6 .5:10! .64:0 1:0")
            .Turn("head", "0:0 .3:-22 .44:-16 .52:34! .66:22 1:0")
            .Squash("body", "0:1 .3:.9 .42:1.04 .5:.92! .62:1.02 1:1")
            .Move(
                "foot_FL", "0:0 .06:-14 .16:12 .2:-12 .3:10 .46:-74 .62:-74 .9:0",
                "0:0 .06:-8 .12:0 .17:0 .2:-8 .24:0 .34:0 .4:-14 .47:0 .62:0 .74:-8 .9:0")
            .Move("foot_FR", "0:0 .34:0 .48:-74 .62:-74 .9:0", "0:0 .34:0 .41:-16 .48:0 .64:0 .76:-8 .9:0")
            .Move("foot_BL", "0:0 .36:0 .5:-66 .66:-66 .92:0", "0:0 .36:0 .43:-12 .5:0 .66:0 .8:-7 .92:0")
            .Move("foot_BR", "0:0 .36:0 .5:-66 .66:-66 .92:0", "0:0 .36:0 .44:-14 .5:0 .66:0 .78:-7 .92:0")
            .Show("eyes", (0, "fierce"), (.8f, ""))
            .When(.34f, "AttackStart")
            .When(.5f, "AttackPoint"),
        new Motion("Casting", .9f, true)
            .Squash("body", "0:.97 .45:1.03")
            .Turn("head", "0:10 .22:14 .45:10 .67:14")
            .Show("eyes", (0, "blink")),
        Habits.Hit().Turn("head", "0:0 .06:20! .24:-7 .5:0"),
        Habits.Die(110)
            .Turn("head", "0:0 .1:20 .42:-10 .56:4")
            .Turn("leg_FL", "0:0 .2:-20 .4:-30 .6:-24")
            .Turn("leg_BL", "0:0 .2:16 .4:-24 .6:-18")
            .Turn("leg_FR", "0:0 .2:-30 .4:-44 .6:-36")
            .Turn("leg_BR", "0:0 .4:-40 .6:-32"),
        Habits.Win(70).Turn("head", "0:0 .28:24 .44:0 .72:28 .9:0"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
