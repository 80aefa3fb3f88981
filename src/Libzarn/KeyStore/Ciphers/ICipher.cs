namespace Libzarn.KeyStore.Ciphers;

using System.Collections.Immutable;
using System.Text.Json;

public interface ICipher
{
    ImmutableArray<byte> Encrypt(ImmutableArray<byte> key, ImmutableArray<byte> plaintext);

    ImmutableArray<byte> Decrypt(ImmutableArray<byte> key, ImmutableArray<byte> ciphertext);

    /// <summary>Writes the parameters and returns the name under which key files know the cipher.</summary>
    string WriteJson(Utf8JsonWriter writer);
}
