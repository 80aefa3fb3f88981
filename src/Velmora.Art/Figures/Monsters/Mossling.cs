namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>A clump of moss that opened its eyes.</summary>
internal static class Mossling
{
    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("sprout", 0, 2.2f, .16f, 1.2f)
        .Follows("leaf_L", -60, 2.8f, .2f, 1.4f)
        .Follows("leaf_R", 70, 2.8f, .2f, 1.4f)
        .Follows("cap", -18, 3, .2f, .7f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -28, 0);
        f.Point("foot_R", 26, 0);
        f.Hinge("body", 0, -8, () =>
        {
            f.Hinge("leg_L", -28, -18, () =>
            {
                f.Part("-36,-22 -44,-6 -42,1! -14,1! -16,-22", Creature.DarkBark, 3);
                f.Point("sole_L", -28, 0);
            });
            f.Hinge("leg_R", 26, -18, () =>
            {
                f.Part("14,-22 12,1! 40,1! 34,-22", Creature.DarkBark, 3);
                f.Point("sole_R", 26, 0);
            });
            f.Part("-46,-34 -44,-60 0,-70 44,-60 46,-34 34,-10 0,-5 -34,-10", Creature.DarkBark, 8);
            f.Hinge("face", -12, -33, () =>
            {
                f.Eyes(Creature.DarkBark, Hue.Amber, (-28, -33, 9, 11), (2, -33, 10, 12));
                f.Either(
                    "mouth", new(-36, -22, 12, -4),
                    (string.Empty, () => f.Mark(c =>
                    {
                        c.Stroke("-24,-17 -16,-13 -7,-17", Hue.Line, 3.4f);
                        c.Spot("-20,-15! -13,-14! -17,-8!", Hue.Parchment);
                    })),
                    ("/open", () => f.Mark(c =>
                    {
                        c.Spot("-32,-21! -14,-18 6,-22! 2,-10 -14,-7 -28,-10", Hue.Line);
                        c.Spot("-26,-20! -18,-19! -22,-12!", Hue.Parchment);
                        c.Spot("-8,-19! 0,-20! -4,-13!", Hue.Parchment);
                    })));
            });
            f.Turn("sprout", 10, -90, () =>
            {
                f.Limb("0,0,7 -2,-18,6 6,-34,4", Creature.Moss, 2);
                f.Turn(
                    "leaf_R", 4, -30,
                    () => f.Part("0,0 18,-18 42,-18! 34,2 16,8", Creature.Moss, 4, c => c.Stroke("2,0 32,-12", Creature.DarkMoss.Base, 2)));
                f.Turn("leaf_L", 5, -32, () => f.Part(
                    "0,0 -9,-22 -31,-30! -31,-10 -17,2", Creature.Moss, 4, c => c.Stroke("-3,-2 -25,-22", Creature.DarkMoss.Base, 2)));
            });
            f.Part(
                "-64,-22! -68,-50 -56,-78 -34,-96 -4,-102 28,-98 54,-78 66,-48 62,-18! 52,-32 46,-16! 36,-36 28,-26! 18,-48 6,-40! "
                    + "-4,-52 -14,-40! -22,-52 -34,-42! -42,-48 -48,-22! -56,-36",
                Creature.Moss, 10, Fur);
            f.Turn("cap", -36, -86, -18, () =>
            {
                f.Limb("0,4,8 0,-12,7", Creature.Pale, 2);
                f.Part("-13,-10! -10,-22 0,-27 10,-22 13,-10! 0,-7", Creature.Autumn, 4, c =>
                {
                    c.Dot(-4, -19, 2.4f, 2, Hue.Parchment);
                    c.Dot(5, -15, 2, 1.7f, Hue.Parchment);
                });
            });
        });
        f.Point("HUD", 0, -150);
        f.Point("HealBorn", 0, -50);
        return f;
    }

    // Short strokes along the fall of the moss; three values are enough to make it soft.
    private static void Fur(SKCanvas c)
    {
        for (var i = 0; i < 60; i++)
        {
            float a = MathF.PI * Noise.Hash(i, 1, 4), d = .45f + .55f * Noise.Hash(i, 2, 4);
            float x = MathF.Cos(a) * 62 * d, y = -38 - MathF.Sin(a) * 58 * d;
            c.Stroke($"{x},{y} {x * 1.05f},{y + 9}", (i % 3 == 0 ? Creature.DarkMoss.Base : Creature.Moss.Light).Fade(.55f), 2.6f);
        }
    }

    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 2.4f, true)
            .Squash("body", "0:1 .55:.965 1.2:1.02 1.8:.97")
            .Move("face", "0:0 .9:1.5 1.7:-1.5", "0:0 1.2:-1.5")
            .Show("eyes", (0, ""), (1.9f, "blink"), (2.02f, "")),
        // It has no knees: it hops.
        new Motion("Run", .56f, true) { Stands = false }
            .Move("root", null, "0:0 .08:0 .26:-30 .44:0!")
            .Squash("body", "0:.84 .1:.92 .2:1.14 .42:1 .48:.82")
            .Turn("body", "0:0 .16:-9 .4:7")
            .Turn("leg_L", "0:0 .2:-24 .4:12")
            .Turn("leg_R", "0:0 .2:-30 .4:10")
            .When(.44f, "Footstep"),
        new Motion("Attack", .8f)
            .Squash("body", "0:1 .2:.74 .34:1.2 .44:.8! .58:1.06 .8:1")
            .Move("body", "0:0 .2:16 .4:-70! .48:-66 .8:0", "0:0 .2:0 .3:-34 .42:0! .52:0 .66:-12 .8:0")
            .Turn("body", "0:0 .2:12 .34:-16 .46:-20 .8:0")
            .Move("foot_L", "0:0 .2:0 .4:-70 .5:-66 .8:0", "0:0 .22:0 .3:-30 .42:0 .52:0 .66:-10 .8:0")
            .Move("foot_R", "0:0 .2:0 .4:-70 .5:-66 .8:0", "0:0 .22:0 .3:-24 .42:0 .52:0 .66:-10 .8:0")
            .Show("eyes", (0, "fierce"), (.62f, ""))
            .Show("mouth", (0, ""), (.24f, "open"), (.56f, ""))
            .When(.22f, "AttackStart")
            .When(.42f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Squash("body", "0:.94 .25:1.05 .5:.94 .75:1.05")
            .Turn("body", "0:-4 .25:0 .5:4 .75:0")
            .Show("eyes", (0, "blink")),
        Habits.Hit().Show("mouth", (0, "open"), (.3f, "")),
        Habits.Die(102)
            .Grow("sprout", "0:1 .3:1 .44:.3")
            .Grow("cap", "0:1 .3:1 .44:.6")
            .Show("mouth", (0, "open")),
        Habits.Win(110).Show("mouth", (0, "open"), (.95f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
