namespace Libzarn.RocksDBStore;

internal static class OrderedDatabaseExtensions
{
    private const int BatchSize = 10_000;

    public static bool Contains(this IOrderedDatabase database, byte[] key) => database.Get(key) is not null;

    public static IEnumerable<(byte[] Key, byte[] Value)> ScanPrefix(this IOrderedDatabase database, byte[] prefix) =>
        database.Scan(prefix).TakeWhile(record => record.Key.AsSpan().StartsWith(prefix));

    /// <summary>Writes any number of changes in batches that fit into memory. Only each batch is atomic.</summary>
    public static void WriteInBatches(this IOrderedDatabase database, IEnumerable<(byte[] Key, byte[]? Value)> changes)
    {
        foreach (var batch in changes.Chunk(BatchSize))
        {
            database.Write(batch);
        }
    }
}
