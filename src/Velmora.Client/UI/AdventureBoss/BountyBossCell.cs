namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.TableData.AdventureBoss;

/// <summary>A boss who may come for the bounty, and what he is sure to leave to those who have paid.</summary>
public sealed class BountyBossCell : Component
{
    public required RectTransform BossImageRoot { get; init; }

    public required Label BossName { get; init; }

    public required ItemCell BaseItemView { get; init; }

    public void Show(AdventureBossWantedRewardSheet.Row reward)
    {
        if (!TableSheets.Instance.AdventureBossSheet.TryGetValue(reward.AdventureBossId, out var boss))
        {
            QmDebug.LogError($"Not found boss data. bossId: {reward.AdventureBossId}");
            SceneObject.SetActive(false);
            return;
        }

        BossImageRoot.ShowBoss(boss.BossId);
        BossName.Text = L10nManager.LocalizeCharacterName(boss.BossId);
        BaseItemView.Show(reward.FixedReward);
    }
}
