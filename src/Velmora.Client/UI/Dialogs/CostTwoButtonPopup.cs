namespace Velmora.UI;

using R3;
using Velmora.Engine;

/// <summary>A question whose yes has a price.</summary>
public sealed partial class CostTwoButtonPopup : PopupWidget
{
    private Action<ConditionalButton.State>? _confirmCallback;
    private System.Action? _cancelCallback;

    public required CostButton CostButton { get; init; }

    public required PushButton CancelButton { get; init; }

    public required Label ContentText { get; init; }

    public override bool IsQuestion => true;

    protected override bool ClicksWhenAnswered => true;

    /// <param name="content">The question. All texts are given localized.</param>
    /// <param name="confirmText">The name of the button that pays.</param>
    /// <param name="cancelText">The name of the button that does not pay.</param>
    /// <param name="costType">The currency of the price.</param>
    /// <param name="cost">The price.</param>
    /// <param name="confirmCallback">Also hears a player who cannot pay, while the popup is still open.</param>
    /// <param name="cancelCallback">Called when the player does not pay.</param>
    public void Show(
        string content, string confirmText, string cancelText, CostType costType, int cost, Action<ConditionalButton.State> confirmCallback,
        System.Action? cancelCallback = null)
    {
        Close(ignoreCloseAnimation: true);
        _confirmCallback = confirmCallback;
        _cancelCallback = cancelCallback;
        ContentText.Text = content.WithLineBreaks();
        CostButton.Button.Text = confirmText;
        CancelButton.Text = cancelText;
        Show();
        var price = CostButton.Conditional();
        price.SetCost(costType, cost);
        if (costType == CostType.ActionPoint)
        {
            price.Interactable = costType.IsEnough(cost) || CostType.ApPotion.IsEnough(1);
        }
    }

    public void Cancel()
    {
        _cancelCallback?.Invoke();
        Close();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = Cancel;
        CancelButton.SetAction(Cancel);
        CostButton.Conditional().OnClickSubject.Subscribe(state =>
        {
            _confirmCallback?.Invoke(state);
            Close();
        }).AddTo(this);
    }
}
