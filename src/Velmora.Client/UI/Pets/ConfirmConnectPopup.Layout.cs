namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ConfirmConnectPopup
{
    [Template("UI/Prefabs/UI_ConfirmConnectPopup")]
    private static SceneObject Create() => Kit.Popup("UI_ConfirmConnectPopup", 450, 306, box =>
    {
        box.Banner("UI_QEL_CONNECT_TITLE", width: 260);
        var home = Page(box, "icon/tree", "UI_QEL_CONNECT_CONTENT", "UI_QEL_CONNECT");
        var market = Page(box, "icon/coin", "UI_QEL_SHOP_CONTENT", "UI_CHAT_OPEN");
        market.Root.SetActive(false);
        return new ConfirmConnectPopup { QelHomepage = home, OpenSea = market };
    });

    private static ConnectData Page(Box box, string icon, string words, string go)
    {
        var page = box.Add("Page", At.Fill(30, 48, 30, 28));
        var paper = page.Parchment(At.Fill(0, 0, 0, 80));
        paper.Image(At.Left(20, 84, 84), icon);
        paper.Text(At.Fill(122, 14, 22, 16), Look.Paper.At(17).To(Align.MiddleLeft), words);
        return new(page.SceneObject, page.TextButton(At.Bottom(0, 220, 60), go));
    }
}
