namespace Velmora.LiveAssets;

using System.Globalization;
using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI;

/// <summary>
/// The notice board: banners of what is on, notes of what is new, the partners' games, and what of it the player has read.
/// </summary>
public sealed partial class LiveAssetManager
{
    private const string AlreadyReadNoticeKey = "AlreadyReadNoticeList";
    private const string AlreadyReadQmkKey = "AlreadyReadQmkList";
    private const string DateTimeFormat = "yyyy-MM-ddTHH:mm:ss";

    /// <summary>Seconds that the board waits for its pictures.</summary>
    private const double LongestPainting = 10;

    private readonly Subject<Unit> _changed = new();
    private readonly List<Task> _painting = [];
    private Task? _board;

    /// <summary>What is on, in the order of display.</summary>
    public IReadOnlyList<EventNoticeData> BannerData { get; private set; } = [];

    /// <summary>The partners' games, in the order of display.</summary>
    public IReadOnlyList<EventNoticeData> QmkData { get; private set; } = [];

    public IReadOnlyList<NoticeData> NoticeData { get; private set; } = [];

    /// <summary>Whether the whole board has been fetched.</summary>
    public bool IsInitialized { get; private set; }

    public bool HasUnreadEvent => BannerData.Any(banner => !IsAlreadyReadNotice(banner.Description));

    public bool HasUnreadNotice => NoticeData.Any(notice => !IsAlreadyReadNotice(notice.Key));

    public bool HasUnread => HasUnreadEvent || HasUnreadNotice;

    /// <summary>Told when the board has come, and whenever something has been read.</summary>
    public Observable<bool> ObservableHasUnread => _changed.Select(_ => HasUnread);

    /// <inheritdoc cref="ObservableHasUnread"/>
    public Observable<bool> ObservableHasUnreadEvent => _changed.Select(_ => HasUnreadEvent);

    /// <inheritdoc cref="ObservableHasUnread"/>
    public Observable<bool> ObservableHasUnreadNotice => _changed.Select(_ => HasUnreadNotice);

    /// <summary>The partners' list counts as unread once a day.</summary>
    public bool HasUnreadQmk => Preferences.GetText(AlreadyReadQmkKey) != Today;

    public ReactiveValue<bool> ObservableHasUnreadQmk { get; } = new(false, always: true);

    private static IPreferences Preferences => EngineHost.Current.Services.Preferences;

    private static string Today => Clock.LocalNow.Date.ToString(DateTimeFormat, CultureInfo.InvariantCulture);

    /// <summary>The keys of all that was read, each between two hashes.</summary>
    private static string ReadKeys => $"#{Preferences.GetText(AlreadyReadNoticeKey)}#";

    /// <summary>Fetches the board once. As long as a part of it is missing, the next call tries again.</summary>
    public Task InitializeEventAsync() => _board is { } board && (IsInitialized || !board.IsCompleted) ? board : _board = FetchBoardAsync();

    /// <summary>Fetches the board with its pictures; those that do not come in time are left out.</summary>
    public async Task PaintBoardAsync()
    {
        await InitializeEventAsync();
        var painting = Task.WhenAll(_painting);
        if (await Task.WhenAny(painting, Frames.Delay(LongestPainting)) == painting)
        {
            QmDebug.Log("[EventBanner] All banner images loaded successfully");
        }
        else
        {
            QmDebug.LogErrorFormat("[{0}] Banner image loading timeout after {1} seconds", nameof(EventBanner), LongestPainting);
        }
    }

    public bool IsAlreadyReadNotice(string key) => ReadKeys.Contains($"#{key}#", StringComparison.Ordinal);

    public void AddToCheckedList(string key)
    {
        if (!IsAlreadyReadNotice(key))
        {
            Preferences.Set(AlreadyReadNoticeKey, $"{Preferences.GetText(AlreadyReadNoticeKey)}#{key}".TrimStart('#'));
            _changed.OnNext(default);
        }
    }

    public void ReadQmk()
    {
        Preferences.Set(AlreadyReadQmkKey, Today);
        ObservableHasUnreadQmk.Value = false;
    }

    private static EventNoticeData Prepare(EventBannerData banner) =>
        Choose(banner.ButtonType, nameof(banner.ButtonType), EventButtonType.URL) is EventButtonType.IN_GAME and var button
            ? new(banner, button, DestinationOf(banner.NavigationData ?? new(null, null, null, null)))
            : new(banner, EventButtonType.URL, null);

    private static InGameNavigationData DestinationOf(NavigationData navigation) => new(
        Choose(navigation.PlaceType, nameof(navigation.PlaceType), ShortcutHelper.PlaceType.Summon),
        Choose(navigation.SummonType, nameof(navigation.SummonType), Summon.SummonType.GRIMORE),
        navigation.WorldId ?? 1,
        navigation.StageId ?? 1);

    /// <summary>
    /// Reads a word of the file as a member of an enumeration. A mistyped word gives the default, so that the banner still leads somewhere.
    /// </summary>
    private static T Choose<T>(string? name, string member, T otherwise)
        where T : struct, Enum
    {
        if (Enum.TryParse<T>(name, ignoreCase: true, out var value) && Enum.IsDefined(value))
        {
            return value;
        }

        if (!string.IsNullOrEmpty(name))
        {
            QmDebug.LogWarning($"[{nameof(LiveAssetManager)}] Invalid {member}: {name}, using default {otherwise}");
        }

        return otherwise;
    }

    /// <summary>A notice in the player's language, where the file names texts of the game.</summary>
    private static NoticeData InWords(NoticeData notice)
    {
        static string Say(string text) => text is not null && L10nManager.ContainsKey(text) ? L10nManager.Localize(text) : text!;
        return new(Say(notice.Header), Say(notice.Date), Say(notice.Contents)) { Key = notice.Key };
    }

    private async Task FetchBoardAsync()
    {
        var words = L10nManager.CurrentLanguage switch
        {
            LanguageType.Korean when Platform.IsMobilePlatform() => Endpoint.NoticeJsonKoreanUrl,
            LanguageType.Japanese => Endpoint.NoticeJsonJapaneseUrl,
            _ => Endpoint.NoticeJsonUrl,
        };
        var files = await Task.WhenAll(new[] { Endpoint.EventJsonUrl, words, Endpoint.QmkJsonUrl }.Select(RequestManager.GetJson));
        var events = Read<EventBanners>(files[0]);
        var notices = Read<Notices>(files[1]);
        var partners = Read<EventBanners>(files[2]);
        BannerData = Prepare(events, "Banner", "Notice") ?? BannerData;
        QmkData = Prepare(partners, "Qmk", "Qmk") ?? QmkData;
        NoticeData = notices?.NoticeData?
            .Where(notice => BlockIndexExtensions.StandsStill || !notice.OnlyOnOwnNetwork)
            .Select(InWords).ToArray() ?? NoticeData;
        IsInitialized = events?.Banners is not null && notices?.NoticeData is not null && partners?.Banners is not null;
        if (IsInitialized)
        {
            ForgetOldKeys();
        }

        ObservableHasUnreadQmk.Value = HasUnreadQmk;
        _changed.OnNext(default); // shows what has come, even when a part is missing
    }

    /// <summary>The banners that are shown here and now, in their order. Their pictures come later.</summary>
    private EventNoticeData[]? Prepare(EventBanners? file, string banners, string popups)
    {
        if (file?.Banners is null)
        {
            QmDebug.LogWarning($"[{nameof(LiveAssetManager)}] EventBanners data is null or empty");
            return null;
        }

        EventNoticeData[] shown =
        [
            .. file.Banners
                .Where(banner => !banner.UseDateTime || Clock.UtcNow.IsInTime(banner.BeginDateTime, banner.EndDateTime))
                .Where(banner => banner.IsMainnet || _zarnId?.IsMainNet != true)
                .OrderBy(banner => banner.Priority)
                .Select(Prepare),
        ];
        foreach (var notice in shown)
        {
            var loading = Load(notice);
            loading.Forget($"The pictures of {notice.Description}");
            _painting.Add(loading);
        }

        return shown;

        async Task Load(EventNoticeData notice)
        {
            notice.BannerImage = await GetNoticeTexture(banners, notice.Banner.BannerImageName);
            notice.PopupImage = await GetNoticeTexture(popups, notice.Banner.PopupImageName);
        }
    }

    /// <summary>Forgets the keys of notices that are gone.</summary>
    private void ForgetOldKeys()
    {
        var old = ReadKeys;
        Preferences.Set(
            AlreadyReadNoticeKey,
            string.Join('#', BannerData.Select(banner => banner.Description).Concat(NoticeData.Select(notice => notice.Key))
                .Where(IsAlreadyReadNotice)
                .OrderBy(key => old.IndexOf($"#{key}#", StringComparison.Ordinal))));
    }
}
