namespace Velmora.UI;

using Velmora.Model.Elemental;
using Velmora.Model.Item;

/// <summary>Which things are to be seen. An empty set lets everything through.</summary>
public sealed record ItemFilterOptions
{
    public IReadOnlySet<int> Grades { get; init; } = new HashSet<int>();

    public IReadOnlySet<ElementalType> Elemental { get; init; } = new HashSet<ElementalType>();

    public IReadOnlySet<ItemSubType> ItemType { get; init; } = new HashSet<ItemSubType>();

    /// <summary>The chosen levels; the highest stands for all above it.</summary>
    public IReadOnlySet<int> UpgradeLevel { get; init; } = new HashSet<int>();

    public IReadOnlySet<int> OptionCount { get; init; } = new HashSet<int>();

    public IReadOnlySet<bool> WithSkill { get; init; } = new HashSet<bool>();

    public string SearchText { get; init; } = string.Empty;

    /// <summary>Whether any filter is set; the search text is none.</summary>
    public bool IsNeedFilter =>
        Grades.Count + Elemental.Count + ItemType.Count + UpgradeLevel.Count + OptionCount.Count + WithSkill.Count > 0;
}
