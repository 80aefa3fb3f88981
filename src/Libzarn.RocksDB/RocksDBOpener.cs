namespace Libzarn.RocksDBStore;

/// <summary>Opens all databases of a store with the same options.</summary>
internal sealed class RocksDBOpener(ulong? maxTotalWalSize, ulong? keepLogFileNum, ulong? maxLogFileSize, RocksDBInstanceType type)
{
    /// <summary>RocksDB reserves as much on the disk for each journal, and a store has a dozen.</summary>
    private const ulong WriteBufferSize = 4 << 20;

    private readonly DbOptions _options = new()
    {
        CreateIfMissing = true,
        WriteBufferSize = WriteBufferSize,
        MaxTotalWalSize = maxTotalWalSize,
        KeepLogFileNum = keepLogFileNum,
        MaxLogFileSize = maxLogFileSize,
    };

    public IOrderedDatabase Open(string path) => new RocksDatabase(() =>
        Path.GetFileName(path) == RocksDBStore.ChainDatabase && type is RocksDBInstanceType.Primary
            ? OpenChain(path)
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
