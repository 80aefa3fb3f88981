namespace Velmora.GameData.Checks;

using Velmora.GameData.Design;

/// <summary>A rune or a companion stands in a file of the design and in tables that are written by hand.</summary>
internal static class PairRules
{
    public static IEnumerable<Finding> Ids(DesignFiles design, TableSet hand) =>
    [
        .. Pair("runes.csv", [.. design.Runes.Select(rune => rune.Id)], hand["RuneSheet"]),
        .. Pair("runes.csv", [.. design.Runes.Select(rune => rune.Id)], hand["RuneListSheet"]),
        .. Pair("pets.csv", [.. design.Pets.Select(pet => pet.Id)], hand["PetSheet"]),
    ];

    private static IEnumerable<Finding> Pair(string file, HashSet<int> designed, CsvTable table) =>
    [
        .. designed.Except(table.Ids()).Select(id => table.Whole($"has no {id}, which {file} has")),
        .. from line in table.Lines()
           where !designed.Contains(CsvTable.Number(line.Cells[0]))
           select table.At(line.Row, "Id", $"{file} has no {line.Cells[0]}"),
    ];
}
