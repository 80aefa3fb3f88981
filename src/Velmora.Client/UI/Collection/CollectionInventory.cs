namespace Velmora.UI;

using Velmora.Engine;

public sealed class CollectionInventory : Component
{
    public required Func<ItemCell> cell { get; init; }

    public required CanvasGroup canvasGroup { get; init; }
}
