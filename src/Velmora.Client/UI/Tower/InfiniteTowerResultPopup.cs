namespace Velmora.UI;

using Velmora.Engine;
using Velmora.UI.Model;

/// <summary>How a floor of the tower ended.</summary>
public sealed partial class InfiniteTowerResultPopup : PopupWidget
{
    public required CanvasGroup canvasGroup { get; init; }

    public required Triumph victoryImageContainer { get; init; }

    public required Triumph defeatImageContainer { get; init; }

    public required Label floorText { get; init; }

    public required SceneObject rewardArea { get; init; }

    public required RewardRow rewardItems { get; init; }

    public required PushButton backButton { get; init; }

    /// <summary>The same floor once more, for those who lost.</summary>
    public required PushButton preparationButton { get; init; }

    public void Show(bool isClear, int floorId, IReadOnlyList<CountableItem> rewards) => Show();
}
