namespace Libzarn.RocksDBStore;

using RocksDbSharp;

/// <summary>
/// A RocksDB database on disk. It closes once nothing uses it any more: closing it under a reader would end the process.
/// </summary>
public sealed class RocksDatabase(RocksDb db) : IOrderedDatabase
{
    private static readonly WriteOptions Synced = new WriteOptions().SetSync(true);

    private readonly Lock _lock = new();
    private int _users;
    private bool _closing;

    public byte[]? Get(byte[] key)
    {
        using var use = new Use(this);
        return db.Get(key);
    }

    public void Put(byte[] key, byte[] value)
    {
        using var use = new Use(this);
        db.Put(key, value);
    }

    public void Delete(byte[] key)
    {
        using var use = new Use(this);
        db.Remove(key);
    }

    public void Write(IEnumerable<(byte[] Key, byte[]? Value)> changes, bool sync = false)
    {
        using var use = new Use(this);
        using var batch = new WriteBatch();
        foreach ((var key, var value) in changes)
        {
            _ = value is null ? batch.Delete(key) : batch.Put(key, value);
        }

        db.Write(batch, sync ? Synced : null);
    }

    public IEnumerable<(byte[] Key, byte[] Value)> Scan(byte[] from)
    {
        using var use = new Use(this);
        using var iterator = db.NewIterator();
        for (iterator.Seek(from); iterator.Valid(); iterator.Next())
        {
            yield return (iterator.Key(), iterator.Value());
        }
    }

    public void TryCatchUpWithPrimary()
    {
        using var use = new Use(this);
        db.TryCatchUpWithPrimary();
    }

    public void Dispose()
    {
        lock (_lock)
        {
            if (_closing)
            {
                return;
            }

            _closing = true;
            if (_users > 0)
            {
                return;
            }
        }

        db.Dispose();
    }

    private void Enter()
    {
        lock (_lock)
        {
            ObjectDisposedException.ThrowIf(_closing, this);
            _users++;
        }
    }

    private void Leave()
    {
        lock (_lock)
        {
            if (--_users > 0 || !_closing)
            {
                return;
            }
        }

        db.Dispose();
    }

    private readonly struct Use : IDisposable
    {
        private readonly RocksDatabase _database;

        public Use(RocksDatabase database)
        {
            _database = database;
            database.Enter();
        }

        public void Dispose() => _database.Leave();
    }
}
