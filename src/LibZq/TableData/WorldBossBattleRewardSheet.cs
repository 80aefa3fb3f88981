/*
 * Gives out its loaded rows, in the shared drawn-reward form, as IWorldBossRewardRow through
 * OrderedRows, with no parsing of its own.
 */
namespace Velmora.TableData;

/// <summary>The reward of one raid.</summary>
public class WorldBossBattleRewardSheet() : Sheet<int, WorldBossBattleRewardSheet.Row>(
    nameof(WorldBossBattleRewardSheet)), IWorldBossRewardSheet
{
    public IReadOnlyList<IWorldBossRewardRow> OrderedRows => OrderedList!;

    public class Row : WorldBossDrawnRewardRow;
}
