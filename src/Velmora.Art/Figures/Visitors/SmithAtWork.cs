namespace Velmora.Art;

/// <summary>The smith, with the hammer on the side where the anvil stands.</summary>
internal static class SmithAtWork
{
    private const float Shoulder = 62;

    public static Rig Create(string name)
    {
        Figure f = new(name) { Body = new(-130, -300, 190, 4) };
        f.Hinge("body", 0, 0, () =>
        {
            f.Mirrored(Villagers.SmithBody, new(-130, -176, 104, 8));
            f.Hinge("arm", Shoulder, -134, () => f.Mirrored(Villagers.SmithArm, new(24, -300, 190, -84)));
            f.Hinge("head", 0, -148, () => f.Mirrored(Villagers.SmithHead, new(-92, -256, 92, -126)));
        });
        f.Point("HUD", 0, -262);
        return new Rig(f).Does(Moves());
    }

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
        new Motion("Greeting", 1.2f)
            .Turn("arm", "0:0 .25:-26 .45:8 .65:-26 .85:8 1.2:0")
            .Turn("head", "0:0 .3:8 .7:-4 1.2:0")
            .Squash("body", "0:1 .2:1.03 .5:.98 1.2:1"),
        new Motion("Nod", .5f).Turn("head", "0:0 .16:12 .36:-2 .5:0").Turn("arm", "0:0 .2:-12 .5:0"),
        Visiting.Appear(),
        Visiting.Disappear(),
    ];
}
