namespace Libzarn.RocksDBStore;

using Serilog;

/// <summary>Opens all databases of a store with the same options.</summary>
internal sealed class RocksDBOpener(ulong? maxTotalWalSize, ulong? keepLogFileNum, ulong? maxLogFileSize, RocksDBInstanceType type)
{
    /// <summary>RocksDB reserves as much on the disk for each journal, and a store has a dozen.</summary>
    private const ulong WriteBufferSize = 4 << 20;

    /// <summary>
    /// A chain goes on without what these hold: where its newest transactions stand, which is read from copies at each start, and commits
    /// of which the chain's own database has those that count.
    /// </summary>
    private static readonly string[] Spare = ["txbindex", "blockcommit", "blockpercept"];

    private readonly DbOptions _options = new()
    {
        CreateIfMissing = true,
        WriteBufferSize = WriteBufferSize,
        MaxTotalWalSize = maxTotalWalSize,
        KeepLogFileNum = keepLogFileNum,
        MaxLogFileSize = maxLogFileSize,
    };

    public IOrderedDatabase Open(string path) => new RocksDatabase(() => type is not RocksDBInstanceType.Primary ? Open(path, _options)
        : Path.GetFileName(path) == RocksDBStore.ChainDatabase ? OpenChain(path)
        : Spare.Contains(Path.GetFileName(path)) ? OpenSpare(path)
        : Open(path, _options));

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

    /// <summary>A damaged one is moved aside and begins empty. All of it is read, as damage shows only then.</summary>
    private RocksDb OpenSpare(string path)
    {
        RocksDb? database = null;
        try
        {
            database = Open(path, _options);
            _ = database.Scan([]).Count();
            return database;
        }
        catch (RocksDbException e)
        {
            database?.Dispose();
            if (!e.IsDamage)
            {
                throw;
            }

            Log.Error(e, "{Path} is damaged and begins empty", path);
            var aside = $"{path}.damaged";
            if (Directory.Exists(aside))
            {
                Directory.Delete(aside, recursive: true);
            }

            Directory.Move(path, aside);
            return Open(path, _options);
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
