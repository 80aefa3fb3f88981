/*
 * Transfers the signer's garage money and material counts into the garages that belong to
 * RecipientAgentAddr. The constructor or the Arguments setter fills the properties, and Run then
 * checks them, moves the money between the two garage balance addresses and goes through the
 * materials one garage pair at a time. The world returned by each step is the input of the next,
 * so a result that is not reassigned would be lost.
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
using Velmora.Helper;
using Velmora.Model.Garages;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>Moves money and materials from the signer's garages into those of another player.</summary>
[ActionType("deliver_to_others_garages")]
public class DeliverToOthersGarages : GarageAction, IDeliverToOthersGaragesV1
{
    public DeliverToOthersGarages()
    {
    }

    public DeliverToOthersGarages(
        Address recipientAgentAddr,
        IEnumerable<FungibleAssetValue>? fungibleAssetValues,
        IEnumerable<(HashDigest<SHA256> FungibleId, int Count)>? fungibleIdAndCounts,
        string? memo)
    {
        RecipientAgentAddr = recipientAgentAddr;
        FungibleAssetValues = MergeAndSort(fungibleAssetValues);
        FungibleIdAndCounts = GarageUtils.MergeAndSort(fungibleIdAndCounts);
        // An empty memo becomes null here, which is also what it would be after being written as
        // Null and read back.
        Memo = string.IsNullOrEmpty(memo) ? null : memo;
    }

    public Address RecipientAgentAddr { get; private set; }

    public IReadOnlyList<FungibleAssetValue>? FungibleAssetValues { get; private set; }

    public IReadOnlyList<(HashDigest<SHA256> FungibleId, int Count)>? FungibleIdAndCounts { get; private set; }

    public string? Memo { get; private set; }

    protected override List Arguments
    {
        // The order of these four entries is the stored format: the setter reads them by position,
        // so both must change together.
        get => new(
            RecipientAgentAddr.Serialize(),
            GarageUtils.ListOrNull(MergeAndSort(FungibleAssetValues)?.Select(value => value.Serialize())),
            GarageUtils.Serialize(FungibleIdAndCounts),
            ToValue(Memo));
        set
        {
            RecipientAgentAddr = value[0].ToAddress();
            FungibleAssetValues = value[1] is Null ? null : MergeAndSort(value[1].ToList(StateExtensions.ToFungibleAssetValue));
            FungibleIdAndCounts = GarageUtils.ToItemCounts(value[2]);
            Memo = ToMemo(value[3]);
        }
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        // Runs before state is touched, so a list with a negative entry stops the action before
        // the first transfer.
        Check(FungibleAssetValues, FungibleIdAndCounts, addressesHex);
        var from = Addresses.GetGarageBalanceAddress(context.Signer);
        var to = Addresses.GetGarageBalanceAddress(RecipientAgentAddr);
        var world = (FungibleAssetValues ?? []).Aggregate(
            context.PreviousState, (world, value) => world.TransferAsset(context, from, to, value));
        // Garage states are looked up in the world passed here, which does not follow the writes
        // made inside the loop. An id listed twice would therefore start twice from the same
        // state, and the later write would replace the earlier one; merging the list beforehand
        // keeps ids single.
        foreach (var (_, count, address, recipientAddress, garage, state) in GarageUtils.WithGarageStateTuples(
            context.Signer, RecipientAgentAddr, world, FungibleIdAndCounts ?? []))
        {
            // Whoever delivers to himself has one garage, not two.
            var recipient = address == recipientAddress ? garage
                : state is null or Null ? new FungibleItemGarage(garage.Item, 0)
                : new FungibleItemGarage(state);
            garage.Deliver(recipient, count);
            // Both garages are written after the delivery. When the two addresses are equal, both
            // writes store the same object, so the second cannot undo the first.
            world = world.SetLegacyState(address, garage.Serialize()).SetLegacyState(recipientAddress, recipient.Serialize());
        }

        return world;
    }

    /// <summary>
    /// Pairs each value with the same default address so that the helper for address and value
    /// pairs can be reused, then drops the address again. Null stays null, which Check needs to
    /// tell an absent list from an empty one.
    /// </summary>
    private static IReadOnlyList<FungibleAssetValue>? MergeAndSort(IEnumerable<FungibleAssetValue>? values) =>
        GarageUtils.MergeAndSort(values?.Select(value => (default(Address), value)))?.Select(entry => entry.Value).ToArray();
}
