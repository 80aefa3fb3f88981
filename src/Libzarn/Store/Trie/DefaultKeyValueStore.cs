namespace Libzarn.Store.Trie;

using Zio;
using Zio.FileSystems;

/// <summary>One file per key, named by the key's hexadecimal digits; without a path in a file tree in memory.</summary>
public class DefaultKeyValueStore : IKeyValueStore
{
    /// <summary>Files are written here and moved: what bears a key's name is always whole.</summary>
    private static readonly UPath UnfinishedFiles = UPath.Root / "unfinished";

    private readonly IFileSystem _root;

    public DefaultKeyValueStore(string? path)
    {
        if (path is null)
        {
            _root = new MemoryFileSystem();
        }
        else
        {
            path = Path.GetFullPath(path);
            Directory.CreateDirectory(path);
            var disk = new PhysicalFileSystem();
            _root = new SubFileSystem(disk, disk.ConvertPathFromInternal(path), owned: true);
        }

        _root.CreateDirectory(UnfinishedFiles);
    }

    public byte[] Get(KeyBytes key)
    {
        try
        {
            return _root.ReadAllBytes(PathOf(key));
        }
        catch (FileNotFoundException)
        {
            throw new KeyNotFoundException($"No such key: {key}.");
        }
    }

    public void Set(KeyBytes key, byte[] value)
    {
        var unfinished = UnfinishedFiles / Guid.NewGuid().ToString("N");
        var path = PathOf(key);
        try
        {
            _root.WriteAllBytes(unfinished, value);
            Replace(unfinished, path);
        }
        catch
        {
            _root.DeleteFile(unfinished);
            throw;
        }
    }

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

    private void Replace(UPath source, UPath target)
    {
        if (!_root.FileExists(target))
        {
            try
            {
                _root.MoveFile(source, target);
                return;
            }
            catch (IOException) when (_root.FileExists(target))
            {
                // Another thread has just written the same key.
            }
        }

        _root.ReplaceFile(source, target, default, ignoreMetadataErrors: true);
    }
}
