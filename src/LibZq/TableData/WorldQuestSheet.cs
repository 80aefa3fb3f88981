namespace Velmora.TableData;

/// <summary>Quests to clear a stage: the goal is its id.</summary>
public class WorldQuestSheet() : Sheet<int, WorldQuestSheet.Row>(nameof(WorldQuestSheet))
{
    public class Row : QuestSheet.Row;
}
