namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;

/// <summary>A message with one answer, which every way of closing gives.</summary>
public sealed partial class OneButtonSystem : SystemWidget
{
    private System.Action? _confirmCallback;

    public required PushButton ConfirmButton { get; init; }

    public required Label ContentText { get; init; }

    /// <summary>An answer that ends the game is not given by chance.</summary>
    public override bool ClosesBeside => _confirmCallback != Game.ApplicationQuit;

    public void Show(string content, string confirmText, System.Action? confirmCallback)
    {
        Close(ignoreCloseAnimation: true);
        ContentText.Text = content.WithLineBreaks();
        ConfirmButton.Text = confirmText;
        _confirmCallback = confirmCallback;
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = CloseWidget = Confirm;
        ConfirmButton.SetAction(Confirm);
    }

    /// <summary>Closes first, since the callback may open this message again.</summary>
    private void Confirm()
    {
        QmDebug.Log($"[OneButtonSystem] Confirm() invoked. {ConfirmButton.Text}");
        Close();
        _confirmCallback?.Invoke();
    }
}
