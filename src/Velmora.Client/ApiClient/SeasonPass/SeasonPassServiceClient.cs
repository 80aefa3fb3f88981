namespace Velmora.ApiClient.SeasonPass;

using System.Text.Json;

/// <summary>The service that counts what players do in a season.</summary>
public sealed class SeasonPassServiceClient(string? url) : RestClient(url)
{
    private static readonly JsonSerializerOptions SnakeCase = new() { PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower };

    protected override JsonSerializerOptions Json => SnakeCase;

    public Task<Reply<string>> GetPingAsync() => Get<string>($"/ping");

    public Task<Reply<SeasonPassSchema>> GetSeasonpassCurrentAsync(string zarnId, PassType passType) =>
        Get<SeasonPassSchema>($"/api/season-pass/current?zarn_id={zarnId}&pass_type={passType}");

    public Task<Reply<LevelInfoSchema[]>> GetSeasonpassLevelAsync(PassType passType) =>
        Get<LevelInfoSchema[]>($"/api/season-pass/level?pass_type={passType}");

    public Task<Reply<ExpInfoSchema[]>> GetSeasonpassExpAsync(PassType passType, int seasonIndex) =>
        Get<ExpInfoSchema[]>($"/api/season-pass/exp?pass_type={passType}&season_index={seasonIndex}");

    public Task<Reply<UserSeasonPassSchema>> GetUserStatusAsync(
        string zarnId, string agentAddr, string avatarAddr, PassType passType, int seasonIndex) => Get<UserSeasonPassSchema>(
            $"/api/user/status?zarn_id={zarnId}&agent_addr={agentAddr}&avatar_addr={avatarAddr}&pass_type={passType}&season_index={seasonIndex}");

    public Task<Reply<UserSeasonPassSchema[]>> GetUserStatusAllAsync(string zarnId, string agentAddr, string avatarAddr) =>
        Get<UserSeasonPassSchema[]>($"/api/user/status/all?zarn_id={zarnId}&agent_addr={agentAddr}&avatar_addr={avatarAddr}");

    public Task<Reply<ClaimResultSchema>> PostUserClaimAsync(ClaimRequestSchema body) => Post<ClaimResultSchema>($"/api/user/claim", body);

    public Task<Reply<ClaimResultSchema>> PostUserClaimprevAsync(ClaimRequestSchema body) =>
        Post<ClaimResultSchema>($"/api/user/claim-prev", body);

    public Task<Reply<UserSeasonPassSchema>> PostTmpRegisterAsync(RegisterRequestSchema body) =>
        Post<UserSeasonPassSchema>($"/api/tmp/register", body);

    public Task<Reply<UserSeasonPassSchema>> PostTmpAddexpAsync(ExpRequestSchema body) =>
        Post<UserSeasonPassSchema>($"/api/tmp/add-exp", body);

    public Task<Reply<UserSeasonPassSchema>> PostTmpResetAsync(RegisterRequestSchema body) =>
        Post<UserSeasonPassSchema>($"/api/tmp/reset", body);

    public Task<Reply<SeasonPassSchema>> PostTmpChangepasstimeAsync(SeasonChangeRequestSchema body) =>
        Post<SeasonPassSchema>($"/api/tmp/change-pass-time", body);

    public Task<Reply<string>> GetBlockstatusAsync() => Get<string>($"/api/block-status");

    public Task<Reply<string>> GetInvalidclaimAsync() => Get<string>($"/api/invalid-claim");

    public Task<Reply<string>> GetBalanceAsync(string zarn) => Get<string>($"/api/balance/{zarn}");

    private Task<Reply<T>> Get<T>(FormattableString path) => Ask<T>("GET", path, body: null, token: null, success: null);

    private Task<Reply<T>> Post<T>(FormattableString path, object body) => Ask<T>("POST", path, body, token: null, success: null);
}
