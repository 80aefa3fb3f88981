namespace Velmora.UI;

using Velmora.Engine;

public sealed class SynthesisInventory : Component
{
    public required ScrollView scroll { get; init; }

    public required Func<ItemCell> cellTemplate { get; init; }
}
