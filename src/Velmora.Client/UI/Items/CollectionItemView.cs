namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One thing that a row asks for.</summary>
public sealed class CollectionItemView : Component
{
    public required ItemCell cell { get; init; }

    public required Animator animator { get; init; }

    /// <summary>Points at the one that is looked for now.</summary>
    public required SceneObject selectArrowObject { get; init; }
}
