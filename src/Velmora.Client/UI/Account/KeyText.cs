namespace Velmora.UI;

using Libzarn.Common;
using Libzarn.Crypto;
using Velmora.Blockchain;
using Velmora.L10n;

/// <summary>Keys as players write or paste them.</summary>
internal static class KeyText
{
    /// <summary>Whether a text opens an account of the player's own; such a text leaves the device nowhere.</summary>
    public static bool IsOwn(string text) =>
        Parse(text) is { } key && (key == KeyManager.Instance.SignedInPrivateKey || KeyManager.Instance.Keeps(key.Address));

    /// <summary>The key that came with the command.</summary>
    public static PrivateKey ReadGiven(string text) => Parse(text) ?? throw new GivenKeyException();

    /// <summary>Reads a key also where blanks or line breaks part its digits.</summary>
    public static PrivateKey? Parse(string text)
    {
        try
        {
            var hex = string.Concat(text.Where(letter => !char.IsWhiteSpace(letter)));
            return new(ByteUtil.ParseHex(hex.StartsWith("0x", StringComparison.OrdinalIgnoreCase) ? hex[2..] : hex));
        }
        catch (Exception e) when (e is ArgumentException or FormatException)
        {
            return null; // the player has mistyped the key
        }
    }
}

/// <summary>What came with the command is no key. The message is for the player, and repeats nothing of it.</summary>
internal sealed class GivenKeyException() : Exception(L10nManager.Localize("ERROR_GIVEN_KEY"));
