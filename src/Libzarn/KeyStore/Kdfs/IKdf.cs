namespace Libzarn.KeyStore.Kdfs;

using System.Collections.Immutable;
using System.Text.Json;

/// <summary>Makes a key of a passphrase, slowly on purpose.</summary>
public interface IKdf
{
    ImmutableArray<byte> Derive(string passphrase);

    /// <summary>Writes the parameters and returns the name under which key files know the function.</summary>
    string WriteJson(Utf8JsonWriter writer);
}
