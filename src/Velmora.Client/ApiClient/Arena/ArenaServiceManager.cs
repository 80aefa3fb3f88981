namespace Velmora.ApiClient.Arena;

using System.Text.Json;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.State;

/// <summary>Carries the key of a text for the player.</summary>
public sealed class ArenaServiceException(string key) : Exception(key);

/// <summary>Asks the arena's service for a hero of the player, and says what went wrong in the player's words.</summary>
public sealed class ArenaServiceManager(string? url)
{
    private static readonly TimeSpan TokenLife = TimeSpan.FromMinutes(60);

    public ArenaServiceClient Client { get; } = new(url);

    public bool IsInitialized => Client.IsInitialized;

    /// <summary>A token for the hero; only its payload is signed, not its header.</summary>
    public static string CreateJwt(PrivateKey privateKey, string avatarAddress)
    {
        var now = Clock.UtcNow;
        var payload = JsonSerializer.SerializeToUtf8Bytes(new
        {
            iss = "user",
            avt_adr = avatarAddress.StartsWith("0x", StringComparison.Ordinal) ? avatarAddress[2..] : avatarAddress,
            sub = privateKey.PublicKey.ToHex(true),
            role = "User",
            iat = now.ToUnixTimeSeconds(),
            exp = (now + TokenLife).ToUnixTimeSeconds(),
        });
        return $"Bearer {Convert.ToBase64String("""{"alg":"ES256K","typ":"JWT"}"""u8)}.{Convert.ToBase64String(payload)}.{Convert.ToBase64String(privateKey.Sign(payload))}";
    }

    /// <summary>A token for one of the player's heroes.</summary>
    public static string TokenOf(string avatarAddress) => CreateJwt(Game.Instance.Agent.PrivateKey, avatarAddress);

    /// <summary>A token for the chosen hero.</summary>
    public static string CreateCurrentJwt() => TokenOf(States.Instance.CurrentAvatarState!.Address.ToHex());

    public async Task<ArenaInfoResponse?> GetArenaInfoAsync(string avatarAddress) => ValueOf(
        await Client.GetInfoAsync(TokenOf(avatarAddress)), "get arena info", $"AvatarAddress: {avatarAddress}");

    /// <summary>The opponents; none when the service does not answer.</summary>
    public async Task<IReadOnlyList<ArenaParticipantModel>> GetAvailableopponentsAsync(string avatarAddress) =>
    [
        .. (ValueOf(
            await Client.GetAvailableopponentsAsync(TokenOf(avatarAddress)), "get available opponents", $"AvatarAddress: {avatarAddress}")
            ?? [])
            .Select(opponent => new ArenaParticipantModel
            {
                AvatarAddr = new(opponent.AvatarAddress),
                NameWithHash = opponent.NameWithHash,
                PortraitId = opponent.PortraitId,
                Cp = opponent.Cp,
                Level = opponent.Level,
                Score = opponent.Score,
            }),
    ];

    /// <summary>The number of the purchase; -1 when the service does not take it.</summary>
    public async Task<int> PostTicketsRefreshPurchaseAsync(string txId, FungibleAssetValue amount, string avatarAddress)
    {
        var reply = await Announcement.SayAsync(
            () => Client.PostTicketsRefreshPurchaseAsync(new(1, amount.ToDecimal(), txId), TokenOf(avatarAddress)));
        if (reply.IsSuccess)
        {
            return reply.Value;
        }

        var what = $"TxId: {txId} | AvatarAddress: {avatarAddress}";
        Log("post available opponents", reply, what);
        return reply.Status switch
        {
            423 => throw Failure("UI_ARENA_SERVICE_LOCKED", "posting available opponents", what),
            401 or 503 => throw Failure(
                $"UI_ARENA_SERVICE_REFRESH_TICKET_PURCHASE_FAILED_{reply.Status}", "posting available opponents", what),
            _ => -1,
        };
    }

    /// <summary>The number of the purchase.</summary>
    public async Task<int> PostTicketsBattlePurchaseAsync(string txId, int ticketCount, FungibleAssetValue amount, string avatarAddress)
    {
        var reply = await Announcement.SayAsync(
            () => Client.PostTicketsBattlePurchaseAsync(new(ticketCount, amount.ToDecimal(), txId), TokenOf(avatarAddress)));
        if (reply.IsSuccess)
        {
            return reply.Value;
        }

        var what = $"TxId: {txId} | AvatarAddress: {avatarAddress}";
        Log("post battle ticket purchase", reply, what);
        throw Failure(
            reply.Status switch
            {
                423 => "UI_ARENA_SERVICE_LOCKED",
                400 or 401 or 503 => $"UI_ARENA_SERVICE_BATTLE_TICKET_PURCHASE_FAILED_{reply.Status}",
                _ => "UI_ARENA_SERVICE_BATTLE_TICKET_PURCHASE_FAILED",
            },
            "posting battle ticket purchase", what);
    }

    public async Task<SeasonAndRoundResponse?> GetSeasonByBlockAsync(long blockIndex) =>
        ValueOf(await Client.GetSeasonsByblockAsync(blockIndex), "get season by block", $"BlockIndex: {blockIndex}");

    public async Task<string?> PostUsersAsync(string avatarAddress, string nameWithHash, int portraitId, long cp, int level) => ValueOf(
        await Client.PostUsersAsync(new(nameWithHash, portraitId, cp, level), TokenOf(avatarAddress)), "post users",
        $"AvatarAddress: {avatarAddress}");

    /// <summary>Leave to fight; nothing when the service does not answer.</summary>
    public async Task<BattleTokenResponse?> GetBattleTokenAsync(string opponentAvatarAddress, string avatarAddress)
    {
        var reply = await Client.PostBattleTokenAsync(opponentAvatarAddress, TokenOf(avatarAddress));
        var what = $"OpponentAvatarAddress: {opponentAvatarAddress}";
        if (!reply.IsSuccess)
        {
            QmDebug.LogError("[ArenaServiceManager] " + reply.Status switch
            {
                401 => $"Authentication failed | {what}",
                423 => $"{reply.Text} | {what}",
                _ => $"Failed to retrieve season battle token | {what} | error: {reply.Error}",
            });
        }

        return reply.Status == 423
            ? throw Failure("ERROR_ARENA_BATTLE_TOKEN_LOCKED_" + reply.Text, "getting battle token", what)
            : reply.Value;
    }

    /// <summary>Tells which transaction carries the battle, before the chain hears of it.</summary>
    public async Task<string?> PostSeasonsBattleRequestAsync(string txId, int battleLogId, string avatarAddress) => ValueOf(
        await Announcement.SayAsync(() => Client.PostBattleRequestAsync(battleLogId, new(txId), TokenOf(avatarAddress))),
        "post seasons battle request", $"TxId: {txId} | LogId: {battleLogId}");

    public async Task<BattleResponse?> GetBattleAsync(int battleLogId, string avatarAddress) =>
        ValueOf(await Client.GetBattleAsync(battleLogId, TokenOf(avatarAddress)), "get seasons battle", $"BattleLogId: {battleLogId}");

    private static ArenaServiceException Failure(string key, string deed, string what)
    {
        QmDebug.LogError($"[ArenaServiceManager] Exception while {deed} | {what} | Error: {key}");
        return new(key);
    }

    private static T? ValueOf<T>(Reply<T> reply, string wish, string what)
    {
        if (!reply.IsSuccess)
        {
            Log(wish, reply, what);
        }

        return reply.Value;
    }

    private static void Log<T>(string wish, Reply<T> reply, string what) => QmDebug.LogError("[ArenaServiceManager] " + reply.Status switch
    {
        401 => $"Unauthorized access | {what}",
        404 => $"Not found | {what}",
        423 => $"Locked | {what} | Error: {reply.Text}",
        _ => $"Failed to {wish} | {what} | Error: {reply.Error}",
    });
}
