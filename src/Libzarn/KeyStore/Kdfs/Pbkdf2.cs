namespace Libzarn.KeyStore.Kdfs;

using System.Collections.Immutable;
using System.Security.Cryptography;
using System.Text.Json;
using Libzarn.Common;

public sealed class Pbkdf2<T>(int iterations, ImmutableArray<byte> salt, int keyLength) : IKdf
    where T : HashAlgorithm
{
    private const int MaxIterations = 10_000_000;

    public int Iterations { get; } = iterations;

    public int KeyLength { get; } = keyLength;

    public ImmutableArray<byte> Salt { get; } = salt;

    public ImmutableArray<byte> Derive(string passphrase) =>
        [.. Rfc2898DeriveBytes.Pbkdf2(passphrase, Salt.AsSpan(), Iterations, new HashAlgorithmName(typeof(T).Name), KeyLength)];

    public string WriteJson(Utf8JsonWriter writer)
    {
        writer.WriteStartObject();
        writer.WriteNumber("c", Iterations);
        writer.WriteNumber("dklen", KeyLength);
        writer.WriteString("prf", Pbkdf2.PrfOf<T>());
        writer.WriteString("salt", ByteUtil.Hex(Salt));
        writer.WriteEndObject();
        return Pbkdf2.Name;
    }

    internal static IKdf FromJson(JsonElement parameters)
    {
        var iterations = parameters.NumberParameter("c", "the number of iterations");
        if (iterations is < 1 or > MaxIterations)
        {
            throw new InvalidKeyJsonException($"The \"c\" field must be from 1 to {MaxIterations}, but it is {iterations}.");
        }

        var (keyLength, salt) = KdfParameters.ReadCommon(parameters);
        var prf = parameters.TextParameter("kdfparams", "prf");
        return prf == Pbkdf2.PrfOf<T>()
            ? new Pbkdf2<T>(iterations, [.. salt], keyLength)
            : throw new UnsupportedKeyJsonException($"Unsupported \"prf\" type: \"{prf}\".");
    }
}

internal static class Pbkdf2
{
    public const string Name = "pbkdf2";

    public static string PrfOf<T>() => $"hmac-{typeof(T).Name.ToLowerInvariant()}";
}
