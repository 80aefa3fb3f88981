namespace Velmora.Dispatch.Workshop;

using R3;
using Velmora.Action;
using Velmora.Game;
using Velmora.Model.State;
using Velmora.Renderers;
using Velmora.State;

public static class CraftSends
{
    /// <summary>Forges one piece in a slot of the workshop.</summary>
    public static Observable<ActionEvaluation<CombinationEquipment>> CombinationEquipment(
        this ActionManager manager, RecipeInfo recipe, int slotIndex, bool payByCrystal, bool useHammerPoint, int? petId)
    {
        var avatar = States.Instance.CurrentAvatarState!;
        return manager.Send(
            new CombinationEquipment
            {
                avatarAddress = avatar.address, slotIndex = slotIndex, recipeId = recipe.RecipeId, subRecipeId = recipe.SubRecipeId,
                payByCrystal = payByCrystal, useHammerPoint = useHammerPoint, petId = petId,
            },
            new()
            {
                Event = ("Vantor/Create CombinationEquipment", [("RecipeId", recipe.RecipeId), ("PetId", petId ?? 0)]),
                Changes = useHammerPoint ? [LocalChange.HammerPoints(recipe.RecipeId)] : MaterialsOf(recipe, avatar),
                Marks = payByCrystal ? [LocalChange.Busy(LoadingHelper.CrystalPayments)] : [],
            });
    }

    /// <summary>Of what crystal replaces, all that the player has goes.</summary>
    private static IEnumerable<LocalChange> MaterialsOf(RecipeInfo recipe, AvatarState avatar) =>
        from material in recipe.Materials
        let id = TableSheets.Instance.MaterialItemSheet[material.Key].ItemId
        let held = avatar.inventory.TryGetFungibleItems(id, out var items) ? items.Sum(item => item.count) : 0
        select LocalChange.Items(avatar.address, id, recipe.ReplacedMaterials.ContainsKey(material.Key) ? held : material.Value);
}
