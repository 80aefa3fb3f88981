/*
 * Reads rune, crystal and circle amounts for a boss and rank, and offers the rows as
 * IWorldBossRewardRow through OrderedRows. The base row takes its part of the line first, and the
 * columns read here start at cell 1.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The reward for each rank that a raider reaches in a season.</summary>
public class WorldBossRankRewardSheet() : Sheet<int, WorldBossRankRewardSheet.Row>(nameof(WorldBossRankRewardSheet)), IWorldBossRewardSheet
{
    public IReadOnlyList<IWorldBossRewardRow> OrderedRows => OrderedList!;

    public class Row : IdRow, IWorldBossRewardRow
    {
        public int BossId { get; private set; }

        public int Rank { get; private set; }

        public int Rune { get; private set; }

        public int Crystal { get; private set; }

        public int Circle { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            BossId = ParseInt(fields[1]);
            Rank = ParseInt(fields[2]);
            Rune = ParseInt(fields[3]);
            Crystal = ParseInt(fields[4]);
            // The sixth cell is optional: a line of five cells gives 0 circles.
            Circle = fields.Count > 5 ? ParseInt(fields[5]) : 0;
        }
    }
}
