namespace Velmora.UI.Model;

using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.State;

/// <summary>A thing with one price for all of it.</summary>
public sealed class ItemCountAndPricePopup : ItemCountPopup<ItemCountAndPricePopup>
{
    public ReactiveValue<FungibleAssetValue> Price { get; } = new(States.Instance.GoldBalanceState!.Gold.Currency * 10);

    /// <summary>Whether the player names the price.</summary>
    public ReactiveValue<bool> PriceInteractable { get; } = new(true);

    /// <summary>The offer that the question is about.</summary>
    public ReactiveValue<Guid> ProductId { get; } = new(Guid.Empty);

    /// <summary>Whether a potion pays the action points.</summary>
    public ReactiveValue<bool> ChargeAp { get; } = new(false);

    public override void Dispose()
    {
        Price.Dispose();
        PriceInteractable.Dispose();
        ProductId.Dispose();
        base.Dispose();
    }
}
