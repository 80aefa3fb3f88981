namespace Libzarn.RocksDBStore;

/// <summary>
/// A RocksDB database on disk. It closes once nothing uses it any more: closing it under a reader would end the process. After a write
/// that failed RocksDB takes no more, even when the disk has room again; so the database is opened anew.
/// </summary>
public sealed class RocksDatabase(Func<RocksDb> open) : IOrderedDatabase
{
    private readonly Lock _lock = new();
    private RocksDb? _db = open();
    private bool _failed;
    private int _users;
    private bool _closing;

    public byte[]? Get(byte[] key)
    {
        using var use = new Use(this);
        return _db!.Get(key);
    }

    public void Put(byte[] key, byte[] value)
    {
        using var use = new Use(this);
        Change(db => db.Put(key, value));
    }

    public void Delete(byte[] key)
    {
        using var use = new Use(this);
        Change(db => db.Delete(key));
    }

    public void Write(IEnumerable<(byte[] Key, byte[]? Value)> changes, bool sync = false)
    {
        using var use = new Use(this);
        Change(db => db.Write(changes, sync));
    }

    public IEnumerable<(byte[] Key, byte[] Value)> Scan(byte[] from)
    {
        using var use = new Use(this);
        foreach (var record in _db!.Scan(from))
        {
            yield return record;
        }
    }

    public void TryCatchUpWithPrimary()
    {
        using var use = new Use(this);
        _db!.TryCatchUpWithPrimary();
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

        _db?.Dispose();
    }

    private void Change(Action<RocksDb> change)
    {
        try
        {
            change(_db!);
        }
        catch (RocksDbException)
        {
            _failed = true;
            throw;
        }
    }

    private void Enter()
    {
        lock (_lock)
        {
            ObjectDisposedException.ThrowIf(_closing, this);
            if (_failed && _users == 0)
            {
                _db?.Dispose();
                _db = null;
                _db = open();
                _failed = false;
            }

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

        _db?.Dispose();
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
