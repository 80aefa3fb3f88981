namespace Velmora.ApiClient.Arena;

using GeneratedApiNamespace.ArenaServiceClient;

/// <summary>Carries the key of a text for the player.</summary>
public sealed class ArenaServiceException(string key) : Exception(key);

/// <summary>Asks the arena's service for the hero of a player, and says what went wrong in the player's words.</summary>
public sealed class ArenaServiceManager(string? url)
{
    public ArenaServiceClient Client { get; } = new(url);

    /// <summary>Leave to fight; nothing when the service does not answer.</summary>
    public async Task<BattleTokenResponse?> GetBattleTokenAsync(string opponent, string token)
    {
        var reply = await Client.PostBattleTokenAsync(opponent, token);
        if (reply.IsSuccess)
        {
            return reply.Value;
        }

        QmDebug.LogError("[ArenaServiceManager] " + reply.Status switch
        {
            423 => $"{reply.Text} | OpponentAvatarAddress: {opponent}",
            401 => $"Authentication failed | OpponentAvatarAddress: {opponent}",
            _ => $"Failed to retrieve season battle token | OpponentAvatarAddress: {opponent} | error: {reply.Error}",
        });
        return reply.Status == 423 ? throw new ArenaServiceException("ERROR_ARENA_BATTLE_TOKEN_LOCKED_" + reply.Text) : null;
    }
}
