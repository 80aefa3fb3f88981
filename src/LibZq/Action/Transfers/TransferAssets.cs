/*
 * Sends a batch of amounts from one sender, each through TransferAsset.Transfer and so under the
 * same checks as a single transfer. Run folds over the recipients in list order, and each transfer
 * starts from the world the one before it left, so later entries meet the balance already spent.
 * One memo serves the whole batch.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Serilog;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.State;

/// <summary>Sends amounts of the signer's money to many, or to nobody when one of them fails.</summary>
[ActionType(TypeIdentifier)]
public class TransferAssets : PlainAction, ITransferAssets
{
    public const string TypeIdentifier = "transfer_assets3";
    public const int RecipientsCapacity = 100;
    public const int MemoMaxLength = TransferAsset.MemoMaxLength;

    public TransferAssets()
    {
    }

    public TransferAssets(Address sender, List<(Address Recipient, FungibleAssetValue Amount)> recipients, string? memo = null)
    {
        CheckMemoLength(memo);
        (Sender, Recipients, Memo) = (sender, recipients, memo);
    }

    public Address Sender { get; private set; }

    /// <summary>
    /// Entries are neither merged nor sorted: an address listed twice gets two transfers, and the
    /// order is part of the plain value.
    /// </summary>
    public List<(Address Recipient, FungibleAssetValue Amount)> Recipients { get; private set; } = [];

    public string? Memo { get; private set; }

    /// <summary>
    /// A flat amount, the same for one recipient as for a hundred.
    /// </summary>
    protected override long Gas => 4;

    protected override IValue Values => TransferAsset.WithMemo(
        Dictionary.Empty
            .Add("sender", Sender.Serialize())
            .Add("recipients", new List(Recipients.Select(entry => new List(entry.Recipient.Serialize(), entry.Amount.Serialize())))),
        Memo);

    public static void CheckMemoLength(string? memo) => TransferAsset.CheckMemoLength(memo);

    protected override void LoadValues(IValue values)
    {
        Sender = Field(values, "sender").ToAddress();
        // Reads by position, address at 0 and amount at 1, as Values writes them. The number of
        // entries is not looked at until Run.
        Recipients = Field(values, "recipients").ToList(entry => (((List)entry)[0].ToAddress(), ((List)entry)[1].ToFungibleAssetValue()));
        Memo = TransferAsset.MemoOf(values);
    }

    protected override IWorld Run(IActionContext context)
    {
        // Tested before the first transfer: 100 entries pass, 101 throw. An empty list passes and
        // gives back the previous state.
        if (Recipients.Count > RecipientsCapacity)
        {
            throw new ArgumentOutOfRangeException($"{nameof(Recipients)} must be less than or equal {RecipientsCapacity}.");
        }

        var addressesHex = GetSignerAndOtherAddressesHex(context, context.Signer);
        var elapsed = Elapsed.Start();
        Log.Debug("{AddressesHex}{ActionName} exec started", addressesHex, TypeIdentifier);
        var world = Recipients.Aggregate(
            context.PreviousState,
            (world, entry) => TransferAsset.Transfer(context, world, Sender, entry.Recipient, entry.Amount));
        Log.Debug("{AddressesHex}{ActionName} Total Executed Time: {Elapsed}", addressesHex, TypeIdentifier, elapsed.Passed);
        return world;
    }
}
