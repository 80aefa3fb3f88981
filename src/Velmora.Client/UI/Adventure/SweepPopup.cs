namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game.Battle;

/// <summary>Many fights at one go.</summary>
public sealed partial class SweepPopup : PopupWidget
{
    public required CountSlider apSlider { get; init; }

    public required CountSlider apStoneSlider { get; init; }

    public required CountSlider ticketSlider { get; init; }

    public required CostButton startButton { get; init; }

    public required Button cancelButton { get; init; }

    /// <summary>The number that counts: how many fights it will be.</summary>
    public required Label totalPlayCountText { get; init; }

    public required Label expText { get; init; }

    public required Label starText { get; init; }

    public required Label contentText { get; init; }

    public required Label enoughCpText { get; init; }

    public required Label insufficientCpText { get; init; }

    public required SceneObject enoughCpContainer { get; init; }

    public required SceneObject insufficientCpContainer { get; init; }

    public required Label informationText { get; init; }

    /// <summary>Off, the hero only collects; on, he fights each of them.</summary>
    public required ToggleControl pageToggle { get; init; }

    public required CanvasGroup canvasGroupForRepeat { get; init; }

    public required IReadOnlyList<SceneObject> objectsForSweep { get; init; }

    public required IReadOnlyList<SceneObject> objectsForRepeat { get; init; }

    public required IReadOnlyList<SceneObject> objectsForEventDungeon { get; init; }

    public void Show(int worldId, int stageId, Action<StageType, int, int, bool> repeatBattleAction, bool ignoreShowAnimation = false) =>
        Show(ignoreShowAnimation);

    public void ShowEventDungeon(int eventScheduleId, int eventDungeonId, int eventDungeonStageId, bool ignoreShowAnimation = false) =>
        Show(ignoreShowAnimation);
}
