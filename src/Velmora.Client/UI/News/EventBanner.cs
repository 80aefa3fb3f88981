namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Posters of what goes on in the world; they turn by themselves.</summary>
public sealed partial class EventBanner : Widget
{
    public required RectTransform content { get; init; }

    public required RectTransform indexContent { get; init; }

    public required Func<EventBannerItem> Banner { get; init; }

    public required Func<Image> IndexOn { get; init; }

    public required Func<Image> IndexOff { get; init; }

    public required PageView pageView { get; init; }
}
