/*
 * Declares, as read-only properties, what the various fight actions carry, so that a reader can
 * depend on these interfaces alone. None of them derives from another, so a reader has to test for
 * each one it wants to handle. The acting character is AvatarAddress throughout, except in
 * IBattleArenaV1, which names two sides. Only the two arena interfaces bring a default: an action
 * that does not implement RuneSlotInfos there yields null, not an empty sequence.
 */
namespace LibZq.Abstractions;

using Libzarn.Crypto;
using Tagvex.Types;

// What the moves of a fight ask for, for those who watch them without knowing their classes.

public interface IHackAndSlashV10
{
    IEnumerable<Guid> Costumes { get; }

    IEnumerable<Guid> Equipments { get; }

    IEnumerable<Guid> Foods { get; }

    /// <summary>
    /// The entries are still encoded values, not typed rune slots, so whoever reads them has to
    /// decode them.
    /// </summary>
    IEnumerable<IValue> RuneSlotInfos { get; }

    int WorldId { get; }

    int StageId { get; }

    int TotalPlayCount { get; }

    int ApStoneCount { get; }

    /// <summary>
    /// May be null, unlike the other ids here, so test it before use.
    /// </summary>
    int? StageBuffId { get; }

    Address AvatarAddress { get; }
}

/// <summary>
/// Unlike IHackAndSlashV10 it has no Foods and no TotalPlayCount, but it does state ActionPoint.
/// </summary>
public interface IHackAndSlashSweepV3
{
    IEnumerable<Guid> Costumes { get; }

    IEnumerable<Guid> Equipments { get; }

    IEnumerable<IValue> RuneSlotInfos { get; }

    Address AvatarAddress { get; }

    int ApStoneCount { get; }

    int ActionPoint { get; }

    int WorldId { get; }

    int StageId { get; }
}

public interface IHackAndSlashRandomBuffV1
{
    Address AvatarAddress { get; }

    bool AdvancedGacha { get; }
}

public interface IEventDungeonBattleV2
{
    Address AvatarAddress { get; }

    int EventScheduleId { get; }

    int EventDungeonId { get; }

    int EventDungeonStageId { get; }

    IEnumerable<Guid> Equipments { get; }

    IEnumerable<Guid> Costumes { get; }

    IEnumerable<Guid> Foods { get; }

    bool BuyTicketIfNeeded { get; }

    IEnumerable<IValue> RuneSlotInfos { get; }
}

/// <summary>
/// Matches IEventDungeonBattleV2 but for PlayCount in place of BuyTicketIfNeeded; a test for one
/// does not find the other.
/// </summary>
public interface IEventDungeonBattleSweep
{
    Address AvatarAddress { get; }

    int EventScheduleId { get; }

    int EventDungeonId { get; }

    int EventDungeonStageId { get; }

    IEnumerable<Guid> Equipments { get; }

    IEnumerable<Guid> Costumes { get; }

    IEnumerable<Guid> Foods { get; }

    IEnumerable<IValue> RuneSlotInfos { get; }

    int PlayCount { get; }
}

public interface IJoinArenaV1
{
    Address AvatarAddress { get; }

    int ChampionshipId { get; }

    int Round { get; }

    IEnumerable<Guid> Costumes { get; }

    IEnumerable<Guid> Equipments { get; }

    /// <summary>Absent in versions that knew no runes.</summary>
    IEnumerable<IValue>? RuneSlotInfos => null;
}

public interface IBattleArenaV1
{
    Address MyAvatarAddress { get; }

    Address EnemyAvatarAddress { get; }

    int ChampionshipId { get; }

    int Round { get; }

    int Ticket { get; }

    IEnumerable<Guid> Costumes { get; }

    IEnumerable<Guid> Equipments { get; }

    /// <summary>Absent in versions that knew no runes.</summary>
    IEnumerable<IValue>? RuneSlotInfos => null;
}

public interface IInfiniteTowerBattleV1
{
    Address AvatarAddress { get; }

    int InfiniteTowerId { get; }

    int FloorId { get; }

    IEnumerable<Guid> Equipments { get; }

    IEnumerable<Guid> Costumes { get; }

    IEnumerable<Guid> Foods { get; }

    IEnumerable<IValue> RuneSlotInfos { get; }

    bool BuyTicketIfNeeded { get; }
}

public interface IRaidV2
{
    Address AvatarAddress { get; }

    IEnumerable<Guid> EquipmentIds { get; }

    IEnumerable<Guid> CostumeIds { get; }

    IEnumerable<Guid> FoodIds { get; }

    IEnumerable<IValue> RuneSlotInfos { get; }

    bool PayQmz { get; }
}

public interface IClaimRaidRewardV1
{
    Address AvatarAddress { get; }
}

/// <summary>
/// Has the same shape as IClaimRaidRewardV1, so only the interface itself tells the two claims
/// apart.
/// </summary>
public interface IClaimWordBossKillRewardV1
{
    Address AvatarAddress { get; }
}
