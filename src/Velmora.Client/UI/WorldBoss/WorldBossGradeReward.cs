namespace Velmora.UI;

using Velmora.Engine;

public sealed class WorldBossGradeReward : Component
{
    public required Label myBestRecordText { get; init; }

    /// <summary>From the lowest grade to the highest.</summary>
    public required IReadOnlyList<WorldBossGradeRewardItem> items { get; init; }

    public required Bar gauge { get; init; }

    public required PushButton claimButton { get; init; }

    public required Spinner loadingIndicator { get; init; }
}
