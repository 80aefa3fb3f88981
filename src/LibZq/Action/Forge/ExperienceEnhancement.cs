/*
 * Runs an enhancement in which equipment gains the experience of its materials, with the parts
 * that differ between versions left to overrides. Run loads the avatar, target and slot, checks
 * the materials, adds up the experience and looks up the level it reaches. It then takes the fee,
 * removes the materials, and writes the result to mail, avatar and slot. Subclasses must say how
 * to read the avatar, how to take and save a slot, and which materials count; they may also add
 * hammers or another result type. The checks come before the changes to the items.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>The equipment takes in the experience of others and rises to the level that it then deserves. This never fails.</summary>
public abstract class ExperienceEnhancement : EnhancementAction, IItemEnhancementV4
{
    /// <summary>
    /// Nothing in this class compares a count with it; Run takes the list from CountMaterials as
    /// already checked.
    /// </summary>
    public const int MaterialCountLimit = 50;

    public enum EnhancementResult
    {
        Success = 1,
    }

    public List<Guid> MaterialIds = [];

    /// <summary>
    /// The interface asks for properties while the action keeps public fields, so these members
    /// pass the field values on.
    /// </summary>
    Guid IItemEnhancementV4.ItemId => ItemId;

    List<Guid> IItemEnhancementV4.MaterialIds => MaterialIds;

    Address IItemEnhancementV4.AvatarAddress => AvatarAddress;

    int IItemEnhancementV4.SlotIndex => SlotIndex;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal =>
        base.PlainValueInternal.Add("materialIds", MaterialIds.SerializeOrdered());

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        base.LoadPlainValueInternal(plainValue);
        MaterialIds = plainValue["materialIds"].ToList(StateExtensions.ToGuid);
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        var prefix = $"{addressesHex} ";
        var avatar = ReadAvatar(world, context.Signer, addressesHex);
        var equipment = FindTarget(avatar.Inventory, ItemId, blockIndex, prefix);
        // The slot comes with its own way of being saved, so Run need not know where a version
        // stores it. Run later updates this slot in place, so the save function must write this
        // same object.
        var (slot, saveSlot) = TakeSlot(world, avatar, blockIndex, addressesHex);
        Done("Get Equipment");

        var sheets = world.GetSheets(
            typeof(EquipmentItemSheet),
            typeof(EnhancementCostSheetV3),
            typeof(MaterialItemSheet),
            typeof(CrystalEquipmentGrindingSheet),
            typeof(CrystalMonsterCollectionMultiplierSheet),
            typeof(StakeRegularRewardSheet));
        var itemSheet = sheets.GetSheet<EquipmentItemSheet>();
        var costSheet = sheets.GetSheet<EnhancementCostSheetV3>();
        // Taken before the level changes, as the fee and the waiting time are differences from
        // this starting point.
        var before = CostOf(equipment, costSheet, addressesHex);
        var maxLevel = ItemEnhancement.GetEquipmentMaxLevel(equipment, costSheet);
        // Equipment at the highest level passes and can still take in experience; only a level
        // beyond the sheet's maximum is refused.
        if (maxLevel < equipment.Level)
        {
            throw new EquipmentLevelExceededException($"{prefix}Aborted due to invalid equipment level: {equipment.Level} < {maxLevel}");
        }

        // All materials are looked up and checked before any item is touched.
        var ids = CountMaterials(equipment);
        var materials = ids.ConvertAll(id => FindMaterial(avatar.Inventory, id, equipment, blockIndex, prefix));
        Done("Get Material");
        equipment.Unequip();
        materials.ForEach(material => material.Unequip());
        // Built from the serialized form as a separate object, so the changes below do not reach
        // it. It shows the item already unequipped, but with its old experience and level.
        var preItem = new Equipment(equipment.Serialize());

        // The materials are still in the inventory here and are removed only after the level is
        // settled. Hammers come last in the sum and add 0 unless a version overrides TakeHammers.
        equipment.Exp = equipment.GetRealExp(itemSheet, costSheet)
            + materials.Sum(material => material.GetRealExp(itemSheet, costSheet))
            + TakeHammers(world, avatar.Inventory, costSheet, blockIndex);
        // One generator serves both the level change and the result id, so the order of the draws
        // matters: moving one would change the outcome for the same block.
        var random = context.GetRandom();
        // Picks the row with the highest threshold that the experience covers. With thresholds of
        // 100, 300 and 900 for levels 1, 2 and 3, an experience of 350 gives level 2, and several
        // levels can be gained at once.
        var reached = costSheet.Values
            .Where(row => row.ItemSubType == equipment.ItemSubType && row.Grade == equipment.Grade)
            .OrderByDescending(row => row.Exp)
            .FirstOrDefault(row => row.Exp <= equipment.Exp);
        // If no row is reached the comparison with null is false, so the level stays; it is never
        // lowered either.
        if (reached?.Level > equipment.Level)
        {
            equipment.SetLevel(random, reached.Level, costSheet);
        }

        var after = CostOf(equipment, costSheet, addressesHex);
        // Sheet costs count from the start, so only the difference is due. Going from a row of 100
        // gold and 10 blocks to one of 600 and 50 costs 500 gold and, at block 1000, makes the
        // item usable at 1040. Without a new level both differences are 0.
        var gold = after.Gold - before.Gold;
        world = world.PayFee(context, world.GetGoldCurrency(), gold);
        equipment.Update(blockIndex + after.Blocks - before.Blocks);
        ids.ForEach(id => avatar.Inventory.RemoveNonFungibleItem(id));
        Done("Upgrade Equipment");

        var result = CreateResult(preItem);
        // Id and item have to be set before Deliver, which sends the mail under this id.
        result.Id = random.GenerateRandomGuid();
        result.ItemUsable = equipment;
        result.MaterialItemIdList = ids;
        result.Gold = gold;
        Deliver(avatar, equipment, result, blockIndex, sheets.GetSheet<MaterialItemSheet>());
        slot.Update(result, blockIndex, equipment.RequiredBlockIndex);
        world = world.SetAvatarState(AvatarAddress, avatar);
        Done("Set AvatarState");
        // Saves the slot last, on top of the world that already holds the fee and the avatar.
        return saveSlot(world);
    }

    private protected override StepLog BeginLog(string addressesHex) =>
        new StepLog("{AddressesHex} ItemEnhancement ", addressesHex).Begin();

    /// <summary>
    /// Run uses the avatar without a null check, so an override has to throw if it cannot be
    /// loaded.
    /// </summary>
    protected abstract AvatarState ReadAvatar(IWorldState world, Address signer, string addressesHex);

    /// <summary>A free slot, and how it is written back.</summary>
    protected abstract (CombinationSlotState Slot, Func<IWorld, IWorld> Save) TakeSlot(
        IWorldState world, AvatarState avatar, long blockIndex, string addressesHex);

    /// <summary>The materials that count, if there are neither too few nor too many.</summary>
    protected abstract List<Guid> CountMaterials(Equipment equipment);

    /// <summary>Takes the hammers that the player offers, and gives their experience.</summary>
    protected virtual long TakeHammers(IWorldState world, Inventory inventory, EnhancementCostSheetV3 sheet, long blockIndex) => 0;

    /// <summary>
    /// A version with another stored type overrides this. The crystal is a zero amount, as nothing
    /// fails here, but it has to be set because the result always writes it.
    /// </summary>
    protected virtual ItemEnhancementResult CreateResult(Equipment preItem) => new ItemEnhancement13.ResultModel
    {
        EnhancementResult = EnhancementResult.Success,
        PreItemUsable = preItem,
        CRYSTAL = Currencies.Crystal * 0,
    };

    /// <summary>
    /// Level 0 counts as zero gold and zero blocks without a lookup, so new equipment pays the full
    /// cost of the level it reaches. Any other level must have a row.
    /// </summary>
    private static (System.Numerics.BigInteger Gold, long Blocks) CostOf(
        Equipment equipment, EnhancementCostSheetV3 sheet, string addressesHex) =>
        equipment.Level == 0
            ? default
            : ItemEnhancement.TryGetRow(equipment, sheet, out var row)
                ? (row.Cost, row.RequiredBlockIndex)
                : throw new SheetRowNotFoundException(addressesHex, sheet.Name, equipment.Level);
}
