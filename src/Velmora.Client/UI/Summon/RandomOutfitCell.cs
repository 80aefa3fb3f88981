namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One look that luck can bring.</summary>
public sealed class RandomOutfitCell : Component
{
    public required ItemCell iconImage { get; init; }

    public required Label outfitNameText { get; init; }

    public required Label ratioText { get; init; }
}
