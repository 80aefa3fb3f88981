namespace Velmora.Art;

using SkiaSharp;

/// <summary>He swore to stand until he is relieved. Meanwhile somebody moved in.</summary>
internal static class OathKnight
{
    private static readonly Tone
        Plate = Tone.Of("5d9c95"), Dark = Tone.Of("3a6474"), Cape = Tone.Of("a8324e"), Twig = Tone.Of("b5875c"),
        Bird = Tone.Of("ffc94f", .6f);

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("cape", 170, 1.5f, .2f, .4f).Follows("vine", 180, 2, .16f, .7f).Follows("crest", 10, 4, .2f, 1)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -36, 0);
        f.Point("foot_R", 48, 0);
        f.Hinge("body", 6, -40, () =>
        {
            f.Hinge(
                "cape", 40, -158,
                () => f.Part("-20,-160 40,-170 84,-140 102,-84 116,-30 122,-8! 104,-16 96,-2! 80,-18 66,-6! 52,-22 34,-10! 10,-60", Cape, 9,
                    c => c.Grain(Cape, "60,-140 82,-80 92,-24", "40,-130 58,-70 64,-26", "84,-120 104,-60 112,-24")));
            Leg("R", 48);
            Leg("L", -36);
            f.Hinge("arm_L", -60, -134, () =>
            {
                f.Limb("-58,-134,32 -78,-108,26 -58,-92,24 -30,-100,20", Dark, 6);
            });
            f.Part("-52,-74 -68,-118 -54,-154 6,-168 66,-154 80,-118 64,-74! 6,-60", Plate, 13, c =>
            {
                c.Grain(Plate, "6,-140 4,-110 6,-64");
                c.Stroke("-46,-146 -24,-128 6,-122 38,-128 60,-146", Creature.Brass.Base, 5);
                c.Stroke("-62,-100 -30,-90 6,-87 42,-90 76,-100", Creature.Brass.Base, 4);
                c.Stroke("40,-92 48,-104! 44,-110! 54,-122", Hue.Line.Fade(.6f), 2.6f);
            });
            // Plates of the skirt, each one over the next
            foreach (var (x, turn) in ((float, float)[])[(-44, 10), (56, -10), (-12, 3), (26, -3)])
            {
                f.At(x, -74, turn, () => f.Part(
                    "-21,-6! 21,-6! 25,20! 0,46! -25,20!", Plate, 5, c => c.Stroke("-23,13! 0,37! 23,13!", Creature.Brass.Base, 4)));
            }

            f.Part("-58,-82! 6,-70 70,-82! 72,-70! 6,-57 -60,-70!", Creature.DarkBark, 3);
            f.Part(Shape.Circle(4, -68, 11), Creature.Brass, 4, c => c.Drop(4, -68, .6f));
            f.Hinge("head", -4, -160, () =>
            {
                f.Part(
                    "-40,-158 -44,-190 -28,-216 -4,-222 22,-216 36,-192 34,-160! 16,-150 -4,-148 -24,-150", Plate, 8,
                    c => c.Grain(Plate, "24,-212 28,-188 26,-158"));
                f.Part("-42,-196! -18,-201 4,-201 26,-196! 26,-176! 0,-172 0,-154! -12,-153 -12,-172 -40,-176!", Halls.Dark, 4);
                f.Eyes(Dark, Hue.Amber, (-26, -186, 6, 7), (8, -186, 6.6f, 7.6f));
                f.Shine(-8, -186, 34, Hue.Amber, .3f);
                f.Hinge("bird", 2, -226, () =>
                {
                    f.Hinge("crest", 4, -264, () => f.Part("0,-262 2,-280 12,-284! 12,-274 20,-272! 12,-262", Bird, 2));
                    f.Part("-18,-224 -20,-246 -8,-264 12,-266 26,-250 28,-234 40,-236! 32,-218 4,-214", Bird, 6);
                    f.Part("-16,-252! -32,-246! -17,-241!", Creature.Autumn, 2);
                    f.Mark(c =>
                    {
                        c.Dot(-5, -250, 4, 5, Hue.Line);
                        c.Dot(-6.4f, -252, 1.5f, 1.7f, SKColors.White);
                        c.Dot(1, -242, 4, 2.4f, Hue.Ember.Fade(.6f), 1);
                        c.Stroke("10,-238 18,-230 28,-234", Bird.Shade, 2.6f);
                    });
                });
                f.Part("-46,-232! -34,-226 4,-222 40,-226 52,-234! 44,-212 24,-204 -18,-204 -38,-212", Twig, 5, c =>
                {
                    c.Grain(Twig, "-40,-222 -10,-212 20,-216", "-30,-214 6,-220 44,-224", "-20,-206 14,-210 38,-218", "-36,-228 -24,-210");
                    c.Stroke("-34,-218 -6,-208", Twig.Light, 2.4f);
                    c.Stroke("10,-216 36,-212", Twig.Light, 2.4f);
                });
                f.At(-44, -228, -50, () => f.Part("0,4 -8,-8 0,-20! 8,-8", Halls.Ivy, 3));
            });
            f.Hinge("arm_L", -60, -134, () => f.Hinge("glove_L", -26, -106, () => f.Part(
                "-46,-112 -36,-124 -18,-124 -6,-112 -8,-96 -24,-88 -42,-94", Plate, 4,
                c => c.Grain(Plate, "-16,-120 -18,-106", "-7,-110 -18,-98"))));
            f.Part("-94,-122 -98,-150 -78,-172 -48,-170 -34,-148 -40,-122! -66,-112", Plate, 9, c =>
            {
                c.Stroke("-96,-128 -68,-119 -38,-128", Creature.Brass.Base, 5);
                c.Grain(Plate, "-92,-146 -68,-138 -40,-146");
            });
            f.Hinge("arm_R", 72, -132, () =>
            {
                f.Hinge("sword", -14, -122, () =>
                {
                    f.Part("-34,-92! 2,-92! 0,-22! -16,2! -32,-22!", Halls.Steel, 7, c =>
                    {
                        c.Stroke("-16,-86 -16,-24", Hue.Sap, 4);
                        c.Stroke("-28,-86 -27,-28", Hue.Cream.Fade(.7f), 3);
                    });
                    f.Limb("-16,-96,12 -16,-146,11", Creature.DarkBark, 2);
                    f.Part("-60,-110! -16,-103 28,-110! 33,-94! -16,-87 -65,-94!", Creature.Brass, 5);
                    f.Part(Shape.Circle(-16, -150, 12), Creature.Brass, 4, c => c.Drop(-16, -150, .7f));
                });
                f.Limb("74,-130,34 66,-100,28 34,-102,25 4,-118,20", Dark, 7);
                f.Part(
                    "-38,-134 -16,-141 8,-133 14,-118 0,-105 -28,-106 -40,-116", Plate, 5,
                    c => c.Grain(Plate, "-34,-126 -10,-126", "-34,-116 -10,-116"));
            });
            f.Part("52,-122 46,-150 60,-172 90,-174 112,-152 108,-122! 80,-110", Plate, 10, c =>
            {
                c.Stroke("50,-128 80,-117 112,-128", Creature.Brass.Base, 5);
                c.Grain(Plate, "62,-152 80,-160 98,-150");
            });
            f.Hinge("vine", 96, -160, () =>
            {
                f.Limb("70,-172,5 96,-162,5 108,-134,4 100,-104,4 108,-80,3", Halls.Ivy, 1);
                foreach (var (x, y, turn) in ((float, float, float)[])
                    [(74, -172, -30), (94, -164, 30), (108, -142, 70), (102, -120, -80), (103, -100, 100), (108, -80, 170)])
                {
                    f.At(x, y, turn, () => f.Part("0,4 -9,-6 0,-20! 9,-6", Halls.Ivy, 3));
                }
            });
        });
        f.Point("HUD", 0, -310);
        f.Point("HealBorn", 0, -110);
        return f;

        void Leg(string side, float x) => f.Hinge("leg_" + side, x, -46, () =>
        {
            f.Part(
                $"{x - 18},-52 {x - 18},-22 {x - 30},-14 {x - 32},1! {x + 20},1! {x + 22},-20 {x + 18},-52", Dark, 6,
                c => c.Stroke($"{x - 20},-24 {x},-20 {x + 22},-24", Creature.Brass.Base, 4));
            f.Point("sole_" + side, x, 0);
        });
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Hardly breathes, so as not to wake it. It has long been awake.
        new Motion("Idle", 3.6f, true)
            .Squash("body", "0:1 .9:.985 1.8:1.006 2.7:.985")
            .Turn("head", "0:0 1.2:0 1.6:-4 2.4:-4 2.8:0")
            .Move("bird", "0:0 .5:-5 .9:-5 1.1:5 1.6:5 1.8:0", "0:0 .5:3 .7:-5 .9:2 1.1:-4 1.3:2 2.3:12 2.9:12 3.05:-8 3.3:0")
            .Turn("bird", "0:0 .5:-9 1:8 1.7:0 3.05:-5").Show("eyes", (0, ""), (1.9f, "blink"), (2.1f, "")),
        new Motion("Run", .9f, true) { Stands = false }
            .Move("body", null, "0:3 .22:-8 .45:3 .67:-8")
            .Turn("body", "0:-4 .45:4")
            .Turn("leg_L", "0:-24 .45:24")
            .Turn("leg_R", "0:24 .45:-24")
            .Turn("arm_R", "0:12 .45:18")
            .Turn("sword", "0:20 .45:26")
            .Move("bird", null, "0:4 .1:6 .32:-12 .55:6 .77:-12")
            .When(.05f, "Footstep").When(.5f, "Footstep"),
        // One hand strikes, the other one holds the nest.
        new Motion("Attack", 1.3f)
            .Move("body", "0:0 .42:16 .6:-58! .78:-52 1.3:0", "0:0 .42:-3 .6:12! .78:8 1.3:0")
            .Turn("body", "0:0 .42:9 .6:-11! .78:-8 1.3:0")
            .Turn("arm_R", "0:0 .42:86 .5:90 .6:14! .66:20 .8:16 1.3:0")
            .Turn("sword", "0:0 .42:112 .5:118 .6:62! .66:70 .8:64 1.3:0")
            .Size("sword", null, "0:1 .42:1.2 .6:1.6! .8:1.35 1.2:1")
            .Turn("arm_L", "0:0 .3:-126 .9:-126 1.2:0")
            .Move("arm_L", "0:0 .3:-4 .9:-4 1.2:0", "0:0 .3:-17 .9:-17 1.2:0")
            .Grow("arm_L", "0:1 .3:1.4 .9:1.4 1.2:1")
            .Grow("glove_L", "0:1 .3:.74 .9:.74 1.2:1")
            .Move("bird", "0:0 .6:0 .8:6 1:0", "0:0 .3:0 .42:10 .58:10! .78:-54 1:2! 1.06:-6 1.14:0")
            .Turn("bird", "0:0 .6:0 .78:-24 .98:8 1.1:0")
            .Turn("head", "0:0 .42:-6 .6:9! 1.3:0")
            .Move("foot_L", "0:0 .44:0 .58:-52 .9:-52 1.2:0", "0:0 .44:0 .51:-20 .58:0! .92:0 1.06:-10 1.2:0")
            .Move("foot_R", "0:0 .5:0 .66:-26 .96:-26 1.24:0", "0:0 .5:0 .58:-8 .66:0 .98:0 1.1:-8 1.24:0")
            .Show("eyes", (0, "fierce"), (1, ""))
            .When(.44f, "AttackStart")
            .When(.6f, "AttackPoint"),
        // Says his oath again.
        new Motion("Casting", 1.2f, true)
            .Turn("head", "0:-12 .6:-9")
            .Move("body", null, "0:5 .6:2")
            .Move("bird", null, "0:0 .15:-8 .3:0 .6:0 .75:-8 .9:0")
            .Turn("cape", "0:-6 .6:6")
            .Show("eyes", (0, "blink")),
        new Motion("Hit", .5f)
            .Move("body", "0:0 .06:13! .3:-3 .5:0")
            .Turn("body", "0:0 .06:6! .28:-2 .5:0")
            .Turn("head", "0:0 .06:9! .28:-3 .5:0")
            .Move("bird", null, "0:0 .05:0 .2:-34 .36:3! .5:0")
            .Turn("bird", "0:0 .2:20 .36:0")
            .Show("eyes", (0, "hurt"), (.4f, "")),
        // Kneels down so gently that nothing falls out of the nest.
        new Motion("Die", 2.1f) { Stands = false }
            .Move("body", "0:0 .1:13! .4:2 1.2:-4", "0:0 .3:-3 1.1:34 1.3:32 1.5:34")
            .Turn("body", "0:0 .1:6! .4:0 1.2:-5")
            .Size("leg_L", null, "0:1 .3:1.04 1.1:.3")
            .Size("leg_R", null, "0:1 .3:1.04 1.1:.3")
            .Move("sword", null, "0:0 .3:0 1.1:-30")
            .Turn("head", "0:0 .1:9! .4:0 1.3:-14 1.6:-12")
            .Move("bird", "0:0 1.3:0 1.6:-7", "0:0 .06:0 .2:-24 .36:2! .8:8 1.4:8 1.6:-4 1.9:2")
            .Turn("bird", "0:0 1.3:0 1.6:-16")
            .Show("eyes", (0, "hurt"), (.4f, ""), (1.2f, "blink")),
        new Motion("Win", 1.5f)
            .Turn("arm_R", "0:0 .3:80 1.1:84 1.5:0")
            .Turn("sword", "0:0 .3:96 1.1:98 1.5:0")
            .Size("sword", null, "0:1 .3:1.25 1.1:1.2 1.5:1")
            .Squash("body", "0:1 .15:.95 .32:1.04 .5:1 1.2:1 1.35:.97 1.5:1")
            .Turn("head", "0:0 .3:6 1.1:6 1.5:0")
            .Move("bird", null, "0:0 .3:-30 .45:0! .6:-28 .75:0! .9:-28 1.05:0! 1.2:-16 1.35:0")
            .Turn("bird", "0:0 .3:-12 .6:12 .9:-12 1.2:0"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
