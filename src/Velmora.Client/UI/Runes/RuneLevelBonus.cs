namespace Velmora.UI;

using Velmora.Engine;

/// <summary>All runes together make the hero stronger.</summary>
public sealed class RuneLevelBonus : Component
{
    public required Label bonusText { get; init; }

    public required RuneLevelBonusDiff reward { get; init; }

    public required Button infoButton { get; init; }
}
