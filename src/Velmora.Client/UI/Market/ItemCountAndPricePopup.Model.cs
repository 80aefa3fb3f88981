namespace Velmora.UI.Model;

using Velmora.Engine;

/// <summary>A price for a thing that is for sale already.</summary>
public sealed class ItemCountAndPricePopup : ItemCountPopup<ItemCountAndPricePopup>
{
    public ReactiveValue<int> Price { get; } = new(10);

    public ReactiveValue<bool> PriceInteractable { get; } = new(true);
}
