namespace Velmora.Lookup;

using Velmora.Battle;
using Velmora.Model.Item;

/// <summary>When a player is told to wear a piece in place of another.</summary>
public static class BetterGear
{
    /// <summary>
    /// Power alone is no advice: it counts some stats for little and any skill for much. So what the kind is worn for must not suffer.
    /// </summary>
    public static bool IsBetterThan(this Equipment piece, Equipment worn) =>
        piece.StatsMap.GetStat(worn.UniqueStatType) >= worn.StatsMap.GetStat(worn.UniqueStatType)
        && CPHelper.GetCP(piece) > CPHelper.GetCP(worn);
}
