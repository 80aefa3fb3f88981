namespace Velmora.Lookup;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.Model.State;
using Velmora.State;

/// <summary>The older arena, which some networks still have, keeps a record for each week.</summary>
public static class ArenaHelperOld
{
    private static IAgent Agent => Game.Instance.Agent;

    public static bool TryGetThisWeekAddress(out Address address) => TryGetThisWeekAddress(Agent.BlockIndex, out address);

    public static bool TryGetThisWeekAddress(long blockIndex, out Address address)
    {
        var week = WeekOf(blockIndex);
        address = week < 0 ? default : WeeklyArenaState.DeriveAddress(week);
        return week >= 0;
    }

    public static Address GetPrevWeekAddress() => GetPrevWeekAddress(Agent.BlockIndex);

    public static Address GetPrevWeekAddress(long thisWeekBlockIndex) =>
        WeeklyArenaState.DeriveAddress(Math.Max(WeekOf(thisWeekBlockIndex), 0) - 1);

    public static Address GetNextWeekAddress() => GetNextWeekAddress(Agent.BlockIndex);

    public static Address GetNextWeekAddress(long blockIndex) => WeeklyArenaState.DeriveAddress(WeekOf(blockIndex) + 1);

    public static Task<WeeklyArenaState?> GetThisWeekStateAsync() => GetThisWeekStateAsync(Agent.BlockIndex);

    /// <summary>Null when the block is not the newest one, and before the first fight of the week.</summary>
    public static async Task<WeeklyArenaState?> GetThisWeekStateAsync(long blockIndex)
    {
        if (blockIndex != Agent.BlockIndex)
        {
            QmDebug.LogErrorFormat(
                "[{0}.{1}] `{2}`({3}) not equals with `Game.Game.instance.Agent.BlockIndex`({4})",
                nameof(ArenaHelperOld), nameof(GetThisWeekStateAsync), nameof(blockIndex), blockIndex, Agent.BlockIndex);
            return null;
        }

        return TryGetThisWeekAddress(blockIndex, out var address)
            && await Agent.GetStateAsync(ReservedAddresses.LegacyAccount, address) is Dictionary record
                ? new(record)
                : null;
    }

    private static int WeekOf(long blockIndex) => States.Instance.GameConfigState is { WeeklyArenaInterval: > 0 and var interval }
        ? unchecked((int)blockIndex) / interval
        : 0;
}
