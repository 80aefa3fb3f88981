namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class RuneTooltip
{
    private const int MostStats = 3;

    [Template("UI/Prefabs/UI_RuneTooltip")]
    private static SceneObject Create() => Kit.Screen("UI_RuneTooltip", null, page =>
    {
        page.Veil();
        var panel = page.Panel(At.TopLeft(466, 90, 348, 458));
        var kind = panel.Add(
            "Kind", At.TopLeft(124, 58, 196, 20),
            new HorizontalGroup { Spacing = 8, Alignment = Align.MiddleLeft, ControlsWidth = true, ControlsHeight = true });
        var places = panel.Row(At.TopRight(28, 84, 120, 34), 6, Align.MiddleRight);
        var scroll = panel.Scroll(At.Fill(28, 128, 28, 112), out var content, 4, panel.ScrollBar(At.DownRight(10, 10, 130, 96)));
        panel.With(new BoardFit { Content = content.Rect, Around = 240, Most = 500 });
        GrowthLine[] stats = [.. Enumerable.Range(0, MostStats).Select(_ => content.Growth(At.Size(292, 30)))];
        var skill = content.Parchment(At.Size(292, 154));
        return new RuneTooltip
        {
            Panel = panel.Rect,
            Scrollbar = scroll,
            RuneImage = panel.Cell(At.TopLeft(28, 32, 84, 84)),
            RuneNameText = panel.Label(At.TopLeft(124, 30, 196, 28), Look.Heading.At(19)),
            GradeText = kind.Label(At.Size(), Look.Quiet),
            SubTypeText = kind.Label(At.Size(), Look.Quiet),
            CurrentLevelText = panel.Label(At.TopLeft(124, 84, 48, 32), Look.Value.At(24)),
            MaxLevelText = panel.Label(At.TopLeft(174, 91, 44, 22), Look.Quiet.At(15)),
            LevelLimitText = panel.Label(At.BottomLeft(30, 78, 130, 20), Look.Quiet),
            CpText = panel.Label(At.BottomRight(30, 76, 150, 24), Look.Amount.To(Align.MiddleRight)),
            StatViewList = stats,
            Skill = skill.RuneSkill(words: 43),
            SkillDescription = skill.Label(At.Across(33, 42, 16, 16), Look.Paper.At(15).To(Align.TopLeft)),
            EnhancementButton = panel.TextButton(At.BottomLeft(26, 22, 144, 50), "UI_LEVEL_UP", Dye.Heather),
            ConfirmButton = panel.TextButton(At.BottomRight(26, 22, 144, 50), "UI_EQUIP"),
            Adventure = Place("icon/battle"),
            Arena = Place("icon/arena"),
            Raid = Place("icon/boss"),
        };

        Image Place(string icon) => places.Image(At.Size(32, 32), icon);
    });
}
