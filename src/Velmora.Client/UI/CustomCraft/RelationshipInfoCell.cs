namespace Velmora.UI;

using Velmora.Engine;

public sealed class RelationshipInfoCell : Component
{
    public required Label RelationshipSectionText { get; init; }

    public required Label CpText { get; init; }

    public required Label RequiredLevelText { get; init; }

    /// <summary>Marks the player's present step.</summary>
    public required SceneObject FocusObject { get; init; }
}
