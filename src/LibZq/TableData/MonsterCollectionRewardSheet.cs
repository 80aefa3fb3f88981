/*
 * Gathers the rewards of each staking level. Set puts one reward into a new row, and AddRow then
 * joins rows of equal level by appending their rewards, so two lines for level 1 end as one row
 * with two rewards in line order.
 */
namespace Velmora.TableData;

using System.Globalization;
using Tagvex.Types;
using static Velmora.TableData.TableExtensions;

/// <summary>The items for each level of the oldest staking; the lines of one level make one row.</summary>
public class MonsterCollectionRewardSheet() : Sheet<int, MonsterCollectionRewardSheet.Row>(nameof(MonsterCollectionRewardSheet))
{
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row => row.Rewards.AddRange(value.Rewards));

    public record RewardInfo(int ItemId, int Quantity)
    {
        /// <summary>
        /// Serves the table: two strings pick this constructor, two ints the primary one.
        /// </summary>
        public RewardInfo(params string[] fields) : this(ParseInt(fields[0]), ParseInt(fields[1]))
        {
        }

        public RewardInfo(Dictionary serialized) : this(ToInteger(serialized["id"]), ToInteger(serialized["q"]))
        {
        }

        /// <summary>
        /// Numbers are stored as text, and ToInteger casts to Text when reading them back; both
        /// sides must change together.
        /// </summary>
        public IValue Serialize() => Dictionary.Empty
            .Add("id", ItemId.ToString(CultureInfo.InvariantCulture))
            .Add("q", Quantity.ToString(CultureInfo.InvariantCulture));

        private static int ToInteger(IValue value) => int.Parse((Text)value, CultureInfo.InvariantCulture);
    }

    public class Row : SheetRow<int>
    {
        public override int Key => MonsterCollectionLevel;

        public int MonsterCollectionLevel { get; private set; }

        /// <summary>
        /// Set adds without clearing, so a row should be set only once.
        /// </summary>
        public List<RewardInfo> Rewards { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            MonsterCollectionLevel = ParseInt(fields[0]);
            Rewards.Add(new(fields[1], fields[2]));
        }
    }
}
