namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A companion as a line of a list: what it can do for the craft at hand.</summary>
public sealed class PetDescriptionView : Component
{
    public required Button button { get; init; }

    public required SceneObject selectButtonObject { get; init; }

    public required SceneObject inUseObject { get; init; }

    public required SceneObject descriptionObject { get; init; }

    public required SceneObject emptyObject { get; init; }

    public required Label titleText { get; init; }

    public required ItemCell petIconImage { get; init; }

    public required Label levelText { get; init; }

    public required SceneObject equippedObject { get; init; }

    public required Label descriptionText { get; init; }

    public required Image dimmedImage { get; init; }
}
