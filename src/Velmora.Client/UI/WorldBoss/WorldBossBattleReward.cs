namespace Velmora.UI;

using Velmora.Engine;

public sealed class WorldBossBattleReward : Component
{
    public required IReadOnlyList<WorldBossBattleRewardItem> battleRewardItems { get; init; }

    public required IReadOnlyList<WorldBossBattleRewardItem> killRewardItems { get; init; }
}
