/*
 * Charges the signer a fee, then moves money from the named balances and materials from one
 * avatar's inventory into the signer's garages. Run checks all fields first, takes the fee,
 * transfers the money and calls LoadItems only when there are materials. LoadItems uses Take to
 * remove each material from the inventory and adds the count to the matching garage. The avatar is
 * changed in memory and stored once, after the last material.
 */
namespace Velmora.Action.Garages;

using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Exceptions;
using Velmora.Helper;
using Velmora.Model.Garages;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Puts money of the signer and materials of a character into the signer's garages, for a fee.</summary>
[ActionType("load_into_my_garages")]
public class LoadIntoMyGarages : GarageAction, ILoadIntoMyGaragesV1
{
    public LoadIntoMyGarages()
    {
    }

    public LoadIntoMyGarages(
        IEnumerable<(Address BalanceAddr, FungibleAssetValue Value)>? fungibleAssetValues,
        Address? avatarAddr,
        IEnumerable<(HashDigest<SHA256> FungibleId, int Count)>? fungibleIdAndCounts,
        string? memo)
    {
        FungibleAssetValues = GarageUtils.MergeAndSort(fungibleAssetValues);
        AvatarAddr = avatarAddr;
        FungibleIdAndCounts = GarageUtils.MergeAndSort(fungibleIdAndCounts);
        // Kept as given; an empty memo is saved as Null and so comes back as null.
        Memo = memo;
    }

    public IReadOnlyList<(Address BalanceAddr, FungibleAssetValue Value)>? FungibleAssetValues { get; private set; }

    public Address? AvatarAddr { get; private set; }

    public IReadOnlyList<(HashDigest<SHA256> FungibleId, int Count)>? FungibleIdAndCounts { get; private set; }

    public string? Memo { get; private set; }

    protected override List Arguments
    {
        // The setter reads these entries by position. The avatar address is optional and leaves a
        // Null in its place, so that the entries after it do not shift.
        get => new(
            GarageUtils.Serialize(FungibleAssetValues),
            AvatarAddr?.Serialize() ?? Null.Value,
            GarageUtils.Serialize(FungibleIdAndCounts),
            ToValue(Memo));
        set
        {
            FungibleAssetValues = GarageUtils.ToAssetValues(value[0]);
            AvatarAddr = value[1] is Null ? null : value[1].ToAddress();
            FungibleIdAndCounts = GarageUtils.ToItemCounts(value[2]);
            Memo = ToMemo(value[3]);
        }
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        // Permission and sign checks need no state, so they come before the sheet is read and
        // before the first transfer.
        CheckFields(context.Signer, addressesHex);
        var world = context.PreviousState;
        // The sheet works out one fee from the money and the materials together. Either list may
        // be null here, as CheckFields refuses only the case where both are.
        var fee = world.GetSheet<LoadIntoMyGaragesCostSheet>().GetGarageCost(
            FungibleAssetValues?.Select(entry => entry.Value), FungibleIdAndCounts);
        // The fee leaves the signer before the loaded money moves, so a load from the signer's own
        // balance draws on what the fee has left there.
        world = world.TransferAsset(context, context.Signer, Addresses.GarageWallet, fee);
        var garage = Addresses.GetGarageBalanceAddress(context.Signer);
        world = (FungibleAssetValues ?? []).Aggregate(
            world, (world, entry) => world.TransferAsset(context, entry.BalanceAddr, garage, entry.Value));
        // Materials without an avatar were already refused by CheckFields. An avatar without
        // materials is allowed and simply not read.
        return AvatarAddr is { } avatarAddress && FungibleIdAndCounts is { } counts
            ? LoadItems(world, context, avatarAddress, counts)
            : world;
    }

    private static IWorld LoadItems(
        IWorld world, IActionContext context, Address avatarAddress, IReadOnlyList<(HashDigest<SHA256> FungibleId, int Count)> counts)
    {
        var avatar = world.RequireAvatar(avatarAddress);
        foreach (var (id, count, address, state) in GarageUtils.WithGarageStateTuples(context.Signer, world, counts))
        {
            var item = Take(avatar.Inventory, avatarAddress, id, count, context.BlockIndex);
            // The first load of a material creates its garage with the item just taken and a count
            // of zero, so that Load below adds the count in both cases. Loading 3 into a missing
            // garage therefore goes through 0 plus 3.
            var garage = state is null or Null
                ? new FungibleItemGarage(item, 0)
                : GarageUtils.ConvertToFungibleItemGarage(state, address, id);
            garage.Load(count);
            world = world.SetLegacyState(address, garage.Serialize());
        }

        // Without this write the materials would be in the garages and still in the inventory,
        // because Take changes only the avatar object in memory.
        return world.SetAvatarState(avatarAddress, avatar);
    }

    /// <summary>What comes out of the bag is no longer tradable.</summary>
    private static Material Take(Inventory inventory, Address avatarAddress, HashDigest<SHA256> id, int count, long blockIndex)
    {
        // Lacking the material altogether and holding too few of it end in different exceptions:
        // this one, and NotEnoughItemException below.
        if (!inventory.TryGetFungibleItems(id, out var entries))
        {
            throw new ItemNotFoundException(avatarAddress, id);
        }

        // Summed before the removal, so that the exception reports what the inventory held at
        // first. A material may be spread over several entries: stacks of 2 and 3 give 5.
        var held = entries.Sum(entry => entry.Count);
        // The removal is tried first, and only when it succeeds does the first entry decide what
        // is returned. A tradable material is turned into a plain Material, a plain one is passed
        // on, and an item of another kind stops the action.
        return !inventory.RemoveFungibleItem(id, blockIndex, count) ? throw new NotEnoughItemException(avatarAddress, id, count, held)
            : entries[0].ItemBase switch
            {
                TradableMaterial tradable => new Material(tradable),
                Material material => material,
                var other => throw new InvalidCastException($"Invalid type of item: {other.GetType()}"),
            };
    }

    private void CheckFields(Address signer, string addressesHex)
    {
        foreach (var (address, value) in FungibleAssetValues ?? [])
        {
            // Money may come from several balances, so each address is checked against the signer
            // on its own. Within an entry, missing permission is reported before a negative value.
            if (!Addresses.CheckAgentHasPermissionOnBalanceAddr(signer, address))
            {
                throw NoPermission(address);
            }

            if (value.Sign < 0)
            {
                throw Negative(addressesHex);
            }
        }

        if (FungibleIdAndCounts is not null)
        {
            // The materials come out of this avatar's inventory, so the address must be given and
            // must also belong to the signer.
            if (AvatarAddr is not { } avatarAddress)
            {
                throw new InvalidActionFieldException($"[{addressesHex}] AvatarAddr is required when FungibleIdAndCounts is set.");
            }

            if (!Addresses.CheckInventoryAddrIsContainedInAgent(signer, avatarAddress))
            {
                throw NoPermission(avatarAddress);
            }
        }

        // Adds what the loops above leave open: that the two lists are not both null, and that no
        // count is negative.
        Check(FungibleAssetValues?.Select(entry => entry.Value), FungibleIdAndCounts, addressesHex);

        // The address error travels as the inner exception, so callers catch the same type as for
        // other bad fields.
        InvalidActionFieldException NoPermission(Address address) => new(
            innerException: new InvalidAddressException($"[{addressesHex}] {signer} doesn't have permission for {address}."));
    }
}
