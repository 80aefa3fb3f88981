/*
 * Lists gallery views of the event popup, the news popup and the partner popup. Event views go
 * through OpenEvents, which makes sure that the event data is loaded before the popup is shown;
 * LobbyViews uses the same fetch. The partner view sets up recorded web answers and points the API
 * clients at their host before it opens its popup.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.ApiClient;
using Velmora.Game;
using Velmora.LiveAssets;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class NewsViews
{
    public static IEnumerable<View> All =>
    [
        new("town-event", Hero.Played, g =>
        {
            // Moves the chain to the block where the next unclaimed gift starts, so that the gift
            // is open when the popup shows.
            g.GoTo(NextGift.StartedBlockIndex);
            OpenEvents(g, events => events.Show());
        }),
        new("town-event-patrol", Hero.Young, g => OpenEvents(g, events => events.ShowAsPatrolReward())),
        new("town-news", Hero.Played, _ => Find<EventReleaseNotePopup>().Show()),
        new("town-news-notes", Hero.Played, _ =>
        {
            Find<EventReleaseNotePopup>().Show();
            Find<EventReleaseNotePopup>().NoticeTabButton.IsOn = true;
        }),
        new("magic-partners", Hero.Played, ShowPartner) { HasVillage = false }, // the village fetches the partners before
        new("magic-partners-none", Hero.Played, _ => Find<QmkPopup>().Show()),
    ];

    /// <summary>
    /// The first gift in sheet order that the hero has not claimed; First throws once all are
    /// claimed.
    /// </summary>
    private static ClaimableGiftsSheet.Row NextGift =>
        TableSheets.Instance.ClaimableGiftsSheet.OrderedList!.First(gift => !States.Instance.ClaimedGiftIds.Contains(gift.Id));

    /// <summary>The events that run now are published beside the game.</summary>
    internal static void FetchEvents(Ground ground)
    {
        // The data is kept by the shared manager, so a second call returns at once.
        if (LiveAssetManager.Instance.EventRewardPopupData is null)
        {
            LiveAssetManager.Instance.InitializeData();
            // Loading goes on after InitializeData returns, so this waits in real time until the
            // data is there.
            ground.Host.Until(() => LiveAssetManager.Instance.EventRewardPopupData is not null, realTime: true);
        }
    }

    private static void ShowPartner(Ground ground)
    {
        // The answers must be in place before the client is initialized and the popup shown, as
        // either may ask for them.
        var web = ground.Host.Recorded.Web;
        web.Answer($"{ServiceRoutes.LiveAssets}Json/Qmk.json", """
            {"Banners": [{
              "Description": "Collect cards", "Url": "https://cards.example",
              "BannerImageName": "../Banner/Arena", "PopupImageName": "../Notice/Arena"}]}
            """);
        // The answer's address has to match the portal host given to Initialize below.
        web.Answer(
            "http://partner/api/qmk/link-status",
            """{"projects": [{"projectId": "rootbound", "connections": [{"key": "card", "linked": true}]}]}""");
        ApiClients.Instance.Initialize(new() { PortalHost = "http://partner" });
        Find<QmkPopup>().Show();
    }

    private static void OpenEvents(Ground ground, Action<EventRewardPopup> open)
    {
        FetchEvents(ground);
        open(Find<EventRewardPopup>());
    }
}
