namespace Libzarn.RocksDBStore;

using Serilog;

/// <summary>Opens all databases of a store with the same options.</summary>
internal sealed class RocksDBOpener(ulong? maxTotalWalSize, ulong? keepLogFileNum, ulong? maxLogFileSize, RocksDBInstanceType type)
{
    /// <summary>RocksDB reserves as much on the disk for each journal, and a store has a dozen.</summary>
    private const ulong WriteBufferSize = 4 << 20;

    /// <summary>
    /// A chain goes on without what these hold: where its transactions stand and how they ended, which is asked only of the newest, and
    /// commits of which the chain's own database has those that count.
    /// </summary>
    private static readonly string[] Spare = ["txbindex", "txexec", "blockcommit", "blockpercept"];

    /// <summary>These say in which of the databases beside them a record stands, so that they can be made anew.</summary>
    private static readonly string[] Indexes = ["blockindex", "txindex"];

    private readonly DbOptions _options = new()
    {
        CreateIfMissing = true,
        WriteBufferSize = WriteBufferSize,
        MaxTotalWalSize = maxTotalWalSize,
        KeepLogFileNum = keepLogFileNum,
        MaxLogFileSize = maxLogFileSize,
    };

    public IOrderedDatabase Open(string path) =>
        type is not RocksDBInstanceType.Primary ? new RocksDatabase(() => Open(path, _options))
        : CanReplace(path) ? new(() => OpenOrReplace(path), damage => Replace(path, damage))
        : Path.GetFileName(path) == RocksDBStore.ChainDatabase ? StartChain(path)
        : IsEpoch(path) ? new(() => OpenEpoch(path), damage => Salvage(path, damage))
        : new(() => Open(path, _options));

    /// <summary>Whether a chain goes on without the database.</summary>
    public static bool CanReplace(string path) => Spare.Contains(Path.GetFileName(path)) || IsIndex(path);

    private static bool IsIndex(string path) => Indexes.Contains(Path.GetFileName(path));

    /// <summary>Copies have an ending.</summary>
    private static bool IsEpoch(string path) =>
        Path.GetFileName(path).StartsWith("epoch", StringComparison.Ordinal) && !Path.HasExtension(path);

    private static bool IsDatabase(string path) => File.Exists(Path.Combine(path, "CURRENT"));

    private static IEnumerable<(byte[] Key, byte[]? Value)> ReadIndex(string[] epochs)
    {
        foreach (var epoch in epochs)
        {
            var name = RocksDBStoreBitConverter.GetBytes(Path.GetFileName(epoch));
            using var database = OpenToRead(epoch);
            foreach (var (key, _) in database.Scan([]))
            {
                yield return (key, name);
            }
        }
    }

    /// <summary>
    /// A chain whose tables cannot be read begins without heights, and the note lets the blocks bring them back. Only a start may do so:
    /// nobody uses the chain yet.
    /// </summary>
    private RocksDatabase StartChain(string path)
    {
        RocksDb? chain = null;
        var note = Path.Combine(path, RocksDBStore.UnreadableNote);
        try
        {
            chain = IsDatabase(path) && !File.Exists(note)
                ? OpenChain(path)
                : throw new RocksDbException("Corruption: there is no database, or not all of it could be read.");
            // The heights grow with the chain. Their damage is met where they are read, and the next start knows of it.
            _ = chain.Scan([]).TakeWhile(record => record.Key[0] < ChainTable.Prefix.Index).Count();
            _ = chain.Scan([ChainTable.Prefix.Index + 1]).Count();
        }
        catch (RocksDbException e) when (e.IsDamage)
        {
            chain?.Dispose();
            MoveAside(path, e);
            Directory.CreateDirectory(path);
            File.WriteAllText(Path.Combine(path, RocksDBStore.DamageNote), e.Message);
            chain = Open(path, _options);
        }
        catch
        {
            chain?.Dispose();
            throw;
        }

        return new(
            () => Interlocked.Exchange(ref chain, null) ?? OpenChain(path),
            tell: damage => File.WriteAllText(note, damage.Message));
    }

    /// <summary>
    /// Behind a damaged record RocksDB silently drops the rest of a journal. Here it is noted that the chain may be longer.
    /// </summary>
    private RocksDb OpenChain(string path)
    {
        try
        {
            return Open(path, _options with { FailsOnDamagedJournal = true });
        }
        catch (RocksDbException e) when (e.IsDamage)
        {
            File.WriteAllText(Path.Combine(path, RocksDBStore.DamageNote), e.Message);
            return Open(path, _options);
        }
    }

    private RocksDb OpenOrReplace(string path)
    {
        try
        {
            var isIndex = IsIndex(path);
            return IsDatabase(path)
                ? Open(path, _options with { FailsOnDamagedJournal = isIndex, FailsOnCutJournal = isIndex })
                : Begin(path);
        }
        catch (RocksDbException e) when (e.IsDamage)
        {
            return Replace(path, e);
        }
    }

    private RocksDb OpenEpoch(string path)
    {
        try
        {
            if (!Directory.Exists(path) && Directory.Exists(Fresh(path)))
            {
                Directory.Move(Fresh(path), path); // a salvage was stopped between its two moves
            }

            return Open(path, _options);
        }
        catch (RocksDbException e) when (e.IsDamage)
        {
            return Salvage(path, e);
        }
    }

    /// <summary>
    /// Whatever can still be read moves into a new database: the damaged one would stop writing as soon as it merges its tables. The rest
    /// counts as absent, and whoever has a copy puts it there again.
    /// </summary>
    private RocksDb Salvage(string path, RocksDbException damage)
    {
        RocksDBUtils.DeleteFolder(Fresh(path));
        using (var fresh = Open(Fresh(path), _options))
        {
            foreach (var records in ReadWhole(path).Chunk(1000))
            {
                fresh.Write(records, sync: true);
            }
        }

        MoveAside(path, damage);
        Directory.Move(Fresh(path), path);
        return Open(path, _options);
    }

    /// <summary>A damaged page hides where the next one begins, but the index beside the database knows all keys.</summary>
    private IEnumerable<(byte[] Key, byte[]? Value)> ReadWhole(string path)
    {
        var parts = Path.GetDirectoryName(path)!;
        using var index = OpenToRead(Directory.GetDirectories(parts).First(IsIndex));
        using var database = OpenRest(path);
        foreach (var (key, epoch) in index.Scan([]))
        {
            if (RocksDBStoreBitConverter.GetString(epoch) == Path.GetFileName(path) && TryRead(key) is { } value)
            {
                yield return (key, value);
            }
        }

        byte[]? TryRead(byte[] key)
        {
            try
            {
                return database.Get(key);
            }
            catch (RocksDbException e) when (e.IsDamage)
            {
                return null;
            }
        }
    }

    /// <summary>Without those tables of which nothing can be read, if need be.</summary>
    private RocksDb OpenRest(string path)
    {
        try
        {
            return OpenToRead(path);
        }
        catch (RocksDbException e) when (e.IsDamage)
        {
            RocksDb.Repair(_options, path);
            return OpenToRead(path);
        }
    }

    private static RocksDb OpenToRead(string path) => RocksDb.Open(new(), path, [RocksDb.DefaultFamily], RocksDBInstanceType.ReadOnly);

    private static string Fresh(string path) => $"{path}.new";

    private RocksDb Replace(string path, RocksDbException damage)
    {
        MoveAside(path, damage);
        return Begin(path);
    }

    private static void MoveAside(string path, RocksDbException damage)
    {
        RocksDBUtils.PutFileAside(path);
        var aside = $"{path}.damaged";
        if (Directory.Exists(path))
        {
            Log.Error(damage, "{Path} is damaged and begins anew", path);
            RocksDBUtils.DeleteFolder(aside);
            Directory.Move(path, aside);
        }
    }

    /// <summary>An index takes its place when it is whole.</summary>
    private RocksDb Begin(string path)
    {
        RocksDBUtils.PutFileAside(path);
        string[] epochs = IsIndex(path) && Path.GetDirectoryName(path) is { } beside && Directory.Exists(beside)
            ? [.. Directory.GetDirectories(beside).Where(IsEpoch).Where(IsDatabase)]
            : [];
        if (epochs is not [])
        {
            var fresh = Fresh(path);
            RocksDBUtils.DeleteFolder(fresh);
            using (var index = Open(fresh, _options))
            {
                index.Write(ReadIndex(epochs), sync: true);
            }

            RocksDBUtils.DeleteFolder(path);
            Directory.Move(fresh, path);
        }

        return Open(path, _options);
    }

    private RocksDb Open(string path, DbOptions options) => RocksDBUtils.OpenRocksDb(options, path, Families(path), type);

    /// <summary>Ours have but the default one, unless they are old.</summary>
    private string[]? Families(string path)
    {
        try
        {
            return RocksDb.ListColumnFamilies(_options, path);
        }
        catch (RocksDbException)
        {
            return null; // there is no database yet, or opening it will say what is wrong
        }
    }
}
