namespace Libzarn.Types.Assets;

using System.Collections.Immutable;
using System.Numerics;
using System.Security.Cryptography;
using System.Text.Json.Serialization;
using Libzarn.Common;
using Libzarn.Crypto;
using Tagvex;
using Tagvex.Types;

/// <summary>A kind of money. Two currencies are the same when their hashes are.</summary>
[JsonConverter(typeof(CurrencyJsonConverter))]
public readonly struct Currency : IEquatable<Currency>
{
    private readonly (BigInteger Major, BigInteger Minor)? _maximumSupply;

    public Currency(IValue serialized)
    {
        if (serialized is not Dictionary fields)
        {
            throw Refuse("Expected a Tagvex dictionary.");
        }

        Ticker = fields.TryGetValue("ticker", out var ticker) && ticker is Text text
            ? text.Value
            : throw Refuse("Expected a text field named \"ticker\".");

        byte? places = fields.TryGetValue("decimals", out var decimals) && decimals is Integer number ? checked((byte)number.Value) : null;
        if (fields.TryGetValue("decimalPlaces", out var decimalPlaces) && decimalPlaces is Binary binary)
        {
            places = binary.ByteArray is [var first, ..] ? first : throw new ArgumentOutOfRangeException(nameof(serialized));
        }

        DecimalPlaces = places ?? throw Refuse("Expected a byte field named \"decimalPlaces\" or \"decimals\".");

        Minters = !fields.TryGetValue("minters", out var minters) || minters is not (Null or List)
            ? throw Refuse("Expected a nullable list field named \"minters\".")
            : minters is List list
                ? ImmutableHashSet.CreateRange(list.Select(minter => minter is Binary address
                    ? new Address(address.ByteArray)
                    : throw Refuse("Expected \"minters\" to be a list of binary arrays.")))
                : null;

        TotalSupplyTrackable = fields.TryGetValue("totalSupplyTrackable", out var trackable)
            && (trackable is Boolean { Value: true }
                ? true
                : throw Refuse("Field \"totalSupplyTrackable\" must have a boolean value of true if it exists."));

        _maximumSupply = (Part("maximumSupplyMajor"), Part("maximumSupplyMinor")) switch
        {
            (null, null) => null,
            ({ } major, { } minor) => TotalSupplyTrackable
                ? (major, minor)
                : throw Refuse("Maximum supply is not available for legacy untracked currencies."),
            _ => throw Refuse(
                "Both \"maximumSupplyMajor\" and \"maximumSupplyMinor\" must be  omitted or be non-negative integers."),
        };
        CheckMinorUnit(_maximumSupply, DecimalPlaces);
        Hash = ComputeHash(Ticker, DecimalPlaces, Minters, TotalSupplyTrackable, _maximumSupply);

        BigInteger? Part(string name) => !fields.TryGetValue(name, out var part)
            ? null
            : part is Integer { Value.Sign: >= 0 } amount
                ? amount.Value
                : throw Refuse($"Field \"{name}\" must be of non-negative integer type if it exists.");

        static ArgumentException Refuse(string message) => new(message, nameof(serialized));
    }

    private Currency(
        string ticker, byte decimalPlaces, IImmutableSet<Address>? minters, bool trackable,
        (BigInteger Major, BigInteger Minor)? maximumSupply)
    {
        Ticker = ticker.Trim();
        if (Ticker.Length == 0)
        {
            throw new ArgumentException("Currency ticker symbol cannot be empty.", nameof(ticker));
        }

        if (maximumSupply is var (major, minor) && (major.Sign < 0 || minor.Sign < 0))
        {
            throw new ArgumentException(
                $"Both the major ({major}) and minor ({minor}) units of maximumSupply must not be a negative number.",
                nameof(maximumSupply));
        }

        CheckMinorUnit(maximumSupply, decimalPlaces);
        DecimalPlaces = decimalPlaces;
        Minters = minters;
        TotalSupplyTrackable = trackable;
        _maximumSupply = maximumSupply;
        Hash = ComputeHash(Ticker, decimalPlaces, minters, trackable, maximumSupply);
    }

    public string Ticker { get; }

    public byte DecimalPlaces { get; }

    /// <summary>Who may mint; absent when anyone may.</summary>
    public IImmutableSet<Address>? Minters { get; }

    public HashDigest<SHA1> Hash { get; }

    public bool TotalSupplyTrackable { get; }

    public FungibleAssetValue? MaximumSupply => _maximumSupply is var (major, minor) ? new FungibleAssetValue(this, major, minor) : null;

    public static Currency Capped(
        string ticker, byte decimalPlaces, (BigInteger Major, BigInteger Minor) maximumSupply, IImmutableSet<Address>? minters) =>
        new(ticker, decimalPlaces, minters, true, maximumSupply);

    public static Currency Capped(string ticker, byte decimalPlaces, (BigInteger Major, BigInteger Minor) maximumSupply, Address minter) =>
        Capped(ticker, decimalPlaces, maximumSupply, ImmutableHashSet.Create(minter));

    public static Currency Uncapped(string ticker, byte decimalPlaces, IImmutableSet<Address>? minters) =>
        new(ticker, decimalPlaces, minters, true, null);

    public static Currency Uncapped(string ticker, byte decimalPlaces, Address minter) =>
        Uncapped(ticker, decimalPlaces, ImmutableHashSet.Create(minter));

    public static Currency Legacy(string ticker, byte decimalPlaces, IImmutableSet<Address>? minters) =>
        new(ticker, decimalPlaces, minters, false, null);

    public static Currency Legacy(string ticker, byte decimalPlaces, Address minter) =>
        Legacy(ticker, decimalPlaces, ImmutableHashSet.Create(minter));

    public bool AllowsToMint(Address address) => Minters is null || Minters.Contains(address);

    public IValue Serialize()
    {
        var fields = Dictionary.Empty
            .Add("ticker", Ticker)
            .Add("decimalPlaces", new byte[] { DecimalPlaces })
            .Add("minters", MintersOf(InStoredOrder(Minters)));
        fields = TotalSupplyTrackable ? fields.Add("totalSupplyTrackable", true) : fields;
        return AddMaximumSupply(fields, _maximumSupply);
    }

    public override string ToString() => $"{Ticker} ({Hash})";

    public bool Equals(Currency other) => Hash.Equals(other.Hash);

    public override bool Equals(object? obj) => obj is Currency other && Equals(other);

    public override int GetHashCode() => Hash.GetHashCode();

    public static bool operator ==(Currency left, Currency right) => left.Equals(right);

    public static bool operator !=(Currency left, Currency right) => !left.Equals(right);

    public static FungibleAssetValue operator *(Currency currency, BigInteger quantity) => new(currency, quantity, 0);

    public static FungibleAssetValue operator *(BigInteger quantity, Currency currency) => new(currency, quantity, 0);

    /// <summary>Hash sets stand in the order of their members' hash codes; other sets keep their own.</summary>
    private static IEnumerable<Address>? InStoredOrder(IImmutableSet<Address>? minters) =>
        minters is ImmutableHashSet<Address> ? minters.OrderBy(minter => minter.GetHashCode()) : minters;

    private static IValue MintersOf(IEnumerable<Address>? minters) =>
        minters is null ? Null.Value : new List(minters.Select(minter => minter.Encoded));

    private static Dictionary AddMaximumSupply(Dictionary fields, (BigInteger Major, BigInteger Minor)? maximumSupply) =>
        maximumSupply is var (major, minor) ? fields.Add("maximumSupplyMajor", major).Add("maximumSupplyMinor", minor) : fields;

    private static void CheckMinorUnit((BigInteger Major, BigInteger Minor)? maximumSupply, byte decimalPlaces)
    {
        if (maximumSupply is var (_, minor) && minor >= BigInteger.Pow(10, decimalPlaces))
        {
            throw new ArgumentException(
                $"The given minor unit {minor} of the maximum supply value is too big for the given decimal places {decimalPlaces}.",
                nameof(minor));
        }
    }

    private static HashDigest<SHA1> ComputeHash(
        string ticker, byte decimalPlaces, IImmutableSet<Address>? minters, bool trackable,
        (BigInteger Major, BigInteger Minor)? maximumSupply)
    {
        var fields = Dictionary.Empty
            .Add("ticker", ticker)
            .Add("decimals", (int)decimalPlaces)
            .Add("minters", MintersOf(minters?.Order()));
        fields = AddMaximumSupply(trackable ? fields.Add("totalSupplyTrackable", true) : fields, maximumSupply);
        return HashDigest<SHA1>.DeriveFrom(new Codec().Encode(fields));
    }
}
