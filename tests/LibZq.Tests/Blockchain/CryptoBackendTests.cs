/*
 * Signs twenty messages with the native and the managed backend and demands equal signatures that
 * both accept, so the backends stay interchangeable.
 */
namespace Velmora.Tests.Blockchain;

using System.Security.Cryptography;
using System.Text;
using Libzarn.Common;
using Libzarn.Crypto;
using Velmora.Blockchain;

public class CryptoBackendTests
{
    [Fact]
    public void Both_backends_make_the_same_signatures_and_accept_each_others()
    {
        using var native = new Secp256K1CryptoBackend<SHA256>();
        var managed = new DefaultCryptoBackend<SHA256>();
        for (var i = 1; i <= 20; i++) // the first keys are short: their leading bytes are 0
        {
            var key = PrivateKey.FromString($"{i:d64}");
            var hash = HashDigest<SHA256>.DeriveFrom(Encoding.UTF8.GetBytes($"message {i}"));
            var signature = native.Sign(hash, key);

            Assert.Equal(signature, managed.Sign(hash, key));
            Assert.True(managed.Verify(hash, signature, key.PublicKey));
            Assert.True(native.Verify(hash, signature, key.PublicKey));
            // Changed in place, so this has to follow the checks above; the length stays the same,
            // and only one bit tells the two signatures apart.
            signature[^1] ^= 1;
            Assert.False(native.Verify(hash, signature, key.PublicKey));
        }
    }
}
