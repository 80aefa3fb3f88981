/*
 * Plays short stories about one action that was sent and whose evaluation may not come, and checks
 * what the player is told and what he pays. The real SentActions runs against a fake agent, node
 * and chain, and its ends are passed on to the game as they would be in play. A story is a list of
 * steps parted by commas; each step changes what the node answers or lets blocks arrive. After the
 * last step a few more blocks pass, and then the errors, the notices and the stones are counted.
 */
namespace Velmora.Client.Tests;

using Libzarn.Types.Tx;
using R3;
using Velmora.Action;
using Velmora.ApiClient;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Game;
using Velmora.Module;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;

public sealed class FateTests
{
    /// <summary>
    /// Each transaction here is signed with this one nonce, so they compete for the same place and
    /// a block can take in just one of them.
    /// </summary>
    private const long Nonce = 3;

    /// <summary>
    /// A stone is used up, and its evaluation is not heard. The player reads each end once, pays for one stone at most, and has it back where
    /// no block has taken it in. The numbers are those of the message that no answer came: 26 while the node holds the action, else 27.
    /// </summary>
    [Theory]
    [InlineData("silence, evaluation", "26", 1)]
    [InlineData("silence, press, evaluation", "26", 1)]
    [InlineData("silence, press, taken in", "26, done", 1)]
    [InlineData("silence, taken in", "26, done", 1)]
    [InlineData("taken in, silence", "27, done", 1)]
    [InlineData("taken in, new connection", "done", 1)]
    [InlineData("refused by the rules, new connection", "27", 0)]
    [InlineData("silence, refused by the rules", "26", 0)]
    [InlineData("refused by the node, silence", "27", 0)]
    [InlineData("silence, refused by the node", "26", 0)]
    [InlineData("silence, node away, refused by the node", "26", 0)]
    [InlineData("refused by the node, no answer to it", "27", 0)]
    [InlineData("silence, press, refused by the node", "26, 27", 0)]
    [InlineData("overtaken", "69", 0)]
    [InlineData("silence, overtaken", "26", 0)]
    [InlineData("overtaken by the player", "27", 0)]
    public void Every_action_has_one_end(string story, string told, int paid)
    {
        using var game = new TestGame();
        game.Host.ExpectError("Error Code: ");
        SendTests.Equip(game);
        game.Chain.World = game.Chain.World.SetActionPoint(GameWorld.Avatar(1), 0);
        ApiClients.Instance.Initialize(new() { RpcServerHost = "node" });
        // Settled for the whole story before it starts, since the web answer is fixed here:
        // FAILURE if any step is a refusal by the rules, else SUCCESS.
        var isRefused = story.Contains("by the rules", StringComparison.Ordinal);
        game.Host.Recorded.Web.Answer(
            "http://node/graphql",
            """{"data":{"transaction":{"transactionResult":{"txStatus":"STATUS"}}}}""".Replace(
                "STATUS", isRefused ? "FAILURE" : "SUCCESS", StringComparison.Ordinal));
        Widget.Find<OneLineSystem>().Show();

        // Three answers in one variable: true while the node holds the action, false when it does
        // not, and null when it cannot be reached, which makes the call throw. The lambdas below
        // read this and nextNonce anew at each call, so a step changes the node by setting them.
        bool? isStaged = true;
        var nextNonce = Nonce;
        game.Agent.Answer("IsTxStagedAsync", _ => isStaged ?? throw new NodeUnreachableException("IsTransactionStaged", null));
        SentActions sent = new(
            game.Agent.Object, action => Task.FromResult(Sign(action)),
            _ => Task.FromResult(!story.EndsWith("no answer to it", StringComparison.Ordinal)),
            () => Task.FromResult((game.Chain.BlockIndex, nextNonce)));
        using var ends = sent.Ended.Subscribe(game.Ended.OnNext);
        // Counted before the press, because the stone leaves the inventory with it.
        var stones = Stones();
        ActionManager.Instance.ChargeActionPoint();
        Assert.True(game.Leave());
        var action = (ActionBase)game.Agent.Calls("EnqueueAction")[^1][0]!;
        var tx = Send(action);
        Assert.True(sent.TryGetTxId(((GameAction)action).Id, out var known) && known == tx.Id);

        foreach (var step in story.Split(", "))
        {
            switch (step)
            {
                case "silence":
                    game.Host.Advance(62, real: true);
                    break;
                case "press":
                    // The first action is still open, so this press must send nothing: the end of
                    // the test allows a single EnqueueAction call.
                    ActionManager.Instance.ChargeActionPoint();
                    break;
                case "evaluation":
                    sent.OnEvaluated(tx.Id);
                    Assert.Null(game.Run(action));
                    break;
                case "taken in" or "refused by the rules":
                    // An action refused by the rules is in a block too and uses up its nonce, but
                    // it is not run, so the chain's state stays as it was.
                    if (!isRefused)
                    {
                        Assert.Null(game.Chain.Run(action, game.Player, 1).Exception);
                    }

                    (isStaged, nextNonce) = (false, Nonce + 1);
                    Grow(tx);
                    break;
                case "node away":
                    isStaged = null;
                    Grow();
                    break;
                case "refused by the node":
                    // No block tells of this. It can be noticed only by asking the node again,
                    // which the blocks after the story give occasion for.
                    isStaged = false;
                    break;
                case "new connection":
                    sent.OnConnecting();
                    sent.OnConnected();
                    break;
                case "overtaken":
                    isStaged = false;
                    // Merely signed, so SentActions meets a stranger's transaction with its nonce
                    // and the code is 69. In the next case it has sent the rival itself, and the
                    // code is 27.
                    Grow(Sign(new DailyReward()));
                    break;
                case "overtaken by the player":
                    isStaged = false;
                    Grow(Send(new DailyReward()));
                    break;
            }
        }

        for (var i = 0; i < 3; i++)
        {
            Grow();
        }

        game.Host.Advance(1);
        // Errors come first and notices after them, whatever their order in time. Of an error the
        // two characters after the colon are kept, so one timeout and one success give "26, done".
        Assert.Equal(
            told,
            string.Join(
                ", ",
                game.Host.Errors.Where(error => error.Contains("Error Code: ", StringComparison.Ordinal))
                    .Select(error => error.Split("Error Code: ")[1][..2])
                    .Concat(game.Host.Texts().Where(text => text.Contains("It is done", StringComparison.Ordinal)).Select(_ => "done"))));
        Assert.Equal((1, stones - paid), (game.Agent.Calls("EnqueueAction").Count, Stones()));

        Transaction Send(ActionBase action)
        {
            Transaction? made = null;
            // Subscribed before sending, as the transaction is announced during SendAsync and
            // would otherwise be missed.
            using var making = sent.Made.Subscribe(next => made = next.Tx);
            Assert.True(sent.SendAsync(action).IsCompletedSuccessfully);
            return made!;
        }

        void Grow(params Transaction[] taken)
        {
            // The index rises before the block is reported, so whoever asks for the tip meanwhile
            // gets the new one.
            game.Chain.BlockIndex++;
            sent.OnBlock(taken);
            game.Host.Advance(0.2);
        }
    }

    private static Transaction Sign(ActionBase action) => Transaction.Create(Nonce, GameWorld.Key(1), null, [action.PlainValue]);

    private static int Stones() => States.Instance.CurrentAvatarState!.Inventory.Items
        .Where(entry => entry.ItemBase.Id == TableSheets.Instance.MaterialItemSheet.ApStone.Id).Sum(entry => entry.Count);
}
