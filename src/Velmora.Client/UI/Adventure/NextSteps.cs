namespace Velmora.UI;

using Velmora.Game.Battle;
using Velmora.Model.BattleStatus;
using static BattleResultPopup;

/// <summary>What a player can do after a fight, and what happens when he does nothing.</summary>
/// <remarks>All rules for it stand here, but for those that end a running countdown: <see cref="BattleResultPopup"/> has them.</remarks>
/// <param name="Offered">The steps beside the way to the village, which is always open.</param>
/// <param name="AfterCountdown">The step that the window takes by itself, if any.</param>
/// <param name="WhyNot">The key of the text that says why it goes no further; null when there is nothing to say.</param>
public sealed record NextSteps(IReadOnlyList<NextState> Offered, NextState AfterCountdown, string? WhyNot)
{
    /// <summary>The step that stands out.</summary>
    public NextState Main => Offered.FirstOrDefault(step => step != NextState.PrepareStage, NextState.GoToMain);

    /// <summary>The step that the submit key takes. After a defeat, it leads to where another try shows its price.</summary>
    public NextState Submit => AfterCountdown != NextState.None ? AfterCountdown
        : Main == NextState.RepeatStage && Offered.Contains(NextState.PrepareStage) ? NextState.PrepareStage
        : Main;

    /// <param name="result">How the fight has ended.</param>
    /// <param name="canRefill">Whether the free refill of action points is ready.</param>
    public static NextSteps After(BattleResultPopup.Model result, bool canRefill)
    {
        if (result is { State: BattleLog.Result.Win, StageType: StageType.HackAndSlash, IsFirstVictory: true }
            && TutorialController.HasLessonAfter(result.StageID))
        {
            return new([], NextState.None, null); // the lesson waits in the village
        }

        var isOpenEnded = result is { IsEndStage: false, IsNextStageLocked: false };
        (NextState Step, bool IsOffered)[] steps =
        [
            (NextState.RefillActionPoint, !result.CanPay && canRefill),
            (NextState.NextStage, result is { CanPay: true, IsClear: true } && isOpenEnded),
            (
                NextState.RepeatStage,
                result.CanPay && (result.IsClear ? result is { IsOfEvent: true, IsEndStage: true } : result.IsPastOpening)),
            (NextState.PrepareStage, result.IsPastOpening && (!result.IsClear || result is { CanPay: true, IsEndStage: false })),
        ];
        var afterCountdown = result switch
        {
            { IsTrial: true } or { IsExitReserved: true } => NextState.GoToMain,
            { CanPay: false } or { IsClear: false } or { IsOfEvent: true, IsEndStage: true } => NextState.None,
            { IsOfEvent: true } when EventTickets.Left < 1 => NextState.None,
            _ when result.ClearedCountForEachWaves.Sum() > 1 => NextState.None,
            { WaitsForPress: true } => NextState.None,
            { IsEndStage: true } => NextState.GoToMain,
            { IsNextStageLocked: true } => NextState.None,
            _ => NextState.NextStage,
        };
        return new(
            result.IsTrial ? [] : [.. steps.Where(step => step.IsOffered).Select(step => step.Step)],
            afterCountdown,
            result switch
            {
                { FellWithLast: true } => "UI_RESULT_FELL_WITH_LAST",
                _ when afterCountdown != NextState.None => null,
                { CanPay: false } => "UI_BATTLE_RESULT_NOT_ENOUGH_ACTION_POINT",
                { IsOfEvent: true } when EventTickets.Left < 1 => "ERROR_NOT_ENOUGH_EVENT_DUNGEON_TICKETS_EXCEPTION",
                { State: BattleLog.Result.Win, IsClear: false, IsStageWon: false } => "UI_RESULT_WAVES",
                _ => null,
            });
    }
}
