namespace Velmora.UI;

using Velmora.Engine;

public sealed class TowerWay : Component
{
    public required Label FloorText { get; init; }

    public required Label MaxScore { get; init; }

    public required RewardRow RandomItems { get; init; }

    /// <summary>How many potions it takes.</summary>
    public required Label ApCostText { get; init; }

    public required PushButton Button { get; init; }

    /// <summary>One light for each floor; those of this way are on.</summary>
    public required IReadOnlyList<Image> Floors { get; init; }
}
