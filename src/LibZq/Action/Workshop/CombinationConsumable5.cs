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

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("recipeId", recipeId.Serialize()),
        ("avatarAddress", avatarAddress.Serialize()),
        ("slotIndex", slotIndex == 0 ? null : slotIndex.Serialize()));

    public static ItemUsable GetFood(ConsumableItemSheet.Row row, Guid itemId, long requiredBlockIndex) =>
        ItemFactory.CreateItemUsable(row, itemId, requiredBlockIndex);

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        recipeId = plainValue["recipeId"].ToInteger();
        avatarAddress = plainValue["avatarAddress"].ToAddress();
        slotIndex = plainValue.TryGetValue("slotIndex", out var index) ? index.ToInteger() : 0;
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        CheckObsolete(2448000, context);
        var (world, blockIndex) = (context.PreviousState, context.BlockIndex);
        var avatar = world.RequireAvatar(context.Signer, avatarAddress, addressesHex);
        Done("Get AgentAvatarStates");
        avatar.RequireStage(RequiredStage, addressesHex);
        var slot = world.GetCombinationSlotStateLegacy(avatarAddress, slotIndex);
        slot.ValidateFromAction(blockIndex, avatar, slotIndex, ActionTypeText, addressesHex);
        Log.Verbose("{AddressesHex}Execute Combination; player: {Player}", addressesHex, avatarAddress);
        var recipe = world.GetSheet<ConsumableItemRecipeSheet>().Require(recipeId, addressesHex);
        var result = new ResultModel
        {
            actionPoint = recipe.RequiredActionPoint,
            recipeId = recipe.Id,
            materials = TakeMaterials(avatar.inventory, recipe, addressesHex),
            itemType = ItemType.Consumable,
        };
        Done("Remove Materials");
        if (avatar.actionPoint < recipe.RequiredActionPoint)
        {
            throw new NotEnoughActionPointException(
                $"{addressesHex}Aborted due to insufficient action point: {avatar.actionPoint} < {recipe.RequiredActionPoint}");
        }

        avatar.actionPoint -= recipe.RequiredActionPoint;
        var itemRow = world.GetSheet<ConsumableItemSheet>().Require(recipe.ResultConsumableItemId, addressesHex);
        Done("Get Food id");
        var random = context.GetRandom();
        var completeBlockIndex = blockIndex + recipe.RequiredBlockIndex;
        result.itemUsable = GetFood(itemRow, random.GenerateRandomGuid(), completeBlockIndex);
        result.id = random.GenerateRandomGuid();

        avatar.Update(new CombinationMail(result, blockIndex, result.id, completeBlockIndex));
        avatar.UpdateFromCombination(result.itemUsable);
        avatar.UpdateQuestRewards(world.GetSheet<MaterialItemSheet>());
        avatar.updatedAt = avatar.blockIndex = blockIndex;
        slot!.Update(result, blockIndex, completeBlockIndex);
        Done("Update AvatarState");
        world = world
            .SetAvatarState(avatarAddress, avatar)
            .SetLegacyState(CombinationSlotState.DeriveAddress(avatarAddress, slotIndex), slot.Serialize());
        Done("Set AvatarState");
        return world;
    }

    /// <summary>A material that the recipe names twice is noted with its last number.</summary>
    private static Dictionary<Material, int> TakeMaterials(Inventory inventory, ConsumableItemRecipeSheet.Row recipe, string addressesHex)
    {
        var materials = new Dictionary<Material, int>();
        foreach (var (id, count) in recipe.Materials.OrderBy(material => material.Id))
        {
            if (!inventory.HasItem(id, count) || !inventory.TryGetItem(id, out var entry))
            {
                throw new NotEnoughMaterialException($"{addressesHex}Aborted as the player has no enough material ({id} * {count})");
            }

            var material = entry.item as Material ?? throw new InvalidMaterialException($"Aborted because material id({id}) not valid");
            materials[material] = count;
            inventory.RemoveFungibleItem2(material, count);
        }

        return materials;
    }
}
