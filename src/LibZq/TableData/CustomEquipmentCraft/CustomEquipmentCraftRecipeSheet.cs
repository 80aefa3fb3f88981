/*
 * Reads the base costs of custom crafts, one line for an equipment subtype with its amounts of
 * scrolls and circles and its number of blocks. The subtype is an ordinary cell next to the row's
 * own id, so finding the costs for a subtype means searching the rows.
 */
namespace Velmora.TableData.CustomEquipmentCraft;

using Velmora.Model.Item;
using static Velmora.TableData.TableExtensions;

/// <summary>The scrolls, circles and blocks that a custom craft takes before the relationship's multipliers.</summary>
public class CustomEquipmentCraftRecipeSheet() : Sheet<int, CustomEquipmentCraftRecipeSheet.Row>(nameof(CustomEquipmentCraftRecipeSheet))
{
    public class Row : IdRow
    {
        public ItemSubType ItemSubType { get; private set; }

        public int ScrollAmount { get; private set; }

        public int CircleAmount { get; private set; }

        public long RequiredBlock { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            ItemSubType = Enum.Parse<ItemSubType>(fields[1]);
            ScrollAmount = ParseInt(fields[2]);
            CircleAmount = ParseInt(fields[3]);
            RequiredBlock = ParseLong(fields[4]);
        }
    }
}
