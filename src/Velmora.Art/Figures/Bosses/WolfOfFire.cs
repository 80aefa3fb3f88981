namespace Velmora.Art;

using System;
using System.Globalization;
using System.Text;
using SkiaSharp;

/// <summary>The wolf of fire behind his ridge of burnt stone. What he loses with every wave is his fire.</summary>
internal static class WolfOfFire
{
    private const float Ground = -360, ArmLength = -200;

    /// <summary>Behind the ridge, so that nobody sees where the arm begins.</summary>
    private static readonly SKPoint Shoulder = new(-194, 262);

    private static readonly Tone
        Fur = Tone.Of("9a5a5c", "4c2a42", "221230", "ff8a3a"), Ash = Tone.Of("c08a80", "7c4c58", "3c2238", "ffb070");
    private static readonly Tone
        Horn = Tone.Of("fff0d8", "e6c8a8", "9a6a68", "ffd98a"), Stone = new(new(0xffa8707c), new(0xff4c3048), new(0xff21142e));
    private static readonly Tone Cold = Tone.Of("8a6a7c", "54405c", "2c1e3c", "ff8a4a");

    private static readonly (float Reach, float Length, int Seed, Tone Tone)[] Rings =
    [
        (190, 190, 3, Tone.Of("e85a3a", "b02f3c", "5a1a3a", "ff8a4a")), (176, 140, 8, Tone.Of("ffb05a", "f0662f", "a8303a", "ffd98a")),
        (160, 92, 5, Tone.Of("fff0a0", "ffb040", "e8642f", "fff6cf")),
    ];

    private static readonly float[] Tufts = [-92, -46, 0, 46, 92];
    private static readonly SKMatrix[] Sides = [SKMatrix.CreateScale(-1, 1), SKMatrix.Identity];

    public static readonly string[] Scarred = ["fire_", "head", "ear_", "body", "brow"];

    public static Rig Create(string name)
    {
        var rig = new Rig(Draw(name, 0)).Follows("ear_L", -24, 4, .3f, .12f).Follows("ear_R", 24, 4, .3f, .12f);
        for (var ring = 0; ring < Rings.Length; ring++)
        {
            for (var i = 0; i < Tufts.Length; i++)
            {
                rig.Follows($"fire_{ring}{i}", Tufts[i], 1.5f + (ring * .5f) + (i % 2 * .2f), .3f, .3f - (ring * .06f));
            }
        }

        return rig.Does(Moves().Select(motion => motion.Reach("arm_L", ArmLength, "paw_L", -210 - Shoulder.X, 250 - Shoulder.Y)).Clearing(
            "slash").Clearing("burst").Clearing("breath").Clearing("arm"));
    }

    /// <summary>Lost waves count from 0.</summary>
    public static Figure Draw(string name, int lost)
    {
        var f = new Figure(lost == 0 ? name : $"{name}/{lost}") { Body = new(-428, -700, 428, 0) };
        On("body", 0, 330, () =>
        {
            f.Mark(c => c.Glow(0, 20, 420, Hue.Ember, .8f), new(-420, -400, 420, 440));
            On("head", 0, 120, () =>
            {
                Mane(f, lost);
                foreach (var (side, i) in Sides.Select((side, i) => (side, i)))
                {
                    On(i == 0 ? "ear_L" : "ear_R", side.ScaleX * 96, -84, () => Ear(f, side, lost));
                }
            });
            Chest(f, lost);
            On("head", 0, 120, () => Head(f, lost));
        });
        On(
            "body", 0, 330,
            () => f.Hinge("arm_L", Shoulder.X, Shoulder.Y + Ground, () => f.At(Shoulder.X, Shoulder.Y + Ground, 0, () => f.Either(
                "arm", new(-120, -250, 120, 70), (string.Empty, () => f.Mark(_ => { }, new(-1, -1, 1, 1))),
                ("/up", () => f.Part(
                    "-96,22 -112,0 -92,-52! -112,-62! -78,-96 -60,-150 -56,-212! 56,-212! 58,-150 70,-96! 96,-78! 84,-50 104,0 90,22",
                    Fur, 16, c =>
                    {
                        foreach (var (x, y) in ((float, float)[])[(-50, -20), (16, -44), (-24, -80), (44, -90), (-30, -136), (18, -160)])
                        {
                            c.Stroke($"{x},{y} {x + 3},{y + 12} {x - 2},{y + 26}", Fur.Shade.Fade(.8f), 5);
                        }
                    }))))));
        f.Hinge("root", 0, 0, () => f.At(0, Ground, 0, () => Ridge(f)));
        f.Hinge("burst", -600, 0, () => f.Either(
            "burst", new(-860, -330, -340, 60), (string.Empty, () => { }), ("/1", () => f.Mark(c => Burst(c, 1))),
            ("/2", () => f.Mark(c => Burst(c, 1.4f)))));
        On("body", 0, 330, () =>
        {
            foreach (var (side, i) in Sides.Select((side, i) => (side, i)))
            {
                On(i == 0 ? "paw_L" : "paw_R", side.ScaleX * 210, 250, () => Paw(f, side));
            }
        });
        f.Hinge("slash", -300, -200, () => f.Either("slash", new(-860, -660, 60, 60), (string.Empty, () => { }),
            ("/1", () => f.Mark(c => Claws(c, .1f, .62f))), ("/2", () => f.Mark(c => Claws(c, .34f, 1)))));
        f.Hinge("breath", -40, -250, () => f.Either(
            "breath", new(-760, -330, 30, 60), (string.Empty, () => { }), ("/1", () => f.Mark(c => Breath(c, .55f))),
            ("/2", () => f.Mark(c => Breath(c, 1)))));
        f.Point("HUD", 0, -720);
        f.Point("HealBorn", 0, -260);
        return f;

        void On(string joint, float x, float y, Action parts) => f.Hinge(joint, x, y + Ground, () => f.At(0, Ground, 0, parts));
    }

    /// <summary>Tongues of fire around the head; all of them lick upwards. They burn lower each time he has fallen.</summary>
    private static void Mane(Figure f, int lost)
    {
        for (var ring = 0; ring < Rings.Length; ring++)
        {
            var (reach, length, seed, tone) = Rings[ring];
            length *= 1 - (lost * .15f);
            tone = tone.Toward(Cold.Base, lost * (.19f - (ring * .045f)));
            for (var tuft = 0; tuft < Tufts.Length; tuft++)
            {
                var joint = SKMatrix.CreateTranslation(0, 20)
                    .PreConcat(SKMatrix.CreateRotationDegrees(Tufts[tuft]))
                    .PreConcat(SKMatrix.CreateTranslation(0, -reach * .7f));
                joint.TryInvert(out var back);
                SKPath? flames = null;
                for (var i = tuft * 3; i < (tuft * 3) + 3; i++)
                {
                    float turn = (i / 14f * 230) - 115, tall = length * (.7f + (.5f * Noise.Hash(i, 1, seed))), wide = reach * .3f;
                    var place = SKMatrix.CreateTranslation(0, 20)
                        .PreConcat(SKMatrix.CreateRotationDegrees(turn))
                        .PreConcat(SKMatrix.CreateTranslation(0, -reach * .9f))
                        .PreConcat(SKMatrix.CreateScale(turn > 0 ? -1 : 1, 1));
                    var tongue = Shape.Cut(
                        $"{-wide},60! {-wide * .95f},{-tall * .3f} {-wide * .2f},{-tall * .62f} {wide * .5f},{-tall}! "
                            + $"{wide * .62f},{-tall * .5f} {wide},{-tall * .14f} {wide},60!")
                        .With(back.PreConcat(place));
                    flames = flames?.And(tongue) ?? tongue;
                }

                var at = joint.MapPoint(0, 0);
                f.Turn($"fire_{ring}{tuft}", at.X, at.Y, Tufts[tuft], () => f.Part(flames!, tone, 9));
            }
        }
    }

    private static void Ear(Figure f, SKMatrix side, int lost)
    {
        // Somebody has been at his ears.
        var torn = side.ScaleX > 0 ? lost > 0 : lost > 2;
        f.Part(Shape.Cut(torn
            ? "34,-68! 66,-182 104,-228! 112,-196! 136,-214! 146,-186! 132,-158! 156,-148! 150,-40!"
            : "34,-68! 66,-182 136,-262! 160,-170 150,-40!").With(side), Fur, 13, c =>
                c.Soft(Shape.Cut("70,-78! 92,-172 130,-222! 138,-156 128,-56!").With(side), Hue.Hex("a8404a"), 1.4f));
    }

    private static void Chest(Figure f, int lost) =>
        f.Part("-318,352! -322,210 -230,120 -120,96 0,120 120,96 230,120 322,210 318,352! 200,368 0,372 -200,368", Fur, 22, c =>
        {
            for (var i = 0; i < 26; i++)
            {
                float x = -270 + (540 * Noise.Hash(i, 1, 4)), y = 130 + (160 * Noise.Hash(i, 2, 4));
                c.Stroke($"{x},{y} {x * 1.03f},{y + 22} {x * 1.02f},{y + 44}", Fur.Shade.Fade(.7f), 5);
            }

            c.Glow(0, 190, 190, Hue.Ember, .7f - (lost * .1f));
            Points[] cracks =
            [
                "-190,140 -176,172 -200,196 -184,232", "170,130 186,166 168,190 190,226", "-110,200 -90,226 -112,250",
                "250,150 232,186 256,214",
            ];
            foreach (var crack in cracks.Take(lost))
            {
                Crack(c, crack);
            }
        });

    private static void Head(Figure f, int lost)
    {
        using var right = Shape.Cut(
            "-1,-146! 14,-118! 40,-128! 46,-106 116,-88 150,-44! 204,-18! 168,2! 208,52! 158,52! 176,104! 122,92! 96,118 60,150 -1,160!");
        f.Part(right.And(right.With(Sides[0])), Fur, 18, c =>
        {
            foreach (var side in Sides)
            {
                foreach (var hair in (string[])
                    [
                        "150,-30 172,-18 192,-16", "140,20 166,34 192,46", "118,66 142,82 164,94",
                        "36,-104 44,-76 40,-54", "84,-92 88,-70 84,-52",
                    ])
                {
                    c.Stroke(Shape.Line(hair).With(side), Fur.Shade, 5);
                }
            }

            // What burns in him shows between the hairs of his brow, and then in more and more places.
            foreach (var crack in ((string[])
                [
                    "0,-116 8,-88 -6,-62 2,-30", "2,-88 22,-76 30,-56", "-4,-66 -24,-58 -32,-42", "-150,-20 -126,2 -140,28 -118,50",
                    "124,-60 112,-30 130,-6", "146,40 122,56 132,80", "-96,-84 -80,-62 -92,-50",
                ])
                .Take(3 + lost))
            {
                Crack(c, crack);
            }
        });
        f.Turn("jaw", 0, 112, () =>
        {
            f.Part("-60,-14! -30,0 0,4 30,0 60,-14! 54,50 28,78 0,84 -28,78 -54,50", Fur, 9, c =>
            {
                using var throat = Shape.Cut("-48,-20! 48,-20! 42,34 20,54 0,58 -20,54 -42,34");
                c.Fill(throat, Hue.Hex("5a1430"), Hue.Hex("ffb040"));
                c.Inside(throat, () => c.Glow(0, 52, 70, Hue.Sap, 1));
                c.Stroke(throat, Hue.Line, 4);
            });
            foreach (var side in Sides)
            {
                f.Part(Shape.Cut("14,58! 30,52! 24,26!").With(side), Horn, 3);
            }
        });
        foreach (var side in Sides)
        {
            var broken = side.ScaleX < 0 && lost > 2;
            f.Part(Shape.Cut(broken ? "26,100! 46,96! 44,118! 36,112! 32,122!" : "26,100! 46,96! 38,152!").With(side), Horn, 4);
            f.Part(Shape.Cut("8,104! 22,104! 15,136!").With(side), Horn, 3);
        }

        f.Part("0,-34 24,-20 40,26 66,64 62,100 30,116 0,112 -30,116 -62,100 -66,64 -40,26 -24,-20", Ash, 13, c =>
        {
            c.Stroke("0,78 0,112", Hue.Line.Fade(.8f), 4);
            if (lost > 3)
            {
                c.Stroke("-52,66 -26,84", Hue.Line, 15);
                c.Stroke("-30,60 -46,90", Hue.Line, 15);
                c.Stroke("-52,66 -26,84", Hue.Parchment, 10);
                c.Stroke("-30,60 -46,90", Hue.Parchment, 10);
            }
        });
        f.Part(
            "-30,42 0,32 30,42! 26,66 0,80 -26,66 -30,42!", Tone.Of("8a6a80", "33203a", "160c24", "ffb070"), 7,
            c => c.Dot(-11, 48, 8, 4, SKColors.White.Fade(.6f)));
        f.Either("eyes", new(-150, -90, 150, 50),
            (string.Empty, () => f.Mark(Eyes)),
            ("/blink", () => f.Mark(c => Shut(c, "30,-16 62,0 98,-22", 10))),
            ("/hurt", () => f.Mark(c => Shut(c, "100,-46 42,-18! 98,4", 11))));
        f.Turn("look", 0, -20, () => f.Either("pupils", new(-90, -24, 90, 24), (string.Empty, () => f.Mark(c =>
        {
            foreach (var side in Sides)
            {
                c.Dot(side.ScaleX * 66, 0, 6, 15, Hue.Line);
                c.Dot((side.ScaleX * 66) - 9, -7, 4.6f, SKColors.White);
            }
        })), ("/blink", () => { })));
        foreach (var (side, i) in Sides.Select((side, i) => (side, i)))
        {
            f.Turn(
                i == 0 ? "brow_L" : "brow_R", side.ScaleX * 60, -44,
                () => f.Part(Shape.Cut("-42,22! -14,-12 52,-22! 44,0 -2,6 -30,32!").With(side), Fur, 7, c =>
                {
                    if (i == 1 && lost > 1)
                    {
                        c.Stroke("0,-30 12,20", Ash.Light, 7);
                    }
                }));
        }
    }

    private static void Eyes(SKCanvas c)
    {
        foreach (var side in Sides)
        {
            using var eye = Shape.Cut("34,-14! 58,-38 98,-42! 92,-14 62,0").With(side);
            c.Glow(side.ScaleX * 68, -20, 80, Hue.Amber, .9f);
            c.Stroke(eye, Hue.Line, 9);
            c.Fill(eye, Hue.Hex("fff8c8"), Hue.Hex("ff9a2a"));
        }
    }

    private static void Shut(SKCanvas c, string lid, float width)
    {
        foreach (var side in Sides)
        {
            using var line = Shape.Line(lid).With(side);
            c.Haze(line, Hue.Ember, width * 1.4f, 5);
            c.Stroke(line, Hue.Line, width);
        }
    }

    private static void Crack(SKCanvas c, Points line)
    {
        using var crack = Shape.Line(line);
        c.Haze(crack, Hue.Ember, 14, 5);
        c.Stroke(crack, new(0xffff8a3a), 5.4f);
        c.Stroke(crack, Hue.Sap, 2.2f);
    }

    private static void Ridge(Figure f) => f.Part(
        "-428,366! -396,318 -340,268 -240,278 -130,252 0,274 130,252 240,280 340,264 396,316 428,366! 300,352 150,368 0,352 "
            + "-150,368 -300,352",
        Stone, 14, c =>
        {
            foreach (var crack in (string[])
                ["-330,320 -250,310 -190,332 -120,318", "100,330 180,312 260,330 330,318", "-40,300 10,318 60,304"])
            {
                Crack(c, crack);
            }
        });

    private static void Paw(Figure f, SKMatrix side)
    {
        foreach (var x in (float[])[156, 206, 258])
        {
            f.Part(Shape.Cut($"{x - 13},286! {x},280 {x + 13},286! {x},334!").With(side), Horn, 4);
        }

        f.Part(Shape.Cut("132,286 138,210 190,180 258,192 286,240 284,286 250,306 170,306").With(side), Fur, 15, c =>
        {
            foreach (var toe in (string[])["180,312 176,268 184,250", "232,312 234,268 226,250"])
            {
                c.Stroke(Shape.Line(toe).With(side), Hue.Line, 6);
            }
        });
    }

    /// <summary>Three claws write fire into the air.</summary>
    private static void Claws(SKCanvas c, float from, float to)
    {
        foreach (var (x, y, width) in ((float, float, float)[])[(0, 0, 34), (-58, 18, 46), (-112, 54, 36)])
        {
            Limb way = new(x - 270, y - 600, 1, x - 420, y - 520, 1, x - 510, y - 370, 1, x - 540, y - 210, 1, x - 520, -70, 1);
            foreach (var (share, colour) in ((float, SKColor)[])
                [(1, Hue.Hex("d83a34")), (.66f, Hue.Hex("ff8a2a")), (.3f, Hue.Hex("fff3b0"))])
            {
                var points = new float[27];
                for (var i = 0; i < 9; i++)
                {
                    var at = way.At(from + ((to - from) * i / 8));
                    points[i * 3] = at.X;
                    points[(i * 3) + 1] = at.Y;
                    points[(i * 3) + 2] = .4f + (width * share * MathF.Sin(MathF.PI * MathF.Pow(i / 8f, 1.7f)));
                }

                using var trail = new Limb(points).Outline();
                if (share == 1)
                {
                    c.Soft(trail, Hue.Ember, 16, SKBlendMode.Screen);
                    c.Stroke(trail, Hue.Line, 7);
                }

                c.Fill(trail, colour);
            }
        }
    }

    /// <summary>Where the paw comes down the ground answers.</summary>
    private static void Burst(SKCanvas c, float size) => c.At(-566, -14, 1, () =>
    {
        c.Glow(0, -40, 230, Hue.Ember, 1);
        foreach (var (share, tone) in ((float, Tone)[])[(1, Rings[0].Tone), (.74f, Rings[1].Tone), (.44f, Rings[2].Tone)])
        {
            SKPath? crown = null;
            for (var i = 0; i < 9; i++)
            {
                float turn = -84 + (i * 21), tall = share * size * (120 + (60 * Noise.Hash(i, 4, 2)));
                var flame = Shape.Cut($"-44,10! -36,{-tall * .5f} 4,{-tall}! 30,{-tall * .42f} 44,10!")
                    .With(SKMatrix.CreateScale(1.25f, .9f).PreConcat(SKMatrix.CreateRotationDegrees(turn)));
                crown = crown?.And(flame) ?? flame;
            }

            c.Body(crown!, tone, 8, 3.6f);
        }

        for (var i = 0; i < 12; i++)
        {
            Props.Spark(
                c, -210 + (420 * Noise.Hash(i, 1, 9)), -60 - (170 * size * Noise.Hash(i, 2, 9)), 2 + (2 * Noise.Hash(i, 3, 9)), Hue.Ember);
        }
    });

    private static void Breath(SKCanvas c, float size)
    {
        float far = -60 - (600 * size), high = size * 130;
        c.Tongues(
            [Hue.Hex("d83a34"), Hue.Hex("ff8a2a"), Hue.Hex("ffd76a"), Hue.Hex("fffbe0")], [1, .74f, .46f, .2f],
            [-36, -166, 34, far * .3f, -196, high * .7f, far * .62f, -150, high * 1.1f, far * .86f, -96, high * .7f, far * 1.08f, -64, 1],
            [far * .3f, -196, high * .4f, far * .62f, -212, high * .6f, far * .8f, -224, high * .36f, far * .96f, -244, 1],
            [far * .4f, -150, high * .4f, far * .6f, -90, high * .6f, far * .8f, -36, high * .36f, far * .94f, -18, 1]);
    }

    /// <summary>No flame stands still; each has its own time.</summary>
    private static Motion Burn(this Motion motion, float power = 1)
    {
        for (var ring = 0; ring < Rings.Length; ring++)
        {
            for (var i = 0; i < Tufts.Length; i++)
            {
                StringBuilder high = new();
                var flickers = Math.Max(1, (int)MathF.Round(motion.Length / (.56f + (.1f * ring))));
                for (var k = 0; k <= flickers * 2; k++)
                {
                    var up = (k % 2 == 0) == (((i * 2) + ring) % 3 == 0);
                    high.Append(CultureInfo.InvariantCulture, $"{motion.Length * k / (flickers * 2)}:{power * (up ? 1.1f : .9f)} ");
                }

                motion.Size($"fire_{ring}{i}", null, high.ToString());
            }
        }

        return motion;
    }

    private static Motion Look(this Motion motion, params (float Time, string Variant)[] keys) =>
        motion.Show("eyes", keys).Show("pupils", [.. keys.Select(key => (key.Time, key.Variant.Length > 0 ? "blink" : string.Empty))]);

    private static Motion Scowl(this Motion motion, string down) => motion.Move("brow_L", null, down).Move("brow_R", null, down);

    /// <summary>The fallen beast, breathing.</summary>
    private static Motion Lying(string name) =>
        new Motion(name, 4, true)
            .Size("body", null, "0:.9 2:.94")
            .Move("head", null, "0:78 2:70")
            .Turn("head", "0:-6 2:-5")
            .Size("jaw", null, "0:.34 2:.42")
            .Scowl("0:-3")
            .Look((0, "blink"))
            .Burn(.4f);

    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 4, true)
            .Size("body", "0:1 2:1.008", "0:1 2:1.025")
            .Move("head", "0:0 1:-5 3:3", "0:0 2:-7")
            .Turn("head", "0:-2 2.4:1.5")
            .Size("jaw", null, "0:.9 2:1.04")
            .Move("look", "0:-13 2.3:-13 2.42:-4 3.3:-4 3.42:-13", "0:3")
            .Scowl("0:0 2:-2 2.4:3 3.3:2")
            .Turn("ear_L", "0:0 1:0 1.08:-9 1.24:3 1.4:0")
            .Turn("paw_R", "0:0 2.8:0 2.9:-4 3:0")
            .Look((0, ""), (1.6f, "blink"), (1.74f, ""))
            .Burn(),

        // He rears until the sky is red, and the paw comes down where the hero stands.
        new Motion("Attack", 1.7f)
            .Move("body", "0:0 .3:20 .62:46 .7:48 .84:-96! 1.1:-84 1.7:0", "0:0 .3:6 .62:-30 .7:-32 .84:22! .94:12 1.7:0")
            .Turn("body", "0:0 .62:9 .7:10 .84:-9! 1.1:-7 1.7:0")
            .Move("head", "0:0 .62:20 .84:-46! 1.1:-40 1.7:0", "0:0 .62:-26 .84:46! .96:36 1.7:0")
            .Turn("head", "0:0 .3:4 .62:11 .7:12 .84:-13! 1.1:-9 1.7:0")
            .Grow("head", "0:1 .62:.95 .84:1.1! 1.1:1.06 1.7:1")
            .Move(
                "paw_L", "0:0 .26:16 .62:-96 .7:-104 .84:-262! 1.14:-256 1.38:-110 1.7:0",
                "0:0 .2:8 .5:-330 .62:-390 .7:-396 .84:-84! 1.14:-78 1.36:-100 1.62:0!")
            .Turn("paw_L", "0:0 .3:-10 .62:44 .7:46 .84:-6! 1.14:-4 1.7:0")
            .Grow("paw_L", "0:1 .62:1.2 .84:1.34! 1.14:1.3 1.7:1")
            .Show("arm", (0, ""), (.24f, "up"), (1.56f, ""))
            .Size("jaw", null, "0:1 .62:1.3 .84:1.6! 1.2:1.3 1.7:1")
            .Scowl("0:0 .3:9 1.2:9 1.7:0")
            .Move("look", "0:-13", "0:3 .62:8 1.7:3")
            .Burn(1.16f)
            .Show("slash", (0, ""), (.76f, "1"), (.81f, "2"), (.9f, ""))
            .Show("burst", (0, ""), (.84f, "1"), (.92f, "2"), (1.06f, ""))
            .Look((0, ""))
            .When(.6f, "AttackStart")
            .When(.84f, "AttackPoint"),

        // The bite: away first, then all teeth at once.
        new Motion("CriticalAttack", 1.5f)
            .Move("body", "0:0 .5:40 .66:-120! .96:-108 1.5:0", "0:0 .5:10 .66:10! 1.5:0")
            .Turn("body", "0:0 .5:7 .66:-10! .96:-9 1.5:0")
            .Move("head", "0:0 .5:46 .66:-170! .8:-150 .96:-154 1.5:0", "0:0 .5:-30 .66:26! .96:20 1.5:0")
            .Move("paw_L", "0:0 .5:10 .66:-190! .96:-186 1.5:0", "0:0 .5:0 .58:-50 .66:-70! 1.1:-66 1.3:-50 1.5:0")
            .Turn("head", "0:0 .5:13 .66:-20! .76:-10 .86:-24 .96:-14 1.5:0")
            .Grow("head", "0:1 .5:.92 .66:1.24! .96:1.2 1.5:1")
            .Size("jaw", null, "0:1 .3:1.2 .56:1.9 .62:1.9 .68:.45! .9:.5 1.1:1.1 1.5:1")
            .Scowl("0:0 .4:11 1:9 1.5:0")
            .Move("look", "0:-13")
            .Burn(1.24f)
            .Look((0, "")).When(.46f, "AttackStart").When(.68f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Move("head", "0:8", "0:-34 .5:-42")
            .Turn("head", "0:9 .5:11")
            .Size("jaw", null, "0:1.4 .25:1.6 .5:1.44 .75:1.62")
            .Scowl("0:-7")
            .Size("body", null, "0:1.03 .5:1.05")
            .Look((0, "blink"))
            .Burn(1.34f),
        new Motion("CastingAttack", 1.2f)
            .Move("head", "0:8 .2:24 .34:-40! .7:-36 1.2:0", "0:-34 .2:-46 .34:20! .7:18 1.2:0")
            .Turn("head", "0:9 .2:13 .34:-14! .5:-11 .7:-14 1.2:0")
            .Grow("head", "0:1 .2:.96 .34:1.09! .7:1.07 1.2:1")
            .Size("jaw", null, "0:1.4 .2:.6 .34:1.9! .7:1.8 1.2:1")
            .Turn("body", "0:0 .2:5 .34:-5! .7:-4 1.2:0")
            .Show("breath", (0, ""), (.31f, "1"), (.36f, "2"), (.72f, "1"), (.78f, ""))
            .Scowl("0:-7 .3:9 .8:6 1.2:0")
            .Move("look", "0:-13")
            .Look((0, "blink"), (.18f, ""))
            .Burn(1.3f)
            .When(.22f, "AttackStart")
            .When(.36f, "AttackPoint"),

        // The howl that wakes the fire under the stones: it comes up three times.
        new Motion("Skill_01", 2.1f)
            .Move("head", "0:0 .4:-10 .8:16 1.6:14 2.1:0", "0:0 .4:36 .8:-60! 1.6:-54 2.1:0")
            .Turn("head", "0:0 .4:-8 .8:14! 1.6:12 2.1:0")
            .Size("jaw", null, "0:1 .4:.4 .8:1.9! 1:1.7 1.2:1.9 1.6:1.7 2.1:1")
            .Size("body", "0:1 .4:1.03 .8:.98! 2.1:1", "0:1 .4:.92 .8:1.1! 1.6:1.07 2.1:1")
            .Show(
                "burst", (0, ""), (.9f, "1"), (.98f, "2"), (1.08f, ""), (1.2f, "1"), (1.28f, "2"), (1.38f, ""), (1.5f, "1"),
                (1.58f, "2"), (1.74f, ""))
            .Scowl("0:0 .4:9 .8:-9 2.1:0")
            .Look((0, ""), (.3f, "blink"), (1.7f, ""))
            .Burn(1.5f)
            .When(.6f, "AttackStart")
            .When(.92f, "AttackPoint")
            .When(1.22f, "AttackPoint")
            .When(1.52f, "AttackPoint"),

        // What he does when he has waited long enough: three blows, and the one that was meant.
        new Motion("Skill_02", 2.6f)
            .Move(
                "body", "0:0 .7:40 .9:-90! 1.05:-60 1.2:-92! 1.35:-62 1.5:-92! 1.75:20 1.95:-100! 2.2:-90 2.6:0",
                "0:0 .7:-26 .9:20! 1.05:0 1.2:20! 1.35:0 1.5:20! 1.75:-34 1.95:26! 2.6:0")
            .Turn("body", "0:0 .7:9 .9:-9! 1.05:-5 1.2:-9! 1.35:-5 1.5:-9! 1.75:8 1.95:-9! 2.2:-8 2.6:0")
            .Move(
                "head", "0:0 .7:20 .9:-40! 1.5:-40 1.75:16 1.95:-50! 2.6:0",
                "0:0 .7:-26 .9:36! 1.05:10 1.2:36! 1.35:10 1.5:36! 1.75:-40 1.95:46! 2.6:0")
            .Turn("head", "0:0 .7:11 .9:-10! 1.5:-10 1.75:12 1.95:-13! 2.6:0")
            .Grow("head", "0:1 .7:.96 .9:1.06! 1.75:.96 1.95:1.14! 2.2:1.1 2.6:1")
            .Move(
                "paw_L", "0:0 .3:-10 .7:-100 .9:-262! 1.05:-200 1.2:-262! 1.35:-200 1.5:-262! 1.75:-110 1.95:-262! 2.2:-256 2.6:0",
                "0:0 .7:-380 .9:-84! 1.05:-240 1.2:-84! 1.35:-240 1.5:-84! 1.75:-410 1.95:-84! 2.2:-78 2.55:0!")
            .Grow("paw_L", "0:1 .7:1.2 .9:1.3 1.75:1.24 1.95:1.5! 2.2:1.4 2.6:1")
            .Show("arm", (0, ""), (.2f, "up"), (2.5f, ""))
            .Show(
                "burst", (0, ""), (.9f, "1"), (1.02f, ""), (1.2f, "1"), (1.32f, ""), (1.5f, "1"), (1.62f, ""),
                (1.95f, "1"), (2, "2"), (2.2f, ""))
            .Show("slash", (0, ""), (1.87f, "1"), (1.92f, "2"), (2, ""))
            .Size("jaw", null, "0:1 .7:1.5 1.75:1.6 1.95:1.9! 2.6:1")
            .Scowl("0:0 .3:11 2.2:10 2.6:0")
            .Move("look", "0:-13", "0:3")
            .Look((0, ""))
            .Burn(1.4f)
            .When(.6f, "AttackStart")
            .When(.9f, "AttackPoint")
            .When(1.2f, "AttackPoint")
            .When(1.5f, "AttackPoint")
            .When(1.95f, "AttackPoint"),
        new Motion("Hit", .6f)
            .Move("body", "0:0 .06:34! .3:-8 .6:0")
            .Turn("body", "0:0 .07:5! .3:-2 .6:0")
            .Move("head", "0:0 .06:32! .3:-8 .6:0", "0:0 .08:-12 .6:0")
            .Turn("head", "0:0 .06:14! .3:-5 .6:0")
            .Size("jaw", null, "0:1 .08:1.5 .6:1")
            .Scowl("0:0 .08:10 .6:0")
            .Look((0, "hurt"), (.42f, ""))
            .Burn(.8f),

        // The fire goes out from the rim inwards, and then a very large dog lies on his paws.
        new Motion("Die", 3)
            .Move("body", "0:0 .1:40! .6:-10 1.2:0", "0:0 .6:0 1.3:20!")
            .Turn("body", "0:0 .1:6! .6:-5 1:3 1.3:0")
            .Size("body", null, "0:1 .6:1.04 1.3:.84! 1.45:.9 1.7:.87")
            .Move("head", "0:0 .1:30! .6:-20 1.3:-26", "0:0 .1:-16 .6:-34 1.3:96! 1.44:84 1.6:92")
            .Turn("head", "0:0 .1:16! .6:-12 1:6 1.3:-9! 1.6:-7")
            .Size("jaw", null, "0:1 .1:1.6 .6:1.8 1.3:.3!")
            .Scowl("0:0 .1:9 1.4:-5")
            .Look((0, "hurt"), (.7f, ""), (1.3f, "blink"))
            .GoOut(.8f, 1),
        new Motion("Win", 2)
            .Move("head", null, "0:0 .3:20 .7:-46 1.4:-40 2:0")
            .Turn("head", "0:0 .3:-5 .7:11 1.4:9 2:0")
            .Size("jaw", null, "0:1 .3:.6 .7:1.8 1:1.5 1.4:1.8 2:1")
            .Move("paw_L", null, "0:0 .3:-40 .5:0!")
            .Look((0, ""), (.5f, "blink"), (1.5f, ""))
            .Burn(1.25f),

        // Sleep: down he goes, stays, and is up again with one shake.
        new Motion("TurnOver_02", 2.2f)
            .Size("body", null, "0:1 .5:1.05 1.5:.88 1.8:.9")
            .Move("head", null, "0:0 .5:-22 1.5:84 1.8:78")
            .Turn("head", "0:0 .5:6 1.5:-6")
            .Size("jaw", null, "0:1 .3:1.9 .7:1.8 1:.34")
            .Scowl("0:0 .5:-9 1.5:-3")
            .Look((0, ""), (.3f, "blink"), (.8f, ""), (1.1f, "blink"))
            .GoOut(.5f, .6f),
        Lying("TurnOver_01").Turn("ear_R", "0:0 2.6:0 2.68:12 2.84:-4 3:0"),
        Lying("Standing"),
        new Motion("StandingToIdle", 1.7f)
            .Size("body", null, "0:.9 .4:.86 .8:1.08 1.2:1")
            .Move("head", "0:0 .8:0 .9:-18 1:18 1.1:-12 1.2:0", "0:78 .4:84 .8:-34 1.2:0")
            .Turn("head", "0:-6 .8:0 .9:-12 1:12 1.1:-8 1.2:4 1.4:0")
            .Size("jaw", null, "0:.34 .6:.34 .9:1.6 1.7:1")
            .Scowl("0:-3 .5:-8 1:8 1.7:0")
            .Look((0, "blink"), (.36f, ""), (.46f, "blink"), (.6f, "")).Kindle(.5f, 1),

        // Up from behind his bank.
        new Motion("Appear", 1.5f)
            .Move("body", null, "0:640 .6:-30 .8:10 1:0")
            .Move("head", null, "0:40 .6:-26 .8:14 1.1:0")
            .Size("jaw", null, "0:.4 .6:.4 .85:1.9 1.5:1")
            .Scowl("0:8 1:8 1.5:0")
            .Look((0, ""))
            .Burn(1.1f),

        // He has had enough for this time, and goes down behind his bank.
        new Motion("Disappear", 1.5f)
            .Move("body", "0:0 .3:-10 1.5:24", "0:0 .3:-26 .5:-20 1.5:640")
            .Turn("body", "0:0 .3:-3 1.5:5")
            .Turn("head", "0:0 .3:-8 .6:10 1.5:14")
            .Scowl("0:-8").Move("look", "0:-14 .3:12").Look((0, "hurt"), (.26f, "")).Burn(.8f),
    ];

    private static Motion GoOut(this Motion motion, float from, float seconds) => motion.Fires(from, seconds, 1, .34f);

    private static Motion Kindle(this Motion motion, float from, float seconds) => motion.Fires(from, seconds, .34f, 1);

    private static Motion Fires(this Motion motion, float from, float seconds, float before, float after)
    {
        for (var ring = 0; ring < Rings.Length; ring++)
        {
            for (var i = 0; i < Tufts.Length; i++)
            {
                var begin = from + (seconds * ((ring * .24f) + (i * .05f)));
                FormattableString keys = $"0:{before} {begin}:{before} {begin + (seconds * .3f)}:{after}";
                motion.Grow($"fire_{ring}{i}", FormattableString.Invariant(keys));
            }
        }

        return motion;
    }
}
