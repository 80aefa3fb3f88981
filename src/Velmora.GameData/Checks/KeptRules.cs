namespace Velmora.GameData.Checks;

/// <summary>Heroes keep quests and collections by their ids, so each id goes on standing for the same.</summary>
internal static class KeptRules
{
    /// <summary>Tables whose ids are counted through together.</summary>
    private static readonly string[][] Counted = [ReferenceRules.QuestTables, ["CollectionSheet"]];

    /// <summary>What a quest or a collection is about, with all that a collection holds. Goals, rewards and amounts may change.</summary>
    private static readonly string[] Subjects =
    [
        "ItemId", "ItemId1", "ItemId2", "ItemId3", "ItemId4", "ItemId5", "ItemId6", "ItemType", "ItemSubType", "Type", "MonsterId", "Grade",
        "Event", "RecipeId",
    ];

    /// <summary>The first id that changes its meaning. All after it have moved as well.</summary>
    public static IEnumerable<Finding> Ids(TableSet before, TableSet made)
    {
        foreach (var names in Counted)
        {
            var now = Meanings(made, names).ToDictionary(row => row.Id, row => row.Meaning);
            var moved = Meanings(before, names).Where(row => now.GetValueOrDefault(row.Id, row.Meaning) != row.Meaning);
            foreach ((var id, var meaning) in moved.OrderBy(row => row.Id).Take(1))
            {
                yield return new(
                    meaning.Split(' ')[0], 0, "", $"{id} stands for \"{meaning}\" and would become \"{now[id]}\": new rows go to the end");
            }
        }
    }

    private static IEnumerable<(int Id, string Meaning)> Meanings(TableSet tables, string[] names) =>
        from table in names.Select(name => tables[name])
        from row in table.Rows
        let about = table.Schema.Columns.Zip(row).Where(cell => Subjects.Contains(cell.First.Name)).Select(cell => cell.Second)
        select (CsvTable.Number(row[0]), string.Join(' ', about.Prepend(table.Name)));
}
