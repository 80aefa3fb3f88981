namespace Libzarn.RocksDBStore;

using System.Reflection;
using System.Runtime.InteropServices;

/// <summary>
/// What is called of RocksDB's C interface. An error is a text that the caller frees; its variable must hold 0 before the call.
/// </summary>
internal static partial class NativeMethods
{
    private const string RocksDB = "rocksdb";

    /// <summary>The library lies beside the program, on some systems in a build of its own for musl.</summary>
    static NativeMethods()
    {
        var assembly = Assembly.GetExecutingAssembly();
        var isThere = NativeLibrary.TryLoad(RocksDB, assembly, null, out var library)
            || NativeLibrary.TryLoad("rocksdb-musl", assembly, null, out library);
        if (!isThere)
        {
            NativeLibrary.Load(RocksDB, assembly, null); // fails, and says why
        }

        NativeLibrary.SetDllImportResolver(assembly, (_, _, _) => library);
    }

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_free(nint memory);

    [LibraryImport(RocksDB)]
    internal static partial nint rocksdb_options_create();

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_options_destroy(nint options);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_options_set_create_if_missing(nint options, byte value);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_options_set_write_buffer_size(nint options, nuint bytes);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_options_set_max_total_wal_size(nint options, ulong bytes);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_options_set_keep_log_file_num(nint options, nuint count);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_options_set_max_log_file_size(nint options, nuint bytes);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_options_set_soft_pending_compaction_bytes_limit(nint options, nuint bytes);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_options_set_hard_pending_compaction_bytes_limit(nint options, nuint bytes);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_options_set_level0_file_num_compaction_trigger(nint options, int count);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_options_set_block_based_table_factory(nint options, nint tableOptions);

    [LibraryImport(RocksDB)]
    internal static partial nint rocksdb_block_based_options_create();

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_block_based_options_destroy(nint tableOptions);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_block_based_options_set_filter_policy(nint tableOptions, nint filter);

    [LibraryImport(RocksDB)]
    internal static partial nint rocksdb_filterpolicy_create_bloom(double bitsPerKey);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_options_set_info_log_level(nint options, int level);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_options_set_wal_recovery_mode(nint options, int mode);

    [LibraryImport(RocksDB)]
    internal static partial nint rocksdb_readoptions_create();

    [LibraryImport(RocksDB)]
    internal static partial nint rocksdb_writeoptions_create();

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_writeoptions_set_sync(nint options, byte value);

    [LibraryImport(RocksDB, StringMarshalling = StringMarshalling.Utf8)]
    internal static partial nint rocksdb_open_column_families(
        nint options, string path, int count, string[] families, nint[] familyOptions, [Out] nint[] familyHandles, ref nint error);

    [LibraryImport(RocksDB, StringMarshalling = StringMarshalling.Utf8)]
    internal static partial nint rocksdb_open_for_read_only_column_families(
        nint options, string path, int count, string[] families, nint[] familyOptions, [Out] nint[] familyHandles,
        byte failsIfThereIsAJournal, ref nint error);

    [LibraryImport(RocksDB, StringMarshalling = StringMarshalling.Utf8)]
    internal static partial nint rocksdb_open_as_secondary_column_families(
        nint options, string path, string ownPath, int count, string[] families, nint[] familyOptions, [Out] nint[] familyHandles,
        ref nint error);

    [LibraryImport(RocksDB, StringMarshalling = StringMarshalling.Utf8)]
    internal static partial void rocksdb_repair_db(nint options, string path, ref nint error);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_close(nint database);

    [LibraryImport(RocksDB, StringMarshalling = StringMarshalling.Utf8)]
    internal static partial nint rocksdb_list_column_families(nint options, string path, out nuint count, ref nint error);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_list_column_families_destroy(nint names, nuint count);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_column_family_handle_destroy(nint family);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_try_catch_up_with_primary(nint database, ref nint error);

    [LibraryImport(RocksDB)]
    internal static partial nint rocksdb_get_pinned_cf(
        nint database, nint options, nint family, byte[] key, nuint keyLength, ref nint error);

    [LibraryImport(RocksDB)]
    internal static partial nint rocksdb_pinnableslice_value(nint slice, out nuint length);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_pinnableslice_destroy(nint slice);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_put(
        nint database, nint options, byte[] key, nuint keyLength, byte[] value, nuint valueLength, ref nint error);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_delete(nint database, nint options, byte[] key, nuint keyLength, ref nint error);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_write(nint database, nint options, nint batch, ref nint error);

    [LibraryImport(RocksDB)]
    internal static partial nint rocksdb_writebatch_create();

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_writebatch_destroy(nint batch);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_writebatch_put(nint batch, byte[] key, nuint keyLength, byte[] value, nuint valueLength);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_writebatch_delete(nint batch, byte[] key, nuint keyLength);

    [LibraryImport(RocksDB)]
    internal static partial nint rocksdb_create_iterator_cf(nint database, nint options, nint family);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_iter_destroy(nint iterator);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_iter_seek(nint iterator, byte[] key, nuint keyLength);

    [LibraryImport(RocksDB)]
    internal static partial byte rocksdb_iter_valid(nint iterator);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_iter_next(nint iterator);

    [LibraryImport(RocksDB)]
    internal static partial nint rocksdb_iter_key(nint iterator, out nuint length);

    [LibraryImport(RocksDB)]
    internal static partial nint rocksdb_iter_value(nint iterator, out nuint length);

    [LibraryImport(RocksDB)]
    internal static partial void rocksdb_iter_get_error(nint iterator, ref nint error);
}
