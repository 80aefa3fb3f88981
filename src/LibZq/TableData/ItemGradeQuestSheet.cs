/*
 * Adds a grade to the common quest row: Set first hands the whole line to the base, then reads its
 * own column.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>Quests to own different items of a grade.</summary>
public class ItemGradeQuestSheet() : Sheet<int, ItemGradeQuestSheet.Row>(nameof(ItemGradeQuestSheet))
{
    public class Row : QuestSheet.Row
    {
        public int Grade { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            // The first three columns are left to the base row.
            Grade = ParseInt(fields[3], 0);
        }
    }
}
