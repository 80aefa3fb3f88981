namespace Velmora.UI;

using Velmora.Engine;

internal static class SummonDetailPieces
{
    /// <summary>The width of a column of chances.</summary>
    public const float Column = 80;

    private const int MostStats = 3;

    public static SummonDetailCell SummonDetail(this Box list, At at)
    {
        var root = list.Add("SummonDetailCell", at, null, 76);
        var strip = root.Add(new Image { Sprite = Assets.Load<Sprite>("ui/strip") }, At.Fill(), null, null);
        var chances = root.Row(At.Right(14, 4 * Column, 60), 0, Align.MiddleRight);
        var words = root.Row(At.Fill(84, 42, 14, 8), 10, Align.MiddleLeft);
        var (stats, skill) = (Enumerable.Range(0, MostStats).Select(_ => words.Label(At.Size(46, 24), Look.Quiet.At(14))).ToArray(), words.Add("Skill", At.Size(180, 24)));
        skill.Image(At.Left(0, 20, 20), "icon/spark");
        return root.With(new SummonDetailCell
        {
            button = root.With(new Button { Target = strip }),
            iconImage = root.Cell(At.Left(11, 58, 58)),
            nameText = root.Label(At.Fill(84, 10, 174, 40), Look.Heading),
            infoText = root.Label(At.Fill(84, 42, 174, 8), Look.Quiet),
            percentText = chances.Label(At.Size(Column, 30), Look.Amount.At(17)),
            silverPercentText = Chance(),
            goldPercentText = Chance(),
            rubyPercentText = Chance(),
            emeraldPercentText = Chance(),
            statObjects = [.. stats.Select(stat => stat.SceneObject)],
            statTexts = stats,
            skillObject = skill.SceneObject,
            skillText = skill.Label(At.Fill(26, 0, 0, 0), Look.Quiet.At(14)),
        });

        Label Chance() => chances.Label(At.Size(Column, 30), Look.Amount.At(17));
    }
}
