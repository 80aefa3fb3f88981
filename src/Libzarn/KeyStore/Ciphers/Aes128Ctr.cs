namespace Libzarn.KeyStore.Ciphers;

using System.Collections.Immutable;
using System.Security.Cryptography;
using System.Text.Json;
using Libzarn.Common;

public sealed class Aes128Ctr : ICipher
{
    internal const string Name = "aes-128-ctr";

    private const int BlockSize = 16;

    public Aes128Ctr(ImmutableArray<byte> iv) => Iv = iv.Length switch
    {
        0 => throw new ArgumentException("IV should be provided.", nameof(iv)),
        > BlockSize => throw new ArgumentOutOfRangeException(nameof(iv), $"IV cannot be greater than {BlockSize}."),
        _ => iv,
    };

    public ImmutableArray<byte> Iv { get; }

    public ImmutableArray<byte> Encrypt(ImmutableArray<byte> key, ImmutableArray<byte> plaintext)
    {
        if (key.Length is not (16 or 24 or 32))
        {
            throw new ArgumentException("Key length must be one of 16/24/32 bytes (128/192/256 bits, respectively).", nameof(key));
        }

        using var aes = Aes.Create();
        aes.Key = [.. key];
        byte[] counter = [.. Iv, .. new byte[BlockSize - Iv.Length]];
        var output = plaintext.ToArray();
        var mask = new byte[BlockSize];
        for (var i = 0; i < output.Length; i++)
        {
            if (i % BlockSize == 0)
            {
                aes.EncryptEcb(counter, mask, PaddingMode.None);
                for (var j = BlockSize - 1; j >= 0 && ++counter[j] == 0; j--)
                {
                }
            }

            output[i] ^= mask[i % BlockSize];
        }

        return [.. output];
    }

    public ImmutableArray<byte> Decrypt(ImmutableArray<byte> key, ImmutableArray<byte> ciphertext) => Encrypt(key, ciphertext);

    public string WriteJson(Utf8JsonWriter writer)
    {
        writer.WriteStartObject();
        writer.WriteString("iv", ByteUtil.Hex(Iv));
        writer.WriteEndObject();
        return Name;
    }

    internal static ICipher FromJson(JsonElement parameters) => new Aes128Ctr([.. parameters.HexParameter("cipherparams", "iv")]);
}
