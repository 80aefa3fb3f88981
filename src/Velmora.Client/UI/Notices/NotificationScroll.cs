namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class NotificationScroll : Component
{
    public required Func<NotificationCell> cellTemplate { get; init; }

    public required float cellSize { get; init; }
}
