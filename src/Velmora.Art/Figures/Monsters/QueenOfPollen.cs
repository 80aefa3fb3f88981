namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>Her hair is a hive, her gown is a flower, and her court never stays for long.</summary>
internal static class QueenOfPollen
{
    private static readonly Tone
        Straw = Tone.Of("eda63a", .6f), Petal = Tone.Of("d8488c", .5f), Under = Tone.Of("7c2f74"), Bodice = Tone.Of("5f3a94"),
        Skin = Tone.Of("c9aee8", .45f, .8f), Honey = Tone.Of("ffb52e", .9f, .6f), Bee = Tone.Of("ffcb45", .7f),
        Glass = Tone.Of("d8f4ff", .8f, .5f);
    private static readonly Tone Brass = Creature.Brass;

    /// <summary>The gown, from behind to the front: how each petal hangs, and its size.</summary>
    private static readonly (float Turn, float Size)[] Gown = [(52, 1.12f), (-52, 1.12f), (28, 1.08f), (-28, 1.08f), (0, 1)];

    /// <summary>Where her bees stand in the air.</summary>
    private static readonly (float X, float Y)[] Court = [(-92, -292), (104, -292), (118, -196), (44, -372)];

    public static Rig Create(string name)
    {
        var rig = new Rig(Draw(name))
            .Follows("tier_2", 0, 4, .26f, .02f)
            .Follows("tier_3", 0, 3.4f, .24f, .02f)
            .Follows("crown", 0, 4, .2f, .03f)
            .Follows("sleeve_L", 200, 2, .2f, .5f)
            .Follows("sleeve_R", 160, 2, .2f, .5f);
        for (var i = 0; i < Gown.Length; i++)
        {
            rig.Follows($"petal_{i}", 180 + Gown[i].Turn, 1.5f + (i * .1f), .26f, .3f);
        }

        return rig.Does(Moves().Clearing("pollen"));
    }

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 4, -8, () =>
        {
            f.Part("-22,-132 -62,-92 -98,-36 -112,0! -72,5 -34,-1 4,5 42,-1 80,5 120,0! 106,-36 70,-92 30,-132", Under, 12, c =>
                c.Grain(Under, "-30,-110 -80,-4", "-10,-110 -34,0", "18,-110 42,0", "38,-110 88,-4"));
            f.Hinge("arm_R", 30, -158, () =>
            {
                f.Hinge("hand_R", 66, -140, () =>
                {
                    f.Limb("64,-140,13 80,-160,11 88,-182,9", Skin, 3);
                    f.Part("82,-182 80,-194 92,-202! 98,-194 95,-180", Skin, 2);
                });
                f.Hinge("sleeve_R", 52, -146, () => f.Part("40,-158 62,-160 84,-138 92,-102! 74,-110 66,-96! 54,-114 42,-126", Petal, 5));
                f.Limb("26,-156,20 48,-149,18 66,-140,14", Bodice, 4);
                f.Part("42,-140 50,-156 42,-174 24,-178 12,-168 12,-152 24,-140", Petal, 6);
            });
            f.Part("-24,-124 -32,-152 -26,-172 4,-178 34,-172 40,-152 32,-124 4,-116", Bodice, 8, c =>
            {
                c.Stroke("4,-176 4,-120", Brass.Base, 2.4f);
                c.Stroke("-8,-160 16,-150", Brass.Base, 2.4f);
                c.Stroke("16,-160 -8,-150", Brass.Base, 2.4f);
                c.Stroke("-8,-144 16,-134", Brass.Base, 2.4f);
                c.Stroke("16,-144 -8,-134", Brass.Base, 2.4f);
            });
            f.Turn("head", 2, -176, () => Head(f));
            for (var i = 0; i < Gown.Length; i++)
            {
                var (turn, size) = Gown[i];
                f.Turn($"petal_{i}", 4 - (turn * .4f), -128, turn, () => f.At(0, 0, 0, () => f.Part(
                    "-12,-6 -34,26 -46,70 -40,104! -26,100 -16,118! 0,106 16,118! 26,100 40,104! 46,70 34,26 12,-6 0,-10", Petal, 9, Veins),
                    size, size));
            }

            f.Part("-26,-132 4,-122 34,-132! 36,-120 4,-109 -28,-120!", Brass, 3, c => c.Dot(4, -116, 5, 4.4f, Hue.Hex("fff0b8")));
            f.Hinge("arm_L", -22, -158, () =>
            {
                f.Hinge("hand_L", -58, -138, () =>
                {
                    f.Turn("sceptre", -94, -150, -6, () => Sceptre(f));
                    f.Limb("-56,-138,14 -74,-142,12 -92,-150,10", Skin, 3);
                    f.Part(Shape.Oval(-94, -150, 10, 9), Skin, 3);
                });
                f.Hinge(
                    "sleeve_L", -44, -146,
                    () => f.Part("-32,-160 -54,-162 -78,-142 -88,-104! -70,-112 -60,-96! -48,-114 -34,-126", Petal, 6));
                f.Limb("-18,-156,20 -40,-149,19 -60,-139,15", Bodice, 5);
                f.Part(
                    "-34,-140 -42,-156 -34,-174 -16,-178 -4,-168 -4,-152 -16,-140", Petal, 6,
                    c => c.Grain(Petal, "-22,-174 -28,-146", "-12,-174 -14,-146"));
            });
        });
        f.Hinge("cloud", -60, -150, () => f.Either(
            "pollen", new(-380, -330, 120, 20), (string.Empty, () => { }), ("/near", () => Cloud(f, 1)), ("/far", () => Cloud(f, 2))));
        for (var i = 0; i < Court.Length; i++)
        {
            Drone(f, i);
        }

        f.Point("HUD", 0, -385);
        f.Point("HealBorn", 0, -130);
        return f;
    }

    private static void Veins(SKCanvas c)
    {
        c.Spot("-60,86! -30,82 0,92 30,82 60,86! 60,130! -60,130!", Hue.Hex("ffa9cf").Fade(.8f), 5);
        c.Grain(Petal, "0,4 0,88", "-10,14 -24,84", "10,14 24,84");
        foreach (var (x, y) in ((float, float)[])[(-18, 74), (10, 62), (24, 88), (-30, 92), (2, 94)])
        {
            c.Dot(x, y, 2.6f, Hue.Hex("ffe07a"));
        }
    }

    private static void Sceptre(Figure f)
    {
        f.Limb("4,88,6 0,0,6 -2,-78,5", Brass, 2);
        foreach (var (x, y) in ((float, float)[])[(-24, -92), (20, -92), (-14, -116), (12, -116)])
        {
            f.Limb($"-2,-76,4 {(x * .7f) - 1},-86,4 {x},{y},4", Brass, 1.4f);
            f.Part(Shape.Oval(x, y - 2, 6.4f, 8), Honey, 2);
        }

        f.Turn("orb", -2, -96, () =>
        {
            f.Part(Shape.Oval(0, 0, 15, 15), Honey, 5, c => c.Dot(-4, -4, 6, 6, Hue.Cream, 2));
            f.Shine(0, 0, 64, Hue.Amber, .6f);
        });
    }

    private static void Head(Figure f)
    {
        f.Part("-9,8 -8,-12 10,-12 12,8 2,14", Skin, 3);
        f.Turn("hive", 2, -46, () =>
        {
            f.Turn("tier_2", 0, -26, () =>
            {
                f.Turn("tier_3", 0, -46, () =>
                {
                    f.Turn("crown", 0, -34, () =>
                    {
                        f.Part(
                            "-22,4 -30,-22! -14,-10 0,-32! 14,-10 30,-22! 22,4 0,8", Brass, 4,
                            c => c.Dot(0, -3, 4.6f, 5.4f, Hue.Hex("ff7fb4")));
                        foreach (var (x, y) in ((float, float)[])[(-30, -24), (0, -34), (30, -24)])
                        {
                            f.Part(Shape.Oval(x, y, 5, 5), Honey, 2);
                        }
                    });
                    Coil(f, -22, 38);
                    Coil(f, 0, 58);
                });
                Coil(f, -24, 71);
            });
            Coil(f, -2, 80);
            Coil(f, 22, 72);
        });
        f.At(0, 0, 0, () =>
        {
            f.Part("-37,-34 -32,-52 -8,-60 20,-56 35,-38 32,-18 16,-1 -5,7 -24,-2 -35,-18", Skin, 7);
            f.Either(
                "eyes", new(-40, -58, 36, 8),
                (string.Empty, () => Look(f, false)),
                ("/blink", () => f.Mark(c =>
                {
                    Lid(c, -19, -1, -26);
                    Lid(c, 11, 1, -26);
                    Lips(c, 0);
                })),
                ("/hurt", () => f.Mark(c =>
                {
                    c.Stroke("-30,-37 -13,-29! -30,-21", Hue.Line, 4);
                    c.Stroke("22,-37 5,-29! 22,-21", Hue.Line, 4);
                    Lips(c, 4);
                })),
                ("/fierce", () => Look(f, true)));
        }, 1.14f, 1.14f);

        // The lowest coil goes around her brow; in it is the door.
        f.Hinge("hive", 4, -222, () => f.At(4, -222, 0, () =>
        {
            Coil(f, -26, 79);
            f.Part("-60,26 -55,0 -28,-20 4,-25 36,-18 56,2 58,28! 47,14 32,-2 10,-4 -14,0! -32,4 -48,16", Straw, 6, c =>
                c.Grain(Straw, "-48,0 -40,8", "-24,-15 -18,-3", "2,-21 4,-7", "28,-15 26,-4", "46,0 40,8"));
            f.Part(
                "-18,-26 -17,-48 -4,-60 10,-60 22,-48 23,-26 2,-22", new(Hue.Hex("8a3f2c"), Hue.Hex("4f1f38"), Hue.Hex("2a1030")), 7,
                c => c.Dot(2, -24, 20, 13, Hue.Amber.Fade(.9f), 7));

            // Somebody always stays at home.
            f.Turn("keeper", 2, -36, () =>
            {
                f.Part(Shape.Oval(0, 0, 12, 11), Bee, 3);
                f.Mark(c =>
                {
                    foreach (var x in (float[])[-5, 4])
                    {
                        c.Dot(x, -1, 2.8f, 3.8f, Hue.Line);
                        c.Dot(x - .8f, -2.6f, 1.1f, 1.3f, SKColors.White);
                    }

                    c.Stroke("-4,-9 -7,-15", Hue.Line, 2.2f);
                    c.Stroke("4,-9 7,-15", Hue.Line, 2.2f);
                }, new(-12, -18, 12, 12));
            });
            foreach (var way in (float[])[-1, 1])
            {
                f.At(way * 26, -12, 0, () =>
                {
                    f.Limb("0,4,6 10,-18,5 26,-30,4", Under, 2);
                    f.Part(Shape.Oval(28, -32, 7, 7), Honey, 2);
                }, way, 1);
            }

            f.Turn(
                "honey", 10, -28,
                () => f.Part("-13,-4 0,-8 12,-4 11,6 6,10 5,24 0,30 -5,23 -5,10 -11,8", Honey, 4, c => c.Dot(-2, 19, 1.8f, 4, Hue.Cream)));
            f.Shine(2, -30, 40, Hue.Amber, .22f);
        }));
    }

    private static void Coil(Figure f, float y, float half) => f.Part(
        $"{-half},{y + 2} {-half + 7},{y - 13} 0,{y - 18} {half - 7},{y - 13} {half},{y + 2} {half - 9},{y + 14} 0,{y + 18} "
            + $"{9 - half},{y + 14}",
        Straw, 7, c =>
        {
            for (var x = -half + 12; x < half - 4; x += 17)
            {
                c.Stroke($"{x},{y + 12} {x + 7},{y} {x + 5},{y - 12}", Straw.Shade.Fade(.55f), 2.6f);
            }
        });

    private static void Look(Figure f, bool fierce) => f.Mark(c =>
    {
        foreach (var (x, way) in ((float, int)[])[(-19, -1), (12, 1)])
        {
            var eye = Shape.Oval(x, -28, 9.6f, 11.6f);
            c.Inside(eye, () =>
            {
                c.Fill(eye, Hue.Hex("2a1238"));
                c.Dot(x - .5f, -22, 7, 6.6f, fierce ? Hue.Ember : Hue.Amber, 1.2f);
                c.Dot(x - 3, -29, 3, 3.4f, SKColors.White);
                var (inner, outer) = fierce ? (-28f, -37f) : (-36f, -31f);
                c.Spot($"{x + way * 13},-44! {x - way * 13},-44! {x - way * 12},{inner}! {x + way * 12},{outer}!", Hue.Hex("a67fd0"));
                c.Stroke($"{x - way * 12},{inner} {x + way * 12},{outer}", Hue.Line, 3.6f);
            });
            c.Stroke(eye, Hue.Line, 2.6f);
            c.Stroke($"{x + way * 8},-33 {x + way * 16},-37", Hue.Line, 2.6f);
            c.Stroke($"{x + way * 9},-29 {x + way * 16},-30", Hue.Line, 2.4f);
            c.Stroke(
                fierce ? $"{x + way * 12},-48 {x - way * 7},-41" : $"{x + way * 11},-42 {x + way * 2},-47 {x - way * 6},-49",
                Under.Base, 3);
        }

        Lips(c, fierce ? 2 : 0);
    });

    /// <summary>A lid with lashes that have never been in a hurry.</summary>
    private static void Lid(SKCanvas c, float x, int way, float y, float tilt = 0)
    {
        c.Stroke($"{x - 9},{y - tilt} {x},{y + 2.4f} {x + 9},{y + tilt}", Hue.Line, 3.6f);
        c.Stroke($"{x + way * 8},{y} {x + way * 15},{y - 4}", Hue.Line, 2.6f);
        c.Stroke($"{x + way * 7},{y + 2} {x + way * 14},{y + 2}", Hue.Line, 2.4f);
    }

    private static void Lips(SKCanvas c, float open)
    {
        c.Spot($"-11,-9! -7,-11 -4,-9 -1,-11 3,-9! -4,{-5 + open}", Hue.Hex("a8327a"));
        foreach (var (x, y) in ((float, float)[])[(-30, -13), (-25, -9), (-24, -15), (20, -13), (25, -9), (26, -16)])
        {
            c.Dot(x, y, 1.9f, Hue.Hex("ffd24a"));
        }
    }

    private static void Drone(Figure f, int i)
    {
        var (x, y) = Court[i];
        f.Turn($"bee_{i}", x, y, () => f.At(0, 0, 0, () =>
        {
            f.Turn($"wings_{i}", 3, -8, () =>
            {
                f.Part("-2,2 0,-14 12,-26 22,-22 18,-8 6,2", Glass, 2);
                f.Part("2,2 -8,-10 -10,-24 0,-28 8,-14", Glass, 2);
            });
            f.Part("-17,0 -13,-11 2,-13 16,-8 25,1! 16,9 2,12 -12,10", Bee, 4, c =>
            {
                c.Stroke("2,-14 4,0 1,14", Hue.Line, 5);
                c.Stroke("13,-12 15,0 12,12", Hue.Line, 4.4f);
            });
            f.Mark(c =>
            {
                c.Dot(-9, -2, 3, 4, Hue.Line);
                c.Dot(-10, -3.6f, 1.2f, 1.4f, SKColors.White);
                c.Dot(-8, 5, 2.6f, 1.6f, Hue.Hex("ff7f7f").Fade(.7f));
            });
        }, i % 2 == 0 ? 1.05f : .9f, i % 2 == 0 ? 1.05f : .9f));
    }

    private static void Cloud(Figure f, int far) => f.Mark(c =>
    {
        for (var i = 0; i < 26; i++)
        {
            float
                t = Noise.Hash(i, 1, 5), x = -90 - (far * 60) - (t * 110 * far),
                y = -150 + ((Noise.Hash(i, 2, 5) - .5f) * 110 * far) + (t * 40), r = 7 + (Noise.Hash(i, 3, 5) * 12);
            c.Dot(x, y, r + 3, Hue.Line.Fade(.85f));
            c.Dot(x, y, r, i % 3 == 0 ? Hue.Cream : i % 3 == 1 ? Hue.Sap : Hue.Amber);
            c.Dot(x - (r * .3f), y - (r * .3f), r * .35f, SKColors.White.Fade(.8f));
        }
    });

    /// <summary>The bees go around where they stand, on wings too fast to see.</summary>
    private static Motion Hum(this Motion motion, params (float Time, float X, float Y)[] errand)
    {
        var beat = string.Join(' ', Enumerable.Range(0, (int)(motion.Length / .1f))
            .Select(i => FormattableString.Invariant($"{i * .1f:0.00}:1.05 {(i * .1f) + .05f:0.00}:.55")));
        for (var i = 0; i < Court.Length; i++)
        {
            var (x, y) = Court[i];
            motion.Size($"wings_{i}", null, beat);
            if (errand.Length == 0)
            {
                var half = motion.Length / 2;
                var quarter = motion.Length / 4;
                var wide = i % 2 == 0 ? 13 : -13;
                FormattableString
                    across = $"0:{-wide} {half}:{wide}", up = $"0:0 {quarter}:-9 {half}:0 {half + quarter}:9", tilt = $"0:-7 {half}:7";
                motion.Move($"bee_{i}", FormattableString.Invariant(across), FormattableString.Invariant(up))
                    .Turn($"bee_{i}", FormattableString.Invariant(tilt));
                continue;
            }

            // Each flies a little after the one before it, to its own side of the goal.
            var late = i * .035f;
            var ways = errand.Select(
                stop => (Time: stop.Time + late, X: stop.X - x + ((i - 1.5f) * 24), Y: stop.Y - y + ((i % 2 * 44) - 22)))
                .ToArray();
            motion.Move(
                $"bee_{i}",
                "0:0 " + string.Join(' ', ways.Select(way => FormattableString.Invariant($"{way.Time:0.000}:{way.X:0}")))
                    + FormattableString.Invariant($" {motion.Length}:0"),
                "0:0 " + string.Join(' ', ways.Select(way => FormattableString.Invariant($"{way.Time:0.000}:{way.Y:0}")))
                    + FormattableString.Invariant($" {motion.Length}:0"));
        }

        return motion;
    }

    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 4, true)
            .Turn("body", "0:-1.5 2:1.5")
            .Squash("body", "0:1 1:.985 2:1.01 3:.985")
            .Turn("head", "0:2 1.1:-3 2.4:4 3.2:0")
            .Turn("hive", "0:0 1.3:2 2.7:-3")
            .Turn("arm_L", "0:0 1.4:5 2.8:-2")
            .Turn("hand_R", "0:0 1.2:10 2.6:-6")
            .Grow("orb", "0:1 1:1.12 2:1 3:1.12")
            .Turn("keeper", "0:-8 2:8")
            .Move("keeper", "0:-2 2:2", "0:1 1:-2 2:1 3:-2")
            .Size("honey", "0:1.04 2.6:.9 2.9:1.1", "0:.7 2.6:1.5 2.9:.7")
            .Hum()
            .Show("eyes", (0, ""), (2.2f, "blink"), (2.5f, "")),
        // Nobody has ever seen her feet.
        new Motion("Run", 1.2f, true)
            .Turn("body", "0:-6 .6:-2")
            .Move("body", null, "0:0 .3:-5 .6:0 .9:-5")
            .Turn("petal_0", "0:-6 .6:6")
            .Turn("petal_1", "0:-8 .6:6")
            .Turn("petal_2", "0:-8 .6:8")
            .Turn("petal_3", "0:-8 .6:8")
            .Turn("petal_4", "0:-10 .6:10")
            .Turn("head", "0:4 .6:-1")
            .Hum(),
        // Lifts the sceptre, and the court assembles. Lowers it, and they know what to do.
        new Motion("Attack", 1.4f)
            .Turn("body", "0:0 .45:6 .68:-9! .86:-6 1.4:0")
            .Move("body", "0:0 .45:10 .68:-22! .9:-16 1.4:0")
            .Turn("arm_L", "0:0 .42:50 .54:54 .68:-30! .86:-22 1.4:0")
            .Turn("hand_L", "0:0 .42:14 .54:16 .68:-26! .86:-18 1.4:0")
            .Turn("head", "0:0 .45:6 .68:-8! 1.4:0")
            .Turn("arm_R", "0:0 .45:-16 .68:14! 1.4:0")
            .Turn("sceptre", "0:0 .42:-58 .54:-62 .68:-14! 1.4:0")
            .Grow("orb", "0:1 .5:1.6 .69:1.7! .9:1.3 1.4:1")
            .Hum((.42f, -70, -330), (.55f, -60, -336), (.7f, -300, -120), (.8f, -290, -130))
            .Show("eyes", (0, ""), (.3f, "fierce"), (1.1f, ""))
            .When(.5f, "AttackStart")
            .When(.7f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Turn("arm_L", "0:40 .5:44")
            .Turn("arm_R", "0:-30 .5:-36")
            .Turn("head", "0:8 .5:10")
            .Turn("sceptre", "0:-38 .5:-42")
            .Grow("orb", "0:1.3 .25:1.6 .5:1.3 .75:1.6")
            .Turn("petal_1", "0:8 .5:14")
            .Turn("petal_0", "0:-8 .5:-14")
            .Hum()
            .Show("eyes", (0, "blink")),
        // A bow, and everything in her hair comes along.
        new Motion("Skill_01", 1.6f)
            .Turn("body", "0:0 .46:7 .72:-10! 1:-8 1.6:0")
            .Turn("head", "0:0 .46:14 .72:-26! 1:-20 1.6:0")
            .Turn("hive", "0:0 .46:12 .72:-24! .95:-14 1.6:0")
            .Turn("arm_L", "0:0 .46:-26 .72:26 1.6:0")
            .Turn("arm_R", "0:0 .46:26 .72:-40! 1:-34 1.6:0")
            .Squash("body", "0:1 .46:1.04 .72:.94! .95:1.01 1.6:1")
            .Show("pollen", (0, ""), (.72f, "near"), (.84f, "far"), (1.08f, ""))
            .Hum((.46f, 10, -390), (.74f, -200, -200), (1, -170, -260))
            .Show("eyes", (0, ""), (.2f, "blink"), (.6f, "fierce"), (1.3f, ""))
            .When(.52f, "AttackStart")
            .When(.72f, "AttackPoint"),
        new Motion("Hit", .55f)
            .Turn("body", "0:0 .06:5! .3:-2 .55:0")
            .Move("body", "0:0 .06:10! .3:-3 .55:0")
            .Turn("head", "0:0 .06:12! .3:-4 .55:0")
            .Turn("hive", "0:0 .08:10 .3:-6 .55:0")
            .Turn("arm_R", "0:0 .1:-20 .55:0")
            .Hum((.1f, 30, -330), (.26f, 20, -330))
            .Show("eyes", (0, "hurt"), (.44f, "")),
        // Sits down in her gown, the hive sinks over her eyes, and the bees go home.
        new Motion("Die", 2.4f)
            .Turn("body", "0:0 .12:6! .5:-3 1:0")
            .Squash("body", "0:1 .12:1.03 1:.8! 1.12:.86 1.26:.83")
            .Move("head", null, "0:0 .4:0 1:44! 1.12:40 1.26:43")
            .Turn("head", "0:0 .12:12! .6:-10 1.4:-5")
            .Move("hive", null, "0:0 .9:0 1.5:23! 1.62:19 1.75:22")
            .Turn("hive", "0:0 .12:10 .9:-6 1.5:5! 1.8:3")
            .Turn("arm_L", "0:0 .12:16 .9:-34 1.1:-30")
            .Turn("sceptre", "0:0 .9:-16 1.3:-30")
            .Turn("arm_R", "0:0 .12:-20 1:46")
            .Turn("hand_R", "0:0 1:70")
            .Turn("petal_0", "0:0 1:-14! 1.2:-10")
            .Turn("petal_1", "0:0 1:14! 1.2:10")
            .Grow("orb", "0:1 1.8:.6")
            .Hum((.2f, 30, -350), (1.3f, -20, -300), (1.9f, 6, -190))
            .Grow("bee_0", "0:1 1.7:1 1.9:0")
            .Grow("bee_1", "0:1 1.74:1 1.94:0")
            .Grow("bee_2", "0:1 1.78:1 1.98:0")
            .Grow("bee_3", "0:1 1.82:1 2.02:0")
            .Show("eyes", (0, "hurt"), (.6f, ""), (1, "blink")),
        new Motion("Win", 1.8f)
            .Turn("body", "0:0 .3:-4 .6:4 .9:-4 1.2:4 1.8:0")
            .Turn("head", "0:0 .3:10 1.2:12 1.8:0")
            .Turn("hive", "0:0 .3:-5 .6:5 .9:-5 1.2:5 1.8:0")
            .Turn("arm_L", "0:0 .3:40 1.3:44 1.8:0")
            .Turn("hand_R", "0:0 .3:-40 1.3:-44 1.8:0")
            .Turn("sceptre", "0:0 .3:-40 1.3:-46 1.8:0")
            .Grow("orb", "0:1 .4:1.6 1.3:1.6 1.8:1")
            .Hum((.4f, -110, -340), (.8f, 10, -400), (1.2f, 120, -320))
            .Show("eyes", (0, ""), (.2f, "blink"), (1.4f, "")),
        Habits.Appear().Hum(),
        Habits.Disappear().Hum(),
    ];
}
