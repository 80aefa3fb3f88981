namespace Libzarn.Tests.Action;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Action.Loader;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.RocksDBStore;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Tests.Store;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Tagvex.Types;

public class ActionEvaluatorTests
{
    private static readonly PrivateKey Proposer = new(Enumerable.Repeat((byte)7, 32).ToArray());
    private static readonly PrivateKey Player = new(Enumerable.Repeat((byte)9, 32).ToArray());
    private static readonly Currency Gas = Currency.Uncapped("GAS", 0, null);
    private static readonly DateTimeOffset Time = new(2024, 1, 2, 3, 4, 5, TimeSpan.Zero);

    [Theory]
    [InlineData("01000000", "", 0, 1)]
    [InlineData("01000000", "", 1, 2)]
    [InlineData("01000000", "616263", 0, 910072232)]
    [InlineData("01000000", "616263", 1, 910072233)]
    [InlineData("ffffff7f", "", 1, int.MinValue)]
    public void Seeds(string preEvaluationHash, string signature, int offset, int seed) => Assert.Equal(
        seed,
        ActionEvaluator.GenerateRandomSeed(Convert.FromHexString(preEvaluationHash), Convert.FromHexString(signature), offset));

    [Fact]
    public void A_failed_action_leaves_no_trace_and_a_reopened_store_gives_the_same()
    {
        using var folder = new TemporaryFolder();
        var block = Propose(Sign(Player, 0, 10, Act("add"), Act("fail"), Act("burn gas"), Act("add"), Act("draw")));

        var first = Evaluate();
        var second = Evaluate();

        Assert.Equal(first.Select(Facts), second.Select(Facts));
        Assert.Equal([null, typeof(FormatException), typeof(GasLimitExceededException), null, null], first.Select(Cause));
        Assert.Equal(first[0].OutputState, first[1].OutputState);
        Assert.Equal(first[0].OutputState, first[2].OutputState);
        Assert.Equal(
            Enumerable.Range(first[0].InputContext.RandomSeed, 5), first.Select(evaluation => evaluation.InputContext.RandomSeed));
        using var store = new TrieStateStore(new RocksDBKeyValueStore(folder.Path));
        var account = store.GetWorld(first[^1].OutputState).GetAccountState(TestAction.Place);
        Assert.Equal((Integer)2, account.GetState(Player.Address));
        Assert.Equal((Integer)new Libzarn.Action.Random(first[4].InputContext.RandomSeed).Next(), account.GetState(TestAction.Place));

        IReadOnlyList<ICommittedActionEvaluation> Evaluate()
        {
            using var store = new TrieStateStore(new RocksDBKeyValueStore(folder.Path));
            return NewEvaluator(store).Evaluate(block, null);
        }
    }

    [Fact]
    public void Policy_actions_surround_the_block_and_each_transaction()
    {
        var seen = new List<string>();
        ImmutableArray<IAction> Watch(string name) => [new WatchAction(name, seen)];
        using var store = new TrieStateStore(new MemoryKeyValueStore());
        var evaluator = NewEvaluator(
            store, new PolicyActionsRegistry(Watch("begin block"), Watch("end block"), Watch("begin tx"), Watch("end tx")));

        var evaluations = evaluator.Evaluate(Propose(Sign(Player, 0, null, Act("add")), Sign(Player, 1, null)), null);

        Assert.Equal(
            ["begin block 2", "begin tx 2", "end tx 2", "begin tx 2", "end tx 2", "end block 2"],
            seen);
        Assert.Equal(7, evaluations.Count);
        Assert.Equal(evaluations[1].InputContext.RandomSeed, evaluations[2].InputContext.RandomSeed);
        Assert.Equal(Proposer.Address, evaluations[0].InputContext.Signer);
        Assert.Equal(Player.Address, evaluations[1].InputContext.Signer);
    }

    [Fact]
    public void Only_the_reads_of_the_running_action_are_counted()
    {
        var account = Libzarn.Mocks.MockUtil.MockAccountState;
        AccountMetrics.Initialize();
        account.GetState(Player.Address);
        AccountMetrics.Initialize();

        account.GetStates([Player.Address, Proposer.Address]);

        Assert.Equal(2, AccountMetrics.GetStateCount);
    }

    [Fact]
    public void What_the_machine_is_to_blame_for_ends_the_evaluation()
    {
        using var store = new TrieStateStore(new MemoryKeyValueStore());
        var evaluator = NewEvaluator(store, new PolicyActionsRegistry(beginTxActions: [new CancelGasAction()]));

        Assert.Throws<InvalidActionException>(() => evaluator.Evaluate(Propose(Sign(Player, 0, 10, Act("unknown"))), null));
        Assert.Throws<MissingTrieNodeException>(() => evaluator.Evaluate(Propose(Sign(Player, 0, 10, Act("lose"))), null));

        Assert.Throws<InvalidOperationException>(GasTracer.CancelTrace);
        GasTracer.UseGas(1000);
    }

    [Fact]
    public void After_a_cancelled_trace_every_charge_fails()
    {
        using var store = new TrieStateStore(new MemoryKeyValueStore());
        var evaluator = NewEvaluator(store, new PolicyActionsRegistry(beginTxActions: [new CancelGasAction()]));

        var evaluations = evaluator.Evaluate(Propose(Sign(Player, 0, 100, Act("burn gas"), Act("add"))), null);

        Assert.Equal([null, typeof(InvalidOperationException), null], evaluations.Select(Cause));
    }

    /// <summary>Three signers in the order of their addresses; the block's hash says who starts, and in which direction.</summary>
    [Theory]
    [InlineData(1, false, "BCA")]
    [InlineData(1, true, "ACB")]
    public void Signers_take_turns_at_being_first(int start, bool reversed, string expected)
    {
        PrivateKey[] keys =
            [.. Enumerable.Range(1, 3).Select(i => new PrivateKey(Enumerable.Repeat((byte)i, 32).ToArray())).OrderBy(key => key.Address)];
        Transaction[] txs = [.. keys.SelectMany(key => new[] { 5, 3, 4 }.Select(nonce => Sign(key, nonce, null)))];
        var hash = Enumerable.Range(0, 1000)
            .Select(i => SHA256.HashData(BitConverter.GetBytes(i)).ToImmutableArray())
            .First(candidate => SHA256.HashData(candidate.AsSpan()) is var hashed
                && (int)(System.Numerics.BigInteger.Abs(new(hashed)) % 3) == start
                && hashed[^1] % 2 == 1 == reversed);

        ITransaction[] order = [.. TxOrder.ForEvaluation(9, txs, hash)];

        Assert.Equal(
            expected,
            string.Concat(order.Chunk(3).Select(ofSigner => "ABC"[Array.FindIndex(keys, key => key.Address == ofSigner[0].Signer)])));
        Assert.All(order.Chunk(3), ofSigner => Assert.Equal([3, 4, 5], ofSigner.Select(tx => tx.Nonce)));
    }

    private static ActionEvaluator NewEvaluator(IStateStore store, IPolicyActionsRegistry? policy = null) =>
        new(policy ?? new PolicyActionsRegistry(), store, TypedActionLoader.Create(baseType: typeof(TestAction)));

    private static Dictionary Act(string typeId) => Dictionary.Empty.Add("type_id", typeId).Add("values", Null.Value);

    private static Transaction Sign(PrivateKey key, long nonce, long? gasLimit, params IValue[] actions) =>
        Transaction.Create(nonce, key, null, actions, gasLimit is null ? null : Gas * 1, gasLimit, Time);

    private static PreEvaluationBlock Propose(params IEnumerable<Transaction> txs)
    {
        Transaction[] ordered = [.. txs.OrderBy(tx => tx.Id)];
        var metadata = new BlockMetadata(0, Time, Proposer.PublicKey, null, BlockContent.DeriveTxHash(ordered), null, null);
        return new BlockContent(metadata, ordered, []).Propose();
    }

    private static Type? Cause(ICommittedActionEvaluation evaluation) => evaluation.Exception?.InnerException?.GetType();

    private static object Facts(ICommittedActionEvaluation evaluation) => (
        evaluation.Action,
        evaluation.InputContext.TxId,
        evaluation.InputContext.RandomSeed,
        evaluation.InputContext.PreviousState,
        evaluation.OutputState,
        evaluation.Exception?.Message);

    public abstract class TestAction : NullAction
    {
        public static readonly Address Place = new("00000000000000000000000000000000000000aa");

        protected static IWorld Put(IActionContext context, Address address, Func<IValue?, IValue> change)
        {
            var account = context.PreviousState.GetAccount(Place);
            return context.PreviousState.SetAccount(Place, account.SetState(address, change(account.GetState(address))));
        }
    }

    [ActionType("add")]
    public class AddAction : TestAction
    {
        public override IWorld Execute(IActionContext context) =>
            Put(context, context.Signer, old => (Integer)(((old as Integer?)?.Value ?? 0) + 1));
    }

    [ActionType("draw")]
    public class DrawAction : TestAction
    {
        public override IWorld Execute(IActionContext context) => Put(context, Place, _ => (Integer)context.GetRandom().Next());
    }

    [ActionType("fail")]
    public class FailingAction : TestAction
    {
        public override IWorld Execute(IActionContext context)
        {
            Put(context, context.Signer, _ => Null.Value);
            throw new FormatException("as it should");
        }
    }

    [ActionType("burn gas")]
    public class BurningAction : TestAction
    {
        public override IWorld Execute(IActionContext context)
        {
            var world = Put(context, context.Signer, _ => Null.Value);
            GasTracer.UseGas(11);
            return world;
        }
    }

    [ActionType("lose")]
    public class LosingAction : TestAction
    {
        public override IWorld Execute(IActionContext context)
        {
            new MerkleTrie(new MemoryKeyValueStore(), default(HashDigest<SHA256>)).Get(new KeyBytes("a"));
            return context.PreviousState;
        }
    }

    private sealed class CancelGasAction : NullAction
    {
        public override IWorld Execute(IActionContext context)
        {
            GasTracer.CancelTrace();
            return context.PreviousState;
        }
    }

    private sealed class WatchAction(string name, List<string> seen) : NullAction
    {
        public override IWorld Execute(IActionContext context)
        {
            seen.Add($"{name} {context.Txs.Count}");
            return context.PreviousState;
        }
    }
}
