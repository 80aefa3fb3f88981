namespace Libzarn.Tests.Blockchain;

using System.Reflection;
using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Blockchain.Policies;
using Libzarn.Blockchain.Renderers;
using Libzarn.Blockchain.Renderers.Debug;
using Libzarn.Common;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Tests.Store;
using Libzarn.Types.Blocks;
using Tagvex.Types;

public class ChainGrowthTests
{
    [Theory]
    [InlineData("rocksdb+file")]
    [InlineData("default+file")]
    public void Blocks_played_again_lead_to_the_same_states_and_a_reopened_chain_goes_on(string scheme)
    {
        using var folder = new TemporaryFolder();
        HashDigest<SHA256> next;
        BlockHash tip;
        using (var first = TestChain.OnDisk(folder.Path, scheme, new ValidatingActionRenderer()))
        {
            using var second = new TestChain(renderers: new ValidatingActionRenderer());
            for (var i = 1; i <= 50; i++)
            {
                first.Act(Sample.Key(1 + (i % 3)), i % 7 == 0 ? "fail" : "count");
                first.Act(Sample.Key1);
                var block = first.Append();
                second.Chain.Append(block, first.Chain.GetBlockCommit(block.Index));
                Assert.Equal(first.Chain.GetNextStateRootHash(), second.Chain.GetNextStateRootHash());
            }

            Assert.Equal(first.Chain.BlockHashes, second.Chain.BlockHashes);
            Assert.Equal(first.CountOf(Sample.Key2), second.CountOf(Sample.Key2));
            tip = first.Chain.Tip.Hash;
            next = first.Chain.GetNextStateRootHash()!.Value;
        }

        using var reopened = TestChain.OnDisk(folder.Path, scheme);
        Assert.Equal(tip, reopened.Chain.Tip.Hash);
        Assert.Equal(next, reopened.Chain.GetNextStateRootHash());
        reopened.Act(Sample.Key2);
        Assert.Single(reopened.Append().Transactions);
    }

    [Fact]
    public void A_long_chain_opens_with_as_few_questions_as_a_short_one()
    {
        static int QuestionsToOpen(int length)
        {
            var chain = new TestChain();
            for (var i = 0; i < length; i++)
            {
                chain.Append();
            }

            var watched = DispatchProxy.Create<IStore, FragileStore>();
            ((FragileStore)watched).Store = chain.Store;
            _ = new TestChain(watched, chain.StateStore);
            return ((FragileStore)watched).Calls;
        }

        Assert.Equal(QuestionsToOpen(3), QuestionsToOpen(60));
    }

    /// <summary>Stops before each single thing that an append writes, and looks whether a new node finds everything in order.</summary>
    [Fact]
    public void A_node_that_stops_in_the_middle_of_an_append_goes_on_as_if_it_had_not()
    {
        var finished = false;
        for (var writes = 0; !finished; writes++)
        {
            var store = new MemoryStore();
            var states = new TrieStateStore(new MemoryKeyValueStore());
            var fragile = DispatchProxy.Create<IStore, FragileStore>();
            ((FragileStore)fragile).Store = store;
            var before = new TestChain(fragile, states);
            before.Act(Sample.Key1);
            before.Append();
            before.Act(Sample.Key1);
            before.Act(Sample.Key2);
            var block = before.Propose();
            ((FragileStore)fragile).WritesLeft = writes;
            try
            {
                before.Chain.Append(block, TestChain.CommitOf(block));
                finished = true;
            }
            catch (IOException)
            {
                Assert.True(before.Chain.GetNextWorldState() is null || (before.Chain.Tip != block && before.CountOf(Sample.Key1) == 1));
            }

            var after = new TestChain(store, states);
            if (after.Chain.Tip != block)
            {
                after.Chain.Append(block, TestChain.CommitOf(block));
            }

            after.Act(Sample.Key1);
            after.Act(Sample.Key2);
            Assert.Equal(2, after.Append().Transactions.Count);
            Assert.Equal((3, 2), (after.CountOf(Sample.Key1), after.CountOf(Sample.Key2)));
        }
    }

    [Theory]
    [InlineData("rocksdb+file")]
    [InlineData("default+file")]
    public Task A_killed_node_finds_its_chain_whole(string scheme) =>
        Parallel.ForAsync(0, 6, TestContext.Current.CancellationToken, async (seed, cancellation) =>
        {
            using var folder = new TemporaryFolder();
            var random = new Random(seed);
            long height = 0;
            for (var i = 0; i < 5; i++)
            {
                using (var node = new GrowingNode(folder.Path, scheme))
                {
                    await node.WaitForBlockAsync(cancellation);
                    await Task.Delay(random.Next(40), cancellation);
                }

                using var chain = TestChain.OnDisk(folder.Path, scheme);
                Assert.True(chain.Chain.Tip.Index > height);
                height = chain.Chain.Tip.Index;
                Assert.Equal(2 * height, chain.CountOf(Sample.Key2));
                Assert.Equal(2 * height, chain.Chain.GetNextTxNonce(Sample.Key2.Address));
            }
        });

    /// <summary>A test run may end at any moment, and leaves nobody behind.</summary>
    [Fact]
    public async Task A_node_ends_with_its_parent()
    {
        using var folder = new TemporaryFolder();
        using GrowingNode node = new(folder.Path, "default+file");
        await node.WaitForBlockAsync(TestContext.Current.CancellationToken);
        await node.LeaveAsync(TestContext.Current.CancellationToken).WaitAsync(
            TimeSpan.FromMinutes(2), TestContext.Current.CancellationToken);
    }

    /// <summary>
    /// A power cut takes the end of a database's log. Whichever it takes, no place in the chain is without its block, and no block that
    /// the chain's own database still knows is lost.
    /// </summary>
    [Fact]
    public void A_power_cut_leaves_a_chain_that_goes_on()
    {
        const int Blocks = 30;
        using var folder = new TemporaryFolder();
        using (var chain = TestChain.OnDisk(Path.Combine(folder.Path, "whole")))
        {
            for (var i = 0; i < Blocks; i++)
            {
                chain.Act(Sample.Key2);
                chain.Append();
            }
        }

        var logs = Directory.GetFiles(Path.Combine(folder.Path, "whole"), "*.log", SearchOption.AllDirectories)
            .Where(log => new FileInfo(log).Length > 0)
            .Select(log => Path.GetRelativePath(Path.Combine(folder.Path, "whole"), log)).ToArray();
        Assert.True(logs.Length > 7);
        foreach (var (i, cut) in logs.Select(log => new[] { log }).Append(logs).Index())
        {
            var copy = Path.Combine(folder.Path, $"cut{i}");
            foreach (var file in Directory.GetFiles(Path.Combine(folder.Path, "whole"), "*", SearchOption.AllDirectories))
            {
                var target = file.Replace(Path.Combine(folder.Path, "whole"), copy, StringComparison.Ordinal);
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                File.Copy(file, target);
            }

            foreach (var log in cut)
            {
                using var stream = File.OpenWrite(Path.Combine(copy, log));
                stream.SetLength(stream.Length * 4 / 5);
            }

            using var chain = TestChain.OnDisk(copy);
            var height = chain.Chain.Tip.Index;
            Assert.InRange(
                height, cut.Any(log => log.StartsWith(Path.Combine("chain", "chain"), StringComparison.Ordinal)) ? 15 : Blocks, Blocks);
            Assert.Equal((height, height), (chain.CountOf(Sample.Key2), chain.Chain.GetNextTxNonce(Sample.Key2.Address)));
            chain.Act(Sample.Key2);
            Assert.Single(chain.Append().Transactions);
            Assert.Equal(
                height + 1, chain.Chain.IterateBlocks().Sum(block => block.Transactions.Count(tx => tx.Signer == Sample.Key2.Address)));
        }
    }

    [Fact]
    public void A_clock_that_is_turned_back_holds_up_nothing()
    {
        var chain = new TestChain();
        TestTime.Stop();
        var first = chain.Append();
        TestTime.Pass(TimeSpan.FromDays(-40));
        chain.Act(Sample.Key2);
        Assert.Single(chain.Append().Transactions);
        Assert.Equal(first.Timestamp.AddMicroseconds(2), chain.Append().Timestamp);
    }

    [Theory]
    [InlineData("subscriber")]
    [InlineData("evaluation")]
    public void What_fails_after_an_append_is_done_before_the_next_block(string culprit)
    {
        var states = new TrieStateStore(new MemoryKeyValueStore());
        var broken = DispatchProxy.Create<IStateStore, FragileStore>();
        ((FragileStore)broken).Store = states;
        var rendered = 0;
        var chain = new TestChain(stateStore: broken, renderers: new AnonymousRenderer { BlockRenderer = (_, _) => rendered++ });
        chain.Act(Sample.Key2);
        var block = chain.Propose();
        var faults = 1;
        if (culprit == "subscriber")
        {
            chain.Chain.TipChanged += (_, _) => _ = faults-- > 0 ? throw new IOException() : 0;
        }
        else
        {
            ((FragileStore)broken).WritesLeft = 0;
        }

        Assert.Throws<IOException>(() => chain.Chain.Append(block, TestChain.CommitOf(block)));

        Assert.Equal(block, chain.Chain.Tip);
        Assert.Null(chain.Chain.GetNextWorldState());
        if (culprit == "evaluation")
        {
            Assert.Throws<IOException>(() => chain.Propose()); // as long as the disk is full
        }

        ((FragileStore)broken).WritesLeft = int.MaxValue;
        chain.Act(Sample.Key2);
        Assert.Equal(2, chain.Append().Index);
        Assert.Equal((2, 2), (chain.CountOf(Sample.Key2), rendered));
    }

    [Fact]
    public void Players_read_and_send_while_a_block_is_computed()
    {
        TestChain? chain = null;
        List<long> seen = [];
        chain = new(policy: new BlockPolicy(new PolicyActionsRegistry(beginBlockActions: [new Interlude(() =>
        {
            if (chain is not null)
            {
                var reader = Task.Run(() => (chain.Act(Sample.Key2), chain.Chain.Tip.Index).Index);
                Assert.True(reader.Wait(TimeSpan.FromMinutes(5)));
                seen.Add(reader.Result);
            }
        })])));

        chain.Append();

        Assert.Equal([1], seen);
        Assert.Single(chain.Append().Transactions);
    }

    [Fact]
    public async Task Nonces_stay_consecutive_while_eight_threads_act_with_one_key()
    {
        var chain = new TestChain();
        using var done = CancellationTokenSource.CreateLinkedTokenSource(TestContext.Current.CancellationToken);
        var reader = Task.Run(() =>
        {
            while (!done.IsCancellationRequested)
            {
                Assert.True(chain.Chain.ContainsBlock(chain.Chain.Tip.Hash));
                Assert.Equal(chain.Chain.Genesis.Hash, chain.Chain.BlockHashes.First());
            }
        }, TestContext.Current.CancellationToken);
        var actors = Enumerable.Range(0, 8).Select(_ => Task.Run(
            () => Enumerable.Range(0, 25).Select(_ => chain.Act(Sample.Key2).Nonce).ToArray(), TestContext.Current.CancellationToken));
        var acting = Task.WhenAll(actors);
        while (!acting.IsCompleted || chain.Chain.GetStagedTransactionIds().Count > 0)
        {
            chain.Append();
        }

        done.Cancel();
        await reader;
        Assert.Equal(Enumerable.Range(0, 200).Select(i => (long)i), (await acting).SelectMany(nonces => nonces).Order());
        Assert.Equal(200, chain.CountOf(Sample.Key2));
    }

    /// <summary>Changes nothing, and lets the test do something meanwhile.</summary>
    private sealed class Interlude(System.Action play) : IAction
    {
        public IValue PlainValue => Null.Value;

        public void LoadPlainValue(IValue plainValue)
        {
        }

        public IWorld Execute(IActionContext context)
        {
            play();
            return context.PreviousState;
        }
    }

    /// <summary>Passes everything on, until its writes are used up.</summary>
    public class FragileStore : DispatchProxy
    {
        public object Store { get; set; } = null!;

        public int WritesLeft { get; set; } = int.MaxValue;

        public int Calls { get; private set; }

        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
        {
            Calls++;
            var writes = new[] { "Put", "Append", "Increase", "Delete", "Commit" }
                .Any(verb => targetMethod!.Name.StartsWith(verb, StringComparison.Ordinal));
            if (writes && WritesLeft-- <= 0)
            {
                throw new IOException("The disk is gone.");
            }

            return targetMethod!.Invoke(Store, BindingFlags.DoNotWrapExceptions, null, args, null);
        }
    }
}
