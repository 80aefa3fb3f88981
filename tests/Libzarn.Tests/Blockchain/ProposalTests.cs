namespace Libzarn.Tests.Blockchain;

using Libzarn.Blockchain;
using Libzarn.Blockchain.Policies;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;
using Tagvex.Types;

public class ProposalTests
{
    [Fact]
    public void Only_what_can_go_into_the_next_block_is_gathered()
    {
        TestTime.Stop();
        using var chain = new TestChain(policy: new BlockPolicy(
            validateNextBlockTx: (_, tx) => tx.Signer == Sample.Key(5).Address ? new TxPolicyViolationException("no", tx.Id) : null,
            getMaxTransactionsPerSignerPerBlock: _ => 3));
        Transaction Stage(PrivateKey key, long nonce, params IValue[] actions)
        {
            var tx = Transaction.Create(nonce, key, TestChain.Genesis.Hash, actions);
            Assert.True(chain.Chain.StageTransaction(tx));
            return tx;
        }

        Transaction[] expected =
            [Stage(Sample.Key2, 0), Stage(Sample.Key2, 1), Stage(Sample.Key(3), 0), Stage(Sample.Key(3), 1), Stage(Sample.Key(3), 2)];
        var large = ((Dictionary)new TestChain.CountAction().PlainValue).Add("more", new byte[200_000]);
        Transaction[] later = [Stage(Sample.Key2, 3), Stage(Sample.Key(3), 3), Stage(Sample.Key(4), 0, large)];
        Transaction[] never = [Stage(Sample.Key(5), 0), Sample.UnknownAction(TestChain.Genesis.Hash)];
        Assert.Throws<InvalidTxException>(() => chain.Chain.StageTransaction(never[1]));
        Assert.True(chain.Chain.StagePolicy.Stage(chain.Chain, never[1])); // as if its kind had ended since

        var block = chain.Propose();

        Assert.Equal(expected.Select(tx => tx.Id).Order(), block.Transactions.Select(tx => tx.Id));
        Assert.Equal(expected.Concat(later).Select(tx => tx.Id).Order(), chain.Chain.GetStagedTransactionIds().Order());
        Assert.All(never, tx => Assert.False(chain.Chain.StagePolicy.Stage(chain.Chain, tx)));
        Assert.Throws<InvalidTxGenesisHashException>(() => chain.Chain.StageTransaction(Transaction.Create(0, Sample.Key2, null, [])));
    }

    [Fact]
    public void A_signers_transactions_keep_their_order_on_the_places_that_priority_gives()
    {
        using var chain = new TestChain();
        for (var i = 0; i < 3; i++)
        {
            chain.Act(Sample.Key2);
            chain.Act(Sample.Key(3));
        }

        var latestFirst = Comparer<Transaction>.Create((a, b) => b.Nonce.CompareTo(a.Nonce));
        var listed = chain.Chain.ListStagedTransactions(latestFirst);

        Assert.Equal([0, 1, 2], listed.Where(tx => tx.Signer == Sample.Key2.Address).Select(tx => tx.Nonce));
        Assert.All(listed.Chunk(2), pair => Assert.NotEqual(pair[0].Signer, pair[1].Signer));
    }

    [Fact]
    public void Who_waits_longest_goes_first()
    {
        using var chain = new TestChain(policy: new BlockPolicy(getMaxTransactionsPerBlock: _ => 2));
        Queue<TxId> waiting = new([chain.Act(Sample.Key(3)).Id, chain.Act(Sample.Key(4)).Id]);
        for (var i = 5; i < 15; i += 2)
        {
            waiting.Enqueue(chain.Act(Sample.Key(i)).Id);
            waiting.Enqueue(chain.Act(Sample.Key(i + 1)).Id);

            TxId[] oldest = [waiting.Dequeue(), waiting.Dequeue()];
            Assert.Equal(oldest.Order(), chain.Append().Transactions.Select(tx => tx.Id));
        }
    }

    [Fact]
    public void A_policy_that_measures_the_whole_block_still_gets_blocks_that_fit()
    {
        const int Max = 3000;
        TestTime.Stop();
        using var chain = new TestChain(policy: new BlockPolicy(
            getMaxTransactionsBytes: _ => Max,
            validateNextBlock: (_, block) => block.MarshalBlock().EncodingLength is > Max and var length
                ? new InvalidBlockBytesLengthException("too large", length)
                : null));
        for (var i = 0; i < 30; i++)
        {
            chain.Act(Sample.Key2);
        }

        Assert.InRange(chain.Append().MarshalBlock().EncodingLength, Max * 2 / 3, Max);
    }

    [Fact]
    public void A_pool_full_of_bad_transactions_does_not_hold_up_the_proposal()
    {
        var checks = 0;
        TestTime.Stop();
        using var chain = new TestChain(policy: new BlockPolicy(validateNextBlockTx: (_, tx) =>
        {
            checks++;
            TestTime.Pass(TimeSpan.FromSeconds(3));
            return new TxPolicyViolationException("no", tx.Id);
        }));
        for (var i = 0; i < 5; i++)
        {
            chain.Act(Sample.Key(i + 2));
        }

        Assert.Empty(chain.Propose().Transactions);
        Assert.Equal(2, checks);
    }

    [Fact]
    public void Too_few_transactions_cancel_the_proposal()
    {
        using var chain = new TestChain(policy: new BlockPolicy(getMinTransactionsPerBlock: _ => 1));
        Assert.IsType<InvalidOperationException>(Assert.Throws<OperationCanceledException>(() => chain.Propose()).InnerException);
    }

    [Theory]
    [InlineData(599, true)]
    [InlineData(601, false)]
    public void Old_transactions_are_not_staged(int age, bool staged)
    {
        using var chain = new TestChain();
        var tx = chain.Chain.MakeTransaction(Sample.Key2, [], timestamp: TestTime.Stop().AddSeconds(-age));
        Assert.Equal(staged, chain.Chain.GetStagedTransactionIds().Contains(tx.Id));
    }

    [Fact]
    public void Evidence_waits_until_a_block_carries_it_or_it_is_too_old()
    {
        using var chain = new TestChain();
        chain.Append();
        var block = chain.Append();
        DuplicateVoteEvidence Evidence(PrivateKey culprit) => new(
            Sample.Vote(1, block.Hash, culprit, Sample.Time), Sample.Vote(1, TestChain.Genesis.Hash, culprit, Sample.Time),
            TestChain.Validators, Sample.Time);
        var first = Evidence(Sample.Key1);
        var second = Evidence(Sample.Key2);
        chain.Chain.AddEvidence(first);
        chain.Chain.AddEvidence(second);
        Assert.Throws<ArgumentException>(() => chain.Chain.AddEvidence(first));

        chain.Append(first);

        Assert.Equal([second.Id], chain.Chain.GetPendingEvidence().Select(evidence => evidence.Id));
        Assert.Equal(first.Id, chain.Chain.GetCommittedEvidence(first.Id).Id);
        for (var i = 0; i < 9; i++)
        {
            chain.Append();
        }

        Assert.Empty(chain.Chain.GetPendingEvidence());
        Assert.Throws<ArgumentException>(() => chain.Chain.AddEvidence(second));
    }

    [Fact]
    public void The_way_between_blocks_is_found()
    {
        using var longer = new TestChain();
        using var shorter = new TestChain();
        for (var i = 0; i < 6; i++)
        {
            var block = longer.Append();
            if (i < 3)
            {
                shorter.Chain.Append(block, TestChain.CommitOf(block));
            }
        }

        BlockHash[] hashes = [.. longer.Chain.BlockHashes];
        Assert.Equal(hashes[3..], longer.Chain.FindNextHashes(shorter.Chain.GetBlockLocator()));
        Assert.Empty(shorter.Chain.FindNextHashes(longer.Chain.GetBlockLocator()));
        Assert.Equal(hashes[4..].Reverse(), BlockChain.GetRewindPath(longer.Chain, hashes[3]));
        Assert.Equal(hashes[4..], BlockChain.GetFastForwardPath(longer.Chain, hashes[3]));
        Assert.Equal(hashes[3], BlockChain.FindTopCommon(longer.Chain, shorter.Chain)?.Hash);
        Assert.Equal(longer.Chain.Tip.Hash, longer.Chain.GetBlockCommit(-1)?.BlockHash);
        Assert.Equal(hashes[2], longer.Chain.GetBlockCommit(2)?.BlockHash);
        Assert.Equal(TestChain.Validators, longer.Chain.GetValidatorSet(2));

        (Block, BlockCommit)[] pairs = [.. longer.Chain.IterateBlocks(3, 3).Select(block => (block, TestChain.CommitOf(block)))];
        Assert.Equal([3, 4, 5], new Branch(pairs.Reverse()).Blocks.Select(pair => pair.Block.Index));
        Assert.Throws<ArgumentException>(() => new Branch([pairs[0], pairs[2]]));
    }
}
