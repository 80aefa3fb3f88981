namespace Velmora.Dispatch.Workshop;

using System.Numerics;
using R3;
using Velmora.Action;
using Velmora.Renderers;
using Velmora.State;

/// <summary>Slots and recipes that are opened early.</summary>
public static class UnlockSends
{
    public static Observable<ActionEvaluation<UnlockCombinationSlot>> UnlockCombinationSlot(this ActionManager manager, int slotIndex) =>
        manager.Send(
            new UnlockCombinationSlot { AvatarAddress = ActionManager.Hero, SlotIndex = slotIndex },
            new() { Marks = [LocalChange.Busy(LoadingHelper.UnlockCombinationSlot, slotIndex)] });

    public static Observable<ActionEvaluation<UnlockEquipmentRecipe>> UnlockEquipmentRecipe(
        this ActionManager manager, List<int> recipeIdList, BigInteger openCost) => manager.Send(
            new UnlockEquipmentRecipe { AvatarAddress = ActionManager.Hero, RecipeIds = recipeIdList },
            new()
            {
                Event = ("Vantor/UnlockEquipmentRecipe", [("BurntCrystal", openCost)]),
                Marks =
                [
                    LocalChange.Busy(LoadingHelper.CrystalPayments),
                    .. recipeIdList.Select(id => LocalChange.Busy(LoadingHelper.UnlockRecipes, id)),
                ],
            });
}
