namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>All the fog of this sea comes out of one kettle. Somebody lives in it.</summary>
internal static class FogEel
{
    private static readonly Tone
        Skin = Tone.Of("6f62b8", .5f), Copper = Tone.Of("e07b3e", .6f), Fin = Tone.Of("f2776a", .5f), Cloth = Tone.Of("2f8fa4", .5f);
    private static readonly SKColor Belly = Hue.Hex("f6dfae"), Spots = Hue.Hex("ffd25e");

    /// <summary>Where fog leaves the kettle.</summary>
    private static readonly (float X, float Y, float Size)[] Puffs = [(-30, -86, 12), (46, -90, 15), (64, -122, 9)];

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("throat", 0, 3, .34f, .2f)
        .Follows("lid", 0, 4, .3f, .3f)
        .Follows("gill", 90, 3, .18f, 1)
        .Follows("knot", 190, 2.8f, .18f, .9f)
        .Follows("tail", -40, 2.6f, .16f, 1.1f)
        .Follows("bail", 110, 3, .16f, 1)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 8, -2, () =>
        {
            f.Hinge("bail", 62, -52, () => f.Limb("56,-56,8 84,-68,8 102,-50,8 96,-28,8 66,-22,8", Copper, 3));
            f.Hinge(
                "tail", -86, -74, () => f.Part("-76,-62 -92,-66 -98,-84 -90,-104 -104,-122! -80,-114 -72,-94 -78,-80 -70,-70", Skin, 4, c =>
                    c.Spot("-112,-126! -84,-130 -80,-112 -94,-106!", Fin.Base)));
            f.Part("-48,-20 -66,-34 -78,-54 -98,-66! -94,-78 -72,-80 -62,-74! -58,-62 -48,-50 -34,-42", Copper, 5);
            f.Part(Shape.Oval(7, -72, 40, 11), new(Hue.Hex("7a2f3a"), Hue.Hex("4a1c38"), Hue.Hex("241030")), 3);
            foreach (var x in (float[])[-34, 8, 48])
            {
                f.Part(Shape.Oval(x, -5, 11, 8), Copper, 3);
            }

            f.Hinge("neck", 8, -60, () =>
            {
                f.Part(
                    "24,-52 50,-58 44,-76 52,-92 42,-106 44,-124 20,-128 10,-90", Fin, 5,
                    c => c.Grain(Fin, "28,-66 46,-66", "30,-82 50,-84", "28,-100 44,-106"));
                f.Limb("8,-52,44 16,-84,42 20,-112,40 12,-132,38", Skin, 8, c =>
                {
                    c.Spot("-20,-40! -14,-80 -8,-118 -14,-150! 4,-150 6,-118 0,-80 -4,-40!", Belly, 1);
                    foreach (var y in (float[])[-74, -88, -102, -116])
                    {
                        c.Stroke($"-12,{y} 4,{y + 3}", Hue.Hex("c79a7c").Fade(.8f), 2.4f);
                    }

                    Dots(c, (26, -78, 4), (32, -98, 5), (20, -112, 3.4f));
                });
                f.Hinge("throat", 14, -126, () =>
                {
                    f.Part("16,-108 38,-106 46,-122 38,-136 47,-152 38,-168 40,-188 24,-204 0,-196 4,-130", Fin, 5, c =>
                        c.Grain(Fin, "14,-118 42,-116", "14,-134 38,-134", "12,-152 44,-154", "12,-168 38,-174", "8,-180 32,-194"));
                    f.Limb("14,-120,35 14,-140,40 4,-160,44", Skin, 8, c =>
                    {
                        c.Spot("-14,-100! -8,-136 -30,-170! 6,-170 8,-134 8,-100!", Belly, 1);
                        c.Stroke("-8,-136 8,-134", Hue.Hex("c79a7c").Fade(.8f), 2.4f);
                        c.Stroke("-8,-148 6,-147", Hue.Hex("c79a7c").Fade(.8f), 2.4f);
                        Dots(c, (26, -132, 4.6f), (20, -146, 3));
                    });
                    f.Turn("head", 0, -162, () => Head(f));

                    // Somebody at sea has taught it to dress.
                    f.Turn("knot", -6, -112, () => f.Part("-3,-6 -13,5 -15,17! -6,11 0,20! 6,8 5,-4", Cloth, 3));
                    f.Part("-11,-117 -5,-125 15,-120 36,-126 39,-115 16,-107 -6,-109", Cloth, 4, c =>
                    {
                        foreach (var (x, y) in ((float, float)[])[(0, -116), (11, -113), (22, -115), (32, -119)])
                        {
                            c.Dot(x, y, 2, Hue.Cream);
                        }
                    });
                });
            });
            for (var i = 0; i < Puffs.Length; i++)
            {
                var (x, y, size) = Puffs[i];
                f.Turn($"puff_{i}", x, y, () => f.Part(Harbour.Puff(0, 0, size), Harbour.Fog, 4));
            }

            f.Part("-42,-8 -58,-24 -58,-46 -44,-62 -34,-74! -14,-65 8,-62 32,-65 48,-74! 60,-62 74,-46 74,-24 58,-8 8,-3", Copper, 12, c =>
            {
                c.Stroke("-40,-66 -14,-56 8,-53 32,-56 56,-66", Copper.Shade, 3.4f);
                c.Stroke("-58,-26 -20,-15 8,-13 40,-15 76,-26", Copper.Shade.Fade(.7f), 3);
                c.Spot("18,-46! 42,-48! 43,-26! 20,-24!", Copper.Base.Mix(Copper.Light, .55f));
                c.Stitch("19,-45 41,-47 42,-27 21,-25 19,-45", .9f, 2);
                c.Dot(-36, -42, 6, 11, Hue.Hex("fff0cc").Fade(.75f), 1.6f);
            });
        });
        f.Point("HUD", 0, -228);
        f.Point("HealBorn", 8, -90);
        return f;
    }

    private static void Dots(SKCanvas c, params ReadOnlySpan<(float X, float Y, float R)> dots)
    {
        foreach (var (x, y, r) in dots)
        {
            c.Dot(x, y, r, r * 1.1f, Spots);
        }
    }

    /// <summary>It has been about to say something for years.</summary>
    private static void Head(Figure f)
    {
        f.Turn("jaw", -2, 6, () => f.Part("20,-2 -10,4 -40,4 -58,0! -60,12 -44,22 -10,24 18,18", Skin, 5, c =>
        {
            c.Spot("-70,10! -30,13 10,14 30,26! -70,40!", Belly, 1);
            c.Spot("-62,-4! -40,5 -10,6 6,0! 6,-10! -62,-10!", Hue.Hex("8a3358"));
        }));
        f.Turn("jaw", -2, 6, () => f.Part("-50,3 -44,-9! -38,4", Harbour.Canvas, 1));
        f.Part("-64,6 -68,-10 -58,-26 -36,-38 -8,-44 18,-36 28,-14 24,10 8,16! -8,9 -34,11 -54,13", Skin, 8, c =>
        {
            Dots(c, (12, -28, 4.4f), (1, -37, 2.6f));
            c.Dot(-57, -9, 2, 2.6f, Hue.Line);
            c.Dot(-3, 1, 6.4f, 3.8f, Hue.Hex("ff7f8a").Fade(.7f), 1);
        });
        f.Turn("gill", 12, 0, () => f.Part(
            "-4,-8 12,-20 30,-20! 25,-9 33,-1! 25,5 28,16! 10,14 -4,8", Fin, 4,
            c => c.Grain(Fin, "2,-4 24,-14", "3,0 26,-1", "2,4 22,10")));
        f.Either(
            "eyes", new(-60, -48, 20, 10),
            (string.Empty, () => Look(.26f, -3)),
            ("/blink", () => f.Mark(c =>
            {
                c.Closed(-42, -16, 10, Skin.Base);
                c.Closed(-15, -18, 12, Skin.Base);
            })),
            ("/hurt", () => f.Mark(c => c.Ouch((-42, -16, 9), (-15, -18, 10)))),
            ("/fierce", () => Look(.34f, 5)));

        // Its lid has come along.
        f.Turn("lid", 2, -38, 12, () =>
        {
            f.Part("-38,6 -32,-4 -16,-14 2,-17 20,-14 34,-4 40,6! 2,12", Copper, 5, c => c.Stroke("-40,2 2,7 42,2", Copper.Shade, 3));
            f.Part(Shape.Oval(2, -23, 8, 7), Copper, 3);
        });

        void Look(float shut, float tilt) => f.Mark(c =>
        {
            c.Eye((-42, -16, 10, 12), Hue.Hex("ffb547"), Skin.Base, shut, tilt);
            c.Eye((-15, -18, 12, 14), Hue.Hex("ffb547"), Skin.Base, shut, -tilt);
        });
    }

    /// <summary>Fog comes out in puffs, one after the other.</summary>
    private static Motion Steam(this Motion motion, float power = 1)
    {
        var length = motion.Length;
        for (var i = 0; i < Puffs.Length; i++)
        {
            var side = Puffs[i].X < 0 ? -1 : 1;
            var late = i * length / 3;
            string Keys(params ReadOnlySpan<(float Share, float Value)> keys)
            {
                var all = new List<(float Time, float Value)>();
                foreach (var (share, value) in keys)
                {
                    all.Add((((share * length) + late) % length, value));
                }

                return string.Join(
                    ' ', all.OrderBy(key => key.Time).Select(key => FormattableString.Invariant($"{key.Time:0.000}:{key.Value:0.00}")));
            }

            motion.Grow($"puff_{i}", Keys((0, .05f), (.25f, power), (.6f, power * .9f), (.94f, .05f)))
                .Move($"puff_{i}", Keys((0, -side * 8), (.94f, side * 16)), Keys((0, 22), (.94f, -44 * power)));
        }

        return motion;
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Sways to a music that only the kettle hums.
        new Motion("Idle", 2.6f, true)
            .Turn("neck", "0:-7 1.3:8")
            .Turn("head", "0:6 1.3:-8")
            .Squash("neck", "0:1 .65:1.04 1.3:1 1.95:1.04")
            .Turn("jaw", "0:0 1.5:0 1.7:-7 1.9:0 2.1:-5 2.3:0")
            .Turn("body", "0:0 1:0 1.1:1.4 1.2:-1.4 1.3:1.4 1.4:0")
            .Turn("tail", "0:-10 .65:14 1.3:-10 1.95:14")
            .Steam()
            .Show("eyes", (0, ""), (.5f, "blink"), (.64f, "")),
        // The kettle hops; who lives in it holds on.
        new Motion("Run", .6f, true)
            .Move("body", null, "0:0 .08:3 .3:-30 .52:0!")
            .Turn("body", "0:-4 .16:8 .4:-12 .52:-4!")
            .Squash("body", "0:.9 .14:1.08 .4:1.02 .52:.88!")
            .Turn("neck", "0:-12 .3:6")
            .Steam()
            .When(.53f, "Footstep"),
        // Down to the eyes, a rattle, and out.
        new Motion("Attack", 1.15f)
            .Size("neck", "0:1 .24:1.1 .5:1.1 .62:.86! .74:.92 1.15:1", "0:1 .24:.3 .5:.3 .62:1.5! .74:1.36 1.15:1")
            .Size("head", null, "0:1 .24:2.9 .5:2.9 .57:.9 .62:.72! .74:.78 1.15:1")
            .Move("neck", null, "0:0 .24:26 .5:28 .6:0")
            .Turn("neck", "0:0 .24:4 .5:4 .62:-46! .76:-38 1.15:0")
            .Turn("head", "0:0 .5:0 .62:22! .76:16 1.15:0")
            .Turn("jaw", "0:0 .52:0 .62:-34! .74:-4! 1.15:0")
            .Turn("body", "0:0 .26:0 .3:5 .34:-5 .38:6 .42:-6 .46:7 .5:4 .62:-9! .8:-5 1.15:0")
            .Move("body", "0:0 .5:12 .62:-24! .8:-18 1.15:0")
            .Squash("body", "0:1 .24:.9 .5:.94 .6:1.08! .8:.98 1.15:1")
            .Steam(1.7f)
            .Show("eyes", (0, ""), (.12f, "blink"), (.3f, "fierce"), (.86f, ""))
            .When(.48f, "AttackStart")
            .When(.62f, "AttackPoint"),
        new Motion("Casting", .8f, true)
            .Squash("neck", "0:1.12 .4:1.18")
            .Turn("neck", "0:4 .4:-4")
            .Turn("head", "0:16 .4:20")
            .Turn("jaw", "0:-16 .2:-22 .4:-16 .6:-22")
            .Turn("body", "0:-1.4 .1:1.4 .2:-1.4 .3:1.4 .4:-1.4 .5:1.4 .6:-1.4 .7:1.4")
            .Steam(1.8f)
            .Show("eyes", (0, "blink")),
        new Motion("Hit", .5f)
            .Turn("body", "0:0 .06:11! .22:-6 .36:3 .5:0")
            .Move("body", "0:0 .06:16! .3:4 .5:0")
            .Turn("neck", "0:0 .06:18! .28:-8 .5:0")
            .Turn("head", "0:0 .06:14! .28:-6 .5:0")
            .Squash("neck", "0:1 .06:.82! .24:1.08 .5:1")
            .Steam()
            .Show("eyes", (0, "hurt"), (.4f, "")),
        // Slides back in, pulls the lid over itself, and the kettle goes off the boil.
        new Motion("Die", 1.6f)
            .Turn("body", "0:0 .08:14! .3:-9 .5:7 .7:-4 .9:0")
            .Turn("neck", "0:0 .08:20! .4:-14 .8:6 1.1:2")
            .Size("neck", null, "0:1 .5:1 1:.3! 1.1:.36 1.24:.3")
            .Move("neck", null, "0:0 .5:0 1:50")
            .Size("head", "0:1 .6:1 1:.8", "0:1 .5:1 1:2.9")
            .Size("lid", "0:1 .6:1 1:1.3")
            .Turn("lid", "0:0 .6:-8 1:-12")
            .Grow("puff_0", "0:1 .6:1.4 1.3:.05")
            .Grow("puff_1", "0:1 .7:1.5 1.4:.05")
            .Grow("puff_2", "0:1 .8:1.3 1.5:.05")
            .Move("puff_0", null, "0:0 1.3:-60")
            .Move("puff_1", null, "0:0 1.4:-70")
            .Move("puff_2", null, "0:0 1.5:-60")
            .Turn("tail", "0:0 .1:30! 1:-50")
            .Show("eyes", (0, "hurt"), (.6f, "blink")),
        // It whistles.
        new Motion("Win", 1.4f)
            .Squash("neck", "0:1 .16:.8 .34:1.2 .6:1.12 1:1.16 1.4:1")
            .Turn("neck", "0:0 .34:-10 .6:10 .85:-10 1.1:8 1.4:0")
            .Turn("head", "0:0 .34:14 1.1:14 1.4:0")
            .Turn("jaw", "0:0 .34:-20 1.1:-20 1.3:0")
            .Move("body", null, "0:0 .2:0 .34:-22 .46:0! .7:0 .84:-22 .96:0!")
            .Move("lid", null, "0:0 .34:-20 .5:0! .84:-20 1:0!")
            .Steam(1.7f)
            .Show("eyes", (0, ""), (.3f, "blink"), (1.2f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
