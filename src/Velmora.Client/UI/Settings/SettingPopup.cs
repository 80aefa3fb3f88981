namespace Velmora.UI;

using System.Globalization;
using Libzarn.Common;
using Libzarn.Crypto;
using R3;
using Velmora.Blockchain;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.State;
using static Velmora.Device.PushNotifier;

/// <summary>What the player sets for himself, a page for each kind.</summary>
public sealed partial class SettingPopup : PopupWidget
{
    private PrivateKey? _privateKey;
    private PrivateKey? _shownKey;
    private string? _copiedKey;
    private (int Width, int Height) _shownSize;

    public required SceneObject AddressContainer { get; init; }

    public required Label AddressTitleText { get; init; }

    public required TextField AddressContentInputField { get; init; }

    public required Button AddressCopyButton { get; init; }

    public required Button AddressShareButton { get; init; }

    /// <summary>Seen only while the key is open.</summary>
    public required SceneObject PrivateKeyContainer { get; init; }

    public required Label PrivateKeyTitleText { get; init; }

    public required TextField PrivateKeyContentInputField { get; init; }

    public required Button PrivateKeyCopyButton { get; init; }

    public required Label WarningText { get; init; }

    public required Button CloseButton { get; init; }

    public required Label VolumeMasterText { get; init; }

    public required Slider VolumeMasterSlider { get; init; }

    public required ToggleControl VolumeMasterToggle { get; init; }

    public required IReadOnlyList<Label> MuteTexts { get; init; }

    public required DropDown ResolutionDropdown { get; init; }

    public required ToggleControl WindowedToggle { get; init; }

    public required ToggleControl PushToggle { get; init; }

    public required ToggleControl NighttimePushToggle { get; init; }

    public required ToggleControl RewardPushToggle { get; init; }

    public required ToggleControl WorkshopPushToggle { get; init; }

    public required ToggleControl ArenaPushToggle { get; init; }

    public required ToggleControl WorldbossPushToggle { get; init; }

    public required ToggleControl PatrolRewardPushToggle { get; init; }

    public required ToggleControl AdventurebossPushToggle { get; init; }

    public required Image PushDisabledImage { get; init; }

    public required PushButton ResetStoreButton { get; init; }

    public required Label ResetStoreText { get; init; }

    public required PushButton ResetKeyStoreButton { get; init; }

    public required Label ResetKeyStoreText { get; init; }

    public required PushButton DeleteAccountButton { get; init; }

    /// <summary>Where the log file lies.</summary>
    public required Label LogText { get; init; }

    public required Label ConfirmText { get; init; }

    public required PushButton RedeemCodeButton { get; init; }

    public required Label RedeemCodeText { get; init; }

    public required RedeemCode RedeemCode { get; init; }

    protected override bool ClicksWhenAnswered => true;

    private static (int Width, int Height) WindowSize => EngineHost.Current.Services.System.WindowSize;

    private PrivateKey? PlayedKey => _privateKey ?? KeyManager.Instance.SignedInPrivateKey;

    private static Settings Settings => Settings.Instance;

    private IEnumerable<(ToggleControl Toggle, PushType Type)> Pushes =>
    [
        (RewardPushToggle, PushType.Reward), (WorkshopPushToggle, PushType.Workshop), (ArenaPushToggle, PushType.Arena),
        (WorldbossPushToggle, PushType.Worldboss), (PatrolRewardPushToggle, PushType.PatrolReward),
        (AdventurebossPushToggle, PushType.AdventureBoss),
    ];

    /// <summary>Shows a key that the key store does not hold.</summary>
    public void UpdatePrivateKey(string privateKeyHex)
    {
        if (!string.IsNullOrEmpty(privateKeyHex))
        {
            _privateKey = new(ByteUtil.ParseHex(privateKeyHex));
        }
    }

    public override void Show(bool ignoreShowAnimation = false)
    {
        ShowAccount();
        RedeemCodeButton.Interactable = States.Instance.CurrentAvatarState is not null;
        ResetStoreButton.SceneObject.SetActive(Game.Instance.CommandLineOptions.StoragePath is { Length: > 0 });
        DeleteAccountButton.SceneObject.SetActive(Analyzer.IsHeard);
        LogText.Text = L10nManager.Localize("UI_SETTINGS_LOG", LogFile.Folder);
        ShowSettings();
        base.Show(ignoreShowAnimation);
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        Keep();
        base.Close(ignoreCloseAnimation);
    }

    /// <summary>Closes without keeping what was changed, except for the window's size.</summary>
    public void RevertSettings()
    {
        Settings.ReloadSettings();
        UpdateSoundSettings();
        Close(ignoreCloseAnimation: true);
    }

    public void UpdateSoundSettings()
    {
        Settings.ApplyVolume();
        var volume = Settings.MasterVolume;
        VolumeMasterText.Text = $"{L10nManager.Localize("UI_MASTER_VOLUME")} : " + (Approx.Equal(volume, 0)
            ? L10nManager.Localize("UI_MUTE_AUDIO")
            : string.Create(CultureInfo.InvariantCulture, $"{MathF.Ceiling(volume * 100)}%"));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => Answer(RedeemCode.Hide);
        SubmitWidget = () => Answer(RedeemCode.RequestRedeemCode);
        CloseButton.SetAction(() => Close());
        AddressContainer.SetActive(!GameConfig.IsKoreanBuild);
        AdventurebossPushToggle.Transform.Parent!.SceneObject.SetActive(!GameConfig.IsKoreanBuild); // there is no such boss
        Follow(VolumeMasterSlider.Changed, volume => Settings.VolumeMaster = volume, UpdateSoundSettings);
        Follow(VolumeMasterToggle.Changed, muted => Settings.IsVolumeMasterMuted = muted, UpdateSoundSettings);
        Follow(ResolutionDropdown.Changed, index => Settings.ResolutionIndex = index, Settings.ApplyCurrentResolution);
        Follow(WindowedToggle.Changed, windowed => Settings.IsWindowed = windowed, Settings.ApplyCurrentResolution);
        Follow(PushToggle.Changed, on => Settings.IsPushEnabled = on, ShowPushes);
        Follow(NighttimePushToggle.Changed, on => Settings.IsNightTimePushEnabled = on, ShowPushes);
        foreach (var (toggle, type) in Pushes)
        {
            Follow(toggle.Changed, on => _ = on ? Settings.Pushes.Add(type) : Settings.Pushes.Remove(type), ShowPushes);
        }

        Copies(AddressCopyButton, () => AddressContentInputField.Text);
        Copies(PrivateKeyCopyButton, () => _copiedKey = _shownKey!.ToHexWithZeroPaddings(), "UI_KEY_COPIED");
        AddressCopyButton.Clicked.Merge(PrivateKeyCopyButton.Clicked) // others may send money to the address, or make heroes with the key
            .Subscribe(_ => KeyManager.Instance.NoteShared(new(AddressContentInputField.Text)))
            .AddTo(this);
        PrivateKeyCopyButton.Clicked.Debounce(TimeSpan.FromMinutes(1)).Subscribe(_ => TakeBackCopiedKey()).AddTo(this);
        Own(Disposable.Create(TakeBackCopiedKey)); // the program ends
        AddressShareButton.SetAction(KeyPictures.Share);
        RedeemCodeButton.SetAction(() => RedeemCode.Show());
        RedeemCode.OnRequested.Subscribe(_ => Close(true)).AddTo(this);
        ResetStoreButton.SetAction(Game.ResetStore);
        ResetKeyStoreButton.SetAction(Game.ResetKeyStore);
        DeleteAccountButton.SetAction(DeleteAccount);
    }

    /// <summary>The window may be closed over the open settings.</summary>
    protected override void OnQuit() => Keep();

    /// <summary>While the settings are open, the player may be recognised, or give the window another size.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (PlayedKey != _shownKey)
        {
            ShowAccount();
        }

        if (WindowSize != _shownSize)
        {
            ShowSizes();
        }
    }

    private void Keep()
    {
        if (IsActive())
        {
            Settings.ApplyCurrentSettings();
        }
    }

    /// <summary>While the panel for codes is open, Return and the close key belong to it.</summary>
    private void Answer(System.Action redeem) => (RedeemCode.IsActive ? redeem : () => Close(true))();

    private void Follow<T>(Observable<T> changed, System.Action<T> keep, System.Action then) => changed.Subscribe(value =>
    {
        keep(value);
        then();
    }).AddTo(this);

    private void ShowAccount()
    {
        var key = PlayedKey;
        var keys = KeyManager.Instance is { IsInitialized: true } store ? store : null;
        var own = keys?.Own;
        AddressContentInputField.Text = $"{key?.Address ?? own?.Address ?? keys?.Damaged}";
        PrivateKeyContentInputField.Text = key is null ? string.Empty : key.ToHexWithZeroPaddings();
        _shownKey = key;
        AddressCopyButton.Interactable = AddressContentInputField.Text.Length > 0;
        PrivateKeyContainer.SetActive(key is not null);
        AddressShareButton.Interactable = own is not null || (key is not null && !Game.Instance.IsGuestLogin);
        ResetKeyStoreButton.Interactable = keys?.GetListIds()!.Any() == true;
    }

    private void ShowSettings()
    {
        VolumeMasterSlider.SetSilently(Settings.VolumeMaster);
        VolumeMasterToggle.SetSilently(Settings.IsVolumeMasterMuted);
        ShowSizes();
        WindowedToggle.SetSilently(Settings.IsWindowed);
        PushToggle.SetSilently(Settings.IsPushEnabled);
        NighttimePushToggle.SetSilently(Settings.IsNightTimePushEnabled);
        foreach (var (toggle, type) in Pushes)
        {
            toggle.SetSilently(Settings.Pushes.Contains(type));
        }

        UpdateSoundSettings();
        ShowPushes();
    }

    /// <summary>Lists the sizes to choose from, and last the one that the player has given to the window by hand.</summary>
    private void ShowSizes()
    {
        _shownSize = WindowSize;
        List<string> sizes = [.. Settings.Fitting.Select(size => $"{size.Width} x {size.Height}")];
        var chosen = Settings.ResolutionIndex;
        if (Settings.IsWindowed)
        {
            var real = $"{_shownSize.Width} x {_shownSize.Height}";
            chosen = sizes.IndexOf(real);
            if (chosen < 0)
            {
                chosen = sizes.Count;
                sizes.Add(real);
            }
        }

        ResolutionDropdown.SetSilently(0); // a change of the list must not count as the player's choice
        ResolutionDropdown.Options = sizes;
        ResolutionDropdown.SetSilently(chosen);
    }

    private void ShowPushes() => PushDisabledImage.SceneObject.SetActive(!Settings.IsPushEnabled);

    /// <summary>Each press copies; whoever presses again at once is not told again.</summary>
    private void Copies(Button button, Func<string> text, string told = "UI_COPIED")
    {
        button.SetAction(() => EngineHost.Current.Services.System.Clipboard = text());
        button.Clicked.ThrottleFirst(TimeSpan.FromSeconds(2)).Subscribe(_ => OneLineSystem.Announce(told)).AddTo(this);
    }

    /// <summary>Other programs can read the clipboard, so the player's key does not stay there.</summary>
    private void TakeBackCopiedKey()
    {
        var system = EngineHost.Current.Services.System;
        if (_copiedKey is not null && system.Clipboard == _copiedKey)
        {
            system.Clipboard = string.Empty;
        }

        _copiedKey = null;
    }

    private void DeleteAccount()
    {
        var question = Find<ConfirmPopup>();
        question.CloseCallback = answer =>
        {
            if (answer == ConfirmResult.Yes)
            {
                Analyzer.Track(
                    "Vantor/DeleteAccount",
                    ("AvatarAddress", $"{States.Instance.CurrentAvatarState?.Address}"),
                    ("AgentAddress", $"{KeyManager.Instance.SignedInPrivateKey?.Address}"),
                    ("SocialEmail", Game.Instance.CurrentSocialEmail));
                Game.ApplicationQuit();
            }
        };
        question.Show(
            "UI_SETTINGS_DELETE_ACCOUNT_TITLE", "UI_SETTINGS_DELETE_ACCOUNT_DESCRIPTION", "UI_SETTINGS_DELETE_ACCOUNT_BUTTON",
            "UI_SETTINGS_DELETE_ACCOUNT_CANCEL_BUTTON", isFinal: true);
    }
}
