namespace Velmora.TableData;

using System.Diagnostics.CodeAnalysis;
using static Velmora.TableData.TableExtensions;

/// <summary>The price of each level of a pet; the lines of one pet make one row.</summary>
public class PetCostSheet() : Sheet<int, PetCostSheet.Row>(nameof(PetCostSheet))
{
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row => row.Cost.AddRange(value.Cost));

    /// <summary>What it takes to reach <see cref="Level"/> from the level below.</summary>
    public record PetCostData(int Level, int SoulStoneQuantity, int QmzQuantity);

    public class Row : SheetRow<int>
    {
        public override int Key => PetId;

        public int PetId { get; private set; }

        public List<PetCostData> Cost { get; } = [];

        public bool TryGetCost(int level, [MaybeNullWhen(false)] out PetCostData costData)
        {
            costData = Cost.Find(cost => cost.Level == level);
            return costData is not null;
        }

        public override void Set(IReadOnlyList<string> fields)
        {
            PetId = ParseInt(fields[0]);
            Cost.Add(new(ParseInt(fields[1]), ParseInt(fields[2]), ParseInt(fields[3])));
        }
    }
}
