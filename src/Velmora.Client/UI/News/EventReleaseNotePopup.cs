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

    public required EventView EventView { get; init; }

    public required WordTab EventTabButton { get; init; }

    public required WordTab NoticeTabButton { get; init; }

    public required NoticeView NoticeView { get; init; }

    /// <summary>Shown when there are no pictures, and when there are no sheets.</summary>
    public required IReadOnlyList<SceneObject> EmptyObjects { get; init; }

    /// <summary>Makes one more picture to choose from.</summary>
    public required Func<EventBannerItem> OriginEventNoticeItem { get; init; }

    public required Func<NoticeItem> OriginNoticeItem { get; init; }

    private static LiveAssetManager Board => LiveAssetManager.Instance;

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
        EventTabButton.Changed.Where(on => on).Subscribe(_ => Choose(_banner)).AddTo(this);
        NoticeTabButton.Changed.Where(on => on).Subscribe(_ => Choose(_notice)).AddTo(this);
        Board.ObservableHasUnread.Prepend(false).Subscribe(_ => ShowSigns()).AddTo(this);
    }

    private async Task FillAsync(EventNoticeData? wanted)
    {
        EventTabButton.IsOn = true;
        await Board.PaintBoardAsync();
        _banners.Fill(
            OriginEventNoticeItem, Board.BannerData,
            (item, notice) => item.Set(notice, !Board.IsAlreadyReadNotice(notice.Description), Choose));
        _notices.Fill(
            OriginNoticeItem, Board.NoticeData, (item, notice) => item.Set(notice, !Board.IsAlreadyReadNotice(notice.Key), Choose));
        EmptyObjects[0].SetActive(Board.IsInitialized && Board.BannerData.Count == 0);
        EmptyObjects[1].SetActive(Board.IsInitialized && Board.NoticeData.Count == 0);
        EventView.SceneObject.SetActive(Board.BannerData.Count > 0);
        NoticeView.SceneObject.SetActive(Board.NoticeData.Count > 0);
        _notice ??= _notices.FirstOrDefault();
        Choose(_banners.Find(item => item.Data == wanted) ?? _banner ?? _banners.FirstOrDefault());
        if (NoticeTabButton.IsOn)
        {
            Choose(_notice); // the player has turned to the notices before there were any
        }
    }

    private void ShowSigns()
    {
        EventTabButton.Sign.SceneObject.SetActive(Board.HasUnreadEvent);
        NoticeTabButton.Sign.SceneObject.SetActive(Board.HasUnreadNotice);
    }

    private void Choose(EventBannerItem? item)
    {
        _banner?.DeSelect();
        _banner = item;
        if (item?.Data is { } notice)
        {
            item.Select();
            EventView.Set(notice);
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
            NoticeView.Set(notice);
            Board.AddToCheckedList(notice.Key);
        }
    }
}
