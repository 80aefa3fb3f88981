namespace Velmora.Blockchain;

using System.Globalization;
using System.Text;
using Libzarn.Common;
using Libzarn.Crypto;

/// <summary>Proves to a page of the web that the player holds an account. All texts are hexadecimal but the time.</summary>
public sealed record AccountProof(string Address, string Timestamp, string Signature, string PublicKey)
{
    /// <summary>Signs the time, after the prefix that the page expects.</summary>
    public static AccountProof Of(PrivateKey key, string prefix = "")
    {
        var timestamp = Velmora.Engine.Clock.UtcNow.ToUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture);
        var digest = Keccak.Hash256(Encoding.UTF8.GetBytes(prefix + timestamp));
        return new($"{key.Address}", timestamp, ByteUtil.Hex(key.Sign(digest)), key.PublicKey.ToHex(true));
    }
}
