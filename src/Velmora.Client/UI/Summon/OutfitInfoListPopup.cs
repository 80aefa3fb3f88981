namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Which looks the smith may choose, and how often each of them comes.</summary>
public sealed partial class OutfitInfoListPopup : PopupWidget
{
    public required RandomOutfitScroll scroll { get; init; }

    public required Button closeButton { get; init; }
}
