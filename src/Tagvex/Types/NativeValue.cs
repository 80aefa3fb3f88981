namespace Tagvex.Types;

using System.Collections.Immutable;
using System.Numerics;

/// <summary>A value given in a native form; it exists only on the way into a call.</summary>
public readonly struct NativeValue
{
    private NativeValue(IValue value) => Value = value;

    internal IValue Value { get; }

    internal static IValue From(object? value) => value switch
    {
        IValue own => own,
        bool flag => new Boolean(flag),
        short number => new Integer(number),
        ushort number => new Integer(number),
        int number => new Integer(number),
        uint number => new Integer(number),
        long number => new Integer(number),
        ulong number => new Integer(number),
        BigInteger number => new Integer(number),
        _ => NativeKey.From(value),
    };

    public static implicit operator NativeValue(bool value) => new(new Boolean(value));

    public static implicit operator NativeValue(short value) => new(new Integer(value));

    public static implicit operator NativeValue(ushort value) => new(new Integer(value));

    public static implicit operator NativeValue(int value) => new(new Integer(value));

    public static implicit operator NativeValue(uint value) => new(new Integer(value));

    public static implicit operator NativeValue(long value) => new(new Integer(value));

    public static implicit operator NativeValue(ulong value) => new(new Integer(value));

    public static implicit operator NativeValue(BigInteger value) => new(new Integer(value));

    public static implicit operator NativeValue(byte[] value) => new(new Binary(value));

    public static implicit operator NativeValue(ImmutableArray<byte> value) => new(new Binary(value));

    public static implicit operator NativeValue(string value) => new(new Text(value));
}
