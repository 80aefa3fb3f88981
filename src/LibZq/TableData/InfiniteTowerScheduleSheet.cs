/*
 * Holds the schedule of each tower season as a Row: a block range, a floor range and the ticket
 * numbers. Set reads a line, the predicates compare a block index with the range, and the Validate
 * methods turn a mismatch into an exception that names the battle action or this sheet. The
 * Validate methods do not call one another, so a caller has to run each one it relies on.
 */
namespace Velmora.TableData;

using Velmora.Action.Exceptions;
using static Velmora.TableData.TableExtensions;

/// <summary>The seasons of the towers, both ends included, with their tickets and floors.</summary>
public class InfiniteTowerScheduleSheet() : Sheet<int, InfiniteTowerScheduleSheet.Row>(nameof(InfiniteTowerScheduleSheet))
{
    public class Row : IdRow
    {
        /// <summary>
        /// Only labels the exceptions thrown below.
        /// </summary>
        private const string ActionType = "InfiniteTowerBattle";

        public int InfiniteTowerId { get; private set; }

        public long StartBlockIndex { get; private set; }

        public long EndBlockIndex { get; private set; }

        public int DailyFreeTickets { get; private set; }

        public int MaxTickets { get; private set; }

        public int ResetIntervalBlocks { get; private set; }

        public int FloorBegin { get; private set; }

        public int FloorEnd { get; private set; }

        /// <summary>
        /// Both ends count: floors 1 to 100 make 100. Without floor columns the range is 1 to
        /// int.MaxValue, and the count is int.MaxValue too.
        /// </summary>
        public int FloorsCount => FloorEnd - FloorBegin + 1;

        /// <summary>
        /// For a season from 100 to 200, blocks 100 and 200 are both active; 99 is too early and
        /// 201 too late.
        /// </summary>
        public bool IsActive(long currentBlockIndex) => HasStarted(currentBlockIndex) && !HasEnded(currentBlockIndex);

        public bool HasStarted(long currentBlockIndex) => currentBlockIndex >= StartBlockIndex;

        public bool HasEnded(long currentBlockIndex) => currentBlockIndex > EndBlockIndex;

        /// <summary>
        /// Counts the blocks after the current one. In a season ending at 200, block 190 gives 10
        /// and block 200 gives 0 though the season is still active; Max keeps later blocks at 0
        /// too. Before the start, the wait is included.
        /// </summary>
        public long GetRemainingBlocks(long currentBlockIndex) => Math.Max(0, EndBlockIndex - currentBlockIndex);

        /// <summary>
        /// The tower's id is a column of its own, so a row found by its key may still belong to
        /// another tower; that is reported as a missing row.
        /// </summary>
        public void ValidateInfiniteTowerId(int expectedInfiniteTowerId, string addressesHex)
        {
            if (InfiniteTowerId != expectedInfiniteTowerId)
            {
                throw new SheetRowNotFoundException(
                    addressesHex,
                    nameof(InfiniteTowerScheduleSheet),
                    $"InfiniteTowerId mismatch. Expected: {expectedInfiniteTowerId}, Found: {InfiniteTowerId}");
            }
        }

        /// <summary>
        /// infiniteTowerId serves only the error text; it is not compared with the row's, which is
        /// the task of ValidateInfiniteTowerId.
        /// </summary>
        public void ValidateScheduleTiming(long currentBlockIndex, int infiniteTowerId, string addressesHex)
        {
            if (!HasStarted(currentBlockIndex))
            {
                throw new InfiniteTowerScheduleNotStartedException(
                    ActionType, addressesHex, infiniteTowerId, currentBlockIndex, StartBlockIndex);
            }

            if (HasEnded(currentBlockIndex))
            {
                throw new InfiniteTowerScheduleEndedException(ActionType, addressesHex, infiniteTowerId, currentBlockIndex, EndBlockIndex);
            }
        }

        /// <summary>
        /// Both ends are valid floors.
        /// </summary>
        public void ValidateFloorRange(int floorId, string addressesHex)
        {
            if (floorId < FloorBegin || floorId > FloorEnd)
            {
                throw new InvalidOperationException(
                    $"[{ActionType}][{addressesHex}] Floor {floorId} is out of range. Valid floor range for this schedule is {FloorBegin}-{FloorEnd}");
            }
        }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            InfiniteTowerId = ParseInt(fields[1]);
            StartBlockIndex = ParseLong(fields[2]);
            EndBlockIndex = ParseLong(fields[3]);
            DailyFreeTickets = ParseInt(fields[4]);
            MaxTickets = ParseInt(fields[5]);
            ResetIntervalBlocks = ParseInt(fields[6]);
            // Lines without the floor columns leave the tower open from floor 1 upwards.
            FloorBegin = fields.Count > 7 ? ParseInt(fields[7]) : 1;
            FloorEnd = fields.Count > 8 ? ParseInt(fields[8]) : int.MaxValue;
        }
    }
}
