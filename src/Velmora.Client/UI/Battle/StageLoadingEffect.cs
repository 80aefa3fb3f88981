namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game.Battle;

/// <summary>The hero runs on to the next stage while it is made ready.</summary>
public sealed partial class StageLoadingEffect : Widget
{
    /// <summary>Lands side by side; they pass by without end.</summary>
    public required IReadOnlyList<Scenery> images { get; init; }

    public required CanvasGroup imageGroup { get; init; }

    public required RectTransform character { get; init; }

    public required LoadingModule loadingModule { get; init; }

    /// <summary>In seconds.</summary>
    public float imageFadeDuration { get; init; } = 0.5f;

    public void Show(StageType stageType, string background, string worldName, int stageId, bool isNext, int clearedStageId) => Show();
}
