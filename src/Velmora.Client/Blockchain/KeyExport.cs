namespace Velmora.Blockchain;

using System.Text;
using Libzarn.KeyStore;
using Velmora.Engine;
using ZXing;
using ZXing.QrCode;

/// <summary>The player's own key, still under its passphrase, for him to carry elsewhere.</summary>
public static class KeyExport
{
    private const int Size = 800;

    /// <summary>A picture of the key, still under its passphrase. The same key always gives the same picture.</summary>
    public static Sprite Draw(ProtectedPrivateKey key)
    {
        using var json = new MemoryStream();
        key.WriteJson(json, new Guid(key.Address.ByteArray.AsSpan()[..16]));
        return Draw(Encoding.ASCII.GetString(json.ToArray()));
    }

    /// <summary>Draws a code that any client can read back.</summary>
    internal static Sprite Draw(string text)
    {
        var code = new QRCodeWriter().encode(text, BarcodeFormat.QR_CODE, Size, Size);
        var pixels = new byte[4 * Size * Size];
        for (var i = 0; i < Size * Size; i++)
        {
            pixels.AsSpan(4 * i, 3).Fill(code[i % Size, i / Size] ? (byte)0 : (byte)255);
            pixels[(4 * i) + 3] = 255;
        }

        return Sprite.FromPixels("KeyCode", Size, Size, pixels);
    }
}
