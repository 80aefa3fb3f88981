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
}
