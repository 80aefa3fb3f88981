namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>The sun's own piper, and his own bagpipe. He has played noon for so long that nobody asks for the evening any more.</summary>
internal static class NoonPiper
{
    private static readonly Tone
        Sun = Tone.Of("ffbb3e", .75f, .8f), Ray = Tone.Of("f08a2c", .6f), Bag = Tone.Of("7b4fb4"), Wood = Tone.Of("7a4338"),
        Sleeve = Tone.Of("d8433f"), Shoe = Tone.Of("2f8f8c");
    private static readonly Tone Glove = Tone.Of("f8e8cc", .6f), Cloud = Tone.Of("fff4e6", .5f, .6f), Brass = Creature.Brass;

    private static readonly Tone[] Notes = [Tone.Of("5fc3f0"), Tone.Of("ff8fa4"), Tone.Of("ffd45e")];

    /// <summary>The pipes on his back: where they stand in the bag, how they lean and how long they are.</summary>
    private static readonly (float X, float Y, float Turn, float Long)[] Pipes =
        [(104, -150, 50, .8f), (78, -178, 30, 1.02f), (44, -192, 10, 1.2f)];

    public static Rig Create(string name)
    {
        var rig = new Rig(Draw(name))
            .Stands("leg_L", "foot_L", "sole_L")
            .Stands("leg_R", "foot_R", "sole_R")
            .Stands("arm_L", "grip", "hand_L")
            .Follows("tassel", 180, 1.6f, .14f, 1);
        for (var i = 0; i < Pipes.Length; i++)
        {
            rig.Follows($"pipe_{i}", Pipes[i].Turn, 2.6f, .2f, .25f);
        }

        return rig.Does(Moves().Clearing("tune"));
    }

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -16, 0);
        f.Point("foot_R", 62, 0);
        f.Hinge("body", 24, -34, () =>
        {
            for (var i = 0; i < Pipes.Length; i++)
            {
                Pipe(f, i);
            }

            Leg("R", 54, 62);
            Leg("L", -4, -16);
            OnHead(f, () => Horn(f, () => f.Point("grip", -52, 25)));
            f.Hinge("bag", 26, -60, () =>
            {
                f.Part("-72,-96 -64,-146 -30,-184 20,-198 74,-186 112,-150 124,-100 108,-56 66,-30 10,-26 -40,-42", Bag, 15, Tartan);
                f.Hinge(
                    "tassel", 112, -66,
                    () => f.Part("106,-72 102,-48 94,-32! 104,-36 110,-26! 116,-36 126,-32! 118,-48 116,-72", Brass, 3));
            });
            f.Hinge("arm_L", -18, -116, () =>
            {
                f.Limb("-16,-116,36 -58,-106,31 -102,-126,24", Sleeve, 7);
                f.Point("hand_L", -112, -136);
            });
            OnHead(f, () => Head(f));
        });
        f.Point("HUD", 0, -330);
        f.Point("HealBorn", 20, -120);
        return f;

        void Leg(string side, float x, float foot) => f.Hinge("leg_" + side, x, -42, () =>
        {
            f.Limb($"{x},-46,28 {foot},-14,22", Sleeve, 4);
            f.Part(
                $"{foot + 16},1! {foot + 18},-18 {foot},-24 {foot - 20},-16 {foot - 36},-14 {foot - 44},-26! {foot - 52},-8 {foot - 40},1!",
                Shoe, 5, c => c.Dot(foot + 2, -12, 3, Brass.Base));
            f.Point("sole_" + side, foot, 0);
        });
    }

    private static void OnHead(Figure f, Action parts) => f.Turn("head", -46, -168, () => f.At(0, 0, 0, parts, 1.2f, 1.2f));

    private static void Horn(Figure f, Action parts) => f.Turn("horn", -12, 3, parts);

    private static void Tartan(SKCanvas c)
    {
        foreach (var (x, colour, width) in ((float, SKColor, float)[])
            [
                (-40, Hue.Hex("d8433f"), 13), (24, Hue.Hex("d8433f"), 14), (86, Hue.Hex("d8433f"), 13),
                (-10, Brass.Base, 3.4f), (56, Brass.Base, 3.4f),
            ])
        {
            var bow = (x - 24) * .5f;
            c.Stroke($"{x - bow * .6f},-206 {x + bow * .5f},-112 {x - bow * .5f},-18", colour.Fade(.62f), width);
        }

        foreach (var (y, colour, width) in ((float, SKColor, float)[])
            [
                (-156, Hue.Hex("d8433f"), 13), (-104, Hue.Hex("d8433f"), 14), (-56, Hue.Hex("d8433f"), 12),
                (-130, Brass.Base, 3.4f), (-80, Brass.Base, 3.4f),
            ])
        {
            c.Stroke($"-84,{y - 8} 24,{y + 10} 134,{y - 8}", colour.Fade(.62f), width);
        }

        // It has been mended once, with a piece of evening.
        c.Spot("52,-92! 86,-98! 92,-66! 58,-60!", Hue.Hex("2f5f9e"));
        c.Stitch("50,-94! 88,-101! 95,-64! 56,-57! 50,-94!", 1, 2.4f);
    }

    private static void Pipe(Figure f, int i)
    {
        var (x, y, turn, size) = Pipes[i];
        f.Turn($"pipe_{i}", x, y, turn, () =>
        {
            var top = -96 * size;
            f.Turn($"note_{i}", 0, top - 8, -turn, () => f.Part(
                Shape.Join(Shape.Oval(-5, -4, 9, 7), Shape.Cut("0,-4! 0,-40! 6,-40! 12,-30 22,-24! 19,-14! 14,-22 6,-26! 6,-4!")),
                Notes[i], 3));
            f.Limb($"0,16,17 0,{top * .5f},15 0,{top},15", Wood, 4, c => c.Grain(Wood, $"-2,0 -2,{top}"));
            f.Part($"-12,-8! -12,4! 12,4! 12,-8! 0,-10", Brass, 2);
            f.Part($"-11,{top * .56f}! -11,{top * .56f + 10}! 11,{top * .56f + 10}! 11,{top * .56f}! 0,{top * .56f - 2}", Brass, 2);
            f.Part(
                $"-8,{top + 14}! -16,{top - 8} 0,{top - 13} 16,{top - 8} 8,{top + 14}!", Brass, 4,
                c => c.Dot(0, top - 8, 11, 3.4f, Hue.Hex("4a1f30")));
        });
    }

    private static void Head(Figure f)
    {
        f.Turn("rays", -4, -26, () =>
        {
            for (var i = 0; i < 12; i++)
            {
                var isLong = i % 2 == 0;
                f.At(0, 0, i * 30, () => f.Part(
                    isLong ? "-13,-36 -13,-56 -4,-68 -6,-86! 9,-72 14,-56 13,-36" : "-11,-38! 0,-72! 11,-38!", isLong ? Ray : Sun, 4));
            }

            f.Shine(0, 0, 104, Hue.Amber, .3f);
        });
        f.Part(
            "-52,-22 -48,-50 -26,-70 4,-74 32,-60 44,-32 40,-2 20,18 -8,24 -36,14", Sun, 10,
            c => c.Dot(-6, -62, 24, 5, Hue.Hex("fff2b8").Fade(.8f), 3));
        f.Either(
            "eyes", new(-54, -62, 36, -10),
            (string.Empty, () => Look(f, false)),
            ("/blink", () => f.Mark(c =>
            {
                c.Stroke("-41,-31 -30,-25 -20,-31", Hue.Line, 4);
                c.Stroke("2,-31 13,-25 24,-31", Hue.Line, 4);
                Brows(c, 0);
            })),
            ("/hurt", () => f.Mark(c =>
            {
                c.Stroke("-42,-40 -22,-31! -42,-22", Hue.Line, 4.6f);
                c.Stroke("25,-40 5,-31! 25,-22", Hue.Line, 4.6f);
            })),
            ("/fierce", () => Look(f, true)));

        // Two cheeks full of air, under a moustache that was a cloud
        f.Turn("cheeks", -10, -4, () =>
        {
            f.Part("6,-6 18,-14 32,-10 38,2 30,14 14,14 4,6", Ray, 6, c => c.Dot(20, -5, 5, 3, Hue.Hex("fff0c0").Fade(.8f), 1));
            f.Part("-8,-6 -20,-14 -34,-10 -40,2 -32,14 -16,14 -6,6", Ray, 6, c => c.Dot(-25, -5, 5, 3, Hue.Hex("fff0c0").Fade(.8f), 1));
        });
        Horn(f, () =>
        {
            f.Limb("2,-1,9 -40,19,12 -82,40,16", Wood, 4, c =>
            {
                foreach (var x in (float[])[-24, -34, -66, -76])
                {
                    c.Dot(x, (x * -.5f) - 2, 2.6f, Hue.Line);
                }
            });
            f.Part(
                "-74,27 -84,22! -112,20 -128,34! -126,60 -112,76! -94,62 -82,50!", Brass, 5,
                c => c.Spot("-126,36 -116,44 -112,58 -113,72 -124,60", Hue.Hex("4a1f30")));
            f.Part("-8,-2! -13,9! -18,6! -13,-4!", Brass, 2);
            f.Part("-36,10 -50,8 -62,16 -64,28 -54,38 -42,37 -34,26", Glove, 5, c =>
            {
                c.Stroke("-60,20 -50,23", Glove.Shade, 2.2f);
                c.Stroke("-59,28 -49,30", Glove.Shade, 2.2f);
            });
            f.Either(
                "tune", new(-360, -120, -90, 300), (string.Empty, () => { }), ("/near", () => Blast(f, 0)), ("/far", () => Blast(f, 1)));
        });
        f.Part("-12,-2 -22,8 -36,8 -44,0! -34,0 -28,-8 -16,-11 -8,-8 2,-11 14,-8 20,0 32,0! 24,9 8,8", Cloud, 4);
        f.Part("-24,-18 -15,-28 -6,-20 -2,-11 -12,-4 -24,-8", Ray, 4);
    }

    private static void Look(Figure f, bool fierce) => f.Mark(c =>
    {
        foreach (var (x, way) in ((float, int)[])[(-32, -1), (13, 1)])
        {
            var eye = Shape.Oval(x, -31, 11, 12.5f);
            c.Inside(eye, () =>
            {
                c.Fill(eye, Hue.Cream);
                c.Dot(x - 2, -27, 6, 7.4f, fierce ? Hue.Hex("c0281e") : Hue.Hex("5a2f86"));
                c.Dot(x - 4, -30, 2.2f, 2.6f, SKColors.White);

                // Heavy lids: it has been noon for a very long time.
                var (inner, outer) = fierce ? (-29f, -41f) : (-37f, -32f);
                c.Spot(
                    $"{x + way * 14},-48! {x - way * 14},-48! {x - way * 13},{inner}! {x + way * 13},{outer}!",
                    Ray.Light.Mix(Ray.Base, .5f));
                c.Stroke($"{x - way * 13},{inner} {x + way * 13},{outer}", Hue.Line, 3.4f);
            });
            c.Stroke(eye, Hue.Line, 3.2f);
        }

        Brows(c, fierce ? 9 : -5);
    });

    private static void Brows(SKCanvas c, float frown)
    {
        c.Cord(Shape.Line($"-46,{-47 - frown * .4f} -34,-54 -22,{-50 + frown}"), Cloud.Base, 6, 11);
        c.Cord(Shape.Line($"28,{-47 - frown * .4f} 16,-54 3,{-50 + frown}"), Cloud.Base, 6, 11);
    }

    /// <summary>What comes out of the horn: bright noon, with seeds in it.</summary>
    private static void Blast(Figure f, int far) => f.Mark(c =>
    {
        c.At(-118, 52, 1, () =>
        {
            for (var i = 0; i < 3; i++)
            {
                float r = 30 + (far * 34) + (i * 28), wide = .66f + (i * .05f);
                using var line = Shape.Line($"{-r * .78f},{-r * wide} {-r * 1.1f},0 {-r * .78f},{r * wide}");
                c.Cord(line, i == 1 ? Hue.Amber : Hue.Sap, 11 - i, 18 - i);
            }

            for (var i = 0; i < 5; i++)
            {
                var x = -40 - (far * 34) - (i * 27);
                var y = (i % 2 == 0 ? -1 : 1) * (12 + (i * 7));
                c.Fill(Shape.Star(x, y, 19, 9, 5, 0, i * 20), Hue.Line);
                c.Fill(Shape.Star(x, y, 13, 6.4f, 5, 0, i * 20), Hue.Cream);
            }
        }, -27);
    });

    private static Motion Sings(this Motion motion, float length, float size = 1)
    {
        for (var i = 0; i < Pipes.Length; i++)
        {
            var start = length * (.08f + (i * .26f));
            var end = length * (.36f + (i * .26f));
            FormattableString
                sizes = $"0:.05 {start}:.05 {(start + end) / 2}:{size} {end}:.05",
                ways = $"0:6 {start}:6 {end}:{-58 * size} {end + .02f}:6";
            motion.Grow($"note_{i}", FormattableString.Invariant(sizes)).Move($"note_{i}", null, FormattableString.Invariant(ways));
        }

        return motion;
    }

    private static Motion Quiet(this Motion motion)
    {
        for (var i = 0; i < Pipes.Length; i++)
        {
            motion.Grow($"note_{i}", "0:.05").Move($"note_{i}", null, "0:8");
        }

        return motion;
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Breath goes from the cheeks into the bag and out at the back.
        new Motion("Idle", 3, true)
            .Grow("cheeks", "0:1.12 .7:.86 1.5:1.12 2.2:.86")
            .Size("bag", "0:.97 .75:1.05 1.5:.97 2.25:1.05", "0:.96 .75:1.04 1.5:.96 2.25:1.04")
            .Turn("rays", "0:-9 1.5:9")
            .Turn("head", "0:-2 .75:3 1.5:-2 2.25:3")
            .Turn("horn", "0:0 .75:4 1.5:0 2.25:4").Sings(3).Show("eyes", (0, ""), (1.9f, "blink"), (2.1f, "")),
        new Motion("Run", .7f, true) { Stands = false }
            .Move("body", null, "0:0 .17:-20 .35:0 .52:-20")
            .Turn("body", "0:-8 .35:5")
            .Turn("leg_L", "0:-30 .35:34")
            .Turn("leg_R", "0:30 .35:-34")
            .Squash("bag", "0:.92 .17:1.06 .35:.92 .52:1.06")
            .Turn("rays", "0:-6 .35:6")
            .Turn("head", "0:5 .35:-5")
            .Sings(.7f, .7f)
            .When(.02f, "Footstep")
            .When(.36f, "Footstep"),
        // Takes in all the air there is, and gives it back at once.
        new Motion("Attack", 1.3f)
            .Grow("cheeks", "0:1 .12:.7 .44:1.5 .58:.6! .9:.8 1.3:1")
            .Size("bag", "0:1 .14:.94 .5:1.24 .62:.78! .76:.86 1.3:1", "0:1 .14:.94 .5:1.2 .62:.84! .76:.88 1.3:1")
            .Turn("body", "0:0 .48:9 .62:-12! .8:-8 1.3:0")
            .Move("body", "0:0 .48:20 .62:-40! .82:-34 1.3:0", "0:0 .48:-6 .62:8! 1.3:0")
            .Turn("head", "0:0 .48:14 .62:-14! .82:-8 1.3:0")
            .Grow("rays", "0:1 .48:.8 .63:1.24! .8:1.1 1.3:1")
            .Turn("rays", "0:0 .48:-30 .64:24 1.3:0")
            .Turn("horn", "0:0 .48:-14 .62:58! .82:50 1.3:0")
            .Sings(1.3f, 1.5f)
            .Show("tune", (0, ""), (.6f, "near"), (.7f, "far"), (.86f, ""))
            .Show("eyes", (0, ""), (.2f, "blink"), (.5f, "fierce"), (1, ""))
            .When(.5f, "AttackStart")
            .When(.62f, "AttackPoint"),
        new Motion("Casting", .8f, true)
            .Grow("cheeks", "0:1.3 .2:1 .4:1.3 .6:1")
            .Squash("bag", "0:1.04 .2:.96 .4:1.04 .6:.96")
            .Turn("head", "0:8 .4:12")
            .Turn("rays", "0:-12 .4:12")
            .Grow("rays", "0:1.1 .2:1.2 .4:1.1 .6:1.2")
            .Sings(.8f, 1.2f)
            .Show("eyes", (0, "blink")),
        // Leaps, and lands on his own music.
        new Motion("Skill_01", 1.5f) { Stands = false }
            .Move("root", null, "0:0 .24:0 .5:-110 .68:0! .8:0 .95:-26 1.1:0!")
            .Squash("body", "0:1 .22:.8 .4:1.12 .69:.66! .82:1.08 .98:1.03 1.12:.92! 1.5:1")
            .Turn("leg_L", "0:0 .24:0 .46:50 .68:30 .95:10 1.1:0")
            .Turn("leg_R", "0:0 .24:0 .46:-40 .68:-30 .95:-10 1.1:0")
            .Turn("rays", "0:0 .5:-30 .7:40 1.5:0")
            .Grow("rays", "0:1 .5:.85 .7:1.35! 1.5:1")
            .Grow("cheeks", "0:1 .5:1.5 .7:.7! 1.5:1")
            .Sings(1.5f, 2)
            .Show("tune", (0, ""), (.68f, "near"), (.78f, "far"), (.94f, ""))
            .Show("eyes", (0, "fierce"), (1.2f, ""))
            .When(.5f, "AttackStart")
            .When(.68f, "AttackPoint"),
        new Motion("Hit", .5f)
            .Squash("bag", "0:1 .06:.84! .18:1.1 .32:.96 .5:1")
            .Turn("head", "0:0 .06:16! .28:-5 .5:0")
            .Grow("cheeks", "0:1 .06:.6! .3:1.1 .5:1")
            .Turn("body", "0:0 .06:4! .3:-2 .5:0")
            .Sings(.5f, 1.1f)
            .Show("eyes", (0, "hurt"), (.4f, "")),
        // One last long note, until there is no more air in him.
        new Motion("Die", 2.2f) { Stands = false }
            .Size("bag", "0:1 .1:1.1! .5:1 1.2:1.12 1.7:1.2", "0:1 .1:.9! .5:.9 1.2:.5 1.7:.34")
            .Turn("body", "0:0 .1:6! .3:-4 .5:4 .7:-4 .9:3 1.2:0")
            .Move("body", null, "0:0 .5:0 1.7:26")
            .Size("leg_L", null, "0:1 .6:1 1.6:.4")
            .Size("leg_R", null, "0:1 .6:1 1.6:.4")
            .Move("head", "0:0 .1:14! .5:0 1.7:-6", "0:0 .5:8 1.2:54 1.7:84! 1.8:78 1.9:83")
            .Turn("head", "0:0 .1:16! .5:-6 1.2:8 1.7:-14")
            .Turn("horn", "0:0 1.7:34")
            .Grow("rays", "0:1 .5:.95 1.8:.78")
            .Grow("cheeks", "0:1 .1:1.4 1.7:.7")
            .Move("tassel", null, "0:0 1.7:4")
            .Move("pipe_0", null, "0:0 .5:4 1.7:76")
            .Move("pipe_1", null, "0:0 .5:6 1.7:96")
            .Move("pipe_2", null, "0:0 .5:6 1.7:108")
            .Turn("pipe_0", "0:0 1.7:34")
            .Turn("pipe_1", "0:0 1.7:44")
            .Turn("pipe_2", "0:0 1.7:52")
            .Sings(2.2f, 1.2f)
            .Show("tune", (0, ""), (.3f, "near"), (.5f, ""))
            .Show("eyes", (0, "hurt"), (.9f, ""), (1.6f, "blink")),
        new Motion("Win", 1.6f) { Stands = false }
            .Move("root", null, "0:0 .12:0 .3:-26 .46:0! .62:-26 .78:0! .94:-26 1.1:0! 1.6:0")
            .Turn("root", "0:0 .3:-6 .46:0 .62:6 .78:0 .94:-6 1.1:0")
            .Squash("bag", "0:1 .1:.9 .3:1.08 .46:.88! .62:1.08 .78:.88! .94:1.08 1.1:.88! 1.3:1")
            .Turn("leg_L", "0:0 .3:40 .46:0 .94:40 1.1:0")
            .Turn("leg_R", "0:0 .46:0 .62:-40 .78:0")
            .Turn("rays", "0:0 .5:24 1:-24 1.6:0")
            .Turn("head", "0:0 .3:10 .62:-6 .94:10 1.6:0")
            .Sings(1.6f, 1.2f)
            .Show("eyes", (0, ""), (.2f, "blink"), (1.3f, "")),
        Habits.Appear().Quiet(),
        Habits.Disappear().Quiet(),
    ];
}
