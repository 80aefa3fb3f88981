namespace Libzarn.KeyStore.Kdfs;

using System.Text.Json;

/// <summary>What the functions have in common in a key file. Files come from anywhere: a cost that would stop the program is refused.</summary>
internal static class KdfParameters
{
    private const int MaxKeyLength = 64;

    public static (int KeyLength, byte[] Salt) ReadCommon(JsonElement parameters)
    {
        var keyLength = parameters.NumberParameter("dklen", "the length of key in bytes");
        return keyLength is >= 32 and <= MaxKeyLength
            ? (keyLength, parameters.HexParameter("kdfparams", "salt"))
            : throw new InvalidKeyJsonException($"The \"dklen\" field must be from 32 to {MaxKeyLength}, but it is {keyLength}.");
    }
}
