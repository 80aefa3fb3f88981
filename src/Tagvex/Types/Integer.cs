namespace Tagvex.Types;

using System.Globalization;
using System.Numerics;

public readonly struct Integer(BigInteger value) : IValue, IEquatable<Integer>, IEquatable<BigInteger>, IComparable<Integer>, IComparable
{
    public Integer(string value, IFormatProvider? provider = null)
        : this(BigInteger.Parse(value, NumberStyles.Integer, provider ?? CultureInfo.InvariantCulture))
    {
    }

    public BigInteger Value { get; } = value;

    public override bool Equals(object? obj) => obj switch
    {
        Integer other => Equals(other),
        BigInteger other => Value == other,
        short other => Value == other,
        ushort other => Value == other,
        int other => Value == other,
        uint other => Value == other,
        long other => Value == other,
        ulong other => Value == other,
        _ => false,
    };

    public override int GetHashCode() => Value.GetHashCode();

    public override string ToString() => $"Tagvex.Types.Integer {Inspect()}";

    public ValueKind Kind => ValueKind.Integer;

    public long EncodingLength => 2L + CountCharacters(Value);

    public string Inspect() => Value.ToString(CultureInfo.InvariantCulture);

    public bool Equals(IValue? other) => other is Integer integer && Equals(integer);

    public bool Equals(Integer other) => Value == other.Value;

    public bool Equals(BigInteger other) => Value == other;

    public int CompareTo(Integer other) => Value.CompareTo(other.Value);

    public int CompareTo(object? obj) => obj switch
    {
        null => 1,
        Integer other => CompareTo(other),
        _ => throw new ArgumentException("Object must be of type Integer", nameof(obj)),
    };

    public static implicit operator Integer(short value) => new(value);

    public static implicit operator Integer(ushort value) => new(value);

    public static implicit operator Integer(int value) => new(value);

    public static implicit operator Integer(uint value) => new(value);

    public static implicit operator Integer(long value) => new(value);

    public static implicit operator Integer(ulong value) => new(value);

    public static implicit operator Integer(BigInteger value) => new(value);

    public static implicit operator short(Integer integer) => (short)integer.Value;

    public static implicit operator ushort(Integer integer) => (ushort)integer.Value;

    public static implicit operator int(Integer integer) => (int)integer.Value;

    public static implicit operator uint(Integer integer) => (uint)integer.Value;

    public static implicit operator long(Integer integer) => (long)integer.Value;

    public static implicit operator ulong(Integer integer) => (ulong)integer.Value;

    public static implicit operator BigInteger(Integer integer) => integer.Value;

    public static bool operator ==(Integer left, Integer right) => left.Value == right.Value;

    public static bool operator !=(Integer left, Integer right) => left.Value != right.Value;

    public static bool operator ==(Integer left, BigInteger right) => left.Value == right;

    public static bool operator !=(Integer left, BigInteger right) => left.Value != right;

    public static bool operator ==(BigInteger left, Integer right) => left == right.Value;

    public static bool operator !=(BigInteger left, Integer right) => left != right.Value;

    public static bool operator ==(Integer left, long right) => left.Value == right;

    public static bool operator !=(Integer left, long right) => left.Value != right;

    public static bool operator ==(long left, Integer right) => right.Value == left;

    public static bool operator !=(long left, Integer right) => right.Value != left;

    public static bool operator ==(Integer left, ulong right) => left.Value == right;

    public static bool operator !=(Integer left, ulong right) => left.Value != right;

    public static bool operator ==(ulong left, Integer right) => right.Value == left;

    public static bool operator !=(ulong left, Integer right) => right.Value != left;

    /// <summary>The length of the decimal text, with its sign; no text is made for the many numbers that fit 64 bits.</summary>
    private static int CountCharacters(BigInteger value)
    {
        if (value < long.MinValue || value > long.MaxValue)
        {
            return value.ToString(CultureInfo.InvariantCulture).Length;
        }

        var rest = (long)value;
        var count = rest < 0 ? 2 : 1;
        while ((rest /= 10) != 0)
        {
            count++;
        }

        return count;
    }
}
