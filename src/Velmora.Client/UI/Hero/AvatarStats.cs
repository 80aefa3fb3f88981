namespace Velmora.UI;

using Velmora.Engine;

public sealed class AvatarStats : Component
{
    public required IReadOnlyList<StatLine> statViews { get; init; }
}
