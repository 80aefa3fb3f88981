namespace Libzarn.RocksDBStore;

/// <summary>
/// The open ones among many databases. Those that were not used for longest are closed when there are too many, but none
/// that is in use.
/// </summary>
internal sealed class EpochDatabases(int capacity, Func<string, IOrderedDatabase> open) : IDisposable
{
    private readonly Lock _lock = new();
    private readonly Dictionary<string, Entry> _open = [];
    private long _clock;

    public TResult Use<TResult>(string name, Func<IOrderedDatabase, TResult> action)
    {
        var entry = Enter(name);
        try
        {
            return action(entry.Database);
        }
        finally
        {
            Leave(entry);
        }
    }

    public void Dispose()
    {
        lock (_lock)
        {
            foreach (var entry in _open.Values)
            {
                entry.Database.Dispose();
            }

            _open.Clear();
        }
    }

    private Entry Enter(string name)
    {
        lock (_lock)
        {
            if (!_open.TryGetValue(name, out var entry))
            {
                _open[name] = entry = new Entry(name, open(name));
            }

            entry.Users++;
            entry.UsedAt = _clock++;
            return entry;
        }
    }

    private void Leave(Entry entry)
    {
        lock (_lock)
        {
            entry.Users--;
            while (_open.Count > capacity && _open.Values.Where(other => other.Users == 0).MinBy(other => other.UsedAt) is { } oldest)
            {
                _open.Remove(oldest.Name);
                oldest.Database.Dispose();
            }
        }
    }

    private sealed class Entry(string name, IOrderedDatabase database)
    {
        public string Name => name;

        public IOrderedDatabase Database => database;

        public int Users { get; set; }

        public long UsedAt { get; set; }
    }
}
