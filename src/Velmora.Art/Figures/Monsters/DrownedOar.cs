namespace Velmora.Art;

using SkiaSharp;

/// <summary>It went under once. Since then it does not take a step without its ring.</summary>
internal static class DrownedOar
{
    private static readonly Tone
        Wood = Tone.Of("dd9c55", .5f), Paint = Tone.Of("2f7f9e", .45f), Ring = Tone.Of("fbf0dc", .6f), Star = Tone.Of("ff8a5c", .6f),
        Drop = new(SKColors.White, Hue.Hex("9fe4ff"), Hue.Hex("4a7fd0"));

    /// <summary>Wet weed that it takes for hair.</summary>
    private static readonly (float X, float Turn, float Size)[] Hair = [(32, -10, .96f), (17, 2, .66f), (3, 10, .78f), (-11, 20, .5f)];

    public static Rig Create(string name)
    {
        var rig = new Rig(Draw(name))
            .Stands("arm_L", "hold_L", "grip_L")
            .Stands("arm_R", "hold_R", "grip_R")
            .Follows("ring", 0, 1.9f, .14f, .5f)
            .Follows("blade", 0, 4, .2f, .16f);
        for (var i = 0; i < Hair.Length; i++)
        {
            rig.Follows($"weed_{i}", 180, 2 + (i * .25f), .14f, 1);
        }

        return rig.Does(Moves().Clearing("splash"));
    }

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        // The water is drawn first, behind the figure, so that a splash never hides the face.
        f.Hinge("water", -190, 0, () => f.Either(
            "splash", new(-400, -300, 50, 30), (string.Empty, () => { }), ("/near", () => f.Mark(c => c.Splash(-176, 104, 104, 3, false))),
            ("/far", () => f.Mark(c => c.Splash(-176, 104, 104, 3, true)))));
        f.Hinge("body", 0, -3, () =>
        {
            f.Turn("ring", 0, -56, () =>
            {
                f.Point("hold_L", -42, 2);
                f.Point("hold_R", 46, -2);
                f.Part("-60,2! -56,-17 -32,-28 0,-31 32,-28 56,-17 60,2! 36,-6 20,-14 0,-16 -20,-14 -36,-6", Ring, 5, c =>
                {
                    c.Spot("-34,-34! -14,-34! -12,-8! -30,-8!", Harbour.Buoy.Base);
                    c.Spot("34,-34! 14,-34! 12,-8! 30,-8!", Harbour.Buoy.Base);
                });
            });
            f.Limb("0,-8,17 2,-50,15 0,-108,17", Wood, 4, c => c.Grain(Wood, "-3,-20 -2,-90", "4,-34 3,-100"));
            f.Part(
                "-11,-22 -10,-2 0,2 10,-2 11,-22 0,-26", Harbour.Canvas, 3,
                c => c.Grain(Harbour.Canvas, "-12,-16 12,-19", "-12,-9 12,-12", "-12,-3 12,-6"));
            f.Hinge("blade", 0, -100, () =>
            {
                f.Part(
                    "-9,-96 -13,-110 -36,-126 -45,-154 -45,-196 -36,-216 0,-222 36,-216 45,-196 45,-154 36,-126 13,-110 9,-96",
                    Wood, 10, c =>
                    {
                        c.Spot("-60,-194! -20,-199 20,-199 60,-194! 60,-240! -60,-240!", Paint.Base);
                        c.Stroke("-50,-190 -20,-195 20,-195 50,-190", Harbour.Canvas.Base, 5);
                        c.Grain(Wood, "34,-184 36,-146", "26,-126 10,-104", "-36,-140 -20,-122", "22,-146 28,-132");
                        c.Stroke("30,-222 24,-208 31,-200", Hue.Line, 3);
                    });
                f.Part(
                    "36,-190 40,-179! 50,-182 44,-172! 51,-163 40,-164! 34,-154 31,-164! 20,-164 28,-172! 23,-182 33,-179!", Star, 3,
                    c => c.Dot(36, -171, 2.4f, Star.Shade.Fade(.6f)));
                f.At(0, 0, 0, () => Face(f));
                for (var i = 0; i < Hair.Length; i++)
                {
                    var (x, turn, size) = Hair[i];
                    f.Turn($"weed_{i}", x, -214, () => f.At(0, 0, turn, () => f.Part(
                        "-11,-7 -12,14 -6,26 -12,40 -3,56! 5,42 3,28 11,14 12,-5 0,-12", Harbour.Kelp, 4,
                        c => c.Grain(Harbour.Kelp, "0,-4 -1,20 -4,44")), size, size));
                }

                f.Turn(
                    "drip", -22, -172,
                    () => f.Part("0,-4 -5,5 -4,11 0,14 4,11 5,5", Drop, 2, c => c.Dot(-1.4f, 7, 1.4f, 2.2f, SKColors.White)));
            });
            f.Turn(
                "ring", 0, -56,
                () => f.Part("-60,-3 -62,12 -38,27 0,32 38,27 62,12 60,-3 46,-10 33,-5! 20,5 0,8 -20,5 -33,-5! -46,-10", Ring, 8, c =>
                {
                    c.Spot("-70,-14! -46,-14! -34,-2 -30,12 -44,32! -74,32!", Harbour.Buoy.Base);
                    c.Spot("70,-14! 46,-14! 34,-2 30,12 44,32! 74,32!", Harbour.Buoy.Base);
                    c.Spot("-11,0! 11,0! 13,40! -13,40!", Harbour.Buoy.Base);
                }));
            Arm("L", -8, "-7,-98,11 -34,-92,10 -46,-72,11", "-56,-70 -52,-80 -40,-80 -34,-68 -36,-52 -44,-44 -54,-52", -43, -54);
            Arm("R", 8, "7,-98,11 36,-94,10 48,-76,11", "36,-72 40,-82 52,-82 58,-70 56,-56 48,-48 40,-56", 47, -58);
        });
        f.Point("HUD", 0, -250);
        f.Point("HealBorn", 0, -110);
        return f;

        void Arm(string side, float x, Points bone, Points hand, float gx, float gy) => f.Hinge("arm_" + side, x, -98, () =>
        {
            f.Limb(bone, Harbour.Kelp, 3);
            f.Part(
                hand, Harbour.Kelp, 4,
                c => c.Grain(Harbour.Kelp, $"{gx - 4},{gy - 10} {gx - 4},{gy + 4}", $"{gx + 4},{gy - 10} {gx + 3},{gy + 4}"));
            f.Point("grip_" + side, gx, gy);
        });
    }

    /// <summary>Nobody told it that wood floats.</summary>
    private static void Face(Figure f)
    {
        f.Either(
            "eyes", new(-46, -196, 34, -110),
            (string.Empty, () => Look(.12f, -4, false)),
            ("/blink", () => f.Mark(c =>
            {
                c.Closed(-23, -164, 12, Wood.Base);
                c.Closed(9, -164, 13, Wood.Base);
                Mouth(c, false);
            })),
            ("/hurt", () => f.Mark(c =>
            {
                c.Ouch((-23, -164, 11), (9, -164, 12));
                Mouth(c, true);
            })),
            ("/fierce", () => Look(.3f, 5, true)));

        void Look(float shut, float tilt, bool shout) => f.Mark(c =>
        {
            c.Eye((-23, -164, 12, 15), Hue.Hex("3f9f8f"), Wood.Base, shut, tilt, -.1f);
            c.Eye((9, -164, 13, 16), Hue.Hex("3f9f8f"), Wood.Base, shut, -tilt, -.1f);
            c.Dot(-33, -143, 6, 3.6f, Hue.Hex("ff6f6a").Fade(.6f), 1);
            c.Dot(24, -143, 6, 3.6f, Hue.Hex("ff6f6a").Fade(.6f), 1);
            Mouth(c, shout);
        });

        void Mouth(SKCanvas c, bool shout)
        {
            if (shout)
            {
                c.Dot(-7, -136, 9, 8, Hue.Line);
                c.Dot(-7, -132, 5.4f, 3.4f, Hue.Hex("e8606a"));
                return;
            }

            c.Stroke("-20,-135 -15,-139 -10,-134 -5,-139 0,-134 5,-138", Hue.Line, 3.4f);
        }
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Balances on a handle, and the ring bobs on a sea that is not there.
        new Motion("Idle", 3, true)
            .Turn("body", "0:-5 .8:3 1.5:5 2.2:-2")
            .Move("ring", null, "0:0 .5:-6 1:1 1.5:-5 2:0 2.5:-6")
            .Turn("ring", "0:5 .7:-5 1.5:6 2.2:-5")
            .Turn("blade", "0:4 1.5:-5")
            .Squash("blade", "0:1 .75:1.02 1.5:1 2.25:1.02")
            .Grow("drip", "0:.1 .8:.9 1.1:1 1.5:.1")
            .Move("drip", null, "0:0 1.1:0 1.42:118 1.5:0")
            .Move("body", "0:0 1.9:0 1.94:2 1.98:-2 2.02:2 2.06:-2 2.1:2 2.14:0")
            .Show("eyes", (0, ""), (1.7f, "blink"), (1.84f, ""), (1.9f, "blink"), (2.2f, "")),
        new Motion("Run", .5f, true)
            .Move("body", null, "0:0 .06:4 .26:-38 .45:0!")
            .Turn("body", "0:-10 .24:-16 .45:-8!")
            .Squash("body", "0:.94 .14:1.06 .3:1 .45:.93!")
            .Move("ring", null, "0:7 .1:10 .3:-16 .45:-4")
            .Grow("drip", "0:.1")
            .When(.46f, "Footstep"),
        // As one beats the water: far back, and flat.
        new Motion("Attack", 1.2f)
            .Turn("body", "0:0 .14:-6 .42:30 .5:31 .64:-86! .7:-78 .78:-84! .9:-80 1.2:0")
            .Move("body", "0:0 .42:18 .64:10! .9:8 1.2:0", "0:0 .42:0 .56:-40 .64:-44! .7:-52 .78:-44! .9:-44 1.2:0")
            .Turn("blade", "0:0 .42:16 .58:20 .64:-8! .76:4 1.2:0")
            .Squash("blade", "0:1 .42:1.06 .64:.9! .76:1.03 1.2:1")
            .Move("ring", null, "0:0 .42:14 .64:-16! .8:-8 1.2:0")
            .Turn("ring", "0:0 .42:-14 .64:12! 1.2:0")
            .Grow("drip", "0:.1")
            .Show("splash", (0, ""), (.64f, "near"), (.73f, "far"), (.84f, ""))
            .Show("eyes", (0, ""), (.2f, "fierce"), (.64f, "hurt"), (.86f, "blink"), (1.1f, ""))
            .When(.46f, "AttackStart")
            .When(.64f, "AttackPoint"),
        // Paddles on the spot.
        new Motion("Casting", .8f, true)
            .Turn("body", "0:-9 .4:9")
            .Move("ring", null, "0:-6 .2:-14 .4:-6 .6:-14")
            .Turn("ring", "0:10 .4:-10")
            .Turn("blade", "0:9 .4:-9")
            .Grow("drip", "0:.1")
            .Show("eyes", (0, "blink")),
        new Motion("Hit", .55f)
            .Turn("body", "0:0 .06:22! .22:-10 .36:6 .55:0")
            .Move("body", "0:0 .06:10! .3:0")
            .Turn("blade", "0:0 .06:14! .16:-10 .26:8 .36:-5 .55:0")
            .Move("ring", null, "0:0 .1:-20 .3:6 .55:0")
            .Grow("drip", "0:.1")
            .Show("eyes", (0, "hurt"), (.42f, "")),
        // Goes round and round on its end like a coin, and lies down in the ring.
        new Motion("Die", 1.7f)
            .Turn("body", "0:0 .08:20! .3:-18 .52:24 .74:-26 1.05:84! 1.14:74 1.24:83! 1.3:80 1.36:83")
            .Move("body", "0:0 .08:10 .3:-6 .52:6 .74:-6 1.05:-30", "0:0 .9:0 1.05:-44! 1.14:-52 1.24:-44!")
            .Turn("blade", "0:0 .3:8 .52:-8 .74:8 1.05:-8! 1.2:0")
            .Move("ring", null, "0:0 .5:8 1.05:-6! 1.24:0")
            .Turn("ring", "0:0 .3:14 .52:-14 .74:14 1.05:0")
            .Grow("drip", "0:.1").Show("eyes", (0, "hurt"), (.5f, ""), (.94f, "blink")),
        // Hula.
        new Motion("Win", 1.6f)
            .Turn("body", "0:0 .2:-9 .4:9 .6:-9 .8:9 1:-9 1.2:9 1.6:0")
            .Turn("ring", "0:0 .2:16 .4:-16 .6:16 .8:-16 1:16 1.2:-16 1.6:0")
            .Move("ring", "0:0 .2:9 .4:-9 .6:9 .8:-9 1:9 1.2:-9 1.6:0", "0:0 .3:-12 .6:2 .9:-14 1.2:0 1.6:0")
            .Turn("blade", "0:0 .2:10 .4:-10 .6:10 .8:-10 1:10 1.2:-10 1.6:0")
            .Move("body", null, "0:0 1.2:0 1.36:-20 1.5:0!")
            .Grow("drip", "0:.1")
            .Show("eyes", (0, ""), (.2f, "blink"), (1.2f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
