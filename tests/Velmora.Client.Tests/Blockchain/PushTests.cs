/*
 * Feeds a staged agent with the pushes of a node, such as blocks, reorganisations and evaluated
 * actions, and checks what reaches its listeners and the game's state. A push is followed by
 * Settle, which lets the agent work through what has come before anything is asserted. The blocks
 * come from one real chain that is made once and shared, while Encode and Evaluation bring blocks
 * and actions into the form in which the agent takes them.
 */
namespace Velmora.Client.Tests.Blockchain;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using R3;
using Tagvex;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Model.State;
using Velmora.Rpc;
using Velmora.Tests;
using Velmora.Tests.Chains;

public class PushTests
{
    internal static readonly Block[] Blocks = MakeBlocks();

    [Fact]
    public void Pushes_are_taken_in_as_they_came_and_bad_ones_are_left_out()
    {
        using var stage = new StagedAgent();
        var agent = stage.Agent;
        // In the order of the bad pushes below: an empty evaluation, one that is not compressed,
        // one whose content is no evaluation, a compressed block where a plain one belongs, and a
        // plain one where a compressed one belongs. The last trouble comes from the listener.
        string[] troubles =
        [
            "Failed before deserialize", "Failed before deserialize", "Failed to deserialize", "OnRenderBlock",
            "OnReorged", "a listener failed",
        ];
        Array.ForEach(troubles, stage.Host.ExpectError);
        var heard = new List<(long Tip, long Action)>();
        // This listener fails at every action and was there first, so the second one hears
        // something only if a failure does not end the round.
        agent.ActionRenderer.ActionRenderSubject.Subscribe(_ => throw new InvalidOperationException("a listener failed"));
        agent.ActionRenderer.ActionRenderSubject.Subscribe(evaluation => heard.Add((agent.BlockIndex, evaluation.BlockIndex)));

        agent.OnRender([]);
        agent.OnRender(StatePayload.Inflate(Evaluation(agent.Address, 1)));
        agent.OnRender(StatePayload.Deflate([0xc0]));
        agent.OnRenderBlock([], StatePayload.Compress(Blocks[1].MarshalBlock()));
        agent.OnReorged([], Encode(Blocks[1]), []);
        stage.Host.Settle();
        Assert.Empty(heard);

        // Five pushes come before anything is settled. The first action must still be heard at tip
        // 1 although block 2 is waiting, and the second one after the tip went back to block 1,
        // hence the pairs (1, 1) and (1, 2).
        agent.OnRenderBlock([], Encode(Blocks[1]));
        agent.OnRender(Evaluation(agent.Address, 1));
        agent.OnRenderBlock([], Encode(Blocks[2]));
        agent.OnReorged([], StatePayload.Compress(Blocks[1].MarshalBlock()), []);
        agent.OnRender(Evaluation(agent.Address, 2));
        stage.Host.Settle();

        Assert.Equal([(1, 1), (1, 2)], heard);
        Assert.Equal((Blocks[1].Hash, Blocks[2].StateRootHash), (agent.BlockTipHash, agent.BlockTipStateRootHash));
        // The actions so far carried the default hash, which must not overwrite the tip's state
        // root. This one carries a real hash and does.
        agent.OnRender(Evaluation(agent.Address, 1, Blocks[3].StateRootHash));
        stage.Host.Settle();
        Assert.Equal(Blocks[3].StateRootHash, agent.BlockTipStateRootHash); // after the newest block's action
        Assert.Equal(
            [.. troubles, troubles[^1], troubles[^1]],
            stage.Host.Errors.Select(error => troubles.First(trouble => error.Contains(trouble, StringComparison.Ordinal))));
    }

    [Theory]
    [InlineData(1, "ERROR_NETWORK", "101")]
    [InlineData(2, "ERROR_UNHANDLED", "100")]
    [InlineData(3, "ERROR_INVALID_RENDER", "102")]
    public void Troubles_of_the_node_have_their_texts(int code, string key, string shown)
    {
        using var stage = new StagedAgent();
        // The placeholder has no value, so formatting this message by itself would throw. The
        // notice gets the key and number that belong to the code.
        stage.Agent.OnException(code, "trouble {0}");
        Assert.Equal([key, shown], stage.Notices.Calls("ShowNodeError").Single());
    }

    [Theory]
    [InlineData("connection")]
    [InlineData("chain")]
    [InlineData("reads")]
    public void Tables_and_balances_are_read_once_and_again_after_a_gap(string gap)
    {
        using var stage = new StagedAgent();
        var agent = stage.Agent;
        var amount = 100;
        // The balance is returned in the currency that was asked for, and amount is read at the
        // time of the call, so a later change shows whether the agent asked again.
        stage.Node.Answer("GetBalanceByStateRootHash", call =>
        {
            var value = new Currency(new Codec().Decode((byte[])call[2]!)) * amount;
            return StatePayload.Compress(new List(value.Currency.Serialize(), (Integer)value.RawValue));
        });
        stage.States.Object.SetAgentStateAsync(new AgentState(agent.Address));
        stage.States.Object.SetGoldBalanceState(new(agent.Address, GameWorld.Gold * 1));
        stage.Handling.Answer(
            "ReadTablesAsync", _ => stage.Handling.Calls("ReadTablesAsync").Count > 1 ? true : throw new TimeoutException("The node is silent."));
        stage.Host.ExpectError("The node is silent.");
        var handler = new BlockRenderHandler(agent);
        handler.Start();

        Render(1);
        stage.Host.Until(() => Shown().Any(), realTime: true);
        amount = 90;
        Render(2);
        // The node would now say 90. That 100 is still the single balance shown proves that a new
        // block alone causes no new reading.
        Assert.Equal([100], Shown());
        Assert.Equal(2, stage.Handling.Calls("ReadTablesAsync").Count); // the first reading has failed

        switch (gap)
        {
            case "connection":
                agent.OnRetryEnded.OnNext(agent);
                break;
            case "chain":
                agent.OnReorged([], StatePayload.Compress(Blocks[1].MarshalBlock()), []);
                stage.Host.Settle();
                break;
            case "reads":
                var blocks = stage.Handling.Calls("TakeGap").Count;
                // The answer is true for just the next call: the count before it is fixed in
                // blocks, and later calls exceed it by more than one.
                stage.Handling.Answer("TakeGap", _ => stage.Handling.Calls("TakeGap").Count == blocks + 1);
                break;
        }

        Render(3);
        stage.Host.Until(() => Shown().Count() > 1, realTime: true);
        Assert.Equal([100, 90], Shown());
        // One reading failed, one succeeded at block 2, and one followed the gap.
        Assert.Equal(3, stage.Handling.Calls("ReadTablesAsync").Count);

        IEnumerable<int> Shown() => stage.States.Calls("SetCrystalBalance").Select(call => (int)((FungibleAssetValue)call[0]!).MajorUnit);

        void Render(int index)
        {
            agent.OnRenderBlock([], Encode(Blocks[index]));
            stage.Host.Settle();
        }
    }

    private static Block[] MakeBlocks()
    {
        // Waiting for block 4 makes sure that the indices 0 to 4 exist, so a block's place in the
        // array is its index in the chain.
        var chain = new GameChain().WaitUntil(4).Chain;
        return [.. Enumerable.Range(0, 5).Select(index => chain[index])];
    }

    internal static byte[] Encode(Block block) => new Codec().Encode(block.MarshalBlock());

    /// <summary>
    /// Without a hash for the state after it, the action says nothing about the tip's state root.
    /// </summary>
    internal static byte[] Evaluation(Address signer, long blockIndex, HashDigest<SHA256> after = default) =>
        QMActionEvaluationFormatter.Pack(new(new DailyReward(), signer, blockIndex, after, null, default, 0, null, null));
}
