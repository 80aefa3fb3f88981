/*
 * Maps each season to its boss, its range of blocks and its prices. Row.Set fills the fields by
 * fixed position, so the order of the cells may only change together with the table.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The seasons of the world bosses. Prices are whole units: the fee in crystals, tickets in the main currency.</summary>
public class WorldBossListSheet() : Sheet<int, WorldBossListSheet.Row>(nameof(WorldBossListSheet))
{
    public class Row : SheetRow<int>
    {
        public int Id;
        /// <summary>
        /// Not the key, so the same boss can come back in several seasons.
        /// </summary>
        public int BossId;
        public long StartedBlockIndex;
        public long EndedBlockIndex;
        public int EntranceFee;
        public int TicketPrice;
        public int AdditionalTicketPrice;
        public int MaxPurchaseCount;

        public override int Key => Id;

        /// <summary>
        /// Reads eight cells without checking the count, so a shorter line throws instead of
        /// leaving later fields at 0.
        /// </summary>
        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0]);
            BossId = ParseInt(fields[1]);
            StartedBlockIndex = ParseLong(fields[2]);
            EndedBlockIndex = ParseLong(fields[3]);
            EntranceFee = ParseInt(fields[4]);
            TicketPrice = ParseInt(fields[5]);
            AdditionalTicketPrice = ParseInt(fields[6]);
            MaxPurchaseCount = ParseInt(fields[7]);
        }
    }
}
