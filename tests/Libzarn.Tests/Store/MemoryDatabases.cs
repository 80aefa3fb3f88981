namespace Libzarn.Tests.Store;

using System.Collections.Concurrent;
using Libzarn.RocksDBStore;

/// <summary>Databases in memory that can be told to fail.</summary>
public sealed class MemoryDatabases
{
    private readonly ConcurrentDictionary<string, Database> _databases = [];

    public bool FailReads { get; set; }

    /// <summary>How many more writes succeed.</summary>
    public int WritesLeft { get; set; } = int.MaxValue;

    public IOrderedDatabase Open(string path) => _databases.GetOrAdd(path, _ => new(this));

    private sealed class Database(MemoryDatabases owner) : IOrderedDatabase
    {
        private readonly SortedDictionary<byte[], byte[]> _records =
            new(Comparer<byte[]>.Create((left, right) => left.AsSpan().SequenceCompareTo(right)));

        public byte[]? Get(byte[] key) => owner.FailReads ? throw new IOException("no read") : _records.GetValueOrDefault(key);

        public void Put(byte[] key, byte[] value) => Write([(key, value)]);

        public void Delete(byte[] key) => Write([(key, null)]);

        public void Write(IEnumerable<(byte[] Key, byte[]? Value)> changes, bool sync = false)
        {
            (byte[] Key, byte[]? Value)[] all = [.. changes];
            if (owner.WritesLeft-- <= 0)
            {
                throw new IOException("no write");
            }

            foreach ((var key, var value) in all)
            {
                _records.Remove(key);
                if (value is not null)
                {
                    _records.Add(key, value);
                }
            }
        }

        public IEnumerable<(byte[] Key, byte[] Value)> Scan(byte[] from) =>
            _records.Where(record => record.Key.AsSpan().SequenceCompareTo(from) >= 0)
                .Select(record => (record.Key, record.Value))
                .ToArray();

        public void TryCatchUpWithPrimary()
        {
        }

        public void Dispose()
        {
        }
    }
}
