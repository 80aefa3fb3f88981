namespace Libzarn.RocksDBStore;

using Libzarn.Crypto;
using static Libzarn.RocksDBStore.ChainTable;

/// <summary>Takes the canonical chain, and only that, over from the older layout.</summary>
internal static class ChainMigration
{
    public static void Run(string path)
    {
        var old = path + ".old";
        var unfinished = path + ".tmp";
        DatabaseFolder.Fill(path, from: old);
        DatabaseFolder.Delete(unfinished);
        if (Convert(path, unfinished))
        {
            DatabaseFolder.Replace(path, unfinished, aside: old);
            DatabaseFolder.Delete(old);
        }
    }

    private static bool Convert(string path, string target)
    {
        DbOptions options = new() { CreateIfMissing = true };
        var families = RocksDb.ListColumnFamilies(options, path);
        using var source = RocksDBUtils.OpenRocksDb(options, path, families);
        if (families.Length == 1 && Scan(source, null, [Prefix.Chain]).Any())
        {
            return false;
        }

        var canonical = source.Get([Prefix.Canonical]) is { } id
            ? new Guid(id)
            : throw new InvalidOperationException("Canonical chain ID is not assigned.");
        using var migrated = new RocksDatabase(() => RocksDBUtils.OpenRocksDb(options, target));
        migrated.WriteInBatches(Records(source, canonical));
        return true;
    }

    private static IEnumerable<(byte[] Key, byte[]? Value)> Records(RocksDb source, Guid canonical)
    {
        yield return ([Prefix.Canonical], canonical.ToByteArray());
        yield return (Key(Prefix.Chain, canonical), canonical.ToByteArray());
        var family = canonical.ToString();
        if (source.Get([Prefix.Count], family) is { } count)
        {
            yield return (Key(Prefix.Count, canonical), count);
        }

        foreach ((var key, var nonce) in Scan(source, family, [Prefix.Nonce]))
        {
            yield return (Key(Prefix.Nonce, canonical, key[1..(1 + Address.Size)]), nonce);
        }

        var last = long.MaxValue;
        while (true)
        {
            foreach ((var key, var hash) in Scan(source, family, [Prefix.Index]))
            {
                if (RocksDBStoreBitConverter.ToInt64(key[1..]) <= last)
                {
                    yield return (Key(Prefix.Index, canonical, key[1..]), hash);
                }
            }

            if (source.Get([Prefix.Parent], family) is not { } parent || source.Get([Prefix.BranchPoint], family) is not { } branchPoint)
            {
                yield break;
            }

            last = Math.Min(last, RocksDBStoreBitConverter.ToInt64(branchPoint));
            family = new Guid(parent).ToString();
        }
    }

    private static IEnumerable<(byte[] Key, byte[] Value)> Scan(RocksDb database, string? family, byte[] prefix) =>
        database.Scan(prefix, family).TakeWhile(record => record.Key.AsSpan().StartsWith(prefix));
}
