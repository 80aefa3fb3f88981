namespace Velmora.UI;

using Velmora.ApiClient;
using Velmora.ApiClient.Partner;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.LiveAssets;

/// <summary>The partners' games in which the hero is known, too.</summary>
public sealed partial class QmkPopup : PopupWidget
{
    /// <summary>Empty places show that there will be more.</summary>
    private const int FewestBanners = 4;

    private readonly List<EventBannerItem> _banners = [];
    private EventBannerItem? _banner;
    private QmkLinkStatusResponse? _status;
    private QmkConnectionState? _unanswered;
    private System.Action? _onClose;

    public required EventView EventView { get; init; }

    public required Func<EventBannerItem> OriginEventNoticeItem { get; init; }

    public required Sprite ComingSoonBannerSprite { get; init; }

    public required Sprite ComingSoonNoticeSprite { get; init; }

    /// <summary>The servers of the game whose banner is chosen.</summary>
    public required QmkServerBlock QmkServerBlock { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        var board = LiveAssetManager.Instance;
        FillAsync(board, board.HasUnreadQmk).Forget("The partners");
        board.ReadQmk();
        AskAsync().Forget("The partners' answer");
    }

    /// <summary>Shows all partners, and calls back at every close from now on.</summary>
    public void ShowNotFiltered(System.Action onClose)
    {
        _onClose = onClose;
        Show();
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        base.Close(ignoreCloseAnimation);
        _onClose?.Invoke();
    }

    private async Task FillAsync(LiveAssetManager board, bool isNew)
    {
        await board.PaintBoardAsync();
        var missing = Math.Max(0, FewestBanners - board.QmkData.Count);
        _banners.Fill(OriginEventNoticeItem, [.. board.QmkData, .. Enumerable.Repeat<EventNoticeData?>(null, missing)], (item, notice) =>
        {
            if (notice is null)
            {
                item.Set(ComingSoonBannerSprite, L10nManager.Localize("UI_PARTNERS_SOON"), Choose);
            }
            else
            {
                item.Set(notice, isNew, Choose);
            }
        });
        Choose(_banner ?? _banners[0]);
    }

    private void Choose(EventBannerItem item)
    {
        _banner?.DeSelect();
        _banner = item;
        item.Select();
        if (item.Data is { } notice)
        {
            EventView.Set(notice, ComingSoonNoticeSprite);
        }
        else
        {
            EventView.Set(ComingSoonNoticeSprite, L10nManager.Localize("UI_PARTNERS_SOON_CONTENT"));
        }

        ShowServer();
    }

    /// <summary>Keeps the last answer when the portal does not answer.</summary>
    private async Task AskAsync()
    {
        var partners = ApiClients.Instance.QmkServiceManager;
        if (partners.IsInitialized)
        {
            Wait(QmkConnectionState.Querying);
            if (await partners.FetchLinkStatusAsync() is { } answer)
            {
                _status = answer;
                Log(answer);
            }

            Wait(QmkConnectionState.Failed);
        }

        void Wait(QmkConnectionState state)
        {
            _unanswered = _status is null ? state : null;
            ShowServer();
        }
    }

    private static void Log(QmkLinkStatusResponse status)
    {
        foreach (var project in (status.Projects ?? []).OfType<QmkProject>())
        {
            foreach (var link in (project.Connections ?? []).OfType<QmkConnection>())
            {
                QmDebug.Log(
                    $"[QmkPopup] {project.ProjectId}/{link.Key} linked={link.Linked} address={link.Address} nickname={link.Nickname} error={link.Error}");
            }
        }
    }

    private void ShowServer()
    {
        var server = GameConfig.IsKoreanBuild || _banner?.Data is not { } notice
            ? null
            : PartnerServer.Find(notice.Description) ?? PartnerServer.Find(notice.Url);
        QmkServerBlock.SceneObject.SetActive(server is not null);
        if (server is not null)
        {
            QmkServerBlock.Transform.SiblingIndex = int.MaxValue;
            QmkServerBlock.Transform.SiblingIndex = _banner!.Transform.SiblingIndex + 1;
            var state = _unanswered ?? PartnerServer.DeriveState(server.ConnectionIn(_status));
            QmkServerBlock.Set(server.NameKey, state, EventView.InvokeButtonAction);
        }
    }
}
