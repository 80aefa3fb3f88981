namespace Libzarn.RocksDBStore;

public static class RocksDBUtils
{
    /// <summary>A database must be opened with all the column families that it has; without names, it has but the default one.</summary>
    public static RocksDb OpenRocksDb(
        DbOptions options, string dbPath, string[]? columnFamilies = null, RocksDBInstanceType type = RocksDBInstanceType.Primary)
    {
        Directory.CreateDirectory(dbPath);
        columnFamilies ??= [RocksDb.DefaultFamily];
        return type switch
        {
            RocksDBInstanceType.Primary or RocksDBInstanceType.ReadOnly => RocksDb.Open(options, dbPath, columnFamilies, type),
            RocksDBInstanceType.Secondary => RocksDb.Open(options, dbPath, columnFamilies, type, CreateSecondaryPath(dbPath)),
            _ => throw new ArgumentOutOfRangeException(nameof(type)),
        };
    }

    private static string CreateSecondaryPath(string dbPath)
    {
        var path = Path.Combine(dbPath, $"SECONDARY-{Guid.NewGuid()}");
        Directory.CreateDirectory(path);
        return path;
    }
}
