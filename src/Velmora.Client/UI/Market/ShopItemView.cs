namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;
using ShopItem = Velmora.UI.Model.ShopItem;

/// <summary>A thing on the shelf, with its price.</summary>
public sealed class ShopItemView : Component
{
    private IDisposable? _watch;

    public required ItemCell BaseItemView { get; init; }

    public required Label PriceText { get; init; }

    /// <summary>Shown when the hero's level is too low for the thing.</summary>
    public required SceneObject LevelLimitObject { get; init; }

    public required SceneObject ExpiredObject { get; init; }

    public required SceneObject LoadingObject { get; init; }

    public void Set(ShopItem model, Action<ShopItem> onClick)
    {
        BaseItemView.Show(model);
        BaseItemView.SetAction(() => onClick(model));
        PriceText.Text = PriceOf(model.Product.Price, model.Product.Quantity);
        LevelLimitObject.SetActive(model.LevelLimited);
        _watch?.Dispose();
        _watch = Disposable.Combine(
            model.Selected.Subscribe(on => BaseItemView.Mark(on ? CellMarks.Chosen : CellMarks.None)),
            model.Expired.Subscribe(ExpiredObject.SetActive), model.Loading.Subscribe(LoadingObject.SetActive));
    }

    /// <summary>The price; for several things, also that of one.</summary>
    internal static string PriceOf(decimal price, decimal quantity) => quantity > 1
        ? string.Create(Numbers.Culture, $"{price.Parted()}({Math.Round(price / quantity, 3):#,0.###})")
        : price.Parted();

    protected override void OnDiscarded() => _watch?.Dispose();
}

internal static class ShopCells
{
    /// <summary>Shows an offer in a cell; only piles get a count.</summary>
    public static void Show(this ItemCell cell, ShopItem model)
    {
        if (model.ItemBase is { } item)
        {
            cell.Show(item, item is Material ? model.Count : 0);
        }
        else
        {
            cell.Show(model.FungibleAssetValue);
        }
    }
}
