/*
 * Enhances an equipment by one attempt that consumes a single material of equal grade and level.
 * Run fixes the frame: it checks the version, loads agent, avatar, equipment and slot, calls
 * Enhance, then delivers the item and saves avatar and slot. Enhance changes avatar and equipment
 * in place and passes world changes back through its ref parameter. One version levels up with
 * certainty, while the versions under RolledEnhancement draw an outcome and supply only their
 * version check, the payee and the result.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Serilog.Events;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>The first versions: one material like the equipment itself, for one level.</summary>
public abstract class SingleEnhancement : EnhancementAction, IItemEnhancementV2
{
    public Guid MaterialId;

    Guid IItemEnhancementV2.ItemId => ItemId;

    Guid IItemEnhancementV2.MaterialId => MaterialId;

    Address IItemEnhancementV2.AvatarAddress => AvatarAddress;

    int IItemEnhancementV2.SlotIndex => SlotIndex;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal =>
        base.PlainValueInternal.Add("materialId", MaterialId.Serialize());

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        base.LoadPlainValueInternal(plainValue);
        MaterialId = plainValue["materialId"].ToGuid();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        // Comes before any state is loaded, so an outdated version ends here.
        CheckVersion(context);
        var agent = world.RequireAgent(context.Signer, addressesHex);
        var avatar = world.RequireAvatar(context.Signer, AvatarAddress, addressesHex);
        var equipment = FindTarget(avatar.Inventory, ItemId, blockIndex, addressesHex);
        var slot = FreeLegacySlot(world, avatar, blockIndex, addressesHex);
        // The world is passed by ref because paying, and in one version minting, produces a new
        // world that the saves below must build on.
        var result = Enhance(context, agent, avatar, equipment, addressesHex, ref world);
        result.ItemUsable = equipment;
        result.MaterialItemIdList = [MaterialId];
        Deliver(avatar, equipment, result, blockIndex, world.GetSheet<MaterialItemSheet>());
        // Has to follow Enhance, which hands equipment.Update the block at which the item is
        // ready; the slot takes its required block from the equipment.
        slot.Update(result, blockIndex, equipment.RequiredBlockIndex);
        return world
            .SetAvatarState(AvatarAddress, avatar)
            .SetLegacyState(CombinationSlotState.DeriveAddress(AvatarAddress, SlotIndex), slot.Serialize());
    }

    protected abstract void CheckVersion(IActionContext context);

    /// <summary>Takes the price and the material, and leaves the equipment as it comes out.</summary>
    protected abstract ItemEnhancementResult Enhance(
        IActionContext context, AgentState agent, AvatarState avatar, Equipment equipment, string addressesHex, ref IWorld world);

    /// <summary>
    /// The material must match exactly: equipment of grade 2 and level 3 accepts only grade 2 and
    /// level 3. The grade is compared first, so if both differ the message speaks of grades.
    /// </summary>
    protected Equipment FindEqual(AvatarState avatar, Equipment equipment, long blockIndex, string addressesHex)
    {
        var material = FindMaterial(avatar.Inventory, MaterialId, equipment, blockIndex, addressesHex);
        return material.Grade != equipment.Grade
            ? throw Unequal("grades", equipment.Grade, material.Grade)
            : material.Level != equipment.Level ? throw Unequal("levels", equipment.Level, material.Level) : material;

        InvalidMaterialException Unequal(string what, int ofEquipment, int ofMaterial) => new(
            $"{addressesHex}Aborted as {what} of the equipment to enhance ({ofEquipment}) and a material ({ofMaterial}) does not match.");
    }

    /// <summary>
    /// A cost of zero makes no transfer and returns the world unchanged.
    /// </summary>
    protected static IWorld Pay(IWorld world, IActionContext context, Address recipient, BigInteger cost) =>
        cost > 0 ? world.TransferAsset(context, context.Signer, recipient, world.GetGoldCurrency() * cost) : world;
}

[ActionType("item_enhancement7")]
[ActionObsolete(7000000)]
public partial class ItemEnhancement7 : SingleEnhancement
{
    /// <summary>
    /// Added to the current block, so an enhancement in block 100 passes 101 to equipment.Update.
    /// </summary>
    public const int RequiredBlockCount = 1;

    public static readonly Address BlacksmithAddress = Addresses.Blacksmith;

    /// <summary>
    /// Compared with the level before the rise: equipment of level 9 still goes through and becomes
    /// 10, and level 10 is refused.
    /// </summary>
    private const int MaxLevel = 9;

    /// <summary>
    /// The level is the one to be reached, so the caller passes the present level plus one. A
    /// missing list or row means a cost of zero, and Pay then transfers nothing.
    /// </summary>
    public static BigInteger GetRequiredQMZ(EnhancementCostSheet costSheet, int grade, int level) =>
        costSheet.OrderedList?.FirstOrDefault(row => row.Grade == grade && row.Level == level)?.Cost ?? 0;

    protected override void CheckVersion(IActionContext context) => CheckObsolete(2448000, context);

    protected override ItemEnhancementResult Enhance(
        IActionContext context, AgentState agent, AvatarState avatar, Equipment equipment, string addressesHex, ref IWorld world)
    {
        if (equipment.Level > MaxLevel)
        {
            throw new EquipmentLevelExceededException(
                $"{addressesHex}Aborted due to invalid equipment level: {equipment.Level} < {MaxLevel}");
        }

        CheckActionPoint(avatar, addressesHex);
        var cost = GetRequiredQMZ(world.GetSheet<EnhancementCostSheet>(), equipment.Grade, equipment.Level + 1);
        world = Pay(world, context, BlacksmithAddress, cost);
        // The lookup throws unless the material matches, and this happens before either item is
        // altered. An exception here leaves Run without a returned world, so the transfer above is
        // not handed on.
        FindEqual(avatar, equipment, context.BlockIndex, addressesHex).Unequip();
        equipment.Unequip();
        equipment.LevelUpV1();
        equipment.Update(context.BlockIndex + RequiredBlockCount);
        avatar.Inventory.RemoveNonFungibleItem(MaterialId);
        return new ResultModel { Id = context.GetRandom().GenerateRandomGuid(), Gold = cost };
    }
}

/// <summary>Luck decides whether the equipment rises, and how well.</summary>
public abstract class RolledEnhancement : SingleEnhancement
{
    public enum EnhancementResult
    {
        GreatSuccess = 0,
        Success = 1,
        Fail = 2,
    }

    protected override ItemEnhancementResult Enhance(
        IActionContext context, AgentState agent, AvatarState avatar, Equipment equipment, string addressesHex, ref IWorld world)
    {
        var sheet = world.GetSheet<EnhancementCostSheetV2>();
        // Looks for the row of the level to be reached: equipment of level 3 uses the price,
        // ratios and waiting times of the level 4 row. Without such a row the enhancement stops
        // here.
        var row = sheet.OrderedList?.FirstOrDefault(row => Fits(equipment, equipment.Level + 1, (row.ItemSubType, row.Grade, row.Level)))
            ?? throw new SheetRowNotFoundException(addressesHex, sheet.Name, equipment.Level);
        // Only the grade is compared, so rows of other item sub types count towards the highest
        // level too.
        var maxLevel = sheet.Values.Where(other => other.Grade == equipment.Grade).Max(other => other.Level);
        if (maxLevel <= equipment.Level)
        {
            throw new EquipmentLevelExceededException(
                $"{addressesHex}Aborted due to invalid equipment level: {equipment.Level} < {maxLevel}");
        }

        // Material and action points are checked before anything is paid.
        var material = FindEqual(avatar, equipment, context.BlockIndex, addressesHex);
        CheckActionPoint(avatar, addressesHex);
        world = Pay(world, context, RecipientOf(world, context.BlockIndex), row.Cost);
        material.Unequip();
        equipment.Unequip();
        // A separate copy made through serialization, taken after unequipping but before LevelUp.
        // Made any later, it would show the raised equipment as the item before the enhancement.
        var preItem = new Equipment(equipment.Serialize());

        // One random sequence serves the outcome, then LevelUp, then the result id. Changing the
        // order of these uses changes what the same seed yields, and replayed blocks would no
        // longer give the same state.
        var random = context.GetRandom();
        var drawn = random.Next(1, 10001);
        // The draw runs from 1 to 10000 and the ratios are stacked, so they count in
        // ten-thousandths. With a great success ratio of 500 and a success ratio of 7000, draws up
        // to 500 are a great success, 501 to 7500 a success and 7501 upwards a failure. Each
        // outcome also brings its own waiting time.
        var (outcome, blocks) = drawn <= row.GreatSuccessRatio
            ? (EnhancementResult.GreatSuccess, row.GreatSuccessRequiredBlockIndex)
            : drawn <= row.GreatSuccessRatio + row.SuccessRatio
                ? (EnhancementResult.Success, row.SuccessRequiredBlockIndex)
                : (EnhancementResult.Fail, row.FailRequiredBlockIndex);
        // A failure skips only the rise in level; the price, the material and the waiting time are
        // spent all the same.
        if (outcome is not EnhancementResult.Fail)
        {
            equipment.LevelUp(random, row, outcome is EnhancementResult.GreatSuccess);
        }

        // The id and the cost are filled in below, so subclasses need to set only what is their
        // own.
        var result = CreateResult(context, agent, outcome, preItem, ref world);
        equipment.Update(context.BlockIndex + blocks);
        avatar.Inventory.RemoveNonFungibleItem(MaterialId);
        result.Id = random.GenerateRandomGuid();
        result.Gold = row.Cost;
        return result;
    }

    protected abstract Address RecipientOf(IWorldState world, long blockIndex);

    protected abstract ItemEnhancementResult CreateResult(
        IActionContext context, AgentState agent, EnhancementResult outcome, Equipment preItem, ref IWorld world);
}

[ActionType("item_enhancement9")]
[ActionObsolete(7000000)]
public partial class ItemEnhancement9 : RolledEnhancement
{
    private protected override LogEventLevel LogLevel => LogEventLevel.Verbose;

    public static readonly Address BlacksmithAddress = Addresses.Blacksmith;

    protected override void CheckVersion(IActionContext context) => CheckObsolete(4390272, context);

    protected override Address RecipientOf(IWorldState world, long blockIndex) => BlacksmithAddress;

    protected override ItemEnhancementResult CreateResult(
        IActionContext context, AgentState agent, EnhancementResult outcome, Equipment preItem, ref IWorld world) =>
        new ResultModel { EnhancementResult = outcome, PreItemUsable = preItem };
}

[ActionType("item_enhancement10")]
[ActionObsolete(7200000)]
public partial class ItemEnhancement10 : RolledEnhancement
{
    private protected override LogEventLevel LogLevel => LogEventLevel.Verbose;

    /// <summary>With the present arena the version ran for these blocks only.</summary>
    protected override void CheckVersion(IActionContext context)
    {
        CheckObsolete(7200000, context);
        // Once the arena sheet is in the state, blocks 4374145 to 4374195 are accepted, both ends
        // included, and 4374144 or 4374196 throws. Without the sheet only the check above applies.
        if (context.PreviousState.GetLegacyState(Addresses.GetSheetAddress<ArenaSheet>()) is not null
            && context.BlockIndex is < 4374145 or > 4374195)
        {
            throw new ActionObsoletedException(nameof(ItemEnhancement10));
        }
    }

    protected override Address RecipientOf(IWorldState world, long blockIndex) => Addresses.Blacksmith.Derive("_0_0");

    protected override ItemEnhancementResult CreateResult(
        IActionContext context, AgentState agent, EnhancementResult outcome, Equipment preItem, ref IWorld world) =>
        new ResultModel { EnhancementResult = outcome, PreItemUsable = preItem };
}

/// <summary>Pays crystal for a failure.</summary>
[ActionType("item_enhancement11")]
public partial class ItemEnhancement11 : RolledEnhancement
{
    protected override void CheckVersion(IActionContext context)
    {
        // The end of this version hangs on state rather than on a block number: it runs until the
        // third cost sheet has been stored, and throws from then on.
        if (context.PreviousState.GetLegacyState(Addresses.GetSheetAddress<EnhancementCostSheetV3>()) is not null)
        {
            throw new ActionObsoletedException(nameof(ItemEnhancement11));
        }
    }

    /// <summary>
    /// The payee is asked for per block, where the other rolled versions use a fixed address.
    /// </summary>
    protected override Address RecipientOf(IWorldState world, long blockIndex) => world.GetFeeAddress(blockIndex);

    protected override ItemEnhancementResult CreateResult(
        IActionContext context, AgentState agent, EnhancementResult outcome, Equipment preItem, ref IWorld world)
    {
        // Starts at zero so that a success also carries a crystal amount in its result.
        var crystal = Currencies.Crystal * 0;
        if (outcome is EnhancementResult.Fail)
        {
            // The amount is worked out from the copy of the equipment and the signer's stake.
            // After a failure the copy has the equipment's level, because LevelUp was not called.
            crystal = CrystalCalculator.CalculateCrystal(
                context.Signer,
                [preItem],
                world.GetStakedOrCollected(context.Signer, agent),
                enhancementFailed: true,
                world.GetSheet<CrystalEquipmentGrindingSheet>(),
                world.GetSheet<CrystalMonsterCollectionMultiplierSheet>(),
                world.GetSheet<StakeRegularRewardSheet>());
            // Minting returns a new world, which must be kept in the ref parameter or the crystal
            // would be lost. A zero amount is not minted.
            world = crystal.Sign > 0 ? world.MintAsset(context, context.Signer, crystal) : world;
        }

        return new ResultModel { EnhancementResult = outcome, PreItemUsable = preItem, CRYSTAL = crystal };
    }
}
