/*
 * Looks up a row by name and, when it is absent, throws an error naming file and row.
 */
namespace Velmora.GameData.Design;

internal static class NamedRows
{
    /// <exception cref="FormatException">The file lacks the row.</exception>
    public static T Named<T>(this IReadOnlyDictionary<string, T> rows, string name, string file) =>
        rows.TryGetValue(name, out var row) ? row : throw new FormatException($"{file} has no {name}.");
}
