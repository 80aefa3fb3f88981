namespace Velmora.Client.Tests;

using Velmora.Model.Quest;
using Velmora.TableData;
using Velmora.UI;

public class QuestTests
{
    [Fact]
    public void Quests_are_chosen_by_their_tabs()
    {
        using var game = new TestGame();
        var host = game.Host;
        var popup = Widget.Find<QuestPopup>();
        popup.Quests = [new WorldQuest(new WorldQuestSheet.Row(), new([])), new CollectQuest(new CollectQuestSheet.Row(), new([]))];
        popup.Show();
        host.Advance(1);
        Assert.Equal((QuestType.Adventure, 1), (popup.tabs.Kind, popup.scroll.ItemsSource.Count));
        host.Press(popup.tabs[QuestType.Craft].SceneObject);
        Assert.Equal((QuestType.Craft, 0), (popup.tabs.Kind, popup.scroll.ItemsSource.Count));
        host.Press(popup.closeButton.SceneObject);
        host.Advance(1);
        Assert.False(popup.SceneObject.ActiveSelf);
    }
}
