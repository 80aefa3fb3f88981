/*
 * Reads the skill options that a custom craft can draw for an equipment subtype, each with its
 * ratio. Rows have their own ids, so one subtype can have many options that compete by ratio.
 */
namespace Velmora.TableData.CustomEquipmentCraft;

using Velmora.Model.Item;
using static Velmora.TableData.TableExtensions;

public class CustomEquipmentCraftRecipeSkillSheet()
    : Sheet<int, CustomEquipmentCraftRecipeSkillSheet.Row>(nameof(CustomEquipmentCraftRecipeSkillSheet))
{
    public class Row : IdRow
    {
        public ItemSubType ItemSubType { get; private set; }

        public int ItemOptionId { get; private set; }

        public int Ratio { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            ItemSubType = Enum.Parse<ItemSubType>(fields[1]);
            ItemOptionId = ParseInt(fields[2]);
            Ratio = ParseInt(fields[3]);
        }
    }
}
