/*
 * Carries balances, item counts and a memo, packed in one list under "l". A new mail passes both
 * collections through GarageUtils.MergeAndSort before keeping them. A mail read from its form gets
 * them from GarageUtils.ToAssetValues and ToItemCounts instead. Positions in the list have fixed
 * meanings: 0 for assets, 1 for item counts and 2 for the memo.
 */
namespace Velmora.Model.Mail;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.State;

/// <summary>Tells what came out of a garage. Its lists always have their normal form.</summary>
public class UnloadFromMyGaragesRecipientMail : Mail
{
    /// <summary>
    /// May be null, as may the item counts, so readers must check before they go through either.
    /// </summary>
    public readonly IReadOnlyList<(Address balanceAddr, FungibleAssetValue value)>? FungibleAssetValues;
    public readonly IReadOnlyList<(HashDigest<SHA256> fungibleId, int count)>? FungibleIdAndCounts;
    public readonly string? Memo;

    public UnloadFromMyGaragesRecipientMail(
        long blockIndex,
        Guid id,
        long requiredBlockIndex,
        IEnumerable<(Address balanceAddr, FungibleAssetValue value)>? fungibleAssetValue,
        IEnumerable<(HashDigest<SHA256> fungibleId, int count)>? fungibleIdAndCount,
        string? memo)
        : base(blockIndex, id, requiredBlockIndex)
    {
        // Merging here means that the mail does not keep the caller's order of entries.
        FungibleAssetValues = GarageUtils.MergeAndSort(fungibleAssetValue);
        FungibleIdAndCounts = GarageUtils.MergeAndSort(fungibleIdAndCount);
        Memo = memo;
    }

    public UnloadFromMyGaragesRecipientMail(Dictionary serialized) : base(serialized)
    {
        var list = (List)serialized["l"];
        FungibleAssetValues = GarageUtils.ToAssetValues(list[0]);
        FungibleIdAndCounts = GarageUtils.ToItemCounts(list[1]);
        // Only a stored Null becomes a null memo. An empty memo is written as Text and stays
        // empty, unlike in ClaimItemsMail.
        Memo = list[2] is Null ? null : list[2].ToDotnetString();
    }

    public override MailType MailType => MailType.Auction;

    public override void Read(IMail mail) => mail.Read(this);

    /// <summary>
    /// All three positions are filled even when a value is missing, since leaving one out would
    /// shift those after it.
    /// </summary>
    protected override Dictionary Fields() => base.Fields().Add("l", new List(
        GarageUtils.Serialize(FungibleAssetValues),
        GarageUtils.Serialize(FungibleIdAndCounts),
        Memo is null ? Null.Value : new Text(Memo)));
}
