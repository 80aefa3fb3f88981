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
}
