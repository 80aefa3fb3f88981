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
using Velmora.Model.Mail;
using Velmora.State;
using static Velmora.Device.PushNotifier;

/// <summary>What the player sets for himself, a page for each kind.</summary>
public sealed partial class SettingPopup : PopupWidget
{
    private static readonly TimeSpan Said = TimeSpan.FromSeconds(2);

    private PrivateKey? _privateKey;
    private PrivateKey? _shownKey;

    public required SceneObject addressContainer { get; init; }

    public required Label addressTitleText { get; init; }

    public required TextField addressContentInputField { get; init; }

    public required Button addressCopyButton { get; init; }

    public required Button addressShareButton { get; init; }

    public required Label privateKeyTitleText { get; init; }

    public required TextField privateKeyContentInputField { get; init; }

    public required Button privateKeyCopyButton { get; init; }

    public required Label warningText { get; init; }

    public required Button closeButton { get; init; }

    public required Label volumeMasterText { get; init; }

    public required Slider volumeMasterSlider { get; init; }

    public required ToggleControl volumeMasterToggle { get; init; }

    public required IReadOnlyList<Label> muteTexts { get; init; }

    public required DropDown resolutionDropdown { get; init; }

    public required ToggleControl windowedToggle { get; init; }

    public required ToggleControl pushToggle { get; init; }

    public required ToggleControl nighttimePushToggle { get; init; }

    public required ToggleControl rewardPushToggle { get; init; }

    public required ToggleControl workshopPushToggle { get; init; }

    public required ToggleControl arenaPushToggle { get; init; }

    public required ToggleControl worldbossPushToggle { get; init; }

    public required ToggleControl patrolRewardPushToggle { get; init; }

    public required ToggleControl adventurebossPushToggle { get; init; }

    public required Image pushDisabledImage { get; init; }

    public required PushButton resetStoreButton { get; init; }

    public required Label resetStoreText { get; init; }

    public required PushButton resetKeyStoreButton { get; init; }

    public required Label resetKeyStoreText { get; init; }

    public required PushButton deleteAccountButton { get; init; }

    /// <summary>Where the log file lies.</summary>
    public required Label logText { get; init; }

    public required Label confirmText { get; init; }

    public required PushButton redeemCodeButton { get; init; }

    public required Label redeemCodeText { get; init; }

    public required RedeemCode redeemCode { get; init; }

    private static Settings Settings => Settings.Instance;

    private IEnumerable<(ToggleControl Toggle, PushType Type)> Pushes =>
    [
        (rewardPushToggle, PushType.Reward), (workshopPushToggle, PushType.Workshop), (arenaPushToggle, PushType.Arena),
        (worldbossPushToggle, PushType.Worldboss), (patrolRewardPushToggle, PushType.PatrolReward),
        (adventurebossPushToggle, PushType.AdventureBoss),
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
        var key = _privateKey ?? KeyManager.Instance.SignedInPrivateKey;
        addressContentInputField.Text = $"{key?.Address}";
        privateKeyContentInputField.Text = key is null ? string.Empty : key.ToHexWithZeroPaddings();
        (_shownKey, addressCopyButton.Interactable, privateKeyCopyButton.Interactable) = (key, key is not null, key is not null);
        addressShareButton.Interactable = KeyManager.Instance is { IsInitialized: true, Own: not null };
        redeemCodeButton.Interactable = States.Instance.CurrentAvatarState is not null;
        resetStoreButton.SceneObject.SetActive(Game.instance.CommandLineOptions.StoragePath is { Length: > 0 });
        deleteAccountButton.SceneObject.SetActive(Analyzer.IsHeard);
        logText.Text = L10nManager.Localize("UI_SETTINGS_LOG", LogFile.Folder);
        ShowSettings();
        base.Show(ignoreShowAnimation);
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        if (IsActive())
        {
            Settings.ApplyCurrentSettings();
        }

        base.Close(ignoreCloseAnimation);
    }

    public void UpdateSoundSettings()
    {
        Settings.ApplyVolume();
        var volume = Settings.MasterVolume;
        volumeMasterText.Text = $"{L10nManager.Localize("UI_MASTER_VOLUME")}: " + (Approx.Equal(volume, 0)
            ? L10nManager.Localize("UI_MUTE_AUDIO")
            : string.Create(CultureInfo.InvariantCulture, $"{MathF.Ceiling(volume * 100)}%"));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => Answer(redeemCode.Hide);
        SubmitWidget = () => Answer(redeemCode.RequestRedeemCode);
        closeButton.SetAction(() => Close());
        Follow(volumeMasterSlider.Changed, volume => Settings.volumeMaster = volume, UpdateSoundSettings);
        Follow(volumeMasterToggle.Changed, muted => Settings.isVolumeMasterMuted = muted, UpdateSoundSettings);
        Follow(resolutionDropdown.Changed, index => Settings.resolutionIndex = index, Settings.ApplyCurrentResolution);
        Follow(windowedToggle.Changed, windowed => Settings.isWindowed = windowed, Settings.ApplyCurrentResolution);
        Follow(pushToggle.Changed, on => Settings.isPushEnabled = on, ShowPushes);
        Follow(nighttimePushToggle.Changed, on => Settings.isNightTimePushEnabled = on, ShowPushes);
        foreach (var (toggle, type) in Pushes)
        {
            Follow(toggle.Changed, on => _ = on ? Settings.Pushes.Add(type) : Settings.Pushes.Remove(type), ShowPushes);
        }

        Copies(addressCopyButton, () => $"{_shownKey!.Address}");
        Copies(privateKeyCopyButton, () => _shownKey!.ToHexWithZeroPaddings());
        addressShareButton.SetAction(LoginSystem.ShareKey);
        redeemCodeButton.SetAction(() => redeemCode.Show());
        redeemCode.OnRequested.Subscribe(_ => Close(true)).AddTo(this);
        resetStoreButton.SetAction(Game.ResetStore);
        resetKeyStoreButton.SetAction(Game.ResetKeyStore);
        deleteAccountButton.SetAction(DeleteAccount);
    }

    /// <summary>While the panel for codes is open, Return and the close key belong to it.</summary>
    private void Answer(System.Action redeem) => (redeemCode.IsActive ? redeem : () => Close(true))();

    private void Follow<T>(Observable<T> changed, System.Action<T> keep, System.Action then) => changed.Subscribe(value =>
    {
        keep(value);
        then();
    }).AddTo(this);

    private void ShowSettings()
    {
        volumeMasterSlider.SetSilently(Settings.volumeMaster);
        volumeMasterToggle.SetSilently(Settings.isVolumeMasterMuted);
        resolutionDropdown.SetSilently(0); // a change of the list must not count as the player's choice
        resolutionDropdown.Options = [.. Settings.Fitting.Select(size => $"{size.Width} x {size.Height}")];
        resolutionDropdown.SetSilently(Settings.resolutionIndex);
        windowedToggle.SetSilently(Settings.isWindowed);
        pushToggle.SetSilently(Settings.isPushEnabled);
        nighttimePushToggle.SetSilently(Settings.isNightTimePushEnabled);
        foreach (var (toggle, type) in Pushes)
        {
            toggle.SetSilently(Settings.Pushes.Contains(type));
        }

        UpdateSoundSettings();
        ShowPushes();
    }

    private void ShowPushes() => pushDisabledImage.SceneObject.SetActive(!Settings.isPushEnabled);

    private void Copies(Button button, Func<string> text)
    {
        button.Clicked.Subscribe(_ => EngineHost.Current.Services.System.Clipboard = text()).AddTo(this);
        button.Clicked.ThrottleFirst(Said)
            .Subscribe(
                _ => OneLineSystem.Push(MailType.System, L10nManager.Localize("UI_COPIED"), NotificationCell.NotificationType.Notification))
            .AddTo(this);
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
                    ("AvatarAddress", $"{States.Instance.CurrentAvatarState?.address}"),
                    ("AgentAddress", $"{KeyManager.Instance.SignedInPrivateKey?.Address}"),
                    ("SocialEmail", Game.instance.CurrentSocialEmail));
                Game.ApplicationQuit();
            }
        };
        question.Show(
            "UI_SETTINGS_DELETE_ACCOUNT_TITLE", "UI_SETTINGS_DELETE_ACCOUNT_DESCRIPTION", "UI_SETTINGS_DELETE_ACCOUNT_BUTTON",
            "UI_SETTINGS_DELETE_ACCOUNT_CANCEL_BUTTON");
    }
}
