namespace Velmora.UI;

using R3;
using Velmora.Action;
using Velmora.ApiClient;
using Velmora.Battle;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.UI.Model;

/// <summary>What the player wants to sell: how many, for how much.</summary>
public sealed partial class ItemCountableAndPricePopup : ItemCountPopup<Model.ItemCountableAndPricePopup>
{
    private const int HighestPrice = 100_000_000;

    public required CostButton ReregisterButton { get; init; }

    public required TextField PriceInputField { get; init; }

    public required TextField CountInputField { get; init; }

    public required Button AddCountButton { get; init; }

    public required Button AddMaximumCountButton { get; init; }

    public required Button RemoveCountButton { get; init; }

    public required Button ResetPriceButton { get; init; }

    /// <summary>Tells why the count stays as it is.</summary>
    public required Button NotificationButton { get; init; }

    /// <summary>Each adds ten times as much as the one before it.</summary>
    public required IReadOnlyList<PushButton> AddPriceButton { get; init; }

    public required Label UnitPrice { get; init; }

    public required SceneObject UnitPriceInvalidText { get; init; }

    /// <summary>The price as it was understood, and what is left of it when the market has taken its fee.</summary>
    public required Label EarningsText { get; init; }

    /// <summary>About what others pay for such a piece, or that the heroes of the house never buy such a thing.</summary>
    public required Label WorthText { get; init; }

    /// <summary>Says when a place of the album stays empty without the piece.</summary>
    public required Label AlbumText { get; init; }

    public override void SetData(Model.ItemCountableAndPricePopup data)
    {
        base.SetData(data);
        var item = data.Item.Value!;
        var canCount = data.IsSell && data.Item.Value!.MaxCount.Value > 1;
        CountInputField.Interactable = canCount;
        UnitPrice.Enabled = item.MaxCount.Value > 1;
        foreach (var button in (Button[])[AddCountButton, AddMaximumCountButton, RemoveCountButton])
        {
            button.SceneObject.SetActive(canCount);
        }

        NotificationButton.SceneObject.SetActive(!data.IsSell);
        SubmitButton.SceneObject.SetActive(data.IsSell);
        ReregisterButton.SceneObject.SetActive(!data.IsSell);
        SubmitButton.Conditional().Text = L10nManager.Localize("UI_SELL");
        ReregisterButton.Conditional().Text = L10nManager.Localize("UI_REREGISTER");
        Follow(item.Count, _ => Refresh());
        Follow(data.Price, _ => Refresh());
        AlbumText.Text = data.IsSell && item.ItemBase.Value is { } thing ? CollectionModel.NameMissed([thing]).TrimEnd() : string.Empty;
        var piece = item.ItemBase.Value as ItemUsable;
        WorthText.Text = piece is null ? L10nManager.Localize("UI_SELL_PLAYERS_ONLY") : string.Empty;
        if (piece is not null)
        {
            ShowWorthAsync(data, piece).Forget("What a piece fetches");
        }

        var first = canCount ? CountInputField : PriceInputField;
        first.Focus();
        first.SelectAll(); // what the player writes stands in place of the old number, not behind it
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        var cancel = CloseWidget;
        CloseWidget = () =>
        {
            if (!CountInputField.IsFocused && !PriceInputField.IsFocused)
            {
                cancel?.Invoke();
            }
        };
        SubmitWidget = ReregisterButton.Button.Press; // hidden, and so deaf, while a new offer is made
        foreach (var button in (ConditionalCostButton[])[SubmitButton.Conditional(), ReregisterButton.Conditional()])
        {
            button.ShowCostAlert = false; // the caller offers another way to pay
            button.SetCost(CostType.ActionPoint, ShopSell.APCost);
            button.OnClickDisabledSubject.Subscribe(_ => Refuse("UI_TOTAL_PRICE_WARNING")).AddTo(this);
        }

        ReregisterButton.Conditional().OnClickSubject.Subscribe(state => Data?.OnClickConditional.OnNext((state, Data))).AddTo(this);
        CountInputField.Changed.Subscribe(text => SetCount(text is "" or "0" ? 0 : Math.Max(1, CountInputField.Number()))).AddTo(this);
        CountInputField.EditEnded.Where(text => text == "0").Subscribe(_ => CountInputField.Text = string.Empty).AddTo(this);
        PriceInputField.EditEnded.Where(text => text == "0").Subscribe(_ => PriceInputField.Text = string.Empty).AddTo(this);
        PriceInputField.Changed.Subscribe(_ => SetPrice(PriceInputField.Amount())).AddTo(this);
        // Nobody writes on behind the price with which an offer begins.
        PriceInputField.EditBegan.Where(text => text == "1").Subscribe(_ => PriceInputField.SelectAll()).AddTo(this);
        AddCountButton.SetAction(() => SetCount(Data!.Count + 1));
        RemoveCountButton.SetAction(() => SetCount(Math.Max(1, Data!.Count - 1)));
        AddMaximumCountButton.SetAction(() => SetCount(int.MaxValue));
        ResetPriceButton.SetAction(() => SetPrice(1));
        NotificationButton.SetAction(() => Tell("NOTIFICATION_QUANTITY_CANNOT_CHANGED"));
        var step = 1;
        foreach (var button in AddPriceButton)
        {
            var more = step;
            button.SetAction(() => SetPrice(Data!.Price.Value + more));
            step *= 10;
        }
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(ReactiveAvatarState.ObservableActionPoint.Subscribe(_ => Refresh()));
    }

    /// <summary>What the player is writing stays as he writes it, as long as it says the same.</summary>
    internal static void Write(TextField field, decimal value, decimal written)
    {
        if (value == 0 && written != 0)
        {
            field.Text = string.Empty;
        }
        else if (written != value)
        {
            field.Write(value);
        }
    }

    private async Task ShowWorthAsync(Model.ItemCountableAndPricePopup data, ItemUsable piece)
    {
        if (await ApiClients.Instance.MarketServiceClient.GetWorth(CPHelper.GetCP(piece)) is { } price && Data == data)
        {
            WorthText.Text = L10nManager.Localize("UI_SELL_WORTH", price.Parted());
        }
    }

    private void SetCount(long count)
    {
        if (Data?.Item.Value is { } item)
        {
            item.Count.Value = (int)Math.Min(count, item.MaxCount.Value);
            Refresh();
        }
    }

    private void SetPrice(decimal price)
    {
        if (price > HighestPrice)
        {
            Refuse("UI_SELL_LIMIT_EXCEEDED");
        }

        Data?.Price.Value = Math.Min(price, HighestPrice);
        Refresh();
    }

    private void Refresh()
    {
        if (Data is not { } data)
        {
            return;
        }

        Write(CountInputField, data.Count, CountInputField.Number());
        Write(PriceInputField, data.Price.Value, PriceInputField.Amount());
        UnitPrice.Text = $"{L10nManager.Localize("UI_UNITPRICE")}: {Told(data.UnitPrice)}";
        SubmitButton.Conditional().Interactable = ReregisterButton.Conditional().Interactable = data.IsPriceValid && data.IsUnitPriceValid;
        UnitPriceInvalidText.SetActive(!data.IsUnitPriceValid);
        EarningsText.SceneObject.SetActive(data.IsUnitPriceValid);
        EarningsText.Text = L10nManager.Localize(
            "UI_SELL_YOU_GET", Told(data.Price.Value * (100 - Buy.TaxRate) / 100), Buy.TaxRate, Told(data.Price.Value));

        static string Told(decimal price) => price.ToString("#,0.##", Numbers.Culture);
    }
}
