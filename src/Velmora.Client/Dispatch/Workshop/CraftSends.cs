namespace Velmora.Dispatch.Workshop;

using System.Security.Cryptography;
using Libzarn.Common;
using R3;
using Velmora.Action;
using Velmora.Game;
using Velmora.Model.Item;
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
                Changes =
                [
                    LocalChange.Gold(-recipe.CostQmz),
                    useHammerPoint ? LocalChange.HammerPoints(recipe.RecipeId) : LocalChange.Items(avatar.address, MaterialsOf(recipe, avatar.inventory)),
                ],
                Marks = payByCrystal ? [LocalChange.Busy(LoadingHelper.CrystalPayments)] : [],
            });
    }

    /// <summary>Of what crystal replaces, all that the player has goes.</summary>
    private static List<(HashDigest<SHA256> Id, int Count)> MaterialsOf(RecipeInfo recipe, Inventory inventory)
    {
        var materials = new List<(HashDigest<SHA256> Id, int Count)>();
        foreach (var (id, count) in recipe.Materials)
        {
            if (TableSheets.Instance.MaterialItemSheet.TryGetValue(id, out var row))
            {
                var isReplaced = recipe.ReplacedMaterials.ContainsKey(id);
                materials.Add((row.ItemId, !isReplaced ? count : inventory.TryGetFungibleItems(row.ItemId, out var held) ? held.Sum(item => item.count) : 0));
            }
        }

        return materials;
    }
}
