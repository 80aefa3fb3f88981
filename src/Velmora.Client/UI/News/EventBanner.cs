namespace Velmora.UI;

using Velmora.Engine;
using Velmora.LiveAssets;

/// <summary>Posters of what goes on in the world; they turn by themselves.</summary>
public sealed partial class EventBanner : Widget
{
    private readonly List<EventBannerItem> _posters = [];
    private readonly List<Image> _marks = [];

    public required RectTransform Content { get; init; }

    public required RectTransform IndexContent { get; init; }

    public required PageView PageView { get; init; }

    public required Func<EventBannerItem> Banner { get; init; }

    public required Func<Image> IndexOn { get; init; }

    public required Func<Image> IndexOff { get; init; }

    /// <summary>Lies above the lobby, and below all windows that open over the lobby.</summary>
    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        if (TryFind<LobbyMenu>(out var lobby))
        {
            Transform.SiblingIndex = lobby.Transform.SiblingIndex + 1;
        }

        HangAsync().Forget("The posters");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }

    /// <summary>A poster without a picture, or whose time is over, does not hang there.</summary>
    private async Task HangAsync()
    {
        var board = LiveAssetManager.Instance;
        await board.PaintBoardAsync();
        EventNoticeData[] running = [.. board.BannerData.Where(notice => notice.BannerImage is not null
            && (!notice.UseDateTime || Clock.UtcNow.IsInTime(notice.BeginDateTime, notice.EndDateTime)))];
        if (running.SequenceEqual(_posters.Where(poster => poster.SceneObject.ActiveSelf).Select(poster => poster.Data)))
        {
            return;
        }

        _posters.Fill(Banner, running, (poster, notice) => poster.Set(notice));
        _marks.Fill(() => _marks.Count == 0 ? IndexOn() : IndexOff(), running, (_, _) => { });
        PageView.Set(Content, [.. _marks.Take(running.Length)]);
    }
}
