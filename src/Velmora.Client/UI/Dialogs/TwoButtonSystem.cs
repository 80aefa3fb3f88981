namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;

public sealed partial class TwoButtonSystem : SystemWidget
{
    private System.Action? _confirmCallback;
    private System.Action? _cancelCallback;

    public required PushButton ConfirmButton { get; init; }

    public required PushButton CancelButton { get; init; }

    public required Label ContentText { get; init; }

    public override bool EndsGame => _cancelCallback == Game.ApplicationQuit;

    public void Show(
        string content, string confirmText, string cancelText, System.Action? confirmCallback, System.Action? cancelCallback = null)
    {
        Close(ignoreCloseAnimation: true);
        ContentText.Text = content.WithLineBreaks();
        ConfirmButton.Text = confirmText;
        CancelButton.Text = cancelText;
        _confirmCallback = confirmCallback;
        _cancelCallback = cancelCallback;
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = () => Answer(ConfirmButton, _confirmCallback);
        CloseWidget = () => Answer(CancelButton, _cancelCallback);
        ConfirmButton.SetAction(SubmitWidget);
        CancelButton.SetAction(CloseWidget);
    }

    /// <summary>Closes first, since the callback may open this question again.</summary>
    private void Answer(PushButton button, System.Action? callback)
    {
        QmDebug.Log($"[TwoButtonSystem] {(button == ConfirmButton ? "Confirm" : "Cancel")}() invoked. {button.Text}");
        Close();
        callback?.Invoke();
    }
}
