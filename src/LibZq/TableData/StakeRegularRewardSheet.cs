/*
 * Reads staking rewards given as rates, one reward per line. Row.Set builds a row with a single
 * RewardInfo from the cells after the level and the amount, and AddRow joins rows of the same
 * level. RewardInfo accepts short lines and fills in what the later cells leave out.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The rewards of each staking level that grow with the stake; the lines of one level make one row.</summary>
public class StakeRegularRewardSheet() : Sheet<int, StakeRegularRewardSheet.Row>(nameof(StakeRegularRewardSheet)), IStakeRewardSheet
{
    public enum StakeRewardType
    {
        Item = 0,
        Rune = 1,
        Currency = 2,
    }

    public IReadOnlyList<IStakeRewardRow> OrderedRows => OrderedList!;

    /// <summary>
    /// The rewards keep the order of their lines, and a repeated line adds its reward again.
    /// </summary>
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row => row.Rewards.AddRange(value.Rewards));

    /// <summary>One unit of a reward for each <see cref="DecimalRate"/> units staked.</summary>
    public class RewardInfo : IEquatable<RewardInfo>
    {
        /// <summary>Later cells may be missing; their number tells which are there.</summary>
        public RewardInfo(params string[] fields)
        {
            // An unreadable item or rate becomes 0 and does not refuse the sheet, unlike the level
            // and the amount.
            ItemId = ParseInt(fields[0], 0);
            Rate = ParseInt(fields[1], 0);
            // A missing cell means an item, but a cell that is there must name a member, or
            // Enum.Parse throws.
            Type = fields.Length > 2 ? Enum.Parse<StakeRewardType>(fields[2]) : StakeRewardType.Item;
            CurrencyTicker = fields.Length > 3 ? fields[3] : null;
            CurrencyDecimalPlaces = fields.Length > 4 && TryParseInt(fields[4], out var places) ? places : null;
            // Cells "500", "50" alone give Rate 50 and DecimalRate 50; with a sixth cell of "0.5",
            // DecimalRate is 0.5 while Rate keeps its own cell.
            DecimalRate = fields.Length > 5 ? ParseDecimal(fields[5], 0) : Rate;
            Tradable = fields.Length != 7 || ParseBool(fields[6], true);
        }

        public int ItemId { get; }

        public int Rate { get; }

        public StakeRewardType Type { get; }

        public string? CurrencyTicker { get; }

        public int? CurrencyDecimalPlaces { get; }

        public decimal DecimalRate { get; }

        public bool Tradable { get; }

        public bool Equals(RewardInfo? other) =>
            other is not null
                && ItemId == other.ItemId
                && Rate == other.Rate
                && Type == other.Type
                && CurrencyTicker == other.CurrencyTicker
            && CurrencyDecimalPlaces == other.CurrencyDecimalPlaces && DecimalRate == other.DecimalRate;

        public override bool Equals(object? obj) => Equals(obj as RewardInfo);

        /// <summary>
        /// Built from three of the compared values, so equal rewards share a hash.
        /// </summary>
        public override int GetHashCode() => unchecked((((ItemId * 397) ^ Rate) * 397) ^ (int)Type);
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
            RequiredGold = ParseLong(fields[1]);
            Rewards.Add(new(fields.From(2, "the item", "the rate")));
        }
    }
}
