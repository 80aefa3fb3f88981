namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Before the tower: what the hero wears, and how many potions the way up takes.</summary>
public sealed partial class AdventureBossPreparation : Widget
{
    public required AvatarInformation information { get; init; }

    public required Button closeButton { get; init; }

    public required Label closeButtonText { get; init; }

    public required CostButton startButton { get; init; }

    /// <summary>Sparks around the button while it can be pressed.</summary>
    public required IReadOnlyList<Image> particles { get; init; }

    /// <summary>Where the potion flies to.</summary>
    public required RectTransform buttonStarImageTransform { get; init; }

    public float animationTime { get; init; } = 1;

    public bool moveToLeft { get; init; }

    public float middleXGap { get; init; } = 1;

    public required SceneObject coverToBlockClick { get; init; }

    /// <summary>Stands in place of the start button while the hero wears what he must not.</summary>
    public required SceneObject blockStartingTextObject { get; init; }

    /// <summary>The floor on which the hero stands.</summary>
    public required SceneObject hasBg { get; init; }
}
