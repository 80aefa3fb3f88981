/*
 * Gives the enhancement versions their shared fields, their serialized form and the steps they
 * have in common. A version finds the target first, as FindMaterial compares each material with
 * it, then changes the equipment and fills a result, and hands both to Deliver. The checks throw
 * and change nothing, so they belong before the first change to the avatar. Most messages open
 * with a prefix from the caller, which brings its own trailing space.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Strengthens equipment with other equipment. The versions differ in what they take and in how it turns out.</summary>
public abstract class EnhancementAction : PlayerAction
{
    public Guid ItemId;
    public Address AvatarAddress;
    public int SlotIndex;

    /// <summary>
    /// Sealed so that all versions log under one name.
    /// </summary>
    protected sealed override string LogName => nameof(ItemEnhancement);

    protected override Address Mover => AvatarAddress;

    /// <summary>
    /// Holds the keys common to all versions; a version with more to store adds its own to this
    /// dictionary.
    /// </summary>
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("itemId", ItemId.Serialize()),
        ("avatarAddress", AvatarAddress.Serialize()),
        ("slotIndex", SlotIndex.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        ItemId = plainValue["itemId"].ToGuid();
        AvatarAddress = plainValue["avatarAddress"].ToAddress();
        // The slot may be missing from the stored action and then counts as slot 0, whereas the
        // other two keys are required and throw when absent.
        SlotIndex = plainValue.TryGetValue("slotIndex", out var index) ? index.ToInteger() : 0;
    }

    /// <summary>Whether a row of the costs is for equipment of this kind, grade and level.</summary>
    protected static bool Fits(Equipment equipment, int level, (ItemSubType Type, int Grade, int Level) row) =>
        row == (equipment.ItemSubType, equipment.Grade, level);

    /// <summary>Finds the equipment to enhance. Its refusals begin with the prefix, which differs between the versions.</summary>
    protected static Equipment FindTarget(Inventory inventory, Guid id, long blockIndex, string prefix)
    {
        if (!inventory.TryGetNonFungibleItem<ItemUsable>(id, out var item))
        {
            throw new ItemDoesNotExistException(
                $"{prefix}Aborted as the NonFungibleItem ({id}) was failed to load from avatar's inventory.");
        }

        // Runs before the type check, so an item that is both not yet due and no equipment is
        // refused for its block.
        CheckDue(item, "equipment to enhance", blockIndex, prefix);
        return item as Equipment
            ?? throw new InvalidCastException($"{prefix}Aborted as the item is not a Equipment, but {item.GetType().Name}.");
    }

    /// <summary>
    /// Checks in a fixed order: presence, due block, type, identity with the target, and kind. The
    /// order decides which exception a material with several faults raises. Duplicates among the
    /// materials go unnoticed here, since each call sees a single id.
    /// </summary>
    protected static Equipment FindMaterial(Inventory inventory, Guid id, Equipment target, long blockIndex, string prefix)
    {
        if (!inventory.TryGetNonFungibleItem<ItemUsable>(id, out var item))
        {
            throw new NotEnoughMaterialException($"{prefix}Aborted as the signer does not have a necessary material ({id}).");
        }

        CheckDue(item, "material", blockIndex, prefix);
        if (item is not Equipment material)
        {
            throw new InvalidCastException($"{prefix}Aborted as the material item is not an Equipment, but {item.GetType().Name}.");
        }

        // The target lies in the same inventory and would pass all the other checks, so without
        // this one it could be consumed by its own enhancement.
        if (id == target.ItemId)
        {
            throw new InvalidMaterialException($"{prefix}Aborted as an equipment to enhance ({id}) was used as a material too.");
        }

        // Only the sub type has to match; grade and level are left to the caller.
        return material.ItemSubType == target.ItemSubType
            ? material
            : throw new InvalidMaterialException(
                $"{prefix}Aborted as the material item is not a {target.ItemSubType}, but {material.ItemSubType}.");
    }

    /// <summary>Earlier versions refused who owed action points, though they took none.</summary>
    protected static void CheckActionPoint(AvatarState avatar, string prefix)
    {
        // Zero passes, as only a negative balance is refused.
        if (avatar.ActionPoint < 0)
        {
            throw new NotEnoughActionPointException($"{prefix}Aborted due to insufficient action point: {avatar.ActionPoint} < 0");
        }
    }

    /// <summary>Tells the player, and puts the item back as a new one.</summary>
    protected static void Deliver(
        AvatarState avatar, Equipment equipment, ItemEnhancementResult result, long blockIndex, MaterialItemSheet sheet)
    {
        // The old entry has to go before the equipment is put back, or the inventory could hold it
        // twice. The mail takes its id from the result and its block from the equipment, so the
        // caller must have set both by now.
        avatar.Inventory.RemoveNonFungibleItem(equipment);
        avatar.Update(new ItemEnhanceMail(result, blockIndex, result.Id, equipment.RequiredBlockIndex));
        avatar.UpdateFromItemEnhancement(equipment);
        avatar.UpdateQuestRewards(sheet);
    }

    /// <summary>The slot of earlier versions, whose record stands by itself.</summary>
    protected CombinationSlotState FreeLegacySlot(
        Libzarn.Action.State.IWorldState world, AvatarState avatar, long blockIndex, string prefix)
    {
        // A slot that is not stored and one that is not free fail with different exceptions, so a
        // caller can tell them apart.
        var slot = world.GetCombinationSlotStateLegacy(AvatarAddress, SlotIndex)
            ?? throw new FailedLoadStateException($"{prefix}Aborted as the slot state was failed to load. #{SlotIndex}");
        return slot.Validate(avatar, blockIndex)
            ? slot
            : throw new CombinationSlotUnlockException($"{prefix}Aborted as the slot state was failed to invalid. #{SlotIndex}");
    }

    private static void CheckDue(ItemUsable item, string name, long blockIndex, string prefix)
    {
        // An item due at the current block is already usable: with a required block of 100, block
        // 99 is refused and block 100 passes.
        if (item.RequiredBlockIndex > blockIndex)
        {
            throw new RequiredBlockIndexException(
                $"{prefix}Aborted as the {name} ({item.ItemId}) is not available yet; " +
                $"it will be available at the block #{item.RequiredBlockIndex}.");
        }
    }
}
