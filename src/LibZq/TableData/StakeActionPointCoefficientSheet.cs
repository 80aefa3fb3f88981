namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The share of the action points, in percent, that a fight costs at each staking level.</summary>
public class StakeActionPointCoefficientSheet()
    : Sheet<int, StakeActionPointCoefficientSheet.Row>(nameof(StakeActionPointCoefficientSheet)), IStakeRewardSheet
{
    public IReadOnlyList<IStakeRewardRow> OrderedRows => OrderedList!;

    /// <summary>The first line of a level holds.</summary>
    protected override void AddRow(int key, Row value)
    {
        if (!ContainsKey(key))
        {
            Add(key, value);
        }
    }

    public class Row : SheetRow<int>, IStakeRewardRow
    {
        public override int Key => Level;

        public int Level { get; private set; }

        public long RequiredGold { get; private set; }

        public int Coefficient { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            Level = ParseInt(fields[0]);
            RequiredGold = ParseInt(fields[1]);
            Coefficient = ParseInt(fields[2]);
        }
    }
}
