namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A thing on the shelf, with its price.</summary>
public sealed class ShopItemView : Component
{
    public required ItemCell baseItemView { get; init; }

    public required Label priceText { get; init; }

    /// <summary>How many options it has.</summary>
    public required Pips optionTag { get; init; }

    /// <summary>The character is still too young for it.</summary>
    public required SceneObject levelLimitObject { get; init; }

    public required SceneObject expiredObject { get; init; }

    public required SceneObject loadingObject { get; init; }

    /// <summary>It was made after somebody's own design.</summary>
    public required SceneObject customCraftArea { get; init; }
}
