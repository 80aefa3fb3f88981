/*
 * Takes money and materials out of the signer's garages through the shared Unload of the base
 * class. Run checks the two lists, wraps the fields into a single Unloading and returns the world
 * that Unload builds. The money goes to the addresses paired with the values, while the materials
 * and the mail go to the recipient avatar.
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
using Velmora.Model.State;

/// <summary>Takes money and materials out of the signer's garages for a character, which gets a mail about it.</summary>
[ActionType("unload_from_my_garages")]
public class UnloadFromMyGarages : GarageAction, IUnloadFromMyGaragesV1
{
    public UnloadFromMyGarages()
    {
    }

    public UnloadFromMyGarages(
        Address recipientAvatarAddr,
        IEnumerable<(Address BalanceAddr, FungibleAssetValue Value)>? fungibleAssetValues,
        IEnumerable<(HashDigest<SHA256> FungibleId, int Count)>? fungibleIdAndCounts,
        string? memo)
    {
        RecipientAvatarAddr = recipientAvatarAddr;
        // Merging and sorting bring the lists into one form before they are saved. Null stays
        // meaningful, since Check refuses the action only when both lists are null.
        FungibleAssetValues = GarageUtils.MergeAndSort(fungibleAssetValues);
        FungibleIdAndCounts = GarageUtils.MergeAndSort(fungibleIdAndCounts);
        Memo = memo;
    }

    public Address RecipientAvatarAddr { get; private set; }

    public IReadOnlyList<(Address BalanceAddr, FungibleAssetValue Value)>? FungibleAssetValues { get; private set; }

    public IReadOnlyList<(HashDigest<SHA256> FungibleId, int Count)>? FungibleIdAndCounts { get; private set; }

    public string? Memo { get; private set; }

    protected override List Arguments
    {
        // Positions matter, as the setter reads the same four entries by index.
        get => new(
            RecipientAvatarAddr.Serialize(),
            GarageUtils.Serialize(FungibleAssetValues),
            GarageUtils.Serialize(FungibleIdAndCounts),
            ToValue(Memo));
        set
        {
            RecipientAvatarAddr = value[0].ToAddress();
            FungibleAssetValues = GarageUtils.ToAssetValues(value[1]);
            FungibleIdAndCounts = GarageUtils.ToItemCounts(value[2]);
            Memo = ToMemo(value[3]);
        }
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        // Unload has no checks of its own for signs or missing lists, so this must come first.
        Check(FungibleAssetValues?.Select(entry => entry.Value), FungibleIdAndCounts, addressesHex);
        var unloading = new Unloading(RecipientAvatarAddr, FungibleAssetValues, FungibleIdAndCounts, Memo);
        // The recipient is not compared with the signer here, so the avatar may be another
        // player's. The random source supplies the id of the mail.
        return Unload(context.PreviousState, context, [unloading], context.GetRandom());
    }
}
