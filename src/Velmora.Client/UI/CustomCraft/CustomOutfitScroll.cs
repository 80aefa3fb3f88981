namespace Velmora.UI;

using Velmora.Engine;

public sealed class CustomOutfitScroll : Component
{
    public required ScrollView Scroll { get; init; }

    public required Func<CustomOutfitView> CellTemplate { get; init; }
}
