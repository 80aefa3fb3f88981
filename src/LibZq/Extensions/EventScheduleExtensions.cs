/*
 * Ties dungeon and recipe ids to their event schedule, prices dungeon tickets, works out stage
 * experience, and finds or checks the event open at a block. The first four digits of an id are
 * its schedule id, so the digit check in Checked stands behind ToEventScheduleId and, through it,
 * the validators. The two public validators differ in the end block and the kind they hand to the
 * shared ValidateFromAction, which returns the schedule row or throws. The TryGet pair searches by
 * block alone and reports a miss as false.
 */
namespace Velmora.Extensions;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Types.Assets;
using Velmora.Exceptions;
using Velmora.TableData;

/// <summary>
/// Events: whether an action falls into one, and what its tickets cost. Ids of an event's things begin with the event's id.
/// </summary>
public static class EventScheduleExtensions
{
    /// <summary>
    /// Divides the stage number in GetStageExp; as the division is whole, experience rises at
    /// stages 11, 22, 33 and so on.
    /// </summary>
    private const int StagesOfOneExp = 11;

    /// <summary>
    /// Cuts off the last four of eight digits: 10010003 gives 1001. The check keeps results between
    /// 1000 and 9999; other ids throw ArgumentException.
    /// </summary>
    public static int ToEventScheduleId(this int eventDungeonOrRecipeId) =>
        Checked(eventDungeonOrRecipeId, nameof(eventDungeonOrRecipeId)) / 10000;

    /// <summary>The older price, in whole numbers without a currency.</summary>
    public static long GetDungeonTicketCostV1(this EventScheduleSheet.Row row, int numberOfTicketPurchases) =>
        row.DungeonTicketPrice + ((long)Purchases(numberOfTicketPurchases) * row.DungeonTicketAdditionalPrice);

    public static FungibleAssetValue GetDungeonTicketCost(this EventScheduleSheet.Row row, int numberOfTicketPurchases, Currency currency)
    {
        // The sheet's prices count tenths here: price 10, additional price 5 and 3 purchases make
        // 25, or 2.5 of the currency. An overflow throws instead of wrapping into a wrong price.
        var tenths = checked(row.DungeonTicketPrice + (Purchases(numberOfTicketPurchases) * row.DungeonTicketAdditionalPrice));
        // Multiplying first keeps the fraction that dividing the whole number of tenths would
        // lose; only a remainder below the currency's smallest unit is dropped.
        return (currency * tenths).DivRem(10).Quotient;
    }

    /// <summary>
    /// With a seed value of 5, stages 1 to 10 give 1, stages 11 to 21 give 6 and stage 22 gives 11,
    /// times the multiplier.
    /// </summary>
    public static int GetStageExp(this EventScheduleSheet.Row row, int stageNumber, int multiplier = 1) =>
        multiplier * ((row.DungeonExpSeedValue * (stageNumber / StagesOfOneExp)) + 1);

    public static EventScheduleSheet.Row ValidateFromActionForDungeon(
        this EventScheduleSheet scheduleSheet,
        long blockIndex,
        int eventScheduleId,
        int eventDungeonId,
        string actionTypeText,
        string addressesHex) => ValidateFromAction(
            scheduleSheet, blockIndex, eventScheduleId, row => row.DungeonEndBlockIndex, ("dungeon", eventDungeonId),
            actionTypeText, addressesHex);

    public static EventScheduleSheet.Row ValidateFromActionForRecipe(
        this EventScheduleSheet scheduleSheet,
        long blockIndex,
        int eventScheduleId,
        int eventRecipeId,
        string actionTypeText,
        string addressesHex) => ValidateFromAction(
            scheduleSheet, blockIndex, eventScheduleId, row => row.RecipeEndBlockIndex, ("recipe", eventRecipeId),
            actionTypeText, addressesHex);

    /// <summary>
    /// Start and end block both count as inside, and the first match in the sheet's order wins. A
    /// null sheet or list gives false.
    /// </summary>
    public static bool TryGetRowForDungeon(
        this EventScheduleSheet? sheet, long blockIndex, [NotNullWhen(true)] out EventScheduleSheet.Row? row)
    {
        row = sheet?.OrderedList?.FirstOrDefault(row => row.StartBlockIndex <= blockIndex && blockIndex <= row.DungeonEndBlockIndex);
        return row is not null;
    }

    public static bool TryGetRowForRecipe(
        this EventScheduleSheet? sheet, long blockIndex, [NotNullWhen(true)] out EventScheduleSheet.Row? row)
    {
        row = sheet?.OrderedList?.FirstOrDefault(row => row.StartBlockIndex <= blockIndex && blockIndex <= row.RecipeEndBlockIndex);
        return row is not null;
    }

    /// <summary>The id itself, if it has the eight digits of an event's things.</summary>
    internal static int Checked(int id, string name) => id is >= 10_000_000 and <= 99_999_999
        ? id
        : throw new ArgumentException($"{name}({id}) must be between 10,000,000 and 99,999,999.");

    private static int Purchases(int numberOfTicketPurchases) => numberOfTicketPurchases >= 0
        ? numberOfTicketPurchases
        : throw new ArgumentException(
            $"{nameof(numberOfTicketPurchases)}({numberOfTicketPurchases}) must be greater than or equal to 0.");

    /// <summary>
    /// The checks go from schedule to block range to id, and the first to fail decides which field
    /// the exception names. With schedule 1001, recipe 10010002 passes, while 10020002 derives 1002
    /// and throws.
    /// </summary>
    private static EventScheduleSheet.Row ValidateFromAction(
        EventScheduleSheet scheduleSheet,
        long blockIndex,
        int eventScheduleId,
        Func<EventScheduleSheet.Row, long> endOf,
        (string Kind, int Id) thing,
        string actionTypeText,
        string addressesHex)
    {
        if (!scheduleSheet.TryGetValue(eventScheduleId, out var row))
        {
            throw Invalid(
                nameof(eventScheduleId), $"{eventScheduleId}",
                new SheetRowNotFoundException(addressesHex, scheduleSheet.Name, eventScheduleId));
        }

        // Both bounds are inclusive, as in the TryGet searches, so the two agree on an event's
        // last block.
        if (blockIndex < row.StartBlockIndex || blockIndex > endOf(row))
        {
            throw Invalid(
                nameof(eventScheduleId),
                $"Aborted as the block index({blockIndex}) is out of the range of the event schedule({row.StartBlockIndex} ~ {endOf(row)}).");
        }

        var field = thing.Kind is "dungeon" ? "eventDungeonId" : "eventRecipeId";
        int derived;
        try
        {
            derived = thing.Id.ToEventScheduleId();
        }
        catch (ArgumentException e)
        {
            // Wraps the digit error, so that a malformed id surfaces as the same exception type as
            // the other failed checks.
            throw Invalid(field, $"{thing.Id}", e);
        }

        return derived == eventScheduleId
            ? row
            : throw Invalid(
                field,
                $"Aborted as the derived event schedule id({derived}) from event {thing.Kind} id({thing.Id})" +
                $" is not matched with the event schedule id({eventScheduleId}).");

        InvalidActionFieldException Invalid(string fieldName, string message, Exception? inner = null) =>
            new(actionTypeText, addressesHex, fieldName, message, inner);
    }
}
