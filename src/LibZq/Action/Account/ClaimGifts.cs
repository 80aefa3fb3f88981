/*
 * Hands an avatar the items of one gift row and records the gift's id, so that a second claim
 * fails. Execute checks that the signer owns the avatar, that the gift exists, that it is open at
 * this block and that it is not yet claimed, and then mints. Inventory and claimed ids are saved
 * together in the returned world, so neither can change without the other.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Takes a gift of the operator's table, once for each character.</summary>
[ActionType(ActionTypeText)]
public class ClaimGifts : GameAction
{
    private const string ActionTypeText = "claim_gifts";

    /// <summary>
    /// Leaves both properties at their defaults until LoadPlainValueInternal fills them.
    /// </summary>
    public ClaimGifts()
    {
    }

    public ClaimGifts(Address avatarAddress, int giftId) => (AvatarAddress, GiftId) = (avatarAddress, giftId);

    public Address AvatarAddress { get; private set; }

    public int GiftId { get; private set; }

    /// <summary>
    /// The short keys are the stored form and must match those read in LoadPlainValueInternal.
    /// </summary>
    protected override IImmutableDictionary<string, IValue> PlainValueInternal =>
        Fields(("aa", AvatarAddress.Serialize()), ("gi", GiftId.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["aa"].ToAddress();
        GiftId = plainValue["gi"].ToInteger();
    }

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var world = context.PreviousState;
        var random = context.GetRandom();
        var addressesHex = GetSignerAndOtherAddressesHex(context, AvatarAddress);
        Requirements.CheckOwnAvatar(ActionTypeText, context.Signer, AvatarAddress, addressesHex);
        var inventory = world.GetInventoryV2(AvatarAddress);
        var sheets = world.GetSheets(SheetSets.Item, typeof(ClaimableGiftsSheet));
        if (!sheets.GetSheet<ClaimableGiftsSheet>().TryGetValue(GiftId, out var gift))
        {
            throw new SheetRowNotFoundException(addressesHex, "claimableGiftsSheet", GiftId);
        }

        // The gift row itself decides whether it is open at this block.
        if (!gift.Validate(context.BlockIndex))
        {
            throw new ClaimableGiftsNotAvailableException(
                $"[{addressesHex}] Claimable gift is not available at block index: {context.BlockIndex}");
        }

        // The ids are kept for each avatar, so two avatars of one agent can both claim the same
        // gift.
        var claimed = world.GetClaimedGifts(AvatarAddress);
        if (claimed.Contains(gift.Id))
        {
            throw new AlreadyClaimedGiftsException($"[{addressesHex}] Already claimed gift. You can only claim gift once : {gift.Id}");
        }

        var items = sheets.GetItemSheet();
        // One random source serves the whole loop, so the order of the items is part of the
        // result. Whether an item can be traded comes from the table.
        foreach (var (itemId, quantity, tradable) in gift.Items)
        {
            inventory.MintItem(items[itemId], quantity, tradable, random);
        }

        // The new id goes at the end: with 1 claimed before, claiming gift 2 stores 1, 2.
        return world.SetClaimedGifts(AvatarAddress, [.. claimed, gift.Id]).SetInventory(AvatarAddress, inventory);
    }
}
