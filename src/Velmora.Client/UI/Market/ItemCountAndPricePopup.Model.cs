namespace Velmora.UI.Model;

/// <summary>A price for a thing that is for sale already.</summary>
public sealed class ItemCountAndPricePopup : ItemCountPopup<ItemCountAndPricePopup>;
