namespace Velmora.Art;

using SkiaSharp;

/// <summary>A reed that never learned to whisper, only to dance. A dragonfly keeps its place.</summary>
internal static class ReedDancer
{
    private static readonly Tone
        Stem = Tone.Of("3f9a92"), Leaf = Tone.Of("2f7f86"), Velvet = Tone.Of("8c4a41"), Mask = Tone.Of("f6e4c4", .6f),
        Plume = Tone.Of("f08d9c", .5f), Glass = Tone.Of("c8f1ff", .8f, .5f);

    private static readonly (float Turn, float Size)[] Skirt = [(-84, 1), (86, 1.02f), (-56, .94f), (58, .96f), (-20, .78f), (21, .78f)];

    public static Rig Create(string name)
    {
        var rig = new Rig(Draw(name)).Stands("leg_L", "foot_L", "sole_L")
            .Follows("hand_L", -60, 1.8f, .2f, .8f)
            .Follows("hand_R", 40, 1.7f, .2f, .8f)
            .Follows("ribbon", 120, 1.4f, .18f, 1.1f)
            .Follows("spike", 0, 2.6f, .16f, 1);
        for (var i = 0; i < Skirt.Length; i++)
        {
            rig.Follows($"plume_{i}", 180 + Skirt[i].Turn, 2.2f + (i * .1f), .2f, .8f);
        }

        return rig.Does(Moves());
    }

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", 0, 0);
        f.Hinge("body", 0, -86, () =>
        {
            f.Hinge("arm_R", 4, -117, () =>
            {
                f.Hinge("hand_R", 31, -134, () => f.Limb("29,-133,8 45,-150,6 48,-174,0.9", Leaf, 3));
                f.Limb("4,-115,5 17,-122,7 33,-135,8", Leaf, 3);
            });
            f.Hinge("leg_R", 3, -84, () =>
            {
                f.Hinge("shin_R", 36, -91, () =>
                {
                    f.Limb("36,-91,7 52,-98,5 67,-108,5", Stem, 3);
                    f.Part("60,-111 69,-117 86,-122! 79,-108 67,-100", Plume, 3);
                });
                f.Limb("3,-84,10 21,-87,8 37,-91,7", Stem, 3);
            });
            f.Hinge("leg_L", 0, -84, () =>
            {
                f.Limb("0,-84,10 -3,-50,7 0,-12,5", Stem, 3);
                f.Part("-5,-21 -5,-9 0,1.7! 5,-9 5,-21", Plume, 3);
                f.Point("sole_L", 0, 0);
            });
            f.Limb("0,-84,15 -0.9,-100,10 -3,-120,9", Stem, 4);
            for (var i = 0; i < Skirt.Length; i++)
            {
                var (turn, size) = Skirt[i];
                f.Turn($"plume_{i}", turn * -.06f, -96, turn, () => f.At(0, 0, 0, () => f.Part(
                    "-5,-3 -11,12 -14,31! -10,33 -10,45! -5,43 0,55! 5,43 10,45! 10,33 14,31! 11,12 5,-3", Plume, 6,
                    c => c.Grain(Plume, "0,3 0,43", "-4,7 -6,31", "4,7 6,31")),
                    size, size));
            }

            f.Part("-10,-100 0,-96 10,-100 9,-107 0,-104 -10,-107", Creature.Brass, 2);
            f.Turn("head", -4, -120, -7, () =>
            {
                f.Turn("ribbon", 10, -9, () => f.Limb("0,0,7 17,1.7,9 34,14,7 53,12,0.9", Leaf, 3));
                f.Turn("spike", 0, -55, () =>
                {
                    f.Limb("0,3,5 0.9,-9,3 0,-17,2.6", Stem, 2);
                    f.Turn("fly", 0, -17, -14, () => f.At(0, 0, 0, () =>
                    {
                        f.Turn("wing_2", 2, -4, () => f.Part("-3,1.7 1.7,-16 14,-34 22,-38 24,-29 14,-10 5,1.7", Glass, 2));
                        f.Limb("-7,-2.6,10 5,-2.6,6 17,1.7,4 38,10,3", Tone.Of("3d7fe0"), 2);
                        f.Part(Shape.Oval(-10, -3.4f, 6, 6), Tone.Of("3d7fe0"), 2, c => c.Dot(-12, -4.3f, 2.6f, 3.1f, Hue.Sap));
                        f.Turn("wing_1", 3, -4, () => f.Part(
                            "-3,1.7 9,-10 28,-22 38,-22 38,-15 24,-5 7,2.6", Glass, 2,
                            c => c.Stroke("1.7,0 34,-19", Hue.Deep.Fade(.5f), 1.6f)));
                    }, .8f, .8f));
                });
                f.Part("-16,0 -19,-19 -17,-43 -10,-57 0,-60 10,-57 17,-43 19,-19 16,0 0,7", Velvet, 8, c =>
                    c.Grain(Velvet, "-9,-53 -11,-40", "1.7,-57 1.7,-41", "11,-52 13,-36", "15,-29 16,-12"));
                f.Part("-22,-9 -22,-24 -13,-34 -4,-29 5,-34 12,-24 10,-7 -2.6,7 -14,3", Mask, 5);
                f.At(0, 0, 0, () => Face(f), .92f, .92f);
            });
            f.Hinge("arm_L", -6, -117, () =>
            {
                f.Hinge("hand_L", -36, -122, () => f.Limb("-34,-122,8 -53,-131,6 -72,-150,0.9", Leaf, 3));
                f.Limb("-6,-115,5 -21,-115,7 -37,-123,8", Leaf, 3);
            });
        });
        f.Point("HUD", 0, -225);
        f.Point("HealBorn", 0, -90);
        return f;
    }

    /// <summary>Looks at its own fingertips, never at its feet.</summary>
    private static void Face(Figure f) => f.Either(
        "eyes", new(-32, -42, 20, 12),
        (string.Empty, () => Look(f, false)),
        ("/blink", () => f.Mark(c =>
        {
            Lash(c, "-23,-17 -16,-12 -9,-16", -1);
            Lash(c, "-1,-16 5,-12 11,-17", 1);
            c.Stroke("-9,-2 -6,0 -3,-2", Velvet.Base, 2.4f);
        })),
        ("/hurt", () => f.Mark(c =>
        {
            c.Stroke("-23,-23 -11,-16! -23,-10", Hue.Line, 3.4f);
            c.Stroke("11,-23 0,-16! 11,-10", Hue.Line, 3.4f);
            c.Dot(-6, -1, 3, 3.4f, Hue.Line);
        })),
        ("/fierce", () => Look(f, true)));

    private static void Look(Figure f, bool fierce) => f.Mark(c =>
    {
        foreach (var (x, way) in ((float, int)[])[(-16, -1), (4, 1)])
        {
            c.Dot(x, -16, 6.6f, 9, Hue.Line);
            c.Dot(x - .4f, -12, 4.4f, 4.4f, fierce ? Hue.Ember : Hue.Hex("39b8b0"), 1);
            c.Dot(x - 2.4f, -19.5f, 2.3f, 2.8f, SKColors.White);
            c.Stroke($"{x + way * 5},-21 {x + way * 10},-25", Hue.Line, 2.6f);
            if (fierce)
            {
                c.Stroke($"{x + way * 8},-31 {x - way * 6},-24", Hue.Line, 3.8f);
            }
            else
            {
                // Brows that rise towards the middle: it is a sad dance.
                c.Stroke($"{x + way * 6},-29 {x},-32 {x - way * 4},-34", Velvet.Shade, 2.4f);
            }
        }

        c.Stroke("-9,-2 -6,-.5 -3,-2", Velvet.Base, 2.6f);
        c.Dot(-20, -5, 3.6f, 2.4f, Hue.Hex("ff6f80").Fade(.6f), 1);
        c.Dot(9, -5, 3, 2.4f, Hue.Hex("ff6f80").Fade(.6f), 1);
    });

    private static void Lash(SKCanvas c, Points line, int way)
    {
        c.Stroke(line, Hue.Line, 3);
        var x = way < 0 ? -22 : 10;
        c.Stroke($"{x},-16 {x + way * 4},-13", Hue.Line, 2.2f);
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // On one toe, with all the time in the world.
        new Motion("Idle", 3.2f, true)
            .Move("body", "0:-3 1.6:4", "0:0 .8:-3 1.6:0 2.4:-3")
            .Turn("body", "0:-4 1.6:5")
            .Turn("head", "0:3 1.7:-5")
            .Turn("leg_R", "0:4 1.2:-10 2.2:6")
            .Turn("arm_L", "0:0 1.2:14 2.4:-8")
            .Turn("arm_R", "0:6 1.4:-14 2.5:8")
            .Size("wing_1", "0:1 .05:.4 .1:1 .15:.4 .2:1 1.7:1 1.75:.4 1.8:1 1.85:.4 1.9:1")
            .Size("wing_2", "0:1 .05:.4 .1:1 .15:.4 .2:1 1.7:1 1.75:.4 1.8:1 1.85:.4 1.9:1")
            .Show("eyes", (0, ""), (1.9f, "blink"), (2.3f, "")),
        // From leap to leap.
        new Motion("Run", .8f, true) { Stands = false }
            .Move("body", null, "0:4 .1:2 .36:-46 .66:0! .72:6")
            .Turn("body", "0:-4 .2:-12 .5:2")
            .Turn("leg_L", "0:0 .12:10 .34:74 .52:50 .66:0")
            .Turn("leg_R", "0:40 .12:16 .34:2 .56:20")
            .Turn("arm_L", "0:-30 .34:10")
            .Turn("arm_R", "0:30 .34:-4")
            .When(.66f, "Footstep"),
        // Gathers itself, turns once, twice, and has a foot free.
        new Motion("Attack", 1.05f) { Stands = false }
            .Size("body", "0:1 .2:1 .27:0 .33:-1 .39:0 .45:1 .5:0 .54:-1 .58:0 .62:1 1.05:1", "0:1 .18:.88 .3:1.06 .62:1.04 1.05:1")
            .Move("body", "0:0 .2:14 .6:-44! .74:-40 1.05:0", "0:0 .18:8 .3:-5 .6:-4 .8:0")
            .Turn("body", "0:0 .2:0 .56:0 .62:16! .76:12 1.05:0")
            .Turn("leg_R", "0:0 .2:70 .52:74 .62:206! .72:196 .86:90 1.05:0")
            .Turn("shin_R", "0:0 .2:104 .52:110 .62:-4! .76:8 .86:40 1.05:0")
            .Turn("arm_L", "0:0 .2:-70 .54:-60 .64:20 1.05:0")
            .Turn("arm_R", "0:0 .2:60 .54:50 .64:-20 1.05:0")
            .Turn("plume_0", "0:0 .24:0 .4:-18 .6:-20 .9:0")
            .Turn("plume_1", "0:0 .24:0 .4:18 .6:20 .9:0")
            .Turn("plume_2", "0:0 .24:0 .4:-30 .6:-32 .9:0")
            .Turn("plume_3", "0:0 .24:0 .4:30 .6:32 .9:0")
            .Show("eyes", (0, "blink"), (.5f, "fierce"), (.86f, ""))
            .When(.24f, "AttackStart")
            .When(.62f, "AttackPoint"),
        new Motion("Casting", 1, true) { Stands = false }
            .Size("body", "0:1 .25:0 .5:-1 .75:0")
            .Turn("arm_L", "0:56")
            .Turn("arm_R", "0:-20")
            .Turn("leg_R", "0:70")
            .Turn("shin_R", "0:104")
            .Turn("plume_0", "0:-16")
            .Turn("plume_1", "0:16")
            .Turn("plume_2", "0:-26")
            .Turn("plume_3", "0:26")
            .Show("eyes", (0, "blink")),
        Habits.Hit()
            .Turn("head", "0:0 .06:22! .24:-10 .5:0")
            .Turn("leg_R", "0:0 .08:54 .3:20 .5:0")
            .Turn("arm_L", "0:0 .08:50 .5:0")
            .Turn("arm_R", "0:0 .08:40 .5:0"),
        // The dying reed: every dancer has practised it.
        new Motion("Die", 1.9f) { Stands = false }
            .Turn("body", "0:0 .12:14! .5:-8 1.2:-62 1.5:-84! 1.6:-80 1.7:-83")
            .Move("body", "0:0 .12:12! .5:4 1.5:-20", "0:0 .5:-4 1.1:26 1.5:44! 1.6:41 1.7:44")
            .Turn("leg_L", "0:0 .5:0 1.2:40 1.5:78")
            .Turn("leg_R", "0:0 .3:-16 .7:10 1.5:72")
            .Turn("shin_R", "0:0 .9:20 1.5:30")
            .Turn("arm_L", "0:0 .5:70 1:30 1.5:-20")
            .Turn("arm_R", "0:0 .5:-30 1.1:20 1.5:60")
            .Turn("head", "0:0 .12:18! .6:24 1.5:-8 1.7:0")
            .Show("eyes", (0, "hurt"), (.5f, "blink")),
        // A curtsy, and one turn for the gallery.
        new Motion("Win", 1.6f) { Stands = false }
            .Size("body", "0:1 .1:1 .22:0 .32:-1 .42:0 .54:1 1.6:1")
            .Turn("body", "0:0 .54:0 .9:-20 1.2:-20 1.6:0")
            .Move("body", null, "0:0 .3:-20 .54:0! .9:0 1.6:0")
            .Turn("leg_L", "0:0 .54:0 .9:20 1.2:20 1.6:0")
            .Turn("head", "0:0 .9:-16 1.2:-16 1.6:0")
            .Turn("arm_L", "0:0 .3:-10 .6:-10 .9:-46 1.2:-46 1.6:0")
            .Turn("arm_R", "0:0 .3:-20 .9:56 1.2:56 1.6:0")
            .Turn("leg_R", "0:0 .3:60 .54:40 .9:0 1.6:0")
            .Turn("shin_R", "0:0 .3:90 .6:40 .9:0 1.6:0")
            .Show("eyes", (0, ""), (.8f, "blink"), (1.3f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
