namespace Velmora.Client.Tests;

using Velmora.Action;
using Velmora.Dispatch;
using Velmora.Dispatch.Adventure;
using Velmora.Model.State;
using Velmora.State;
using Velmora.UI;

public class RenderTests
{
    [Fact]
    public void A_render_that_fails_does_not_stop_the_next()
    {
        using var game = new TestGame();
        game.Host.ExpectError("reference"); // there is no hero yet
        game.Evaluate(action: new UnlockWorld { WorldIds = [2] });
        game.Agent.Answer("GetAgentStateAsync", _ => new AgentState(game.Player));
        States.Instance.UpdateCurrentAvatarState(TestGame.Hero());
        ActionManager.Instance.UnlockWorld([3, 4], 10);
        game.Evaluate();
        Assert.Equal([2, 3, 4], States.Instance.UnlockedWorldIds);
        Assert.Contains(game.Host.Notes, note => note.Contains("[Widget][LoadingScreen] Close", StringComparison.Ordinal));
    }

    /// <summary>A battle is shown; or it fails, is never heard of, or never sent: the hero does not stand still.</summary>
    [Theory]
    [InlineData("shown")]
    [InlineData("failure")]
    [InlineData("silence")]
    [InlineData("dropped")]
    public async Task News_of_the_hero_wait_for_the_end_of_his_battle(string end)
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty);
        var (before, after) = (game.ChooseHero(), TestGame.Hero());
        HackAndSlash action = new();
        ActionManager.Instance.Send(action, new() { IsBattle = true });
        var battle = ActionRenderHandler.Instance.Battle;
        await battle.TellAsync(after);
        Assert.Same(before, States.Instance.CurrentAvatarState);
        switch (end)
        {
            case "shown":
                await battle.ShowAsync(action, () => { }, () => battle.TellAsync(after));
                Assert.Same(before, States.Instance.CurrentAvatarState);
                await battle.OverAsync();
                break;
            case "failure":
                game.Evaluate(new InvalidOperationException());
                break;
            case "silence":
                game.Host.Advance(61, real: true);
                break;
            default:
                game.Dropped.OnNext(action);
                game.Host.Settle();
                break;
        }

        Assert.NotSame(before, States.Instance.CurrentAvatarState);
        Assert.False(battle.Pending);
    }
}
