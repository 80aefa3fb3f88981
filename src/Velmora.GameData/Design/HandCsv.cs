namespace Velmora.GameData.Design;

using Velmora.TableData;

/// <summary>Lines of a file that people edit, often with a program that saves tables in its own way.</summary>
internal static class HandCsv
{
    /// <exception cref="FormatException">Something else than commas stands between the cells.</exception>
    public static List<string[]> Read(string file, string text)
    {
        var rows = QuotedCsv.Read(text);
        return rows is [{ Length: 1 }, ..]
            ? throw new FormatException($"{file} line 1 has no comma: commas must stand between the cells, not semicolons or tabs.")
            : rows;
    }
}
