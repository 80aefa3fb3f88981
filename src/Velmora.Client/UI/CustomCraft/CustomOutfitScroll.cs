namespace Velmora.UI;

using Velmora.Engine;

public sealed class CustomOutfitScroll : Component
{
    public required ScrollView scroll { get; init; }

    public required Func<CustomOutfitView> cellTemplate { get; init; }
}
