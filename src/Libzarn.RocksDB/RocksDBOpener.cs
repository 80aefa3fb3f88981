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

    private readonly DbOptions _options = new()
    {
        CreateIfMissing = true,
        WriteBufferSize = WriteBufferSize,
        MaxTotalWalSize = maxTotalWalSize,
        KeepLogFileNum = keepLogFileNum,
        MaxLogFileSize = maxLogFileSize,
    };

    public IOrderedDatabase Open(string path) =>
        type is RocksDBInstanceType.Primary && IsSpare(path) ? new RocksDatabase(() => OpenSpare(path), damage => Replace(path, damage))
        : type is RocksDBInstanceType.Primary && Path.GetFileName(path) == RocksDBStore.ChainDatabase ? new(() => OpenChain(path))
        : new(() => Open(path, _options));

    /// <summary>Whether a chain goes on without what the database holds.</summary>
    public static bool IsSpare(string path) => Spare.Contains(Path.GetFileName(path));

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

    private RocksDb OpenSpare(string path)
    {
        try
        {
            return Open(path, _options);
        }
        catch (RocksDbException e) when (e.IsDamage)
        {
            return Replace(path, e);
        }
    }

    /// <summary>Moves a damaged database aside.</summary>
    private RocksDb Replace(string path, RocksDbException damage)
    {
        Log.Error(damage, "{Path} is damaged and begins empty", path);
        var aside = $"{path}.damaged";
        RocksDBUtils.DeleteFolder(aside);
        Directory.Move(path, aside);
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
