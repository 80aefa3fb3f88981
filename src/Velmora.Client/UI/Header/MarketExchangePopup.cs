namespace Velmora.UI;

using Velmora.Model.EnumType;

/// <summary>The way to the market.</summary>
public sealed partial class MarketExchangePopup : PopupWidget
{
    public required PushButton ExchangeButton { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => Close(ignoreCloseAnimation: true);
        Cross.SetAction(() => Close());
        ExchangeButton.SetAction(() =>
        {
            Close();
            Find<LobbyMenu>().GoToMarket(TradeType.Buy);
        });
    }
}
