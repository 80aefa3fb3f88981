namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Enough stars are gathered: crystals draw a gift for the next fight.</summary>
public sealed partial class BuffBonusPopup : PopupWidget
{
    public required CostButton normalButton { get; init; }

    public required CostButton advancedButton { get; init; }

    public required PushButton buffListButton { get; init; }

    /// <summary>All gifts by rank, over the two draws.</summary>
    public required SceneObject buffListView { get; init; }

    public required RectTransform cellContainer { get; init; }

    public required Func<string, Label> titlePrefab { get; init; }

    public required Func<ListEntry> buffPrefab { get; init; }

    public required Button closeButton { get; init; }
}
