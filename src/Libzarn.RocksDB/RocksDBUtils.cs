namespace Libzarn.RocksDBStore;

using RocksDbSharp;

public static class RocksDBUtils
{
    public static RocksDb OpenRocksDb(
        DbOptions options, string dbPath, ColumnFamilies? columnFamilies = null, RocksDBInstanceType type = RocksDBInstanceType.Primary)
    {
        Directory.CreateDirectory(dbPath);
        return (type, columnFamilies) switch
        {
            (RocksDBInstanceType.Primary, null) => RocksDb.Open(options, dbPath),
            (RocksDBInstanceType.Primary, _) => RocksDb.Open(options, dbPath, columnFamilies),
            (RocksDBInstanceType.ReadOnly, null) => RocksDb.OpenReadOnly(options, dbPath, errorIfLogFileExists: false),
            (RocksDBInstanceType.ReadOnly, _) =>
                RocksDb.OpenReadOnly(options, dbPath, columnFamilies, errIfLogFileExists: false),
            (RocksDBInstanceType.Secondary, null) => RocksDb.OpenAsSecondary(options, dbPath, CreateSecondaryPath(dbPath)),
            (RocksDBInstanceType.Secondary, _) =>
                RocksDb.OpenAsSecondary(options, dbPath, CreateSecondaryPath(dbPath), columnFamilies),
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
