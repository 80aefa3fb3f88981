namespace Velmora.UI;

using Velmora.Engine;

public sealed class WorldBossSeasonReward : Component
{
    public required Label worldBossTotalDamageText { get; init; }

    public required RewardRow rewardItem { get; init; }

    public required Label userTotalDamageText { get; init; }

    public required RewardRow rewardItems { get; init; }

    public required PushButton claimButton { get; init; }

    public required Spinner loadingIndicator { get; init; }
}
