namespace Velmora.UI;

/// <summary>The tools of those who build the game, each by the name that opens it at the start. Players never see them.</summary>
public static class DeveloperWindows
{
    private static readonly Dictionary<string, System.Action> Known = new(StringComparer.Ordinal)
    {
        ["panel"] = () => Widget.Create<Cheat>(activate: true),
        ["battles"] = () => Widget.Create<BattleSimulator>(activate: true),
        ["crafts"] = () => Widget.Create<CombinationSimulator>(activate: true),
        ["characters"] = () => Widget.Create<SkeletonCharacterViewer>(activate: true),
        ["testbed"] = () => Widget.Create<TestbedEditor>(activate: true),
        ["arena"] = () => Widget.Create<TestArenaSimulationUI>(activate: true),
    };

    public static void Open(CommandLineOptions options)
    {
        foreach (var name in options.DeveloperWindows)
        {
            if (Known.TryGetValue(name, out var open))
            {
                open();
            }
            else
            {
                QmDebug.LogWarning($"There is no developer window {name}, only {string.Join(", ", Known.Keys)}.");
            }
        }

        if (options.IngameDebugConsole)
        {
            QmDebug.Log("[Game] The debug console is on.");
            Widget.Create<DevConsole>(activate: true);
            DevConsoleCommands.Initailize();
        }
    }
}
