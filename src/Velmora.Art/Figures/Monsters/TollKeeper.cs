namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>
/// A troll who has sat in his toll house for so long that he wears it. Whoever passes pays; whoever has passed away, too.
/// </summary>
internal static class TollKeeper
{
    private static readonly Tone
        Wall = Tone.Of("2f8f94"), Roof = Tone.Of("e09a3c", .5f), Hide = Tone.Of("a3c474", .5f), Hair = Tone.Of("f6ecf2", .5f, .8f),
        Gold = Tone.Of("ffcb48", .7f, .8f), Brass = Creature.Brass;
    private static readonly Tone
        Pole = Tone.Of("fff3dc", .6f, .8f), Wood = Tone.Of("96604a"), Boot = Tone.Of("5c3040"), Sleeve = Tone.Of("c23a4a"),
        Sack = Tone.Of("c99a68"), Stone = Tone.Of("a9a2b8");
    private static readonly SKColor Red = Hue.Hex("d93a44"), Hole = Hue.Hex("2a1238");

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("moustache_L", 230, 2.4f, .2f, .3f).Follows("moustache_R", 130, 2.4f, .2f, .3f).Follows("sack", 180, 1.5f, .14f, .6f)
        .Does(Moves().Clearing("coins").Clearing("shutter"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -40, 0);
        f.Point("foot_R", 54, 0);
        f.Hinge("body", 6, -48, () =>
        {
            Leg("R", 54);
            Leg("L", -40);
            f.Hinge("arm_R", 100, -142, () =>
            {
                f.Hinge("sack", 132, -74, () =>
                {
                    f.Part("122,-72! 108,-48 104,-22 116,-8 140,-5 160,-12 166,-30 158,-52 142,-72! 132,-78", Sack, 8, c =>
                    {
                        c.Stroke("124,-62 120,-46", Sack.Shade, 2.4f);
                        c.Stroke("140,-62 146,-48", Sack.Shade, 2.4f);
                        c.Dot(135, -30, 13, 13, Gold.Base);
                        c.Stroke(Shape.Circle(135, -30, 13), Sack.Shade, 2.6f);
                        c.Dot(135, -30, 4.4f, Sack.Shade);
                    });
                    f.Part("120,-78! 132,-73 146,-78! 144,-68 132,-64 121,-68!", Sleeve, 2);
                });
                f.Limb("96,-144,34 126,-126,30 132,-96,24", Sleeve, 7);
                f.Part(
                    "116,-98 134,-104 150,-94 150,-78 134,-70 117,-78", Hide, 5, c => c.Grain(Hide, "126,-74 126,-84", "136,-72 136,-83"));
            });
            f.Part("-88,-46! -92,-130 -84,-222! 96,-222! 104,-130 100,-46! 6,-38", Wall, 12, c =>
            {
                foreach (var x in (float[])[-58, -26, 6, 38, 70])
                {
                    c.Stroke($"{x},-220 {x - 2},-130 {x},-40", Wall.Shade.Fade(.7f), 2.8f);
                }

                c.Spot("-100,-60! 6,-52 110,-60! 110,-30! -100,-30!", Brass.Base.Fade(.95f));
                c.Stroke("-100,-61 6,-53 110,-61", Hue.Line, 3);
                foreach (var x in (float[])[-76, -44, -10, 24, 58, 88])
                {
                    c.Dot(x, -49, 3, Brass.Shade);
                }

                // What it costs: always one more than one has.
                c.Spot("40,-98! 80,-101! 82,-70! 42,-67!", Pole.Base);
                c.Dot(53, -84, 6, 6, Gold.Base);
                c.Stroke(Shape.Circle(53, -84, 6), Hue.Line, 2);
                c.Stroke("66,-89 66,-79", Red, 3);
                c.Stroke("61,-84 71,-84", Red, 3);
            });
            f.Part("-68,-116! -70,-206! 80,-206! 82,-116!", Resting.Hollow, 8, c => c.Dot(6, -196, 60, 34, Hue.Amber.Fade(.55f), 16));
            f.Hinge("head", 6, -128, () => f.At(6, -134, 0, () => Head(f)));
            f.Hinge("sill", 6, -110, () =>
            {
                f.Part("-94,-120! 6,-114 106,-120! 108,-103 6,-97 -96,-103!", Wood, 5, c => c.Grain(Wood, "-86,-111 0,-106 100,-111"));
            });

            // This has not fitted inside for years.
            f.Hinge("head", 6, -128, () => f.At(6, -134, 0, () => Whiskers(f)));
            f.Either(
                "shutter", new(-84, -214, 96, -100), (string.Empty, () => { }),
                ("/half", () => Shutter(f, -168)), ("/closed", () => Shutter(f, -119)));
            f.Hinge("sill", 6, -110, () =>
            {
                foreach (var (x, n) in ((float, int)[])[(84, 4), (64, 2)])
                {
                    for (var i = 0; i < n; i++)
                    {
                        f.Part(Shape.Oval(x + (i % 2 * 2), -121 - (i * 6), 11, 5), Gold, 2);
                    }
                }
            });
            f.Turn("roof", 6, -210, () =>
            {
                f.Turn("lamp", 0, -92, () => f.At(0, -44, 0, () => OldHeartwood.Lantern(f, 1), 1.05f, 1.05f));
                f.Part("-124,8! -94,-24 -54,-66 -22,-92! 22,-92! 56,-66 96,-24 126,8! 100,20 60,13 0,18 -60,13 -98,20", Roof, 11, c =>
                {
                    for (var row = 0; row < 4; row++)
                    {
                        var y = -76 + (row * 24);
                        for (var i = -6; i < 7; i++)
                        {
                            var x = (i * 24) + (row % 2 * 12);
                            c.Stroke(
                                $"{x - 12},{y - 3} {x - 8},{y + 7} {x},{y + 10} {x + 8},{y + 7} {x + 12},{y - 3}",
                                Roof.Shade.Fade(.85f), 2.8f);
                        }
                    }

                    c.Dot(-70, 4, 20, 9, Creature.Moss.Base, 2);
                    c.Dot(-92, 8, 18, 9, Creature.Moss.Base, 2);
                });
            });
            f.Turn("barrier", -100, -96, -14, () => Barrier(f));
        });
        f.Hinge("ground", -320, -60, () => f.Either(
            "coins", new(-470, -230, -150, 20), (string.Empty, () => { }), ("/near", () => Coins(f, 1)), ("/far", () => Coins(f, 1.7f))));
        f.Point("HUD", 0, -385);
        f.Point("HealBorn", 0, -130);
        return f;

        void Leg(string side, float x) => f.Hinge("leg_" + side, x, -48, () =>
        {
            f.Limb($"{x},-56,44 {x},-26,36", Wood, 5);
            f.Part($"{x + 26},-34! {x + 30},-8 {x + 24},1! {x - 42},1! {x - 48},-14 {x - 36},-26 {x - 22},-34! {x + 2},-38", Boot, 7, c =>
            {
                c.Stroke($"{x - 24},-26 {x},-22 {x + 28},-26", Boot.Light, 3);
                c.Dot(x - 16, -13, 5.4f, 5, Brass.Base);
            });
            f.Point("sole_" + side, x, 0);
        });
    }

    private static void Barrier(Figure f)
    {
        f.Part("-22,18! -26,46 -20,58! 20,58! 26,46 22,18! 0,14", Stone, 6, c => c.Stroke("-6,26 2,36 -4,48", Stone.Shade, 2.6f));
        f.Part("-10,30! -9,-110 -7.5,-232! 7.5,-232! 9,-110 10,30!", Pole, 4, c =>
        {
            for (var y = 6; y > -240; y -= 54)
            {
                c.Spot($"-14,{y}! 14,{y - 10}! 14,{y - 37}! -14,{y - 27}!", Red);
            }
        });
        f.Part(Shape.Oval(0, -238, 25, 25), Tone.Of("d93a44", .5f), 5, c =>
        {
            c.Stroke(Shape.Circle(0, -238, 20.5f), Pole.Base, 3.4f);
            c.Stroke("-11,-238 11,-238", Pole.Base, 8);
        });
        f.Part(Shape.Oval(0, 0, 15, 15), Brass, 4, c => c.Dot(0, 0, 4.4f, Brass.Shade));
    }

    private static void Head(Figure f)
    {
        foreach (var way in (float[])[-1, 1])
        {
            f.At(0, -28, 0, () => f.Part("50,-16 74,-32 102,-34! 96,-12 78,6 52,8", Hide, 5, c =>
                c.Spot("62,-10 80,-22 94,-28 86,-8 70,0", Hue.Hex("e0a080").Fade(.8f), 2)), way, 1);
        }

        f.Part("-58,-18 -62,-46 -44,-66 0,-72 46,-66 62,-44 58,-14 32,8 0,12 -34,8", Hide, 11, c =>
        {
            c.Grain(Hide, "-12,-66 0,-63 12,-66", "-10,-59 0,-56 12,-59");
            c.Dot(-46, -14, 12, 7, Hue.Hex("ff8a6a").Fade(.5f), 3);
            c.Dot(46, -14, 12, 7, Hue.Hex("ff8a6a").Fade(.5f), 3);
        });
        f.Either(
            "eyes", new(-50, -62, 50, -10),
            (string.Empty, () => f.Mark(c => Eyes(c, 1, -3, Gold))),
            ("/blink", () => f.Mark(c => Eyes(c, .22f, -6, Gold))),
            ("/hurt", () => f.Mark(c => Eyes(c, .6f, -10, Gold))),
            ("/fierce", () => f.Mark(c => Eyes(c, 1.08f, 9, Tone.Of("ff7a3d", .7f)))));
    }

    private static void Whiskers(Figure f)
    {
        Moustache("L", -1);
        Moustache("R", 1);
        f.Part(
            "-8,-34 10,-34 24,-18 22,0 4,9 -16,6 -24,-10 -20,-26", Hide, 7, c => c.Dot(-6, -20, 6, 4.4f, Hue.Hex("fff0c0").Fade(.7f), 2));

        void Moustache(string side, float way) => f.Turn("moustache_" + side, way * 6, -2, () => f.At(0, 0, 0, () => f.Part(
            "-8,-8 20,-12 50,-4 70,14 82,8! 84,34 66,50 44,44! 46,56 28,48! 24,54 8,38 -8,14", Hair, 7,
            c => c.Grain(Hair, "6,4 34,14 62,34", "2,14 22,28 40,42", "16,-4 48,4 74,24")),
            way, 1));
    }

    /// <summary>Two coins, as is the custom. He looks through the holes; when he blinks, they turn.</summary>
    private static void Eyes(SKCanvas c, float wide, float frown, Tone gold)
    {
        foreach (var (x, way) in ((float, int)[])[(-27, -1), (25, 1)])
        {
            c.Dot(x, -36, (17 * wide) + 3, 20, Hue.Line);
            c.Dot(x, -36, 17 * wide, 17, gold.Base);
            c.Dot(x - (3 * wide), -39, 12 * wide, 12, gold.Light, 2);
            c.Stroke(Shape.Oval(x, -36, 13 * wide, 13), gold.Shade, 2.4f);
            if (wide > .5f)
            {
                c.Dot(x - 1.4f, -35, 6.4f * wide, 7.4f, Hole);
                c.Dot(x - 3.6f, -38, 2.2f, 2.6f, SKColors.White);
            }

            c.Cord(
                Shape.Line($"{x + (way * 19)},{-55 - (frown * .4f)} {x},{-64 + (frown * .3f)} {x - (way * 17)},{-58 + frown}"),
                Hair.Base, 8, 13);
        }
    }

    private static void Shutter(Figure f, float y) =>
        f.Mark(c => c.Body(Shape.Cut($"-76,-216! 88,-216! 90,{y}! 6,{y + 5} -78,{y}!"), Wood, 6, 4, () =>
        {
            for (var at = -206; at < y; at += 15)
            {
                c.Stroke($"-80,{at} 6,{at + 4} 92,{at}", Wood.Shade, 3);
            }

            if (y > -130)
            {
                c.Dot(6, -160, 30, 30, Hue.Line);
                c.Dot(6, -160, 27, 27, Gold.Base);
                c.Stroke(Shape.Circle(6, -160, 21), Gold.Shade, 3);
                c.Stroke("-6,-164 0,-159 6,-164", Hue.Line, 3.4f);
                c.Stroke("10,-164 16,-159 21,-164", Hue.Line, 3.4f);
            }
        }));

    private static void Coins(Figure f, float size) => f.Mark(c =>
    {
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos((i * .39f) + .02f);
            var r = (i % 2 == 0 ? 76 : 52) * size;
            var x = -320 - (cos * r);
            var y = -18 - (sin * r * 1.05f);
            var wide = i % 3 == 0 ? 5 : 10;
            c.Dot(x, y, wide + 3.4f, 13.4f, Hue.Line);
            c.Dot(x, y, wide, 10, Gold.Base);
            c.Dot(x, y, wide * .4f, 4, Gold.Shade);
        }
    });

    private static IEnumerable<Motion> Moves() =>
    [
        // Counts the passers-by. The eyes turn over with every hundred.
        new Motion("Idle", 3.6f, true)
            .Squash("body", "0:1 .9:.985 1.8:1 2.7:.985")
            .Turn("body", "0:-.8 1.8:1")
            .Turn("head", "0:0 .8:-4 1.6:-4 2:4 2.9:4 3.3:0")
            .Move("head", null, "0:0 .9:3 1.8:0 2.7:3")
            .Turn("roof", "0:0 .9:-1.6 1.8:0 2.7:1.6")
            .Move("roof", null, "0:0 .9:-3 1.8:0 2.7:-3")
            .Turn("barrier", "0:0 1.2:-7 2.2:3 2.9:-3")
            .Turn("arm_R", "0:0 1.1:-3 2.4:3")
            .Turn("lamp", "0:-2 1.8:2")
            .Show("eyes", (0, ""), (1.7f, "blink"), (1.78f, ""), (1.86f, "blink"), (1.94f, "")),
        new Motion("Run", .9f, true) { Stands = false }
            .Move("body", null, "0:3 .22:-13 .45:3 .67:-13")
            .Turn("body", "0:-6 .45:6")
            .Turn("leg_L", "0:-24 .45:26")
            .Turn("leg_R", "0:24 .45:-26")
            .Turn("roof", "0:5 .45:-5")
            .Move("roof", null, "0:0 .14:-2 .3:-14 .45:0! .6:-2 .75:-14 .9:0!")
            .Turn("head", "0:4 .45:-4")
            .Turn("barrier", "0:-10 .45:6")
            .When(.05f, "Footstep")
            .When(.5f, "Footstep"),
        // Closed.
        new Motion("Attack", 1.3f)
            .Move("body", "0:0 .42:20 .6:-46! .84:-40 1.3:0", "0:0 .42:-6 .6:12! .84:8 1.3:0")
            .Turn("body", "0:0 .42:7 .6:-7! .84:-5 1.3:0")
            .Turn("barrier", "0:0 .2:-12 .44:34 .5:36 .6:-69! .66:-56 .74:-70 .82:-66 .95:-67 1.26:0")
            .Move("foot_L", "0:0 .4:0 .58:-42 .92:-42 1.16:0", "0:0 .4:0 .49:-26 .58:0! .92:0 1.04:-14 1.16:0")
            .Turn("head", "0:0 .42:8 .6:-7! .84:-4 1.3:0")
            .Move("head", "0:0 .6:-10! 1.2:0")
            .Move("roof", null, "0:0 .42:4 .6:0 .7:-24 .82:0! .9:-5 .98:0")
            .Turn("roof", "0:0 .42:6 .6:-5 .7:-9 .82:0")
            .Turn("arm_R", "0:0 .42:-20 .6:24! 1.1:0")
            .Show("coins", (0, ""), (.6f, "near"), (.69f, "far"), (.84f, ""))
            .Show("eyes", (0, ""), (.16f, "fierce"), (1, ""))
            .When(.46f, "AttackStart")
            .When(.6f, "AttackPoint"),
        new Motion("Casting", .8f, true)
            .Turn("barrier", "0:10 .4:20")
            .Move("roof", null, "0:-8 .2:-2 .4:-8 .6:-2")
            .Turn("head", "0:-3 .4:3")
            .Turn("arm_R", "0:-20 .2:-8 .4:-20 .6:-8")
            .Show("eyes", (0, ""), (.1f, "blink"), (.2f, ""), (.3f, "blink"), (.4f, ""), (.5f, "blink"), (.6f, ""), (.7f, "blink")),
        // The whole house goes up, and comes down on the small change.
        new Motion("Skill_01", 1.6f) { Stands = false }
            .Move("root", "0:0 .3:0 .56:-40 .76:-90! 1.1:-90 1.5:0", "0:0 .26:0 .52:-120 .58:-124 .76:0! 1.1:0 1.3:-20 1.5:0!")
            .Squash("body", "0:1 .24:.78 .42:1.1 .6:1.04 .77:.7! .9:1.05 1.04:.98 1.16:1")
            .Turn("leg_L", "0:0 .26:0 .5:26 .76:0!")
            .Turn("leg_R", "0:0 .26:0 .5:-26 .76:0!")
            .Move("roof", null, "0:0 .3:0 .5:4 .62:-30 .8:6! .92:-12 1.04:0")
            .Turn("barrier", "0:0 .3:14 .56:-30 .78:24! 1:0")
            .Turn("head", "0:0 .5:-6 .78:6! 1:0")
            .Show("coins", (0, ""), (.76f, "near"), (.86f, "far"), (1.02f, ""))
            .Show("eyes", (0, "fierce"), (1.2f, ""))
            .When(.5f, "AttackStart")
            .When(.76f, "AttackPoint"),
        new Motion("Hit", .6f)
            .Move("body", "0:0 .06:12! .3:-3 .6:0")
            .Turn("body", "0:0 .06:4! .3:-1.4 .6:0")
            .Turn("head", "0:0 .06:10! .3:-4 .6:0")
            .Move("roof", null, "0:0 .12:-30 .26:0! .34:-7 .42:0!")
            .Turn("roof", "0:0 .12:10 .26:0")
            .Turn("barrier", "0:0 .1:14 .3:-6 .6:0")
            .Show("eyes", (0, "hurt"), (.3f, "blink"), (.4f, "")),
        // Sits down, lets down the shutter, and lifts the barrier: pass, then, all of you.
        new Motion("Die", 2.4f) { Stands = false }
            .Move("body", "0:0 .06:12! .4:3", "0:0 .3:-4 .66:30! .74:24 .84:30")
            .Turn("body", "0:0 .06:5! .3:-3 .5:2 .66:0")
            .Size("leg_L", null, "0:1 .3:1 .66:.4")
            .Size("leg_R", null, "0:1 .3:1 .66:.4")
            .Turn("head", "0:0 .06:12! .4:-3 .9:0")
            .Grow("head", "0:1 .9:1 1.4:.94")
            .Move("roof", null, "0:0 .12:-26 .3:0! .66:0 .74:-10 .84:0!")
            .Turn("barrier", "0:0 .1:-10 .6:-72! .7:-66 1.2:-66 1.9:13 2.05:8 2.2:11")
            .Turn("arm_R", "0:0 .7:0 1.1:8")
            .Show("shutter", (0, ""), (1.3f, "half"), (1.44f, "closed"))
            .Show("eyes", (0, "hurt"), (.5f, ""), (1, "blink")),
        new Motion("Win", 1.7f)
            .Turn("barrier", "0:0 .2:20 .4:-36 .6:20 .8:-36 1:20 1.3:0")
            .Squash("body", "0:1 .2:.96 .4:1.03 .6:.96 .8:1.03 1:.96 1.2:1")
            .Turn("head", "0:0 .2:6 .4:-6 .6:6 .8:-6 1.1:0")
            .Move("roof", null, "0:0 .1:0 .26:-26 .42:0! .66:-26 .82:0! 1:-20 1.16:0!")
            .Turn("arm_R", "0:0 .2:-40 .4:-16 .6:-40 .8:-16 1.2:0")
            .Show(
                "eyes", (0, ""), (.2f, "blink"), (.3f, ""), (.4f, "blink"), (.5f, ""), (.6f, "blink"), (.7f, ""),
                (.8f, "blink"), (.9f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
