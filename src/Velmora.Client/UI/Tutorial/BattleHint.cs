namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;
using Velmora.TableData;

/// <summary>A line that the guide says on a stage that has not been won yet, after <paramref name="ClearedWave"/> of its waves.</summary>
internal sealed record BattleHint(int Id, int Stage, int ClearedWave, string L10NKey, int NextId)
{
    private static readonly RunLocal<Lazy<Dictionary<int, BattleHint>>> Shipped =
        new(() => new(() => Read(File.ReadAllText(Platform.GetStreamingAssetsPath("Tutorial/BattleTutorial.csv")))));

    public static IReadOnlyDictionary<int, BattleHint> All => Shipped.Value.Value;

    public static BattleHint? Find(int stageId, int clearedWave) =>
        All.Values.FirstOrDefault(hint => hint.Stage == stageId && hint.ClearedWave == clearedWave);

    /// <summary>Leaves out a row that cannot be read, with a warning. A line without a readable next one is the last.</summary>
    internal static Dictionary<int, BattleHint> Read(string table)
    {
        Dictionary<int, BattleHint> hints = [];
        foreach (var row in QuotedCsv.Read(table).Skip(1))
        {
            if (Number(row, 0, "id") is { } id
                && Number(row, 1, "stage") is { } stage
                && Number(row, 2, "wave") is { } wave
                && Cell(row, 3, "l10nKey") is { } key)
            {
                hints[id] = new(id, stage, wave, key, Number(row, 4, "nextId") ?? 0);
            }
        }

        return hints;
    }

    private static int? Number(string[] row, int column, string name) =>
        int.TryParse(row.ElementAtOrDefault(column), CultureInfo.InvariantCulture, out var number) ? number : Warn<int?>(name);

    private static string? Cell(string[] row, int column, string name) => row.ElementAtOrDefault(column) ?? Warn<string?>(name);

    private static T? Warn<T>(string column)
    {
        QmDebug.LogWarning($"{column} column is not found.");
        return default;
    }
}
