namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ShopSell
{
    private const float Bag = 0.33f, Shelves = 0.56f, Top = 76, Foot = 14, Side = 16;

    [Template("UI/Prefabs/UI_ShopSell")]
    private static SceneObject Create() => Kit.Screen("UI_ShopSell", "place/market", page =>
    {
        var stall = page.Share(Bag, Shelves);
        stall.Image(At.Bottom(-34, 384, 496), "place/market/stall");
        var back = page.Header("UI_MARKET");
        var bag = page.Share(0, Bag, Top, Foot, Side).Inventory(At.Fill());
        var shelves = page.Share(Shelves, 1, Top, Foot, 0, Side).Panel(At.Fill());
        var orders = shelves.Add(
            "Orders", At.Along(18, 46, 24, 24),
            new HorizontalGroup
            {
                Spacing = 10, Alignment = Align.MiddleCenter, ControlsWidth = true, ControlsHeight = true, ExpandsHeight = true,
            });
        var bubble = page.Share(Bag, Shelves).SpeechBubble(At.Top(306), "SPEECH_SHOP_GREETING_");
        bubble.Room = stall.Rect;
        return new ShopSell
        {
            CloseButton = back,
            Inventory = bag,
            View = shelves.SellView(),
            ReregistrationButton = Order(orders, "UI_RENEW_ALL"),
            CancelRegistrationButton = Order(orders, "UI_TAKE_ALL_BACK"),
            BuyButton = stall.TextButton(At.Along(28, 56, 30, 30), "UI_BUY", Dye.Heather),
            SpeechBubble = bubble,
        };
    });

    private static PushButton Order(Box row, string key)
    {
        var button = row.TextButton(At.Size(240, 46), key, Dye.Heather);
        button.SceneObject.Add(new LayoutItem { Width = new(0, 240, 0) });
        button.Label!.Size = 16;
        return button;
    }
}
