namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.ViewData;

/// <summary>One part of the price; hidden when it costs nothing.</summary>
public sealed class RuneCostItem : Component
{
    public required Image iconImage { get; init; }

    public required Label countText { get; init; }

    /// <summary>Shines while the player has enough.</summary>
    public required SceneObject effect { get; init; }

    public required Button button { get; init; }

    /// <summary>Where luck decides, only the most is told, with a sign before it.</summary>
    public void Show(long least, long most, bool isEnough)
    {
        SceneObject.SetActive(most > 0);
        countText.Text = (least < most ? "~ " : string.Empty) + most.Parted();
        countText.Colour = isEnough ? Colour.White : Palette.GetColor(ColorType.TextDenial);
        effect.SetActive(isEnough);
    }
}
