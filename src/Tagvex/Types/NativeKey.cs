namespace Tagvex.Types;

using System.Collections.Immutable;

/// <summary>A dictionary key given in a native form; it exists only on the way into a call.</summary>
public readonly struct NativeKey
{
    private NativeKey(IKey key) => Key = key;

    internal IKey Key { get; }

    internal static IKey From(object? key) => key switch
    {
        IKey own => own,
        string text => new Text(text),
        byte[] bytes => new Binary(bytes),
        ImmutableArray<byte> bytes => new Binary(bytes),
        _ => throw new ArgumentException($"{key?.GetType().FullName ?? "Nothing"} is not a form of a key.", nameof(key)),
    };

    public static implicit operator NativeKey(string key) => new(new Text(key));

    public static implicit operator NativeKey(byte[] key) => new(new Binary(key));

    public static implicit operator NativeKey(ImmutableArray<byte> key) => new(new Binary(key));
}
