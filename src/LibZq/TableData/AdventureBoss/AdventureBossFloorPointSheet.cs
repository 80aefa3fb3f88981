/*
 * Gives each floor the lower and upper bound of its points, keyed by the id of the floor's row. It
 * only stores the bounds; the draw happens elsewhere.
 */
namespace Velmora.TableData.AdventureBoss;

using static Velmora.TableData.TableExtensions;

/// <summary>The points for clearing a floor, drawn between two bounds.</summary>
public class AdventureBossFloorPointSheet() : Sheet<int, AdventureBossFloorPointSheet.Row>(nameof(AdventureBossFloorPointSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => FloorId;

        public int FloorId { get; private set; }

        public int MinPoint { get; private set; }

        public int MaxPoint { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            FloorId = ParseInt(fields[0], 0);
            // The bounds are taken as they stand in the table, without comparing them.
            MinPoint = ParseInt(fields[1], 0);
            MaxPoint = ParseInt(fields[2], 0);
        }
    }
}
