namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A question whose yes has a price.</summary>
public sealed partial class CostTwoButtonPopup : PopupWidget
{
    public required CostButton costButton { get; init; }

    public required PushButton cancelButton { get; init; }

    public required Label contentText { get; init; }
}
