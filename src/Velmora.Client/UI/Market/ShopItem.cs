namespace Velmora.UI.Model;

using Libzarn.Types.Assets;
using Velmora.ApiClient.Market;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.State;

/// <summary>An offer, with the thing or the amount that it is about.</summary>
public sealed class ShopItem
{
    public ShopItem(ProductResponseModel product)
    {
        Product = product;
        if (product is ItemProductResponseModel item)
        {
            ItemBase = item.ToItem();
            Grade = ItemBase.Grade;
            LevelLimited = ItemBase is not Material && !ItemBase.IsUsableItem();
        }
        else
        {
            FungibleAssetValue = ((FungibleAssetValueProductResponseModel)product).ToAsset();
            Grade = Tickers.GetTickerGrade(FungibleAssetValue.Currency.Ticker);
        }
    }

    public ProductResponseModel Product { get; }

    /// <summary>The thing; null when an amount is offered.</summary>
    public ItemBase? ItemBase { get; }

    public FungibleAssetValue FungibleAssetValue { get; }

    public int Grade { get; }

    /// <summary>Whether the thing asks for a higher level than the hero's.</summary>
    public bool LevelLimited { get; }

    public int Count => (int)Product.Quantity;

    public string Name => ItemBase?.GetLocalizedName() ?? FungibleAssetValue.GetLocalizedName();

    /// <summary>The block at which the offer ends. Only offers of the older shop have one.</summary>
    public long? ExpiredBlockIndex => Product.Legacy ? Product.RegisteredBlockIndex + ReactiveShopState.LegacyLifetime : null;

    public ReactiveValue<bool> Selected { get; } = new(false);

    public ReactiveValue<bool> Expired { get; } = new(false);

    /// <summary>Whether the offer is being changed or taken back.</summary>
    public ReactiveValue<bool> Loading { get; } = new(false);
}
