namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Helper;
using Velmora.Lookup;
using Velmora.TableData;

/// <summary>From the best grade down to none at all: what each fight gives, and what the beast's end does.</summary>
public sealed class WorldBossBattleReward : Component
{
    public required IReadOnlyList<(Image Strip, CanvasGroup Whole)> Rows { get; init; }

    /// <summary>Stands where a grade has its letter for heroes who have not reached the first one.</summary>
    public required Image Beast { get; init; }

    public required IReadOnlyList<WorldBossBattleRewardItem> BattleRewardItems { get; init; }

    public required IReadOnlyList<WorldBossBattleRewardItem> KillRewardItems { get; init; }

    /// <param name="bossId">The beast.</param>
    /// <param name="rank">What the player's best fight has reached; null before the first.</param>
    public void Set(int bossId, int? rank)
    {
        Beast.Sprite = WorldBossLook.FaceOf(bossId);
        Mark(rank);
        Show(BattleRewardItems, WorldBossFrontHelper.GetBattleRewards(bossId), BoostScheduleSheet.Targets.WorldBossBattleReward);
        Show(KillRewardItems, WorldBossFrontHelper.GetKillRewards(bossId), BoostScheduleSheet.Targets.WorldBossKillReward);

        void Show(IReadOnlyList<WorldBossBattleRewardItem> items, IEnumerable<WorldBossDrawnRewardRow> rows, string target)
        {
            var boost = BoostScheduleFrontHelper.FindActiveNow(target, bossId);
            var best = rows.OrderByDescending(row => row.Rank).ToList();
            items.Show(best, (item, row) => item.Set(
                WorldBossFrontHelper.ApplyRuneRewardBoost(boost, row.RuneMin, row.RuneMax, bossId, row.Rank),
                WorldBossHelper.ApplyRewardBoost(boost, row.Crystal), WorldBossHelper.ApplyRewardBoost(boost, row.Circle)));
        }
    }

    /// <summary>Marks the row of the player's own grade.</summary>
    internal void Mark(int? rank)
    {
        for (var i = 0; i < Rows.Count; i++)
        {
            var isOwn = Rows.Count - 1 - i == rank;
            Rows[i].Strip.Sprite = Assets.Load<Sprite>(isOwn ? "ui/strip/chosen" : "ui/strip");
            Rows[i].Whole.Alpha = isOwn || rank is null ? 1 : 0.6f;
            foreach (var prize in (LabelledPart[])[.. BattleRewardItems[i].Prizes, .. KillRewardItems[i].Prizes])
            {
                prize.Label.Look = (isOwn ? Look.PaperValue : Look.Value).Letters;
            }
        }
    }
}
