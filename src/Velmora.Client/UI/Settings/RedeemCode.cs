namespace Velmora.UI;

using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Engine;

/// <summary>Takes a code that is worth a gift.</summary>
public sealed class RedeemCode : Component
{
    public required TextField CodeField { get; init; }

    public required PushButton SubmitButton { get; init; }

    public required Button CloseButton { get; init; }

    /// <summary>Tells that the player has sent a code.</summary>
    public Subject<Unit> OnRequested { get; } = new();

    public void Show()
    {
        CodeField.Text = string.Empty;
        SceneObject.SetActive(true);
        CodeField.Focus();
    }

    public void Hide() => SceneObject.SetActive(false);

    public void RequestRedeemCode()
    {
        var code = CodeField.Text.Trim();
        if (code.Length == 0)
        {
            CodeField.Focus();
            return;
        }

        if (KeyText.IsOwn(code))
        {
            CodeField.Text = string.Empty;
            CodeField.Focus();
            OneLineSystem.Refuse("UI_OWN_KEY"); // whatever is sent to the chain can be read by everybody
            return;
        }

        Hide();
        ActionManager.Instance.RedeemCode(code);
        NotificationSystem.Tell("NOTIFICATION_REQUEST_REDEEM_CODE");
        OnRequested.OnNext(Unit.Default);
    }

    protected override void OnCreated()
    {
        SubmitButton.SetAction(RequestRedeemCode);
        CloseButton.SetAction(Hide);
    }
}
