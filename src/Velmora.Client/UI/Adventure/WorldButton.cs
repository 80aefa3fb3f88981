namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model;

/// <summary>One land on the map.</summary>
public sealed class WorldButton : Component
{
    public required Button button { get; init; }

    /// <summary>Over the sleeping land of the ground; seen when it is awake.</summary>
    public required Image colorImage { get; init; }

    public required Label worldName { get; init; }

    public required Badge hasNotificationImage { get; init; }

    public required SceneObject lockImage { get; init; }

    /// <summary>It only waits to be paid for.</summary>
    public required SceneObject unlockableImage { get; init; }

    public required Label openCostText { get; init; }

    public required WorldOpenStatusBubble openStatusBubble { get; init; }

    public float hoverScaleTo { get; init; } = 1.1f;

    public float hoverScaleSpeed { get; init; } = 0.7f;
}
