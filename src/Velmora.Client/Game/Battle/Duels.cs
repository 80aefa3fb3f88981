namespace Velmora.Game.Battle;

using Libzarn.Crypto;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.InfiniteTower;
using Velmora.UI;

/// <summary>A fight on a stage of a land or an event, or on a floor of a tower, as it is to be shown.</summary>
public sealed record StageFight(BattleLog Log, StageType Type = StageType.HackAndSlash)
{
    /// <summary>A fight that counts for nothing and is followed by no other.</summary>
    public bool IsTrial { get; init; }

    /// <summary>How much the hero has eaten for a fight of a land or an event dungeon.</summary>
    public int FoodCount { get; init; }

    /// <summary>What all fights of one action have brought together; null when this is the only one.</summary>
    public BattleResultPopup.Model? Several { get; init; }

    /// <summary>The effects that the floor of the tower has drawn.</summary>
    public IReadOnlyList<InfiniteTowerCondition> Conditions { get; init; } = [];

    /// <summary>The floors of the adventure boss that are passed on the way.</summary>
    public AdventureBossClimb? Climb { get; init; }
}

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
