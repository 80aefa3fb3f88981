namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;

public partial class ItemFilterPopupBase
{
    private const float Line = 50, LineWidth = 660, Names = 128, Width = 46, GradeWidth = 73, Gap = 8;

    /// <summary>The first choice of grades stands for this one and all below it.</summary>
    private const int LowestGrade = 2;

    /// <summary>More grades than these have no choice of their own.</summary>
    private const int MostGrades = 16;

    private static readonly string[] Elements =
        ["icon_element_normal", "icon_elemental_fire", "icon_elemental_water", "icon_elemental_land", "icon_elemental_wind"];

    [Template("UI/Prefabs/UI_ItemFilterPopupBase")]
    private static SceneObject Create() => Create<ItemFilterPopupBase>();

    /// <summary>The layout of all filter popups; each list has its own.</summary>
    protected static SceneObject Create<T>()
        where T : ItemFilterPopupBase, new() => Kit.Popup($"UI_{typeof(T).Name}", 740, 520, board =>
    {
        board.Banner("UI_FILTERS", width: 220);
        var search = board.Field(At.Across(40, 46, 40, 40));
        search.Placeholder!.Says("UI_SEARCH");
        new Box(search.SceneObject).Image(At.Right(12, 30, 30), "icon/lens");
        var lines = board.Column(At.Fill(40, 100, 40, 96), 3, Align.TopLeft);
        var grades = GroupGrades();
        var gradeWidth = Math.Min(GradeWidth, ((LineWidth - Names - Width) / Math.Max(1, grades.Count)) - Gap);
        return new T
        {
            Grades = grades,
            SearchInputField = search,
            GradeToggles = Row(lines, "UI_GRADE", gradeWidth, [.. grades.Select(Grade)]),
            ElementalToggles = Row(
                lines, "UI_ELEMENT", Width, [.. Elements.Select(element => Picture($"UI/Icons/ElementalType/{element}", 5))]),
            ItemTypeToggles = Row(lines, "UI_KIND", Width, [.. ((string[])
                ["weapon", "armor", "belt", "necklace", "ring", "aura", "grimoire"]).Select(kind => Picture($"icon/{kind}", 7))]),
            UpgradeLevelToggles = Row(
                lines, "UI_ENHANCED", Width, [.. ((string[])["+0", "+1", "+2", "+3", "+4", "+5", "+6…"]).Select(Words)]),
            OptionCountToggles = Row(lines, "UI_OPTIONS", Width, [.. ((string[])["1", "2", "3"]).Select(Words)]),
            WithSkillToggles = Row(
                lines, "UI_SKILL", GradeWidth, place => Name(place, "UI_NONE"), place => place.Image(At.Center(32, 30), "icon/spark")),
            DeselectAllButton = board.TextButton(At.BottomLeft(40, 26, 190, 56), "UI_DESELECT_ALL", Dye.Heather),
            OkButton = board.TextButton(At.BottomRight(40, 26, 240, 56), "UI_FILTER"),
        };
    });

    /// <summary>The grades that things can have, as they are chosen together.</summary>
    private static IReadOnlyList<int[]> GroupGrades()
    {
        int[][] groups =
        [
            .. TableSheets.Instance.ItemSheet.Values.Select(row => row.Grade).Where(grade => grade > 0).Distinct().Order()
                .GroupBy(grade => Math.Max(grade, LowestGrade))
                .Select(group => group.ToArray()),
        ];
        if (groups.Length > MostGrades)
        {
            QmDebug.LogWarning($"{nameof(ItemFilterPopupBase)}: grades from {groups[MostGrades][0]} on cannot be chosen.");
        }

        return [.. groups.Take(MostGrades)];
    }

    private static IReadOnlyList<ToggleControl> Row(Box lines, string name, float width, params ReadOnlySpan<Action<Box>> faces)
    {
        var line = lines.Add("Line", At.Size(LineWidth, Line));
        line.Text(At.DownLeft(2, Names - 10), Look.Heading.At(16), name);
        var row = line.Row(At.Fill(Names, 0, 0, 0), Gap, Align.MiddleLeft);
        List<ToggleControl> toggles = [Choice(row, Width, place => Name(place, "UI_ALL"))];
        foreach (var face in faces)
        {
            toggles.Add(Choice(row, width, face));
        }

        toggles[0].SetSilently(true);
        return toggles;
    }

    /// <summary>Sunk into the wood; what is chosen shines.</summary>
    private static ToggleControl Choice(Box row, float width, Action<Box> face)
    {
        var place = row.Add("Choice", At.Size(width, 44));
        var hole = place.Add(new Image { Sprite = Assets.Load<Sprite>("ui/tray/empty") }, At.Fill(), null, null);
        var chosen = place.Add("Chosen", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/block/wine"), TakesHits = false });
        face(place);
        return place.With(new ToggleControl { Target = hole, OnObject = chosen.SceneObject });
    }

    private static Label Name(Box place, string key) => place.Text(At.Fill(3, 0, 3, 1), Look.Amount.At(15) with { Wraps = true }, key);

    /// <summary>The name of a grade: in its colour on the dark wood, white on the red cloth of a chosen one.</summary>
    private static Action<Box> Grade(int[] grades) => place =>
    {
        var grade = grades[^1];
        var key = grades.Length > 1 ? "UI_GRADE_BELOW_EPIC" : $"UI_ITEM_GRADE_{grade}";
        Box chosen = new(place.Rect.Children[^1].SceneObject);
        Name(chosen, key);
        Name(place, key).Colour = LocalizationExtensions.GetItemGradeColor(grade);
        chosen.Rect.SiblingIndex = int.MaxValue;
    };

    private static Action<Box> Words(string text) => place => place.Label(At.Fill(3, 0, 3, 1), Look.Amount.At(16), text);

    private static Action<Box> Picture(string picture, float margin) => place => place.Image(At.Fill(margin), picture);
}
