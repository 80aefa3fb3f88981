namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.State;

/// <summary>What to do next; a press leads there.</summary>
public sealed class GuidedQuest : Component
{
    public required GuidedQuestCell _worldQuestCell { get; init; }

    public required GuidedQuestCell _combinationEquipmentQuestCell { get; init; }

    public required GuidedQuestCell _eventDungeonQuestCell { get; init; }

    public required GuidedQuestCell _craftEventItemQuestCell { get; init; }

    /// <summary>For a hero, or for nobody.</summary>
    public void Show(AvatarState? avatarState, System.Action? onComplete = null, bool ignoreAnimation = false) => onComplete?.Invoke();

    public void Hide(bool ignoreAnimation = false) => SceneObject.SetActive(false);

    public void UpdateList(AvatarState? avatarState, System.Action? onComplete = null) => onComplete?.Invoke();

    public void SetWorldQuestToInProgress(int stageId)
    {
    }

    public void SetEventDungeonStageToInProgress(int eventDungeonStageId)
    {
    }

    /// <summary>Tells whether there was a goal that this stage fulfils.</summary>
    public void ClearWorldQuest(int stageId, Action<bool> onComplete) => onComplete(false);

    public void ClearEventDungeonStage(int eventDungeonStageId, Action<bool> onComplete) => onComplete(false);
}
