/*
 * Reads the price of each crafting slot in four currencies, with the slot as the key.
 */
namespace Velmora.TableData;

using System.Numerics;
using static Velmora.TableData.TableExtensions;

/// <summary>What opens a crafting slot. All prices above 0 are charged together.</summary>
public class UnlockCombinationSlotCostSheet() : Sheet<int, UnlockCombinationSlotCostSheet.Row>(nameof(UnlockCombinationSlotCostSheet))
{
    public class Row : SheetRow<int>
    {
        public int SlotId;
        public int CrystalPrice;
        public int GoldenDustPrice;
        public int RubyDustPrice;
        public BigInteger QmzPrice;

        public override int Key => SlotId;

        public override void Set(IReadOnlyList<string> fields)
        {
            // Cells that are empty or unreadable count as 0, which for a price means that nothing
            // is charged. The cells themselves must exist, since each is read by its index.
            SlotId = ParseInt(fields[0], 0);
            CrystalPrice = ParseInt(fields[1], 0);
            GoldenDustPrice = ParseInt(fields[2], 0);
            RubyDustPrice = ParseInt(fields[3], 0);
            QmzPrice = ParseInt(fields[4], 0);
        }
    }
}
