namespace Libzarn.Tests.Blockchain;

using Libzarn.Blockchain;
using Libzarn.Blockchain.Policies;
using Libzarn.Blockchain.Renderers;
using Libzarn.Crypto;
using Libzarn.Store;
using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;
using Tagvex.Types;

public class BlockValidationTests
{
    private static readonly TxPolicyViolationException Refusal = new("no", default);

    /// <summary>What is wrong with a third block, and the failure that says so.</summary>
    public static TheoryData<string, Type> BadBlocks => new()
    {
        { "index too high", typeof(InvalidBlockIndexException) },
        { "older version", typeof(InvalidBlockProtocolVersionException) },
        { "other predecessor", typeof(InvalidBlockPreviousHashException) },
        { "before its predecessor", typeof(InvalidBlockTimestampException) },
        { "from the future", typeof(InvalidBlockTimestampException) },
        { "no last commit", typeof(InvalidBlockLastCommitException) },
        { "weak last commit", typeof(InvalidBlockLastCommitException) },
        { "no commit", typeof(InvalidBlockCommitException) },
        { "weak commit", typeof(InvalidBlockCommitException) },
        { "commit of another block", typeof(InvalidBlockCommitException) },
        { "gap in nonces", typeof(InvalidTxNonceException) },
        { "used nonce", typeof(InvalidTxNonceException) },
        { "old state", typeof(InvalidBlockStateRootHashException) },
        { "too many transactions", typeof(InvalidBlockTxCountException) },
        { "refused transaction", typeof(TxPolicyViolationException) },
        { "unknown action", typeof(InvalidTxException) },
        { "false evidence", typeof(InvalidEvidenceException) },
        { "evidence from the future", typeof(InvalidEvidenceException) },
    };

    [Theory]
    [MemberData(nameof(BadBlocks))]
    public void A_bad_block_changes_nothing(string fault, Type failure)
    {
        using var chain = new TestChain(policy: new BlockPolicy(
            getMaxTransactionsPerBlock: _ => 2, validateNextBlockTx: (_, tx) => tx.Signer == Sample.Key(3).Address ? Refusal : null));
        chain.Act(Sample.Key2);
        chain.Append();
        chain.Act(Sample.Key2);
        chain.Append();
        var waiting = chain.Act(Sample.Key2);
        var tip = chain.Chain.Tip;
        var next = chain.Chain.GetNextStateRootHash();

        var block = Make(fault, chain);
        var commit = fault switch
        {
            "no commit" => null,
            "weak commit" => TestChain.CommitOf(block, VoteFlag.Null),
            "commit of another block" => TestChain.CommitOf(tip),
            _ => TestChain.CommitOf(block),
        };

        Assert.Equal(failure, Record.Exception(() => chain.Chain.Append(block, commit))?.GetType());
        Assert.Equal((tip, next), (chain.Chain.Tip, chain.Chain.GetNextStateRootHash()));
        Assert.Null(chain.Store.GetBlock(block.Hash));
        Assert.Equal([waiting.Id], chain.Chain.GetStagedTransactionIds());
        Assert.Equal(3, chain.Append().Index);
    }

    [Fact]
    public void Genesis_blocks_are_checked_too()
    {
        Assert.Throws<ArgumentException>(() => new TestChain(genesis: Sample.Next(TestChain.Genesis)));
        using var chain = new TestChain();
        Assert.Throws<ArgumentException>(() => chain.Chain.Append(TestChain.Genesis, null));
        var unplayable = BlockChain.ProposeGenesisBlock(Sample.Key1, transactions: [Sample.UnknownAction(null)]);
        using var store = new MemoryStore();
        Assert.Throws<InvalidTxException>(() => new TestChain(store, genesis: unplayable));
        Assert.Null(store.GetCanonicalChainId());

        var other = BlockChain.ProposeGenesisBlock(Sample.Key1, timestamp: Sample.Time);
        var error = Assert.Throws<InvalidGenesisBlockException>(() => new TestChain(chain.Store, chain.StateStore, genesis: other));
        Assert.Equal((other.Hash, TestChain.Genesis.Hash), (error.NetworkExpected, error.Stored));
    }

    [Fact]
    public void A_genesis_of_an_older_version_carries_the_result_of_its_actions()
    {
        static Block Old(Transaction[] txs, int seed) => OfVersion7(null, txs)
            .Sign(Sample.Key1, seed == 0 ? Libzarn.Store.Trie.MerkleTrie.EmptyRootHash : default);

        using var chain = new TestChain(genesis: Old([], 0));
        Assert.Equal(chain.Chain.Genesis.StateRootHash, chain.Chain.GetNextStateRootHash());
        Assert.Throws<InvalidBlockStateRootHashException>(() => new TestChain(genesis: Old([], 1)));
        Assert.Throws<InvalidBlockStateRootHashException>(() => new TestChain(genesis: Old([.. TestChain.Genesis.Transactions], 0)));
    }

    [Fact]
    public void A_block_is_signed_with_the_state_that_its_version_wants()
    {
        using var old = new TestChain(genesis: OfVersion7(null, []).Sign(Sample.Key1, Libzarn.Store.Trie.MerkleTrie.EmptyRootHash));
        var ran = old.Chain.EvaluateAndSign(OfVersion7(old.Chain.Genesis.Hash, [old.Act(Sample.Key2)]), Sample.Key1);
        Assert.Equal(
            (Integer)1, old.Chain.GetWorldState(ran.StateRootHash).GetAccountState(TestChain.ChainAction.Place).GetState(Sample.Key2.Address));

        using var chain = new TestChain();
        PreEvaluationBlock Newer(int index, BlockHash? previous) =>
            new BlockContent(new BlockMetadata(index, Sample.Time, Sample.Key1.PublicKey, previous, null, null, null)).Propose();
        Assert.Equal(
            chain.Chain.GetNextStateRootHash(), chain.Chain.EvaluateAndSign(Newer(1, chain.Chain.Tip.Hash), Sample.Key1).StateRootHash);
        Assert.Throws<ArgumentException>(() => chain.Chain.EvaluateAndSign(Newer(0, null), Sample.Key1));
    }

    [Fact]
    public void A_block_that_brings_its_evaluations_is_taken_at_its_word_and_renderers_may_hear_nothing()
    {
        var rendered = 0;
        var renderer = new AnonymousRenderer { BlockRenderer = (_, _) => rendered++ };
        using var other = new TestChain();
        var genesis = other.Chain.EvaluateAndSign(OfVersion7(null, [.. TestChain.Genesis.Transactions]), Sample.Key1);
        var root = genesis.StateRootHash;
        using var old = new TestChain(genesis: genesis, renderers: renderer);
        var tips = 0;
        old.Chain.TipChanged += (_, _) => tips++;
        var block = BlockChain.ProposeBlock(Sample.Key1, OfVersion7(genesis.Hash, [old.Act(Sample.Key2)]), root);
        Assert.Throws<InvalidBlockStateRootHashException>(() => old.Chain.Append(block, TestChain.CommitOf(block)));

        old.Chain.Append(block, TestChain.CommitOf(block), render: false, evaluations: []);

        Assert.Equal((block, root), (old.Chain.Tip, old.Chain.GetNextStateRootHash()));
        Assert.Equal((0, 1), (rendered, tips));
    }

    private static PreEvaluationBlock OfVersion7(BlockHash? previousHash, Transaction[] txs) => new BlockContent(
        new BlockMetadata(
            7,
            previousHash is null ? 0 : 1,
            Sample.Time.AddSeconds(previousHash is null ? 0 : 1),
            Sample.Key1.Address,
            Sample.Key1.PublicKey,
            previousHash,
            BlockContent.DeriveTxHash(txs),
            null,
            null),
        txs,
        []).Propose();

    private static Block Make(string fault, TestChain chain)
    {
        var tip = chain.Chain.Tip;
        Transaction Tx(PrivateKey key, long nonce) => Transaction.Create(nonce, key, TestChain.Genesis.Hash, []);
        Transaction[] txs = fault switch
        {
            "gap in nonces" => [Tx(Sample.Key2, 3)],
            "used nonce" => [Tx(Sample.Key2, 1)],
            "too many transactions" => [Tx(Sample.Key2, 2), Tx(Sample.Key2, 3), Tx(Sample.Key2, 4)],
            "refused transaction" => [Tx(Sample.Key2, 2), Tx(Sample.Key(3), 0)],
            "unknown action" => [Sample.UnknownAction(TestChain.Genesis.Hash)],
            _ => [],
        };
        txs = [.. txs.OrderBy(tx => tx.Id)];
        EvidenceBase[] evidence = fault switch
        {
            "false evidence" => [Evidence(1, power: 2)],
            "evidence from the future" => [Evidence(3, power: 1)],
            _ => [],
        };
        long index = fault == "index too high" ? 4 : 3;
        var previousHash = fault == "other predecessor" ? TestChain.Genesis.Hash : tip.Hash;
        var metadata = new BlockMetadata(
            fault == "older version" ? 8 : 9,
            index,
            fault switch
            {
                "before its predecessor" => tip.Timestamp.AddSeconds(-1),
                "from the future" => DateTimeOffset.UtcNow.AddSeconds(60),
                _ => DateTimeOffset.UtcNow,
            },
            Sample.Key1.Address,
            Sample.Key1.PublicKey,
            previousHash,
            BlockContent.DeriveTxHash(txs),
            fault switch
            {
                "no last commit" or "index too high" or "other predecessor" => null,
                "weak last commit" => TestChain.CommitOf(tip, VoteFlag.Null),
                _ => TestChain.CommitOf(tip),
            },
            BlockContent.DeriveEvidenceHash(evidence));
        var state = fault == "old state" ? tip.StateRootHash : chain.Chain.GetNextStateRootHash()!.Value;
        return new BlockContent(metadata, txs, evidence).Propose().Sign(Sample.Key1, state);
    }

    private static DuplicateVoteEvidence Evidence(long height, int power) => new(
        height, Sample.Vote(height, default, Sample.Key2), Sample.Vote(height, TestChain.Genesis.Hash, Sample.Key2), power, 2, Sample.Time);
}
