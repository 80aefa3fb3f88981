namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class RuneTooltip
{
    private const int MostStats = 3;

    [Template("UI/Prefabs/UI_RuneTooltip")]
    private static SceneObject Create() => Kit.Screen("UI_RuneTooltip", null, page =>
    {
        var panel = page.Panel(At.Center(348, 458));
        var places = panel.Row(At.TopRight(28, 84, 120, 34), 6, Align.MiddleRight);
        var bar = panel.ScrollBar(At.DownRight(10, 10, 130, 96));
        panel.Scroll(At.Fill(28, 128, 28, 96), out var content, 4, bar);
        GrowthLine[] stats = [.. Enumerable.Range(0, MostStats).Select(_ => content.Growth(At.Size(292, 30)))];
        var skill = content.Parchment(At.Size(292, 128));
        return new RuneTooltip
        {
            panel = panel.Rect,
            scrollbar = bar,
            runeImage = panel.Cell(At.TopLeft(28, 32, 84, 84)),
            runeNameText = panel.Label(Look.Heading.At(19), At.TopLeft(124, 30, 196, 28)),
            gradeText = panel.Label(Look.Quiet, At.TopLeft(124, 58, 74, 20)),
            subTypeText = panel.Label(Look.Quiet, At.TopLeft(200, 58, 110, 20)),
            currentLevelText = panel.Label(Look.Value.At(24), At.TopLeft(124, 84, 48, 32)),
            maxLevelText = panel.Label(Look.Quiet.At(15), At.TopLeft(174, 91, 44, 22)),
            levelLimitText = panel.Label(Look.Quiet, At.BottomLeft(30, 78, 130, 20)),
            cpText = panel.Label(Look.Amount.To(Align.MiddleRight), At.BottomRight(30, 76, 150, 24)),
            statViewList = stats,
            skillView = skill.SceneObject,
            skillTitle = skill.Label(Look.PaperTitle.At(17), At.Across(10, 24, 16, 16)),
            skillDescription = skill.Label(Look.Paper.At(15).To(Align.TopLeft), At.Fill(16, 36, 16, 32)),
            skillCooldown = skill.Label(Look.PaperQuiet, At.Along(10, 20, 16, 16)),
            enhancementButton = panel.TextButton("UI_UPGRADE_EQUIPMENT", At.BottomLeft(26, 22, 144, 50), Dye.Heather),
            confirmButton = panel.TextButton("UI_EQUIP", At.BottomRight(26, 22, 144, 50)),
            adventure = Place("icon/battle"),
            arena = Place("icon/arena"),
            raid = Place("icon/boss"),
        };

        Image Place(string icon) => places.Image(icon, At.Size(32, 32));
    });
}
