namespace Libzarn.RocksDBStore;

using RocksDbSharp;

/// <summary>Opens all databases of a store with the same options.</summary>
internal sealed class RocksDBOpener
{
    /// <summary>RocksDB reserves as much on the disk for each journal, and a store has a dozen.</summary>
    private const ulong WriteBufferSize = 4 << 20;

    private readonly DbOptions _options;
    private readonly DbOptions _chainOptions;
    private readonly ColumnFamilyOptions _columnOptions;
    private readonly RocksDBInstanceType _type;

    public RocksDBOpener(ulong? maxTotalWalSize, ulong? keepLogFileNum, ulong? maxLogFileSize, RocksDBInstanceType type)
    {
        _type = type;
        _columnOptions = Limit(new ColumnFamilyOptions()).SetWriteBufferSize(WriteBufferSize);
        _options = Limit(new DbOptions().SetCreateIfMissing());

        // Only an end that was never written whole counts as none.
        _chainOptions = Limit(new DbOptions().SetCreateIfMissing()).SetWalRecoveryMode(Recovery.TolerateCorruptedTailRecords);

        T Limit<T>(T options)
            where T : Options<T>
        {
            if (maxTotalWalSize is { } walSize)
            {
                options.SetMaxTotalWalSize(walSize);
            }

            if (keepLogFileNum is { } logFiles)
            {
                options.SetKeepLogFileNum(logFiles);
            }

            if (maxLogFileSize is { } logFileSize)
            {
                options.SetMaxLogFileSize(logFileSize);
            }

            return options;
        }
    }

    public IOrderedDatabase Open(string path) => new RocksDatabase(() =>
        Path.GetFileName(path) == RocksDBStore.ChainDatabase && _type is RocksDBInstanceType.Primary
            ? OpenChain(path)
            : Open(path, _options));

    /// <summary>
    /// Behind a damaged record RocksDB silently drops the rest of a journal. Here it is noted that the chain may be longer.
    /// </summary>
    private RocksDb OpenChain(string path)
    {
        try
        {
            return Open(path, _chainOptions);
        }
        catch (RocksDbException e) when (e.Message.StartsWith("Corruption", StringComparison.Ordinal))
        {
            File.WriteAllText(Path.Combine(path, RocksDBStore.DamageNote), e.Message);
            return Open(path, _options);
        }
    }

    private RocksDb Open(string path, DbOptions options) => RocksDBUtils.OpenRocksDb(options, path, Families(path), _type);

    /// <summary>A database must be opened with all the families that it has; ours have but the default one, unless they are old.</summary>
    private ColumnFamilies Families(string path)
    {
        var families = new ColumnFamilies(_columnOptions);
        if (RocksDb.TryListColumnFamilies(_options, path, out var names))
        {
            foreach (var name in names.Except(families.Names))
            {
                families.Add(name, _columnOptions);
            }
        }

        return families;
    }
}
