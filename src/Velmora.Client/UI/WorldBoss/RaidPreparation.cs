namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Before the world boss: what the hero wears, and what it takes to fight.</summary>
public sealed partial class RaidPreparation : Widget
{
    /// <summary>For those who build the game: the fight is not shown.</summary>
    public required ToggleControl toggle { get; init; }

    public required AvatarInformation information { get; init; }

    public required PushButton startButton { get; init; }

    public required Button closeButton { get; init; }

    public required Label closeButtonText { get; init; }

    /// <summary>Asked for once, by the first fight of a season.</summary>
    public required Label crystalText { get; init; }

    public required Label ticketText { get; init; }

    /// <summary>Where the crystals and the ticket fly to.</summary>
    public required Image crystalImage { get; init; }

    public required Image ticketImage { get; init; }

    public float animationTime { get; init; } = 1;

    public bool moveToLeft { get; init; }

    public float middleXGap { get; init; } = 1;

    public required SceneObject coverToBlockClick { get; init; }

    /// <summary>Stands where the button would be, and says why there is none.</summary>
    public required Label blockStartingText { get; init; }

    public required SceneObject crystalContainer { get; init; }

    public required SceneObject currencyContainer { get; init; }

    public bool IsSkipRender => toggle.IsOn;
}
