namespace Velmora.UI;

using Velmora.Engine;

internal static class ItemTooltipDetailLayout
{
    private const float Cell = 96;

    /// <param name="stack">The board; what is always seen stands on it.</param>
    /// <param name="body">The part that can be scrolled.</param>
    /// <param name="page">Where the words about a skill open.</param>
    public static ItemTooltipDetail ItemTooltipDetail(this Box stack, Box head, Box body, Box page)
    {
        var view = head.TooltipItem(At.Left(0, Cell, Cell));
        var name = head.Label(At.Across(-3, 50, Cell + 14), Look.Heading.At(20) with { Wraps = true });
        var kind = head.Add("Kind", At.Across(48, 20, Cell + 14)).Row(At.Left(0, 100, 20), 7, Align.MiddleLeft);
        kind.SceneObject.Add(new FitContent { FitsWidth = true });
        kind.SceneObject.Add(new Fitting());
        var grade = kind.Snug(Look.Quiet.At(14.5f), 20);
        var spacer = kind.Image(At.Size(7, 7), "ui/stud/on");
        var subType = kind.Snug(Look.Quiet.At(14.5f), 20);
        var facts = head.Add("Facts", At.Across(70, 28, Cell + 11)).Row(At.Left(0, 100, 28), 14, Align.MiddleLeft);
        facts.SceneObject.Add(new FitContent { FitsWidth = true });
        facts.SceneObject.Add(new Fitting());
        var (powerObject, power, _) = Mark(facts, "icon/power");
        var (elementObject, element, elementImage) = Mark(facts, null);
        var (countObject, count, _) = Mark(facts, "icon/bag");

        var paper = body.Stack(At.Size(), "ui/parchment", new(16, 9, 16, 12), 0);
        FactLine[] stats = [.. Enumerable.Range(0, 6).Select(_ => paper.Fact(isMain: true))];
        var rule = paper.Surface(At.Size(null, 9), "ui/rule");
        var options = paper.Stack(At.Size(), spacing: 0);
        FactLine[] rows = [.. Enumerable.Range(0, 4).Select(_ => options.Fact())];
        SkillView[] skills = [.. Enumerable.Range(0, 4).Select(_ => Skill(options))];

        var words = body.Words(Look.Quiet.At(14.5f).To(Align.TopLeft));
        var notes = body.Grid(At.Size(null, 52), 152, 24, 4);
        notes.With(new FitContent { FitsHeight = true });
        var level = Note(notes, "icon/hero");
        var crystal = Note(notes, "icon/crystal");
        var trade = Note(notes, "icon/coin");
        var exp = Note(notes, "icon/star");
        return stack.With(new ItemTooltipDetail
        {
            ItemName = name,
            ItemView = view,
            Icons = new(grade, spacer, subType, powerObject, power, elementObject, elementImage, element, countObject, count),
            Description = new(words.SceneObject, words, crystal.Whole, crystal, level.Whole, level),
            StatViewList = stats,
            StatPaper = paper.SceneObject,
            OptionSpacer = rule.SceneObject,
            OptionAreaRoot = options.SceneObject,
            StatRows = rows,
            Skills = skills,
            SkillTooltip = page.Tooltip(),
            ExpText = exp,
            TradableText = trade,
        });
    }

    /// <param name="box">Where the thing is seen.</param>
    /// <param name="at">Its place there, 96 wide and high.</param>
    public static TooltipItemView TooltipItem(this Box box, At at)
    {
        var place = box.Add("Item", at);
        var effect = place.Image(At.Center(176, 176), "ui/rays/won");
        var cell = place.Cell(At.Fill());
        Box on = new(cell.SceneObject);
        var stand = on.Add("Figure", At.Bottom(9, 0, 0));
        stand.Rect.LocalScale = new(32, 32, 1);
        return place.With(new TooltipItemView
        {
            BaseItemView = cell,
            GradeEffect = effect,
            ShineEffect = on.Image(At.Fill(), "ui/tray/halo"),
            Figure = stand.With(new HeroStand { Tallest = 2.5f, Room = 1.3f }),
            LevelLimitedMark = on.Image(At.TopLeft(-7, -8, 38, 38), "ui/lock"),
        });
    }

    private static (SceneObject Object, Label Text, Image Sign) Mark(Box row, string? icon)
    {
        var mark = row.Add(
            "Mark", At.Size(10, 28), new HorizontalGroup { Spacing = 5, Alignment = Align.MiddleLeft },
            new FitContent { FitsWidth = true });
        var sign = mark.Image(At.Size(26, 26), icon);
        return (mark.SceneObject, mark.Snug(Look.Value.At(18), 28), sign);
    }

    private static SkillView Skill(Box paper)
    {
        var root = paper.Add("SkillView", At.Size(null, 50));
        root.Image(At.Left(-4, 32, 32, -1), "icon/spark");
        var area = root.Add("Information", At.Fill(34, 6, 0, 2));
        return root.With(new SkillView
        {
            InformationArea = area.Rect,
            NameText = area.Label(At.Across(0, 23, 0, 30), Look.PaperTitle.At(16)),
            PowerText = area.Label(At.Fill(0, 23, 112, 0), Look.PaperQuiet.At(14)),
            ChanceText = area.Label(At.Fill(144, 23, 0, 0), Look.PaperQuiet.At(14).To(Align.MiddleRight)),
            SkillDescriptionButton = root.RoundButton(At.TopRight(-2, 1, 24, 24), "icon/help"),
        });
    }

    private static LabelledPart Note(Box notes, string icon)
    {
        var note = notes.Add("Note", At.Size(152, 24));
        note.Image(At.Left(0, 21, 21), icon);
        return new(note.SceneObject, note.Label(At.Fill(27, 0, 0, 0), Look.Quiet.At(14)));
    }
}
