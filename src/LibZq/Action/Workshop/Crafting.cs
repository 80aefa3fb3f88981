namespace Velmora.Action;

using Libzarn.Action;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>How every craft ends: the slot is at work, and a mail tells of it.</summary>
internal static class Crafting
{
    public static void Begin(
        this AllCombinationSlotState slots,
        CombinationSlotState slot,
        AvatarState avatar,
        CombinationConsumable5.ResultModel result,
        long blockIndex,
        long completeBlockIndex,
        int? petId = null)
    {
        slot.Update(result, blockIndex, completeBlockIndex, petId);
        slots.SetSlot(slot);
        avatar.Update(new CombinationMail(result, blockIndex, result.Id, completeBlockIndex));
    }

    /// <summary>The food of a recipe, as the slot will hold it.</summary>
    public static CombinationConsumable5.ResultModel Cook(
        ConsumableItemRecipeSheet.Row recipe,
        ConsumableItemSheet.Row food,
        IReadOnlyDictionary<int, int> required,
        MaterialItemSheet materialSheet,
        IRandom random,
        long completeBlockIndex) => new()
    {
        ItemUsable = ItemFactory.CreateItemUsable(food, random.GenerateRandomGuid(), completeBlockIndex),
        Id = random.GenerateRandomGuid(),
        ActionPoint = recipe.RequiredActionPoint,
        Materials = required.ToMaterials(materialSheet),
        RecipeId = recipe.Id,
    };

    /// <summary>The materials of a recipe as the outcome names them.</summary>
    public static Dictionary<Material, int> ToMaterials(this IEnumerable<KeyValuePair<int, int>> required, MaterialItemSheet sheet) =>
        required.ToDictionary(entry => ItemFactory.CreateMaterial(sheet[entry.Key]), entry => entry.Value);
}
