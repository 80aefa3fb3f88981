namespace Velmora.Lookup;

using Libzarn.Crypto;
using Velmora.Model.State;
using Velmora.State;

/// <summary>The older arena, which some networks still have, keeps a record for each week.</summary>
public static class ArenaHelperOld
{
    public static bool TryGetThisWeekAddress(long blockIndex, out Address address)
    {
        var week = States.Instance.GameConfigState is { WeeklyArenaInterval: > 0 and var interval }
            ? unchecked((int)blockIndex) / interval
            : 0;
        address = week < 0 ? default : WeeklyArenaState.DeriveAddress(week);
        return week >= 0;
    }
}
