namespace Velmora.UI;

using Libzarn.KeyStore;
using R3;
using Velmora.ApiClient;
using Velmora.ApiClient.Portal;
using Velmora.Blockchain;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Multizarnary;
using static Velmora.ApiClient.Portal.SigninContext;

/// <summary>
/// The great tree, the name of the game, and one way in. The screen signs nobody in: it tells what the player has
/// done, and whoever has shown it goes on.
/// </summary>
public sealed partial class IntroScreen : ScreenWidget
{
    private ZarnContext? _zarnContext;

    /// <summary>The step that the player has closed although the start needs it; the next press opens it again.</summary>
    private System.Action? _unfinished;

    /// <summary>A layer below that of the settings, which open over the title.</summary>
    public override WidgetType WidgetType => WidgetType.Widget;

    public required Video VideoPlayer { get; init; }

    public required SceneObject TouchScreenButtonGO { get; init; }

    public required Button TouchScreenButton { get; init; }

    public required SceneObject StartButtonContainer { get; init; }

    public required PushButton StartButton { get; init; }

    public required PushButton GuestButton { get; init; }

    public required SignButton BackupButton { get; init; }

    public required SignButton KeyImportButton { get; init; }

    public required Button SettingsButton { get; init; }

    public required Button QuitButton { get; init; }

    public required Button NetworkButton { get; init; }

    public required Label NetworkText { get; init; }

    public required Image NetworkNewBadge { get; init; }

    public required Label AccountText { get; init; }

    public required ChainInfoItem BraskChainInfoItem { get; init; }

    public required SceneObject NetworkPopup { get; init; }

    public required Button NetworkPopupBackground { get; init; }

    public required SelectZarnScroll SelectZarnScroll { get; init; }

    public required SceneObject AccountPopup { get; init; }

    public required Button AccountCloseButton { get; init; }

    /// <summary>Makes a new account, for a player who cannot enter any of his old ones.</summary>
    public required PushButton NewHeroButton { get; init; }

    public required ZarnAccountInfoScroll AccountInfoScroll { get; init; }

    public required KeyImport KeyImport { get; init; }

    public Subject<IntroScreen> OnClickTabToStart { get; } = new();

    public Subject<IntroScreen> OnClickStart { get; } = new();

    public Subject<(SocialType Type, string Email, string IdToken)> OnSocialSignedIn { get; } = new();

    /// <summary>The player gives up the accounts that he cannot enter.</summary>
    public Subject<Unit> OnNewHero { get; } = new();

    private static KeyManager Keys => KeyManager.Instance;

    public void SetData(ZarnContext? zarnContext)
    {
        _zarnContext = zarnContext;
        SelectZarnScroll.SetData(zarnContext?.ZarnRegistry, zarnContext?.SelectedZarnInfo?.ID);
        ShowNetwork();
        ShowAccount();
        ShowKeys();
    }

    /// <summary>Shows the title's film, if there is one.</summary>
    public void PlayVideo()
    {
        if (VideoPlayer.Clip is not null)
        {
            VideoPlayer.SceneObject.SetActive(true);
            VideoPlayer.Play();
            StartRoutine(Watch());
        }

        Co Watch()
        {
            yield return Wait.While(() => VideoPlayer.IsPlaying);
            OnVideoEnd();
        }
    }

    /// <summary>The film has ended, or was skipped: the title is seen again.</summary>
    public void OnVideoEnd()
    {
        Analyzer.Track("Vantor/Intro/Video/End");
        VideoPlayer.SceneObject.SetActive(false);
        AudioController.Instance.PlayMusic(MusicCode.Title);
    }

    /// <summary>Shows all ways in.</summary>
    public void Show(ZarnContext? zarnContext)
    {
        Analyzer.Track("Vantor/Intro/Show");
        SetData(zarnContext);
        Show();
        LayOut(StartButtonContainer);
    }

    public void ShowTabToStart()
    {
        Show();
        LayOut(TouchScreenButtonGO);
    }

    /// <summary>For an account whose key must be brought here from another device.</summary>
    /// <param name="again">What the next start opens while there is no key; this guide unless told otherwise.</param>
    public void ShowForQrCodeGuide(System.Action? again = null)
    {
        LayOut(KeyImport.SceneObject);
        KeyImport.Show(byChoice: false);
        _unfinished ??= again ?? (() => ShowForQrCodeGuide());
    }

    /// <summary>Asks first: nothing is deleted, but the way back needs a key that is not here.</summary>
    public void AskForNewHero() => Find<TwoButtonSystem>().Show(
        L10nManager.Localize("UI_NEW_HERO_CONTENT"), L10nManager.Localize("BTN_CREATE_A_NEW_CHARACTER"),
        L10nManager.Localize("UI_CANCEL"), () =>
        {
            ProtectedPrivateKey[] locked = [.. (Keys.GetList() ?? []).Select(pair => pair.Key).DistinctBy(key => key.Address)
                .Where(key => key.TryUnprotect(string.Empty) is null)]; // a picture of any other would open its account to everybody
            if (locked is [])
            {
                BeginAnew();
            }
            else
            {
                KeyPictures.Save(locked, BeginAnew); // no window reaches them once there is a new key
            }
        }, isFree: true);

    /// <summary>Lets the player choose the network on which he goes on.</summary>
    public void ShowZarnAccountInfosPopup(ZarnContext zarnContext, bool needToImportKey)
    {
        _zarnContext = zarnContext;
        AccountInfoScroll.SetData(zarnContext.ZarnRegistry, zarnContext.ZarnAccountInfos, needToImportKey);
        NewHeroButton.SceneObject.SetActive(needToImportKey);
        LayOut(AccountPopup);
        _unfinished = () => LayOut(AccountPopup);
    }

    /// <summary>Signs in with the key that all guests share.</summary>
    public async Task GetGuestPrivateKey()
    {
        var answer = await EngineHost.Current.Services.Web.Send(new(ServiceRoutes.LiveAssets + "guest-key"));
        if (Keys.HasAccount
            || !answer.IsSuccess
            || KeyText.Parse(answer.Text) is not { } key
            || !Game.Instance.CommandLineOptions.EnableGuestLogin)
        {
            QmDebug.Log("[IntroScreen] Nobody can look around as a guest: there is a key already, none for guests, or it is not allowed.");
            return;
        }

        GuestButton.SceneObject.SetActive(true);
        GuestButton.SetAction(() =>
        {
            Analyzer.Track("Vantor/Intro/Guest/Click");
            var question = Find<ConfirmPopup>();
            question.CloseCallback = agreed =>
            {
                if (agreed == ConfirmResult.Yes)
                {
                    Game.Instance.IsGuestLogin = true;
                    Keys.SignIn(key);
                    GoOn();
                }
            };
            question.Show("BTN_GUEST", "UI_GUEST_SHARED", "BTN_GUEST", isFree: true);
        });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        GuestButton.SceneObject.SetActive(false);
        TouchScreenButton.SetAction(() =>
        {
            LayOut(StartButtonContainer);
            OnClickTabToStart.OnNext(this);
        });
        StartButton.SetAction(Begin);
        SubmitWidget = () => (KeyImport.IsActive ? KeyImport.Ok
            : NetworkPopup.ActiveSelf ? null
            : Array.Find([TouchScreenButton, StartButton], way => way.SceneObject.ActiveInTree))?.Press();
        SettingsButton.SetAction(() => Find<SettingPopup>().Show());
        QuitButton.SetAction(Game.Quit);
        NetworkButton.SetAction(() => NetworkPopup.SetActive(true));
        NetworkPopupBackground.SetAction(() => NetworkPopup.SetActive(false));
        AccountCloseButton.SetAction(() => LayOut(StartButtonContainer));
        NewHeroButton.SetAction(AskForNewHero);
        BackupButton.Button.SetAction(KeyPictures.Share);
        KeyImportButton.Button.SetAction(() =>
        {
            Analyzer.Track("Vantor/Intro/SigninButton/Click");
            KeyImport.Show(byChoice: true);
        });
        KeyImport.Closed.Subscribe(_ => LayOut(StartButtonContainer)).AddTo(this);
        KeyImport.Imported.Subscribe(_ => GoOn()).AddTo(this);

        SelectZarnScroll.OnClickSelectedZarnSubject.Subscribe(_ => NetworkPopup.SetActive(false)).AddTo(this);
        SelectZarnScroll.OnChangeSelectedZarnSubject.Subscribe(ChooseNetwork).AddTo(this);
        SelectZarnScroll.OnClickClosedZarnSubject.Subscribe(
            id => AskNetworkAgainAsync(id, ChooseNetwork, () => Find<OneButtonSystem>().Show(
                L10nManager.Localize("ERROR_UNABLE_CONNECT_ZARN"), L10nManager.Localize("UI_OK"), null))
                .Forget("A network that was closed"))
                .AddTo(this);
        AccountInfoScroll.OnSelectedZarnSubject.Subscribe(id =>
        {
            ZarnSelector.SelectZarnAccountInfo(ZarnSelector.SelectZarnById(_zarnContext!, id), id);
            if (_zarnContext!.SelectedZarnAccountInfo is { AgentAddress: null })
            {
                AskForNewHero();
            }
            else
            {
                ShowForQrCodeGuide();
            }
        }).AddTo(this);
        ZarnSelector.SelectedZarnInfoSubject.Subscribe(_ => ShowNetwork()).AddTo(this);
        LiveAssetManager.Instance.OnChangedBraskSchedule.Prepend(LiveAssetManager.Instance.BraskSchedule)
            .Subscribe(schedule => BraskChainInfoItem.SceneObject.SetActive(schedule?.IsOpened == true)).AddTo(this);
        ZarnSelector.SelectedZarnAccountInfoSubject.Subscribe(_ => ShowAccount()).AddTo(this);
        OnDeactivatedStaticObservable.Where(window => window is LoginSystem { IsForPassword: false })
            .Subscribe(_ => ReturnFromLogin())
            .AddTo(this);
    }

    /// <summary>The close key does what the cross of the open panel does.</summary>
    protected override void OnFrame()
    {
        CloseWidget = Array.Find(
            [NetworkPopupBackground, AccountCloseButton, .. KeyImport.Crosses], way => way.SceneObject.ActiveInTree) is { } way
            ? way.Press
            : null;
        base.OnFrame();
    }

    /// <summary>The title is seen once in a run, so its window is discarded.</summary>
    protected override void OnCompleteOfCloseAnimationInternal()
    {
        base.OnCompleteOfCloseAnimationInternal();
        Remove(this);
    }

    private void LayOut(SceneObject seen)
    {
        foreach (var part in new[] { TouchScreenButtonGO, StartButtonContainer, NetworkPopup, AccountPopup, KeyImport.SceneObject })
        {
            part.SetActive(part == seen);
        }

        ShowKeys();
    }

    private void ShowKeys() => BackupButton.SceneObject.SetActive(Keys.HasOwn);

    private void BeginAnew()
    {
        Find<LoginSystem>().Close(ignoreCloseAnimation: true);
        LayOut(StartButtonContainer);
        StartButtonContainer.SetActive(false);
        OnNewHero.OnNext(default);
    }

    private void ChooseNetwork(ZarnId id)
    {
        NetworkPopup.SetActive(false);
        ZarnSelector.SelectZarnById(_zarnContext!, id);
    }

    /// <summary>Asks a network again whose last answer did not come.</summary>
    private async Task AskNetworkAgainAsync(ZarnId id, Action<ZarnId> open, System.Action refuse)
    {
        var context = _zarnContext!;
        var waiting = Find<DimmedLoadingScreen>();
        waiting.Show(DimmedLoadingScreen.ContentType.WaitingForZarnAccountInfoSyncing);
        try
        {
            await context.CheckNetworksAsync();
            if (Keys.IsSignedIn)
            {
                await ZarnSelector.UpdateZarnAccountInfosAsync(context, Keys.SignedInAddress, true);
            }
        }
        finally
        {
            waiting.Close();
        }

        SetData(context);
        if (context.ZarnRegistry!.TryGetZarnInfoById(id, out var info) && info.ErrorType is null)
        {
            open(id);
        }
        else
        {
            refuse();
        }
    }

    private void Begin()
    {
        Analyzer.Track("Vantor/Intro/StartButton/Click");
        if (_zarnContext is { HasError: true })
        {
            ShowZarnErrorPopup();
        }
        else if (_zarnContext?.SelectedZarnInfo is { ErrorType: not null, ID: var closed })
        {
            AskNetworkAgainAsync(closed, _ => Begin(), ShowZarnErrorPopup).Forget("The chosen network");
        }
        else if (_unfinished is { } goOn)
        {
            goOn();
        }
        else if (!Keys.IsSignedIn && !Keys.HasAccount && !HasLatestSignedInSocialType)
        {
            SignInAsync().Forget("The sign-in of a newcomer");
        }
        else
        {
            StartButtonContainer.SetActive(false);
            OnClickStart.OnNext(this);
        }
    }

    private async Task SignInAsync()
    {
        Analyzer.Track("Vantor/Intro/GoogleSignIn/Click");
        var waiting = Find<DimmedLoadingScreen>();
        SocialAccount? account = null;
        StartButtonContainer.SetActive(false);
        try
        {
            var answer = SocialType.Google.SignIn(silently: false);
            if (!answer.IsCompleted) // on a network of his own nobody asks the player anything
            {
                waiting.Show(DimmedLoadingScreen.ContentType.WaitingForSocialAuthenticating);
            }

            account = await answer;
        }
        finally
        {
            waiting.Close();
            StartButtonContainer.SetActive(account is null);
        }

        if (account is not null)
        {
            SetLatestSignedInSocialType(SocialType.Google);
            OnSocialSignedIn.OnNext((SocialType.Google, account.Email, account.IdToken));
        }
    }

    /// <summary>A key was opened: the start goes on.</summary>
    private void GoOn()
    {
        _unfinished = null;
        LayOut(StartButtonContainer);
        StartButtonContainer.SetActive(false);
        OnClickStart.OnNext(this);
    }

    private void ReturnFromLogin()
    {
        if (!IsActive() || KeyImport.SceneObject.ActiveSelf)
        {
            return;
        }

        if (Keys.IsSignedIn)
        {
            GoOn();
        }
        else
        {
            if (Keys.HasAccount) // a link may have opened the window on a device without a key, where the next press makes a newcomer
            {
                _unfinished = () => Find<LoginSystem>().Show(string.Empty);
            }

            LayOut(StartButtonContainer);
        }
    }

    private void ShowNetwork()
    {
        var info = _zarnContext?.SelectedZarnInfo;
        Game.Instance.CurrentZarnId = info?.ID ?? Game.Instance.CurrentZarnId;
        NetworkButton.SceneObject.SetActive(info is not null);
        NetworkText.Text = info?.Title() ?? string.Empty;
        NetworkNewBadge.SceneObject.SetActive(info?.ID.IsBrask == true);
    }

    private void ShowAccount() => AccountText.Text = _zarnContext?.SelectedZarnAccountInfo switch
    {
        null => string.Empty, // no account was looked for yet
        { AgentAddress: null } => HasLatestSignedInSocialType ? L10nManager.Localize("SDESC_THERE_IS_NO_ACCOUNT") : string.Empty,
        { IsAgentPledged: not true } or { AvatarGraphTypes.Count: 0 } => L10nManager.Localize("SDESC_THERE_IS_NO_CHARACTER"),
        { AvatarGraphTypes.Count: 1 } => L10nManager.Localize("SDESC_THERE_IS_ONE_CHARACTER"),
        { AvatarGraphTypes.Count: var count } => L10nManager.Localize("SDESC_THERE_ARE_0_CHARACTERS_FORMAT", count),
    };

    private void ShowZarnErrorPopup()
    {
        var error = _zarnContext!.HasError ? _zarnContext.Error : L10nManager.Localize("ERROR_UNABLE_CONNECT_ZARN");
        var alert = Find<TitleOneButtonSystem>();
        alert.SubmitCallback = () =>
        {
            alert.Close();
            NetworkPopup.SetActive(true);
        };
        alert.Show(
            L10nManager.Localize("UI_ZARN_ERROR_TITLE"),
            L10nManager.Localize("UI_ZARN_ERROR_CONTENT", _zarnContext.SelectedZarnInfo?.Title() ?? "Unknown", error),
            L10nManager.Localize("BTN_SELECT_ZARN"), localize: false);
    }
}
