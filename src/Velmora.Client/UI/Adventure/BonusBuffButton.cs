namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Stars gathered on a stage are worth a gift for the next fight.</summary>
public sealed class BonusBuffButton : Component
{
    public required Button button { get; init; }

    public required Image buffIconImage { get; init; }

    public required Image bgImage { get; init; }

    public required Label starCountText { get; init; }

    /// <summary>One of the three is seen: still gathering, ready to draw, drawn.</summary>
    public required SceneObject normalObject { get; init; }

    public required SceneObject availableObject { get; init; }

    public required SceneObject buffSelectedObject { get; init; }
}
