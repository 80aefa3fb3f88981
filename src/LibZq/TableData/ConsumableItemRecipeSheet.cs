/*
 * Reads recipes whose result is a consumable item, one row per line. Set lets the base row take
 * the id, then fills costs, materials and the result id from fixed cells.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

public class ConsumableItemRecipeSheet() : Sheet<int, ConsumableItemRecipeSheet.Row>(nameof(ConsumableItemRecipeSheet))
{
    public class Row : IdRow
    {
        public long RequiredBlockIndex { get; private set; }

        public int RequiredActionPoint { get; private set; }

        public decimal RequiredGold { get; private set; }

        public List<EquipmentItemSubRecipeSheet.MaterialInfo> Materials { get; } = [];

        public int ResultConsumableItemId { get; private set; }

        /// <summary>
        /// Returns the row's own list, so a caller that changes it changes the row.
        /// </summary>
        public List<EquipmentItemSubRecipeSheet.MaterialInfo> GetAllMaterials() => Materials;

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            RequiredBlockIndex = ParseLong(fields[1]);
            RequiredActionPoint = ParseInt(fields[2]);
            RequiredGold = ParseDecimal(fields[3]);
            // The result id sits in cell 12, which leaves cells 4 to 11 to the materials.
            Materials.AddRange(EquipmentItemSubRecipeSheet.MaterialInfo.ReadAll(fields, 4, 4));
            ResultConsumableItemId = ParseInt(fields[12]);
        }
    }
}
