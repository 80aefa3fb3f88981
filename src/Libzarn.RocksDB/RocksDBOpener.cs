namespace Libzarn.RocksDBStore;

using RocksDbSharp;

/// <summary>Opens all databases of a store with the same options.</summary>
internal sealed class RocksDBOpener
{
    private readonly DbOptions _options = new DbOptions().SetCreateIfMissing();
    private readonly ColumnFamilyOptions _columnOptions = new();
    private readonly RocksDBInstanceType _type;

    public RocksDBOpener(ulong? maxTotalWalSize, ulong? keepLogFileNum, ulong? maxLogFileSize, RocksDBInstanceType type)
    {
        _type = type;
        if (maxTotalWalSize is { } walSize)
        {
            _options.SetMaxTotalWalSize(walSize);
            _columnOptions.SetMaxTotalWalSize(walSize);
        }

        if (keepLogFileNum is { } logFiles)
        {
            _options.SetKeepLogFileNum(logFiles);
            _columnOptions.SetKeepLogFileNum(logFiles);
        }

        if (maxLogFileSize is { } logFileSize)
        {
            _options.SetMaxLogFileSize(logFileSize);
            _columnOptions.SetMaxLogFileSize(logFileSize);
        }
    }

    public IOrderedDatabase Open(string path) => new RocksDatabase(() => RocksDBUtils.OpenRocksDb(_options, path, Families(path), _type));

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
