namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>It brings the sleet wherever it goes, and cannot stand it.</summary>
internal static class SleetOwl
{
    private static readonly Tone
        Down = Tone.Of("fdf0dc", .6f, .75f), Fleck = Tone.Of("7d5a86"), Oil = Tone.Of("ffc531", .6f), Lining = Tone.Of("d07f2c"),
        Boot = Tone.Of("e2503f"), Beak = Tone.Of("5b3a5c");

    /// <summary>What has frozen to the brim: where, and how long.</summary>
    private static readonly (float X, float Y, float Long)[] Brim = [(-62, -29, 32), (-45, -32, 17), (40, -33, 15), (60, -28, 36)];

    public static Rig Create(string name)
    {
        var rig = new Rig(Draw(name))
            .Follows("boot_L", 184, 2.2f, .16f, .8f)
            .Follows("boot_R", 176, 2, .16f, .8f)
            .Follows("hat", 0, 4, .26f, .2f)
            .Follows("coat", 180, 2, .24f, .3f);
        return rig.Does(Moves().Clearing("sleet"));
    }

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 0, -110, () =>
        {
            Wing("R", 1);
            Wing("L", -1);
            f.Hinge("coat", 0, -112, () =>
            {
                Foot("R", 17);
                Foot("L", -17);
                f.Part(
                    "-30,-120 -46,-88 -58,-50! -40,-50 -30,-42 -14,-48 0,-40 14,-48 30,-42 40,-50 58,-50! 46,-88 30,-120 0,-126",
                    Oil, 10, c =>
                    {
                        c.Stroke("0,-124 -2,-84 0,-40", Lining.Base, 3);
                        c.Grain(Lining, "-30,-104 -38,-60", "30,-104 38,-60");
                        foreach (var y in (float[])[-100, -80, -60])
                        {
                            c.Stroke($"-9,{y} 10,{y}", Lining.Shade, 3);
                            c.Dot(-9, y, 4.4f, Beak.Base);
                            c.Dot(10, y, 4.4f, Beak.Base);
                        }
                    });
            });
            f.Turn("head", 0, -116, () => Head(f));
        });
        f.Hinge("air", 0, -120, () => f.Either(
            "sleet", new(-420, -300, 200, 60), (string.Empty, () => { }), ("/near", () => Sleet(f, 0)), ("/far", () => Sleet(f, 1))));
        f.Point("HUD", 0, -245);
        f.Point("HealBorn", 0, -90);
        return f;

        void Foot(string side, float x) => f.Hinge("boot_" + side, x, -52, () => f.Part(
            $"{x - 10},-56! {x - 10},-30 {x - 22},-24 {x - 24},-13! {x + 10},-13! {x + 11},-56!", Boot, 4,
            c => c.Stroke($"{x - 30},-17 {x + 14},-17", Boot.Shade, 4)));

        void Wing(string side, float way) => f.Hinge("wing_" + side, way * 30, -112, () => f.At(way * -7, 27, 0, () =>
        {
            f.Part(
                "26,-126 50,-150 84,-164 116,-158 136,-138! 122,-134 130,-116! 112,-117 114,-99! 96,-104 92,-87! 76,-96 66,-82! "
                    + "50,-92 28,-96",
                Down, 8, c =>
                {
                    foreach (var (x, y) in ((float, float)[])
                        [(108, -146), (92, -134), (74, -124), (112, -126), (94, -114), (76, -106), (58, -110)])
                    {
                        c.Spot($"{x - 6},{y - 5} {x + 4},{y - 3} {x + 7},{y + 6} {x - 2},{y + 3}", Fleck.Base);
                    }
                });
            // The sleeves came with the coat.
            f.Part(
                "20,-124 40,-146 62,-152! 68,-132 66,-112 58,-94! 38,-94 22,-98", Oil, 6,
                c => c.Stroke("62,-156 69,-128 58,-88", Lining.Base, 6));
            f.Icicle(112, -100, 4, 18, 6);
            f.Icicle(91, -89, 4.4f, 24, 4);
        }, way * 1.24f, 1.24f));
    }

    private static void Head(Figure f)
    {
        f.Part("-34,10! -40,-2 0,-12 40,-2 34,10! 0,18", Oil, 5);
        f.Part("-44,-16 -50,-40 -34,-62 0,-70 34,-62 50,-40 44,-16 22,2 0,6 -22,2", Down, 9, c =>
        {
            foreach (var way in (float[])[-1, 1])
            {
                c.Dot(way * 19, -24, 23, 24, Fleck.Base.Fade(.3f), 2);
                c.Dot(way * 19, -25, 20, 21, Down.Light);
                c.Stroke($"{way * 44},-10 {way * 38},-4", Fleck.Base, 3);
                c.Stroke($"{way * 34},0 {way * 28},5", Fleck.Base, 3);
            }
        });
        f.Gaze(Down with { Base = Hue.Hex("d7b8d0") }, Hue.Amber, .4f, -.2f, (-19, -25, 15.5f, 16.5f), (19, -25, 15.5f, 16.5f));
        f.Part("-8,-18 0,-23 8,-18 5,-7 -1,4! -6,-7", Beak, 3, c => c.Dot(-3, -15, 2, 3, SKColors.White.Fade(.6f)));
        f.Turn("hat", 0, -44, () =>
        {
            for (var i = 0; i < Brim.Length; i++)
            {
                var (x, y, size) = Brim[i];
                f.Turn($"ice_{i}", x, y + 38, () => f.Icicle(0, 0, 4.4f, size));
            }

            f.Turn("drip", 60, 46, () => f.Part("0,-8! -5,2 0,8 5,2", Winter.Ice, 2));
            f.Part(
                "-76,12! -64,-2 -40,-12 0,-17 40,-12 66,-2 82,14! 60,6 30,-1 0,-3 -30,-1 -58,5", Oil, 6,
                c => c.Stroke("-70,5 -40,-6 0,-10 40,-6 74,7", Lining.Base.Fade(.8f), 2.4f));
            f.Part("-42,-7! -40,-34 -24,-52 2,-57 28,-50 42,-32 44,-7! 0,-14", Oil, 8, c =>
            {
                c.Stroke("-16,-54 -22,-30 -20,-8", Lining.Base.Fade(.8f), 2.6f);
                c.Stroke("18,-54 24,-30 22,-8", Lining.Base.Fade(.8f), 2.6f);
                c.Spot("-32,-26 -26,-42 -14,-48 -12,-42 -22,-36 -26,-24", SKColors.White.Fade(.7f));
            });
        });
    }

    private static void Sleet(Figure f, int far) => f.Mark(c =>
    {
        for (var i = 0; i < 13; i++)
        {
            // All around at first, then where the wind goes
            float turn = i * 27.7f, size = 9 + (8 * Noise.Hash(i, 1, 3)), reach = 84 + (26 * Noise.Hash(i, 2, 3));
            if (far == 0)
            {
                c.Shard(
                    -reach * MathF.Cos(turn * MathF.PI / 180), -128 - (reach * .8f * MathF.Sin(turn * MathF.PI / 180)), size, .3f, turn);
            }
            else
            {
                c.Shard(-110 - (260 * Noise.Hash(i, 4, 3)), -40 - (130 * Noise.Hash(i, 5, 3)), size * 1.3f, .3f, -24);
            }
        }
    });

    /// <summary>The longest icicle loses a drop, again and again.</summary>
    private static Motion Drips(this Motion motion, float length)
    {
        FormattableString
            ways = $"0:0 {length * .5f}:0 {length * .8f}:120! {length * .82f}:0",
            sizes = $"0:.1 {length * .5f}:1 {length * .76f}:1 {length * .8f}:.1";
        return motion.Move("drip", null, FormattableString.Invariant(ways)).Grow("drip", FormattableString.Invariant(sizes));
    }

    private static Motion Beats(this Motion motion, string left, string sizes) => motion.Turn("wing_L", left)
        .Turn("wing_R", string.Join(' ', left.Split(' ').Select(Mirror)))
        .Size("wing_L", sizes)
        .Size("wing_R", sizes);

    private static string Mirror(string key) => key.Contains(":-", StringComparison.Ordinal)
        ? key.Replace(":-", ":", StringComparison.Ordinal)
        : key.Replace(":", ":-", StringComparison.Ordinal);

    private static IEnumerable<Motion> Moves() =>
    [
        // Two heavy beats, a sigh, and one look up: still sleet.
        new Motion("Idle", 2.6f, true)
            .Move("body", null, "0:-4 .3:-26 .65:-12 .95:-32 1.6:-20 2.2:-3")
            .Beats("0:26 .3:-22 .65:24 .95:-24 1.5:-8 2.2:22", "0:1 .15:.86 .3:1 .5:.86 .65:1 .8:.86 .95:1 2.2:1")
            .Turn("head", "0:0 1.1:0 1.4:-9 1.9:-9 2.2:5 2.6:0")
            .Move("head", null, "0:3 .3:-2 .65:3 .95:-3 1.5:-2 2.2:4")
            .Turn("body", "0:-2 1.3:2")
            .Drips(2.6f).Show("eyes", (0, ""), (2, "blink"), (2.3f, "")),
        new Motion("Run", .5f, true)
            .Turn("body", "0:-20 .25:-15")
            .Move("body", null, "0:6 .12:-12 .3:-8 .42:8")
            .Beats("0:30 .2:-34 .4:20", "0:1 .1:.8 .2:1 .35:.85")
            .Turn("head", "0:14 .25:10")
            .Move("hat", null, "0:4 .25:0")
            .Grow("drip", "0:.01"),
        // It has had enough. It shakes itself like a wet dog, and everything goes everywhere.
        new Motion("Attack", 1.25f)
            .Move("body", "0:0 .4:16 .58:-30! .8:-24 1.25:0", "0:0 .2:6 .42:-16 .6:6! 1.25:0")
            .Squash("body", "0:1 .36:.86 .5:1.08 .6:.94! .8:1.02 1.25:1")
            .Turn("head", "0:0 .36:-4 .44:26 .5:-28 .56:28 .62:-28 .68:24 .74:-18 .8:10 .9:0")
            .Turn("body", "0:0 .44:-9 .5:9 .56:-9 .62:9 .68:-7 .74:5 .84:0")
            .Turn("coat", "0:0 .44:14 .5:-16 .56:16 .62:-16 .68:12 .76:0")
            .Beats("0:10 .36:-40 .5:30 .56:10 .62:34 .7:8 .9:-16 1.25:10", "0:1 .36:.5 .5:1.1 .9:1")
            .Turn("hat", "0:0 .44:-12 .5:14 .56:-14 .62:14 .68:-10 .8:0")
            .Grow("drip", "0:.01")
            .Grow("ice_0", "0:1 .56:1 .6:.01 .9:.01 1.2:1")
            .Grow("ice_1", "0:1 .56:1 .6:.01 .9:.01 1.2:1")
            .Grow("ice_2", "0:1 .56:1 .6:.01 .9:.01 1.2:1")
            .Grow("ice_3", "0:1 .56:1 .6:.01 .9:.01 1.2:1")
            .Show("sleet", (0, ""), (.52f, "near"), (.6f, "far"), (.74f, ""))
            .Show("eyes", (0, ""), (.3f, "hurt"), (.72f, "fierce"), (1.05f, ""))
            .When(.42f, "AttackStart")
            .When(.6f, "AttackPoint"),
        new Motion("Casting", .8f, true)
            .Move("body", null, "0:-10 .2:-18 .4:-10 .6:-18")
            .Beats("0:-30 .2:-44 .4:-30 .6:-44", "0:.9 .2:.8 .4:.9 .6:.8")
            .Turn("head", "0:-8 .4:8")
            .Grow("drip", "0:.01")
            .Show("eyes", (0, "blink")),
        Habits.Hit()
            .Turn("head", "0:0 .06:20! .2:-14 .34:6 .5:0")
            .Move("hat", null, "0:0 .08:-14! .22:0!")
            .Beats("0:0 .07:-30! .3:10 .5:0", "0:1 .07:.7! .3:1")
            .Grow("drip", "0:.01"),
        // Comes down on its seat, and the hat comes down on everything else.
        new Motion("Die", 1.5f)
            .Move("body", "0:0 .12:16! .5:10", "0:0 .16:-26 .5:36! .58:28 .66:36 1.5:36")
            .Squash("body", "0:1 .12:1.06 .5:.78! .64:1.04 .78:.94 1.5:.95")
            .Turn("body", "0:0 .12:14! .5:-4 .8:3")
            .Beats("0:0 .16:-50 .5:40! .62:26 .78:34", "0:1 .16:.8 .5:1 .9:.72")
            .Turn("boot_L", "0:0 .4:0 .52:60! 1.5:64")
            .Turn("boot_R", "0:0 .4:0 .52:-60! 1.5:-64")
            .Move("hat", null, "0:0 .3:-20 .62:22! .7:17 .8:22")
            .Turn("hat", "0:0 .62:7 1:4")
            .Turn("head", "0:0 .12:16! .5:-6 .9:-3")
            .Grow("drip", "0:.01")
            .Show("eyes", (0, "hurt"), (.9f, "blink")),
        // For one moment it has stopped.
        new Motion("Win", 1.4f)
            .Move("body", "0:0 .3:-26 .7:0 1:26 1.4:0", "0:0 .3:-30 .7:-60 1:-30 1.4:0")
            .Turn("body", "0:0 .3:-14 .7:0 1:14 1.4:0")
            .Beats("0:0 .15:30 .3:-30 .45:30 .6:-30 .75:30 .9:-30 1.05:30 1.2:-20 1.4:0", "0:1")
            .Move("hat", null, "0:0 .4:0 .6:-44 .82:0! 1.4:0")
            .Turn("hat", "0:0 .4:0 .6:-20 .82:0!")
            .Grow("drip", "0:.01")
            .Show("eyes", (0, ""), (.3f, "blink"), (1.1f, "")),
        Habits.Appear().Grow("drip", "0:.01"),
        Habits.Disappear().Grow("drip", "0:.01"),
    ];
}
