namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Up to twenty things that are bought together.</summary>
public sealed class CartView : Component
{
    public required IReadOnlyList<ShopCartItemView> cartItems { get; init; }

    public required PushButton hideCartButton { get; init; }

    public required PushButton buyButton { get; init; }

    public required Label priceText { get; init; }
}
