/*
 * Reads the crystals and materials that grinding yields, keyed by the id of the equipment. Set
 * takes three fixed cells and then up to two pairs of material id and count.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>What grinding a piece of equipment pays.</summary>
public class CrystalEquipmentGrindingSheet() : Sheet<int, CrystalEquipmentGrindingSheet.Row>(nameof(CrystalEquipmentGrindingSheet))
{
    public class Row : SheetRow<int>
    {
        public int ItemId;

        /// <summary>The row whose crystals count for the enhancement levels.</summary>
        public int EnchantBaseId;

        public long CRYSTAL;

        public List<(int MaterialId, int Count)> RewardMaterials = [];

        public override int Key => ItemId;

        public override void Set(IReadOnlyList<string> fields)
        {
            ItemId = ParseInt(fields[0]);
            EnchantBaseId = ParseInt(fields[1]);
            CRYSTAL = ParseLong(fields[2]);
            // The count check lets a line end after three cells. Pairs start at cells 3 and 5, and
            // an id that is zero or no number skips only its own pair.
            for (var i = 3; fields.Count > 3 && i < 7; i += 2)
            {
                if (TryParseInt(fields[i], out var id) && id != 0)
                {
                    RewardMaterials.Add((id, ParseInt(fields[i + 1])));
                }
            }
        }
    }
}
