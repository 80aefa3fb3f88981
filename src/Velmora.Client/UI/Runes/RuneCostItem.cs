namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.ViewData;

/// <summary>One part of the price; hidden when it costs nothing.</summary>
public sealed class RuneCostItem : Component
{
    public required Image IconImage { get; init; }

    public required Label CountText { get; init; }

    /// <summary>Shines while the player has enough.</summary>
    public required SceneObject Effect { get; init; }

    public required Button Button { get; init; }

    /// <summary>Where luck decides, only the most is told, with a sign before it.</summary>
    public void Show(long least, long most, bool isEnough)
    {
        SceneObject.SetActive(most > 0);
        CountText.Text = (least < most ? "≤ " : string.Empty) + most.Parted();
        CountText.Colour = isEnough ? Colour.White : Palette.GetColor(ColorType.TextDenial);
        Effect.SetActive(isEnough);
    }
}
