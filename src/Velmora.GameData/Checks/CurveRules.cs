namespace Velmora.GameData.Checks;

using System.Globalization;
using Velmora.GameData.Design;

/// <summary>The numbers from which tables are made, and the road through the worlds, which only goes up.</summary>
internal static class CurveRules
{
    private const double Greatest = 10000;

    /// <summary>Without them nobody could fight, or something would be divided by nothing.</summary>
    private static readonly string[] AboveZero =
    [
        "day", "set_owned_stage", "enhancement", "difficulty", "difficulty_first", "difficulty_peak", "side_growth", "chain_rise",
        "exp_first", "piece_exp",
        "player_hp", "player_atk", "player_hit", "player_spd",
        "monster_hp", "monster_atk", "monster_hit", "monster_spd",
    ];

    /// <summary>A value outside its bounds would make tables that cannot be written, or a game that cannot be played.</summary>
    public static IEnumerable<Finding> Values(Balance balance) =>
        from name in balance.Names
        let isNeeded = AboveZero.Contains(name)
        let greatest = name == "enhancement" ? 10 : Greatest // the only one that is multiplied by itself
        where !(balance[name] >= 0 && balance[name] <= greatest && !(isNeeded && balance[name] == 0))
        select new Finding("curves", 0, string.Empty, $"{name} must be {(isNeeded ? "above" : "at least")} 0 and at most {greatest}");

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
