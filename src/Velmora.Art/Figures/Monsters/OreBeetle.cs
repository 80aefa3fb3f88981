namespace Velmora.Art;

/// <summary>It searches the whole mine for treasure and has never looked behind itself.</summary>
internal static class OreBeetle
{
    private static readonly Tone
        Shell = Tone.Of("c8643f"), Far = Tone.Of("95465a"), Skin = Tone.Of("4fa38c"), FarSkin = Tone.Of("35757a"),
        Horn = Tone.Of("f3bb52", .7f);

    private static readonly (string Name, float X, float Foot)[] Legs =
        [("1", -28, -62), ("2", 10, 2), ("3", 46, 68), ("4", -10, -32), ("5", 28, 35), ("6", 64, 102)];

    public static Rig Create(string name) =>
        Legs.Aggregate(new Rig(Draw(name)), (rig, leg) => rig.Stands("leg_" + leg.Name, "foot_" + leg.Name, "sole_" + leg.Name))
            .Follows("case_L", 70, 3.6f, .2f, .25f)
            .Follows("case_R", 60, 3.2f, .2f, .25f)
            .Follows("feeler_L", -10, 3.4f, .2f, .4f)
            .Follows("feeler_R", -80, 3.6f, .2f, .4f)
            .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        foreach (var (leg, _, foot) in Legs)
        {
            f.Point("foot_" + leg, foot, 0);
        }

        f.Hinge("body", 14, -24, () =>
        {
            foreach (var (leg, x, foot) in Legs.Reverse())
            {
                var tone = leg[0] > '3' ? FarSkin : Skin;
                f.Hinge("leg_" + leg, x, -34, () =>
                {
                    f.Limb($"{x},-36,13 {(x + foot) / 2 - 6},-24,10 {foot + 2},-10,9 {foot - 4},-3,8", tone, 3);
                    f.Point("sole_" + leg, foot, 0);
                });
            }

            // The far wing case stands open like a lid; what has grown beneath it keeps it so.
            f.Hinge("case_R", -18, -78, () => f.Part("-30,-66! -26,-100 4,-130 50,-138 96,-118 122,-88! 84,-84 30,-64", Far, 8));
            f.Part(
                "-44,-38 -42,-62 -10,-74 60,-68 98,-46 96,-30 60,-22 -20,-22", Skin, 8,
                c => c.Grain(Skin, "10,-34 13,-22", "38,-34 41,-22", "64,-36 67,-24"));
            f.Hinge("hoard", 44, -56, () =>
            {
                f.Shard(92, -52, 66, 10, 42, Mining.Rose);
                f.Shard(70, -58, 40, 14, 66, Mining.Ice);
                f.Shard(22, -70, 2, 10, 50, Mining.Rose);
                f.Shard(44, -62, 20, 15, 72, Mining.Ice);
                f.Shard(84, -48, 54, 9, 40, Mining.Ice);
                f.Shine(56, -88, 96, Hue.Sky, .5f);
            });
            f.Hinge("case_L", -22, -70, () => f.Part("-40,-44! -40,-76 -16,-98 22,-100 64,-80 96,-46 106,-20! 60,-26 0,-32", Shell, 11, c =>
            {
                // Veins of gold, and one look at what it is made of
                c.Stroke("-30,-66 -4,-70 14,-86 34,-90", Hue.Amber, 5);
                c.Stroke("14,-86! 24,-64 52,-58 70,-40 96,-34", Hue.Amber, 5);
                c.Stroke("24,-64 14,-46 22,-32", Hue.Amber, 4);
                c.Stroke("-28,-67 -4,-71 14,-87", Hue.Sap, 2);
                c.Stroke("26,-64 52,-59 70,-41", Hue.Sap, 2);
                foreach (var (x, y, r) in ((float, float, float)[])[(-12, -52, 4), (48, -74, 4.4f), (46, -42, 3.6f), (-20, -84, 3.4f)])
                {
                    c.Dot(x, y, r, r * .8f, Shell.Shade);
                }
            }));
            f.Hinge("head", -44, -50, () =>
            {
                f.Hinge("feeler_R", -80, -66, () => f.Limb("-80,-66,5 -104,-76,4 -124,-66,4 -128,-56,7", FarSkin, 2));
                f.Part(
                    Shape.Ribbon("-70,-58,30 -96,-92,19 -106,-126,14 -96,-166,3").And(Shape.Ribbon("-94,-90,16 -122,-106,14 -146,-138,3")),
                    Horn, 6, c => c.Grain(Horn, "-96,-76 -78,-86", "-102,-90 -86,-98", "-108,-112 -98,-114"));
                f.Part("-40,-26 -38,-64 -58,-78 -84,-74 -100,-54 -98,-34 -80,-20 -56,-18", Skin, 8);
                f.Eyes(Skin, Hue.Sap, (-88, -52, 7.5f, 10), (-62, -50, 10.5f, 13));
                f.Mark(c =>
                {
                    c.Stroke("-93,-31 -82,-27 -70,-31", Hue.Line, 3.4f);
                    c.Dot(-56, -33, 6, 3.6f, Hue.Hex("ff8a7a").Fade(.55f), 1.4f);
                }, new(-98, -40, -46, -22));
                f.Hinge("feeler_L", -56, -74, () => f.Limb("-54,-72,5 -66,-96,4 -60,-116,4 -52,-120,7", Skin, 2));
            });
        });
        f.Point("HUD", 0, -190);
        f.Point("HealBorn", 10, -70);
        return f;
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Looks here, looks there; behind it the lid goes up and down.
        new Motion("Idle", 3, true)
            .Squash("body", "0:1 .75:.98 1.5:1.01 2.25:.98")
            .Turn("head", "0:0 .4:9 1.2:9 1.5:-7 2.5:-6")
            .Move("head", null, "0:0 .4:5 1.2:5 1.5:-1 2.5:0")
            .Turn("case_L", "0:0 .75:-4 1.5:2 2.25:-5")
            .Turn("case_R", "0:0 .8:-7 1.5:2 2.3:-8")
            .Grow("hoard", "0:1 .75:1.04 1.5:.98 2.25:1.04").Show("eyes", (0, ""), (1.32f, "blink"), (1.46f, "")),
        // Six legs in two threes
        Walk(new Motion("Run", .36f, true)
            .Move("body", null, "0:0 .09:-4 .18:0 .27:-4")
            .Turn("body", "0:-2 .18:2")
            .Turn("head", "0:4 .18:0")
            .Turn("case_L", "0:-6 .09:0 .18:-6 .27:0")
            .Turn("case_R", "0:-10 .09:0 .18:-10 .27:0")).When(.02f, "Footstep").When(.2f, "Footstep"),
        // Under the enemy with the horn, then up; the lid flies open and for a moment it is bright.
        new Motion("Attack", .95f)
            .Move("body", "0:0 .3:26 .44:-58! .56:-54 .95:0", "0:0 .3:2 .44:4! .56:-6 .95:0")
            .Turn("body", "0:0 .3:4 .42:-9 .52:9! .66:4 .95:0")
            .Turn("head", "0:0 .3:-18 .39:-32 .47:36! .62:26 .95:0")
            .Turn("case_L", "0:0 .3:6 .48:-34! .64:-26 .8:3! .95:0")
            .Turn("case_R", "0:0 .3:8 .48:-30! .64:-24 .82:3! .95:0")
            .Grow("hoard", "0:1 .3:.9 .48:1.28! .66:1.2 .95:1")
            .Show("eyes", (0, "fierce"), (.78f, ""))
            .When(.32f, "AttackStart")
            .When(.47f, "AttackPoint"),
        new Motion("Casting", .8f, true)
            .Turn("case_L", "0:-34 .4:-40")
            .Turn("case_R", "0:-30 .4:-35")
            .Grow("hoard", "0:1.12 .2:1.2 .4:1.12 .6:1.22")
            .Turn("head", "0:12 .4:15")
            .Show("eyes", (0, "blink")),
        Habits.Hit()
            .Turn("head", "0:0 .06:18! .24:-6 .5:0")
            .Turn("case_L", "0:0 .08:-16! .26:3! .5:0")
            .Turn("case_R", "0:0 .08:-20! .28:3! .5:0"),
        // On its back it sees, for the first time, what it has been carrying.
        Kick(Habits.Die(138)
            .Turn("head", "0:0 .1:20 .42:-20 .56:-64! .7:-56 .8:-60")
            .Turn("case_L", "0:0 .3:-20 .46:0! .6:-12 .72:0!")
            .Turn("case_R", "0:0 .3:-24 .46:4!")),
        Habits.Win(70)
            .Turn("head", "0:0 .28:22 .44:0 .72:26 .9:0")
            .Turn("case_L", "0:0 .14:4 .28:-26 .46:4! .58:0 .72:-30 .92:4! 1.1:0")
            .Turn("case_R", "0:0 .14:4 .28:-24 .46:4! .58:0 .72:-28 .92:4! 1.1:0"),
        Habits.Appear(),
        Habits.Disappear(),
    ];

    private static Motion Walk(Motion run) => Legs.Aggregate(run, (motion, leg) => leg.Name is "1" or "3" or "5"
        ? motion.Move("foot_" + leg.Name, "0:-13 .18:13", "0:0 .18:0 .27:-10")
        : motion.Move("foot_" + leg.Name, "0:13 .18:-13", "0:0 .09:-10 .18:0"));

    private static Motion Kick(Motion die)
    {
        for (var i = 0; i < Legs.Length; i++)
        {
            var way = i % 2 == 0 ? 1 : -1;
            die.Turn("leg_" + Legs[i].Name, $"0:0 .3:{way * 24} .5:{way * -20} .7:{way * 18} .88:{way * -12} 1.05:{way * 6}");
        }

        return die;
    }
}
