namespace Libzarn.Tests.Blockchain;

using System.Numerics;
using System.Reflection;
using Libzarn.Action;
using Libzarn.Action.Loader;
using Libzarn.Action.State;
using Libzarn.Blockchain;
using Libzarn.Blockchain.Policies;
using Libzarn.Blockchain.Renderers;
using Libzarn.Crypto;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;
using Tagvex.Types;

/// <summary>A chain of two validators, whose transactions count how often their signers acted.</summary>
internal sealed class TestChain : IDisposable
{
    public static readonly ValidatorSet Validators = new([new(Sample.Key1.PublicKey, 1), new(Sample.Key2.PublicKey, 1)]);

    public static readonly Block Genesis = BlockChain.ProposeGenesisBlock(
        Sample.Key1,
        transactions: [Transaction.Create(0, Sample.Key1, null, [new AppointAction().PlainValue], timestamp: Sample.Time)],
        timestamp: Sample.Time);

    public TestChain(
        IStore? store = null,
        IStateStore? stateStore = null,
        IBlockPolicy? policy = null,
        Block? genesis = null,
        params IEnumerable<IRenderer> renderers)
    {
        Store = store ?? new MemoryStore();
        StateStore = stateStore ?? new TrieStateStore(new MemoryKeyValueStore());
        policy ??= new BlockPolicy();
        var evaluator = new ActionEvaluator(
            policy.PolicyActionsRegistry, StateStore, TypedActionLoader.Create(baseType: typeof(ChainAction)));
        Chain = Store.GetCanonicalChainId() is null
            ? BlockChain.Create(policy, new VolatileStagePolicy(), Store, StateStore, genesis ?? Genesis, evaluator, renderers)
            : new BlockChain(
                policy,
                new VolatileStagePolicy(),
                Store,
                StateStore,
                genesis ?? Genesis,
                new BlockChainStates(Store, StateStore),
                evaluator,
                renderers);
    }

    public IStore Store { get; }

    public IStateStore StateStore { get; }

    public BlockChain Chain { get; }

    public static TestChain OnDisk(string path, string scheme = "rocksdb+file", params IEnumerable<IRenderer> renderers)
    {
        var (store, states) = StoreLoaderAttribute.LoadStore(new Uri($"{scheme}://{path}/chain"))!.Value;
        return new(store, states, renderers: renderers);
    }

    public static BlockCommit CommitOf(Block block, VoteFlag secondVote = VoteFlag.PreCommit) => new(
        block.Index,
        0,
        block.Hash,
        [.. Validators.Validators.Select((validator, i) => Vote(block, validator.PublicKey, i == 0 ? VoteFlag.PreCommit : secondVote))]);

    public Transaction Act(PrivateKey key, string kind = "count") =>
        Chain.MakeTransaction(key, [kind switch { "fail" => new FailAction(), "appoint" => new AppointAction(), _ => new CountAction() }]);

    public Block Propose(params EvidenceBase[] evidence) =>
        Chain.ProposeBlock(Sample.Key1, Chain.GetBlockCommit(Chain.Tip.Index), [.. evidence]);

    public Block Append(params EvidenceBase[] evidence)
    {
        var block = Propose(evidence);
        Chain.Append(block, CommitOf(block));
        return block;
    }

    /// <summary>How often the signer acted, seen from after the tip.</summary>
    public long CountOf(PrivateKey key) =>
        (Chain.GetNextWorldState()!.GetAccountState(ChainAction.Place).GetState(key.Address) as Integer?)?.Value is { } count
            ? (long)count
            : 0;

    public void Dispose()
    {
        Store.Dispose();
        StateStore.Dispose();
    }

    private static Vote Vote(Block block, PublicKey validator, VoteFlag flag)
    {
        var key = new[] { Sample.Key1, Sample.Key2 }.Single(key => key.PublicKey.Equals(validator));
        BigInteger? power = block.ProtocolVersion < BlockMetadata.EvidenceProtocolVersion ? null : 1;
        return new VoteMetadata(block.Index, 0, block.Hash, Sample.Time, validator, power, flag)
            .Sign(flag is VoteFlag.PreCommit or VoteFlag.PreVote ? key : null);
    }

    public abstract class ChainAction : IAction
    {
        public static readonly Address Place = new("00000000000000000000000000000000000000bb");

        public IValue PlainValue => Dictionary.Empty.Add("type_id", GetType().GetCustomAttribute<ActionTypeAttribute>()!.TypeIdentifier);

        public void LoadPlainValue(IValue plainValue)
        {
        }

        public abstract IWorld Execute(IActionContext context);
    }

    [ActionType("count")]
    public class CountAction : ChainAction
    {
        public override IWorld Execute(IActionContext context)
        {
            var account = context.PreviousState.GetAccount(Place);
            var count = (account.GetState(context.Signer) as Integer?)?.Value ?? 0;
            return context.PreviousState.SetAccount(Place, account.SetState(context.Signer, (Integer)(count + 1)));
        }
    }

    [ActionType("fail")]
    public class FailAction : ChainAction
    {
        public override IWorld Execute(IActionContext context) => throw new FormatException("as it should");
    }

    [ActionType("appoint")]
    public class AppointAction : ChainAction
    {
        public override IWorld Execute(IActionContext context) => context.PreviousState.SetValidatorSet(Validators);
    }
}
