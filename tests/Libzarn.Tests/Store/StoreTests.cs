namespace Libzarn.Tests.Store;

using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Libzarn.Blockchain;
using Libzarn.Crypto;
using Libzarn.RocksDBStore;
using Libzarn.Store;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Tagvex.Types;

/// <summary>What every chain store promises.</summary>
public abstract class StoreTests : IDisposable
{
    protected static readonly Guid Chain = new("00000000-0000-0000-0000-000000000001");
    private static readonly Guid Other = new("00000000-0000-0000-0000-000000000002");
    private static readonly Block Block = Sample.Next(Sample.Genesis);

    private readonly TemporaryFolder _folder = new();
    private IStore _store;

    protected StoreTests() => _store = Open();

    protected string Folder => _folder.Path;

    [Fact]
    public void Heights_of_a_chain()
    {
        BlockHash[] hashes = [.. Enumerable.Range(1, 5).Select(i => new BlockHash(Enumerable.Repeat((byte)i, 32).ToArray()))];

        Assert.Equal([0, 1, 2, 3, 4], hashes.Select(hash => _store.AppendIndex(Chain, hash)));
        Reopen();

        Assert.Equal([Chain], _store.ListChainIds());
        Assert.Equal((5, 0), (_store.CountIndex(Chain), _store.CountIndex(Other)));
        Assert.Equal(hashes, _store.IterateIndexes(Chain));
        Assert.Equal(hashes[2..4], _store.IterateIndexes(Chain, 2, 2));
        Assert.Equal(hashes[2..], _store.IterateIndexes(Chain, 2));
        Assert.Empty(_store.IterateIndexes(Chain, 9, 1));
        Assert.Empty(_store.IterateIndexes(Other));
        Assert.Equal(
            [hashes[0], hashes[4], hashes[4], hashes[0], null, null],
            new long[] { 0, 4, -1, -5, -6, 5 }.Select(index => _store.IndexBlockHash(Chain, index)));
        Assert.Null(_store.IndexBlockHash(Other, 0));
    }

    [Fact]
    public void Nonces_of_a_chain()
    {
        Address[] signers = [Sample.Key1.Address, Sample.Key2.Address];
        _store.AppendIndex(Chain, default);
        _store.IncreaseTxNonce(Chain, signers[0], 3);
        _store.IncreaseTxNonce(Chain, signers[0], -1);
        _store.IncreaseTxNonce(Chain, signers[1]);
        _store.ForkTxNonces(Chain, Other);
        _store.IncreaseTxNonce(Other, signers[1]);
        Assert.Throws<OverflowException>(() => _store.IncreaseTxNonce(Chain, signers[0], long.MaxValue));
        Reopen();

        Assert.Equal([2, 1], signers.Select(signer => _store.GetTxNonce(Chain, signer)));
        Assert.Equal([2, 2], signers.Select(signer => _store.GetTxNonce(Other, signer)));
        Assert.Equal(new[] { (signers[0], 2L), (signers[1], 2L) }.ToHashSet(), _store.ListTxNonces(Other).ToHashSet());
        _store.DeleteChainId(Chain);
        Assert.Equal(0, _store.GetTxNonce(Chain, signers[0]));
        Assert.Empty(_store.ListTxNonces(Chain));
    }

    [Fact]
    public void Blocks_with_all_that_belongs_to_them()
    {
        Assert.Null(_store.GetBlock(Block.Hash));
        _store.PutBlock(Block);
        _store.PutCommittedEvidence(Block.Evidence[0]);
        _store.PutBlock(Sample.Genesis);
        Reopen();

        var stored = _store.GetBlock(Block.Hash)!;
        Assert.Equal(BlockMarshaler.MarshalBlock(Block), BlockMarshaler.MarshalBlock(stored));
        Assert.Equal((1, 2), (_store.GetBlockIndex(Block.Hash), _store.CountBlocks()));
        Assert.Equal(new[] { Sample.Genesis.Hash, Block.Hash }.ToHashSet(), _store.IterateBlockHashes().ToHashSet());
        Assert.All(Block.Transactions, tx => Assert.Equal(tx, _store.GetTransaction(tx.Id)));
        Assert.True(_store.DeleteBlock(Block.Hash));
        Assert.False(_store.DeleteBlock(Block.Hash));
        Assert.False(_store.ContainsBlock(Block.Hash));
        Assert.Null(_store.GetBlockDigest(Block.Hash));
        Assert.All(Block.Transactions, tx => Assert.True(_store.ContainsTransaction(tx.Id)));
    }

    [Fact]
    public void Records_about_blocks_and_transactions()
    {
        var txId = Block.Transactions[0].Id;
        var commit = Sample.CommitOf(Block, Sample.Key1);
        var evidence = Block.Evidence[0];
        _store.DeleteTxIdBlockHashIndex(txId, Block.Hash); // there is none yet
        _store.PutTxExecution(new TxExecution(Block.Hash, txId, true, default, default, ["System.Exception", null]));
        _store.PutTxIdBlockHashIndex(txId, Block.Hash);
        _store.PutTxIdBlockHashIndex(txId, Block.Hash);
        _store.PutTxIdBlockHashIndex(txId, Sample.Genesis.Hash);
        _store.PutBlockCommit(commit);
        _store.PutChainBlockCommit(Chain, commit);
        _store.PutPendingEvidence(evidence);
        Reopen();

        Assert.Equal(["System.Exception", null], _store.GetTxExecution(Block.Hash, txId)!.ExceptionNames);
        Assert.Null(_store.GetTxExecution(Sample.Genesis.Hash, txId));
        Assert.Equal(new[] { Sample.Genesis.Hash, Block.Hash }.ToHashSet(), _store.IterateTxIdBlockHashIndex(txId).ToHashSet());
        _store.DeleteTxIdBlockHashIndex(txId, Sample.Genesis.Hash);
        Assert.Equal(Block.Hash, _store.GetFirstTxIdBlockHashIndex(txId));
        _store.DeleteTxIdBlockHashIndex(txId, Block.Hash);
        Assert.Null(_store.GetFirstTxIdBlockHashIndex(txId));

        Assert.Equal((commit, commit), (_store.GetBlockCommit(Block.Hash), _store.GetChainBlockCommit(Chain)));
        Assert.Equal([Block.Hash], _store.GetBlockCommitHashes());
        _store.DeleteBlockCommit(Block.Hash);
        Assert.Null(_store.GetBlockCommit(Block.Hash));

        Assert.Equal([evidence.Id], _store.IteratePendingEvidenceIds());
        Assert.Equal(evidence, _store.GetPendingEvidence(evidence.Id));
        _store.DeletePendingEvidence(evidence.Id);
        Assert.False(_store.ContainsPendingEvidence(evidence.Id));
        _store.PutCommittedEvidence(evidence);
        Assert.Equal(evidence, _store.GetCommittedEvidence(evidence.Id));
        _store.DeleteCommittedEvidence(evidence.Id);
        Assert.Null(_store.GetCommittedEvidence(evidence.Id));
        Assert.False(_store.ContainsCommittedEvidence(evidence.Id));
    }

    [Fact]
    public void Copies_and_prunes_chains()
    {
        foreach (var block in new[] { Sample.Genesis, Block })
        {
            _store.PutBlock(block);
            _store.AppendIndex(Chain, block.Hash);
        }

        _store.PutCommittedEvidence(Block.Evidence[0]);
        _store.ForkBlockIndexes(Chain, Other, Block.Hash);
        _store.IncreaseTxNonce(Chain, Sample.Key1.Address);
        Assert.Throws<InvalidOperationException>(() => _store.PruneOutdatedChains());
        _store.PruneOutdatedChains(noopWithoutCanon: true);
        _store.SetCanonicalChainId(Other);

        using var copy = new MemoryStore();
        _store.Copy(copy);

        Assert.Equal(Block.Evidence, copy.GetBlock(Block.Hash)!.Evidence);
        Assert.Equal(new[] { Chain, Other }.ToHashSet(), copy.ListChainIds().ToHashSet());
        Assert.Equal((Other, 1), (copy.GetCanonicalChainId(), copy.GetTxNonce(Chain, Sample.Key1.Address)));
        Assert.Throws<ArgumentException>("to", () => _store.Copy(copy));
        _store.PruneOutdatedChains();
        Reopen();
        Assert.Equal([Other], _store.ListChainIds());
        Assert.Equal([Sample.Genesis.Hash, Block.Hash], _store.IterateIndexes(Other));
    }

    [Theory]
    [InlineData(nameof(IStore.DeleteChainId))]
    [InlineData(nameof(IStore.PruneOutdatedChains))]
    [InlineData(nameof(IStore.ForkBlockIndexes))]
    public void What_was_taken_off_a_chain_on_purpose_stays_away(string way)
    {
        var newest = Sample.Next(Block);
        foreach (var block in new[] { Sample.Genesis, Block, newest })
        {
            _store.PutBlock(block);
            _store.AppendIndex(Other, block.Hash);
        }

        _store.PutChainBlockCommit(Other, Sample.CommitOf(newest, Sample.Key1));
        _store.AppendIndex(Chain, Sample.Genesis.Hash);
        _store.AppendIndex(Chain, Block.Hash);
        _store.SetCanonicalChainId(Chain);
        switch (way)
        {
            case nameof(IStore.DeleteChainId):
                _store.DeleteChainId(Other);
                break;
            case nameof(IStore.PruneOutdatedChains):
                _store.PruneOutdatedChains();
                break;
            default:
                _store.ForkBlockIndexes(Chain, Other, Block.Hash);
                break;
        }

        Reopen();
        Assert.Equal([Sample.Genesis.Hash, Block.Hash], _store.IterateIndexes(Chain));
        _store.PutChainBlockCommit(Chain, Sample.CommitOf(Block, Sample.Key1));
        _store.DeleteChainId(Chain);
        _store.DeleteChainId(Other);
        Reopen();
        Assert.Empty(_store.ListChainIds());
    }

    [Fact]
    public void A_set_of_blocks_follows_its_store()
    {
        var blocks = new BlockSet(_store, 10) { [Block.Hash] = Block };
        _store.PutCommittedEvidence(Block.Evidence[0]);

        Assert.Equal(Block, blocks[Block.Hash]);
        Assert.Throws<InvalidBlockHashException>(() => blocks[default] = Block);
        Assert.Equal([KeyValuePair.Create(Block.Hash, Block)], blocks);
        _store.DeleteBlock(Block.Hash);
        Assert.False(blocks.TryGetValue(Block.Hash, out _));
        Assert.Throws<KeyNotFoundException>(() => blocks[Block.Hash]);
        Assert.Throws<ArgumentException>("blockHash", () => _store.GetStateRootHash(Block.Hash));
    }

    public void Dispose()
    {
        _store.Dispose();
        _folder.Dispose();
        GC.SuppressFinalize(this);
    }

    protected abstract IStore Open();

    protected virtual void Reopen()
    {
        _store.Dispose();
        _store = Open();
    }
}

public class MemoryStoreTests : StoreTests
{
    private MemoryStore? _store;

    protected override IStore Open() => _store ??= new MemoryStore();
}

public class PathlessStoreTests : StoreTests
{
    protected override IStore Open() => new DefaultStore(null);

    protected override void Reopen()
    {
        // Nothing would be left.
    }
}

public class DefaultStoreTests : StoreTests
{
    [Fact]
    public void Keeps_each_record_in_a_file_of_its_own()
    {
        using var store = new DefaultStore(Folder);
        var tx = Sample.Next(Sample.Genesis).Transactions[0];

        store.PutTransaction(tx);

        Assert.Equal(tx.Serialize(), File.ReadAllBytes(Path.Combine(Folder, "tx", $"{tx.Id}"[..2], $"{tx.Id}"[2..])));
    }

    [Fact]
    public void Opens_from_a_uri()
    {
        using (Open())
        {
        }

        var (store, states) =
            StoreLoaderAttribute.LoadStore(new Uri($"default+file://{Folder}?readonly=yes&block-cache=many&states-dir=st"))!.Value;
        using (store)
        using (states)
        {
            Assert.IsType<DefaultStore>(store);
            Assert.True(Directory.Exists(Path.Combine(Folder, "st")));
            store.PutBlock(Sample.Genesis);
            Assert.NotNull(Record.Exception(() => store.SetCanonicalChainId(Guid.Empty)));
        }
    }

    /// <summary>A stopped node leaves files without an end, under names that no record has.</summary>
    [Fact]
    public void Passes_over_what_was_never_finished()
    {
        using var store = new DefaultStore(Folder);
        var block = Sample.Next(Sample.Genesis);
        var evidence = block.Evidence[0];
        var txId = block.Transactions[0].Id;
        store.PutBlock(block);
        store.PutPendingEvidence(evidence);
        store.PutBlockCommit(Sample.CommitOf(block, Sample.Key1));
        store.PutTxIdBlockHashIndex(txId, block.Hash);
        foreach (var folder in Directory.GetDirectories(Folder, "*", SearchOption.AllDirectories))
        {
            File.WriteAllBytes(Path.Combine(folder, $".{Guid.NewGuid():N}.tmp"), [1]);
        }

        Assert.Equal([block.Hash], store.IterateBlockHashes());
        Assert.Equal([block.Hash], store.GetBlockCommitHashes());
        Assert.Equal([block.Hash], store.IterateTxIdBlockHashIndex(txId));
        Assert.Equal([evidence.Id], store.IteratePendingEvidenceIds());
    }

    /// <summary>
    /// Whatever part of the database's journal reached the disk, the heights before it are there, and the chain grows on.
    /// </summary>
    [Fact]
    public void A_cut_journal_costs_at_most_the_newest_heights()
    {
        var whole = Path.Combine(Folder, "whole");
        var cut = Path.Combine(Folder, "cut");
        Array.ForEach([whole, cut], folder => Directory.CreateDirectory(folder));
        using var chains = new ChainDocuments(Path.Combine(whole, "index.ldb"), journal: true, 50, readOnly: false, shared: false);
        for (byte i = 0; i < 40; i++)
        {
            chains.Append(Guid.Empty, new BlockHash(Enumerable.Repeat(i, BlockHash.Size).ToArray()));
        }

        // The journal is written a little behind the calls.
        byte[] journal = [];
        SpinWait.SpinUntil(
            () => (journal = Read("index-log.ldb")).AsSpan().IndexOf(Enumerable.Repeat((byte)39, BlockHash.Size).ToArray()) >= 0,
            TimeSpan.FromMinutes(5));
        var newest = 0L;
        foreach (var length in Enumerable.Range(0, (journal.Length / 5001) + 1).Select(i => i * 5001).Append(journal.Length))
        {
            File.WriteAllBytes(Path.Combine(cut, "index.ldb"), Read("index.ldb"));
            File.WriteAllBytes(Path.Combine(cut, "index-log.ldb"), journal[..length]);
            using var store = new DefaultStore(cut);
            var height = store.CountIndex(Guid.Empty);
            Assert.InRange(height, newest, 40);
            Assert.Equal(Enumerable.Range(0, (int)height), store.IterateIndexes(Guid.Empty).Select(hash => (int)hash.ByteArray[0]));
            Assert.Equal(height, store.AppendIndex(Guid.Empty, default));
            newest = height;
        }

        Assert.InRange(newest, 38, 40);

        byte[] Read(string name)
        {
            using var file = new FileStream(Path.Combine(whole, name), FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            var bytes = new byte[file.Length];
            file.ReadExactly(bytes);
            return bytes;
        }
    }

    protected override IStore Open() => new DefaultStore(Folder);
}

public class FrugalStoreTests : StoreTests
{
    protected override IStore Open() => new DefaultStore(Folder, journal: false, indexCacheSize: 2);
}

public partial class RocksDBStoreTests : StoreTests
{
    [Fact]
    public void Opens_from_a_uri()
    {
        var uri = new Uri($"rocksdb+file://{Folder}/other?block-cache=2&states-dir=elsewhere&tx-cache=many");

        var (store, states) = StoreLoaderAttribute.LoadStore(uri)!.Value;

        using (store)
        using (states)
        {
            Assert.IsType<RocksDBStore>(store);
            Assert.True(Directory.Exists(Path.Combine(Folder, "other", "elsewhere")));
        }

        Assert.IsType<MemoryStore>(StoreLoaderAttribute.LoadStore(new Uri("memory://"))!.Value.Store);
        Assert.Null(StoreLoaderAttribute.LoadStore(new Uri("nowhere://")));
    }

    [Fact]
    public void Names_what_a_block_lacks()
    {
        using var store = new RocksDBStore(Path.Combine(Folder, "other"));
        var block = Sample.Next(Sample.Genesis);
        store.PutBlock(block);

        var e = Assert.Throws<IncompleteBlockException>(() => store.GetBlock(block.Hash)); // damage, for whoever decides about the whole

        Assert.Equal($"Failed to find 1 evidence(s) (out of 1) at block {block.Hash}:\n{block.Evidence[0].Id}", e.Message);
    }

    /// <summary>RocksDB drops whatever comes after a damaged record. The blocks still know their order.</summary>
    [Fact]
    public void A_wrong_bit_in_the_journal_costs_a_chain_nothing()
    {
        var (path, blocks) = WriteChain();
        var journal = Journal(path, "chain");
        var bytes = File.ReadAllBytes(journal);
        foreach (var place in new[] { 10, bytes.Length / 2, bytes.Length - 10 })
        {
            var damaged = Path.Combine(Folder, $"bits{place}");
            CopyChain(path, damaged, file =>
                file == journal ? [.. bytes[..place], (byte)(bytes[place] ^ 1), .. bytes[(place + 1)..]] : File.ReadAllBytes(file));

            for (var start = 0; start < 2; start++)
            {
                using var store = new RocksDBStore(damaged);
                var chain = store.GetCanonicalChainId()!.Value;
                Assert.Equal(blocks.Select(block => block.Hash), store.IterateIndexes(chain));
                Assert.Equal(1, store.GetTxNonce(chain, Sample.Key2.Address));
                Assert.Equal(blocks[^1].Hash, (store.GetBlockCommit(blocks[^1].Hash) ?? store.GetChainBlockCommit(chain))!.BlockHash);
            }
        }
    }

    /// <summary>RocksDB passes over the end of a cut journal. The blocks lead back from the newest commit, which stands elsewhere too.</summary>
    [Theory]
    [InlineData(0.6)]
    [InlineData(0.0)]
    [InlineData(null)]
    public void A_journal_that_ends_too_early_costs_a_chain_nothing(double? rest)
    {
        var (path, blocks) = WriteChain();
        var journal = Journal(path, "chain");
        var bytes = File.ReadAllBytes(journal);
        File.Delete(journal);
        if (rest is { } part)
        {
            File.WriteAllBytes(journal, bytes[..(int)(bytes.Length * part)]);
        }

        for (var start = 0; start < 2; start++)
        {
            using var store = new RocksDBStore(path);
            var chain = store.GetCanonicalChainId()!.Value;
            Assert.Equal(blocks.Select(block => block.Hash), store.IterateIndexes(chain));
            Assert.Equal(1, store.GetTxNonce(chain, Sample.Key2.Address));
            Assert.Equal(blocks[^1].Hash, store.GetChainBlockCommit(chain)!.BlockHash);
        }
    }

    /// <summary>What is whole takes its place, and a part of a database never does.</summary>
    [Fact]
    public void What_a_stopped_program_was_writing_is_finished_or_gone()
    {
        var (path, blocks) = WriteChain();
        foreach (var database in new[] { "chain", "block/blockindex", "nextstateroothash" })
        {
            Directory.Move(Path.Combine(path, database), Path.Combine(path, $"{database}.new"));
            Directory.CreateDirectory(Path.Combine(path, $"{database}.part"));
        }

        var databases = ReadNames();

        using var store = new RocksDBStore(path);

        Assert.Equal(databases, ReadNames());
        Assert.Equal(blocks.Select(block => block.Hash), store.IterateIndexes(Chain));
        Assert.DoesNotContain(Directory.GetDirectories(path, "*", SearchOption.AllDirectories), Path.HasExtension);

        string[] ReadNames() => [.. Directory.GetFiles(path, "IDENTITY", SearchOption.AllDirectories).Select(File.ReadAllText).Order()];
    }

    /// <summary>A start that is stopped meanwhile would leave it half repaired, and the next one would take that for the whole.</summary>
    [Fact]
    public void A_repair_changes_nothing_in_the_damaged_database()
    {
        var (path, blocks) = WriteChain();
        var epoch = Directory.GetDirectories(Path.Combine(path, "block"), "epoch*").Single();
        var list = Directory.GetFiles(epoch, "MANIFEST-*").Single();
        File.WriteAllBytes(list, File.ReadAllBytes(list)[..^3]);
        var before = Read(epoch);

        using var store = new RocksDBStore(path);

        Assert.All(blocks, block => Assert.NotNull(store.GetBlockDigest(block.Hash)));
        Assert.Equal(before, Read($"{epoch}.damaged"));

        static SortedDictionary<string, string> Read(string folder) => new(Directory.GetFiles(folder, "0*")
            .ToDictionary(file => Path.GetFileName(file), file => Convert.ToHexString(File.ReadAllBytes(file))));
    }

    /// <summary>Else nobody would know that blocks are missing, and nothing would be put aside for when more is lost.</summary>
    [Theory]
    [InlineData("block")]
    [InlineData("tx")]
    public void A_wrong_bit_in_the_journal_of_blocks_is_noticed(string part)
    {
        var (path, _) = WriteChain();
        var epoch = Directory.GetDirectories(Path.Combine(path, part), "epoch*").Single();
        var journal = Journal(path, Path.GetRelativePath(path, epoch));
        var bytes = File.ReadAllBytes(journal);
        bytes[bytes.Length / 2] ^= 1;
        File.WriteAllBytes(journal, bytes);
        new RocksDBStore(path).Dispose();
        Assert.True(Directory.Exists($"{epoch}.damaged"));
        new RocksDBKeyValueStore(Path.Combine(path, "states")).Dispose();
        Directory.CreateDirectory(Path.Combine(path, "chain.spare")); // whoever kept them before was stopped at the second
        RocksDBStore.KeepSpares(path);
        Assert.True(RocksDBStore.HasSpares(path));
    }

    /// <summary>The tables of a chain tell nothing that its blocks don't.</summary>
    [Theory]
    [InlineData("*.sst")]
    [InlineData("CURRENT")]
    [InlineData(null)]
    public void A_chain_whose_tables_are_lost_is_found_again_in_its_blocks(string? damaged)
    {
        var path = Path.Combine(Folder, "tables");
        Transaction[] txs = [.. Enumerable.Range(0, 9).Select(nonce => Sample.Tx(nonce, Sample.Key(7))).OrderBy(tx => tx.Id)];
        var blocks = Chained(txs[..0], txs, txs[..0]);
        var givenUp = Sample.Next(blocks[^2]);
        using (var store = new RocksDBStore(path))
        {
            store.PutBlock(givenUp);
            foreach (var block in blocks)
            {
                store.PutBlock(block);
                store.AppendIndex(Chain, block.Hash);
            }

            store.IncreaseTxNonce(Chain, txs[0].Signer, 9);
            store.PutChainBlockCommit(Chain, Sample.CommitOf(blocks[^1], Sample.Key1));
            store.SetCanonicalChainId(Chain);
        }

        new RocksDBStore(path).Dispose(); // makes a table of the journal
        var chains = Path.Combine(path, "chain");
        if (damaged is null)
        {
            Directory.Delete(chains, recursive: true);
        }
        else
        {
            var file = Directory.GetFiles(chains, damaged).Single();
            var bytes = File.ReadAllBytes(file);
            bytes[5] ^= 1;
            File.WriteAllBytes(file, bytes);
        }

        for (var start = 0; start < 2; start++)
        {
            using var store = new RocksDBStore(path);
            var chain = store.GetCanonicalChainId()!.Value;
            Assert.Equal(blocks.Select(block => block.Hash), store.IterateIndexes(chain));
            Assert.Equal(9, store.GetTxNonce(chain, txs[0].Signer));
            Assert.Equal(Sample.CommitOf(blocks[^1], Sample.Key1), store.GetChainBlockCommit(chain));
        }
    }

    /// <summary>A chain without some of its blocks is none: whoever sees the whole decides what becomes of it.</summary>
    [Fact]
    public void A_chain_whose_tables_and_blocks_are_lost_does_not_open()
    {
        var (path, blocks) = WriteChain();
        using (var store = new RocksDBStore(path))
        {
            store.DeleteBlock(blocks[2].Hash);
        }

        Directory.Delete(Path.Combine(path, "chain"), recursive: true);
        for (var start = 0; start < 2; start++)
        {
            Assert.Throws<InvalidDataException>(() => new RocksDBStore(path));
        }
    }

    /// <summary>A power cut takes the ends of several journals.</summary>
    [Fact]
    public void Without_its_newest_transactions_a_chain_ends_before_them()
    {
        var path = Path.Combine(Folder, "cut");
        Transaction[] txs = [.. Enumerable.Range(0, 2).Select(nonce => Sample.Tx(nonce, Sample.Key(7)))];
        var blocks = Chained(txs[..1], [], txs[1..], []);
        using (var store = new RocksDBStore(path))
        {
            blocks.ForEach(store.PutBlock);
            store.PutChainBlockCommit(Chain, Sample.CommitOf(blocks[^1], Sample.Key1));
        }

        Directory.Delete(Path.Combine(path, "chain"), recursive: true);
        Directory.Delete(Path.Combine(path, "tx", $"epoch{blocks[3].Timestamp.ToUnixTimeSeconds() / 86400}"), recursive: true);
        for (var start = 0; start < 2; start++)
        {
            using var store = new RocksDBStore(path);
            var chain = store.GetCanonicalChainId()!.Value;
            Assert.Equal(blocks[..3].Select(block => block.Hash), store.IterateIndexes(chain));
            Assert.Equal(1, store.GetTxNonce(chain, txs[0].Signer));
            Assert.Equal(Sample.CommitOf(blocks[2], Sample.Key1), store.GetChainBlockCommit(chain));
        }
    }

    /// <summary>The newest blocks stand in the chain's database, too. Nothing of the rest of a damaged table is lost.</summary>
    [Theory]
    [InlineData("block", 5)]
    [InlineData("block", -1)]
    [InlineData("block", null)]
    [InlineData("tx", 5)]
    [InlineData("tx", -1)]
    [InlineData("tx", null)]
    public void A_damaged_table_costs_a_chain_none_of_its_newest_blocks(string records, int? wrongByte)
    {
        var path = Path.Combine(Folder, "tables");
        var blocks = Chained([Sample.Tx(0, Sample.Key1)], [Sample.Tx(1, Sample.Key1)]);
        using (var store = new RocksDBStore(path))
        {
            foreach (var block in blocks)
            {
                store.PutBlock(block);
                store.AppendIndex(Chain, block.Hash);
            }
        }

        new RocksDBStore(path).Dispose(); // makes tables of the journals
        var epochs = Directory.GetDirectories(Path.Combine(path, records), "epoch*");
        foreach (var table in epochs.SelectMany(epoch => Directory.GetFiles(epoch, "*.sst")))
        {
            var bytes = File.ReadAllBytes(table);
            File.Delete(table);
            if (wrongByte is { } place)
            {
                bytes[place < 0 ? ^-place : place] ^= 1;
                File.WriteAllBytes(table, bytes);
            }
        }

        for (var start = 0; start < 2; start++)
        {
            using var store = new RocksDBStore(path);
            Assert.All(blocks, block => Assert.Equal(block, store.GetBlock(block.Hash)));
        }
    }

    /// <summary>What the cut takes names the newest table. An index that is lost as well is made anew from all of them.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_list_of_files_that_is_cut_short_or_lost_costs_a_chain_no_block(bool isListLost, bool isIndexLost)
    {
        var path = Path.Combine(Folder, "listed");
        Block[] blocks = [Sample.Genesis, Sample.Next(Sample.Genesis), Sample.Next(Sample.Next(Sample.Genesis))];
        foreach (var block in blocks)
        {
            using var store = new RocksDBStore(path);
            store.PutBlock(block); // makes a table of the journal of the start before
        }

        using (var store = new RocksDBStore(path))
        {
            Assert.NotNull(store.GetBlockDigest(blocks[^1].Hash));
        }

        var epoch = Directory.GetDirectories(Path.Combine(path, "block"), "epoch*").Single();
        var list = Directory.GetFiles(epoch, "MANIFEST-*").Single();
        var bytes = File.ReadAllBytes(list);
        File.WriteAllBytes(list, bytes[..bytes.AsSpan().LastIndexOf(blocks[^1].Hash.ToByteArray())]);
        if (isListLost)
        {
            File.Delete(Path.Combine(epoch, "CURRENT")); // tells which list holds
        }

        if (isIndexLost)
        {
            Directory.Delete(Path.Combine(path, "block", "blockindex"), recursive: true);
        }

        for (var start = 0; start < 2; start++)
        {
            using var store = new RocksDBStore(path);
            Assert.All(blocks, block => Assert.Equal(block.Hash, store.GetBlockDigest(block.Hash)?.Hash));
        }
    }

    /// <summary>
    /// A full disk leaves a list that was never in use, and a repair would need as much room as the database has already. Where a world was
    /// copied over another one, the lists of the other one are still there.
    /// </summary>
    [Theory]
    [InlineData("MANIFEST-000099")]
    [InlineData("MANIFEST-000099", "OPTIONS-000100")]
    public void A_newer_list_of_files_is_no_damage_when_it_was_never_in_use_or_is_of_another_database(params string[] files)
    {
        var (path, _) = WriteChain();
        foreach (var database in Directory.GetFiles(path, "CURRENT", SearchOption.AllDirectories).Select(Path.GetDirectoryName))
        {
            Array.ForEach(files, file => File.WriteAllBytes(Path.Combine(database!, file), []));
        }

        new RocksDBStore(path).Dispose();
        Assert.Empty(Directory.GetDirectories(path, "*.damaged", SearchOption.AllDirectories));
    }

    /// <summary>Heights are not looked through at each start.</summary>
    [Fact]
    public void Heights_that_cannot_be_read_are_there_at_the_next_start()
    {
        var path = Path.Combine(Folder, "heights");
        List<Block> blocks = [Sample.Genesis];
        while (blocks.Count < 200)
        {
            blocks.Add(Sample.Next(blocks[^1]));
        }

        using (var store = new RocksDBStore(path))
        {
            foreach (var block in blocks)
            {
                store.PutBlock(block);
                store.AppendIndex(Chain, block.Hash);
            }

            store.PutChainBlockCommit(Chain, Sample.CommitOf(blocks[^1], Sample.Key1));
            store.SetCanonicalChainId(Chain);
        }

        new RocksDBStore(path).Dispose(); // makes a table of the journal
        var table = Directory.GetFiles(Path.Combine(path, "chain"), "*.sst").Single();
        var bytes = File.ReadAllBytes(table);
        bytes[bytes.AsSpan().LastIndexOf(blocks[150].Hash.ToByteArray())] ^= 1;
        File.WriteAllBytes(table, bytes);
        using (var store = new RocksDBStore(path))
        {
            Assert.False(RocksDBStore.HasUnreadableChain(path));
            Assert.Throws<RocksDbException>(() => store.IterateIndexes(Chain).Count());
            Assert.True(RocksDBStore.HasUnreadableChain(path));
        }

        using var again = new RocksDBStore(path);
        Assert.Equal(blocks.Select(block => block.Hash), again.IterateIndexes(again.GetCanonicalChainId()!.Value));
        Assert.False(RocksDBStore.HasUnreadableChain(path));
    }

    /// <summary>Some file systems leave zeros where a power cut came before the data. Then the newest block's commit can be gone, too.</summary>
    [Fact]
    public void Zeros_at_the_end_of_two_journals_cost_a_chain_its_newest_block_at_most()
    {
        var (path, blocks) = WriteChain();
        string[] journals = [Journal(path, "chain"), Journal(path, "blockpercept")];
        var damaged = Path.Combine(Folder, "zeros");
        CopyChain(path, damaged, file =>
        {
            var bytes = File.ReadAllBytes(file);
            if (journals.Contains(file))
            {
                bytes.AsSpan(bytes.Length * 2 / 3).Clear();
            }

            return bytes;
        });

        using var store = new RocksDBStore(damaged);

        var chain = store.GetCanonicalChainId()!.Value;
        Assert.Equal(blocks.SkipLast(1).Select(block => block.Hash), store.IterateIndexes(chain));
        Assert.Equal(blocks[^2].Hash, (store.GetBlockCommit(blocks[^2].Hash) ?? store.GetChainBlockCommit(chain))!.BlockHash);
    }

    /// <summary>Only what nothing else knows is worth giving a chain up for. Damage shows when it is read or merged.</summary>
    [Theory]
    [InlineData("txbindex")]
    [InlineData("txexec")]
    [InlineData("blockcommit")]
    [InlineData("blockpercept")]
    public void A_wrong_bit_in_a_table_that_a_chain_can_do_without_costs_it_nothing(string database)
    {
        var (path, blocks) = WriteChain();
        var tx = blocks.SelectMany(block => block.Transactions).First();
        TxExecution execution = new(blocks[^1].Hash, tx.Id, fail: false, default, default, Array.Empty<string?>());
        var commit = Sample.CommitOf(blocks[^1], Sample.Key1);
        using (var store = new RocksDBStore(path)) // each start makes a table of the journal
        {
            store.PutBlockCommit(commit);
            store.PutTxExecution(execution);
        }

        new RocksDBStore(path).Dispose();
        foreach (var table in Directory.GetFiles(Path.Combine(path, database), "*.sst"))
        {
            var bytes = File.ReadAllBytes(table);
            bytes[5] ^= 1;
            File.WriteAllBytes(table, bytes);
        }

        for (var start = 0; start < 5; start++)
        {
            using var store = new RocksDBStore(path);
            _ = store.GetTxExecution(blocks[^1].Hash, tx.Id);
            _ = store.GetBlockCommitHashes();
            _ = store.IterateTxIdBlockHashIndex(tx.Id).Count();
            store.PutBlockCommit(commit);
            store.PutTxExecution(execution);
            store.PutTxIdBlockHashIndex(tx.Id, blocks[^1].Hash);
            store.PutChainBlockCommit(Chain, commit);
            Assert.Equal([blocks[^1].Hash], store.GetBlockCommitHashes());
            Assert.NotNull(store.GetTxExecution(blocks[^1].Hash, tx.Id));
            Assert.Contains(blocks[^1].Hash, store.IterateTxIdBlockHashIndex(tx.Id));
            Assert.Equal(blocks[^1].Hash, store.GetChainBlockCommit(Chain)!.BlockHash);
        }
    }

    /// <summary>The databases beside it hold all that it knows. Damage of a table shows when it is read, else at the start.</summary>
    [Theory]
    [InlineData("block/blockindex", "*.sst")]
    [InlineData("block/blockindex", "*.log")]
    [InlineData("tx/txindex", "*.sst")]
    [InlineData("tx/txindex", "*.log")]
    [InlineData("tx/txindex", null)]
    public void A_lost_index_is_made_anew(string index, string? damaged)
    {
        var path = Path.Combine(Folder, "indexed");
        Block[] blocks = [Sample.Genesis, Sample.Next(Sample.Genesis)];
        using (var store = new RocksDBStore(path))
        {
            Array.ForEach(blocks, store.PutBlock);
        }

        if (damaged is null)
        {
            Directory.Delete(Path.Combine(path, index), recursive: true);
        }
        else
        {
            if (damaged == "*.sst")
            {
                new RocksDBStore(path).Dispose(); // makes a table of the journal
            }

            var file = Directory.GetFiles(Path.Combine(path, index), damaged).Single();
            var bytes = File.ReadAllBytes(file);
            bytes[5] ^= 1;
            File.WriteAllBytes(file, bytes);
        }

        for (var start = 0; start < 2; start++)
        {
            using var store = new RocksDBStore(path);
            Assert.Equal(blocks.Select(block => block.Hash).ToHashSet(), store.IterateBlockHashes().ToHashSet());
            Assert.All(blocks, block => Assert.Equal(block.Hash, store.GetBlockDigest(block.Hash)?.Hash));
            Assert.All(blocks.SelectMany(block => block.Transactions), tx => Assert.Equal(tx, store.GetTransaction(tx.Id)));
        }
    }

    /// <summary>Also where there was none.</summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_database_that_was_put_aside_comes_back_when_nothing_goes_without_it(bool isThere, bool fails)
    {
        var (path, aside) = (Path.Combine(Folder, "tried"), Path.Combine(Folder, "tried.damaged"));
        if (isThere)
        {
            Directory.CreateDirectory(Path.Combine(path, "old"));
        }

        var trouble = Record.Exception(() => DatabaseFolder.TryWithout(path, aside, () =>
        {
            Assert.False(Directory.Exists(path));
            Directory.CreateDirectory(Path.Combine(path, "new"));
            return fails ? throw new IOException() : 0;
        }));

        Assert.Equal(fails, trouble is IOException);
        Assert.Equal((isThere && fails, !fails), (Directory.Exists(Path.Combine(path, "old")), Directory.Exists(Path.Combine(path, "new"))));
        Assert.False(Directory.Exists(aside));
    }

    /// <summary>A disk of its own has one. Here nobody's rights show what a player meets.</summary>
    [Fact]
    [SupportedOSPlatform("linux")]
    public void A_folder_that_only_the_system_may_read_stops_nobody()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux gives one thread the rights of somebody else.");
        const int nobody = 65534;
        File.SetUnixFileMode(Folder, (UnixFileMode)0b111_101_101);
        var disk = Path.Combine(Folder, "disk");
        var found = Directory.CreateDirectory(Path.Combine(disk, "lost+found"));
        var rights = found.UnixFileMode;
        found.UnixFileMode = UnixFileMode.None;
        var user = SetUserOfFiles(nobody);
        try
        {
            Assert.Throws<UnauthorizedAccessException>(() => found.GetFiles());
            DatabaseFolder.Settle(disk);
            DatabaseFolder.FlushToDisk(disk);
            Assert.Null(RocksDBUtils.FindDamage(disk));
        }
        finally
        {
            SetUserOfFiles(user);
            found.UnixFileMode = rights; // else only root could delete it
        }
    }

    [Fact]
    public void What_was_opened_is_closed_when_one_database_fails()
    {
        var path = Path.Combine(Folder, "other");
        new RocksDBStore(path).Dispose();
        using (RocksDBUtils.OpenRocksDb(new(), Path.Combine(path, "txexec")))
        {
            Assert.Throws<RocksDbException>(() => new RocksDBStore(path));
        }

        using var store = new RocksDBStore(path); // nobody holds a lock any more
        Assert.Empty(store.ListChainIds());
    }

    [Fact]
    public void Opens_beside_a_running_primary()
    {
        using var secondary = new RocksDBStore(Folder, type: RocksDBInstanceType.Secondary);

        Assert.Empty(secondary.ListChainIds());
    }

    [Fact]
    public void Few_open_databases_serve_many_days_and_readers()
    {
        using var store = new RocksDBStore(Path.Combine(Folder, "days"), txCacheSize: 2, dbConnectionCacheSize: 2);
        Transaction[] txs = [.. Enumerable.Range(0, 12).Select(
            day => Transaction.Create(day, Sample.Key1, null, [Null.Value], timestamp: Sample.Time.AddDays(day)))];
        Array.ForEach(txs, store.PutTransaction);

        Parallel.For(0, 400, i => Assert.Equal(txs[i % 12], store.GetTransaction(txs[i % 12].Id)));

        Assert.Equal(13, Directory.GetDirectories(Path.Combine(Folder, "days", "tx")).Length);
    }

    [Fact]
    public void Full_blocks_leave_less_room_for_others()
    {
        using RocksDBStore store = new(Path.Combine(Folder, "full"));

        Assert.Equal(12, Kept(0));
        Assert.Equal(8, Kept(5));

        int Kept(int transactions)
        {
            BlockSet blocks = new(store, 16);
            Block[] some = [.. Enumerable.Range(0, 12).Select(i => BlockChain.ProposeGenesisBlock(
                Sample.Key1,
                transactions: [.. Enumerable.Range(0, transactions).Select(nonce => Transaction.Create(nonce, Sample.Key1, null, []))],
                timestamp: Sample.Time.AddSeconds(i)))];
            Array.ForEach(some, block => blocks[block.Hash] = block);
            return some.AsEnumerable().Reverse().TakeWhile(block => ReferenceEquals(block, blocks[block.Hash])).Count();
        }
    }

    /// <summary>Whoever signs a transaction may date it as he likes.</summary>
    [Fact]
    public void Transactions_of_a_block_are_kept_by_the_blocks_time()
    {
        var folder = Path.Combine(Folder, "dated");
        using var store = new RocksDBStore(folder);
        store.PutBlock(BlockChain.ProposeGenesisBlock(
            Sample.Key1,
            transactions: [.. Enumerable.Range(0, 5)
                .Select(day => Transaction.Create(day, Sample.Key1, null, [], timestamp: Sample.Time.AddYears(day)))],
            timestamp: Sample.Time));

        string[] kept = [$"epoch{Sample.Time.ToUnixTimeSeconds() / 86400}", "txindex"];
        Assert.Equal(kept, Directory.GetDirectories(Path.Combine(folder, "tx")).Select(Path.GetFileName).Order());
    }

    /// <summary>Each chain had a column family of its own, and keys without the chain's id.</summary>
    [Fact]
    public void Takes_the_canonical_chain_over_from_the_older_layout()
    {
        var store = Path.Combine(Folder, "old");
        var path = Path.Combine(store, "chain");
        Guid[] chains = [Guid.NewGuid(), Guid.NewGuid()];
        BlockHash[] hashes = [.. Enumerable.Range(1, 4).Select(i => new BlockHash(Enumerable.Repeat((byte)i, 32).ToArray()))];
        Directory.CreateDirectory(path);
        using (var old = OpenOld(path))
        {
            RocksDbSharp.ColumnFamilyHandle[] families = [.. chains.Select(id => old.CreateColumnFamily(new(), id.ToString()))];
            old.Put("C"u8.ToArray(), chains[1].ToByteArray());
            (int Chain, byte Height, int Hash)[] heights = [(0, 0, 0), (0, 1, 1), (0, 2, 3), (1, 2, 2)];
            foreach ((var chain, var height, var hash) in heights)
            {
                old.Put((byte[])[(byte)'I', .. Number(height)], hashes[hash].ToByteArray(), families[chain]);
            }

            old.Put("P"u8.ToArray(), chains[0].ToByteArray(), families[1]);
            old.Put("p"u8.ToArray(), Number(1), families[1]);
            old.Put("c"u8.ToArray(), Number(3), families[1]);
            old.Put((byte[])[(byte)'N', .. Sample.Key1.Address.ByteArray], Number(7), families[1]);
        }

        RocksDBStore.MigrateChainDBFromColumnFamilies(path);
        Directory.Move(path, path + ".old"); // as if stopped between the two moves
        RocksDBStore.MigrateChainDBFromColumnFamilies(path);

        using var migrated = new RocksDBStore(store);
        Assert.Equal([chains[1]], migrated.ListChainIds());
        Assert.Equal(chains[1], migrated.GetCanonicalChainId());
        Assert.Equal(hashes[..3], migrated.IterateIndexes(chains[1]));
        Assert.Equal((3, 7), (migrated.CountIndex(chains[1]), migrated.GetTxNonce(chains[1], Sample.Key1.Address)));

        static byte[] Number(long number) => RocksDBStoreBitConverter.GetBytes(number);
    }

    [Fact]
    public void The_older_layout_stays_when_no_chain_is_the_canonical_one()
    {
        var path = Path.Combine(Folder, "old");
        Directory.CreateDirectory(path);
        using (var old = OpenOld(path))
        {
            old.CreateColumnFamily(new(), $"{Guid.Empty}");
        }

        Assert.Throws<InvalidOperationException>(() => RocksDBStore.MigrateChainDBFromColumnFamilies(path));
        Assert.Contains($"{Guid.Empty}", RocksDb.ListColumnFamilies(new DbOptions(), path));
    }

    protected override IStore Open() => new RocksDBStore(Folder);

    /// <summary>By the library's own classes: it has to read what others have written.</summary>
    private static RocksDbSharp.RocksDb OpenOld(string path) =>
        RocksDbSharp.RocksDb.Open(new RocksDbSharp.DbOptions().SetCreateIfMissing(), path, new RocksDbSharp.ColumnFamilies());

    private static string Journal(string path, string database) => Directory.GetFiles(Path.Combine(path, database), "*.log").Single();

    private static List<Block> Chained(params Transaction[][] contents)
    {
        List<Block> blocks = [Sample.Genesis];
        foreach (var content in contents)
        {
            BlockMetadata metadata = new(
                blocks.Count, Sample.Time.AddDays(blocks.Count), Sample.Key1.PublicKey, blocks[^1].Hash, BlockContent.DeriveTxHash(content),
                blocks.Count == 1 ? null : Sample.CommitOf(blocks[^1], Sample.Key1), null);
            blocks.Add(new BlockContent(metadata, [.. content], []).Propose().Sign(Sample.Key1, default));
        }

        return blocks;
    }

    private static void CopyChain(string path, string damaged, Func<string, byte[]> read)
    {
        foreach (var file in Directory.GetFiles(path, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(damaged, Path.GetRelativePath(path, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.WriteAllBytes(copy, read(file));
        }
    }

    private (string Path, List<Block> Blocks) WriteChain()
    {
        var path = Path.Combine(Folder, "whole");
        List<Block> blocks = [Sample.Genesis];
        using (var store = new RocksDBStore(path))
        {
            for (; blocks.Count < 6; blocks.Add(Sample.Next(blocks[^1])))
            {
                store.PutBlock(blocks[^1]);
                store.AppendIndex(Chain, blocks[^1].Hash);
                foreach (var tx in blocks[^1].Transactions)
                {
                    store.IncreaseTxNonce(Chain, tx.Signer, 1 - store.GetTxNonce(Chain, tx.Signer));
                }

                store.PutChainBlockCommit(Chain, Sample.CommitOf(blocks[^1], Sample.Key1));
            }

            store.SetCanonicalChainId(Chain);
        }

        blocks.RemoveAt(5);
        return (path, blocks);
    }

    /// <returns>Whose rights the thread had before.</returns>
    [LibraryImport("libc", EntryPoint = "setfsuid")]
    private static partial int SetUserOfFiles(int user);
}
