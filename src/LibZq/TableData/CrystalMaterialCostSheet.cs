/*
 * Reads a crystal price for each material, keyed by the material's item id; both cells are parsed
 * without a fallback value, and the price is a long, unlike the id.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The crystals that stand in for one missing material.</summary>
public class CrystalMaterialCostSheet() : Sheet<int, CrystalMaterialCostSheet.Row>(nameof(CrystalMaterialCostSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => ItemId;

        public int ItemId { get; private set; }

        public long CRYSTAL { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            ItemId = ParseInt(fields[0]);
            CRYSTAL = ParseLong(fields[1]);
        }
    }
}
