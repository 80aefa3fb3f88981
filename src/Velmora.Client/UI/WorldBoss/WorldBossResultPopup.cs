namespace Velmora.UI;

using Velmora.ApiClient.SeasonPass;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game.Battle;

/// <summary>What a fight with the great beast was worth: one letter, one number, and what fell from it.</summary>
public sealed partial class WorldBossResultPopup : PopupWidget
{
    private IReadOnlyList<MailReward> _killRewards = [];

    public required Image grade { get; init; }

    public required SceneObject seasonBestObject { get; init; }

    public required Label scoreText { get; init; }

    public required PushButton closeButton { get; init; }

    /// <summary>The rewards: first materials, then runes.</summary>
    public required RewardRow rewardViews { get; init; }

    public required SceneObject practiceText { get; init; }

    /// <summary>The courage that the fight has brought for the season pass.</summary>
    public required SceneObject seasonPassObjs { get; init; }

    public required Label seasonPassCourageAmount { get; init; }

    public void Show(RaidFight fight)
    {
        AudioController.instance.PlayMusic(MusicCode.WorldBossBattleResult);
        scoreText.Text = $"{fight.DamageDealt:N0}";
        grade.ShowGradeOrFace(fight.BossId, fight.DamageDealt);
        seasonBestObject.SetActive(fight.IsNewRecord);
        practiceText.SetActive(fight.IsPractice);
        rewardViews.Show(fight.BattleRewards);
        Courage.Show([seasonPassObjs], seasonPassCourageAmount, ActionType.raid, fight.IsPractice ? 0 : 1);
        _killRewards = fight.KillRewards;
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = GoOn;
        closeButton.SetAction(GoOn);
    }

    private void GoOn()
    {
        Close();
        RaidStage.instance.Leave();
        if (_killRewards.Count > 0)
        {
            Find<WorldBossRewardScreen>().Show(_killRewards, "UI_BOSS_KILL_REWARDS", GoBack);
        }
        else
        {
            GoBack();
        }
    }

    private static void GoBack() => Find<WorldBoss>().Show();
}
