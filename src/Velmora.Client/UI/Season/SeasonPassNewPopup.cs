namespace Velmora.UI;

using System.Globalization;
using Velmora.ApiClient;
using Velmora.ApiClient.SeasonPass;
using Velmora.Engine;
using Velmora.Game;

/// <summary>Tells that a season of the pass has begun.</summary>
public sealed partial class SeasonPassNewPopup : PopupWidget
{
    /// <summary>The player has not seen this season yet.</summary>
    public static bool HasUnread => !EngineHost.Current.Services.Preferences.Has(LastReadingDayBySeasonId);

    public required Button CloseButton { get; init; }

    public required PushButton SeasonPassButton { get; init; }

    private static string LastReadingDayBySeasonId => string.Create(
        CultureInfo.InvariantCulture,
        $"SEASON_PASS_NEW_POPUP_LAST_READING_DAY{Passes.CurrentSeasonPassData.GetValueOrDefault(PassType.CouragePass)?.Id}");

    private static SeasonPassServiceManager Passes => ApiClients.Instance.SeasonPassServiceManager;

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        ReadingDay.Remember(LastReadingDayBySeasonId);
        HeroMemory.Keep(Passes.GetSeasonPassPopupViewKey());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseButton.SetAction(() => Close());
        SubmitWidget = SeasonPassButton.Press;
        SeasonPassButton.SetAction(() =>
        {
            Close();
            Find<SeasonPass>().Show(PassType.CouragePass);
        });
    }
}
