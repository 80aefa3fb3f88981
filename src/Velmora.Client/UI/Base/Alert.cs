namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Something is said, and heard.</summary>
public partial class Alert : PopupWidget
{
    public required Label title { get; init; }

    public required SceneObject titleBorder { get; init; }

    public required Label content { get; init; }

    public required PushButton okButton { get; init; }

    public required Label labelOK { get; init; }

    /// <summary>When it has been heard.</summary>
    public System.Action? SubmitCallback { get; set; }

    public void Show(string title, string content, string labelOK = "UI_OK", bool localize = true) => Show();
}
