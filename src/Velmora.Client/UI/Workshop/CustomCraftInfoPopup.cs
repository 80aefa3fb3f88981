namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>What a piece of one's own may be able to do.</summary>
public sealed partial class CustomCraftInfoPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    public required WordTab statTabButton { get; init; }

    public required WordTab skillTabButton { get; init; }

    public required CustomCraftStatScroll statScroll { get; init; }

    public required CustomCraftSkillScroll skillScroll { get; init; }

    public required Tooltip skillPositionTooltip { get; init; }

    public void Show(ItemSubType subType, bool ignoreShowAnimation = false) => Show(ignoreShowAnimation);
}
