namespace Velmora.UI;

using Velmora.Battle;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Game.Character;
using Velmora.Model;
using Velmora.Model.Buff;

/// <summary>Shown over a raid: the state of the boss and of the hero, and the waves.</summary>
public sealed partial class WorldBossBattle : Widget
{
    public required RaidBossStatus BossStatus { get; init; }

    public required RaidPlayerStatus PlayerStatus { get; init; }

    public required ComboText ComboText { get; init; }

    public required RaidProgressBar ProgressBar { get; init; }

    /// <summary>A press anywhere ends the scene that is playing.</summary>
    public required Button SceneButton { get; init; }

    public required PushButton SkipButton { get; init; }

    public void Show(RaidFight fight, int turnLimit)
    {
        foreach (var other in (Widget[])[Find<HeaderMenuStatic>(), Find<Status>(), Find<EventBanner>()])
        {
            other.Close(ignoreCloseAnimation: true);
        }

        ComboText.ComboMax = AttackCountHelper.GetCountMax(fight.Player.Level);
        ComboText.Close();
        BossStatus.SceneObject.SetActive(false);
        PlayerStatus.CharacterView.Show(CharacterAppearance.LookOf(fight.Player, ActionManager.Hero), fight.Player.Level);
        PlayerStatus.Count(0);
        PlayerStatus.UpdateTurnLimit(turnLimit);
        ProgressBar.Clear(fight.BossId);
        Show();
    }

    public void UpdateScore(long score) => ProgressBar.UpdateScore(score);

    public void OnWaveCompleted() => ProgressBar.CompleteWave();

    public void SetBossProfile(Enemy boss, int turnLimit)
    {
        BossStatus.SetProfile(boss);
        PlayerStatus.UpdateTurnLimit(turnLimit);
    }

    public void UpdateStatus(long currentHp, long maxHp, IReadOnlyDictionary<int, Buff> buffs)
    {
        BossStatus.SetHp(currentHp, maxHp);
        BossStatus.BuffLayout.SetBuff(buffs);
    }

    public void CountTurn(int turn) => PlayerStatus.Count(turn);

    public void ShowComboText(bool attacked) => ComboText.Show(attacked);

    /// <summary>A raid cannot be left, but its replay can be skipped.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
        SceneButton.SetAction(() => RaidStage.Instance.SkipCutscene());
        SkipButton.SetAction(() => RaidStage.Instance.SkipBattle());
    }
}
