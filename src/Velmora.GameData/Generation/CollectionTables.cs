namespace Velmora.GameData.Generation;

using Velmora.GameData.Design;

/// <summary>
/// Collections of monster parts, of equipment lines and of costumes, numbered through. Heroes keep them by their numbers, so new ones
/// come last.
/// </summary>
internal static class CollectionTables
{
    private static readonly string[] Stats = ["ATK", "HP", "DEF", "HIT", "SPD"];

    public static void Write(Generator g)
    {
        var table = g.New("CollectionSheet");
        foreach (var land in g.Design.Lands)
        {
            Add(
                Enumerable.Range(1, 3).Select(part => new object?[] { land.Part(part), 200 / part, 0, "" }),
                "HP", "Add", (long)(10 * g.Balance.SetStrength(50 * land.Id)));
        }

        for (var grade = 1; grade <= Balance.Grades; grade++)
        {
            for (var element = 0; element < 5; element++)
            {
                var pieces = Piece.All
                    .Where(piece => piece.Kind == PieceKind.Crafted && piece.Grade == grade && (int)piece.Element == element)
                    .DistinctBy(piece => piece.Type); // what came later joins no collection that players may have half full
                var stat = Stats[element];
                var value = 0.04 * Piece.StatValue(g.Balance, stat, Balance.MiddleOfGrade(grade));
                Add(
                    pieces.Select(piece => new object?[] { piece.Id, 1, 0, "False" }),
                    stat, "Add", Math.Max(1, (long)Math.Round(value)));
            }
        }

        int[] costumes = [.. g.Hand("CostumeItemSheet").Rows.Where(row => row[1] == "FullCostume").Select(row => CsvTable.Number(row[0]))];
        for (var i = 0; i < 5; i++)
        {
            Add(costumes.Skip(3 * i).Take(3).Select(id => new object?[] { id, 1, 0, "" }), i % 2 == 0 ? "ATK" : "HP", "Percentage", 1);
        }

        void Add(IEnumerable<object?[]> materials, string stat, string operation, long value)
        {
            object?[][] cells = [.. materials];
            var empty = Enumerable.Repeat(new object?[4], Math.Max(0, 6 - cells.Length));
            table.Add(table.Rows.Count + 1, cells, empty, stat, operation, value, new object?[6]);
        }
    }
}
