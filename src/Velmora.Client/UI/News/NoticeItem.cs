namespace Velmora.UI;

using Velmora.Engine;

public sealed class NoticeItem : Component
{
    public required ListStrip button { get; init; }

    public required Label headerText { get; init; }

    public required Label dateText { get; init; }

    public required Badge notificationObject { get; init; }
}
