namespace Velmora.UI;

using R3;
using Velmora.ApiClient.Portal;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Mail;

/// <summary>The player's code for inviting friends, and what it brings to both sides.</summary>
public sealed partial class InviteFriendsPopup : PopupWidget
{
    private const int AlreadyEntered = 4001;

    private ReferralResult? _referral;

    public required Label referralRewardText { get; init; }

    public required Label referralCodeText { get; init; }

    public required Button copyReferralCodeButton { get; init; }

    public required PushButton shareReferralCodeButton { get; init; }

    public required PushButton enterReferralCodeButton { get; init; }

    public required EnterReferralCodePopup enterReferralCodePopup { get; init; }

    public required ErrorPopup errorPopup { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        FillAsync().Forget("The invitation");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        copyReferralCodeButton.SetAction(() => Copy(_referral!.referralCode ?? string.Empty));
        shareReferralCodeButton.SetAction(() => Copy(L10nManager.Localize(
            "UI_SHARE_REFERRAL_CODE_CONTENT", _referral!.referralCode ?? string.Empty, _referral.referralUrl ?? string.Empty)));
        enterReferralCodeButton.SetAction(() =>
        {
            enterReferralCodePopup.inputField.Text = string.Empty;
            enterReferralCodePopup.enterButton.Interactable = false;
            enterReferralCodePopup.root.SetActive(true);
        });
        enterReferralCodePopup.inputField.Changed.Subscribe(
            text => enterReferralCodePopup.enterButton.Interactable = text.Trim().Length > 0)
            .AddTo(this);
        enterReferralCodePopup.closeButton.SetAction(() => enterReferralCodePopup.root.SetActive(false));
        enterReferralCodePopup.enterButton.SetAction(() =>
        {
            enterReferralCodePopup.root.SetActive(false);
            EnterAsync(enterReferralCodePopup.inputField.Text.Trim()).Forget("The code of a friend");
        });
        errorPopup.closeButton.SetAction(() => errorPopup.root.SetActive(false));
    }

    /// <summary>A desktop has no place to share with: the words are ready to be pasted.</summary>
    private static void Copy(string text)
    {
        EngineHost.Current.Services.System.Clipboard = text;
        Say("NOTIFICATION_REFERRAL_CODE_COPY");
    }

    private static void Say(string key) =>
        OneLineSystem.Push(MailType.System, L10nManager.Localize(key), NotificationCell.NotificationType.Notification);

    /// <summary>Asks the portal at each opening until it has answered once.</summary>
    private async Task FillAsync()
    {
        Fill();
        if (_referral is null)
        {
            _referral = await Game.instance.PortalConnect.GetReferralInformation();
            Fill();
            if (_referral is null)
            {
                referralRewardText.Text = L10nManager.Localize("ERROR_NETWORK");
            }
        }
    }

    private void Fill()
    {
        referralRewardText.Text = _referral is { } referral
            ? L10nManager.Localize(
                "UI_INVITE_FRIENDS_BANNER_DESC", Crystals(referral.inviterReward), Crystals(referral.inviteeReward),
                Crystals(referral.inviteeLevelReward), referral.requiredLevel)
            : string.Empty;
        referralCodeText.Text = Markup.Escape(_referral?.referralCode ?? string.Empty);
        copyReferralCodeButton.Interactable = shareReferralCodeButton.Interactable = _referral is not null;
        enterReferralCodeButton.SceneObject.SetActive(_referral is { isRegistered: false });
    }

    private static string Crystals(float amount) => $"{amount.Parted()} {L10nManager.LocalizeCurrencyName("CRYSTAL")}";

    private async Task EnterAsync(string code)
    {
        enterReferralCodeButton.SceneObject.SetActive(false);
        var refusal = await Game.instance.PortalConnect.EnterReferralCode(code);
        if (refusal is null)
        {
            Say("NOTIFICATION_REFERRAL_CODE_ENTER_SUCCESS");
        }
        else
        {
            errorPopup.text.Text = refusal.resultCode == 0
                ? L10nManager.Localize("ERROR_NETWORK")
                : Markup.Escape($"{refusal.title}\n{refusal.message}\n({refusal.resultCode})");
            errorPopup.root.SetActive(true);
        }

        _referral = _referral! with { isRegistered = _referral.isRegistered || refusal is null or { resultCode: AlreadyEntered } };
        Fill();
    }

    public sealed record EnterReferralCodePopup(SceneObject root, Button closeButton, PushButton enterButton, TextField inputField);

    public sealed record ErrorPopup(SceneObject root, PushButton closeButton, Label text);
}
