namespace Libzarn.Crypto;

using Org.BouncyCastle.Crypto.Digests;

/// <summary>The hash behind addresses and key files; the later standard of that name pads otherwise.</summary>
public static class Keccak
{
    public static byte[] Hash256(ReadOnlySpan<byte> input)
    {
        var digest = new KeccakDigest(256);
        var hash = new byte[32];
        digest.BlockUpdate(input);
        digest.DoFinal(hash, 0);
        return hash;
    }
}
