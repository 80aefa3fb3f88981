namespace Libzarn.Action.State;

using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Store.Trie;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Tagvex.Types;

/// <summary>
/// The balances and the total supply of one currency. Since world version 7 each currency has an account of its own;
/// before, all of them share the legacy account, under longer keys.
/// </summary>
public sealed class CurrencyAccount(ITrie trie, int worldVersion, Currency currency)
{
    public static readonly Address TotalSupplyAddress = new("1000000000000000000000000000000000000000");

    public ITrie Trie => trie;

    public int WorldVersion => worldVersion;

    public Currency Currency => currency;

    private bool OwnAccount => worldVersion >= BlockMetadata.CurrencyAccountProtocolVersion;

    private bool TracksTotalSupply => OwnAccount || currency.TotalSupplyTrackable;

    private KeyBytes TotalSupplyKey =>
        OwnAccount ? KeyConverters.ToStateKey(TotalSupplyAddress) : KeyConverters.ToTotalSupplyKey(currency);

    public FungibleAssetValue GetBalance(Address address, Currency currency)
    {
        CheckCurrency(currency);
        return ToAsset(ReadRaw(BalanceKey(address)));
    }

    public FungibleAssetValue GetTotalSupply(Currency currency)
    {
        CheckCurrency(currency);
        return ToAsset(ReadRaw(TotalSupplyKey));
    }

    public CurrencyAccount MintAsset(Address recipient, FungibleAssetValue value)
    {
        Check(value);
        var minted = AddRaw(BalanceKey(recipient), value.RawValue);
        if (!TracksTotalSupply)
        {
            return minted;
        }

        var totalSupply = minted.ReadRaw(TotalSupplyKey);
        if (currency.MaximumSupply is { } maximumSupply && maximumSupply.RawValue < totalSupply + value.RawValue)
        {
            throw new SupplyOverflowException(
                $"Cannot mint {value} in addition to the current total supply of {ToAsset(totalSupply)} "
                + $"as it would exceed the maximum supply {maximumSupply}.",
                value);
        }

        return minted.WriteRaw(TotalSupplyKey, totalSupply + value.RawValue);
    }

    public CurrencyAccount BurnAsset(Address owner, FungibleAssetValue value)
    {
        Check(value);
        var burned = Withdraw(owner, value);
        return TracksTotalSupply ? burned.AddRaw(TotalSupplyKey, -value.RawValue) : burned;
    }

    public CurrencyAccount TransferAsset(Address sender, Address recipient, FungibleAssetValue value)
    {
        Check(value);
        return Withdraw(sender, value).AddRaw(BalanceKey(recipient), value.RawValue);
    }

    /// <summary>
    /// The rule of the first blocks: the recipient's balance is read before the sender pays, so a transfer to oneself
    /// grows the balance. Blocks of that time can only be replayed with it.
    /// </summary>
    public CurrencyAccount TransferAssetV0(Address sender, Address recipient, FungibleAssetValue value)
    {
        Check(value);
        var legacy = new CurrencyAccount(trie, 0, currency);
        var recipientKey = legacy.BalanceKey(recipient);
        var received = legacy.ReadRaw(recipientKey) + value.RawValue;
        return new CurrencyAccount(legacy.Withdraw(sender, value).WriteRaw(recipientKey, received).Trie, worldVersion, currency);
    }

    /// <summary>Gives the owner this balance, whoever may mint and whatever the maximum supply.</summary>
    internal CurrencyAccount SetBalance(Address owner, BigInteger raw)
    {
        var key = BalanceKey(owner);
        var changed = TracksTotalSupply ? AddRaw(TotalSupplyKey, raw - ReadRaw(key)) : this;
        return changed.WriteRaw(key, raw);
    }

    public IAccount AsAccount() => new Account(new AccountState(trie));

    private CurrencyAccount Withdraw(Address owner, FungibleAssetValue value)
    {
        var key = BalanceKey(owner);
        var balance = ReadRaw(key);
        return balance >= value.RawValue
            ? WriteRaw(key, balance - value.RawValue)
            : throw new InsufficientBalanceException(
                $"Cannot burn or transfer {value} from {owner} as the current balance of {owner} is {ToAsset(balance)}.",
                owner,
                ToAsset(balance));
    }

    private KeyBytes BalanceKey(Address address) =>
        OwnAccount ? KeyConverters.ToStateKey(address) : KeyConverters.ToFungibleAssetKey(address, currency);

    private BigInteger ReadRaw(KeyBytes key) => trie.Get(key) is Integer raw ? raw.Value : BigInteger.Zero;

    private CurrencyAccount WriteRaw(KeyBytes key, BigInteger raw) => new(trie.Set(key, new Integer(raw)), worldVersion, currency);

    private CurrencyAccount AddRaw(KeyBytes key, BigInteger raw) => WriteRaw(key, ReadRaw(key) + raw);

    private FungibleAssetValue ToAsset(BigInteger raw) => FungibleAssetValue.FromRawValue(currency, raw);

    private void Check(FungibleAssetValue value)
    {
        CheckCurrency(value.Currency);
        if (value.Sign <= 0)
        {
            throw new ArgumentOutOfRangeException(
                nameof(value), $"The amount to mint, burn, or transfer must be greater than zero: {value}");
        }
    }

    private void CheckCurrency(Currency currency)
    {
        if (!currency.Equals(Currency))
        {
            throw new ArgumentException(
                $"Given currency {currency} should match the account's currency {Currency}.", nameof(currency));
        }
    }
}
