namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One server of a partner's game, and whether the hero is known there.</summary>
public sealed class QmkServerBlock : Component
{
    public required Label nameText { get; init; }

    public required SceneObject badgeRoot { get; init; }

    public required Label badgeText { get; init; }

    public required Image stateDot { get; init; }

    public required PushButton actionButton { get; init; }

    /// <summary>Seen until the partner has answered.</summary>
    public required SceneObject skeletonRoot { get; init; }
}
