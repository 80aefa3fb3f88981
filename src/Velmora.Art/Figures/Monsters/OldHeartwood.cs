namespace Velmora.Art;

/// <summary>The oldest stump of the forest, and what still burns in it.</summary>
internal static class OldHeartwood
{
    private static readonly Tone Face = Tone.Of("a67a5c");

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("crown_L", -30, 2.2f, .2f, .22f)
        .Follows("crown_R", 30, 2.2f, .2f, .22f)
        .Follows("lantern", 180, 1.1f, .1f, 1)
        .Follows("beard", 180, 2.2f, .2f, .4f)
        .Follows("moss_L", -30, 4, .3f, .12f).Follows("moss_R", 30, 4, .3f, .12f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -44, 0);
        f.Point("foot_R", 54, 0);
        f.Hinge("body", 6, -50, () =>
        {
            Leg("R", "22,-70 26,-4! 84,-4! 78,-70", 54, [34, 54, 74]);
            Leg("L", "-60,-70 -72,-4! -16,-4! -10,-70", -44, [-66, -46, -26]);
            f.Hinge("crown_R", 50, -236, () =>
            {
                f.Limb("46,-226,24 66,-262,16 60,-292,10 76,-318,3", Creature.DarkBark, 5);
                f.Limb("62,-262,12 88,-276,8 100,-298,3", Creature.DarkBark, 5);
                Leaf(76, -316, 20);
                Leaf(98, -296, 60);
            });
            f.Hinge("crown_L", -34, -240, () =>
            {
                f.Limb("-30,-236,24 -48,-270,16 -40,-300,10 -54,-326,3", Creature.DarkBark, 5);
                f.Limb("-46,-274,13 -76,-296,10 -104,-328,8 -122,-326,4", Creature.DarkBark, 5);
                Leaf(-54, -324, -20);
                // Someone once hung a lantern there.
                f.Turn("lantern", -112, -322, () => Lantern(f, 1.05f));
            });
            Arm(
                "R", "92,-200,54 132,-150,40 136,-90,46 130,-56,50",
                "96,-66 98,-10 108,1! 152,1! 164,-14 160,-56 130,-74", 96, -196, 132, -64);
            f.Part(
                "-104,-190 -88,-236 -40,-256 20,-256 78,-240 108,-196 96,-130 84,-84 92,-48 40,-36 -30,-36 -82,-50 -70,-90 -88,-130",
                Creature.Bark, 14, c =>
                {
                    foreach (var (x, y) in ((float, float)[])[(70, -106), (-56, -72)])
                    {
                        c.Dot(x, y, 12, 15, Creature.Bark.Shade.Fade(.7f));
                        c.Dot(x - 1, y - 1, 8, 10.5f, Creature.Bark.Base);
                        c.Dot(x, y, 3.4f, 5, Creature.Bark.Shade);
                    }

                    c.Grain(
                        Creature.Bark, "-78,-200 -66,-130 -60,-60", "-58,-90 -50,-50", "82,-210 74,-140 70,-50", "60,-100 56,-50",
                        "-20,-70 -18,-40", "20,-70 22,-40", "94,-180 84,-130");
                });
            // The hollow in the chest, its fire, and two ribs across it
            f.Part(
                "-34,-116 -30,-146 2,-158 36,-144 42,-112 24,-80 2,-70 -20,-82",
                new(Hue.Hex("7a2f2a"), Hue.Hex("4a1c2e"), Hue.Hex("241030")), 8);
            f.Hinge("fire", 2, -82, () =>
            {
                f.Mark(c =>
                {
                    c.Spot("2,-82 -20,-104 -20,-124 -8,-130 3,-120 14,-131 26,-122 25,-102", Hue.Ember, 1);
                    c.Spot("2,-90 -12,-106 -12,-120 -6,-122 3,-112 13,-122 18,-116 17,-104", Hue.Sap, 1.4f);
                }, new(-24, -134, 30, -78));
                f.Shine(3, -110, 92, Hue.Amber, .5f);
            });
            f.Hinge("ribs", 2, -118, () =>
            {
                f.Limb("-48,-142,14 -14,-130,9 6,-136,7 30,-128,8 54,-140,13", Creature.Bark, 4);
                f.Limb("-44,-92,14 -12,-96,9 12,-90,7 34,-98,9 52,-92,13", Creature.Bark, 4);
            });
            // The face sits low between the shoulders.
            f.Hinge("head", -14, -180, () =>
            {
                f.Part("-66,-196 -60,-226 -30,-242 6,-240 32,-222 36,-192 16,-168 -20,-160 -52,-172", Face, 9,
                    c => c.Grain(Creature.Bark, "-20,-240 -16,-222", "2,-238 2,-222", "-54,-182 -46,-176"));
                f.Eyes(Face, Hue.Amber, (-42, -202, 7, 9), (-2, -202, 8, 10));
                f.Mark(c =>
                {
                    c.Stroke("-56,-212 -44,-220 -34,-222", Hue.Line, 6);
                    c.Stroke("-10,-222 0,-220 14,-211", Hue.Line, 6);
                }, new(-64, -230, 22, -204));
                f.Part("-30,-196 -22,-202 -14,-196 -12,-180 -22,-174 -34,-180", Face);
                f.Hinge("beard", -16, -178, () => f.Part(
                    "-62,-180! -40,-176 -22,-180 0,-176 28,-186! 26,-160 14,-148! 6,-152 -2,-132! -12,-146 -22,-128! -32,-146 "
                        + "-44,-138! -50,-156",
                    Creature.Moss, 7,
                    c => c.Grain(Creature.DarkMoss, "-40,-170 -42,-150", "-22,-172 -22,-142", "-4,-170 -3,-146", "12,-172 12,-156")));
            });
            f.Hinge("moss_R", 84, -230, () => f.Part(
                "34,-232! 50,-256 84,-254 112,-228 124,-194! 112,-200 106,-184! 94,-202 84,-190! 74,-214 58,-206! 50,-224",
                Creature.Moss, 8));
            Arm(
                "L", "-92,-196,60 -130,-150,44 -138,-92,50 -130,-54,54",
                "-164,-60 -166,-14 -152,1! -98,1! -88,-16 -92,-58 -126,-74", -96, -196, -128, -64);
            f.Hinge("moss_L", -90, -230, () => f.Part(
                "-134,-184! -130,-220 -104,-250 -68,-254 -46,-234! -56,-222 -58,-206! -74,-218 -80,-196! -94,-210 -104,-184! -116,-200",
                Creature.Moss, 9, c => c.Grain(Creature.DarkMoss, "-104,-232 -106,-212", "-84,-240 -84,-220", "-120,-210 -122,-196")));
        });
        f.Point("HUD", 0, -350);
        f.Point("HealBorn", 0, -130);
        return f;

        void Leg(string side, Points shape, float x, float[] toes) => f.Hinge("leg_" + side, x, -66, () =>
        {
            f.Part(shape, Creature.DarkBark, 6);
            foreach (var toe in toes)
            {
                f.Part(Shape.Oval(toe, -6, 12, 9), Creature.DarkBark, 3);
            }

            f.Point("sole_" + side, x, 0);
        });

        void Arm(string side, Points bone, Points fist, float x, float y, float wx, float wy) => f.Hinge("arm_" + side, x, y, () =>
        {
            f.Limb(bone, Creature.Bark, 11, c => c.Grain(
                Creature.Bark, "-112,-186 -140,-146 -146,-80", "-92,-176 -122,-138 -126,-80", "110,-180 138,-140 140,-80",
                "96,-180 122,-142 124,-84"));
            f.Hinge("fist_" + side, wx, wy, () => f.Part(fist, Creature.Bark, 9, c => c.Grain(
                Creature.Bark, "-142,-32 -143,-6", "-122,-34 -122,-6", "-104,-30 -104,-8", "116,-30 116,-6", "134,-32 134,-6")));
        });

        void Leaf(float x, float y, float turn) => f.At(x, y, turn, () => f.Part("0,6 -11,-8 0,-26! 10,-8", Creature.Autumn, 4));
    }

    public static void Lantern(Figure f, float size) => f.At(0, 0, 0, () =>
    {
        f.Limb("0,-6,3 0,14,3", Creature.Brass, 1);
        f.Part(Shape.Box(new(-11, 20, 11, 46), 7), Tone.Of("ffc75c", .9f, .5f), 4);
        f.Part("-14,22! -8,12 0,9 8,12 14,22!", Creature.Brass, 3);
        f.Part(Shape.Box(new(-13, 43, 13, 50), 3), Creature.Brass, 2);
        f.Mark(c =>
        {
            c.Stroke("-4,24 -4,42", Creature.Brass.Shade, 2);
            c.Stroke("5,24 5,42", Creature.Brass.Shade, 2);
            c.Dot(0, 35, 4, 6, Hue.Hex("fff6d8"), 1.4f);
        });
        f.Shine(0, 33, 62, Hue.Amber, .6f);
    }, size, size);

    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 3.6f, true)
            .Move("body", "0:0 1.8:2", "0:0 .9:5 1.8:0 2.7:5")
            .Squash("body", "0:1 .9:.99 1.8:1.008 2.7:.99")
            .Turn("arm_L", "0:0 1:2.5 2:-1 2.9:2")
            .Turn("arm_R", "0:0 1.1:-2.5 2.1:1 3:-2")
            .Move("head", null, "0:0 .7:2 1.6:-2 2.5:2")
            .Grow("fire", "0:1 .2:1.12 .4:.95 .7:1.1 .95:.96 1.2:1.14 1.5:.95 1.75:1.08 2:.95 2.3:1.13 2.6:.96 2.9:1.1 3.2:.97")
            .Show("eyes", (0, ""), (2.2f, "blink"), (2.36f, "")),
        new Motion("Run", 1.1f, true) { Stands = false }
            .Move("body", null, "0:4 .27:-7 .55:4 .82:-7")
            .Turn("body", "0:-5 .55:5")
            .Turn("leg_L", "0:-18 .55:18")
            .Turn("leg_R", "0:18 .55:-18")
            .Turn("arm_L", "0:18 .55:-18")
            .Turn("arm_R", "0:-14 .55:14")
            .When(.05f, "Footstep")
            .When(.6f, "Footstep"),
        // Both fists go up; the forest holds its breath.
        new Motion("Attack", 1.25f)
            .Move("body", "0:0 .42:12 .62:-22! .8:-18 1.25:0", "0:0 .42:-4 .62:14! .8:10 1.25:0")
            .Turn("body", "0:0 .42:9 .62:-11! .8:-8 1.25:0")
            .Turn("arm_L", "0:0 .42:118 .52:124 .62:26! .7:34 .85:30 1.25:0")
            .Turn("fist_L", "0:0 .42:20 .62:-12! .85:-8 1.25:0")
            .Turn("arm_R", "0:0 .42:-24 .62:8! 1.25:0")
            .Move("head", "0:0 .62:-6 1.25:0", "0:0 .42:-5 .62:9! 1.25:0")
            .Show("eyes", (0, "fierce"), (1, ""))
            .When(.44f, "AttackStart")
            .When(.62f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Turn("arm_L", "0:30 .5:34")
            .Turn("arm_R", "0:-30 .5:-34")
            .Move("body", null, "0:-2 .25:2 .5:-2 .75:2")
            .Grow("fire", "0:1.25 .12:1.5 .25:1.25 .37:1.55 .5:1.25 .62:1.5 .75:1.28 .87:1.52")
            .Show("eyes", (0, "blink")),
        new Motion("Skill_01", 1.5f)
            .Turn("arm_L", "0:0 .5:70 .72:-16! .9:-10 1.5:0")
            .Turn("arm_R", "0:0 .5:-70 .72:16! .9:10 1.5:0")
            .Move("body", null, "0:0 .5:-8 .72:24! .9:18 1.5:0")
            .Squash("body", "0:1 .5:1.04 .72:.93! .95:1.01 1.5:1")
            .Grow("fire", "0:1 .5:1.6 .74:1.8! 1.1:1.4 1.5:1")
            .Show("eyes", (0, "fierce"), (1.2f, ""))
            .When(.55f, "AttackStart")
            .When(.72f, "AttackPoint"),
        new Motion("Hit", .55f)
            .Move("body", "0:0 .06:11! .3:-3 .55:0")
            .Turn("body", "0:0 .06:5! .3:-1.5 .55:0")
            .Move("head", "0:0 .05:9! .3:-2 .55:0")
            .Turn("arm_L", "0:0 .1:9! .55:0")
            .Show("eyes", (0, "hurt"), (.44f, "")),
        // Sinks to its knees, then forward, and the fire goes out.
        new Motion("Die", 2.2f) { Stands = false }
            .Move("body", "0:0 .2:14! .8:4 1.5:-20", "0:0 .2:-4 .7:40! .8:36 .9:40 1.45:74! 1.56:69 1.68:74")
            .Turn("body", "0:0 .2:6 .7:-2 1.45:-24! 1.56:-20 1.68:-23")
            .Size("leg_L", null, "0:1 .3:1 .7:.42 1.4:.2")
            .Size("leg_R", null, "0:1 .3:1 .7:.42 1.4:.2")
            .Turn("arm_L", "0:0 .2:14 .7:-8 1.4:30 1.6:24")
            .Turn("arm_R", "0:0 .2:-14 .7:8 1.4:30 1.6:26")
            .Grow("fire", "0:1 .7:.7 1.5:.25 2:.05")
            .Move("head", null, "0:0 .7:8 1.45:14")
            .Show("eyes", (0, "hurt"), (1.5f, "blink")),
        new Motion("Win", 1.6f)
            .Turn("arm_L", "0:0 .3:60 .45:20! .6:60 .75:20! .9:60 1.05:20! 1.6:0")
            .Turn("arm_R", "0:0 .3:-20 .45:-60 .6:-20 .75:-60 .9:-20 1.05:-50 1.6:0")
            .Move("body", null, "0:0 .3:-4 .45:6 .6:-4 .75:6 .9:-4 1.05:6 1.6:0")
            .Grow("fire", "0:1 .3:1.5 1.2:1.4 1.6:1"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
