namespace Libzarn.Store.Trie;

using System.Collections.Concurrent;

public class MemoryKeyValueStore : IKeyValueStore
{
    private readonly ConcurrentDictionary<KeyBytes, byte[]> _dictionary = new();

    public byte[] Get(KeyBytes key) =>
        _dictionary.TryGetValue(key, out var value) ? value : throw new KeyNotFoundException($"No such key: {key}.");

    public void Set(KeyBytes key, byte[] value) => _dictionary[key] = value;

    public void Set(IDictionary<KeyBytes, byte[]> values)
    {
        foreach ((var key, var value) in values)
        {
            _dictionary[key] = value;
        }
    }

    public void Delete(KeyBytes key) => _dictionary.TryRemove(key, out _);

    public void Delete(IEnumerable<KeyBytes> keys)
    {
        foreach (var key in keys)
        {
            Delete(key);
        }
    }

    public bool Exists(KeyBytes key) => _dictionary.ContainsKey(key);

    public IEnumerable<KeyBytes> ListKeys() => _dictionary.Keys;

    public void Dispose() => GC.SuppressFinalize(this);
}
