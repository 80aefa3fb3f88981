namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>A clump of moss that opened its eyes.</summary>
internal static class Mossling
{
    public static Rig Create() => new Rig(Draw())
        .Stands("leg_L", "foot_L", "leg_L_end").Stands("leg_R", "foot_R", "leg_R_end")
        .Follows("sprout", 0, 2.2f, .16f, 1.2f).Follows("leaf_L", -60, 2.8f, .2f, 1.4f).Follows("leaf_R", 70, 2.8f, .2f, 1.4f).Follows("cap", -18, 3, .2f, .7f)
        .Does(Moves());

    private static Figure Draw()
    {
        var f = new Figure("201000");
        f.Point("foot_L", -28, 0);
        f.Point("foot_R", 26, 0);
        f.Turn("body", 0, -8, () =>
        {
            f.Turn("leg_L", -28, -10, () =>
            {
                f.Part("-8,-4 -16,12 -14,19! 14,19! 12,-4", Creature.DarkBark, 3);
                f.Point("leg_L_end", 0, 18);
            });
            f.Turn("leg_R", 26, -10, () =>
            {
                f.Part("-12,-4 -14,19! 14,19! 8,-4", Creature.DarkBark, 3);
                f.Point("leg_R_end", 0, 18);
            });
            f.Part("-46,-26 -44,-52 0,-62 44,-52 46,-26 34,-2 0,3 -34,-2", Creature.DarkBark, 8);
            f.Turn("face", -12, -24, () => f.Either(
                "face", new(-34, -24, 32, 22),
                (string.Empty, () =>
                {
                    Smile();
                    f.LitEye(-16, -1, 9, 11, Hue.Amber);
                    f.LitEye(14, -1, 10, 12, Hue.Amber);
                }),
                ("/blink", () =>
                {
                    Smile();
                    f.Blink(-16, -1, 9, Creature.DarkBark);
                    f.Blink(14, -1, 10, Creature.DarkBark);
                }),
                ("/hurt", () =>
                {
                    f.ShutEye("-26,-8 -12,0! -26,7", 5.4f);
                    f.ShutEye("24,-9 8,0! 24,7", 5.8f);
                    f.Mark(c => c.Spot("-10,14 -2,11 5,15 4,20 -3,21 -9,20", Hue.Line));
                }),
                ("/bite", () =>
                {
                    f.Mark(c =>
                    {
                        c.Spot("-20,10! -2,13 18,9! 14,20 -2,22 -16,20", Hue.Line);
                        c.Spot("-14,11! -6,12! -10,18!", Hue.Parchment);
                        c.Spot("4,12! 12,11! 8,18!", Hue.Parchment);
                    });
                    f.LitEye(-16, -3, 9, 10, Hue.Ember);
                    f.LitEye(14, -3, 10, 11, Hue.Ember);
                    f.Mark(c =>
                    {
                        c.Stroke("-28,-16 -8,-8", Hue.Line, 5);
                        c.Stroke("28,-17 6,-8", Hue.Line, 5);
                    });
                })));
            f.Turn("sprout", 10, -82, () =>
            {
                f.Limb("0,0,7 -2,-18,6 6,-34,4", Creature.Moss, 2);
                f.Turn("leaf_R", 4, -30, () => f.Part("0,0 18,-18 42,-18! 34,2 16,8", Creature.Moss, 4, c => c.Stroke("2,0 32,-12", Creature.DarkMoss.Base, 2)));
                f.Turn("leaf_L", 5, -32, () => f.Part("0,0 -9,-22 -31,-30! -31,-10 -17,2", Creature.Moss, 4, c => c.Stroke("-3,-2 -25,-22", Creature.DarkMoss.Base, 2)));
            });
            f.Turn("moss", 0, -40, () => f.Part(
                "-64,26! -68,-2 -56,-30 -34,-48 -4,-54 28,-50 54,-30 66,0 62,30! 52,16 46,32! 36,12 28,22! 18,0 6,8! -4,-4 -14,8! -22,-4 -34,6! -42,0 -48,26! -56,12",
                Creature.Moss, 10, Fur));
            f.Turn("cap", -36, -78, -18, () =>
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

        void Smile() => f.Mark(c =>
        {
            c.Stroke("-12,15 -4,19 5,15", Hue.Line, 3.4f);
            c.Spot("-8,17! -1,18! -5,24!", Hue.Parchment);
        });
    }

    // Short strokes along the fall of the moss; three values are enough to make it soft.
    private static void Fur(SKCanvas c)
    {
        for (var i = 0; i < 60; i++)
        {
            float a = MathF.PI * Noise.Hash(i, 1, 4), d = .45f + .55f * Noise.Hash(i, 2, 4);
            float x = MathF.Cos(a) * 62 * d, y = 10 - MathF.Sin(a) * 58 * d;
            c.Stroke($"{x},{y} {x * 1.05f},{y + 9}", (i % 3 == 0 ? Creature.DarkMoss.Base : Creature.Moss.Light).Fade(.55f), 2.6f);
        }
    }

    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 2.4f, true).Squash("body", "0:1 .55:.965 1.2:1.02 1.8:.97").Move("face", "0:0 .9:1.5 1.7:-1.5", "0:0 1.2:-1.5")
            .Show("face", (0, ""), (1.9f, "blink"), (2.02f, "")),
        new Motion("Attack", .8f).Squash("body", "0:1 .2:.74 .34:1.2 .44:.8! .58:1.06 .8:1").Move("body", "0:0 .2:16 .4:-70! .48:-66 .8:0", "0:0 .2:0 .3:-34 .42:0! .52:0 .66:-12 .8:0")
            .Turn("body", "0:0 .2:12 .34:-16 .46:-20 .8:0").Move("foot_L", "0:0 .2:0 .4:-70 .5:-66 .8:0", "0:0 .22:0 .3:-30 .42:0 .52:0 .66:-10 .8:0")
            .Move("foot_R", "0:0 .2:0 .4:-70 .5:-66 .8:0", "0:0 .22:0 .3:-24 .42:0 .52:0 .66:-10 .8:0")
            .Show("face", (0, ""), (.15f, "bite"), (.62f, "")).When(.22f, "AttackStart").When(.42f, "AttackPoint"),
        new Motion("Hit", .5f).Squash("body", "0:1 .05:.86! .18:1.1 .32:.96 .5:1").Move("body", "0:0 .06:22! .3:8 .5:0").Turn("body", "0:0 .06:16! .28:-5 .5:0")
            .Show("face", (0, "hurt"), (.4f, "")),
    ];
}
