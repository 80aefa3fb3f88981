namespace Velmora.Lookup;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Game;
using Velmora.Model.State;
using Velmora.State;

/// <summary>The arena of old kept a record for each week.</summary>
public static class ArenaHelperOld
{
    private static long Now => Game.instance.Agent.BlockIndex;

    public static bool TryGetThisWeekAddress(out Address address) => TryGetThisWeekAddress(Now, out address);

    public static bool TryGetThisWeekAddress(long blockIndex, out Address address)
    {
        var week = WeekOf(blockIndex);
        address = week < 0 ? default : WeeklyArenaState.DeriveAddress(week);
        return week >= 0;
    }

    public static Address GetPrevWeekAddress() => GetPrevWeekAddress(Now);

    public static Address GetPrevWeekAddress(long thisWeekBlockIndex) => WeeklyArenaState.DeriveAddress(Math.Max(WeekOf(thisWeekBlockIndex), 0) - 1);

    public static Address GetNextWeekAddress(long blockIndex) => WeeklyArenaState.DeriveAddress(WeekOf(blockIndex) + 1);

    /// <summary>Only of the week that the chain is in.</summary>
    public static async Task<WeeklyArenaState?> GetThisWeekStateAsync(long blockIndex)
    {
        if (blockIndex != Now)
        {
            QmDebug.LogError($"[{nameof(ArenaHelperOld)}.{nameof(GetThisWeekStateAsync)}] `{nameof(blockIndex)}`({blockIndex}) not equals with `Game.Game.instance.Agent.BlockIndex`({Now})");
            return null;
        }

        return TryGetThisWeekAddress(blockIndex, out var address)
            && await Game.instance.Agent.GetStateAsync(ReservedAddresses.LegacyAccount, address) is Dictionary state ? new(state) : null;
    }

    private static int WeekOf(long blockIndex) => States.Instance.GameConfigState is { WeeklyArenaInterval: > 0 and var interval } ? unchecked((int)blockIndex) / interval : 0;
}
