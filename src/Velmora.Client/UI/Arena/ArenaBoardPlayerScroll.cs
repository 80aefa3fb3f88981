namespace Velmora.UI;

using Velmora.Engine;

public sealed class ArenaBoardPlayerScroll : Component
{
    public required ScrollView view { get; init; }

    public required Func<ArenaBoardPlayerCell> cell { get; init; }
}
