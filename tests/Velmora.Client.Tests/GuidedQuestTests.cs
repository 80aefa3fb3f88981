/*
 * Checks which goals the guided quest offers a hero, and how the village, the workshop and the
 * notices follow them. GuidedQuestGoals works the goals out from the hero's state; the cells of
 * the lobby and the shared model of the Craft window show them. Tests of the cells therefore show
 * the lobby first and then advance the host, because goals come in over time. Event goals further
 * need a block to be announced through Blocks and the host to settle.
 */
namespace Velmora.Client.Tests;

using Velmora.Model.Item;
using Velmora.Module;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;

public class GuidedQuestTests
{
    /// <summary>The stage to win next, and the recipe to make.</summary>
    [Theory]
    [InlineData(0, "1", "")]
    [InlineData(3, "1", "1")]
    [InlineData(450, "1", "1")]
    public void The_next_goals_follow_the_list_and_the_won_stages(int clearedStage, string stage, string recipe)
    {
        using var game = new TestGame();
        var hero = game.ChooseHero(clearedStage);
        // Interpolation turns a missing goal into an empty text, so the first case says that a
        // hero without a won stage has no recipe yet.
        Assert.Equal((stage, recipe), ($"{GuidedQuestGoals.World(hero)?.Goal}", $"{GuidedQuestGoals.Equipment(hero)?.RecipeId}"));
    }

    /// <summary>Also when the hero lacks what it takes.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    [InlineData(450)]
    public void Village_and_workshop_call_to_the_same_recipe(int clearedStage)
    {
        using var game = new TestGame();
        var hero = game.ChooseHero(clearedStage);
        States.Instance.SetCrystalBalance(Currencies.Crystal * 0);
        // An empty bag and no crystals leave the hero nothing to craft with; the call must come
        // from the goal alone, not from what he can afford.
        hero.Inventory = new();
        Widget.Find<Craft>().Show();
        var blade = GuidedQuestGoals.Equipment(hero)?.RecipeId;
        // Without a won stage both recipe ids are null and the notification is off, so the first
        // case compares (false, null) on both sides.
        Assert.Equal((clearedStage > 0, blade), (Craft.SharedModel.HasNotification, Craft.SharedModel.NotifiedRow?.Id));
        Assert.Equal(
            clearedStage > 0,
            Widget.Find<Craft>().RecipeScroll.EquipmentCategoryToggles.Single(kind => kind.Type == ItemSubType.Weapon)
                .IndicatorImage.SceneObject.ActiveSelf);
    }

    [Fact]
    public void The_finer_way_is_marked_as_soon_as_crystals_can_stand_in_for_what_is_missing()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 3).Inventory = new();
        Widget.Find<Craft>().Show();
        Craft.SharedModel.SelectedRow.Value = Craft.SharedModel.NotifiedRow;
        var view = Widget.Find<Craft>().EquipmentSubRecipeView;
        // The bag stays empty in both rounds and only the balance differs: 0 hides the icon,
        // 100,000 shows it. UpdateView runs after each change, since the view was filled before
        // the balance was set.
        foreach (var crystals in (int[])[0, 100_000])
        {
            States.Instance.SetCrystalBalance(Currencies.Crystal * crystals);
            view.UpdateView();
            Assert.Equal(crystals > 0, view.PremiumCraftableIcon.ActiveSelf);
        }
    }

    /// <summary>Whether or not the hero is strong enough, and has what it takes.</summary>
    [Fact]
    public void An_event_brings_two_goals_to_everybody()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 10);
        // No block has been announced yet, so neither event goal exists; the same calls must find
        // both once the block below has been worked through.
        Assert.Equal((null, null), (GuidedQuestGoals.EventDungeon(), GuidedQuestGoals.EventItem()));
        game.Blocks.OnNext(game.Chain.BlockIndex);
        game.Host.Settle();
        Assert.Equal(
            (RxProps.EventDungeonRow!.StageBegin, RxProps.EventScheduleRowForRecipe.Value!.Id),
            (GuidedQuestGoals.EventDungeon()!.Goal, GuidedQuestGoals.EventItem()!.RecipeId));
    }

    [Fact]
    public void Notices_stand_below_the_last_goal()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 24).Level = 300;
        game.Blocks.OnNext(game.Chain.BlockIndex); // an event brings two more
        game.Host.Settle();
        MainCanvas.Instance.InitializeFirst();
        var lobby = Widget.Find<LobbyMenu>();
        lobby.Show();
        game.Host.Advance(8);
        var notes = Widget.Find<NotificationSystem>().Scroll.Rect;
        var sheets = lobby.GuidedQuest.SceneObject.GetAllInChildren<GuidedQuestCell>().ToArray();
        Assert.Equal(4, sheets.Length);
        // Corners[2] is the upper right corner of the notices and Corners[0] the lower left one of
        // a cell. Y grows upwards, so the notices' top may touch a cell's bottom edge but not pass
        // it.
        Assert.All(sheets, sheet => Assert.True(notes.Corners[2].Y <= sheet.Rect.Corners[0].Y));
    }

    /// <summary>A fight that the player did not see ends while the village welcomes him.</summary>
    [Fact]
    public void A_stage_that_is_won_while_the_goals_still_come_in_is_no_goal_any_more()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 3);
        var goals = Widget.Find<LobbyMenu>().GuidedQuest;
        Widget.Find<LobbyMenu>().Show();
        // Waits only until the cell has its quest, not until the entrance is over, so that the win
        // below falls into the middle of it.
        game.Host.Until(() => goals.WorldQuestCell.Quest is not null);
        var hero = game.Chain.World.GetAvatarState(GameWorld.Avatar(1))!;
        hero.StageMap.Add(new(goals.WorldQuestCell.Quest!.Goal, 1));
        hero.UpdateStageQuest([]);
        // The changed hero has to be written back to the chain's world and read again before the
        // client can learn of the win.
        game.Chain.World = game.Chain.World.SetAvatarState(hero.Address, hero);
        game.Reread();
        game.Host.Advance(5);
        Assert.Equal(GuidedQuestGoals.World(hero)!.Goal, goals.WorldQuestCell.Quest.Goal);
    }

    [Fact]
    public void A_goal_comes_in_and_goes_when_it_is_reached()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero();
        var lobby = Widget.Find<LobbyMenu>();
        lobby.Show();
        game.Host.Advance(5);
        var cell = lobby.GuidedQuest.WorldQuestCell;
        var stage = cell.Quest!.Goal;
        Assert.Equal(stage, GuidedQuest.WorldQuest!.Goal);

        List<bool> cleared = [];
        // A stage other than the one in the cell answers false and leaves the quest in place; the
        // right one answers true. The list keeps both answers in their order.
        lobby.GuidedQuest.ClearWorldQuest(stage + 1, cleared.Add);
        lobby.GuidedQuest.ClearWorldQuest(stage, cleared.Add);
        game.Host.Advance(5); // with the praise for it
        Assert.Equal([false, true], cleared);
        Assert.Null(cell.Quest);

        // The hero himself has won nothing in the meantime, so the list brings the same stage back
        // into the emptied cell.
        lobby.GuidedQuest.UpdateList(hero);
        game.Host.Advance(3);
        Assert.Equal(stage, cell.Quest!.Goal);
    }
}
