namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.State;
using Velmora.State.Subjects;

/// <summary>The bonus of crystal that the player's savings give.</summary>
public sealed class StakingBonus : Component
{
    public required Label StakingLevelText { get; init; }

    public required Label StakingBonusText { get; init; }

    public required Button Button { get; init; }

    public required Image EnableIcon { get; init; }

    protected override void OnCreated() => Button.SetAction(() => Widget.Find<StakingPopup>().Show());

    protected override void OnActivated() => OwnWhileActive(StakingSubject.Level.Prepend(States.Instance.StakingLevel).Subscribe(level =>
    {
        StakingLevelText.Text = $"{L10nManager.Localize("UI_MENU_STAKING")} {Numbers.Level(level)}";
        EnableIcon.Sprite = Assets.Load<Sprite>($"icon/savings/{level}");
        StakingBonusText.SceneObject.SetActive(level > 0);
        var more = TableSheets.Instance.CrystalMonsterCollectionMultiplierSheet.TryGetValue(level, out var row) ? row.Multiplier : 0;
        StakingBonusText.Text = $"+{more}%";
    }));
}
