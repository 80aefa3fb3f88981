namespace Libzarn.Tests.Store;

using Libzarn.RocksDBStore;
using Libzarn.Types.Blocks;
using PlatformRandom = System.Random;

/// <summary>Forks share their history; to a reader each chain is a list of its own.</summary>
public class ForkTests
{
    private const int Heights = 9;

    /// <summary>Four blocks for each height.</summary>
    private static readonly Block[][] Blocks = [.. Enumerable.Range(0, Heights).Select(height => Enumerable.Range(0, 4)
        .Select(variant => NewBlock(height, variant))
        .ToArray())];

    [Fact]
    public void Forks_behave_like_lists()
    {
        for (var seed = 0; seed < 150; seed++)
        {
            var random = new PlatformRandom(seed);
            var databases = new MemoryDatabases();
            using var store = Open(databases);
            var expected = new Dictionary<Guid, List<BlockHash>>();
            var forked = new HashSet<Guid>();
            Append(NewId());
            for (var step = 0; step < 60; step++)
            {
                var chain = expected.Keys.ElementAt(random.Next(expected.Count));
                switch (random.Next(12))
                {
                    case < 6 when expected[chain].Count < Heights:
                        Append(chain);
                        break;
                    case < 9 when expected[chain].Count > 1:
                        var height = random.Next(1, expected[chain].Count);
                        Guid[] unread = [.. expected.Keys.Where(id => id != chain && !forked.Contains(id))];
                        var fork = unread.Length > 0 && random.Next(4) == 0 ? unread[0] : NewId();
                        store.ForkBlockIndexes(chain, fork, expected[chain][height]);
                        expected[fork] = expected[chain][..(height + 1)];
                        forked.Add(chain);
                        break;
                    case 9 when expected.Count > 1:
                        store.DeleteChainId(chain);
                        expected.Remove(chain);
                        break;
                    case 10 when random.Next(5) == 0:
                        store.SetCanonicalChainId(chain);
                        store.PruneOutdatedChains();
                        expected = new() { [chain] = expected[chain] };
                        forked.Clear();
                        break;
                }

                AssertSame(expected, store);
            }

            Guid NewId()
            {
                var id = new byte[16];
                random.NextBytes(id);
                return new Guid(id);
            }

            void Append(Guid chain)
            {
                var hashes = expected.TryGetValue(chain, out var known) ? known : expected[chain] = [];
                hashes.Add(Blocks[hashes.Count][random.Next(4)].Hash);
                Assert.Equal(hashes.Count - 1, store.AppendIndex(chain, hashes[^1]));
            }
        }
    }

    [Fact]
    public void A_stopped_prune_leaves_the_chain_as_it_was()
    {
        for (var writes = 0; ; writes++)
        {
            var databases = new MemoryDatabases();
            using var store = Open(databases);
            Guid[] chains = [new(1, 0, 0, new byte[8]), new(2, 0, 0, new byte[8]), new(3, 0, 0, new byte[8])];
            for (var height = 0; height < 6; height++)
            {
                store.AppendIndex(chains[0], Blocks[height][0].Hash);
            }

            store.ForkBlockIndexes(chains[0], chains[1], Blocks[4][0].Hash);
            store.ForkBlockIndexes(chains[1], chains[2], Blocks[2][0].Hash);
            store.AppendIndex(chains[2], Blocks[3][1].Hash);
            store.SetCanonicalChainId(chains[2]);
            var expected = new Dictionary<Guid, List<BlockHash>> { [chains[2]] = [.. store.IterateIndexes(chains[2])] };

            databases.WritesLeft = writes;
            var finished = Record.Exception(() => store.PruneOutdatedChains()) is null;
            databases.WritesLeft = int.MaxValue;

            Assert.Equal(expected[chains[2]], store.IterateIndexes(chains[2]));
            store.PruneOutdatedChains();
            AssertSame(expected, store);
            if (finished)
            {
                Assert.InRange(writes, 3, 10);
                return;
            }
        }
    }

    [Fact]
    public void A_failed_read_is_never_built_on()
    {
        var databases = new MemoryDatabases();
        using var store = Open(databases);
        var chain = Guid.Empty;
        var signer = Sample.Key1.Address;
        store.AppendIndex(chain, Blocks[0][0].Hash);
        store.IncreaseTxNonce(chain, signer, 5);

        Assert.Null(store.GetBlockCommit(Blocks[0][0].Hash));
        Assert.Null(store.Refusal);
        databases.FailReads = true;
        Assert.Null(store.GetBlockCommit(Blocks[0][0].Hash));
        Assert.IsType<IOException>(store.Refusal); // so whoever misses the record does not take it for lost
        Assert.Throws<IOException>(() => store.GetCanonicalChainId());
        Assert.Throws<IOException>(() => store.CountIndex(chain));
        Assert.Throws<IOException>(() => store.GetTxNonce(chain, signer));
        Assert.Throws<IOException>(() => store.AppendIndex(chain, Blocks[0][1].Hash));
        Assert.Throws<IOException>(() => store.IncreaseTxNonce(chain, signer));
        databases.FailReads = false;

        Assert.Equal([Blocks[0][0].Hash], store.IterateIndexes(chain));
        Assert.Equal(5, store.GetTxNonce(chain, signer));
        databases.WritesLeft = 0;
        Assert.Throws<IOException>(() => store.PutChainBlockCommit(chain, Sample.CommitOf(Blocks[0][0], Sample.Key1)));
    }

    private static RocksDBStore Open(MemoryDatabases databases)
    {
        var store = new RocksDBStore("/chains", databases.Open);
        foreach (var block in Blocks.SelectMany(blocks => blocks))
        {
            store.PutBlock(block);
        }

        return store;
    }

    private static Block NewBlock(int height, int variant)
    {
        BlockHash? previous = height == 0 ? null : new BlockHash(new byte[32]);
        var metadata = new BlockMetadata(height, Sample.Time.AddSeconds(variant), Sample.Key1.PublicKey, previous, null, null, null);
        return new BlockContent(metadata).Propose().Sign(Sample.Key1, default);
    }

    private static void AssertSame(Dictionary<Guid, List<BlockHash>> expected, RocksDBStore store)
    {
        Assert.Equal(expected.Keys.ToHashSet(), store.ListChainIds().ToHashSet());
        foreach ((var chain, var hashes) in expected)
        {
            Assert.Equal(hashes.Count, store.CountIndex(chain));
            Assert.Equal(hashes, store.IterateIndexes(chain));
            Assert.Equal(hashes.Skip(2).Take(3), store.IterateIndexes(chain, 2, 3));
            Assert.Equal(
                hashes.Select(hash => (BlockHash?)hash).Append(null),
                Enumerable.Range(0, hashes.Count + 1).Select(height => store.IndexBlockHash(chain, height)));
            Assert.Equal(hashes[^1], store.IndexBlockHash(chain, -1));
        }
    }
}
