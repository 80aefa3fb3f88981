namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The runes that a world boss gives at each rank; the lines of one id make one row.</summary>
public class RuneWeightSheet() : Sheet<int, RuneWeightSheet.Row>(nameof(RuneWeightSheet))
{
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row => row.RuneInfos.AddRange(value.RuneInfos));

    public class RuneInfo(int runeId, decimal weight)
    {
        public int RuneId { get; } = runeId;

        public decimal Weight { get; } = weight;
    }

    public class Row : IdRow
    {
        public int BossId { get; private set; }

        public int Rank { get; private set; }

        public List<RuneInfo> RuneInfos { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            BossId = ParseInt(fields[1]);
            Rank = ParseInt(fields[2]);
            RuneInfos.Add(new(ParseInt(fields[3]), ParseDecimal(fields[4])));
        }
    }
}
