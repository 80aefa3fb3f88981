namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Things are handed over, one after another, and the row is full.</summary>
public sealed partial class CollectionRegistrationPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    public required CollectionStat collectionStat { get; init; }

    public required CanvasGroup collectionStatCanvasGroup { get; init; }

    public required IReadOnlyList<CollectionItemView> collectionItemViews { get; init; }

    public required PushButton registrationButton { get; init; }

    public required CollectionInventory collectionInventory { get; init; }

    public required Tooltip equipmentTooltip { get; init; }
}
