namespace Velmora.GameData;

using System.Globalization;
using Velmora.GameData.Schema;

/// <summary>A game table as cells. Line numbers in findings count from the header as line 1.</summary>
public sealed class CsvTable(TableSchema schema)
{
    public TableSchema Schema { get; } = schema;

    public string Name => Schema.Name;

    /// <summary>The header as the file has it; null for a table that was just made.</summary>
    public string? Header { get; private init; }

    public List<string[]> Rows { get; private init; } = [];

    public static CsvTable Parse(TableSchema schema, string text)
    {
        var lines = text.TrimEnd().Split('\n');
        return new(schema) { Header = lines[0], Rows = [.. lines.Skip(1).Select(line => line.Split(','))] };
    }

    /// <summary>Windows ends lines with one sign more, which the rules would take for a part of the last cell.</summary>
    public static string WithPlainEnds(string text) => text.Replace("\r", string.Empty, StringComparison.Ordinal);

    /// <summary>A copy whose rows can be changed on their own.</summary>
    public CsvTable Copy() => new(Schema) { Header = Header, Rows = [.. Rows.Select(row => (string[])row.Clone())] };

    /// <summary>Adds a row; sequences among the cells are written out, null is an empty cell.</summary>
    public void Add(params object?[] cells)
    {
        List<string> texts = [];
        Append(texts, cells);
        while (texts.Count < Schema.Columns.Count)
        {
            texts.Add("");
        }

        Rows.Add([.. texts]);
    }

    public string ToText() => string.Join('\n', Rows.Select(row => string.Join(',', row)).Prepend(SchemaHeader())) + "\n";

    public string SchemaHeader() =>
        string.Join(',', Schema.Header(Rows.Select(row => row.Length).Append(Schema.Columns.Count).Max()));

    public int IndexOf(string column)
    {
        for (var i = 0; i < Schema.Columns.Count; i++)
        {
            if (Schema.Columns[i].Name == column)
            {
                return i;
            }
        }

        throw new ArgumentException($"{Name} has no column {column}");
    }

    /// <summary>The cells of a column, top to bottom.</summary>
    public IEnumerable<string> Column(string column)
    {
        var index = IndexOf(column);
        return Rows.Select(row => index < row.Length ? row[index] : "");
    }

    public IEnumerable<int> Ids(string? column = null) => Column(column ?? Schema.Columns[0].Name).Select(Number);

    /// <summary>A cell as a whole number; an empty or unreadable cell counts as 0, since the form check reports it.</summary>
    public static int Number(string cell) => int.TryParse(cell, CultureInfo.InvariantCulture, out var number) ? number : 0;

    private static void Append(List<string> texts, IEnumerable<object?> cells)
    {
        foreach (var cell in cells)
        {
            if (cell is System.Collections.IEnumerable sequence and not string)
            {
                Append(texts, sequence.Cast<object?>());
            }
            else
            {
                texts.Add(cell switch
                {
                    null => "",
                    double value => ((decimal)value).ToString("0.####", CultureInfo.InvariantCulture),
                    decimal value => value.ToString("0.####", CultureInfo.InvariantCulture),
                    IFormattable value => value.ToString(null, CultureInfo.InvariantCulture),
                    _ => cell.ToString()!,
                });
            }
        }
    }
}
