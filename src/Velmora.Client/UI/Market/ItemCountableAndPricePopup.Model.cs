namespace Velmora.UI.Model;

/// <summary>What is to be sold.</summary>
public sealed class ItemCountableAndPricePopup : ItemCountPopup<ItemCountableAndPricePopup>;
