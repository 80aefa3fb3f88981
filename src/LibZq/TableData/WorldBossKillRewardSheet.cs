namespace Velmora.TableData;

/// <summary>The reward for each level of the boss that the raiders bring down together.</summary>
public class WorldBossKillRewardSheet() : Sheet<int, WorldBossKillRewardSheet.Row>(nameof(WorldBossKillRewardSheet)), IWorldBossRewardSheet
{
    public IReadOnlyList<IWorldBossRewardRow> OrderedRows => OrderedList!;

    public class Row : WorldBossDrawnRewardRow;
}
