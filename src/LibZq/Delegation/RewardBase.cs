namespace Velmora.Delegation;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex;
using Tagvex.Types;

/// <summary>
/// What one share has earned since a delegatee first had shares. Rewards reach any number of delegators by changing
/// this record alone: each is paid later, its shares times the growth since it was paid last.
/// </summary>
public sealed class RewardBase : ITagvexable, IEquatable<RewardBase>
{
    public const string StateTypeName = "reward_base";
    public const int StateVersion = 1;
    public const int Margin = 2;

    public RewardBase(Address address, BigInteger totalShares, IEnumerable<Currency> currencies)
        : this(address, currencies, RecommendedSigFig(totalShares))
    {
    }

    public RewardBase(Address address, IEnumerable<Currency> currencies, int sigFig)
        : this(address, currencies.Select(currency => (currency, BigInteger.Zero)), sigFig)
    {
    }

    public RewardBase(Address address, IEnumerable<(Currency Currency, BigInteger Portion)> portions, int sigFig, long? startHeight = null)
        : this(address, Sort(portions), sigFig, startHeight)
    {
    }

    public RewardBase(Address address, IValue serialized)
    {
        var fields = (List)serialized;
        StateHeader.Read(fields, StateTypeName, StateVersion);
        Address = address;
        RewardPortion = Sort(((List)fields[2]).Cast<List>().Select(pair => (new Currency(pair[0]), ((Integer)pair[1]).Value)));
        SigFig = (Integer)fields[3];
        StartHeight = fields.Count > 4 ? (long)(Integer)fields[4] : null;
    }

    private RewardBase(Address address, ImmutableSortedDictionary<Currency, BigInteger> rewardPortion, int sigFig, long? startHeight)
    {
        Address = address;
        RewardPortion = rewardPortion;
        SigFig = sigFig;
        StartHeight = startHeight;
    }

    public Address Address { get; }

    /// <summary>Per share and currency, in smallest units times ten to the power of <see cref="SigFig"/>.</summary>
    public ImmutableSortedDictionary<Currency, BigInteger> RewardPortion { get; }

    public int SigFig { get; }

    /// <summary>Present in what was kept of the past: the block from which on it counts.</summary>
    public long? StartHeight { get; }

    public IValue Encoded
    {
        get
        {
            var fields = new List(
                new Text(StateTypeName),
                new Integer(StateVersion),
                new List(RewardPortion.Select(pair => new List(pair.Key.Serialize(), new Integer(pair.Value)))),
                new Integer(SigFig));
            return StartHeight is { } height ? fields.Add(height) : fields;
        }
    }

    /// <summary>
    /// The number of digits that keeps small rewards of many shares apart from nothing. The logarithm's own rounding is
    /// part of the rule: 1000 shares count as three digits, not four.
    /// </summary>
    public static int RecommendedSigFig(BigInteger totalShares) =>
        totalShares.IsZero ? int.MinValue + Margin : (int)Math.Floor(Logarithm.ToTen(totalShares)) + Margin;

    public static BigInteger Multiplier(int sigFig) => BigInteger.Pow(10, sigFig);

    public RewardBase AddRewards(IEnumerable<FungibleAssetValue> rewards, BigInteger totalShares) =>
        rewards.Aggregate(this, (rewardBase, reward) => rewardBase.AddReward(reward, totalShares));

    public RewardBase AddReward(FungibleAssetValue reward, BigInteger totalShares)
    {
        var portion = PortionOf(reward.Currency, nameof(reward)) + (reward.RawValue * Multiplier(SigFig) / totalShares);
        return new(Address, RewardPortion.SetItem(reward.Currency, portion), SigFig, StartHeight);
    }

    /// <summary>The precision only ever rises, and what has been earned rises with it.</summary>
    public RewardBase UpdateSigFig(BigInteger totalShares)
    {
        var sigFig = Math.Max(SigFig, RecommendedSigFig(totalShares));
        var multiplier = Multiplier(sigFig - SigFig);
        return new(Address, RewardPortion.Select(pair => (pair.Key, pair.Value * multiplier)), sigFig);
    }

    public RewardBase AttachHeight(Address address, long startHeight) => StartHeight is null
        ? new(address, RewardPortion, SigFig, startHeight)
        : throw new InvalidOperationException("StartHeight is already attached.");

    public ImmutableSortedDictionary<Currency, FungibleAssetValue> CumulativeRewardDuringPeriod(BigInteger share) =>
        RewardPortion.Keys.ToImmutableSortedDictionary(
            currency => currency, currency => CumulativeRewardDuringPeriod(share, currency), CurrencyComparer.HashBytes);

    public FungibleAssetValue CumulativeRewardDuringPeriod(BigInteger share, Currency currency) =>
        FungibleAssetValue.FromRawValue(currency, PortionOf(currency) * share / Multiplier(SigFig));

    public bool Equals(RewardBase? other) => ReferenceEquals(this, other) || (other is not null
        && Address == other.Address
        && RewardPortion.SequenceEqual(other.RewardPortion)
        && SigFig == other.SigFig
        && StartHeight == other.StartHeight);

    public override bool Equals(object? obj) => Equals(obj as RewardBase);

    public override int GetHashCode() => Address.GetHashCode();

    private static ImmutableSortedDictionary<Currency, BigInteger> Sort(IEnumerable<(Currency Currency, BigInteger Portion)> portions) =>
        CurrencyComparer.Sort(portions, "reward base");

    private BigInteger PortionOf(Currency currency, string? parameter = null) => RewardPortion.TryGetValue(currency, out var portion)
        ? portion
        : throw new ArgumentException($"Invalid reward currency: {currency}", parameter);
}
