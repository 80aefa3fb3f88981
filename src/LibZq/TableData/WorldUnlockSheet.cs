/*
 * Answers which worlds open when a stage is cleared, and keeps the crystal price beside each such
 * link. Row.Set insists on the four linking cells through Required and lets the price be absent.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>Which stage opens which world, and the crystals that open it earlier.</summary>
public class WorldUnlockSheet() : Sheet<int, WorldUnlockSheet.Row>(nameof(WorldUnlockSheet))
{
    /// <summary>
    /// World and stage must both match. Several rows may share them, so the list can hold more than
    /// one world; it is empty, not null, when the result is false.
    /// </summary>
    public bool TryGetUnlockedInformation(int clearedWorldId, int clearedStageId, out List<int> worldIdsToUnlock)
    {
        worldIdsToUnlock =
            [.. Values.Where(row => row.WorldId == clearedWorldId && row.StageId == clearedStageId).Select(row => row.WorldIdToUnlock)];
        return worldIdsToUnlock.Count > 0;
    }

    public class Row : SheetRow<int>
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public int WorldId { get; private set; }

        public int StageId { get; private set; }

        public int WorldIdToUnlock { get; private set; }

        public int CRYSTAL { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = Required(fields[0], nameof(Id));
            WorldId = Required(fields[1], nameof(WorldId));
            StageId = Required(fields[2], nameof(StageId));
            WorldIdToUnlock = Required(fields[3], nameof(WorldIdToUnlock));
            // A line of four cells gives a price of 0.
            CRYSTAL = fields.Count > 4 ? ParseInt(fields[4]) : 0;
        }

        /// <summary>
        /// Names the column in the exception, which the parse alone could not do. Only a cell of
        /// length 0 counts as missing; one with blanks goes on to ParseInt.
        /// </summary>
        private static int Required(string cell, string column) =>
            cell.Length == 0 ? throw new SheetRowColumnException(column) : ParseInt(cell);
    }
}
