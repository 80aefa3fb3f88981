namespace Libzarn.Store.Trie;

/// <summary>A position on a path. Advancing gives a new cursor over the same path.</summary>
public readonly struct PathCursor
{
    public PathCursor(KeyBytes keyBytes)
        : this(Nibbles.FromKeyBytes(keyBytes))
    {
    }

    public PathCursor(Nibbles nibbles)
        : this(nibbles, 0)
    {
    }

    public PathCursor(Nibbles nibbles, int offset)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(offset);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(offset, nibbles.Length);
        Nibbles = nibbles;
        Length = nibbles.Length;
        Offset = offset;
    }

    public Nibbles Nibbles { get; }

    public int Length { get; }

    public int Offset { get; }

    public int RemainingNibbleLength => Length - Offset;

    public bool RemainingAnyNibbles => Offset < Length;

    public byte NextNibble => Nibbles[Offset];

    private ReadOnlySpan<byte> Remaining => Nibbles.Span[Offset..];

    public Nibbles GetConsumedNibbles() => Nibbles.Take(Offset);

    public Nibbles GetRemainingNibbles() => Nibbles.Skip(Offset);

    public PathCursor Next(int offset)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(offset);
        return new PathCursor(Nibbles, checked(Offset + offset));
    }

    public bool RemainingNibblesStartWith(Nibbles nibbles) => Remaining.StartsWith(nibbles.Span);

    public int CountCommonStartingNibbles(Nibbles nibbles) => Remaining.CommonPrefixLength(nibbles.Span);

    public Nibbles GetCommonStartingNibbles(Nibbles nibbles) => nibbles.Take(CountCommonStartingNibbles(nibbles));
}
