/*
 * Defines the refusals of stage and tower actions, each of which builds its message from the
 * values that led to it. The messages begin with the action type and the addresses, so log lines
 * can be searched by either. The values go into the text only and are not kept as properties, so a
 * handler can act on the type but not on the numbers.
 */
namespace Velmora.Action.Exceptions;

public class FloorAlreadyClearedException(string actionType, string addressesHex, int floorId, int clearedFloor)
    : Exception($"{actionType} {addressesHex} Floor {floorId} already cleared. Cleared floor: {clearedFloor}");

public class InfiniteTowerScheduleEndedException(
    string actionType, string addressesHex, int infiniteTowerId, long currentBlockIndex, long endBlockIndex)
    : Exception($"{actionType} {addressesHex} Infinite tower {infiniteTowerId} schedule has ended. " +
        $"Current: {currentBlockIndex}, Ended at: {endBlockIndex}");

/// <summary>
/// Takes both ends of the schedule, for a caller that does not say on which side of it the block
/// lies; the other two schedule failures name only the end that was missed.
/// </summary>
public class InfiniteTowerScheduleNotActiveException(
    string actionType, string addressesHex, int infiniteTowerId, long currentBlockIndex, long startBlockIndex, long endBlockIndex)
    : Exception($"{actionType} {addressesHex} Infinite tower {infiniteTowerId} schedule is not active. " +
        $"Current: {currentBlockIndex}, Schedule: {startBlockIndex} - {endBlockIndex}");

public class InfiniteTowerScheduleNotStartedException(
    string actionType, string addressesHex, int infiniteTowerId, long currentBlockIndex, long startBlockIndex)
    : Exception($"{actionType} {addressesHex} Infinite tower {infiniteTowerId} schedule has not started yet. " +
        $"Current: {currentBlockIndex}, Starts at: {startBlockIndex}");

/// <summary>
/// One type serves both limits, and the flag chooses the wording. With a limit of 500, true and a
/// current 300 give "Insufficient ... Required: 500, Current: 300"; false and a current 700 give
/// "Excessive ... Maximum: 500, Current: 700".
/// </summary>
public class CombatPowerException(string actionType, string addressesHex, long requiredCp, long currentCp, bool isInsufficient)
    : Exception($"{actionType} {addressesHex} {(isInsufficient ? "Insufficient" : "Excessive")} combat power. " +
        $"{(isInsufficient ? "Required" : "Maximum")}: {requiredCp}, Current: {currentCp}");

/// <summary>
/// The flag says which bound was broken: true for a grade below the minimum, false for one above
/// the maximum. The required grade is that bound.
/// </summary>
public class InvalidItemGradeException(string actionType, string addressesHex, int itemGrade, int requiredGrade, bool isMinimum)
    : Exception($"{actionType} {addressesHex} Invalid item grade. " +
        $"Item grade '{itemGrade}' does not meet {(isMinimum ? "minimum" : "maximum")} requirement. " +
        $"{(isMinimum ? "Minimum" : "Maximum")} grade required: {requiredGrade}");

/// <summary>
/// Works as the grade failure does, with the flag naming the bound that the level broke.
/// </summary>
public class InvalidItemLevelException(string actionType, string addressesHex, int itemLevel, int requiredLevel, bool isMinimum)
    : Exception($"{actionType} {addressesHex} Invalid item level. " +
        $"Item level '{itemLevel}' does not meet {(isMinimum ? "minimum" : "maximum")} requirement. " +
        $"{(isMinimum ? "Minimum" : "Maximum")} level required: {requiredLevel}");

public class NotEnoughInfiniteTowerTicketsException(string actionType, string addressesHex, int requiredTickets, int availableTickets)
    : Exception(
        $"{actionType} {addressesHex} Not enough infinite tower tickets. Required: {requiredTickets}, Available: {availableTickets}");

public class StageNotClearedException(string actionType, string addressesHex, int requiredStage, int clearedStage)
    : Exception($"{actionType} {addressesHex} Stage {requiredStage} not cleared. Cleared stage: {clearedStage}");
