namespace Velmora.TableData;

using System.Diagnostics.CodeAnalysis;
using static Velmora.TableData.TableExtensions;

/// <summary>What one try at the next level of a rune costs; the lines of one rune make one row.</summary>
public class RuneCostSheet() : Sheet<int, RuneCostSheet.Row>(nameof(RuneCostSheet))
{
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row => row.Cost.AddRange(value.Cost));

    /// <summary>The costs of one try whose target lies from <see cref="LevelStart"/> to <see cref="LevelEnd"/>.</summary>
    public class RuneCostData(
        int levelStart, int levelEnd, int runeStoneQuantity, long crystalQuantity, int qmzQuantity, int levelUpSuccessRate)
    {
        public int LevelStart { get; } = levelStart;

        public int LevelEnd { get; } = levelEnd;

        public int RuneStoneQuantity { get; } = runeStoneQuantity;

        public long CrystalQuantity { get; } = crystalQuantity;

        public int QmzQuantity { get; } = qmzQuantity;

        /// <summary>In ten-thousandths.</summary>
        public int LevelUpSuccessRate { get; } = levelUpSuccessRate;

        public bool ContainsLevel(int level) => LevelStart <= level && level <= LevelEnd;
    }

    public class Row : SheetRow<int>
    {
        public override int Key => RuneId;

        public int RuneId { get; private set; }

        public List<RuneCostData> Cost { get; } = [];

        public bool TryGetCost(int level, [MaybeNullWhen(false)] out RuneCostData costData)
        {
            costData = Cost.Find(cost => cost.ContainsLevel(level));
            return costData is not null;
        }

        public IEnumerable<RuneCostData> GetCostsInRange(int startLevel, int endLevel) =>
            Cost.Where(cost => cost.LevelStart <= endLevel && cost.LevelEnd >= startLevel);

        public override void Set(IReadOnlyList<string> fields)
        {
            RuneId = ParseInt(fields[0]);
            Cost.Add(new(
                ParseInt(fields[1]), ParseInt(fields[2]), ParseInt(fields[3]), ParseLong(fields[4]),
                ParseInt(fields[5]), ParseInt(fields[6])));
        }
    }
}
