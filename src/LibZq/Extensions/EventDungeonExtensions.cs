/*
 * Looks up event dungeons and their stages, and works out how many tickets a character has left.
 * The ValidateFromAction methods are for input that must exist and throw with the action's
 * context, while the Try and list methods accept a null sheet and answer with false or an empty
 * list. Dungeons are tied to schedules and stages through their ids, so the lookups depend on how
 * those ids are built.
 */
namespace Velmora.Extensions;

using System.Diagnostics.CodeAnalysis;
using Velmora.Exceptions;
using Velmora.Model.Event;
using Velmora.TableData;

public static class EventDungeonExtensions
{
    /// <summary>
    /// Checks the dungeon first and then its stage, and names the parameter at fault in the
    /// exception. The missing-row error goes along as the inner exception.
    /// </summary>
    public static EventDungeonSheet.Row ValidateFromAction(
        this EventDungeonSheet sheet, int eventDungeonId, int eventDungeonStageId, string actionTypeText, string addressesHex)
    {
        if (!sheet.TryGetValue(eventDungeonId, out var row))
        {
            throw new InvalidActionFieldException(
                actionTypeText,
                addressesHex,
                nameof(eventDungeonId),
                " Aborted because the event dungeon is not found.",
                new SheetRowNotFoundException(addressesHex, sheet.Name, eventDungeonId));
        }

        // Both ends belong to the dungeon: with stages 1 to 20, 20 is accepted and 21 refused.
        return row.StageBegin <= eventDungeonStageId && eventDungeonStageId <= row.StageEnd
            ? row
            : throw new InvalidActionFieldException(
                actionTypeText,
                addressesHex,
                nameof(eventDungeonStageId),
                $"Aborted as the event dungeon stage id({eventDungeonStageId}) is out of the range of the event dungeon" +
                $"({row.StageBegin} ~ {row.StageEnd}).");
    }

    /// <summary>
    /// Checks only that the stage exists, not which dungeon it belongs to; the overload above does
    /// that.
    /// </summary>
    public static EventDungeonStageSheet.Row ValidateFromAction(
        this EventDungeonStageSheet sheet, int eventDungeonStageId, string actionTypeText, string addressesHex) =>
        sheet.TryGetValue(eventDungeonStageId, out var row)
            ? row
            : throw new InvalidActionFieldException(
                actionTypeText,
                addressesHex,
                nameof(eventDungeonStageId),
                $"{eventDungeonStageId}",
                new SheetRowNotFoundException(addressesHex, sheet.Name, eventDungeonStageId));

    /// <summary>
    /// The last four digits are the stage number: 10010005 gives 5. The id passes through Checked
    /// before it is divided.
    /// </summary>
    public static int ToEventDungeonStageNumber(this int eventDungeonStageId) =>
        EventScheduleExtensions.Checked(eventDungeonStageId, nameof(eventDungeonStageId)) % 10000;

    public static int GetStageNumber(this EventDungeonStageSheet.Row row) => row.Id.ToEventDungeonStageNumber();

    /// <summary>
    /// Derives the schedule from each dungeon's id and takes the first match in the sheet's order.
    /// </summary>
    public static bool TryGetRowByEventScheduleId(
        this EventDungeonSheet? sheet, int eventScheduleId, [NotNullWhen(true)] out EventDungeonSheet.Row? row)
    {
        row = sheet?.OrderedList?.FirstOrDefault(row => row.Id.ToEventScheduleId() == eventScheduleId);
        return row is not null;
    }

    /// <summary>
    /// Finds the dungeon whose stage range, both ends included, holds the stage.
    /// </summary>
    public static bool TryGetRowByEventDungeonStageId(
        this EventDungeonSheet? sheet, int eventDungeonStageId, [NotNullWhen(true)] out EventDungeonSheet.Row? row)
    {
        row = sheet?.OrderedList?.FirstOrDefault(row => row.StageBegin <= eventDungeonStageId && eventDungeonStageId <= row.StageEnd);
        return row is not null;
    }

    /// <summary>
    /// Both bounds are included; a beginning above the end gives an empty list.
    /// </summary>
    public static List<EventDungeonStageSheet.Row> GetStageRows(this EventDungeonStageSheet? sheet, int beginningStageId, int endStageId) =>
        [.. (sheet?.OrderedList ?? []).Where(row => beginningStageId <= row.Id && row.Id <= endStageId)];

    /// <summary>
    /// Compares StageId, not the row's own id as GetStageRows does.
    /// </summary>
    public static List<EventDungeonStageWaveSheet.Row> GetStageWaveRows(
        this EventDungeonStageWaveSheet? sheet, int beginningStageId, int endStageId) =>
        [.. (sheet?.OrderedList ?? []).Where(row => beginningStageId <= row.StageId && row.StageId <= endStageId)];

    /// <summary>The tickets that a character has, counting a reset that is due.</summary>
    public static int GetRemainingTicketsConsiderReset(
        this EventDungeonInfo? info, EventScheduleSheet.Row? eventScheduleRow, long currentBlockIndex)
    {
        if (eventScheduleRow is not { } row)
        {
            return 0;
        }

        // A character with no record yet has used nothing, so the full number applies from the
        // start block to the dungeon's end block, both included, and none outside it.
        if (info is null)
        {
            return row.StartBlockIndex <= currentBlockIndex && currentBlockIndex <= row.DungeonEndBlockIndex ? row.DungeonTicketsMax : 0;
        }

        var elapsed = currentBlockIndex - row.StartBlockIndex;
        // With a record but no block passed since the start, there is nothing to count.
        if (elapsed <= 0)
        {
            return 0;
        }

        var range = row.DungeonTicketsResetIntervalBlockRange;
        // Counts whole reset periods since the start; a range of 0 means no resets and must not
        // reach the division. The unchecked cast wraps instead of throwing when the quotient
        // exceeds an int.
        var interval = range == 0 ? 0 : unchecked((int)(elapsed / range));
        // Nothing is written here; a due reset is only taken into account. Start 1000, range 100
        // and block 1250 give interval 2: a record at interval 1 gets the maximum, one at 2 keeps
        // its remaining tickets.
        return interval > info.ResetTicketsInterval ? row.DungeonTicketsMax : info.RemainingTickets;
    }
}
