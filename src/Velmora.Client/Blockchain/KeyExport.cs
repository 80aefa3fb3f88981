namespace Velmora.Blockchain;

using System.Text;
using Libzarn.Crypto;
using Velmora.Engine;
using ZXing;
using ZXing.QrCode;

/// <summary>The player's own key, still under its passphrase, for him to carry elsewhere.</summary>
public static class KeyExport
{
    private const int Size = 800;

    /// <summary>The key and its address, which need not be the one that is signed in; null while the store is empty.</summary>
    public static (Address Address, string Json)? GetKeystoreJson()
    {
        if (KeyManager.Instance.Own is not { } key)
        {
            return null;
        }

        using var json = new MemoryStream();
        key.WriteJson(json);
        return (key.Address, Encoding.ASCII.GetString(json.ToArray()));
    }

    public static (Address Address, Sprite Picture)? GetQrCodeFromKeystore() =>
        GetKeystoreJson() is var (address, json) ? (address, Draw(json)) : null;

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
