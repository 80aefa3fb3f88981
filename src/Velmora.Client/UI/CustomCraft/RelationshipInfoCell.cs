namespace Velmora.UI;

using Velmora.Engine;

public sealed class RelationshipInfoCell : Component
{
    public required Label relationshipSectionText { get; init; }

    public required Label cpText { get; init; }

    public required Label requiredLevelText { get; init; }

    /// <summary>Marks the player's present step.</summary>
    public required SceneObject focusObject { get; init; }
}
