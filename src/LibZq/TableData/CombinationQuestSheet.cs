/*
 * Reads quest lines that name an item type and subtype: the base quest row parses first, then
 * cells 3 and 4 must each hold something Enum.Parse accepts, or Set throws.
 */
namespace Velmora.TableData;

using Velmora.Model.Item;

/// <summary>Quests to craft items of one kind.</summary>
public class CombinationQuestSheet() : Sheet<int, CombinationQuestSheet.Row>(nameof(CombinationQuestSheet))
{
    public class Row : QuestSheet.Row
    {
        public ItemType ItemType { get; private set; }

        public ItemSubType ItemSubType { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            ItemType = Enum.Parse<ItemType>(fields[3]);
            ItemSubType = Enum.Parse<ItemSubType>(fields[4]);
        }
    }
}
