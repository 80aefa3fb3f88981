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
    /// <summary>Blocks from the end of a season until its prizes have been handed out.</summary>
    private const int SettleSeasonRewardInterval = 7200;

    public required SceneObject onSeason { get; init; }

    public required SceneObject offSeason { get; init; }

    public required SceneObject timeContainer { get; init; }

    public required Image seasonRewardIcon { get; init; }

    public required SceneObject ticketContainer { get; init; }

    public required Label ticketText { get; init; }

    public required Label timeBlock { get; init; }

    public required RectTransform onSeasonOutlineRect { get; init; }

    public required RectTransform offSeasonOutlineRect { get; init; }

    protected override IEnumerable<Observable<Unit>> Changes =>
        [
            Game.instance.Agent.BlockIndexSubject.OnMain().AsUnitObservable(), WorldBossStates.RaiderState.AsUnitObservable(),
            WorldBossStates.HasGradeRewards.AsUnitObservable(),
        ];

    protected override void ShowState()
    {
        var now = Game.instance.Agent.BlockIndex;
        var isAwake = WorldBossFrontHelper.TryGetCurrentRow(now, out var season);
        onSeason.SetActive(isAwake);
        offSeason.SetActive(!isAwake);
        timeContainer.SetActive(IsUnlocked && isAwake);
        timeBlock.Text = ((season?.EndedBlockIndex ?? now) - now).BlockRangeToTimeSpanString(limitUnit: true);
        var raider = IsUnlocked ? WorldBossStates.RaiderState.Value : null;
        ticketText.Text =
            $"{WorldBossFrontHelper.GetRemainTicket(raider, now, States.Instance.GameConfigState?.DailyWorldBossInterval ?? 0)}";
        ticketContainer.SetActive(isAwake && raider is not null);
        notification.Show(raider is not null && (WorldBossStates.HasGradeRewards.Value || (!isAwake && !raider.HasClaimedReward)));
        seasonRewardIcon.SceneObject.SetActive(
            raider is { HasClaimedReward: false }
                && !isAwake
                && WorldBossFrontHelper.TryGetPreviousRow(now, out var last)
                && last.EndedBlockIndex + SettleSeasonRewardInterval >= now);
        TutorialController.Instance.SetTutorialTarget(new(TutorialTargetType.WorldBossButton, button));
    }
}
