namespace Velmora.LocalNet.Services;

using System.Text.Json.Nodes;
using Libzarn.Crypto;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>The arena's token: whoever has the key of an account speaks for one of its heroes.</summary>
internal static class Bearer
{
    private const string Scheme = "Bearer ";

    /// <summary>Nothing for a token that is none, is too old, or speaks for somebody else's hero.</summary>
    public static AvatarState? FindHero(this HttpRequest request, LocalNetHost net)
    {
        try
        {
            if (request.Headers.Authorization.ToString() is not { } header || !header.StartsWith(Scheme, StringComparison.Ordinal)
                || header[Scheme.Length..].Split('.') is not [_, var payload, var signature])
            {
                return null;
            }

            var signed = Convert.FromBase64String(payload);
            var claims = JsonNode.Parse(signed)!;
            var signer = PublicKey.FromHex(claims["sub"]!.GetValue<string>());
            return signer.Verify(signed, Convert.FromBase64String(signature))
                && claims["exp"]!.GetValue<long>() > DateTimeOffset.UtcNow.ToUnixTimeSeconds()
                && net.Now().TryGetAvatarState(signer.Address, new(claims["avt_adr"]!.GetValue<string>()), out var hero)
                ? hero
                : null;
        }
        catch (Exception e) when (e is FormatException or ArgumentException or InvalidOperationException or System.Text.Json.JsonException
            or NullReferenceException)
        {
            return null;
        }
    }
}
