/*
 * Reads fixed staking rewards, one reward per line. Row.Set turns a line into a row with a single
 * reward, and AddRow joins it to the row already held for that level.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The rewards of each staking level that do not depend on the stake; the lines of one level make one row.</summary>
public class StakeRegularFixedRewardSheet()
    : Sheet<int, StakeRegularFixedRewardSheet.Row>(nameof(StakeRegularFixedRewardSheet)), IStakeRewardSheet
{
    public IReadOnlyList<IStakeRewardRow> OrderedRows => OrderedList!;

    /// <summary>
    /// Joining moves only the rewards over; the required amount of the later line is not looked at.
    /// </summary>
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row => row.Rewards.AddRange(value.Rewards));

    public record RewardInfo(int ItemId, int Count, bool Tradable)
    {
        /// <summary>
        /// The third cell is optional: missing or unreadable, it leaves the reward tradable.
        /// </summary>
        public RewardInfo(params string[] fields)
            : this(ParseInt(fields[0]), ParseInt(fields[1]), fields.Length < 3 || ParseBool(fields[2], true))
        {
        }
    }

    public class Row : SheetRow<int>, IStakeRewardRow
    {
        public override int Key => Level;

        public int Level { get; private set; }

        public long RequiredGold { get; private set; }

        public List<RewardInfo> Rewards { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            Level = ParseInt(fields[0]);
            RequiredGold = ParseInt(fields[1]);
            // A line with fewer than four cells is refused here by From, which names the missing
            // column.
            Rewards.Add(new(fields.From(2, "the item", "the count")));
        }
    }
}
