namespace Velmora.GameData.Checks;

using System.Globalization;

/// <summary>
/// What heroes have is known by ids and totals in tables: each goes on standing for the same, and none leaves. Without a page of the album
/// that he has finished, a hero cannot even fight.
/// </summary>
public static class KeptRules
{
    private const string LevelTable = "CharacterLevelSheet";
    private const string NewAtTheEnd = "new rows go to the end";
    private const string SameMaterial = "its kind, grade and element stay";

    /// <summary>Tables whose ids are counted together, the column of the ids, and what to do instead of changing one.</summary>
    private static readonly (string[] Sheets, string Key, string Advice)[] Known =
    [
        (ReferenceRules.QuestTables, "Id", NewAtTheEnd), (["CollectionSheet"], "Id", NewAtTheEnd),
        (["EquipmentItemRecipeSheet"], "Id", "a recipe keeps its piece"), (["ItemRequirementSheet"], "ItemId", ""),
        (["MaterialItemSheet"], "Id", SameMaterial), (["LoadIntoMyGaragesCostSheet"], "ItemId", SameMaterial),
        (["LoadIntoMyGaragesCostSheet"], "CurrencyTicker", ""),
    ];

    /// <summary>What an id is about, with all that a collection holds. Goals, rewards and amounts may change.</summary>
    private static readonly string[] Subjects =
    [
        "ItemId", "ItemId1", "ItemId2", "ItemId3", "ItemId4", "ItemId5", "ItemId6", "ItemType", "ItemSubType", "Type", "MonsterId", "Grade",
        "Event", "RecipeId", "ElementalType", "FungibleId", "ResultEquipmentId",
    ];

    /// <summary>The first of each kind that heroes would lose. Often all after it have moved as well.</summary>
    /// <param name="before">What heroes have played with.</param>
    /// <param name="now">The tables that come anew; what is not among them stays.</param>
    public static IEnumerable<Finding> Run(TableSet before, TableSet now) =>
    [
        .. Known.Where(kind => kind.Sheets.Any(now.Has))
            .SelectMany(kind => Ids(before, now, kind.Sheets, kind.Key, kind.Advice).Take(1)),
        .. now.Has(LevelTable) ? Levels(before[LevelTable], now[LevelTable]).Take(1) : [],
    ];

    private static IEnumerable<Finding> Ids(TableSet before, TableSet now, string[] sheets, string key, string advice)
    {
        var meanings = Meanings(now, sheets, key).DistinctBy(row => row.Id).ToDictionary(row => row.Id, row => row.Meaning);
        return from row in Meanings(before, sheets, key).OrderBy(row => CsvTable.Number(row.Id))
               let meaning = meanings.GetValueOrDefault(row.Id)
               where meaning != row.Meaning
               select new Finding(row.Sheet, 0, "", meaning is null
                   ? $"{row.Id} would be gone, and heroes may have it"
                   : $"{row.Id} would not be what heroes have by it: {advice}");
    }

    private static IEnumerable<(string Sheet, string Id, string Meaning)> Meanings(TableSet tables, string[] sheets, string key) =>
        from table in sheets.Select(name => tables[name])
        from row in table.Rows.Zip(table.Column(key), (cells, id) => (Cells: cells, Id: id))
        where row.Id.Length > 0
        let about = table.Schema.Columns.Zip(row.Cells).Where(cell => Subjects.Contains(cell.First.Name)).Select(cell => cell.Second)
        select (table.Name, row.Id, string.Join(' ', about.Prepend(table.Name)));

    /// <summary>Each fight works out the hero's level anew from all his experience.</summary>
    private static IEnumerable<Finding> Levels(CsvTable before, CsvTable now)
    {
        var starts = Starts(now).DistinctBy(level => level.Key).ToDictionary();
        return from level in Starts(before)
               where starts.GetValueOrDefault(level.Key, long.MaxValue) > level.Value
               select now.Whole($"level {level.Key} would begin later than at {level.Value}, and heroes would lose it");
    }

    private static IEnumerable<KeyValuePair<string, long>> Starts(CsvTable levels) =>
        from level in levels.Column("Level").Zip(levels.Column("Exp"))
        select KeyValuePair.Create(level.First, long.TryParse(level.Second, CultureInfo.InvariantCulture, out var start) ? start : 0);
}
