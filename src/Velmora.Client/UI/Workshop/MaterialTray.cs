namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What was chosen, ready to run into the fire.</summary>
public sealed class MaterialTray : Component
{
    public required ScrollView scroll { get; init; }

    public required Func<ItemCell> cellTemplate { get; init; }
}
