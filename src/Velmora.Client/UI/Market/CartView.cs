namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.State;
using Velmora.State.Subjects;
using Velmora.UI.Model;
using Velmora.ViewData;

/// <summary>Up to twenty things that are bought together.</summary>
public sealed class CartView : Component
{
    private Action<ShopItem>? _onRemove;
    private decimal _total;

    public required IReadOnlyList<ShopCartItemView> CartItems { get; init; }

    public required PushButton HideCartButton { get; init; }

    public required PushButton BuyButton { get; init; }

    public required Label PriceText { get; init; }

    private bool IsEnough => States.Instance.GoldBalanceState is { } gold && gold.Gold >= _total.ToQmz();

    public void Set(System.Action onClickBuy, System.Action onClickHideCart, Action<ShopItem> onRemove)
    {
        _onRemove = onRemove;
        HideCartButton.SetAction(onClickHideCart);
        var buy = BuyButton.Conditional();
        buy.SetCondition(() => IsEnough);
        buy.OnClickSubject.Subscribe(state =>
        {
            if (state == ConditionalButton.State.Normal)
            {
                onClickBuy();
            }
            else
            {
                Widget.Find<PaymentPopup>().ShowLackPaymentQMZ(_total.ToQmz().ToPrice());
            }
        }).AddTo(this);
    }

    public void UpdateCart(IReadOnlyList<ShopItem> selectedItems)
    {
        for (var i = 0; i < CartItems.Count; i++)
        {
            CartItems[i].Set(i < selectedItems.Count ? selectedItems[i] : null, _onRemove);
        }

        _total = selectedItems.Sum(item => Math.Truncate(item.Product.Price));
        BuyButton.Conditional().Interactable = selectedItems.Count > 0;
        PriceText.Text = _total.Parted();
        Weigh();
    }

    protected override void OnActivated() => OwnWhileActive(AgentStateSubject.Gold.Subscribe(_ => Weigh()));

    private void Weigh()
    {
        BuyButton.Conditional().UpdateObjects();
        PriceText.Colour = Palette.GetColor(_total == 0 || IsEnough ? ColorType.ButtonEnabled : ColorType.ButtonDisabled);
    }
}
