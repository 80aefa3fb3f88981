/*
 * Turns each table line into a Row that describes one tower floor: entry limits, conditions,
 * ticket costs, rewards and changes to enemy stats. Set fills the properties by fixed column
 * position and has to run first, since the numbered slots are null until then. The Get methods
 * then condense those slots into lists of complete pairs. Of the limits and costs kept here, the
 * ticket costs are checked by ValidateCurrencyForTicketPurchase; the others are plain data for
 * callers.
 */
namespace Velmora.TableData;

using Velmora.Model.Elemental;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using static Velmora.TableData.TableExtensions;

/// <summary>The floors of the tower: who may climb them, what may befall there, what a ticket costs and what a victory gives.</summary>
public partial class InfiniteTowerFloorSheet() : Sheet<int, InfiniteTowerFloorSheet.Row>(nameof(InfiniteTowerFloorSheet))
{
    public partial class Row : IdRow
    {
        /// <summary>
        /// The order is that of the table columns from 47 on: HP is read from 47, CRI from 50, SPD
        /// from 52. Moving or inserting an entry changes which stat a column feeds.
        /// </summary>
        private static readonly StatType[] EnemyStats = [StatType.HP, StatType.ATK, StatType.DEF, StatType.CRI, StatType.HIT, StatType.SPD];

        public int Floor { get; private set; }

        /// <summary>
        /// Null when the cell is empty, which keeps "no value" distinct from a written 0. MaxCp and
        /// the grade and level bounds follow the same rule.
        /// </summary>
        public long? RequiredCp { get; private set; }

        public long? MaxCp { get; private set; }

        public List<ItemSubType> ForbiddenItemSubTypes { get; private set; } = [];

        public int? MinItemGrade { get; private set; }

        public int? MaxItemGrade { get; private set; }

        public int? MinItemLevel { get; private set; }

        public int? MaxItemLevel { get; private set; }

        /// <summary>0 for none.</summary>
        public int GuaranteedConditionId { get; private set; }

        public int MinRandomConditions { get; private set; }

        public int MaxRandomConditions { get; private set; }

        /// <summary>
        /// First of five slots of id and weight. A slot counts only when both cells are filled;
        /// read them through GetRandomConditionsWithWeights, which drops the others.
        /// </summary>
        public int? RandomConditionId1 { get; private set; }

        public int? RandomConditionWeight1 { get; private set; }

        public int? RandomConditionId2 { get; private set; }

        public int? RandomConditionWeight2 { get; private set; }

        public int? RandomConditionId3 { get; private set; }

        public int? RandomConditionWeight3 { get; private set; }

        public int? RandomConditionId4 { get; private set; }

        public int? RandomConditionWeight4 { get; private set; }

        public int? RandomConditionId5 { get; private set; }

        public int? RandomConditionWeight5 { get; private set; }

        /// <summary>
        /// Null means that a ticket for this floor cannot be paid in the currency: the purchase
        /// check throws.
        /// </summary>
        public int? QmzCost { get; private set; }

        /// <summary>
        /// Works only together with MaterialCostCount, and must be a key of MaterialItemSheet when
        /// a ticket is paid in material.
        /// </summary>
        public int? MaterialCostId { get; private set; }

        public int? MaterialCostCount { get; private set; }

        /// <summary>
        /// Percentage changes, at most one for each entry of EnemyStats; empty when the line has no
        /// such columns or they hold 0.
        /// </summary>
        public List<StatModifier> EnemyInitialStatModifiers { get; private set; } = [];

        public List<RuneType> ForbiddenRuneTypes { get; private set; } = [];

        public List<ElementalType> RequiredElementalTypes { get; private set; } = [];

        /// <summary>
        /// First of five slots of item and count, gathered by GetItemRewards.
        /// </summary>
        public int? ItemRewardId1 { get; private set; }

        public int? ItemRewardCount1 { get; private set; }

        public int? ItemRewardId2 { get; private set; }

        public int? ItemRewardCount2 { get; private set; }

        public int? ItemRewardId3 { get; private set; }

        public int? ItemRewardCount3 { get; private set; }

        public int? ItemRewardId4 { get; private set; }

        public int? ItemRewardCount4 { get; private set; }

        public int? ItemRewardId5 { get; private set; }

        public int? ItemRewardCount5 { get; private set; }

        /// <summary>
        /// First of five slots of ticker and amount, gathered by GetFungibleAssetRewards, which
        /// treats an empty ticker like a null one.
        /// </summary>
        public string? FungibleAssetRewardTicker1 { get; private set; }

        public int? FungibleAssetRewardAmount1 { get; private set; }

        public string? FungibleAssetRewardTicker2 { get; private set; }

        public int? FungibleAssetRewardAmount2 { get; private set; }

        public string? FungibleAssetRewardTicker3 { get; private set; }

        public int? FungibleAssetRewardAmount3 { get; private set; }

        public string? FungibleAssetRewardTicker4 { get; private set; }

        public int? FungibleAssetRewardAmount4 { get; private set; }

        public string? FungibleAssetRewardTicker5 { get; private set; }

        public int? FungibleAssetRewardAmount5 { get; private set; }

        /// <summary>
        /// Columns are bound by index, so one inserted in the middle of the table shifts all that
        /// follow. Indexes up to 44 are read without a look at the count: a line needs at least 45
        /// fields, and a shorter one fails on the index.
        /// </summary>
        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            Floor = ParseInt(fields[1]);
            RequiredCp = OptionalLong(fields[2]);
            MaxCp = OptionalLong(fields[3]);
            ForbiddenItemSubTypes = ParseItemSubTypes(fields[4]);
            MinItemGrade = OptionalInt(fields[5]);
            MaxItemGrade = OptionalInt(fields[6]);
            MinItemLevel = OptionalInt(fields[7]);
            MaxItemLevel = OptionalInt(fields[8]);
            GuaranteedConditionId = ParseInt(fields[9]);
            MinRandomConditions = ParseInt(fields[10]);
            MaxRandomConditions = ParseInt(fields[11]);
            RandomConditionId1 = ParseIntOrNull(fields[12]);
            RandomConditionWeight1 = ParseIntOrNull(fields[13]);
            RandomConditionId2 = ParseIntOrNull(fields[14]);
            RandomConditionWeight2 = ParseIntOrNull(fields[15]);
            RandomConditionId3 = ParseIntOrNull(fields[16]);
            RandomConditionWeight3 = ParseIntOrNull(fields[17]);
            RandomConditionId4 = ParseIntOrNull(fields[18]);
            RandomConditionWeight4 = ParseIntOrNull(fields[19]);
            RandomConditionId5 = ParseIntOrNull(fields[20]);
            RandomConditionWeight5 = ParseIntOrNull(fields[21]);
            ItemRewardId1 = ParseIntOrNull(fields[22]);
            ItemRewardCount1 = ParseIntOrNull(fields[23]);
            ItemRewardId2 = ParseIntOrNull(fields[24]);
            ItemRewardCount2 = ParseIntOrNull(fields[25]);
            ItemRewardId3 = ParseIntOrNull(fields[26]);
            ItemRewardCount3 = ParseIntOrNull(fields[27]);
            ItemRewardId4 = ParseIntOrNull(fields[28]);
            ItemRewardCount4 = ParseIntOrNull(fields[29]);
            ItemRewardId5 = ParseIntOrNull(fields[30]);
            ItemRewardCount5 = ParseIntOrNull(fields[31]);
            FungibleAssetRewardTicker1 = ParseStringOrNull(fields[32]);
            FungibleAssetRewardAmount1 = ParseIntOrNull(fields[33]);
            FungibleAssetRewardTicker2 = ParseStringOrNull(fields[34]);
            FungibleAssetRewardAmount2 = ParseIntOrNull(fields[35]);
            FungibleAssetRewardTicker3 = ParseStringOrNull(fields[36]);
            FungibleAssetRewardAmount3 = ParseIntOrNull(fields[37]);
            FungibleAssetRewardTicker4 = ParseStringOrNull(fields[38]);
            FungibleAssetRewardAmount4 = ParseIntOrNull(fields[39]);
            FungibleAssetRewardTicker5 = ParseStringOrNull(fields[40]);
            FungibleAssetRewardAmount5 = ParseIntOrNull(fields[41]);
            QmzCost = ParseIntOrNull(fields[42]);
            MaterialCostId = ParseIntOrNull(fields[43]);
            MaterialCostCount = ParseIntOrNull(fields[44]);
            // From here on columns may be absent, so shorter lines still load. A line of 46 fields
            // has its rune types read from index 45 and gets an empty list of elemental types.
            ForbiddenRuneTypes = fields.Count > 45 ? ParseRuneTypes(fields[45]) : [];
            RequiredElementalTypes = fields.Count > 46 ? ParseElementalTypes(fields[46]) : [];
            // A fresh list on each call keeps a second Set on the same row from piling up
            // modifiers.
            EnemyInitialStatModifiers = [];
            // Ends at the last stat or at the end of the line, whichever comes first. With 49
            // fields only indexes 47 and 48 are read, so HP and ATK can get a modifier and the
            // other four cannot.
            for (var i = 0; i < EnemyStats.Length && 47 + i < fields.Count; i++)
            {
                // The pattern names the parsed value and tests it at once. A 20 in column 48 adds
                // 20 percent to the list for ATK; a 0 adds nothing, so the list holds only real
                // changes.
                if (ParseLong(fields[47 + i], 0) is var percent and not 0)
                {
                    EnemyInitialStatModifiers.Add(new(EnemyStats[i], StatModifier.OperationType.Percentage, percent));
                }
            }
        }

        /// <summary>
        /// Keeps the order of the slots. With slots 1 and 3 complete and slot 2 holding an id but
        /// no count, the result has two pairs, from 1 and 3.
        /// </summary>
        public List<(int ItemId, int Count)> GetItemRewards() => Filled<int>(
            (ItemRewardId1, ItemRewardCount1), (ItemRewardId2, ItemRewardCount2), (ItemRewardId3, ItemRewardCount3),
            (ItemRewardId4, ItemRewardCount4), (ItemRewardId5, ItemRewardCount5));

        /// <summary>
        /// Weights are handed on as written in the table, neither summed nor scaled; the list is
        /// empty when no slot is complete.
        /// </summary>
        public List<(int ConditionId, int Weight)> GetRandomConditionsWithWeights() => Filled<int>(
            (RandomConditionId1, RandomConditionWeight1), (RandomConditionId2, RandomConditionWeight2),
            (RandomConditionId3, RandomConditionWeight3), (RandomConditionId4, RandomConditionWeight4),
            (RandomConditionId5, RandomConditionWeight5));

        /// <summary>
        /// Filled takes value types only and a ticker is a string, so the sifting is done here on
        /// its own.
        /// </summary>
        public List<(string Ticker, int Amount)> GetFungibleAssetRewards()
        {
            (string? Ticker, int? Amount)[] slots =
            [
                (FungibleAssetRewardTicker1, FungibleAssetRewardAmount1), (FungibleAssetRewardTicker2, FungibleAssetRewardAmount2),
                (FungibleAssetRewardTicker3, FungibleAssetRewardAmount3), (FungibleAssetRewardTicker4, FungibleAssetRewardAmount4),
                (FungibleAssetRewardTicker5, FungibleAssetRewardAmount5),
            ];
            // An amount of 0 passes, as only null is dropped; the filter is what makes the two
            // null-forgiving reads below hold.
            return [.. slots.Where(slot => !string.IsNullOrEmpty(slot.Ticker) && slot.Amount is not null)
                .Select(slot => (slot.Ticker!, slot.Amount!.Value))];
        }

        /// <summary>
        /// The struct constraint makes T? a Nullable&lt;T&gt;, which Value needs. Only null marks
        /// an empty cell, so a pair with a 0 in it is kept. Each call builds a new list, so a
        /// caller that changes it leaves the row as it was.
        /// </summary>
        private static List<(T First, T Second)> Filled<T>(params (T? First, T? Second)[] slots)
            where T : struct =>
            [.. slots.Where(slot => slot.First is not null && slot.Second is not null)
                .Select(slot => (slot.First!.Value, slot.Second!.Value))];

        /// <summary>
        /// Only a cell of length 0 becomes null; one that holds just spaces still goes to ParseInt.
        /// </summary>
        private static int? OptionalInt(string cell) => cell.Length == 0 ? null : ParseInt(cell);

        /// <summary>
        /// The same rule in 64 bits, for the two CP bounds.
        /// </summary>
        private static long? OptionalLong(string cell) => cell.Length == 0 ? null : ParseLong(cell);
    }
}
