namespace Libzarn.RocksDBStore;

using System.Buffers.Binary;
using Serilog;

public static class RocksDBUtils
{
    /// <summary>
    /// A database must be opened with all the column families that it has; without names, it has but the default one. When only the
    /// list of its files is damaged, it is repaired, and a copy of what it was stays beside it.
    /// </summary>
    public static RocksDb OpenRocksDb(
        DbOptions options, string dbPath, string[]? columnFamilies = null, RocksDBInstanceType type = RocksDBInstanceType.Primary)
    {
        DatabaseFolder.PutFileAside(dbPath);
        Directory.CreateDirectory(dbPath);
        var families = columnFamilies ?? [RocksDb.DefaultFamily];
        switch (type)
        {
            case RocksDBInstanceType.ReadOnly:
                return RocksDb.Open(options, dbPath, families, type);
            case RocksDBInstanceType.Secondary:
                return RocksDb.Open(options, dbPath, families, type, CreateSecondaryPath(dbPath));
            case not RocksDBInstanceType.Primary:
                throw new ArgumentOutOfRangeException(nameof(type));
        }

        try
        {
            return OpenWhole(options, dbPath, families, type);
        }
        catch (RocksDbException e)
            when (e.IsDamage && !options.FailsOnDamagedJournal && !e.Message.Contains(".sst", StringComparison.Ordinal))
        {
            Log.Error(e, "{Path} is damaged and is repaired", dbPath);
            Repair(options, dbPath, copy: $"{dbPath}.damaged");
            return RocksDb.Open(options, dbPath, columnFamilies ?? RocksDb.ListColumnFamilies(options, dbPath), type);
        }
    }

    /// <summary>
    /// Reads all closed databases below a folder, and returns what is damaged there. Names with a dot are copies that nobody uses, and
    /// what can be replaced is replaced when its damage is met.
    /// </summary>
    /// <param name="root">Nothing is damaged where there is none.</param>
    /// <param name="except">The name of a database that is passed over.</param>
    public static RocksDbException? FindDamage(string root, string? except = null)
    {
        EnumerationOptions all = new() { RecurseSubdirectories = true, IgnoreInaccessible = true };
        var databases = Directory.Exists(root) ? Directory.GetFiles(root, "CURRENT", all) : [];
        foreach (var path in databases.Select(file => Path.GetDirectoryName(file)!))
        {
            try
            {
                if (Path.GetFileName(path) is var name && name != except && !name.Contains('.', StringComparison.Ordinal)
                    && !RocksDBOpener.CanReplace(path))
                {
                    using var database = OpenToRead(path);
                    _ = database.Scan([]).Count();
                }
            }
            catch (RocksDbException e)
            {
                if (e.IsDamage)
                {
                    return e;
                }

                Log.Error(e, "{Path} cannot be read", path);
            }
        }

        return null;
    }

    /// <summary>Opens a database that has but the default column family, and changes nothing there.</summary>
    internal static RocksDb OpenToRead(string path) => OpenWhole(new(), path, [RocksDb.DefaultFamily], RocksDBInstanceType.ReadOnly);

    private static RocksDb OpenWhole(DbOptions options, string path, string[] families, RocksDBInstanceType type) => IsListCutShort(path)
        ? throw new RocksDbException("Corruption: the list of files is cut short.")
        : RocksDb.Open(options, path, families, type);

    /// <summary>
    /// Whether the last record of the list of files is not whole. RocksDB passes over it, and deletes the tables that only it names.
    /// </summary>
    private static bool IsListCutShort(string path)
    {
        const int blockSize = 32 << 10, headerSize = 7;
        byte[] bytes;
        try
        {
            bytes = File.ReadAllBytes(Path.Combine(path, File.ReadAllText(Path.Combine(path, "CURRENT")).TrimEnd()));
        }
        catch (Exception e) when (e is IOException or ArgumentException or UnauthorizedAccessException)
        {
            return false; // there is no database yet, or opening it will say what is wrong
        }

        var end = 0;
        while (end < bytes.Length)
        {
            var left = blockSize - (end % blockSize);
            end += left < headerSize ? left // too little for a record
                : end + headerSize > bytes.Length ? headerSize
                : headerSize + BinaryPrimitives.ReadUInt16LittleEndian(bytes.AsSpan(end + 4));
        }

        return end > bytes.Length;
    }

    /// <summary>
    /// A repair leaves out each table that it cannot read. That would pass for all there was, so then the database is again what it was.
    /// </summary>
    private static void Repair(DbOptions options, string path, string copy)
    {
        DatabaseFolder.Copy(path, copy);
        try
        {
            RocksDb.Repair(options, path);
            if (Directory.GetFiles(path, "*.sst", SearchOption.AllDirectories).FirstOrDefault(file => Path.GetDirectoryName(file) != path)
                is { } lost)
            {
                throw new RocksDbException($"Corruption: {lost} cannot be read.");
            }
        }
        catch (RocksDbException)
        {
            Directory.Delete(path, recursive: true);
            Directory.Move(copy, path);
            throw;
        }
    }

    private static string CreateSecondaryPath(string dbPath)
    {
        var path = Path.Combine(dbPath, $"SECONDARY-{Guid.NewGuid()}");
        Directory.CreateDirectory(path);
        return path;
    }
}
