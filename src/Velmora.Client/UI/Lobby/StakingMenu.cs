namespace Velmora.UI;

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
    public required SceneObject NotStakingObj { get; init; }

    public required Label LevelText { get; init; }

    public required SceneObject LevelTextParent { get; init; }

    public required Label StakedQmzText { get; init; }

    public required SceneObject ClaimableTimeContainer { get; init; }

    public required Label ClaimableTimeBlock { get; init; }

    protected override IEnumerable<Observable<Unit>> Changes =>
        [
            StakingSubject.Level.AsUnitObservable(), AgentStateSubject.Gold.AsUnitObservable(),
            Game.Instance.Agent.BlockIndexSubject.OnMain().AsUnitObservable(),
        ];

    protected override void ShowState()
    {
        var states = States.Instance;
        var left = Math.Max(0, states.StakeStateV2?.ClaimableBlockIndex - Game.Instance.Agent.BlockIndex ?? 0);
        var canStart = IsUnlocked
            && states.StakeStateV2 is null
            && states.StakeRegularRewardSheet?.Values.FirstOrDefault(row => row.Level == 1) is { } first
            && states.GoldBalanceState?.Gold.MajorUnit >= first.RequiredGold;
        Sign.Icon.Sprite = Assets.Load<Sprite>($"icon/savings/{states.StakingLevel}");
        LevelText.Text = Numbers.Level(states.StakingLevel);
        StakedQmzText.Text = $"<sprite name=icon/coin>\u00A0{states.StakedBalance.ToAmount()}";
        ClaimableTimeBlock.Text = left.BlockRangeToCountdown(limitUnit: true);
        LevelTextParent.SetActive(IsUnlocked && !states.StakedBalance.MajorUnit.IsZero);
        StakedQmzText.SceneObject.SetActive(LevelTextParent.ActiveSelf);
        ClaimableTimeContainer.SetActive(IsUnlocked && states.StakingLevel > 0);
        NotStakingObj.SetActive(canStart);
        Notification.Show(canStart || (IsUnlocked && states.HasHarvest));
    }
}
