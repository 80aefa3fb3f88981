namespace Libzarn.Action.State;

using System.Collections.Immutable;
using System.Runtime.InteropServices;
using Libzarn.Crypto;
using Libzarn.Store.Trie;
using Libzarn.Types.Assets;

/// <summary>The keys under which a world's values are stored. Their forms are the same in every node.</summary>
public static class KeyConverters
{
    public static readonly KeyBytes ValidatorSetKey = new("___");

    internal const int StateKeyLength = Address.Size * 2;
    internal const int TotalSupplyKeyLength = 2 + StateKeyLength;
    internal const int FungibleAssetKeyLength = 2 + (2 * StateKeyLength);

    private const byte UnderScore = (byte)'_';

    private static ReadOnlySpan<byte> ConversionTable => "0123456789abcdef"u8;

    public static KeyBytes ToStateKey(Address address)
    {
        var key = new byte[StateKeyLength];
        WriteHex(address.ByteArray, key);
        return Wrap(key);
    }

    public static KeyBytes ToFungibleAssetKey(Address address, Currency currency)
    {
        var key = new byte[FungibleAssetKeyLength];
        key[0] = UnderScore;
        WriteHex(address.ByteArray, key.AsSpan(1));
        key[1 + StateKeyLength] = UnderScore;
        WriteHex(currency.Hash.ByteArray, key.AsSpan(2 + StateKeyLength));
        return Wrap(key);
    }

    public static KeyBytes ToFungibleAssetKey((Address Address, Currency Currency) pair) =>
        ToFungibleAssetKey(pair.Address, pair.Currency);

    public static KeyBytes ToTotalSupplyKey(Currency currency)
    {
        var key = new byte[TotalSupplyKeyLength];
        key[0] = key[1] = UnderScore;
        WriteHex(currency.Hash.ByteArray, key.AsSpan(2));
        return Wrap(key);
    }

    private static void WriteHex(ImmutableArray<byte> bytes, Span<byte> target)
    {
        for (var i = 0; i < bytes.Length; i++)
        {
            target[2 * i] = ConversionTable[bytes[i] >> 4];
            target[(2 * i) + 1] = ConversionTable[bytes[i] & 0x0f];
        }
    }

    private static KeyBytes Wrap(byte[] key) => new(ImmutableCollectionsMarshal.AsImmutableArray(key));
}
