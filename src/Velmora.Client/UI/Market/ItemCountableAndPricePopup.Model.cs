namespace Velmora.UI.Model;

using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>What is to be sold, how many of it, and for how much.</summary>
public sealed class ItemCountableAndPricePopup : ItemCountPopup<ItemCountableAndPricePopup>
{
    /// <summary>False when it is for sale already and only gets another price.</summary>
    public required bool IsSell { get; init; }

    /// <summary>The price of all pieces together; 0 as long as the player has named none.</summary>
    public ReactiveValue<decimal> Price { get; } = new(0);

    public int Count => Item.Value!.Count.Value;

    public decimal UnitPrice => Count > 0 ? Math.Truncate(Price.Value * 100 / Count) / 100 : 0;

    /// <summary>The market takes whole prices only.</summary>
    public bool IsPriceValid => Count > 0 && Price.Value >= 1 && decimal.IsInteger(Price.Value);

    /// <summary>Food is sold piece by piece.</summary>
    public bool IsUnitPriceValid => Item.Value!.ItemBase.Value is not Consumable || (Count > 0 && Price.Value % Count == 0);

    public override void Dispose()
    {
        Price.Dispose();
        base.Dispose();
    }
}
