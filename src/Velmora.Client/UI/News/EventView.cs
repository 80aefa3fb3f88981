namespace Velmora.UI;

using Velmora.Engine;

public sealed class EventView : Component
{
    public required Cover eventImage { get; init; }

    public required PushButton urlButton { get; init; }

    public required PushButton navigationButton { get; init; }
}
