namespace Velmora.Game.Battle;

using Libzarn.Crypto;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.BattleStatus.Arena;
using Velmora.UI;

/// <summary>A fight in the arena, as it is to be shown.</summary>
public sealed record ArenaFight(ArenaLog Log, ArenaPlayerDigest Player, ArenaPlayerDigest Enemy, Address PlayerAvatar, Address EnemyAvatar)
{
    /// <summary>A duel that is only shown: the arena does not know it, and nothing follows.</summary>
    public bool IsTrial { get; init; }
}

/// <summary>A fight against the world boss, as it is to be shown, and what it was worth.</summary>
public sealed record RaidFight(int BossId, BattleLog Log, ArenaPlayerDigest Player, long DamageDealt)
{
    public bool IsNewRecord { get; init; }

    /// <summary>A raid that changes nothing.</summary>
    public bool IsPractice { get; init; }

    public IReadOnlyList<MailReward> BattleRewards { get; init; } = [];

    /// <summary>Rewards for a boss who fell and rose a level higher.</summary>
    public IReadOnlyList<MailReward> KillRewards { get; init; } = [];
}
