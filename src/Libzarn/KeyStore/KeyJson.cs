namespace Libzarn.KeyStore;

using System.Text.Json;
using Libzarn.Common;

/// <summary>Reads the fields of a key file, each with a refusal that says what is wrong.</summary>
internal static class KeyJson
{
    public static JsonElement Field(this JsonElement parent, string name) => parent.TryGetProperty(name, out var field)
        ? field
        : throw new InvalidKeyJsonException($"The key JSON must contain \"{name}\" field, but it lacks.");

    public static JsonElement ObjectField(this JsonElement parent, string name) =>
        parent.Field(name) is { ValueKind: JsonValueKind.Object } field
            ? field
            : throw new InvalidKeyJsonException($"The \"{name}\" field must be an object, but it is a/an {parent.Field(name).ValueKind}.");

    public static string StringField(this JsonElement parent, string name) => Text(parent.Field(name), name);

    public static byte[] HexField(this JsonElement parent, string name) =>
        Hex(parent.StringField(name), $"The \"{name}\" field must be a hexadecimal string.");

    /// <summary>A field of the parameters of a cipher or of a key derivation.</summary>
    public static JsonElement Parameter(this JsonElement parameters, string owner, string name, string meaning = "") =>
        parameters.TryGetProperty(name, out var field)
            ? field
            : throw new InvalidKeyJsonException(
                $"The \"{owner}\" field must have {(name == "iv" ? "an" : "a")} \"{name}\" field{(meaning.Length > 0 ? $", {meaning}" : string.Empty)}.");

    public static int NumberParameter(this JsonElement parameters, string name, string meaning) =>
        parameters.Parameter("kdfparams", name, meaning) is { ValueKind: JsonValueKind.Number } field && field.TryGetInt32(out var number)
            ? number
            : throw new InvalidKeyJsonException($"The \"{name}\" field, {meaning}, must be a number.");

    public static string TextParameter(this JsonElement parameters, string owner, string name) =>
        Text(parameters.Parameter(owner, name), name);

    public static byte[] HexParameter(this JsonElement parameters, string owner, string name) =>
        Hex(parameters.TextParameter(owner, name), $"The \"{name}\" field must be a hexadecimal string of bytes.");

    private static string Text(JsonElement field, string name)
    {
        try
        {
            return field.GetString() ?? throw new InvalidKeyJsonException($"The \"{name}\" field must not be null, but a string.");
        }
        catch (InvalidOperationException) // another kind of value, or half a character
        {
            throw new InvalidKeyJsonException($"The \"{name}\" field must be a string.");
        }
    }

    private static byte[] Hex(string text, string refusal)
    {
        try
        {
            return ByteUtil.ParseHex(text);
        }
        catch (Exception e) when (e is FormatException or ArgumentException)
        {
            throw new InvalidKeyJsonException($"{refusal}\n{e}");
        }
    }
}
