namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Says something; every way out of it is the same.</summary>
public sealed partial class OneButtonSystem : SystemWidget
{
    private System.Action? _confirmCallback;

    public required PushButton confirmButton { get; init; }

    public required Label contentText { get; init; }

    public void Show(string content, string confirmText, System.Action? confirmCallback)
    {
        Close(ignoreCloseAnimation: true);
        (contentText.Text, confirmButton.Text, _confirmCallback) = (content.WithLineBreaks(), confirmText, confirmCallback);
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = CloseWidget = Confirm;
        confirmButton.SetAction(Confirm);
    }

    /// <summary>What follows may open this message again.</summary>
    private void Confirm()
    {
        QmDebug.Log($"[OneButtonSystem] Confirm() invoked. {confirmButton.Text}");
        Close();
        _confirmCallback?.Invoke();
    }
}
