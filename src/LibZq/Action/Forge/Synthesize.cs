/*
 * Exchanges several owned auras, grimoires or full costumes for newly simulated items. Run checks
 * the kind, loads the avatar and sheets, pays the action points, removes the materials, and only
 * then lets SynthesizeSimulator make the results, which go into the same inventory. The avatar is
 * changed in memory throughout, and it is stored together with the remaining action points in the
 * last step. An exception on the way therefore returns no changed world.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Makes new items of several of one kind and grade, with luck of the next grade.</summary>
[ActionType(TypeIdentifier)]
public class Synthesize : AvatarAction
{
    public const string TypeIdentifier = "synthesize";
    /// <summary>
    /// The short keys are part of the serialized action; a changed key could no longer read actions
    /// written with the old one.
    /// </summary>
    public const string MaterialsKey = "m";
    public const string ChargeApKey = "c";
    public const string AvatarAddressKey = "a";
    public const string GradeKey = "g";
    public const string ItemSubTypeKey = "i";
    public const int ActionPointCost = 5;

    public static readonly IReadOnlyList<ItemSubType> EnableSubTypes = [ItemSubType.Aura, ItemSubType.Grimoire, ItemSubType.FullCostume];

    /// <summary>Items that are never taken.</summary>
    public static readonly IReadOnlyList<int> InvalidMaterialItemId =
        [10660004, 10670004, 10760009, 10770010, 40100042, 40100043, 40100059];

    public List<Guid> MaterialIds { get; set; } = [];

    public bool ChargeAp { get; set; }

    public int MaterialGradeId { get; set; }

    public int MaterialItemSubTypeId { get; set; }

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        (MaterialsKey, MaterialIds.SerializeOrdered()),
        (ChargeApKey, ChargeAp.Serialize()),
        (AvatarAddressKey, AvatarAddress.Serialize()),
        (GradeKey, (Integer)MaterialGradeId),
        (ItemSubTypeKey, (Integer)MaterialItemSubTypeId));

    /// <summary>
    /// Each of the five keys is required, because the indexer throws on a missing one.
    /// </summary>
    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        MaterialIds = plainValue[MaterialsKey].ToList(StateExtensions.ToGuid);
        ChargeAp = plainValue[ChargeApKey].ToBoolean();
        AvatarAddress = plainValue[AvatarAddressKey].ToAddress();
        MaterialGradeId = (Integer)plainValue[GradeKey];
        MaterialItemSubTypeId = (Integer)plainValue[ItemSubTypeKey];
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        // The cast accepts any number, even one without a named member, so the list check below is
        // what turns such values away.
        var kind = (ItemSubType)MaterialItemSubTypeId;
        if (!EnableSubTypes.Contains(kind))
        {
            throw new InvalidMaterialException($"{kind} is not a valid material item sub type.");
        }

        world.RequireAgent(context.Signer, $"{addressesHex} ");
        var avatar = world.RequireAvatarAndBag(context.Signer, AvatarAddress, addressesHex);
        // The simulator's input is drawn from this set, so a sheet newly used below needs its type
        // added here.
        var sheets = world.GetSheets(
            typeof(CostumeItemSheet),
            typeof(EquipmentItemSheet),
            typeof(SynthesizeSheet),
            typeof(SynthesizeWeightSheet),
            typeof(MaterialItemSheet),
            typeof(EquipmentItemRecipeSheet),
            typeof(EquipmentItemSubRecipeSheetV2),
            typeof(EquipmentItemOptionSheet),
            typeof(SkillSheet));
        // Only the remaining number comes back; it takes effect in SetActionPoint at the end. A
        // stone, if used, leaves the avatar's inventory right away.
        var actionPoint = PayActionPoint(world, avatar, sheets.GetSheet<MaterialItemSheet>(), blockIndex);
        TakeMaterials(world, avatar, kind, blockIndex, addressesHex);

        // Without a patched sheet, boosts stays null and the simulation gets no boost of the
        // required count.
        world.TryGetPatchedSheet(out BoostScheduleSheet? boosts);
        // MaterialCount relies on TakeMaterials having removed an item for each listed id. An id
        // named twice has thrown by then, as its second removal finds nothing.
        var results = SynthesizeSimulator.Simulate(new()
        {
            Grade = MaterialGradeId,
            ItemSubType = kind,
            MaterialCount = MaterialIds.Count,
            SynthesizeSheet = sheets.GetSheet<SynthesizeSheet>(),
            SynthesizeWeightSheet = sheets.GetSheet<SynthesizeWeightSheet>(),
            CostumeItemSheet = sheets.GetSheet<CostumeItemSheet>(),
            EquipmentItemSheet = sheets.GetSheet<EquipmentItemSheet>(),
            EquipmentItemRecipeSheet = sheets.GetSheet<EquipmentItemRecipeSheet>(),
            EquipmentItemSubRecipeSheetV2 = sheets.GetSheet<EquipmentItemSubRecipeSheetV2>(),
            EquipmentItemOptionSheet = sheets.GetSheet<EquipmentItemOptionSheet>(),
            SkillSheet = sheets.GetSheet<SkillSheet>(),
            BlockIndex = blockIndex,
            RandomObject = context.GetRandom(),
            RequiredCountBoost = boosts?.FindActive(BoostScheduleSheet.Targets.SynthesizeRequiredCount, MaterialGradeId, blockIndex),
        });
        foreach (var result in results)
        {
            avatar.Inventory.AddNonFungibleItem(result.ItemBase);
        }

        // World information and quests are left out of the save, since only the inventory was
        // changed here.
        return world
            .SetActionPoint(AvatarAddress, actionPoint)
            .SetAvatarState(AvatarAddress, avatar, setWorldInformation: false, setQuestList: false);
    }

    /// <summary>The action points that are left, perhaps after a stone.</summary>
    private long PayActionPoint(IWorldState world, AvatarState avatar, MaterialItemSheet sheet, long blockIndex)
    {
        var actionPoint = world.GetActionPoint(avatar);
        // With 5 points the cost is met and none are left. With 3 points and ChargeAp off it
        // throws, while with ChargeAp on the call goes through and leaves the charging to
        // UseActionPoint.
        return actionPoint >= ActionPointCost || ChargeAp
            ? avatar.Inventory.UseActionPoint(actionPoint, ActionPointCost, ChargeAp, sheet, blockIndex)
            : throw new NotEnoughActionPointException("Action point is not enough. for synthesize.");
    }

    private void TakeMaterials(IWorldState world, AvatarState avatar, ItemSubType kind, long blockIndex, string addressesHex)
    {
        var materials = SynthesizeSimulator.GetMaterialList(MaterialIds, avatar, blockIndex, MaterialGradeId, kind, addressesHex);
        world.TryGetPatchedSheet(out RestrictionSheet? restrictions);
        // These are the item ids of the sheets, shared by items of one sort, unlike the Guids in
        // MaterialIds that name single items.
        foreach (var id in materials.Select(material => material.Id))
        {
            if (InvalidMaterialItemId.Contains(id))
            {
                throw new InvalidItemIdException($"{id} is invalid item id.");
            }

            // Comparing with false lets a null pass: without a restriction sheet nothing is
            // refused, and with one only an explicit no throws.
            if (restrictions?.IsItemSynthesizeMaterial(id) is false)
            {
                throw new InvalidItemIdException($"{id} is not allowed as a synthesis material.");
            }
        }

        // The loop above does nothing on an empty list, so an action without materials is caught
        // here.
        if (materials.Count == 0)
        {
            throw new InvalidMaterialException($"{addressesHex} Aborted as the material item is not valid.");
        }

        // Removal starts after all materials have passed the checks. It goes by Guid, and the
        // first id no longer in the inventory ends the action.
        foreach (var id in MaterialIds)
        {
            if (!avatar.Inventory.RemoveNonFungibleItem(id))
            {
                throw new NotEnoughMaterialException(
                    $"{addressesHex} Aborted as the material item ({id}) does not exist in inventory.");
            }
        }
    }
}
