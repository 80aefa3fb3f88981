namespace Velmora.UI;

using Velmora.Engine;

public sealed class SeasonArenaEmblem : Component
{
    public required Label SeasonNumber { get; init; }
}
