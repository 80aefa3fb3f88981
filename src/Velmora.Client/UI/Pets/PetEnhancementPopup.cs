namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A companion is called, or grows.</summary>
public sealed partial class PetEnhancementPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    public required Puppet petSkeletonGraphic { get; init; }

    public required PetInfoView petInfoView { get; init; }

    public required Label contentText { get; init; }

    public required CostButton submitButton { get; init; }

    /// <summary>Seen only while it grows, not when it is called for the first time.</summary>
    public required IReadOnlyList<SceneObject> levelUpUIList { get; init; }

    public required Label currentLevelText { get; init; }

    public required Label targetLevelText { get; init; }

    public required StepSlider slider { get; init; }

    public required Image soulStoneImage { get; init; }

    public required Label soulStoneCostText { get; init; }

    public required SceneObject soulStoneNotEnoughObject { get; init; }

    public required Button soulStoneIconButton { get; init; }

    public required SceneObject costObject { get; init; }

    public required Label maxLevelText { get; init; }
}
