namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Some things are missing: crystal can stand in for them.</summary>
public sealed partial class ReplaceMaterialPopup : PopupWidget
{
    public required IReadOnlyList<CostItemView> itemViews { get; init; }

    public required Label costText { get; init; }

    public required Label contentText { get; init; }

    public required PushButton confirmButton { get; init; }

    public required PushButton cancelButton { get; init; }
}
