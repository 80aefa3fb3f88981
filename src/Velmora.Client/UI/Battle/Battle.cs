namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game.Battle;

/// <summary>What lies over a fight: little, and all of it at the upper edge.</summary>
public sealed partial class Battle : Widget
{
    public required Label stageText { get; init; }

    public required GuidedQuest guidedQuest { get; init; }

    public required BossStatus bossStatus { get; init; }

    public required BossStatus enemyPlayerStatus { get; init; }

    public required RectTransform accelToggleRectTransform { get; init; }

    public required ToggleControl accelToggle { get; init; }

    public required Button accelToggleLockButton { get; init; }

    public required ToggleControl exitToggle { get; init; }

    public required Button helpButton { get; init; }

    public required WaveTrack stageProgressBar { get; init; }

    public required FloorProgressBar floorProgressBar { get; init; }

    public required ComboText comboText { get; init; }

    /// <summary>Streaks of speed behind a hard blow.</summary>
    public required SceneObject lineEffect { get; init; }

    public void Show(StageType stageType, int stageId, bool isExitReserved, bool isTutorial) => Show();

    public void ShowForTutorial(bool isPrologue, int stageId = 0) => Show();

    /// <summary>Strikes the stage from the list of tasks, and says whether it stood there.</summary>
    public void ClearStage(int stageId, Action<bool> onComplete) => onComplete(false);

    public void ShowComboText(bool attacked) => comboText.Show(attacked);

    public void SetAccelToggle(bool value)
    {
    }
}
