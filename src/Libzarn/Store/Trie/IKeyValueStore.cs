namespace Libzarn.Store.Trie;

/// <summary>A map from bytes to bytes, in which the nodes of the tries are kept.</summary>
public interface IKeyValueStore : IDisposable
{
    byte[] Get(KeyBytes key);

    void Set(KeyBytes key, byte[] value);

    void Set(IDictionary<KeyBytes, byte[]> values);

    void Delete(KeyBytes key);

    void Delete(IEnumerable<KeyBytes> keys);

    bool Exists(KeyBytes key);

    IEnumerable<KeyBytes> ListKeys();
}
