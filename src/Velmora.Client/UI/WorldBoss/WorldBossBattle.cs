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
    public required RaidBossStatus bossStatus { get; init; }

    public required RaidPlayerStatus playerStatus { get; init; }

    public required ComboText comboText { get; init; }

    public required RaidProgressBar progressBar { get; init; }

    /// <summary>A press anywhere ends the scene that is playing.</summary>
    public required Button sceneButton { get; init; }

    public required PushButton skipButton { get; init; }

    public void Show(RaidFight fight)
    {
        foreach (var other in (Widget[])[Find<HeaderMenuStatic>(), Find<Status>(), Find<EventBanner>()])
        {
            other.Close(ignoreCloseAnimation: true);
        }

        comboText.comboMax = AttackCountHelper.GetCountMax(fight.Player.Level);
        comboText.Close();
        bossStatus.SceneObject.SetActive(false);
        playerStatus.characterView.Show(CharacterAppearance.LookOf(fight.Player, ActionManager.Hero), fight.Player.Level);
        playerStatus.UpdateTurnLimit(0);
        progressBar.Clear(fight.BossId);
        Show();
    }

    public void UpdateScore(long score) => progressBar.UpdateScore(score);

    public void OnWaveCompleted() => progressBar.CompleteWave();

    public void SetBossProfile(Enemy boss, int turnLimit)
    {
        bossStatus.SetProfile(boss);
        playerStatus.UpdateTurnLimit(turnLimit);
    }

    public void UpdateStatus(long currentHp, long maxHp, IReadOnlyDictionary<int, Buff> buffs)
    {
        bossStatus.SetHp(currentHp, maxHp);
        bossStatus.buffLayout.SetBuff(buffs);
    }

    /// <summary>Each wave has its own turns.</summary>
    public void CountTurn(int turn) => playerStatus.Count(turn);

    public void ShowComboText(bool attacked) => comboText.Show(attacked);

    /// <summary>A raid cannot be left, but its replay can be skipped.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
        sceneButton.SetAction(() => RaidStage.instance.SkipCutscene());
        skipButton.SetAction(() => RaidStage.instance.SkipBattle());
    }
}
