namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>It was startled once, a hundred years ago, and has made an arch ever since. Roses like that.</summary>
internal static class VineCat
{
    private static readonly Tone
        Vine = Tone.Of("8a56b8"), Far = Tone.Of("5b3a86"), Paw = Tone.Of("e8cdf0", .6f), Leaf = Tone.Of("35a57f"),
        Rose = Tone.Of("ff7696", .6f), Lamp = Tone.Of("ffd05a", .8f, .6f);

    public static Rig Create(string name)
    {
        var rig = new Rig(Draw(name))
            .Follows("tail", 10, 1.9f, .2f, .7f)
            .Follows("tip", -30, 2.2f, .16f, .9f)
            .Follows("lamp", 170, 2, .1f, 1.1f)
            .Follows("ear_L", -30, 3.4f, .22f, .7f)
            .Follows("ear_R", 20, 3.2f, .22f, .7f)
            .Follows("whisker_L", -90, 3, .16f, .8f).Follows("whisker_R", 90, 3, .16f, .8f);
        return ((string[])["FR", "BR", "FL", "BL"])
            .Aggregate(rig, (all, leg) => all.Stands("leg_" + leg, "foot_" + leg, "sole_" + leg))
            .Does(Moves());
    }

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_FR", -26, -2);
        f.Point("foot_BR", 64, -2);
        f.Point("foot_FL", -48, 0);
        f.Point("foot_BL", 42, 0);
        f.Hinge("hop", 0, 0, () => f.Hinge("body", 4, -50, () =>
        {
            f.Hinge("rear", 50, -56, () =>
            {
                Tail(f);
                Leg("BR", 58, 64, Far);
            });
            f.Hinge("front", -36, -56, () => Leg("FR", -30, -26, Far));
            f.Hinge("arch", 6, -52, () =>
            {
                // The hair on its back stands up, as leaves.
                foreach (var (x, y, turn, size) in ((float, float, float, float)[])
                    [
                        (-46, -112, -52, .8f), (-28, -140, -30, .95f), (-2, -156, -6, 1.05f), (28, -150, 20, 1),
                        (52, -126, 44, .9f), (64, -98, 74, .55f),
                    ])
                {
                    Orchard.Grow(f, x, y, turn, size, Leaf);
                }

                f.Limb("-38,-38,35 -41,-78,34 -28,-120,31 4,-142,32 36,-126,34 51,-86,38 52,-38,42", Vine, 8, Twist);
                Orchard.Flower(f, -26, -130, 13, Rose);
                Orchard.Flower(f, 24, -140, 11, Rose);
                Orchard.Flower(f, 54, -102, 12, Rose);
            });
            f.Hinge("rear", 50, -56, () => Leg("BL", 48, 42, Vine));
            f.Hinge("front", -36, -56, () =>
            {
                Leg("FL", -42, -48, Vine);
                f.Turn("head", -50, -82, () => Head(f));
            });
        }));
        f.Point("HUD", 0, -230);
        f.Point("HealBorn", 0, -80);
        return f;

        void Leg(string side, float x, float sole, Tone tone) => f.Hinge("leg_" + side, x, -56, () =>
        {
            f.Limb(
                $"{x},-64,26 {x + 3},-34,16 {sole + 2},-12,14", tone, 4,
                c => c.Grain(tone, $"{x - 9},-44 {x + 12},-36", $"{x - 7},-30 {x + 11},-22"));
            f.Part($"{sole - 17},1! {sole - 18},-9 {sole - 6},-15 {sole + 8},-14 {sole + 12},1!", Paw, 3, c =>
            {
                c.Stroke($"{sole - 10},-6 {sole - 10},1", Far.Shade, 2);
                c.Stroke($"{sole - 3},-7 {sole - 3},1", Far.Shade, 2);
            });
            f.Point("sole_" + side, sole, 0);
        });
    }

    /// <summary>Two stems that have gone around each other for a long time.</summary>
    private static void Twist(SKCanvas c)
    {
        for (var i = 0; i < 13; i++)
        {
            var (sin, cos) = MathF.SinCos((-200 + (i * 18.4f)) * MathF.PI / 180);
            float x = 6 + (cos * 45), y = -88 + (sin * 53);
            c.Stroke(
                $"{x - (cos * 22) - (sin * 9)},{y - (sin * 22) + (cos * 9)} {x},{y - 1} "
                    + $"{x + (cos * 22) + (sin * 7)},{y + (sin * 22) - (cos * 7)}",
                Vine.Shade.Fade(.6f), 3);
        }
    }

    /// <summary>A question mark, with a light at the end to read it by.</summary>
    private static void Tail(Figure f) => f.Hinge("tail", 58, -70, () =>
    {
        f.Turn("tip", 104, -128, () =>
        {
            f.Turn("lamp", -20, -40, () =>
            {
                f.Part("-5,-2 -9,12 -17,28! -8,25 0,31! 8,25 17,28! 9,12 5,-2", Lamp, 4, c => c.Dot(0, 24, 7, 5, SKColors.White, 2));
                f.Part("-8,4 -5,-6 5,-6 8,4! 3,1 0,7! -3,1", Leaf, 2);
                f.Shine(0, 20, 44, Hue.Amber, .6f);
            });
            f.Limb("0,4,11 8,-26,10 2,-50,9 -14,-54,8 -20,-38,5", Vine, 3);
        });
        f.Limb(
            "52,-62,16 82,-66,14 102,-92,13 104,-130,11", Vine, 4,
            c => c.Grain(Vine, "74,-74 82,-60", "90,-90 104,-80", "97,-112 110,-108"));
        Orchard.Grow(f, 104, -98, 72, .6f, Leaf);
    });

    private static void Head(Figure f)
    {
        f.Turn("ear_R", 22, -30, () => Ear(f, 20, .95f));
        f.Turn("whisker_R", 28, 8, () => f.Limb("0,0,4 16,-2,3 28,-10,3 24,-18,3 18,-13,1.5", Leaf, 1));
        f.Part("-42,-4 -38,-26 -20,-38 4,-40 26,-33 40,-14 42,6! 32,10 34,20! 20,20 0,27 -20,23 -32,24! -32,14 -44,12!", Vine, 8, c =>
        {
            c.Grain(Vine, "-7,-40 -5,-30", "1,-40 1,-30");

            // Brows that have been up there ever since.
            c.Stroke("-37,-24 -29,-30 -20,-30", Far.Shade, 3.6f);
            c.Stroke("3,-31 13,-33 23,-27", Far.Shade, 3.6f);
        });
        f.Part("-27,6 -14,1 -2,3 8,1 12,12 2,22 -12,23 -24,18", Paw, 3);
        f.Turn("ear_L", -24, -29, () => Ear(f, -24, 1.05f));
        f.Eyes(Vine, Hue.Hex("ffe05a"), (-25, -9, 10, 11), (11, -9, 12, 13));
        f.Mark(c =>
        {
            c.Spot("-15,3! -9,1 -3,3! -9,9", Rose.Base);
            c.Stroke("-19,12 -14,15 -9,10 -4,15 2,12", Hue.Line, 2.6f);
            c.Spot("-3,14! 1,13! 0,20!", SKColors.White);
        }, new(-40, -36, 28, 24));
        f.Turn("whisker_L", -30, 9, () => f.Limb("0,0,4 -14,-4,3 -26,-2,3 -28,8,3 -21,8,1.5", Leaf, 1));
    }

    private static void Ear(Figure f, float turn, float size) =>
        f.At(0, 0, turn, () => f.Part("-13,8 -18,-8 -12,-26 4,-46! 14,-26 16,-8 12,8", Leaf, 5, c =>
        {
            c.Spot("-6,8 -8,-8 3,-32! 8,-8 6,8", Rose.Base.Fade(.75f), 1.5f);
        }), size, size);

    private static IEnumerable<Motion> Moves() =>
    [
        // It would sit down, if it only knew how.
        new Motion("Idle", 2.8f, true)
            .Squash("arch", "0:1 .7:1.03 1.4:1 2.1:1.03")
            .Move("front", null, "0:0 .7:2 1.4:0 2.1:2")
            .Turn("head", "0:0 .9:-5 1.5:4 2.3:-3")
            .Turn("tail", "0:6 .7:18 1.4:4 2.1:20")
            .Turn("tip", "0:-10 .8:14 1.6:-12 2.2:12")
            .Turn("ear_L", "0:0 1.7:0 1.76:-20 1.86:4 1.94:-14 2.1:0").Show("eyes", (0, ""), (1.1f, "blink"), (1.4f, "")),
        // Moves like a caterpillar and hopes that nobody sees.
        new Motion("Run", .6f, true) { Stands = false }
            .Size("arch", "0:.84 .3:1.3", "0:1.1 .3:.74")
            .Move("front", "0:7 .3:-14", "0:0 .14:-10 .3:0")
            .Move("rear", "0:-8 .3:16", "0:0 .3:0 .45:-10")
            .Turn("leg_FL", "0:-16 .3:26")
            .Turn("leg_FR", "0:-24 .3:18")
            .Turn("leg_BL", "0:24 .3:-24")
            .Turn("leg_BR", "0:14 .3:-32")
            .Turn("head", "0:6 .3:-8")
            .Turn("tail", "0:16 .3:30")
            .When(.28f, "Footstep")
            .When(.56f, "Footstep"),
        // Up and up goes the arch; then it lets go of a hundred years at once.
        new Motion("Attack", 1.15f) { Stands = false }
            .Size("arch", "0:1 .38:.72 .46:.7 .6:1.75! .74:1.5 .92:.9 1.15:1", "0:1 .38:1.26 .46:1.3 .6:.5! .74:.6 .92:1.08 1.15:1")
            .Move("front", "0:0 .38:14 .46:15 .6:-40! .74:-28 .92:4 1.15:0", "0:0 .5:0 .6:-8! .8:0")
            .Move("rear", "0:0 .38:-13 .46:-14 .6:34! .74:24 .92:-4 1.15:0")
            .Move("hop", "0:0 .38:20 .46:24 .6:-92! .74:-86 1.15:0", "0:0 .46:0 .53:-30 .62:0! .8:0 .96:-18 1.15:0")
            .Turn("hop", "0:0 .38:4 .5:8 .6:-4! .74:0")
            .Turn("leg_FL", "0:0 .46:0 .58:72! .74:56 .95:0")
            .Turn("leg_FR", "0:0 .46:0 .58:54! .74:40 .95:0")
            .Turn("leg_BL", "0:0 .46:0 .58:-54! .74:-24 .95:0")
            .Turn("leg_BR", "0:0 .46:0 .58:-64! .74:-30 .95:0")
            .Turn("head", "0:0 .38:-14 .46:-16 .6:12! .8:4 1.15:0")
            .Turn("tail", "0:0 .4:-16 .6:46! .8:30 1.15:0")
            .Show("eyes", (0, "fierce"), (.9f, ""))
            .When(.44f, "AttackStart")
            .When(.6f, "AttackPoint"),
        new Motion("Casting", .7f, true)
            .Squash("arch", "0:1.08 .17:1.13 .35:1.08 .52:1.13")
            .Turn("tail", "0:-14 .35:14")
            .Turn("head", "0:-8 .35:-12")
            .Grow("lamp", "0:1.2 .35:1.6")
            .Show("eyes", (0, "blink")),
        new Motion("Hit", .5f)
            .Move("body", "0:0 .06:18! .3:-3 .5:0")
            .Squash("arch", "0:1 .06:1.24! .2:.94 .34:1.04 .5:1")
            .Turn("head", "0:0 .06:20! .24:-8 .5:0")
            .Turn("tail", "0:0 .06:-26! .3:8 .5:0")
            .Show("eyes", (0, "hurt"), (.4f, "")),
        // The arch gives way, leg by leg. It turns out to be very comfortable.
        new Motion("Die", 1.5f) { Stands = false }
            .Move("hop", "0:0 .08:14! .5:6", "0:0 .2:-8 .3:0! .7:0")
            .Size("arch", "0:1 .12:.85 .5:1.1 .8:1.46! .92:1.38 1.05:1.42", "0:1 .12:1.2 .5:.9 .8:.42! .92:.5 1.05:.46")
            .Move("body", null, "0:0 .5:8 .8:36! .92:33 1.05:35")
            .Move("front", "0:0 .5:-4 .8:-24")
            .Move("rear", "0:0 .5:4 .8:22")
            .Turn("leg_FL", "0:0 .5:30 .8:84")
            .Turn("leg_FR", "0:0 .5:20 .8:78")
            .Turn("leg_BL", "0:0 .5:-24 .8:-80")
            .Turn("leg_BR", "0:0 .5:-30 .8:-84")
            .Turn("head", "0:0 .08:18! .6:-10 .86:-16! 1:-10")
            .Move("head", null, "0:0 .8:22! .95:20")
            .Turn("tail", "0:0 .5:-10 1:54 1.3:62")
            .Grow("lamp", "0:1 .9:1 1.4:.5")
            .Show("eyes", (0, "hurt"), (.9f, "blink")),
        new Motion("Win", 1.3f) { Stands = false }
            .Turn("hop", "0:0 .12:4 .28:-14 .48:0! .7:0 .86:12 1:0!")
            .Move("hop", null, "0:0 .12:0 .3:-74 .48:0! .7:0 .86:-30 1:0!")
            .Squash("arch", "0:1 .1:.84 .26:1.2 .5:.76! .64:1.06 .72:.9 .86:1.16 1.02:.84! 1.16:1.03 1.3:1")
            .Turn("tail", "0:0 .3:-20 .6:20 .9:-20 1.3:0")
            .Show("eyes", (0, ""), (.5f, "blink"), (1.2f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
