namespace Velmora.GameData.Checks;

/// <summary>One cell, row or table that breaks a rule. Line 1 is the header; 0 means the whole table.</summary>
public sealed record Finding(string Sheet, int Line, string Column, string Message)
{
    /// <summary>The game can be played, and given away, as it is.</summary>
    public bool IsMinor { get; init; }

    public override string ToString() => Line == 0 ? $"{Sheet}: {Message}" : $"{Sheet} line {Line} {Column}".TrimEnd() + $": {Message}";
}

internal static class FindingExtensions
{
    public static Finding At(this CsvTable table, int row, string column, string message) => new(table.Name, row + 2, column, message);

    public static Finding Whole(this CsvTable table, string message) => new(table.Name, 0, "", message);

    /// <summary>Rows with their position, for findings.</summary>
    public static IEnumerable<(int Row, string[] Cells)> Lines(this CsvTable table) => table.Rows.Select((cells, row) => (row, cells));

    /// <summary>A finding for each wanted number that a column lacks.</summary>
    public static IEnumerable<Finding> Lacks(this CsvTable table, string column, IEnumerable<int> wanted, string what)
    {
        HashSet<int> held = [.. table.Ids(column)];
        return wanted.Distinct().Where(id => !held.Contains(id)).Select(id => table.Whole($"{column} lacks {what} {id}"));
    }
}
