namespace Libzarn.RocksDBStore;

/// <summary>Records that are named by their content and so never change: what is there stays.</summary>
internal sealed class RecordTable(IOrderedDatabase database, char prefix) : IDisposable
{
    private readonly Lock _writing = new();

    public byte[]? Get(ReadOnlySpan<byte> id) => database.Get(Key(id));

    public bool Contains(ReadOnlySpan<byte> id) => Get(id) is not null;

    public void Add(ReadOnlySpan<byte> id, byte[] record)
    {
        var key = Key(id);
        lock (_writing)
        {
            if (!database.Contains(key))
            {
                database.Put(key, record);
            }
        }
    }

    public void Delete(ReadOnlySpan<byte> id) => database.Delete(Key(id));

    public IEnumerable<byte[]> Ids() => database.ScanPrefix([(byte)prefix]).Select(record => record.Key[1..]);

    public void Dispose() => database.Dispose();

    private byte[] Key(ReadOnlySpan<byte> id) => [(byte)prefix, .. id];
}
