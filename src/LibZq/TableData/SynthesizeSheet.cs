namespace Velmora.TableData;

using Velmora.Model.Item;
using static Velmora.TableData.TableExtensions;

/// <summary>How many items one synthesis consumes and how often it rises a grade; the lines of one grade make one row.</summary>
public class SynthesizeSheet() : Sheet<int, SynthesizeSheet.Row>(nameof(SynthesizeSheet))
{
    public const int SucceedRateMin = 0;
    public const int SucceedRateMax = 10000;
    private const int DefaultRequiredCount = 25;

    /// <summary>The first line of a grade and kind holds.</summary>
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row =>
    {
        foreach (var (subType, data) in value.RequiredCountDict)
        {
            row.RequiredCountDict.TryAdd(subType, data);
        }
    });

    public readonly record struct SynthesizeData(int RequiredCount, int SucceedRate);

    public class Row : SheetRow<int>
    {
        public override int Key => GradeId;

        public int GradeId { get; private set; }

        public Dictionary<ItemSubType, SynthesizeData> RequiredCountDict { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            GradeId = ParseInt(fields[0]);
            RequiredCountDict[Enum.Parse<ItemSubType>(fields[1])] = new(
                ParseInt(fields[2], DefaultRequiredCount), Math.Clamp(ParseInt(fields[3], 0), SucceedRateMin, SucceedRateMax));
        }
    }
}
