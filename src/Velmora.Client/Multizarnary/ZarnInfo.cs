namespace Velmora.Multizarnary;

using System.Text.Json.Serialization;

/// <summary>A network as the registry describes it.</summary>
public sealed record ZarnInfo
{
    [JsonPropertyName("id")]
    public ZarnId ID { get; init; }

    [JsonPropertyName("name")]
    public string Name { get; init; } = string.Empty;

    [JsonPropertyName("genesisHash")]
    public string GenesisHash { get; init; } = string.Empty;

    [JsonPropertyName("genesisUri")]
    public string GenesisUri { get; init; } = string.Empty;

    [JsonPropertyName("rpcEndpoints")]
    public RpcEndpoints RPCEndpoints { get; init; } = new();

    [JsonPropertyName("guildIconBucket")]
    public string? GuildIconBucket { get; init; }

    /// <summary>Why nobody can play there now; nothing when its node has answered.</summary>
    [JsonIgnore]
    public ZarnContext.ErrorType? ErrorType { get; init; }
}
