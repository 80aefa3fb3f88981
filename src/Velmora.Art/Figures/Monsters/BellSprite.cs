namespace Velmora.Art;

using SkiaSharp;

/// <summary>A bluebell that grew its own crook to hang from. It rings for everyone who passes.</summary>
internal static class BellSprite
{
    private static readonly Tone
        Bell = Tone.Of("6f66e0", .5f), Stem = Tone.Of("4f9a6e"), Leaf = Tone.Of("3b8270"), Bulb = Tone.Of("f3d9c4", .6f),
        Gold = Tone.Of("ffbf4a", .85f, .5f);

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("stem_2", 0, 6, .5f, .01f)
        .Follows("hook", -30, 5, .45f, .01f)
        .Follows("bell", 180, 4, .34f, .03f)
        .Follows("clapper", 180, 2.6f, .14f, .1f)
        .Follows("leaf_L", 60, 2.4f, .2f, 1)
        .Follows("leaf_R", 60, 2.2f, .2f, 1)
        .Does(Moves().Clearing("sound"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 18, 0, () =>
        {
            f.Turn("stem", 18, -36, () =>
            {
                f.Turn(
                    "leaf_R", 6, -12,
                    () => f.Part("0,4 14,-18 40,-32 66,-30! 54,-10 28,6", Leaf, 5, c => c.Stroke("4,0 30,-16 60,-28", Stem.Light, 2)));
                f.Turn("stem_2", 14, -58, () =>
                {
                    f.Turn("hook", -6, -66, () =>
                    {
                        f.Turn("bell", -48, 0, () => Ringer(f));
                        f.Limb("1,4,9 -8,-18,9 -28,-26,8 -45,-16,7 -48,2,6", Stem, 3);
                    });
                    f.Limb("0,4,11 5,-32,10 -6,-68,9", Stem, 3);
                    f.Part("-9,-58 -7,-76! 1,-84! 4,-70 3,-58 -3,-54", Leaf, 2);
                });
                f.Limb("0,8,15 8,-26,12 14,-60,11", Stem, 3);
                f.Turn(
                    "leaf_L", 12, -46,
                    () => f.Part("-6,8 4,-10 22,-24 42,-26! 34,-8 16,8", Leaf, 4, c => c.Stroke("0,2 18,-12 36,-22", Stem.Light, 2)));
            });
            f.Part("-14,-4 -22,6! -8,1 0,7! 10,1 20,7! 30,1 44,7! 50,-4", Bulb, 2);
            f.Part("18,-48! 10,-36 -10,-26 -14,-10 0,1 18,3 36,1 50,-10 46,-26 26,-36", Bulb, 7, c =>
            {
                foreach (var x in (float[])[-14, 8, 28, 48])
                {
                    c.Stroke($"18,-46 {x},-22 {18 + (x - 18) * .6f},2", Hue.Hex("b46a9a").Fade(.6f), 2.4f);
                }
            });
        });
        f.Point("HUD", 0, -220);
        f.Point("HealBorn", 0, -80);
        return f;
    }

    private static void Ringer(Figure f)
    {
        f.Turn("clapper", 0, 66, () =>
        {
            f.Limb("0,0,5 0,30,5", Gold, 1.6f);
            f.Part(Shape.Oval(0, 38, 13, 13), Gold, 4, c => c.Dot(-4, 34, 4, 4, Hue.Cream, 1.4f));
            f.Shine(0, 38, 50, Hue.Amber, .5f);
        });
        f.Part(
            "-9,0 -29,12 -40,36 -42,58 -58,80! -38,78 -27,94! -11,82 0,97! 11,82 27,94! 38,78 58,80! 42,58 40,36 29,12 9,0", Bell, 10, c =>
            {
                c.Stroke("-12,4 -27,36 -27,88", Bell.Shade.Fade(.6f), 2.6f);
                c.Stroke("12,4 27,36 27,88", Bell.Shade.Fade(.6f), 2.6f);
                c.Stroke("-50,79 -38,73 -26,86 -11,75 0,88 11,75 26,86 38,73 50,79", Hue.Hex("c9c4ff").Fade(.8f), 3);
            });
        f.Part("-20,20! -17,5 -7,-5 7,-5 17,5 20,20! 9,11 0,24! -9,11", Stem, 4);
        f.Either(
            "eyes", new(-34, 26, 34, 78),
            (string.Empty, () => Face(f, false)),
            ("/blink", () => f.Mark(c =>
            {
                c.Stroke("-25,47 -18,52 -10,47", Hue.Line, 3.6f);
                c.Stroke("7,47 15,52 22,47", Hue.Line, 3.6f);
                Mouth(c, 2.6f);
            })),
            ("/hurt", () => f.Mark(c =>
            {
                c.Stroke("-25,40 -11,47! -25,54", Hue.Line, 4);
                c.Stroke("22,40 8,47! 22,54", Hue.Line, 4);
                Mouth(c, 4);
            })),
            ("/fierce", () => Face(f, true)));

        // What it says can be seen.
        f.Either(
            "sound", new(-140, -84, 140, 230), (string.Empty, () => { }),
            ("/near", () => Waves(f, [0, 180], [62, 78])), ("/far", () => Waves(f, [0, 180], [84, 104, 122])),
            ("/out", () => Waves(f, [90], [74, 92])), ("/away", () => Waves(f, [90], [104, 126, 148])));
    }

    private static void Face(Figure f, bool fierce) => f.Mark(c =>
    {
        foreach (var (x, way) in ((float, int)[])[(-18, -1), (14, 1)])
        {
            c.Dot(x, 46, 7.6f, 9.6f, Hue.Line);
            c.Dot(x, 50, 5, 4.6f, fierce ? Hue.Ember : Hue.Hex("7f8cff"), 1);
            c.Dot(x - 2.6f, 42, 2.8f, 3.2f, SKColors.White);
            c.Stroke(fierce ? $"{x + way * 9},31 {x - way * 6},38" : $"{x + way * 8},35 {x},31 {x - way * 4},29", Hue.Line, fierce ? 4 : 3);
        }

        Mouth(c, fierce ? 6 : 3);
    });

    private static void Mouth(SKCanvas c, float open)
    {
        c.Dot(-2, 61, 3.6f, open, Hue.Hex("3a1750"));
        c.Dot(-28, 57, 4.4f, 3, Hue.Hex("ff9fd0").Fade(.7f), 1);
        c.Dot(25, 57, 4.4f, 3, Hue.Hex("ff9fd0").Fade(.7f), 1);
    }

    private static void Waves(Figure f, float[] ways, float[] rings) => f.Mark(c =>
    {
        foreach (var way in ways)
        {
            c.At(0, 56, 1, () =>
            {
                foreach (var r in rings)
                {
                    using var line = Shape.Line($"{r * .8f},{r * -.56f} {r},0 {r * .8f},{r * .56f}");
                    c.Cord(line, Hue.Sap, 5, 10);
                }
            }, way);
        }
    });

    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 2.4f, true)
            .Turn("stem", "0:-2 1.2:3")
            .Turn("hook", "0:0 .6:5 1.8:-5")
            .Squash("body", "0:1 .6:.98 1.2:1.01 1.8:.98")
            .Turn("bell", "0:-5 1.2:5")
            .Show("eyes", (0, ""), (1.5f, "blink"), (1.64f, "")),
        // One root, no knees: the whole flower is the spring.
        new Motion("Run", .5f, true)
            .Move("body", null, "0:0 .06:0 .24:-34 .42:0!")
            .Squash("body", "0:.84 .16:1.1 .3:1.04 .44:.82")
            .Turn("body", "0:4 .16:-10 .4:2")
            .Turn("stem", "0:-12 .2:8 .42:-14")
            .When(.42f, "Footstep"),
        // Leans back as far as a stem goes, and rings.
        new Motion("Attack", .95f)
            .Turn("body", "0:0 .3:12 .46:-16! .6:-10 .95:0")
            .Move("body", "0:0 .3:14 .46:-40! .62:-34 .95:0", "0:0 .32:0 .4:-16 .46:0! .95:0")
            .Turn("stem", "0:0 .3:24 .46:-26! .6:-16 .95:0")
            .Turn("stem_2", "0:0 .3:18 .46:-16! .95:0")
            .Turn("bell", "0:0 .3:-74 .45:126! .6:92 .8:-8 .95:0")
            .Squash("bell", "0:1 .3:1.06 .46:.8! .54:1.14 .64:.95 .95:1")
            .Turn("clapper", "0:0 .3:34 .46:-40! .6:30 .8:0")
            .Show("sound", (0, ""), (.46f, "out"), (.54f, "away"), (.68f, ""))
            .Show("eyes", (0, ""), (.12f, "blink"), (.36f, "fierce"), (.8f, ""))
            .When(.32f, "AttackStart")
            .When(.46f, "AttackPoint"),
        new Motion("Casting", .8f, true)
            .Turn("bell", "0:-24 .4:24")
            .Turn("clapper", "0:30 .4:-30")
            .Turn("stem", "0:4 .4:-4")
            .Show("sound", (0, "near"), (.14f, ""), (.4f, "near"), (.54f, ""))
            .Show("eyes", (0, "blink")),
        Habits.Hit().Turn("stem", "0:0 .06:24! .24:-12 .5:0").Turn("bell", "0:0 .08:-40 .3:20 .5:0"),
        // Wilts from the top down, and the last note is a small one.
        new Motion("Die", 1.7f)
            .Turn("stem", "0:0 .1:18! .4:4 1:-56 1.2:-64! 1.3:-59 1.4:-62")
            .Turn("stem_2", "0:0 .1:12 .4:-14 .9:-30 1.2:-25")
            .Turn("hook", "0:0 .1:10 .6:10 1.2:85")
            .Turn("bell", "0:0 .4:20 .9:-20 1.2:-70! 1.35:-60 1.5:-65")
            .Grow("clapper", "0:1 .9:1 1.5:.5")
            .Turn("leaf_L", "0:0 1:40")
            .Turn("leaf_R", "0:0 1:40")
            .Squash("body", "0:1 .1:.9! .3:1.03 1:.94")
            .Show("sound", (0, ""), (1.2f, "near"), (1.3f, ""))
            .Show("eyes", (0, "hurt"), (1, "blink")),
        Habits.Win(90)
            .Turn("bell", "0:0 .14:-30 .28:34 .42:-34 .56:34 .72:-34 .88:26 1.1:0")
            .Show("sound", (0, ""), (.28f, "near"), (.36f, "far"), (.46f, ""), (.72f, "near"), (.8f, "far"), (.9f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
