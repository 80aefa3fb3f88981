/*
 * Reads the icons of custom crafts, each tied to an equipment subtype, with the relationship it
 * requires and a ratio for the draw. The base row parses the id before the remaining cells.
 */
namespace Velmora.TableData.CustomEquipmentCraft;

using Velmora.Model.Item;
using static Velmora.TableData.TableExtensions;

/// <summary>The looks that a custom craft can give.</summary>
public class CustomEquipmentCraftIconSheet() : Sheet<int, CustomEquipmentCraftIconSheet.Row>(nameof(CustomEquipmentCraftIconSheet))
{
    public class Row : IdRow
    {
        public ItemSubType ItemSubType { get; private set; }

        public int IconId { get; private set; }

        public int RequiredRelationship { get; private set; }

        public bool RandomOnly { get; private set; }

        public int Ratio { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            ItemSubType = Enum.Parse<ItemSubType>(fields[1]);
            IconId = ParseInt(fields[2]);
            RequiredRelationship = ParseInt(fields[3]);
            // True is the fallback, so a cell without a readable value makes the icon random-only.
            RandomOnly = ParseBool(fields[4], true);
            Ratio = ParseInt(fields[5]);
        }
    }
}
