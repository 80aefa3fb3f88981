/*
 * Holds what the single fight and the sweep in an event's dungeon share: the list of parameters,
 * the checks against the sheets and the record of tickets and cleared stages. A subclass's Run
 * calls RequireRows first, since ReadInfo needs the schedule row and CheckOrder the dungeon row.
 * ReadInfo hands out an object that the subclass changes in memory; the changes last once
 * WriteInfo has put them into the world that Run returns.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Exceptions;
using Velmora.Extensions;
using Velmora.Model.Event;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>A visit to a dungeon that is open for the time of an event. Tickets come back after a number of blocks.</summary>
public abstract class EventDungeonAction : AvatarAction
{
    public int EventScheduleId { get; set; }

    public int EventDungeonId { get; set; }

    public int EventDungeonStageId { get; set; }

    public List<Guid> Equipments { get; set; } = [];

    public List<Guid> Costumes { get; set; } = [];

    public List<Guid> Foods { get; set; } = [];

    public List<RuneSlotInfo> RuneInfos { get; set; } = [];

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(("l", new List((IEnumerable<IValue>)
    [
        AvatarAddress.Serialize(),
        EventScheduleId.Serialize(),
        EventDungeonId.Serialize(),
        EventDungeonStageId.Serialize(),
        Equipments.SerializeOrdered(),
        Costumes.SerializeOrdered(),
        Foods.SerializeOrdered(),
        .. OwnFields,
    ])));

    /// <summary>The parameters that differ between the visits, two or more; they stand last in the list.</summary>
    protected abstract IValue[] OwnFields { get; set; }

    protected abstract string TypeText { get; }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        // Nine is the seven shared values plus the two that a subclass has at least. A shorter
        // list throws here, before a property is set.
        var list = EventFields.Read(plainValue, 9);
        AvatarAddress = list[0].ToAddress();
        EventScheduleId = list[1].ToInteger();
        EventDungeonId = list[2].ToInteger();
        EventDungeonStageId = list[3].ToInteger();
        Equipments = list[4].ToList(StateExtensions.ToGuid);
        Costumes = list[5].ToList(StateExtensions.ToGuid);
        Foods = list[6].ToList(StateExtensions.ToGuid);
        // Position 7 is the first of the subclass's own values, so a new shared value would have
        // to move this number and the 9 above.
        OwnFields = [.. list.Skip(7)];
    }

    private protected (EventScheduleSheet.Row Schedule, EventDungeonSheet.Row Dungeon, EventDungeonStageSheet.Row Stage) RequireRows(
        Sheets sheets, long blockIndex, string addressesHex) => (
            sheets.GetSheet<EventScheduleSheet>().ValidateFromActionForDungeon(
                blockIndex, EventScheduleId, EventDungeonId, TypeText, addressesHex),
            sheets.GetSheet<EventDungeonSheet>().ValidateFromAction(EventDungeonId, EventDungeonStageId, TypeText, addressesHex),
            sheets.GetSheet<EventDungeonStageSheet>().ValidateFromAction(EventDungeonStageId, TypeText, addressesHex));

    /// <summary>The character's record of the dungeon, with the tickets of this interval.</summary>
    private protected EventDungeonInfo ReadInfo(IWorldState world, EventScheduleSheet.Row schedule, long blockIndex)
    {
        var info = world.TryGetLegacyState(InfoAddress, out List? stored)
            ? new EventDungeonInfo(stored)
            : new EventDungeonInfo(remainingTickets: schedule.DungeonTicketsMax);
        var range = schedule.DungeonTicketsResetIntervalBlockRange;
        // Whole intervals since the event began: with a start at 1000 and a range of 100, block
        // 1250 gives 250 / 100 = 2. A range of 0 would divide by zero, so it counts as interval 0.
        var interval = range == 0 ? 0 : (int)((blockIndex - schedule.StartBlockIndex) / range);
        // Several missed intervals lead to one reset with the schedule's maximum, not to one per
        // interval.
        if (interval > info.ResetTicketsInterval)
        {
            info.ResetTickets(interval, schedule.DungeonTicketsMax);
        }

        return info;
    }

    private protected IWorld WriteInfo(IWorld world, EventDungeonInfo info) => world.SetLegacyState(InfoAddress, info.Serialize());

    private protected void CheckOrder(EventDungeonInfo info, EventDungeonSheet.Row dungeon, string addressesHex)
    {
        // Relies on stage ids that follow each other: stage 5 needs stage 4, unless the dungeon
        // begins at 5.
        if (EventDungeonStageId != dungeon.StageBegin && !info.IsCleared(EventDungeonStageId - 1))
        {
            throw new StageNotClearedException(TypeText, addressesHex, EventDungeonStageId - 1, info.ClearedStageId);
        }
    }

    private protected NotEnoughEventDungeonTicketsException NoTickets(EventDungeonInfo info, int required, string addressesHex) =>
        new(TypeText, addressesHex, required, info.RemainingTickets);

    /// <summary>
    /// Derived without the schedule id, so schedules that name the same dungeon lead to the same
    /// record.
    /// </summary>
    private Address InfoAddress => EventDungeonInfo.DeriveAddress(AvatarAddress, EventDungeonId);
}
