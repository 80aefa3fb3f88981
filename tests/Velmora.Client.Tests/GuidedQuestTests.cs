namespace Velmora.Client.Tests;

using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.EnumType;
using Velmora.State;
using Velmora.TableData;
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
        Assert.Equal((stage, recipe), ($"{GuidedQuestGoals.World(hero)?.Goal}", $"{GuidedQuestGoals.Equipment(hero)?.RecipeId}"));
    }

    /// <summary>The beginner's blade stays a goal, for it pays a reward, but the workshop does not call to it.</summary>
    [Fact]
    public void The_workshop_does_not_call_to_what_the_hero_has_outgrown()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero(clearedStage: 450);
        Assert.Equal(ItemSubType.Weapon, Made(GuidedQuestGoals.Equipment(hero)!.RecipeId).ItemSubType);
        Assert.Equal(ItemSubType.Weapon, Craft.SharedModel.NotifiedRow!.GetResultEquipmentItemRow().ItemSubType);
        var recipes = Widget.Find<Craft>().RecipeScroll;
        Widget.Find<Craft>().Show();
        var mark = recipes.EquipmentCategoryToggles.Single(kind => kind.Type == ItemSubType.Weapon).IndicatorImage.SceneObject;
        Assert.True(mark.ActiveSelf);

        var best = TableSheets.Instance.EquipmentItemSheet.Values.Where(row => row.ItemSubType == ItemSubType.Weapon)
            .MaxBy(row => row.Stat!.BaseValue)!;
        hero.Inventory.AddItem(best.ToItem());
        Assert.Equal(ItemSubType.Weapon, Made(GuidedQuestGoals.Equipment(hero)!.RecipeId).ItemSubType);
        Assert.NotEqual(ItemSubType.Weapon, Craft.SharedModel.NotifiedRow?.GetResultEquipmentItemRow().ItemSubType);
        recipes.MarkCells();
        Assert.False(mark.ActiveSelf);

        static EquipmentItemSheet.Row Made(int recipe) =>
            TableSheets.Instance.EquipmentItemRecipeSheet[recipe].GetResultEquipmentItemRow();
    }

    /// <summary>What a new hero has is enough for his first blade; crystals that could stand in for it call nobody.</summary>
    [Fact]
    public void The_workshop_calls_only_to_what_the_hero_can_make()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero(clearedStage: 3);
        States.Instance.SetCrystalBalance(Currencies.Crystal * 100_000);
        Widget.Find<Craft>().Show();
        var view = Widget.Find<Craft>().EquipmentSubRecipeView;
        var blade = Craft.SharedModel.NotifiedRow!;
        Craft.SharedModel.SelectedRow.Value = blade;
        Assert.Equal(1, blade.Id);
        hero.Inventory.RemoveMaterial(blade.MaterialId, game.Chain.BlockIndex, blade.MaterialCount);
        Assert.False(Craft.SharedModel.HasNotification);
        view.UpdateView();
        Assert.False(view.PremiumCraftableIcon.ActiveSelf);

        foreach (var material in blade.GetAllMaterials(TableSheets.Instance.EquipmentItemSubRecipeSheetV2, CraftType.Premium))
        {
            hero.Inventory.AddItem(ItemFactory.CreateMaterial(TableSheets.Instance.MaterialItemSheet[material.Id]), material.Count);
        }

        view.UpdateView();
        Assert.True(view.PremiumCraftableIcon.ActiveSelf);
        view.ChangeTabToPremiumForTutorial();
        Assert.False(view.PremiumCraftableIcon.ActiveSelf);
    }

    /// <summary>Whether or not the hero is strong enough, and has what it takes.</summary>
    [Fact]
    public void An_event_brings_two_goals_to_everybody()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 10);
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
        Assert.All(sheets, sheet => Assert.True(notes.Corners[2].Y <= sheet.Rect.Corners[0].Y));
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
        lobby.GuidedQuest.ClearWorldQuest(stage + 1, cleared.Add);
        lobby.GuidedQuest.ClearWorldQuest(stage, cleared.Add);
        game.Host.Advance(5); // with the praise for it
        Assert.Equal([false, true], cleared);
        Assert.Null(cell.Quest);

        lobby.GuidedQuest.UpdateList(hero);
        game.Host.Advance(3);
        Assert.Equal(stage, cell.Quest!.Goal);
    }
}
