/*
 * Parses the schedule of each event: one start block, separate end blocks for the dungeon and the
 * recipes, and the ticket settings. Set takes all nine cells by position, so the column order is
 * fixed.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>When an event's dungeon and recipes are open, both ends included, and how its tickets work.</summary>
public class EventScheduleSheet() : Sheet<int, EventScheduleSheet.Row>(nameof(EventScheduleSheet))
{
    /// <summary>
    /// Reads its own id instead of deriving from IdRow, because here each parse call, the id's
    /// included, passes 0 as a second argument.
    /// </summary>
    public class Row : SheetRow<int>
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public long StartBlockIndex { get; private set; }

        public long DungeonEndBlockIndex { get; private set; }

        public int DungeonTicketsMax { get; private set; }

        public int DungeonTicketsResetIntervalBlockRange { get; private set; }

        /// <summary>This and the next in tenths of a whole unit.</summary>
        public int DungeonTicketPrice { get; private set; }

        public int DungeonTicketAdditionalPrice { get; private set; }

        public int DungeonExpSeedValue { get; private set; }

        /// <summary>
        /// Shares StartBlockIndex with the dungeon but ends on its own: with start 100, dungeon end
        /// 200 and recipe end 250, block 220 has open recipes and a closed dungeon.
        /// </summary>
        public long RecipeEndBlockIndex { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0], 0);
            StartBlockIndex = ParseLong(fields[1], 0);
            DungeonEndBlockIndex = ParseLong(fields[2], 0);
            DungeonTicketsMax = ParseInt(fields[3], 0);
            DungeonTicketsResetIntervalBlockRange = ParseInt(fields[4], 0);
            DungeonTicketPrice = ParseInt(fields[5], 0);
            DungeonTicketAdditionalPrice = ParseInt(fields[6], 0);
            DungeonExpSeedValue = ParseInt(fields[7], 0);
            RecipeEndBlockIndex = ParseLong(fields[8], 0);
        }
    }
}
