namespace Velmora.UI;

using Velmora.Engine;

/// <summary>So much more crystal, because the player has savings.</summary>
public sealed class StakingBonus : Component
{
    public required Label stakingLevelText { get; init; }

    public required Label stakingBonusText { get; init; }

    public required Button button { get; init; }

    public required Image enableIcon { get; init; }
}
