namespace Libzarn.RocksDBStore;

using System.Buffers.Binary;
using System.Globalization;
using Serilog;
using Velmora.Files;

public static class RocksDBUtils
{
    /// <summary>
    /// A database must be opened with all the column families that it has; without names, it has but the default one. When only the
    /// list of its files is damaged, it is repaired, and a copy of what it was stays beside it.
    /// </summary>
    public static RocksDb OpenRocksDb(
        DbOptions options, string dbPath, string[]? columnFamilies = null, RocksDBInstanceType type = RocksDBInstanceType.Primary)
    {
        PrivateFile.PutFileAside(dbPath);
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
            DatabaseFolder.Renew(dbPath, aside: $"{dbPath}.damaged", copy =>
            {
                // A table that is left out would pass for all there was.
                if (Repair(options, dbPath, copy) is [var lost, ..])
                {
                    throw new RocksDbException($"Corruption: {lost} cannot be read.");
                }
            });
            return RocksDb.Open(options, dbPath, columnFamilies ?? RocksDb.ListColumnFamilies(options, dbPath), type);
        }
    }

    /// <summary>
    /// Reads all closed databases below a folder, and returns what is damaged there. What can be replaced is replaced when its damage is
    /// met.
    /// </summary>
    /// <param name="root">Nothing is damaged where there is none.</param>
    /// <param name="except">The name of a database that is passed over.</param>
    public static RocksDbException? FindDamage(string root, string? except = null)
    {
        var files = Directory.Exists(root) ? DatabaseFolder.FilesBelow(root) : [];
        foreach (var path in files.Select(file => Path.GetDirectoryName(file)!).Distinct().Where(IsDatabase))
        {
            try
            {
                if (Path.GetFileName(path) != except && !RocksDBOpener.CanReplace(path))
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

    /// <summary>Whether a folder holds a database, also one that has lost the list of its files.</summary>
    internal static bool IsDatabase(string path) =>
        PrivateFile.FolderExists(path) && Array.Exists(["CURRENT", "*.sst", "*.log"], files => Directory.GetFiles(path, files) is not []);

    /// <summary>
    /// Copies a closed database, and lists the copy's files anew. RocksDB puts the journals away when it has made tables of them, also when
    /// there was no room for these; so they come back, and what stands in both counts once.
    /// </summary>
    /// <returns>Those tables that cannot be read, and that the copy does without.</returns>
    internal static string[] Repair(DbOptions options, string path, string copy)
    {
        DatabaseFolder.Copy(path, copy);
        RocksDb.Repair(options, copy);
        foreach (var journal in Directory.GetFiles(copy, "*.log", DatabaseFolder.Below))
        {
            File.Move(journal, PlaceOf(journal), overwrite: true);
        }

        return [.. Directory.GetFiles(path, "*.sst").Where(table => !File.Exists(PlaceOf(table)))];

        string PlaceOf(string file) => Path.Combine(copy, Path.GetFileName(file));
    }

    private static RocksDb OpenWhole(DbOptions options, string path, string[] families, RocksDBInstanceType type) =>
        Patience.Try(Patience.ForWorlds, () => IsListCutShort(path))
            ? throw new RocksDbException("Corruption: the list of files is lost or cut short.")
            : RocksDb.Open(options, path, families, type);

    /// <summary>
    /// Whether the list of files is lost, its last record is not whole, or an older one was copied over it. RocksDB passes over that, and
    /// deletes tables that are not named.
    /// </summary>
    private static bool IsListCutShort(string path)
    {
        if (!PrivateFile.Exists(Path.Combine(path, "CURRENT")))
        {
            return IsDatabase(path);
        }

        const int blockSize = 32 << 10, headerSize = 7;
        byte[] bytes;
        try
        {
            var list = Path.Combine(path, File.ReadAllText(Path.Combine(path, "CURRENT")).TrimEnd());
            // This program may have the database open itself.
            using FileStream stream = new(list, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
            bytes = new byte[stream.Length];
            stream.ReadExactly(bytes);
            if (IsOlderCopy(path, list))
            {
                return true;
            }
        }
        catch (Exception e) when (e is ArgumentException or UnauthorizedAccessException || (e is IOException && e.FindTrouble() is null))
        {
            return false; // opening it will say what is wrong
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
    /// Whether RocksDB has used a newer list of this database's files than the named one. It writes the options, with a higher number, only
    /// after a list has come into use: a full disk leaves newer lists as well, but never such options. And where another world was copied
    /// over one, the newer list holds another identity.
    /// </summary>
    private static bool IsOlderCopy(string path, string list)
    {
        var named = NumberOf(list);
        var newest = Directory.GetFiles(path, "OPTIONS-*").Max(NumberOf);
        var identity = PrivateFile.Read(Path.Combine(path, "IDENTITY")); // where it is lost, each newer list counts
        return Directory.GetFiles(path, "MANIFEST-*").Any(other => NumberOf(other) > named && NumberOf(other) < newest
            && File.ReadAllBytes(other).AsSpan().IndexOf(identity) >= 0);

        static long? NumberOf(string file) =>
            long.TryParse(Path.GetFileName(file).Split('-')[^1], CultureInfo.InvariantCulture, out var number) ? number : null;
    }

    private static string CreateSecondaryPath(string dbPath)
    {
        var path = Path.Combine(dbPath, $"SECONDARY-{Guid.NewGuid()}");
        Directory.CreateDirectory(path);
        return path;
    }
}
