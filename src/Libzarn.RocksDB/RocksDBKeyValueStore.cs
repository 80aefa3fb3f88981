namespace Libzarn.RocksDBStore;

using Libzarn.Store.Trie;

public class RocksDBKeyValueStore : IKeyValueStore
{
    private readonly IOrderedDatabase _keyValueDb;

    public RocksDBKeyValueStore(string path, RocksDBInstanceType type = RocksDBInstanceType.Primary, DbOptions? options = null)
        : this(
            new RocksDatabase(
                () => RocksDBUtils.OpenRocksDb(options ?? DefaultOptions, path, null, type),
                tell: damage => File.WriteAllText(NoteIn(path), damage.Message)),
            type)
    {
    }

    internal RocksDBKeyValueStore(IOrderedDatabase keyValueDb, RocksDBInstanceType type)
    {
        _keyValueDb = keyValueDb;
        Type = type;
    }

    /// <summary>The newest records stay in memory until 8 MB of them go into a table, and are read again at each start.</summary>
    public static DbOptions DefaultOptions { get; } = new()
    {
        WriteBufferSize = 8 << 20,
        CreateIfMissing = true,
        KeepLogFileNum = 2,
        TablesToMerge = 12, // with RocksDB's 4, a third of all work in a grown world goes into merging
        FilterBitsPerKey = 10,
        SoftPendingCompactionBytesLimit = 1_000_000_000_000,
        HardPendingCompactionBytesLimit = 1_038_176_821_042,
    };

    public RocksDBInstanceType Type { get; }

    /// <summary>Whether a record could not be read since the store was made. Opening it says nothing about most of them.</summary>
    public static bool IsKnownAsDamaged(string path) => File.Exists(NoteIn(path));

    public byte[] Get(KeyBytes key) => _keyValueDb.Get(key.ToByteArray()) ?? throw new KeyNotFoundException($"No such key: ${key}.");

    public void Set(KeyBytes key, byte[] value) => _keyValueDb.Put(key.ToByteArray(), value);

    public void Set(IDictionary<KeyBytes, byte[]> values) =>
        _keyValueDb.Write(values.Select(entry => (entry.Key.ToByteArray(), (byte[]?)entry.Value)));

    public void Delete(KeyBytes key) => _keyValueDb.Delete(key.ToByteArray());

    public void Delete(IEnumerable<KeyBytes> keys)
    {
        foreach (var key in keys)
        {
            Delete(key);
        }
    }

    public bool Exists(KeyBytes key) => _keyValueDb.Get(key.ToByteArray()) is not null;

    public IEnumerable<KeyBytes> ListKeys() => _keyValueDb.Scan([]).Select(record => new KeyBytes(record.Key));

    public void TryCatchUpWithPrimary() => _keyValueDb.TryCatchUpWithPrimary();

    private static string NoteIn(string path) => Path.Combine(path, RocksDBStore.DamageNote);

    public void Dispose()
    {
        _keyValueDb.Dispose();
        GC.SuppressFinalize(this);
    }
}
