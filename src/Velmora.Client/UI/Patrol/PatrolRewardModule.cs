namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.State;
using Velmora.TableData;

/// <summary>How far the patrol has come, and what a whole round brings.</summary>
public sealed class PatrolRewardModule : Component
{
    /// <summary>More rewards than that are shown smaller.</summary>
    public const int RewardRoom = 5;

    public required RewardRow RewardViews { get; init; }

    public required Label PatrolTimeText { get; init; }

    public required Bar PatrolTimeGauge { get; init; }

    /// <summary>The companion, who stands where the gauge ends.</summary>
    public required RectTransform Walker { get; init; }

    /// <summary>The times of half a round and of a whole one.</summary>
    public required Label GaugeUnitText1 { get; init; }

    public required Label GaugeUnitText2 { get; init; }

    /// <summary>How far the round has come, from 0 to 1.</summary>
    public float Way
    {
        get => PatrolTimeGauge.Value;
        set
        {
            PatrolTimeGauge.Value = value;
            // The companion stays inside of the picture.
            Walker.AnchorMin = Walker.AnchorMax = new(Math.Clamp(value, 0.09f, 0.91f), 1);
        }
    }

    protected override void OnActivated()
    {
        OwnWhileActive(PatrolReward.Policy.Subscribe(policy =>
        {
            if (policy is not null)
            {
                SetPolicy(policy);
            }
        }));
        OwnWhileActive(PatrolReward.PatrolTime.Subscribe(SetPatrolTime));
    }

    private void SetPolicy(PatrolRewardSheet.Row policy)
    {
        GaugeUnitText1.Text = (policy.Interval / 2).BlockRangeToTimeSpanString();
        GaugeUnitText2.Text = policy.Interval.BlockRangeToTimeSpanString();
        PatrolRewardSheet.RewardModel[] rewards = [.. policy.Rewards.Where(reward => reward.Count > 0)];
        foreach (var (cell, reward) in RewardViews.Take(rewards.Length, RewardRoom).Zip(rewards))
        {
            if (reward.ItemId > 0)
            {
                cell.ShowItem(reward.ItemId, reward.Count);
            }
            else
            {
                cell.ShowCurrency(reward.Ticker, reward.Count);
            }
        }

        SetPatrolTime(PatrolReward.PatrolTime.Value);
    }

    private void SetPatrolTime(long blocks)
    {
        if (PatrolReward.Policy.Value is { } policy)
        {
            PatrolTimeText.Text = L10nManager.Localize("UI_PATROL_TIME_FORMAT", blocks.BlockRangeToTimeSpanString());
            Way = Math.Clamp((float)blocks / policy.Interval, 0, 1);
        }
    }
}
