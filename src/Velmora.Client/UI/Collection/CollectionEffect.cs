namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Stat;

/// <summary>All that the full rows give together.</summary>
public sealed class CollectionEffect : Component
{
    public required IReadOnlyList<StatLine> StatViews { get; init; }

    public required Label ActiveCount { get; init; }

    public required Label MaxCount { get; init; }

    public required SceneObject Content { get; init; }

    public required SceneObject Empty { get; init; }

    public void Set(int activeCount, int maxCount, IEnumerable<StatModifier> stats)
    {
        Content.SetActive(activeCount > 0);
        Empty.SetActive(activeCount == 0);
        ActiveCount.Text = $"{activeCount}";
        MaxCount.Text = $"/ {maxCount}";
        var kinds = stats.GroupBy(stat => stat.StatType).OrderBy(kind => kind.Key).ToArray();
        StatViews.Show(kinds, Show);
    }

    private static void Show(StatLine line, IGrouping<StatType, StatModifier> kind)
    {
        var sums = kind.ToLookup(stat => stat.Operation == StatModifier.OperationType.Percentage, stat => stat.Value);
        var added = sums[false].Sum();
        var share = sums[true].Sum();
        line.Icon!.Sprite = Assets.Load<Sprite>(StatLines.IconOf(kind.Key));
        line.Name.Text = kind.Key.GetAcronym();
        line.Explain(kind.Key);
        (line.Value.Text, line.Gain.Text) = (added, share) switch
        {
            (_, 0) => (kind.Key.ValueToString(added, isSigned: true), string.Empty),
            (0, _) => ($"+{share}%", string.Empty),
            _ => (kind.Key.ValueToString(added, isSigned: true), $"+{share}%"),
        };
    }
}
