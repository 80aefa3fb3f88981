namespace Velmora.Art;

using SkiaSharp;

/// <summary>At low tide it found the moon, asleep. It has not dared to put it down since.</summary>
internal static class PaleSeal
{
    private static readonly Tone
        Fur = new(SKColors.White, Hue.Hex("cbc9ee"), Hue.Hex("6f62b0")), Far = new(Hue.Hex("cfcaf0"), Hue.Hex("9f98d0"), Hue.Hex("57489a")),
        Moon = new(Hue.Hex("fffbe0"), Hue.Hex("ffd873"), Hue.Hex("e08a4a"));
    private static readonly SKColor Spot = Hue.Hex("8f83c4");

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("ruff", 0, 3.2f, .2f, .4f).Follows("fin_1", 60, 2.6f, .18f, .9f).Follows("fin_2", 80, 2.4f, .18f, .9f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 4, -4, () =>
        {
            f.Hinge("flipper_R", 0, -36, () => f.Part("-8,-44 10,-36 26,-14 34,-1! 16,0 0,-4 -12,-20", Far, 5));
            f.Hinge("tail", 82, -22, () =>
            {
                f.Hinge("fin_2", 100, -26, () => f.Part(
                    "92,-34 108,-46 134,-48 148,-38! 138,-34 142,-26! 130,-24 128,-16! 108,-14 94,-18", Far, 5,
                    c => c.Grain(Far, "104,-32 138,-38", "104,-26 134,-28")));
                f.Hinge("fin_1", 98, -30, () => f.Part(
                    "88,-30 94,-52 112,-74 128,-78! 126,-68 134,-62! 126,-56 128,-46! 114,-32 100,-20", Fur, 5,
                    c => c.Grain(Fur, "100,-36 122,-68", "104,-32 126,-54")));
                f.Part("66,-42 90,-36 106,-26 104,-14 84,-6 62,-4", Fur, 6);
            });
            f.Part("-56,-3 -66,-24 -64,-60 -52,-92 -20,-98 2,-76 32,-54 66,-42 90,-30 92,-10 60,-1 0,0", Fur, 13, c =>
            {
                c.Spot("-80,0! -72,-50 -56,-84 -40,-70 -34,-40 -16,-16 30,-4! 30,20! -80,20!", Hue.Hex("fff3e2").Fade(.85f), 4);
                foreach (var (x, y, r) in ((float, float, float)[])
                    [
                        (12, -54, 6), (28, -42, 4.4f), (46, -34, 6.4f), (66, -30, 4), (-6, -74, 4.4f), (26, -26, 3.6f),
                        (58, -18, 4.4f), (80, -22, 5),
                    ])
                {
                    c.Dot(x, y, r, r * .8f, Spot.Fade(.75f));
                }
            });

            // What is left of the circus ship
            f.Turn("ruff", -34, -82, -12, () => f.At(0, 0, 0, () => f.Part(
                "-34,-4 -38,12! -30,9 -26,19! -18,12 -12,23! -4,14 3,24! 10,14 18,21! 22,11 32,15! 33,1! 24,-8 -20,-10",
                Harbour.Buoy, 5, c =>
                {
                    c.Stroke("-40,16 -26,16 -12,20 3,21 18,18 36,12", Harbour.Canvas.Base, 5);
                    c.Grain(Harbour.Buoy, "-22,-4 -26,12", "-10,-4 -12,16", "3,-4 3,16", "15,-4 18,14");
                }), 1.26f, 1.3f));
            f.Turn("head", -38, -104, 44, () => Head(f));
            f.Hinge("flipper_L", -30, -44, () => f.Part(
                "-44,-50 -24,-52 -14,-34 -24,-14 -44,-1 -66,2! -60,-8 -72,-10! -60,-20 -52,-32", Fur, 7,
                c => c.Grain(Fur, "-38,-18 -56,-6", "-44,-24 -62,-12")));
            f.Turn("moon", -67, -150, () => f.Turn("roll", 0, -33, () =>
            {
                f.Part(Shape.Circle(0, 0, 33), Moon, 9, Sleeper);
                f.Shine(0, 0, 96, Hue.Amber, .55f);
            }));
        });
        f.Point("HUD", 0, -245);
        f.Point("HealBorn", 0, -80);
        return f;
    }

    private static void Sleeper(SKCanvas c)
    {
        foreach (var (x, y, r) in ((float, float, float)[])[(18, -16, 6), (-19, -20, 4), (24, 6, 3.6f), (4, 25, 5), (-4, -26, 2.6f)])
        {
            c.Dot(x, y, r, r * .9f, Hue.Hex("eeb055").Fade(.8f));
            c.Dot(x + 1, y + 1, r * .7f, r * .6f, Hue.Hex("ffe28e"));
        }

        c.Stroke("-20,-3 -13,2 -6,-3", Hue.Hex("7a3f3a"), 3);
        c.Stroke("4,-3 11,2 18,-3", Hue.Hex("7a3f3a"), 3);
        c.Dot(-1, 11, 3, 3.6f, Hue.Hex("7a3f3a"));
        c.Dot(-19, 7, 5, 3, Hue.Ember.Fade(.5f), 1);
        c.Dot(17, 7, 5, 3, Hue.Ember.Fade(.5f), 1);
    }

    /// <summary>It lies on its back, so to speak: the nose belongs to the moon.</summary>
    private static void Head(Figure f)
    {
        f.Part("-34,-8 -28,-28 -6,-38 20,-32 34,-10 30,16 8,30 -18,26 -32,12", Fur, 9, c =>
        {
            c.Dot(16, -24, 4, 3.4f, Spot.Fade(.7f));
            c.Dot(26, -12, 3, 2.6f, Spot.Fade(.7f));
            c.Dot(6, -31, 3, 2.4f, Spot.Fade(.7f));
        });
        f.Part("-50,-3 -46,-13 -32,-14 -22,-6 -20,8 -30,18 -44,15 -51,6", Tone.Of("fff3e2", .7f), 5, c =>
        {
            foreach (var (x, y) in ((float, float)[])[(-36, 2), (-32, 8), (-28, 2), (-34, -4)])
            {
                c.Dot(x, y, 1.4f, Spot);
            }
        });
        f.Part(
            "-54,-8 -46,-13 -41,-6 -46,1 -53,0", new(Hue.Hex("8f7fb0"), Hue.Hex("3d2c58"), Hue.Line), 2,
            c => c.Dot(-49, -8, 2, 1.6f, SKColors.White));
        f.Mark(c =>
        {
            foreach (var whisker in (string[])["-34,10 -24,26 -20,38", "-30,8 -16,20 -8,31", "-34,-4 -28,-20 -28,-30"])
            {
                c.Stroke(whisker, Hue.Line.Fade(.8f), 2);
            }
        }, new(-50, -36, 0, 42));
        f.Either(
            "eyes", new(-36, -30, 30, 26),
            (string.Empty, () => Look(0)),
            ("/blink", () => f.Mark(c =>
            {
                c.Stroke("-22,-18 -15,-11 -7,-16", Hue.Line, 4);
                c.Stroke("3,-12 11,-5 20,-10", Hue.Line, 4);
                Cheek(c);
            })),
            ("/hurt", () => f.Mark(c =>
            {
                c.Ouch((-15, -14, 8), (11, -8, 9));
                Cheek(c);
            })),
            ("/fierce", () => Look(1)));

        void Look(int anger) => f.Mark(c =>
        {
            foreach (var (x, y, r) in ((float, float, float)[])[(-15, -14, 8), (10, -8, 10.4f)])
            {
                c.Dot(x, y, r, r * 1.2f, Hue.Line);
                c.Dot(x, y + (r * .45f), r * .7f, r * .55f, anger > 0 ? Hue.Ember : Hue.Hex("5a4fb0"), 1.4f);
                c.Dot(x - (r * .36f), y - (r * .36f), r * .38f, r * .42f, SKColors.White);

                // The moon is in it.
                c.Dot(x + (r * .36f), y + (r * .3f), r * .2f, r * .2f, Hue.Sap);
            }

            c.Stroke(anger > 0 ? "-27,-26 -8,-21" : "-26,-25 -19,-30 -12,-30", anger > 0 ? Hue.Line : Spot, anger > 0 ? 4.4f : 3.4f);
            c.Stroke(anger > 0 ? "24,-24 2,-20" : "6,-26 14,-25 21,-19", anger > 0 ? Hue.Line : Spot, anger > 0 ? 4.4f : 3.4f);
            Cheek(c);
        });

        void Cheek(SKCanvas c) => c.Dot(6, 12, 6.4f, 4.4f, Hue.Hex("ff7f9a").Fade(.55f), 1.2f);
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Everything below the moon moves, so that the moon does not.
        new Motion("Idle", 2.8f, true)
            .Turn("body", "0:-3 .7:2 1.4:4 2.1:-1")
            .Turn("moon", "0:7 .7:-4 1.4:-9 2.1:3")
            .Turn("roll", "0:-6 .7:8 1.4:8 2.1:-8")
            .Turn("head", "0:2 .7:-3 1.4:-4 2.1:3")
            .Move("moon", null, "0:0 .7:2 1.4:0 2.1:2")
            .Turn("flipper_R", "0:0 1.4:-8")
            .Turn("flipper_L", "0:0 1:0 1.1:18 1.2:0! 1.3:14 1.4:0!")
            .Turn("tail", "0:0 .7:-12 1.4:0 2.1:-8")
            .Grow("roll", "0:1 1.4:1.03")
            .Show("eyes", (0, ""), (2.2f, "blink"), (2.32f, "")),
        // On its belly, with care.
        new Motion("Run", .7f, true)
            .Squash("body", "0:1.08 .2:.86 .5:1.1")
            .Move("body", null, "0:0 .16:3 .42:-16 .62:0!")
            .Turn("body", "0:4 .2:-7 .46:6")
            .Turn("moon", "0:-6 .2:9 .46:-8")
            .Move("moon", null, "0:0 .2:4 .44:-14 .64:0!")
            .Turn("flipper_L", "0:-24 .2:34 .46:-30")
            .Turn("flipper_R", "0:20 .2:-30 .46:26")
            .Turn("tail", "0:-20 .2:14 .46:-26")
            .When(.63f, "Footstep"),
        // Up it goes; a look; and off the forehead. The moon always comes back.
        new Motion("Attack", 1.35f)
            .Squash("body", "0:1 .14:.84 .28:1.12 .46:.95 .54:.88 .62:1.1! .8:1 1.12:1 1.2:.88! 1.35:1")
            .Turn("body", "0:0 .14:-4 .28:5 .5:15 .62:-18! .78:-10 1.1:0 1.2:-3 1.35:0")
            .Move("body", "0:0 .5:12 .62:-22! .8:-14 1.1:0")
            .Turn("head", "0:0 .28:10 .5:16 .62:-34! .8:-20 1.05:0")
            .Move(
                "moon", "0:0 .28:4 .44:10 .54:4 .62:-8 .74:-200! .94:-110 1.14:0!",
                "0:0 .14:14 .28:-40 .43:-96 .54:-50 .62:-2 .74:74! .94:-70 1.14:0! 1.2:10 1.35:0")
            .Turn("roll", "0:0 .28:0 .54:90 .74:-170! 1.14:0")
            .Squash("roll", "0:1 .58:1 .63:.8! .68:1.14 .74:.8! .8:1.08 .9:1 1.12:1 1.18:.9 1.3:1")
            .Turn("flipper_L", "0:0 .28:-50 .5:-40 .62:30! 1:0")
            .Turn("flipper_R", "0:0 .28:50 .5:40 .62:-30! 1:0")
            .Turn("tail", "0:0 .5:-34 .62:20! 1:0")
            .Show("eyes", (0, ""), (.3f, "fierce"), (.9f, ""), (1.16f, "blink"), (1.28f, ""))
            .When(.5f, "AttackStart")
            .When(.74f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Turn("body", "0:3 .5:6")
            .Move("moon", null, "0:-26 .5:-38")
            .Turn("roll", "0:0 .25:-12 .5:0 .75:12")
            .Grow("roll", "0:1.08 .25:1.18 .5:1.08 .75:1.18")
            .Turn("flipper_L", "0:-60 .25:-40 .5:-60 .75:-40")
            .Turn("flipper_R", "0:60 .25:40 .5:60 .75:40")
            .Show("eyes", (0, "blink")),
        new Motion("Hit", .6f)
            .Move("body", "0:0 .06:18! .3:2 .6:0")
            .Squash("body", "0:1 .06:.85! .2:1.08 .34:.98 .6:1")
            .Turn("body", "0:0 .06:10! .26:-4 .6:0")
            .Turn("head", "0:0 .08:16! .3:-4 .6:0")
            .Move("moon", "0:0 .08:-10 .26:-6 .5:0", "0:0 .08:-30 .24:-46 .46:0! .52:5 .6:0")
            .Turn("roll", "0:0 .24:30 .5:0")
            .Turn("flipper_L", "0:0 .08:-50! .4:0")
            .Turn("flipper_R", "0:0 .08:50! .4:0")
            .Show("eyes", (0, "hurt"), (.34f, ""), (.47f, "blink"), (.56f, "")),
        // Lets it go. It was never heavy.
        new Motion("Die", 2)
            .Move("body", "0:0 .08:16! .4:6", null)
            .Turn("body", "0:0 .08:10! .4:-4 1:0")
            .Squash("body", "0:1 .08:.86! .3:1.04 1:.76! 1.1:.83 1.2:.8")
            .Squash("roll", "0:1 .08:1.16! .3:.96 1:1.31! 1.1:1.2 1.2:1.25")
            .Turn("head", "0:0 .08:14 .5:6 1.1:-46! 1.2:-40 1.3:-44")
            .Turn("flipper_L", "0:0 .08:-40! .6:-10 1:16")
            .Turn("flipper_R", "0:0 .08:40! .6:10 1:-16")
            .Turn("tail", "0:0 .3:-20 1:12")
            .Move("moon", "0:0 .3:-6 1:4 2:26", "0:0 .1:-24 .3:-40 1:-74 2:-150")
            .Grow("moon", "0:1 1:1.1 2:1")
            .Turn("roll", "0:0 1:10 2:-8")
            .Show("eyes", (0, "hurt"), (.4f, ""), (1.1f, "blink")),
        // Applause, from the only one who is there.
        new Motion("Win", 1.4f)
            .Turn("body", "0:0 .2:8 1.1:8 1.4:0")
            .Squash("body", "0:1 .1:.9 .24:1.06 1.1:1.04 1.4:1")
            .Turn("flipper_L", "0:0 .2:44 .32:12 .44:44 .56:12 .68:44 .8:12 .92:44 1.1:12 1.4:0")
            .Turn("flipper_R", "0:0 .2:20 .32:54 .44:20 .56:54 .68:20 .8:54 .92:20 1.1:54 1.4:0")
            .Move("moon", null, "0:0 .1:8 .3:-40 .5:0! .56:6 .7:-46 .92:0! 1:6 1.2:0")
            .Turn("roll", "0:0 .3:50 .5:0 .7:-50 .92:0")
            .Turn("tail", "0:0 .2:-30 .5:10 .8:-30 1.1:6 1.4:0")
            .Show("eyes", (0, ""), (.2f, "blink"), (1.2f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
