/*
 * Reads one arena reward per row: the item, its ratio, the smallest and largest count, and the
 * level required.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

public class WeeklyArenaRewardSheet() : Sheet<int, WeeklyArenaRewardSheet.Row>(nameof(WeeklyArenaRewardSheet))
{
    public class RewardData(int itemId, decimal ratio, int min, int max, int requiredLevel) : StageSheet.RewardData(itemId, ratio, min, max)
    {
        public int RequiredLevel { get; } = requiredLevel;
    }

    public class Row : IdRow
    {
        /// <summary>
        /// Null until Set has run.
        /// </summary>
        public RewardData Reward { get; private set; } = null!;

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            // All five cells are parsed strictly, so one unreadable cell refuses the line.
            Reward = new RewardData(
                ParseInt(fields[1]), ParseDecimal(fields[2]), ParseInt(fields[3]), ParseInt(fields[4]), ParseInt(fields[5]));
        }
    }
}
