namespace Libzarn.Store.Trie;

/// <summary>Keeps the recently used records of a slower store in memory.</summary>
public class CacheableKeyValueStore(IKeyValueStore keyValueStore, int cacheSize) : IKeyValueStore
{
    private readonly LruCache<KeyBytes, byte[]> _cache = new(cacheSize);

    public byte[] Get(KeyBytes key)
    {
        if (_cache.TryGet(key, out var cached))
        {
            return cached;
        }

        var value = keyValueStore.Get(key) ?? throw new KeyNotFoundException($"No such key: ${key}.");
        _cache.Set(key, value);
        return value;
    }

    public void Set(KeyBytes key, byte[] value)
    {
        keyValueStore.Set(key, value);
        _cache.Set(key, value);
    }

    public void Set(IDictionary<KeyBytes, byte[]> values)
    {
        keyValueStore.Set(values);
        foreach ((var key, var value) in values)
        {
            _cache.Set(key, value);
        }
    }

    public void Delete(KeyBytes key)
    {
        keyValueStore.Delete(key);
        _cache.Remove(key);
    }

    public void Delete(IEnumerable<KeyBytes> keys)
    {
        KeyBytes[] all = [.. keys];
        keyValueStore.Delete(all);
        foreach (var key in all)
        {
            _cache.Remove(key);
        }
    }

    public bool Exists(KeyBytes key) => _cache.TryGet(key, out _) || keyValueStore.Exists(key);

    public IEnumerable<KeyBytes> ListKeys() => keyValueStore.ListKeys();

    public void Dispose()
    {
        keyValueStore.Dispose();
        GC.SuppressFinalize(this);
    }
}
