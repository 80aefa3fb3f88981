/*
 * Adds the id of a monster to the common quest row, read after the base has taken its share of the
 * line.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>Quests to defeat one kind of monster.</summary>
public class MonsterQuestSheet() : Sheet<int, MonsterQuestSheet.Row>(nameof(MonsterQuestSheet))
{
    public class Row : QuestSheet.Row
    {
        public int MonsterId { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            MonsterId = ParseInt(fields[3], 0);
        }
    }
}
