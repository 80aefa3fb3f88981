namespace Velmora.Helper;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>The lists as actions and mails carry them, always in their normal form.</summary>
public static partial class GarageUtils
{
    internal static IValue Serialize(IEnumerable<(Address Address, FungibleAssetValue Value)>? fungibleAssetValues) => ListOrNull(
        MergeAndSort(fungibleAssetValues)?.Select(entry => new List(entry.Address.Serialize(), entry.Value.Serialize())));

    internal static IValue Serialize(IEnumerable<(HashDigest<SHA256> FungibleId, int Count)>? fungibleIdAndCounts) => ListOrNull(
        MergeAndSort(fungibleIdAndCounts)?.Select(entry => new List(entry.FungibleId.Serialize(), new Integer(entry.Count))));

    internal static IReadOnlyList<(Address Address, FungibleAssetValue Value)>? ToAssetValues(IValue serialized) =>
        MergeAndSort(Pairs(serialized)?.Select(pair => (pair[0].ToAddress(), pair[1].ToFungibleAssetValue())));

    internal static IReadOnlyList<(HashDigest<SHA256> FungibleId, int Count)>? ToItemCounts(IValue serialized) =>
        MergeAndSort(Pairs(serialized)?.Select(pair => (pair[0].ToItemId(), (int)(Integer)pair[1])));

    internal static IValue ListOrNull(IEnumerable<IValue>? values) => values is null ? Null.Value : new List(values);

    private static IEnumerable<List>? Pairs(IValue serialized) => serialized is Null ? null : ((List)serialized).Cast<List>();
}
