namespace Libzarn.RocksDBStore;

/// <summary>What can be read of a damaged database, which stays as it is: if need be, a repaired copy tells it.</summary>
internal sealed class DatabaseRest : IDisposable
{
    private readonly string _copy;

    public DatabaseRest(DbOptions options, string path)
    {
        _copy = $"{path}.rest{DatabaseFolder.Part}";
        try
        {
            Database = RocksDBUtils.OpenToRead(path);
        }
        catch (RocksDbException e) when (e.IsDamage)
        {
            Database = OpenCopy(options, path);
        }
    }

    public RocksDb Database { get; }

    public void Dispose()
    {
        Database.Dispose();
        DatabaseFolder.Delete(_copy);
    }

    private RocksDb OpenCopy(DbOptions options, string path)
    {
        DatabaseFolder.Delete(_copy);
        try
        {
            RocksDBUtils.Repair(options, path, _copy);
            return RocksDBUtils.OpenToRead(_copy);
        }
        catch
        {
            DatabaseFolder.Delete(_copy);
            throw;
        }
    }
}
