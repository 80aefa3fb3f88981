namespace Velmora.UI;

using R3;
using Velmora.Action;
using Velmora.ApiClient.Market;
using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Dispatch.Market;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Market;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI.Model;
using ShopItem = Velmora.UI.Model.ShopItem;

/// <summary>The player's bag on one side, what he sells on the other, and the keeper between them.</summary>
public sealed partial class ShopSell : Widget
{
    /// <summary>The action points that each deal costs.</summary>
    public const int APCost = SellerAction.CostAp;

    /// <summary>How many offers one action can hold.</summary>
    private const int MostTogether = SellerAction.Capacity;

    public required Inventory Inventory { get; init; }

    public required SellView View { get; init; }

    public required SpeechBubble SpeechBubble { get; init; }

    public required PushButton ReregistrationButton { get; init; }

    public required PushButton CancelRegistrationButton { get; init; }

    public required PushButton BuyButton { get; init; }

    public required Button CloseButton { get; init; }

    /// <summary>The offers that can be changed now: one with an action under way would let all others fail.</summary>
    private static IReadOnlyList<ProductResponseModel> Offers =>
    [
        .. ReactiveShopState.SellItemProducts.Value.Concat<ProductResponseModel>(ReactiveShopState.SellFungibleAssetProducts.Value)
            .Where(offer => !LoadingHelper.Offers.Contains(offer.ProductId)),
    ];

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        Find<HeaderMenuStatic>().Show(AssetVisibleState.Shop);
        AudioController.Instance.PlayMusic(MusicCode.Shop);
        Inventory.SetShop(ShowItemTooltip);
        View.Show(ShowSellTooltip);
        SpeechBubble.ShowText();
        var offers = AskForOffersAsync();
        offers.Forget("The player's offers");
        ShopView.CoverAsync(offers).Forget("The way into the market");
    }

    /// <summary>Shows changed balances in the bag.</summary>
    public void UpdateInventory() => Inventory.UpdateFungibleAssets();

    public override void Close(bool ignoreCloseAnimation = false)
    {
        Find<ShopBuy>().Close(ignoreCloseAnimation);
        base.Close(ignoreCloseAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => GoBack(() => Lobby.Enter());
        CloseButton.SetAction(CloseWidget);
        BuyButton.SetAction(GoOver);
        ReregistrationButton.SetAction(
            () => AskForAll("UI_SHOP_UPDATESELLALL_POPUP", "UI_SHOP_NONEUPDATESELLALL", (offers, chargeAp) =>
            {
                Report("Vantor/ReRegisterProductAll", ("Quantity", offers.Count));
                Renew(offers, chargeAp);
            }));
        CancelRegistrationButton.SetAction(
            () => AskForAll("UI_SHOP_CANCELLATIONALL_POPUP", "UI_SHOP_NONCANCELLATIONALL", (offers, chargeAp) =>
            {
                Report("Vantor/CancelRegisterProductAll", ("Quantity", offers.Count));
                TakeBack(offers, chargeAp);
            }));
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(View.OffersChanged.Subscribe(_ =>
            ReregistrationButton.Dye = CancelRegistrationButton.Dye = Offers.Count > 0 ? Dye.Heather : Dye.Asleep));
    }

    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        SpeechBubble.Hide();
    }

    private void GoOver()
    {
        base.Close(ignoreCloseAnimation: true);
        Find<ShopBuy>().Open();
    }

    private static async Task AskForOffersAsync()
    {
        await ReactiveShopState.RequestSellProductsAsync();
        ShopView.TellIfSilent();
    }

    /// <summary>Sends at once, or asks for a potion when the action points are too few.</summary>
    private static void Pay(Action<bool> send) => Pay(send, soldPotions: 0);

    private static void Pay(Action<bool> send, int soldPotions)
    {
        if (CostType.ActionPoint.IsEnough(APCost))
        {
            send(false);
        }
        else
        {
            Find<PaymentPopup>().ShowPotionForMove(APCost, () => send(true), soldPotions);
        }
    }

    private static void AskForAll(string question, string nothing, Action<IReadOnlyList<ProductResponseModel>, bool> send)
    {
        With(_ => Find<CostTwoButtonPopup>().Show(
            L10nManager.Localize(question), L10nManager.Localize("UI_YES"), L10nManager.Localize("UI_NO"), CostType.ActionPoint, APCost,
            _ => Pay(chargeAp => With(offers => send([.. offers.Take(MostTogether)], chargeAp)))));

        void With(Action<IReadOnlyList<ProductResponseModel>> go) // the last offer may be sold while the player is asked
        {
            if (Offers is { Count: > 0 } offers)
            {
                go(offers);
            }
            else
            {
                Refuse(nothing);
            }
        }
    }

    /// <param name="offers">Each keeps its price.</param>
    /// <param name="chargeAp">A stone is taken for it.</param>
    /// <param name="price">Unless there is a new one.</param>
    private static void Renew(IReadOnlyList<ProductResponseModel> offers, bool chargeAp, decimal? price = null)
    {
        Follow(ActionManager.Instance.ReRegisterProduct(
            ActionManager.Hero, [.. offers.Select(offer => offer.ToRenewal(price ?? offer.Price))], chargeAp));
        Say("NOTIFICATION_SELL_START", "NOTIFICATION_MULTIPLE_SELL_START", "NOTIFICATION_REREGISTER_ALL_START", offers);
    }

    private static void TakeBack(IReadOnlyList<ProductResponseModel> offers, bool chargeAp)
    {
        Follow(
            ActionManager.Instance.CancelProductRegistration(ActionManager.Hero, [.. offers.Select(offer => offer.ToRequest())], chargeAp));
        Say("NOTIFICATION_SELL_CANCEL_START", "NOTIFICATION_MULTIPLE_SELL_CANCEL_START", "NOTIFICATION_CANCELREGISTER_ALL_START", offers);
    }

    private static void Report(string name, params (string Name, object? Value)[] more) => Analyzer.Track(
        name, [.. more, ("AvatarAddress", $"{ActionManager.Hero}"), ("AgentAddress", $"{States.Instance.AgentState!.Address}")]);

    private static void Follow<T>(Observable<ActionEvaluation<T>> sent)
        where T : ActionBase
    {
        AudioController.Instance.PlaySfx(SfxCode.InputItem);
        sent.Subscribe(_ => { }, _ => { });
    }

    private static void Say(string text) => OneLineSystem.Push(MailType.Auction, text, NotificationCell.NotificationType.Information);

    private static void Say(string one, string many, string name, int count) =>
        Say(count > 1 ? L10nManager.Localize(many, name, count.Parted()) : L10nManager.Localize(one, name));

    private static void Say(string one, string many, string all, IReadOnlyList<ProductResponseModel> offers)
    {
        if (offers is [var only])
        {
            ShopItem thing = new(only);
            Say(one, many, thing.Name, thing.Count);
        }
        else
        {
            Say(L10nManager.Localize(all));
        }
    }

    private static void Ask(Model.ItemCountableAndPricePopup offer, Action<Action<bool>> pay, Action<bool> send)
    {
        var popup = Find<ItemCountableAndPricePopup>();
        offer.OnClickCancel.Subscribe(_ => popup.Close());
        offer.OnClickConditional.Subscribe(_ => pay(chargeAp =>
        {
            popup.Close();
            send(chargeAp);
        }));
        popup.Pop(offer);
    }

    private void ShowItemTooltip(InventoryItem model)
    {
        if (model.ItemBase is { } item)
        {
            ItemTooltip.Find(item.ItemType).Show(
                model, L10nManager.Localize("UI_SELL"), RestrictionHelper.CanRegisterItem(item), () => ShowSell(model),
                Inventory.ClearSelectedItem);
        }
        else if (model.RuneState is { } rune)
        {
            Find<RuneTooltip>().ShowForDisplay(rune, Inventory.ClearSelectedItem); // only its stones are sold
        }
        else
        {
            Find<FungibleAssetTooltip>().Show(model, () => ShowSell(model), Inventory.ClearSelectedItem);
        }
    }

    /// <summary>Asks for the price, but first whether a piece that the hero wears in any fight shall go at all.</summary>
    private static void ShowSell(InventoryItem model)
    {
        if (!model.Equipped.Value)
        {
            AskForPrice(model);
            return;
        }

        var question = Find<IconAndButtonSystem>();
        question.ShowWithTwoButton(
            "UI_CONFIRM", "UI_CONFIRM_EQUIPPED_SELLING", "UI_SELL", type: IconAndButtonSystem.SystemType.Information, isFree: true);
        question.ConfirmCallback = () => AskForPrice(model);
    }

    private static void AskForPrice(InventoryItem model)
    {
        var most = Math.Min(model.Count.Value, model.ItemBase is Consumable ? MostTogether : int.MaxValue);
        Model.ItemCountableAndPricePopup offer = new() { IsSell = true };
        offer.Price.Value = 1;
        offer.TitleText.Value = model.ItemBase?.GetLocalizedName() ?? model.FungibleAssetValue.GetLocalizedName();
        offer.Item.Value = model.ItemBase is { } item ? new(item, 1, 1, most) : new(model.FungibleAssetValue, 1, 1, most);
        Ask(offer, send => Pay(send, model.ItemBase?.Id == (int)CostType.ApPotion ? offer.Count : 0), chargeAp =>
        {
            Follow(ActionManager.Instance.RegisterProduct(ActionManager.Hero, ToRegister(model, offer), chargeAp));
            Say("NOTIFICATION_SELL_START", "NOTIFICATION_MULTIPLE_SELL_START", offer.TitleText.Value, offer.Count);
        });
    }

    /// <summary>Piles and amounts are one offer. Food is sold piece by piece.</summary>
    private static List<IRegisterInfo> ToRegister(InventoryItem model, Model.ItemCountableAndPricePopup offer)
    {
        var hero = States.Instance.CurrentAvatarState!;
        var count = offer.Count;
        var price = offer.IsPriceValid ? offer.Price.Value : throw new InvalidSellingPriceException(offer);
        return model.ItemBase switch
        {
            null => [new AssetInfo
            {
                AvatarAddress = hero.Address, Price = price.ToQmz(), Type = ProductType.FungibleAssetValue,
                Asset = model.FungibleAssetValue.Currency * count,
            }],
            Consumable food =>
            [
                .. hero.Inventory.Items.Where(entry => !entry.Locked && entry.ItemBase.Id == food.Id)
                    .Select(entry => (ITradableItem)entry.ItemBase)
                    .Where(piece => piece.RequiredBlockIndex <= Game.Instance.Agent.BlockIndex)
                    .Take(count)
                    .Select(piece => Thing(piece, 1, price / count)),
            ],
            var item => [Thing((ITradableItem)item, count, price)],
        };

        RegisterInfo Thing(ITradableItem item, int number, decimal each) => new()
        {
            AvatarAddress = hero.Address, Price = each.ToQmz(), Type = ((ItemBase)item).ItemType.ToProductType(),
            TradableId = item.TradableId, ItemCount = number,
        };
    }

    private void ShowSellTooltip(ShopItem model)
    {
        var stones = CostTypeExtensions.GetUsableItemCount((int)CostType.ApPotion);
        if (model.ItemBase is { } item)
        {
            ItemTooltip.Find(item.ItemType)
                .ShowOwn(item, model.Count, stones, Retrieve, Change, View.ClearSelectedItem, model.ExpiredBlockIndex);
        }
        else
        {
            Find<FungibleAssetTooltip>().ShowOwn(model.FungibleAssetValue, stones, Retrieve, Change, View.ClearSelectedItem);
        }

        void Retrieve() => ShowRetrievePopup(model);

        void Change() => ShowReRegisterProductPopup(model);
    }

    /// <summary>The potion is asked for first, the new price then.</summary>
    private static void ShowReRegisterProductPopup(ShopItem model) => Pay(chargeAp =>
    {
        Model.ItemCountableAndPricePopup offer = new() { IsSell = false };
        offer.TitleText.Value = model.Name;
        offer.Price.Value = Math.Truncate(model.Product.Price);
        offer.Item.Value = model.ItemBase is { } item
            ? new(item, model.Count, model.Count, model.Count)
            : new(model.FungibleAssetValue, model.Count, model.Count, model.Count);
        Ask(offer, send => send(chargeAp), _ =>
        {
            Report("Vantor/ReRegisterProduct");
            Renew([model.Product], chargeAp, offer.Price.Value);
        });
    });

    private static void ShowRetrievePopup(ShopItem model) => Pay(chargeAp => Find<TwoButtonSystem>().Show(
        L10nManager.Localize("UI_SELL_CANCELLATION"), L10nManager.Localize("UI_YES"), L10nManager.Localize("UI_NO"),
        () => TakeBack([model.Product], chargeAp)));
}
