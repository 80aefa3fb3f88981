namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Helper;
using Velmora.Lookup;
using Velmora.TableData;

/// <summary>From the best grade down: what each fight gives, and what the beast's end does.</summary>
public sealed class WorldBossBattleReward : Component
{
    public required IReadOnlyList<WorldBossBattleRewardItem> battleRewardItems { get; init; }

    public required IReadOnlyList<WorldBossBattleRewardItem> killRewardItems { get; init; }

    public void Set(int bossId)
    {
        Show(battleRewardItems, WorldBossFrontHelper.GetBattleRewards(bossId), BoostScheduleSheet.Targets.WorldBossBattleReward);
        Show(killRewardItems, WorldBossFrontHelper.GetKillRewards(bossId), BoostScheduleSheet.Targets.WorldBossKillReward);

        void Show(IReadOnlyList<WorldBossBattleRewardItem> items, IEnumerable<WorldBossDrawnRewardRow> rows, string target)
        {
            var boost = BoostScheduleFrontHelper.FindActiveNow(target, bossId);
            var best = rows.Where(row => row.Rank > 0).OrderByDescending(row => row.Rank).ToList();
            for (var i = 0; i < items.Count; i++)
            {
                items[i].SceneObject.SetActive(i < best.Count);
                if (i < best.Count)
                {
                    var runes = WorldBossFrontHelper.ApplyRuneRewardBoost(boost, best[i].RuneMin, best[i].RuneMax, bossId, best[i].Rank);
                    items[i].Set(runes, WorldBossHelper.ApplyRewardBoost(boost, best[i].Crystal), WorldBossHelper.ApplyRewardBoost(boost, best[i].Circle));
                }
            }
        }
    }
}
