namespace Velmora.GameData.Checks;

/// <summary>Whatever a stage plays can be heard: the game passes over a name that it does not know.</summary>
public static class MusicRules
{
    private const string Column = "BGM";

    /// <param name="tables">All of them. An empty cell stands for the usual music.</param>
    /// <param name="music">The names of all pieces.</param>
    public static IEnumerable<Finding> Run(TableSet tables, IEnumerable<string> music) =>
        from table in tables.All
        where table.Schema.Columns.Any(column => column.Name == Column)
        from piece in table.Column(Column).Index().ExceptBy([.. music, string.Empty], piece => piece.Item)
        select table.At(piece.Index, Column, $"there is no music {piece.Item}");
}
