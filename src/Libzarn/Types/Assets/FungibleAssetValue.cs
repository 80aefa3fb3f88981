namespace Libzarn.Types.Assets;

using System.Globalization;
using System.Numerics;
using System.Text.Json.Serialization;
using Tagvex.Types;

/// <summary>An exact amount of one currency, kept in its smallest unit.</summary>
[JsonConverter(typeof(FungibleAssetValueJsonConverter))]
public readonly struct FungibleAssetValue : IEquatable<FungibleAssetValue>, IComparable<FungibleAssetValue>, IComparable
{
    public FungibleAssetValue(Currency currency)
        : this(currency, 0)
    {
    }

    public FungibleAssetValue(Currency currency, BigInteger majorUnit, BigInteger minorUnit)
        : this(currency, majorUnit.IsZero ? minorUnit.Sign : majorUnit.Sign, BigInteger.Abs(majorUnit), BigInteger.Abs(minorUnit))
    {
        if (!majorUnit.IsZero && minorUnit.Sign < 0)
        {
            throw new ArgumentException("Unless the major unit is zero, the minor unit cannot be negative.", nameof(minorUnit));
        }
    }

    public FungibleAssetValue(Currency currency, int sign, BigInteger majorUnit, BigInteger minorUnit)
        : this(currency, sign * ((majorUnit * BigInteger.Pow(10, currency.DecimalPlaces)) + minorUnit))
    {
        (string Message, string Parameter)? refusal = (sign, majorUnit.Sign, minorUnit.Sign) switch
        {
            (< -1 or > 1, _, _) => ("The sign must be 1, 0, or -1.", nameof(sign)),
            (0, not 0, _) => ("If the sign is zero, the major unit must be also zero.", nameof(majorUnit)),
            (0, _, not 0) => ("If the sign is zero, the minor unit must be also zero.", nameof(minorUnit)),
            (_, < 0, _) => ("The major unit must not be negative.", nameof(majorUnit)),
            (_, _, < 0) => ("The minor unit must not be negative.", nameof(minorUnit)),
            _ when minorUnit.Sign > 0 && minorUnit >= BigInteger.Pow(10, currency.DecimalPlaces) => (
                $"Since the currency {currency} allows upto {currency.DecimalPlaces} decimal places, the given minor unit {minorUnit} is too big.",
                nameof(minorUnit)),
            _ => null,
        };
        if (refusal is var (message, parameter))
        {
            throw new ArgumentException(message, parameter);
        }
    }

    public FungibleAssetValue(IValue value)
        : this(
            new Currency(Elements(value)[0]),
            Elements(value)[1] is Integer raw ? raw.Value : throw new ArgumentException("The amount is not an integer.", nameof(value)))
    {
    }

    private FungibleAssetValue(Currency currency, BigInteger rawValue)
    {
        Currency = currency;
        RawValue = rawValue;
    }

    public Currency Currency { get; }

    public BigInteger RawValue { get; }

    public int Sign => RawValue.Sign;

    public BigInteger MajorUnit => BigInteger.Abs(RawValue) / BigInteger.Pow(10, Currency.DecimalPlaces);

    public BigInteger MinorUnit => BigInteger.Abs(RawValue) % BigInteger.Pow(10, Currency.DecimalPlaces);

    public static FungibleAssetValue FromRawValue(Currency currency, BigInteger rawValue) => new(currency, rawValue);

    public static FungibleAssetValue Parse(Currency currency, string value)
    {
        var sign = value.StartsWith('-') ? -1 : 1;
        var digits = value is ['-' or '+', ..] ? value[1..] : value;
        if (digits.AsSpan().ContainsAny('+', '-'))
        {
            throw new FormatException("Plus (+) or minus (-) sign can be appeared only at first and cannot be more than one.");
        }

        var parts = digits.Split('.', 3);
        if (parts.Length > 2)
        {
            throw new FormatException("The decimal separator (.) cannot be appeared more than once.");
        }

        if (!parts.All(part => part.All(char.IsAsciiDigit)))
        {
            throw new FormatException("The value string must consist of digits, decimal separator (.), plus (+), and minus(-).");
        }

        var places = currency.DecimalPlaces;
        var fraction = parts is [_, var given] ? given : "0";
        if (parts.Length > 1 && fraction.Length > places)
        {
            throw new FormatException(
                $"The currency {currency} does not allow more than {places} decimal place{(places == 1 ? string.Empty : "s")}");
        }

        var major = BigInteger.Parse(parts[0], CultureInfo.InvariantCulture);
        var minor = parts.Length > 1
            ? BigInteger.Parse(fraction, CultureInfo.InvariantCulture) * BigInteger.Pow(10, places - fraction.Length)
            : BigInteger.Zero;
        return new(currency, sign * ((major * BigInteger.Pow(10, places)) + minor));
    }

    public IValue Serialize() => new List(Currency.Serialize(), new Integer(RawValue));

    public FungibleAssetValue Abs() => new(Currency, BigInteger.Abs(RawValue));

    public FungibleAssetValue DivRem(BigInteger divisor, out FungibleAssetValue remainder)
    {
        var quotient = BigInteger.DivRem(RawValue, divisor, out var rest);
        remainder = new(Currency, rest);
        return new(Currency, quotient);
    }

    public (FungibleAssetValue Quotient, FungibleAssetValue Remainder) DivRem(BigInteger divisor) => (DivRem(divisor, out var rest), rest);

    public BigInteger DivRem(FungibleAssetValue divisor, out FungibleAssetValue remainder)
    {
        RequireSame(this, divisor, "Cannot be divided by a heterogeneous currency", nameof(divisor));
        var quotient = BigInteger.DivRem(RawValue, divisor.RawValue, out var rest);
        remainder = new(Currency, rest);
        return quotient;
    }

    public (BigInteger Quotient, FungibleAssetValue Remainder) DivRem(FungibleAssetValue divisor) => (DivRem(divisor, out var rest), rest);

    public string GetQuantityString(bool minorUnit = false)
    {
        var sign = Sign < 0 ? "-" : string.Empty;
        if (!minorUnit && MinorUnit.IsZero)
        {
            return string.Create(CultureInfo.InvariantCulture, $"{sign}{MajorUnit}");
        }

        var fraction = MinorUnit.ToString($"d{Currency.DecimalPlaces}", CultureInfo.InvariantCulture);
        return string.Create(CultureInfo.InvariantCulture, $"{sign}{MajorUnit}.{(minorUnit ? fraction : fraction.TrimEnd('0'))}");
    }

    public override string ToString() => $"{GetQuantityString()} {Currency.Ticker}";

    public bool Equals(FungibleAssetValue other) => Currency.Equals(other.Currency) && RawValue.Equals(other.RawValue);

    public override bool Equals(object? obj) => obj is FungibleAssetValue other && Equals(other);

    public override int GetHashCode() => unchecked(Currency.GetHashCode() * 397) ^ RawValue.GetHashCode();

    public int CompareTo(FungibleAssetValue other)
    {
        RequireSame(this, other, "Unable to compare heterogeneous currencies", nameof(other));
        return RawValue.CompareTo(other.RawValue);
    }

    public int CompareTo(object? obj) => obj is FungibleAssetValue other
        ? CompareTo(other)
        : throw new ArgumentException("Unable to compare with other than FungibleAssetValue", nameof(obj));

    public static bool operator ==(FungibleAssetValue left, FungibleAssetValue right) => left.Equals(right);

    public static bool operator !=(FungibleAssetValue left, FungibleAssetValue right) => !left.Equals(right);

    public static bool operator <(FungibleAssetValue left, FungibleAssetValue right) => left.CompareTo(right) < 0;

    public static bool operator <=(FungibleAssetValue left, FungibleAssetValue right) => left.CompareTo(right) <= 0;

    public static bool operator >(FungibleAssetValue left, FungibleAssetValue right) => right < left;

    public static bool operator >=(FungibleAssetValue left, FungibleAssetValue right) => right <= left;

    public static FungibleAssetValue operator -(FungibleAssetValue value) => new(value.Currency, -value.RawValue);

    public static FungibleAssetValue operator +(FungibleAssetValue left, FungibleAssetValue right)
    {
        RequireSame(left, right, "Unable to add heterogeneous currencies", nameof(right));
        return new(left.Currency, left.RawValue + right.RawValue);
    }

    public static FungibleAssetValue operator -(FungibleAssetValue left, FungibleAssetValue right)
    {
        RequireSame(left, right, "Unable to subtract heterogeneous currencies", nameof(right));
        return new(left.Currency, left.RawValue - right.RawValue);
    }

    public static FungibleAssetValue operator *(FungibleAssetValue left, BigInteger right) => new(left.Currency, left.RawValue * right);

    public static FungibleAssetValue operator *(BigInteger left, FungibleAssetValue right) => right * left;

    public static FungibleAssetValue operator %(FungibleAssetValue left, BigInteger right) => new(left.Currency, left.RawValue % right);

    public static FungibleAssetValue operator %(FungibleAssetValue left, FungibleAssetValue right) => left.DivRem(right).Remainder;

    private static List Elements(IValue value) =>
        value is List { Count: >= 2 } elements
            ? elements
            : throw new ArgumentException($"The given value is not a list: {value}", nameof(value));

    private static void RequireSame(FungibleAssetValue left, FungibleAssetValue right, string message, string parameter)
    {
        if (!left.Currency.Equals(right.Currency))
        {
            throw new ArgumentException($"{message}: {left.Currency} ≠ {right.Currency}.", parameter);
        }
    }
}
