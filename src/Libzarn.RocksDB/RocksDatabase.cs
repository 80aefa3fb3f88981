namespace Libzarn.RocksDBStore;

/// <summary>
/// A RocksDB database on disk. It closes once nothing uses it any more: closing it under a reader would end the process. After a write
/// that failed RocksDB takes no more, even when the disk has room again; so the database is opened anew.
/// </summary>
/// <param name="open">Opens the database.</param>
/// <param name="replace">
/// Puts another database in the place of a damaged one, and opens it. Only for records that nobody needs or that can be found again; who
/// asks for others is told of the damage.
/// </param>
/// <param name="tell">Hears of damage that is met.</param>
public sealed class RocksDatabase(
    Func<RocksDb> open, Func<RocksDbException, RocksDb>? replace = null, Action<RocksDbException>? tell = null) : IOrderedDatabase
{
    private readonly Lock _lock = new();
    private RocksDb? _db = open();
    private bool _failed;
    private RocksDbException? _damage;
    private int _users;
    private bool _closing;

    public byte[]? Get(byte[] key)
    {
        for (var tries = 0; tries < 2; tries++)
        {
            try
            {
                using var use = new Use(this);
                return _db!.Get(key);
            }
            catch (RocksDbException e) when (NoteDamage(e))
            {
                // The next try reads what has taken the place of the damaged database.
            }
        }

        return null;
    }

    public void Put(byte[] key, byte[] value) => Change(db => db.Put(key, value));

    public void Delete(byte[] key) => Change(db => db.Delete(key));

    public void Write(IEnumerable<(byte[] Key, byte[]? Value)> changes, bool sync = false) => Change(db => db.Write(changes, sync));

    public IEnumerable<(byte[] Key, byte[] Value)> Scan(byte[] from)
    {
        byte[]? last = null;
        for (var tries = 0; tries < 2; tries++)
        {
            using var use = new Use(this);
            using var records = _db!.Scan(last is null ? from : [.. last, 0]).GetEnumerator();
            while (HasNext(records))
            {
                last = records.Current.Key;
                yield return records.Current;
            }

            if (_damage is null)
            {
                break;
            }
        }

        bool HasNext(IEnumerator<(byte[] Key, byte[] Value)> records)
        {
            try
            {
                return records.MoveNext();
            }
            catch (RocksDbException e) when (NoteDamage(e))
            {
                return false;
            }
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
            Try();
        }
        catch (RocksDbException e) when (NoteDamage(e))
        {
            Try();
        }

        void Try()
        {
            using var use = new Use(this);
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
    }

    /// <returns>Whether the next use begins with another database.</returns>
    private bool NoteDamage(RocksDbException e)
    {
        if (e.IsDamage)
        {
            tell?.Invoke(e);
        }

        if (replace is null || !e.IsDamage)
        {
            return false;
        }

        _damage = e;
        return true;
    }

    private void Enter()
    {
        lock (_lock)
        {
            ObjectDisposedException.ThrowIf(_closing, this);
            if ((_failed || _damage is not null) && _users == 0)
            {
                _db?.Dispose();
                _db = null;
                _db = _damage is null ? open() : replace!(_damage);
                _failed = false;
                _damage = null;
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
