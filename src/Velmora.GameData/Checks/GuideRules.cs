namespace Velmora.GameData.Checks;

using Velmora.GameData.Design;

/// <summary>
/// The tutorial, the hints during fights and the help pages: every way through them ends, and screens find what they ask for.
/// </summary>
public static class GuideRules
{
    /// <summary>Steps that screens start by their number: after a first clear, or when they open for the first time.</summary>
    private static readonly int[] Entries =
    [
        1, 50000, 50005, 70000, 100000, 101000, 150000, 230000, 231000, 350000, 400000, 450000, 490000, 1510000, 1510002, 3010000, 3010002,
    ];

    /// <summary>What the guide says while a stage loads.</summary>
    private const int LoadingHint = 101;

    public static IEnumerable<Finding> Run(DesignFiles design, TableSet tables) =>
        [.. Tutorial(design.Tutorial), .. Hints(design.BattleHints), .. Help(design.Help, tables)];

    public static IEnumerable<Finding> Tutorial(IReadOnlyList<TutorialStep> steps)
    {
        int[] ids = [.. steps.Select(step => step.Id)];
        return
        [
            .. Entries.Except(ids).Select(id => Whole("tutorial", $"lacks step {id}")),
            .. steps.Where(step => step.CheckPoint >= 0 && !ids.Contains(step.CheckPoint))
                .Select(step => Whole("tutorial", $"step {step.Id} goes on at {step.CheckPoint}, which is no step")),
            .. steps.GroupBy(step => step.Chain).Select(chain => chain.Last()).Where(last => last.CheckPoint >= 0)
                .Select(last => Whole("tutorial", $"step {last.Id} ends its chain, but the tutorial would begin again")),
        ];
    }

    public static IEnumerable<Finding> Hints(IReadOnlyList<BattleHint> hints) =>
        hints.Select(hint => hint.Next).Append(LoadingHint).Where(next => next != 0).Except(hints.Select(hint => hint.Id))
            .Select(id => Whole("battle-hints", $"lacks hint {id}"));

    public static IEnumerable<Finding> Help(IEnumerable<HelpPage> pages, TableSet tables)
    {
        HashSet<int> items = [.. tables["MaterialItemSheet"].Ids(), .. tables["EquipmentItemSheet"].Ids()];
        return pages.Where(page => !items.Contains(page.Item))
            .Select(page => Whole("help", $"{page.Title} shows {page.Item}, which is no item"));
    }

    private static Finding Whole(string file, string message) => new(file, 0, "", message);
}
