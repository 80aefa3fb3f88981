/*
 * Holds the block range of each grand finale and finds the one open at a given block.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

public class GrandFinaleScheduleSheet() : Sheet<int, GrandFinaleScheduleSheet.Row>(nameof(GrandFinaleScheduleSheet))
{
    /// <summary>
    /// Null means that none is open; if ranges overlap, the first in OrderedList wins. The sheet
    /// must be loaded beforehand.
    /// </summary>
    public Row? GetRowByBlockIndex(long blockIndex) => OrderedList!.FirstOrDefault(row => row.IsOpened(blockIndex));

    public class Row : IdRow
    {
        public long StartBlockIndex { get; private set; }

        public long EndBlockIndex { get; private set; }

        /// <summary>
        /// Both ends are open: a range of 100 to 200 includes block 200 but not 201.
        /// </summary>
        public bool IsOpened(long blockIndex) => StartBlockIndex <= blockIndex && blockIndex <= EndBlockIndex;

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            StartBlockIndex = ParseLong(fields[1]);
            EndBlockIndex = ParseLong(fields[2]);
        }
    }
}
