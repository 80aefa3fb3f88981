namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>It would have floated away long ago, if it were not for the ball.</summary>
internal static class ChainGhost
{
    private const int Links = 4;

    private static readonly Tone
        Sheet = new(Hue.Hex("fffdf0"), Hue.Hex("e3e6dc"), Hue.Hex("8f8fc0")),
        Far = new(Hue.Hex("e3e6dc"), Hue.Hex("b9bcd0"), Hue.Hex("7674ac")), Iron = Tone.Of("6d6480", .6f);

    public static Rig Create(string name)
    {
        var rig = new Rig(Draw(name))
            .Follows("body", 0, 1.9f, .45f, .05f)
            .Follows("arm_L", 200, 1.8f, .2f, .7f)
            .Follows("arm_R", 160, 1.6f, .2f, .7f)
            .Follows("tuft", 30, 2.4f, .2f, 1);
        for (var i = 1; i <= Links; i++)
        {
            rig.Follows($"chain_{i}", 0, 3 + (i * .2f), .5f, .04f);
        }

        return rig.Does(Moves());
    }

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("ball", 25, 0, () =>
        {
            Climb(1);
            f.Part(Shape.Circle(25, -24, 24), Iron, 10, c =>
            {
                c.Dot(15, -36, 5.5f, 5, SKColors.White.Fade(.55f), 2);
                c.Stroke("5,-18 25,-10 46,-20", Iron.Shade.Fade(.8f), 3);
                foreach (var x in (float[])[12, 25, 38])
                {
                    c.Dot(x, -12 - (MathF.Abs(x - 25) * .16f), 2.2f, Iron.Light.Fade(.7f));
                }
            });
            f.Part("15,-43! 16,-49 25,-52 33,-49 34,-43! 25,-40", Creature.Brass, 3);
        });
        f.Point("HUD", 0, -213);
        f.Point("HealBorn", 0, -107);
        return f;

        // Each link hangs on the one below it, and the ghost on the last: like a balloon on its string.
        void Climb(int link)
        {
            float x = 28 - (link * 6), y = -41 - (link * 11);
            f.Hinge($"chain_{link}", x + 4, y + 7, () =>
            {
                if (link < Links)
                {
                    Climb(link + 1);
                }
                else
                {
                    f.Hinge("body", 1.5f, -89, Ghost);
                }

                f.At(
                    x, y, link % 2 == 0 ? -28 : -30,
                    () => f.Part(link % 2 == 0 ? Shape.Oval(0, 0, 3.5f, 9) : Shape.Ring(0, 0, 6.5f, 9, .42f), Mining.Iron, 2.4f));
            });
        }

        void Ghost()
        {
            f.Hinge("arm_R", 26, -139, () => f.Part("16,-151 36,-146 49,-128 57,-107! 48,-108 43,-100! 36,-112 28,-110! 23,-123", Far, 5));
            f.Hinge(
                "arm_L", -28, -138,
                () => f.Part("-18,-152 -41,-146 -57,-126 -66,-102! -55,-106 -49,-95! -43,-108 -34,-104! -21,-121", Far, 6));
            f.Hinge("tuft", 10, -200, () => f.Part("-6.5,-194 0,-212 18,-223 33,-215! 23,-212 20,-202 23,-194", Sheet, 5));
            f.Part(
                "0,-82 -8,-92 -12,-105 -28,-118 -39,-144 -38,-176 -20,-198 6.5,-205 33,-195 46,-171 44,-139 31,-116 13,-105 10,-92",
                Sheet, 12, c =>
                {
                    c.Stroke("-8,-120 -3.5,-105 -1.5,-94", Sheet.Shade.Fade(.55f), 3);
                    c.Stroke("15,-123 6.5,-108 5,-97", Sheet.Shade.Fade(.55f), 3);
                    c.Stroke("30,-138 23,-123 15,-113", Sheet.Shade.Fade(.45f), 3);
                    // A patch: somebody cared for it once.
                    c.Spot("20,-152! 37,-155! 40,-138! 23,-135!", Hue.Hex("f2a65a"));
                    c.Stroke("20,-152! 37,-155! 40,-138! 23,-135! 20,-152!", Hue.Line, 2);
                    foreach (var (x, y) in ((float, float)[])[(24, -153), (33, -155), (39, -147), (34, -137), (25, -135), (21, -144)])
                    {
                        c.Stroke($"{x - 2},{y - 3} {x + 2},{y + 3}", Hue.Line, 1.8f);
                    }
                });
            f.Hinge("face", -10, -161, () =>
            {
                f.Either(
                    "eyes", new(-34, -185, 21, -141),
                    (string.Empty, () => f.Mark(c =>
                    {
                        Eye(c, -22, -163, 6, 10);
                        Eye(c, 5, -162, 7, 11);
                        c.Stroke("-33,-176 -25,-180 -18,-181", Hue.Line, 3.6f);
                        c.Stroke("0,-181 8,-180 16,-175", Hue.Line, 3.6f);
                    })),
                    ("/blink", () => f.Mark(c =>
                    {
                        c.Stroke("-29,-162 -22,-158 -16,-162", Hue.Line, 3.8f);
                        c.Stroke("-1.5,-162 5,-157 12,-162", Hue.Line, 3.8f);
                        c.Stroke("-33,-174 -25,-178 -18,-178", Hue.Line, 3.4f);
                        c.Stroke("0,-178 8,-178 16,-173", Hue.Line, 3.4f);
                    })),
                    ("/hurt", () => f.Mark(c =>
                    {
                        c.Stroke("-31,-170 -16,-162! -30,-156", Hue.Line, 4.4f);
                        c.Stroke("15,-171 -1.5,-162! 14,-155", Hue.Line, 4.4f);
                    })),
                    ("/fierce", () => f.Mark(c =>
                    {
                        Eye(c, -22, -162, 6.5f, 9);
                        Eye(c, 5, -161, 7, 10);
                        c.Dot(-23, -158, 3.5f, 4.6f, Hue.Amber, 1);
                        c.Dot(4, -157, 4, 5.4f, Hue.Amber, 1);
                        c.Stroke("-34,-179 -16,-170", Hue.Line, 5);
                        c.Stroke("16,-180 -1.5,-170", Hue.Line, 5);
                    })));
                f.Either(
                    "mouth", new(-25, -154, 8, -125),
                    (string.Empty, () => f.Mark(c => c.Dot(-9, -145, 4, 5.6f, Hue.Line))),
                    ("/open", () => f.Mark(c =>
                    {
                        c.Dot(-9, -141, 8, 13, Hue.Line);
                        c.Dot(-9, -134, 5, 4, Hue.Hex("8a5f96"));
                    })));
                f.Mark(c =>
                {
                    c.Dot(-30, -149, 5, 3.8f, Hue.Hex("ff8a9a").Fade(.5f), 1.4f);
                    c.Dot(15, -148, 5.5f, 4, Hue.Hex("ff8a9a").Fade(.5f), 1.4f);
                }, new(-38, -156, 23, -143));
            });
            // The shackle around what should be its feet
            f.Part("-13,-97 0,-101 14,-97 14,-89 0,-84 -13,-89", Creature.Brass, 4, c => c.Dot(0, -92, 2.5f, 3, Creature.Brass.Shade));
            f.Shine(0, -148, 92, Hue.Hex("bfe8ff"), .2f);
        }
    }

    private static void Eye(SKCanvas c, float x, float y, float rx, float ry)
    {
        c.Dot(x, y, rx, ry, Hue.Line);
        c.Dot(x - (rx * .25f), y - (ry * .42f), rx * .38f, ry * .28f, SKColors.White);
        c.Dot(x + (rx * .25f), y + (ry * .5f), rx * .26f, ry * .14f, Hue.Sky.Fade(.8f));
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Tugs a little, gives it up again.
        new Motion("Idle", 4, true)
            .Turn("chain_1", "0:-3 1:4 2:0 3:-5")
            .Turn("chain_3", "0:2 1:-5 2:3 3:6")
            .Turn("body", "0:4 1:-2 2:-5 3:3")
            .Move("body", null, "0:0 .6:-7 1.2:-7 1.5:3 2.4:0 3.2:-3")
            .Turn("arm_L", "0:0 .7:20 1.3:18 1.7:0 3:5")
            .Turn("arm_R", "0:0 .7:-20 1.3:-18 1.7:0 3:-5")
            .Squash("body", "0:1 .6:1.05 1.2:1.04 1.5:.96 2.2:1 3:1.02")
            .Show("eyes", (0, ""), (1.5f, "blink"), (1.8f, ""), (3.2f, "blink"), (3.32f, "")),
        // It pulls, and the ball comes after in hops.
        new Motion("Run", .8f, true)
            .Turn("chain_1", "0:-26 .4:-18")
            .Turn("chain_3", "0:-10 .4:-6")
            .Turn("body", "0:20 .3:4 .5:8")
            .Move("ball", "0:0", "0:0 .2:0 .4:-16 .6:0!")
            .Turn("ball", "0:0 .4:-14 .6:0!")
            .Turn("arm_L", "0:50 .4:66")
            .Turn("arm_R", "0:60 .4:76")
            .When(.6f, "Footstep"),
        // Takes its burden in both hands for once.
        new Motion("Attack", 1.2f)
            .Move("ball", "0:0 .34:22 .56:-96! .8:-96 1.1:0", "0:0 .34:-6 .46:-104 .56:0! .64:-10 .7:0! .8:0 .95:-18 1.1:0!")
            .Turn("ball", "0:0 .34:12 .56:-70! .8:-74 1.1:0")
            .Turn("chain_1", "0:0 .34:24 .46:10 .56:76! .8:70 1.1:0")
            .Turn("chain_2", "0:0 .34:10 .5:-20 .7:4 1.1:0")
            .Turn("body", "0:0 .34:14 .5:-26 .58:-20! .8:-6 1.1:0")
            .Squash("body", "0:1 .3:.9 .44:1.2 .58:.88! .72:1.04 1.2:1")
            .Turn("arm_L", "0:0 .3:80 .46:110 .57:-10! 1.1:0")
            .Turn("arm_R", "0:0 .3:-70 .46:-110 .57:10! 1.1:0")
            .Show("eyes", (0, "fierce"), (.95f, ""))
            .Show("mouth", (0, ""), (.34f, "open"), (.9f, ""))
            .When(.36f, "AttackStart")
            .When(.56f, "AttackPoint"),
        new Motion("Casting", 1.2f, true)
            .Turn("arm_L", "0:100 .6:116")
            .Turn("arm_R", "0:-100 .6:-116")
            .Squash("body", "0:1.06 .3:1.1 .6:1.06 .9:1.1")
            .Turn("body", "0:-5 .6:5")
            .Show("eyes", (0, "blink"))
            .Show("mouth", (0, "open")),
        // A blow swings it about like a ball on a string.
        new Motion("Hit", .7f)
            .Turn("chain_1", "0:0 .09:34! .3:-14 .5:6 .7:0")
            .Turn("body", "0:0 .09:16! .3:-12 .5:5 .7:0")
            .Squash("body", "0:1 .05:.84! .2:1.08 .7:1")
            .Turn("arm_L", "0:0 .1:60! .7:0")
            .Turn("arm_R", "0:0 .1:-40! .7:0")
            .Show("eyes", (0, "hurt"), (.5f, ""))
            .Show("mouth", (0, "open"), (.5f, "")),
        // All the air goes out of it, and it lies down over the ball.
        new Motion("Die", 1.8f)
            .Turn("chain_1", "0:0 .15:26! .6:-20 1.2:-58! 1.34:-52 1.5:-56")
            .Turn("chain_2", "0:0 .6:-10 1.2:-30 1.5:-28")
            .Turn("chain_3", "0:0 .6:10 1.2:-14")
            .Turn("body", "0:0 .15:20! .4:-20 .7:14 1.2:10! 1.5:8")
            .Size("body", "0:1 .15:.9 .5:1.04 1.2:.5! 1.34:.6 1.5:.55", "0:1 .15:1.1 .5:.9 1.2:1.1! 1.4:1.04")
            .Turn("arm_L", "0:0 .15:70 .8:30 1.2:-20")
            .Turn("arm_R", "0:0 .15:-70 .8:-30 1.2:20")
            .Show("eyes", (0, "hurt"), (1, "blink"))
            .Show("mouth", (0, "open"), (1.2f, "")),
        // For a moment the ball flies too.
        new Motion("Win", 1.5f)
            .Move("ball", null, "0:0 .3:0 .7:-58 .95:-54 1.2:0! 1.27:-9 1.34:0!")
            .Turn("ball", "0:0 .5:-8 .8:10 1.2:0")
            .Squash("body", "0:1 .2:.84 .45:1.16 .8:1.04 1.24:.88! 1.4:1.03 1.5:1")
            .Turn("body", "0:0 .4:-10 .75:12 1.1:-4 1.5:0")
            .Turn("arm_L", "0:0 .2:-10 .45:120 .6:90 .75:124 .9:90 1.2:20 1.5:0")
            .Turn("arm_R", "0:0 .2:10 .45:-120 .6:-90 .75:-124 .9:-90 1.2:-20 1.5:0")
            .Show("eyes", (.3f, "blink"), (1.22f, ""))
            .Show("mouth", (.2f, "open"), (1.2f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
