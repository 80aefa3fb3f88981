namespace Velmora.Multizarnary;

using System.Text.Json.Serialization;

/// <summary>Where a network's node and services are reached; each may have several addresses.</summary>
public sealed record RpcEndpoints
{
    [JsonPropertyName("dp.gql")]
    public IReadOnlyList<string> DataProviderGql { get; init; } = [];

    [JsonPropertyName("zqscan.rest")]
    public IReadOnlyList<string> ZqScanRest { get; init; } = [];

    [JsonPropertyName("headless.gql")]
    public IReadOnlyList<string> HeadlessGql { get; init; } = [];

    [JsonPropertyName("headless.grpc")]
    public IReadOnlyList<string> HeadlessGrpc { get; init; } = [];

    [JsonPropertyName("market.rest")]
    public IReadOnlyList<string> MarketRest { get; init; } = [];

    [JsonPropertyName("world-boss.rest")]
    public IReadOnlyList<string> WorldBossRest { get; init; } = [];

    [JsonPropertyName("patrol-reward.gql")]
    public IReadOnlyList<string> PatrolRewardGql { get; init; } = [];

    [JsonPropertyName("guild.rest")]
    public IReadOnlyList<string> GuildRest { get; init; } = [];

    [JsonPropertyName("arena.rest")]
    public IReadOnlyList<string> ArenaRest { get; init; } = [];

    [JsonPropertyName("ravlo.gql")]
    public IReadOnlyList<string> RavloGql { get; init; } = [];
}
