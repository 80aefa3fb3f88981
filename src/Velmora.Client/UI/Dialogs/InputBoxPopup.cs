namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A question that is answered in words.</summary>
public sealed partial class InputBoxPopup : PopupWidget
{
    public required TextField inputField { get; init; }

    public required Label inputFieldPlaceHolder { get; init; }

    public required Label content { get; init; }

    public required PushButton submitButton { get; init; }

    public required PushButton cancelButton { get; init; }

    public Action<ConfirmResult>? CloseCallback { get; set; }

    /// <summary>What the player has written.</summary>
    public string text => inputField.Text;

    public void Show(
        string placeHolderText, string content, string labelYes = "UI_OK", string labelNo = "UI_CANCEL", bool localize = true) =>
        Show();

    public void Yes() => Answer(ConfirmResult.Yes);

    public void No() => Answer(ConfirmResult.No);

    private void Answer(ConfirmResult result)
    {
        Close();
        CloseCallback?.Invoke(result);
    }
}
