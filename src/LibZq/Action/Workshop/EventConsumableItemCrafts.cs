/*
 * Cooks event food in a workshop slot. Run first checks the schedule, the recipe, the slot and the
 * materials, and only then takes the materials and the action points. Crafting.Cook builds the
 * result, whose food goes into the bag, and Crafting.Begin puts the result in the slot and sends
 * the mail. The avatar and the slots are changed in memory and stored together at the end, so both
 * must be written back.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Cooks food by a recipe that is open for the time of an event.</summary>
[ActionType(ActionTypeText)]
public class EventConsumableItemCrafts : AvatarAction, IEventConsumableItemCraftsV1
{
    public const string ActionTypeText = "event_consumable_item_crafts2";

    public int EventScheduleId { get; set; }

    public int EventConsumableItemRecipeId { get; set; }

    public int SlotIndex { get; set; }

    /// <summary>
    /// The four values are stored by position under one key; LoadPlainValueInternal must read them
    /// in the same order.
    /// </summary>
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(("l", new List(
        AvatarAddress.Serialize(), EventScheduleId.Serialize(), EventConsumableItemRecipeId.Serialize(), SlotIndex.Serialize())));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        var list = EventFields.Read(plainValue, 4);
        AvatarAddress = list[0].ToAddress();
        EventScheduleId = list[1].ToInteger();
        EventConsumableItemRecipeId = list[2].ToInteger();
        SlotIndex = list[3].ToInteger();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        var avatar = world.FindAvatar(context.Signer, AvatarAddress)
            ?? throw new FailedLoadStateException(ActionTypeText, addressesHex, typeof(AvatarState), AvatarAddress);
        Done("TryGetAvatarStateV2");
        var sheets = world.GetSheets(typeof(EventScheduleSheet), typeof(EventConsumableItemRecipeSheet));
        Done("Get sheets");
        // Checks the schedule against the current block and the recipe id before the recipe itself
        // is looked up.
        sheets.GetSheet<EventScheduleSheet>().ValidateFromActionForRecipe(
            blockIndex, EventScheduleId, EventConsumableItemRecipeId, ActionTypeText, addressesHex);
        var recipe = sheets.GetSheet<EventConsumableItemRecipeSheet>()
            .ValidateFromAction(EventConsumableItemRecipeId, ActionTypeText, addressesHex);
        Done("Validate fields");
        var slots = world.GetAllCombinationSlotState(AvatarAddress);
        // The slot is checked before anything is taken from the player.
        var slot = slots.RequireFree(SlotIndex, blockIndex, addressesHex);
        var itemRow = world.GetSheet<ConsumableItemSheet>().Require(recipe.ResultConsumableItemId, addressesHex, "consumableItemSheet");
        var materialSheet = world.GetSheet<MaterialItemSheet>();
        // Filled by ValidateFromAction with material ids and counts. The same dictionary then
        // drives what is taken from the bag and what the result lists as its materials.
        var required = new Dictionary<int, int>();
        materialSheet.ValidateFromAction(recipe.Materials, required, addressesHex);
        Done("Validate work");

        avatar.Inventory.Take(required, materialSheet, blockIndex, addressesHex);
        // Returns a new world, which must be kept, while the avatar passed in is the one stored
        // below.
        world = world.PayActionPoint(avatar, recipe.RequiredActionPoint, addressesHex);
        // At block 1000, a recipe of 50 blocks is complete at 1050. The food, the slot and the
        // mail all get this number.
        var completeBlockIndex = blockIndex + recipe.RequiredBlockIndex;
        var result = Crafting.Cook(recipe, itemRow, required, materialSheet, context.GetRandom(), completeBlockIndex);
        // The food enters the bag at the start of the work, as the same object that the slot's
        // result holds.
        avatar.Inventory.AddItem(result.ItemUsable!);
        slots.Begin(slot, avatar, result, blockIndex, completeBlockIndex);
        world = world.SetAvatarState(AvatarAddress, avatar).SetCombinationSlotState(AvatarAddress, slots);
        Done("Set states");
        return world;
    }

    private protected override StepLog BeginLog(string addressesHex) => StepLog.InBrackets(ActionTypeText, addressesHex);
}
