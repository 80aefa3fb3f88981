namespace Velmora.UI;

using Velmora.Engine;

public sealed class RuneCostItem : Component
{
    public required Image iconImage { get; init; }

    public required Label countText { get; init; }

    public required SceneObject effect { get; init; }

    public required SceneObject lockObject { get; init; }

    public required Button button { get; init; }
}
