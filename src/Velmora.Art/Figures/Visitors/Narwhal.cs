/*
 * Draws the whale and makes it swim, with all of its parts on one body hinge. Create passes the
 * figure from Draw to Follows, which drives the tail, and then adds the tracks from Moves. Tail
 * and horn are painted before the trunk, which covers their roots, and the fin after it. Moves
 * finds hinges and eye variants by name.
 */
namespace Velmora.Art;

using SkiaSharp;

/// <summary>A small whale of ice that swims through the air beside whoever it guards.</summary>
internal static class Narwhal
{
    private static readonly Tone Ice = Tone.Of("7cc4f4", .6f), Snow = Tone.Of("f2fbff", .4f, .5f), Horn = Tone.Of("d6f4ff", .7f, .6f);

    public static Rig Create(string name) => new Rig(Draw(name)).Follows("tail", -90, 2.2f, .3f, .4f).Does(Moves());

    private static Figure Draw(string name)
    {
        Figure f = new(name);
        f.Hinge("body", 0, -40, () =>
        {
            f.Hinge("tail", -34, -38, () => f.Part("-30,-46 -54,-48 -72,-70! -96,-66! -84,-50 -96,-34! -72,-34 -52,-32 -30,-24", Ice, 6));
            // The foot of the horn lies within the trunk's outline, so no seam shows when Casting
            // tips it. The rings grow thinner towards the tip, from 2.6 to 2.
            f.Hinge("horn", 40, -56, () => f.Part("34,-64! 46,-52! 104,-92!", Horn, 4, c =>
            {
                c.Stroke("48,-66 54,-58", Ice.Base, 2.6f);
                c.Stroke("62,-74 67,-67", Ice.Base, 2.4f);
                c.Stroke("76,-82 80,-77", Ice.Base, 2);
            }));
            f.Part("-46,-40 -34,-62 0,-76 36,-66 52,-42 40,-18 4,-8 -32,-18", Ice, 10, c =>
            {
                c.Spot("-46,-26 -10,-24 20,-34 54,-36 44,-8 -30,-6", Snow.Base, 1.5f);
                foreach (var (x, y) in ((float, float)[])[(-18, -58), (0, -64), (-28, -48)])
                {
                    c.Glint(x, y, 4);
                }
            });
            // The mouth is part of each variant, so it changes together with the eye.
            f.Either(
                "eyes", new(12, -58, 46, -30),
                (string.Empty, () => f.Mark(c =>
                {
                    c.Dot(28, -44, 7, 9, Hue.Line);
                    c.Dot(26, -48, 3, 3.4f, SKColors.White);
                    c.Dot(18, -32, 6, 4, Hue.Hex("ff8a9c").Fade(.6f), 1.4f);
                    c.Stroke("34,-30 40,-28 46,-32", Hue.Line, 2.8f);
                })),
                ("/glad", () => f.Mark(c =>
                {
                    c.Stroke("20,-42 28,-50 36,-42", Hue.Line, 3.6f);
                    c.Stroke("34,-31 40,-26 46,-33", Hue.Line, 2.8f);
                })));
            f.Hinge("fin", 2, -22, () => f.Part("-8,-26 14,-24 8,-4 -14,10! -16,-8", Ice.Dim(.1f), 5));
        });
        // The light stands outside the body hinge, so it stays in place while the body bobs and
        // turns within it.
        f.Shine(0, -44, 90, Hue.Sky, .5f);
        return f;
    }

    /// <summary>
    /// Move takes x first and then y: Idle passes null for x and only bobs, Casting gives x alone
    /// and lunges from -18 to 34. At .36 the body's 18 and the horn's 6 add up to a tilt of 24.
    /// Appear and Disappear are its own, since those in Visiting turn a head hinge and this figure
    /// has none.
    /// </summary>
    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 2.4f, true)
            .Move("body", null, "0:0 .6:-9 1.2:0 1.8:7")
            .Turn("body", "0:-3 1.2:4")
            .Turn("fin", "0:0 .6:16 1.2:0 1.8:-10"),
        new Motion("Appear", .8f)
            .Grow("root", "0:.05 .3:1.25 .5:.92 .8:1")
            .Turn("body", "0:-180 .5:8 .8:0")
            .Show("eyes", (0, "glad"), (.7f, "")),
        new Motion("Casting", .9f)
            .Move("body", "0:0 .2:-18 .36:34! .6:22 .9:0")
            .Turn("body", "0:0 .2:-16 .36:18! .6:10 .9:0")
            .Turn("horn", "0:0 .36:6! .9:0")
            .Turn("fin", "0:0 .2:30 .36:-30! .9:0")
            .Show("eyes", (0, "glad"), (.8f, "")),
        new Motion("Disappear", .6f).Grow("root", "0:1 .15:1.15 .6:.05").Turn("body", "0:0 .6:200"),
    ];
}
