/*
 * Extends the shared quest columns with the event to count, which Set reads by its enum name from
 * cell 3 after the base has run.
 */
namespace Velmora.TableData;

using Velmora.Model.Quest;

/// <summary>Quests that count an event.</summary>
public class GeneralQuestSheet() : Sheet<int, GeneralQuestSheet.Row>(nameof(GeneralQuestSheet))
{
    public class Row : QuestSheet.Row
    {
        public QuestEventType Event { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            Event = Enum.Parse<QuestEventType>(fields[3]);
        }
    }
}
