namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>A message with one button.</summary>
public partial class Alert : PopupWidget
{
    public required Label Title { get; init; }

    public required SceneObject TitleBorder { get; init; }

    public required Label Content { get; init; }

    public required PushButton OkButton { get; init; }

    public required Label LabelOK { get; init; }

    /// <summary>What the button does in place of closing; forgotten when the message closes.</summary>
    public System.Action? SubmitCallback { get; set; }

    protected override bool ClicksWhenAnswered => true;

    /// <summary>A message that is still open gives way to the new one.</summary>
    public virtual void Show(string title, string content, string labelOK = "UI_OK", bool localize = true)
    {
        if (IsActive())
        {
            var callback = SubmitCallback;
            Close(ignoreCloseAnimation: true);
            SubmitCallback = callback;
        }

        Set(title, content, labelOK, localize);
        Show();
    }

    public void Set(string title, string content, string labelOK = "UI_OK", bool localize = true)
    {
        string Say(string text) => localize && text.Length > 0 ? L10nManager.Localize(text) : text;
        Title.Text = Say(title);
        Content.Text = Say(content);
        LabelOK.Text = Say(labelOK);
        TitleBorder.SetActive(title.Length > 0);
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        base.Close(ignoreCloseAnimation);
        SubmitCallback = null;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = () => (SubmitCallback ?? (() => Close()))();
        OkButton.SetAction(() => SubmitWidget());
    }
}
