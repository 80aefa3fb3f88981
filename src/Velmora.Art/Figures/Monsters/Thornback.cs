namespace Velmora.Art;

/// <summary>Its thorns are bigger than its courage.</summary>
internal static class Thornback
{
    private static readonly Tone Shell = Tone.Of("4f7f74"), Thorn = Tone.Of("f0d3ae"), Skin = Tone.Of("c79a74");

    private static readonly (float Turn, float Length, float Width)[] Thorns =
        [(-82, .86f, .9f), (74, .9f, .9f), (-56, 1.05f, 1), (50, 1.08f, 1), (-28, 1.22f, 1.1f), (24, 1.24f, 1.1f), (-2, 1.36f, 1.2f)];

    public static Rig Create(string name)
    {
        var rig = new Rig(Draw(name)).Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R");
        for (var i = 0; i < Thorns.Length; i++)
        {
            rig.Follows($"thorn_{i}", Thorns[i].Turn, 5.5f, .2f, .35f);
        }

        return rig.Does(Moves());
    }

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -24, 0);
        f.Point("foot_R", 45, 0);
        f.Hinge("body", 8, -10, () =>
        {
            for (var i = 0; i < Thorns.Length; i++)
            {
                var (turn, length, width) = Thorns[i];
                f.Turn(
                    $"thorn_{i}", 8, -40, turn,
                    () => f.At(0, 0, 0, () => f.Part("-19,-34! -13,-62 -3,-96 6,-112! 8,-94 13,-62 19,-34!", Thorn, 7, c =>
                    {
                        using var tip = Ink.Slope(new(0, -58), new(0, -108), Hue.Hex("e0566a").Fade(0), Hue.Hex("e0566a"));
                        c.DrawPaint(tip);
                    }), width, length));
            }

            f.Hinge("leg_L", -24, -22, () =>
            {
                f.Part("-34,-24 -38,1! -12,1! -10,-24", Creature.DarkBark, 3);
                f.Point("sole_L", -24, 0);
            });
            f.Hinge("leg_R", 45, -22, () =>
            {
                f.Part("34,-24 32,1! 58,1! 58,-24", Creature.DarkBark, 3);
                f.Point("sole_R", 45, 0);
            });
            f.Hinge("head", -48, -34, () =>
            {
                f.Part("-40,-50 -78,-58 -100,-44 -104,-26 -90,-13 -58,-12 -26,-20", Skin, 7);
                f.Mark(c =>
                {
                    c.Stroke("-99,-24 -88,-28 -78,-22", Hue.Line, 3.2f);
                    c.Dot(-96, -37, 2, 2.4f, Hue.Line);
                    c.Stroke("-91,-49 -78,-49 -67,-43", Hue.Line, 5.4f);
                });
                f.Eyes(Skin, Hue.Amber, (-78, -37, 7, 7.4f));
            });
            f.Hinge("shell", 8, -14, () => f.Part("-62,-14! -60,-48 -34,-78 8,-88 48,-78 74,-46 76,-14! 40,-8 -20,-8", Shell, 10, c =>
            {
                foreach (var (x, y, r) in ((float, float, float)[])
                    [(-26, -46, 15), (8, -58, 17), (42, -46, 15), (-8, -26, 11), (26, -26, 11)])
                {
                    var plate = Shape.Cut(
                        $"{x - r},{y + r * .1f} {x - r * .6f},{y - r * .7f} {x + r * .5f},{y - r * .8f} {x + r},{y} "
                            + $"{x + r * .6f},{y + r * .7f} {x - r * .5f},{y + r * .75f}");
                    c.Stroke(plate, Shell.Shade, 4);
                    c.Body(plate, new(Shell.Light, Shell.Base.Mix(Shell.Light, .3f), Shell.Shade), 4, 0);
                }

                c.Stroke("-64,-12 -20,-6 40,-6 80,-14", Hue.Hex("b98f6e"), 8);
            }));
        });
        f.Point("HUD", 0, -210);
        f.Point("HealBorn", 0, -60);
        return f;
    }

    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 2.6f, true)
            .Squash("body", "0:1 .7:.97 1.3:1.015 1.95:.975")
            .Move("head", "0:0 .5:-5 1.1:2 1.5:-4 2.1:0", "0:0 .8:2")
            .Turn("head", "0:0 .6:4 1.5:-4")
            .Show("eyes", (0, ""), (1, "blink"), (1.12f, "")),
        new Motion("Run", .7f, true)
            .Move("body", null, "0:0 .17:-5 .35:0 .52:-5")
            .Turn("body", "0:-3 .35:3")
            .Move("foot_L", "0:-13 .35:13", "0:0 .35:0 .52:-10")
            .Move("foot_R", "0:13 .35:-13", "0:0 .17:-10 .35:0")
            .Move("head", "0:-3 .35:3")
            .When(.02f, "Footstep")
            .When(.37f, "Footstep"),
        // Pulls in its head and rolls all its thorns over the enemy.
        new Motion("Attack", 1) { Stands = false }
            .Move("head", "0:0 .16:40 .74:40 .92:0")
            .Turn("root", "0:0 .2:10 .46:-74! .56:-66 .78:0")
            .Move("root", "0:0 .2:22 .46:-74! .56:-70 .9:0", "0:0 .2:0 .32:-46 .46:-10! .56:-8 .78:0")
            .Squash("body", "0:1 .18:.84 .32:1.08 .47:.84! .62:1.04 .8:.92 1:1")
            .Turn("leg_L", "0:0 .2:0 .3:-30 .78:0")
            .Turn("leg_R", "0:0 .2:0 .3:30 .78:0")
            .Size("leg_L", null, "0:1 .2:1 .3:.6 .7:.6 .8:1")
            .Size("leg_R", null, "0:1 .2:1 .3:.6 .7:.6 .8:1")
            .Show("eyes", (0, "fierce"), (.9f, ""))
            .When(.28f, "AttackStart")
            .When(.46f, "AttackPoint"),
        new Motion("Casting", .5f, true)
            .Squash("body", "0:.95 .12:1 .25:.95 .37:1")
            .Turn("body", "0:-2 .12:2 .25:-2 .37:2")
            .Move("head", "0:14")
            .Show("eyes", (0, "blink")),
        Habits.Hit().Move("head", "0:0 .08:34! .3:30 .5:0"),
        Habits.Die(150)
            .Move("head", "0:0 .3:10 .6:-6")
            .Turn("leg_L", "0:0 .5:10 .62:-14 .74:12 .86:-8 1:4")
            .Turn("leg_R", "0:0 .5:-12 .62:14 .74:-10 .86:8 1:-4"),
        Habits.Win(60).Turn("head", "0:0 .28:20 .44:0 .72:24 .9:0"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
