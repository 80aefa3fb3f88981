namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>It found a shield, and has been brave behind it ever since.</summary>
internal static class ShieldRam
{
    private static readonly Tone
        Wool = Tone.Of("cfcdf0", .6f, .8f), Skin = Tone.Of("5d4c88"), Far = Tone.Of("46396e"), Horn = Tone.Of("dba86a", .55f);

    private static readonly string[] Legs = ["FR", "BR", "FL", "BL"];

    public static Rig Create(string name) =>
        Legs.Aggregate(new Rig(Draw(name)), (rig, leg) => rig.Stands("leg_" + leg, "foot_" + leg, "sole_" + leg))
            .Follows("tail", 80, 4, .16f, 1.4f).Follows("tuft", 0, 4, .22f, 1).Follows("ear", 100, 4, .2f, 1)
            .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_FR", -28, 0);
        f.Point("foot_BR", 60, 0);
        f.Point("foot_FL", 2, 0);
        f.Point("foot_BL", 86, 0);
        f.Hinge("body", 34, -24, () =>
        {
            Leg("FR", -28, Far);
            Leg("BR", 60, Far);
            f.Hinge("tail", 104, -88, () => f.Part(Cloud((110, -92, 14), (124, -84, 12), (112, -78, 12)), Wool, 4));
            Leg("FL", 2, Skin);
            Leg("BL", 86, Skin);
            f.Part(
                Cloud(
                    (-22, -54, 26), (-26, -84, 28), (0, -110, 30), (38, -118, 32), (74, -104, 30), (92, -74, 28), (80, -48, 26),
                    (46, -42, 26), (12, -42, 26), (36, -78, 46)),
                Wool, 12,
                c => c.Grain(
                    Wool, "16,-104 26,-114 36,-104 28,-96", "56,-86 66,-96 78,-86 70,-78", "24,-62 34,-72 46,-62 38,-54",
                    "66,-50 76,-58 86,-48"));
            f.Hinge("head", -30, -86, () =>
            {
                Curl(-82, -124, -1);
                f.Hinge("ear", -18, -112, () => f.Part("-24,-118 -6,-120 14,-106! -4,-98 -22,-102", Skin, 4));
                f.Part("-82,-82 -84,-110 -72,-134 -48,-142 -26,-134 -14,-112 -20,-78 -34,-52 -60,-50 -76,-62", Skin, 8);
                f.Mark(c =>
                {
                    c.Dot(-68, -68, 2.6f, 3.6f, Hue.Line);
                    c.Dot(-56, -66, 2.6f, 3.6f, Hue.Line);
                    c.Stroke("-72,-58 -62,-54 -52,-58", Hue.Line, 3);
                }, new(-76, -74, -48, -50));
                f.Eyes(Skin, Hue.Amber, (-66, -112, 8, 10), (-38, -112, 9, 11));
                f.Hinge(
                    "tuft", -48, -136,
                    () => f.Part(Cloud((-68, -136, 13), (-58, -148, 14), (-38, -150, 15), (-26, -137, 13), (-48, -136, 14)), Wool, 6));
                Curl(-6, -124, 1);
            });
            f.Hinge("shield", -50, -50, () =>
            {
                f.Part(Shape.Oval(-46, -50, 50, 51), Halls.DarkSteel, 4);
                f.Part(Shape.Oval(-54, -50, 50, 51), Creature.Brass, 6, c =>
                {
                    for (var i = 0; i < 10; i++)
                    {
                        var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
                        c.Rivets((-54 + cos * 45, -50 + sin * 46));
                    }
                });
                f.Part(Shape.Oval(-54, -50, 40, 41), Halls.Cloth, 7, c =>
                {
                    c.Spot("-54,-100! -4,-100! -4,-50! -104,-50! -104,0! -54,0!", Halls.Steel.Base);
                    c.Stroke("-22,-84 -14,-94", Hue.Line.Fade(.6f), 2.6f);
                    c.Stroke("-86,-30 -76,-36 -70,-30", Hue.Line.Fade(.6f), 2.6f);
                });
                f.Part(Shape.Star(-54, -50, 27, 13, 5), Creature.Brass, 4);
            });
        });
        f.Point("HUD", -10, -195);
        f.Point("HealBorn", 10, -80);
        return f;

        void Leg(string name, float x, Tone tone) => f.Hinge("leg_" + name, x, -36, () =>
        {
            f.Part(
                $"{x - 11},-42 {x - 10},-18 {x - 13},1! {x + 13},1! {x + 10},-18 {x + 11},-42", tone, 4,
                c => c.Spot($"{x - 20},-11! {x + 20},-11! {x + 20},4! {x - 20},4!", Halls.Dark.Base));
            f.Point("sole_" + name, x, 0);
        });

        static SKPath Cloud(params (float X, float Y, float R)[] puffs) =>
            Shape.Join(Array.ConvertAll(puffs, puff => Shape.Circle(puff.X, puff.Y, puff.R)));

        void Curl(float x, float y, float way) =>
            f.At(x, y, 0, () => f.Limb("-16,-8,15 0,-22,18 20,-12,17 22,12,15 4,22,12 -8,10,9 0,0,4", Horn, 5,
                c => c.Grain(Horn, "-6,-28 -2,-12", "10,-28 8,-10", "30,-12 14,-4", "32,10 16,8", "16,30 10,14", "-4,28 0,14")), way);
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Ducks behind the shield, and looks whether they are still there.
        new Motion("Idle", 3.2f, true)
            .Squash("body", "0:1 .7:.98 1.4:1.01 2.1:.97 2.8:1.01")
            .Move("head", "0:0 1:0 1.3:6 2:6 2.3:-2", "0:0 .9:-3 1.2:30 1.9:30 2.04:14 2.3:14 2.5:-5 2.9:0")
            .Turn("head", "0:0 2.3:-5 2.7:3")
            .Turn("shield", "0:0 1.2:3 2.5:-2")
            .Show("eyes", (0, ""), (.5f, "blink"), (.62f, ""), (1.15f, "blink"), (1.95f, "")),
        new Motion("Run", .46f, true) { Stands = false }
            .Move("body", null, "0:0 .11:-14 .26:0 .34:3")
            .Turn("body", "0:5 .13:-5 .3:7")
            .Move("head", null, "0:4 .2:12")
            .Turn("shield", "0:-4 .2:4")
            .Turn("leg_FL", "0:-34 .18:40 .3:30 .38:-30")
            .Turn("leg_FR", "0:-44 .16:30 .28:36 .36:-34")
            .Turn("leg_BL", "0:40 .1:44 .24:-36 .34:-20")
            .Turn("leg_BR", "0:30 .08:36 .22:-42 .32:-24")
            .When(.05f, "Footstep").When(.28f, "Footstep"),
        // Rears up, shuts its eyes and bumps. The shield hums, and so does the ram.
        new Motion("Attack", 1.1f)
            .Move("body", "0:0 .34:34 .52:-88! .64:-46 .78:-52 1.1:0", "0:0 .34:-6 .44:-18 .52:0! .6:-8 .68:0")
            .Turn("body", "0:0 .34:22 .43:14 .52:-8! .62:5 .74:-1 1.1:0")
            .Move("shield", "0:0 .34:8 .5:-16! .66:0", "0:0 .34:-14 .52:4! .7:0")
            .Turn("shield", "0:0 .34:12 .52:-4! .57:9 .62:-8 .67:6 .72:-5 .77:3 .85:0")
            .Move("head", "0:0 .52:10! .57:-4 .62:6 .67:-3 .72:4 .77:0", "0:0 .34:-6 .46:30 .56:34 .8:14 1.1:0")
            .Move("foot_FL", "0:0 .2:0 .34:10 .5:-80 .66:-60 .9:0", "0:0 .16:0 .34:-40 .5:0! .66:0 .8:-8 .9:0")
            .Move("foot_FR", "0:0 .2:0 .34:10 .5:-80 .66:-60 .92:0", "0:0 .16:0 .34:-54 .5:0! .66:0 .82:-8 .92:0")
            .Move("foot_BL", "0:0 .38:0 .52:-70 .68:-56 .94:0", "0:0 .38:0 .45:-12 .52:0 .68:0 .82:-7 .94:0")
            .Move("foot_BR", "0:0 .38:0 .52:-70 .68:-56 .96:0", "0:0 .38:0 .46:-14 .52:0 .68:0 .84:-7 .96:0")
            .Show("eyes", (0, "fierce"), (.42f, "blink"), (.8f, ""))
            .When(.36f, "AttackStart")
            .When(.52f, "AttackPoint"),
        new Motion("Casting", .8f, true)
            .Turn("shield", "0:-10 .4:10")
            .Move("head", null, "0:16 .4:10")
            .Squash("body", "0:.96 .2:1.02 .4:.96 .6:1.02")
            .Show("eyes", (0, "blink")),
        Habits.Hit().Turn("shield", "0:0 .06:16! .16:-9 .26:5 .4:0").Move("head", null, "0:0 .08:24! .3:20 .5:0"),
        // Without the shield it is only a sheep, and faints.
        new Motion("Die", 1.7f)
            .Move("body", "0:0 .1:14! .4:8 1.1:10", "0:0 .6:0 .8:-6 1.05:22! 1.15:18 1.25:22")
            .Turn("body", "0:0 .1:9! .4:-2 .8:5 1.05:-3! 1.2:0")
            .Squash("body", "0:1 .1:.92! .3:1.03 1.05:.84! 1.2:.93")
            .Move("shield", "0:0 .2:-10 .56:-30", "0:0 .2:-10 .56:44! .62:38 .7:44! 1:44 1.1:22")
            .Size("shield", null, "0:1 .2:1 .56:.24! .62:.32 .7:.24")
            .Move("head", "0:0 .1:10!", "0:0 .5:0 .7:-6 1.05:16!")
            .Turn("head", "0:0 .1:14! .5:0 .8:9 1.05:-14! 1.2:-8")
            .Move("foot_FL", "0:0 .9:0 1.1:-16")
            .Move("foot_FR", "0:0 .9:0 1.1:-26")
            .Move("foot_BL", "0:0 .9:0 1.1:16")
            .Move("foot_BR", "0:0 .9:0 1.1:20")
            .Show("eyes", (0, "hurt"), (.56f, ""), (.95f, "hurt"), (1.3f, "blink")),
        Habits.Win(100)
            .Turn("shield", "0:0 .28:12 .44:-8! .72:12 .9:-8! 1.1:0")
            .Move("head", null, "0:0 .28:-8 .44:6! .72:-10 .9:6! 1.1:0"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
