namespace Velmora.Client.Tests.Blockchain;

using Grpc.Core;
using Libzarn.Types.Tx;
using R3;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Rpc;
using Velmora.Tests;

public class TransactionTests
{
    /// <summary>
    /// What the node does at each put; what it says when asked whether the transaction waits; what is told in the end, and
    /// after how many seconds.
    /// </summary>
    [Theory]
    [InlineData("yes", "", "True", 0)]
    [InlineData("no", "no", "False", 0)]
    [InlineData("no", "yes", "True", 0)]
    [InlineData("no", "Unavailable yes", "nothing", 0)]
    [InlineData("Unavailable yes", "", "True", 2)]
    [InlineData("late ResourceExhausted no", "yes", "True", 7)]
    [InlineData("DeadlineExceeded no", "no", "False", 2)]
    [InlineData("late late late late", "", "False", 17)]
    [InlineData("Internal", "yes", "nothing", 0)]
    [InlineData("Internal", "no no", "dropped", 0)]
    [InlineData("Internal", "late no no", "dropped", 0)]
    [InlineData("closed", "yes", "nothing", 0)]
    [InlineData("closed", "no no", "dropped", 0)]
    [InlineData("closed", "no yes", "nothing", 0)]
    [InlineData("swapped yes", "no", "dropped", 0)]
    public void A_transaction_ends_as_its_node_lets_it(string puts, string staged, string told, int seconds)
    {
        var time = new HastyTime();
        using var stage = new StagedAgent(time);
        var agent = stage.Agent;
        var node = stage.Node;
        stage.Host.ExpectError("PutTransaction");
        node.Answer("PutTransaction", _ => Say(puts.Split(' ')[node.Calls("PutTransaction").Count - 1]))
            .Answer("IsTransactionStaged", _ => Say(staged.Split(' ').Take(node.Calls("IsTransactionStaged").Count).Last()))
            .Answer("GetTip", _ => PushTests.Encode(PushTests.Blocks[1]));
        var ends = new List<string>();
        agent.OnTxStageEnded.Subscribe(end => ends.Add($"{end}"));
        agent.OnActionEnded.Where(end => end.Fate is ActionFate.Lost).Subscribe(_ => ends.Add("dropped"));
        var action = new DailyReward();

        var making = agent.MakeTransaction(action);
        stage.Host.Until(() => making.IsCompleted, realTime: true);
        stage.Host.Settle();
        agent.OnRenderBlock([], PushTests.Encode(PushTests.Blocks[1]));
        stage.Host.Settle();
        Assert.DoesNotContain("dropped", ends);
        agent.OnRenderBlock([], PushTests.Encode(PushTests.Blocks[2]));
        stage.Host.Settle();
        stage.Host.Advance(0.1);

        Assert.Equal(puts == "Internal", making.Exception is not null);
        Assert.Equal(told, ends is [var end] ? end : "nothing");
        Assert.Equal(seconds, (int)time.Waited.TotalSeconds);
        Assert.Equal(told == "False" ? 1 : 0, stage.Notices.Calls("ShowStageFailure").Count);
        Assert.Single(node.Calls("PutTransaction").Select(call => Convert.ToHexString((byte[])call[0]!)).Distinct());

        object Say(string what)
        {
            switch (what)
            {
                case "yes" or "no":
                    return what == "yes";
                case "late":
                    throw new TimeoutException();
                case "closed":
                    throw new ObjectDisposedException("channel");
                case "swapped":
                    agent.Service = Scripted<IBlockChainService>.Make()
                        .Answer("IsTransactionStaged", _ => false).Answer("GetTip", _ => PushTests.Encode(PushTests.Blocks[1])).Object;
                    throw new RpcException(new Status(StatusCode.Unavailable, string.Empty));
                default:
                    throw new RpcException(new Status(Enum.Parse<StatusCode>(what), what));
            }
        }
    }

    [Fact]
    public void What_has_not_left_when_the_connection_ends_leaves_over_the_next_one()
    {
        using var stage = new StagedAgent();
        var next = Scripted<IBlockChainService>.Make().Answer("GetNextTxNonce", _ => 7L).Answer("PutTransaction", _ => true);
        stage.Node.Answer("GetNextTxNonce", _ =>
        {
            stage.Agent.Service = next.Object;
            throw new NodeUnreachableException("GetNextTxNonce", null);
        });

        var making = stage.Agent.MakeTransaction(new DailyReward());
        stage.Host.Until(() => making.IsCompleted, realTime: true);

        Assert.Equal(7, Transaction.Deserialize((byte[])Assert.Single(next.Calls("PutTransaction"))[0]!).Nonce);
    }

    [Fact]
    public void Actions_leave_one_a_second_in_their_order()
    {
        using var stage = new StagedAgent();
        var agent = stage.Agent;
        stage.Host.ExpectError("callBackResult is false");
        stage.Node.Answer("GetNextTxNonce", _ => (long)stage.Node.Calls("PutTransaction").Count).Answer("PutTransaction", _ => true);
        var sent = new List<(long Nonce, long? Gas, string Price, Type Action, double Seconds)>();
        agent.OnMakeTransaction.Subscribe(made => sent.Add((
            made.Tx.Nonce, made.Tx.GasLimit, made.Tx.MaxGasPrice!.Value.GetQuantityString(), made.Actions[0].GetType(),
            Velmora.Engine.Clock.Game.TotalSeconds)));

        agent.EnqueueAction(new DailyReward());
        agent.EnqueueAction(new DailyReward(), _ => Task.FromResult(false));
        agent.EnqueueAction(new TransferAsset(agent.Address, agent.Address, Currencies.Crystal * 1));
        agent.EnqueueAction(new DailyReward());
        agent.StartRoutine(agent.CoTxProcessor());
        stage.Host.Until(() => stage.Node.Calls("PutTransaction").Count == 3, realTime: true);

        Assert.Equal(
            [(0L, 1L, typeof(DailyReward)), (1L, 4L, typeof(TransferAsset)), (2L, 1L, typeof(DailyReward))],
            sent.Select(tx => (tx.Nonce, tx.Gas!.Value, tx.Action)));
        Assert.All(sent, tx => Assert.Equal("0.00001", tx.Price));
        Assert.True(sent[2].Seconds - sent[0].Seconds >= 3);
        Assert.Equal(
            stage.Node.Calls("PutTransaction").Select(call => Transaction.Deserialize((byte[])call[0]!).Nonce),
            sent.Select(tx => tx.Nonce));
    }
}
