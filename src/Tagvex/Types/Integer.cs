namespace Tagvex.Types;

using System.Globalization;
using System.Numerics;

/// <summary>A whole number of any size. The many that fit 64 bits are held and worked with as such.</summary>
public readonly partial struct Integer : IValue, IEquatable<Integer>, IEquatable<BigInteger>, IComparable<Integer>, IComparable
{
    /// <summary>More digits than any number of the system has; reading and writing them takes time that grows with their square.</summary>
    internal const int MaxDigits = 4096;

    private readonly long _value;
    private readonly object? _large;

    public Integer(long value) => _value = value;

    public Integer(BigInteger value)
    {
        if (value >= long.MinValue && value <= long.MaxValue)
        {
            _value = (long)value;
        }
        else
        {
            _large = value;
        }
    }

    public Integer(string value, IFormatProvider? provider = null)
        : this(BigInteger.Parse(value, NumberStyles.Integer, provider ?? CultureInfo.InvariantCulture))
    {
    }

    public BigInteger Value => _large is BigInteger large ? large : _value;

    public override bool Equals(object? obj) => obj switch
    {
        Integer other => Equals(other),
        BigInteger other => Value == other,
        short other => this == other,
        ushort other => this == other,
        int other => this == other,
        uint other => this == other,
        long other => this == other,
        ulong other => this == other,
        _ => false,
    };

    public override int GetHashCode() => _large?.GetHashCode() ?? _value.GetHashCode();

    public override string ToString() => $"Tagvex.Types.Integer {Inspect()}";

    public ValueKind Kind => ValueKind.Integer;

    public long EncodingLength => 2L + (TryGetInt64(out var value) ? CountCharacters(value) : Inspect().Length);

    public string Inspect() => Value.ToString(CultureInfo.InvariantCulture);

    public bool Equals(IValue? other) => other is Integer integer && Equals(integer);

    public bool Equals(Integer other) => _value == other._value && Equals(_large, other._large);

    public bool Equals(BigInteger other) => Value == other;

    public int CompareTo(Integer other) =>
        _large is null && other._large is null ? _value.CompareTo(other._value) : Value.CompareTo(other.Value);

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

    public static implicit operator short(Integer integer) => checked((short)(long)integer);

    public static implicit operator ushort(Integer integer) => checked((ushort)(long)integer);

    public static implicit operator int(Integer integer) => checked((int)(long)integer);

    public static implicit operator uint(Integer integer) => checked((uint)(long)integer);

    public static implicit operator long(Integer integer) => integer.TryGetInt64(out var value) ? value : (long)integer.Value;

    public static implicit operator ulong(Integer integer) => (ulong)integer.Value;

    public static implicit operator BigInteger(Integer integer) => integer.Value;

    public static bool operator ==(Integer left, Integer right) => left.Equals(right);

    public static bool operator !=(Integer left, Integer right) => !left.Equals(right);

    internal bool TryGetInt64(out long value)
    {
        value = _value;
        return _large is null;
    }

    private static int CountCharacters(long value)
    {
        var count = value < 0 ? 2 : 1;
        while ((value /= 10) != 0)
        {
            count++;
        }

        return count;
    }
}
