namespace Velmora.L10n;

using System.Diagnostics.CodeAnalysis;
using Velmora.TableData;

/// <summary>Tables with a column for the key and one for each language, in any order.</summary>
internal static class TextTable
{
    private static readonly LanguageType[] Languages = Enum.GetValues<LanguageType>();

    /// <summary>The texts that came with the game; the first file that has a key counts.</summary>
    public static Dictionary<string, string> ReadShipped(LanguageType language)
    {
        Dictionary<string, string> texts = [];
        foreach (var file in File.ReadLines(PathOf("DirectoryForAndroid.txt")).Select(name => name.Trim()).Where(name => name.Length > 0))
        {
            if (!TryRead(File.ReadAllText(PathOf(file)), out var rows))
            {
                QmDebug.LogError($"`{file}` file has failed parse");
                continue;
            }

            foreach (var row in rows.Where(row => !texts.TryAdd(row.Key, row[language])))
            {
                QmDebug.LogError(
                    $"[L10nManager] L10n duplication Key. Ignore duplicated key and use first value. key: {row.Key}, csvFileInfo: {file}");
            }
        }

        return texts;
    }

    /// <summary>Reads a table; false when a column is missing or a row is too short.</summary>
    public static bool TryRead(string text, [NotNullWhen(true)] out List<Row>? rows)
    {
        rows = null;
        if (QuotedCsv.Read(text.TrimStart('\ufeff')) is not [var head, .. var lines])
        {
            return false;
        }

        int ColumnOf(string name) => Array.FindIndex(head, column => column.Trim().Equals(name, StringComparison.OrdinalIgnoreCase));
        var key = ColumnOf("Key");
        var columns = Array.ConvertAll(Languages, language => ColumnOf($"{language}"));
        if (key < 0 || columns.Contains(-1) || lines.Exists(line => line.Length < head.Length))
        {
            return false;
        }

        rows = [.. lines.Where(line => line[key].Length > 0).Select(line => new Row(line[key], line, columns))];
        return true;
    }

    private static string PathOf(string file) => Platform.GetStreamingAssetsPath($"Localization/{file}");

    public sealed record Row(string Key, string[] Fields, int[] Columns)
    {
        /// <summary>English where there is no translation.</summary>
        public string this[LanguageType language] =>
            Fields[Columns[(int)language]] is { Length: > 0 } text ? text : Fields[Columns[(int)LanguageType.English]];
    }
}
