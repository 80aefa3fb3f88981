namespace Velmora.UI;

using Velmora.Engine;

public sealed class GrindModule : Component
{
    public required EnhancementInventory grindInventory { get; init; }

    public required CostButton grindButton { get; init; }

    public required StakingBonus stakingBonus { get; init; }

    public required MaterialTray scroll { get; init; }

    public required IReadOnlyList<GrindReward> grindRewards { get; init; }

    public required CanvasGroup canvasGroup { get; init; }

    public required Button removeAllButton { get; init; }

    public required Button autoSelectButton { get; init; }

    /// <summary>Turns while it grinds.</summary>
    public required RectTransform wheel { get; init; }
}
