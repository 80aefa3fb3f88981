namespace Velmora.Art;

using SkiaSharp;

/// <summary>A fox of dead wood. One looks straight through it, and something lives in there.</summary>
internal static class HollowFox
{
    private static readonly Tone Wood = Tone.Of("dcc3a6"), Dark = Tone.Of("6d4a72");
    private static readonly Tone Far = new(Wood.Base, Wood.Base.Mix(Wood.Shade, .7f), Wood.Shade);

    private static readonly string[] Legs = ["FR", "BR", "FL", "BL"];

    public static Rig Create(string name) =>
        Legs.Aggregate(new Rig(Draw(name)), (rig, leg) => rig.Stands("leg_" + leg, "foot_" + leg, "sole_" + leg))
            .Follows("tail", 60, 1.3f, .2f, .6f).Follows("ear_L", 0, 4.6f, .25f, .6f).Follows("ear_R", 10, 4.6f, .25f, .6f)
            .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_FR", -15, -2);
        f.Point("foot_BR", 81, -2);
        f.Point("foot_FL", -59, -2);
        f.Point("foot_BL", 49, -2);
        f.Hinge("body", 10, -50, () =>
        {
            f.Hinge("tail", 62, -96, () => f.Part(
                "52,-84 76,-76 104,-86 124,-116 126,-152 108,-184 72,-200 34,-192! 58,-182 74,-164 76,-142 66,-122 48,-108", Wood, 11, c =>
                {
                    c.Spot("20,-210! 80,-210! 112,-190! 96,-176 92,-184! 82,-168 76,-176! 66,-160! 30,-180!", Dark.Base);
                    c.Grain(Wood, "60,-92 92,-100 108,-128 102,-158", "62,-104 84,-116 90,-140");
                }));
            Leg("FR", "-20,-52,24 -12,-28,12 -16,-5,11", -18, -15, Far);
            Leg("BR", "66,-58,30 86,-30,13 80,-5,11", 68, 81, Far);
            f.Mark(c =>
            {
                c.Spot("-20,-70 2,-92 36,-90 58,-72 42,-52 8,-50", Hue.Hex("1d1236").Fade(.78f));
                c.Glow(20, -68, 38, Hue.Sky, .8f);
                foreach (var (x, y, r) in ((float, float, float)[])[(4, -66, 2.6f), (24, -76, 3.2f), (36, -62, 2.4f), (16, -60, 1.8f)])
                {
                    c.Dot(x, y, r, Hue.Hex("e6feff"));
                }
            });
            f.Part(
                Shape.Build(b =>
                {
                    b.FillType = SKPathFillType.EvenOdd;
                    b.AddPath(Shape.Cut("-52,-66 -46,-96 -16,-110 22,-104 54,-104 76,-84 76,-58 52,-42 14,-38 -16,-34 -44,-42"));
                    b.AddPath(Shape.Cut("-18,-70 2,-90 36,-88 56,-72 42,-54 8,-52"));
                }),
                Wood, 7,
                c => c.Grain(Wood, "-38,-90 -14,-100 22,-97 56,-94", "-36,-54 -12,-42 20,-45 52,-49", "-30,-80 -26,-62", "64,-84 68,-66"));
            Leg("FL", "-36,-58,28 -48,-30,13 -60,-5,12", -38, -59, Wood);
            Leg("BL", "54,-62,36 62,-30,14 48,-5,12", 56, 49, Wood);
            f.Turn("head", -48, -92, -6, () =>
            {
                f.Turn("ear_R", 20, -24, () => f.Part("-8,2 -10,-24 2,-58! 16,-28 12,4", Dark, 4));
                f.Turn("ear_L", -20, -38, () => f.Part(
                    "-10,6 -12,-18 -10,-44! 8,-24 18,-8 14,6", Wood, 6, c => c.Spot("-20,-52! -6,-2! 2,-10 12,-4! 18,-18!", Dark.Base)));
                f.Part("-74,22! -56,0 -38,-16 -30,-36 -16,-48 8,-42 24,-30 30,-8 18,14 -6,24 -38,22 -58,28", Wood, 8, c =>
                {
                    c.Spot("-84,14! -62,14 -60,34! -84,34!", Dark.Base);
                    c.Grain(Wood, "4,0 14,6 10,16", "12,-6 22,0 20,10", "0,-36 2,-24");
                    c.Stroke("-66,20 -48,17 -30,10 -22,4", Hue.Line, 2.6f);
                    c.Spot("-52,17! -46,16! -48,24!", Hue.Parchment);
                    c.Spot("-40,14! -34,12! -36,20!", Hue.Parchment);
                });
                f.Either(
                    "eyes", new(-50, -26, 10, 14),
                    (string.Empty, () => Eye("-38,0! -28,-14 -12,-14 -4,-4! -18,3", "-33,-2! -26,-10 -14,-10.6 -8,-4.6! -19,-.6")),
                    ("/blink", () => f.Mark(c => c.Stroke("-36,-3 -24,1 -8,-4", Hue.Line, 4))),
                    ("/hurt", () => f.Mark(c => c.Stroke("-34,-12 -12,-4! -32,3", Hue.Line, 4.4f))),
                    ("/fierce", () => Eye("-38,2! -30,-8 -12,-13! -4,-4! -18,5", "-33,0! -27,-5 -12,-8! -8,-3! -19,2")));
                f.Shine(-21, -6, 28, Hue.Sky, .5f);
            });
        });
        f.Point("HUD", 0, -220);
        f.Point("HealBorn", 10, -70);
        return f;

        void Leg(string name, Points bone, float x, float sole, Tone tone) => f.Hinge("leg_" + name, x, -54, () =>
        {
            f.Limb(bone, tone, 4, c => c.Spot("-90,-18! -60,-24 -30,-18 0,-25 30,-19 60,-25 110,-18! 110,10! -90,10!", Dark.Base));
            f.Point("sole_" + name, sole, -2);
        });

        void Eye(Points rim, Points light) => f.Mark(c =>
        {
            c.Spot(rim, Hue.Line);
            c.Spot(light, Hue.Hex("aef4ff"));
        });
    }

    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 2.8f, true)
            .Move("body", "0:0 1.4:3", "0:0 .7:3 1.4:0 2.1:3")
            .Turn("body", "0:0 1.4:1")
            .Turn("head", "0:0 .5:-5 1.2:4 1.5:4 2.2:-3")
            .Turn("tail", "0:-4 1.4:8")
            .Turn("ear_L", "0:0 1.9:0 1.96:-18 2.05:4 2.2:0")
            .Show("eyes", (0, ""), (2.3f, "blink"), (2.42f, "")),
        new Motion("Run", .48f, true) { Stands = false }
            .Move("body", null, "0:2 .12:-16 .3:-3 .4:4")
            .Turn("body", "0:7 .15:-7 .33:9")
            .Turn("head", "0:-8 .15:6 .33:-9")
            .Size("body", "0:.97 .14:1.08 .34:.95")
            .Turn("leg_FL", "0:-44 .2:48 .3:30 .4:-36")
            .Turn("leg_FR", "0:-54 .17:38 .28:40 .38:-42")
            .Turn("leg_BL", "0:50 .1:54 .26:-46 .36:-28")
            .Turn("leg_BR", "0:40 .08:46 .24:-52 .34:-34")
            .When(.05f, "Footstep").When(.28f, "Footstep"),
        // Sinks down, then is all teeth.
        new Motion("Attack", .8f)
            .Move("body", "0:0 .24:24 .38:-72! .48:-64 .8:0", "0:0 .24:13 .31:-24 .4:4! .52:0 .8:0")
            .Turn("body", "0:0 .24:7 .32:14 .4:-7! .56:-3 .8:0")
            .Turn("head", "0:0 .24:-14 .32:26 .39:-20! .52:-12 .8:0")
            .Move("foot_FL", "0:0 .25:0 .39:-78 .54:-78 .74:0", "0:0 .24:0 .31:-34 .39:0! .54:0 .64:-12 .74:0")
            .Move("foot_FR", "0:0 .25:0 .4:-78 .56:-78 .76:0", "0:0 .24:0 .31:-40 .4:0! .56:0 .66:-12 .76:0")
            .Move("foot_BL", "0:0 .28:0 .42:-56 .6:-56 .78:0", "0:0 .28:0 .35:-16 .42:0! .6:0 .69:-10 .78:0")
            .Move("foot_BR", "0:0 .28:0 .42:-56 .6:-56 .78:0", "0:0 .28:0 .35:-20 .42:0! .6:0 .69:-10 .78:0")
            .Show("eyes", (0, "fierce"), (.62f, ""))
            .When(.24f, "AttackStart")
            .When(.39f, "AttackPoint"),
        new Motion("Casting", 1.2f, true)
            .Turn("head", "0:26 .6:30")
            .Move("body", null, "0:4 .6:2")
            .Turn("tail", "0:-14 .6:10")
            .Show("eyes", (0, "blink")),
        Habits.Hit().Turn("head", "0:0 .06:24! .24:-8 .5:0"),
        Habits.Die(150)
            .Turn("head", "0:0 .1:22 .42:-14 .6:6")
            .Turn("leg_FL", "0:0 .2:-40 .42:-30 .6:-34")
            .Turn("leg_FR", "0:0 .2:-52 .42:-48 .6:-50")
            .Turn("leg_BL", "0:0 .2:20 .42:-26 .6:-20")
            .Turn("leg_BR", "0:0 .2:0 .42:-40 .6:-34"),
        Habits.Win(90).Turn("head", "0:0 .28:20 .44:0 .72:26 .9:0"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
