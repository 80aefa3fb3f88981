namespace Velmora.UI;

using Velmora.ApiClient.SeasonPass;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.L10n;

/// <summary>What a fight with the great beast was worth: one letter, one number, and what fell from it.</summary>
public sealed partial class WorldBossResultPopup : PopupWidget
{
    private IReadOnlyList<MailReward> _killRewards = [];

    public required Label Praise { get; init; }

    public required Image Grade { get; init; }

    public required SceneObject SeasonBestObject { get; init; }

    public required Label ScoreText { get; init; }

    public required PushButton CloseButton { get; init; }

    /// <summary>The rewards: first materials, then runes.</summary>
    public required RewardRow RewardViews { get; init; }

    public required SceneObject PracticeText { get; init; }

    /// <summary>The courage that the fight has brought for the season pass.</summary>
    public required SceneObject SeasonPassObjs { get; init; }

    public required Label SeasonPassCourageAmount { get; init; }

    public void Show(RaidFight fight)
    {
        AudioController.Instance.PlayMusic(MusicCode.WorldBossBattleResult);
        Praise.Text = L10nManager.Localize(fight.DamageDealt > 0 ? "UI_WORLD_BOSS_WELL_FOUGHT" : "UI_RESULT_GROW");
        ScoreText.Text = fight.DamageDealt.Parted();
        Grade.ShowGradeOrFace(fight.BossId, fight.DamageDealt);
        SeasonBestObject.SetActive(fight.IsNewRecord);
        PracticeText.SetActive(fight.IsPractice);
        RewardViews.Show(fight.BattleRewards);
        Courage.Show([SeasonPassObjs], SeasonPassCourageAmount, ActionType.raid, fight.IsPractice ? 0 : 1);
        _killRewards = fight.KillRewards;
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = GoOn;
        SubmitWidget = GoOn;
        CloseButton.SetAction(GoOn);
    }

    private void GoOn()
    {
        Close();
        RaidStage.Instance.Leave();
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
