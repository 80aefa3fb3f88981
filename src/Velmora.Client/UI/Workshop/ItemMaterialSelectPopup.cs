namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Many things would do: the player gives what he can spare.</summary>
public sealed partial class ItemMaterialSelectPopup : PopupWidget
{
    public required ItemCell itemView { get; init; }

    public required Label itemNameText { get; init; }

    public required PushButton combineButton { get; init; }

    public required Label selectCountText { get; init; }

    public required Label requiredCountText { get; init; }

    /// <summary>How much of what is asked for lies in the bowl.</summary>
    public required Bar selectCountBar { get; init; }

    public required ItemMaterialSelectScroll scroll { get; init; }

    public required Button closeButton { get; init; }
}
