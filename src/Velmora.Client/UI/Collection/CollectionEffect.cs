namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Stat;

/// <summary>All that the full rows give together.</summary>
public sealed class CollectionEffect : Component
{
    public required IReadOnlyList<StatLine> statViews { get; init; }

    public required Label activeCount { get; init; }

    public required Label maxCount { get; init; }

    public required SceneObject content { get; init; }

    public required SceneObject empty { get; init; }

    public void Set(int activeCount, int maxCount, IEnumerable<StatModifier> stats)
    {
        content.SetActive(activeCount > 0);
        empty.SetActive(activeCount == 0);
        (this.activeCount.Text, this.maxCount.Text) = ($"{activeCount}", $"/{maxCount}");
        var kinds = stats.GroupBy(stat => stat.StatType).OrderBy(kind => kind.Key).ToArray();
        for (var i = 0; i < statViews.Count; i++)
        {
            statViews[i].SceneObject.SetActive(i < kinds.Length);
            if (i < kinds.Length)
            {
                Show(statViews[i], kinds[i]);
            }
        }
    }

    private static void Show(StatLine line, IGrouping<StatType, StatModifier> kind)
    {
        var sums = kind.ToLookup(stat => stat.Operation == StatModifier.OperationType.Percentage, stat => stat.Value);
        var (added, share) = (sums[false].Sum(), sums[true].Sum());
        line.Icon!.Sprite = Assets.Load<Sprite>(StatLines.IconOf(kind.Key));
        line.Name.Text = kind.Key.GetAcronym();
        (line.Value.Text, line.Gain.Text) = (added, share) switch
        {
            (_, 0) => (kind.Key.ValueToString(added, isSigned: true), string.Empty),
            (0, _) => ($"+{share}%", string.Empty),
            _ => (kind.Key.ValueToString(added, isSigned: true), $"+{share}%"),
        };
    }
}
