namespace Libzarn.RocksDBStore;

using Serilog;

/// <summary>Opens all databases of a store with the same options, and mends them as docs/repairs.md tells.</summary>
internal sealed class RocksDBOpener(ulong? maxTotalWalSize, ulong? keepLogFileNum, ulong? maxLogFileSize, RocksDBInstanceType type)
{
    /// <summary>RocksDB reserves as much on the disk for each journal, and a store has a dozen.</summary>
    private const ulong WriteBufferSize = 4 << 20;

    /// <summary>
    /// A chain goes on without what these hold: where its transactions stand and how they ended, which is asked only of the newest, and
    /// commits of which the chain's own database has those that count.
    /// </summary>
    private static readonly string[] Dispensable = ["txbindex", "txexec", "blockcommit", "blockpercept"];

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

    /// <returns>What opens the databases below a folder, once that is ended which a stopped program has begun there.</returns>
    public Func<string, IOrderedDatabase> Enter(string root)
    {
        if (type is RocksDBInstanceType.Primary)
        {
            DatabaseFolder.Settle(root);
        }

        return Open;
    }

    private IOrderedDatabase Open(string path) =>
        type is not RocksDBInstanceType.Primary ? new RocksDatabase(() => Open(path, _options))
        : Path.GetFileName(path) == RocksDBStore.ChainDatabase ? StartChain(path)
        : CanReplace(path) || IsEpoch(path) ? new(() => OpenOrReplace(path), damage => Replace(path, damage))
        : new(() => Open(path, _options));

    /// <summary>Whether a chain goes on without the database.</summary>
    public static bool CanReplace(string path) => Dispensable.Contains(Path.GetFileName(path)) || IsIndex(path);

    private static bool IsIndex(string path) => Indexes.Contains(Path.GetFileName(path));

    /// <summary>Copies have an ending.</summary>
    private static bool IsEpoch(string path) =>
        Path.GetFileName(path).StartsWith("epoch", StringComparison.Ordinal) && !Path.HasExtension(path);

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
            chain = RocksDBUtils.IsDatabase(path) && !File.Exists(note)
                ? OpenChain(path)
                : throw new RocksDbException("Corruption: there is no database, or not all of it could be read.");
            // The heights grow with the chain. Their damage is met where they are read, and the next start knows of it.
            _ = chain.Scan([]).TakeWhile(record => record.Key[0] < ChainTable.Prefix.Index).Count();
            _ = chain.Scan([ChainTable.Prefix.Index + 1]).Count();
        }
        catch (RocksDbException e) when (e.IsDamage)
        {
            chain?.Dispose();
            chain = Replace(path, e, note: RocksDBStore.DamageNote);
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
        var isIndex = IsIndex(path);
        try
        {
            return isIndex && !RocksDBUtils.IsDatabase(path)
                ? throw new RocksDbException("Corruption: there is no index.")
                : Open(path, _options with { FailsOnDamagedJournal = isIndex || IsEpoch(path), FailsOnCutJournal = isIndex });
        }
        catch (RocksDbException e) when (e.IsDamage)
        {
            return Replace(path, e);
        }
    }

    /// <summary>
    /// Whatever can be found again moves into a new database, which takes the place of the damaged one when it is whole: that one would
    /// stop writing as soon as it merges its tables. The rest counts as absent, and whoever has a copy puts it there again.
    /// </summary>
    /// <param name="path">The database.</param>
    /// <param name="damage">What is wrong with it.</param>
    /// <param name="note">A file in the new one that tells of the damage.</param>
    private RocksDb Replace(string path, RocksDbException damage, string? note = null)
    {
        if (Directory.Exists(path))
        {
            Log.Error(damage, "{Path} is damaged and begins anew", path);
        }

        DatabaseFolder.Renew(path, aside: $"{path}.damaged", fresh =>
        {
            using var database = Open(fresh, _options);
            foreach (var records in (IsIndex(path) ? ReadEpochs(path) : IsEpoch(path) ? ReadRest(path) : []).Chunk(1000))
            {
                database.Write(records, sync: true);
            }

            if (note is not null)
            {
                File.WriteAllText(Path.Combine(fresh, note), damage.Message);
            }
        });
        return Open(path, _options);
    }

    /// <summary>What an index holds: in which of the databases beside it each record stands.</summary>
    private IEnumerable<(byte[] Key, byte[]? Value)> ReadEpochs(string index)
    {
        foreach (var epoch in Directory.GetDirectories(Path.GetDirectoryName(index)!).Where(IsEpoch).Where(RocksDBUtils.IsDatabase))
        {
            var name = RocksDBStoreBitConverter.GetBytes(Path.GetFileName(epoch));
            using var rest = new DatabaseRest(_options, epoch);
            foreach (var (key, _) in rest.Database.Scan([]))
            {
                yield return (key, name);
            }
        }
    }

    /// <summary>A damaged page hides where the next one begins, but the index beside the database knows all keys.</summary>
    private IEnumerable<(byte[] Key, byte[]? Value)> ReadRest(string path)
    {
        var parts = Path.GetDirectoryName(path)!;
        using var index = RocksDBUtils.OpenToRead(Directory.GetDirectories(parts).First(IsIndex));
        using var rest = new DatabaseRest(_options, path);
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
                return rest.Database.Get(key);
            }
            catch (RocksDbException e) when (e.IsDamage)
            {
                return null;
            }
        }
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
