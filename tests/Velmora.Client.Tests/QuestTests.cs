namespace Velmora.Client.Tests;

using Velmora.Dispatch;
using Velmora.Model.Quest;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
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
        Assert.Equal((QuestType.Adventure, 1, false), (popup.Tabs.Kind, popup.Scroll.ItemsSource.Count, popup.EmptyImage.ActiveSelf));
        Assert.False(popup.Scroll.Cells.OfType<QuestCell>().First().TitleText.IsActive); // the tab says it already
        host.Press(popup.Tabs[QuestType.Obtain].SceneObject);
        var title = popup.Scroll.Cells.OfType<QuestCell>().First().TitleText;
        Assert.Equal(("Craft", true), (title.Text, title.IsActive));
        host.Press(popup.Tabs[QuestType.Craft].SceneObject);
        Assert.Equal((QuestType.Craft, 0, true), (popup.Tabs.Kind, popup.Scroll.ItemsSource.Count, popup.EmptyImage.ActiveSelf));
        host.Press(popup.Cross.SceneObject);
        host.Advance(1);
        Assert.False(popup.SceneObject.ActiveSelf);
    }

    /// <summary>The hero's record names the quests of the last payment, also after moves that pay none.</summary>
    [Fact]
    public void A_reward_is_offered_once()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var hero = States.Instance.CurrentAvatarState!;
        var quests = hero.QuestList.Take(2).ToArray();
        foreach (var quest in quests)
        {
            hero.QuestList.CompletedQuestIds = [quest.Id];
            ActionHandler.RenderQuest(hero);
            Assert.True(quest.IsReceivable);
            LocalLayerModifier.ReceiveQuest(quest.Id);
            ActionHandler.RenderQuest(hero);
            Assert.False(quest.IsReceivable);
        }
    }

    /// <summary>A sweep completes quests that only a later move pays.</summary>
    [Fact]
    public void A_quest_is_called_done_once()
    {
        using var game = new TestGame();
        game.ChooseHero();
        MainCanvas.Instance.InitializeFirst();
        var notes = Widget.Find<NotificationSystem>().Scroll.SceneObject;
        for (var i = 0; i < 2; i++)
        {
            var news = (AvatarState)States.Instance.CurrentAvatarState!.Clone();
            news.QuestList.UpdateStageQuest(new() { [news.QuestList.OfType<WorldQuest>().First().Goal] = 1 });
            var telling = ActionHandler.PublishAsync(news);
            game.Host.Until(() => telling.IsCompleted, realTime: true);
            game.Host.Advance(1);
            Assert.Equal(i == 0, notes.GetAllInChildren<NotificationCell>().Any());
            game.Host.Advance(20);
        }
    }

    /// <summary>What can be taken lies on top, what was taken below everything else.</summary>
    [Fact]
    public void A_reward_that_was_taken_by_hand_is_not_offered_again()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero();
        var quests = hero.QuestList.OfType<WorldQuest>().OrderBy(quest => quest.Id).Take(4).ToArray();
        foreach (var quest in (WorldQuest[])[quests[0], quests[2], quests[3]])
        {
            quest.Update(new() { [quest.Goal] = 1 });
            quest.IsPaidInAction = true;
        }

        LocalLayerModifier.AddReceivableQuest(hero.Address, quests[2].Id);
        LocalLayerModifier.AddReceivableQuest(hero.Address, quests[3].Id);
        var popup = Widget.Find<QuestPopup>();
        popup.Show();
        game.Host.Advance(1);
        Assert.Equal([quests[2].Id, quests[3].Id, quests[1].Id], popup.Scroll.ItemsSource.Take(3).Select(quest => quest.Id));
        Assert.Equal(
            hero.QuestList.OfType<WorldQuest>().Count(quest => !quest.Complete),
            popup.Scroll.ItemsSource.OfType<WorldQuest>().Count(quest => !quest.Complete));
        // Beside the one for having made a hero.
        Assert.Contains(quests[0].Id, popup.Scroll.ItemsSource.TakeLast(2).Select(quest => quest.Id));

        game.Chain.World = game.Chain.World.SetAvatarState(hero.Address, hero);
        game.Host.Press(popup.Scroll.Cells.OfType<QuestCell>().First(cell => cell.Index == 0).ReceiveButton.SceneObject);
        game.Reread(); // the chain goes on while the sheet folds up
        game.Host.Advance(1);
        Assert.Equal([quests[3].Id, quests[1].Id], popup.Scroll.ItemsSource.Take(2).Select(quest => quest.Id));
        Assert.False(LocalLayer.Instance.Modify(States.Instance.CurrentAvatarState!).QuestList
            .Single(quest => quest.Id == quests[2].Id).IsReceivable);

        Assert.Equal("Already in your bag", Widget.Find<CelebratesPopup>().TitleText.Text);
        Widget.Find<CelebratesPopup>().Close(ignoreCloseAnimation: true);
        game.Host.Press(popup.ReceiveAllButton.SceneObject);
        game.Host.Advance(1);
        Assert.Equal("Already in your bag", Widget.Find<MailRewardScreen>().TitleTextObj.Text);
        Assert.False(popup.ReceiveAllContainer.ActiveSelf);
    }
}
