namespace Velmora.TableData.AdventureBoss;

using static Velmora.TableData.TableExtensions;

/// <summary>The main currency that one piece of a material stands for in rewards.</summary>
public class AdventureBossQmzRewardRatioSheet()
    : Sheet<int, AdventureBossQmzRewardRatioSheet.Row>(nameof(AdventureBossQmzRewardRatioSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => ItemId;

        public int ItemId { get; private set; }

        public decimal Ratio { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            ItemId = ParseInt(fields[0], 0);
            Ratio = ParseDecimal(fields[1], 0);
        }
    }
}
