namespace GeneratedApiNamespace.ArenaServiceClient;

using Velmora.ApiClient;

public sealed record SeasonAndRoundResponse(int Id);

public sealed record BattleTokenResponse(string Token, int BattleId);

/// <summary>The service that keeps the arena's seasons, scores and tickets.</summary>
public sealed class ArenaServiceClient(string? url) : RestClient(url)
{
    public Task<Reply<SeasonAndRoundResponse>> GetSeasonsByblockAsync(long blockIndex) => Get<SeasonAndRoundResponse>($"/seasons/by-block/{blockIndex}");

    public Task<Reply<BattleTokenResponse>> PostBattleTokenAsync(string opponentAvatarAddress, string token) =>
        Post<BattleTokenResponse>($"/battle/token?opponentAvatarAddress={opponentAvatarAddress}", token: token, success: 201);
}
