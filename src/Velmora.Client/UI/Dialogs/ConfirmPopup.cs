namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Yes or no.</summary>
public sealed partial class ConfirmPopup : PopupWidget
{
    public required Label title { get; init; }

    public required Label content { get; init; }

    public required PushButton buttonYes { get; init; }

    public required PushButton buttonNo { get; init; }

    /// <summary>The cloth of the title; it goes with it.</summary>
    public required SceneObject titleBorder { get; init; }

    public Action<ConfirmResult>? CloseCallback { get; set; }

    public void Show(string title, string content, string labelYes = "UI_OK", string labelNo = "UI_CANCEL", bool localize = true) => Show();

    public void Yes() => Answer(ConfirmResult.Yes);

    public void No() => Answer(ConfirmResult.No);

    public void NoWithoutCallback() => Close();

    private void Answer(ConfirmResult result)
    {
        Close();
        CloseCallback?.Invoke(result);
    }
}
