/*
 * Adds an item type to the common quest row, which the base reads from the same line first.
 */
namespace Velmora.TableData;

using Velmora.Model.Item;

/// <summary>Quests to own different items of a type.</summary>
public class ItemTypeCollectQuestSheet() : Sheet<int, ItemTypeCollectQuestSheet.Row>(nameof(ItemTypeCollectQuestSheet))
{
    public class Row : QuestSheet.Row
    {
        public ItemType ItemType { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            // Unlike a number with a fallback, an empty or unknown name throws.
            ItemType = Enum.Parse<ItemType>(fields[3]);
        }
    }
}
