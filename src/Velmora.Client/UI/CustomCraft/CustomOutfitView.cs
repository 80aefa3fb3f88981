namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One look that a piece can have.</summary>
public sealed class CustomOutfitView : Component
{
    public required ItemCell cell { get; init; }

    public required SceneObject selectionObject { get; init; }

    public required SceneObject disableObject { get; init; }

    public required SceneObject randomOnlyObject { get; init; }

    /// <summary>Any look will do: the smith chooses.</summary>
    public required SceneObject noRowObject { get; init; }

    public required Label requiredRelationshipText { get; init; }

    public required SceneObject notificationImage { get; init; }
}
