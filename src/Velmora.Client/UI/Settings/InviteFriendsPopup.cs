namespace Velmora.UI;

using R3;
using Velmora.ApiClient.Portal;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;

/// <summary>The player's code for inviting friends, and what it brings to both sides.</summary>
public sealed partial class InviteFriendsPopup : PopupWidget
{
    private const int AlreadyEntered = 4001;

    private ReferralResult? _referral;

    public required Label ReferralRewardText { get; init; }

    public required Label ReferralCodeText { get; init; }

    /// <summary>The sheet with the code; there is none for a key that the portal does not know.</summary>
    public required SceneObject CodePaper { get; init; }

    public required Button CopyReferralCodeButton { get; init; }

    public required PushButton ShareReferralCodeButton { get; init; }

    public required PushButton EnterReferralCodeButton { get; init; }

    public required Button CloseButton { get; init; }

    public required EnterReferralCodePopup CodePopup { get; init; }

    public required ErrorPopup ErrorMessage { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        FillAsync().Forget("The invitation");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = () => (ErrorMessage.Root.ActiveSelf ? ErrorMessage.CloseButton
            : CodePopup.Root.ActiveSelf ? CodePopup.EnterButton
            : null)?.Press();
        CloseWidget = () => (ErrorMessage.Root.ActiveSelf ? ErrorMessage.CloseButton
            : CodePopup.Root.ActiveSelf ? CodePopup.CloseButton
            : CloseButton).Press();
        CloseButton.SetAction(() => Close());
        CopyReferralCodeButton.SetAction(() => Copy(_referral!.referralCode ?? string.Empty));
        ShareReferralCodeButton.SetAction(() => Copy(L10nManager.Localize(
            "UI_SHARE_REFERRAL_CODE_CONTENT", _referral!.referralCode ?? string.Empty, _referral.referralUrl ?? string.Empty)));
        EnterReferralCodeButton.SetAction(() =>
        {
            CodePopup.InputField.Text = string.Empty;
            CodePopup.EnterButton.Interactable = false;
            CodePopup.Root.SetActive(true);
            CodePopup.InputField.Focus();
        });
        CodePopup.InputField.Changed.Subscribe(
            text => CodePopup.EnterButton.Interactable = text.Trim().Length > 0)
            .AddTo(this);
        CodePopup.CloseButton.SetAction(() => CodePopup.Root.SetActive(false));
        CodePopup.EnterButton.SetAction(() =>
        {
            CodePopup.Root.SetActive(false);
            EnterAsync(CodePopup.InputField.Text.Trim()).Forget("The code of a friend");
        });
        ErrorMessage.CloseButton.SetAction(() => ErrorMessage.Root.SetActive(false));
    }

    /// <summary>A desktop has no place to share with: the words are ready to be pasted.</summary>
    private static void Copy(string text)
    {
        EngineHost.Current.Services.System.Clipboard = text;
        OneLineSystem.Announce("NOTIFICATION_REFERRAL_CODE_COPY");
    }

    /// <summary>Asks the portal at each opening until it has answered once.</summary>
    private async Task FillAsync()
    {
        Fill();
        if (_referral is null)
        {
            var portal = Game.Instance.PortalConnect;
            _referral = await portal.GetReferralInformation();
            Fill();
            if (_referral is null)
            {
                ReferralRewardText.Text = L10nManager.Localize(portal.IsStranger ? "UI_FRIENDS_BY_KEY" : "ERROR_NETWORK");
            }
        }
    }

    private void Fill()
    {
        ReferralRewardText.Text = _referral is null ? string.Empty : Promise(_referral);
        ReferralCodeText.Text = Markup.Escape(_referral?.referralCode ?? string.Empty);
        CodePaper.SetActive(_referral is not null);
        ShareReferralCodeButton.SceneObject.SetActive(_referral is not null);
        EnterReferralCodeButton.SceneObject.SetActive(_referral is { isRegistered: false });
    }

    /// <summary>What a friend brings to both.</summary>
    internal static string Promise(ReferralResult referral) => L10nManager.Localize(
        "UI_INVITE_FRIENDS_BANNER_DESC", Crystals(referral.inviterReward), Crystals(referral.inviteeReward),
        Crystals(referral.inviteeLevelReward), referral.requiredLevel);

    private static string Crystals(float amount) => $"{amount.Parted()} {L10nManager.Localize("UI_CRYSTALS")}";

    private async Task EnterAsync(string code)
    {
        if (code.Equals(_referral!.referralCode?.Trim(), StringComparison.OrdinalIgnoreCase))
        {
            ShowError(L10nManager.Localize("UI_FRIENDS_OWN_CODE"));
            return;
        }

        if (KeyText.IsOwn(code))
        {
            ShowError(L10nManager.Localize("UI_OWN_KEY"));
            return;
        }

        EnterReferralCodeButton.SceneObject.SetActive(false);
        var refusal = await Game.Instance.PortalConnect.EnterReferralCode(code);
        if (refusal is null)
        {
            OneLineSystem.Announce("NOTIFICATION_REFERRAL_CODE_ENTER_SUCCESS");
        }
        else
        {
            ShowError(refusal.Refusal is { Length: > 0 } words ? words : L10nManager.Localize("ERROR_NETWORK"));
        }

        _referral = _referral with { isRegistered = _referral.isRegistered || refusal is null or { resultCode: AlreadyEntered } };
        Fill();
    }

    private void ShowError(string why)
    {
        ErrorMessage.Text.Text = why;
        ErrorMessage.Root.SetActive(true);
    }

    public sealed record EnterReferralCodePopup(SceneObject Root, Button CloseButton, PushButton EnterButton, TextField InputField);

    public sealed record ErrorPopup(SceneObject Root, PushButton CloseButton, Label Text);
}
