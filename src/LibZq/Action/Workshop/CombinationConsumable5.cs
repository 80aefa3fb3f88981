/*
 * Cooks a consumable in one slot, whose record is read and written at an address of its own. Run
 * checks stage and slot, takes materials and action points, draws the food and the ids, and notes
 * the craft by mail and in the slot. The changes gather in avatar, slot and result and reach the
 * world in one chain at the end, so an exception on the way leaves no half-done craft in it.
 * CombinationEquipment describes its crafts with the ResultModel of this class too.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Serilog;
using Serilog.Events;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Cooked from the third stage on, in slots whose records stood by themselves.</summary>
[ActionType(ActionTypeText)]
[ActionObsolete(7000000)]
public partial class CombinationConsumable5 : FoodCombination
{
    private const string ActionTypeText = "combination_consumable5";
    private const int RequiredStage = 3;

    private protected override LogEventLevel LogLevel => LogEventLevel.Verbose;

    /// <summary>
    /// Slot 0 is given as null, and loading in turn reads a missing slotIndex as 0.
    /// </summary>
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("recipeId", RecipeId.Serialize()),
        ("avatarAddress", AvatarAddress.Serialize()),
        ("slotIndex", SlotIndex == 0 ? null : SlotIndex.Serialize()));

    /// <summary>
    /// Draws nothing itself: the id comes from the caller, who thereby decides its place in the
    /// random sequence.
    /// </summary>
    public static ItemUsable GetFood(ConsumableItemSheet.Row row, Guid itemId, long requiredBlockIndex) =>
        ItemFactory.CreateItemUsable(row, itemId, requiredBlockIndex);

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        RecipeId = plainValue["recipeId"].ToInteger();
        AvatarAddress = plainValue["avatarAddress"].ToAddress();
        SlotIndex = plainValue.TryGetValue("slotIndex", out var index) ? index.ToInteger() : 0;
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        CheckObsolete(2448000, context);
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        var avatar = world.RequireAvatar(context.Signer, AvatarAddress, addressesHex);
        Done("Get AgentAvatarStates");
        avatar.RequireStage(RequiredStage, addressesHex);
        var slot = world.GetCombinationSlotStateLegacy(AvatarAddress, SlotIndex);
        slot.ValidateFromAction(blockIndex, avatar, SlotIndex, ActionTypeText, addressesHex);
        Log.Verbose("{AddressesHex}Execute Combination; player: {Player}", addressesHex, AvatarAddress);
        var recipe = world.GetSheet<ConsumableItemRecipeSheet>().Require(RecipeId, addressesHex);
        // Building the result already takes the materials out of the inventory, through
        // TakeMaterials.
        var result = new ResultModel
        {
            ActionPoint = recipe.RequiredActionPoint,
            RecipeId = recipe.Id,
            Materials = TakeMaterials(avatar.Inventory, recipe, addressesHex),
            ItemType = ItemType.Consumable,
        };
        Done("Remove Materials");
        // Exactly the needed points are enough: with 5 of 5 the craft goes on and leaves 0.
        if (avatar.ActionPoint < recipe.RequiredActionPoint)
        {
            throw new NotEnoughActionPointException(
                $"{addressesHex}Aborted due to insufficient action point: {avatar.ActionPoint} < {recipe.RequiredActionPoint}");
        }

        avatar.ActionPoint -= recipe.RequiredActionPoint;
        var itemRow = world.GetSheet<ConsumableItemSheet>().Require(recipe.ResultConsumableItemId, addressesHex);
        Done("Get Food id");
        var random = context.GetRandom();
        var completeBlockIndex = blockIndex + recipe.RequiredBlockIndex;
        // The food's id is drawn first and the result's second; swapping the two draws would
        // exchange the ids.
        result.ItemUsable = GetFood(itemRow, random.GenerateRandomGuid(), completeBlockIndex);
        result.Id = random.GenerateRandomGuid();

        // Carries the result and its id, so the food and the id must be set by now.
        avatar.Update(new CombinationMail(result, blockIndex, result.Id, completeBlockIndex));
        avatar.UpdateFromCombination(result.ItemUsable);
        // Follows the update for the new food, so that quests finished by this very craft can be
        // rewarded.
        avatar.UpdateQuestRewards(world.GetSheet<MaterialItemSheet>());
        avatar.UpdatedAt = avatar.BlockIndex = blockIndex;
        slot!.Update(result, blockIndex, completeBlockIndex);
        Done("Update AvatarState");
        world = world
            .SetAvatarState(AvatarAddress, avatar)
            .SetLegacyState(CombinationSlotState.DeriveAddress(AvatarAddress, SlotIndex), slot.Serialize());
        Done("Set AvatarState");
        return world;
    }

    /// <summary>A material that the recipe names twice is noted with its last number.</summary>
    private static Dictionary<Material, int> TakeMaterials(Inventory inventory, ConsumableItemRecipeSheet.Row recipe, string addressesHex)
    {
        var materials = new Dictionary<Material, int>();
        // Ordering by id fixes the order of removal, and also which missing material is reported
        // first.
        foreach (var (id, count) in recipe.Materials.OrderBy(material => material.Id))
        {
            // Checked against what earlier rounds have left. The full count must be there; the
            // entry is fetched only to get at the item itself.
            if (!inventory.HasItem(id, count) || !inventory.TryGetItem(id, out var entry))
            {
                throw new NotEnoughMaterialException($"{addressesHex}Aborted as the player has no enough material ({id} * {count})");
            }

            var material = entry.ItemBase as Material ?? throw new InvalidMaterialException($"Aborted because material id({id}) not valid");
            // Overwrites an earlier number: lines of 2 and then 3 for one material are both
            // removed, but the note says 3.
            materials[material] = count;
            inventory.RemoveFungibleItem2(material, count);
        }

        return materials;
    }
}
