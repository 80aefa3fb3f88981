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

    /// <summary>An answer that ends the game is not given by chance.</summary>
    public override bool ClosesBeside => _cancelCallback != Game.ApplicationQuit;

    public override bool IsQuestion => ClosesBeside;

    /// <param name="content">The question. All texts are given localized.</param>
    /// <param name="confirmText">The name of the yes.</param>
    /// <param name="cancelText">The name of the no.</param>
    /// <param name="confirmCallback">Called after a yes.</param>
    /// <param name="cancelCallback">Called after a no.</param>
    /// <param name="isFinal">Whether nothing brings back what a yes takes: then it is red.</param>
    /// <param name="isFree">Whether a yes takes nothing, or nothing that cannot be had back: then Return gives it, too.</param>
    public void Show(
        string content, string confirmText, string cancelText, System.Action? confirmCallback, System.Action? cancelCallback = null,
        bool isFinal = false, bool isFree = false)
    {
        Close(ignoreCloseAnimation: true);
        ContentText.Say(content);
        ConfirmButton.Text = confirmText;
        CancelButton.Text = cancelText;
        _confirmCallback = confirmCallback;
        _cancelCallback = cancelCallback;
        ConfirmButton.Weigh(isFinal, isFree);
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = ConfirmButton.Press;
        CloseWidget = () => Answer(CancelButton, _cancelCallback);
        ConfirmButton.OnAgreed(() => Answer(ConfirmButton, _confirmCallback));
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
