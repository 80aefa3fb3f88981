/*
 * Extends the common quest row with the id of the item to gather, read from column 3 after the
 * base has read its own cells.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>Quests to gather an item.</summary>
public class CollectQuestSheet() : Sheet<int, CollectQuestSheet.Row>(nameof(CollectQuestSheet))
{
    public class Row : QuestSheet.Row
    {
        public int ItemId { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            ItemId = ParseInt(fields[3]);
        }
    }
}
