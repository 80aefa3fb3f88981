namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>The game does not open this. Asks for a text.</summary>
public sealed partial class InputBoxPopup : PopupWidget
{
    public required TextField InputField { get; init; }

    public required Label Content { get; init; }

    public required PushButton SubmitButton { get; init; }

    public required PushButton CancelButton { get; init; }

    /// <summary>Hears the answer while the popup is still open.</summary>
    public Action<ConfirmResult>? CloseCallback { get; set; }

    /// <summary>What the player has written and agreed to; empty after a no.</summary>
    public string Text { get; private set; } = string.Empty;

    protected override bool ClicksWhenAnswered => true;

    /// <param name="placeholder">What stands in the empty field.</param>
    /// <param name="content">The question.</param>
    /// <param name="labelYes">The name of the yes.</param>
    /// <param name="labelNo">The name of the no.</param>
    /// <param name="localize">Whether the texts are keys of the tables. Else the buttons say "OK" and "CANCEL", whatever was given.</param>
    public void Show(string placeholder, string content, string labelYes = "UI_OK", string labelNo = "UI_CANCEL", bool localize = true)
    {
        string Say(string text) => localize && text.Length > 0 ? L10nManager.Localize(text) : text;
        Text = string.Empty;
        InputField.Text = string.Empty;
        InputField.Placeholder!.Text = Say(placeholder);
        Content.Text = Say(content);
        SubmitButton.Text = localize ? Say(labelYes) : "OK";
        CancelButton.Text = localize ? Say(labelNo) : "CANCEL";
        Show();
        InputField.Focus();
    }

    public void Yes() => Answer(ConfirmResult.Yes, InputField.Text);

    public void No() => Answer(ConfirmResult.No, string.Empty);

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = SubmitButton.Press;
        CloseWidget = No;
        SubmitButton.SetAction(Yes);
        CancelButton.SetAction(No);
    }

    private void Answer(ConfirmResult result, string text)
    {
        Text = text;
        CloseCallback?.Invoke(result);
        Close();
    }
}
