/*
 * Keeps the rewards of one period as one sum per currency, together with the shares they belong
 * to, and works out what a given share gets of them. The currencies are fixed when a record is
 * made; later amounts can only be added to those. Nothing is changed in place: adding rewards or
 * moving the address gives a record that the caller has to store. Encoded and the reading
 * constructor must agree on the order of the fields.
 */
namespace Velmora.Delegation;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex;
using Tagvex.Types;

/// <summary>All that a delegatee earned in one period, and the shares of that period.</summary>
public sealed class LumpSumRewardsRecord : ITagvexable
{
    public const string StateTypeName = "lump_sum_rewards_record";
    public const int StateVersion = 1;

    /// <summary>
    /// Each currency gets its entry here, before it has earned anything, since SumOf refuses those
    /// without one.
    /// </summary>
    public LumpSumRewardsRecord(
        Address address, long startHeight, BigInteger totalShares, IEnumerable<Currency> currencies, long? lastStartHeight = null)
        : this(address, startHeight, totalShares, currencies.Select(currency => new FungibleAssetValue(currency)), lastStartHeight)
    {
    }

    public LumpSumRewardsRecord(
        Address address,
        long startHeight,
        BigInteger totalShares,
        IEnumerable<FungibleAssetValue> lumpSumRewards,
        long? lastStartHeight = null)
        : this(address, startHeight, totalShares, Sort(lumpSumRewards), lastStartHeight)
    {
    }

    /// <summary>The first records had no header, and a third field that nobody reads any more.</summary>
    public LumpSumRewardsRecord(Address address, IValue serialized)
    {
        var fields = (List)serialized;
        var hasHeader = fields[0] is Text;
        if (hasHeader)
        {
            StateHeader.Read(fields, StateTypeName, StateVersion);
        }

        // With the header, the name and the version come first, so the start is field 2, the
        // shares are 3 and the rewards 4. Without it they are 0, 1 and 3, as field 2 is skipped.
        var (start, rewards) = hasHeader ? (2, 4) : (0, 3);
        Address = address;
        StartHeight = (Integer)fields[start];
        TotalShares = (Integer)fields[start + 1];
        LumpSumRewards = Sort(((List)fields[rewards]).Select(reward => new FungibleAssetValue(reward)));
        // Optional and last: it is there when the list has six fields with the header, or five
        // without.
        LastStartHeight = fields.Count > rewards + 1 ? (long)(Integer)fields[rewards + 1] : null;
    }

    /// <summary>
    /// Copies come here with a dictionary that is sorted already, so Sort is left out.
    /// </summary>
    private LumpSumRewardsRecord(
        Address address,
        long startHeight,
        BigInteger totalShares,
        ImmutableSortedDictionary<Currency, FungibleAssetValue> lumpSumRewards,
        long? lastStartHeight)
    {
        Address = address;
        StartHeight = startHeight;
        TotalShares = totalShares;
        LumpSumRewards = lumpSumRewards;
        LastStartHeight = lastStartHeight;
    }

    public Address Address { get; }

    public long StartHeight { get; }

    public BigInteger TotalShares { get; }

    public ImmutableSortedDictionary<Currency, FungibleAssetValue> LumpSumRewards { get; }

    public long? LastStartHeight { get; }

    /// <summary>
    /// Writes the header each time, so a record read in the old form is stored in the new one.
    /// </summary>
    public IValue Encoded
    {
        get
        {
            var fields = new List(
                new Text(StateTypeName),
                new Integer(StateVersion),
                new Integer(StartHeight),
                new Integer(TotalShares),
                new List(LumpSumRewards.Values.Select(reward => reward.Serialize())));
            return LastStartHeight is { } height ? fields.Add(height) : fields;
        }
    }

    public LumpSumRewardsRecord MoveAddress(Address address) => new(address, StartHeight, TotalShares, LumpSumRewards, LastStartHeight);

    public LumpSumRewardsRecord AddLumpSumRewards(IEnumerable<FungibleAssetValue> rewards) =>
        rewards.Aggregate(this, (record, reward) => record.AddLumpSumRewards(reward));

    /// <summary>
    /// SumOf throws for a currency the record was not made with, so a stray reward cannot open a
    /// new entry.
    /// </summary>
    public LumpSumRewardsRecord AddLumpSumRewards(FungibleAssetValue reward) => new(
        Address, StartHeight, TotalShares, LumpSumRewards.SetItem(reward.Currency, SumOf(reward.Currency) + reward), LastStartHeight);

    public ImmutableSortedDictionary<Currency, FungibleAssetValue> RewardsDuringPeriod(BigInteger share) =>
        LumpSumRewards.Keys.ToImmutableSortedDictionary(
            currency => currency, currency => RewardsDuringPeriod(share, currency), CurrencyComparer.HashBytes);

    /// <summary>
    /// The share is set against the shares kept in this record, whatever the delegatee has now. An
    /// unknown currency throws instead of giving zero.
    /// </summary>
    public FungibleAssetValue RewardsDuringPeriod(BigInteger share, Currency currency) =>
        SumOf(currency).Portion(share, TotalShares);

    public override int GetHashCode() => Address.GetHashCode();

    private static ImmutableSortedDictionary<Currency, FungibleAssetValue> Sort(IEnumerable<FungibleAssetValue> rewards) =>
        CurrencyComparer.Sort(rewards.Select(reward => (reward.Currency, reward)), "lump sum rewards");

    private FungibleAssetValue SumOf(Currency currency) => LumpSumRewards.TryGetValue(currency, out var sum)
        ? sum
        : throw new ArgumentException($"Invalid reward currency: {currency}");
}
