namespace Velmora.Dispatch.Forge;

using R3;
using Velmora.Action;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Renderers;
using Velmora.State;

/// <summary>Equipment that is ground to crystal or melted into another.</summary>
public static class MeltingSends
{
    public static Observable<ActionEvaluation<Grinding>> Grinding(
        this ActionManager manager, List<Equipment> equipmentList, bool chargeAp, long gainedCrystal) =>
        manager.Send(
            new Grinding
            {
                AvatarAddress = ActionManager.Hero, EquipmentIds = equipmentList.ConvertAll(item => item.ItemId), ChargeAp = chargeAp,
            },
            new()
            {
                Event = ("Vantor/Grinding", [("EquipmentCount", equipmentList.Count), ("GainedCrystal", gainedCrystal)]),
                Changes = Gone(equipmentList.ConvertAll(item => item.ItemId), chargeAp),
                Marks = [LocalChange.Busy(LoadingHelper.CrystalPayments), LocalChange.Charging(ActionManager.Hero).When(chargeAp)],
            });

    /// <summary>Things of one grade and kind become others, with luck better ones.</summary>
    public static Observable<ActionEvaluation<Synthesize>> Synthesize(
        this ActionManager manager, List<ItemBase> itemBaseList, bool chargeAp, Grade grade, ItemSubType itemSubType)
    {
        var ids = itemBaseList.ConvertAll(item => ((INonFungibleItem)item).NonFungibleId);
        return manager.Send(
            new Synthesize
            {
                AvatarAddress = ActionManager.Hero, MaterialIds = ids, ChargeAp = chargeAp, MaterialGradeId = (int)grade,
                MaterialItemSubTypeId = (int)itemSubType,
            },
            new()
            {
                Changes = Gone(ids, chargeAp),
                Marks = [LocalChange.Busy(LoadingHelper.Synthesis, true, false), LocalChange.Charging(ActionManager.Hero).When(chargeAp)],
            });
    }

    private static IEnumerable<LocalChange> Gone(List<Guid> items, bool chargeAp) =>
        [.. items.Select(id => LocalChange.Item(ActionManager.Hero, id)), LocalChange.ApStones(ActionManager.Hero, 1).When(chargeAp)];
}
