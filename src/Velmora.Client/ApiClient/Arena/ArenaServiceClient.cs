namespace Velmora.ApiClient.Arena;

using System.Text.Json;
using Velmora.ApiClient;

/// <summary>The service that keeps the arena's seasons, scores and tickets. A token speaks for one hero.</summary>
public sealed class ArenaServiceClient(string? url) : RestClient(url)
{
    private static readonly JsonSerializerOptions CamelCase = new() { PropertyNamingPolicy = JsonNamingPolicy.CamelCase };

    protected override JsonSerializerOptions Json => CamelCase;

    public Task<Reply<ArenaInfoResponse>> GetInfoAsync(string token) => Get<ArenaInfoResponse>($"/info", token);

    public Task<Reply<AvailableOpponentResponse[]>> GetAvailableopponentsAsync(string token) =>
        Get<AvailableOpponentResponse[]>($"/available-opponents", token);

    public Task<Reply<AvailableOpponentResponse[]>> PostAvailableopponentsRefreshAsync(string token) =>
        Post<AvailableOpponentResponse[]>($"/available-opponents/refresh", token: token);

    public Task<Reply<BattleTokenResponse>> PostBattleTokenAsync(string opponentAvatarAddress, string token) =>
        Post<BattleTokenResponse>($"/battle/token?opponentAvatarAddress={opponentAvatarAddress}", token: token, success: 201);

    public Task<Reply<string>> PostBattleRequestAsync(int battleId, BattleRequest body, string token) =>
        Post<string>($"/battle/{battleId}/request", body, token);

    public Task<Reply<BattleResponse>> GetBattleAsync(int battleId, string token) => Get<BattleResponse>($"/battle/{battleId}", token);

    public Task<Reply<ClanLeaderboardResponse>> GetClansLeaderboardAsync(string token) =>
        Get<ClanLeaderboardResponse>($"/clans/leaderboard", token);

    public Task<Reply<int>> GetLeaderboardCountAsync(int seasonId, int roundId) =>
        Get<int>($"/leaderboard/count?seasonId={seasonId}&roundId={roundId}");

    public Task<Reply<SeasonAndRoundResponse>> GetSeasonsByblockAsync(long blockIndex) =>
        Get<SeasonAndRoundResponse>($"/seasons/by-block/{blockIndex}");

    public Task<Reply<SeasonsResponse>> GetSeasonsClassifybychampionshipAsync(long blockIndex) =>
        Get<SeasonsResponse>($"/seasons/classify-by-championship/{blockIndex}");

    public Task<Reply<TicketStatusResponse>> GetTicketsBattleAsync(string token) => Get<TicketStatusResponse>($"/tickets/battle", token);

    public Task<Reply<TicketStatusResponse>> GetTicketsRefreshAsync(string token) => Get<TicketStatusResponse>($"/tickets/refresh", token);

    /// <summary>The answer is the number of the purchase.</summary>
    public Task<Reply<int>> PostTicketsBattlePurchaseAsync(PurchaseTicketRequest body, string token) =>
        Post<int>($"/tickets/battle/purchase", body, token, 201);

    /// <inheritdoc cref="PostTicketsBattlePurchaseAsync"/>
    public Task<Reply<int>> PostTicketsRefreshPurchaseAsync(PurchaseTicketRequest body, string token) =>
        Post<int>($"/tickets/refresh/purchase", body, token, 201);

    public Task<Reply<TicketPurchaseLogResponse>> GetTicketsBattlePurchaselogsAsync(int logId, string token) =>
        Get<TicketPurchaseLogResponse>($"/tickets/battle/purchase-logs/{logId}", token);

    public Task<Reply<TicketPurchaseLogResponse>> GetTicketsRefreshPurchaselogsAsync(int logId, string token) =>
        Get<TicketPurchaseLogResponse>($"/tickets/refresh/purchase-logs/{logId}", token);

    public Task<Reply<string>> PostUsersAsync(UserRegisterRequest body, string token) => Post<string>($"/users", body, token, 201);

    public Task<Reply<UserResponse>> GetUsersAsync(string avatarAddress, string token) =>
        Get<UserResponse>($"/users/{avatarAddress}", token);

    public Task<Reply<ClassifyByBlockMedalsResponse>> GetUsersClassifybychampionshipMedalsAsync(long blockIndex, string token) =>
        Get<ClassifyByBlockMedalsResponse>($"/users/classify-by-championship/medals/{blockIndex}", token);
}
