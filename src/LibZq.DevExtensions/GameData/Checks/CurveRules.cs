namespace Velmora.GameData.Checks;

using System.Globalization;

/// <summary>The road through the worlds only goes up.</summary>
internal static class CurveRules
{
    public static IEnumerable<Finding> StagesRise(TableSet tables)
    {
        CsvTable stages = tables["StageSheet"];
        foreach (string column in (string[])["HP", "ATK"])
        {
            int index = stages.IndexOf(column);
            long before = long.MinValue;
            foreach ((int row, string[] cells) in stages.Lines().Where(line => CsvTable.Number(line.Cells[0]) < 10000000))
            {
                long value = long.Parse(cells[index], CultureInfo.InvariantCulture);
                if (value < before)
                {
                    yield return stages.At(row, column, $"falls from {before} to {value}");
                }

                before = value;
            }
        }
    }
}
