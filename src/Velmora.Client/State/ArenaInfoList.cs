namespace Velmora.State;

using Libzarn.Crypto;
using Velmora.Model.State;

/// <summary>The heroes of the older weekly arena by their ranks.</summary>
public sealed class ArenaInfoList
{
    private readonly Dictionary<Address, ArenaInfo> _map = [];

    public bool Locked { get; private set; }

    /// <summary>The best first; of equal scores the one with less power.</summary>
    public IReadOnlyList<ArenaInfo> OrderedArenaInfos { get; private set; } = [];

    public void Update(WeeklyArenaState weeklyArenaState, bool @lock)
    {
        Update(weeklyArenaState.Map.Values.Select(info => info.State));
        Locked = @lock;
    }

    /// <summary>Adds heroes, or replaces what was known of them.</summary>
    public void Update(IEnumerable<ArenaInfo> arenaInfos)
    {
        foreach (var info in arenaInfos)
        {
            _map[info.AvatarAddress] = info;
        }

        OrderedArenaInfos = [.. _map.Values.OrderByDescending(info => info.Score).ThenBy(info => info.CombatPoint)];
    }

    /// <summary>The hero and those around him; nobody when he is not in the arena.</summary>
    public IReadOnlyList<(int Rank, ArenaInfo ArenaInfo)> GetArenaInfos(Address avatarAddress, int upperRange = 10, int lowerRange = 10)
    {
        var rank = OrderedArenaInfos.TakeWhile(info => info.AvatarAddress != avatarAddress).Count() + 1;
        if (rank > OrderedArenaInfos.Count)
        {
            return [];
        }

        var first = Math.Max(1, rank - upperRange);
        return GetArenaInfos(first, Math.Min(rank + lowerRange, OrderedArenaInfos.Count) - first + 1);
    }

    /// <summary>As many heroes as asked for, from a rank on; without a count all of them.</summary>
    public IReadOnlyList<(int Rank, ArenaInfo ArenaInfo)> GetArenaInfos(int firstRank = 1, int? count = null)
    {
        var all = OrderedArenaInfos.Count;
        if (all > 0 && (firstRank < 1 || firstRank > all))
        {
            throw new ArgumentOutOfRangeException(null, $"{nameof(firstRank)}({firstRank}) out of range({all})");
        }

        return [.. OrderedArenaInfos.Skip(firstRank - 1).Take(count ?? all).Select((info, i) => (firstRank + i, info))];
    }
}
