namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Short messages below the header bar.</summary>
public sealed partial class OneLineSystem : SystemWidget
{
    public required NotificationScroll scroll { get; init; }
}
