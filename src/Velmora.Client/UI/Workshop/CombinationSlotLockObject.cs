namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A place that is to be bought first.</summary>
public sealed class CombinationSlotLockObject : Component
{
    public required Button lockButton { get; init; }

    public required Label costText { get; init; }

    public required SceneObject loadingIndicator { get; init; }

    public required SceneObject lockPriceObject { get; init; }
}
