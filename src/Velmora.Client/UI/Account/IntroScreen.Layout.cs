namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class IntroScreen
{
    [Template("UI/Prefabs/UI_IntroScreen")]
    private static SceneObject Create() => Kit.Screen("UI_IntroScreen", "place/tree", page =>
    {
        page.Fireflies();
        var logo = page.Add("Logo", At.Center(700, 134, 0, 107));
        var touch = page.Add("TouchScreen", At.Fill(), new Image { Colour = Colour.Clear });
        touch.Text(At.Bottom(26, 400, 40), Look.Title.At(24), "UI_TOUCH_TO_START");

        var ways = page.Add("Ways", At.Fill());
        var start = ways.Add("Start", At.Fill());
        var social = ways.Row(At.Bottom(14, 480, 58), 10);
        PushButton Social(string key, Dye dye) => social.TextButton(At.Size(226, 56), key, dye);
        var others = ways.Row(At.BottomLeft(16, 12, 330, 84), 6, Align.MiddleLeft);
        var sign = ways.Add("Network", At.BottomRight(18, 18, 236, 44), new Image { Sprite = Assets.Load<Sprite>("ui/pill") });
        sign.Image(At.Left(-6, 46, 46), "icon/globe");
        sign.Image(At.Right(12, 18, 18), "icon/down");

        var (networks, shade, network) = Networks(page);
        var (accounts, account) = Accounts(page);
        var keys = page.Add("Keys", At.Fill(), new Image { Colour = new(0.06f, 0.04f, 0.12f, 0.62f) });
        var import = keys.Panel(At.Center(420, 236));
        import.Banner().Says("BTN_IMPORT_KEY");
        import.Text(At.Across(44, 64, 34, 34), Look.Body, "UI_IMPORT_KEY_CONTENT");
        var guide = page.Add("Guide", At.Fill());
        var behind = guide.Add(new Image { Colour = new(0.06f, 0.04f, 0.12f, 0.7f) }, At.Fill(), null, null);
        var sheet = guide.Panel(At.Center(460, 372));
        sheet.Banner().Says("BTN_IMPORT_KEY");
        var paper = sheet.Parchment(At.Across(42, 214, 28, 28));
        var video = page.Add("Video", At.Fill());
        video.SceneObject.SetActive(false);
        return new IntroScreen
        {
            logoAreaGO = logo.SceneObject,
            logoImages = [logo.Image(At.Fill(), "logo")],
            touchScreenButtonGO = touch.SceneObject,
            touchScreenButton = touch.With(new Button()),
            startButtonContainer = ways.SceneObject,
            startButtonGO = start.SceneObject,
            startButton = start.MainButton(At.Bottom(8, 216, 66)).Says("UI_START"),
            socialButtonsGO = social.SceneObject,
            googleSignInButton = Social("BTN_SIGN_IN_GOOGLE", Dye.Amber),
            appleSignInButton = Social("BTN_SIGN_IN_APPLE", Dye.Heather),
            twitterSignInButton = Social("BTN_SIGN_IN_TWITTER", Dye.Heather),
            discordSignInButton = Social("BTN_SIGN_IN_DISCORD", Dye.Heather),
            qrSignInButton = Way(others, "icon/code", "BTN_SIGN_IN_QR"),
            guestButton = Way(others, "icon/masks", "BTN_GUEST"),
            backupButton = Way(others, "icon/chest", "BTN_BACKUP"),
            keyImportButton = Way(others, "icon/key", "BTN_KEY"),
            networkButton = sign.With(new Button()),
            networkText = sign.Label(At.Fill(46, 0, 36, 1), Look.Caption.To(Align.MiddleLeft)),
            networkNewBadge = sign.Badge(At.TopRight(-2, -9)),
            accountText = ways.Label(At.BottomRight(18, 66, 236, 20), Look.Caption.At(13)),
            networkPopup = networks,
            networkPopupBackground = shade,
            selectZarnScroll = network,
            accountPopup = accounts,
            accountInfoScroll = account,
            keyImportPopup = keys.SceneObject,
            keyImportCloseButton = import.Close(),
            keyImportWithCameraButton = import.TextButton(At.BottomLeft(34, 30, 168, 58), "BTN_CAMERA"),
            keyImportWithGalleryButton = import.TextButton(At.BottomRight(34, 30, 168, 58), "BTN_GALLERY", Dye.Heather),
            qrCodeGuideContainer = guide.SceneObject,
            qrCodeGuideBackground = behind,
            qrCodeGuideImages = [Page(paper, "icon/key"), Page(paper, "icon/globe"), Page(paper, "icon/code")],
            qrCodeGuideText = paper.Label(At.Along(16, 66, 24, 24), Look.Paper),
            qrCodeGuideNextButton = sheet.TextButton(At.Bottom(28, 190, 58), "BTN_NEXT"),
            codeReaderView = Reader(page),
            videoImage = video.Add(new RawImage(), At.Fill(), null, null),
            videoSkipButton = video.RoundButton(At.TopRight(16, 10, 52, 52), "icon/cross"),
        };
    });

    private static Image Page(Box sheet, string icon) => sheet.Image(At.Top(16, 104, 104), icon);

    private static CodeReaderView Reader(Box page)
    {
        var view = page.Add("CodeReader", At.Fill());
        var behind = view.Add(new Image { Colour = new(0.06f, 0.04f, 0.12f, 0.78f) }, At.Fill(), null, null);
        var back = view.Header(string.Empty, out var title);
        title.Says("UI_SCAN_CODE");
        var frame = view.Panel(At.Center(420, 420, 0, 4));
        view.Board(At.Bottom(36, 480, 42)).Text(At.Fill(18, 0, 18, 1), Look.Caption.At(17), "UI_SCAN_CODE_CONTENT");
        return view.With(new CodeReaderView { backgroundImage = behind, backButton = back, cameraImage = frame.Add(new RawImage { TakesHits = false }, At.Fill(26), null, null) });
    }

    private static SignButton Way(Box row, string icon, string key)
    {
        var way = row.SignButton(At.Size(72, 80), icon, size: 48);
        way.Label.Says(key);
        return way;
    }

    /// <summary>Opens upwards from its sign.</summary>
    private static (SceneObject Popup, Button Shade, SelectZarnScroll Scroll) Networks(Box page)
    {
        var popup = page.Add("Networks", At.Fill());
        var shade = popup.Add("Shade", At.Fill(), new Image { Colour = new(0.06f, 0.04f, 0.12f, 0.45f) }).With(new Button());
        var board = popup.Panel(At.BottomRight(18, 74, 300, 284));
        board.Scroll(At.Fill(22, 26, 20, 24), out var content, 8);
        return (popup.SceneObject, shade, board.With(new SelectZarnScroll { cell = () => Network(content) }));
    }

    private static SelectZarnCell Network(Box content)
    {
        var line = content.Strip(At.Size(256, 50));
        Box box = new(line.SceneObject);
        line.Label.Margins = new(20, 0, 0, 0);
        var badge = box.Badge(At.Right(14));
        return box.With(new SelectZarnCell { button = line, lamp = box.Image(At.Left(14, 18, 18), "ui/lamp/on"), newMark = badge });
    }

    private static (SceneObject Popup, ZarnAccountInfoScroll Scroll) Accounts(Box page)
    {
        var popup = page.Add("Accounts", At.Fill(), new Image { Colour = new(0.06f, 0.04f, 0.12f, 0.62f) });
        var panel = popup.Panel(At.Center(740, 332));
        panel.Banner(width: 300).Says("UI_CHOOSE_WORLD");
        panel.Scroll(At.Fill(26, 46, 26, 26), out var content);
        var grid = content.Grid(At.Size(688, 252), 219, 252, 14);
        return (popup.SceneObject, panel.With(new ZarnAccountInfoScroll { cell = () => Account(grid) }));
    }

    private static ZarnAccountInfoCell Account(Box grid)
    {
        var card = grid.Parchment(At.Size(219, 252));
        var title = card.Heading(At.Across(16, 26, 14, 14), onPaper: true);
        var none = card.Add("None", At.Fill(14, 50, 14, 16));
        none.Image(At.Top(0, 72, 72), "icon/acorn").Colour = new(1, 1, 1, 0.75f);
        var some = card.Add("Some", At.Fill(14, 50, 14, 16));
        var lines = some.Column(At.Fill(4, 4, 4, 64), 2, Align.TopLeft);
        return card.With(new ZarnAccountInfoCell
        {
            titleText = title,
            noAccountGroup = none.SceneObject,
            noAccountText = none.Label(At.Across(78, 44), Look.Paper.At(15)),
            createButton = none.TextButton(At.Bottom(0, 180, 52), "BTN_CREATE_A_NEW_CHARACTER", Dye.Heather),
            accountGroup = some.SceneObject,
            accountTexts = [.. Enumerable.Range(0, 3).Select(_ => lines.Label(At.Size(180, 30), Look.PaperValue.At(16)))],
            importKeyButton = some.TextButton(At.Bottom(0, 180, 52), "BTN_ENTER", Dye.Heather),
        });
    }
}
