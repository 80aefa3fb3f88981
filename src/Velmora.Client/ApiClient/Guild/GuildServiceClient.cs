namespace Velmora.ApiClient.Guild;

using System.Text.Json;
using Libzarn.Crypto;

public sealed record AvatarModel(Address AvatarAddress, Address AgentAddress, string? CreatedAt, string? GuildId);

public sealed record AvatarSchema(Address AvatarAddress, Address AgentAddress, string? GuildName);

public sealed record GuildModel(string? Id, string? Name, string? CreatedAt, IReadOnlyList<AvatarModel>? AvatarModels);

/// <summary>A service that keeps guilds beside the chain. Those of the game are on the chain.</summary>
public sealed class GuildServiceClient(string? url) : RestClient(url)
{
    private static readonly JsonSerializerOptions CamelCase = new() { PropertyNamingPolicy = JsonNamingPolicy.CamelCase };

    protected override JsonSerializerOptions Json => CamelCase;

    public Task<Reply<AvatarModel[]>> GetAvatarAsync() => Get<AvatarModel[]>($"/api/avatar");

    public Task<Reply<string>> PutAvatarAsync(AvatarSchema body) => Ask<string>("PUT", $"/api/avatar", body, null, 200);

    public Task<Reply<GuildModel[]>> GetGuildAsync() => Get<GuildModel[]>($"/api/guild");
}
