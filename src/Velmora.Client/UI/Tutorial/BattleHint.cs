namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;
using Velmora.TableData;

/// <summary>A line that the guide says on a stage that has not been won yet, after <paramref name="ClearedWave"/> of its waves.</summary>
internal sealed record BattleHint(int Id, int Stage, int ClearedWave, string L10NKey, int NextId)
{
    private static readonly RunLocal<Lazy<Dictionary<int, BattleHint>>> Shipped = new(() => new(Read));

    public static IReadOnlyDictionary<int, BattleHint> All => Shipped.Value.Value;

    public static BattleHint? Find(int stageId, int clearedWave) =>
        All.Values.FirstOrDefault(hint => hint.Stage == stageId && hint.ClearedWave == clearedWave);

    private static Dictionary<int, BattleHint> Read()
    {
        static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
        return QuotedCsv.Read(File.ReadAllText(Platform.GetStreamingAssetsPath("Tutorial/BattleTutorial.csv"))).Skip(1)
            .Select(row => new BattleHint(Number(row[0]), Number(row[1]), Number(row[2]), row[3], Number(row[4])))
            .ToDictionary(hint => hint.Id);
    }
}
