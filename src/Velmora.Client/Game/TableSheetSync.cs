namespace Velmora.Game;

using System.Reflection;
using Velmora.Engine;
using Velmora.TableData;

/// <summary>Brings the tables of the player's network into the client.</summary>
public static class TableSheetSync
{
    /// <summary>Those that came with the game, by name.</summary>
    public static IReadOnlyDictionary<string, string> GetTableCsvAssets() =>
        Directory.EnumerateFiles(Platform.GetStreamingAssetsPath("TableCSV"), "*.csv")
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file), File.ReadAllText);

    /// <summary>The frames go on meanwhile.</summary>
    public static Task<TableSheets> MakeTableSheetsAsync(IReadOnlyDictionary<string, string> sheets) => Workers.Run(() => MakeTableSheets(sheets));

    public static TableSheets MakeTableSheets(IReadOnlyDictionary<string, string> sheets)
    {
        var made = new TableSheets();
        foreach (var table in typeof(TableSheets).GetProperties(BindingFlags.Instance | BindingFlags.Public))
        {
            if (sheets.TryGetValue(table.Name, out var csv))
            {
                ((ISheet)table.GetValue(made)!).Set(csv);
            }
        }

        (made.ItemSheet, made.QuestSheet) = (made.GetItemSheet(), made.GetQuestSheet()); // their rows stand in the tables of their kinds
        return made;
    }
}
