namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A boss, and what it leaves to those who have paid for it.</summary>
public sealed class BossRewardCell : Component
{
    public required RectTransform bossImgRoot { get; init; }

    /// <summary>This is sure; of the others there is one.</summary>
    public required ItemCell confirmRewardItemView { get; init; }

    public required RewardRow randomRewardItemViews { get; init; }
}
