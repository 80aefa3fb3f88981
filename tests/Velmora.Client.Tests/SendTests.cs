namespace Velmora.Client.Tests;

using R3;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.State;

public class SendTests
{
    [Theory]
    [InlineData("success", true, false, "yes")]
    [InlineData("failure", true, false, "yes")]
    [InlineData("silence", false, false, "ActionTimeoutException")]
    [InlineData("dropped", true, false, "")]
    [InlineData("another", false, true, "")]
    public void What_a_send_has_changed_comes_back(string outcome, bool isGivenBack, bool isBusy, string told)
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty);
        var gold = 100;
        var mark = new ReactiveValue<bool>(false);
        var heard = string.Empty;
        ActionManager.Instance.Send(new DailyReward(), new()
        {
            Changes = [new LocalChange(() => gold -= 30, () => gold += 30)], Marks = [LocalChange.Busy(mark, true, false)], OnFailure = OnFailure.Rethrow,
        }).Subscribe(_ => heard = "yes", result => heard = result.IsFailure ? result.Exception.GetType().Name : heard);
        Assert.Equal((70, true), (gold, mark.Value));

        switch (outcome)
        {
            case "silence":
                game.Host.Advance(61, real: true);
                break;
            case "dropped":
                game.Dropped.OnNext((ActionBase)game.Agent.Calls("EnqueueAction")[^1][0]!);
                game.Host.Settle();
                break;
            case "another":
                game.Evaluate(action: new DailyReward());
                break;
            default:
                game.Evaluate(outcome == "failure" ? new InvalidOperationException() : null);
                break;
        }

        Assert.Equal((isGivenBack ? 100 : 70, isBusy, told), (gold, mark.Value, heard));
    }
}
