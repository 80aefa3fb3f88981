namespace Velmora.UI;

using Velmora.Engine;

/// <summary>How much the levels of all runes together are worth.</summary>
public sealed partial class RuneLevelBonusEffectPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    public required RuneLevelBonusEffectScroll scroll { get; init; }
}
