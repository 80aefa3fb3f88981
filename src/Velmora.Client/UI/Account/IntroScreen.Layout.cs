namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;

public sealed partial class IntroScreen
{
    private static readonly Colour Night = new(0.06f, 0.04f, 0.12f, 0.65f);

    /// <summary>In winter, small letters lie on the white ground.</summary>
    private static readonly Look OnSnow = Look.Caption.At(14) with { Letters = Look.Caption.Letters with { OutlineWidth = 0.2f } };

    [Template("UI/Prefabs/UI_IntroScreen")]
    private static SceneObject Create() => Kit.Screen("UI_IntroScreen", EventManager.GetEventInfo().Intro, page =>
    {
        page.LowGround();
        page.Fireflies();
        page.Image(At.Center(700, 134, 0, 107), "logo");
        var touch = page.Add("TouchScreen", At.Fill(), new Image { Colour = Colour.Clear });
        touch.Board(At.Bottom(22, 400, 50)).Text(At.Fill(16, 0, 16, 1), Look.Title.At(24), "UI_TOUCH_TO_START");

        var ways = page.Add("Ways", At.Fill());
        var others = ways.Row(At.BottomLeft(16, 12, 250, 84), 6, Align.MiddleLeft);
        var sign = ways.Add("Network", At.BottomRight(18, 36, 236, 44), new Image { Sprite = Assets.Load<Sprite>("ui/pill") });
        sign.Image(At.Left(-6, 46, 46), "icon/tree");
        sign.Image(At.Right(12, 18, 18), "icon/down");

        var settings = page.RoundButton(At.TopRight(78, 16, 52, 52), "icon/gear");
        var quit = page.RoundButton(At.TopRight(16, 16, 52, 52), "icon/door");
        var (networks, shade, network) = Networks(page);
        var accounts = page.Add("Accounts", At.Fill(), new Image { Colour = Night });
        var panel = accounts.Panel(At.Center(740, 332, 0, 34));
        var film = page.Add(new Cover(), At.Fill(), null, null);
        film.SceneObject.SetActive(false);
        panel.Banner("BTN_SELECT_ZARN", width: 300);
        return new IntroScreen
        {
            VideoPlayer = new Box(film.SceneObject).With(new Video { Screen = film }),
            TouchScreenButtonGO = touch.SceneObject,
            TouchScreenButton = touch.With(new Button()),
            StartButtonContainer = ways.SceneObject,
            StartButton = ways.MainButton(At.Bottom(11, 216, 66)).Says("UI_START"),
            GuestButton = ways.TextButton(At.Bottom(16, 176, 56, -212), "BTN_GUEST", Dye.Heather),
            KeyImportButton = Way(others, "icon/key", "BTN_IMPORT_KEY"),
            BackupButton = Way(others, "icon/chest", "BTN_BACKUP"),
            SettingsButton = settings,
            QuitButton = quit,
            NetworkButton = sign.With(new Button()),
            NetworkText = sign.Label(At.Fill(46, 0, 36, 1), Look.Caption.To(Align.MiddleLeft)),
            NetworkNewBadge = sign.Image(At.TopRight(-4, -12, 28, 28), "icon/horn"),
            BraskChainInfoItem = Brask(ways),
            AccountText = ways.Label(At.BottomRight(18, 12, 236, 20), OnSnow),
            NetworkPopup = networks,
            NetworkPopupBackground = shade,
            SelectZarnScroll = network,
            AccountPopup = accounts.SceneObject,
            AccountCloseButton = panel.Close(),
            NewHeroButton = accounts.TextButton(At.Center(220, 58, 0, -176), "BTN_NEW_KEY", Dye.Heather),
            AccountInfoScroll = panel.List(At.Fill(26, 46, 26, 26), new ZarnAccountInfoScroll
            {
                Cell = ZarnAccountInfoCell.Create, CellsPerLine = 3, CellSize = new(219, 252), LineSpacing = 14, Spacing = 14,
            }),
            KeyImport = page.KeyImport(Night),
        };
    });

    private static ChainInfoItem Brask(Box ways)
    {
        var sign = ways.Add("Brask", At.TopLeft(24, 18, 230, 48), new Image { Sprite = Assets.Load<Sprite>("ui/pill") });
        sign.Image(At.Left(-8, 52, 52), "icon/horn");
        sign.Text(At.Across(5, 20, 50, 14), Look.Caption.At(16).To(Align.MiddleLeft), "UI_EVENT_REWARD_BRASK");
        return sign.With(new ChainInfoItem
        {
            BlockIndexText = sign.Label(At.Across(24, 18, 50, 14), Look.Quiet.At(13.5f).To(Align.MiddleLeft)),
            ViewDetailButton = sign.With(new Button()),
        });
    }

    private static SignButton Way(Box row, string icon, string key)
    {
        var way = row.SignButton(At.Size(112, 80), icon, size: 48);
        way.Label.Says(key);
        return way;
    }

    /// <summary>The list of networks, which opens upwards from its button.</summary>
    private static (SceneObject Popup, Button Shade, SelectZarnScroll Scroll) Networks(Box page)
    {
        var popup = page.Add("Networks", At.Fill());
        var shade = popup.Add("Shade", At.Fill(), new Image { Colour = Night with { A = 0.45f } }).With(new Button());
        var board = popup.Panel(At.BottomRight(18, 92, 300, 220));
        board.Banner("BTN_SELECT_ZARN", width: 240);
        var list = board.List(At.Fill(22, 26, 22, 24), new SelectZarnScroll { Cell = SelectZarnCell.Create, CellSize = 50, Spacing = 8 });
        return (popup.SceneObject, shade, list);
    }
}
