namespace Velmora.GameData.Checks;

using System.Globalization;

/// <summary>The road through the worlds only goes up.</summary>
internal static class CurveRules
{
    public static IEnumerable<Finding> StagesRise(TableSet tables)
    {
        var stages = tables["StageSheet"];
        foreach (var column in (string[])["HP", "ATK"])
        {
            var index = stages.IndexOf(column);
            var before = long.MinValue;
            foreach ((var row, var cells) in stages.Lines().Where(line => CsvTable.Number(line.Cells[0]) < 10000000))
            {
                var value = long.Parse(cells[index], CultureInfo.InvariantCulture);
                if (value < before)
                {
                    yield return stages.At(row, column, $"falls from {before} to {value}");
                }

                before = value;
            }
        }
    }
}
