/*
 * Checks each row of CollectionSheet against the item sheets and yields a Finding for what a
 * player could not put on a page. Pages first builds two lookups, from item id to kind and from
 * equipment id to highest level, then goes through the rows, testing width, mixed kinds, and the
 * level and count of each thing. Findings are made only as the caller enumerates them.
 */
namespace Velmora.GameData.Checks;

/// <summary>Each page of the album can be filled.</summary>
public static class AlbumRules
{
    private static readonly (string Sheet, string Kind)[] Kinds =
    [
        ("EquipmentItemSheet", "equipment"), ("ConsumableItemSheet", "food"), ("CostumeItemSheet", "costumes"),
        ("MaterialItemSheet", "materials"),
    ];

    public static IEnumerable<Finding> Pages(TableSet tables)
    {
        var pages = tables["CollectionSheet"];
        var kinds = Kinds.SelectMany(kind => tables[kind.Sheet].Rows.Select(row => (Id: row[0], kind.Kind)))
            .ToLookup(item => item.Id, item => item.Kind);
        var levels = tables["EnhancementCostSheetV3"].Rows.ToLookup(row => (row[1], row[2]), row => CsvTable.Number(row[3]));
        // Equipment whose type and grade have no cost rows gets 0, so a page may not ask for it at
        // level 1.
        var highest = tables["EquipmentItemSheet"].Rows.ToLookup(row => row[0], row => levels[(row[1], row[2])].DefaultIfEmpty().Max());
        foreach ((var row, var cells) in pages.Lines())
        {
            if (cells.Length > pages.Schema.Columns.Count)
            {
                yield return pages.At(row, "ItemId7", $"page {cells[0]} has room for six things");
                continue;
            }

            // Four cells describe a thing, beginning with id, count and level. Places with a blank
            // id are dropped.
            string[][] things = [.. cells[1..pages.IndexOf("StatType1")].Chunk(4).Where(thing => thing[0].Length > 0)];
            string[] mixed = [.. things.SelectMany(thing => kinds[thing[0]]).Distinct()];
            if (mixed.Length > 1)
            {
                var all = string.Join(" and ", mixed);
                yield return pages.At(row, "ItemId1", $"page {cells[0]} must ask for one kind of things, not for {all}");
            }

            foreach ((var i, var thing) in things.Index())
            {
                // An id that is not equipment is missing from the lookup and gets int.MaxValue,
                // which no level exceeds.
                if (highest[thing[0]].FirstOrDefault(int.MaxValue) is var last && CsvTable.Number(thing[2]) > last)
                {
                    yield return pages.At(row, $"Level{i + 1}", $"{thing[0]} never reaches level {thing[2]}: {last} is its last");
                }
                else if (mixed is ["equipment" or "costumes"] && thing[1] != "1")
                {
                    yield return pages.At(row, $"Count{i + 1}", $"each place takes one piece, not {thing[1]} of {thing[0]}");
                }
            }
        }
    }
}
