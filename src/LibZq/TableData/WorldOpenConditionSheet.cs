/*
 * Holds the counter thresholds of each opening, sorted into numbered groups. Loading is lenient:
 * Row.Set marks a bad line through IsValid instead of throwing, and the queries pass over such
 * rows by way of Valid. ValidateCsv is the strict path, which names the faulty line and then loads
 * the same text into a sheet to compare the counts.
 */
namespace Velmora.TableData;

using static Velmora.TableData.WorldOpenCsv;

/// <summary>What a world opening waits for: all conditions of any one of its groups.</summary>
public class WorldOpenConditionSheet() : Sheet<int, WorldOpenConditionSheet.Row>(nameof(WorldOpenConditionSheet))
{
    public static readonly IReadOnlyList<string> ColumnNames = ["open_id", "condition_group", "counter_id", "threshold"];

    private int _lastKey;

    public static void ValidateCsv(string csv)
    {
        var rows = ReadRows(csv, ColumnNames);
        foreach (var (line, fields) in rows)
        {
            var row = new Row();
            row.Set(fields);
            if (!row.IsValid)
            {
                throw new SheetRowValidateException(
                    $"line {line}: open_id, condition_group, counter_id and threshold must be positive integers.");
            }
        }

        // Loads the text the usual way as well, so that a line which the strict reader took but
        // the sheet skipped or read differently shows up as a difference in count.
        WorldOpenConditionSheet sheet = new();
        sheet.Set(csv);
        Compare(rows.Count, sheet.Values.Count(row => row.IsValid));
    }

    /// <summary>
    /// An opening can name the same counter in several groups, hence the Distinct.
    /// </summary>
    public IEnumerable<int> OpenIdsReferencing(int counterId) =>
        Valid.Where(row => row.CounterId == counterId).Select(row => row.OpenId).Distinct();

    /// <summary>
    /// Groups come by rising number. Rows in groups 2, 1, 2 give first the one row of group 1, then
    /// the two of group 2; an unknown opening gives an empty sequence.
    /// </summary>
    public IEnumerable<List<Row>> GroupsOf(int openId) =>
        Valid.Where(row => row.OpenId == openId)
            .GroupBy(row => row.ConditionGroup)
            .OrderBy(group => group.Key)
            .Select(group => group.ToList());

    private IEnumerable<Row> Valid => (OrderedList ?? []).Where(row => row.IsValid);

    /// <summary>The text has no key of its own, so rows are numbered as they come.</summary>
    protected override void AddRow(int key, Row value)
    {
        // The key passed in is ignored, as RowKey is not yet set when the line is parsed. The row
        // gets its number before it is added, so that Key agrees with the key it is stored under.
        value.AssignKey(++_lastKey);
        Add(_lastKey, value);
    }

    public class Row : SheetRow<int>
    {
        public override int Key => RowKey;

        public int RowKey { get; private set; }

        public int OpenId { get; private set; }

        public int ConditionGroup { get; private set; }

        public int CounterId { get; private set; }

        public long Threshold { get; private set; }

        public bool IsValid { get; private set; }

        public void AssignKey(int key) => RowKey = key;

        public override void Set(IReadOnlyList<string> fields)
        {
            // The single & runs all four parses even after a failure, so each out variable is set
            // when it is copied below.
            var complete = TryInt(fields, 0, out var openId) & TryInt(fields, 1, out var group)
                & TryInt(fields, 2, out var counterId) & TryLong(fields, 3, out var threshold);
            OpenId = openId;
            ConditionGroup = group;
            CounterId = counterId;
            Threshold = threshold;
            IsValid = complete && openId > 0 && group > 0 && counterId > 0 && threshold > 0;
        }
    }
}
