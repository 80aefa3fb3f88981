namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What friendship with the smith is worth.</summary>
public sealed partial class RelationshipInfoPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    public required RelationshipInfoScroll scroll { get; init; }
}
