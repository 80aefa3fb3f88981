namespace Velmora.Delegation;

using Libzarn.Types.Assets;

/// <summary>The order of currencies wherever a record keeps or walks several of them.</summary>
public abstract class CurrencyComparer : IComparer<Currency>
{
    public static CurrencyComparer HashBytes { get; } = new CurrencyHashBytesComparer();

    public abstract int Compare(Currency x, Currency y);
}

public sealed class CurrencyHashBytesComparer : CurrencyComparer
{
    public override int Compare(Currency x, Currency y) =>
        Math.Sign(x.Hash.ByteArray.AsSpan().SequenceCompareTo(y.Hash.ByteArray.AsSpan()));
}
