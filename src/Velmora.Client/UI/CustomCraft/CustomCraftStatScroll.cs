namespace Velmora.UI;

using Velmora.Engine;

public sealed class CustomCraftStatScroll : Component
{
    public required Func<CustomCraftStatCell> CellTemplate { get; init; }
}
