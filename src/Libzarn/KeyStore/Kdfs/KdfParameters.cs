namespace Libzarn.KeyStore.Kdfs;

using System.Text.Json;

/// <summary>
/// What the functions have in common in a key file. Files come from anywhere: a cost that would stop the program is refused.
/// </summary>
internal static class KdfParameters
{
    /// <summary>A key of the cipher, and as many bytes more as prove the passphrase.</summary>
    private static readonly int[] KeyLengths = [32, 40, 48];

    public static (int KeyLength, byte[] Salt) ReadCommon(JsonElement parameters)
    {
        var keyLength = parameters.NumberParameter("dklen", "the length of key in bytes");
        return KeyLengths.Contains(keyLength)
            ? (keyLength, parameters.HexParameter("kdfparams", "salt"))
            : throw new InvalidKeyJsonException(
                $"The \"dklen\" field must be one of {string.Join(", ", KeyLengths)}, but it is {keyLength}.");
    }
}
