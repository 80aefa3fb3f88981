/*
 * Builds the smith together with what he works on, and switches both by motion. Create layers the
 * figure from back to front: trunk, bench, wreath, then arm, tool and head. Moves sends its tracks
 * to the hinges by name, and Holding sets tool, wreath and bench in one go for the motions that
 * need other things. The bench and the wreath are placed from the shared constants, so they move
 * with the anvil.
 */
namespace Velmora.Art;

using SkiaSharp;
using Velmora.Model.Elemental;

/// <summary>
/// The smith, with the hammer on the side where the anvil stands. For food a kettle hides the anvil; runes are painted on it, and
/// auras hang in the air above.
/// </summary>
internal static class SmithAtWork
{
    /// <summary>
    /// Anvil and Top fix the place of kettle, stone, glow and wreath; the box of the bench is
    /// written out in numbers and has to be kept in step by hand.
    /// </summary>
    private const float Shoulder = 62, Hand = 104, Anvil = 204, Top = -122;

    public static Rig Create(string name)
    {
        // Reaches to x 190, as far as the box of the hammer, but leaves out the bench, whose own
        // box goes on to 380.
        Figure f = new(name) { Body = new(-130, -300, 190, 4) };
        f.Hinge("body", 0, 0, () => f.Mirrored(Villagers.SmithBody, new(-130, -176, 104, 8)));
        // The first variant paints nothing and leaves the place before him bare. The bench stands
        // outside the body hinges, so it keeps still while the smith sways.
        f.Either(
            "bench", new(60, -270, 380, 40), (string.Empty, () => { }),
            ("/kettle", () => f.Mark(c => c.At(Anvil - 133, -182, .95f, () => Workrooms.Kettle(c)))),
            ("/stone", () => f.Mark(c => Stone(c, Tone.Violet.Dim(.3f)))),
            ("/rune", () => f.Mark(c =>
            {
                // The glow goes under the stone, so the light stands around it and not over it.
                c.Glow(Anvil - 14, Top - 9, 90, Hue.Sap, .8f);
                Stone(c, Tone.Sap);
            })));
        // Hinge and variants share a name but answer to different calls: Turn and Grow move the
        // hinge, Show picks the variant. The icon starts 60 left of and above the pivot at a scale
        // of 1.2, so its own point 50,50 lies on the pivot and it turns around that.
        f.Hinge("wreath", Anvil - 10, Top - 68, () => f.Either(
            "wreath", new(Anvil - 80, Top - 150, Anvil + 80, Top + 10), (string.Empty, () => { }),
            ("/aura", () => f.Mark(c => c.At(
                Anvil - 70, Top - 128, 1.2f, () => HeroAura.Icon(c, ElementalType.Wind, 5))))));
        // A second hinge with the name and pivot of the first, because the bench has to lie
        // between trunk and arm. A track for body moves both halves as one; a different pivot here
        // would tear them apart.
        f.Hinge("body", 0, 0, () =>
        {
            f.Hinge("arm", Shoulder, -134, () =>
            {
                // The tool hangs inside the arm and adds its own turn to the arm's. Ladle and
                // brush both pass through 104,-172, the pivot in the hand, so a change to Hand
                // means changing their ribbons too.
                f.Hinge("tool", Hand, -172, () => f.Either(
                    "tool", new(50, -300, 190, -84), (string.Empty, () => f.Mirrored(Villagers.SmithHammer, new(50, -300, 190, -84))),
                    ("/ladle", () => f.Mark(c =>
                    {
                        c.Body(Shape.Ribbon("78,-196,13 104,-172,10 166,-118,11"), Tone.Of("d9a066"), 3, 3.4f);
                        c.Dot(168, -113, 15, 6.5f, Hue.Hex("f2a453"), 1);
                    })),
                    ("/brush", () => f.Mark(c =>
                    {
                        c.Body(Shape.Ribbon("72,-186,6 104,-172,10 148,-153,11"), Tone.Of("b98452"), 3, 3.4f);
                        c.Body(Shape.Cut("143,-161! 156,-156 176,-141! 154,-142 139,-149!"), Tone.Sap, 3, 3);
                        c.Glow(172, -143, 26, Hue.Sap, 1);
                    }))));
                // Painted after the tool, so that the hand closes over the handle.
                f.Mirrored(Villagers.SmithArm, new(24, -210, 150, -84));
            });
            f.Hinge("head", 0, -148, () => f.Mirrored(Villagers.SmithHead, new(-92, -256, 92, -126)));
        });
        f.Point("HUD", 0, -262);
        return new Rig(f).Does(Moves());
    }

    /// <summary>
    /// Only the colour of the sign differs between the sleeping stone and the woken rune, so the
    /// stone does not jump when they change places.
    /// </summary>
    private static void Stone(SKCanvas c, Tone sign) => c.At(Anvil - 56, Top - 52, .84f, () => Tokens.Runestone(c, sign, 3));

    /// <summary>
    /// In Loop the arm comes down to 63 at .34 and at 1, just when Smash is raised, and the body
    /// gives way a hundredth later. In Loop_Rune the sign wakes at 1.5, as the arm lifts to -22,
    /// and sleeps again at 2.7, shortly before the round of 2.8 ends. Greeting goes through Holding
    /// to put the hammer back in his hand and clear bench and wreath.
    /// </summary>
    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 2.6f, true)
            .Squash("body", "0:1 .7:.985 1.4:1.012 2:.99")
            .Turn("head", "0:0 .9:4 1.8:-3")
            .Turn("arm", "0:0 .8:4 1.7:-2"),
        // Two strokes, and a look at what has come of them
        new Motion("Loop", 2.4f, true)
            .Turn("arm", "0:-14 .18:-30 .34:63! .46:54 .7:-26 .84:-32 1:63! 1.12:54 1.5:-10 2.4:-14")
            .Squash("body", "0:1 .18:1.04 .35:.95! .5:1 .84:1.05 1.01:.94! 1.2:1 2.4:1")
            .Turn("body", "0:-2 .18:-5 .34:5! .5:3 .84:-6 1:6! 1.3:0 2.4:-2")
            .Turn("head", "0:0 .18:-4 .35:8! .84:-4 1.01:9! 1.5:-6 1.9:6 2.4:0")
            .When(.34f, "Smash")
            .When(1, "Smash"),
        Holding(
            new Motion("Greeting", 1.2f)
                .Turn("arm", "0:0 .25:-26 .45:8 .65:-26 .85:8 1.2:0")
                .Turn("head", "0:0 .3:8 .7:-4 1.2:0")
                .Squash("body", "0:1 .2:1.03 .5:.98 1.2:1"),
            string.Empty, string.Empty, (0, string.Empty)),
        new Motion("Nod", .5f).Turn("head", "0:0 .16:12 .36:-2 .5:0").Turn("arm", "0:0 .2:-12 .5:0"),
        // Round and round, and a deep breath of it
        Holding(
            new Motion("Loop_Consumable", 3.2f, true)
                .Turn("arm", "0:-5 .4:5 .8:-5 1.2:5 1.6:-5 2:5 2.4:-5 2.8:5")
                .Turn("tool", "0:0 .2:9 .6:-9 1:9 1.4:-9 1.8:9 2.2:-9 2.6:9 3:-9")
                .Turn("body", "0:0 .8:2 1.6:0 2.2:4 2.8:4")
                .Turn("head", "0:4 .8:8 1.6:4 2.1:14 2.6:12 3:-4")
                .Squash("body", "0:1 .8:.985 1.6:1 2.3:1.03 2.8:.98"),
            "ladle", string.Empty, (0, "kettle")),
        // Stroke by stroke, until the sign wakes
        Holding(
            new Motion("Loop_Rune", 2.8f, true)
                .Turn("arm", "0:2 .25:8 .5:0 .75:9 1:1 1.25:8 1.5:-22 2.3:-20 2.8:2")
                .Turn("tool", "0:-4 .15:6 .35:-8 .6:6 .85:-8 1.1:6 1.4:0 2.8:-4")
                .Turn("head", "0:8 .6:10 1.2:9 1.6:-5 2.2:4 2.8:8")
                .Turn("body", "0:3 1.25:4 1.6:-2 2.3:-1 2.8:3"),
            "brush", string.Empty, (0, "stone"), (1.5f, "rune"), (2.7f, "stone")),
        // The light follows the hand.
        Holding(
            new Motion("Loop_Aura", 3, true)
                .Turn("arm", "0:-18 .75:6 1.5:-18 2.25:6")
                .Turn("tool", "0:0 .4:14 1.1:-14 1.9:14 2.6:-14")
                .Turn("wreath", "0:-24 1.5:24")
                .Grow("wreath", "0:.92 .75:1.08 1.5:.92 2.25:1.08")
                .Turn("head", "0:-3 .75:7 1.5:-3 2.25:7")
                .Squash("body", "0:1 .75:.985 1.5:1.012 2.25:.985"),
            "brush", "aura", (0, string.Empty)),
        Visiting.Appear(),
        Visiting.Disappear(),
    ];

    /// <summary>What the smith has in his hand and before him; it stays until the next of these motions.</summary>
    private static Motion Holding(Motion motion, string tool, string wreath, params (float Time, string Variant)[] bench) =>
        motion.Show("tool", (0, tool)).Show("wreath", (0, wreath)).Show("bench", bench);
}
