namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class TwoButtonSystem : SystemWidget
{
    private System.Action? _confirmCallback;
    private System.Action? _cancelCallback;

    public required PushButton confirmButton { get; init; }

    public required PushButton cancelButton { get; init; }

    public required Label contentText { get; init; }

    public void Show(
        string content, string confirmText, string cancelText, System.Action? confirmCallback, System.Action? cancelCallback = null)
    {
        Close(ignoreCloseAnimation: true);
        (contentText.Text, confirmButton.Text, cancelButton.Text) = (content.WithLineBreaks(), confirmText, cancelText);
        (_confirmCallback, _cancelCallback) = (confirmCallback, cancelCallback);
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = () => Answer(confirmButton, _confirmCallback);
        CloseWidget = () => Answer(cancelButton, _cancelCallback);
        confirmButton.SetAction(SubmitWidget);
        cancelButton.SetAction(CloseWidget);
    }

    /// <summary>Closes first, since the callback may open this question again.</summary>
    private void Answer(PushButton button, System.Action? callback)
    {
        QmDebug.Log($"[TwoButtonSystem] {(button == confirmButton ? "Confirm" : "Cancel")}() invoked. {button.Text}");
        Close();
        callback?.Invoke();
    }
}
