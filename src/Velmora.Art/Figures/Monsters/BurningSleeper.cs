namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>He caught fire in his sleep when the world was young, and nobody has found it wise to tell him.</summary>
internal static class BurningSleeper
{
    private static readonly Tone
        Stone = new(Hue.Hex("e6cdec"), Hue.Hex("a184b8"), Hue.Hex("4d3a78")), Quilt = Tone.Of("3f66cf", .5f), Wool = Tone.Of("fff1d8", .7f),
        Nose = Tone.Of("e58a8f"), Sheep = Tone.Of("fbeee0", .7f, .7f), Hoof = new(Hue.Hex("a890cc"), Hue.Hex("6a5590"), Hue.Hex("3a2a62"));
    private static readonly Tone Lava = new(Hue.Hex("ffe08a"), Hue.Hex("ff8f2e"), Hue.Hex("dc3a3a"));

    private const string Back = "-128,-2! -142,-50 -136,-116 -108,-176 -62,-218 0,-238 66,-230 122,-192 156,-130 168,-60 158,-2! 20,6";

    /// <summary>What burns on his back: where, which way, and how high.</summary>
    private static readonly (float X, float Y, float Turn, float Size)[] Flames =
    [
        (66, -226, 14, 1.7f), (104, -204, 30, 1.5f), (134, -166, 46, 1.75f), (152, -120, 60, 1.35f),
        (160, -76, 70, 1.2f), (26, -232, 4, 1.3f),
    ];

    public static Rig Create(string name)
    {
        var rig = new Rig(Draw(name))
            .Follows("cap_2", 90, 1.6f, .2f, .4f)
            .Follows("cap_3", 150, 1.7f, .16f, .6f)
            .Follows("drool", 180, 1.8f, .2f, .4f)
            .Follows("sheep_legs", 180, 2.6f, .16f, .8f)
            .Follows("sheep_head", 200, 2.6f, .2f, .6f);
        for (var i = 0; i < Flames.Length; i++)
        {
            rig.Follows($"flame_{i}", Flames[i].Turn, 1.9f + (i * .15f), .26f, .5f);
        }

        return rig.Does(Moves());
    }

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 20, -4, () =>
        {
            for (var i = Flames.Length - 1; i >= 0; i--)
            {
                var (x, y, turn, size) = Flames[i];
                f.Turn($"flame_{i}", x, y, turn, () => f.At(0, 0, 0, () => Tongue(f), size, size));
            }

            f.Part(Back, Quilt, 20, Patches);
            // Where the hem has been smouldering for some time
            f.Part("-136,-14! -96,-24 -40,-16 20,-24 80,-16 130,-24 170,-14! 172,2! 20,8 -140,2!", Wool, 5, c =>
            {
                c.Spot("90,-40! 120,-18 150,-22 190,-10! 190,20! 100,20! 112,0", Hue.Hex("6a3a52"), 3);
                c.Stroke("96,-30 108,-8 104,10", Hue.Ember, 5, 1);
            });
            f.Hinge("head", -20, -196, () => Head(f));
            Arm(f);
        });
        Foot(f, "R", -82, -2, .94f);
        Foot(f, "L", -138, 0, 1.06f);
        f.Point("HUD", 0, -400);
        f.Point("HealBorn", 0, -130);
        return f;
    }

    private static void Tongue(Figure f)
    {
        f.Part("0,12 -18,2 -21,-14 -15,-28! -9,-22 -8,-38 3,-58! 8,-40 12,-28 19,-36! 21,-14 16,2", Hearth.Fire, 5, c =>
        {
            c.Spot("0,8 -12,-2 -12,-16 -2,-38! 6,-20 12,-12 10,0", Hue.Hex("ffc93f"), 1.4f);
            c.Spot("0,6 -6,-2 -5,-12 0,-22! 6,-10 6,0", Hue.Hex("fffbe2"), 1);
        });
        f.Shine(0, -20, 58, Hue.Ember, .2f);
    }

    /// <summary>Squares from many hands, with a night sky on them. They lie around him as he is round.</summary>
    private static void Patches(SKCanvas c)
    {
        const int columns = 6, rows = 4;
        SKColor[] cloth =
        [
            Hue.Hex("3f66cf"), Hue.Hex("f0b04a"), Hue.Hex("6b4fb8"), Hue.Hex("d9557a"), Hue.Hex("2f4f9e"),
            Hue.Hex("f0dcb8"), Hue.Hex("4a3f92"),
        ];
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                var a = At(column, row);
                var b = At(column + 1, row);
                var d = At(column + 1, row + 1);
                var e = At(column, row + 1);
                var middle = At(column + .5f, row + .5f);
                var kind = ((column * 3) + (row * 5)) % cloth.Length;
                c.Spot($"{a.X},{a.Y}! {b.X},{b.Y}! {d.X},{d.Y}! {e.X},{e.Y}!", cloth[kind]);
                if ((column + row) % 2 == 0)
                {
                    var gold = kind is 1 or 5 ? Hue.Hex("d9557a") : Hue.Hex("ffe08a");
                    using var moon = Shape.Circle(middle.X, middle.Y, 14).Without(Shape.Circle(middle.X + 7, middle.Y - 4, 12));
                    c.Fill(row % 2 == 0 ? Shape.Star(middle.X, middle.Y, 14, 6.6f, 5, 0, column * 9) : moon, gold);
                }
            }
        }

        for (var row = 1; row < rows; row++)
        {
            Seam([.. Enumerable.Range(0, columns + 1).Select(column => At(column, row))]);
        }

        for (var column = 1; column < columns; column++)
        {
            Seam([.. Enumerable.Range(0, rows + 1).Select(row => At(column, row))]);
        }

        c.Crescent(Shape.Cut(Back), -20, -22, Hue.Hex("1f1450").Fade(.42f), 7);

        void Seam(SKPoint[] points)
        {
            using var seam = Shape.Through(false, points);
            c.Stroke(seam, Hue.Line.Fade(.5f), 3.4f);
            using var thread = new SKPaint
            {
                Color = Hue.Cream.Fade(.75f), StrokeWidth = 2.2f, Style = SKPaintStyle.Stroke, IsAntialias = true,
                PathEffect = SKPathEffect.CreateDash([7, 6], 0),
            };
            c.DrawPath(seam.Moved(-3.4f, -3), thread);
        }

        static SKPoint At(float column, float row)
        {
            float across = (column / columns * 2) - 1, down = row / rows;
            return new(16 + (across * (74 + (104 * MathF.Sqrt(down)))), -246 + (242 * down) + (46 * across * across * (1 - down)));
        }
    }

    private static void Head(Figure f)
    {
        f.Part("-118,-206 -122,-256 -96,-296 -42,-312 16,-302 50,-262 52,-210 26,-168 -34,-150 -92,-164", Stone, 14, c =>
        {
            foreach (var crack in (Points[])["60,-236! 36,-230! 28,-214! 40,-196!", "28,-214! 12,-206!", "-60,-146! -54,-164! -40,-168!"])
            {
                c.Stroke(crack, Hue.Hex("e8432f"), 9, 3);
                c.Stroke(crack, Hue.Hex("ff9a34"), 4.6f);
                c.Stroke(crack, Hue.Hex("ffe89a"), 2);
            }

            c.Dot(-100, -196, 13, 9, Hue.Hex("ff7f6a").Fade(.6f), 3);
            c.Dot(0, -194, 16, 10, Hue.Hex("ff7f6a").Fade(.6f), 3);
        });
        f.Hinge("ear", 40, -222, () => f.Part(
            "28,-240 42,-254 62,-248 66,-226 52,-208 34,-208", Stone, 6,
            c => c.Stroke("40,-238 54,-238 52,-222 42,-218", Stone.Shade, 3.4f)));
        f.Either(
            "eyes", new(-114, -272, 30, -204),
            (string.Empty, () => f.Mark(c => Shut(c, 0))),
            ("/blink", () => f.Mark(c => Shut(c, 4))),
            ("/hurt", () => f.Mark(c =>
            {
                c.Stroke("-104,-242 -82,-230! -104,-218", Hue.Line, 5.4f);
                c.Stroke("10,-244 -16,-230! 10,-216", Hue.Line, 5.4f);
            })),
            ("/fierce", () => f.Mark(c => Awake(c))));
        f.Either(
            "mouth", new(-100, -204, 14, -140),
            (string.Empty, () => f.Mark(c =>
            {
                c.Spot("-72,-182 -58,-189 -34,-188 -22,-180 -34,-170 -60,-170", Hue.Line);
                c.Spot("-62,-173 -46,-178 -32,-173 -46,-169", Hue.Ember, 1);
                c.Stroke("-56,-162 -40,-162", Stone.Shade, 3.4f);
            })),
            ("/open", () => f.Mark(c =>
            {
                c.Spot("-84,-184 -62,-198 -28,-197 -10,-182 -18,-158 -46,-148 -76,-160", Hue.Line);
                c.Spot("-72,-164 -46,-178 -20,-164 -46,-152", Hue.Ember, 2);
                c.Spot("-56,-160 -46,-168 -34,-160 -46,-155", Hue.Hex("ffe08a"), 2);
                c.Spot("-74,-188! -62,-194! -62,-182!", Hue.Parchment);
                c.Spot("-30,-195! -18,-189! -28,-182!", Hue.Parchment);
            })),
            ("/smile", () => f.Mark(c => c.Stroke("-78,-184 -62,-172 -38,-170 -16,-182", Hue.Line, 5))));
        f.Turn(
            "drool", -30, -174,
            () => f.Part("-6,-3 -5,10 -8,22 -2,29 5,22 4,10 6,-3", Lava, 3, c => c.Dot(-2, 20, 2.4f, 4, Hue.Hex("fff3c0"))));
        f.Hinge("nose", -62, -204, () =>
        {
            f.Turn("bubble", -88, -196, () => f.Part(Shape.Oval(-28, 4, 31, 30), Lava, 8, c =>
            {
                c.Dot(-28, 6, 19, 18, Hue.Hex("ffd25a").Fade(.85f), 6);
                c.Dot(-39, -8, 7, 6, SKColors.White.Fade(.9f));
                c.Dot(-18, 16, 3, 3, SKColors.White.Fade(.7f));
            }));
            f.Part(
                "-96,-202 -92,-224 -70,-236 -44,-230 -32,-210 -42,-192 -66,-186 -88,-190", Nose, 8,
                c => c.Dot(-76, -222, 7, 5, SKColors.White.Fade(.7f), 1));
        });
        f.Hinge("cap", -30, -276, () =>
        {
            f.Hinge("cap_2", 40, -330, () =>
            {
                f.Hinge("cap_3", 96, -316, () =>
                {
                    f.Turn("ball", 116, -256, () =>
                    {
                        f.Part("0,26 -20,18 -26,0 -20,-16! -12,-12 -12,-24 -2,-38! 4,-24 8,-16 18,-26! 26,-6 24,12", Hearth.Fire, 6, c =>
                        {
                            c.Dot(0, 6, 15, 13, Hue.Hex("ffc93f"), 2);
                            c.Dot(0, 9, 8, 7, Hue.Hex("fffbe2"), 2);
                        });
                        f.Shine(0, 0, 80, Hue.Ember, .34f);
                    });
                    f.Limb("90,-322,46 112,-300,34 117,-270,20", Quilt, 6, c => c.Stroke("92,-290! 134,-296!", Wool.Base, 10));
                });
                f.Limb("30,-330,80 64,-338,62 100,-314,42", Quilt, 8, c => c.Stroke("66,-380! 74,-300!", Wool.Base, 12));
            });
            f.Part("-112,-262 -100,-300 -62,-334 -8,-354 40,-362 60,-346 58,-310 50,-262! -30,-284", Quilt, 11, c =>
            {
                c.Stroke("-84,-334 -64,-306 -60,-270", Wool.Base, 13);
                c.Stroke("-30,-360 -10,-320 -10,-276", Wool.Base, 13);
                c.Stroke("24,-372 40,-330 38,-270", Wool.Base, 13);
            });
            f.Part(
                "-126,-252 -122,-272 -90,-286 -34,-296 22,-288 56,-270 60,-250 48,-244 12,-262 -34,-270 -82,-262 -114,-242", Wool, 7, c =>
                {
                    for (var i = 0; i < 16; i++)
                    {
                        var x = -112 + (i * 11);
                        c.Stroke($"{x},{-262 - (i % 3 * 5)} {x + 5},{-258 - (i % 3 * 5)}", Wool.Shade.Fade(.6f), 3);
                    }
                });
        });
    }

    private static void Shut(SKCanvas c, float deep)
    {
        c.Stroke($"-108,-228 -96,{-218 + deep} -82,-226", Hue.Line, 5);
        c.Stroke($"-20,-228 -4,{-216 + deep} 14,-228", Hue.Line, 5);
        c.Stroke("-104,-219 -109,-212", Hue.Line, 3);
        c.Stroke("-94,-216 -96,-208", Hue.Line, 3);
        c.Stroke("-2,-216 0,-207", Hue.Line, 3);
        c.Stroke("8,-219 13,-211", Hue.Line, 3);
        c.Stroke("-110,-246 -96,-253 -82,-250", Stone.Shade, 7);
        c.Stroke("-20,-252 -4,-256 16,-247", Stone.Shade, 7);
    }

    /// <summary>Wide awake, for as long as a spark lives.</summary>
    private static void Awake(SKCanvas c)
    {
        foreach (var (x, r) in ((float, float)[])[(-93, 15), (-2, 19)])
        {
            c.Dot(x, -232, r + 3, r + 4, Hue.Line);
            c.Dot(x, -232, r, r + 1, Hue.Hex("ffdc6a"));
            c.Dot(x, -226, r * .7f, r * .6f, Hue.Hex("fff8d8"), 2);
            c.Dot(x - 3, -231, r * .34f, r * .42f, Hue.Line);
            c.Dot(x - 6, -236, r * .16f, r * .18f, SKColors.White);
            c.Glow(x, -232, r * 2.4f, Hue.Amber, .5f);
        }

        c.Stroke("-114,-262 -96,-260 -78,-248", Stone.Shade, 9);
        c.Stroke("-24,-250 -4,-264 22,-264", Stone.Shade, 9);
    }

    private static void Arm(Figure f) => f.Hinge("arm", -92, -134, () =>
    {
        f.Hinge("fore", -142, -90, () =>
        {
            // He has stopped counting at one.
            f.Hinge("sheep", -56, -96, () => f.At(-2, -112, 12, () =>
            {
                f.Turn("sheep_legs", 6, 24, () =>
                {
                    f.Limb("-12,-4,11 -14,26,10", Hoof, 3);
                    f.Limb("18,-4,11 24,24,10", Hoof, 3);
                });
                f.Part(
                    Hearth.Puffs((-28, -6, 21), (-10, -24, 23), (18, -24, 23), (34, -4, 21), (20, 16, 22), (-8, 18, 22), (2, -2, 28)),
                    Sheep, 8, c =>
                    {
                        c.Stroke("18,-14 28,-20 34,-12 28,-6", Sheep.Shade.Fade(.7f), 3);
                        c.Stroke("4,8 14,2 20,10", Sheep.Shade.Fade(.7f), 3);
                        c.Dot(30, 18, 15, 10, Hue.Hex("6a4a6a").Fade(.8f), 3);
                    });
                f.Turn("sheep_head", -22, -18, () =>
                {
                    f.Part("-14,-20 8,-24 16,-6 8,14 -8,20 -22,10 -24,-8", Hoof, 5, c =>
                    {
                        c.Stroke("-15,-7 -7,1", Hue.Hex("ffe08a"), 3.6f);
                        c.Stroke("-7,-7 -15,1", Hue.Hex("ffe08a"), 3.6f);
                        c.Stroke("-14,10 -8,12 -2,9", Hue.Hex("e6cdec"), 2.4f);
                    });
                    f.Part("2,-22 18,-28 32,-16 18,-8 6,-10", Hoof, 3);
                });
            }));
            f.Part(Shape.Ribbon("-142,-90,44 -108,-78,44 -66,-84,40").And(Shape.Circle(-142, -90, 22)), Stone, 9);
            f.Part(
                "-78,-104 -56,-110 -38,-104 -28,-90 -30,-72 -44,-62 -68,-62 -82,-72", Stone, 8,
                c => c.Grain(Stone, "-52,-94 -28,-94", "-50,-82 -28,-81", "-52,-71 -32,-69"));
        });
        f.Limb("-84,-140,54 -122,-124,56 -144,-88,48", Quilt, 10, c =>
        {
            c.Fill(Shape.Star(-112, -128, 13, 6, 5), Hue.Hex("ffe08a"));
            c.Spot("-180,-104! -118,-92! -112,-66! -180,-66!", Wool.Base);
        });
    });

    /// <summary>A sole, seen by everybody who comes too near.</summary>
    private static void Foot(Figure f, string side, float x, float y, float size) => f.Hinge("foot_" + side, x, y, () => f.At(x, y, 0, () =>
    {
        f.Turn("toes_" + side, 0, -52, () =>
        {
            foreach (var (tx, ty, r) in ((float, float, float)[])[(-24, -2, 8), (-11, -9, 9), (4, -11, 10), (21, -7, 13)])
            {
                f.Part(Shape.Oval(tx, ty, r, r * 1.1f), Stone, 4);
            }
        });
        f.Part("-24,1! -32,-22 -30,-50 -8,-62 20,-60 34,-44 30,-18 24,1! 0,4", Stone, 8, c =>
        {
            c.Dot(2, -46, 22, 10, Nose.Base.Fade(.75f), 3);
            c.Dot(0, -10, 17, 10, Nose.Base.Fade(.75f), 3);
            c.Stroke("-14,-30! -2,-26! 4,-34! 16,-30!", Hue.Hex("e8432f"), 8, 2.4f);
            c.Stroke("-14,-30! -2,-26! 4,-34! 16,-30!", Hue.Hex("ffb04a"), 3.4f);
        });
    }, size, size));

    private static Motion Blazes(this Motion motion, float size, string? keys = null)
    {
        var length = motion.Length;
        var steps = Math.Max(1, (int)(motion.Length / .5f));
        for (var i = 0; i < Flames.Length; i++)
        {
            var part = length / steps;
            var late = (i % 3) * .3f;
            motion.Grow($"flame_{i}", keys ?? string.Join(' ', Enumerable.Range(0, steps).Select(step => FormattableString.Invariant(
                $"{part * (step + (late * .3f)):0.000}:{size * (.86f + (i % 2 * .06f)):0.00} {part * (step + .5f + (late * .3f)):0.000}:{size * (1.12f - (step % 2 * .08f)):0.00}"))));
        }

        return motion;
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // In: everything rises. Out: the bubble.
        new Motion("Idle", 4, true)
            .Squash("body", "0:.975 1.7:1.03 2:1.03 3.7:.975")
            .Turn("head", "0:5 1.8:-4 3.8:5")
            .Move("head", null, "0:6 1.8:-5 3.8:6")
            .Grow("bubble", "0:1.25 .3:1.3 1.8:.16 2.1:.2 3.7:1.25")
            .Size("drool", null, "0:1.1 1:1.4 1.8:.7")
            .Turn("arm", "0:0 1.8:5 3.8:0")
            .Grow("sheep", "0:1 1.8:.96")
            .Turn("cap", "0:2 1.8:-2")
            .Turn("toes_L", "0:0 .9:0 1:10 1.1:-8 1.2:8 1.3:0")
            .Turn("toes_R", "0:0 2.6:0 2.7:-10 2.8:8 2.9:0")
            .Blazes(1.22f)
            .Show("eyes", (0, "")),
        // Nobody has ever seen him get up. Still he comes nearer.
        new Motion("Run", 1.2f, true)
            .Move("body", "0:14 .5:-14 .7:-14", "0:0 .25:-9 .5:0! .9:0")
            .Turn("body", "0:5 .25:-6 .5:-3 .9:4")
            .Squash("body", "0:.97 .25:1.04 .52:.95! .8:1")
            .Move("foot_L", "0:-16 .6:16 .8:16 1.1:-16", "0:0 .7:0 .95:-16 1.1:0!")
            .Move("foot_R", "0:-16 .65:16 .85:16 1.15:-16", "0:0 .75:0 1:-14 1.15:0!")
            .Turn("head", "0:-4 .5:8")
            .Grow("bubble", "0:1.1 .25:.3 .6:.9")
            .Blazes(1)
            .When(.5f, "Footstep"),
        // The bubble bursts. He is awake, and does what one does to an alarm; then he sleeps on.
        new Motion("Attack", 1.7f)
            .Squash("body", "0:1 .2:1.03 .5:1.06 .56:.94! .7:1.06 .84:.9! 1:1.02 1.7:1")
            .Grow("bubble", "0:1 .2:1.4 .5:2.3 .54:2.5 .56:.05! 1.3:.05 1.7:.6")
            .Turn("body", "0:0 .5:4 .72:11 .88:-12! 1.14:-8 1.7:0")
            .Move("body", "0:0 .5:6 .72:12 .88:-20! 1.14:-16 1.7:0")
            .Turn("head", "0:0 .5:8 .58:-10! .7:8 .84:-10! 1.2:4 1.7:0")
            .Move("head", null, "0:0 .5:4 .58:-18! .84:8! 1.2:10 1.7:0")
            .Turn("arm", "0:0 .54:0 .72:82 .76:84 .88:42! 1.14:36 1.5:12 1.7:0")
            .Turn("fore", "0:0 .54:0 .72:172 .76:176 .88:132! 1.14:128 1.5:30 1.7:0")
            .Grow("arm", "0:1 .72:1.08 .88:1.22! 1.2:1.14 1.7:1")
            .Turn("cap", "0:0 .57:-10! .7:6 .85:-8! 1.7:0")
            .Move("foot_L", null, "0:0 .55:0 .64:-24 .76:0!")
            .Move("foot_R", null, "0:0 .57:0 .66:-20 .78:0!")
            .Size("drool", null, "0:1 .5:1.3 .58:.2 1.4:.3 1.7:1")
            .Blazes(1, "0:1 .5:.9 .6:1.5! .84:1.7! 1.2:1.2 1.7:1")
            .Show("eyes", (0, ""), (.56f, "fierce"), (1.04f, "blink"), (1.3f, ""))
            .Show("mouth", (0, ""), (.56f, "open"), (1.06f, ""))
            .When(.66f, "AttackStart")
            .When(.88f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Squash("body", "0:1 .5:1.025")
            .Turn("head", "0:10 .5:13")
            .Grow("bubble", "0:1.6 .25:1.8 .5:1.6 .75:1.8")
            .Turn("toes_L", "0:-8 .12:8 .25:-8 .37:8 .5:-8 .62:8 .75:-8 .87:8")
            .Turn("toes_R", "0:8 .12:-8 .25:8 .37:-8 .5:8 .62:-8 .75:8 .87:-8")
            .Blazes(1.45f)
            .Show("eyes", (0, "blink")),
        // A yawn, from very far down.
        new Motion("Skill_01", 2)
            .Squash("body", "0:1 .7:1.09 .95:1.1 1.14:.88! 1.4:1 2:1")
            .Turn("body", "0:0 .8:8 .95:9 1.14:-9! 1.5:-6 2:0")
            .Turn("head", "0:0 .8:24 .95:26 1.14:-14! 1.5:-6 2:0")
            .Move("head", null, "0:0 .8:-12 1.14:14! 2:0")
            .Grow("bubble", "0:.8 .3:.1 1.6:.1 2:.6")
            .Turn("arm", "0:0 .8:30 1.14:-6! 2:0")
            .Size("drool", null, "0:1 .4:.1 1.6:.1 2:1")
            .Turn("cap", "0:0 .8:-6 1.14:6! 2:0")
            .Move("foot_L", null, "0:0 .8:-20 1.14:0!")
            .Move("foot_R", null, "0:0 .8:-26 1.16:0!")
            .Blazes(1, "0:1 .8:.7 .95:.7 1.14:2.1! 1.5:1.6 2:1")
            .Show("eyes", (0, "blink"), (1.1f, "fierce"), (1.5f, ""))
            .Show("mouth", (0, ""), (.3f, "open"), (1.6f, ""))
            .When(.95f, "AttackStart")
            .When(1.14f, "AttackPoint"),
        new Motion("Hit", .7f)
            .Squash("body", "0:1 .07:.95! .24:1.03 .7:1")
            .Turn("body", "0:0 .07:4! .3:-1.5 .7:0")
            .Turn("head", "0:0 .08:9! .34:-3 .7:0")
            .Grow("bubble", "0:1 .04:1.3 .08:.05 .7:.4")
            .Turn("arm", "0:0 .1:8! .7:0")
            .Blazes(1, "0:1 .08:1.3! .7:1")
            .Show("eyes", (0, "hurt"), (.4f, "blink"), (.6f, "")),
        // The last flame goes out, and now at last he sleeps well.
        new Motion("Die", 2.8f)
            .Squash("body", "0:1 .1:.95! .4:1.04 1.5:.78! 1.64:.81 1.8:.79 2.8:.81")
            .Turn("body", "0:0 .1:5! .5:-3 1.5:3")
            .Turn("head", "0:0 .1:12! .6:-6 1.5:14! 1.6:11 1.8:14")
            .Move("head", null, "0:0 .6:-6 1.5:26!")
            .Grow("bubble", "0:1 .08:.05 1.9:.05 2.7:.5")
            .Turn("cap", "0:0 1.5:0 1.9:-8")
            .Move("cap", null, "0:0 1.5:0 2:14")
            .Turn("arm", "0:0 .2:16 1.5:0")
            .Grow("sheep", "0:1 1.8:1 2.2:.94")
            .Size("drool", null, "0:1 .2:.1 2.8:.3")
            .Turn("foot_L", "0:0 1.5:-12")
            .Turn("foot_R", "0:0 1.5:14")
            .Blazes(1, "0:1 .1:1.4! .8:.8 1.6:.4 2.3:.04")
            .Grow("ball", "0:1 1.6:.8 2.5:.3")
            .Show("eyes", (0, "hurt"), (.5f, "fierce"), (1, "blink"))
            .Show("mouth", (0, "open"), (1.2f, "smile")),
        // Dreams of something nice.
        new Motion("Win", 1.9f)
            .Squash("body", "0:1 .4:1.03 .8:.97 1.2:1.03 1.9:1")
            .Turn("body", "0:0 .4:-5 .9:5 1.4:-3 1.9:0")
            .Turn("head", "0:0 .4:10 .9:-8 1.4:6 1.9:0")
            .Grow("bubble", "0:1 .5:.3 1:1.4 1.5:.3 1.9:1")
            .Turn("arm", "0:0 .4:8 .9:-2 1.4:8 1.9:0")
            .Turn("sheep_head", "0:0 .4:-20 .9:16 1.4:-16 1.9:0")
            .Turn("toes_L", "0:0 .3:12 .6:-10 .9:12 1.2:-10 1.5:0")
            .Turn("toes_R", "0:0 .3:-12 .6:10 .9:-12 1.2:10 1.5:0")
            .Blazes(1, "0:1 .5:1.3 1:1.1 1.5:1.3 1.9:1")
            .Show("eyes", (0, "blink"))
            .Show("mouth", (0, "smile"), (1.7f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
