namespace Libzarn.Tests.Store;

using System.Text;
using Libzarn.RocksDBStore;
using Libzarn.Store.Trie;

/// <summary>What every key-value store promises.</summary>
public abstract class KeyValueStoreTests : IDisposable
{
    private readonly TemporaryFolder _directory = new();

    protected string Directory => _directory.Path;

    [Fact]
    public void Keeps_the_last_value_of_each_key()
    {
        using var store = Open();
        KeyBytes[] keys = [.. Enumerable.Range(0, 300).Select(i => new KeyBytes([(byte)i, (byte)(i >> 8), 0xff]))];

        store.Set(keys.ToDictionary(key => key, key => key.ToByteArray()));
        store.Set(keys[1], []);
        store.Set(keys[2], [7]);
        Assert.Equal([7], store.Get(keys[2]));
        store.Set(new Dictionary<KeyBytes, byte[]> { [keys[2]] = [8] });
        store.Delete(keys[3]);
        store.Delete(keys[3]);
        store.Delete(keys[100..200]);

        Assert.Equal(keys[0].ToByteArray(), store.Get(keys[0]));
        Assert.Empty(store.Get(keys[1]));
        Assert.Equal([8], store.Get(keys[2]));
        Assert.False(store.Exists(keys[3]));
        Assert.Equal(keys[..3].Concat(keys[4..100]).Concat(keys[200..]).ToHashSet(), store.ListKeys().ToHashSet());
    }

    [Fact]
    public void Names_a_missing_key()
    {
        using var store = Open();

        var e = Assert.Throws<KeyNotFoundException>(() => store.Get(new KeyBytes([0x0a, 0x0b])));

        Assert.Contains("KeyBytes (2 B) 0a0b", e.Message, StringComparison.Ordinal);
    }

    public void Dispose()
    {
        _directory.Dispose();
        GC.SuppressFinalize(this);
    }

    protected abstract IKeyValueStore Open();
}

public class MemoryKeyValueStoreTests : KeyValueStoreTests
{
    /// <summary>Keys that share a hash code would make every map of them slow.</summary>
    [Fact]
    public void Keys_have_hash_codes_of_their_own()
    {
        KeyBytes[] keys = [.. Enumerable.Range(0, 1000).Select(i => new KeyBytes($"{i:d40}"))];
        Assert.InRange(keys.Select(key => key.GetHashCode()).Distinct().Count(), 999, 1000);
    }

    protected override IKeyValueStore Open() => new MemoryKeyValueStore();
}

public class CacheableKeyValueStoreTests : KeyValueStoreTests
{
    protected override IKeyValueStore Open() => new CacheableKeyValueStore(new MemoryKeyValueStore(), 10);
}

public class PathlessKeyValueStoreTests : KeyValueStoreTests
{
    protected override IKeyValueStore Open() => new DefaultKeyValueStore(null);
}

public class DefaultKeyValueStoreTests : KeyValueStoreTests
{
    [Fact]
    public void Writes_one_whole_file_per_key()
    {
        using var store = Open();
        store.Set(new KeyBytes([0xab, 0x01]), Encoding.UTF8.GetBytes("first"));
        store.Set(new KeyBytes([0xab, 0x01]), Encoding.UTF8.GetBytes("second"));

        var file = Assert.Single(System.IO.Directory.GetFiles(Directory, "*", SearchOption.AllDirectories));
        Assert.Equal(Path.Combine(Directory, "ab01"), file);
        Assert.Equal("second", File.ReadAllText(file));
    }

    protected override IKeyValueStore Open() => new DefaultKeyValueStore(Directory);
}

public class RocksDBKeyValueStoreTests : KeyValueStoreTests
{
    [Fact]
    public void Lists_keys_in_the_order_of_their_bytes_and_keeps_them()
    {
        using (var store = Open())
        {
            store.Set(new KeyBytes([0x80]), [1]);
            store.Set(new KeyBytes([0x7f, 0xff]), [2]);
            store.Set(new KeyBytes([0x7f]), [3]);
        }

        using var reopened = Open();
        Assert.Equal(["7f", "7fff", "80"], reopened.ListKeys().Select(key => key.Hex));
    }

    /// <summary>Only the files tell what RocksDB has made of its options.</summary>
    [Fact]
    public void Tables_are_merged_by_the_dozen_and_have_filters()
    {
        using (var store = Open())
        {
            store.Set(new KeyBytes("a"), [1]);
            Assert.Contains("level0_file_num_compaction_trigger=12\n", Read("OPTIONS-*"), StringComparison.Ordinal);
        }

        Open().Dispose(); // moves the record from the journal into a table
        Assert.Contains("BloomFilter", Read("*.sst"), StringComparison.Ordinal);

        string Read(string file) => File.ReadAllText(System.IO.Directory.GetFiles(Directory, file).Single());
    }

    [Fact]
    public void A_secondary_follows_its_primary()
    {
        using var primary = new RocksDBKeyValueStore(Directory);
        using var secondary = new RocksDBKeyValueStore(Directory, RocksDBInstanceType.Secondary);
        primary.Set(new KeyBytes("a"), [1]);
        Assert.False(secondary.Exists(new KeyBytes("a")));

        secondary.TryCatchUpWithPrimary();

        Assert.Equal([1], secondary.Get(new KeyBytes("a")));
    }

    [Fact]
    public void Closing_waits_for_a_reader()
    {
        var store = Open();
        store.Set(new KeyBytes("a"), [1]);
        store.Set(new KeyBytes("b"), [2]);
        using var keys = store.ListKeys().GetEnumerator();
        keys.MoveNext();

        store.Dispose();

        Assert.Throws<ObjectDisposedException>(() => store.Exists(new KeyBytes("a")));
        Assert.True(keys.MoveNext());
        Assert.Equal(new KeyBytes("b"), keys.Current);
    }

    /// <summary>Otherwise what is left would pass for all there was.</summary>
    [Fact]
    public void A_list_that_cannot_be_read_to_its_end_fails()
    {
        using (var store = Open())
        {
            store.Set(Enumerable.Range(0, 1000).ToDictionary(i => new KeyBytes($"{i:d9}"), _ => new byte[100]));
        }

        Open().Dispose(); // moves the records from the journal into a table
        var table = System.IO.Directory.GetFiles(Directory, "*.sst").Single();
        var bytes = File.ReadAllBytes(table);
        bytes[bytes.Length / 2] ^= 1;
        File.WriteAllBytes(table, bytes);

        using var damaged = Open();
        var e = Assert.Throws<RocksDbException>(() => damaged.ListKeys().Count());
        Assert.StartsWith("Corruption", e.Message, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("IO error: While pread offset 8834210 len 4096: /states/000016.sst: Input/output error", true)]
    [InlineData("IO error: No space left on deviceWhile appending to file: /states/000017.log", false)]
    [InlineData("IO error: While open a file for random read: /states/000016.sst: Too many open files", false)]
    public void What_the_disk_cannot_read_is_damaged(string message, bool isDamage) =>
        Assert.Equal(isDamage, new RocksDbException(message).IsDamage);

    [Theory]
    [InlineData("CURRENT", 1, 0)]
    [InlineData("CURRENT", (byte)'M', 0)]
    [InlineData("CURRENT", 0, 16)]
    [InlineData("MANIFEST-*", 1, 0)]
    [InlineData("MANIFEST-*", 0, 20)]
    [InlineData("MANIFEST-*", 0, 20, true)]
    public void A_damaged_list_of_files_costs_no_record(string name, byte wrongBits, int lost, bool isHeldAtFirst = false)
    {
        for (var i = 0; i < 3; i++)
        {
            using var store = Open(); // each time, the journal becomes a table
            store.Set(new KeyBytes([(byte)i]), [1]);
        }

        var file = System.IO.Directory.GetFiles(Directory, name).Single();
        var bytes = File.ReadAllBytes(file);
        bytes[0] ^= wrongBits;
        File.WriteAllBytes(file, bytes[..^lost]);
        Assert.NotNull(RocksDBUtils.FindDamage(Directory));
        if (isHeldAtFirst)
        {
            var held = File.Open(file, FileMode.Open, FileAccess.Read, FileShare.None);
            _ = Task.Delay(100, CancellationToken.None).ContinueWith(_ => held.Dispose(), TaskScheduler.Default);
        }

        using (var repaired = Open())
        {
            Assert.Equal(3, repaired.ListKeys().Count());
        }

        Assert.Equal(bytes[..^lost], File.ReadAllBytes(Path.Combine($"{Directory}.damaged", Path.GetFileName(file))));
        System.IO.Directory.Delete($"{Directory}.damaged", recursive: true);
    }

    protected override IKeyValueStore Open() => new RocksDBKeyValueStore(Directory);
}
