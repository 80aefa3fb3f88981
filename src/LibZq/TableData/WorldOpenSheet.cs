/*
 * Holds the openings and checks a new table before it is used. ValidateCsv first judges each line
 * alone through FaultOf, then follows the prerequisites, then checks that all rows form a single
 * chain, and last loads the text into a sheet to compare the counts. The order matters: the later
 * checks rely on unique ids and readable cells. Row.Set itself does not throw on a bad cell but
 * leaves IsValid false.
 */
namespace Velmora.TableData;

using static Velmora.TableData.WorldOpenCsv;

/// <summary>The openings that let every player further into the worlds. They form one chain with rising stages.</summary>
public class WorldOpenSheet() : PatchedSheet<WorldOpenSheet.Row>(nameof(WorldOpenSheet))
{
    public static readonly IReadOnlyList<string> ColumnNames =
    [
        "id", "world_id", "stage_end", "prerequisite_open_id", "min_block_index", "fallback_block_index", "effective_delay_block",
    ];

    public static void ValidateCsv(string csv)
    {
        Dictionary<int, Row> rows = [];
        foreach (var (line, fields) in ReadRows(csv, ColumnNames))
        {
            var row = new Row();
            row.Set(fields);
            if (FaultOf(row, fields, rows) is { } fault)
            {
                throw new SheetRowValidateException($"line {line}: {fault}");
            }

            rows.Add(row.Id, row);
        }

        // Starts only when all lines are collected, so a prerequisite may stand further down in
        // the text than the row that names it.
        foreach (var row in rows.Values.Where(row => row.PrerequisiteOpenId is not null))
        {
            CheckPrerequisites(row, rows);
        }

        // Sorted by stage so that neighbours in the list are the neighbours in the chain; the id
        // settles the order of equal stages, which CheckChain then refuses.
        CheckChain([.. rows.Values.OrderBy(row => row.StageEnd).ThenBy(row => row.Id)]);
        WorldOpenSheet sheet = new();
        sheet.Set(csv);
        Compare(rows.Count, sheet.Count);
    }

    public IEnumerable<Row> ByWorld(int worldId) => (OrderedList ?? []).Where(row => row.WorldId == worldId);

    /// <summary>
    /// The first arm that matches gives the message, so their order counts. An unreadable id falls
    /// under the first one, and the range checks run only on rows whose cells were all readable.
    /// Both ranges include their ends: with a fallback of 1000, a min_block_index of 1000 passes
    /// and 1001 does not.
    /// </summary>
    private static string? FaultOf(Row row, IReadOnlyList<string> fields, Dictionary<int, Row> rows) => row switch
    {
        { Id: < 1 } => $"id({Cell(fields, 0)}) must be a positive integer.",
        _ when rows.ContainsKey(row.Id) => $"duplicated id({row.Id}).",
        { IsValid: false } => "every cell must be an integer (prerequisite_open_id may be empty).",
        { FallbackBlockIndex: < 1 } => $"fallback_block_index({row.FallbackBlockIndex}) must be greater than 0.",
        _ when row.MinBlockIndex < 0 || row.MinBlockIndex > row.FallbackBlockIndex =>
            $"min_block_index({row.MinBlockIndex}) must be between 0 and fallback_block_index({row.FallbackBlockIndex}).",
        _ when row.EffectiveDelayBlock < 0 || row.EffectiveDelayBlock > row.FallbackBlockIndex =>
            $"effective_delay_block({row.EffectiveDelayBlock}) must be between 0 and fallback_block_index({row.FallbackBlockIndex}).",
        _ => null,
    };

    private static void CheckPrerequisites(Row row, Dictionary<int, Row> rows)
    {
        var first = row.PrerequisiteOpenId!.Value;
        if (!rows.TryGetValue(first, out var prerequisite))
        {
            throw new SheetRowValidateException($"id({row.Id}): prerequisite_open_id({first}) does not exist.");
        }

        // A prerequisite must end at a lower stage. The row with the lowest stage can therefore
        // have none, which is why CheckChain need not look at the first row.
        if (prerequisite.StageEnd >= row.StageEnd)
        {
            throw new SheetRowValidateException(
                $"id({row.Id}): stage_end({row.StageEnd}) must be greater than stage_end({prerequisite.StageEnd}) of its prerequisite({first}).");
        }

        // Remembers the ids already passed, so the walk ends even in a loop. If id 1 ends at 50
        // and needs 2, while id 2 ends at 30 and needs 1, row 1 passes the stage check, goes on to
        // 2, and is stopped when 2 leads back to 1.
        HashSet<int> seen = [row.Id];
        for (var current = row; current.PrerequisiteOpenId is { } next;)
        {
            if (!seen.Add(next))
            {
                throw new SheetRowValidateException($"id({row.Id}): prerequisite chain loops back to id({next}).");
            }

            if (!rows.TryGetValue(next, out current!))
            {
                throw new SheetRowValidateException($"id({row.Id}): prerequisite_open_id({next}) in its chain does not exist.");
            }
        }
    }

    private static void CheckChain(List<Row> rows)
    {
        // Pairs each row with the one before it; an empty table or a single row gives no pairs and
        // passes. For ids 1, 2, 3 ending at 50, 100, 150, row 3 has to name 2, and naming 1 is
        // refused although 1 exists and ends lower.
        foreach (var (previous, row) in rows.Zip(rows.Skip(1)))
        {
            if (row.StageEnd == previous.StageEnd)
            {
                throw new SheetRowValidateException(
                    $"id({row.Id}): stage_end({row.StageEnd}) duplicates id({previous.Id}); each opening must end at a different stage.");
            }

            if (row.PrerequisiteOpenId != previous.Id)
            {
                throw new SheetRowValidateException(
                    $"id({row.Id}): id({previous.Id}) opens up to stage {previous.StageEnd} just below this row, so prerequisite_open_id must be {previous.Id}.");
            }
        }
    }

    public class Row : SheetRow<int>
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public int WorldId { get; private set; }

        /// <summary>The last stage that becomes open.</summary>
        public int StageEnd { get; private set; }

        /// <summary>
        /// Null when the cell is empty, which marks the start of the chain.
        /// </summary>
        public int? PrerequisiteOpenId { get; private set; }

        public long MinBlockIndex { get; private set; }

        /// <summary>From here on the opening holds whatever the counters say.</summary>
        public long FallbackBlockIndex { get; private set; }

        public long EffectiveDelayBlock { get; private set; }

        /// <summary>
        /// Says only that the cells were readable and the id positive; ranges and the chain are the
        /// matter of ValidateCsv.
        /// </summary>
        public bool IsValid { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            var complete = TryInt(fields, 0, out var id) & TryInt(fields, 1, out var worldId) & TryInt(fields, 2, out var stageEnd);
            // An empty cell is allowed here, but one with unreadable text still makes the row
            // incomplete.
            if (Cell(fields, 3) is not null)
            {
                complete &= TryInt(fields, 3, out var prerequisite);
                PrerequisiteOpenId = prerequisite;
            }

            complete &= TryLong(fields, 4, out var least) & TryLong(fields, 5, out var fallback) & TryLong(fields, 6, out var delay);
            Id = id;
            WorldId = worldId;
            StageEnd = stageEnd;
            MinBlockIndex = least;
            FallbackBlockIndex = fallback;
            EffectiveDelayBlock = delay;
            IsValid = complete && id > 0;
        }
    }
}
