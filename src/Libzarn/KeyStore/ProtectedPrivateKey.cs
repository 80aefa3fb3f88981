namespace Libzarn.KeyStore;

using System.Collections.Immutable;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.KeyStore.Ciphers;
using Libzarn.KeyStore.Kdfs;

/// <summary>A private key under a passphrase, as the key files of wallets hold it.</summary>
public sealed class ProtectedPrivateKey(
    Address address, IKdf kdf, ImmutableArray<byte> mac, ICipher cipher, ImmutableArray<byte> ciphertext)
{
    private const int Iterations = 10240;
    private const int MacKeySize = 16;

    public Address Address { get; } = address;

    public IKdf Kdf { get; } = kdf;

    public ImmutableArray<byte> Mac { get; } = mac;

    public ICipher Cipher { get; } = cipher;

    public ImmutableArray<byte> Ciphertext { get; } = ciphertext;

    public static ProtectedPrivateKey Protect(PrivateKey privateKey, string passphrase)
    {
        var kdf = new Pbkdf2<SHA256>(Iterations, [.. RandomNumberGenerator.GetBytes(32)], 32);
        var derived = kdf.Derive(passphrase);
        var cipher = new Aes128Ctr([.. RandomNumberGenerator.GetBytes(16)]);
        var ciphertext = cipher.Encrypt(derived[..^MacKeySize], privateKey.ByteArray);
        return new(privateKey.Address, kdf, CalculateMac(derived, ciphertext), cipher, ciphertext);
    }

    public static ProtectedPrivateKey FromJson(string json)
    {
        using var document = JsonDocument.Parse(json, new() { CommentHandling = JsonCommentHandling.Skip });
        var root = document.RootElement;
        if (root.ValueKind != JsonValueKind.Object)
        {
            throw new InvalidKeyJsonException($"The root of the key JSON must be an object, but it is a/an {root.ValueKind}.");
        }

        CheckVersion(root.Field("version"));
        var crypto = root.ObjectField("crypto");
        var cipherName = crypto.StringField("cipher");
        var cipherParameters = crypto.ObjectField("cipherparams");
        var ciphertext = crypto.HexField("ciphertext");
        var mac = crypto.HexField("mac");
        var kdfName = crypto.StringField("kdf");
        var kdfParameters = crypto.ObjectField("kdfparams");
        var address = ReadAddress(root.HexField("address"));
        var cipher = cipherName == Aes128Ctr.Name
            ? Aes128Ctr.FromJson(cipherParameters)
            : throw new UnsupportedKeyJsonException($"Unsupported cipher type: \"{cipherName}\".");
        return new(address, ReadKdf(kdfName, kdfParameters), [.. mac], cipher, [.. ciphertext]);
    }

    /// <summary>
    /// Opens the key also when the passphrase was written with other signs for the same letters: "é" is one sign or two.
    /// </summary>
    public PrivateKey Unprotect(string passphrase)
    {
        ImmutableArray<byte> inputMac = [];
        var text = string.Concat(passphrase.EnumerateRunes()); // half a sign, which a slip may leave, cannot be encoded
        string[] forms = [text, text.Normalize(), text.Normalize(NormalizationForm.FormD)];
        foreach (var form in forms.Distinct())
        {
            var derived = Kdf.Derive(form);
            inputMac = CalculateMac(derived, Ciphertext);
            if (CryptographicOperations.FixedTimeEquals(Mac.AsSpan(), inputMac.AsSpan()))
            {
                return Decrypt(derived);
            }
        }

        throw new IncorrectPassphraseException("The input passphrase is incorrect.", Mac, inputMac);
    }

    /// <summary>Nothing when the key does not open.</summary>
    public PrivateKey? TryUnprotect(string passphrase)
    {
        try
        {
            return Unprotect(passphrase);
        }
        catch (Exception e) when (e is IncorrectPassphraseException or MismatchedAddressException)
        {
            return null;
        }
    }

    public void WriteJson(Stream stream, Guid? id = null)
    {
        using var writer = new Utf8JsonWriter(stream);
        WriteJson(writer, id);
    }

    public void WriteJson(Utf8JsonWriter writer, Guid? id = null)
    {
        writer.WriteStartObject();
        writer.WriteNumber("version", 3);
        writer.WriteString("id", (id ?? Guid.NewGuid()).ToString("D"));
        writer.WriteString("address", ByteUtil.Hex(Address.ByteArray));
        writer.WriteStartObject("crypto");
        writer.WriteString("ciphertext", ByteUtil.Hex(Ciphertext));
        writer.WritePropertyName("cipherparams");
        writer.WriteString("cipher", Cipher.WriteJson(writer));
        writer.WritePropertyName("kdfparams");
        writer.WriteString("kdf", Kdf.WriteJson(writer));
        writer.WriteString("mac", ByteUtil.Hex(Mac));
        writer.WriteEndObject();
        writer.WriteEndObject();
    }

    private PrivateKey Decrypt(ImmutableArray<byte> derived)
    {
        var key = new PrivateKey(Cipher.Decrypt(derived[..^MacKeySize], Ciphertext), informedConsent: true);
        return key.Address == Address
            ? key
            : throw new MismatchedAddressException(
                "The actual address of the unprotected private key does not match to the expected address of the protected private key.",
                Address,
                key.Address);
    }

    private static ImmutableArray<byte> CalculateMac(ImmutableArray<byte> derivedKey, ImmutableArray<byte> ciphertext) =>
        [.. Keccak.Hash256([.. derivedKey[^MacKeySize..], .. ciphertext])];

    private static void CheckVersion(JsonElement version)
    {
        if (version.ValueKind != JsonValueKind.Number || !version.TryGetDecimal(out var number))
        {
            throw new InvalidKeyJsonException("The \"version\" field must be a number.");
        }

        if (number != 3)
        {
            throw new UnsupportedKeyJsonException(
                $"The key JSON format version {version.GetRawText()} is unsupported; Only version 3 is supported.");
        }
    }

    private static Address ReadAddress(byte[] bytes)
    {
        try
        {
            return new(bytes);
        }
        catch (ArgumentException e)
        {
            throw new InvalidKeyJsonException(
                $"The \"address\" field must contain an Ethereum-style address which consists of 40 hexadecimal letters: {e.Message}");
        }
    }

    private static IKdf ReadKdf(string name, JsonElement parameters)
    {
        try
        {
            return name switch
            {
                Pbkdf2.Name => Pbkdf2<SHA256>.FromJson(parameters),
                Scrypt.Name => Scrypt.FromJson(parameters),
                _ => throw new UnsupportedKeyJsonException($"Unsupported KDF type: \"{name}\"."),
            };
        }
        catch (ArgumentException e)
        {
            throw new InvalidKeyJsonException(e.Message);
        }
    }
}
