namespace Libzarn.RocksDBStore;

/// <summary>RocksDB could not do what it was asked for; the message is its own.</summary>
public sealed class RocksDbException(string message) : Exception(message);
