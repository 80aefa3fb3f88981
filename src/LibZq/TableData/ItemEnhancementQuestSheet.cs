namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>Quests to bring items of a grade to a level, a number of times.</summary>
public class ItemEnhancementQuestSheet() : Sheet<int, ItemEnhancementQuestSheet.Row>(nameof(ItemEnhancementQuestSheet))
{
    public class Row : QuestSheet.Row
    {
        public int Grade { get; private set; }

        public int Count { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            Grade = ParseInt(fields[3], 0);
            Count = ParseInt(fields[4], 0);
        }
    }
}
