namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class Cheat
{
    private const float Left = 200;

    [Template("UI/Prefabs/UI_Cheat")]
    private static SceneObject Create() => DeveloperBoards.Tool("UI_Cheat", -2, "icon/gear", At.Center(810, 540, y: -16), (board, sign) =>
    {
        var column = board.Column(At.DownLeft(24, 164, 26, 24), 8);
        var node = board.Add("Node", At.Fill(Left, 26, 24, 24));
        var tables = board.Add("Tables", At.Fill(Left, 26, 24, 24));
        Label Page(Box page, float left, float top, string name)
        {
            page.Label(At.TopLeft(left, top, 280, 24), Look.Heading.At(16), name);
            return page.Reading(At.TopLeft(left, top + 26, 286, 212));
        }

        var (stages, stageList) = Buttons(board, 78);
        var (skills, skillList) = Buttons(board, 244);
        return new Cheat
        {
            Content = board.SceneObject,
            ActiveButton = sign,
            Cheats = [.. ((string[])["Win", "Lose", "Skill", "Level Up", "Speed Up", "Delete Prefs"])
                .Select(name => column.Button(At.Size(160, 50), Dye.Heather, name, size: 17))],
            SwitchButton = column.Button(At.Size(160, 50), text: "Switch View", size: 17),
            Logs = Page(node, 0, 0, "Logs"),
            Blocks = Page(node, 300, 0, "Blocks"),
            Peers = Page(node, 0, 246, "Peers"),
            StagedTxs = Page(node, 300, 246, "Staged Txs"),
            TableSheetsDropdown = tables.DropDown(At.TopLeft(0, 0, 400, 44)),
            PatchButton = tables.Button(At.TopRight(0, -4, 150, 52), Dye.Ember, "Patch"),
            OnChainTableSheet = tables.Reading(At.Across(60, 90)),
            LocalTableSheet = tables.Reading(At.Fill(0, 160, 0, 0)),
            Views = [node.SceneObject, tables.SceneObject],
            StagePanel = stages,
            List = stageList,
            SkillPanel = skills,
            SkillList = skillList,
        };
    });

    private static (SceneObject Panel, Box List) Buttons(Box board, float width)
    {
        var panel = board.Board(At.Fill(Left, 26, 24, 24));
        panel.Scroll(At.Fill(22), out var content);
        var list = content.Add(
            "Buttons", At.Across(0, 0), new GridGroup { CellSize = new(width, 44), Spacing = new(8, 8) },
            new FitContent { FitsHeight = true });
        return (panel.SceneObject, list);
    }
}
