/*
 * Reads quest lines that name one recipe: the base quest row takes its cells first, then cell 3 is
 * parsed as the recipe id.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>Quests to craft one recipe.</summary>
public class CombinationEquipmentQuestSheet() : Sheet<int, CombinationEquipmentQuestSheet.Row>(nameof(CombinationEquipmentQuestSheet))
{
    public class Row : QuestSheet.Row
    {
        public int RecipeId { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            RecipeId = ParseInt(fields[3]);
        }
    }
}
