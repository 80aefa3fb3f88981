namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The runes, those that the hero has before the others.</summary>
public sealed class RuneStoneEnhancementInventoryScroll : Component
{
    public required Func<ItemCell> cell { get; init; }
}
