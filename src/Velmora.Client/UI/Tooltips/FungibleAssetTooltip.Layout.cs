namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class FungibleAssetTooltip
{
    private const float Width = 366, Height = 560;

    [Template("UI/Prefabs/UI_FungibleAssetTooltip")]
    private static SceneObject Create() => Kit.Screen("UI_FungibleAssetTooltip", null, page =>
    {
        page.Veil();
        var board = page.Stack(At.TopLeft(16, 76, Width), "ui/panel", new(24, 22, 24, 20), 10);
        var head = board.Add("Head", At.Size(null, 98));
        var scroll = board.ScrollIn(Height, out var body, 10);
        var register = board.TextButton(At.Size(null, 56), "UI_SELL");
        var (buy, sell) = ItemTooltip.Trade(board);
        return new FungibleAssetTooltip
        {
            Panel = board.Rect, Detail = board.ItemTooltipDetail(head, body, page), Scrollbar = scroll,
            RegisterButton = register, Buy = buy, Sell = sell,
        };
    });
}
