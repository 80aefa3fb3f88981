/*
 * Lists the staking levels, each with the gold it requires and the id of its reward; rows are
 * keyed by level, not by a separate id.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The levels of the oldest staking.</summary>
public class MonsterCollectionSheet() : Sheet<int, MonsterCollectionSheet.Row>(nameof(MonsterCollectionSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => Level;

        public int Level { get; private set; }

        public int RequiredGold { get; private set; }

        public int RewardId { get; private set; }

        /// <summary>
        /// All three columns must be present, with the level first since it is the key.
        /// </summary>
        public override void Set(IReadOnlyList<string> fields)
        {
            Level = ParseInt(fields[0]);
            RequiredGold = ParseInt(fields[1]);
            RewardId = ParseInt(fields[2]);
        }
    }
}
