namespace Velmora.GameData.Checks;

using Velmora.GameData.Schema;

/// <summary>What every table owes its readers, whatever it holds.</summary>
internal static class FormRules
{
    private const int GreatestSize = 500_000;

    public static IEnumerable<Finding> FilesExist(TableSet tables) =>
        TableCatalog.All.Where(schema => !tables.Has(schema.Name)).Select(schema => new Finding(schema.Name, 0, "", "has no file"));

    public static IEnumerable<Finding> Headers(TableSet tables) =>
        from table in tables.All
        let expected = table.SchemaHeader()
        where table.Header is not null && table.Header != expected
        select new Finding(table.Name, 1, "", $"the header must be {expected}");

    /// <summary>A line whose first cell is empty would be skipped, so the first column may never be optional.</summary>
    public static IEnumerable<Finding> Cells(TableSet tables)
    {
        foreach (var table in tables.All)
        {
            foreach ((var row, var cells) in table.Lines())
            {
                if (cells.Length < table.Schema.Columns.Count)
                {
                    yield return table.At(row, "", $"has {cells.Length} of {table.Schema.Columns.Count} cells");
                    continue;
                }

                for (var i = 0; i < cells.Length; i++)
                {
                    if (table.Schema.ColumnAt(i) is not { } column)
                    {
                        yield return table.At(row, "", $"has {cells.Length - i} cells too many");
                        break;
                    }

                    // A long row of a table of varying width leaves the others with empty ends.
                    if (column.Fault(cells[i]) is { } fault
                        && !(i >= table.Schema.Columns.Count && cells[i..].All(cell => cell.Length == 0)))
                    {
                        yield return table.At(row, column.Name, fault);
                    }
                }
            }
        }
    }

    public static IEnumerable<Finding> Sizes(TableSet tables) =>
        from table in tables.All
        let size = table.ToText().Length
        where size > GreatestSize
        select table.Whole($"is {size} bytes long; one patch carries {GreatestSize}");

    public static IEnumerable<Finding> Keys(TableSet tables)
    {
        foreach (var table in tables.All)
        {
            int[] keys = [.. Enumerable.Range(0, table.Schema.Columns.Count).Where(i => table.Schema.Columns[i].IsKey)];
            HashSet<string> seen = [];
            foreach ((var row, var cells) in table.Lines())
            {
                var key = string.Join(' ', keys.Where(i => i < cells.Length).Select(i => cells[i]));
                if (!seen.Add(key))
                {
                    yield return table.At(row, table.Schema.Columns[keys[0]].Name, $"repeats the key {key}");
                }
            }
        }
    }
}
