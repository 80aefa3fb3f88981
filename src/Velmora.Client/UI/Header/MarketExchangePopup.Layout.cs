namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class MarketExchangePopup
{
    [Template("UI/Prefabs/UI_MarketExchangePopup")]
    private static SceneObject Create() => Kit.Popup("UI_MarketExchangePopup", 520, 404, board =>
    {
        board.Framed(At.Across(40, 188, 28, 28), "place/market");
        board.Image(At.TopLeft(20, 62, 178, 178), "folk/merchant");
        board.Banner("UI_MARKET_EXCHANGE_TITLE", width: 250);
        board.Parchment(At.Across(224, 74, 28, 28)).Text(At.Fill(20, 6, 20, 8), Look.Paper.At(16.5f), "UI_MARKET_EXCHANGE_CONTENT");
        return new MarketExchangePopup
        {
            ExchangeButton = board.TextButton(At.Bottom(26, 260, 58), "UI_MARKET_HERE"),
        };
    });
}
