namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Pictures of what is on, and sheets of what is new.</summary>
public sealed partial class EventReleaseNotePopup : PopupWidget
{
    public required SceneObject objectsForEvent { get; init; }

    public required SceneObject objectsForNotice { get; init; }

    public required EventView eventView { get; init; }

    public required ScrollView eventScrollViewport { get; init; }

    public required WordTab eventTabButton { get; init; }

    public required WordTab noticeTabButton { get; init; }

    public required NoticeView noticeView { get; init; }

    public required ScrollView noticeScrollViewport { get; init; }

    public required Button closeButton { get; init; }

    /// <summary>One more picture to choose from.</summary>
    public required Func<EventChoice> originEventNoticeItem { get; init; }

    public required Func<NoticeItem> originNoticeItem { get; init; }
}

/// <summary>A banner in a list, of which one is chosen.</summary>
public sealed record EventChoice(EventBannerItem Item, SceneObject selectObject);
