namespace Velmora.UI;

using Velmora.Battle;
using Velmora.Game.Battle;
using Velmora.Model.Buff;

/// <summary>Shown over a duel: the life and the buffs of both fighters.</summary>
public sealed partial class ArenaBattle : Widget
{
    public required ArenaStatus myStatus { get; init; }

    public required ArenaStatus enemyStatus { get; init; }

    /// <summary>Counts the hits in a row.</summary>
    public required ComboText comboText { get; init; }

    public void Show(ArenaFight fight)
    {
        foreach (var other in (Widget[])[Find<HeaderMenuStatic>(), Find<Status>(), Find<EventBanner>()])
        {
            other.Close(ignoreCloseAnimation: true);
        }

        myStatus.Set(fight.Player, fight.PlayerAvatar);
        enemyStatus.Set(fight.Enemy, fight.EnemyAvatar);
        comboText.comboMax = AttackCountHelper.GetCountMax(fight.Player.Level);
        comboText.Close();
        Show();
    }

    public void ShowStatus(bool isEnemy) => Of(isEnemy).Show();

    public void UpdateStatus(bool isEnemy, long currentHp, long maxHp, IReadOnlyDictionary<int, Buff> buffs)
    {
        Of(isEnemy).SetHp(currentHp, maxHp);
        Of(isEnemy).SetBuff(buffs);
    }

    public void ShowComboText(bool attacked) => comboText.Show(attacked);

    public override void Close(bool ignoreCloseAnimation = false)
    {
        myStatus.Close();
        enemyStatus.Close();
        base.Close(ignoreCloseAnimation);
    }

    /// <summary>Takes no key: a duel cannot be left.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }

    private ArenaStatus Of(bool isEnemy) => isEnemy ? enemyStatus : myStatus;
}
