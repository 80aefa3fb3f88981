/*
 * Reads consumable items with their stats and turns them into serialized state and back. Set fills
 * a row from a table line, while the dictionary constructor restores one from what Serialize
 * wrote.
 */
namespace Velmora.TableData;

using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.Model.State;
using static Velmora.TableData.TableExtensions;

public class ConsumableItemSheet() : Sheet<int, ConsumableItemSheet.Row>(nameof(ConsumableItemSheet))
{
    /// <summary>A line has room for two stats; a further line of the same food brings one more.</summary>
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row => row.Stats.AddRange(value.Stats.Take(1)));

    public class Row : ItemSheet.Row, IState
    {
        public Row()
        {
        }

        public Row(Dictionary serialized) : base(serialized) =>
            Stats = serialized["stats"].ToList(stat => new DecimalStat((Dictionary)stat));

        public override ItemType ItemType => ItemType.Consumable;

        public List<DecimalStat> Stats { get; } = [];

        public static new Row Deserialize(Dictionary serialized) => new(serialized);

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            // Stats come in pairs of type and amount, at cells 4 and 5 and then 6 and 7. The first
            // pair with an empty half ends the loop, so a second pair counts only behind a full
            // first one.
            for (var i = 4; i < 8 && fields[i].Length > 0 && fields[i + 1].Length > 0; i += 2)
            {
                Stats.Add(new DecimalStat(Enum.Parse<StatType>(fields[i]), ParseDecimal(fields[i + 1])));
            }
        }

        /// <summary>
        /// The key must match the one that the dictionary constructor reads.
        /// </summary>
        public override IValue Serialize() =>
            ((Dictionary)base.Serialize()).Add("stats", new List(Stats.Select(stat => stat.SerializeWithoutAdditional())));
    }
}
