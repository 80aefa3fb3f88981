namespace Velmora.Model.State;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;

public static partial class StateExtensions
{
    public static IValue Serialize(this Address address) => address.Encoded;

    public static IValue Serialize(this Address? address) => Serialize(Serialize, address);

    public static Address ToAddress(this IValue serialized) => new(serialized);

    public static Address? ToNullableAddress(this IValue serialized) => Deserialize(ToAddress, serialized);

    public static Address GetAddress(this Dictionary serialized, string key, Address defaultValue = default) =>
        Get(serialized, key, defaultValue, ToAddress);

    public static IValue Serialize(this PublicKey key) => new Binary(key.Format(compress: true));

    public static PublicKey ToPublicKey(this IValue serialized) => new(((Binary)serialized).ByteArray);

    public static IValue Serialize(this HashDigest<SHA256> digest) => digest.Encoded;

    public static HashDigest<SHA256> ToItemId(this IValue serialized) => new(serialized);

    public static IValue Serialize(this FungibleAssetValue value) => value.Serialize();

    public static IValue Serialize(this FungibleAssetValue? value) => Serialize(Serialize, value);

    public static FungibleAssetValue ToFungibleAssetValue(this IValue serialized) => new((List)serialized);

    public static FungibleAssetValue? ToNullableFungibleAssetValue(this IValue serialized) =>
        Deserialize(ToFungibleAssetValue, serialized);

    /// <summary>States to write, by account and address. One state named twice has no order of its own and is refused.</summary>
    public static IValue Serialize(this IEnumerable<(Address AccountAddress, Address Address, IValue Value)> states)
    {
        var ordered = states.OrderBy(state => state.AccountAddress).ThenBy(state => state.Address).ToArray();
        for (var i = 1; i < ordered.Length; i++)
        {
            if (ordered[i].AccountAddress == ordered[i - 1].AccountAddress && ordered[i].Address == ordered[i - 1].Address)
            {
                throw new ArgumentException(
                    $"The state {ordered[i].Address} of {ordered[i].AccountAddress} is given twice.", nameof(states));
            }
        }

        return new List(ordered.Select(state => new List(state.AccountAddress.Encoded, state.Address.Encoded, state.Value)));
    }

    public static List<(Address AccountAddress, Address Address, IValue Value)> ToStateList(this IValue serialized) =>
        serialized.ToList(state => (((List)state)[0].ToAddress(), ((List)state)[1].ToAddress(), ((List)state)[2]));
}
