namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;

/// <summary>A message with one answer, which every way of closing gives. Beside it another button may lead elsewhere.</summary>
public sealed partial class OneButtonSystem : SystemWidget
{
    private System.Action? _confirmCallback;

    public required PushButton ConfirmButton { get; init; }

    public required PushButton OtherButton { get; init; }

    public required Label ContentText { get; init; }

    /// <summary>An answer that ends the game is not given by chance.</summary>
    public override bool ClosesBeside => _confirmCallback != Game.ApplicationQuit;

    /// <param name="content">The message. All texts are given localized.</param>
    /// <param name="confirmText">The name of the answer.</param>
    /// <param name="confirmCallback">Called after the answer.</param>
    /// <param name="other">What the player may do instead. Only a press on its button does it.</param>
    public void Show(string content, string confirmText, System.Action? confirmCallback, (string Text, System.Action Press)? other = null)
    {
        Close(ignoreCloseAnimation: true);
        ContentText.Say(content);
        ConfirmButton.Text = confirmText;
        _confirmCallback = confirmCallback;
        OtherButton.SceneObject.SetActive(other is not null);
        if (other is var (text, press))
        {
            OtherButton.Text = text;
            OtherButton.SetAction(() =>
            {
                Close();
                press();
            });
        }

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
