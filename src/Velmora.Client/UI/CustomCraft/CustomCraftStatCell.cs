namespace Velmora.UI;

using Velmora.Engine;

public sealed class CustomCraftStatCell : Component
{
    public required Label compositionText { get; init; }

    public required Label subStatTotalText { get; init; }
}
