namespace Velmora.Helper;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;

/// <summary>
/// The one normal form of what goes into and out of garages: a line for each thing, none of nothing, in an order that
/// is the same in every process. Nothing left is no list at all.
/// </summary>
public static partial class GarageUtils
{
    private static readonly Comparer<ImmutableArray<byte>> Bytes =
        Comparer<ImmutableArray<byte>>.Create((a, b) => a.AsSpan().SequenceCompareTo(b.AsSpan()));

    public static IReadOnlyList<(Address Address, FungibleAssetValue Value)>? MergeAndSort(
        IEnumerable<(Address Address, FungibleAssetValue Value)>? fungibleAssetValues) => NullIfEmpty(fungibleAssetValues?
        .GroupBy(entry => (entry.Address, entry.Value.Currency))
        .Select(group => (group.Key.Address, Value: group.Select(entry => entry.Value).Aggregate((sum, value) => sum + value)))
        .Where(entry => entry.Value.Sign != 0)
        .OrderBy(entry => entry.Address)
        .ThenBy(entry => entry.Value.Currency.Hash.ByteArray, Bytes));

    public static IReadOnlyList<(HashDigest<SHA256> FungibleId, int Count)>? MergeAndSort(
        IEnumerable<(HashDigest<SHA256> FungibleId, int Count)>? fungibleIdAndCounts) => NullIfEmpty(fungibleIdAndCounts?
        .GroupBy(entry => entry.FungibleId)
        .Select(group => (FungibleId: group.Key, Count: group.Aggregate(0, (sum, entry) => unchecked(sum + entry.Count))))
        .Where(entry => entry.Count != 0)
        .OrderBy(entry => entry.FungibleId.GetHashCode())
        .ThenBy(entry => entry.FungibleId.ByteArray, Bytes));

    private static T[]? NullIfEmpty<T>(IEnumerable<T>? entries) => entries?.ToArray() is { Length: > 0 } some ? some : null;
}
