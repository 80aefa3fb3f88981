namespace Velmora.UI;

using Velmora.ApiClient.Arena;
using Velmora.Engine;
using Velmora.Game;
using Velmora.LiveAssets;
using Velmora.Lookup;
using Velmora.State;

/// <summary>
/// A sign in a screen that is there only while there is something to promise: as it was drawn during its season and its days, and else with
/// the live banner that names it. Each time the screen opens it looks anew.
/// </summary>
public sealed class PromotionContainer : Component
{
    public enum Season
    {
        None,
        Arena,
        WorldBoss,
        EventDungeon,
    }

    /// <summary>All that is seen.</summary>
    public required SceneObject Content { get; init; }

    public Season Of { get; init; }

    /// <summary>The days of the sign itself, in UTC.</summary>
    public IReadOnlyList<(string Begin, string End)> Times { get; init; } = [];

    /// <summary>The word by which live banners name this sign; without it none is shown.</summary>
    public string EnableKey { get; init; } = string.Empty;

    public Label? TimeText { get; init; }

    public Image? BannerImage { get; init; }

    public Button? LinkButton { get; init; }

    private bool IsSeason => Of switch
    {
        Season.EventDungeon => RxProps.EventScheduleRowForDungeon.Value is not null,
        Season.WorldBoss => WorldBossFrontHelper.GetStatus(Game.Instance.Agent.BlockIndex) == WorldBossStatus.Season,
        Season.Arena => !GameConfig.IsKoreanBuild
            && RxProps.GetSeasonResponseByBlockIndex(Game.Instance.Agent.BlockIndex) is { ArenaType: ArenaType.SEASON },
        _ => false,
    };

    protected override void OnActivated()
    {
        var isOn = IsSeason || Times.Any(days => Clock.UtcNow.IsInTime(days.Begin, days.End));
        Content.SetActive(isOn);
        if (!isOn && EnableKey.Length > 0)
        {
            ShowBannerAsync().Forget("The banner of a sign");
        }
    }

    private async Task ShowBannerAsync()
    {
        var board = LiveAssetManager.Instance;
        await board.PaintBoardAsync();
        if (!Exists || !IsActive || board.BannerData.FirstOrDefault(banner => banner.EnableKeys?.Contains(EnableKey) == true) is not
            { UseDateTime: true } banner || !Clock.UtcNow.IsInTime(banner.BeginDateTime, banner.EndDateTime))
        {
            return;
        }

        TimeText?.Text = $"{Period.DayOf(banner.BeginDateTime)} - {Period.DayOf(banner.EndDateTime)}";
        BannerImage?.Sprite = banner.BannerImage;
        Content.SetActive(true);
        if (LinkButton is { } link)
        {
            link.SetAction(string.IsNullOrEmpty(banner.Url) ? null : () => Widget.Find<EventReleaseNotePopup>().Show(banner));
            OpenOnceToday(banner);
        }
    }

    private void OpenOnceToday(EventNoticeData banner)
    {
        var day = $"LAST_READING_DAY_{EnableKey}";
        if (Lobby.HearsNews && !ReadingDay.IsToday(day))
        {
            ReadingDay.Remember(day);
            Widget.Find<EventReleaseNotePopup>().Show(banner);
        }
    }
}

public static class Promotions
{
    /// <summary>A picture with its days below it.</summary>
    /// <param name="page">The screen on which it hangs.</param>
    /// <param name="at">Its place.</param>
    /// <param name="enableKey">The word by which live banners name this sign.</param>
    public static PromotionContainer Promotion(this Box page, At at, string enableKey)
    {
        var root = page.Add("Promotion", at, 210, 96);
        var board = root.Board(At.Fill());
        var picture = board.Add("View", At.Fill(6), new ClipRect()).Add(new Cover(), At.Fill(), null, null);
        var flag = board.Add("Days", At.Bottom(-9, 150, 28), new Image { Sprite = Dye.Wine.Of("flag"), TakesHits = false });
        return root.With(new PromotionContainer
        {
            Content = board.SceneObject, EnableKey = enableKey, BannerImage = picture,
            TimeText = flag.Label(At.Fill(14, 0, 14, 1), Look.Flag.At(15)), LinkButton = board.With(new Button { Target = picture }),
        });
    }
}
