namespace Libzarn.RocksDBStore;

using System.Globalization;
using Libzarn.Store;
using Libzarn.Store.Trie;

/// <summary>
/// Records by id, kept in one database for each stretch of time, so that old ones can stay closed. An index says in which
/// database a record is.
/// </summary>
internal sealed class EpochTable<T>(
    char prefix,
    int epochUnitSeconds,
    int cacheSize,
    IOrderedDatabase index,
    EpochDatabases epochs,
    Func<byte[], T> decode) : IDisposable
    where T : notnull
{
    private readonly LruCache<KeyBytes, T> _cache = new(cacheSize);
    private readonly ReaderWriterLockSlim _lock = new();

    /// <summary>The index also names what damage has taken from the databases.</summary>
    public bool Contains(byte[] id) => TryGet(id, out _);

    public bool TryGet(byte[] id, out T? record)
    {
        var cacheKey = new KeyBytes(id);
        if (_cache.TryGet(cacheKey, out record))
        {
            return true;
        }

        var key = Key(id);
        _lock.EnterReadLock();
        try
        {
            if (index.Get(key) is not { } epoch
                || epochs.Use(RocksDBStoreBitConverter.GetString(epoch), database => database.Get(key)) is not { } bytes)
            {
                return false;
            }

            record = decode(bytes);
            _cache.Set(cacheKey, record);
            return true;
        }
        finally
        {
            _lock.ExitReadLock();
        }
    }

    /// <summary>The index is written last: what it names is always there.</summary>
    public void Put(byte[] id, DateTimeOffset timestamp, T record, byte[] encoded)
    {
        var key = Key(id);
        var epoch = string.Create(CultureInfo.InvariantCulture, $"epoch{timestamp.ToUnixTimeSeconds() / epochUnitSeconds}");
        _lock.EnterWriteLock();
        try
        {
            Change(epoch, database => database.Put(key, encoded));
            index.Put(key, RocksDBStoreBitConverter.GetBytes(epoch));
            _cache.Set(new KeyBytes(id), record);
        }
        finally
        {
            _lock.ExitWriteLock();
        }
    }

    public bool Delete(byte[] id)
    {
        var key = Key(id);
        if (!index.Contains(key))
        {
            return false;
        }

        _lock.EnterWriteLock();
        try
        {
            if (index.Get(key) is not { } epoch)
            {
                return false;
            }

            _cache.Remove(new KeyBytes(id));
            index.Delete(key);
            Change(RocksDBStoreBitConverter.GetString(epoch), database => database.Delete(key));
            return true;
        }
        finally
        {
            _lock.ExitWriteLock();
        }
    }

    public IEnumerable<byte[]> Ids() => index.ScanPrefix([(byte)prefix]).Select(record => record.Key[1..]);

    /// <summary>One database after the other, for whoever reads them all.</summary>
    public IEnumerable<byte[]> IdsByEpoch() => index.ScanPrefix([(byte)prefix])
        .OrderBy(record => RocksDBStoreBitConverter.GetString(record.Value), StringComparer.Ordinal)
        .Select(record => record.Key[1..]);

    public void Dispose()
    {
        index.Dispose();
        epochs.Dispose();
        _lock.Dispose();
    }

    private byte[] Key(byte[] id) => [(byte)prefix, .. id];

    private void Change(string epoch, Action<IOrderedDatabase> change) => epochs.Use(epoch, database =>
    {
        change(database);
        return true;
    });
}
