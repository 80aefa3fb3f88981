namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A thing in the basket; a press puts it back.</summary>
public sealed class ShopCartItemView : Component
{
    public required ItemCell baseItemView { get; init; }

    public required SceneObject levelLimitObject { get; init; }

    public required SceneObject expiredObject { get; init; }

    public required Image minus { get; init; }
}
