namespace Libzarn.RocksDBStore;

/// <summary>All that the stores need of a database: records in the order of their keys' bytes, and batches that are written whole or not at all.</summary>
public interface IOrderedDatabase : IDisposable
{
    byte[]? Get(byte[] key);

    void Put(byte[] key, byte[] value);

    void Delete(byte[] key);

    /// <summary>Writes all changes at once; one without a value deletes its key.</summary>
    void Write(IEnumerable<(byte[] Key, byte[]? Value)> changes);

    /// <summary>The records from a key on, as they are when the scan begins.</summary>
    IEnumerable<(byte[] Key, byte[] Value)> Scan(byte[] from);

    /// <summary>Takes over what the primary has written since.</summary>
    void TryCatchUpWithPrimary();
}
