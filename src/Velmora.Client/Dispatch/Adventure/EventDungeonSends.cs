namespace Velmora.Dispatch.Adventure;

using R3;
using Velmora.Action;
using Velmora.Extensions;
using Velmora.Game;
using Velmora.Model.Item;
using Velmora.Renderers;
using Velmora.State;

/// <summary>The dungeons of events.</summary>
public static class EventDungeonSends
{
    public static Observable<ActionEvaluation<EventDungeonBattle>> EventDungeonBattle(
        this ActionManager manager,
        int eventScheduleId,
        int eventDungeonId,
        int eventDungeonStageId,
        List<Guid>? equipments,
        List<Guid>? costumes,
        List<Consumable>? foods,
        List<RuneSlotInfo> runeInfos,
        bool buyTicketIfNeeded,
        bool trackGuideQuest = false)
    {
        var bought = RxProps.EventDungeonInfo.Value?.NumberOfTicketPurchases ?? 0;
        var price = buyTicketIfNeeded && TableSheets.Instance.EventScheduleSheet.TryGetValue(eventScheduleId, out var schedule)
            ? schedule.GetDungeonTicketCost(bought, States.Instance.GoldBalanceState!.Gold.Currency).GetQuantityString(minorUnit: true)
            : "0";
        if (trackGuideQuest)
        {
            Analyzer.Track(
                "Vantor/Click Guided Quest Enter Event Dungeon",
                ("EventScheduleID", eventScheduleId),
                ("EventDungeonID", eventDungeonId),
                ("EventDungeonStageID", eventDungeonStageId));
        }

        return manager.Send(
            new EventDungeonBattle
            {
                AvatarAddress = ActionManager.Hero, EventScheduleId = eventScheduleId, EventDungeonId = eventDungeonId,
                EventDungeonStageId = eventDungeonStageId, Equipments = equipments ?? [], Costumes = costumes ?? [],
                Foods = foods?.ConvertAll(food => food.ItemId) ?? [], RuneInfos = runeInfos,
                BuyTicketIfNeeded = buyTicketIfNeeded,
            },
            new()
            {
                Event = (
                    "Vantor/EventDungeonBattle",
                    [
                        ("EventScheduleId", eventScheduleId), ("EventDungeonId", eventDungeonId),
                        ("EventDungeonStageId", eventDungeonStageId),
                        ("RemainingTickets", RxProps.EventDungeonTicketProgress.Value.CurrentTickets - 1),
                        ("NumberOfTicketPurchases", bought),
                        ("BuyTicketIfNeeded", buyTicketIfNeeded), ("TicketCostIfNeeded", price),
                    ]),
                IsBattle = true,
            });
    }

    /// <summary>Sweeps a stage that was won before, several times at once.</summary>
    public static Observable<ActionEvaluation<EventDungeonBattleSweep>> EventDungeonBattleSweep(
        this ActionManager manager,
        int eventScheduleId,
        int eventDungeonId,
        int eventDungeonStageId,
        List<Guid> equipments,
        List<Guid> costumes,
        List<Guid> foods,
        List<RuneSlotInfo> runeInfos,
        int playCount) => manager.Send(
            new EventDungeonBattleSweep
            {
                AvatarAddress = ActionManager.Hero, EventScheduleId = eventScheduleId, EventDungeonId = eventDungeonId,
                EventDungeonStageId = eventDungeonStageId, Equipments = equipments, Costumes = costumes, Foods = foods,
                RuneInfos = runeInfos, PlayCount = playCount, AddsUp = true,
            },
            new()
            {
                Event = (
                    "Vantor/EventDungeonBattleSweep",
                    [
                        ("EventScheduleId", eventScheduleId), ("EventDungeonId", eventDungeonId),
                        ("EventDungeonStageId", eventDungeonStageId),
                        ("PlayCount", playCount),
                    ]),
                IsSweep = true,
            });
}
