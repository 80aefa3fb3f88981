namespace Velmora.Dispatch.Forge;

using R3;
using Velmora.Action;
using Velmora.Dispatch.Workshop;
using Velmora.Game;
using Velmora.Model.Item;
using Velmora.Renderers;
using Velmora.State;

/// <summary>Equipment that grows.</summary>
public static class EnhancementSends
{
    public static Observable<ActionEvaluation<ItemEnhancement>> ItemEnhancement(
        this ActionManager manager, Equipment baseEquipment, List<Equipment> materialEquipments, int slotIndex,
        Dictionary<int, int> hammers) => manager.Send(
            new ItemEnhancement
            {
                AvatarAddress = ActionManager.Hero, ItemId = baseEquipment.NonFungibleId,
                MaterialIds = materialEquipments.ConvertAll(item => item.NonFungibleId),
                SlotIndex = slotIndex, Hammers = hammers,
            },
            new()
            {
                Event = ("Vantor/Item Enhancement", []),
                Changes =
                [
                    .. materialEquipments.Prepend(baseEquipment).Select(item => LocalChange.Item(ActionManager.Hero, item.NonFungibleId)),
                    .. hammers.Select(hammer => LocalChange.Items(
                        ActionManager.Hero, TableSheets.Instance.MaterialItemSheet[hammer.Key].ItemId, hammer.Value)),
                ],
                Marks = [LocalChange.Busy(LoadingHelper.CrystalPayments), Work.Waits(slotIndex)],
            });
}
