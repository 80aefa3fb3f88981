namespace Libzarn.RocksDBStore;

using static Libzarn.RocksDBStore.NativeMethods;

/// <summary>What a database is opened with. All that is not set stays as RocksDB has it.</summary>
public sealed record DbOptions
{
    private const int TolerateCorruptedTailRecords = 0;
    private const int AbsoluteConsistency = 1;

    /// <summary>Below it RocksDB writes statistics to the log of each open database every ten minutes, even when nobody uses it.</summary>
    private const int Warnings = 2;

    public bool CreateIfMissing { get; init; }

    public ulong? WriteBufferSize { get; init; }

    public ulong? MaxTotalWalSize { get; init; }

    public ulong? KeepLogFileNum { get; init; }

    public ulong? MaxLogFileSize { get; init; }

    public ulong? SoftPendingCompactionBytesLimit { get; init; }

    public ulong? HardPendingCompactionBytesLimit { get; init; }

    /// <summary>How many new tables are merged at once. Until then a record is looked for in each of them.</summary>
    public int? TablesToMerge { get; init; }

    /// <summary>Gives each new table a filter of its keys, so that few tables are read in vain.</summary>
    public double? FilterBitsPerKey { get; init; }

    /// <summary>Opening fails when the journal is damaged anywhere but at an end that was never written whole.</summary>
    public bool FailsOnDamagedJournal { get; init; }

    /// <summary>With <see cref="FailsOnDamagedJournal"/>: such an end counts, too.</summary>
    public bool FailsOnCutJournal { get; init; }

    /// <summary>Makes them for RocksDB, which copies them when it opens a database.</summary>
    internal T Use<T>(Func<nint, T> open)
    {
        var options = rocksdb_options_create();
        try
        {
            rocksdb_options_set_create_if_missing(options, CreateIfMissing ? (byte)1 : (byte)0);
            rocksdb_options_set_info_log_level(options, Warnings);
            Set(WriteBufferSize, rocksdb_options_set_write_buffer_size);
            Set(KeepLogFileNum, rocksdb_options_set_keep_log_file_num);
            Set(MaxLogFileSize, rocksdb_options_set_max_log_file_size);
            Set(SoftPendingCompactionBytesLimit, rocksdb_options_set_soft_pending_compaction_bytes_limit);
            Set(HardPendingCompactionBytesLimit, rocksdb_options_set_hard_pending_compaction_bytes_limit);
            if (MaxTotalWalSize is { } bytes)
            {
                rocksdb_options_set_max_total_wal_size(options, bytes);
            }

            if (TablesToMerge is { } count)
            {
                rocksdb_options_set_level0_file_num_compaction_trigger(options, count);
            }

            if (FilterBitsPerKey is { } bits)
            {
                // The last options that hold a filter free it.
                var tables = rocksdb_block_based_options_create();
                rocksdb_block_based_options_set_filter_policy(tables, rocksdb_filterpolicy_create_bloom(bits));
                rocksdb_options_set_block_based_table_factory(options, tables);
                rocksdb_block_based_options_destroy(tables);
            }

            if (FailsOnDamagedJournal)
            {
                rocksdb_options_set_wal_recovery_mode(options, FailsOnCutJournal ? AbsoluteConsistency : TolerateCorruptedTailRecords);
            }

            return open(options);
        }
        finally
        {
            rocksdb_options_destroy(options);
        }

        void Set(ulong? value, Action<nint, nuint> set)
        {
            if (value is { } number)
            {
                set(options, checked((nuint)number));
            }
        }
    }
}
