namespace Velmora.GameData.Schema;

using System.Text.RegularExpressions;

/// <summary>The columns of one table. <see cref="Repeated"/> columns fill the rest of a line, group after group.</summary>
public sealed partial record TableSchema(
    string Name, bool IsGenerated, IReadOnlyList<ColumnSchema> Columns, IReadOnlyList<ColumnSchema> Repeated)
{
    public static TableSchema Parse(string line)
    {
        var parts = line.Split(' ', 3);
        List<ColumnSchema> columns = [], repeated = [];
        foreach (Match token in Tokens().Matches(parts[2]))
        {
            if (!token.Groups["group"].Success)
            {
                columns.Add(ColumnSchema.Parse(token.Value));
                continue;
            }

            var group = token.Groups["group"].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ColumnSchema.Parse).ToList();
            if (token.Groups["count"].Value == "*")
            {
                repeated.AddRange(group);
                continue;
            }

            var count = int.Parse(token.Groups["count"].Value);
            for (var i = 1; i <= count; i++)
            {
                columns.AddRange(group.Select(column => column with { Name = $"{column.Name}{i}" }));
            }
        }

        if (!columns.Exists(column => column.IsKey))
        {
            columns[0] = columns[0] with { IsKey = true };
        }

        return new(parts[0], parts[1] == "G", columns, repeated);
    }

    /// <summary>The column of a cell, or none when the line is longer than the table.</summary>
    public ColumnSchema? ColumnAt(int index)
    {
        if (index < Columns.Count)
        {
            return Columns[index];
        }

        if (Repeated.Count == 0)
        {
            return null;
        }

        var rest = index - Columns.Count;
        var column = Repeated[rest % Repeated.Count];
        return column with { Name = $"{column.Name}{(rest / Repeated.Count) + 1}" };
    }

    public IEnumerable<string> Header(int width) => Enumerable.Range(0, width).Select(i => ColumnAt(i)!.Name);

    [GeneratedRegex(@"\((?<group>[^)]*)\)×(?<count>\*|\d+)|\S+")]
    private static partial Regex Tokens();
}
