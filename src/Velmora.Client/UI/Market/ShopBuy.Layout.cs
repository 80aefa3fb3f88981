namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ShopBuy
{
    /// <summary>The share of the screen that the keeper of the market takes; the shelves have the rest.</summary>
    private const float Keeper = 0.345f;

    [Template("UI/Prefabs/UI_ShopBuy")]
    private static SceneObject Create() => Kit.Screen("UI_ShopBuy", "place/market", page =>
    {
        var stall = page.Share(0, Keeper);
        stall.Image(At.Bottom(-34, 384, 496, 4), "place/market/stall");
        var back = page.Header("UI_MARKET");
        var sell = stall.TextButton(At.Along(28, 56, 104, 30), "UI_SELL", Dye.Heather);
        var filters = stall.SignButton(At.BottomLeft(22, 10, 68, 74), "icon/sieve", size: 52);
        filters.Label.Says("UI_FILTERS");
        var shelves = page.Share(Keeper, 1, 76, 14, 0, 16).Panel(At.Fill());
        var cart = page.Share(0, Keeper).CartView(At.BottomLeft(16, 14, 362, 530));
        cart.SceneObject.Add(new Fitting { Margin = 10 });
        return new ShopBuy { CloseButton = back, SellButton = sell, View = shelves.BuyView(cart, filters, stall.SceneObject) };
    });
}
