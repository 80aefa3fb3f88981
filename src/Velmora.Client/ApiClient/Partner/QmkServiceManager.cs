namespace Velmora.ApiClient.Partner;

using System.Globalization;
using System.Text;
using System.Text.Json;
using Velmora.Engine;
using Velmora.Game;

/// <summary>The partners' games that the player's account is linked with.</summary>
public sealed record QmkLinkStatusResponse(string? AgentAddress, IReadOnlyList<QmkProject>? Projects);

public sealed record QmkProject(string? ProjectId, IReadOnlyList<QmkConnection>? Connections);

/// <param name="Error">The partner does not answer.</param>
public sealed record QmkConnection(
    string? Key, bool Linked, string? Address, string? Nickname, string? KaiaWalletAddr, string? Role, bool Error);

/// <summary>The portal of the partner programme.</summary>
public sealed class QmkServiceManager(string? url) : RestClient(url?.TrimEnd('/'))
{
    private static readonly JsonSerializerOptions AnyCase = new() { PropertyNameCaseInsensitive = true };

    protected override JsonSerializerOptions Json => AnyCase;

    /// <summary>Shows that the player holds the account's key by signing the time with it. Nothing without a key or an answer.</summary>
    public async Task<QmkLinkStatusResponse?> FetchLinkStatusAsync()
    {
        if (!IsInitialized || Game.Instance.Agent is not { PrivateKey: { } key } agent)
        {
            return null;
        }

        var timestamp = Clock.UtcNow.ToUnixTimeMilliseconds();
        var signature = Convert.ToHexStringLower(key.Sign(Encoding.UTF8.GetBytes(timestamp.ToString(CultureInfo.InvariantCulture))));
        var reply = await Post<QmkLinkStatusResponse>(
            $"/api/qmk/link-status", new { agentAddress = $"{agent.Address}", signature, timestamp });
        if (!reply.IsSuccess)
        {
            QmDebug.LogError(reply.Status == 200
                ? $"[QmkServiceManager] parse failed: {reply.Error}"
                : $"[QmkServiceManager] link-status failed: {reply.Status} {reply.Error}");
        }

        return reply.Value;
    }
}
