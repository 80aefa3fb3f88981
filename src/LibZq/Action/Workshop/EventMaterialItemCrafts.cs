/*
 * Turns materials chosen by the player into another material during an event. Run checks the
 * schedule and the recipe, then the choice against the recipe, and only after that takes the
 * chosen materials and adds the product. No workshop slot, random draw or waiting time is
 * involved, so the avatar, with its bag and mail, is the only state written back.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using LibZq.Abstractions;
using Serilog.Events;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Makes a material of others, of which the player chooses as many as the recipe asks for. It is ready at once.</summary>
[ActionType(ActionTypeText)]
public class EventMaterialItemCrafts : AvatarAction, IEventMaterialItemCraftsV1
{
    public const string ActionTypeText = "event_material_item_crafts2";

    public int EventScheduleId { get; set; }

    public int EventMaterialItemRecipeId { get; set; }

    /// <summary>
    /// Material id to count, as the player chose them. These are input, so Run checks them against
    /// the recipe before use.
    /// </summary>
    public Dictionary<int, int> MaterialsToUse { get; set; } = [];

    /// <summary>
    /// The values are stored by position under one key, with the chosen materials as a nested
    /// dictionary in fourth place. LoadPlainValueInternal depends on this order.
    /// </summary>
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(("l", new List(
        AvatarAddress.Serialize(),
        EventScheduleId.Serialize(),
        EventMaterialItemRecipeId.Serialize(),
        new Dictionary(MaterialsToUse.Select(material =>
            KeyValuePair.Create((IKey)material.Key.Serialize(), material.Value.Serialize()))))));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        var list = EventFields.Read(plainValue, 4);
        AvatarAddress = list[0].ToAddress();
        EventScheduleId = list[1].ToInteger();
        EventMaterialItemRecipeId = list[2].ToInteger();
        MaterialsToUse = ((Dictionary)list[3]).ToDictionary(pair => pair.Key.ToInteger(), pair => pair.Value.ToInteger());
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        var avatar = world.FindAvatar(context.Signer, AvatarAddress)
            ?? throw new FailedLoadStateException(ActionTypeText, addressesHex, typeof(AvatarState), AvatarAddress);
        Done("TryGetAvatarStateV2");
        var sheets = world.GetSheets(typeof(EventScheduleSheet), typeof(EventMaterialItemRecipeSheet));
        Done("Get sheets");
        sheets.GetSheet<EventScheduleSheet>().ValidateFromActionForRecipe(
            blockIndex, EventScheduleId, EventMaterialItemRecipeId, ActionTypeText, addressesHex);
        var recipe = sheets.GetSheet<EventMaterialItemRecipeSheet>()
            .ValidateFromAction(EventMaterialItemRecipeId, ActionTypeText, addressesHex);
        Done("Validate fields");
        var materialSheet = world.GetSheet<MaterialItemSheet>();
        // The row of the product, not of an ingredient; it is looked up before the bag is touched,
        // so an unknown id stops the action early.
        var result = materialSheet.Require(recipe.ResultMaterialItemId, addressesHex, "materialItemSheet");
        // Must come before Take, which removes whatever the dictionary names and knows nothing of
        // the recipe.
        recipe.ValidateFromAction(materialSheet, MaterialsToUse, ActionTypeText, addressesHex);
        Done("Validate work");

        avatar.Inventory.Take(MaterialsToUse, materialSheet, blockIndex, addressesHex);
        // Adds as many as the recipe yields in one go: a count of 3 adds three of the material for
        // one run of the action.
        avatar.Inventory.AddItem(ItemFactory.CreateMaterial(result), recipe.ResultMaterialItemCount);
        // The current block is passed both as the block of the mail and as the block of
        // completion, since nothing has to be waited for. With no slot result to lend an id, the
        // mail takes the id of the action.
        avatar.Update(new MaterialCraftMail(blockIndex, Id, blockIndex, recipe.ResultMaterialItemCount, result.Id));
        world = world.SetAvatarState(AvatarAddress, avatar);
        Done("Set states");
        return world;
    }

    private protected override StepLog BeginLog(string addressesHex) =>
        StepLog.InBrackets(ActionTypeText, addressesHex, LogEventLevel.Debug);
}
