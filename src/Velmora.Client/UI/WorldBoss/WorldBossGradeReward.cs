namespace Velmora.UI;

using Velmora.Dispatch;
using Velmora.Dispatch.WorldBoss;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;

/// <summary>The rewards for grades: each grade that the player's best fight has reached pays once.</summary>
public sealed class WorldBossGradeReward : Component
{
    public required Label MyBestRecordText { get; init; }

    /// <summary>The grades on the road, from the lowest to the highest.</summary>
    public required IReadOnlyList<WorldBossGradeRewardItem> Items { get; init; }

    public required Bar Gauge { get; init; }

    public required PushButton ClaimButton { get; init; }

    public required Spinner LoadingIndicator { get; init; }

    public void Set(RaiderState? raider, int bossId)
    {
        if (!TableSheets.Instance.WorldBossCharacterSheet.TryGetValue(bossId, out var boss))
        {
            return;
        }

        var best = raider?.HighScore ?? 0;
        var isClaiming = LoadingHelper.ReceivingGradeRewards.Value;
        var rank = WorldBossHelper.CalculateRank(boss, best);
        var paid = isClaiming ? rank : raider?.LatestRewardRank ?? 0;
        var boost = BoostScheduleFrontHelper.FindActiveNow(BoostScheduleSheet.Targets.WorldBossRankReward, bossId);
        foreach (var row in TableSheets.Instance.WorldBossRankRewardSheet.Values.Where(
            row => row.BossId == bossId && row.Rank > 0 && row.Rank <= Items.Count))
        {
            Items[row.Rank - 1].Set(
                WorldBossFrontHelper.GetScoreInRank(row.Rank, boss),
                WorldBossFrontHelper.ApplyRuneRewardBoost(boost, row.Rune, bossId, row.Rank),
                WorldBossHelper.ApplyRewardBoost(boost, row.Crystal),
                WorldBossHelper.ApplyRewardBoost(boost, row.Circle));
        }

        for (var i = 0; i < Items.Count; i++)
        {
            Items[i].Received.SetActive(i < paid);
            Items[i].Active.SetActive(i >= paid && i < rank);
        }

        Gauge.Value = GaugeOf(boss, best, rank, Items.Count);
        MyBestRecordText.Text = best.Parted();
        ClaimButton.Interactable = paid < rank;
        ClaimButton.Text = isClaiming ? string.Empty : L10nManager.Localize("UI_CLAIM_REWARD");
        LoadingIndicator.SceneObject.SetActive(isClaiming);
    }

    /// <summary>Each grade stands in the middle of its part of the road.</summary>
    internal static float GaugeOf(WorldBossCharacterSheet.Row boss, long score, int rank, int ranks)
    {
        if (rank >= ranks)
        {
            return 1;
        }

        var from = WorldBossFrontHelper.GetScoreInRank(rank, boss);
        var to = WorldBossFrontHelper.GetScoreInRank(rank + 1, boss);
        var part = to > from ? Math.Clamp((float)(score - from) / (to - from), 0, 1) : 0;
        return (rank == 0 ? part / 2 : rank - 0.5f + part) / ranks;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ClaimButton.SetAction(() => ActionManager.Instance.ClaimRaidReward());
    }
}
