namespace Velmora.Dispatch.Workshop;

using System.Numerics;
using R3;
using Velmora.Action;
using Velmora.Game;
using Velmora.Renderers;
using Velmora.State;

/// <summary>Slots and recipes that are opened early.</summary>
public static class UnlockSends
{
    public static Observable<ActionEvaluation<UnlockCombinationSlot>> UnlockCombinationSlot(this ActionManager manager, int slotIndex) => manager.Send(
        new UnlockCombinationSlot { AvatarAddress = ActionManager.Hero, SlotIndex = slotIndex },
        new() { Changes = PriceOf(slotIndex), Marks = [LocalChange.Busy(LoadingHelper.UnlockCombinationSlot, slotIndex)] });

    public static Observable<ActionEvaluation<UnlockEquipmentRecipe>> UnlockEquipmentRecipe(
        this ActionManager manager, List<int> recipeIdList, BigInteger openCost) => manager.Send(
            new UnlockEquipmentRecipe { AvatarAddress = ActionManager.Hero, RecipeIds = recipeIdList },
            new()
            {
                Event = ("Vantor/UnlockEquipmentRecipe", [("BurntCrystal", openCost)]), Changes = [LocalChange.Crystal(openCost)],
                Marks = [LocalChange.Busy(LoadingHelper.CrystalPayments), .. recipeIdList.Select(id => LocalChange.Busy(LoadingHelper.UnlockRecipes, id))],
            });

    private static IEnumerable<LocalChange> PriceOf(int slotIndex)
    {
        var (cost, materials) = (TableSheets.Instance.UnlockCombinationSlotCostSheet[slotIndex], TableSheets.Instance.MaterialItemSheet);
        return
        [
            LocalChange.Crystal(cost.CrystalPrice),
            LocalChange.Gold(cost.QmzPrice),
            LocalChange.Items(ActionManager.Hero, materials[Action.UnlockCombinationSlot.GoldenDustId].ItemId, cost.GoldenDustPrice),
            LocalChange.Items(ActionManager.Hero, materials[Action.UnlockCombinationSlot.RubyDustId].ItemId, cost.RubyDustPrice),
        ];
    }
}
