/*
 * Checks cells that name rows of other tables, and ids that must differ across several tables.
 * ReferenceTargets turns the name of a target into the values it allows, and NamedRowsExist
 * compares every cell of a targeted column with them. The other checks walk tables in a fixed
 * order and report a value at its second appearance, so the order of the names decides which row
 * gets the finding. The checks are iterators: nothing is read until the caller enumerates them.
 */
namespace Velmora.GameData.Checks;

/// <summary>The groups that a column may name beside single tables.</summary>
public static class ReferenceTargets
{
    private static readonly string[] ItemTables = ["ConsumableItemSheet", "CostumeItemSheet", "EquipmentItemSheet", "MaterialItemSheet"];

    /// <summary>
    /// A target outside the named groups is taken as the name of a table, whose first column then
    /// holds the allowed values. CRYSTAL and GARAGE are allowed as tickers although they are added
    /// here and not read from a table. Values may repeat, as in GroupId, because NamedRowsExist
    /// folds them into a set.
    /// </summary>
    public static IEnumerable<string> Keys(TableSet tables, string target) => target switch
    {
        "Item" => ItemTables.SelectMany(name => First(tables, name)),
        "RewardItem" => First(tables, "MaterialItemSheet").Concat(First(tables, "RuneSheet")),
        "StatBuffGroup" => tables["StatBuffSheet"].Column("GroupId"),
        "Ticker" => ["CRYSTAL", "GARAGE", .. tables["RuneSheet"].Column("Ticker"), .. tables["PetSheet"].Column("SoulStoneTicker")],
        _ => First(tables, target),
    };

    private static IEnumerable<string> First(TableSet tables, string name) => tables[name].Rows.Select(row => row[0]);
}

/// <summary>Cells that name rows elsewhere, and ids that must not meet.</summary>
internal static class ReferenceRules
{
    public static readonly string[] QuestTables =
    [
        "WorldQuestSheet", "CollectQuestSheet", "CombinationQuestSheet", "TradeQuestSheet", "MonsterQuestSheet",
        "ItemEnhancementQuestSheet", "GeneralQuestSheet", "ItemGradeQuestSheet", "ItemTypeCollectQuestSheet", "GoldQuestSheet",
        "CombinationEquipmentQuestSheet",
    ];

    public static IEnumerable<Finding> NamedRowsExist(TableSet tables)
    {
        // The allowed values of a target are gathered at its first use and kept for the whole run,
        // as many columns may share one target.
        Dictionary<string, HashSet<string>> keys = [];
        foreach (var table in tables.All.Where(
            table => table.Schema.Columns.Concat(table.Schema.Repeated).Any(column => column.Target is not null)))
        {
            foreach ((var row, var cells) in table.Lines())
            {
                // Counts by the cells and not by Columns, since a row with repeated columns can be
                // longer than the fixed ones; ColumnAt finds the column for each position.
                for (var i = 0; i < cells.Length; i++)
                {
                    // An empty cell names nothing. A "0" is skipped only where the column says
                    // that zero means none; elsewhere it is looked up like any other value.
                    if (table.Schema.ColumnAt(i) is not { Target: { } target } column
                        || cells[i].Length == 0
                        || (column.ZeroMeansNone && cells[i] == "0"))
                    {
                        continue;
                    }

                    if (!keys.TryGetValue(target, out var held))
                    {
                        keys.Add(target, held = [.. ReferenceTargets.Keys(tables, target)]);
                    }

                    if (!held.Contains(cells[i]))
                    {
                        yield return table.At(row, column.Name, $"{target} has no {cells[i]}");
                    }
                }
            }
        }
    }

    public static IEnumerable<Finding> ItemIds(TableSet tables) =>
        Meeting(tables, ["ConsumableItemSheet", "CostumeItemSheet", "EquipmentItemSheet", "MaterialItemSheet"]);

    public static IEnumerable<Finding> QuestIds(TableSet tables) => Meeting(tables, QuestTables);

    /// <summary>The client looks a summon's result up in all three.</summary>
    public static IEnumerable<Finding> SummonIds(TableSet tables) =>
        Meeting(tables, ["EquipmentItemRecipeSheet", "RuneSheet", "CostumeItemSheet"]);

    public static IEnumerable<Finding> Tickers(TableSet tables)
    {
        // These names are taken from the start, so a rune or pet that uses one is reported even at
        // its first appearance.
        HashSet<string> seen = ["CRYSTAL", "GARAGE", "QMZ"];
        foreach ((var name, var column) in new[] { ("RuneSheet", "Ticker"), ("PetSheet", "SoulStoneTicker") })
        {
            foreach ((var ticker, var row) in tables[name].Column(column).Select((ticker, row) => (ticker, row)))
            {
                if (!seen.Add(ticker))
                {
                    yield return tables[name].At(row, column, $"repeats {ticker}");
                }
            }
        }
    }

    private static IEnumerable<Finding> Meeting(TableSet tables, string[] names)
    {
        // Maps each id to the first table that holds it. If 100 stands in EquipmentItemSheet and
        // again in MaterialItemSheet, the finding lies at the material row and names
        // EquipmentItemSheet.
        Dictionary<string, string> seen = [];
        foreach (var table in names.Select(name => tables[name]))
        {
            foreach ((var row, var cells) in table.Lines())
            {
                if (!seen.TryAdd(cells[0], table.Name))
                {
                    yield return table.At(row, table.Schema.Columns[0].Name, $"{cells[0]} stands in {seen[cells[0]]} too");
                }
            }
        }
    }
}
