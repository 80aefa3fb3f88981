namespace Velmora.UI;

using Velmora.Engine;

public sealed class CollectionScroll : Component
{
    public required Label noneText { get; init; }

    public required Func<CollectionCell> cell { get; init; }
}
