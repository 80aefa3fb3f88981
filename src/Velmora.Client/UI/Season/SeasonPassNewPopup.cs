namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A season has begun.</summary>
public sealed partial class SeasonPassNewPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    public required PushButton seasonPassButton { get; init; }
}
