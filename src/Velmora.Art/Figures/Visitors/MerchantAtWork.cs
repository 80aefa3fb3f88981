/*
 * Builds the merchant's rig from the villager's painted parts, hung on named hinges that Moves
 * turns by those same names, so a hinge and its tracks must be renamed together.
 */
namespace Velmora.Art;

/// <summary>The merchant, who knows what stones like to eat, with the purse on the side where they lie.</summary>
internal static class MerchantAtWork
{
    public static Rig Create(string name)
    {
        Figure f = new(name) { Body = new(-110, -276, 130, 4) };
        f.Hinge("body", 0, 0, () =>
        {
            f.Mirrored(Villagers.MerchantBody, new(-112, -170, 104, 10));
            f.Hinge("head", 0, -146, () => f.Mirrored(Villagers.MerchantHead, new(-92, -276, 92, -132)));
            // The box is in the figure's own coordinates, after the flip: what the painter draws
            // at x -124 to -44 lands at 44 to 124.
            f.Hinge("wing", 66, -100, () => f.Mirrored(Villagers.MerchantWing, new(44, -114, 124, 8)));
        });
        f.Point("HUD", 0, -280);
        return new Rig(f).Does(Moves());
    }

    /// <summary>
    /// In Loop the wing is flung to -96 at .5, the same moment Smash is raised, so the two times
    /// belong together.
    /// </summary>
    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 3, true)
            .Squash("body", "0:1 .8:.985 1.6:1.015 2.3:.99")
            .Turn("head", "0:0 .9:7 1.2:7 2:-7 2.4:-7")
            .Turn("wing", "0:0 1.5:-5"),
        // Throws it something, and listens how it tastes.
        new Motion("Loop", 2, true)
            .Turn("wing", "0:0 .25:22 .5:-96! .75:-84 1.3:0")
            .Turn("body", "0:0 .25:-4 .5:6! 1:0")
            .Squash("body", "0:1 .25:.95 .5:1.05! .9:1")
            .Turn("head", "0:0 .25:-6 .5:8! .9:-14 1.5:-14 1.9:0")
            .When(.5f, "Smash"),
        new Motion("Greeting", 1.2f).Turn("head", "0:0 .3:16 .8:-8 1.2:0").Turn("wing", "0:0 .3:-60 .5:-40 .7:-60 1.2:0"),
        Visiting.Appear(),
        Visiting.Disappear(),
    ];
}
