namespace Velmora.UI;

using Velmora.Engine;

internal static class RecipeOptionViewLayout
{
    /// <summary>Fills a column with lines: words, a bar, and room for the chance in numbers.</summary>
    /// <param name="column">Holds the lines.</param>
    /// <param name="line">The size of each.</param>
    /// <param name="stats">How many lines there are beside that of the skill.</param>
    /// <param name="words">The look of the options.</param>
    /// <param name="numbers">The look of their chances.</param>
    /// <param name="tooltip">Explains the skill when its line is pressed.</param>
    /// <param name="rate">Tells how likely it is to get all.</param>
    public static RecipeOptionView RecipeOptions(
        this Box column, At line, int stats, Look words, Look numbers, Tooltip? tooltip = null, Label? rate = null)
    {
        return column.With(new RecipeOptionView
        {
            OptionViews = [.. Enumerable.Range(0, stats).Select(_ => Line(null))],
            SkillViews = [Line(tooltip is null ? null : new Button())],
            SkillTooltip = tooltip,
            GreatSuccessRateText = rate,
        });

        RecipeOptionView.OptionView Line(Button? button)
        {
            var root = column.Add("Option", line, new Image { Colour = Colour.Clear });
            return new(
                root.SceneObject, root.Label(At.Fill(0, 0, 108, 0), words), root.Label(At.Right(0, 38, 24), numbers.To(Align.MiddleRight)),
                root.Bar(At.Right(42, 58, 10)), button is null ? null : root.With(button));
        }
    }
}
