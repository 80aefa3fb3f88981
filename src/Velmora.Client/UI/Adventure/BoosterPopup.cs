namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The same stage several times at one go.</summary>
public sealed partial class BoosterPopup : PopupWidget
{
    public required PushButton cancelButton { get; init; }

    public required PushButton submitButton { get; init; }

    public required Slider apSlider { get; init; }

    public required Label boostCountText { get; init; }

    public required Label needAPText { get; init; }

    public required Label ownAPText { get; init; }

    public required Button boostPlusButton { get; init; }

    public required Button boostMinusButton { get; init; }
}
