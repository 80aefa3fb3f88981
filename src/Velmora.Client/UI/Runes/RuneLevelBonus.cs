namespace Velmora.UI;

using Velmora.Engine;

/// <summary>All runes together make the hero stronger.</summary>
public sealed class RuneLevelBonus : Component
{
    public required Label BonusText { get; init; }

    public required RuneLevelBonusDiff Reward { get; init; }

    public required Button InfoButton { get; init; }
}
