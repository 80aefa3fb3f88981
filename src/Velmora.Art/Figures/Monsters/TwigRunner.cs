namespace Velmora.Art;

/// <summary>All legs, no brakes.</summary>
internal static class TwigRunner
{
    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("crest_1", 78, 3.4f, .22f, 1)
        .Follows("crest_2", 56, 3.1f, .2f, 1)
        .Follows("crest_3", 32, 2.8f, .18f, 1)
        .Follows("leaf", 30, 2.4f, .2f, 1.4f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 6, -90, () =>
        {
            Leg("R", "12,-92,11 48,-70,9", "48,-70,9 72,-44,7 98,-40,5 112,-52,2", 12, -92, 48, -70);
            f.Turn("head", 2, -90, -7, () =>
            {
                foreach (var (joint, turn, length, tone) in ((string, float, float, Tone)[])
                    [("crest_1", 12, 1, Creature.Autumn), ("crest_2", -10, 1.2f, Tone.Of(Hue.Amber)), ("crest_3", -34, 1, Creature.Autumn)])
                {
                    f.Turn(joint, 16, -52, turn, () => f.At(0, 0, 0, () =>
                        f.Part("-6,4 8,-12 34,-16 70,-4! 44,10 16,12", tone, 5, c => c.Stroke("0,0 26,-3 56,-3", tone.Shade, 2)), length));
                }

                f.Part(
                    "-26,-26 -22,-48 0,-60 24,-48 30,-24 18,0 0,8 -18,-2", Creature.Pale, 8,
                    c => c.Grain(Creature.Pale, "8,-54 16,-26 6,2", "20,-44 25,-24 17,-6"));
                f.Turn(
                    "beak", -14, -19,
                    () => f.Limb("0,0,17 -26,2,12 -70,-7,3", Creature.Bark, 4, c => c.Grain(Creature.Bark, "-16,-1 -38,-2")));
                f.Part("-32,-36! -24,-60 2,-71 28,-58 36,-34! 18,-41 0,-43 -16,-41", Creature.Bark, 6,
                    c => c.Grain(Creature.Bark, "-24,-48 0,-53 28,-46", "-8,-64 -10,-46", "10,-64 12,-46"));
                f.Eyes(Creature.Pale, Hue.Amber, (-15, -26, 7, 8.5f), (7, -25, 9, 10.5f));
            });
            Leg("L", "2,-88,11 -34,-54,9", "-34,-54,9 -56,-30,7 -76,-4,6 -92,-2,3", 2, -88, -34, -54);
        });
        f.Point("HUD", 0, -180);
        f.Point("HealBorn", 0, -70);
        return f;

        void Leg(string side, Points upper, Points lower, float x, float y, float kx, float ky) => f.Hinge("leg_" + side, x, y, () =>
        {
            f.Hinge("shin_" + side, kx, ky, () => f.Limb(lower, Creature.Bark, 3));
            f.Limb(upper, Creature.Bark, 3);
            f.Part(Shape.Circle(kx, ky, 7.5f), Creature.Bark, 3);
            if (side == "L")
            {
                f.Turn("leaf", -30, -62, -20, () => f.Part("0,2 -2,-12 10,-26! 15,-8", Creature.Moss, 3));
            }
        });
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // It cannot stand still: it jogs on the spot.
        new Motion("Idle", .9f, true).Move("body", null, "0:0 .12:3 .32:-6 .45:0 .57:3 .77:-6").Turn("head", "0:-2 .22:3 .45:-2 .67:3")
            .Turn("leg_L", "0:0 .22:10 .45:64 .67:34")
            .Turn("shin_L", "0:0 .22:4 .45:-46 .67:-30")
            .Turn("leg_R", "0:0 .22:40 .45:72 .67:20")
            .Turn("shin_R", "0:0 .22:24 .45:16 .67:-6")
            .Show("eyes", (0, ""), (.7f, "blink"), (.78f, "")),
        new Motion("Run", .36f, true)
            .Move("body", null, "0:0 .05:3 .12:-8 .18:0 .23:3 .3:-8")
            .Turn("body", "0:-6")
            .Turn("head", "0:2 .09:-3 .18:2 .27:-3")
            .Turn("leg_L", "0:-6 .09:30 .18:88 .27:26")
            .Turn("shin_L", "0:-6 .09:-14 .18:-40 .27:-50")
            .Turn("leg_R", "0:-8 .09:54 .18:92 .27:26")
            .Turn("shin_R", "0:-10 .09:30 .18:12 .27:34")
            .When(.02f, "Footstep").When(.2f, "Footstep"),
        // A nod with a beak like a pick.
        new Motion("Attack", .7f)
            .Move("body", "0:0 .2:24 .34:-46! .44:-42 .7:0", "0:0 .2:-4 .3:-14 .38:8 .7:0")
            .Turn("body", "0:0 .2:16 .34:-20! .46:-16 .7:0")
            .Turn("head", "0:0 .2:34 .34:-30! .46:-24 .7:0")
            .Size("beak", "0:1 .28:1 .35:1.3! .5:1")
            .Turn("leg_L", "0:0 .2:-14 .34:24 .7:0")
            .Turn("leg_R", "0:0 .2:-20 .34:18 .7:0")
            .Turn("shin_R", "0:0 .2:30 .34:-10 .7:0")
            .Show("eyes", (0, "fierce"), (.55f, ""))
            .When(.22f, "AttackStart")
            .When(.35f, "AttackPoint"),
        new Motion("Casting", .4f, true)
            .Move("body", null, "0:0 .1:-6 .2:0 .3:-6")
            .Turn("head", "0:14 .1:22 .2:14 .3:22")
            .Turn("leg_L", "0:0 .2:40")
            .Turn("leg_R", "0:20 .2:60")
            .Show("eyes", (0, "blink")),
        Habits.Hit()
            .Turn("head", "0:0 .06:26! .24:-10 .5:0")
            .Turn("leg_R", "0:0 .08:-40 .5:0")
            .Turn("shin_R", "0:0 .08:50 .5:0"),
        Habits.Die(150)
            .Turn("head", "0:0 .1:20 .42:-12 .6:4")
            .Turn("leg_L", "0:0 .2:-50 .42:-20 .95:-26")
            .Turn("leg_R", "0:0 .2:-60 .42:-34 .95:-40")
            .Turn("shin_L", "0:0 .2:50 .5:20"),
        Habits.Win(150)
            .Turn("head", "0:0 .28:20 .44:-6 .72:24 .9:-4")
            .Turn("leg_L", "0:0 .28:30 .44:0 .72:34 .9:0")
            .Turn("leg_R", "0:0 .28:40 .44:10 .72:44 .9:10"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
