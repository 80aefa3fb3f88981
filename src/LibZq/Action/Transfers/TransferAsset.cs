/*
 * Moves one amount from the signer to a recipient, and holds the checks and memo rules that
 * TransferAssets uses as well. Transfer is the common path: it tests signer, recipient, minters,
 * the crystal rule and stake records, and moves money only when all have passed. Run wraps that
 * path in logging and timing.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Serilog;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.Stake;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>Sends an amount of the signer's money to somebody.</summary>
[ActionType(TypeIdentifier)]
public class TransferAsset : PlainAction, ITransferAsset
{
    public const string TypeIdentifier = "transfer_asset5";
    public const int MemoMaxLength = 80;

    /// <summary>Readers of the records by which a stake is known; a wrong one fails.</summary>
    private static readonly Func<IValue, object>[] StakeReaders =
    [
        form => new LegacyStakeState((Dictionary)form),
        form => new MonsterCollectionState0((Dictionary)form),
        form => new MonsterCollectionState((Dictionary)form),
        form => new StakeState((List)form),
    ];

    public TransferAsset()
    {
    }

    public TransferAsset(Address sender, Address recipient, FungibleAssetValue amount, string? memo = null)
    {
        // Covers transfers built in code. Loaded ones come through the empty constructor and are
        // checked in MemoOf instead.
        CheckMemoLength(memo);
        (Sender, Recipient, Amount, Memo) = (sender, recipient, amount, memo);
    }

    public Address Sender { get; private set; }

    public Address Recipient { get; private set; }

    public FungibleAssetValue Amount { get; private set; }

    public string? Memo { get; private set; }

    protected override long Gas => 4;

    protected override IValue Values => WithMemo(
        Dictionary.Empty
            .Add("sender", Sender.Serialize())
            .Add("recipient", Recipient.Serialize())
            .Add("amount", Amount.Serialize()),
        Memo);

    public static void CheckMemoLength(string? memo)
    {
        // For a null memo the comparison is false, so it passes. The limit counts UTF-16 units: 80
        // pass, 81 throw, and a character outside the basic plane counts as two.
        if (memo?.Length > MemoMaxLength)
        {
            throw new MemoLengthOverflowException(
                $"The length of the memo, {memo.Length}, is overflowed than the max length, {MemoMaxLength}.");
        }
    }

    public static void ThrowIfStakeState(IWorldState state, Address recipient)
    {
        // One reader that succeeds is enough to make the record a stake. Each reader casts first,
        // so a list fails the three that want a dictionary and can only be taken by the last one.
        // An address without a record, or with one of another kind, passes without any reader
        // being tried.
        if (state.GetLegacyState(recipient) is { } form and (Dictionary or List) && StakeReaders.Any(read => CanRead(read, form)))
        {
            throw new ArgumentException("You can't send assets to staking state.", nameof(recipient));
        }
    }

    /// <summary>Refuses what the signer may not send, or not there.</summary>
    internal static IWorld Transfer(IActionContext context, IWorld world, Address sender, Address recipient, FungibleAssetValue amount)
    {
        // The sender is stored in the plain value apart from the signer, so it can differ from it;
        // such a transfer is refused, not corrected.
        if (sender != context.Signer)
        {
            throw new InvalidTransferSignerException(context.Signer, sender, recipient);
        }

        if (sender == recipient)
        {
            throw new InvalidTransferRecipientException(sender, recipient);
        }

        // A currency without minters skips this test. With minters A and B, sending from A to C
        // and from C to B are both refused.
        if (amount.Currency.Minters is { } minters && (minters.Contains(sender) || minters.Contains(recipient)))
        {
            throw new InvalidTransferMinterException(minters, sender, recipient);
        }

        // Depends on the block: at 6,219,999 any sender passes, from 6,220,000 on only those in
        // the allowed list may send crystal.
        TransferAsset3.CheckCrystalSender(amount.Currency, context.BlockIndex, sender);
        // Reads the world passed in, which in a batch already holds the transfers made before this
        // one.
        ThrowIfStakeState(world, recipient);
        return world.TransferAsset(context, sender, recipient, amount);
    }

    /// <summary>
    /// A null memo leaves the key out, while an empty one is stored; MemoOf turns the missing key
    /// back into null.
    /// </summary>
    internal static Dictionary WithMemo(Dictionary values, string? memo) => memo is null ? values : values.Add("memo", memo);

    internal static string? MemoOf(IValue values)
    {
        // An overlong memo in stored data fails here, while loading, before Run is reached.
        var memo = ((Dictionary)values).TryGetValue("memo", out var text) ? text.ToDotnetString() : null;
        CheckMemoLength(memo);
        return memo;
    }

    protected override void LoadValues(IValue values)
    {
        Sender = Field(values, "sender").ToAddress();
        Recipient = Field(values, "recipient").ToAddress();
        Amount = Field(values, "amount").ToFungibleAssetValue();
        Memo = MemoOf(values);
    }

    protected override IWorld Run(IActionContext context)
    {
        var addressesHex = GetSignerAndOtherAddressesHex(context, context.Signer);
        var elapsed = Elapsed.Start();
        Log.Debug("{AddressesHex}TransferAsset5 exec started", addressesHex);
        var world = Transfer(context, context.PreviousState, Sender, Recipient, Amount);
        Log.Debug("{AddressesHex}TransferAsset5 Total Executed Time: {Elapsed}", addressesHex, elapsed.Passed);
        return world;
    }

    private static bool CanRead(Func<IValue, object> read, IValue form)
    {
        // The object that is read is thrown away, as only success counts. The catch is broad
        // because a reader can fail at its cast or anywhere in the constructor behind it.
        try
        {
            read(form);
            return true;
        }
        catch (Exception)
        {
            return false; // most records are no stakes
        }
    }
}
