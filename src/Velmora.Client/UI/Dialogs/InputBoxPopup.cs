namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>A question that is answered in words.</summary>
public sealed partial class InputBoxPopup : PopupWidget
{
    public required TextField inputField { get; init; }

    public required Label inputFieldPlaceHolder { get; init; }

    public required Label content { get; init; }

    public required PushButton submitButton { get; init; }

    public required PushButton cancelButton { get; init; }

    /// <summary>Hears the answer while the popup is still open.</summary>
    public Action<ConfirmResult>? CloseCallback { get; set; }

    /// <summary>What the player has confirmed.</summary>
    public string text { get; private set; } = string.Empty;

    public void Show(
        string placeHolderText, string content, string labelYes = "UI_OK", string labelNo = "UI_CANCEL", bool localize = true)
    {
        inputField.Text = text = string.Empty;
        string Say(string words) => localize ? L10nManager.Localize(words) : words;
        (inputFieldPlaceHolder.Text, this.content.Text) = (Say(placeHolderText), Say(content));
        (submitButton.Text, cancelButton.Text) = localize ? (Say(labelYes), Say(labelNo)) : ("OK", "CANCEL");
        Show();
        inputField.Focus();
    }

    public void Yes()
    {
        text = inputField.Text;
        Answer(ConfirmResult.Yes);
    }

    public void No()
    {
        inputField.Text = text = string.Empty;
        Answer(ConfirmResult.No);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        (SubmitWidget, CloseWidget) = (Yes, No);
        submitButton.SetAction(Yes);
        cancelButton.SetAction(No);
    }

    private void Answer(ConfirmResult result)
    {
        CloseCallback?.Invoke(result);
        Close();
    }
}
