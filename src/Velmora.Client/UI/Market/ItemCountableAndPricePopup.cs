namespace Velmora.UI;

using System.Globalization;
using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Mail;

/// <summary>What the player wants to sell: how many, for how much.</summary>
public sealed partial class ItemCountableAndPricePopup : ItemCountPopup<Model.ItemCountableAndPricePopup>
{
    private const int HighestPrice = 100_000_000;

    public required CostButton reregisterButton { get; init; }

    public required TextField priceInputField { get; init; }

    public required TextField countInputField { get; init; }

    public required Button addCountButton { get; init; }

    public required Button addMaximumCountButton { get; init; }

    public required Button removeCountButton { get; init; }

    public required Button resetPriceButton { get; init; }

    /// <summary>Tells why the count stays as it is.</summary>
    public required Button notificationButton { get; init; }

    /// <summary>Each adds ten times as much as the one before it.</summary>
    public required IReadOnlyList<PushButton> addPriceButton { get; init; }

    public required Label unitPrice { get; init; }

    public required SceneObject unitPriceInvalidText { get; init; }

    public override void SetData(Model.ItemCountableAndPricePopup data)
    {
        base.SetData(data);
        var (item, canCount) = (data.Item.Value!, data.IsSell && data.Item.Value!.MaxCount.Value > 1);
        countInputField.Interactable = canCount;
        unitPrice.Enabled = item.MaxCount.Value > 1;
        foreach (var button in (Button[])[addCountButton, addMaximumCountButton, removeCountButton])
        {
            button.SceneObject.SetActive(canCount);
        }

        notificationButton.SceneObject.SetActive(!data.IsSell);
        submitButton.SceneObject.SetActive(data.IsSell);
        reregisterButton.SceneObject.SetActive(!data.IsSell);
        (submitButton.Conditional().Text, reregisterButton.Conditional().Text) =
            (L10nManager.Localize("UI_SELL"), L10nManager.Localize("UI_REREGISTER"));
        Follow(item.Count, _ => Refresh());
        Follow(data.Price, _ => Refresh());
        var first = canCount ? countInputField : priceInputField;
        first.Focus();
        first.SelectAll(); // what the player writes stands in place of the old number, not behind it
    }

    /// <summary>Each question has its own data, disposed of after the answer.</summary>
    public override void Clear()
    {
        var asked = Data;
        base.Clear();
        asked?.Dispose();
    }

    protected override void OnDiscarded()
    {
        base.OnDiscarded();
        Data?.Dispose();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        var cancel = CloseWidget;
        CloseWidget = () =>
        {
            if (!countInputField.IsFocused && !priceInputField.IsFocused)
            {
                cancel?.Invoke();
            }
        };
        SubmitWidget = () =>
        {
            if (Data is { IsSell: false })
            {
                reregisterButton.Button.Press();
            }
        };
        foreach (var button in (ConditionalCostButton[])[submitButton.Conditional(), reregisterButton.Conditional()])
        {
            button.showCostAlert = false; // the caller offers another way to pay
            button.SetCost(CostType.ActionPoint, ShopSell.APCost);
            button.OnClickDisabledSubject.Subscribe(_ => Warn("UI_TOTAL_PRICE_WARNING", NotificationCell.NotificationType.Alert))
                .AddTo(this);
        }

        reregisterButton.Conditional().OnClickSubject.Subscribe(state => Data?.OnClickConditional.OnNext((state, Data))).AddTo(this);
        countInputField.Changed.Subscribe(text => SetCount(text.Length == 0 ? 0 : Math.Max(1, countInputField.Number()))).AddTo(this);
        priceInputField.Changed.Subscribe(_ => SetPrice(priceInputField.Number())).AddTo(this);
        addCountButton.SetAction(() => SetCount(Data!.Count + 1));
        removeCountButton.SetAction(() => SetCount(Math.Max(1, Data!.Count - 1)));
        addMaximumCountButton.SetAction(() => SetCount(int.MaxValue));
        resetPriceButton.SetAction(() => SetPrice(0));
        notificationButton.SetAction(() => Warn("NOTIFICATION_QUANTITY_CANNOT_CHANGED", NotificationCell.NotificationType.Information));
        var step = 1;
        foreach (var button in addPriceButton)
        {
            var more = step;
            button.SetAction(() => SetPrice((long)Data!.Price.Value + more));
            step *= 10;
        }
    }

    /// <summary>What the player is writing stays as he writes it, as long as it says the same.</summary>
    private static void Write(TextField field, long value)
    {
        if (field.Number() != value)
        {
            field.Text = value == 0 ? string.Empty : value.Parted();
        }
    }

    private static void Warn(string key, NotificationCell.NotificationType type) =>
        OneLineSystem.Push(MailType.System, L10nManager.Localize(key), type);

    private void SetCount(long count)
    {
        if (Data?.Item.Value is { } item)
        {
            item.Count.Value = (int)Math.Min(count, item.MaxCount.Value);
            Refresh();
        }
    }

    private void SetPrice(long price)
    {
        if (price > HighestPrice)
        {
            Warn("UI_SELL_LIMIT_EXCEEDED", NotificationCell.NotificationType.Alert);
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

        Write(countInputField, data.Count);
        Write(priceInputField, (long)data.Price.Value);
        unitPrice.Text = string.Create(CultureInfo.InvariantCulture, $"{L10nManager.Localize("UI_UNITPRICE")}: {data.UnitPrice:#,0.##}");
        submitButton.Conditional().Interactable = reregisterButton.Conditional().Interactable = data.IsPriceValid && data.IsUnitPriceValid;
        unitPriceInvalidText.SetActive(!data.IsUnitPriceValid);
    }
}
