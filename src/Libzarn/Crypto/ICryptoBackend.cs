namespace Libzarn.Crypto;

using System.Security.Cryptography;
using Libzarn.Common;

/// <summary>Signs and verifies digests with secp256k1 keys.</summary>
public interface ICryptoBackend<T>
    where T : HashAlgorithm
{
    byte[] Sign(HashDigest<T> messageHash, PrivateKey privateKey);

    bool Verify(HashDigest<T> messageHash, byte[] signature, PublicKey publicKey);
}
