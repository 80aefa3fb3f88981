namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What to do next; a press leads there.</summary>
public sealed class GuidedQuest : Component
{
    public required GuidedQuestCell _worldQuestCell { get; init; }

    public required GuidedQuestCell _combinationEquipmentQuestCell { get; init; }

    public required GuidedQuestCell _eventDungeonQuestCell { get; init; }

    public required GuidedQuestCell _craftEventItemQuestCell { get; init; }
}
