namespace Libzarn.RocksDBStore;

using System.Runtime.InteropServices;
using Velmora.Files;
using static Libzarn.RocksDBStore.NativeMethods;

/// <summary>
/// An open database of the RocksDB library. Whoever closes it makes sure that nobody uses it any more: that would end the process.
/// </summary>
public sealed class RocksDb : IDisposable
{
    public const string DefaultFamily = "default";

    private static readonly nint Reading = rocksdb_readoptions_create();
    private static readonly nint Writing = rocksdb_writeoptions_create();
    private static readonly nint SyncedWriting = MakeSynced();

    private readonly Dictionary<string, nint> _families;
    private readonly nint _defaultFamily;
    private nint _database;

    private RocksDb(nint database, Dictionary<string, nint> families) =>
        (_database, _families, _defaultFamily) = (database, families, families[DefaultFamily]);

    private nint Database
    {
        get
        {
            ObjectDisposedException.ThrowIf(_database == 0, this);
            return _database;
        }
    }

    public static string[] ListColumnFamilies(DbOptions options, string path) => options.Use(native =>
    {
        nint error = 0;
        var names = rocksdb_list_column_families(native, path, out var count, ref error);
        ThrowIf(error);
        try
        {
            return Enumerable.Range(0, (int)count)
                .Select(i => Marshal.PtrToStringUTF8(Marshal.ReadIntPtr(names, i * nint.Size))!)
                .ToArray();
        }
        finally
        {
            rocksdb_list_column_families_destroy(names, count);
        }
    });

    public byte[]? Get(byte[] key, string? family = null)
    {
        nint error = 0;
        var slice = rocksdb_get_pinned_cf(Database, Reading, Find(family), key, (nuint)key.Length, ref error);
        ThrowIf(error);
        if (slice == 0)
        {
            return null;
        }

        try
        {
            return Copy(rocksdb_pinnableslice_value(slice, out var length), length);
        }
        finally
        {
            rocksdb_pinnableslice_destroy(slice);
        }
    }

    public void Put(byte[] key, byte[] value)
    {
        nint error = 0;
        rocksdb_put(Database, Writing, key, (nuint)key.Length, value, (nuint)value.Length, ref error);
        ThrowIf(error);
    }

    public void Delete(byte[] key)
    {
        nint error = 0;
        rocksdb_delete(Database, Writing, key, (nuint)key.Length, ref error);
        ThrowIf(error);
    }

    /// <summary>Writes all changes at once; one without a value deletes its key.</summary>
    public void Write(IEnumerable<(byte[] Key, byte[]? Value)> changes, bool sync)
    {
        var batch = rocksdb_writebatch_create();
        try
        {
            foreach (var (key, value) in changes)
            {
                if (value is null)
                {
                    rocksdb_writebatch_delete(batch, key, (nuint)key.Length);
                }
                else
                {
                    rocksdb_writebatch_put(batch, key, (nuint)key.Length, value, (nuint)value.Length);
                }
            }

            nint error = 0;
            rocksdb_write(Database, sync ? SyncedWriting : Writing, batch, ref error);
            ThrowIf(error);
        }
        finally
        {
            rocksdb_writebatch_destroy(batch);
        }
    }

    /// <summary>The records from a key on, as they are when the scan begins.</summary>
    public IEnumerable<(byte[] Key, byte[] Value)> Scan(byte[] from, string? family = null)
    {
        var iterator = rocksdb_create_iterator_cf(Database, Reading, Find(family));
        try
        {
            for (rocksdb_iter_seek(iterator, from, (nuint)from.Length); rocksdb_iter_valid(iterator) != 0; rocksdb_iter_next(iterator))
            {
                yield return (
                    Copy(rocksdb_iter_key(iterator, out var keyLength), keyLength),
                    Copy(rocksdb_iter_value(iterator, out var valueLength), valueLength));
            }

            nint error = 0; // what cannot be read ends a scan, too
            rocksdb_iter_get_error(iterator, ref error);
            ThrowIf(error);
        }
        finally
        {
            rocksdb_iter_destroy(iterator);
        }
    }

    public void TryCatchUpWithPrimary()
    {
        nint error = 0;
        rocksdb_try_catch_up_with_primary(Database, ref error);
        ThrowIf(error);
    }

    public void Dispose()
    {
        var database = Interlocked.Exchange(ref _database, 0);
        if (database == 0)
        {
            return;
        }

        foreach (var family in _families.Values)
        {
            rocksdb_column_family_handle_destroy(family);
        }

        rocksdb_close(database);
    }

    /// <summary>Lists a closed database's files anew, and leaves out what cannot be read.</summary>
    internal static void Repair(DbOptions options, string path) => options.Use(native =>
    {
        Patience.Try(Patience.ForWorlds, () =>
        {
            nint error = 0;
            rocksdb_repair_db(native, path, ref error);
            ThrowIf(error);
        });
        return true;
    });

    /// <param name="options">For the database and each of its families.</param>
    /// <param name="path">The database's folder.</param>
    /// <param name="families">All that the database has.</param>
    /// <param name="type">What the database is opened for.</param>
    /// <param name="secondaryPath">A folder for the logs of a secondary.</param>
    internal static RocksDb Open(
        DbOptions options, string path, string[] families, RocksDBInstanceType type, string? secondaryPath = null) => options.Use(native =>
    {
        var count = families.Length;
        var handles = new nint[count];
        nint[] familyOptions = [.. Enumerable.Repeat(native, count)];
        var database = Patience.Try(Patience.ForWorlds, () =>
        {
            nint error = 0;
            var opened = type switch
            {
                RocksDBInstanceType.Primary =>
                    rocksdb_open_column_families(native, path, count, families, familyOptions, handles, ref error),
                RocksDBInstanceType.ReadOnly =>
                    rocksdb_open_for_read_only_column_families(native, path, count, families, familyOptions, handles, 0, ref error),
                _ => rocksdb_open_as_secondary_column_families(
                    native, path, secondaryPath!, count, families, familyOptions, handles, ref error),
            };
            ThrowIf(error);
            return opened;
        });
        return new RocksDb(database, families.Zip(handles).ToDictionary());
    });

    private static nint MakeSynced()
    {
        var options = rocksdb_writeoptions_create();
        rocksdb_writeoptions_set_sync(options, 1);
        return options;
    }

    private static unsafe byte[] Copy(nint bytes, nuint length) => new ReadOnlySpan<byte>((void*)bytes, checked((int)length)).ToArray();

    private static void ThrowIf(nint error)
    {
        if (error != 0)
        {
            var message = Marshal.PtrToStringUTF8(error)!;
            rocksdb_free(error);
            throw new RocksDbException(message);
        }
    }

    private nint Find(string? family) => family is null ? _defaultFamily : _families[family];
}
