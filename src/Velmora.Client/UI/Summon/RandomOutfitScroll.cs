namespace Velmora.UI;

using Velmora.Engine;

public sealed class RandomOutfitScroll : Component
{
    public required Func<RandomOutfitCell> cellTemplate { get; init; }
}
