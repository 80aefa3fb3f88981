namespace LibZq.Abstractions;

using Libzarn.Crypto;
using Tagvex.Types;

// What the moves of a fight ask for, for those who watch them without knowing their classes.

public interface IHackAndSlashV10
{
    IEnumerable<Guid> Costumes { get; }

    IEnumerable<Guid> Equipments { get; }

    IEnumerable<Guid> Foods { get; }

    IEnumerable<IValue> RuneSlotInfos { get; }

    int WorldId { get; }

    int StageId { get; }

    int TotalPlayCount { get; }

    int ApStoneCount { get; }

    int? StageBuffId { get; }

    Address AvatarAddress { get; }
}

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
