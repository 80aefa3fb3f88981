namespace Velmora.Tools.Gallery;

using Libzarn.Crypto;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Mail;
using Velmora.UI;

internal static class SystemSamples
{
    private const string Lobby = "place/lobby", Tree = "place/tree";

    private static readonly Address Rowan = new("0x8f3a51c07be2d94416f05aa97e3b8d2c6610c42e");

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<LoginSystem>("shell-login", behind: Tree),
        Drawn.Of<LoginSystem>("shell-login-picture", FromPicture, Tree),
        Drawn.Of<LoginSystem>("shell-login-space", Warn, Tree),
        Drawn.Of<LoginSystem>("shell-password", Choose, Tree),
        Drawn.Of<LoginSystem>("shell-password-refused", Refuse, Tree),
        Drawn.Of<LoginSystem>("shell-damaged", login => login.State.Value = LoginSystem.States.Damaged, Tree),
        Drawn.Of<LoginSystem>("shell-damaged-last", BesideAnother, Tree),
        Drawn.Of<LoginSystem>("shell-gone", Gone, Tree),
        Drawn.Of<LoginSystem>("shell-forgotten", login => login.FindPassphrase(), Tree),
        Drawn.Of<OneButtonSystem>("shell-saved", Tell, Lobby),
        Drawn.Of<OneButtonSystem>("shell-heroes-elsewhere", TellOfHeroes, Tree),
        Drawn.Of<TwoButtonSystem>("shell-doubtful", AskWhose, Tree),
        Drawn.Of<LoadingScreen>("shell-loading"),
        Drawn.Of<LoadingScreen>("shell-loading-workshop", ToWorkshop),
        Drawn.Of<GrayLoadingScreen>("shell-starting"),
        Drawn.Of<DimmedLoadingScreen>("shell-waiting", behind: Tree),
        Drawn.Of<BuffBonusLoadingScreen>("shell-drawing", behind: Lobby),
        .. Enumerable.Range(0, 4)
            .Select(page => Drawn.Of<SettingPopup>($"shell-settings-{page + 1}", settings => Turn(settings, page), Lobby)),
        Drawn.Of<SettingPopup>("shell-redeem", settings => settings.RedeemCode.SceneObject.SetActive(true), Lobby),
        Drawn.Of<Alert>("shell-alert", behind: Lobby),
        Drawn.Of<TwoButtonSystem>("shell-question", behind: Lobby),
        Drawn.Of<TwoButtonSystem>("shell-forget", Forget, Lobby),
        Drawn.Of<OneButtonSystem>("shell-forget-damaged", TellOfDamaged, Lobby),
        Drawn.Of<IconAndButtonSystem>("shell-error", behind: Lobby),
        Drawn.Of<QuitSystem>("shell-quit", behind: Lobby),
        Drawn.Of<OneLineSystem>("shell-notes", Notes, Lobby),
    ];

    private static void Refuse(LoginSystem login)
    {
        login.State.Value = LoginSystem.States.SetPassword;
        login.ShowRefusal(new IOException("No space left on device", OperatingSystem.IsWindows() ? 112 : 28));
    }

    private static void BesideAnother(LoginSystem login)
    {
        login.State.Value = LoginSystem.States.Damaged;
        login.AccountGroup.SetActive(true);
        login.OtherAccountButton.SceneObject.SetActive(true);
    }

    private static void Gone(LoginSystem login)
    {
        login.State.Value = LoginSystem.States.Damaged;
        login.AccountGroup.SetActive(true);
        login.TitleText.Text = L10nManager.Localize("UI_KEY_GONE_TITLE");
        login.ContentText.Text = L10nManager.Localize("UI_KEY_GONE_CONTENT");
    }

    [Sample]
    private static void Fill(LoginSystem login)
    {
        login.BackToLogin();
        login.AccountImage.Sprite = Identicon.Of(Rowan);
        login.AccountAddressText.Text = $"{Rowan}";
        login.LoginField.Text = "lantern";
    }

    private static void Tell(OneButtonSystem message)
    {
        var saved = L10nManager.Localize(
            "UI_KEY_AND_TREE_SAVED", "/home/wren/Pictures/Velmora key 0x8f3a51.png", "/home/wren/.local/share/velmora-localnet");
        message.ContentText.Say($"{saved}\n\n{L10nManager.Localize("UI_TREE_BY_HAND")}");
        message.OtherButton.SceneObject.SetActive(true);
        message.OtherButton.Text = L10nManager.Localize("UI_NEW_PASSWORD");
    }

    private static void TellOfHeroes(OneButtonSystem message)
    {
        var elsewhere = L10nManager.Localize("UI_KEY_WITHOUT_HERO", "/home/wren/.local/share/velmora-localnet");
        message.ContentText.Say($"{elsewhere}\n\n{L10nManager.Localize("UI_TREE_BY_HAND")}");
    }

    private static void AskWhose(TwoButtonSystem question) => question.Show(
        L10nManager.Localize("UI_KEY_DOUBTFUL", $"{Rowan}"), L10nManager.Localize("UI_YES"), L10nManager.Localize("UI_QUIT"), null);

    private static void Forget(TwoButtonSystem question) => question.Show(
        L10nManager.Localize(
            "UI_FORGET_KEYS_NOW", "/home/wren/Pictures/Velmora key 0x8f3a51.png\n/home/wren/Pictures/Velmora key 0x51c07b.png"),
        L10nManager.Localize("UI_FORGET_KEYS_YES"), L10nManager.Localize("UI_CANCEL"), null, isFinal: true);

    private static void TellOfDamaged(OneButtonSystem message) => message.Show(
        L10nManager.Localize("UI_FORGET_KEYS_DAMAGED", "/home/wren/.local/share/velmora/backup_keystore"),
        L10nManager.Localize("UI_QUIT"), null);

    private static void Warn(LoginSystem login)
    {
        login.LoginField.Text = "lantern ";
        login.LoginWarning.Get<L10nRichTextLabel>()!.L10nKey = "UI_LOGIN_SPACE";
        login.LoginWarning.SetActive(true);
    }

    /// <summary>The key was brought along in a picture.</summary>
    private static void FromPicture(LoginSystem login)
    {
        login.ContentText.Text = L10nManager.Localize("UI_KEY_PICTURE_PASSWORD");
        login.ContentText.SceneObject.SetActive(true);
        login.FindPassphraseButton.SceneObject.SetActive(false);
    }

    private static void Choose(LoginSystem login)
    {
        login.State.Value = LoginSystem.States.SetPassword;
        login.PassPhraseField.Text = login.RetypeField.Text = "lantern";
        login.CorrectText.SetActive(true);
    }

    [Sample]
    private static void Fill(LoadingScreen loading)
    {
        loading.LoadingModule.Indicator.Text.Text = L10nManager.Localize("UI_LOADING_WAY");
        loading.LoadingModule.ToolTip.Text = L10nManager.Localize("UI_TIPS_4");
        loading.LoadingModule.Slider.SetSilently(0.62f);
    }

    private static void ToWorkshop(LoadingScreen loading)
    {
        loading.AnimationContainer.SetActive(false);
        loading.ImageContainer.SceneObject.SetActive(true);
        loading.ImageContainer.Sprite = loading.BackgroundItems[LoadingScreen.LoadingType.Workshop];
        loading.LoadingModule.Indicator.Text.Text = L10nManager.Localize("UI_LOADING_WAY");
        loading.LoadingModule.ToolTip.Text = L10nManager.Localize("UI_TIPS_8");
    }

    [Sample]
    private static void Fill(GrayLoadingScreen loading)
    {
        loading.MessageText.Text = L10nManager.Localize("UI_LOADING_GAME_START_7");
        loading.ProgressBar.Text.Text = "88%";
        loading.ProgressBar.Slider.SetSilently(0.88f);
    }

    [Sample]
    private static void Fill(DimmedLoadingScreen loading) =>
        loading.TitleText.Text = L10nManager.Localize("LOADING_TO_CONNECT_TO_NETWORKS");

    [Sample]
    private static void Fill(SettingPopup settings)
    {
        settings.LogText.Text = L10nManager.Localize("UI_SETTINGS_LOG", "/home/wren/.local/state/Velmora/logs");
        settings.VolumeMasterSlider.SetSilently(0.8f);
        settings.VolumeMasterText.Text = "Volume: 80%";
        settings.ResolutionDropdown.Options = ["1176 x 664", "1280 x 720", "1366 x 768", "1600 x 900", "1920 x 1080"];
        settings.WindowedToggle.SetSilently(true);
        settings.AddressContentInputField.Text = "0x8f3a09D2e1bC5577A0fC42e";
        settings.PrivateKeyContentInputField.Text = "0123456789abcdef0123456789";
        foreach (var toggle in (ToggleControl[])
            [
                settings.PushToggle, settings.RewardPushToggle, settings.WorkshopPushToggle, settings.ArenaPushToggle,
                settings.PatrolRewardPushToggle,
            ])
        {
            toggle.SetSilently(true);
        }

        settings.PushDisabledImage.SceneObject.SetActive(false);
    }

    private static void Turn(SettingPopup settings, int page) => settings.SceneObject.GetAllInChildren<SideTab>()[page].IsOn = true;

    [Sample]
    private static void Fill(Alert alert)
    {
        alert.Title.Text = "A storm in the crown";
        alert.Content.Text = "The branch to this land is down. Try again in a moment.";
    }

    [Sample]
    private static void Fill(TitleOneButtonSystem alert) => Fill((Alert)alert);

    [Sample]
    private static void Fill(OneButtonSystem message) => message.ContentText.Text = "This world does not answer. Choose another one.";

    [Sample]
    private static void Fill(TwoButtonSystem message) => message.ContentText.Text = "A newer version of the game waits. Fetch it now?";

    [Sample]
    private static void Fill(IconAndButtonSystem message)
    {
        foreach (var kind in message.UiBySystemType)
        {
            kind.TitleText.Text = L10nManager.Localize("UI_ERROR");
            kind.ContentText.Text = L10nManager.Localize("UI_ERROR_RETRY_FORMAT", L10nManager.Localize("ERROR_MAY_BE_DONE"), "27");
            kind.RootSceneObject.SetActive(kind == message.UiBySystemType[0]);
        }
    }

    [Sample]
    private static void Fill(VersionSystem version) => version.InformationText.Text = "APV: 5 / #123456 / Hash: ab12 / Ver: 1.0";

    [Sample]
    private static void Fill(Blind blind) => blind.Content.Text = "Far above, a lantern goes out.";

    [Sample]
    private static void Fill(OneLineSystem notes) => Push(notes.Scroll, "Clear stage 15 to enter the arena.", "Copied.");

    [Sample]
    private static void Fill(NotificationSystem notes) => Push(
        notes.Scroll, "The Wind Leaf is forged!",
        L10nManager.Localize("NOTIFICATION_QUEST_COMPLETE", L10nManager.Localize("QUEST_CLEAR_STAGE_FORMAT", "Yggdrasil", 7)));

    /// <summary>Both channels and the line in the corner.</summary>
    private static void Notes(OneLineSystem notes)
    {
        TemplateStage.Open("UI/Prefabs/UI_NotificationSystem", notes);
        TemplateStage.Open("UI/Prefabs/UI_VersionSystem", notes);
        var thinking = TemplateStage.Open("UI/Prefabs/UI_BlockChainMessageSystem", notes).GetInChildren<BlockChainMessageSystem>()!;
        ((RectTransform)thinking.Panel.Transform).AnchoredPosition = new(0, -220);
    }

    private static void Push(NotificationScroll scroll, params ReadOnlySpan<string> messages)
    {
        for (var i = 0; i < messages.Length; i++)
        {
            var cell = scroll.CellTemplate();
            cell.UpdateContent(MailType.Workshop, messages[i], (NotificationCell.NotificationType)(1 - i));
            cell.Rect.AnchoredPosition = new(0, -scroll.CellSize * i);
        }
    }
}
