namespace Velmora.UI;

using Velmora.Engine;

public sealed class RelationshipInfoScroll : Component
{
    public required Func<RelationshipInfoCell> CellTemplate { get; init; }
}
