namespace Velmora.UI;

using System.Globalization;
using Velmora.ApiClient;
using Velmora.ApiClient.SeasonPass;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;

/// <summary>Tells that a season of the pass has begun, or in the guide's lesson that there are seasons.</summary>
public sealed partial class SeasonPassNewPopup : PopupWidget
{
    /// <summary>The player has not seen this season yet.</summary>
    public static bool HasUnread => !EngineHost.Current.Services.Preferences.Has(LastReadingDayBySeasonId);

    public required PushButton SeasonPassButton { get; init; }

    public required Label TitleText { get; init; }

    public required Label ContentText { get; init; }

    private static string LastReadingDayBySeasonId => string.Create(
        CultureInfo.InvariantCulture,
        $"SEASON_PASS_NEW_POPUP_LAST_READING_DAY{Passes.CurrentSeasonPassData.GetValueOrDefault(PassType.CouragePass)?.Id}");

    private static SeasonPassServiceManager Passes => ApiClients.Instance.SeasonPassServiceManager;

    /// <summary>For a player who has not seen any season yet.</summary>
    public void ShowLesson()
    {
        Show();
        Say("UI_MENU_SEASON_PASS", "UI_SEASONPASS_LESSON");
    }

    public override void Show(bool ignoreShowAnimation = false)
    {
        Say("UI_SEASONPASS_NEW", "UI_SEASONPASS_NEW_CONTENT");
        base.Show(ignoreShowAnimation);
        ReadingDay.Remember(LastReadingDayBySeasonId);
        HeroMemory.Keep(Passes.GetSeasonPassPopupViewKey());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = SeasonPassButton.Press;
        SeasonPassButton.SetAction(() =>
        {
            Close();
            Find<SeasonPass>().Show(PassType.CouragePass);
        });
    }

    internal void Say(string title, string content)
    {
        TitleText.Text = L10nManager.Localize(title);
        ContentText.Text = L10nManager.Localize(content);
    }
}
