namespace Libzarn.Tests.Types;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex;
using Tagvex.Types;

public class CurrencyTests
{
    private static Address AddressOf(int key) => PrivateKey.FromString($"{key:d64}").Address;

    [Fact]
    public void Hashes()
    {
        Assert.Equal("8db87f973776e2218113202e00e09e185fff8971", Currency.Legacy("FOO", 2, null).Hash.ToString());
        Assert.Equal("946ea39b6f49926c0ed3df2a3aa0d2aba0f0fc25", Currency.Uncapped(" FOO ", 2, null).Hash.ToString());
        Assert.Equal("5c537d7b115229ddf1e2ccbdf83598c1429adad0", Currency.Capped("FOO", 2, (100, 50), null).Hash.ToString());
    }

    [Fact]
    public void Minters_are_stored_in_the_order_of_their_hash_codes()
    {
        var currency = Currency.Legacy("FOO", 2, ImmutableHashSet.Create(AddressOf(1), AddressOf(2), AddressOf(3)));

        var stored = (List)((Dictionary)currency.Serialize())["minters"];

        Assert.Equal([AddressOf(3), AddressOf(1), AddressOf(2)], stored.Select(minter => new Address(minter)));
        Assert.Equal(currency, new Currency(currency.Serialize()));
        var hashed = Dictionary.Empty
            .Add("ticker", "FOO").Add("decimals", 2).Add("minters", new List(new[] { 2, 3, 1 }.Select(key => AddressOf(key).Encoded)));
        Assert.Equal(HashDigest<SHA1>.DeriveFrom(new Codec().Encode(hashed)), currency.Hash);
    }
}
