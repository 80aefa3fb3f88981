namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.State;
using Velmora.State.Subjects;

/// <summary>What is put by, and when it next bears something.</summary>
public sealed class StakingMenu : MainMenu
{
    public required SceneObject notStakingObj { get; init; }

    public required Label levelText { get; init; }

    public required SceneObject levelTextParent { get; init; }

    public required Label stakedQmzText { get; init; }

    public required Label claimableTimeBlock { get; init; }

    protected override void OnActivated()
    {
        base.OnActivated();
        Show();
        OwnWhileActive(StakingSubject.Level.AsUnitObservable().Merge(AgentStateSubject.Gold.AsUnitObservable())
            .Merge(Game.instance.Agent.BlockIndexSubject.OnMain().AsUnitObservable()).Subscribe(_ => Show()));
    }

    private void Show()
    {
        var states = States.Instance;
        var hasStake = states.StakeStateV2 is not null;
        var left = Math.Max(0, states.StakeStateV2?.ClaimableBlockIndex - Game.instance.Agent.BlockIndex ?? 0);
        var canStart = !hasStake && states.StakeRegularRewardSheet?.Values.FirstOrDefault(row => row.Level == 1) is { } first
            && states.GoldBalanceState?.Gold.MajorUnit >= first.RequiredGold;
        levelText.Text = $"Lv. {states.StakingLevel}";
        stakedQmzText.Text = states.StakedBalance.MajorUnit.ToString("N0", System.Globalization.CultureInfo.InvariantCulture);
        claimableTimeBlock.Text = left.BlockRangeToTimeSpanString(limitUnit: true);
        levelTextParent.SetActive(IsUnlocked && states.StakedBalance.MajorUnit > 0);
        stakedQmzText.SceneObject.SetActive(IsUnlocked && states.StakedBalance.MajorUnit > 0);
        claimableTimeBlock.Transform.Parent!.SceneObject.SetActive(IsUnlocked && hasStake && left > 0);
        notStakingObj.SetActive(IsUnlocked && canStart);
        Notify(IsUnlocked && (canStart || (hasStake && left == 0)));
    }
}
