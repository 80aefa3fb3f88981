/*
 * Finds for a block the event whose dungeon is open and the event that offers recipes, and derives
 * from them the table rows, the tickets and the countdown texts. Follow calls FollowEvents, which
 * sets both schedules before anything else, because the row properties, CountDungeonTickets and
 * ReadDungeonInfoAsync take the event from there and not from arguments. When the dungeon's event
 * changes, the hero's progress is read again, and the subscription made in Start counts the
 * tickets anew once it arrives. The values themselves are held by the Properties object in
 * Current.
 */
namespace Velmora.State;

using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
using Tagvex.Types;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.Extensions;
using Velmora.Game;
using Velmora.L10n;
using Velmora.TableData;
using DungeonInfo = Velmora.Model.Event.EventDungeonInfo;

public static partial class RxProps
{
    /// <summary>The event whose dungeon is open; it closes with the last block.</summary>
    public static ReactiveValue<EventScheduleSheet.Row?> EventScheduleRowForDungeon => Current.Value.DungeonSchedule;

    /// <summary>
    /// Looked up at each call, so it tells nobody of a change; follow EventScheduleRowForDungeon
    /// for that. Null while no dungeon is open, and also when the table has no dungeon for the open
    /// event.
    /// </summary>
    public static EventDungeonSheet.Row? EventDungeonRow =>
        EventScheduleRowForDungeon.Value is { } schedule
            && TableSheets.Instance.EventDungeonSheet.TryGetRowByEventScheduleId(schedule.Id, out var row)
            ? row
            : null;

    public static IReadOnlyList<EventDungeonStageSheet.Row> EventDungeonStageRows =>
        EventDungeonRow is { } row ? TableSheets.Instance.EventDungeonStageSheet.GetStageRows(row.StageBegin, row.StageEnd) : [];

    public static IReadOnlyList<EventDungeonStageWaveSheet.Row> EventDungeonStageWaveRows =>
        EventDungeonRow is { } row ? TableSheets.Instance.EventDungeonStageWaveSheet.GetStageWaveRows(row.StageBegin, row.StageEnd) : [];

    /// <summary>The hero's progress in the event's dungeon; null before his first fight there.</summary>
    public static AsyncUpdatableRxProp<DungeonInfo> EventDungeonInfo => Current.Value.DungeonInfo;

    public static ReactiveValue<TicketProgress> EventDungeonTicketProgress => Current.Value.DungeonTickets;

    public static ReactiveValue<string> EventDungeonRemainingTimeText => Current.Value.DungeonTime;

    /// <summary>The event whose recipes can be made.</summary>
    public static ReactiveValue<EventScheduleSheet.Row?> EventScheduleRowForRecipe => Current.Value.RecipeSchedule;

    /// <summary>
    /// Goes by the recipe schedule and not by EventDungeonRow, since the two end at blocks of their
    /// own: recipes can still be offered when the dungeon is closed.
    /// </summary>
    public static IReadOnlyList<EventConsumableItemRecipeSheet.Row> EventConsumableItemRecipeRows =>
        EventScheduleRowForRecipe.Value is { } schedule
            ? TableSheets.Instance.EventConsumableItemRecipeSheet.GetRecipeRows(schedule.Id)
            : [];

    public static IReadOnlyList<EventMaterialItemRecipeSheet.Row> EventMaterialItemRecipeRows =>
        EventScheduleRowForRecipe.Value is { } schedule ? TableSheets.Instance.EventMaterialItemRecipeSheet.GetRecipeRows(schedule.Id) : [];

    public static ReactiveValue<string> EventRecipeRemainingTimeText => Current.Value.RecipeTime;

    private static void FollowEvents(long blockIndex)
    {
        var schedules = TableSheets.Instance.EventScheduleSheet;
        var before = EventScheduleRowForDungeon.Value;
        // The end block itself is left out. With an end at 1000, block 999 still has the dungeon
        // open with one block to go, and block 1000 gives null, so the countdown below is given at
        // least 1.
        var dungeon = schedules.TryGetRowForDungeon(blockIndex, out var open) && blockIndex < open.DungeonEndBlockIndex ? open : null;
        var recipe = schedules.TryGetRowForRecipe(blockIndex, out var offered) && blockIndex < offered.RecipeEndBlockIndex ? offered : null;
        EventScheduleRowForDungeon.Value = dungeon;
        EventScheduleRowForRecipe.Value = recipe;
        // Ids are compared, so another row object for the same event causes no reading. The new
        // schedule must be set by now, as the reading depends on it; when the dungeon has closed,
        // the same call brings the progress back to null.
        if (dungeon?.Id != before?.Id)
        {
            EventDungeonInfo.UpdateAsync(Agent.BlockTipStateRootHash).Beside("The hero's way through the event dungeon");
        }

        EventDungeonRemainingTimeText.Value = dungeon is null
            ? string.Empty
            : (dungeon.DungeonEndBlockIndex - blockIndex).BlockRangeToCountdown();
        EventRecipeRemainingTimeText.Value = recipe is null
            ? string.Empty
            : (recipe.RecipeEndBlockIndex - blockIndex).BlockRangeToCountdown();
        // Counts with the progress known so far, which may still be that of the event before; the
        // reading started above leads to another count when it is done.
        CountDungeonTickets(blockIndex);
    }

    /// <summary>
    /// The reset interval is counted from the start of the event: with a start at 1000 and an
    /// interval of 300, block 1750 is 750 % 300 = 150 blocks into the current one. Without an open
    /// dungeon all numbers are 0.
    /// </summary>
    private static void CountDungeonTickets(long blockIndex) =>
        EventDungeonTicketProgress.Value = EventScheduleRowForDungeon.Value is { } schedule
            ? new(
                EventDungeonInfo.Value.GetRemainingTicketsConsiderReset(schedule, blockIndex),
                schedule.DungeonTicketsMax,
                (int)((blockIndex - schedule.StartBlockIndex) % schedule.DungeonTicketsResetIntervalBlockRange),
                schedule.DungeonTicketsResetIntervalBlockRange)
            : new();

    /// <summary>
    /// The conditions run from left to right, so the chain is asked only when there are both a
    /// dungeon and a hero. The record's address comes from the hero and the id of the dungeon row,
    /// not that of the schedule.
    /// </summary>
    private static async Task<DungeonInfo?> ReadDungeonInfoAsync(HashDigest<SHA256> root)
    {
        var info = EventDungeonRow is { } row && States.Instance.CurrentAvatarState is { Address: var avatar }
            && await Agent.GetStateAsync(root, ReservedAddresses.LegacyAccount, DungeonInfo.DeriveAddress(avatar, row.Id)) is List list
            ? new DungeonInfo(list)
            : null;
        return info;
    }

    private sealed partial class Properties
    {
        public ReactiveValue<EventScheduleSheet.Row?> DungeonSchedule { get; } = new(null);

        public AsyncUpdatableRxProp<DungeonInfo> DungeonInfo { get; } = new(ReadDungeonInfoAsync);

        /// <summary>
        /// Begins with an empty progress, so that there is something to show before the first block
        /// is followed.
        /// </summary>
        public ReactiveValue<TicketProgress> DungeonTickets { get; } = new(new());

        public ReactiveValue<string> DungeonTime { get; } = new(string.Empty);

        public ReactiveValue<EventScheduleSheet.Row?> RecipeSchedule { get; } = new(null);

        public ReactiveValue<string> RecipeTime { get; } = new(string.Empty);
    }
}
