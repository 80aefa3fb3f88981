namespace Velmora.Dispatch.Workshop;

using R3;
using Velmora.Action;
using Velmora.Game;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;

public static class CraftSends
{
    /// <summary>The most blocks that pass until a sent action is in one.</summary>
    private const int BlocksOnTheWay = 2;

    /// <summary>Forges one piece in a slot of the workshop.</summary>
    public static Observable<ActionEvaluation<CombinationEquipment>> CombinationEquipment(
        this ActionManager manager, RecipeInfo recipe, int slotIndex, bool payByCrystal, bool useHammerPoint, int? petId) => manager.Send(
            new CombinationEquipment
            {
                AvatarAddress = ActionManager.Hero, SlotIndex = slotIndex, RecipeId = recipe.RecipeId, SubRecipeId = recipe.SubRecipeId,
                PayByCrystal = payByCrystal, UseHammerPoint = useHammerPoint, PetId = petId,
            },
            new()
            {
                Event = ("Vantor/Create CombinationEquipment", [("RecipeId", recipe.RecipeId), ("PetId", petId ?? 0)]),
                Changes = useHammerPoint ? [LocalChange.HammerPoints(recipe.RecipeId)] : MaterialsOf(recipe),
                Marks =
                [
                    LocalChange.BusyPet(petId ?? 0).When(petId is not null),
                    LocalChange.Busy(LoadingHelper.CrystalPayments).When(payByCrystal), Work.Waits(slotIndex),
                ],
            });

    /// <summary>Cooks one meal in a slot of the workshop.</summary>
    public static Observable<ActionEvaluation<CombinationConsumable>> CombinationConsumable(
        this ActionManager manager, RecipeInfo recipe, int slotIndex) =>
        manager.Send(
            new CombinationConsumable { AvatarAddress = ActionManager.Hero, SlotIndex = slotIndex, RecipeId = recipe.RecipeId },
            new()
            {
                Event = ("Vantor/Create CombinationConsumable", [("RecipeId", recipe.RecipeId)]),
                Changes = MaterialsOf(recipe), Marks = [Work.Waits(slotIndex)],
            });

    public static Observable<ActionEvaluation<RapidCombination>> RapidCombination(
        this ActionManager manager, CombinationSlotState state, int slotIndex) =>
        manager.RapidCombination([state], [slotIndex]);

    /// <summary>Finishes works at once, for hourglasses.</summary>
    public static Observable<ActionEvaluation<RapidCombination>> RapidCombination(
        this ActionManager manager, IReadOnlyList<CombinationSlotState> stateList, List<int> slotIndexList)
    {
        var count = stateList.Sum(GetOpenCost);
        var hourglass = TableSheets.Instance.MaterialItemSheet.Values.First(row => row.ItemSubType == ItemSubType.Hourglass);
        return manager.Send(
            new RapidCombination { AvatarAddress = ActionManager.Hero, SlotIndexList = slotIndexList },
            new()
            {
                Event = ("Vantor/Rapid Combination", [("HourglassCount", count)]),
                Changes = [LocalChange.Items(ActionManager.Hero, hourglass.ItemId, count)],
                Marks = [Work.Waits(slotIndexList)],
            });
    }

    /// <summary>The hourglasses that finish the work of a slot in the next block, and at least one while it is not done.</summary>
    public static int GetOpenCost(this CombinationSlotState slot)
    {
        var perBlock = States.Instance.GameConfigState!.HourglassPerBlock;
        var left = Math.Max(0, slot.WorkCompleteBlockIndex - Game.Instance.Agent.BlockIndex);
        var blocks = Math.Max(Math.Min(1, left), left - 1);
        return slot.PetId is { } id && States.Instance.PetStates.TryGetPetState(id, out var pet)
            ? PetHelper.CalculateDiscountedHourglass(blocks, perBlock, pet, TableSheets.Instance.PetOptionSheet)
            : RapidCombination0.CalculateHourglassCount((decimal)perBlock, blocks);
    }

    /// <summary>Whether the hero has the hourglasses to finish the work at once.</summary>
    public static bool CanFinishAtOnce(this CombinationSlotState slot) =>
        !slot.IsAlmostDone() && CostType.Hourglass.IsEnough(slot.GetOpenCost());

    /// <summary>Whether the work will be done before hourglasses arrive; the chain would refuse them.</summary>
    public static bool IsAlmostDone(this CombinationSlotState slot) =>
        slot.WorkCompleteBlockIndex <= Game.Instance.Agent.BlockIndex + BlocksOnTheWay;

    /// <summary>The materials that the recipe takes, without those that crystal replaces.</summary>
    internal static IEnumerable<LocalChange> MaterialsOf(RecipeInfo recipe) =>
        from material in recipe.Materials
        let taken = material.Value - recipe.ReplacedMaterials.GetValueOrDefault(material.Key)
        where taken > 0
        select LocalChange.Items(ActionManager.Hero, TableSheets.Instance.MaterialItemSheet[material.Key].ItemId, taken);
}
