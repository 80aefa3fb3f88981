/*
 * Opens the developers' windows for the gallery. Open finds a tool, activates its object and
 * unfolds it, then returns it so that a view can go on pressing its buttons. Compare does the same
 * for the cheat panel, after giving the agent an empty answer about the chain's tables.
 */
namespace Velmora.Tools.Gallery.Views;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Game;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class DevelopmentViews
{
    public static IEnumerable<View> All =>
    [
        new("tool-panel", Hero.Played, g => Compare(g)),
        new("tool-panel-tables", Hero.Played, g => Compare(g).SwitchButton.Press()),
        new("tool-panel-stages", Hero.Played, g => Compare(g).DummyBattleWin()),
        new("tool-battles", Hero.Played, _ => Open<BattleSimulator>()),
        new("tool-crafts", Hero.Played, _ => Open<CombinationSimulator>()),
        new("tool-console", Hero.Played, _ => Open<DevConsole>()),
        new("tool-arena", Hero.Played, _ => Open<TestArenaSimulationUI>()),
        new("tool-testbed", Hero.Played, _ => Open<TestbedEditor>()),
        new("tool-characters", Hero.Played, _ =>
        {
            var viewer = Open<SkeletonCharacterViewer>();
            // The fields are filled before their buttons are pressed, since a load goes by the
            // text that stands there at that moment.
            viewer.SkeletonPrefabIDField.Text = "201000";
            viewer.LoadSkeletonButton.Press();
            viewer.BackgroundPrefabIDField.Text = TableSheets.Instance.StageSheet[1].Background;
            viewer.LoadBgButton.Press();
        }) { HasVillage = false },
        new("tool-entrance", Hero.Played, _ => Open<SkeletonCharacterViewer>().CutSceneButtons[0].Button.Press(), Seconds: 0.5)
        {
            HasVillage = false,
        },
    ];

    /// <summary>Beside a chain that has no tables yet.</summary>
    private static Cheat Compare(Ground ground)
    {
        // The answer is in place before the panel opens, because opening may already ask for the
        // sheets. The dictionary is empty, not null, so there is no entry to compare with.
        ground.Game.Agent.Answer("GetSheetsAsync", _ => Task.FromResult(new Dictionary<Address, IValue>()));
        return Open<Cheat>();
    }

    /// <summary>As a press on its sign opens it.</summary>
    private static T Open<T>()
        where T : DeveloperWindow
    {
        var tool = Find<T>();
        // The object itself must be active before its content is looked at. Showing the content is
        // a second step, left to the tool's own button.
        tool.SceneObject.SetActive(true);
        // The button is pressed only while the content is hidden, so a tool that is already
        // unfolded is left as it is.
        if (!tool.Content.ActiveSelf)
        {
            tool.ActiveButton.Press();
        }

        return tool;
    }
}
