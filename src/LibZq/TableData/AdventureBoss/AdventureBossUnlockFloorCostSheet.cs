/*
 * Lists two prices for each floor that can be unlocked, one in golden dust and one in the main
 * currency. The row carries both and leaves the choice to the caller.
 */
namespace Velmora.TableData.AdventureBoss;

using System.Numerics;
using static Velmora.TableData.TableExtensions;

/// <summary>What opens the next five floors, in one of two ways.</summary>
public class AdventureBossUnlockFloorCostSheet()
    : Sheet<int, AdventureBossUnlockFloorCostSheet.Row>(nameof(AdventureBossUnlockFloorCostSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => FloorId;

        public int FloorId { get; private set; }

        public int GoldenDustPrice { get; private set; }

        public BigInteger QmzPrice { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            FloorId = ParseInt(fields[0], 0);
            GoldenDustPrice = ParseInt(fields[1], 0);
            // Parsed as an int and only then widened, so the table's prices stay within the int
            // range.
            QmzPrice = ParseInt(fields[2], 0);
        }
    }
}
