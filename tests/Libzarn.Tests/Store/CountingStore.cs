namespace Libzarn.Tests.Store;

using Libzarn.Store.Trie;

/// <summary>Counts what is written and read, and lets a test break records.</summary>
public sealed class CountingStore : IKeyValueStore
{
    private readonly MemoryKeyValueStore _inner = new();

    public List<int> Batches { get; } = [];

    public int Reads { get; private set; }

    public byte[] Get(KeyBytes key)
    {
        Reads++;
        return _inner.Get(key);
    }

    public void Set(KeyBytes key, byte[] value) => _inner.Set(key, value);

    public void Set(IDictionary<KeyBytes, byte[]> values)
    {
        Batches.Add(values.Count);
        _inner.Set(values);
    }

    public void Delete(KeyBytes key) => _inner.Delete(key);

    public void Delete(IEnumerable<KeyBytes> keys) => _inner.Delete(keys);

    public bool Exists(KeyBytes key) => _inner.Exists(key);

    public IEnumerable<KeyBytes> ListKeys() => _inner.ListKeys();

    public void Dispose() => _inner.Dispose();
}
