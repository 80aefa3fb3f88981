namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Which things of one grade shall run together.</summary>
public sealed partial class SynthesisRegistrationPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    public required SynthesisInventory synthesisInventory { get; init; }

    /// <summary>Where everything about the thing last touched is told.</summary>
    public required RectTransform equipmentTooltip { get; init; }

    public required ItemCell synthesisItemView { get; init; }

    public required Button autoSelectButton { get; init; }

    public required Button autoSelectAllButton { get; init; }

    public required PushButton registrationButton { get; init; }

    public required Label numberSynthesisText { get; init; }

    public required Label typeText { get; init; }

    public required Label holdText { get; init; }
}
