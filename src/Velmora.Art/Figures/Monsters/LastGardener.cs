namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>Everyone he knew lies in his garden. He waters them with moonlight, and carries the oldest ones on his hat.</summary>
internal static class LastGardener
{
    private static readonly Tone
        Clay = Tone.Of("b98468", .5f), Shirt = Tone.Of("c2573f"), Apron = Tone.Of("4f9468"), Beard = Tone.Of("cfe8b4", .5f, .8f),
        Straw = Tone.Of("f2bd55", .55f), Turf = Tone.Of("74b05c");
    private static readonly Tone
        Glove = Tone.Of("f3d9ae", .55f), Boot = Tone.Of("2f7f88"), Copper = Tone.Of("e0844a", .6f), Pot = Tone.Of("3f93b0", .5f),
        Stone = Tone.Of("b9b2cc"), Bark = Tone.Of("7a5068"), Willow = Tone.Of("86d6bd", .55f), Petal = Tone.Of("fff4ec", .6f, .7f),
        Stem = Tone.Of("5aa070");
    private static readonly SKColor Moon = Hue.Hex("cfe6ff");

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("beard", 180, 1.7f, .2f, .3f)
        .Follows("can", 180, 3.6f, .34f, .1f)
        .Follows("tree", 0, 3, .24f, .05f)
        .Follows("leaves", 200, 2.2f, .34f, .04f)
        .Follows("leaves_2", 160, 2, .34f, .04f)
        .Follows("tulip", 0, 2.4f, .18f, .16f)
        .Does(Moves().Clearing("bloom"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -48, 0);
        f.Point("foot_R", 58, 0);
        f.Hinge("body", 4, -46, () =>
        {
            Leg("R", 58);
            Leg("L", -48);
            f.Part(
                "-106,-64 -104,-118 -84,-172 -36,-196 40,-196 90,-172 110,-118 112,-62 76,-34 4,-26 -70,-34", Shirt, 14,
                c => c.Grain(Shirt, "-92,-120 -84,-70", "96,-120 90,-66", "-78,-150 -76,-130", "84,-150 80,-126"));
            f.Part("-62,-172! -70,-120 -86,-56! -44,-36 4,-30 52,-36 92,-56! 78,-120 70,-172! 4,-160", Apron, 10, c =>
            {
                c.Stitch("-56,-166 -64,-118 -78,-60 -40,-44 4,-38 48,-44 84,-60 72,-118 64,-166", .8f, 2.2f);
                c.Spot("-52,-76! -14,-70! -16,-44! -58,-50!", Hue.Hex("3a7a86"));
                c.Stitch("-54,-78! -12,-72! -14,-42! -60,-48! -54,-78!", 1, 2.2f);
            });

            f.Turn("head", -4, -152, () => Head(f));

            // The last one is not planted yet.
            f.Hinge("arm_R", 90, -146, () =>
            {
                f.Limb("90,-150,50 126,-114,42 104,-72,36", Shirt, 9, c => c.Grain(Shirt, "106,-134 118,-112", "120,-90 108,-74"));
                f.Hinge("hand_R", 92, -72, () =>
                {
                    f.Turn("tulip", 62, -92, () =>
                    {
                        f.Limb("0,4,7 3,-18,6 0,-32,6", Stem, 2);
                        f.Part("2,0 16,-22 36,-30! 28,-6 8,6", Stem, 3);
                        f.Part(
                            "-21,-28 -25,-62! -11,-52 0,-74! 11,-52 25,-62! 21,-28 0,-18", Resting.Fire, 6,
                            c => c.Dot(0, -32, 12, 13, Hue.Cream, 4));
                        f.Shine(0, -46, 92, Hue.Amber, .55f);
                    });
                    f.Part("34,-92! 39,-56! 50,-48 76,-48 86,-56! 91,-92! 62,-86", Pot, 6);
                    f.Part("30,-99! 62,-93 95,-99! 93,-84! 62,-78 32,-84!", Pot, 3);
                    f.Part(
                        "116,-86 94,-90 72,-80 54,-70! 52,-56 68,-46 94,-44 118,-52", Glove, 6,
                        c => c.Grain(Glove, "56,-64 72,-65", "62,-54 78,-55"));
                });
            });
            f.Hinge("arm_L", -88, -150, () =>
            {
                f.Turn("can", -134, -72, () => Can(f));
                f.Limb("-84,-154,52 -124,-120,42 -132,-88,36", Shirt, 9, c => c.Grain(Shirt, "-104,-150 -130,-116", "-98,-130 -116,-100"));
                f.Part(
                    "-154,-92 -132,-100 -112,-90 -110,-68 -122,-56 -146,-56 -158,-70", Glove, 7,
                    c => c.Grain(Glove, "-146,-58 -146,-72", "-134,-56 -134,-71", "-122,-58 -122,-70"));
            });
        });
        f.Hinge("ground", -330, 0, () => f.Either(
            "bloom", new(-520, -240, -190, 20), (string.Empty, () => { }), ("/near", () => Bloom(f, .45f)), ("/far", () => Bloom(f, 1)),
            ("/last", () => Bloom(f, 1.12f))));
        f.Point("HUD", 0, -395);
        f.Point("HealBorn", 0, -130);
        return f;

        void Leg(string side, float x) => f.Hinge("leg_" + side, x, -50, () =>
        {
            f.Part(
                $"{x - 26},-58! {x + 26},-58! {x + 28},-24 {x + 30},-8 {x + 22},1! {x - 44},1! {x - 50},-12 {x - 40},-24 {x - 26},-30",
                Boot, 8, c =>
                {
                    c.Stroke($"{x - 26},-46 {x},-42 {x + 28},-46", Boot.Light, 3.4f);
                    c.Stroke($"{x - 48},-8 {x - 10},-5 {x + 30},-8", Boot.Shade, 3);
                });
            f.Point("sole_" + side, x, 0);
        });
    }

    private static void Can(Figure f)
    {
        f.Part(Shape.Ring(2, 16, 26, 24, .7f), Copper, 3);
        f.Limb("-22,66,20 -52,48,14 -78,14,11", Copper, 4);
        f.Part("-98,10! -86,-8 -66,-2! -74,16 -88,24!", Copper, 4, c => c.Dot(-90, 9, 3, Hue.Line));
        f.Part("-32,32! -36,82! 2,90 40,82! 36,32! 2,25", Copper, 9, c =>
        {
            c.Stroke("-38,46 2,54 42,46", Copper.Shade, 3);
            c.Stroke("-40,70 2,78 44,70", Copper.Shade, 3);
            c.Dot(-16, 58, 8, 5, Hue.Hex("fff0cc").Fade(.8f), 2);
        });
        f.Turn("drop", -94, 18, () =>
        {
            f.Part("0,-10! 6,0 5,8 -5,8 -6,0", new Tone(SKColors.White, Moon, Hue.Hex("8fb4f0")), 2);
            f.Shine(0, 2, 30, Moon, .6f);
        });
    }

    private static void Head(Figure f)
    {
        f.At(0, 0, 0, () => Face(f), 1.2f, 1.2f);
        f.Turn("hat", 0, -95, () => Hat(f));
    }

    private static void Face(Figure f)
    {
        f.Part("-56,-14 -60,-38 -44,-58 0,-64 46,-58 62,-36 56,-12 32,8 0,14 -34,8", Clay, 9, c =>
        {
            c.Dot(-38, -14, 11, 7, Hue.Hex("ff7a66").Fade(.55f), 3);
            c.Dot(38, -14, 11, 7, Hue.Hex("ff7a66").Fade(.55f), 3);
            c.Spot("-70,-80! 70,-80! 70,-50! 0,-44 -70,-50!", Clay.Shade.Fade(.75f), 5);
        });
        f.Either(
            "eyes", new(-50, -58, 50, -8),
            (string.Empty, () => Look(f, 0)),
            ("/blink", () => f.Mark(c =>
            {
                c.Stroke("-37,-28 -26,-22 -15,-28", Hue.Line, 4);
                c.Stroke("13,-28 24,-22 35,-28", Hue.Line, 4);
                Brows(c, -4);
            })),
            ("/hurt", () => f.Mark(c =>
            {
                c.Stroke("-37,-36 -17,-27! -37,-18", Hue.Line, 4.6f);
                c.Stroke("35,-36 15,-27! 35,-18", Hue.Line, 4.6f);
                Brows(c, -7);
            })),
            ("/fierce", () => Look(f, 1)));
        f.Turn("beard", 0, -4, () =>
        {
            f.Part(
                "-58,-18! -62,12 -52,42 -44,60! -34,50 -26,74! -14,62 -4,88! 8,64 20,76! 28,52 42,58! 52,38 60,10 58,-18! 30,0 0,4 -30,0",
                Beard, 9, c =>
                    c.Grain(Beard, "-42,6 -43,42", "-22,12 -24,58", "-2,14 -3,70", "20,12 20,60", "42,6 40,42"));

            // Things take root in it.
            foreach (var (x, y, turn, size) in ((float, float, float, float)[])[(-32, 34, -16, 1), (-4, 54, 4, .9f)])
            {
                f.At(x, y, turn, () => f.Part("-9,6 -11,-10! -4,-5 0,-14! 4,-5 11,-10! 9,6 0,10", Tone.Of("ff8f9c", .5f), 3), size, size);
            }
        });
        f.Part("-2,-10 -20,-8 -44,-2 -60,12! -34,18 -12,12 0,2! 12,12 36,18 60,12! 44,-2 20,-8", Beard, 5);
        f.Part(
            "-15,-20 -8,-32 6,-32 13,-20 13,-6 0,-1 -14,-6", Tone.Of("d08a68", .5f), 5,
            c => c.Dot(-5, -22, 4, 3.4f, Hue.Hex("ffe8d0").Fade(.8f), 2));
    }

    private static void Look(Figure f, int anger) => f.Mark(c =>
    {
        foreach (var (x, way) in ((float, int)[])[(-26, -1), (24, 1)])
        {
            var eye = Shape.Oval(x, -29, 11.4f, 12);
            c.Inside(eye, () =>
            {
                c.Fill(eye, Hue.Cream);
                c.Dot(x - 1.6f, -26, 7, 8, anger > 0 ? Hue.Hex("2f6fe0") : Hue.Hex("3c5a94"));
                c.Dot(x - 1.6f, -25, 3.6f, 4.4f, Hue.Line);
                c.Dot(x - 4.4f, -30, 2.6f, 3, SKColors.White);
                var (inner, outer) = anger > 0 ? (-26f, -38f) : (-36f, -30f);
                c.Spot(
                    $"{x + (way * 14)},-46! {x - (way * 14)},-46! {x - (way * 13)},{inner}! {x + (way * 13)},{outer}!",
                    Clay.Base.Mix(Clay.Shade, .5f));
                c.Stroke($"{x - (way * 13)},{inner} {x + (way * 13)},{outer}", Hue.Line, 3.4f);
            });
            c.Stroke(eye, Hue.Line, 3);
            c.Stroke($"{x - 9},-13 {x},-11 {x + 9},-13", Clay.Shade, 2.6f);
            if (anger > 0)
            {
                c.Glow(x, -28, 34, Moon, .5f);
            }
        }

        Brows(c, anger > 0 ? 9 : -6);
    });

    private static void Brows(SKCanvas c, float frown)
    {
        c.Cord(Shape.Line($"-50,{-38 - (frown * .5f)} -32,-50 -14,{-45 + frown}"), Beard.Base, 8, 13);
        c.Cord(Shape.Line($"48,{-38 - (frown * .5f)} 30,-50 12,{-45 + frown}"), Beard.Base, 8, 13);
    }

    /// <summary>A hill with those who were first, and the tree that somebody planted for them.</summary>
    private static void Hat(Figure f)
    {
        f.Turn("tree", 34, -40, () =>
        {
            f.Turn("leaves_2", 8, -62, () => f.Part(
                "-10,-8 10,-18 42,-12 62,12 66,46 62,66! 52,50 44,72! 36,44 26,58! 18,26 4,16", Willow.Dim(.18f), 6,
                c => c.Grain(Willow, "20,-6 40,10 46,50", "6,0 24,14 28,40")));
            f.Limb("0,14,26 -5,-18,17 4,-44,15 2,-66,12", Bark, 5, c => c.Grain(Bark, "-7,10 -10,-16 -1,-44", "4,10 0,-16 8,-40"));
            f.Limb("4,-48,11 -14,-70,9 -38,-66,6", Bark, 3);
            f.Turn("leaves", -8, -66, () =>
            {
                f.Part("4,-6 -16,-20 -46,-16 -68,6 -76,40 -74,66! -64,50 -58,78! -46,48 -38,64! -28,34 -20,44! -12,16", Willow, 7, c =>
                {
                    c.Grain(Willow, "-20,-8 -48,8 -58,56", "-10,-4 -32,14 -40,48", "-2,0 -18,14 -22,32");
                    Buds(c, (-66, 44), (-52, 56), (-40, 36), (-26, 24));
                });
                f.Part("-26,0 -22,-26 4,-40 32,-32 46,-8 46,16! 36,6 28,26! 18,6 8,20! 0,2 -12,14!", Willow, 6, c =>
                {
                    c.Grain(Willow, "0,-28 -12,-8 -12,8", "8,-28 10,-6 8,14", "18,-26 30,-6 30,16");
                    Buds(c, (10, 4), (30, 8), (-10, 0));
                });
            });
            f.Shine(0, -50, 90, Hue.Hex("9ff0dc"), .16f);
        });
        f.Part("-92,-2! -80,-30 -46,-48 0,-53 50,-49 84,-30 94,-2! 0,8", Turf, 9, c => c.Grain(
            Creature.DarkMoss, "-60,-34 -62,-24", "-8,-46 -8,-36", "60,-32 62,-22", "-76,-18 -77,-10", "20,-28 20,-20", "70,-16 71,-9"));
        foreach (var (x, y, turn, size) in ((float, float, float, float)[])[(-60, -38, -12, 1), (-22, -47, 3, 1.2f), (74, -30, 12, .86f)])
        {
            f.At(x, y, turn, () => f.Part("-15,14! -15,-14 0,-30 15,-14 15,14! 0,18", Stone, 5, c =>
            {
                c.Stroke("-7,-10 7,-10", Stone.Shade, 2.6f);
                c.Stroke("-6,-2 6,-2", Stone.Shade, 2.6f);
            }), size, size);
        }

        f.Part("-156,10 -118,-12 -80,-18! -40,-8 0,-5 44,-8 84,-18! 122,-10 160,12 124,30 62,37 0,39 -64,37 -122,29", Straw, 9, c =>
        {
            c.Stroke("-146,12 -80,22 0,27 82,22 150,13", Straw.Shade.Fade(.75f), 3);
            for (var x = -132; x < 140; x += 22)
            {
                c.Stroke($"{x * .86f},-12 {x},14 {x * 1.02f},34", Straw.Shade.Fade(.6f), 2.4f);
            }
        });
        f.Part("-84,-22! -44,-10 0,-7 46,-10 88,-22! 90,-8 46,5 0,8 -46,5 -88,-8", Shirt, 3);
        foreach (var (i, x, y) in ((int, float, float)[])[(0, -36, -12), (1, 10, -10), (2, 56, -14)])
        {
            f.Part($"{x - 6},{y - 14}! {x + 6},{y - 14}! {x + 7},{y + 4}! {x - 7},{y + 4}!", Resting.Wax, 2);
            f.Candlelight($"flame_{i}", x, y - 14, .56f, 44);
        }
    }

    /// <summary>What comes up where he has watered: all at once, and higher than one would like.</summary>
    private static void Bloom(Figure f, float size) => f.Mark(c =>
    {
        c.Glow(-356, -60 * size, 130, Moon, .6f);
        for (var i = 0; i < 7; i++)
        {
            // From the can to the ground, in one bow
            var t = (i + .5f) / 7;
            var x = -250 - (t * 84);
            var y = -62 - (60 * t * (1 - t)) + (t * 54);
            var r = 5 + (i % 3 * 2.4f);
            c.Dot(x, y, r + 3, Hue.Line);
            c.Dot(x, y, r, Moon);
            c.Dot(x - 1, y - 1.4f, r * .5f, SKColors.White);
        }

        foreach (var (x, high, lean, tone) in ((float, float, float, Tone)[])
            [
                (-92, 74, -22, Petal), (64, 74, 16, Petal), (-54, 118, -12, Tone.Of("ff9c9c", .5f)),
                (34, 124, 9, Tone.Of("ffd27a", .6f)), (-12, 156, -3, Petal),
            ])
        {
            var h = high * size;
            var at = -356 + (x * (.6f + (size * .4f)));
            using var stem = Shape.Line($"{at},4 {at + (lean * .2f)},{-h * .5f} {at + lean},{-h}");
            c.Cord(stem, Stem.Base, 6, 12);
            c.At(at + lean, -h, .9f + (size * .5f), () =>
            {
                var cup = Shape.Cut("-15,4 -18,-24! -8,-16 0,-32! 8,-16 18,-24! 15,4 0,12");
                c.Stroke(cup, Hue.Line, 5);
                c.Body(cup, tone, 5, 0);
            }, lean);
        }
    });

    private static void Buds(SKCanvas c, params ReadOnlySpan<(float X, float Y)> places)
    {
        foreach (var (x, y) in places)
        {
            c.Dot(x, y, 3.2f, 4.8f, Hue.Cream);
        }
    }

    private static Motion Lit(this Motion motion, float size = 1) => motion.Burns(size, "flame_0", "flame_1", "flame_2");

    private static IEnumerable<Motion> Moves() =>
    [
        // One drop for each of them, and then he starts again.
        new Motion("Idle", 4, true)
            .Squash("body", "0:1 1:.985 2:1 3:.985")
            .Turn("body", "0:-1 2:1.4")
            .Turn("head", "0:0 .9:-5 1.9:-5 2.5:4 3.3:4")
            .Move("head", null, "0:0 1:3 2:0 3:3")
            .Turn("arm_L", "0:0 .8:7 1.9:7 2.5:0")
            .Turn("can", "0:0 .8:-20 1.9:-22 2.5:0")
            .Turn("arm_R", "0:0 1:-2 2:1 3:-2")
            .Turn("tree", "0:-2 2:3")
            .Move("drop", "0:0 1:0 1.5:6 1.52:0", "0:0 .9:0 1.1:6 1.5:74! 1.52:0")
            .Grow("drop", "0:.05 .5:.05 .95:1.2 1.45:1 1.5:.05")
            .Lit()
            .Show("eyes", (0, ""), (2.1f, "blink"), (2.3f, "")),
        new Motion("Run", 1.1f, true) { Stands = false }
            .Move("body", null, "0:4 .27:-10 .55:4 .82:-10")
            .Turn("body", "0:-5 .55:5")
            .Turn("leg_L", "0:-20 .55:22")
            .Turn("leg_R", "0:20 .55:-22")
            .Turn("arm_L", "0:16 .55:-14")
            .Turn("head", "0:4 .55:-4")
            .Move("hat", null, "0:0 .16:0 .3:-7 .5:0! .7:0 .85:-7 1.05:0!")
            .Grow("drop", "0:.05")
            .Lit(1.1f)
            .When(.05f, "Footstep")
            .When(.6f, "Footstep"),
        // A full can, all at once, from above.
        new Motion("Attack", 1.4f)
            .Move("body", "0:0 .44:16 .64:-34! .9:-28 1.4:0", "0:0 .44:-6 .64:12! .9:8 1.4:0")
            .Turn("body", "0:0 .44:9 .64:-11! .9:-8 1.4:0")
            .Turn("arm_L", "0:0 .2:-14 .46:126 .54:130 .66:84! .74:90 .92:84 1.36:0")
            .Turn("can", "0:0 .46:-84 .54:-80 .64:-102! .92:-96 1.36:0")
            .Turn("head", "0:0 .46:9 .66:-8! .9:-5 1.4:0")
            .Turn("arm_R", "0:0 .46:-8 .66:6! 1.3:0")
            .Move("hat", null, "0:0 .46:0 .66:5! .78:-10 .9:0!")
            .Turn("tree", "0:0 .46:10 .66:-16! .84:8 1.1:0")
            .Grow("drop", "0:.05")
            .Lit(1.2f)
            .Show("bloom", (0, ""), (.66f, "near"), (.72f, "far"), (.8f, "last"), (.88f, "far"), (1.04f, "near"), (1.1f, ""))
            .Show("eyes", (0, ""), (.14f, "blink"), (.4f, "fierce"), (1.1f, ""))
            .When(.5f, "AttackStart")
            .When(.66f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Turn("arm_R", "0:-12 .5:-17")
            .Grow("tulip", "0:1.2 .25:1.4 .5:1.2 .75:1.4")
            .Turn("head", "0:7 .5:10")
            .Move("body", null, "0:-3 .25:2 .5:-3 .75:2")
            .Grow("drop", "0:.05")
            .Lit(1.7f)
            .Show("eyes", (0, "blink")),
        // He takes a bow, and the willow with him.
        new Motion("Skill_01", 1.6f)
            .Move("body", "0:0 .5:22 .74:-52! 1:-46 1.6:0", "0:0 .5:-8 .74:18! 1:14 1.6:0")
            .Turn("body", "0:0 .5:11 .74:-26! 1:-22 1.6:0")
            .Turn("head", "0:0 .5:12 .74:-26! 1:-22 1.6:0")
            .Turn("tree", "0:0 .5:20 .76:-30! .9:-20 1.05:-24 1.6:0")
            .Turn("leaves", "0:0 .5:-34 .76:66! .9:50 1.05:58 1.6:0")
            .Turn("leaves_2", "0:0 .5:-34 .78:60! .92:46 1.05:52 1.6:0")
            .Grow("tree", "0:1 .5:1.1 .76:1.35! 1.05:1.3 1.5:1")
            .Turn("arm_L", "0:0 .5:34 .74:-22! 1.5:0")
            .Turn("arm_R", "0:0 .5:-14 .74:10! 1.5:0")
            .Grow("drop", "0:.05")
            .Lit(1.6f)
            .Show("bloom", (0, ""), (.76f, "near"), (.84f, "far"), (1.02f, "last"), (1.16f, "near"), (1.24f, ""))
            .Show("eyes", (0, "fierce"), (1.3f, ""))
            .When(.56f, "AttackStart")
            .When(.76f, "AttackPoint"),
        new Motion("Hit", .6f)
            .Move("body", "0:0 .06:11! .3:-3 .6:0")
            .Turn("body", "0:0 .06:5! .3:-1.5 .6:0")
            .Turn("head", "0:0 .06:9! .3:-4 .6:0")
            .Move("hat", null, "0:0 .12:-16 .26:0! .6:0")
            .Turn("tree", "0:0 .08:14 .3:-6 .6:0")
            .Turn("arm_L", "0:0 .1:12 .6:0")
            .Grow("drop", "0:.05")
            .Lit(.8f)
            .Show("eyes", (0, "hurt"), (.46f, "")),
        // Sits down, draws the hat over his eyes, and becomes a hill among hills. The tulip looks after the rest.
        new Motion("Die", 2.6f) { Stands = false }
            .Move("body", "0:0 .06:12! .5:0", "0:0 .2:-4 .74:40! .84:33 .94:40")
            .Turn("body", "0:0 .06:5! .4:-3 .74:0")
            .Size("leg_L", null, "0:1 .3:1 .74:.24")
            .Size("leg_R", null, "0:1 .3:1 .74:.24")
            .Squash("body", "0:1 .7:1 .76:.86! .9:.95 1.6:.86")
            .Turn("head", "0:0 .06:10! .5:0 1.5:-5")
            .Move("head", null, "0:0 .8:0 1.5:20")
            .Move("hat", null, "0:0 .1:-14 .3:0! .9:0 1.5:44! 1.6:40 1.7:43")
            .Turn("arm_L", "0:0 .1:10 .7:0 1.2:9")
            .Turn("can", "0:0 1.2:-9")
            .Turn("arm_R", "0:0 .9:0 1.4:5")
            .Grow("tulip", "0:1 1.3:1 2:1.6 2.2:1.5 2.4:1.54")
            .Grow("drop", "0:.05")
            .Grow("flame_0", "0:1 1.6:1 1.8:.05")
            .Grow("flame_1", "0:1 1.8:1 2:.05")
            .Grow("flame_2", "0:1 2:1 2.2:.05")
            .Show("eyes", (0, "hurt"), (.7f, ""), (1.1f, "blink")),
        new Motion("Win", 1.8f)
            .Turn("arm_R", "0:0 .3:-26 .6:-18 .9:-26 1.2:-18 1.7:0")
            .Grow("tulip", "0:1 .3:1.3 .6:1.15 .9:1.3 1.5:1")
            .Turn("head", "0:0 .3:7 .7:-5 1.1:7 1.6:0")
            .Move("hat", null, "0:0 .2:0 .36:-16 .52:0! .8:-16 .96:0!")
            .Squash("body", "0:1 .2:.96 .36:1.03 .54:.95! .8:1.03 .98:.95! 1.2:1")
            .Turn("arm_L", "0:0 .4:20 .9:6 1.3:20 1.7:0")
            .Grow("drop", "0:.05")
            .Lit(1.5f)
            .Show("eyes", (0, ""), (.3f, "blink"), (1.3f, "")),
        Habits.Appear().Grow("drop", "0:.05"),
        Habits.Disappear().Grow("drop", "0:.05"),
    ];
}
