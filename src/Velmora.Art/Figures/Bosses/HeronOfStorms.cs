namespace Velmora.Art;

using System;
using System.Globalization;
using SkiaSharp;

/// <summary>The heron of storm water. She stands on one leg beside the last of the ships; with every wave she loses feathers.</summary>
internal static class HeronOfStorms
{
    private const float Ground = -370, NeckLength = -218;

    private static readonly Tone
        Plume = Tone.Of("b8dcf4", "5478b4", "262a66", "c9f4ff"), Far = Tone.Of("7f98d4", "3c4a94", "1c1c50", "8fd8ff"),
        Breast = Tone.Of("f4fbff", "b4cbe8", "5f6fb0", "e9ffff");
    private static readonly Tone
        Beak = Tone.Of("fff0b0", "f0a848", "9a4a3c", "fff6cf"), Sea = Tone.Of("8fe0f0", "2f78a8", "1c2c62", "d8ffff");
    private static readonly SKColor Bolt = Hue.Hex("b8f0ff");

    private static readonly (int Count, float Reach, float Spread, Tone Tone)[] Rows =
        [(11, 356, 104, Far), (10, 272, 92, Plume), (7, 186, 80, Breast)];
    private static readonly (float Turn, float Length)[] Crest = [(-46, 168), (-26, 204), (-4, 170)];

    /// <summary>Those of the raised foot, and of the one on which she stands.</summary>
    public static readonly string[]
        RaisedToes = ["26,250,15 54,240,14 74,246,8", "26,250,15 56,256,14 72,270,8", "26,250,15 46,268,14 52,288,8"],
        Toes = ["24,366,20 -10,366,18 -44,378,10", "24,366,20 10,380,18 0,396,10", "24,366,20 54,366,18 80,378,10"];

    public static readonly string[] Scarred = ["fan_", "crest_", "body", "breast", "head", "neck", "beak"];

    public static Rig Create(string name)
    {
        var rig = new Rig(Draw(name, 0)).Stands("leg", "foot", "sole").Follows("ship", 0, 1, .2f, .1f);
        for (var i = 0; i < Crest.Length; i++)
        {
            rig.Follows($"crest_{i}", 90 + Crest[i].Turn, 2.2f + (i * .3f), .24f, .3f);
        }

        for (var row = 0; row < Rows.Length; row++)
        {
            for (var part = 0; part < 3; part++)
            {
                rig.Follows($"fan_L{row}{part}", -100 + (part * 34), 2 + (row * .5f), .34f, .14f)
                    .Follows($"fan_R{row}{part}", 100 - (part * 34), 2 + (row * .5f), .34f, .14f);
            }
        }

        return rig.Does(Moves()
            .Select(motion => motion.Reach("neck", NeckLength, "head", 0, NeckLength))
            .Clearing("storm")
            .Clearing("thrust")
            .Clearing("strike")
            .Clearing("splash"));
    }

    /// <summary>Lost waves count from 0.</summary>
    public static Figure Draw(string name, int lost)
    {
        var f = new Figure(lost == 0 ? name : $"{name}/{lost}") { Body = new(-428, -740, 428, 0) };
        f.Point("foot", 24, -2);
        f.Hinge("storm", 0, -400, () => f.Either(
            "storm", new(-420, -760, 420, -320), (string.Empty, () => { }),
            ("/1", () => f.Mark(c => Lightning(
                c, "-300,-350! -262,-262! -292,-250! -236,-150! -262,-140! -220,-40!", "330,-340! 286,-236! 318,-226! 262,-110!"))),
            ("/2", () => f.Mark(
                c => Lightning(c, "120,-360! 152,-290! 130,-280! 170,-210!", "-150,-370! -190,-290! -160,-284! -204,-190!")))));
        On("body", 0, 220, () =>
        {
            f.Mark(c => c.Glow(0, -20, 420, Hue.Sky, .6f), new(-420, -440, 420, 400));
            for (var row = 0; row < Rows.Length; row++)
            {
                foreach (var side in (int[])[-1, 1])
                {
                    On(side < 0 ? "wing_L" : "wing_R", side * 40, 76, () => Fan(f, row, side, lost));
                }
            }

            On("thigh", -30, 200, () =>
            {
                Array.ForEach(RaisedToes, toe => f.Limb(toe, Beak, 3));
                f.Limb("-30,200,34 -74,262,22 -12,276,18 30,250,14", Beak, 6);
            });
            On("leg", 22, 200, () =>
            {
                Array.ForEach(Toes, toe => f.Limb(toe, Beak, 4));
                f.Limb("22,200,40 34,268,24 28,286,28 24,372,22", Beak, 6, c => c.Stroke("18,284 38,288", Beak.Shade, 4));
                f.Point("sole", 24, 368);
            });
            f.Part("0,-4 76,30 100,112 70,196 0,246! -70,196 -100,112 -76,30", Plume, 20);
            On("neck", 6, 70, () => f.Limb("6,92,108 -58,4,72 14,-62,50 10,-142,46", Plume, 12, c =>
            {
                foreach (var line in (string[])["-20,70 -74,6 -6,-64 -4,-130", "0,60 -56,4 8,-60 10,-130", "26,50 -34,4 24,-56 22,-120"])
                {
                    c.Stroke(line, Breast.Base.Fade(.55f), 5);
                }

                if (lost > 1)
                {
                    Spark(c, "-60,20 -40,4 -56,-8 -30,-24");
                }
            }));
            On("breast", 0, 60, () => Tufts(f, lost));
            On("head", 6, -148, () => f.At(26, 96, 0, () => Head(f, lost)));
        });
        f.Hinge(
            "thrust", -300, -300,
            () => f.Either("thrust", new(-760, -640, 160, 0), (string.Empty, () => { }), ("/1", () => f.Mark(c => c.Tongues(
                [Hue.Hex("4f8fe0"), Hue.Hex("a8e4ff"), SKColors.White], [1, .6f, .24f],
                [70, -560, 1, -60, -500, 54, -260, -350, 74, -470, -190, 40, -640, -70, 1])))));
        f.Hinge("strike", -640, -300, () => f.Either("strike", new(-880, -1010, -420, 20), (string.Empty, () => { }),
            ("/1", () => f.Mark(c => Down(c, 1))), ("/2", () => f.Mark(c => Down(c, -1)))));
        f.Hinge("splash", -640, 0, () => f.Either(
            "splash", new(-920, -300, -360, 40), (string.Empty, () => { }), ("/1", () => f.Mark(c => Splash(c, .8f))),
            ("/2", () => f.Mark(c => Splash(c, 1.2f)))));
        Water(f);
        f.Point("HUD", 0, -760);
        f.Point("HealBorn", 0, -260);
        return f;

        void On(string joint, float x, float y, Action parts) => f.Hinge(joint, x, y + Ground, () => f.At(0, Ground, 0, parts));
    }

    /// <summary>Feathers like torn clouds: far ones first, each row shorter than the one behind it.</summary>
    private static void Fan(Figure f, int row, int side, int lost)
    {
        var (count, reach, spread, tone) = Rows[row];
        for (var part = 0; part < 3; part++)
        {
            f.Hinge($"fan_{(side < 0 ? "L" : "R")}{row}{part}", side * 40, 76 + Ground, () => f.At(0, Ground, 0, () =>
            {
                for (var i = count * part / 3; i < count * (part + 1) / 3; i++)
                {
                    // Broken ones stay as stumps.
                    var broken = Noise.Hash(i + (side * 5) + 9, row, 31) < lost * .17f ? .45f : 1;
                    var way = 14 - (spread * i / (count - 1)) + (9 * Noise.Hash(i, count, 8));
                    f.Part(
                        Feather(side * 40, 76, broken * reach * (.74f + (.32f * Noise.Hash(i, count, 3))), side > 0 ? way : 180 - way),
                        tone, 8);
                }
            }));
        }
    }

    /// <summary>A leaf, but half as wide.</summary>
    private static SKPath Feather(float x, float y, float length, float way) =>
        Foliage.LeafPath(0, 0, length, 0)
            .With(SKMatrix.CreateTranslation(x, y).PreConcat(SKMatrix.CreateRotationDegrees(way)).PreConcat(SKMatrix.CreateScale(1, .58f)));

    private static void Tufts(Figure f, int lost)
    {
        for (var row = 3; row >= 0; row--)
        {
            for (var i = 0; i < 7 - row; i++)
            {
                if (Noise.Hash(i, row, 12) < lost * .08f)
                {
                    continue;
                }

                var s = (i / (6f - row) * 2) - 1;
                f.Part(Feather(s * (52 - (row * 9)), 52 + (row * 34) - (14 * s * s), 78, 90 - (s * 26)), Breast, 6);
            }
        }
    }

    private static void Head(Figure f, int lost)
    {
        for (var i = 0; i < Crest.Length; i++)
        {
            var (turn, length) = Crest[i];
            f.Turn(
                $"crest_{i}", 12, -248,
                () => f.Part(Feather(0, 0, lost > 1 + i ? length * .5f : length, lost > 1 + i ? turn + 40 : turn), Far, 6));
        }

        f.Turn("beak", -66, -216, () => f.Part("-18,-12! -166,30! 10,14!", Beak.Dim(.2f), 5));
        f.Part("-84,-252! -250,-196! -70,-216!", Beak, 7, c =>
        {
            c.Stroke("-120,-232 -150,-222", Beak.Shade, 4);
            if (lost > 2)
            {
                foreach (var line in (string[])["-176,-232 -150,-204", "-146,-236 -176,-202"])
                {
                    c.Stroke(line, Hue.Parchment, 11);
                }
            }
        });
        f.Part("-92,-250 -62,-290 -10,-300 36,-272 34,-224 -8,-196 -62,-204", Breast, 13, c =>
        {
            if (lost > 0)
            {
                Spark(c, "0,-250 14,-236 2,-226 18,-212");
            }

            if (lost > 3)
            {
                c.Dot(-38, -240, 30, 24, Hue.Hex("6a4a98").Fade(.7f), 5);
            }
        });
        f.Part("-96,-256! -58,-300 6,-306 48,-270! 0,-276 -44,-262", Far, 7);
        f.Either("eyes", new(-190, -330, 70, -170),
            (string.Empty, () => f.Mark(c => Eye(c, false))),
            ("/blink", () => f.Mark(c =>
            {
                c.Stroke("-64,-242 -44,-230 -20,-240", Hue.Line, 7);
                c.Stroke("-22,-240 -12,-236", Hue.Line, 4);
            })),
            ("/hurt", () => f.Mark(c => c.Stroke("-62,-260 -28,-244! -62,-228", Hue.Line, 8))),
            ("/fierce", () => f.Mark(c => Eye(c, true))));
        f.Turn("look", -42, -244, () => f.Either("pupils", new(-16, -16, 16, 16), (string.Empty, () => f.Mark(c =>
        {
            c.Dot(0, 0, 5.4f, 10, Hue.Line);
            c.Dot(-4, -5, 3.4f, SKColors.White);
        })), ("/blink", () => { })));
    }

    private static void Eye(SKCanvas c, bool fierce)
    {
        c.Glow(-40, -244, fierce ? 90 : 60, Hue.Sky, fierce ? 1 : .7f);
        using var eye = Shape.Cut("-66,-242! -46,-260 -18,-254! -24,-232 -48,-228");
        c.Stroke(eye, Hue.Line, 8);
        c.Fill(eye, SKColors.White, Hue.Sky);
        if (fierce)
        {
            c.Spot("-76,-250! -52,-272 -6,-268! -14,-258!", Far.Base);
            c.Stroke("-74,-246 -10,-262", Hue.Line, 7);
        }
    }

    private static void Spark(SKCanvas c, string line)
    {
        c.Haze(Shape.Line(line), Hue.Sky, 14, 5);
        c.Stroke(line, Hue.Hex("5fb8ff"), 6);
        c.Stroke(line, SKColors.White, 2.6f);
    }

    private static void Lightning(SKCanvas c, params string[] bolts) => c.At(0, Ground, 1, () =>
    {
        foreach (var bolt in bolts)
        {
            c.Haze(Shape.Line(bolt), Hue.Sky, 26, 12);
            c.Stroke(bolt, Bolt, 8);
            c.Stroke(bolt, SKColors.White, 3.4f);
        }
    });

    /// <summary>Out of the clouds and onto the hero.</summary>
    private static void Down(SKCanvas c, int side) => c.At(-640, 0, 1, () =>
    {
        using var bolt = Shape.Cut(
            $"{side * 110},-1000! {side * 10},-470! {side * 54},-480! {-side * 20},-250! {side * 34},-262! {-side * 6},-20! "
                + $"{-side * 22},-206! {-side * 66},-196! {-side * 8},-416! {-side * 54},-404! {side * 50},-1000!");
        c.Soft(bolt, Hue.Sky, 26, SKBlendMode.Screen);
        c.Stroke(bolt, Hue.Line, 9);
        c.Fill(bolt, SKColors.White, Hue.Hex("7fd4ff"));
        c.Glow(0, -20, 170, Bolt, 1);
    });

    private static void Splash(SKCanvas c, float size) => c.At(-640, 8, 1, () =>
    {
        foreach (var (share, tone) in ((float, Tone)[])[(1, Sea), (.7f, Tone.Water), (.4f, Breast)])
        {
            SKPath? crown = null;
            for (var i = 0; i < 7; i++)
            {
                float turn = -60 + (i * 20), tall = share * size * (i % 2 == 0 ? 190 : 130), hook = turn * .5f * size;
                var drop = Shape.Cut($"-38,14! -26,{-tall * .4f} {hook - 6},{-tall}! {(hook * .3f) + 16},{-tall * .5f} 38,14!")
                    .With(SKMatrix.CreateRotationDegrees(turn * .8f));
                crown = crown?.And(drop) ?? drop;
            }

            c.Body(crown!, tone, 8, share == 1 ? 6 : 0);
        }

        for (var i = 0; i < 9; i++)
        {
            var at = SKMatrix.CreateRotationDegrees(-72 + (i * 18)).MapPoint(0, -size * (150 + (66 * Noise.Hash(i, 2, 3))));
            c.Body(Shape.Circle(at.X, at.Y, 5 + (6 * Noise.Hash(i, 3, 3))), Tone.Water, 3, 3);
        }
    });

    /// <summary>Waves before her foot, and the last of the ships.</summary>
    private static void Water(Figure f)
    {
        f.Turn("ship", -236, 314 + Ground, -9, () => f.At(0, -14, 0, () =>
        {
            f.Limb("0,0,9 1,-40,8 2,-74,6", Tone.Wood, 2);
            f.Part("8,-70! 46,-42 8,-14!", Tone.Cloth, 5);
            f.Part("-46,-10! 52,-14! 32,22 -28,22", Tone.Wood, 7, c => c.Stroke("-42,0 46,-3", Tone.Wood.Shade, 3));
            f.Mark(c => Props.Lantern(c, -30, -34, 22), new(-130, -140, 70, 70));
        }));
        foreach (var (y, seed, fade, joint) in ((float, int, float, string)[])[(296, 2, 0, "wave_0"), (326, 6, .18f, "wave_1")])
        {
            f.Turn(joint, 0, y + Ground, () => f.Part(
                "-428,62! -380,6 -320,14 -262,-8! -230,14 -160,10 -100,-12! -60,12 10,12 70,-8! 112,14 180,8 236,-10! 276,14 350,8 "
                    + "428,62! 200,50 0,58 -200,50",
                Sea.Dim(fade), 9, c =>
                {
                    for (var i = 0; i < 16; i++)
                    {
                        c.Dab(
                            -350 + (700 * Noise.Hash(i, 1, seed)), 22 + (18 * Noise.Hash(i, 2, seed)), 18 + (18 * Noise.Hash(i, 3, seed)),
                            2.4f, SKColors.White.Fade(.55f));
                    }
                }));
        }
    }

    private static Motion Look(this Motion motion, params (float Time, string Variant)[] keys) =>
        motion.Show("eyes", keys)
            .Show("pupils", [.. keys.Select(key => (key.Time, key.Variant is "blink" or "hurt" ? "blink" : string.Empty))]);

    /// <summary>Both wings at once; more is higher. The second one opens their feathers.</summary>
    private static Motion Wings(this Motion motion, string lift, string open)
    {
        motion.Turn("wing_L", lift).Turn("wing_R", Times(lift, -1));
        for (var row = 0; row < Rows.Length; row++)
        {
            for (var part = 0; part < 3; part++)
            {
                motion.Turn($"fan_L{row}{part}", Times(open, part - 1)).Turn($"fan_R{row}{part}", Times(open, 1 - part));
            }
        }

        return motion;
    }

    private static string Times(string keys, float by) => string.Join(' ', keys.Split(' ').Select(key =>
    {
        var time = key[..key.IndexOf(':')];
        var value = key[(key.IndexOf(':') + 1)..];
        return string.Create(
            CultureInfo.InvariantCulture,
            $"{time}:{float.Parse(value.TrimEnd('!'), CultureInfo.InvariantCulture) * by}{(value.EndsWith('!') ? "!" : string.Empty)}");
    }));

    private static Motion Swell(this Motion motion, float size = 1)
    {
        var half = motion.Length / 2;
        var all = motion.Length;
        return motion
            .Move(
                "wave_0", FormattableString.Invariant($"0:{-7 * size} {half}:{7 * size} {all}:{-7 * size}"),
                FormattableString.Invariant($"0:0 {half}:{-4 * size} {all}:0"))
            .Move(
                "wave_1", FormattableString.Invariant($"0:{8 * size} {half}:{-8 * size} {all}:{8 * size}"),
                FormattableString.Invariant($"0:{-3 * size} {half}:{2 * size} {all}:{-3 * size}"))
            .Turn("ship", FormattableString.Invariant($"0:{-4 * size} {half}:{5 * size} {all}:{-4 * size}"));
    }

    /// <summary>The fallen beast, breathing.</summary>
    private static Motion Lying(string name) =>
        new Motion(name, 4, true)
            .Wings("0:-40 2:-37", "0:-10 2:-8")
            .Move("head", "0:14", "0:90 2:84")
            .Turn("head", "0:-16 2:-14")
            .Move("body", null, "0:10 2:4")
            .Look((0, "blink"))
            .Swell(.7f);

    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 4, true)
            .Move("body", null, "0:0 2:-7")
            .Size("breast", "0:1 2:1.03", "0:1 2:1.02")
            .Wings("0:0 2:4", "0:0 2.2:3")
            .Move("head", "0:0 1.2:-6 3:4", "0:0 2:5")
            .Turn("head", "0:-1 .9:3 1.04:-4 2.6:-4 2.72:2")
            .Turn("beak", "0:0 2.6:0 2.7:-5 2.8:0")
            .Move("look", "0:-6 2.5:-6 2.6:2 3.4:2 3.5:-6", "0:2")
            .Show("storm", (0, ""), (.5f, "1"), (.7f, ""), (.8f, "2"), (1, ""), (3.2f, "2"), (3.3f, ""), (3.4f, "1"), (3.6f, ""))
            .Look((0, ""), (1.9f, "blink"), (2.03f, ""))
            .Swell(),

        // The whole neck is one spring.
        new Motion("Attack", 1.6f)
            .Move("body", "0:0 .6:34 .7:36 .8:-56! 1.1:-50 1.6:0", "0:0 .6:-8 .8:16! 1.6:0")
            .Turn("body", "0:0 .6:8 .7:9 .8:-11! 1.1:-9 1.6:0")
            .Wings("0:0 .3:-6 .62:34 .7:36 .8:-14! 1.1:-8 1.6:0", "0:0 .62:11 .8:-9! 1.6:0")
            .Move(
                "head", "0:0 .3:16 .62:74 .7:78 .8:-352! .9:-330 1.1:-336 1.6:0", "0:0 .3:-12 .62:34 .7:38 .8:222! 1.1:212 1.35:-20 1.6:0")
            .Turn("head", "0:0 .62:14 .7:16 .8:-16! 1.1:-12 1.6:0")
            .Turn("beak", "0:0 .5:-16 .78:-16 .82:0!")
            .Show("thrust", (0, ""), (.74f, "1"), (.83f, ""))
            .Show("splash", (0, ""), (.8f, "1"), (.88f, "2"), (1, ""))
            .Show("storm", (0, ""), (.5f, "1"), (.6f, ""), (.78f, "2"), (.9f, ""))
            .Move("look", "0:-6", "0:2")
            .Look((0, "fierce"), (1.3f, ""))
            .Swell(2)
            .When(.58f, "AttackStart")
            .When(.8f, "AttackPoint"),

        // Both wings come down, and what stood before them does not stand any more.
        new Motion("CriticalAttack", 1.6f)
            .Move("body", "0:0 .5:24 .8:-70! 1.1:-60 1.6:0", "0:0 .3:20 .62:-70 .8:20! 1.6:0")
            .Turn("body", "0:0 .6:9 .8:-9! 1.6:0")
            .Wings("0:0 .3:-14 .62:52 .7:54 .82:-42! 1.1:-34 1.6:0", "0:0 .62:16 .82:-12! 1.6:0")
            .Move("head", "0:0 .62:30 .8:-110! 1.1:-96 1.6:0", "0:0 .62:-12 .8:70! 1.1:60 1.6:0")
            .Turn("head", "0:0 .62:14 .8:-12! 1.6:0")
            .Turn("beak", "0:0 .5:-18 1:-18 1.2:0")
            .Show("splash", (0, ""), (.8f, "1"), (.86f, "2"), (1.06f, ""))
            .Show("strike", (0, ""), (.8f, "1"), (.87f, "2"), (.95f, ""))
            .Look((0, "fierce"), (1.3f, ""))
            .Swell(2.6f)
            .When(.56f, "AttackStart")
            .When(.82f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Wings("0:30 .5:36", "0:8 .5:12")
            .Move("head", "0:10", "0:-24 .5:-30")
            .Turn("head", "0:16 .5:20")
            .Turn("beak", "0:-10 .5:-14")
            .Move("body", null, "0:-4 .5:-10")
            .Show("storm", (0, "1"), (.3f, "2"), (.6f, "1"), (.8f, "2"))
            .Look((0, "blink"))
            .Swell(1.6f),
        new Motion("CastingAttack", 1.1f)
            .Wings("0:30 .2:44 .36:-6! .7:0 1.1:0", "0:8 .2:14 .36:0! 1.1:0")
            .Move("head", "0:10 .2:20 .36:-60! .7:-50 1.1:0", "0:-24 .2:-34 .36:30! .7:24 1.1:0")
            .Turn("head", "0:16 .2:22 .36:-8! 1.1:0")
            .Turn("beak", "0:-10 .36:-18 .7:-16 1.1:0")
            .Show("strike", (0, ""), (.34f, "1"), (.42f, "2"), (.5f, "1"), (.58f, ""))
            .Show("splash", (0, ""), (.4f, "1"), (.52f, "2"), (.64f, ""))
            .Look((0, "blink"), (.16f, "fierce"), (.9f, ""))
            .Swell(1.6f)
            .When(.22f, "AttackStart")
            .When(.36f, "AttackPoint"),

        // She calls, and the sky answers three times.
        new Motion("Skill_01", 2.1f)
            .Move("body", null, "0:0 .4:16 .8:-10! 1.6:-6 2.1:0")
            .Wings("0:0 .4:-20 .8:46! 1:38 1.2:46 1.5:38 2.1:0", "0:0 .4:-6 .8:14! 2.1:0")
            .Move("head", "0:0 .4:-10 .8:16 2.1:0", "0:0 .4:30 .8:-6! 1.6:0 2.1:0")
            .Turn("head", "0:0 .4:-8 .8:34! 1.6:30 2.1:0")
            .Turn("beak", "0:0 .7:-4 .8:-22! 1.6:-20 2.1:0")
            .Show("storm", (0, ""), (.6f, "1"), (.7f, "2"), (.8f, "1"), (.9f, "2"), (1.1f, "1"), (1.5f, "2"), (1.7f, ""))
            .Show("strike", (0, ""), (.92f, "1"), (1.04f, ""), (1.22f, "2"), (1.34f, ""), (1.52f, "1"), (1.6f, "2"), (1.7f, ""))
            .Show("splash", (0, ""), (.94f, "1"), (1.06f, ""), (1.24f, "1"), (1.36f, ""), (1.54f, "1"), (1.6f, "2"), (1.76f, ""))
            .Look((0, ""), (.3f, "blink"), (1.7f, ""))
            .Swell(2.4f)
            .When(.6f, "AttackStart")
            .When(.92f, "AttackPoint")
            .When(1.22f, "AttackPoint")
            .When(1.52f, "AttackPoint"),

        // Herons fish like this, only that the fish is seldom asked four times.
        new Motion("Skill_02", 2.6f)
            .Move("body", "0:0 .6:36 .8:-56! 1.4:-50 1.65:30 1.85:-60! 2.1:-50 2.6:0", "0:0 .6:-10 .8:16! 1.4:16 1.65:-16 1.85:20! 2.6:0")
            .Turn("body", "0:0 .6:9 .8:-11! 1.4:-10 1.65:8 1.85:-12! 2.1:-10 2.6:0")
            .Wings(
            "0:0 .6:36 .8:-10! .95:6 1.1:-10! 1.25:6 1.4:-10! 1.65:44 1.85:-16! 2.6:0", "0:0 .6:11 .8:-8! 1.4:-8 1.65:13 1.85:-9! 2.6:0")
            .Move(
                "head", "0:0 .6:78 .8:-352! .95:-210 1.1:-352! 1.25:-210 1.4:-352! 1.65:66 1.85:-360! 2.1:-344 2.6:0",
                "0:0 .6:36 .8:222! .95:110 1.1:222! 1.25:110 1.4:222! 1.65:20 1.85:226! 2.1:214 2.35:-20 2.6:0")
            .Turn("head", "0:0 .6:16 .8:-16! 1.4:-16 1.65:18 1.85:-16! 2.1:-12 2.6:0")
            .Show("thrust", (0, ""), (.75f, "1"), (.82f, ""), (1.79f, "1"), (1.88f, ""))
            .Show(
                "splash", (0, ""), (.8f, "1"), (.92f, ""), (1.1f, "1"), (1.22f, ""), (1.4f, "1"), (1.52f, ""), (1.85f, "1"),
                (1.9f, "2"), (2.1f, ""))
            .Show("strike", (0, ""), (1.85f, "1"), (1.92f, "2"), (2, ""))
            .Move("look", "0:-6", "0:2")
            .Look((0, "fierce"), (2.2f, ""))
            .Swell(3)
            .When(.6f, "AttackStart")
            .When(.8f, "AttackPoint")
            .When(1.1f, "AttackPoint")
            .When(1.4f, "AttackPoint")
            .When(1.85f, "AttackPoint"),
        new Motion("Hit", .6f)
            .Move("body", "0:0 .06:28! .3:-6 .6:0")
            .Turn("body", "0:0 .07:6! .3:-3 .6:0")
            .Move("head", "0:0 .07:54! .3:-14 .6:0", "0:0 .08:14 .6:0")
            .Turn("head", "0:0 .07:20! .3:-6 .6:0")
            .Turn("beak", "0:0 .08:-20 .5:0")
            .Wings("0:0 .1:16 .34:-6 .6:0", "0:0 .1:10 .6:0")
            .Look((0, "hurt"), (.42f, ""))
            .Swell(1.4f),

        // She folds the one leg she stood on, and the sea carries her like any duck.
        new Motion("Die", 3) { Stands = false }
            .Move("body", "0:0 .1:30! .7:10 1.3:0", "0:0 .5:-10 1.3:96! 1.5:78 1.8:88")
            .Turn("body", "0:0 .1:7! .7:-8 1.3:4 1.7:0")
            .Grow("leg", "0:1 .5:1.02 1.2:.04")
            .Grow("thigh", "0:1 .5:1.02 1.2:.04")
            .Wings("0:0 .1:18 .6:26 1.4:-18! 1.6:-6 1.9:-11", "0:0 .6:10 1.4:-3")
            .Move("ship", "0:0 1.3:0 2:-104", "0:0 1.36:0 1.6:-150! 1.9:-74 2.1:-84")
            .Move("head", "0:0 .1:50! .7:30 1.5:-262! 1.7:-246", "0:0 .1:8 .7:-10 1.5:306! 1.66:290 1.9:298")
            .Turn("head", "0:0 .1:20! .7:26 1.5:4! 1.8:8")
            .Turn("beak", "0:0 .1:-20 1.2:-20 1.5:0!")
            .Look((0, "hurt"), (.7f, ""), (1.4f, "blink"))
            .Swell(1.6f),
        new Motion("Win", 2)
            .Wings("0:0 .3:-8 .6:30 .9:10 1.2:30 2:0", "0:0 .6:10 2:0")
            .Move("head", null, "0:0 .3:20 .6:-30 1.4:-26 2:0")
            .Turn("head", "0:0 .3:-6 .6:28 .8:22 1:30 1.4:24 2:0")
            .Turn("beak", "0:0 .6:-20 .8:-4 1:-20 1.4:0")
            .Look((0, ""), (.5f, "blink"), (1.5f, ""))
            .Swell(),

        // She sleeps as herons do, with her head between her shoulders.
        new Motion("TurnOver_02", 2.2f)
            .Wings("0:0 .5:8 1.6:-42 2.2:-40", "0:0 1.6:-10")
            .Move("head", "0:0 .5:8 1.6:14", "0:0 .5:-14 1.6:96 1.9:90")
            .Turn("head", "0:0 .5:10 1.6:-16")
            .Move("body", null, "0:0 1.6:10")
            .Look((0, ""), (.4f, "blink"), (.8f, ""), (1.2f, "blink"))
            .Swell(),
        Lying("TurnOver_01"),
        Lying("Standing"),
        new Motion("StandingToIdle", 1.7f)
            .Wings("0:-40 .5:-44 .9:34 1.2:-4 1.7:0", "0:-10 .5:-12 .9:14 1.7:0")
            .Move("head", "0:14 .9:0", "0:90 .5:94 .9:-34 1.2:6 1.7:0")
            .Turn("head", "0:-16 .6:-16 .9:8 1:-6 1.1:6 1.3:0")
            .Move("body", null, "0:10 .5:16 .9:-16 1.3:0")
            .Look((0, "blink"), (.5f, ""), (.6f, "blink"), (.74f, ""))
            .Show("storm", (0, ""), (.9f, "1"), (1.2f, ""))
            .Swell(),
        new Motion("Appear", 1.8f) { Stands = false }
            .Move("body", "0:260 .8:40 1.1:0", "0:-640 .8:-60 1:14! 1.2:-6 1.5:0")
            .Size("body", "0:.3 .8:1 1.1:1", "0:.3 .8:1 1.1:1")
            .Wings("0:30 .2:-30 .4:40 .6:-30 .85:50 1.2:0", "0:10 1.2:0")
            .Move("head", null, "0:0 .9:-20 1.04:40 1.4:0")
            .Turn("leg", "0:-40 .8:0")
            .Look((0, "fierce"), (1.4f, ""))
            .Show("storm", (0, ""), (1, "1"), (1.2f, "2"), (1.4f, ""))
            .Swell(1.6f),

        // Three beats of her wings, and she is weather again.
        new Motion("Disappear", 1.7f) { Stands = false }
            .Move("body", "0:0 .4:-10 1:180 1.7:600", "0:0 .36:34 .6:-90 1:-300 1.7:-460")
            .Size("body", "0:1 .4:1 1:.6 1.7:.04", "0:1 .36:.94 .5:1.04 1:.6 1.7:.04")
            .Turn("body", "0:0 .36:-6 .6:12 1.7:20")
            .Wings("0:0 .3:50 .5:-40! .74:50 .94:-36 1.2:50 1.4:-30 1.7:30", "0:0 .3:12 .5:-6 .74:12 .94:-6 1.2:12")
            .Turn("leg", "0:0 .4:0 .8:-50")
            .Move("head", null, "0:0 .36:40 .6:-10")
            .Turn("head", "0:0 .4:12 1:20")
            .Turn("beak", "0:0 .3:-18 1:-18")
            .Look((0, "hurt"), (.3f, ""))
            .Swell(2),
    ];
}
