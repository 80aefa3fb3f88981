namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>
/// How far the crystal price of a service may move from one period to the next. The rates move nothing in the game: see
/// <see cref="Helper.CrystalCalculator.CalculateCombinationCost"/>.
/// </summary>
public class CrystalFluctuationSheet() : Sheet<int, CrystalFluctuationSheet.Row>(nameof(CrystalFluctuationSheet))
{
    public enum ServiceType
    {
        Combination = 0,
    }

    public class Row : SheetRow<int>
    {
        public int Id;
        public ServiceType Type;
        public long BlockInterval;

        /// <summary>In percent of the period before.</summary>
        public int MinimumRate;
        public int MaximumRate;

        public override int Key => Id;

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0]);
            Type = Enum.Parse<ServiceType>(fields[1]);
            BlockInterval = ParseLong(fields[2]);
            MinimumRate = ParseInt(fields[3]);
            MaximumRate = ParseInt(fields[4]);
        }
    }
}
