namespace Velmora.TableData;

/// <summary>
/// Reads the tables that operators patch on a running chain, with line numbers, and refuses whatever the sheets would skip or
/// read differently.
/// </summary>
public static class WorldOpenCsv
{
    /// <summary>The trimmed cell; nothing for an empty or missing one.</summary>
    public static string? Cell(IReadOnlyList<string> fields, int index) =>
        index < fields.Count && fields[index].Trim() is { Length: > 0 } cell ? cell : null;

    public static bool TryInt(IReadOnlyList<string> fields, int index, out int value)
    {
        value = 0;
        return Cell(fields, index) is { } cell && TableExtensions.TryParseInt(cell, out value);
    }

    public static bool TryLong(IReadOnlyList<string> fields, int index, out long value)
    {
        value = 0;
        return Cell(fields, index) is { } cell && TableExtensions.TryParseLong(cell, out value);
    }

    public static List<string> Select(IReadOnlyList<string> fields, IReadOnlyCollection<int> droppedColumns) =>
        [.. fields.Where((_, i) => !droppedColumns.Contains(i))];

    public static List<(int LineNumber, List<string> Fields)> ReadRows(string csv, IReadOnlyList<string> columnNames) =>
        [.. EachRow(csv, columnNames)];

    /// <summary>One line at a time, for whoever tells the first fault of all.</summary>
    internal static IEnumerable<(int LineNumber, List<string> Fields)> EachRow(string csv, IReadOnlyList<string> columnNames)
    {
        var lines = csv.Trim().Split('\n');
        var dropped = DroppedColumns(lines[0], columnNames);
        foreach (var (line, number) in lines.Select((line, i) => (line, i + 1)).Skip(1))
        {
            if (line.Trim().Trim(',').Trim().Length == 0)
            {
                continue;
            }

            if (line[0] is ',' or '_')
            {
                throw new SheetRowValidateException(
                    $"line {number}: starts with \"{line[0]}\" so the sheet would skip it. Is the {columnNames[0]} missing?");
            }

            var fields = Select(line.Trim().Split(','), dropped);
            if (fields.Count != columnNames.Count)
            {
                throw new SheetRowValidateException(
                    $"line {number}: expected {columnNames.Count} cells but found {fields.Count}. A \"_\" column cannot contain a comma.");
            }

            yield return (number, fields);
        }
    }

    /// <summary>The positions of the memo columns, once the header is found right.</summary>
    public static List<int> DroppedColumns(string headerLine, IReadOnlyList<string> columnNames, bool mayBeFirst = false)
    {
        var header = headerLine.Trim().Split(',');
        List<int> dropped = [.. Enumerable.Range(0, header.Length).Where(i => header[i].StartsWith('_'))];
        var kept = Select(header, dropped);
        if (!kept.SequenceEqual(columnNames))
        {
            throw new SheetRowValidateException(
                $"header must be \"{string.Join(',', columnNames)}\" but was \"{string.Join(',', kept)}\".");
        }

        return !mayBeFirst && dropped.Contains(0)
            ? throw new SheetRowValidateException($"the first column must be \"{columnNames[0]}\"; put \"_\" columns after it.")
            : dropped;
    }

    /// <summary>The last word: the sheet itself must have read as many rows as were found right.</summary>
    public static void Compare(int validated, int parsed)
    {
        if (validated != parsed)
        {
            throw new SheetRowValidateException($"validated {validated} row(s) but the sheet parsed {parsed}.");
        }
    }
}
