namespace Velmora.Dispatch.Workshop;

using R3;
using Velmora.Action;
using Velmora.Game;
using Velmora.Helper;
using Velmora.Lookup;
using Velmora.Renderers;
using Velmora.State;

/// <summary>Equipment of the player's own design, and what can be made only during events.</summary>
public static class CustomCraftSends
{
    public static Observable<ActionEvaluation<EventConsumableItemCrafts>> EventConsumableItemCrafts(
        this ActionManager manager, int eventScheduleId, RecipeInfo recipe, int slotIndex) => manager.Send(
            new EventConsumableItemCrafts
            {
                AvatarAddress = ActionManager.Hero, EventScheduleId = eventScheduleId,
                EventConsumableItemRecipeId = recipe.RecipeId, SlotIndex = slotIndex,
            },
            new()
            {
                Event = (
                    "Vantor/EventConsumableItemCrafts",
                    [
                        ("EventScheduleId", eventScheduleId), ("RecipeId", recipe.RecipeId), ("SubRecipeId", recipe.SubRecipeId ?? 0),
                        .. recipe.Materials.SelectMany((material, i) => new (string, object?)[]
                        {
                            ($"MaterialId_{i + 1:00}", material.Key), ($"MaterialCount_{i + 1:00}", material.Value),
                        }),
                    ]),
                Changes = CraftSends.MaterialsOf(recipe), Marks = [Work.Waits(slotIndex)],
            });

    /// <summary>Turns materials into another at once.</summary>
    public static Observable<ActionEvaluation<EventMaterialItemCrafts>> EventMaterialItemCrafts(
        this ActionManager manager, int eventScheduleId, int recipeId, Dictionary<int, int> materialsToUse) => manager.Send(
            new EventMaterialItemCrafts
            {
                AvatarAddress = ActionManager.Hero, EventScheduleId = eventScheduleId, EventMaterialItemRecipeId = recipeId,
                MaterialsToUse = materialsToUse,
            },
            new()
            {
                Changes = materialsToUse.Select(material =>
                    LocalChange.Items(ActionManager.Hero, TableSheets.Instance.MaterialItemSheet[material.Key].ItemId, material.Value)),
            });

    public static Observable<ActionEvaluation<CustomEquipmentCraft>> CustomEquipmentCraft(
        this ActionManager manager, int slotIndex, int recipeId, int iconId) =>
        manager.Send(
            new CustomEquipmentCraft { AvatarAddress = ActionManager.Hero, CraftList = [new(recipeId, slotIndex, iconId)] },
            new()
            {
                Changes = CostOf(recipeId, iconId),
                Marks = [LocalChange.Busy(LoadingHelper.CustomEquipmentCraft, true, false), Work.Waits(slotIndex)],
            });

    /// <summary>The costs of a piece: scrolls, circles, and what the next step of the friendship asks for.</summary>
    private static IEnumerable<LocalChange> CostOf(int recipeId, int iconId)
    {
        var tables = TableSheets.Instance;
        var friendship = (int)ReactiveAvatarState.Relationship;
        var cost = CustomCrafts.GetRelationshipRow(friendship) is { } step
            ? CustomCraftHelper.CalculateCraftCost(
                iconId, friendship, tables.MaterialItemSheet, tables.CustomEquipmentCraftRecipeSheet[recipeId], step,
                States.Instance.GameConfigState!.CustomEquipmentCraftIconCostMultiplier).Materials
            : new Dictionary<int, int>();
        var more = CustomCraftHelper.CalculateAdditionalCost(friendship, tables.CustomEquipmentCraftRelationshipSheet)?.Materials
            ?? new Dictionary<int, int>();
        return cost.Concat(more)
            .Select(material => LocalChange.Items(ActionManager.Hero, tables.MaterialItemSheet[material.Key].ItemId, material.Value));
    }
}
