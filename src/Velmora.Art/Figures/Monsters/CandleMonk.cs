namespace Velmora.Art;

using SkiaSharp;

/// <summary>He promised to keep a light burning, and became thorough about it. He travels in his own dish.</summary>
internal static class CandleMonk
{
    private static readonly Tone
        Robe = Tone.Of("9a5138"), Lining = Tone.Of("5c2c3c"), Rope = Tone.Of("f0c26a"), Wax = Resting.Wax,
        Honey = Tone.Of("ffc777", .65f), Brass = Creature.Brass;

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("snuffer", 180, 1.9f, .14f, .9f).Follows("knot", 180, 2.4f, .2f, .7f)
        .Does(Moves().Clearing("blaze").Clearing("smoke"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Turn("dish", 0, 0, () =>
        {
            f.Part(Shape.Ring(80, -20, 20, 18, .5f), Brass, 3);
            f.Part(
                "-72,-20! -50,-26 50,-26 72,-20! 62,-4 36,2 -36,2 -62,-4", Brass, 5, c => c.Dot(0, -21, 60, 5, Brass.Shade.Fade(.8f), 1));
            f.Part("-56,-17 -50,-26 -20,-28 30,-28 52,-25 57,-17 44,-13! 38,-4 31,-13! -20,-14 -30,-13! -36,-7 -43,-13!", Wax, 3);
            f.Hinge("body", 0, -22, () =>
            {
                f.Part(
                    "-30,-100 -44,-66 -48,-22! -24,-16 0,-14 24,-16 48,-22! 44,-66 30,-100 0,-110", Robe, 11,
                    c => c.Grain(Robe, "-24,-52 -30,-18", "-8,-48 -10,-16", "12,-48 14,-16", "28,-52 34,-20"));
                f.Part(
                    "-45,-62 0,-50 45,-62! 46,-51 0,-39 -46,-51!", Rope, 3,
                    c => c.Grain(Rope, "-34,-60 -30,-48", "-20,-56 -16,-44", "-4,-54 0,-41", "12,-55 16,-43", "28,-59 32,-47"));
                f.Hinge("knot", -16, -48, () => f.Limb("-15,-50,7 -18,-36,6 -16,-22,9", Rope, 2));
                f.Hinge("snuffer", 28, -50, () =>
                {
                    f.Limb("28,-54,4 28,-44,4", Brass, 1);
                    f.Part("17,-22! 22,-38 28,-45 34,-38 39,-22! 28,-18", Brass, 4);
                });
                f.Hinge("head", 0, -96, () => f.At(0, -109, 0, () => Head(f)));
                f.Hinge("sleeves", 0, -84, () =>
                {
                    f.Part("-34,-102 -48,-84 -44,-66 -16,-58 2,-60! 4,-78! -18,-86 -20,-100", Robe, 7);
                    f.Part(
                        "34,-102 48,-84 44,-66 18,-56 -4,-58! -8,-78! 16,-88 20,-100", Robe, 7,
                        c => c.Spot("-10,-80! 2,-78 2,-60 -6,-56!", Lining.Base));
                });
                f.Hinge("cowl", 0, -96, () => f.Part(
                    "-41,-92 -39,-105 -30,-110! -14,-96 12,-96 29,-110! 38,-105 41,-92 22,-82 0,-78! -22,-82", Robe, 5,
                    c => c.Grain(Robe, "-26,-96 -14,-88", "26,-96 14,-88")));
            });
        });
        f.Either("smoke", new(-20, -200, 30, -80), (string.Empty, () => { }), ("/last", () => Smoke(f)));
        f.Point("HUD", 0, -250);
        f.Point("HealBorn", 0, -80);
        return f;
    }

    private static void Head(Figure f)
    {
        f.Part("-30,6 -33,-26 -31,-60 -18,-70 0,-72 18,-70 31,-60 33,-26 30,6 0,12", Wax, 9);
        f.Part("-29,-57 -20,-66 0,-69 20,-66 29,-57 18,-51 0,-49 -18,-51", new(Hue.Hex("fff2b0"), Hue.Hex("ffb54a"), Hue.Hex("e0703a")), 3);
        f.Mark(c => c.Stroke("0,-58 2,-66 0,-73", Hue.Line, 4), new(-4, -76, 6, -54));
        f.Candlelight("flame", 0, -70, 1.25f, 74);

        // What is left of his hair has run a little.
        f.Part(
            "-36,-50 -30,-59! -18,-52 0,-50 18,-52 30,-59! 36,-50 37,-22 34,-10 30,-22! 28,-36 23,-40 21,-33 17,-41! 0,-44 -18,-41! "
                + "-21,-32 -25,-40! -29,-34 -31,-6 -36,-4 -38,-22",
            Honey, 4);
        f.Turn("drip", 36, -26, () => f.Part("0,-10! -5,0 -3,7 3,7 5,0", Honey, 2));
        f.Either(
            "eyes", new(-30, -38, 30, 8),
            (string.Empty, () => Face(f, 0)),
            ("/blink", () => f.Mark(c =>
            {
                c.Stroke("-23,-20 -15,-15 -7,-20", Hue.Line, 3.6f);
                c.Stroke("5,-20 13,-15 21,-20", Hue.Line, 3.6f);
                Mouth(c, 0);
            })),
            ("/hurt", () => f.Mark(c =>
            {
                c.Stroke("-23,-27 -9,-20! -23,-13", Hue.Line, 4);
                c.Stroke("21,-27 7,-20! 21,-13", Hue.Line, 4);
                Mouth(c, 3);
            })),
            ("/fierce", () => Face(f, 1)));
        f.Part("-4,-16 2,-14 4,-5 -1,2 -9,2 -12,-5", Honey, 3);
        f.Either("blaze", new(-70, -330, 70, -60), (string.Empty, () => { }), ("/near", () => Blaze(f, 1)), ("/far", () => Blaze(f, 1.7f)));
    }

    private static void Face(Figure f, int anger) => f.Mark(c =>
    {
        foreach (var (x, way) in ((float, int)[])[(-16, -1), (13, 1)])
        {
            var eye = Shape.Oval(x, -19, 10, 11);
            c.Inside(eye, () =>
            {
                c.Fill(eye, Hue.Cream);
                c.Dot(x - 1.6f, -16, 6, 7.4f, anger > 0 ? Hue.Hex("b8321e") : Hue.Hex("4a2348"));
                c.Dot(x - 3.4f, -19, 2.1f, 2.5f, SKColors.White);
                var (inner, outer) = anger > 0 ? (-18f, -28f) : (-24f, -20f);
                c.Spot(
                    $"{x + (way * 12)},-34! {x - (way * 12)},-34! {x - (way * 10)},{inner}! {x + (way * 10)},{outer}!",
                    Wax.Base.Mix(Wax.Shade, .35f));
                c.Stroke($"{x - (way * 10)},{inner} {x + (way * 10)},{outer}", Hue.Line, 3);
            });
            c.Stroke(eye, Hue.Line, 2.6f);
        }

        Mouth(c, anger * 4);
    });

    private static void Mouth(SKCanvas c, float open)
    {
        if (open > 0)
        {
            c.Dot(-3, 9, 5, open, Hue.Hex("4a1c2e"));
        }
        else
        {
            c.Stroke("-9,8 -3,10 4,7", Hue.Line, 2.6f);
        }

        c.Dot(-22, -6, 5, 3.4f, Hue.Hex("ff8a5a").Fade(.6f), 1.2f);
        c.Dot(20, -6, 5, 3.4f, Hue.Hex("ff8a5a").Fade(.6f), 1.2f);
    }

    /// <summary>A tongue of fire, straight up from the wick; he points it by bowing.</summary>
    private static void Blaze(Figure f, float size) => f.Mark(c => c.At(0, -78, size, () =>
    {
        var outer = Shape.Cut("-14,4 -30,-22 -18,-44 -24,-66! -6,-74 -4,-112 6,-140! 10,-104 18,-92 26,-76! 22,-52 32,-24 14,4");
        c.Stroke(outer, Hue.Line, 6 / size);
        c.Fill(outer, Hue.Ember);
        c.Spot("-10,0 -19,-22 -9,-46 -6,-66 4,-98! 8,-66 14,-48 21,-24 10,0", Hue.Amber, .6f);
        c.Spot("-6,-2 -10,-20 -2,-42 2,-60! 6,-42 11,-20 6,-2", Hue.Cream, 1.6f);
        c.Glow(0, -50, 90, Hue.Amber, .5f);
    }));

    private static void Smoke(Figure f) => f.Mark(c =>
    {
        using var line = Shape.Line("2,-88 -10,-106 10,-128 -8,-152 8,-176");
        c.Cord(line, Hue.Hex("d8cbe8"), 6, 12);
    });

    private static IEnumerable<Motion> Moves() =>
    [
        // He nods off in prayer, and wakes because it is getting hot.
        new Motion("Idle", 3.6f, true)
            .Turn("head", "0:0 1.3:-13 1.7:-15 1.84:6! 2.05:-1 2.4:0")
            .Move("head", null, "0:0 1.5:6 1.84:-4! 2.1:0")
            .Squash("body", "0:1 .9:.985 1.7:.97 1.86:1.03 2.1:1 2.8:.99")
            .Move("sleeves", null, "0:0 .9:2 1.8:0 2.7:2")
            .Move("drip", null, "0:0 .4:0 1.6:22 2.2:26 2.3:0! 3.6:0")
            .Grow("drip", "0:.5 .5:1.1 1.8:1 2.2:.05 2.4:.05 3.3:.5")
            .Burns(1, "flame")
            .Show("eyes", (0, ""), (1, "blink"), (1.84f, "")),
        // Tips his dish from edge to edge
        new Motion("Run", .6f, true)
            .Move("dish", "0:4 .3:-4", "0:0 .15:-18 .3:0 .45:-18")
            .Turn("dish", "0:-9 .15:0 .3:9 .45:0")
            .Turn("head", "0:8 .3:-8")
            .Squash("body", "0:.94 .15:1.05 .3:.94 .45:1.05")
            .Burns(1.2f, "flame")
            .When(.02f, "Footstep")
            .When(.32f, "Footstep"),
        // A deep bow, with everything that is on his mind.
        new Motion("Attack", 1.15f)
            .Move("dish", "0:0 .38:18 .54:-26! .8:-22 1.15:0", "0:0 .38:0 .46:-12 .54:0!")
            .Turn("dish", "0:0 .38:9 .54:-8! .66:0")
            .Squash("body", "0:1 .36:1.09 .54:.85! .66:1 1.15:1")
            .Turn("body", "0:0 .38:10 .54:-24! .8:-18 1.15:0")
            .Turn("head", "0:0 .38:20 .54:-52! .8:-46 1.15:0")
            .Move("head", "0:0 .54:-12! .8:-10 1.15:0", "0:0 .36:-5 .54:10! 1.15:0")
            .Grow("flame", "0:1 .38:1.9 .5:1.7 .54:.3! .82:.3 1.1:1")
            .Move("sleeves", null, "0:0 .38:-6 .54:5! 1.15:0")
            .Show("blaze", (0, ""), (.54f, "near"), (.62f, "far"), (.8f, ""))
            .Show("eyes", (0, ""), (.1f, "blink"), (.4f, "fierce"), (.92f, ""))
            .When(.4f, "AttackStart")
            .When(.54f, "AttackPoint"),
        new Motion("Casting", .9f, true)
            .Turn("head", "0:-6 .45:-9")
            .Move("dish", null, "0:-6 .45:-12")
            .Move("sleeves", null, "0:-3 .22:1 .45:-3 .67:1")
            .Burns(1.6f, "flame")
            .Show("eyes", (0, "blink")),
        new Motion("Hit", .55f)
            .Move("dish", "0:0 .06:18! .3:4 .55:0")
            .Turn("dish", "0:0 .07:14! .24:-8 .38:4 .55:0")
            .Turn("head", "0:0 .06:18! .26:-10 .55:0")
            .Squash("body", "0:1 .06:.88! .22:1.06 .55:1")
            .Grow("flame", "0:1 .07:.4! .3:1.3 .55:1")
            .Show("eyes", (0, "hurt"), (.44f, "")),
        // Burns down, all the way, without complaint.
        new Motion("Die", 2) { Stands = false }
            .Turn("dish", "0:0 .07:12! .24:-7 .38:3 .5:0")
            .Size("head", "0:1 .5:1 1.3:1.26", "0:1 .06:.94 .5:1 1.3:.38")
            .Size("body", "0:1 .5:1 1.3:1.14", "0:1 .5:1 1.3:.6! 1.4:.65 1.5:.62")
            .Turn("head", "0:0 .07:16! .4:0 1.3:-8")
            .Grow("flame", "0:1 .5:1.2 1.3:.7 1.44:.05")
            .Move("drip", null, "0:0 .5:0 1:24")
            .Grow("drip", "0:1 .5:1.6 1.1:.05")
            .Show("smoke", (0, ""), (1.44f, "last")).Show("eyes", (0, "hurt"), (.5f, ""), (.9f, "blink")),
        Habits.Win(60)
            .Turn("dish", "0:0 .28:-10 .45:0 .72:10 .9:0")
            .Burns(1.6f, "flame")
            .Turn("head", "0:0 .28:8 .45:-8 .72:-8 .9:8 1.1:0"),
        Habits.Appear().Grow("flame", "0:.05 .4:.05 .5:1.7 .7:1"),
        Habits.Disappear().Grow("flame", "0:1 .1:.05"),
    ];
}
