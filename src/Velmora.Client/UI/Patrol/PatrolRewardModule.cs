namespace Velmora.UI;

using Velmora.Engine;

public sealed class PatrolRewardModule : Component
{
    public required RewardRow rewardViews { get; init; }

    public required Label patrolTimeText { get; init; }

    public required Bar patrolTimeGauge { get; init; }

    /// <summary>Stands where the gauge ends.</summary>
    public required RectTransform walker { get; init; }

    /// <summary>Half a round and a whole one.</summary>
    public required Label gaugeUnitText1 { get; init; }

    public required Label gaugeUnitText2 { get; init; }

    /// <summary>From 0 to 1.</summary>
    public float Way
    {
        get => patrolTimeGauge.Value;
        set
        {
            patrolTimeGauge.Value = value;
            walker.AnchorMin = walker.AnchorMax = new(value, 1);
        }
    }
}
