namespace Velmora.Model.Item;

/// <summary>The block before which an item may not be used or traded.</summary>
internal static class RequiredBlock
{
    public static long Check(long value) =>
        value >= 0 ? value : throw new ArgumentOutOfRangeException($"RequiredBlockIndex must be greater than 0, but {value}");
}
