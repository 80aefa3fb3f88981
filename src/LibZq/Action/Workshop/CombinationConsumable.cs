/*
 * Cooks food in a workshop slot of the signer's avatar. Run first checks avatar, slot and recipe,
 * then takes materials and action points, lets Crafting.Cook make the result and starts the slot
 * with it. The avatar and the slots are changed in memory, and are stored only by the two calls at
 * the end.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

[ActionType("combination_consumable9")]
public class CombinationConsumable : FoodCombination
{
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("a", AvatarAddress.Serialize()),
        ("s", SlotIndex.Serialize()),
        ("r", RecipeId.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["a"].ToAddress();
        SlotIndex = plainValue["s"].ToInteger();
        RecipeId = plainValue["r"].ToInteger();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        var avatar = world.RequireAvatar(context.Signer, AvatarAddress, addressesHex);
        var slots = world.GetAllCombinationSlotState(AvatarAddress);
        var slot = slots.RequireFree(SlotIndex, blockIndex, addressesHex);

        var recipe = world.GetSheet<ConsumableItemRecipeSheet>().Require(RecipeId, addressesHex);
        var itemRow = world.GetSheet<ConsumableItemSheet>().Require(recipe.ResultConsumableItemId, addressesHex, "consumableItemSheet");
        var materialSheet = world.GetSheet<MaterialItemSheet>();
        // Starts empty and is handed to ValidateFromAction to be filled from the recipe; both the
        // taking and the cooking read it afterwards.
        var required = new Dictionary<int, int>();
        materialSheet.ValidateFromAction(recipe.Materials, required, addressesHex);

        // Sorted by id, so that the order of taking doesn't depend on how the dictionary
        // enumerates.
        avatar.Inventory.Take(required.OrderBy(material => material.Key), materialSheet, blockIndex, addressesHex);
        world = world.PayActionPoint(avatar, recipe.RequiredActionPoint, addressesHex);

        // A recipe of 20 blocks begun at block 1000 is ready at 1020.
        var completeBlockIndex = blockIndex + recipe.RequiredBlockIndex;
        var result = Crafting.Cook(recipe, itemRow, required, materialSheet, context.GetRandom(), completeBlockIndex);
        avatar.BlockIndex = avatar.UpdatedAt = blockIndex;
        avatar.UpdateFromCombination(result.ItemUsable!);
        avatar.UpdateQuestRewards(materialSheet);
        // Gets the avatar as well as the slots, so it comes before both are stored.
        slots.Begin(slot, avatar, result, blockIndex, completeBlockIndex);
        return world.SetAvatarState(AvatarAddress, avatar).SetCombinationSlotState(AvatarAddress, slots);
    }
}
