namespace Velmora.UI;

using Velmora.Engine;

public sealed class PetSlotScroll : Component
{
    public required Func<PetSlotView> cellTemplate { get; init; }
}
