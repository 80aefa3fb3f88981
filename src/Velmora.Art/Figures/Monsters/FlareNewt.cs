namespace Velmora.Art;

using SkiaSharp;

/// <summary>It only wants to be left alone. When it is startled it goes off, and that startles it again.</summary>
internal static class FlareNewt
{
    private static readonly Tone Skin = Tone.Of("ffd23f", .6f), Far = Tone.Of("d08a45"), Night = Tone.Of("4c3d8a");
    private static readonly Tone Plume = new(Hue.Hex("ffc15a"), Hue.Hex("ff6b45"), Hue.Hex("c42a6a"));

    /// <summary>The plumes around its head: where each grows, where it points, and its size; from the back to the front.</summary>
    private static readonly (float X, float Y, float Turn, float Size)[] Plumes =
        [(-2, -58, 4, .86f), (-22, -56, -26, .8f), (20, -52, 34, 1.05f), (32, -38, 62, 1.12f), (-46, -44, -62, .84f), (36, -20, 92, 1)];

    public static Rig Create(string name)
    {
        var rig = ((string[])["FR", "BR", "FL", "BL"])
            .Aggregate(new Rig(Draw(name)), (all, leg) => all.Stands("leg_" + leg, "foot_" + leg, "sole_" + leg))
            .Follows("tail_2", 10, 2.2f, .24f, .4f).Follows("tail_3", -40, 2.4f, .2f, .5f);
        for (var i = 0; i < Plumes.Length; i++)
        {
            rig.Follows($"plume_{i}", Plumes[i].Turn, 2.2f + (i * .15f), .2f, .9f);
        }

        return rig.Does(Moves().Clearing("flare"));
    }

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_FR", -8, 0);
        f.Point("foot_BR", 70, 0);
        f.Point("foot_FL", -32, 0);
        f.Point("foot_BL", 46, 0);
        f.Hinge("body", 20, -30, () =>
        {
            f.Hinge("tail", 66, -32, () =>
            {
                f.Hinge("tail_2", 108, -42, () =>
                {
                    f.Hinge("tail_3", 124, -80, () =>
                    {
                        f.Torch("wick", 97, -96, .62f, 44);
                        f.Limb("124,-78,15 118,-98,12 102,-102,9 95,-92,6", Skin, 3);
                    });
                    f.Part("104,-20 134,-24 150,-48 148,-80! 136,-74 134,-54 116,-44", Plume, 4);
                    f.Limb("104,-40,27 122,-54,21 125,-82,15", Skin, 4, Spots);
                });
                f.Part("66,-50! 78,-62 92,-58! 104,-64 116,-54! 110,-36 80,-38", Plume, 3);
                f.Limb("58,-34,42 86,-32,33 110,-42,26", Skin, 5, Spots);
            });
            Leg("FR", -8, -2, Far);
            Leg("BR", 70, 60, Far);
            f.Part("-10,-58! 4,-74 18,-64! 32,-78 46,-62! 60,-68 72,-50! 40,-36 4,-40", Plume, 4);
            f.Part("-38,-34 -30,-58 0,-62 44,-58 74,-46 78,-24 50,-12 0,-10 -30,-16", Skin, 9, c =>
            {
                c.Spot("-50,-18! 0,-24 40,-24 90,-18! 80,0! -50,0!", Hue.Hex("fff2b8"), 1);
                Spots(c);
            });
            Leg("FL", -32, -22, Skin);
            Leg("BL", 46, 52, Skin);
            f.Turn("head", -34, -48, () => f.At(0, 0, 0, () => Head(f), 1.16f, 1.16f));
        });
        f.Hinge("light", -120, -90, () => f.Either(
            "flare", new(-320, -290, 80, 110), (string.Empty, () => { }), ("/near", () => Flare(f, .6f)), ("/far", () => Flare(f, 1))));
        f.Point("HUD", 0, -190);
        f.Point("HealBorn", 0, -50);
        return f;

        void Leg(string side, float foot, float hip, Tone tone) => f.Hinge("leg_" + side, hip, -28, () =>
        {
            f.Limb($"{hip},-30,21 {(hip + foot) / 2 + 4},-14,15 {foot},-4,12", tone, 3);
            foreach (var toe in (float[])[-12, -3, 6])
            {
                f.Part(Shape.Oval(foot + toe, -3, 6, 4.6f), tone, 2);
            }

            f.Point("sole_" + side, foot, 0);
        });
    }

    private static void Spots(SKCanvas c)
    {
        foreach (var (x, y, r) in ((float, float, float)[])
            [
                (-8, -50, 8), (16, -44, 6), (38, -52, 9), (62, -42, 6.5f), (86, -40, 7), (104, -46, 5.5f), (122, -58, 6), (124, -78, 4.6f),
                (-20, -38, 4.6f), (54, -30, 4),
            ])
        {
            c.Fill(Shape.Pebble(x, y, r, r * .85f, (int)x + 30, .14f), Night.Base);
        }
    }

    private static void Head(Figure f)
    {
        for (var i = 0; i < Plumes.Length; i++)
        {
            var (x, y, turn, size) = Plumes[i];
            f.Turn($"plume_{i}", x, y, turn, () => f.At(0, 0, 0, () => f.Part(
                "-9,8 -14,-6 -22,-14 -21,-21 -11,-22! -17,-34 -15,-43 -6,-40! -5,-54 2,-63 8,-53 8,-40! 17,-44 20,-35 13,-23! "
                    + "23,-22 24,-14 14,-5 9,8",
                Plume, 5, c =>
                {
                    c.Stroke("0,6 0,-18 2,-44", Hue.Hex("ffd873"), 8, 1.6f);
                    c.Stroke("0,4 1,-22", Hue.Hex("fff3c0"), 4, 1);
                }), size, size));
        }

        f.Shine(0, -34, 92, Hue.Ember, .3f);
        // As wide as a smile, and not much higher
        f.Part("-64,-14 -60,-40 -34,-58 0,-62 28,-50 42,-26 34,-4 8,8 -28,8 -54,2", Skin, 9, c =>
        {
            c.Spot("-80,-8! -50,-2 0,-2 50,-12! 50,20! -80,20!", Hue.Hex("fff2b8"), 1);
            foreach (var (x, y, r) in ((float, float, float)[])[(-18, -56, 7), (-2, -48, 4), (22, -46, 6), (32, -30, 4)])
            {
                c.Fill(Shape.Pebble(x, y, r, r * .8f, (int)x + 40, .14f), Night.Base);
            }
        });
        f.EmberEyes(Skin, Hue.Hex("b48aff"), 6, (-46, -28, 7, 9), (12, -27, 8.4f, 10.5f));
        f.Mark(c =>
        {
            c.Dot(-51, -13, 6, 4, Hue.Hex("ff7f5a").Fade(.7f), 1.3f);
            c.Dot(24, -12, 7, 4.4f, Hue.Hex("ff7f5a").Fade(.7f), 1.3f);
            c.Dot(-27, -22, 1.6f, 1.6f, Hue.Line);
            c.Dot(-19, -22, 1.6f, 1.6f, Hue.Line);
        }, new(-60, -26, 34, -6));
        f.Either(
            "mouth", new(-48, -18, 16, 12),
            (string.Empty, () => f.Mark(c => c.Stroke("-44,-9 -36,-5 -26,-8 -16,-4 -4,-5 6,-10", Hue.Line, 3.2f))),
            ("/open", () => f.Mark(c =>
            {
                c.Spot("-42,-10 -20,-15 4,-11 2,4 -18,8 -38,4", Hue.Line);
                c.Spot("-32,2 -18,-4 -4,2 -18,6", Hue.Hex("ff7f86"));
            })));
    }

    /// <summary>For one moment nobody sees anything else.</summary>
    private static void Flare(Figure f, float size) => f.Mark(c =>
    {
        c.Glow(-120, -90, 190 * size, Hue.Amber, .9f);
        foreach (var (r, colour) in ((float, SKColor)[])[(132, Hue.Ember), (100, Hue.Amber), (70, Hue.Hex("fff7d0"))])
        {
            using var star = Shape.Star(-120, -90, r * size, r * .52f * size, 11, .24f, 8);
            if (r > 120)
            {
                c.Stroke(star, Hue.Line, 26);
            }

            c.Stroke(star, colour, 17);
            c.Fill(star, colour);
        }
    });

    private static Motion Bristle(this Motion motion, string sizes)
    {
        for (var i = 0; i < Plumes.Length; i++)
        {
            motion.Grow($"plume_{i}", sizes);
        }

        return motion;
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Looks over its shoulder: was there something?
        new Motion("Idle", 3, true)
            .Squash("body", "0:1 .75:.97 1.5:1.01 2.25:.97")
            .Turn("head", "0:0 .9:0 1.04:-9 1.7:-9 1.84:7 2.4:7 2.7:0")
            .Move("head", "0:0 .9:0 1.04:-3 1.7:-3 1.84:5 2.4:5 2.7:0")
            .Turn("tail", "0:-5 1.5:7")
            .Turn("tail_2", "0:6 1.2:-8 2.2:8")
            .Grow("wick", "0:.9 .4:1.2 .8:.95 1.3:1.2 1.9:.9 2.4:1.2")
            .Bristle("0:1 .9:1 1:1.2! 1.5:1 1.8:1 1.88:1.16! 2.4:1")
            .Show("eyes", (0, ""), (.5f, "blink"), (.62f, ""), (2.5f, "blink"), (2.62f, "")),
        // Its whole body runs in waves.
        new Motion("Run", .4f, true)
            .Turn("body", "0:-5 .2:5")
            .Turn("head", "0:9 .2:-7")
            .Turn("tail", "0:18 .2:-14")
            .Turn("tail_2", "0:-20 .2:20")
            .Move("foot_FL", "0:-18 .2:18", "0:0 .2:0 .3:-14")
            .Move("foot_BR", "0:-16 .2:16", "0:0 .2:0 .3:-12")
            .Move("foot_FR", "0:18 .2:-18", "0:0 .1:-14 .2:0")
            .Move("foot_BL", "0:16 .2:-16", "0:0 .1:-12 .2:0")
            .When(.02f, "Footstep").When(.22f, "Footstep"),
        // Shrinks, shrinks, shrinks -
        new Motion("Attack", 1.2f)
            .Squash("body", "0:1 .14:.94 .3:.88 .46:.78 .56:1.2! .7:.95 .86:1.02 1.2:1")
            .Move("body", "0:0 .46:30 .56:-16! .72:20 1.2:0", "0:0 .46:4 .56:-18! .7:0 1.2:0")
            .Turn("body", "0:0 .46:-6 .56:14! .74:4 1.2:0")
            .Turn("head", "0:0 .46:-20 .56:16! .76:8 1.2:0")
            .Turn("tail", "0:0 .46:34 .56:-40! .8:10 1.2:0")
            .Turn("tail_2", "0:0 .46:30 .56:-30! 1.2:0")
            .Bristle("0:1 .14:.84 .3:.7 .46:.5 .57:1.75! .8:1.4 1.2:1")
            .Grow("wick", "0:1 .46:.4 .57:2.2! .8:1.3 1.2:1")
            .Grow("light", "0:.3 .52:.3 .6:1.05! .7:1.12 .8:.2")
            .Show("flare", (0, ""), (.54f, "near"), (.58f, "far"), (.7f, "near"), (.77f, ""))
            .Show("eyes", (0, ""), (.3f, "blink"), (.54f, "hurt"), (.84f, ""))
            .Show("mouth", (0, ""), (.52f, "open"), (.96f, ""))
            .When(.44f, "AttackStart")
            .When(.58f, "AttackPoint"),
        new Motion("Casting", .5f, true)
            .Bristle("0:1.2 .12:1.4 .25:1.2 .37:1.4")
            .Turn("body", "0:8 .25:10")
            .Turn("head", "0:10 .25:6")
            .Turn("tail", "0:-20 .25:-26")
            .Squash("body", "0:.98 .25:1.03")
            .Show("eyes", (0, "fierce"))
            .Show("mouth", (0, "open")),
        Habits.Hit()
            .Bristle("0:1 .07:1.5! .5:1")
            .Turn("head", "0:0 .07:18! .3:-6 .5:0")
            .Turn("tail", "0:0 .08:-30! .5:0")
            .Show("mouth", (0, "open"), (.36f, "")),
        // Flat as a leaf. One plume after the other is folded up.
        new Motion("Die", 1.5f) { Stands = false }
            .Move("body", "0:0 .08:20! .4:10", "0:0 .16:-46 .36:20! .46:14 .56:20")
            .Turn("body", "0:0 .16:16 .36:0!")
            .Squash("body", "0:1 .16:1.14 .37:.62! .5:.8 .6:.74")
            .Turn("head", "0:0 .1:20 .37:-16! .8:-10")
            .Turn("tail", "0:0 .2:-30 .38:30! .6:24")
            .Turn("tail_2", "0:0 .4:30 .8:56")
            .Turn("tail_3", "0:0 .8:40")
            .Turn("leg_FL", "0:0 .36:60")
            .Turn("leg_FR", "0:0 .36:-40")
            .Turn("leg_BL", "0:0 .36:50")
            .Turn("leg_BR", "0:0 .36:-50")
            .Bristle("0:1 .1:1.4 .5:.9 1.3:.45")
            .Grow("wick", "0:1 .9:.7 1.4:.1")
            .Show("eyes", (0, "hurt"), (1, "blink"))
            .Show("mouth", (0, "open"), (.7f, "")),
        Habits.Win(80)
            .Bristle("0:1 .28:1.4 .44:1 .72:1.5 .9:1 1.1:1")
            .Turn("tail", "0:0 .2:-24 .4:14 .7:-30 1:0")
            .Turn("head", "0:0 .28:14 .44:-4 .72:16 1:0")
            .Show("mouth", (0, "open"), (.95f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
