namespace Velmora.UI;

using Libzarn.Types.Assets;
using R3;
using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Dispatch.Market;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Mail;
using Velmora.State;
using Velmora.UI.Model;

/// <summary>The side of the market where the player buys what others sell.</summary>
public sealed partial class ShopBuy : Widget
{
    public required PushButton SellButton { get; init; }

    public required Button CloseButton { get; init; }

    public required BuyView View { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        Find<HeaderMenuStatic>().Show(AssetVisibleState.Shop);
        AudioController.Instance.PlayMusic(MusicCode.Shop);
        View.Show(ShowItemTooltip);
        ShopView.CoverAsync(View.Answer).Forget("The way into the market");
    }

    /// <summary>From the player's own offers, to the shelves as he has left them.</summary>
    public void Open()
    {
        if (ReactiveShopState.BuyItemProducts.Value.Count + ReactiveShopState.BuyFungibleAssetProducts.Value.Count > 0)
        {
            base.Show(ignoreShowAnimation: true);
        }
        else
        {
            Show();
        }
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        ReactiveShopState.ClearCache();
        base.Close(ignoreCloseAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = Leave;
        CloseButton.SetAction(Leave);
        View.SetAction(ShowBuyPopup);
        SellButton.SetAction(GoOver);
    }

    /// <summary>To the player's own offers. What the market has told stays known.</summary>
    private void GoOver()
    {
        base.Close(ignoreCloseAnimation: true);
        Find<ShopSell>().Show();
    }

    private void Leave()
    {
        if (View.IsFocused)
        {
            return;
        }

        if (View.IsCartEmpty)
        {
            GoBack(() => Lobby.Enter());
        }
        else
        {
            BuyView.AskToLeave(() => GoBack(() => Lobby.Enter()));
        }
    }

    /// <summary>The price of all together; each counts in whole coins.</summary>
    public static FungibleAssetValue GetSumPrice(IEnumerable<ShopItem> models) =>
        models.Sum(model => Math.Truncate(model.Product.Price)).ToQmz();

    public void ShowItemTooltip(ShopItem model)
    {
        if (model.ItemBase is { } item)
        {
            ItemTooltip.Find(item.ItemType)
                .ShowForSale(item, model.Count, model.Product.Price, Buy, View.ClearSelectedItems, model.ExpiredBlockIndex);
        }
        else
        {
            Find<FungibleAssetTooltip>().ShowForSale(model.FungibleAssetValue, model.Product.Price, Buy, View.ClearSelectedItems);
        }

        void Buy() => ShowBuyPopup([model]);
    }

    public void ShowBuyPopup(IReadOnlyList<ShopItem> models)
    {
        if (models.Count == 0)
        {
            return;
        }

        var total = GetSumPrice(models);
        if (States.Instance.GoldBalanceState!.Gold < total)
        {
            Find<PaymentPopup>().ShowLackPaymentQMZ(total.ToPrice());
            return;
        }

        Find<TwoButtonSystem>().Show(
            models is [var only]
                ? L10nManager.Localize(
                    "UI_BUY_FORMAT", only.Count > 1 ? $"{only.Name} × {only.Count.Parted()}" : only.Name, total.ToPrice())
                : L10nManager.Localize("UI_BUY_MULTIPLE_FORMAT", models.Count, total.ToPrice()),
            L10nManager.Localize("UI_BUY"), L10nManager.Localize("UI_CANCEL"), () => Buy(models));
    }

    public void Buy(IReadOnlyList<ShopItem> models)
    {
        var isOver = false;
        ActionManager.Instance.BuyProduct(
            States.Instance.CurrentAvatarState!.Address, [.. models.Select(model => model.Product.ToRequest())])
            .Subscribe(_ => { }, _ => isOver = true);
        (string, object?)[] player =
        [
            ("AvatarAddress", $"{States.Instance.CurrentAvatarState.Address}"), ("AgentAddress", $"{States.Instance.AgentState!.Address}"),
        ];
        Analyzer.Track("Vantor/Number of Purchased Items", [("Count", models.Count), .. player]);
        foreach (var model in models)
        {
            Analyzer.Track("Vantor/BuyProduct", [("Price", model.Product.Price), .. player]);
            var reaching = model.Count > 1
                ? L10nManager.Localize("NOTIFICATION_MULTIPLE_BUY_START", model.Name, model.Count.Parted())
                : L10nManager.Localize("NOTIFICATION_BUY_START", model.Name);
            OneLineSystem.Push(MailType.Auction, reaching, NotificationCell.NotificationType.Information, isPast: () => isOver);
        }

        View.ClearSelectedItems();
        AudioController.Instance.PlaySfx(SfxCode.BuyItem);
    }
}
