namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>A heap of stones that holds together for the sake of one flower.</summary>
internal static class GravelTroll
{
    private static readonly Tone
        Sand = Tone.Of("ead8b4"), Clay = Tone.Of("d2a285"), Chalk = Tone.Of("cdbca4"), Rust = Tone.Of("a88c8c"),
        Petal = Tone.Of("fff3e0", .8f);

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("belly", 0, 2.6f, .3f, .03f)
        .Follows("head", 0, 2.6f, .35f, .02f)
        .Follows("slab", 0, 3.2f, .35f, .03f)
        .Follows("top", 0, 3.4f, .3f, .08f)
        .Follows("flower", 10, 2.2f, .18f, .5f)
        .Follows("arm_L", 200, 2, .3f, .2f).Follows("arm_R", 160, 1.8f, .3f, .2f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -34, 0);
        f.Point("foot_R", 40, 0);
        f.Hinge("body", 4, -12, () =>
        {
            Foot("R", 40, Rust);
            Foot("L", -34, Clay);
            Stone(4, -32, 50, 22, 4, Rust);
            f.Hinge("belly", 2, -50, () =>
            {
                Arm("R", 62, -86, [(76, -76, 15), (88, -54, 14)], 96, -26, Rust);
                Stone(2, -76, 68, 33, 11, Chalk);
                // What fell off on the way, and stayed
                foreach (var (x, y, r) in ((float, float, float)[])
                    [(-52, -48, 9), (-36, -44, 7), (50, -50, 10), (-58, -103, 8), (56, -104, 10), (40, -108, 7)])
                {
                    f.Part(Shape.Pebble(x, y, r, r * .8f, (int)r, .1f), r > 8.5f ? Clay : Sand, 3);
                }

                f.Hinge("head", -2, -104, () =>
                {
                    f.Hinge("slab", -4, -172, () =>
                    {
                        f.Hinge("top", 6, -196, () =>
                        {
                            f.Turn("flower", 12, -222, 8, () =>
                            {
                                f.Limb("0,4,5 -3,-14,5 3,-32,4", Creature.Moss, 2);
                                f.Part("-2,-8 -16,-10 -26,-22! -12,-24 -2,-16", Creature.Moss, 3);
                                for (var i = 0; i < 6; i++)
                                {
                                    f.At(4, -42, i * 60, () => f.Part("0,0 -8,-9 -6,-19 0,-22 6,-19 8,-9", Petal, 3));
                                }

                                f.Part(Shape.Circle(4, -42, 7), Tone.Of(Hue.Amber, .8f), 2);
                                f.Shine(4, -42, 66, Hue.Sap, .6f);
                            });
                            Stone(8, -208, 26, 16, 23, Sand);
                        });
                        f.Part(
                            "-78,-160 -82,-174 -58,-190 -14,-197 30,-195 62,-184 72,-170 64,-162 30,-166 -10,-164 -44,-158 -66,-153",
                            Rust, 8, c =>
                            {
                                c.Spot(
                                    "-90,-176! -60,-200 0,-206 60,-196 80,-172! 58,-176 44,-168 28,-180 4,-174 -16,-182 -36,-172 "
                                        + "-54,-178 -70,-168",
                                    Creature.Moss.Base);
                                c.Grain(Creature.DarkMoss, "-50,-188 -48,-180", "-20,-192 -19,-185", "12,-192 13,-184", "40,-187 42,-179");
                            });
                    });
                    f.Part("-72,-150! -92,-166 -110,-168! -106,-146 -86,-128! -74,-132", Rust, 5);
                    f.Part(
                        "62,-150! 84,-172 114,-178! 108,-150 84,-126! 70,-130", Clay, 6, c => c.Stroke("76,-146 98,-166", Clay.Shade, 3));
                    Stone(-4, -136, 82, 43, 31, Sand);
                    f.Mark(c =>
                    {
                        c.Spot("-74,-152 -44,-160 -6,-159 20,-148 18,-136 -8,-132 -30,-138 -52,-132 -72,-138", Sand.Shade.Fade(.5f), 2);
                        foreach (var (x, y, r) in ((float, float, float)[])
                            [(46, -150, 4), (58, -128, 5.5f), (36, -116, 3.6f), (66, -142, 3)])
                        {
                            c.Dot(x, y, r, r * .8f, Sand.Shade.Fade(.6f));
                        }
                    }, new(-80, -166, 76, -106));
                    f.Eyes(Sand, Hue.Sap, (-56, -142, 9.5f, 11.5f), (0, -143, 12, 13.5f));
                    f.Either(
                        "mouth", new(-70, -126, 26, -92),
                        (string.Empty, () => f.Mark(c =>
                        {
                            c.Stroke("-62,-109 -40,-106 -8,-106 16,-112", Hue.Line, 4.4f);
                            c.Spot("-56,-107! -53,-122! -42,-121! -41,-106!", Hue.Line);
                            c.Spot("-53.5,-107! -51,-119! -44,-118! -43.5,-106!", Chalk.Base);
                            c.Spot("-8,-106! -7,-121! 4,-122! 6,-107!", Hue.Line);
                            c.Spot("-5.5,-106! -4.5,-118! 2,-119! 3.5,-107!", Chalk.Base);
                        })),
                        ("/open", () => f.Mark(c =>
                        {
                            c.Spot("-62,-116 -30,-120 16,-117 12,-100 -20,-95 -52,-99", Hue.Line);
                            c.Spot("-52,-100! -50,-112! -43,-112! -41,-98!", Chalk.Base);
                            c.Spot("-8,-98! -6,-112! 2,-112! 3,-100!", Chalk.Base);
                        })));
                    f.Hinge("nose", -28, -140, () => f.Part(
                        "-34,-146 -46,-132 -44,-116 -30,-110 -16,-116 -14,-132 -22,-146", Clay, 7,
                        c => c.Dot(-36, -132, 5, 4, Clay.Light.Fade(.8f), 1)));
                });
                Arm("L", -60, -90, [(-76, -80, 16), (-92, -58, 15)], -104, -28, Sand);
            });
        });
        f.Point("HUD", 0, -290);
        f.Point("HealBorn", 0, -100);
        return f;

        // Broken, not washed: a plane for the light above, one for the shade below, and a crack
        void Stone(float x, float y, float rx, float ry, int seed, Tone tone)
        {
            var edge = ((float X, float Y)[])
                [(-1, .1f), (-.8f, -.62f), (-.2f, -1), (.5f, -.92f), (.94f, -.4f), (1, .22f), (.6f, .86f), (-.05f, 1), (-.72f, .8f)];
            var at = Array.ConvertAll(edge, p => new SKPoint(
                x + rx * (p.X + .14f * (Noise.Hash((int)(p.X * 50), 3, seed) - .5f)),
                y + ry * (p.Y + .2f * (Noise.Hash((int)(p.Y * 50), 7, seed) - .5f))));
            f.Part(Shape.Curve(true, [.. at.Select((p, i) => new Knot(p, Corner: i % 2 == seed % 2))]), tone, 8, c =>
            {
                c.Fill(
                    Shape.Poly(
                        at[0].X, at[0].Y, at[1].X, at[1].Y, at[2].X, at[2].Y, at[3].X, at[3].Y, x + rx * .3f, y - ry * .42f,
                        x - rx * .42f, y - ry * .34f),
                    tone.Light.Fade(.5f));
                c.Fill(
                    Shape.Poly(
                        at[4].X, at[4].Y, at[5].X, at[5].Y, at[6].X, at[6].Y, at[7].X, at[7].Y, x + rx * .34f, y + ry * .46f,
                        x + rx * .62f, y - ry * .1f),
                    tone.Shade.Fade(.3f));
                for (var i = 0; i < 7; i++)
                {
                    c.Dot(
                        x + rx * (1.7f * Noise.Hash(i, 1, seed) - .85f), y + ry * (1.6f * Noise.Hash(i, 2, seed) - .8f),
                        1.6f + 2.2f * Noise.Hash(i, 3, seed), tone.Shade.Fade(.5f));
                }
            });
        }

        void Foot(string side, float x, Tone tone) => f.Hinge("leg_" + side, x * .8f, -20, () =>
        {
            f.Part($"{x - 28},1! {x - 29},-10 {x - 14},-20 {x + 12},-20 {x + 25},-9 {x + 24},1!", tone, 5);
            f.Point("sole_" + side, x, 0);
        });

        void Arm(string side, float x, float y, (float X, float Y, float R)[] stones, float fx, float fy, Tone tone) =>
            f.Hinge("arm_" + side, x, y, () =>
            {
                foreach (var (sx, sy, r) in stones)
                {
                    f.Part(Shape.Pebble(sx, sy, r, r * .9f, (int)r, .08f), r > 14.5f ? Clay : Chalk, 4);
                }

                f.Hinge("fist_" + side, fx, fy, () => f.Part(
                    $"{fx - 30},{fy - 6} {fx - 24},{fy - 24} {fx - 2},{fy - 30} {fx + 22},{fy - 23} {fx + 30},{fy} "
                        + $"{fx + 24},{fy + 22} {fx},{fy + 28} {fx - 24},{fy + 23}",
                    tone, 8,
                    c => c.Grain(
                        tone, $"{fx - 14},{fy + 4} {fx - 13},{fy + 22}", $"{fx + 2},{fy + 5} {fx + 2},{fy + 24}",
                        $"{fx + 15},{fy + 3} {fx + 14},{fy + 20}")));
            });
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Stone after stone slips, and the next one catches it.
        new Motion("Idle", 3.6f, true)
            .Move("belly", "0:0 .9:6 1.9:0 2.8:-5")
            .Move("head", "0:0 .6:-7 1.5:2 2.4:7 3.1:1")
            .Move("slab", "0:0 .5:5 1.3:-6 2.2:2 3:6")
            .Move("top", "0:0 .8:-6 1.7:5 2.6:-4")
            .Turn("head", "0:0 .6:-3 1.5:0 2.4:4")
            .Turn("slab", "0:0 .6:3 1.4:-4 2.3:2")
            .Turn("arm_L", "0:0 1:5 2.2:-3")
            .Turn("arm_R", "0:0 1.2:-5 2.4:3")
            .Squash("body", "0:1 .9:.99 1.8:1.005 2.7:.99")
            .Show("eyes", (0, ""), (1.6f, "blink"), (1.78f, "")),
        new Motion("Run", .96f, true)
            .Turn("body", "0:-5 .24:0 .48:5 .72:0")
            .Move("body", null, "0:3 .24:-7 .48:3 .72:-7")
            .Move("head", "0:-5 .48:5")
            .Move("slab", "0:5 .48:-5")
            .Turn("arm_L", "0:26 .48:-20")
            .Turn("arm_R", "0:-20 .48:20")
            .Move("foot_L", "0:-20 .48:18", "0:0 .48:0 .72:-14")
            .Move("foot_R", "0:18 .48:-20", "0:0 .24:-14 .48:0")
            .When(.02f, "Footstep")
            .When(.5f, "Footstep"),
        // Uses its head.
        new Motion("Attack", 1.3f)
            .Turn("body", "0:0 .34:6 .46:-7! .62:-5 .98:4! 1.3:0")
            .Move("belly", "0:0 .34:12 .46:-12! .7:-6 .96:9! 1.3:0")
            .Move(
                "head", "0:0 .34:26 .4:24 .54:-128! .6:-120 .78:-60 .96:6! 1.12:-3 1.3:0",
                "0:0 .34:4 .44:-26 .54:18! .62:6 .78:-66 .96:0! 1.02:-5 1.09:0")
            .Turn("head", "0:0 .34:16 .54:-24! .64:-8 .8:14 .96:0!")
            .Squash("head", "0:1 .5:1.04 .55:.84! .66:1.05 .94:1 .99:.9! 1.1:1")
            .Move("slab", "0:0 .34:8 .56:-22! .7:4 .96:-8! 1.1:0", "0:0 .5:0 .6:-14 .7:0! .96:0 1.02:-10 1.1:0!")
            .Move("top", "0:0 .58:-16! .72:4 .9:0", "0:0 .5:0 .62:-20 .74:0! .96:0 1.05:-14 1.15:0!")
            .Turn("arm_L", "0:0 .34:-20 .54:10! .74:30 .92:60 1:10 1.3:0")
            .Turn("arm_R", "0:0 .34:20 .54:-70! .9:-76 1:-10 1.3:0")
            .Show("eyes", (0, "fierce"), (.55f, "hurt"), (.98f, ""))
            .Show("mouth", (0, ""), (.55f, "open"), (1, ""))
            .When(.36f, "AttackStart")
            .When(.54f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Turn("arm_L", "0:96 .5:104")
            .Turn("arm_R", "0:-96 .5:-104")
            .Move("head", null, "0:-5 .25:-9 .5:-5 .75:-9")
            .Move("slab", null, "0:-7 .25:-12 .5:-7 .75:-12")
            .Move("top", null, "0:-8 .25:-14 .5:-8 .75:-14")
            .Show("eyes", (0, "blink")),
        // All of it jumps out of line; the flower is looked after first.
        new Motion("Hit", .6f)
            .Move("belly", "0:0 .06:20! .3:-4 .6:0")
            .Move("head", "0:0 .08:22! .32:-8 .6:0")
            .Move("slab", "0:0 .1:-18! .34:6 .6:0")
            .Move("top", "0:0 .12:14! .36:-6 .6:0")
            .Move("body", "0:0 .06:9! .3:0")
            .Turn("body", "0:0 .06:6! .28:-2 .6:0")
            .Turn("arm_R", "0:0 .1:-120 .34:-124 .6:0")
            .Show("eyes", (0, "hurt"), (.44f, ""))
            .Show("mouth", (0, "open"), (.4f, "")),
        // Falls back into what it was. The flower still stands on top.
        new Motion("Die", 1.7f) { Stands = false }
            .Move("body", "0:0 .1:12! .5:24", "0:0 .5:0 .7:6!")
            .Turn("body", "0:0 .12:6 .5:0")
            .Move("belly", "0:0 .2:10 .5:-10 .8:-72!", "0:0 .4:0 .72:40! .78:36 .84:40")
            .Turn("belly", "0:0 .4:0 .8:-16!")
            .Move("head", "0:0 .1:16! .5:24 .95:58!", "0:0 .5:-6 .9:14! .98:8 1.06:14")
            .Turn("head", "0:0 .1:8! .9:22! 1:18 1.1:20")
            .Move("slab", "0:0 .5:8 1:-4", "0:0 .6:-18 1.02:2! 1.1:-3 1.18:2")
            .Turn("slab", "0:0 .6:-14 1.02:-6!")
            .Move("top", null, "0:0 .7:-24 1.14:0! 1.22:-5 1.3:0")
            .Turn("arm_L", "0:0 .3:30 .8:40!")
            .Turn("arm_R", "0:0 .3:-30 .8:-30!")
            .Move("fist_L", null, "0:0 .4:0 .8:-30!")
            .Move("fist_R", null, "0:0 .4:0 .8:6!")
            .Show("eyes", (0, "hurt"), (1.1f, "blink")).Show("mouth", (0, "open"), (1, "")),
        // Drums on its own belly.
        new Motion("Win", 1.4f)
            .Turn("arm_L", "0:0 .16:60 .3:-34! .44:60 .58:-34! .72:60 .86:-34! 1.05:20 1.4:0")
            .Turn("arm_R", "0:0 .3:-60 .44:34! .58:-60 .72:34! .86:-60 1:34! 1.4:0")
            .Squash("body", "0:1 .3:.95! .37:1.02 .44:.95! .51:1.02 .58:.95! .65:1.02 .72:.95! .86:.95! 1:.95! 1.15:1.03 1.4:1")
            .Move("top", null, "0:0 .3:0 .37:-9 .44:0! .51:-9 .58:0! .65:-9 .72:0! .79:-9 .86:0! .93:-9 1:0!")
            .Show("mouth", (0, "open"), (1.1f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
