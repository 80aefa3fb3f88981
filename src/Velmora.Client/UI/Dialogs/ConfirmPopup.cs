namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>A question that is answered with yes or no.</summary>
public sealed partial class ConfirmPopup : PopupWidget
{
    public required Label Title { get; init; }

    public required Label Content { get; init; }

    public required PushButton ButtonYes { get; init; }

    public required PushButton ButtonNo { get; init; }

    /// <summary>The cloth of the title; hidden when there is no title.</summary>
    public required SceneObject TitleBorder { get; init; }

    /// <summary>Hears the answer once the popup has closed, and nothing when the player only turns away.</summary>
    public Action<ConfirmResult>? CloseCallback { get; set; }

    public override bool IsQuestion => true;

    /// <param name="title">The title; without a text it is hidden.</param>
    /// <param name="content">The question.</param>
    /// <param name="labelYes">The name of the yes.</param>
    /// <param name="labelNo">The name of the no.</param>
    /// <param name="localize">Whether the texts are keys of the tables.</param>
    /// <param name="isFinal">Whether nothing brings back what a yes takes: then it is red.</param>
    /// <param name="isFree">Whether a yes takes nothing, or nothing that cannot be had back: then Return gives it, too.</param>
    public void Show(
        string title, string content, string labelYes = "UI_OK", string labelNo = "UI_CANCEL", bool localize = true, bool isFinal = false,
        bool isFree = false)
    {
        ButtonYes.Weigh(isFinal, isFree);
        Set(title, content, labelYes, labelNo, localize);
        if (!IsActive() || AnimationState.Value == AnimationStateType.Closing)
        {
            Show();
        }
    }

    public void Set(string title, string content, string labelYes, string labelNo, bool localize = true)
    {
        string Say(string text) => localize && text.Length > 0 ? L10nManager.Localize(text) : text;
        Title.Text = Say(title);
        Content.Text = Say(content);
        ButtonYes.Text = Say(labelYes);
        ButtonNo.Text = Say(labelNo);
        TitleBorder.SetActive(title.Length > 0);
    }

    public void Yes() => Answer(ConfirmResult.Yes);

    public void No() => Answer(ConfirmResult.No);

    public void NoWithoutCallback() => Close();

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = ButtonYes.Press;
        CloseWidget = NoWithoutCallback;
        ButtonYes.OnAgreed(Yes);
        ButtonNo.SetAction(No);
    }

    private void Answer(ConfirmResult result)
    {
        Close();
        CloseCallback?.Invoke(result);
    }
}
