/*
 * Reads the schedule of boosts and answers which row, if any, holds for a target, an id and a
 * block. Loading and checking are separate: Row.Set does not reject a bad cell but leaves the row
 * invalid, while ValidateCsv goes through the same text and throws with the line and the first
 * fault. A rule calls FindActive and then Apply on the row it gets. Apply itself checks neither
 * validity nor blocks, so a row should come from FindActive. TrySetBoost and FaultOf test the same
 * cells and have to be changed together.
 */
namespace Velmora.TableData;

using static Velmora.TableData.WorldOpenCsv;

/// <summary>
/// Temporary boosts: each row changes one number of the rules for a while. Rows never add up; of several that match the lowest id
/// counts. A bad row stays, marked invalid, and matches nothing.
/// </summary>
public partial class BoostScheduleSheet() : PatchedSheet<BoostScheduleSheet.Row>(nameof(BoostScheduleSheet))
{
    public const string AnyTargetId = "*";
    public const char TargetIdRangeSeparator = '~';
    /// <summary>
    /// Also keeps the arithmetic within decimal: the greatest long times this value is about 2 *
    /// 10^28, below the decimal limit of about 7.9 * 10^28.
    /// </summary>
    public const int MaxAbsoluteValue = int.MaxValue;

    /// <summary>
    /// Set, TrySetBoost and FaultOf read the cells by position, 0 to 6 in this order, so a moved
    /// column must be moved there too.
    /// </summary>
    public static readonly IReadOnlyList<string> ColumnNames = ["id", "target", "target_id", "op", "value", "start_block", "end_block"];

    public enum Operation
    {
        Mul = 0,
        Add = 1,
    }

    /// <summary>
    /// Stops at the first faulty row. The id is tested first, since only a positive id may enter
    /// the set that finds duplicates.
    /// </summary>
    public static void ValidateCsv(string csv)
    {
        HashSet<int> ids = [];
        foreach (var (line, fields) in EachRow(csv, ColumnNames))
        {
            var row = new Row();
            row.Set(fields);
            var fault = row.Id < 1 ? $"id({Cell(fields, 0)}) must be a positive integer."
                : !ids.Add(row.Id) ? $"duplicated id({row.Id})."
                : row.IsValid ? null
                : Row.FaultOf(fields);
            if (fault is not null)
            {
                throw new SheetRowValidateException($"line {line}: {fault}");
            }
        }

        // Loads the text once more in the ordinary way and compares the counts, so that a row
        // which the loader drops or merges does not go unnoticed.
        BoostScheduleSheet sheet = new();
        sheet.Set(csv);
        Compare(ids.Count, sheet.Count);
    }

    /// <summary>
    /// The first match wins, so the list must be in ascending order of id for the lowest id to
    /// count. Gives null if there is no list or no row matches, which means that the plain number
    /// stays.
    /// </summary>
    public Row? FindActive(string target, int targetId, long blockIndex) =>
        OrderedList?.FirstOrDefault(row => row.Matches(target, targetId, blockIndex));

    public class Row : SheetRow<int>
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public string Target { get; private set; } = string.Empty;

        /// <summary>No value means every id.</summary>
        public int? TargetIdBegin { get; private set; }

        public int? TargetIdEnd { get; private set; }

        public Operation Op { get; private set; }

        public decimal Value { get; private set; }

        public long StartBlockIndex { get; private set; }

        /// <summary>The first block that is no longer boosted.</summary>
        public long EndBlockIndex { get; private set; }

        public bool IsValid { get; private set; }

        /// <summary>
        /// IsValid has to be tested: a row whose target_id could not be read also has a null
        /// TargetIdBegin and would otherwise match every id.
        /// </summary>
        public bool Matches(string target, int targetId, long blockIndex) =>
            IsValid && Target == target
            && (TargetIdBegin is null || (TargetIdBegin <= targetId && targetId <= TargetIdEnd))
            && Lasts(blockIndex);

        /// <summary>
        /// The end is exclusive: a row from 100 to 200 holds for blocks 100 to 199, and another may
        /// begin at 200 without overlap.
        /// </summary>
        public bool Lasts(long blockIndex) => StartBlockIndex <= blockIndex && blockIndex < EndBlockIndex;

        /// <summary>
        /// The clamp to int.MaxValue comes before the cast, so a large product ends at that value
        /// instead of overflowing.
        /// </summary>
        public int Apply(int baseValue) => (int)Boosted(baseValue, int.MaxValue);

        public long Apply(long baseValue) => (long)Boosted(baseValue, long.MaxValue);

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = TryInt(fields, 0, out var id) ? id : 0;
            Target = Cell(fields, 1) ?? string.Empty;
            // TrySetBoost stands first because && stops at the first false: this way the remaining
            // cells are stored even if the id or the target is bad.
            IsValid = TrySetBoost(fields) && Id > 0 && Target.Length > 0;
        }

        /// <summary>The first thing wrong with the cells of an invalid row.</summary>
        internal static string FaultOf(IReadOnlyList<string> fields)
        {
            if (Cell(fields, 1) is null)
            {
                return "target is empty.";
            }

            if (!TryTargetIds(Cell(fields, 2), out _, out _))
            {
                return $"target_id({Cell(fields, 2)}) must be a positive integer, a range such as \"1~50\" whose ends are positive and in order, or \"*\".";
            }

            if (!TryOperation(Cell(fields, 3), out var op))
            {
                return $"op({Cell(fields, 3)}) must be MUL or ADD.";
            }

            // Needs the operation from the step before, because the allowed values and the message
            // depend on it: 1.5 is fine for MUL but not for ADD.
            if (!TryValue(fields, out var value) || !Allows(op, value))
            {
                return op is Operation.Add
                    ? $"value({Cell(fields, 4)}) must be an integer for ADD and at most {MaxAbsoluteValue} in magnitude."
                    : $"value({Cell(fields, 4)}) must be greater than 0 for MUL and at most {MaxAbsoluteValue}.";
            }

            if (!TryLong(fields, 5, out var start) || start < 0)
            {
                return $"start_block({Cell(fields, 5)}) must be a non-negative integer.";
            }

            // The general text is left for a row whose cells all pass the tests here although the
            // caller found it invalid.
            return TryLong(fields, 6, out var end) && end > start
                ? "row is invalid."
                : $"end_block({Cell(fields, 6)}) must be an integer greater than start_block({start}).";
        }

        /// <summary>
        /// Stores each cell as soon as it is read, so an invalid row keeps what came before its
        /// first unreadable cell and defaults after it.
        /// </summary>
        private bool TrySetBoost(IReadOnlyList<string> fields)
        {
            if (!TryTargetIds(Cell(fields, 2), out var begin, out var end))
            {
                return false;
            }

            TargetIdBegin = begin;
            TargetIdEnd = end;
            if (!TryOperation(Cell(fields, 3), out var op))
            {
                return false;
            }

            Op = op;
            if (!TryValue(fields, out var value))
            {
                return false;
            }

            Value = value;
            if (!TryLong(fields, 5, out var start))
            {
                return false;
            }

            StartBlockIndex = start;
            if (!TryLong(fields, 6, out var last))
            {
                return false;
            }

            EndBlockIndex = last;
            // Range checks come last, when everything is stored. An equal start and end is
            // refused, as such a row would hold for no block.
            return Allows(op, value) && start >= 0 && start < last;
        }

        private static bool TryTargetIds(string? cell, out int? begin, out int? end)
        {
            begin = null;
            end = null;
            // Both an empty cell and * leave the ends null; only the result tells them apart,
            // false for the empty cell and true for *.
            if (cell is null or AnyTargetId)
            {
                return cell is not null;
            }

            var parts = cell.Split(TargetIdRangeSeparator, StringSplitOptions.TrimEntries);
            // A single id gives one part, so parts[0] and parts[^1] are the same and "7" becomes 7
            // to 7. "1~2~3", "5~", "0~4" and "50~1" are refused.
            if (parts.Length > 2
                || !TableExtensions.TryParseInt(parts[0], out var first) || first < 1
                || !TableExtensions.TryParseInt(parts[^1], out var last) || last < first)
            {
                return false;
            }

            begin = first;
            end = last;
            return true;
        }

        private static bool TryOperation(string? cell, out Operation op)
        {
            // Anything but ADD yields Mul here, even an unknown text, so op counts only if the
            // result is true.
            op = cell is "ADD" ? Operation.Add : Operation.Mul;
            return cell is "ADD" or "MUL";
        }

        private static bool TryValue(IReadOnlyList<string> fields, out decimal value)
        {
            value = 0;
            return Cell(fields, 4) is { } cell && TableExtensions.TryParseDecimal(cell, out value);
        }

        /// <summary>
        /// ADD takes any whole number, including 0, negative ones and 1.0; MUL takes fractions but
        /// neither 0 nor less.
        /// </summary>
        private static bool Allows(Operation op, decimal value) => op is Operation.Add
            ? decimal.Truncate(value) == value && Math.Abs(value) <= MaxAbsoluteValue
            : value is > 0 and <= MaxAbsoluteValue;

        private decimal Boosted(decimal baseValue, decimal greatest)
        {
            // Floors before clamping: 7 with MUL 1.5 gives 10.5 and then 10, and 7 with ADD -10
            // gives -3, which the clamp raises to 0.
            var boosted = decimal.Floor(Op is Operation.Add ? baseValue + Value : baseValue * Value);
            return Math.Clamp(boosted, 0, greatest);
        }
    }
}
