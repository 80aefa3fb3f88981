namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Before a floor of the tower: its rules beside the hero, who may have to leave things behind.</summary>
public sealed partial class InfiniteTowerPreparation : Widget
{
    public required AvatarInformation information { get; init; }

    public required Button closeButton { get; init; }

    public required Label closeButtonText { get; init; }

    public required CostButton startButton { get; init; }

    public required SceneObject coverToBlockClick { get; init; }

    public required SceneObject blockStartingTextObject { get; init; }

    public required InfiniteTowerConditionView battleConditionView { get; init; }

    public required InfiniteTowerConditionView buffConditionView { get; init; }

    public required Label floorInfoText { get; init; }

    /// <summary>Where the ticket flies to.</summary>
    public required RectTransform buttonStarImageTransform { get; init; }
}
