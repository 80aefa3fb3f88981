/*
 * Checks the block ranges of the schedule sheets and gives back a finding for each row or sheet
 * that breaks a rule. Arena, towers and events go through WithoutGap, which wants every block
 * covered; gifts, patrol rewards and world bosses have rules of their own. AsLongAsTowers ties
 * events, gifts and world bosses to the latest tower start. Both ends of a range belong to it, and
 * Block turns the cells into numbers.
 */
namespace Velmora.GameData.Checks;

using System.Globalization;

/// <summary>What must be open, or coming, at every block.</summary>
internal static class TimeRules
{
    public static IEnumerable<Finding> Arena(TableSet tables) => WithoutGap(tables["ArenaSheet"], "StartBlockIndex", "EndBlockIndex");

    public static IEnumerable<Finding> Tower(TableSet tables) =>
        WithoutGap(tables["InfiniteTowerScheduleSheet"], "StartBlockIndex", "EndBlockIndex");

    public static IEnumerable<Finding> Events(TableSet tables) =>
    [
        .. WithoutGap(tables["EventScheduleSheet"], "StartBlockIndex", "DungeonEndBlockIndex"),
        .. AsLongAsTowers(tables, "EventScheduleSheet", "DungeonEndBlockIndex"),
    ];

    /// <summary>The next gift comes while the one before can still be taken.</summary>
    public static IEnumerable<Finding> Gifts(TableSet tables)
    {
        var gifts = tables["ClaimableGiftsSheet"];
        // A gift may start on the very block at which the one above ends: after an end of 100, a
        // start of 100 passes and 101 is reported. The first gift has no row above, hence the
        // skip.
        return
        [
            .. gifts.Lines()
                .Skip(1)
                .Where(line => Block(line.Cells[1]) > Block(gifts.Rows[line.Row - 1][2]))
                .Select(line => gifts.At(line.Row, "StartedBlockIndex", "begins after the gift above has gone")),
            .. AsLongAsTowers(tables, gifts.Name, "EndedBlockIndex"),
        ];
    }

    /// <summary>Only what is open for a character of level 1 counts.</summary>
    public static IEnumerable<Finding> Patrol(TableSet tables)
    {
        var patrols = tables["PatrolRewardSheet"];
        (string Start, string End)[] open = [.. patrols.Rows.Where(row => row[4] == "1").Select(row => (row[1], row[2]))];
        var last = Block(tables["ArenaSheet"].Rows[^1][4]);
        // One single range must reach from block 0 to the end of the last arena row; two ranges
        // that only together do so do not count.
        return open.Any(range => Block(range.Start) == 0 && Block(range.End) >= last)
            ? []
            : [patrols.Whole("leaves blocks without a reward")];
    }

    /// <summary>
    /// Seasons lie apart, for their prizes can be taken only between them, and the last one ends when all other schedules do.
    /// </summary>
    public static IEnumerable<Finding> WorldBoss(TableSet tables)
    {
        var seasons = tables["WorldBossListSheet"];
        long end = -1;
        foreach ((var row, var cells) in seasons.Lines())
        {
            // After a season that ends at 100, a start at 100 overlaps, 101 leaves no pause and
            // 102 passes. With -1 as the first end, a first season may begin at block 0.
            if (Block(cells[2]) <= end)
            {
                yield return seasons.At(row, "StartedBlockIndex", "begins before the season above has ended");
            }
            else if (Block(cells[2]) == end + 1 && row > 0)
            {
                yield return seasons.At(row, "StartedBlockIndex", "leaves no time to take the prizes of the season above");
            }

            end = Block(cells[3]);
        }

        foreach (var finding in AsLongAsTowers(tables, seasons.Name, "EndedBlockIndex"))
        {
            yield return finding;
        }
    }

    /// <summary>
    /// Compares the end in the last row, not the largest one, so the sheet's order matters. A sheet
    /// without rows counts as ending at 0.
    /// </summary>
    private static IEnumerable<Finding> AsLongAsTowers(TableSet tables, string sheet, string end) =>
        tables[sheet].Column(end).Select(Block).LastOrDefault() < tables["InfiniteTowerScheduleSheet"].Column("StartBlockIndex").Max(Block)
            ? [tables[sheet].Whole("ends before the last tower opens")]
            : [];

    private static IEnumerable<Finding> WithoutGap(CsvTable table, string start, string end)
    {
        var first = table.IndexOf(start);
        var last = table.IndexOf(end);
        long next = 0;
        foreach ((var row, var cells) in table.Lines())
        {
            if (Block(cells[first]) != next)
            {
                yield return table.At(row, start, $"must begin at block {next}");
            }

            // Goes on from this row's own end even after a finding, so one gap is reported once.
            // An end of 99 asks for a start at 100.
            next = Block(cells[last]) + 1;
        }
    }

    /// <summary>
    /// Throws on an empty or unreadable cell, unlike CsvTable.Number, which makes 0 of it.
    /// </summary>
    private static long Block(string cell) => long.Parse(cell, CultureInfo.InvariantCulture);
}
