namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>It has a face for every occasion. Whose face is behind them, nobody is to know.</summary>
internal static class HarvestMask
{
    private static readonly Tone
        Straw = Tone.Of("e0a040", .6f), Cloth = Tone.Of("6a3a80"), Glove = Tone.Of("d9713f"), Band = Tone.Of("d8414f"),
        Moon = new(SKColors.White, Hue.Hex("fff0a8"), Hue.Hex("d99a5a")), Mouse = Tone.Of("b98a80"), Pink = Tone.Of("ffb0ac"),
        Leaf = Tone.Of("4fa562");
    private static readonly Tone
        Day = Tone.Of("ffe6b0", .7f, .8f), Night = Tone.Of("8c74d6"), Rage = Tone.Of("ee4b36"), Grief = Tone.Of("5fa6e6"),
        Joy = Tone.Of("ffa03c", .6f);

    private const string Wood = "-66,-56 -46,-80 0,-89 46,-80 66,-56 72,-12 58,40 30,74 0,88 -30,74 -58,40 -72,-12";

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("crown", 0, 2.6f, .2f, .07f)
        .Follows("glove_L", 225, 2.4f, .24f, .3f)
        .Follows("glove_R", 135, 2.2f, .2f, .6f)
        .Follows("band", 150, 2, .2f, .8f)
        .Does(Moves().Clearing("beam"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 0, -4, () =>
        {
            f.Hinge("arm_R", 40, -122, () =>
            {
                f.Hinge("glove_R", 104, -104, () => f.At(108, -92, 150, () => Hand(f, 1), -1, 1));
                f.Limb("30,-124,30 70,-122,28 106,-102,26", Cloth, 7, c => c.Grain(Cloth, "84,-130 80,-108", "98,-124 90,-102"));
            });
            f.Turn("crown", 0, -170, () =>
            {
                foreach (var (turn, length) in ((float, float)[])
                    [(-104, 66), (104, 66), (-84, 76), (84, 76), (-64, 84), (64, 84), (-44, 92), (44, 92), (-24, 100), (24, 100), (0, 106)])
                {
                    Orchard.Ear(f, 0, 0, turn, length, 1.2f);
                }

                foreach (var (x, y, tone) in ((float, float, Tone)[])
                    [(-62, -88, Band), (58, -92, Grief), (-88, -38, Grief), (88, -42, Band)])
                {
                    Orchard.Flower(f, x, y, 15, tone, 6);
                }
            });
            f.Part(
                "-40,-170 40,-170 30,-112 54,-62 86,-10 98,1! 80,-10! 64,3! 48,-9! 32,4! 16,-8! 0,4! -16,-8! -32,4! -48,-9! -64,3! "
                    + "-80,-10! -98,1! -86,-10 -54,-62 -30,-112",
                Straw, 13, c =>
                {
                    for (var i = -6; i < 7; i++)
                    {
                        c.Stroke($"{i * 3.6f},-108 {i * 7.4f},-60 {i * 13.4f},-8", (i % 2 == 0 ? Straw.Shade : Straw.Light).Fade(.75f), 3);
                    }
                });
            f.Turn("band", 22, -108, () => f.Part("-4,-6 14,4 30,30 34,48! 24,44 18,54! 8,30 -6,8", Band, 4));
            f.Part("-34,-118 0,-112 34,-118! 36,-100 0,-93 -36,-100!", Band, 4);

            f.Hinge("arm_L", -40, -122, () =>
            {
                f.Limb("-30,-124,30 -70,-122,28 -106,-102,26", Cloth, 7, c => c.Grain(Cloth, "-84,-130 -80,-108", "-98,-124 -90,-102"));
                f.Hinge("glove_L", -104, -102, () =>
                {
                    f.Turn("sickle", -114, -88, -10, () =>
                    {
                        f.Limb("1,34,9 0,0,9 0,-34,8", Creature.Bark, 3);
                        f.Part(Shape.Circle(-30, -68, 46).Without(Shape.Circle(-46, -54, 42)), Moon, 7);
                        f.Part("-8,-34 8,-36 8,-26 -8,-24", Creature.Brass, 2);
                        f.Shine(-20, -78, 76, Hue.Sap, .5f);
                    });
                    f.At(-114, -88, 0, () => Hand(f, 0));
                });
            });

            // Holds everything together, and would rather be somewhere else.
            f.Turn("mouse", 2, -164, () => f.At(0, 0, 0, () => Driver(f), 1.36f, 1.36f));
            f.Turn("mask", 0, -178, () => f.Either(
                "eyes", new(-80, -96, 80, 96),
                (string.Empty, () => f.Part(Wood, Day, 5, c =>
                {
                    Carve(c, Day, Leaf, 166, 158);
                    Holes(c, Day, -12, -4);
                    c.Spot("-20,50! -4,56 22,47! 14,63 -4,67 -16,61", Hue.Line);
                })),
                ("/blink", () => f.Part(Wood, Night, 5, c =>
                {
                    Carve(c, Night, Moon, 172, 162);
                    c.Stroke("-46,-10 -30,3 -14,-8", Hue.Line, 6);
                    c.Stroke("46,-10 30,3 14,-8", Hue.Line, 6);
                    c.Dot(0, 58, 7, 8, Hue.Line);
                })),
                ("/hurt", () => f.Part(Wood, Grief, 5, c =>
                {
                    Carve(c, Grief, Moon, 148, 142);
                    Holes(c, Grief, -20, -7);
                    c.Spot("-22,68! -14,54 0,50 14,54 22,68! 0,63", Hue.Line);
                    c.Spot("-40,14! -47,28 -40,36 -33,28", SKColors.White);
                    c.Spot("42,18! 35,32 42,40 49,32", SKColors.White);
                })),
                ("/fierce", () => f.Part(Wood, Rage, 5, c =>
                {
                    Carve(c, Rage, Day, 206, 196);
                    Holes(c, Rage, -7, 10, Hue.Ember);
                    c.Spot("-34,46! -14,52 14,52 34,46! 26,70 0,78 -26,70", Hue.Line);
                    c.Spot("-26,49! -14,52! -19,62!", Hue.Parchment);
                    c.Spot("26,49! 14,52! 19,62!", Hue.Parchment);
                })),
                ("/glad", () => f.Part(Wood, Joy, 5, c =>
                {
                    Carve(c, Joy, Leaf, 186, 204);
                    c.Stroke("-48,-2 -31,-20 -14,-4", Hue.Line, 7);
                    c.Stroke("48,-2 31,-20 14,-4", Hue.Line, 7);
                    c.Spot("-32,44! 0,50 32,44! 24,68 0,77 -24,68", Hue.Line);
                    c.Dot(0, 71, 15, 6, Band.Base);
                }))));
        });
        f.Hinge(
            "moon", -150, -120, () => f.Either("beam", new(-330, -220, -90, -10), (string.Empty, () => { }), ("/out", () => f.Mark(Beam))));
        f.Point("HUD", 0, -345);
        f.Point("HealBorn", 0, -130);
        return f;
    }

    private static void Hand(Figure f, int open)
    {
        f.Part("-16,-10 -18,6 -10,19 8,20 18,8 16,-10 0,-17", Glove, 6);
        if (open == 0)
        {
            foreach (var y in (float[])[-9, 0, 9])
            {
                f.Part(Shape.Oval(-7, y, 12, 5.6f), Glove, 3);
            }

            return;
        }

        foreach (var (x, y) in ((float, float)[])[(-16, -24), (-2, -29), (12, -25), (26, -8)])
        {
            f.Limb($"{x * .5f},{y * .3f},13 {x},{y},11", Glove, 3);
        }
    }

    /// <summary>What the carver gave to all of them: a nose, and leaves for brows and beard. They say the rest.</summary>
    private static void Carve(SKCanvas c, Tone wood, Tone leaf, float brow, float beard)
    {
        c.Grain(wood, "-40,-70 -50,-48", "-22,-80 -26,-62", "24,-80 28,-62", "42,-70 52,-48", "-62,8 -56,30", "62,8 56,30", "0,-86 0,-66");
        c.Dot(-50, 18, 12, 9, Hue.Hex("ff6a5a").Fade(.5f), 3);
        c.Dot(50, 18, 12, 9, Hue.Hex("ff6a5a").Fade(.5f), 3);
        Brows(c, leaf, brow);
        Frond(c, leaf, -2, 34, beard, 1);
        Frond(c, leaf, 2, 34, 180 - beard, 1);
        c.Dot(0, 22, 16, 14, Hue.Line);
        c.Dot(0, 22, 13, 11.4f, wood.Base.Mix(Hue.Hex("e8604a"), .45f));
        c.Dot(-4, 17, 4.4f, 3.4f, SKColors.White.Fade(.6f), 1);
    }

    private static void Brows(SKCanvas c, Tone leaf, float turn)
    {
        Frond(c, leaf, -9, turn > 190 ? -22 : -44, turn, 1);
        Frond(c, leaf, 9, turn > 190 ? -22 : -44, 180 - turn, 1);
    }

    private static void Frond(SKCanvas c, Tone leaf, float x, float y, float turn, float size) => c.At(x, y, size, () =>
    {
        using var shape = Shape.Cut("0,0 10,-8 22,-10! 26,-8 38,-8! 42,-5 54,0! 42,6 36,9! 26,8 18,10! 8,6");
        c.Stroke(shape, Hue.Line, 5);
        c.Fill(shape, leaf.Base);
        c.Stroke("4,0 44,0", leaf.Shade, 2.6f);
    }, turn);

    /// <summary>Two holes, and the lantern that somebody carries behind them.</summary>
    private static void Holes(SKCanvas c, Tone wood, float lid, float inner, SKColor? fire = null)
    {
        foreach (var x in (float[])[-30, 30])
        {
            using var hole = Shape.Oval(x, -4, 17, 20);
            c.Fill(hole, Hue.Line);
            c.Inside(hole, () =>
            {
                c.Dot(x - 3, 0, 11, 13, fire ?? Hue.Amber, 1);
                c.Dot(x - 3, 3, 7, 8, Hue.Sap, 2);
                c.Dot(x - 4, 0, 5, 7, Hue.Hex("4a1c3a"));
                c.Dot(x - 7, -5, 3.4f, 3.8f, SKColors.White);
                var slope = x < 0 ? inner : -inner;
                c.Spot($"{x - 20},-40! {x + 20},-40! {x + 20},{lid + slope}! {x - 20},{lid - slope}!", wood.Base.Mix(wood.Shade, .35f));
                c.Stroke($"{x - 20},{lid - slope} {x + 20},{lid + slope}", Hue.Line, 4.4f);
            });
            c.Stroke(hole, Hue.Line, 3.4f);
        }
    }

    private static void Driver(Figure f)
    {
        f.Part("-13,6 -15,-12 -8,-24 8,-24 15,-12 13,6", Mouse, 4, c => c.Dot(0, -4, 8, 10, Hue.Hex("f6dcc8"), 1));
        f.Turn("flag", 14, -14, () =>
        {
            f.Limb("0,2,4 10,-20,3 16,-48,3", Creature.Bark, 1);
            f.Part(
                "15,-52! 28,-57 42,-51 56,-55! 53,-34 40,-30 26,-35 12,-31!", Tone.Of("fff8ee", .6f), 3,
                c => c.Stroke("24,-46 36,-41 46,-45", Hue.Heather.Fade(.4f), 2));
        });
        f.Limb("8,-16,7 15,-14,6", Mouse, 2);
        f.Limb("-8,-16,7 -14,-8,6", Mouse, 2);
        f.Part(Shape.Circle(-14, -46, 11), Mouse, 3, c => c.Dot(-13, -45, 6.4f, Pink.Base));
        f.Part(Shape.Circle(14, -47, 11), Mouse, 3, c => c.Dot(14, -46, 6.4f, Pink.Base));
        f.Part("-20,-30 -14,-42 0,-46 14,-42 19,-30 12,-20 -2,-17 -14,-20", Mouse, 5);
        f.Mark(c =>
        {
            foreach (var x in (float[])[-9, 7])
            {
                c.Dot(x, -32, 4, 5, Hue.Line);
                c.Dot(x - 1.2f, -34, 1.6f, 1.8f, SKColors.White);
            }

            c.Dot(-2, -24, 3.4f, 2.6f, Hue.Hex("ff7f8a"));
            c.Stroke("-9,-25 -22,-28", Hue.Line, 1.4f);
            c.Stroke("-9,-23 -21,-21", Hue.Line, 1.4f);
            c.Stroke("5,-25 18,-28", Hue.Line, 1.4f);
            c.Stroke("5,-23 17,-21", Hue.Line, 1.4f);
            c.Stroke("-13,-40 -7,-42", Mouse.Shade, 2);
            c.Stroke("5,-42 11,-40", Mouse.Shade, 2);
        });
    }

    private static void Beam(SKCanvas c)
    {
        using var arc = Shape.Circle(-170, -112, 92).Without(Shape.Circle(-126, -112, 92));
        c.Glow(-240, -112, 90, Hue.Sap, .5f);
        c.Stroke(arc, Hue.Line, 7);
        c.Fill(arc, Hue.Hex("ffd96a"));
        c.Soft(Shape.Circle(-172, -112, 86).Without(Shape.Circle(-138, -112, 90)), SKColors.White, 1.5f);
    }

    /// <summary>Turns a mask around; the next one is on its other side.</summary>
    private static Motion Wear(this Motion motion, params (float Time, string Face)[] faces)
    {
        var turns = string.Join(' ', faces.Where(face => face.Time > 0)
            .Select(face => FormattableString.Invariant($"{face.Time - .09f:0.000}:1 {face.Time:0.000}:.03 {face.Time + .09f:0.000}:1")));
        return motion.Size("mask", turns.Length == 0 ? "0:1" : "0:1 " + turns).Show("eyes", [.. faces]);
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // The day face, then the night face. In between, somebody looks whether you are still there.
        new Motion("Idle", 5, true)
            .Turn("body", "0:-2 1.25:2 2.5:-2 3.75:2")
            .Squash("body", "0:1 1.25:.985 2.5:1 3.75:.985")
            .Turn("mask", "0:-3 1.3:3 2.5:-4 3.8:3")
            .Turn("arm_L", "0:0 1.3:6 2.6:-3 3.9:5")
            .Turn("arm_R", "0:0 1.2:-8 2.5:5 3.8:-6")
            .Turn("sickle", "0:0 2.5:6")
            .Move("mouse", "0:0 1:0 1.2:-24 2:-24 2.2:0", "0:0 1:-20 1.3:-92! 1.4:-86 1.85:-88 2.05:-10 2.4:0")
            .Grow("flag", "0:0")
            .Wear((0, ""), (2.9f, "blink"), (4.4f, "")),
        new Motion("Run", .8f, true)
            .Turn("body", "0:-9 .2:3 .4:-9 .6:3")
            .Move("body", null, "0:0 .2:-16 .4:0! .6:-16")
            .Squash("body", "0:.95 .2:1.05 .4:.95 .6:1.05")
            .Turn("mask", "0:6 .2:-6 .4:6 .6:-6")
            .Turn("arm_L", "0:10 .2:-10 .4:10 .6:-10")
            .Turn("arm_R", "0:-20 .2:10 .4:-20 .6:10")
            .Grow("flag", "0:0")
            .When(.38f, "Footstep")
            .When(.78f, "Footstep"),
        // The red one is for visitors.
        new Motion("Attack", 1.4f)
            .Turn("arm_L", "0:0 .2:-8 .5:112 .58:120 .72:-26! .9:-18 1.4:0")
            .Turn("sickle", "0:0 .5:40 .58:44 .72:-42! .9:-34 1.4:0")
            .Turn("body", "0:0 .2:-2 .5:11 .58:12 .72:-15! .9:-11 1.4:0")
            .Move("body", "0:0 .5:16 .72:-46! .95:-40 1.4:0", "0:0 .5:0 .64:-16 .72:0! 1.1:0 1.24:-8 1.4:0")
            .Turn("arm_R", "0:0 .5:-30 .72:40! 1:30 1.4:0")
            .Turn("mask", "0:0 .5:10 .72:-12! 1:-8 1.4:0")
            .Show("beam", (0, ""), (.7f, "out"), (.96f, ""))
            .Move("moon", "0:-10 .7:-10 .96:-120")
            .Grow("moon", "0:.7 .7:.7 .96:1.1")
            .Grow("flag", "0:0")
            .Wear((0, ""), (.26f, "fierce"), (1.16f, ""))
            .When(.54f, "AttackStart")
            .When(.72f, "AttackPoint"),
        new Motion("Casting", 1.2f, true)
            .Turn("arm_L", "0:70 .6:78")
            .Turn("arm_R", "0:-70 .6:-78")
            .Turn("sickle", "0:20 .6:26")
            .Turn("crown", "0:-6 .6:6")
            .Grow("flag", "0:0")
            .Show("eyes", (0, "blink")),
        // All of them at once, faster and faster, until one wins.
        new Motion("Skill_01", 1.9f)
            .Size("body", "0:1 .2:1 .36:-1 .5:1 .62:-1 .72:1 .82:-1 .92:1! 1.9:1")
            .Move("body", "0:0 .2:10 .9:-60! 1.3:-52 1.9:0", "0:0 .2:6 .5:-30 .8:-44 .94:0! 1.9:0")
            .Turn("arm_L", "0:0 .3:40 .8:50 .94:-24! 1.3:-18 1.9:0")
            .Turn("arm_R", "0:0 .3:-40 .8:-50 .94:24! 1.3:18 1.9:0")
            .Turn("sickle", "0:0 .3:-50 .94:-40! 1.4:-20 1.9:0")
            .Squash("crown", "0:1 .8:1.15 .96:.8! 1.2:1")
            .Show("beam", (0, ""), (.92f, "out"), (1.24f, ""))
            .Move("moon", "0:0 .92:0 1.24:-130")
            .Grow("moon", "0:.9 .92:.9 1.24:1.5")
            .Grow("flag", "0:0")
            .Show(
                "eyes", (0, ""), (.28f, "hurt"), (.43f, "blink"), (.56f, "glad"), (.67f, ""), (.77f, "hurt"), (.87f, "fierce"), (1.6f, ""))
            .When(.5f, "AttackStart")
            .When(.94f, "AttackPoint"),
        new Motion("Hit", .6f)
            .Turn("body", "0:0 .06:7! .3:-3 .6:0")
            .Move("body", "0:0 .06:14! .3:-3 .6:0")
            .Turn("mask", "0:0 .06:18! .26:-8 .6:0")
            .Move("mask", null, "0:0 .08:16! .3:-4 .6:0")
            .Turn("arm_R", "0:0 .1:-40! .6:0")
            .Move("mouse", null, "0:0 .08:-60! .34:0")
            .Grow("flag", "0:0")
            .Show("eyes", (0, "hurt"), (.46f, "")),
        // The mask comes off. There is a pause. Then somebody finds the flag.
        new Motion("Die", 2.6f)
            .Turn("body", "0:0 .1:8! .4:-4 .7:0")
            .Turn("mask", "0:0 .1:16! .4:-12 .8:9! .95:4 1.1:8")
            .Move("mask", "0:0 .4:0 .8:-14", "0:0 .4:-10 .8:88! .92:80 1.02:88")
            .Turn("arm_L", "0:0 .1:30 .8:-52! 1:-44")
            .Turn("arm_R", "0:0 .1:-30 .8:52! 1:44")
            .Turn("sickle", "0:0 .8:-40! 1:-30")
            .Squash("crown", "0:1 .8:.86! 1:.92")
            .Turn("mouse", "0:0 .9:0 1.1:-12 1.3:12 1.5:0")
            .Move("mouse", null, "0:0 .8:-16 1.6:-16 1.75:-30 1.9:-16")
            .Grow("flag", "0:0 1.6:0 1.78:1.25 1.9:1")
            .Turn("flag", "0:0 1.8:20 2.05:-16 2.3:20 2.5:0")
            .Show("eyes", (0, "hurt"), (.8f, "blink")),
        new Motion("Win", 1.8f)
            .Turn("body", "0:0 .3:-8 .6:8 .9:-8 1.2:8 1.8:0")
            .Move("body", null, "0:0 .15:-14 .3:0! .45:-14 .6:0! .75:-14 .9:0! 1.05:-14 1.2:0! 1.8:0")
            .Turn("arm_L", "0:0 .3:70 .6:50 .9:74 1.2:50 1.8:0")
            .Turn("arm_R", "0:0 .3:-50 .6:-74 .9:-50 1.2:-70 1.8:0")
            .Turn("mask", "0:0 .3:8 .6:-8 .9:8 1.2:-8 1.8:0")
            .Grow("flag", "0:0").Wear((0, ""), (.2f, "glad"), (1.55f, "")),
        Habits.Appear().Grow("flag", "0:0"),
        Habits.Disappear().Grow("flag", "0:0"),
    ];
}
