namespace Velmora.Tests.Chains;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Blockchain;
using Libzarn.Blockchain.Renderers;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.Network;
using Velmora.Policy;
using Velmora.Proposer;

/// <summary>
/// A chain, in memory unless told otherwise, under the rules of the game's network: signed transactions, real blocks, one proposer.
/// </summary>
public sealed class GameChain
{
    /// <summary>One Zida pays for a hundred thousand moves.</summary>
    public static readonly FungibleAssetValue GasPrice = FungibleAssetValue.FromRawValue(Currencies.Zida, 10_000_000_000_000);

    private const long GasLimit = 4;

    private readonly OwnTime _time = new();
    private readonly Reporter _reporter = new();
    private readonly QMDevActionLoader _loader = new();
    private readonly Proposer _proposer;

    public GameChain(IStore? store = null, IStateStore? states = null)
    {
        _time.Pass(BlockPolicySource.BlockInterval);
        Chain = _time.Within(
            () => LocalChain.Open(
                store ?? new MemoryStore(), states ?? new TrieStateStore(new MemoryKeyValueStore()), GameNetwork.Genesis, _reporter));
        _proposer = new(Chain, GameNetwork.Keys[Role.Node]);
    }

    public BlockChain Chain { get; }

    public long Height => Chain.Tip.Index;

    /// <summary>As the last block left it.</summary>
    public IWorld World => new World(Chain.GetNextWorldState()!);

    /// <summary>One block with one move.</summary>
    public Move Do(PrivateKey signer, IAction action) => Do([(signer, action)])[0];

    /// <summary>A move of the house, which must succeed. It pays no gas.</summary>
    public Move Do(Role role, IAction action) => Do(GasPrice * 0, [(GameNetwork.Keys[role], action)])[0].Check();

    /// <summary>One block with all these moves; the answers stand in their order.</summary>
    public IReadOnlyList<Move> Do(params IReadOnlyList<(PrivateKey Signer, IAction Action)> moves) => Do(GasPrice, moves);

    /// <summary>Empty blocks up to a height.</summary>
    public GameChain WaitUntil(long height)
    {
        while (Height < height)
        {
            Produce();
        }

        return this;
    }

    /// <summary>Why the network takes no such transaction, or nothing.</summary>
    public string? RefusalOf(PrivateKey signer, IAction action) => Chain.Policy.ValidateNextBlockTx(
        Chain,
        Transaction.Create(
            Chain.GetNextTxNonce(signer.Address), signer, Chain.Genesis.Hash, [action.PlainValue], GasPrice, GasLimit))?.Message;

    private IReadOnlyList<Move> Do(FungibleAssetValue gasPrice, IReadOnlyList<(PrivateKey Signer, IAction Action)> moves)
    {
        TxId[] ids =
            [.. moves.Select(move => _time.Within(() => Chain.MakeTransaction(move.Signer, [Named(move.Action)], gasPrice, GasLimit)).Id)];
        Produce();
        var done = _reporter.Evaluations.Where(evaluation => !evaluation.Context.IsPolicyAction && evaluation.Context.TxId is not null)
            .ToDictionary(evaluation => evaluation.Context.TxId!.Value);
        return [.. ids.Select(id => ToMove(done[id]))];
    }

    private void Produce()
    {
        _time.Pass(BlockPolicySource.BlockInterval);
        var height = Height;
        _time.Within(() => _proposer.ProposeBlockAsync(CancellationToken.None).GetAwaiter().GetResult());
        if (Height == height)
        {
            throw new InvalidOperationException($"No block follows #{height}.");
        }
    }

    /// <summary>The same move with the next id of this chain.</summary>
    private IAction Named(IAction action)
    {
        if (action is not GameAction)
        {
            return action;
        }

        var plainValue = (Dictionary)action.PlainValue;
        var values = ((Dictionary)plainValue["values"]).SetItem("id", NewId.Create().Serialize());
        return _loader.LoadAction(Height + 1, plainValue.SetItem("values", values));
    }

    private Move ToMove(Evaluation evaluation) => new(
        _loader.LoadAction(evaluation.Context.BlockIndex, evaluation.Action),
        evaluation.Context.BlockIndex,
        evaluation.Context.RandomSeed,
        new World(Chain.GetWorldState(evaluation.Context.PreviousState)),
        new World(Chain.GetWorldState(evaluation.After)),
        evaluation.Failure?.InnerException ?? evaluation.Failure);

    private sealed record Evaluation(
        IValue Action, ICommittedActionContext Context, HashDigest<System.Security.Cryptography.SHA256> After, Exception? Failure);

    private sealed class Reporter : IActionRenderer
    {
        public List<Evaluation> Evaluations { get; } = [];

        public void RenderBlock(Block oldTip, Block newTip) => Evaluations.Clear();

        public void RenderAction(
            IValue action, ICommittedActionContext context, HashDigest<System.Security.Cryptography.SHA256> nextState) =>
            Evaluations.Add(new(action, context, nextState, null));

        public void RenderActionError(IValue action, ICommittedActionContext context, Exception exception) =>
            Evaluations.Add(new(action, context, context.PreviousState, exception));

        public void RenderBlockEnd(Block oldTip, Block newTip)
        {
        }
    }
}
