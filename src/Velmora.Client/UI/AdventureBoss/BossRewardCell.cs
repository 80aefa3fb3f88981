namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.TableData.AdventureBoss;

/// <summary>A boss, and what it leaves to those who have paid for it.</summary>
public sealed class BossRewardCell : Component
{
    public required RectTransform BossImgRoot { get; init; }

    /// <summary>The reward of everybody who has offered a bounty. Of the random rewards, each of them gets one.</summary>
    public required ItemCell ConfirmRewardItemView { get; init; }

    public required RewardRow RandomRewardItemViews { get; init; }

    public void Show(AdventureBossSheet.Row boss)
    {
        BossImgRoot.ShowBoss(boss.BossId);
        if (!TableSheets.Instance.AdventureBossWantedRewardSheet.TryGetValue(boss.Id, out var left))
        {
            QmDebug.LogError($"AdventureBossWantedRewardSheet not found id:{boss.Id}");
            return;
        }

        ConfirmRewardItemView.Show(left.FixedReward);
        var cells = RandomRewardItemViews.Take(left.RandomRewards.Count);
        for (var i = 0; i < left.RandomRewards.Count; i++)
        {
            cells[i].Show(left.RandomRewards[i]);
        }
    }
}
