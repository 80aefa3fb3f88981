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
        ("a", avatarAddress.Serialize()),
        ("s", slotIndex.Serialize()),
        ("r", recipeId.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        avatarAddress = plainValue["a"].ToAddress();
        slotIndex = plainValue["s"].ToInteger();
        recipeId = plainValue["r"].ToInteger();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var (world, blockIndex) = (context.PreviousState, context.BlockIndex);
        var avatar = world.RequireAvatar(context.Signer, avatarAddress, addressesHex);
        var slots = world.GetAllCombinationSlotState(avatarAddress);
        var slot = slots.RequireFree(slotIndex, blockIndex, addressesHex);

        var recipe = world.GetSheet<ConsumableItemRecipeSheet>().Require(recipeId, addressesHex);
        var itemRow = world.GetSheet<ConsumableItemSheet>().Require(recipe.ResultConsumableItemId, addressesHex, "consumableItemSheet");
        var materialSheet = world.GetSheet<MaterialItemSheet>();
        var required = new Dictionary<int, int>();
        materialSheet.ValidateFromAction(recipe.Materials, required, addressesHex);

        avatar.inventory.Take(required.OrderBy(material => material.Key), materialSheet, blockIndex, addressesHex);
        world = world.PayActionPoint(avatar, recipe.RequiredActionPoint, addressesHex);

        var completeBlockIndex = blockIndex + recipe.RequiredBlockIndex;
        var result = Crafting.Cook(recipe, itemRow, required, materialSheet, context.GetRandom(), completeBlockIndex);
        avatar.blockIndex = avatar.updatedAt = blockIndex;
        avatar.UpdateFromCombination(result.itemUsable!);
        avatar.UpdateQuestRewards(materialSheet);
        slots.Begin(slot, avatar, result, blockIndex, completeBlockIndex);
        return world.SetAvatarState(avatarAddress, avatar).SetCombinationSlotState(avatarAddress, slots);
    }
}
