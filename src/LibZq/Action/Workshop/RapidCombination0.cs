namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Serilog;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Both earlier versions finished one slot, whose record stood by itself.</summary>
public abstract class SingleRapidCombination : PlayerAction, IRapidCombinationV1
{
    public Address AvatarAddress;
    public int SlotIndex;

    Address IRapidCombinationV1.AvatarAddress => AvatarAddress;

    int IRapidCombinationV1.SlotIndex => SlotIndex;

    protected override Address Mover => AvatarAddress;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("avatarAddress", AvatarAddress.Serialize()),
        ("slotIndex", SlotIndex.Serialize()));

    protected abstract long LastBlockIndex { get; }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["avatarAddress"].ToAddress();
        SlotIndex = plainValue["slotIndex"].ToInteger();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        CheckObsolete(LastBlockIndex, context);
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        _ = world.GetAgentState(context.Signer) ?? throw Requirements.NoAvatar(addressesHex);
        var avatar = world.RequireAvatar(context.Signer, AvatarAddress, addressesHex);
        var slot = world.GetCombinationSlotStateLegacy(AvatarAddress, SlotIndex);
        if (slot?.Result is null)
        {
            throw RapidCombination0.NoResult(addressesHex, AvatarAddress, SlotIndex);
        }

        CheckSlot(slot, avatar, blockIndex, addressesHex);
        var blocks = RapidCombination0.RemainingBlocks(slot, AvatarAddress, SlotIndex, blockIndex, addressesHex);
        CheckStart(slot, blockIndex, addressesHex);
        var gameConfig = world.GetGameConfigState()
            ?? throw new FailedLoadStateException($"{addressesHex}Aborted as the GameConfigState was failed to load.");
        var count = RapidCombination0.CalculateHourglassCount(gameConfig, blocks);
        var hourglass = RapidCombination0.HourglassOf(world.GetSheet<MaterialItemSheet>());
        if (!Take(avatar.Inventory, hourglass, blockIndex, count))
        {
            throw new NotEnoughMaterialException($"{addressesHex}Aborted as the player has no enough material ({hourglass.Id} * {count})");
        }

        Finish(slot, avatar, blockIndex, hourglass, count);
        return world
            .SetAvatarState(AvatarAddress, avatar)
            .SetLegacyState(CombinationSlotState.DeriveAddress(AvatarAddress, SlotIndex), slot.Serialize());
    }

    protected virtual void CheckSlot(CombinationSlotState slot, AvatarState avatar, long blockIndex, string addressesHex)
    {
    }

    protected virtual void CheckStart(CombinationSlotState slot, long blockIndex, string addressesHex)
    {
    }

    protected abstract bool Take(Inventory inventory, Material hourglass, long blockIndex, int count);

    protected abstract void Finish(CombinationSlotState slot, AvatarState avatar, long blockIndex, Material hourglass, int count);
}

[ActionType("rapid_combination")]
[ActionObsolete(7000000)]
public partial class RapidCombination0 : SingleRapidCombination
{
    protected override long LastBlockIndex => 2448000;

    /// <summary>At least one hourglass, and one more for every started share of blocks that an hourglass is worth.</summary>
    public static int CalculateHourglassCount(GameConfigState state, long diff) =>
        CalculateHourglassCount((decimal)state.HourglassPerBlock, diff);

    public static int CalculateHourglassCount(decimal hourglassPerBlock, long diff) =>
        diff <= 0 ? 0 : Math.Max(1, decimal.ToInt32(decimal.Ceiling(diff / hourglassPerBlock)));

    internal static Material HourglassOf(MaterialItemSheet sheet) =>
        ItemFactory.CreateMaterial(sheet.Values.First(row => row.ItemSubType == ItemSubType.Hourglass));

    internal static CombinationSlotResultNullException NoResult(string addressesHex, Address avatarAddress, int slotIndex) =>
        new($"{addressesHex}CombinationSlot Result is null. ({avatarAddress}), ({slotIndex})");

    /// <summary>Work that is done cannot be finished early.</summary>
    internal static long RemainingBlocks(
        CombinationSlotState slot, Address avatarAddress, int slotIndex, long blockIndex, string addressesHex)
    {
        var result = slot.Result ?? throw NoResult(addressesHex, avatarAddress, slotIndex);
        var required = result.ItemUsable!.RequiredBlockIndex;
        return required > blockIndex
            ? required - blockIndex
            : throw new RequiredBlockIndexException(
                $"{addressesHex}Already met the required block index. context block index: {blockIndex}, required block index: {required}");
    }

    private protected override StepLog? BeginLog(string addressesHex)
    {
        Log.Warning("{AddressesHex}rapid_combination is deprecated. Please use rapid_combination2", addressesHex);
        return null;
    }

    protected override void CheckSlot(CombinationSlotState slot, AvatarState avatar, long blockIndex, string addressesHex)
    {
        if (!slot.Validate(avatar, blockIndex))
        {
            throw new CombinationSlotUnlockException(
                $"{addressesHex}Aborted as the slot state is invalid. slot index: {SlotIndex}, context block index: {blockIndex}");
        }
    }

    protected override bool Take(Inventory inventory, Material hourglass, long blockIndex, int count) =>
        inventory.RemoveFungibleItem2(hourglass, count);

    protected override void Finish(CombinationSlotState slot, AvatarState avatar, long blockIndex, Material hourglass, int count)
    {
        slot.Update(blockIndex, hourglass, count);
        avatar.UpdateFromRapidCombination((ResultModel)slot.Result!, blockIndex);
    }
}

[ActionType("rapid_combination5")]
[ActionObsolete(7000000)]
public partial class RapidCombination5 : SingleRapidCombination
{
    /// <summary>Work could not be finished sooner than this after it began.</summary>
    private const long AppraiseBlocks = 50;

    protected override long LastBlockIndex => 2680000;

    protected override void CheckStart(CombinationSlotState slot, long blockIndex, string addressesHex)
    {
        if (blockIndex < slot.WorkStartBlockIndex + AppraiseBlocks)
        {
            throw new AppraiseBlockNotReachedException(
                $"{addressesHex}Aborted as Item appraisal block section. " +
                $"context block index: {blockIndex}, actionable block index : {slot.WorkStartBlockIndex + AppraiseBlocks}");
        }
    }

    protected override bool Take(Inventory inventory, Material hourglass, long blockIndex, int count) =>
        inventory.RemoveFungibleItem(hourglass, blockIndex, count);

    protected override void Finish(CombinationSlotState slot, AvatarState avatar, long blockIndex, Material hourglass, int count)
    {
        slot.UpdateV2(blockIndex, hourglass, count);
        avatar.UpdateFromRapidCombinationV2((ResultModel)slot.Result!, blockIndex);
    }
}
