namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>It carried so many home that it learned the way by itself. There is always room for one more.</summary>
internal static class BoneCart
{
    private static readonly Tone
        Bone = Resting.Bone, Cloth = Tone.Of("c93f4c"), Wood = Tone.Of("9a6448"), Horn = Tone.Of("d58a48"), Hair = Tone.Of("d9773a"),
        Ghost = Tone.Of("c4f7e6", .7f, .7f), Brass = Creature.Brass;

    /// <summary>Who rides along: where each sits, and how large it is.</summary>
    private static readonly (float X, float Y, float Size)[] Riders = [(-46, -94, 1), (18, -90, 1.16f), (78, -92, .9f)];

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("fringe", 180, 2.6f, .2f, .5f)
        .Follows("ring", 180, 2.2f, .14f, .7f)
        .Follows("bell", 180, 1.9f, .14f, .7f)
        .Follows("lantern", 180, 1.5f, .12f, .8f)
        .Does(Moves().Clearing("dust"));

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("cart", 78, 0, () =>
        {
            Wheel("far_F", -36, -40, 32, true);
            Wheel("far_R", 98, -46, 38, true);
            f.Hinge("body", 16, -54, () =>
            {
                f.Part("-84,-70! -92,-120 -78,-172 -20,-200 50,-202 104,-182 126,-130 118,-70! 16,-64", Resting.Hollow, 9);
                for (var i = 0; i < Riders.Length; i++)
                {
                    Rider(f, i);
                }

                f.Hinge("hood", 16, -150, () =>
                {
                    f.Part(
                        "-94,-146 -84,-176 -24,-206 50,-209 108,-188 128,-146! 118,-136 106,-144! 96,-128 82,-143! 68,-128 54,-144! "
                            + "38,-130 22,-146! 6,-130 -10,-146! -26,-130 -42,-145! -56,-128 -70,-143! -84,-134",
                        Cloth, 9, c =>
                        {
                            c.Stroke("-90,-150 -70,-152 -42,-154 22,-155 82,-152 126,-150", Hue.Sap.Fade(.9f), 3.6f);
                            c.Spot("28,-196! 50,-198! 52,-174! 30,-172!", Hue.Hex("3f8f92"));
                            c.Stitch("26,-198! 52,-200! 54,-172! 28,-170! 26,-198!", 1, 2.2f);
                        });
                    foreach (var x in (float[])[-82, -40, 16, 72, 114])
                    {
                        var lean = (x - 16) * .16f;
                        f.Limb($"{x},-70,9 {x + (lean * .5f)},-128,10 {x - lean},-186,9 {x - (lean * 2.4f)},-208,8", Bone, 3);
                    }

                    foreach (var (x, y, turn) in ((float, float, float)[])
                        [
                            (-70, -190, -32), (-44, -204, -20), (-14, -212, -8), (18, -214, 0), (50, -211, 8),
                            (80, -202, 20), (104, -187, 34),
                        ])
                    {
                        f.At(x, y, turn, () => f.Part("-16,7 -18,-3 -8,-7 -5,-20! 6,-19! 8,-7 18,-3 16,7 0,10", Bone, 3));
                    }
                });
                f.Turn("lantern", 140, -134, () => OldHeartwood.Lantern(f, 1.05f));
                f.Limb("114,-150,9 130,-148,7 142,-132,5", Bone, 2);
                f.Part("-104,-84! 16,-78 132,-84! 126,-50 16,-42 -94,-50!", Wood, 8, c =>
                {
                    c.Grain(Wood, "-96,-68 16,-62 128,-68", "-70,-76 -40,-74", "40,-52 80,-54");
                    c.Spot("8,-68! 14,-75 20,-69! 26,-75 32,-68! 20,-52!", Cloth.Base);
                });
                f.Part("-112,-92! 16,-86 140,-92! 141,-80 16,-74 -113,-80!", Bone, 4);
                f.Limb(
                    "-92,-84,24 -112,-100,24 -118,-122,22", Bone, 5,
                    c => c.Grain(Bone, "-108,-80 -94,-98", "-122,-94 -102,-106", "-132,-112 -106,-116"));
                f.Hinge("bell", -112, -92, () =>
                {
                    f.Part(
                        "-128,-60! -124,-82 -112,-92 -100,-82 -96,-60! -112,-55", Brass, 5,
                        c => c.Stroke("-126,-66 -112,-62 -98,-66", Brass.Shade, 2.4f));
                    f.Part(Shape.Oval(-112, -54, 6, 6), Brass, 2);
                });
                f.Turn("head", -118, -126, () => Head(f));
            });
            Wheel("wheel_F", -58, -38, 38, false);
            Wheel("wheel_R", 76, -45, 45, false);
        });
        f.Hinge("ground", -200, 0, () => f.Either(
            "dust", new(-330, -110, -60, 14), (string.Empty, () => { }), ("/near", () => Dust(f, 1)), ("/far", () => Dust(f, 1.5f))));
        f.Point("HUD", 0, -285);
        f.Point("HealBorn", 0, -110);
        return f;

        void Wheel(string joint, float x, float y, float r, bool isFar) => f.Turn(joint, x, y, () =>
        {
            var (rim, spoke) = isFar ? (Wood.Dim(.45f), Bone.Dim(.5f)) : (Wood, Bone);
            for (var i = 0; i < 3; i++)
            {
                f.At(
                    0, 0, (i * 60) + 12,
                    () => f.Part($"-4,{-r * .86f}! -4.5,0 -4,{r * .86f}! 4,{r * .86f}! 4.5,0 4,{-r * .86f}!", spoke, 2));
            }

            f.Part(Shape.Ring(0, 0, r, r, .76f), rim, 3, c =>
            {
                for (var i = 0; i < 6; i++)
                {
                    var (sin, cos) = MathF.SinCos(((i * 60) + 42) * MathF.PI / 180);
                    c.Dot(cos * r * .88f, sin * r * .88f, 2.4f, Brass.Light);
                }
            });
            f.Part(Shape.Oval(0, 0, r * .25f, r * .25f), isFar ? rim : Brass, 3);
        });
    }

    private static void Rider(Figure f, int i)
    {
        var (x, y, size) = Riders[i];
        f.Turn($"rider_{i}", x, y, () => f.At(0, 0, 0, () =>
        {
            f.Part("-23,26 -25,-8 -14,-30 4,-34 20,-24 25,-4 23,26 0,32", Ghost, 7, c =>
            {
                c.Dot(-15, 3, 4.6f, 3, Hue.Hex("ff9aa8").Fade(.6f), 1);
                c.Dot(14, 3, 4.6f, 3, Hue.Hex("ff9aa8").Fade(.6f), 1);
            });
            f.Mark(c =>
            {
                if (i == 1)
                {
                    // Has been asleep since the bridge
                    c.Stroke("-13,-7 -8,-3 -3,-7", Hue.Line, 3);
                    c.Stroke("5,-7 10,-3 15,-7", Hue.Line, 3);
                    c.Dot(1, 6, 3.4f, 2.8f, Hue.Line);
                }
                else
                {
                    c.Dot(-9, -7, 3.8f, 5.4f, Hue.Line);
                    c.Dot(8, -7, 3.8f, 5.4f, Hue.Line);
                    c.Dot(-10.4f, -9.4f, 1.5f, 1.8f, SKColors.White);
                    c.Dot(6.6f, -9.4f, 1.5f, 1.8f, SKColors.White);
                    c.Stroke("-5,5 0,8 5,5", Hue.Line, 2.6f);
                }
            }, new(-24, -30, 24, 20));
            f.Shine(0, -4, 44, Hue.Hex("8ff5cf"), .22f);
        }, size, size));
    }

    private static void Head(Figure f) => f.At(0, 0, 0, () =>
    {
        foreach (var way in (float[])[1, -1])
        {
            f.At(-14, -40, 0, () => f.Limb("18,2,21 48,-2,20 72,-26,16 74,-58,10 62,-84,3", Horn, 5, c =>
                c.Grain(Horn, "44,-12 46,8", "56,-20 66,-4", "62,-34 80,-24", "64,-50 82,-46")), way, 1);
            f.At(-14, -24, 0, () =>
                f.Part("22,-4 38,-12 58,-8 70,6! 52,12 28,10", Hair, 3, c => c.Spot("32,-2 46,-5 60,4 44,6", Hue.Hex("f7a08a"))), way, 1);
        }

        f.Part("-50,-30 -48,-56 -14,-68 20,-56 22,-30 12,-4 10,24 0,44 -28,44 -38,24 -40,-4", Bone, 10, c =>
        {
            c.Stroke("-14,-20 -13,6 -16,18", Bone.Shade.Fade(.7f), 2.4f);
            c.Dot(-25, 27, 4.4f, 6, Resting.Hollow.Base);
            c.Dot(-5, 27, 4.4f, 6, Resting.Hollow.Base);
            c.Stroke("-22,40 -14,42 -6,40", Bone.Shade, 2.4f);
        });
        f.Mark(c =>
        {
            c.Dot(-32, -22, 11, 13, Resting.Hollow.Base);
            c.Dot(3, -22, 12, 14, Resting.Hollow.Base);
        });
        f.Lamps(Hue.Sap, (-32, -20, 6, 8.4f), (2, -20, 6.8f, 9.4f));
        f.Turn("ring", -15, 34, () => f.Part(Shape.Ring(0, 10, 12, 12, .58f), Brass, 2));
        f.Turn("fringe", -14, -56, () => f.Part(
            "-34,4 -30,-14 -2,-22 28,-12 36,6! 26,8 24,24! 14,14 8,34! 0,16 -8,30! -14,14 -24,22! -26,8", Hair, 5,
            c => c.Grain(Hair, "-4,-16 -16,12", "2,-16 4,18", "10,-14 20,8")));
        f.At(34, -66, 28, () => f.Part(
            "-9,6 -11,-10! -4,-5 0,-14! 4,-5 11,-10! 9,6 0,10", Tone.Of("fff2e2", .6f, .8f), 3,
            c => c.Dot(0, 6, 5, 4, Hue.Hex("f2a8a8"), 1)));
    }, 1.08f, 1.08f);

    private static void Dust(Figure f, float size) => f.Mark(c =>
    {
        for (var i = 0; i < 7; i++)
        {
            var x = -200 + ((i - 3) * 27 * size);
            var r = (i % 2 == 0 ? 17 : 12) / size;
            c.Dot(x, -8 - (i % 3 * 9 * size), r + 3.4f, Hue.Line);
            c.Dot(x, -8 - (i % 3 * 9 * size), r, i % 2 == 0 ? Hue.Hex("d8c8ec") : Hue.Hex("b4a2d4"));
        }
    });

    /// <summary>All wheels turn by so many degrees, the small ones faster.</summary>
    private static Motion Rolls(this Motion motion, string keys)
    {
        foreach (var wheel in (string[])["far_F", "far_R", "wheel_F", "wheel_R"])
        {
            motion.Turn(wheel, keys);
        }

        return motion;
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Rocks its riders to sleep; one of them would rather look out.
        new Motion("Idle", 3.4f, true)
            .Move("cart", "0:-5 1.7:5")
            .Rolls("0:-7 1.7:7")
            .Move("body", null, "0:0 .85:4 1.7:0 2.55:4")
            .Turn("body", "0:-1 1.7:1.4")
            .Turn("head", "0:0 .8:-5 1.5:3 1.62:8 1.74:2 1.9:7 2.1:0")
            .Size("hood", "0:1 .85:1.012 1.7:1 2.55:1.012", "0:1 .85:1.02 1.7:1 2.55:1.02")
            .Move("rider_0", null, "0:0 .5:0 .8:-20 1.8:-20 2.1:0")
            .Turn("rider_0", "0:0 .9:-8 1.3:8 1.7:-6 2.1:0")
            .Move("rider_1", null, "0:0 1.7:5")
            .Move("rider_2", null, "0:4 2:4 2.3:-14 3:-14 3.3:4")
            .Turn("rider_2", "0:0 2.4:10 2.9:-6")
            .Show("eyes", (0, ""), (1.5f, "blink"), (1.66f, "")),
        new Motion("Run", .5f, true)
            .Rolls("0:0 .08:-9 .16:-18 .24:-28 .32:-38 .4:-48 .47:-56")
            .Move("body", null, "0:3 .12:-8 .25:3 .37:-8")
            .Turn("body", "0:-3 .25:3")
            .Turn("head", "0:-10 .12:0 .25:-10 .37:0")
            .Move("rider_0", null, "0:0 .16:-16 .34:0")
            .Move("rider_1", null, "0:-12 .16:0 .34:-12")
            .Move("rider_2", null, "0:0 .2:-14 .4:0")
            .When(.05f, "Footstep")
            .When(.3f, "Footstep"),
        // Rears like a bull that has forgotten it is a cart.
        new Motion("Attack", 1.3f)
            .Move("cart", "0:0 .2:16 .42:34 .5:30 .66:-106! .86:-98 1.3:0", "0:0 .5:0 .58:-10 .66:0!")
            .Turn("cart", "0:0 .16:-3 .42:19 .5:21 .62:-3! .74:2 .86:0")
            .Rolls("0:0 .42:70 .5:60 .66:-210! .86:-190 1.3:0")
            .Turn("head", "0:0 .42:12 .54:-32 .66:20! .84:12 1.3:0")
            .Move("head", "0:0 .42:8 .66:-18! .84:-10 1.3:0", "0:0 .54:10 .66:-8! 1.3:0")
            .Squash("body", "0:1 .16:.94 .42:1.04 .66:.92! .78:1.03 1:1")
            .Move("rider_0", "0:0 .42:10 .66:-8", "0:0 .42:14 .66:10 .8:-34 .98:0!")
            .Move("rider_1", null, "0:0 .42:18 .68:10 .84:-26 1.02:0!")
            .Move("rider_2", null, "0:0 .42:20 .7:10 .88:-30 1.06:0!")
            .Show("dust", (0, ""), (.66f, "near"), (.74f, "far"), (.88f, ""))
            .Show("eyes", (0, "fierce"), (1, ""))
            .When(.48f, "AttackStart")
            .When(.66f, "AttackPoint"),
        new Motion("Casting", .9f, true)
            .Turn("head", "0:12 .45:16")
            .Move("body", null, "0:-4 .22:2 .45:-4 .67:2")
            .Move("rider_0", null, "0:-24 .45:-12")
            .Move("rider_1", null, "0:-10 .45:-22")
            .Move("rider_2", null, "0:-22 .45:-12")
            .Turn("rider_0", "0:-8 .45:8")
            .Turn("rider_2", "0:8 .45:-8")
            .Show("eyes", (0, "blink")),
        new Motion("Hit", .55f)
            .Move("cart", "0:0 .06:18! .3:4 .55:0")
            .Rolls("0:0 .06:24! .55:0")
            .Turn("cart", "0:0 .06:5! .22:-1 .55:0")
            .Turn("head", "0:0 .06:18! .28:-7 .55:0")
            .Move("rider_0", null, "0:0 .08:20 .4:20 .55:0")
            .Move("rider_1", null, "0:0 .1:22 .44:22 .55:0")
            .Move("rider_2", null, "0:0 .12:20 .42:20 .55:0")
            .Show("eyes", (0, "hurt"), (.44f, "")),
        // A wheel rolls off, the cart lies down, and everyone gets out: they have arrived.
        new Motion("Die", 2.3f) { Stands = false }
            .Move("cart", "0:0 .06:14! .4:4")
            .Turn("cart", "0:0 .06:5! .4:0")
            .Move("wheel_F", "0:0 .2:0 .5:-30 1.1:-104 1.5:-120", "0:0 1.1:0 1.36:20! 1.5:24")
            .Turn("wheel_F", "0:0 .2:0 1.1:-150 1.5:-170")
            .Size("wheel_F", null, "0:1 1.05:1 1.36:.3! 1.44:.38 1.5:.34")
            .Turn("body", "0:0 .3:0 .62:-9! .72:-6 .84:-8")
            .Move("body", null, "0:0 .3:0 .62:15! .72:11 .84:14")
            .Turn("head", "0:0 .06:16! .3:0 .66:-8! .8:0 1.6:-14")
            .Move("head", null, "0:0 .6:0 1.6:14")
            .Size("hood", null, "0:1 .6:1 .7:.94! .8:1 1.5:.93")
            .Move("rider_0", "0:0 .9:0 1.5:-24 2.2:6", "0:0 .7:8 .9:0 2.2:-230")
            .Move("rider_1", "0:0 1:0 1.6:14 2.25:-10", "0:0 1:0 2.25:-240")
            .Move("rider_2", "0:0 1.1:0 1.7:30 2.3:10", "0:0 1.1:0 2.3:-220")
            .Grow("rider_0", "0:1 1.5:1 2.15:.05")
            .Grow("rider_1", "0:1 1.6:1 2.2:.05")
            .Grow("rider_2", "0:1 1.7:1 2.25:.05")
            .Show("eyes", (0, "hurt"), (.7f, ""), (1.6f, "blink")),
        new Motion("Win", 1.4f)
            .Turn("cart", "0:0 .12:-2 .34:11 .5:0! .66:0 .86:9 1.04:0! 1.4:0")
            .Squash("body", "0:1 .12:.93 .3:1.04 .52:.92! .64:1.02 .84:1.04 1.06:.93! 1.2:1")
            .Turn("head", "0:0 .34:14 .5:-6 .86:12 1.06:-5 1.4:0")
            .Move("rider_0", null, "0:0 .3:-30 .54:0! .84:-32 1.08:0!")
            .Move("rider_1", null, "0:0 .4:-24 .62:0! .94:-24 1.16:0!")
            .Move("rider_2", null, "0:0 .34:-28 .58:0! .88:-28 1.1:0!")
            .Show("eyes", (0, ""), (.3f, "blink"), (1.1f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
