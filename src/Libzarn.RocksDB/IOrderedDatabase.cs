namespace Libzarn.RocksDBStore;

/// <summary>
/// All that the stores need of a database: records in the order of their keys' bytes, and batches that are written whole or not at all.
/// </summary>
public interface IOrderedDatabase : IDisposable
{
    byte[]? Get(byte[] key);

    void Put(byte[] key, byte[] value);

    void Delete(byte[] key);

    /// <summary>Writes all changes at once; one without a value deletes its key.</summary>
    /// <param name="changes">What to write.</param>
    /// <param name="sync">Come back only when this and all that was written before is on the disk.</param>
    void Write(IEnumerable<(byte[] Key, byte[]? Value)> changes, bool sync = false);

    /// <summary>The records from a key on, as they are when the scan begins.</summary>
    IEnumerable<(byte[] Key, byte[] Value)> Scan(byte[] from);

    /// <summary>Takes over what the primary has written since.</summary>
    void TryCatchUpWithPrimary();
}
