namespace Velmora.UI;

using Velmora.Battle;
using Velmora.Game.Battle;
using Velmora.Model.Buff;

/// <summary>Shown over a duel: the life and the buffs of both fighters.</summary>
public sealed partial class ArenaBattle : Widget
{
    public required ArenaStatus MyStatus { get; init; }

    public required ArenaStatus EnemyStatus { get; init; }

    /// <summary>Counts the hits in a row.</summary>
    public required ComboText ComboText { get; init; }

    public void Show(ArenaFight fight)
    {
        foreach (var other in (Widget[])[Find<HeaderMenuStatic>(), Find<Status>(), Find<EventBanner>()])
        {
            other.Close(ignoreCloseAnimation: true);
        }

        MyStatus.Set(fight.Player, fight.PlayerAvatar);
        EnemyStatus.Set(fight.Enemy, fight.EnemyAvatar);
        ComboText.ComboMax = AttackCountHelper.GetCountMax(fight.Player.Level);
        ComboText.Close();
        Show();
    }

    public void ShowStatus(bool isEnemy) => Of(isEnemy).Show();

    public void UpdateStatus(bool isEnemy, long currentHp, long maxHp, IReadOnlyDictionary<int, Buff> buffs)
    {
        Of(isEnemy).SetHp(currentHp, maxHp);
        Of(isEnemy).SetBuff(buffs);
    }

    public void ShowComboText(bool attacked) => ComboText.Show(attacked);

    public override void Close(bool ignoreCloseAnimation = false)
    {
        MyStatus.Close();
        EnemyStatus.Close();
        base.Close(ignoreCloseAnimation);
    }

    /// <summary>Takes no key: a duel cannot be left.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }

    private ArenaStatus Of(bool isEnemy) => isEnemy ? EnemyStatus : MyStatus;
}
