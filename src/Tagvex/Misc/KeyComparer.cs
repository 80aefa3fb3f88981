namespace Tagvex.Misc;

using Tagvex.Types;

/// <summary>The one order of dictionary keys: binaries by their bytes, then texts by their UTF-16 code units.</summary>
public sealed class KeyComparer : IComparer<IKey>
{
    public static readonly KeyComparer Instance = new();

    private KeyComparer()
    {
    }

    public int Compare(IKey? x, IKey? y) => (x, y) switch
    {
        (Binary a, Binary b) => Compare(a, b),
        (Text a, Text b) => Compare(a, b),
        _ => (x is Text).CompareTo(y is Text),
    };

    internal static int Compare(Binary x, Binary y) => x.ByteArray.AsSpan().SequenceCompareTo(y.ByteArray.AsSpan());

    internal static int Compare(Text x, Text y) => string.CompareOrdinal(x.Value, y.Value);
}
