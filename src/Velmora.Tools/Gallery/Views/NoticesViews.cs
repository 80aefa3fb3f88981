/*
 * Lists gallery views of the loading screens and the short notices. Most actions open one screen
 * directly; the notices view opens three message systems together and sends lines to two of them.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.L10n;
using Velmora.State;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class NoticesViews
{
    public static IEnumerable<View> All =>
    [
        new("shell-loading", Hero.Played, _ => Find<LoadingScreen>().Show(LoadingScreen.LoadingType.Adventure), Seconds: 2),
        new("shell-loading-workshop", Hero.Played, _ => Find<LoadingScreen>().Show(LoadingScreen.LoadingType.Workshop), Seconds: 2),
        new("shell-starting", Hero.Nobody, _ =>
        {
            // Values come in ascending order, so the screen is led through the steps as in a real
            // start and stops short of the completed one.
            foreach (var step in Enum.GetValues<GameInitProgress>().Where(step => step < GameInitProgress.ProgressCompleted))
            {
                Find<GrayLoadingScreen>().ShowProgress(step);
            }
        }, Seconds: 3),
        new("shell-waiting", Hero.Nobody, g =>
        {
            // The title is opened first, so the dimmed screen has something behind it.
            AccountViews.OpenTitle(g);
            Find<DimmedLoadingScreen>().Show(DimmedLoadingScreen.ContentType.ConnectingToTheNetworks);
        }),
        new("shell-drawing", Hero.Played, _ => Find<BuffBonusLoadingScreen>().Show()),
        new("shell-notes", Hero.Played, g =>
        {
            // Makes the agent report that it is waiting, before the message systems open.
            g.Game.Agent.Answer("get_IsWaiting", _ => true);
            Find<OneLineSystem>().Show();
            Find<NotificationSystem>().Show();
            Find<BlockChainMessageSystem>().Show();
            // The systems are shown before lines are sent to them. The last notice takes its text
            // from the hero's first quest, so the quest list must not be empty.
            OneLineSystem.Refuse("UI_LOCK_GRIND_NOTI", 40);
            OneLineSystem.Announce("UI_COPIED");
            NotificationSystem.Tell("NOTIFICATION_QUEST_COMPLETE", States.Instance.CurrentAvatarState!.QuestList.First().GetContent());
        }),
    ];
}
