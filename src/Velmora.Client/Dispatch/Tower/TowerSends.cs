namespace Velmora.Dispatch.Tower;

using R3;
using Velmora.Action;
using Velmora.Renderers;

/// <summary>The floors of the infinite tower.</summary>
public static class TowerSends
{
    public static Observable<ActionEvaluation<InfiniteTowerBattle>> InfiniteTowerBattle(
        this ActionManager manager,
        List<Guid> equipments,
        List<Guid> costumes,
        List<Guid> consumables,
        List<RuneSlotInfo> runeInfos,
        int infiniteTowerId,
        int floorId,
        bool buyTicketIfNeeded,
        bool useQmzForTicket) => manager.Send(
            new InfiniteTowerBattle
            {
                AvatarAddress = ActionManager.Hero, InfiniteTowerId = infiniteTowerId, FloorId = floorId,
                Equipments = equipments, Costumes = costumes, Foods = consumables, RuneInfos = runeInfos,
                BuyTicketIfNeeded = buyTicketIfNeeded, UseQmzForTicket = useQmzForTicket,
            },
            new() { IsBattle = true });
}
