namespace Velmora.Client.Tests;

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
