namespace Libzarn.Crypto;

using System.Security.Cryptography;
using Libzarn.Common;
using Org.BouncyCastle.Asn1;
using Org.BouncyCastle.Crypto.Digests;
using Org.BouncyCastle.Crypto.Signers;

/// <summary>Managed signing: works everywhere, a few times slower than the native library.</summary>
public class DefaultCryptoBackend<T> : ICryptoBackend<T>
    where T : HashAlgorithm
{
    public byte[] Sign(HashDigest<T> messageHash, PrivateKey privateKey)
    {
        var signer = new ECDsaSigner(new HMacDsaKCalculator(new Sha256Digest()));
        signer.Init(true, privateKey.KeyParam);
        var parts = signer.GenerateSignature(messageHash.ToByteArray());
        var r = parts[0];
        var s = parts[1];
        var other = privateKey.KeyParam.Parameters.N.Subtract(s);
        return new DerSequence(new DerInteger(r), new DerInteger(s.CompareTo(other) > 0 ? other : s)).GetDerEncoded();
    }

    public bool Verify(HashDigest<T> messageHash, byte[] signature, PublicKey publicKey)
    {
        Asn1Sequence sequence;
        try
        {
            sequence = (Asn1Sequence)Asn1Object.FromByteArray(signature);
        }
        catch (IOException)
        {
            return false;
        }

        var verifier = new ECDsaSigner();
        verifier.Init(false, publicKey.KeyParam);
        return verifier.VerifySignature(
            messageHash.ToByteArray(), ((DerInteger)sequence[0]).Value, ((DerInteger)sequence[1]).Value);
    }
}
