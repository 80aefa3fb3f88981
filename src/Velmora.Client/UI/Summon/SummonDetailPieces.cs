namespace Velmora.UI;

using Velmora.Engine;

internal static class SummonDetailPieces
{
    /// <summary>The width of a column of chances.</summary>
    public const float Column = 80;

    public const float Height = 88;

    /// <summary>In the order of the columns.</summary>
    public static readonly IReadOnlyList<CostType> Dusts =
        [CostType.SilverDust, CostType.GoldDust, CostType.RubyDust, CostType.EmeraldDust];

    private const int MostStats = 3;

    public static SummonDetailCell Create() => ScrollLists.Cell(Height, Fill);

    public static SummonDetailCell SummonDetail(this Box box, At at)
    {
        var root = box.Add("SummonDetailCell", at, null, Height);
        return root.With(Fill(root));
    }

    private static SummonDetailCell Fill(Box root)
    {
        var strip = root.Add(new Image { Sprite = Assets.Load<Sprite>("ui/strip") }, At.Fill(), null, null);
        var chances = root.Row(At.Right(14, 4 * Column, 60), 0, Align.MiddleRight);
        var words = root.Row(At.Fill(84, 55, 14, 7), 10, Align.MiddleLeft);
        var stats = Enumerable.Range(0, MostStats).Select(_ => words.Label(At.Size(46, 24), Look.Quiet.At(14))).ToArray();
        var skill = words.Add("Skill", At.Size(210, 24));
        skill.Image(At.Left(0, 20, 20), "icon/spark");
        return new SummonDetailCell
        {
            Button = root.With(new Button { Target = strip }),
            IconImage = root.PassiveCell(At.Left(11, 58, 58)),
            NameText = root.Label(At.Across(9, 26, 84, 174), Look.Heading),
            InfoText = root.Label(At.Across(35, 20, 84, 174), Look.Quiet.At(14)),
            PercentText = Chance(),
            DustTexts = Dusts.ToDictionary(dust => dust, _ => Chance()),
            StatTexts = stats,
            SkillObject = skill.SceneObject,
            SkillText = skill.Label(At.Fill(26, 0, 0, 0), Look.Quiet.At(14)),
        };

        Label Chance() => chances.Label(At.Size(Column, 30), Look.Amount.At(17));
    }
}
