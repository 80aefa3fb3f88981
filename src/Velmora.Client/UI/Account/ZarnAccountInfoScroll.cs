namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Who the player is in each world.</summary>
public sealed class ZarnAccountInfoScroll : Component
{
    public required Func<ZarnAccountInfoCell> cell { get; init; }
}
