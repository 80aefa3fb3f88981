namespace Libzarn.Store.Trie;

using Zio;

/// <summary>One file per key, named by the key's hexadecimal digits; without a path in a file tree in memory.</summary>
public class DefaultKeyValueStore : IKeyValueStore
{
    /// <summary>Beside the keys, where no listing finds it.</summary>
    private static readonly UPath UnfinishedFiles = UPath.Root / "unfinished";

    private readonly IFileSystem _root;

    public DefaultKeyValueStore(string? path)
    {
        _root = FileTree.Open(path);
        _root.CreateDirectory(UnfinishedFiles);
    }

    public byte[] Get(KeyBytes key) => _root.ReadIfExists(PathOf(key)) ?? throw new KeyNotFoundException($"No such key: {key}.");

    public void Set(KeyBytes key, byte[] value) =>
        _root.WriteWhole(PathOf(key), UnfinishedFiles / Guid.NewGuid().ToString("N"), value);

    public void Set(IDictionary<KeyBytes, byte[]> values)
    {
        foreach ((var key, var value) in values)
        {
            Set(key, value);
        }
    }

    public void Delete(KeyBytes key) => _root.DeleteFile(PathOf(key));

    public void Delete(IEnumerable<KeyBytes> keys)
    {
        foreach (var key in keys)
        {
            Delete(key);
        }
    }

    public bool Exists(KeyBytes key) => _root.FileExists(PathOf(key));

    public IEnumerable<KeyBytes> ListKeys() => _root.EnumerateFiles(UPath.Root).Select(path => KeyBytes.FromHex(path.GetName()));

    public void Dispose()
    {
        _root.Dispose();
        GC.SuppressFinalize(this);
    }

    private static UPath PathOf(KeyBytes key) => UPath.Root / key.Hex;
}
