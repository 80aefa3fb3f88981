/*
 * Lists gallery views of the quest popup, either on its opening tab with a freshly won quest or on
 * the gathering tab.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.Dispatch;
using Velmora.Model.Quest;
using Velmora.State;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class QuestsViews
{
    public static IEnumerable<View> All =>
    [
        new("town-quests", Hero.Played, _ => Open()),
        new("town-quests-gather", Hero.Played, _ =>
        {
            Find<QuestPopup>().Show();
            Find<QuestPopup>().Tabs.Choose(QuestType.Obtain);
        }),
        new("town-quests-narrow", Hero.Played, _ => Open()) { Size = View.Narrow },
    ];

    /// <summary>The last stage has just been won.</summary>
    private static void Open()
    {
        var hero = States.Instance.CurrentAvatarState!;
        // Offers the completed world quest with the highest goal, before the popup opens. The hero
        // must have completed at least one.
        ActionHandler.Offer(hero, [hero.QuestList.OfType<WorldQuest>().Where(quest => quest.Complete).MaxBy(quest => quest.Goal)!.Id]);
        Find<QuestPopup>().Show();
    }
}
