namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What the hero carries, one kind at a time.</summary>
public sealed class Inventory : Component
{
    public required MarkedTab equipmentButton { get; init; }

    public required MarkedTab costumeButton { get; init; }

    public required MarkedTab runeButton { get; init; }

    public required MarkedTab consumableButton { get; init; }

    public required MarkedTab materialButton { get; init; }

    public required MarkedTab fungibleAssetButton { get; init; }

    public required ScrollView scroll { get; init; }

    /// <summary>One more place in the grid.</summary>
    public required Func<ItemCell> cell { get; init; }

    public bool resetScrollOnShow { get; init; } = true;

    /// <summary>Where the sheet about an item opens.</summary>
    public required RectTransform tooltipSocket { get; init; }
}

/// <summary>A tab that can call.</summary>
public sealed record MarkedTab(Tab Tab, Badge Notification);
