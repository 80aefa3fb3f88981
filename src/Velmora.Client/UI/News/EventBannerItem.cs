namespace Velmora.UI;

using Velmora.Engine;

public sealed class EventBannerItem : Component
{
    public required Image bannerImage { get; init; }

    public required Badge newMark { get; init; }

    public required Button button { get; init; }
}
