namespace Velmora.UI;

using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Mail;

/// <summary>Takes a code that is worth a gift.</summary>
public sealed class RedeemCode : Component
{
    public required TextField codeField { get; init; }

    public required PushButton submitButton { get; init; }

    public required Button closeButton { get; init; }

    /// <summary>Tells that the player has sent a code.</summary>
    public Subject<Unit> OnRequested { get; } = new();

    public void Show()
    {
        codeField.Text = string.Empty;
        SceneObject.SetActive(true);
        codeField.Focus();
    }

    public void Hide() => SceneObject.SetActive(false);

    public void RequestRedeemCode()
    {
        var code = codeField.Text.Trim();
        if (code.Length == 0)
        {
            return;
        }

        Hide();
        ActionManager.Instance.RedeemCode(code);
        OneLineSystem.Push(
            MailType.System, L10nManager.Localize("NOTIFICATION_REQUEST_REDEEM_CODE"), NotificationCell.NotificationType.Information);
        OnRequested.OnNext(Unit.Default);
    }

    protected override void OnCreated()
    {
        submitButton.SetAction(RequestRedeemCode);
        closeButton.SetAction(Hide);
    }
}
