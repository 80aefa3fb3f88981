namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.LiveAssets;

/// <summary>Pictures of what is on, and sheets of what is new.</summary>
public sealed partial class EventReleaseNotePopup : PopupWidget
{
    private const string LastReadingDayKey = "LAST_READING_DAY";

    private readonly List<EventBannerItem> _banners = [];
    private readonly List<NoticeItem> _notices = [];
    private EventBannerItem? _banner;
    private NoticeItem? _notice;

    /// <summary>The news have not been opened today.</summary>
    public static bool HasUnread => !ReadingDay.IsToday(LastReadingDayKey);

    public required EventView eventView { get; init; }

    public required WordTab eventTabButton { get; init; }

    public required WordTab noticeTabButton { get; init; }

    public required NoticeView noticeView { get; init; }

    /// <summary>Shown when there are no pictures, and when there are no sheets.</summary>
    public required IReadOnlyList<SceneObject> emptyObjects { get; init; }

    public required Button closeButton { get; init; }

    /// <summary>Makes one more picture to choose from.</summary>
    public required Func<EventBannerItem> originEventNoticeItem { get; init; }

    public required Func<NoticeItem> originNoticeItem { get; init; }

    private static LiveAssetManager Board => LiveAssetManager.instance;

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        ReadingDay.Remember(LastReadingDayKey);
        FillAsync(null).Forget("The news");
    }

    /// <summary>Opens the news at this picture.</summary>
    public void Show(EventNoticeData eventNotice, bool ignoreStartAnimation = false)
    {
        base.Show(ignoreStartAnimation);
        FillAsync(eventNotice).Forget("The news");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
        eventTabButton.Changed.Where(on => on).Subscribe(_ => Choose(_banner)).AddTo(this);
        noticeTabButton.Changed.Where(on => on).Subscribe(_ => Choose(_notice)).AddTo(this);
        Board.ObservableHasUnread.Prepend(false).Subscribe(_ => ShowSigns()).AddTo(this);
    }

    private async Task FillAsync(EventNoticeData? wanted)
    {
        eventTabButton.IsOn = true;
        await Board.PaintBoardAsync();
        _banners.Fill(
            originEventNoticeItem, Board.BannerData,
            (item, notice) => item.Set(notice, !Board.IsAlreadyReadNotice(notice.Description), Choose));
        _notices.Fill(
            originNoticeItem, Board.NoticeData, (item, notice) => item.Set(notice, !Board.IsAlreadyReadNotice(notice.Header), Choose));
        emptyObjects[0].SetActive(Board.IsInitialized && Board.BannerData.Count == 0);
        emptyObjects[1].SetActive(Board.IsInitialized && Board.NoticeData.Count == 0);
        eventView.SceneObject.SetActive(Board.BannerData.Count > 0);
        noticeView.SceneObject.SetActive(Board.NoticeData.Count > 0);
        _notice ??= _notices.FirstOrDefault();
        Choose(_banners.Find(item => item.Data == wanted) ?? _banner ?? _banners.FirstOrDefault());
    }

    private void ShowSigns()
    {
        eventTabButton.Sign.SceneObject.SetActive(Board.HasUnreadEvent);
        noticeTabButton.Sign.SceneObject.SetActive(Board.HasUnreadNotice);
    }

    private void Choose(EventBannerItem? item)
    {
        _banner?.DeSelect();
        _banner = item;
        if (item?.Data is { } notice)
        {
            item.Select();
            eventView.Set(notice);
            Board.AddToCheckedList(notice.Description);
        }
    }

    private void Choose(NoticeItem? item)
    {
        _notice?.DeSelect();
        _notice = item;
        if (item?.Data is { } notice)
        {
            item.Select();
            noticeView.Set(notice);
            Board.AddToCheckedList(notice.Header);
        }
    }
}
