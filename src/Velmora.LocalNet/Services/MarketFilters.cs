namespace Velmora.LocalNet.Services;

using System.Buffers.Text;
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Libzarn.Crypto;
using Velmora.Module;

/// <summary>
/// Signs players in to a page with filters of their own for the market: whoever holds the key of an account answers a riddle with it.
/// </summary>
internal sealed class MarketFilters : IWebService
{
    private const string Purpose = "market-filters-login";
    private const int Life = 60, HandoffLife = 30;

    public void Map(IEndpointRouteBuilder web, LocalNetHost net)
    {
        var riddles = new ConcurrentDictionary<string, Riddle>();
        var auth = web.MapGroup("/market-filters/api/auth");
        auth.MapPost("/challenge", (HttpRequest request, Player player) =>
        {
            var now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
            foreach (var (id, _) in riddles.Where(known => known.Value.ExpiresAt <= now))
            {
                riddles.TryRemove(id, out _);
            }

            Riddle riddle = new(
                $"{Guid.NewGuid()}", Secret(), $"https://{request.Host}/market-filters", Purpose, player.Chain, player.AgentAddress,
                player.AvatarAddress, now, now + Life);
            riddles[riddle.ChallengeId] = riddle;
            return riddle;
        });
        auth.MapPost("/handoff", (HttpRequest request) =>
        {
            var proof = request.Headers.Authorization.ToString().Split(' ')[^1].Split('.');
            if (proof.Length != 3)
            {
                return Results.Unauthorized();
            }

            var claims = JsonNode.Parse(Base64Url.DecodeFromChars(proof[1]))!;
            var key = PublicKey.FromHex(Claim("sub"));
            var isSolved = riddles.TryRemove(Claim("jti"), out var riddle) // each can be tried once
                && riddle.ExpiresAt > DateTimeOffset.UtcNow.ToUnixTimeSeconds()
                && (Claim("nonce"), Claim("aud"), Claim("purpose"), Claim("agent_address"), Claim("avatar_address"))
                    == (riddle.Nonce, riddle.Audience, Purpose, riddle.AgentAddress, riddle.AvatarAddress)
                && key.Address == new Address(riddle.AgentAddress)
                && key.Verify(Encoding.ASCII.GetBytes($"{proof[0]}.{proof[1]}"), ToDer(Base64Url.DecodeFromChars(proof[2])))
                && net.Now().TryGetAvatarState(key.Address, new(riddle.AvatarAddress), out _);
            return isSolved ? Results.Ok(new { code = Secret(), expiresIn = HandoffLife }) : Results.Unauthorized();

            string Claim(string name) => claims[name]!.GetValue<string>();
        });
    }

    private static string Secret() => Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32));

    private static byte[] ToDer(byte[] jose)
    {
        var writer = new System.Formats.Asn1.AsnWriter(System.Formats.Asn1.AsnEncodingRules.DER);
        using (writer.PushSequence())
        {
            writer.WriteInteger(new System.Numerics.BigInteger(jose.AsSpan(..32), isUnsigned: true, isBigEndian: true));
            writer.WriteInteger(new System.Numerics.BigInteger(jose.AsSpan(32..), isUnsigned: true, isBigEndian: true));
        }

        return writer.Encode();
    }

    private sealed record Player(string Chain, string AgentAddress, string AvatarAddress);

    private sealed record Riddle(
        string ChallengeId, string Nonce, string Audience, string Purpose, string Chain, string AgentAddress, string AvatarAddress,
        long IssuedAt, long ExpiresAt);
}
