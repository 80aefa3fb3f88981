/*
 * Loads the counter table, checks it strictly on request, and finds the counters that an event
 * touches. Row.Set tolerates bad cells and records the outcome in IsValid, which Matching uses to
 * pass over such rows. ValidateCsv parses the same lines through Row.Set but throws at the first
 * fault, naming the line. Afterwards it loads the text as a real sheet to compare the number of
 * rows.
 */
namespace Velmora.TableData;

using static Velmora.TableData.WorldOpenCsv;

/// <summary>What a counter of all players together counts.</summary>
public enum GlobalCounterType
{
    STAGE_FIRST_CLEAR = 0,
    STAGE_PLAY = 1,
    RECIPE_CRAFT = 2,
}

/// <summary>The counters that world openings wait for. A bad row stays, marked invalid, and counts nothing.</summary>
public class GlobalCounterSheet() : PatchedSheet<GlobalCounterSheet.Row>(nameof(GlobalCounterSheet))
{
    public static readonly IReadOnlyList<string> ColumnNames = ["id", "type", "target_begin", "target_end", "min_avatar_level"];

    public static void ValidateCsv(string csv)
    {
        HashSet<int> ids = [];
        foreach (var (line, fields) in ReadRows(csv, ColumnNames))
        {
            var row = new Row();
            row.Set(fields);
            // The arms are tried from the top and their order matters. The second also records the
            // id, so ids ends up with one entry per accepted line. IsValid must come before the
            // arms on range and type, since an unknown type is stored as STAGE_FIRST_CLEAR.
            var fault = row switch
            {
                { Id: < 1 } => $"id({Cell(fields, 0)}) must be a positive integer.",
                _ when !ids.Add(row.Id) => $"duplicated id({row.Id}).",
                { IsValid: false } =>
                    $"type must be one of {string.Join('/', Enum.GetNames<GlobalCounterType>())} and the other cells integers.",
                _ when row.TargetBegin > row.TargetEnd =>
                    $"target_begin({row.TargetBegin}) must not be greater than target_end({row.TargetEnd}).",
                { Type: GlobalCounterType.STAGE_FIRST_CLEAR } when row.TargetBegin != row.TargetEnd =>
                    $"{row.Type} counts a single stage, so target_begin({row.TargetBegin}) must equal target_end({row.TargetEnd}).",
                _ => null,
            };
            if (fault is not null)
            {
                throw new SheetRowValidateException($"line {line}: {fault}");
            }
        }

        // Loads the text the ordinary way too and hands Compare both counts: the ids checked above
        // and the rows the sheet kept.
        GlobalCounterSheet sheet = new();
        sheet.Set(csv);
        Compare(ids.Count, sheet.Count);
    }

    /// <summary>
    /// Both ends count: a range of 5 to 10 matches target 10 but not 11. A sheet that was never
    /// loaded yields nothing. MinAvatarLevel is not looked at here.
    /// </summary>
    public IEnumerable<Row> Matching(GlobalCounterType type, int target) =>
        (OrderedList ?? []).Where(row => row.IsValid && row.Type == type && row.TargetBegin <= target && target <= row.TargetEnd);

    public class Row : SheetRow<int>
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public GlobalCounterType Type { get; private set; }

        public int TargetBegin { get; private set; }

        public int TargetEnd { get; private set; }

        public int MinAvatarLevel { get; private set; }

        public bool IsValid { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            var complete = TryInt(fields, 0, out var id);
            // The position among the names serves as the enum's value, which works because the
            // values run 0, 1, 2 without gaps; "RECIPE_CRAFT" gives 2 and an unknown name -1.
            var type = Array.IndexOf(Enum.GetNames<GlobalCounterType>(), Cell(fields, 1));
            // The single & runs every TryInt even after one has failed, so all three values are
            // set whatever the outcome.
            complete &= TryInt(fields, 2, out var begin) & TryInt(fields, 3, out var end) & TryInt(fields, 4, out var level);
            Id = id;
            // An unknown type, -1, is stored as 0 to stay a defined enum value; IsValid below
            // still tests the raw index.
            Type = (GlobalCounterType)Math.Max(0, type);
            TargetBegin = begin;
            TargetEnd = end;
            MinAvatarLevel = level;
            IsValid = complete && type >= 0 && id > 0;
        }
    }
}
