namespace Velmora.Tools.Gallery;

using Velmora.TableData;
using Velmora.UI;

internal static class DeveloperSamples
{
    private const string Lobby = "place/lobby";

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<Cheat>("tool-panel", behind: Lobby),
        Drawn.Of<Cheat>("tool-panel-tables", panel => panel.SwitchView(), Lobby),
        Drawn.Of<Cheat>("tool-panel-stages", Choose, Lobby),
        Drawn.Of<BattleSimulator>("tool-battles", behind: Lobby),
        Drawn.Of<CombinationSimulator>("tool-crafts", behind: Lobby),
        Drawn.Of<DevConsole>("tool-console", behind: Lobby),
        Drawn.Of<SkeletonCharacterViewer>("tool-characters", Look),
        Drawn.Of<TestArenaSimulationUI>("tool-arena", behind: Lobby),
        Drawn.Of<TestbedEditor>("tool-testbed", behind: Lobby),
    ];

    /// <summary>The tool with its board open.</summary>
    [Sample]
    private static void Fill(DeveloperWindow tool) => tool.Content.SetActive(true);

    private static void Choose(Cheat panel)
    {
        panel.MakeButtons();
        panel.DummyBattleWin();
    }

    private static void Look(SkeletonCharacterViewer viewer)
    {
        viewer.Content.SetActive(false);
        viewer.OnClickActive();
        viewer.SkeletonPrefabIDField.Text = "201000";
        viewer.LoadSkeletonObject();
        viewer.BackgroundPrefabIDField.Text = SampleTables.All.Get<StageSheet>()[1].Background;
        viewer.LoadBackground();
    }
}
