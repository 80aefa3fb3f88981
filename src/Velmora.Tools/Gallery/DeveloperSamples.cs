namespace Velmora.Tools.Gallery;

using Velmora.TableData;
using Velmora.UI;

internal static class DeveloperSamples
{
    private const string Lobby = "place/lobby";

    public static IEnumerable<Page> All =>
    [
        Views.Of<Cheat>("tool-panel", behind: Lobby),
        Views.Of<Cheat>("tool-panel-tables", panel => panel.SwitchView(), Lobby),
        Views.Of<Cheat>("tool-panel-stages", Choose, Lobby),
        Views.Of<BattleSimulator>("tool-battles", behind: Lobby),
        Views.Of<CombinationSimulator>("tool-crafts", behind: Lobby),
        Views.Of<DevConsole>("tool-console", behind: Lobby),
        Views.Of<SkeletonCharacterViewer>("tool-characters", Look),
        Views.Of<TestArenaSimulationUI>("tool-arena", behind: Lobby),
        Views.Of<TestbedEditor>("tool-testbed", behind: Lobby),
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
