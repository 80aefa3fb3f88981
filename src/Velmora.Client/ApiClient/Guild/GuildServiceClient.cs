namespace Velmora.ApiClient.Guild;

using System.Text.Json;
using System.Text.Json.Serialization;
using Libzarn.Crypto;

public sealed record AvatarModel(Address AvatarAddress, Address AgentAddress, string? CreatedAt, string? GuildId);

public sealed record AvatarSchema(Address AvatarAddress, Address AgentAddress, string? GuildName);

public sealed record GuildModel(string? Id, string? Name, string? CreatedAt, IReadOnlyList<AvatarModel>? AvatarModels);

/// <summary>A value as the service describes it: what kind it is, and how many bytes it takes.</summary>
public sealed record IValue(ValueKind Kind, int EncodingLength);

/// <summary>The kinds of values, which travel as their number in a text: nothing, truth, number, bytes, text, list, dictionary.</summary>
[JsonConverter(typeof(ServiceEnumConverter<ValueKind>))]
public enum ValueKind
{
    _0 = 0,
    _1 = 1,
    _2 = 2,
    _3 = 3,
    _4 = 4,
    _5 = 5,
    _6 = 6,
}

/// <summary>A service that keeps guilds beside the chain. Those of the game are on the chain.</summary>
public sealed class GuildServiceClient(string? url) : RestClient(url)
{
    private static readonly JsonSerializerOptions CamelCase = new() { PropertyNamingPolicy = JsonNamingPolicy.CamelCase };

    protected override JsonSerializerOptions Json => CamelCase;

    public Task<Reply<AvatarModel[]>> GetAvatarAsync() => Ask<AvatarModel[]>("GET", $"/api/avatar", null, null, success: null);

    public Task<Reply<string>> PutAvatarAsync(AvatarSchema body) => Ask<string>("PUT", $"/api/avatar", body, null, success: null);

    public Task<Reply<GuildModel[]>> GetGuildAsync() => Ask<GuildModel[]>("GET", $"/api/guild", null, null, success: null);
}
