namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A thing that is for sale already, and its price.</summary>
public sealed partial class ItemCountAndPricePopup : ItemCountPopup<Model.ItemCountAndPricePopup>
{
    public required TextField priceInputField { get; init; }
}
