namespace Velmora.Tools.Balance;

/// <summary>A hero and a stage, how often he plays it, and once that is known, how it went.</summary>
public sealed record PlayData(int WorldId, int StageId, int AvatarLevel)
{
    public (int Id, int Level)[] Equipments { get; init; } = [];

    public (int Id, int Count)[] Foods { get; init; } = [];

    public int[] CostumeIds { get; init; } = [];

    public (int SlotIndex, int Id, int Level)[] Runes { get; init; } = [];

    /// <summary>0 for none.</summary>
    public int CrystalRandomBuffId { get; init; }

    public int PlayCount { get; init; }

    public PlayResult? Result { get; init; }

    public PlayData WithResult(PlayResult result) => this with { Result = result };
}

/// <summary>All plays together. The rewards stand in the order in which they first came.</summary>
public sealed class PlayResult(
    IReadOnlyDictionary<int, int>? clearedWaves = null, IReadOnlyDictionary<int, int>? totalRewards = null, int totalExp = 0)
{
    /// <summary>In how many plays each wave was cleared.</summary>
    public IReadOnlyDictionary<int, int> ClearedWaves { get; } = clearedWaves ?? new Dictionary<int, int>();

    public IReadOnlyDictionary<int, int> TotalRewards { get; } = totalRewards ?? new Dictionary<int, int>();

    public int TotalExp { get; } = totalExp;
}
