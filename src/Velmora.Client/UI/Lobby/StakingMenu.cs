namespace Velmora.UI;

using System.Globalization;
using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.State;
using Velmora.State.Subjects;

/// <summary>The player's savings, and when they next bear something.</summary>
public sealed class StakingMenu : MainMenu
{
    /// <summary>Seen when there are no savings yet, though the player has enough to begin.</summary>
    public required SceneObject notStakingObj { get; init; }

    public required Label levelText { get; init; }

    public required SceneObject levelTextParent { get; init; }

    public required Label stakedQmzText { get; init; }

    public required SceneObject claimableTimeContainer { get; init; }

    public required Label claimableTimeBlock { get; init; }

    protected override IEnumerable<Observable<Unit>> Changes =>
        [
            StakingSubject.Level.AsUnitObservable(), AgentStateSubject.Gold.AsUnitObservable(),
            Game.instance.Agent.BlockIndexSubject.OnMain().AsUnitObservable(),
        ];

    protected override void ShowState()
    {
        var states = States.Instance;
        var left = Math.Max(0, states.StakeStateV2?.ClaimableBlockIndex - Game.instance.Agent.BlockIndex ?? 0);
        var canStart = IsUnlocked
            && states.StakeStateV2 is null
            && states.StakeRegularRewardSheet?.Values.FirstOrDefault(row => row.Level == 1) is { } first
            && states.GoldBalanceState?.Gold.MajorUnit >= first.RequiredGold;
        levelText.Text = Numbers.Level(states.StakingLevel);
        stakedQmzText.Text = states.StakedBalance.MajorUnit.ToString("N0", CultureInfo.InvariantCulture);
        claimableTimeBlock.Text = left.BlockRangeToTimeSpanString(limitUnit: true);
        levelTextParent.SetActive(IsUnlocked && !states.StakedBalance.MajorUnit.IsZero);
        stakedQmzText.SceneObject.SetActive(levelTextParent.ActiveSelf);
        claimableTimeContainer.SetActive(IsUnlocked && left > 0);
        notStakingObj.SetActive(canStart);
        notification.Show(canStart || (IsUnlocked && states.StakeStateV2 is not null && left == 0));
    }
}
