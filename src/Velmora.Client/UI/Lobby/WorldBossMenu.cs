namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;

/// <summary>The way to the world boss; its sign is awake while a season runs.</summary>
public sealed class WorldBossMenu : MainMenu
{
    /// <summary>For how many blocks after a season its unclaimed prize is shown. Today the next season begins sooner.</summary>
    private const int SettleSeasonRewardInterval = 7200;

    public required SceneObject OnSeason { get; init; }

    public required SceneObject OffSeason { get; init; }

    public required SceneObject TimeContainer { get; init; }

    public required Image SeasonRewardIcon { get; init; }

    public required SceneObject TicketContainer { get; init; }

    public required Label TicketText { get; init; }

    public required Label TimeBlock { get; init; }

    public required RectTransform OnSeasonOutlineRect { get; init; }

    public required RectTransform OffSeasonOutlineRect { get; init; }

    protected override IEnumerable<Observable<Unit>> Changes =>
        [
            Game.Instance.Agent.BlockIndexSubject.OnMain().AsUnitObservable(), WorldBossStates.RaiderState.AsUnitObservable(),
            WorldBossStates.HasGradeRewards.AsUnitObservable(),
        ];

    protected override void ShowState()
    {
        var now = Game.Instance.Agent.BlockIndex;
        var isAwake = WorldBossFrontHelper.TryGetCurrentRow(now, out var season);
        OnSeason.SetActive(isAwake);
        OffSeason.SetActive(!isAwake);
        TimeContainer.SetActive(IsUnlocked && isAwake);
        TimeBlock.Text = ((season?.EndedBlockIndex ?? now) - now).BlockRangeToCountdown(limitUnit: true);
        var raider = IsUnlocked ? WorldBossStates.RaiderState.Value : null;
        TicketText.Text =
            $"{WorldBossFrontHelper.GetRemainTicket(raider, now, States.Instance.GameConfigState?.DailyWorldBossInterval ?? 0)}";
        TicketContainer.SetActive(isAwake && WorldBossStates.IsOnSeason && raider is not null);
        Notification.Show(IsUnlocked
            && WorldBossStates.PreRaiderState is { } past
            && (WorldBossStates.HasGradeRewards.Value || (!WorldBossStates.IsOnSeason && !past.HasClaimedReward)));
        SeasonRewardIcon.SceneObject.SetActive(
            raider is { HasClaimedReward: false }
                && !isAwake
                && WorldBossFrontHelper.TryGetPreviousRow(now, out var last)
                && last.EndedBlockIndex + SettleSeasonRewardInterval >= now);
        TutorialController.Instance.SetTutorialTarget(new(TutorialTargetType.WorldBossButton, Button));
    }
}
