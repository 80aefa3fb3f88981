namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.EnumType;
using Velmora.Model.Item;

public sealed class RuneSlots : Component
{
    public required IReadOnlyList<RuneSlotView> slots { get; init; }
}
