namespace Velmora.Rpc;

using System.Security.Cryptography;
using System.Text;

/// <summary>By which clients and nodes tell whether they hold the same table.</summary>
public static class SheetDigest
{
    /// <summary>Ends of lines and what lies around the text do not count.</summary>
    public static byte[] Of(string csv) =>
        SHA256.HashData(Encoding.UTF8.GetBytes(csv.Replace("\r\n", "\n", StringComparison.Ordinal).Trim()));
}
