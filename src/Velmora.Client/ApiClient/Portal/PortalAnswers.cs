namespace Velmora.ApiClient.Portal;

using System.Text.Json.Serialization;
using Velmora.Engine;

/// <summary>What every answer of the portal may say. The names are those of the wire.</summary>
public record RequestResult
{
    public string? title { get; init; }

    public string? message { get; init; }

    public int resultCode { get; init; }

    /// <summary>What the portal says to a request that it refuses; empty when it says nothing.</summary>
    [JsonIgnore]
    public string Refusal => Markup.Escape(
        string.Join('\n', new[] { title, message, resultCode == 0 ? null : $"({resultCode})" }.Where(line => !string.IsNullOrEmpty(line))));
}

public sealed record RequestCodeResult : RequestResult
{
    /// <summary>Opens an account once.</summary>
    public string? code { get; init; }
}

public sealed record AccessTokenResult : RequestResult
{
    public string? accessToken { get; init; }

    public string? refreshToken { get; init; }

    /// <summary>The account that belongs to whoever has signed in; empty for a newcomer.</summary>
    public string? address { get; init; }
}

public sealed record RequestPledgeResult : RequestResult
{
    public string? txId { get; init; }
}

public sealed record ReferralResult : RequestResult
{
    public string? referralCode { get; init; }

    public float inviterReward { get; init; }

    public float inviteeReward { get; init; }

    public int requiredLevel { get; init; }

    public float inviteeLevelReward { get; init; }

    public bool isRegistered { get; init; }

    public string? referralUrl { get; init; }
}
