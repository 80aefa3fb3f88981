namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What the character himself has put up for sale.</summary>
public sealed class SellView : ShopView
{
    public required DropDown itemSubTypeFilter { get; init; }

    public required DropDown sortFilter { get; init; }
}
